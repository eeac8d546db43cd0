/*
 * Turns numbered CSV tables into the text of a picture list, one line per file with its size and
 * drawing steps. Rows are read into maps keyed by column id, and two word lists supply what the
 * tables lack: options for named figures, and emblems and grounds for things. CardList holds those
 * lists and gathers the output, dropping empty and repeated file names. The first line for a file
 * wins, so the order of the tables in cardList decides which one describes a shared picture.
 */
#include "catalogue.h"

#include <map>
#include <set>
#include <sstream>
#include <vector>

#include "../job.h"

namespace {

using Row = std::map<int, std::string>;  // cells by column id

// The second line gives the column ids, and cells are matched to them by position. Cells beyond
// the last id are ignored, and quotes have no special meaning, so a cell cannot contain a comma.
std::vector<Row> readTable(const std::string& resources, int number) {
  std::istringstream in(readText(resources + "/tables/" + std::to_string(number) + ".csv"));
  std::string line;
  std::getline(in, line);  // count and names
  std::getline(in, line);
  std::vector<int> ids;
  std::istringstream columns(line);
  for (std::string id; std::getline(columns, id, ',');) ids.push_back(std::stoi(id));
  std::vector<Row> rows;
  while (std::getline(in, line)) {
    if (!line.empty() && line.back() == '\r') line.pop_back();
    std::istringstream cells(line);
    Row row;
    size_t i = 0;
    for (std::string cell; i < ids.size() && std::getline(cells, cell, ','); ++i) row[ids[i]] = cell;
    // Skips blank lines and those with a single cell. A row that ends early is kept, and its
    // absent columns later read as empty strings.
    if (i > 1) rows.push_back(row);
  }
  return rows;
}

// Lists of words: the first of a line, then the rest of it.
std::vector<std::pair<std::string, std::string>> readWords(const std::string& path) {
  std::istringstream in(readText(path));
  std::vector<std::pair<std::string, std::string>> words;
  for (std::string line; std::getline(in, line);) {
    std::istringstream parts(line);
    std::string first, rest;
    // The order of the lines is kept, because the lookups in CardList take the first match.
    if (!(parts >> first) || first[0] == '#') continue;
    std::getline(parts >> std::ws, rest);
    words.emplace_back(first, rest);
  }
  return words;
}

const char* clothOf(const std::string& country) {
  static const std::map<std::string, const char*> cloths = {
      {"魏国", "blue"},   {"蜀国", "green"},   {"吴国", "red"},    {"袁军", "gold"}, {"南蛮", "wood"},
      {"吕军", "purple"}, {"董军", "crimson"}, {"西凉", "bronze"}, {"黄巾", "gold"}, {"东汉", "crimson"},
      {"晋国", "sky"},    {"神将", "orange"},  {"鬼将", "iron"},   {"魂将", "jade"}};
  const auto found = cloths.find(country);
  // Countries outside the map get grey.
  return found == cloths.end() ? "grey" : found->second;
}

class CardList {
 public:
  explicit CardList(const std::string& resources)
      : figures_(readWords(resources + "/figures.txt")), things_(readWords(resources + "/things.txt")) {}

  void add(const std::string& folder, const std::string& file, const std::string& size, const std::string& steps) {
    // The empty test comes first, so an empty name never enters known_. The key includes the
    // folder, so equal file names in different folders both stay.
    if (!file.empty() && known_.insert(folder + file).second) text_ += folder + file + " " + size + " " + steps + "\n";
  }

  // `looks` holds the options that the tables give; the list of figures adds the rest.
  std::string person(const std::string& name, const std::string& looks) const {
    for (const auto& [who, options] : figures_)
      if (who == name) {
        // A job in the list of figures replaces the one from the table. Everything from " job=" on
        // is cut, so callers must put job last in looks: "stars=6 cloth=green job=fighter" with
        // options "job=lord" becomes "stars=6 cloth=green job=lord".
        const bool job = options.find("job=") != std::string::npos;
        return " " + name + " " + (job ? looks.substr(0, looks.find(" job=")) : looks) + " " + options;
      }
    return " " + name + " " + looks;
  }

  // Emblem (with its colour) and ground for a name.
  std::pair<std::string, std::string> thing(const std::string& name) const {
    for (const auto& [word, looks] : things_) {
      // The word may stand anywhere in the name and the first hit wins, so a specific word has to
      // come before a general one that it contains.
      if (name.find(word) == std::string::npos) continue;
      const size_t blank = looks.find(' ');
      std::string emblem = looks.substr(0, blank);
      // With looks "sword:red stone" the emblem becomes "sword cloth=red" and the ground "stone".
      // Without a blank the ground is wood.
      if (const size_t colon = emblem.find(':'); colon != std::string::npos) emblem.replace(colon, 1, " cloth=");
      return {emblem, blank == std::string::npos ? "wood" : looks.substr(blank + 1)};
    }
    return {"gift", "wood"};
  }

  const std::string& text() const { return text_; }

 private:
  std::vector<std::pair<std::string, std::string>> figures_, things_;
  std::set<std::string> known_;
  std::string text_;
};

}  // namespace

std::string cardList(const std::string& resources) {
  constexpr const char *kBody = "266x256", *kHead = "76x76", *kProp = "80x80", *kSkill = "68x68";
  CardList list(resources);
  // Rows are not const because operator[] adds an empty string for an absent column; add then
  // drops the line if that was the file name.
  for (Row& row : readTable(resources, 21)) {
    // Any code other than 1 or 2, even an empty cell, makes a lord.
    const std::string job = row[21005] == "1" ? "fighter" : row[21005] == "2" ? "scholar" : "lord";
    const std::string looks = "stars=" + row[21007] + " cloth=" + clothOf(row[21010]) + " job=" + job;
    const std::string who = list.person(row[21002], looks);
    list.add("generals/", row[21008], kBody, "body" + who);
    list.add("generals/", row[21009], kHead, "head" + who);
    list.add("face/", row[21034], "560x270", "closeup" + who);
  }
  for (Row& row : readTable(resources, 50)) {
    const std::string who = list.person(row[50002], "stars=2 cloth=grey job=fighter");
    list.add("generals/", row[50003], kBody, "body" + who);
    list.add("generals/", row[50004], kHead, "head" + who);
  }
  for (Row& row : readTable(resources, 31)) {
    const std::string emblem = list.thing(row[31002]).first;
    list.add("equipments/", row[31005], kBody, "thing " + emblem + " stars=" + row[31004]);
    list.add("equipments/", row[31006], kHead, "icon " + emblem + " size=94");
  }
  for (Row& row : readTable(resources, 40))
    for (int picture : {40006, 40007})
      list.add("props/", row[picture], kProp, "icon " + list.thing(row[40002]).first + " size=92");
  const char* const corners[] = {"at=70,66", "at=30,66", "at=70,34", "at=30,34",
                                 "at=50,50"};  // each a piece of the whole
  // The counter advances on each row, even when add drops the line, so rows 0 and 5 show the same
  // corner.
  for (int i = 0; Row & row : readTable(resources, 42))
    list.add("chips/", row[42005], kProp,
             "icon " + list.thing(row[42004]).first + " size=130 " + corners[i++ % 5] + "; shard");
  for (const auto& [table, name, icon] : {std::tuple(23, 23002, 23003), std::tuple(29, 29002, 29003)})
    for (Row& row : readTable(resources, table)) {
      const auto [emblem, ground] = list.thing(row[name]);
      list.add("skills/", row[icon], kSkill, "plate " + ground + " plain round=9 line=3; icon " + emblem + " size=72");
      // Rows without a value in column 23027 get no name picture.
      list.add("skillname/", row[23027], "330x90", "write \"" + row[name] + "\" style=big");
    }
  return list.text();
}
