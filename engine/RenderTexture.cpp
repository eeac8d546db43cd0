/*
 * Redirects the drawing of nodes into a texture. begin() wraps the texture in a short-lived
 * framebuffer and pushes it as the renderer's target, the nodes draw through the director's
 * renderer as usual, and end() pops the target and deletes the framebuffer. Reading the picture
 * back attaches the same texture to another such framebuffer.
 */
#include "engine/RenderTexture.h"

#include <GLES2/gl2.h>

#include "engine/Director.h"
#include "engine/Files.h"

namespace engine {
namespace {

bool save(const std::string& path, const std::string& bytes) { return !bytes.empty() && files::write(path, bytes); }

}  // namespace

RenderTexture::RenderTexture(int width, int height) : texture_(make<Texture>(width, height)) {
  sprite_ = make<Sprite>(texture_.get());
  addChild(sprite_);
}

// The new framebuffer is still bound on return; pixels() relies on that for its reading.
unsigned RenderTexture::frameBuffer() const {
  unsigned buffer = 0;
  const unsigned picture = texture_->handle();
  glGenFramebuffers(1, &buffer);
  glBindFramebuffer(GL_FRAMEBUFFER, buffer);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
  return buffer;
}

void RenderTexture::begin(Color4 ground) {
  Renderer& renderer = Director::get().renderer();
  renderer.flush();
  frameBuffer_ = frameBuffer();
  renderer.pushTarget({frameBuffer_, texture_->width(), texture_->height(), origin_}, ground);
}

void RenderTexture::visit(Node* node) {
  if (node) node->visit(Director::get().renderer());
}

void RenderTexture::end() {
  // An end() without a begin() has no target to pop and does nothing.
  if (!frameBuffer_) return;
  Director::get().renderer().popTarget();
  glDeleteFramebuffers(1, &frameBuffer_);
  frameBuffer_ = 0;
}

Image RenderTexture::pixels() const {
  Image image{texture_->width(), texture_->height(), {}};
  image.pixels.resize(size_t{4} * image.width * image.height);
  Director::get().renderer().flush();
  const unsigned buffer = frameBuffer();
  // Render textures are drawn head down, so row 0 is already the upper one.
  glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  glDeleteFramebuffers(1, &buffer);
  return image;
}

bool RenderTexture::saveJpeg(const std::string& path) const { return save(path, pixels().encodeJpeg()); }

bool RenderTexture::savePng(const std::string& path) const { return save(path, pixels().encodePng()); }

}  // namespace engine
