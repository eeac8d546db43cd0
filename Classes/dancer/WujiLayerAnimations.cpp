// What moves on the page: curtains, banners and gifts that rise, a new level, a new costume.
#include "dancer/WujiLayer.h"
#include "dancer/WujiTexts.h"
#include "net/Payment.h"

using namespace wuji;

namespace {

// Seconds. A riser is on its way for 1.5 and rests for 0.5, so it lives 2 in all before any hold.
constexpr float wayTime = 1.5f, restTime = 0.5f;

// Particles: a plist, and a picture of the same name.
constexpr const char* showers[] = {"wuji/petal/petal_v11", "wuji/petal/petal_v22", "wuji/petal/petal_v33"};
// loadPetals adds ".png" to these names and addParticles adds ".plist", so an entry needs both
// files under one name.
constexpr const char* bursts[] = {"wuji/petal2/4", "wuji/petal2/6"};

// Goes there, stays a moment and is gone.
Action* rise(Vec2 to, float hold = 0, Callback<> then = {}) {
  // The callback runs before the node removes itself, so it still finds the node in place. With a
  // hold of 1 it comes after 1.5 + 0.5 + 1 = 3 seconds.
  return act::sequence(act::moveTo(wayTime, to), act::delay(restTime + hold), act::call(std::move(then)),
                       act::removeSelf());
}

}  // namespace

void WujiLayer::wujiYQResult() {
  backYQLayer();
  // The panel changes only when the curtains have opened, 1.5 seconds later. Until then the button
  // is still there and must not ask a second time.
  inviteButton->setDisabled();
  const auto open = [](float x) { return act::moveTo(wayTime, {x, 438}); };
  // Only one curtain carries the callback, as both arrive together and the panel is to be shown
  // once.
  leftCurtain->run(act::sequence(open(-150), act::call({this, [this] { showPanel(Panel::dancer); }})));
  rightCurtain->run(open(VarnelScreenWidth + 150));
}

void WujiLayer::beginTipsAnimation(const std::string& words, const std::string& value, float hold) {
  Sprite* banner = place(this, makePicture("wuji/WJ_UI_ban_04.png"), {240, 150}, effectZ);
  const Size size = banner->getContentSize();
  append(place(banner, text(words, 18, cream), {size.width / 2 - 20, size.height / 2}), text(value, 18, green), 6);
  // The top bar waits for the end of the banner: showGrowth compares the old record with the new
  // one only then.
  banner->run(rise({240, 400}, hold, {this, &WujiLayer::showGrowth}));
  keepPaying(banner, cmd::giveDiamonds, wayTime + restTime);
}

void WujiLayer::beginSHAnimation(const char* picture) {
  // Gift and banner both climb 250 in the same time (200 to 450, 150 to 400), so the gift stays 50
  // above the banner all the way.
  place(this, makePicture(picture), {240, 200}, effectZ)->run(rise({240, 450}));
}

// --- A new level

void WujiLayer::showGrowth() {
  // The overlay reads the old values from shown, so it has to be built before the top bar is drawn
  // anew.
  if (shown.level() < info.level()) {
    beginUpExpAnimation();
    for (const char* petals : showers) addParticles(petals, {240, 673});
  }
  showTopLayer();
}

void WujiLayer::beginUpExpAnimation() {
  static constexpr Picture pictures[] = {{"wuji/WJ_UI_ban_07.png", {240, 420}},
                                         {"wuji/WJ_UI_txt_c01.png", {240, 490}},
                                         {"wuji/WJ_UI_obj_05.png", {240, 420}}};
  constexpr Color risen{0, 222, 255};
  // An overlay that is still up is left alone, so two quick rises don't stack two dark sheets.
  if (upExLayer && upExLayer->getParent()) return;
  const Size screen{1.f * VarnelScreenWidth, 1.f * VarnelScreenHeight};
  upExLayer = place(this, make<ColorLayer>(Color4{0, 0, 0, 128}, screen), {0, 0}, effectZ);
  Node* sheet = place(upExLayer, make<Node>(), {0, 0});
  placeAll(sheet, pictures);
  place(sheet, text("等级:" + std::to_string(shown.level()), 24, gold), {150, 420});
  place(sheet, text("等级:" + std::to_string(info.level()), 24, gold), {330, 420});
  const auto before = attributesOf(shown), now = attributesOf(info);
  // Both arrays have the attributes in the same order, so one index compares like with like. The
  // three columns stand at x = 100, 240 and 380.
  for (size_t i = 0; i < now.size(); ++i) {
    const bool hasRisen = now[i].value > before[i].value;
    Label* line = text(now[i].name + std::to_string(now[i].value), 18, hasRisen ? risen : gold);
    place(sheet, line, {100 + 140.f * i, 360});
    if (hasRisen) append(line, makePicture("wuji/WJ_UI_obj_05a.png"), 2);
  }
  // Only the sheet moves. The dark layer has no action of its own, so the callback takes it away,
  // and the sheet with it.
  sheet->run(rise({0, 100}, 0, {this, [this] { upExLayer->removeFromParent(); }}));
}

// --- A new costume

void WujiLayer::beginBeautyAnimation() {
  if (info.clothesno() <= 1 || info.clothesno() == curClothesNo) return;
  // Kept because addCostume puts the new figure into costume. When there is no such costume, the
  // old figure stays as it is.
  Sprite* old = costume;
  if (!addCostume(info.clothesno())) return;
  if (old) old->run(act::sequence(act::fadeOut(0.5f), act::removeSelf()));
  const auto to = [](float scale) { return act::scaleTo(0.1f, scale); };
  // Four steps of 0.1 seconds: the new figure has settled at its own size just before the old one
  // has faded out at 0.5.
  costume->run(act::sequence(to(1.1f), to(1.2f), to(1.1f), to(1)));
  for (const char* burst : bursts) addParticles(burst, {240, 450});
}

// --- Petals

void WujiLayer::loadPetals() {
  // The loop variable is a std::string, not a const char*, so that the ending can be added with a
  // plus.
  for (const std::string name : showers) textures::load(name + ".png");
  for (const std::string name : bursts) textures::load(name + ".png");
}

void WujiLayer::addParticles(const std::string& name, Vec2 position) {
  ParticleSystem* particles = place(this, ParticleSystem::fromFile(name + ".plist"), position, effectZ);
  // Without a particle system the page simply goes on without the effect.
  if (!particles) return;
  particles->setBlend(Blend::additive);
  // A finished shower takes itself off the page; otherwise one more node would stay behind after
  // each.
  particles->setAutoRemove(true);
}
