/*
 * Draws with cairo onto an in-memory ARGB image. A shape is a Path callback that adds outlines to
 * a context, so one callback can be filled, stroked, used as a clip or replayed on a second
 * canvas, as glow does for its mask. The drawing calls share one context, so a transform, clip or
 * operator set on it affects later calls until it is restored. Code that touches the bytes
 * directly flushes cairo first and marks the surface dirty after changing them. Noise and dice
 * rest on fixed integer arithmetic, which makes them repeatable.
 */
#include "canvas.h"

#include <jpeglib.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <memory>
#include <stdexcept>

Rgb mix(const Rgb& from, const Rgb& to, double share) {
  const double keep = 1 - share;
  return {from.r * keep + to.r * share, from.g * keep + to.g * share, from.b * keep + to.b * share,
          from.a * keep + to.a * share};
}

// cairo_get_target only lends its pointer, so surface_ stands for the reference made by
// cairo_image_surface_create, which the destructor gives back besides the context. It is read from
// cr, so cr must stay declared before it.
Canvas::Canvas(int w, int h)
    : width(w),
      height(h),
      cr(cairo_create(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, w, h))),
      surface_(cairo_get_target(cr)) {
  // cairo reports a failed creation through an error surface, not a null pointer.
  if (cairo_surface_status(surface_) != CAIRO_STATUS_SUCCESS) throw std::runtime_error("bad picture size");
}

Canvas::~Canvas() {
  cairo_destroy(cr);
  cairo_surface_destroy(surface_);
}

void Canvas::source(const Rgb& c) { cairo_set_source_rgba(cr, c.r, c.g, c.b, c.a); }

void Canvas::fill(const Path& path, const Rgb& colour) {
  // A Path only adds outlines, so leftovers of an earlier one would be filled too.
  cairo_new_path(cr);
  path(cr);
  source(colour);
  cairo_fill(cr);
}

void Canvas::stroke(const Path& path, double line, const Rgb& colour) {
  cairo_new_path(cr);
  path(cr);
  source(colour);
  cairo_set_line_width(cr, line);
  cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
  cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
  cairo_stroke(cr);
}

namespace {
using Pattern = std::unique_ptr<cairo_pattern_t, decltype(&cairo_pattern_destroy)>;

// Spreads the colours evenly: three land at 0, 0.5 and 1. A single colour goes to 0, which avoids
// dividing by zero.
void addStops(cairo_pattern_t* pattern, const std::vector<Rgb>& colours) {
  for (size_t i = 0; i < colours.size(); ++i) {
    const Rgb& c = colours[i];
    cairo_pattern_add_color_stop_rgba(pattern, colours.size() < 2 ? 0 : double(i) / (colours.size() - 1), c.r, c.g, c.b,
                                      c.a);
  }
}
}  // namespace

void Canvas::gradient(const Path& path, const Box& box, const std::vector<Rgb>& colours) {
  const Pattern pattern(cairo_pattern_create_linear(0, box.y, 0, box.bottom()), cairo_pattern_destroy);
  addStops(pattern.get(), colours);
  cairo_new_path(cr);
  path(cr);
  cairo_set_source(cr, pattern.get());
  cairo_fill(cr);
}

// Only the clip bounds the paint, and the last colour continues beyond the radius, so it needs
// alpha 0 where the light should fade out.
void Canvas::radial(double x, double y, double radius, const std::vector<Rgb>& colours) {
  const Pattern pattern(cairo_pattern_create_radial(x, y, 0, x, y, radius), cairo_pattern_destroy);
  addStops(pattern.get(), colours);
  cairo_set_source(cr, pattern.get());
  cairo_paint(cr);
}

// Save and restore also undo any source, transform or line setting that draw changes. Nested clips
// intersect.
void Canvas::clipped(const Path& path, const std::function<void()>& draw) {
  cairo_save(cr);
  cairo_new_path(cr);
  path(cr);
  cairo_clip(cr);
  draw();
  cairo_restore(cr);
}

void Canvas::blend(cairo_operator_t how, const std::function<void()>& draw) {
  const cairo_operator_t before = cairo_get_operator(cr);
  cairo_set_operator(cr, how);
  draw();
  cairo_set_operator(cr, before);
}

void Canvas::add(const Canvas& other, double x, double y, double opacity) {
  cairo_surface_flush(other.surface_);
  cairo_set_source_surface(cr, other.surface_, x, y);
  cairo_paint_with_alpha(cr, opacity);
}

// The stride belongs to cairo and may exceed width * 4, so rows cannot be assumed to be packed.
uint8_t* Canvas::row(int y) const {
  return cairo_image_surface_get_data(surface_) + size_t(y) * cairo_image_surface_get_stride(surface_);
}

void Canvas::eachPixel(const std::function<void(int, int, uint8_t*)>& change) {
  cairo_surface_flush(surface_);
  for (int y = 0; y < height; ++y) {
    uint8_t* pixel = row(y);
    for (int x = 0; x < width; ++x, pixel += 4) change(x, y, pixel);
  }
  cairo_surface_mark_dirty(surface_);
}

void Canvas::glow(const Path& path, double blur, const Rgb& colour, double dx, double dy) {
  double x1, y1, x2, y2;
  cairo_new_path(cr);
  path(cr);
  cairo_path_extents(cr, &x1, &y1, &x2, &y2);
  cairo_new_path(cr);
  // Three box passes spread the shape by about 1.8 times the blur, and this margin holds that
  // fringe: blur 5 reaches 9 pixels and gets 12.
  const double margin = blur * 2 + 2;
  const int left = int(std::floor(x1 - margin)), top = int(std::floor(y1 - margin));
  const int w = int(std::ceil(x2 + margin)) - left, h = int(std::ceil(y2 + margin)) - top;
  // A glow larger than 4000 pixels either way is left out altogether.
  if (w <= 0 || h <= 0 || w > 4000 || h > 4000) return;

  Canvas mask(w, h);
  cairo_translate(mask.cr, -left, -top);
  mask.fill(path, Rgb(0xffffff));
  Plane plane(w, h);
  mask.eachPixel([&](int x, int y, uint8_t* p) { plane.at(x, y) = p[3] / 255.f; });
  plane.blur(blur);
  mask.eachPixel([&](int x, int y, uint8_t* p) {
    // Channels are premultiplied by the final alpha: coverage 0.5 with colour.a 0.6 gives 76.5,
    // stored as 76. The min absorbs float sums slightly above 1.
    const double a = std::min(1.f, plane.at(x, y)) * colour.a * 255;
    p[0] = uint8_t(colour.b * a), p[1] = uint8_t(colour.g * a), p[2] = uint8_t(colour.r * a), p[3] = uint8_t(a);
  });
  add(mask, left + dx, top + dy);
}

namespace {

void saveJpeg(const Canvas& picture, const std::string& path) {
  const std::unique_ptr<FILE, int (*)(FILE*)> file(std::fopen(path.c_str(), "wb"), std::fclose);
  if (!file) throw std::runtime_error("cannot write");
  jpeg_compress_struct jpeg;
  jpeg_error_mgr errors;
  jpeg.err = jpeg_std_error(&errors);
  jpeg_create_compress(&jpeg);
  jpeg_stdio_dest(&jpeg, file.get());
  jpeg.image_width = picture.width;
  jpeg.image_height = picture.height;
  jpeg.input_components = 3;
  jpeg.in_color_space = JCS_RGB;
  jpeg_set_defaults(&jpeg);
  jpeg_set_quality(&jpeg, 90, TRUE);
  jpeg_start_compress(&jpeg, TRUE);
  std::vector<uint8_t> line(size_t(picture.width) * 3);
  for (int y = 0; y < picture.height; ++y) {
    const uint8_t* from = picture.row(y);
    // Turns blue, green, red into red, green, blue and drops alpha. As the colours are
    // premultiplied, fully transparent parts come out black.
    for (int x = 0; x < picture.width; ++x)
      for (int c = 0; c < 3; ++c) line[size_t(x) * 3 + c] = from[x * 4 + 2 - c];
    uint8_t* lines[] = {line.data()};
    jpeg_write_scanlines(&jpeg, lines, 1);
  }
  jpeg_finish_compress(&jpeg);
  jpeg_destroy_compress(&jpeg);
}

}  // namespace

void Canvas::save(const std::string& path) const {
  cairo_surface_flush(surface_);
  if (path.ends_with(".jpg")) return saveJpeg(*this, path);
  if (cairo_surface_write_to_png(surface_, path.c_str()) != CAIRO_STATUS_SUCCESS)
    throw std::runtime_error("cannot write");
}

Path rounded(const Box& b, double radius) {
  // A corner can take at most half the shorter side: radius 50 on a 60 by 40 box becomes 20.
  const double r = std::max(0., std::min(radius, b.side() / 2));
  return [=](cairo_t* cr) {
    if (r <= 0) return cairo_rectangle(cr, b.x, b.y, b.w, b.h);
    // Prevents a line from an earlier current point; cairo_arc itself joins the four corners with
    // straight sides.
    cairo_new_sub_path(cr);
    cairo_arc(cr, b.right() - r, b.y + r, r, -kTurn / 4, 0);
    cairo_arc(cr, b.right() - r, b.bottom() - r, r, 0, kTurn / 4);
    cairo_arc(cr, b.x + r, b.bottom() - r, r, kTurn / 4, kTurn / 2);
    cairo_arc(cr, b.x + r, b.y + r, r, kTurn / 2, kTurn * 3 / 4);
    cairo_close_path(cr);
  };
}

Path ellipse(const Box& b) {
  return [=](cairo_t* cr) {
    cairo_save(cr);
    cairo_translate(cr, b.cx(), b.cy());
    cairo_scale(cr, b.w / 2, b.h / 2);
    cairo_new_sub_path(cr);
    cairo_arc(cr, 0, 0, 1, 0, kTurn);
    cairo_close_path(cr);
    // Undoing the scale before anything is stroked keeps the line width even around the stretched
    // circle.
    cairo_restore(cr);
  };
}

Path polygon(std::vector<std::pair<double, double>> points) {
  return [points = std::move(points)](cairo_t* cr) {
    cairo_new_sub_path(cr);
    for (const auto& [x, y] : points) cairo_line_to(cr, x, y);
    cairo_close_path(cr);
  };
}

Path starPath(double x, double y, double radius, int points, double inner, double turn) {
  std::vector<std::pair<double, double>> corners;
  for (int i = 0; i < points * 2; ++i) {
    // Subtracting a quarter turn puts the first tip straight up. With 5 points the 10 corners lie
    // 36 degrees apart, the odd ones pulled in.
    const double angle = turn + kTurn * (i / (points * 2.) - 0.25), r = i % 2 ? radius * inner : radius;
    corners.emplace_back(x + r * std::cos(angle), y + r * std::sin(angle));
  }
  return polygon(std::move(corners));
}

// Three box blurs come close to a Gaussian.
void Plane::blur(double radius) {
  // Half the window: radius 3 gives 2, so five samples are averaged.
  const int r = int(std::lround(radius * 0.6));
  if (r < 1) return;
  std::vector<float> line(size_t(std::max(w, h)));
  // Slides the window along a row (step 1) or a column (step w) with a running sum, so a wider
  // blur costs hardly more. Samples beyond the ends count as zero.
  auto pass = [&](float* first, int count, int step) {
    const float share = 1.f / (2 * r + 1);
    float sum = 0;
    for (int i = 0; i < std::min(r, count); ++i) sum += first[size_t(i) * step];
    for (int i = 0; i < count; ++i) {
      if (i + r < count) sum += first[size_t(i + r) * step];
      // Results wait in line because the old sample is still to be subtracted r steps later.
      line[i] = sum * share;
      if (i - r >= 0) sum -= first[size_t(i - r) * step];
    }
    for (int i = 0; i < count; ++i) first[size_t(i) * step] = line[i];
  };
  for (int round = 0; round < 3; ++round) {
    for (int y = 0; y < h; ++y) pass(&v[size_t(y) * w], w, 1);
    for (int x = 0; x < w; ++x) pass(&v[x], h, w);
  }
}

namespace {
double lattice(int x, int y, int seed) {
  uint32_t n = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u + uint32_t(seed) * 2246822519u;
  n = (n ^ n >> 13) * 1274126177u;
  // Maps the low 16 bits, 0 to 65535, onto -1 to 1.
  return ((n ^ n >> 16) & 0xffff) / 32767.5 - 1;
}
}  // namespace

double noise(double x, double y, int seed, int octaves) {
  double sum = 0, weight = 1, total = 0;
  for (int i = 0; i < octaves; ++i, weight /= 2, x *= 2, y *= 2) {
    const int ix = int(std::floor(x)), iy = int(std::floor(y));
    double fx = x - ix, fy = y - iy;
    // Eases the fractions so that the slope is zero at the grid lines and the cells do not show.
    fx = fx * fx * (3 - 2 * fx), fy = fy * fy * (3 - 2 * fy);
    const double top = std::lerp(lattice(ix, iy, seed + i), lattice(ix + 1, iy, seed + i), fx);
    const double low = std::lerp(lattice(ix, iy + 1, seed + i), lattice(ix + 1, iy + 1, seed + i), fx);
    sum += std::lerp(top, low, fy) * weight;
    total += weight;
  }
  // Two octaves weigh 1 and 0.5, so dividing by 1.5 keeps the range. With octaves below 1 this
  // would be 0 / 0.
  return sum / total;
}

Dice::Dice(const std::string& name) : state_(2166136261u) {
  // Going through unsigned char gives the same sequence for non-ASCII names whether or not char is
  // signed.
  for (unsigned char c : name) state_ = (state_ ^ c) * 16777619u;
}
