/*
 * Builds the game scene on the bare stage and takes session, network and singletons down again
 * before the engine stops.
 */
#include "support/GameStage.h"

#include "app/flow/GameScene.h"
#include "app/flow/StateManager.h"
#include "net/NetManager.h"

void GameStage::SetUp() {
  Stage::SetUp();
  fitScreen(Director::get().winSize());
  buildGameScene();
  Director::get().runScene(scene = g_gameScene);
  step();
}

void GameStage::TearDown() {
  stateManager::getInstance()->releaseGame();
  NetManager::deleteInstance();
  deleteLastingSingletons();
  Stage::TearDown();
}
