/*
 * Reads the list host's answer into servers, addresses for the next query, the forum's address and
 * a notice. The tables pair a JSON key with the member it fills, texts apart from numbers, so that
 * another plain field needs just a member and a row.
 */
#include "login/SelectServersJson.h"

#include "login/JsonFields.h"

namespace {

using Server = SelectServersJsonServListInfo;

constexpr std::pair<const char*, std::string Server::*> texts[] = {
    {"ID", &Server::id},
    {"GAMEID", &Server::gameId},
    {"FLATFORM", &Server::flatform},
    {"REGIONID", &Server::regionId},
    {"REGIONNAME", &Server::regionName},
    {"REGIONIP", &Server::regionIp},
    {"REGIONTYPE", &Server::regionType},
    {"REGIONNOTE", &Server::regionNote},
    {"PAYREQUESTURL", &Server::payRequestUrl},
    {"PAYNOTIFYURL", &Server::payNotifyUrl},
};
constexpr std::pair<const char*, int Server::*> numbers[] = {
    {"BEGINTIME", &Server::beginTime},
    {"STATUS", &Server::status},
    {"SERVTYPE", &Server::servType},
};

Server readServer(const Json::Value& entry) {
  Server server;
  for (const auto& [key, field] : texts) server.*field = json::text(entry, key);
  for (const auto& [key, field] : numbers) server.*field = json::number(entry, key);
  // The other address is one only when it is whole.
  if (!entry["REGIONURL"].isNull() && !entry["REGIONPORT"].isNull() && !entry["REGIONURLTYPE"].isNull()) {
    // With one of the three missing, regionUrlType stays 0 and the server is reached by regionIp,
    // even if the entry gave a type of 1.
    server.regionUrl = json::text(entry, "REGIONURL");
    server.regionPort = json::text(entry, "REGIONPORT");
    server.regionUrlType = json::number(entry, "REGIONURLTYPE");
  }
  return server;
}

}  // namespace

bool SelectServersJson::parsJson(const std::string& text) {
  const auto root = json::parseObject(text);
  if (!root) return false;
  // Servers are added to what servList holds, while the other members are replaced, so each answer
  // needs a fresh object.
  for (const Json::Value& entry : json::objects(*root, "servList")) servList.push_back(readServer(entry));
  httpList = json::texts(*root, "httpList", "httpInfo");
  forumUrl = json::text(json::object(*root, "forum"), "url");
  const Json::Value notice = json::object(*root, "notice");
  noticeTitle = json::text(notice, "noticeTitle");
  noticeData = json::text(notice, "noticeData");
  return true;
}
