#include "message/NoticeLogic.h"

#include "app/NotBuiltYet.h"

void NoticeLogic::setBNoticeInfo(const LoadDataResponse&) { notBuiltYet("NoticeLogic::setBNoticeInfo"); }
