#include "data/tables/ConfigTable.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

#include "data/tables/StoredTables.h"
#include "engine/Files.h"
#include "engine/Log.h"

namespace {

// A damaged count must not fill the memory: no table is larger, and a file can't lack more rows than this.
constexpr long maxRows = 1'000'000, maxMissingRows = 1'000;

void report(const std::string& what) { engine::log("cfgerror: %s", what.c_str()); }

std::string tail(const std::string& text) { return text.size() > 200 ? text.substr(text.size() - 200) : text; }

bool isBlankOrEnd(char c) { return c == ',' || c == '\n' || c == ' ' || c == '\t' || c == '\r' || c == '\v'; }

// Behind blanks and a plus sign.
const char* startOfNumber(const std::string& text) {
  const char* begin = text.c_str() + std::strspn(text.c_str(), " \t\n\r\v\f");
  return *begin == '+' ? begin + 1 : begin;
}

// A table looks for its downloaded copy itself, because the search path begins with the package: the server's, an
// update's, or else the packaged one.
std::string pathOf(int table) {
  const std::string id = std::to_string(table), file = id + ".csv";
  if (hasStoredTable(id)) return storedTablePath(id);
  const std::string updated = engine::files::writablePath() + "Resources/ConfigFile/" + file;
  return engine::files::exists(updated) ? updated : "ConfigFile/" + file;
}

}  // namespace

void GetContentInt(int& value, const std::string& cell) {
  const char* begin = startOfNumber(cell);
  value = 0;
  if (std::from_chars(begin, cell.c_str() + cell.size(), value).ec == std::errc::result_out_of_range)
    value = *begin == '-' ? std::numeric_limits<int>::min() : std::numeric_limits<int>::max();
}

void GetContentInt(float& value, const std::string& cell) {
  const char* begin = startOfNumber(cell);
  double number = 0;
  std::from_chars(begin, cell.c_str() + cell.size(), number);
  value = std::isfinite(static_cast<float>(number)) ? static_cast<float>(number) : 0;
}

int GetContentInt(const std::string& cell) {
  int value;
  GetContentInt(value, cell);
  return value;
}

std::string configKey(int first, int second) { return std::to_string(first) + "_" + std::to_string(second); }

ReadConfig::ReadConfig(int table) : ReadConfig(pathOf(table), std::to_string(table)) {}

ReadConfig::ReadConfig(const std::string& path, std::string name) : tableName(std::move(name)) {
  if (auto bytes = engine::files::read(path)) {
    fileData = std::move(*bytes);
    readHeader();
  } else {
    report("File:" + tail(path) + " openFail");
  }
}

// Line 1 begins with the number of rows, line 2 holds the column ids.
void ReadConfig::readHeader() {
  const size_t lineEnd = std::min(fileData.find('\n'), fileData.size());
  const long declared = GetContentInt(fileData.substr(0, lineEnd));
  readPos = std::min(lineEnd + 1, fileData.size());

  for (char end = ','; end == ',';) {
    const std::string id = nextCell(end);
    if (end) columnIds.push_back(GetContentInt(id));  // the last id needs its line feed
  }

  if (fileData.starts_with("\xEF\xBB\xBF")) report("File:" + tail(tableName) + " begins with a byte-order mark");
  const long possible = std::min<long>(maxRows, fileData.size() - readPos + maxMissingRows);
  rowCount = std::clamp<long>(declared, 0, possible);
  if (declared != rowCount) report("File:" + tail(tableName) + ",Rows:" + std::to_string(declared));
}

// The text up to the next comma, line feed or end of the file (end is 0 then), without the blanks in it.
std::string ReadConfig::nextCell(char& end) {
  std::string cell;
  const std::string_view bytes = fileData;
  for (;;) {
    size_t stop = readPos;
    while (stop < bytes.size() && !isBlankOrEnd(bytes[stop])) ++stop;
    cell.append(bytes, readPos, stop - readPos);
    end = stop < bytes.size() ? bytes[stop] : 0;
    readPos = std::min(stop + 1, bytes.size());
    if (end == ',' || end == '\n' || end == 0) return cell;
  }
}

void ReadConfig::GetOneRowData(ConfigBase* row) {
  if (rowIndex >= rowCount) return;
  const int index = rowIndex++;
  for (const int column : columnIds) {
    char end;
    row->ConfigDataOut(column, index, nextCell(end), row);
    if (end != ',') return;
  }
  // More cells than columns: the rest of the line is dropped.
  const size_t lineEnd = fileData.find('\n', readPos);
  readPos = std::min(lineEnd, fileData.size() - 1) + 1;
  if (lineEnd != std::string::npos) report("File:" + tail(tableName) + ",Line:" + std::to_string(index + 1));
}

std::map<int, int> doWithString(const std::string& text) {
  std::vector<int> numbers;
  for (size_t begin = 0; (begin = text.find_first_not_of("|+", begin)) != std::string::npos;) {
    const size_t end = std::min(text.find_first_of("|+", begin), text.size());
    numbers.push_back(GetContentInt(text.substr(begin, end - begin)));
    begin = end;
  }
  std::map<int, int> pairs;
  for (size_t i = 0; i + 1 < numbers.size(); i += 2) pairs.emplace(numbers[i], numbers[i + 1]);
  return pairs;
}
