/*
 * Looks up texts by key, falling back from the exact channel and version to more general rows.
 */
#include "data/tables/ReadSTRConfig.h"

const char* ReadSTRConfig::getHelpTxtByKey(const std::string& key) const {
  const STRConfig* row = getSTRConfigByKey(key);
  // Points into the row's own string, so it is valid only while that row stays unchanged.
  return row ? row->getHelpTxt().c_str() : "";
}

const char* ReadSTRConfig::getHelpTxt(const std::string& channel, const std::string& version) const {
  // The order sets the preference: a version shared by all channels beats a channel's text for all
  // versions.
  const std::string keys[] = {channel + version, "COMMON" + version, channel + "COMMON", "COMMONCOMMON", ""};
  for (const std::string& key : keys)
    if (getSTRConfigByKey("HELP_TXT" + key)) return getHelpTxtByKey("HELP_TXT" + key);
  return "";
}
