#include "message/ChatCtr.h"

#include "app/NotBuiltYet.h"

void ChatCtr::initChatView() { notBuiltYet("ChatCtr::initChatView"); }
