#include "engine/Settings.h"

#include <json/json.h>

#include <future>
#include <memory>
#include <set>
#include <utility>

#include "engine/Files.h"
#include "engine/Log.h"

namespace engine::settings {
namespace {

constexpr const char* fileName = "settings.json";

// What the file holds; null when there is none, or a damaged one.
Json::Value readFile(const std::string& path) {
  Json::Value root;
  const auto text = files::read(path);
  if (!text) return root;
  try {
    const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    if (reader->parse(text->data(), text->data() + text->size(), &root, nullptr) && root.isObject()) return root;
  } catch (const Json::Exception&) {  // nested too deeply
  }
  log("settings: %s is damaged", fileName);
  return {};
}

struct Store {
  Json::Value values{Json::objectValue};
  std::set<std::string> own;  // what this program has set or removed
  bool changed = false;
  std::shared_future<bool> written;  // by the last flush; the store doesn't end before it

  Store() {
    if (Json::Value stored = readFile(files::writablePath() + fileName); !stored.isNull()) values = std::move(stored);
  }
  void change(const std::string& key) {
    own.insert(key);
    changed = true;
  }
};

std::unique_ptr<Store>& slot() {
  static std::unique_ptr<Store> store;
  return store;
}

Store& store() {
  if (!slot()) slot() = std::make_unique<Store>();
  return *slot();
}

const Json::Value& find(const std::string& key) { return std::as_const(store().values)[key]; }

void set(const std::string& key, Json::Value value) {
  Json::Value& old = store().values[key];
  if (old == value && old.type() == value.type()) return;
  old = std::move(value);
  store().change(key);
}

// Another copy of the game may have saved in the same folder: what this one hasn't changed stays as it is there.
bool writeAfter(std::shared_future<bool> earlier, const std::string& path, const Json::Value& values,
                const std::set<std::string>& own) {
  if (earlier.valid()) earlier.wait();
  Json::Value all = readFile(path);
  if (all.isNull()) all = values;
  for (const std::string& key : own) {
    if (values.isMember(key))
      all[key] = values[key];
    else
      all.removeMember(key);
  }
  Json::StreamWriterBuilder writer;
  writer["indentation"] = " ";
  writer["emitUTF8"] = true;  // texts come back byte for byte
  if (files::write(path, Json::writeString(writer, all))) return true;
  log("settings: can't write %s", fileName);
  return false;
}

}  // namespace

bool getBool(const std::string& key, bool otherwise) {
  const auto& value = find(key);
  return value.isBool() ? value.asBool() : otherwise;
}

int getInt(const std::string& key, int otherwise) {
  const auto& value = find(key);
  return value.isInt() ? value.asInt() : otherwise;
}

std::string getText(const std::string& key, const std::string& otherwise) {
  const auto& value = find(key);
  return value.isString() ? value.asString() : otherwise;
}

void setBool(const std::string& key, bool value) { set(key, value); }
void setInt(const std::string& key, int value) { set(key, value); }
void setText(const std::string& key, const std::string& value) { set(key, value); }

void remove(const std::string& key) {
  if (!store().values.isMember(key)) return;
  store().values.removeMember(key);
  store().change(key);
}

// On a thread of its own: until a file is safely on the disk, several frames may pass.
void flush() {
  if (!slot()) return;
  auto& [values, own, changed, written] = *slot();
  const bool hasFailed =
      written.valid() && written.wait_for(std::chrono::seconds(0)) == std::future_status::ready && !written.get();
  if (!std::exchange(changed, false) && !hasFailed) return;
  written = std::async(std::launch::async, writeAfter, written, files::writablePath() + fileName, values, own);
}

void sync() {
  flush();
  if (slot() && slot()->written.valid()) slot()->written.wait();
}

void reload() { slot().reset(); }

}  // namespace engine::settings
