/*
 * Gives the arena's screens their shared lettering, title and headings, and a base for pages that
 * cover the arena. A Page hides the arena screen when it is built and shows it again when it
 * leaves the scene.
 */
#include "contest/arena/ArenaLook.h"

#include "app/TextTools.h"
#include "ui/Buttons.h"
#include "ui/Notices.h"

namespace arena {

Label* write(Node* parent, const std::string& text, Color color, Vec2 position, Vec2 anchor, float size) {
  return place(parent, makeText(text, size, color, bold), position, anchor);
}

Label* writeFitted(Node* parent, const std::string& text, float width, Color color, Vec2 position, Vec2 anchor,
                   float size) {
  constexpr size_t mostBytes = 150;
  // Cut to 150 bytes and put on one line before the label is made; only then can its width be
  // measured and fitted.
  Label* label = write(parent, oneLine(beginningOf(text, mostBytes)), color, position, anchor, size);
  fitWidth(label, width);
  return label;
}

void addTitle(Node* screen) {
  place(screen, makePicture("Team/ZR_BG_03.png"), {240, 766}, {0.5f, 1});
  place(screen, makePicture("match/BW_ui_logo_01.png"), {240, 746});
}

void addHeading(Node* panel, const std::string& picture, float leftX, float rightX, float y) {
  place(panel, makePicture("SH_UI_11c.png"), {leftX, y}, {0, 0});
  // Both x values are left edges; this ornament is the mirrored one.
  place(panel, makePicture("SH_UI_11c.png"), {rightX, y}, {0, 0})->setFlipX(true);
  place(panel, makePicture(picture), {panel->getContentSize().width / 2, y + 3}, {0.5f, 0});
}

Page::Page(Node* arenaScreen) : arenaScreen(arenaScreen) {
  showNotices(this);
  // This is the parameter, not the weak member, so it must not be null.
  arenaScreen->setVisible(false);
  addTitle(this);
  place(this, Buttons::create(ButtonKind::crimson, Caption::arenaBack, {this, [this] { removeFromParent(); }}),
        {9, 690}, {0, 0});
}

void Page::onExit() {
  CommonTouchLayer::onExit();
  // Done here rather than in the button, so that any way of removing the page brings the arena
  // back, if it still exists.
  if (arenaScreen) arenaScreen->setVisible(true);
}

}  // namespace arena
