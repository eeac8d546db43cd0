// The ready-made effects: layers of particle systems, and one of pictures.
#include "ui/AnimationLayer.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

// Scale and rotation default to unchanged, so a table entry needs only a file and a position.
struct Emitter {
  std::string file;
  Vec2 position;
  Vec2 scale{1, 1};
  float rotation = 0;
};

Layer* makeEffect(const std::string& folder, const std::vector<Emitter>& emitters) {
  auto* layer = make<Layer>();
  for (const Emitter& emitter : emitters) {
    ParticleSystem* particles = ParticleSystem::fromFile(folder + emitter.file + ".plist");
    // A file that cannot be loaded is left out and the others still show, so the layer is never
    // null but may be empty.
    if (!particles) continue;
    particles->setAnchorPoint(0, 0);
    particles->setPosition(emitter.position);
    particles->setScale(emitter.scale.x, emitter.scale.y);
    particles->setRotation(emitter.rotation);
    layer->addChild(particles);
  }
  return layer;
}

}  // namespace

Layer* CommonSprite::genParticleByStar(int star) {
  // Indexed by star - 3: 3 gives green, 8 gives red. 9 lies past the end, so it must return before
  // the lookup.
  static constexpr const char* colors[] = {"green", "lblue", "purpel", "orange", "sblue", "red"};
  if (star < 3 || star > 9) return nullptr;
  if (star == 9) return makeEffect("Team/", {{"lz_yellow_01", {}}, {"lz_yellow_02", {}}, {"6", {}}});
  const std::string name = std::string("lz_wjxq_") + colors[star - 3];
  return makeEffect("Team/", {{name + "_01", {}}, {name + "_02", {}}, {name + "_03", {}}});
}

Layer* CommonSprite::genParticleForZx(int kind) {
  static constexpr const char* colors[] = {"lv", "qianlan", "zi", "cheng", "shenlan", "hong", "huang"};
  if (kind < 3 || kind > 9) return nullptr;
  // Kind 4 takes colors[1] and so loads MainLayer/zxplist/lz_qianlan_01.plist and its fellows 02,
  // 04 and 05; 02 alone keeps its own size.
  const std::string name = std::string("lz_") + colors[kind - 3];
  constexpr Vec2 large{1.5f, 1.5f};
  return makeEffect(
      "MainLayer/zxplist/",
      {{name + "_01", {}, large}, {name + "_02", {}}, {name + "_04", {}, large}, {name + "_05", {}, large}});
}

// Two systems at fixed points of the layer, the first stretched more across than up.
Layer* CommonSprite::genParticleForBxy() {
  return makeEffect("MainLayer/bxyplist/",
                    {{"lz_bxy_01", {325, 409}, {2.1f, 1.5f}, -6}, {"lz_bxy_02", {323, 367}, {1, 1}, 12}});
}

Layer* CommonSprite::genParticleForKmd(int index) {
  static constexpr struct {
    const char* file;
    Vec2 position;
  } lamps[] = {
      {"lz_kmd_01", {456, 454}}, {"lz_kmd_02", {190, 594}}, {"lz_kmd_03", {69, 552}}, {"lz_kmd_05", {321, 573}}};
  // An index outside the table gives an empty layer here, where the other numbered effects return
  // null.
  if (index < 1 || index > 4) return make<Layer>();
  // Two systems share the spot: index 2 puts lz_kmd_02 and the common lz_kmd_04 both at (190,
  // 594).
  const auto& [file, position] = lamps[index - 1];
  return makeEffect("MainLayer/kmdplist/", {{file, position}, {"lz_kmd_04", position}});
}

Layer* CommonSprite::genParticleForGeneralSelect() {
  return makeEffect("generalSelect/xjplist/",
                    {{"lz_xj_1_01", {186, 722}, {0.95f, 0.95f}}, {"lz_xj_1_02", {183, 725}, {1, 1}, -10}});
}

Layer* CommonSprite::genParticleForFightBg(int index) {
  // Built once, at the first call, and kept. A file may stand several times with another position,
  // scale or rotation, each entry giving its own particle system.
  static const std::vector<Emitter> grounds[] = {
      {{"tx_bg_1_01", {455, 347}},
       {"tx_bg_1_02", {14, 132}},
       {"tx_bg_1_03", {316, 696}},
       {"tx_bg_1_04", {163, 331}},
       {"tx_bg_1_05", {75, 673}},
       {"tx_bg_1_04", {458, 115}},
       {"tx_bg_1_04", {25, 598}},
       {"tx_bg_1_04", {55, 380}}},
      {{"tx_bg_2_01", {148, 382}}, {"tx_bg_2_02", {422, 414}}, {"tx_bg_2_03", {481, 123}}, {"tx_bg_2_03", {20, 609}}},
      {{"tx_bg_3_01", {246, 807}}},
      {{"tx_bg_4_01", {32, 740}},
       {"tx_bg_4_02", {464, 453}},
       {"tx_bg_4_02", {17, 168}},
       {"tx_bg_4_03", {142, 18}, {1, 1}, 18},
       {"tx_bg_4_04", {458, 73}},
       {"tx_bg_4_04", {468, 736}},
       {"tx_bg_4_04", {15, 436}},
       {"tx_bg_4_05", {239, 598}, {1.65f, 1.59f}}},
      {{"tx_bg_5_01", {318, 714}, {0.8f, 0.6f}}, {"tx_bg_5_02", {47, 20}}, {"tx_bg_5_03", {446, 27}}},
      {{"lz_bg_6_01", {-57, 646}},
       {"lz_bg_6_02", {235, 793}},
       {"lz_bg_6_01", {505, 60}, {0.5f, 0.5f}, 180},
       {"lz_bg_6_01", {308, 693}, {0.5f, 0.5f}},
       {"lz_bg_6_01", {-15, 176}, {0.5f, 0.5f}},
       {"lz_bg_6_03", {439, 22}},
       {"lz_bg_6_04", {306, 8}},
       {"lz_bg_6_05", {105, 27}, {1, 1}, 10}},
      {{"tx_bg_7_01", {239, 408}}, {"tx_bg_7_02", {239, 408}}},
  };
  // The bound comes from the table, so a new row is reachable without a change here.
  if (index < 0 || index >= static_cast<int>(std::size(grounds))) return nullptr;
  return makeEffect("MainLayer/ftplist/", grounds[index]);
}

Layer* CommonSprite::genChargeAniniLayer() {
  // The pattern pads to two digits: cz_tx_1_01.png to cz_tx_1_16.png.
  const auto pictures = AnimationLayer::numbered("ActivitySystem/but_ui/cz_tx_1_%02d.png", 1, 16);
  auto* shine = AnimationLayer::create(pictures, 0.1f, {0, 10}, {0, 0});
  // The empty node draws nothing, so the shine vanishes until the time is up.
  shine->SetFrames(make<Node>(), 1.5f);  // a rest
  return shine;
}
