// The list host's answer:
// {"servList":[{"REGIONID":"1","REGIONNAME":"桃园结义",…}],"httpList":[{"httpInfo":"http://…"}],
// "forum":{"url":"http://…"},"notice":{"noticeTitle":"…","noticeData":"…"}}
#pragma once

#include <string>
#include <vector>

// A game server.
struct SelectServersJsonServListInfo {
  std::string id, gameId, flatform;
  std::string regionId, regionName;
  std::string regionIp;    // host:port
  std::string regionType;  // "0" closed, "1" to "3" the busier the higher
  std::string regionNote;  // a marker, "1" to "3"; a marked server is recommended
  int regionUrlType = 0;   // 1: this host and port count instead of regionIp
  std::string regionUrl, regionPort;
  std::string payRequestUrl, payNotifyUrl;
  int beginTime = 0, status = 0, servType = 0;

  bool isClosed() const { return regionType == "0"; }
  bool isMarked() const { return !regionNote.empty() && regionNote != "0"; }
};

struct SelectServersJson {
  std::vector<SelectServersJsonServListInfo> servList;
  std::vector<std::string> httpList;  // where to ask next time
  std::string forumUrl, noticeTitle, noticeData;
  bool parsJson(const std::string& text);
};
