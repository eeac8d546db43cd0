// What the launcher asks for: the offer of resource packages with their archives, and the list of game servers.
//   update must wait count damaged   offers packages 1, 2 … of these kinds; "update": none, as at first
//   servers all, none                every kind of server, as at first; an empty list
//   servers dead                     the first one doesn't answer, the second has no port
//   update garbled, servers garbled  no JSON
//   full                             the next login meets a server that takes nobody more
// For hosts that don't answer see HttpHost.
#include "server/Launcher.h"

#include <json/json.h>
#include <zip.h>

#include <sstream>
#include <stdexcept>

#include "engine/Files.h"

namespace server {
namespace {

WebReply page(const Json::Value& value) { return {Json::writeString(Json::StreamWriterBuilder(), value)}; }

// Three hosts to ask next time, as the client wants them.
Json::Value hostList(Server& server, const char* path) {
  Json::Value hosts;
  for (int i = 0; i < 3; ++i) hosts.append(Json::objectValue)["httpInfo"] = server.http().url(path);
  return hosts;
}

// --- Packages

constexpr const char *updatePath = "/ServerReq4UpRes.s", *archivePath = "/update/";
const std::map<std::string, int> packageTypes = {{"must", 0}, {"wait", 1}, {"count", 2}, {"damaged", 0}};

struct Offer {
  std::vector<std::string> packages;  // their kinds
  bool isGarbled = false;
};

const Word update("update", [](Server& server, std::istream& words) {
  Offer offer;
  for (std::string kind; words >> kind;) {
    if (kind == "garbled")
      offer.isGarbled = true;
    else if (packageTypes.contains(kind))
      offer.packages.push_back(kind);
    else
      throw std::invalid_argument(kind);
  }
  server.state<Offer>() = offer;
});

const Page offer(updatePath, [](Server& server, const WebRequest&) {
  const auto& [packages, isGarbled] = server.state<Offer>();
  if (isGarbled) return WebReply{"<html>"};
  Json::Value answer;
  answer["version"] = std::to_string(packages.size());
  answer["httpList"] = hostList(server, updatePath);
  answer["downResUrl"] = Json::arrayValue;
  for (size_t i = 0; i < packages.size(); ++i) {
    const std::string number = std::to_string(i + 1);
    Json::Value& package = answer["downResUrl"].append(Json::objectValue);
    package["id"] = static_cast<int>(i + 1);
    package["Url"] = server.http().url(archivePath + number + ".zip");
    package["updateType"] = packageTypes.at(packages[i]);
  }
  return page(answer);
});

std::string makeZip(const std::map<std::string, std::string>& files) {
  zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_source_keep(memory);
  zip_t* zip = zip_open_from_source(memory, ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  for (const auto& [name, bytes] : files)
    zip_file_add(zip, name.c_str(), zip_source_buffer(zip, bytes.data(), bytes.size(), 0), ZIP_FL_ENC_UTF_8);
  zip_close(zip);
  zip_source_open(memory);
  zip_source_seek(memory, 0, SEEK_END);
  std::string archive(zip_source_tell(memory), '\0');
  zip_source_seek(memory, 0, SEEK_SET);
  zip_source_read(memory, archive.data(), archive.size());
  zip_source_close(memory);
  zip_source_free(memory);
  return archive;
}

// Package N brings a picture that the game doesn't come with, "update/pictureN.png", and a new text in table 100.
const Page archives(archivePath, [](Server& server, const WebRequest& request) {
  const auto& packages = server.state<Offer>().packages;
  size_t number = 0;
  std::istringstream(request.path.substr(std::string(archivePath).size())) >> number;
  if (number < 1 || number > packages.size()) return WebReply{"", 404};
  const std::string name = std::to_string(number);
  std::string archive = makeZip(
      {{"update/picture" + name + ".png", engine::files::read("UpdateRes/updateHero" + name + ".png").value_or("")},
       {"ConfigFile/100.csv", "1\n100001,100002,100005\n1,HELP_TXT,更新" + name + "的帮助\n"}});
  if (packages[number - 1] == "damaged") archive.resize(archive.size() / 2);
  return WebReply{archive};
});

const Page versionPage("/pub/test.html", [](const WebRequest&) { return WebReply{"<html></html>"}; });

// --- Game servers

constexpr const char* listPath = "/ServerReq4servList.s";

struct Region {
  const char *name, *type, *note;
  const char* host = "127.0.0.1";
};
// Their numbers count from 1; Server.cpp says whom a player finds on each.
constexpr Region regions[] = {
    {"桃园结义", "1", "1"}, {"官渡之战", "2", "2"}, {"赤壁鏖兵", "3", "3", "localhost"}, {"长坂坡", "3", "0"},
    {"五丈原", "0", "0"},   {"七擒孟获", "1", ""},  {"双线三顾茅庐", "2", "1"},          {"汉中王", "0", "2"},
};

struct List {
  std::string kind = "all";
};

const Word servers("servers", [](Server& server, std::istream& words) {
  std::string kind;
  words >> kind;
  if (kind != "all" && kind != "none" && kind != "dead" && kind != "garbled") throw std::invalid_argument(kind);
  server.state<List>().kind = kind;
});

const Page serverList(listPath, [](Server& server, const WebRequest&) {
  const std::string& kind = server.state<List>().kind;
  if (kind == "garbled") return WebReply{"{\"servList\":[{\"ID\":"};
  Json::Value answer;
  answer["httpList"] = hostList(server, listPath);
  answer["forum"]["url"] = server.http().url("/forum");
  answer["notice"]["noticeTitle"] = "公告";
  answer["notice"]["noticeData"] = "欢迎各位主公！";
  answer["servList"] = Json::arrayValue;
  int number = 0;
  for (const Region& region : regions) {
    if (kind == "none") break;
    Json::Value& entry = answer["servList"].append(Json::objectValue);
    entry["ID"] = entry["REGIONID"] = std::to_string(++number);
    entry["REGIONNAME"] = region.name;
    entry["REGIONTYPE"] = region.type;
    entry["REGIONNOTE"] = region.note;
    entry["REGIONIP"] = region.host + (":" + std::to_string(server.port()));
    entry["PAYREQUESTURL"] = server.http().url("/pay");
    entry["PAYNOTIFYURL"] = server.http().url("/paid");
  }
  if (kind == "dead") {
    answer["servList"][0]["REGIONIP"] = "127.0.0.1:1";
    Json::Value& second = answer["servList"][1];
    second["REGIONURLTYPE"] = 1;
    second["REGIONURL"] = "127.0.0.1";
    second["REGIONPORT"] = "";
  }
  return page(answer);
});

const Word full("full",
                [](Server& server, std::istream&) { server.command("error 0x2 2 服务器人数已满，请稍后再试"); });

}  // namespace

std::map<std::string, std::string> hostsOf(Server& server) {
  std::map<std::string, std::string> hosts{{"IMAGE_HOST_BASE_URL", server.http().url()}};
  for (const std::string number : {"1", "2", "3"}) {
    hosts["UPDATE_BASE_URL" + number] = server.http().url(updatePath);
    hosts["SERVER_LIST_BASE_URL" + number] = server.http().url(listPath);
  }
  return hosts;
}

}  // namespace server
