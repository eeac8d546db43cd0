/*
 * Answers the poll for news and shows the notice board. A poll brings the lines of the bar that
 * the client lacks, the newest chat line and the marks of new mail. The board is built by
 * addNoticeBoard, both for its own request and for others who fill a LoadDataResponse. The word
 * `notices` changes two settings that hold for all players from then on.
 */
#include "server/Notices.h"

#include <stdexcept>

#include "server/Chat.h"
#include "server/Mail.h"
#include "server/Server.h"

namespace server {
namespace {

struct BoardNotice {
  const char *title, *content, *picture;
  int feature;  // where its button leads; 0: it has none
};
constexpr BoardNotice boardNotices[] = {
    {"桃园新区开启", "各位主公：\n桃园结义服务器今日开启，创建角色即可领取开服礼包。\n祝各位早日一统天下！",
     "notice/GG_FG_01.png", 0},
    {"招贤纳士", "即日起招贤馆名将出现几率提升。\n十连招募必得四星以上武将，机会难得，不容错过！",
     "notice/GG_FG_02.png", 11},
    {"维护公告", "每周四凌晨五点至六点例行维护，请主公提前下线。", "", 0},
};

// Lines of the notice bar; their ids count from 1.
constexpr const char* lines[] = {
    "<html color=255000000>关云长</html>在招贤馆请来了<html size=20 color=255255000>诸葛亮</html>，众人惊叹！",
    "天下大势，分久必合，合久必分。"};
bool areNone = false;
int linkedFeature = 0;  // in place of that of the table

// server "notices none"; server "notices lead 7": the button on the board leads to that feature
const Word none("notices", [](Server&, std::istream& rest) {
  std::string what;
  rest >> what;
  if (what == "none")
    areNone = true;
  else if (what != "lead" || !(rest >> linkedFeature))
    throw std::invalid_argument(what);
});

const Answer poll(cmd::pollNotices, [](Player& player, const MsgRequest& asked, MsgResponse& answer) {
  const int last = areNone ? 0 : static_cast<int>(std::size(lines));
  for (int id = std::clamp(asked.maxmsgid(), 0, last) + 1; id <= last; ++id) {
    Msg& line = *answer.add_msgs();
    line.set_msgid(id);
    line.set_content(lines[id - 1]);
    line.set_showtype(1);
  }
  answer.set_maxmsgid(last);
  // Without notices the chat line and the mail marks are left out as well.
  if (areNone) return;
  *answer.mutable_lastchatinfo() = newestChatLine();
  tellNewMail(player, answer);
});

const Answer board(cmd::noticeBoard, [](Player&, const MsgRequest&, MsgResponse& answer) {
  LoadDataResponse load;
  addNoticeBoard(load);
  *answer.mutable_notice() = load.notices();
});

}  // namespace

void addNoticeBoard(LoadDataResponse& load) {
  // Taken before the check, so the reply has a board even when it is empty.
  Notice& board = *load.mutable_notices();
  if (areNone) return;
  for (const BoardNotice& notice : boardNotices) {
    NoticeDetail& detail = *board.add_ndlist();
    // The detail is already in the list, so the size counts from 1.
    detail.set_msgid(board.ndlist_size());
    detail.set_title(notice.title);
    detail.set_content(notice.content);
    // Only a notice that has a button is redirected; a 0 in the table stays 0.
    detail.set_sendtotype(notice.feature && linkedFeature ? linkedFeature : notice.feature);
    // Pictures are a list of their own, tied to the notice by msgid; one without a picture has no
    // entry there.
    if (!*notice.picture) continue;
    MsgImgToID& picture = *board.add_milist();
    picture.set_msgid(detail.msgid());
    picture.set_msgimg(notice.picture);
  }
}

}  // namespace server
