// The fixture for everything that is drawn or touched: the engine on a headless screen of 480 × 800, with an empty
// scene, a writable folder of its own and a clock that the test turns.
//
//   class ShopTest : public Stage {};
//
//   TEST_F(ShopTest, BuyingClosesTheBox) {
//     scene->addChild(make<BuyBox>());
//     tap("确定");
//     EXPECT_FALSE(find("确定"));
//   }
#pragma once

#include <gtest/gtest.h>

#include "engine/Driver.h"
#include "engine/engine.h"
#include "support/TemporaryFolder.h"

class Stage : public testing::Test {
 protected:
  void SetUp() override;
  void TearDown() override;

  void step(int frames = 1);
  void pass(float seconds);  // as many frames as it takes

  engine::Node* find(const std::string& what);  // a text or a picture's name; see Driver
  void tap(const std::string& what);            // the test fails with the reason when that doesn't work
  void tap(float x, float y);
  void drag(engine::Vec2 from, engine::Vec2 to, float seconds = 0.2f);
  void type(const std::string& text);
  std::string shot(const std::string& name = "shot");  // saves "NAME.png" beside the test program; returns its path
  engine::Color4 pixel(float x, float y);              // what is on the screen there

  engine::Scene* scene = nullptr;
  std::unique_ptr<engine::Driver> driver;

 private:
  TemporaryFolder folder_;
};
