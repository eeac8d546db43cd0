// Leads the client to web hosts other than those of its package, by way of its settings.
#pragma once

#include <map>
#include <string>

using Hosts = std::map<std::string, std::string>;  // addresses by their names in resources/hosts.json

Hosts readHosts(const std::string& file);  // one like that; throws std::runtime_error when it isn't
void useHosts(const Hosts& hosts);         // in place of those of the last run; what they lack is the package's
