/*
 * Reads a JSON object of host names and addresses and puts it into the client's settings.
 * `useHosts` checks all names against the package's list before it writes anything, so an unknown
 * name leaves the settings as they were.
 */
#include "runner/Hosts.h"

#include <json/json.h>

#include <filesystem>
#include <stdexcept>

#include "engine/Files.h"
#include "engine/Settings.h"

using namespace engine;

Hosts readHosts(const std::string& file) {
  // A relative path counts from the working directory.
  const auto text = files::read(std::filesystem::absolute(file));
  if (!text) throw std::runtime_error("cannot read " + file);
  Json::Value named;
  if (!Json::Reader().parse(*text, named) || !named.isObject() || named.empty())
    throw std::runtime_error(file + " is no list of hosts like resources/hosts.json");
  Hosts hosts;
  for (const std::string& name : named.getMemberNames()) {
    if (!named[name].isString()) throw std::runtime_error(file + ": " + name + " is no address");
    hosts[name] = named[name].asString();
  }
  return hosts;
}

void useHosts(const Hosts& hosts) {
  const Hosts known = readHosts(files::packagePath() + "hosts.json");
  for (const auto& [name, address] : hosts)
    if (!known.contains(name)) throw std::runtime_error("resources/hosts.json has no " + name);
  bool areOthers = false;
  for (const auto& [name, packaged] : known) {
    const std::string address = hosts.contains(name) ? hosts.at(name) : packaged;
    // Compared before the new address is written, or no change would ever be seen. When all
    // addresses equal the stored ones, the lists removed below are kept.
    areOthers |= settings::getText(name) != address;
    settings::setText(name, address);
  }
  if (!areOthers) return;
  // The client would first ask those that the old hosts have told it of.
  for (const std::string list : {"httpUpdateResList", "httpSeversList"})
    for (const char* number : {"1", "2", "3"}) settings::remove(list + number);
}
