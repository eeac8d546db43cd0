#include "engine/Settings.h"

#include <json/json.h>

#include <filesystem>
#include <future>
#include <memory>
#include <utility>

#include "engine/Files.h"
#include "engine/Log.h"

namespace engine::settings {
namespace {

constexpr const char* fileName = "settings.json";

// What a program that was killed while it wrote has left behind.
void removeUnfinished() {
  std::error_code error;
  for (const auto& entry : std::filesystem::directory_iterator(files::writablePath(), error))
    if (entry.path().filename().string().starts_with(std::string(fileName) + ".")) files::remove(entry.path());
}

struct Store {
  Json::Value values{Json::objectValue};
  bool changed = false;
  std::shared_future<bool> written;  // by the last flush; the store doesn't end before it

  Store() {
    removeUnfinished();
    const auto text = files::read(files::writablePath() + fileName);
    if (!text) return;
    const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    Json::Value root;
    if (reader->parse(text->data(), text->data() + text->size(), &root, nullptr) && root.isObject())
      values = root;
    else
      log("settings: %s is damaged; starting with none", fileName);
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
  store().changed = true;
}

bool writeAfter(std::shared_future<bool> earlier, const std::string& path, const std::string& text) {
  if (earlier.valid()) earlier.wait();
  if (files::write(path, text)) return true;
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
  store().changed = true;
}

// On a thread of its own: until a file is safely on the disk, several frames may pass.
void flush() {
  if (!slot()) return;
  auto& [values, changed, written] = *slot();
  const bool hasFailed =
      written.valid() && written.wait_for(std::chrono::seconds(0)) == std::future_status::ready && !written.get();
  if (!std::exchange(changed, false) && !hasFailed) return;
  Json::StreamWriterBuilder writer;
  writer["indentation"] = " ";
  writer["emitUTF8"] = true;  // texts come back byte for byte
  written = std::async(std::launch::async, writeAfter, written, files::writablePath() + fileName,
                       Json::writeString(writer, values));
}

void sync() {
  flush();
  if (slot() && slot()->written.valid()) slot()->written.wait();
}

void reload() { slot().reset(); }

}  // namespace engine::settings
