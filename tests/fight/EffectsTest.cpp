// Effects and the composition of a round: what is shown where and how long it takes.
#include <gmock/gmock.h>

#include "app/flow/StateManager.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "engine/Audio.h"
#include "fight/FightRound.h"
#include "fight/FightSpeed.h"
#include "support/Fights.h"
#include "support/GameStage.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class EffectsTest : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    stateManager::getInstance()->loadFightAnimiUI();
    ReadCardConfig::getInstance()->createCardConfig();
    ReadSkillConfig::getInstance()->createSkillConfig();
    fightSpeed::restore();
    g_gameMidBg->addChild(timeline);
  }
  // The steps of a round in which the fifth of the lower side strikes the second of the upper one.
  float lengthOf(
      int skill, const std::function<void(Round&)>& change = [](Round&) {}) {
    // Members count from 0 through both sides, six places each: 4 is the fifth below, 7 the second
    // above (6 + 1). The change is made before the round is composed, so it counts towards the
    // length.
    Fight fight = makeFight(1);
    change(*addRound(fight, 4, skill, -100, {7}));
    FightField field;
    field.build(fight, g_gameMidBg);
    // A test calls this several times on one timeline, so what the last call composed has to go
    // first.
    timeline->Stop();
    return FightRound(*timeline, field, fight.roundlist(0)).AddComposeFrame();
  }
  Ref<FightTimeline> timeline = make<FightTimeline>();
};

TEST_F(EffectsTest, EveryPictureExists) {
  // Names are gathered instead of failing at the first, so one run lists all that is missing.
  std::vector<std::string> missing;
  // A picture may be a frame of a loaded texture or a file of its own; either will do.
  const auto check = [&](const FightEffect& effect) {
    for (const Film& film : effect.films)
      for (const std::string& name : film.names())
        if (!textures::frame(name) && !files::exists(name)) missing.push_back(name);
  };
  for (int number = 0; number < 300; ++number) {
    check(effects::attack(number));
    check(effects::strike(number));
    check(effects::screen(number));
    check(effects::projectile(number));
    check(effects::specialState(number));
  }
  for (const FightEffect& effect :
       {effects::stones(0), effects::miss, effects::death, effects::reappearance, effects::assaultElsewhere})
    check(effect);
  EXPECT_THAT(missing, IsEmpty());
}

TEST(FilmTest, NamesItsPictures) {
  // A range and single numbers may be mixed, and each is padded to two digits. "1-3 3" shows the
  // third picture twice; below, "2*2" shows the second one two times.
  EXPECT_THAT(Film("TX_4 1-3 3").names(), ElementsAre("TX_4_01.png", "TX_4_02.png", "TX_4_03.png", "TX_4_03.png"));
  EXPECT_THAT(Film("a/b 9-10 2*2").names(), ElementsAre("a/b_09.png", "a/b_10.png", "a/b_02.png", "a/b_02.png"));
}

// A film plays on its own clock: pictures, place and looks are those of the step, and it ends hidden.
TEST_F(EffectsTest, FilmsTurnWithTheSideThatAttacks) {
  const Film film = Film("TX_4 1-3").after(1).at(5, 0).ahead(10, 20).turned(flipY).drift(0, 8).opacity(100);
  const float step1 = fightSpeed::steps(1);
  // The same film is played for both sides. The offset of at() stays as it is, while those of
  // ahead() and drift() change sign: x is 105 + 10 = 115 for side 1 and 105 - 10 = 95 for side -1.
  for (const int side : {1, -1}) {
    timeline->side = side;
    timeline->film(film, 0, {100, 300});
    // The second pass takes the first child as well, so it relies on the Stop() at the end of the
    // first.
    auto* sprite = dynamic_cast<Sprite*>(timeline->getLevel(actionVectorLayer::mid)->getChildren().at(0));
    timeline->start();
    step(2);  // it takes breath
    pass(step1 * 0.5f);
    EXPECT_FALSE(sprite->isVisible());
    // Now 2.7 steps have passed, of which after(1) takes one. At 1.7 steps the second of three
    // pictures is on; two steps later the film, which ends at step 4, is over.
    pass(step1 * 2.2f);
    EXPECT_TRUE(sprite->isVisible());
    EXPECT_EQ(sprite->describe(), "TX_4_02.png");
    EXPECT_EQ(sprite->isFlipY(), side < 0);
    EXPECT_FLOAT_EQ(sprite->getPosition().x, 105 + 10 * side);
    // Drift is reckoned at 1.5 steps, in the middle of the second picture; the tolerance of 5
    // covers the real moment.
    EXPECT_NEAR(sprite->getPosition().y, 300 + (20 + 8 * 1.5f) * side, 5);
    EXPECT_LT(sprite->getOpacity(), 255);
    pass(step1 * 2);
    EXPECT_FALSE(sprite->isVisible());
    timeline->Stop();
  }
}

TEST_F(EffectsTest, RoundsLastAsLongAsTheirLongestPart) {
  EXPECT_NEAR(lengthOf(0), 19, 0.01f);  // a blow
  // Without a target only the attacker's own moves remain, 11 steps in all.
  EXPECT_NEAR(lengthOf(0, [](Round& round) { round.clear_defenderlist(); }), 2 + 3 + 1 + 2 + 3, 0.01f);
  // An evasion makes the round four steps shorter than the plain blow, and a death, in the next
  // line, three longer.
  EXPECT_NEAR(lengthOf(0, [](Round& round) { round.mutable_defenderlist(0)->set_cursatus(1); }), 15, 0.01f);
  EXPECT_NEAR(lengthOf(0, [](Round& round) { round.mutable_defenderlist(0)->set_isdead(-1); }), 22, 0.01f);
  EXPECT_NEAR(lengthOf(0, [](Round& round) { round.mutable_defenderlist(0)->set_cursstype(201); }), 26.4f, 0.01f);
  EXPECT_NEAR(lengthOf(3), 21, 0.01f);  // fire, which hits four steps after it begins
  EXPECT_NEAR(lengthOf(0, [](Round& round) { round.mutable_attacker()->set_showtype(1); }), 21, 0.01f);  // arrows
  EXPECT_GT(lengthOf(103), 13 + 20);  // a cut-in, and arrows over the whole screen
}

TEST_F(EffectsTest, AreHeardOrSilent) {
  // Starting a sound is the way to count them. If the first handle is 7 and the effect takes 8,
  // the next probe gets 9, and 9 - 7 - 1 leaves one sound.
  const auto soundsSoFar = [] {  // handles count up
    audio::stopAllEffects();
    return audio::playEffect("Music/entry.mp3");
  };
  for (const auto& [effect, sounds] :
       {std::pair{effects::screen(22), 1}, {effects::strike(17), 1}, {effects::assaultElsewhere, 0}}) {
    const int before = soundsSoFar();
    timeline->effect(effect, 0);
    timeline->start();
    pass(0.5f);
    EXPECT_EQ(soundsSoFar() - before - 1, sounds);
    timeline->Stop();
  }
}

}  // namespace
