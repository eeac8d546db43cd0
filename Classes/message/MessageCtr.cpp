#include "message/MessageCtr.h"

#include "app/NotBuiltYet.h"

void MessageCtr::goMessageViewByIdx(int tab) { notBuiltYet("MessageCtr::goMessageViewByIdx"); }
