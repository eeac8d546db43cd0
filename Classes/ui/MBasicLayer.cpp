/*
 * Draws a framed panel of any size from a few small pictures. create makes the object and calls
 * SetSize, which builds its children: an optional dark sheet behind, the fill, the edges, the
 * corners and an optional exit button. The constructor by itself draws no frame. The pictures,
 * thickness and usual fill colour of a frame come from one table that is indexed by uiType. Exit
 * and confirm are passed to the Delegate where there is one.
 */
#include "ui/MBasicLayer.h"

#include "app/MusicManager.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

// A frame: four corners, and edges that repeat along the sides. The other corner is that of the upper right and lower
// left where it differs.
struct MBasicLayer::Style {
  Color4 fill;
  float thickness;
  const char *corner, *level, *upright;
  const char* otherCorner = nullptr;
};

namespace {
constexpr Color4 plainFill{191, 158, 121, 255};
constexpr float plateWidth = 40;  // the level edges of FrameStyle::plated are rows of plates

// A strip of a picture that repeats along it.
Sprite* makeEdge(const std::string& picture, Texture::Wrap across, Texture::Wrap up, const Rect& part) {
  Sprite* edge = NetSprite::create("MainLayer/ce/" + picture);
  // The part asked for may be longer than the picture, and only a repeating texture fills it out.
  if (Texture* texture = edge->getTexture()) texture->setWrap(across, up);
  edge->setTextureRect(part);
  return edge;
}

}  // namespace

// The number of uiType picks the row, so the order of the rows must match FrameStyle. The cast to
// size_t turns a negative value into a huge one, so a single comparison catches both ends; such a
// value gives null.
const MBasicLayer::Style* MBasicLayer::styleOf(FrameStyle uiType) {
  static constexpr Style styles[] = {
      {{242, 195, 132, 255}, 16, "SH_UI_01.png", "SH_UI_01a.png", "SH_UI_01b.png"},
      {{226, 216, 180, 255}, 20, "SH_UI_02.png", "SH_UI_02_01.png", "SH_UI_02_02.png"},
      {{217, 204, 164, 255}, 20, "SH_UI_08.png", "SH_UI_08a.png", "SH_UI_08b.png"},
      {{204, 187, 133, 255}, 20, "SH_UI_09.png", "SH_UI_09a.png", "SH_UI_09b.png"},
      {{244, 239, 206, 255}, 20, "SH_UI_10.png", "SH_UI_10a.png", "SH_UI_10b.png"},
      {{236, 229, 192, 255}, 20, "SH_UI_11.png", "SH_UI_11_01.png", "SH_UI_11_02.png"},
      {{228, 217, 177, 255}, 32, "SH_UI_11a.png", "SH_UI_11a_01.png", "SH_UI_11a_02.png", "SH_UI_11b.png"},
      {{169, 96, 65, 255}, 14, "SH_UI_12.png", "SH_UI_12a.png", "SH_UI_12b.png"},
      {{195, 164, 121, 255}, 40, "SH_UI_16.png", "SH_UI_17.png", "SH_UI_16a.png"},
      {{94, 45, 39, 255}, 20, "SH_UI_19c.png", "SH_UI_19d.png", "SH_UI_19e.png"},
      {{81, 54, 19, 255}, 34, "SH_UI_19f.png", "SH_UI_19g.png", "SH_UI_19h.png"},
      {{251, 237, 119, 255}, 26, "SH_ZUI_J01.png", "SH_ZUI_J01a.png", "SH_ZUI_J01b.png"},
      {{216, 217, 217, 255}, 26, "SH_ZUI_Y01.png", "SH_ZUI_Y01a.png", "SH_ZUI_Y01b.png"},
      {{238, 203, 159, 255}, 26, "SH_ZUI_T01.png", "SH_ZUI_T01a.png", "SH_ZUI_T01b.png"},
  };
  const auto index = static_cast<size_t>(uiType);
  return index < std::size(styles) ? &styles[index] : nullptr;
}

MBasicLayer* MBasicLayer::create(FrameStyle uiType, int width, int height) {
  auto* panel = make<MBasicLayer>(uiType);
  panel->SetSize(width, height);
  return panel;
}

MBasicLayer::MBasicLayer() : MBasicLayer(FrameStyle::wood, plainFill) {}

MBasicLayer::MBasicLayer(FrameStyle uiType) : MBasicLayer(uiType, getAdaptionBgcolor(uiType)) {}

MBasicLayer::MBasicLayer(FrameStyle uiType, Color4 color)
    : ColorLayer({0, 0, 0, 0}, {}), uiType_(uiType), backColor_(color) {
  setTouchPriority(Menu::defaultPriority);
}

Color4 MBasicLayer::getAdaptionBgcolor(FrameStyle uiType) {
  const Style* style = styleOf(uiType);
  return style ? style->fill : plainFill;
}

void MBasicLayer::SetSize(int width, int height) {
  // Everything goes, also what callers have placed on the panel, so contents have to be added
  // after the size is set. HasTransparentBG and HasExitBtn are read here too, so a later change of
  // them shows only at the next call.
  removeAllChildren();
  const Size size(width, height), screen(VarnelScreenWidth, VarnelScreenHeight);
  setContentSize(size);
  setAnchorIgnored(false);
  if (HasTransparentBG) {
    // Centres the sheet on the panel: a panel 400 wide on a screen of 640 starts it at -120.
    const Vec2 corner{(size.width - screen.width) / 2, (size.height - screen.height) / 2};
    place(this, make<ColorLayer>(Color4{0, 0, 0, 128}, screen), corner, -1);
  }
  addFrame(size);
  if (HasExitBtn) {
    auto* button = Buttons::create("SH_UI_obj_17.png", "", {this, &MBasicLayer::willExit});
    place(this, button, {size.width + 5, size.height + 5}, {1, 1}, 20, 100);
  }
}

void MBasicLayer::addFrame(Size size) {
  const Style* style = styleOf(uiType_);
  const float inset = style ? style->thickness : 0;
  // Goes one point further at top and bottom than the inside of the frame, so that no gap shows
  // along the level edges.
  place(this, make<ColorLayer>(backColor_, Size{size.width - 2 * inset, size.height - 2 * inset + 2}),
        {inset, inset - 1});
  if (!style) return log("MBasicLayer: there is no frame %d", static_cast<int>(uiType_));
  // Corners that would just meet overlap by a point.
  if (size.height == 2 * inset) --size.height;
  // A thickness of 20 and a width of 40 become 39 here. This has to precede addEdges and
  // addCorners, which both work from the reduced size.
  if (size.width == 2 * inset) --size.width;
  addEdges(*style, size);
  if (uiType_ == FrameStyle::parchment && size.width >= 225 && size.height >= 48) {
    place(this, makePicture("SH_UI_02a.png"), {inset, 3}, {0, 0});
    place(this, makePicture("SH_UI_02b.png"), {size.width / 2, size.height - 3}, {0.5f, 1});
    place(this, makePicture("SH_UI_02c.png"), {size.width - 3, size.height / 2}, {1, 0.5f});
  }
  addCorners(*style, size);
}

void MBasicLayer::addEdges(const Style& style, Size size) {
  const float c = style.thickness, width = size.width - 2 * c, height = size.height - 2 * c;
  const auto add = [&](Sprite* sprite, Vec2 position, Vec2 anchor, bool flipX, bool flipY) {
    sprite->setFlipX(flipX);
    sprite->setFlipY(flipY);
    place(this, sprite, position, anchor);
  };
  using enum Texture::Wrap;
  for (float x = 0; uiType_ == FrameStyle::plated && x < width; x += plateWidth) {
    // A width of 100 gives plates of 40, 40 and 20: the last is cut off, not squeezed.
    const float own = std::min(plateWidth, width - x);
    for (const bool isTop : {true, false}) {
      Sprite* plate = makePicture(style.level);
      plate->setTextureRect({0, 0, own, c});
      plate->setScaleX((own + 2) / own);  // they overlap, also between two pixels
      add(plate, {c + x + own / 2, isTop ? size.height : 0}, {0.5f, isTop ? 1.f : 0.f}, false, !isTop);
    }
  }
  if (uiType_ != FrameStyle::plated && width > 0) {
    // Four longer and begun two early, so the strip runs two points into the corner at each end.
    const Rect part(0, 0, width + 4, c);
    add(makeEdge(style.level, repeat, clamp, part), {c - 2, size.height}, {0, 1}, false, false);
    add(makeEdge(style.level, repeat, clamp, part), {c - 2, 0}, {0, 0}, false, true);
  }
  if (height > 0) {
    const Rect part(0, 0, c, height + 4);
    add(makeEdge(style.upright, clamp, repeat, part), {0, c - 2}, {0, 0}, false, false);
    add(makeEdge(style.upright, clamp, repeat, part), {size.width, c - 2}, {1, 0}, true, false);
  }
}

void MBasicLayer::addCorners(const Style& style, Size size) {
  const auto add = [&](const char* picture, Vec2 position, Vec2 anchor, bool flipX, bool flipY) {
    Sprite* corner = place(this, makePicture(picture), position, anchor);
    corner->setFlipX(flipX);
    corner->setFlipY(flipY);
  };
  const char* other = style.otherCorner ? style.otherCorner : style.corner;
  const bool own = style.otherCorner;  // drawn for the lower left
  add(style.corner, {0, size.height}, {0, 1}, false, false);
  add(style.corner, {size.width, 0}, {1, 0}, true, true);
  // A picture of its own is drawn for the lower left and turned by both flips for the upper right;
  // otherwise the upper left one is mirrored once for each.
  add(other, {size.width, size.height}, {1, 1}, true, own);
  add(other, {0, 0}, {0, 0}, false, !own);
}

void MBasicLayer::willExit() {
  MusicManager::getInstance()->play(soundButton, 1);
  // With a Delegate the panel doesn't remove itself; taking it off is left to the Delegate.
  if (Delegate) return Delegate->exitMbasicLayer();
  removeFromParent();
}

void MBasicLayer::willConfirm() {
  MusicManager::getInstance()->play(soundButton, 1);
  // The panel is emptied before the Delegate is told, but not removed from its parent here.
  removeAllChildren();
  if (Delegate) Delegate->confirmMbasicLayer();
}
