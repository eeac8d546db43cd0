#include "ui/NetSprite.h"

#include <json/json.h>

#include <filesystem>
#include <map>
#include <set>
#include <vector>

#include "app/Hosts.h"
#include "data/tables/ReadNetSpriteConfig.h"
#include "engine/Decoding.h"
#include "engine/Driver.h"
#include "engine/engine.h"

using namespace engine;

namespace {

constexpr const char *loadingSign = "resLoading.png", *anyPicture = "Default.png", *resources = "Resources/";
constexpr int connectTimeout = 25;  // seconds
constexpr int mostSide = 2048;      // of a downloaded picture: a small file may unfold to any size
constexpr Size frameStandIn{10, 10};

std::string asFolder(const std::string& path) { return path.empty() || path.ends_with('/') ? path : path + '/'; }

std::string cached(const std::string& path) { return files::writablePath() + resources + path; }

std::string urlAt(const std::string& host, const std::string& path) {
  std::string url = (host.empty() ? hostAddress("IMAGE_HOST_BASE_URL") : host) + resources;
  for (size_t start = 0, end; start < path.size(); start = end + 1) {
    end = std::min(path.find('/', start), path.size());
    url += http::encode(path.substr(start, end - start));
    if (end < path.size()) url += '/';
  }
  return url;
}

// Names come from servers and tables, and the cache shares its folder with other downloads.
bool isPictureName(std::string name) {
  for (char& c : name) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return files::isSafeName(name) && (name.ends_with(".png") || name.ends_with(".jpg") || name.ends_with(".jpeg"));
}

// Stands where a picture should be that is nowhere.
Sprite* standIn(const std::string& name, Sprite* plate) {
  static std::set<std::string> missing;
  reportMissing(name);
  if (missing.insert(name).second) log("missing picture no. %zu: %s", missing.size(), name.c_str());
  return plate ? plate : make<Sprite>();
}

// The picture, when the device has it. A downloaded one that is damaged goes, so that it is fetched again.
Sprite* load(const std::string& path) {
  const std::string file = isPictureName(path) ? files::fullPath(path) : "";
  if (file.empty()) return nullptr;
  Sprite* sprite = Sprite::fromFile(path);
  if (!sprite && file.starts_with(files::writablePath())) files::remove(file);
  return sprite;
}

// --- Downloads

// One for each file, however many sprites wait for it. Belongs to its request, and goes when that is dropped.
struct Download : Object {
  std::string path;                 // below the cache
  std::vector<Weak<Sprite>> signs;  // each on its placeholder
  void done(const http::Response& response);
};

std::map<std::string, Weak<Download>>& downloads() {
  static auto* underWay = new std::map<std::string, Weak<Download>>;
  return *underWay;
}

// The placeholder keeps its place, its size and what its owner has put on it. The picture shows from its lower left
// corner.
void reveal(Sprite* placeholder, Texture* texture) {
  auto* picture = make<Sprite>(texture);
  picture->setAnchorPoint(0, 0);
  placeholder->addChild(picture, -1);
  placeholder->setTexture(texture);
  placeholder->setOpacity(0);
}

// One a frame: a large picture takes a while, and a notice board's banners come together.
void Download::done(const http::Response& response) {
  static Weak<Object> lastOfFrame;
  if (lastOfFrame) return postToMain([self = Ref<Download>(this), response] { self->done(response); });
  lastOfFrame = make<Object>();
  downloads().erase(path);
  if (!response.ok) return log("download of %s: %s", path.c_str(), response.error.c_str());
  const Image sides = measurePicture(response.body);
  const bool fits = std::max(sides.width, sides.height) <= mostSide;
  Image image = fits ? Image::decode(response.body) : Image();
  if (!image) return log("download of %s: %s", path.c_str(), fits ? "not a picture" : "too large a picture");
  const bool isKept = files::write(cached(path), response.body, files::replaceable);
  if (!isKept) log("download of %s: can't be kept", path.c_str());
  const Ref<Texture> texture = make<Texture>(std::move(image), isKept ? path : "");
  textures::add(path, texture);
  for (const auto& sign : signs) {
    if (!sign || !sign->getParent()) continue;
    reveal(static_cast<Sprite*>(sign->getParent()), texture);
    sign->removeFromParent();
  }
}

// Shows the placeholder with a sign on it until the picture has come.
Sprite* download(const std::string& path, const std::string& url, const std::string& placeholder, Size size = {}) {
  Sprite* sprite = load(placeholder);
  if (!sprite) sprite = Sprite::fromFile(anyPicture);
  if (!sprite || !http::isWebUrl(url)) return standIn(path, sprite);
  if (size.width > 0 && size.height > 0) sprite->setTextureRect({{0, 0}, size});
  Sprite* sign = Sprite::fromFile(loadingSign);
  if (!sign) sign = make<Sprite>();
  sign->setPosition(sprite->getContentSize().width / 2, sprite->getContentSize().height / 2);
  sprite->addChild(sign);
  Weak<Download>& underWay = downloads()[path];
  Ref<Download> download = underWay.get();
  if (!download) {
    underWay = download = make<Download>();
    download->path = path;
    http::setConnectTimeout(connectTimeout);
    http::send({.url = url, .done = [download](const http::Response& response) { download->done(response); }});
  }
  download->signs.push_back(sign);
  return sprite;
}

// --- The catalogue

// "UpdateRes.json" tells which pictures the host has beside those of the table: folder, name, and their placeholder's
// size and picture. An update may bring it.
const Json::Value& catalogue() {
  static Json::Value kept;
  if (kept.isObject()) return kept;
  auto text = files::read(files::writablePath() + "UpdateRes.json");
  if (!text) text = files::read("UpdateRes.json");
  try {
    if (!text || !Json::Reader().parse(*text, kept)) kept = Json::Value();
  } catch (const Json::Exception&) {  // nested too deeply
    kept = Json::Value();
  }
  return kept;
}

Json::Value member(const Json::Value& object, const std::string& name) {
  return object.isObject() ? object.get(name, {}) : Json::Value();
}

Sprite* downloadFromCatalogue(const std::string& folder, const std::string& file) {
  const Json::Value entry = member(member(catalogue(), folder), file);
  if (!entry.isObject()) return nullptr;
  const auto number = [&](const char* name) {
    const Json::Value value = member(entry, name);
    return value.isInt() ? static_cast<float>(value.asInt()) : 0;
  };
  const Json::Value placeholder = member(entry, "default");
  return download(folder + file, urlAt({}, folder + file), placeholder.isString() ? placeholder.asString() : anyPicture,
                  {number("x"), number("y")});
}

}  // namespace

// --- What the game calls

Sprite* NetSprite::create(const std::string& path) {
  if (path.empty()) return nullptr;
  if (Sprite* sprite = load(path)) return sprite;
  const size_t name = path.rfind('/') + 1;  // 0 without a folder
  return create(path.substr(name), path.substr(0, name));
}

Sprite* NetSprite::create(const std::string& path, const Rect& part) {
  Sprite* sprite = create(path);
  if (sprite) sprite->setTextureRect(part);
  return sprite;
}

Sprite* NetSprite::create(const std::string& file, const std::string& directory) {
  auto* table = ReadNetSpriteConfig::getInstance();
  table->createReadNetSpriteConfig();
  const NetSpriteConfig* row = table->getReadReadNetSpriteConfigByName(file);
  const std::string folder = asFolder(row ? row->getFilePath() : directory), path = folder + file;
  if (!isPictureName(path)) return standIn(path, Sprite::fromFile(loadingSign));

  const bool isOld = row && row->getFileSize() > 0 && !isNewFile(file, folder, row->getFileSize());
  if (Sprite* sprite = isOld ? nullptr : load(path)) return sprite;
  if (row) return download(path, urlAt(row->getFileDownUrl(), path), row->getFileDefault());
  if (Sprite* sprite = downloadFromCatalogue(folder, file)) return sprite;
  return standIn(path, Sprite::fromFile(loadingSign));
}

Sprite* NetSprite::create(const NetSpriteDownInfo& info, int fullUrl) {
  const std::string path = asFolder(info.filePath) + info.fileName;
  if (!isPictureName(path)) return standIn(path, Sprite::fromFile(loadingSign));
  if (Sprite* sprite = load(path)) return sprite;
  return download(path, fullUrl ? info.fileDownUrl : urlAt(info.fileDownUrl, path), info.fileDefault);
}

Sprite* NetSprite::createWithSpriteFrameName(const std::string& frame) {
  if (SpriteFrame* found = textures::frame(frame)) return make<Sprite>(found);
  Sprite* plate = Sprite::fromFile(anyPicture);
  if (plate) plate->setTextureRect({{0, 0}, frameStandIn});
  return standIn(frame, plate);
}

bool NetSprite::isResExist(const std::string& path) { return load(path); }

bool NetSprite::isNewFile(const std::string& file, const std::string& directory, int size) {
  std::error_code error;
  const auto found = std::filesystem::file_size(cached(asFolder(directory) + file), error);
  return error || found == static_cast<size_t>(size);
}
