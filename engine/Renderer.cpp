/*
 * Gathers quads in one array and draws them with OpenGL ES 2, merging neighbours that share
 * texture, blend and clip. quad() and quads() first have startQuads() open or continue a batch,
 * then add() passes the quads through the warp into the array; flush() uploads the array, draws
 * batch by batch and empties both. The collected quads don't know their target, so it may change
 * only after a flush. Batches hold bare texture pointers, so a texture must live until the next
 * flush.
 */
#include "engine/Renderer.h"

#include <GLES2/gl2.h>

#include <cstddef>
#include <string_view>

#include "engine/Log.h"

namespace engine {
namespace {

using Quad = Renderer::Quad;
using Vertex = Renderer::Vertex;

// 16384 quads of four vertices use the indices 0 to 65535.
constexpr int mostQuads = 65536 / 4;  // in one call; what 16-bit indices reach
// Mesa's software renderer, which serves headless runs, finds upright rectangles (half the work of two triangles) only
// in calls of up to 1020 indices.
constexpr int mostQuadsInSoftware = 1020 / 6;
// Beyond this cut() leaves the quad whole, which bounds the number of pieces along each axis.
constexpr int maxTiles = 1024;  // repetitions of a picture across one quad

constexpr const char* vertexShader = R"(
  uniform vec4 view;  // scale and shift from pixels to clip space
  attribute vec4 place;
  attribute vec4 color;
  varying vec2 uv;
  varying vec4 tint;
  void main() {
    gl_Position = vec4(place.xy * view.xy + view.zw, 0.0, 1.0);
    uv = place.zw;
    tint = color;
  })";
constexpr const char* fragmentShader = R"(
  #ifdef GL_FRAGMENT_PRECISION_HIGH
  precision highp float;
  #else
  precision mediump float;
  #endif
  uniform sampler2D picture;
  varying vec2 uv;
  varying vec4 tint;
  void main() { gl_FragColor = texture2D(picture, uv) * tint; })";
enum Attribute { placeAttribute, colorAttribute };

// Doesn't ask whether compiling succeeded: a broken shader shows when openContext() checks the
// link.
unsigned compile(unsigned kind, const char* source) {
  const unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  return shader;
}

// Everything is premultiplied, so light that is added is a colour without alpha, and needs no state of its own.
Color4 premultiplied(Color4 color, Blend blend) {
  // Adding 127 rounds to the nearest: 201 at alpha 128 gives 25855 / 255 = 101, where plain
  // division would give 100.
  const auto times = [&](uint8_t part) { return static_cast<uint8_t>((part * color.a + 127) / 255); };
  const uint8_t alpha = blend == Blend::additive ? 0 : color.a;
  if (color.a == 255) return {color.r, color.g, color.b, alpha};
  return {times(color.r), times(color.g), times(color.b), alpha};
}

// One axis of a quad, cut where its picture repeats: places in the quad and in the picture, all 0..1.
struct Piece {
  float from, to, uvFrom, uvTo;
};

void cut(std::vector<Piece>& pieces, float start, float length, bool repeats) {
  pieces.clear();
  const float end = start + length, first = std::floor(start);
  // One piece is enough if nothing repeats or the stretch stays within a single tile, such as 0.25
  // to 0.75. A length of zero or NaN also ends here, before anything is divided by it.
  if (!repeats || !(length > 0) || end - first <= 1 || length > maxTiles) {
    pieces.push_back({0, 1, start, end});
    return;
  }
  // A start of 0.5 and a length of 2 give three pieces: 0 to 0.25 showing 0.5 to 1, 0.25 to 0.75
  // showing 0 to 1, and 0.75 to 1 showing 0 to 0.5.
  for (float tile = first; tile < end; ++tile) {
    const float from = std::max(start, tile), to = std::min(end, tile + 1);
    pieces.push_back({(from - start) / length, (to - start) / length, from - tile, to - tile});
  }
}

Vertex between(const Vertex& a, const Vertex& b, float t) {
  const auto mix = [t](auto x, auto y) { return static_cast<decltype(x)>(x + (y - x) * t); };
  return {mix(a.x, b.x),
          mix(a.y, b.y),
          mix(a.u, b.u),
          mix(a.v, b.v),
          {mix(a.color.r, b.color.r), mix(a.color.g, b.color.g), mix(a.color.b, b.color.b), mix(a.color.a, b.color.a)}};
}

}  // namespace

struct Renderer::Impl {
  struct Batch {
    const Texture* texture;
    Blend blend;
    bool clipped;
    Rect clip;
    // Batches therefore have to stay in the order in which their quads were added.
    int first;  // quad; it ends where the next one begins
  };
  struct Outer {
    Target target;
    std::vector<Clip> clips;
    const Warp* warp;
  };

  // What was collected since the last flush. Raw memory: a vector would clear what is overwritten at once.
  std::unique_ptr<Quad[]> quads;
  int count = 0, capacity = 0;
  std::vector<Batch> batches;
  std::vector<Piece> columns, rows;  // scratch

  Target target;
  std::vector<Outer> outer;

  unsigned context = 0, program = 0, vertices = 0, indices = 0;
  int view = 0, quadsPerCall = mostQuads;
  // Stands in where a batch has no texture: white times the tint is the tint, so plain colours
  // need no second shader.
  Ref<Texture> white = make<Texture>(Image{1, 1, {255, 255, 255, 255}});

  // The reference holds only until the following call, which may move the array.
  Quad& next() {
    if (count == capacity) grow();
    return quads[count++];
  }
  void grow();
  void openContext();
  void bindTarget();
  void draw(const Batch& batch, int end);
};

void Renderer::Impl::grow() {
  // Doubling from 1024 keeps the copying rare; the array isn't shrunk again, so later frames reuse
  // it.
  const int larger = std::max(1024, capacity * 2);
  auto moved = std::make_unique_for_overwrite<Quad[]>(larger);
  std::copy_n(quads.get(), count, moved.get());
  quads = std::move(moved), capacity = larger;
}

// Buffers and programs belong to a context, so bindTarget() calls this whenever the context's
// number has changed.
void Renderer::Impl::openContext() {
  context = textures::context();
  program = glCreateProgram();
  glAttachShader(program, compile(GL_VERTEX_SHADER, vertexShader));
  glAttachShader(program, compile(GL_FRAGMENT_SHADER, fragmentShader));
  // Locations bound by name take effect only at the next link, so this has to come before it.
  glBindAttribLocation(program, placeAttribute, "place");
  glBindAttribLocation(program, colorAttribute, "color");
  glLinkProgram(program);
  int linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  if (!linked) log("The graphics driver refuses the shaders");
  view = glGetUniformLocation(program, "view");
  const auto* driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  quadsPerCall = driver && std::string_view(driver).starts_with("llvmpipe") ? mostQuadsInSoftware : mostQuads;

  std::vector<uint16_t> corners;
  corners.reserve(mostQuads * 6);
  // Two triangles share the diagonal; quad 1 gets 4, 5, 6 and 6, 5, 7. The list is the same for
  // each call, because draw() moves the vertex pointers instead.
  for (int quad = 0; quad < mostQuads; ++quad)
    for (const int corner : {0, 1, 2, 2, 1, 3}) corners.push_back(static_cast<uint16_t>(quad * 4 + corner));
  glGenBuffers(1, &indices);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, corners.size() * sizeof(uint16_t), corners.data(), GL_STATIC_DRAW);
  glGenBuffers(1, &vertices);
}

void Renderer::Impl::bindTarget() {
  if (context != textures::context()) openContext();
  glBindFramebuffer(GL_FRAMEBUFFER, target.frameBuffer);
  glViewport(0, 0, target.width, target.height);
  // glClear respects the scissor, so one left over from a clipped batch would keep clear() from
  // reaching the whole target.
  glDisable(GL_SCISSOR_TEST);
}

// `end` is the quad after the batch's last one.
void Renderer::Impl::draw(const Batch& batch, int end) {
  glBindTexture(GL_TEXTURE_2D, (batch.texture ? batch.texture : white.get())->handle());
  switch (batch.blend) {
    case Blend::atop:
      // The target's alpha comes out unchanged: d * s + d * (1 - s) = d. The picture shows only
      // where something was drawn before.
      glBlendFunc(GL_DST_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
      break;
    case Blend::inside:
      // What was there is replaced by the new picture, scaled by the old alpha.
      glBlendFunc(GL_DST_ALPHA, GL_ZERO);
      break;
    default:
      // Additive quads come here too: with an alpha of 0 the target keeps its full weight and the
      // colour is added to it.
      glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
  if (batch.clipped) {
    const int x = static_cast<int>(batch.clip.x - target.origin.x),
              y = static_cast<int>(batch.clip.y - target.origin.y);
    const int width = static_cast<int>(batch.clip.width), height = static_cast<int>(batch.clip.height);
    glEnable(GL_SCISSOR_TEST);
    // Render textures are head down, so the clip is measured from the other edge: y 10 and height
    // 20 in a target 100 high start at row 70.
    glScissor(x, target.frameBuffer ? target.height - y - height : y, width, height);
  } else {
    glDisable(GL_SCISSOR_TEST);
  }
  // The indices start at 0 in each call, so a long batch moves the pointers on: 40000 quads at
  // 16384 a call go out as 16384, 16384 and 7232.
  for (int first = batch.first; first < end; first += quadsPerCall) {
    const auto offset = [&](size_t field) { return reinterpret_cast<void*>(first * sizeof(Quad) + field); };
    glVertexAttribPointer(placeAttribute, 4, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, x)));
    glVertexAttribPointer(colorAttribute, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex),
                          offset(offsetof(Vertex, color)));
    glDrawElements(GL_TRIANGLES, std::min(end - first, quadsPerCall) * 6, GL_UNSIGNED_SHORT, nullptr);
  }
}

Renderer::Renderer() : impl_(std::make_unique<Impl>()) {}
Renderer::~Renderer() = default;

// Has to run before the quads are added, since a new batch begins at the current count.
bool Renderer::startQuads(const Texture* texture, Blend blend) {
  const Rect* clip = this->clip();
  if (clip && (clip->width <= 0 || clip->height <= 0)) return false;
  // Alpha 0 in the vertices already makes them additive, so they can share a batch with normal
  // quads.
  if (blend == Blend::additive) blend = Blend::normal;
  auto& batches = impl_->batches;
  if (!batches.empty()) {
    const auto& last = batches.back();
    if (last.texture == texture && last.blend == blend && last.clipped == !!clip && (!clip || *clip == last.clip))
      return true;
  }
  batches.push_back({texture, blend, !!clip, clip ? *clip : Rect(), impl_->count});
  return true;
}

// With a warp set, one quad becomes columns times rows pieces, each of which the warp then moves.
void Renderer::add(const Quad& quad) {
  if (!warp_) {
    impl_->next() = quad;
    return;
  }
  const auto& [bottomLeft, bottomRight, topLeft, topRight] = quad;
  const int columns = std::max(1, warp_->columns()), rows = std::max(1, warp_->rows());
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      // Neighbouring pieces work out a shared corner from the same numbers, so they meet without a
      // gap before the warp is applied.
      const auto corner = [&](int right, int up) {
        const float x = static_cast<float>(column + right) / columns, y = static_cast<float>(row + up) / rows;
        return between(between(bottomLeft, bottomRight, x), between(topLeft, topRight, x), y);
      };
      Quad piece{corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1)};
      warp_->apply(piece);
      impl_->next() = piece;
    }
  }
}

void Renderer::quad(const Transform& t, const Rect& place, const Texture* texture, const Rect& uv, Color4 color,
                    Blend blend) {
  if (!startQuads(texture, blend)) return;
  const Color4 tint = premultiplied(color, blend);
  const Vec2 corner = t * Vec2{place.x, place.y};
  // The edges of the rectangle after the transform; the shift is left out because it is already in
  // `corner`.
  const Vec2 right{t.a * place.width, t.b * place.width}, up{t.c * place.height, t.d * place.height};
  const Vec2 top = corner + up;
  const bool repeatsX = texture && texture->wrapX() == Texture::Wrap::repeat;
  const bool repeatsY = texture && texture->wrapY() == Texture::Wrap::repeat;
  if (!repeatsX && !repeatsY) {
    add({{{corner.x, corner.y, uv.x, uv.top(), tint},
          {corner.x + right.x, corner.y + right.y, uv.right(), uv.top(), tint},
          {top.x, top.y, uv.x, uv.y, tint},
          {top.x + right.x, top.y + right.y, uv.right(), uv.y, tint}}});
    return;
  }
  // ES 2 repeats only textures whose sides are powers of two, so each repetition is a quad of its own.
  cut(impl_->columns, uv.x, uv.width, repeatsX && texture->width() > 1);
  cut(impl_->rows, uv.y, uv.height, repeatsY && texture->height() > 1);
  for (const Piece& row : impl_->rows) {
    for (const Piece& column : impl_->columns) {
      const auto vertex = [&](float x, float y, float u, float v) {  // x and y 0..1 from the top left
        // Rows are cut along v, which runs down, so y is counted from the top edge; a piece's
        // lower corners take its `to` values.
        const Vec2 at = top + right * x - up * y;
        return Vertex{at.x, at.y, u, v, tint};
      };
      add({vertex(column.from, row.to, column.uvFrom, row.uvTo), vertex(column.to, row.to, column.uvTo, row.uvTo),
           vertex(column.from, row.from, column.uvFrom, row.uvFrom),
           vertex(column.to, row.from, column.uvTo, row.uvFrom)});
    }
  }
}

void Renderer::quads(const Texture* texture, const Quad* quads, int count, Blend blend) {
  if (count <= 0 || !startQuads(texture, blend)) return;
  for (int i = 0; i < count; ++i) {
    // A copy, as the caller's quads are const and the additive case changes the alpha. Their
    // colours must already be premultiplied.
    Quad quad = quads[i];
    if (blend == Blend::additive)
      for (Vertex& vertex : quad) vertex.color.a = 0;
    add(quad);
  }
}

void Renderer::pushClip(const Rect& rect, Scrolls scrolls) {
  constexpr float slack = 1 / 256.f;  // so that 9.9999 counts as 10
  // Position and size are rounded down separately: x 3.5 with width 9.5 becomes 3 to 12. A
  // negative size counts as 0.
  Rect whole{std::floor(rect.x + slack), std::floor(rect.y + slack), std::floor(std::max(0.f, rect.width) + slack),
             std::floor(std::max(0.f, rect.height) + slack)};
  const Scrolls outer = this->scrolls();
  // Each entry already includes the ones below it, so clip() and scrolls() need to look only at
  // the last.
  clips_.push_back({clip() ? whole.intersection(*clip()) : whole, {scrolls.x || outer.x, scrolls.y || outer.y}});
}

void Renderer::popClip() {
  if (!clips_.empty()) clips_.pop_back();
}

void Renderer::beginFrame(Size frame, Color4 color) {
  clips_.clear();
  warp_ = nullptr;
  // Must be set before clear(), which binds this target.
  impl_->target = {0, static_cast<int>(frame.width), static_cast<int>(frame.height), {}};
  drawCalls_ = quadCount_ = 0;
  clear(color);
}

void Renderer::endFrame() {
  flush();
  if (!windowDrawn_)
    glFinish();  // as showing the frame would; else the work for render textures piles up in the driver
}

void Renderer::clear(Color4 color) {
  // An undrawn window keeps its pixels, while render textures are cleared regardless.
  if (!windowDrawn_ && !impl_->target.frameBuffer) return;
  const Color4 c = premultiplied(color, Blend::normal);
  impl_->bindTarget();
  glClearColor(c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::flush() {
  Impl& impl = *impl_;
  if (impl.count > 0 && (windowDrawn_ || impl.target.frameBuffer)) {
    const Target& target = impl.target;
    impl.bindTarget();
    glUseProgram(impl.program);
    // Render textures are drawn head down: so their first row is the upper one, as in every other texture.
    const float sx = 2.f / target.width, sy = (target.frameBuffer ? -2.f : 2.f) / target.height;
    // Maps the origin to a corner of clip space. In a window 800 wide with origin 0, x 0 goes to
    // -1 and 800 to 1; in a render texture the origin's y goes to 1 and the upper edge to -1,
    // which is row 0.
    glUniform4f(impl.view, sx, sy, -1 - target.origin.x * sx, (target.frameBuffer ? 1 : -1) - target.origin.y * sy);
    glEnable(GL_BLEND);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, impl.indices);
    glBindBuffer(GL_ARRAY_BUFFER, impl.vertices);
    glBufferData(GL_ARRAY_BUFFER, impl.count * sizeof(Quad), impl.quads.get(), GL_STREAM_DRAW);
    glEnableVertexAttribArray(placeAttribute);
    glEnableVertexAttribArray(colorAttribute);
    for (size_t i = 0; i < impl.batches.size(); ++i)
      impl.draw(impl.batches[i], i + 1 < impl.batches.size() ? impl.batches[i + 1].first : impl.count);
    // Counts batches; one split by quadsPerCall still counts once.
    drawCalls_ += static_cast<int>(impl.batches.size());
    quadCount_ += impl.count;
  } else {  // pictures go to the graphics memory all the same, so that time and memory are those of a frame that is
            // seen
    for (const auto& batch : impl.batches)
      if (batch.texture) batch.texture->handle();
  }
  impl.count = 0;
  impl.batches.clear();
}

void Renderer::pushTarget(const Target& target, Color4 color) {
  // What was collected so far belongs to the old target and its clips.
  flush();
  impl_->outer.push_back({impl_->target, std::exchange(clips_, {}), std::exchange(warp_, nullptr)});
  impl_->target = target;
  clear(color);
}

// Needs a matching pushTarget(), as the stack must not be empty. The flush comes first, while the
// inner target is still set.
void Renderer::popTarget() {
  flush();
  auto& outer = impl_->outer.back();
  impl_->target = outer.target, clips_ = std::move(outer.clips), warp_ = outer.warp;
  impl_->outer.pop_back();
  // Leaves the inner framebuffer unbound, so RenderTexture::end() can delete it.
  impl_->bindTarget();
}

}  // namespace engine
