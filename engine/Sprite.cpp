#include "engine/Sprite.h"

#include "engine/Driver.h"
#include "engine/Renderer.h"

namespace engine {

Sprite::Sprite() { setAnchorPoint(0.5, 0.5); }

Sprite::Sprite(Texture* texture) : Sprite(texture, {{0, 0}, texture ? texture->size() : Size()}) {}

Sprite::Sprite(Texture* texture, const Rect& part) : Sprite() {
  texture_ = texture;
  setTextureRect(part);
}

Sprite::Sprite(SpriteFrame* frame) : Sprite() { setFrame(frame); }

Sprite* Sprite::fromFile(const std::string& file) {
  Texture* texture = textures::load(file);
  return texture ? make<Sprite>(texture) : nullptr;
}

Sprite* Sprite::fromFrame(const std::string& name) {
  if (SpriteFrame* frame = textures::frame(name)) return make<Sprite>(frame);
  reportMissing(name);
  return nullptr;
}

void Sprite::setTexture(Texture* texture) {
  texture_ = texture;
  fit();
}

void Sprite::setTextureRect(const Rect& part) {
  rect_ = part;
  setContentSize(part.size());
  fit();
}

void Sprite::setFrame(SpriteFrame* frame) {
  frame_ = frame;
  texture_ = frame ? frame->texture : nullptr;
  setTextureRect({{0, 0}, frame ? frame->fullSize : Size()});
}

void Sprite::fit() {
  if (!texture_) return;
  Rect source = rect_;               // in the texture
  Rect place{{0, 0}, rect_.size()};  // in the sprite, from its top left
  const bool onSide = frame_ && frame_->rotated;
  if (frame_) {
    // What is asked for counts from the corner of the whole picture; the sheet holds the part that isn't empty.
    const Rect& kept = frame_->rect;
    const Vec2 margin{(frame_->fullSize.width - kept.width) / 2 + frame_->offset.x,
                      (frame_->fullSize.height - kept.height) / 2 - frame_->offset.y};
    const Rect seen = rect_.intersection({margin, kept.size()});
    place = {seen.x - rect_.x, seen.y - rect_.y, seen.width, seen.height};
    const Vec2 inner = Vec2{seen.x, seen.y} - margin;
    source = onSide ? Rect(kept.x + kept.height - inner.y - seen.height, kept.y + inner.x, seen.height, seen.width)
                    : Rect(kept.x + inner.x, kept.y + inner.y, seen.width, seen.height);
  }
  const Size whole = texture_->size();
  uv_ = {source.x / whole.width, source.y / whole.height, source.width / whole.width, source.height / whole.height};

  Transform& t = picture_;
  // A frame on its side has its top at the right: the sheet's x runs up in the sprite, its y to the right.
  t = onSide ? Transform{0, place.height, -place.width, 0, place.right(), rect_.height - place.top()}
             : Transform{place.width, 0, 0, place.height, place.x, rect_.height - place.top()};
  if (flipX_) t = Transform{-1, 0, 0, 1, rect_.width, 0} * t;
  if (flipY_) t = Transform{1, 0, 0, -1, 0, rect_.height} * t;
}

void Sprite::draw(Renderer& renderer) {
  if (!texture_ || getOpacity() == 0) return;
  const Color color = getColor();
  renderer.quad(worldTransform() * picture_, {0, 0, 1, 1}, texture_, uv_,
                {color.r, color.g, color.b, static_cast<uint8_t>(getOpacity())}, blend_);
}

std::string Sprite::describe() const {
  if (frame_ && frame_->texture == texture_) return frame_->name;
  return texture_ ? texture_->name() : std::string();
}

}  // namespace engine
