// What the player model and its logic tell their listeners. Every operation may be left out.
#pragma once

class Player;
class PlayerWarInfo;

struct ProtocolPlayer {
  virtual ~ProtocolPlayer() = default;
  virtual void forceHasChanged() {}
  virtual void rankServerHasChanged() {}
  virtual void rankWorldHasChanged() {}
  virtual void goldHasChanged() {}
  virtual void coinHasChanged() {}
  virtual void levelHasChanged() {}
  virtual void courageHasChanged() {}
  virtual void energyHasChanged() {}
  virtual void expHasChanged() {}
};

struct ProtocolPlayerLogic {
  virtual ~ProtocolPlayerLogic() = default;
  // The copies live only during the call.
  virtual void playerValueUpdate(Player* before, Player* now) {}
  virtual void warInfoUpdate(PlayerWarInfo* before, PlayerWarInfo* now) {}
  virtual void getLoginAwardSuccess() {}
  virtual void extendArmySuccess() {}
  virtual void submitBugResult(int accepted) {}
};
