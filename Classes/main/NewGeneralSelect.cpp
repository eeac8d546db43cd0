/*
 * Lets the player turn pages or tap heads to choose one of four generals, and type a name or draw
 * a random one. Both ways of choosing meet in showIndex(), where select() updates flags, ring,
 * portrait and title. Names from either source pass through setNickName(), and
 * buttonSetNameClick() hands the result to the delegate, to be answered by showReInputName() or
 * setNameSuccess(). The controls come half a second after the pages, so callbacks that may arrive
 * earlier check infoPanel_ or nameLabel_.
 */
#include "main/NewGeneralSelect.h"

#include "app/TextTools.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/tables/ReadPlayerConfig.h"
#include "main/PopUps.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr float fadeTime = 0.2f, controlsDelay = 0.5f;
constexpr int namePriority = -127;  // after all buttons
constexpr char enterName[] = "请输入你的大名";

enum Country { wu, shu, wei };
struct Signs {
  const char *flag, *ring, *face;
};
// The row is the value of Country, so the order must match the enum: signs[shu] is the row with
// guo06.
constexpr Signs signs[] = {{"guo04", "guo01a", "guo01b"}, {"guo06", "guo03a", "guo03b"}, {"guo05", "guo02a", "guo02b"}};

struct Hero {
  Country country;
  const char* picture;
};
// Runs parallel to startingGenerals: the index chosen here picks the general that is sent. The
// members with one slot for each hero, such as covers_, must grow along with it.
constexpr Hero heroes[std::size(startingGenerals)] = {{shu, "04"}, {shu, "03"}, {wu, "01"}, {wei, "02"}};

// The kind is "" for the page, "a" for the head, "b" for the portrait and "C" for the title:
// pictureOf(1, "a") gives "generalSelect/XJN_ren_03a.png".
std::string pictureOf(int general, const char* kind) {
  return std::string("generalSelect/XJN_ren_") + heroes[general].picture + kind + ".png";
}
std::string pictureOf(const char* sign) { return std::string("generalSelect/XJN_ui_") + sign + ".png"; }

// The heads stand at x = 199, 278, 357 and 436; the sparks move by the same step, from 19 to 256.
constexpr float headsX = 199, headStep = 79, headsY = 640;
constexpr Vec2 sparksHome{19, 0};  // where they are around the first head
constexpr Vec2 ringSpot{78, 125};
constexpr float flagStep = 120;

void change(Sprite* sprite, const std::string& picture) {
  // A picture that can't be loaded leaves the old one in place. Changing only the texture also
  // lets the ring go on turning.
  if (Texture* texture = textures::load(picture)) sprite->setTexture(texture);
}

void fadeIn(Node* node) {
  node->setOpacity(0);
  node->run(act::fadeIn(fadeTime));
}

}  // namespace

NewGeneralSelect::NewGeneralSelect() {
  holdPopUps(this);
  setTouchPriority(namePriority);
  regInputNotify(this);
  // Comes before the controls because buttonRandNameClick() draws its names from this table.
  ReadPlayerConfig::getInstance()->createPlayerConfig();

  background_ = place(this, makePicture("generalSelect/XJN_ui_BGD_01.png"), {0, 0}, {0, 0});
  place(background_, makePicture("generalSelect/XJN_ui_guang_01.png"), {107, 751})
      ->run(act::repeatForever(act::rotateBy(8, -360)));
  addPages();
  scheduleOnce(&NewGeneralSelect::addControls, controlsDelay);
}

void NewGeneralSelect::addPages() {
  CCListView::Pages pages;
  for (int i = 0; i < static_cast<int>(std::size(heroes)); ++i) {
    auto* page = make<CCListViewItemLayer>();
    place(page, makePicture(pictureOf(i, "")), {0, 0}, 0, CCListViewItemLayer::pictureTag);
    pages.push_back(page);
  }
  pages_ = CCListView::CCListViewWithNodes(pages, CCListView::horizontal, {480, 400});
  pages_->SetScrollMode(CCListView::paging);
  pages_->SetListMode(CCListView::darkened);
  pages_->setScrollShowNum(1);
  pages_->setDelegate(this);
  place(background_, pages_, {5, 240});
}

void NewGeneralSelect::addControls() {
  addHeads();
  addInfoPanel();
  title_ = place(background_, makePicture(pictureOf(0, "C")), {315, 610}, {0.5f, 0});

  nameBar_ = place(background_, makePicture("generalSelect/XJ_ui_hbut_03.png"), {280, 125}, 1);
  nameBar_->setScale(0.9f);
  nameLabel_ = place(background_, makeText("", 24), {280, 125}, 2);
  buttons_ = {makePalingButton("generalSelect/XJ_ui_hbut_02.png", {this, &NewGeneralSelect::buttonRandNameClick}),
              makePalingButton("generalSelect/XJ_ui_hbut_04.png", {this, &NewGeneralSelect::buttonSetNameClick})};
  addCaption(buttons_[1], "generalSelect/XJ_ui_txt_01.png");
  place(background_, buttons_[0], {390, 125}, {0, 0.5f}, 1);
  place(background_, buttons_[1], {280, 36}, 1);
  for (Node* part : {title_, nameBar_, infoPanel_}) fadeIn(part);
  // Suggests a first name, which needs the label and the bar made above. Touches on the name are
  // let in only after that.
  buttonRandNameClick();
  setTouchEnabled(true);
}

void NewGeneralSelect::addHeads() {
  for (int i = 0; i < static_cast<int>(std::size(heroes)); ++i) {
    const Vec2 spot{headsX + headStep * i, headsY};
    place(background_, Buttons::create(pictureOf(i, "a"), "", {this, [this, i] { showIndex(i); }}), spot, {0.5f, 0});
    covers_[i] = place(background_, makePicture("generalSelect/XJN_ren_00.png"), spot, {0.5f, 0}, 1);
    // The covers stay hidden until the first select() decides which heads to darken.
    covers_[i]->setVisible(false);
  }
  sparks_ = place(background_, CommonSprite::genParticleForGeneralSelect(), sparksHome, {0, 0}, 2);
}

void NewGeneralSelect::addInfoPanel() {
  infoPanel_ = place(background_, makePicture("generalSelect/XJN_ui_BGD_02.png"), {-3, 0}, {0, 0});
  portrait_ = place(infoPanel_, makePicture(pictureOf(0, "b")), {78, 630});
  // The flags start at y = 5, 125 and 245. That puts shu, the country of the first general, into
  // the ring, as select(0) would.
  for (size_t i = 0; i < std::size(signs); ++i)
    countries_[i] = place(infoPanel_, makePicture(pictureOf(signs[i].flag)), {ringSpot.x, 5 + flagStep * i});
  ring_ = place(infoPanel_, makePicture(pictureOf("guo03a")), ringSpot, 1);
  ring_->run(act::repeatForever(act::rotateBy(3, 360)));
  ringFace_ = place(infoPanel_, makePicture(pictureOf("guo03b")), ringSpot, 2);
}

void NewGeneralSelect::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->setNickNameLayerDismiss();
}

// --- The general

void NewGeneralSelect::movestart(int) {
  // addControls() makes the panel and the title in one go, so checking the panel is enough for
  // both.
  if (!infoPanel_) return;
  infoPanel_->setVisible(false);
  title_->setVisible(false);
}

void NewGeneralSelect::showIndex(int general) {
  // Refuses calls from before the controls exist and numbers outside 0 to 3; select() relies on
  // this and checks nothing itself.
  if (!infoPanel_ || general < 0 || general >= static_cast<int>(std::size(heroes))) return;
  select(general);
  pages_->turnTo(general);
}

void NewGeneralSelect::select(int general) {
  selected_ = general;
  sparks_->setPosition(sparksHome + Vec2{headStep * general, 0});
  for (int i = 0; i < static_cast<int>(covers_.size()); ++i) covers_[i]->setVisible(i != general);

  const Country country = heroes[general].country;
  change(title_, pictureOf(general, "C"));
  change(portrait_, pictureOf(general, "b"));
  change(ring_, pictureOf(signs[country].ring));
  change(ringFace_, pictureOf(signs[country].face));
  // His country's flag slides into the ring.
  for (int i = 0; i < static_cast<int>(countries_.size()); ++i) {
    // A slide still under way from the last choice would pull the flag towards its old goal.
    countries_[i]->stopAllActions();
    // For wei, number 2, the three flags go to y = -115, 5 and 125, so that the last one ends in
    // the ring.
    countries_[i]->run(act::moveTo(0.5f, {ringSpot.x, ringSpot.y + flagStep * (i - country)}));
  }

  infoPanel_->setVisible(true);
  title_->setVisible(true);
  for (Node* part : {title_, infoPanel_, portrait_, ringFace_}) fadeIn(part);
}

// --- The name

void NewGeneralSelect::notifyInputRst(int, const std::string& text) { setNickName(oneLine(text)); }

void NewGeneralSelect::setNickName(const std::string& name) {
  nickName_ = name;
  if (!nameLabel_) return;
  // The prompt is only shown, never stored: nickName_ stays empty, and buttonSetNameClick() can
  // still tell that a name is missing.
  nameLabel_->setString(name.empty() ? enterName : name);
  fitWidth(nameLabel_, nameBar_->getContentSize().width - 24);
}

void NewGeneralSelect::buttonRandNameClick() {
  if (ReadPlayerConfig::getInstance()->getNameCount() > 0)
    setNickName(ReadPlayerConfig::getInstance()->getRandomName());
}

bool NewGeneralSelect::touchBegan(const Touch& touch) {
  // A touch beside the name is left to others. One on it opens the input box with the current name
  // and takes away an old refusal.
  if (!isShown() || !nameBar_->contains(touch.position)) return false;
  startShowInput(0, 0, 0xffffff, 0, 1, nickName_);
  showReInputName(false, 0);
  return true;
}

void NewGeneralSelect::buttonSetNameClick() {
  // An empty name is refused on the spot, without asking the delegate.
  if (nickName_.empty()) return showReInputName(true, nameMissing);
  if (Delegate) Delegate->setNickNameRequest(nickName_, startingGenerals[selected_]);
}

void NewGeneralSelect::showReInputName(bool show, int refusal) {
  // At most one refusal hangs on the screen. The pointer is cleared as the old one is taken away,
  // so that a call with show = false leaves nothing dangling.
  if (refusal_) std::exchange(refusal_, nullptr)->removeFromParent();
  if (!show) return;
  refusal_ = place(background_, makePicture("generalSelect/XJ_ui_fban_06.png"), {240, 250}, {0.5f, 0}, 999);
  // In the order of NameRefusal, whose value is the index: nameMissing is 2 and gives enterName.
  // Other numbers must not be passed with show = true.
  constexpr const char* reasons[] = {"这个名号太响亮了，已经有人提前占用了,请重新输入。",
                                     "昵称中包含敏感字符，请重新输入", enterName};
  auto* text = CCLabelSTF::labelWithString(reasons[refusal], {refusal_->getContentSize().width - 50, 2}, {0.5f, 0},
                                           "Thonburi", 20);
  text->setAnchorPoint(0.5f, 0.5f);
  placeInMiddle(refusal_, text);
  text->setColor({255, 242, 4});
  // Makes a fresh action at each call, since the box and its text each have to run their own.
  const auto fade = [] { return act::sequence(act::fadeIn(fadeTime), act::delay(2), act::fadeOut(0.6f)); };
  text->run(fade());
  // The box waits 2.2 seconds, the time of fading in and resting, and then rises by 50 during the
  // 0.6 seconds of fading out.
  refusal_->run(act::spawn(fade(), act::sequence(act::delay(fadeTime + 2), act::moveBy(0.6f, {0, 50}))));
}

void NewGeneralSelect::setNameSuccess() {
  // Closes the name, the pages and both buttons before leaving, so that no second request can go
  // out on the way.
  setTouchEnabled(false);
  pages_->setTouchEnabled(false);
  for (Buttons* button : buttons_)
    if (button) button->setTouchEnabled(false);
  CCDataCenter::getInstance()->goToFirstMainLayer();
}
