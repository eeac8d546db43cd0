/*
 * Builds the screen effects and plays them on a node or on a picture of the running scene.
 * playCartoon gets an action from makeEffect by number and appends the caller's callback. Most
 * effects are formulas over a grid: bend moves single corners, shrink scales whole tiles, and a
 * few handle the tiles themselves. The formulas take a position and the progress p, and are
 * written for p going from 0 to 1. The scene's picture is kept in g_WSceneSprite, so a new one
 * replaces the last.
 */
#include "data/hub/ScreenCartoon.h"

#include <numbers>

namespace {

constexpr float turn = 2 * std::numbers::pi_v<float>;
using act::Piece;

Size window() { return Director::get().winSize(); }
Vec2 centre() { return {window().width / 2, window().height / 2}; }
// Corners 0 and 3 must lie diagonally opposite for this to be the middle.
Vec2 middleOf(const Piece& piece) { return (piece[0] + piece[3]) * 0.5f; }

// Corner by corner
template <class Move>
Action* bend(int columns, int rows, Move move) {
  // A corner's new place depends only on its old place and p. Neighbouring tiles therefore move a
  // shared corner alike, and the picture doesn't tear.
  return act::pieces(1, columns, rows, [move](Piece& piece, float p) {
    for (Vec2& corner : piece) corner = move(corner, p);
  });
}

// Each tile about its middle: `size` of it is left.
template <class SizeOf>
Action* shrink(SizeOf sizeOf) {
  return act::pieces(1, 16, 12, [sizeOf](Piece& piece, float p) {
    const Vec2 middle = middleOf(piece);
    // The formulas deliberately run past 0 and 1. Above 1 a tile waits at full size, below 0 it
    // stays gone, and this makes the tiles vanish one after another.
    const float size = std::clamp(sizeOf(middle, p), 0.f, 1.f);
    for (Vec2& corner : piece) corner = middle + (corner - middle) * size;
  });
}

// Depth is imitated by scaling about the centre. With a window 640 high, a depth of 20 gives a
// factor of 1.03125, so a point 100 from the centre moves to about 103.
Vec2 nearer(Vec2 point, float depth) { return centre() + (point - centre()) * (1 + depth / window().height); }

Action* makeEffect(int effect) {
  constexpr float amplitude = 20, waves = 10, radius = 240;
  const Size size = window();
  // From p = 0 to 1 the angle grows by ten half turns, which is five full waves. Along the screen
  // a wave repeats after about 314 units, 50 times a full turn.
  const auto wave = [=](float along, float p) { return amplitude * std::sin(p * waves * turn / 2 + along / 50); };
  switch (effect) {
    case 0:
      // A tile at the top starts at 1 and is gone at p = 0.5. One at the bottom starts at 2,
      // begins to shrink at 0.5 and is gone at 1.
      return shrink([=](Vec2 tile, float p) { return 2 - tile.y / size.height - 2 * p; });
    case 1:
      return bend(16, 12, [=](Vec2 v, float p) { return v + Vec2{wave(v.y, p), wave(v.x, p)}; });
    case 2:
      return bend(16, 12, [=](Vec2 v, float p) { return nearer(v, wave(v.x + v.y, p)); });
    case 3:
      return act::pieces(1, 16, 12, [=](Piece& piece, float p) {
        // One depth serves the whole tile, so tiles part at their edges, unlike in case 2.
        const float depth = wave(middleOf(piece).x + middleOf(piece).y, p);
        for (Vec2& corner : piece) corner = nearer(corner, depth);
      });
    case 4:
      return act::turnCard(1, 0, 180);
    case 5:
      return bend(15, 10, [=](Vec2 v, float) {
        // The lens doesn't depend on p. A point 120 from the centre is at half the radius and
        // moves out by 1.5 to 180; at the edge the factor is 1, so the picture stays joined there.
        const Vec2 out = v - centre();
        const float distance = out.length() / radius;
        return distance < 1 ? centre() + out * (2 - distance) : v;
      });
    case 6:
      return act::ripple(1, centre(), radius, 4, 160, 15, 10);
    case 7:
      return bend(16, 12, [=](Vec2 v, float p) { return v + Vec2{wave(v.x, p), wave(v.y, p)}; });
    case 8:
      return bend(12, 8, [=](Vec2 v, float p) {
        const Vec2 out = v - centre();
        // The sine goes through one full period: the twist is strongest at p = 0.25, gone at 0.5,
        // reversed at 0.75 and gone again at the end. It grows with the distance from the centre.
        const float angle = 2.5f * std::sin(2 * p * turn / 2) * out.length() / size.height;
        return centre() + Vec2{out.x * std::cos(angle) - out.y * std::sin(angle),
                               out.x * std::sin(angle) + out.y * std::cos(angle)};
      });
    case 9:
      return act::pieces(1, 16, 12, [=](Piece& piece, float p) {
        const Vec2 tile = middleOf(piece);  // to a place that depends on its own
        // The remainder keeps the goal inside the window: with a width of 1000, a tile at x = 500
        // goes to 3650 mod 1000 = 650. The same tile has the same goal in all frames, which a
        // random number wouldn't give.
        const Vec2 goal{std::fmod(tile.x * 7.3f, size.width), std::fmod(tile.y * 5.7f, size.height)};
        for (Vec2& corner : piece) corner = corner + (goal - tile) * p;
      });
    case 10:
      return shrink([=](Vec2 t, float p) { return 1 + t.x / size.width + t.y / size.height - 3 * p; });
    case 11:
      return bend(15, 10, [=](Vec2 v, float p) {  // what lies beyond the fold comes back over it
        // With a width of 1000, at p = 0.5 and y = 0 the fold is at 500, and a point at 700 is
        // mirrored to 300. The quarter of y slants the fold.
        const float fold = size.width * (1 - p) + v.y / 4;
        return v.x > fold ? Vec2{2 * fold - v.x, v.y} : v;
      });
    case 12:
      return act::pieces(1, 20, 1, [=](Piece& piece, float p) {
        // Odd columns go up and even ones down, a full window height by p = 1. The middle of a
        // column lies well between two whole numbers, so rounding can't give it to its neighbour.
        const bool up = static_cast<int>(middleOf(piece).x * 20 / size.width) % 2;
        for (Vec2& corner : piece) corner.y += (up ? p : -p) * size.height;
      });
    case 13:
      // The counterpart of case 10: the upper right corner is gone at p = 1/3, the lower left only
      // at 1.
      return shrink([=](Vec2 t, float p) { return 3 - t.x / size.width - t.y / size.height - 3 * p; });
    default:
      return nullptr;
  }
}

// The running scene, as it is now.
Sprite* takePicture() {
  auto* picture = make<RenderTexture>(window().width, window().height);
  picture->begin();
  picture->visit(Director::get().runningScene());
  picture->end();
  auto* sprite = make<Sprite>(picture->getSprite()->getTexture());
  // With its origin at the lower left the picture covers the scene without being moved.
  sprite->setAnchorPoint(0, 0);
  return sprite;
}

}  // namespace

void playCartoon(int effect, Node* node, Callback<> then, bool ofTheScene) {
  // A node is required even for the whole scene. Without one, or with an unknown number, the
  // method returns and `then` is never called.
  Action* cartoon = node ? makeEffect(effect) : nullptr;
  if (!cartoon) return;
  if (!ofTheScene) {
    node->run(act::sequence(cartoon, act::call(std::move(then))));
    return;
  }
  // The old picture must go before the new one is taken, or it could be drawn into it.
  if (g_WSceneSprite) g_WSceneSprite->removeFromParent();
  g_WSceneSprite = takePicture();
  g_gameScene->addChild(g_WSceneSprite, 999);
  // The picture is hidden before `then` is called, so the callback finds the scene uncovered. The
  // hidden sprite stays a child of the scene until the next effect of this kind removes it.
  g_WSceneSprite->run(act::sequence(cartoon, act::hide(), act::call(std::move(then))));
}
