/*
 * Puts the cut-in for a big skill on the timeline: a face sliding along a lit band, with films,
 * sparks and the skill's name. AddBigEffectFrame first settles one length in steps, fits the band,
 * the face and the name to it, and returns it to the caller. CutInFace paints its parts into a
 * texture as its action advances. listBigEffectFiles names the pictures used, so the two functions
 * have to change together.
 */
#include "fight/FightFrames.h"
#include "fight/FightSpeed.h"
#include "ui/Layout.h"

using fightSpeed::steps;

namespace {

// The last spark ends at step 12 and the name takes 6 steps to arrive, so 13 leaves room for both
// however short the voice is.
constexpr float least = 13;  // steps
constexpr Size band{480, 240};
constexpr const char *faces = "face/", *skillNames = "skillname/";

// The general's face on a band of the screen. Light streams over the band, the face slides along it; both are drawn
// into a picture, since they show only where the band is.
class CutInFace final : public Node {
 public:
  explicit CutInFace(const std::string& face) {
    setContentSize(band);
    setAnchorPoint(0.5f, 0.5f);
    // The parts aren't children of the node: these references keep them alive, and paint has to
    // visit them itself.
    ground_ = part("fight/dz_ty_01.png", Blend::normal, {0, 0});
    streams_ = {part("fight/dz_ty_03.png", Blend::inside, {0, 0}), part("fight/dz_ty_03.png", Blend::inside, {0, 1})};
    face_ = part(faces + face, Blend::atop, {0, 0});
    addChild(texture_);
    texture_->setPosition(band.width / 2, band.height / 2);
  }
  // Draws it anew for every frame of its show, and for no other.
  static Action* play(float length) { return act::sequence(make<Slide>(length), act::hide()); }

 private:
  struct Slide final : IntervalAction {
    explicit Slide(float length) : IntervalAction(steps(length)), length(length) {}
    // The cast relies on play's action being run on a CutInFace only. Progress from 0 to 1, times
    // length, gives the step to paint.
    void update(float progress) override { static_cast<CutInFace*>(target_)->paint(progress * length); }
    Action* copy() const override { return make<Slide>(length); }
    float length;
  };
  void paint(float step) {
    // The light climbs 20 a step and starts over every 12 steps, after 240, the band's height:
    // step 15 gives 60. The face is fast for 10 steps, then slow: at step 14 fast is 10 and slow
    // 4, which puts it at -42, 2.
    const float stream = std::fmod(step, 12.f) * 20, fast = std::min(step, 10.f), slow = step - fast;
    for (const auto& light : streams_) light->setPosition(0, stream);
    face_->setPosition(-130 + 8 * fast + 2 * slow, -20 + 2 * fast + 0.5f * slow);
    texture_->begin();
    // The ground has to come first, because the light and the face show only where it has been
    // drawn.
    for (Node* part : std::initializer_list<Node*>{ground_, streams_[0], streams_[1], face_}) texture_->visit(part);
    texture_->end();
  }
  static Sprite* part(const std::string& name, Blend blend, Vec2 anchor) {
    Sprite* sprite = makePicture(name);
    sprite->setBlend(blend);
    sprite->setAnchorPoint(anchor);
    return sprite;
  }
  Ref<RenderTexture> texture_ = make<RenderTexture>(static_cast<int>(band.width), static_cast<int>(band.height));
  Ref<Sprite> ground_, face_;
  std::array<Ref<Sprite>, 2> streams_;
};

}  // namespace

float AddBigEffectFrame(FightTimeline& timeline, float start, const std::string& face, const std::string& skillName,
                        float voiceSeconds) {
  constexpr int z = 4;
  // Dividing by the seconds of one step turns the voice's time into steps: were a step 0.1
  // seconds, 2 seconds of voice would give 20.
  const float length = std::max(least, voiceSeconds / steps(1));
  const Vec2 middle{VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f};

  Sprite* panel = makePicture("fight/dz_ty_02.png");
  panel->setPosition(middle.x, middle.y - 10);
  timeline.show(panel, start, length, actionVectorLayer::up, z);
  timeline.film(Film("fight/dz_ty 16*6")
                    .anchor(0, 0)
                    .path({{-229, 136}, {-127, 171}, {0, 215}, {66, 215}, {153, 235}, {379, 231}}),
                start, {}, z);
  auto* portrait = make<CutInFace>(face);
  portrait->setPosition(middle);
  timeline.animate(portrait, start, CutInFace::play(length), actionVectorLayer::up, z);
  timeline.film(Film("fight/dz_ty 5-15").anchor(0, 0).at(0, 180), start, {}, z);

  // Sparks fly across, one after the other.
  constexpr struct {
    float start, length;
    Vec2 from, to;
  } sparks[] = {{0, 3, {-14, 269}, {575, 371}},
                {3, 3, {112, 430}, {578, 516}},
                {6, 2, {191, 351}, {491, 407}},
                {8, 2, {87, 492}, {329, 532}},
                {10, 2, {-18, 428}, {462, 516}}};
  for (const auto& spark : sparks) {
    Sprite* sprite = makePicture("fight/dz_ty_04.png");
    sprite->setPosition(spark.from);
    timeline.animate(sprite, start + spark.start,
                     act::sequence(act::moveTo(steps(spark.length), spark.to), act::hide()), actionVectorLayer::up, z);
  }

  if (!skillName.empty()) {
    Sprite* name = makePicture(skillNames + skillName);
    name->setPosition(147, 270);
    name->setOpacity(153);
    // The spawn lasts as long as its longer part, 6 steps, so the delay of length - 6 makes the
    // name vanish together with the band.
    timeline.animate(
        name, start,
        act::sequence(act::spawn(act::easeOut(act::moveTo(steps(6), {341, 270}), 3), act::fadeTo(steps(2), 255)),
                      act::delay(steps(length - 6)), act::hide()),
        actionVectorLayer::up, z);
  }
  return length;
}

void listBigEffectFiles(const std::string& face, const std::string& skillName, std::vector<std::string>& files) {
  // The range takes in the pictures 01 to 04, which are used by name, as well as those of the two
  // films.
  const std::vector<std::string> all = Film("fight/dz_ty 1-16").names();
  files.insert(files.end(), all.begin(), all.end());
  files.push_back(faces + face);
  if (!skillName.empty()) files.push_back(skillNames + skillName);
}
