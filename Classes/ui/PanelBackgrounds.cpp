/*
 * Makes panel grounds in two ways: from one picture whose size the view takes over, or from flat
 * coloured rectangles edged by addBars. The picture views run through create, setInfo and
 * setBackground; the drawn boxes are finished by their constructors.
 */
#include "ui/PanelBackgrounds.h"

#include "ui/Layout.h"

SjView* SjView::create(int kind) {
  auto* view = make<SjView>();
  view->setInfo(kind);
  return view;
}

SjView2* SjView2::create(int kind) {
  auto* view = make<SjView2>();
  view->setInfo(kind);
  return view;
}

void SjView::setInfo(int) { setBackground("Login/ZHIOS_ui_ban04.png"); }
void SjView2::setInfo(int) { setBackground("setting/ZHZX_ban_01.png"); }

void SjView::setBackground(const std::string& picture) {
  removeAllChildren();
  setContentSize(place(this, makePicture(picture), {0, 0}, {0, 0})->getContentSize());
}

// Four bars just outside a box; `x` and `y` are what they leave free at its corners.
static void addBars(Node* box, Color4 color, float thickness, float x, float y) {
  // A 100 by 60 box with thickness 5, x 16 and y 14 gets uprights of 5 by 32 and level bars of 68
  // by 5, all outside its content size.
  const Size size = box->getContentSize();
  const Size upright{thickness, size.height - 2 * y}, level{size.width - 2 * x, thickness};
  place(box, make<ColorLayer>(color, upright), {-thickness, y});
  place(box, make<ColorLayer>(color, upright), {size.width, y});
  place(box, make<ColorLayer>(color, level), {x, -thickness});
  place(box, make<ColorLayer>(color, level), {x, size.height});
}

MBasicYellowFrameLayer::MBasicYellowFrameLayer(int kind, int width, int height) : ColorLayer({0, 0, 0, 0}, {}) {
  static constexpr struct {
    Color4 fill, bars;
    float thickness, corner;
  } schemes[] = {{{255, 240, 175, 255}, {203, 132, 27, 255}, 3, 12},
                 {{255, 255, 255, 255}, {234, 148, 21, 255}, 2, 12},
                 {{169, 221, 225, 255}, {169, 221, 225, 255}, 2, 11},
                 {{229, 194, 141, 255}, {234, 148, 21, 255}, 2, 11}};
  // Another kind stays the transparent, empty layer that the initializer made, without bars.
  if (kind < 1 || kind > 4) return;
  const auto& [fill, bars, thickness, corner] = schemes[kind - 1];
  // Leaves room for the bars outside: for kind 1, a width of 200 becomes 194, and two bars of 3
  // fill it up again.
  reset(fill, Size(width - 6, height - 6));
  addBars(this, bars, thickness, corner, corner);
}

WireframeBox::WireframeBox(int width, int height) {
  setContentSize(Size(width, height));
  addChild(make<ColorLayer>(Color4{99, 64, 32, 255}, getContentSize()));
  addBars(this, {65, 37, 25, 255}, 5, 16, 14);
}
