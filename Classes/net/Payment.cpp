/*
 * Holds a weak pointer per command, so a payment counts as under way while any token copy lives.
 */
#include "net/Payment.h"

#include <map>

static std::map<int, std::weak_ptr<const void>> underWay;  // by command

Paying stillPaying(int command) {
  Paying paying = underWay[command].lock();
  if (!paying) underWay[command] = paying = std::make_shared<char>();
  return paying;
}

bool isPaying(int command) { return underWay.contains(command) && !underWay[command].expired(); }
