// Which resource packages are to be installed. The update host lists those that there are; the local record, a text in
// the settings, names those that the device has. Only their ids are compared.
#pragma once

#include <string>
#include <vector>

struct CheckUpdateDownInfo {
  enum UpdateType {
    mandatory = 0,         // before play
    inBackground = 1,      // the player may enter meanwhile
    countsOnEntering = 2,  // as that, and the record has it from then on
  };
  int id = 0;
  std::string url;  // of a zip archive
  int updateType = mandatory;
  bool isOptional() const { return updateType != mandatory; }
};

// The host's answer: {"version":"12","downResUrl":[{"id":3,"Url":"http://…","updateType":0}],
// "httpList":[{"httpInfo":"http://…"}]}. The record has the same form, with nothing but ids in its packages.
struct UpdateResJson {
  std::string version;
  std::vector<CheckUpdateDownInfo> downResUrl;
  std::vector<std::string> httpList;  // where to ask next time
  bool parsJson(const std::string& text);
};

// Empty when there is no record, a damaged one, or when something of what was installed has been damaged since.
UpdateResJson readLocalDownInfo();

struct UpdatePlan {
  std::string version;
  std::vector<CheckUpdateDownInfo> downloadList;  // what must be there before play comes first
  std::vector<int> doneList;                      // ids of what is installed

  UpdatePlan() = default;
  UpdatePlan(const UpdateResJson& offer, const UpdateResJson& record);
  void writeLocalDownInfo() const;  // the new record

 private:
  void selectRes();
};
