#include "net/Payment.h"

#include <map>

static std::map<int, std::weak_ptr<const void>> underWay;  // by command
static std::map<int, int> doubts;                          // command, and the one whose reply ends the doubt

Paying stillPaying(int command) {
  Paying paying = underWay[command].lock();
  if (!paying) underWay[command] = paying = std::make_shared<char>();
  return paying;
}

bool isPaying(int command) { return underWay.contains(command) && !underWay[command].expired(); }

std::function<void()> payment::askForNumbers = [] {};

void payment::ask(int command, const OrAsk<engine::Callback<>>& question) {
  doubts[command] = question.ask ? question.state : cmd::playerInfo;
  askForNumbers();
  question.ask();
}

bool payment::isInDoubt(int command) { return doubts.contains(command); }

void payment::settle(int state) {
  std::erase_if(doubts, [state](const auto& doubt) { return doubt.second == state || state == cmd::loadData; });
}
