#include "runner/Hosts.h"

#include <json/json.h>

#include <filesystem>
#include <stdexcept>

#include "engine/Files.h"
#include "engine/Settings.h"

using namespace engine;

Hosts readHosts(const std::string& file) {
  Json::Value named;
  if (!Json::Reader().parse(files::read(std::filesystem::absolute(file)).value_or(""), named) || !named.isObject())
    throw std::runtime_error(file + " is no list of hosts like resources/hosts.json");
  Hosts hosts;
  for (const std::string& name : named.getMemberNames()) hosts[name] = named[name].asString();
  return hosts;
}

void useHosts(const Hosts& hosts) {
  bool areOthers = false;
  for (const auto& [name, packaged] : readHosts(files::packagePath() + "hosts.json")) {
    const std::string address = hosts.contains(name) ? hosts.at(name) : packaged;
    areOthers |= settings::getText(name) != address;
    settings::setText(name, address);
  }
  if (!areOthers) return;
  // The client would first ask those that the old hosts have told it of.
  for (const std::string list : {"httpUpdateResList", "httpSeversList"})
    for (const char* number : {"1", "2", "3"}) settings::remove(list + number);
}
