#include "message/NoticeLogic.h"

#include "engine/Log.h"

void NoticeLogic::setNoticeSeconds(int) { engine::log("not built yet: NoticeLogic::setNoticeSeconds"); }
void NoticeLogic::setBNoticeInfo(const LoadDataResponse&) { engine::log("not built yet: NoticeLogic::setBNoticeInfo"); }
int NoticeLogic::getBNoticeCount() const { return 0; }
bool NoticeLogic::isMessageBlink() const { return false; }
