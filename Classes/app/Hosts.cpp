#include "app/Hosts.h"

#include <json/json.h>

#include "engine/Files.h"
#include "engine/Settings.h"

using namespace engine;

std::string hostAddress(const std::string& name) {
  if (std::string chosen = settings::getText(name); !chosen.empty()) return chosen;
  // By its whole path: an update archive has no say in where the next one comes from.
  Json::Value hosts;
  Json::Reader().parse(files::read(files::packagePath() + "hosts.json").value_or(""), hosts);
  return hosts.isObject() && hosts[name].isString() ? hosts[name].asString() : "";
}
