// Configuration tables: all static game data, one numbered CSV file a table (resources/tables/README.md tells the
// format). A row class lists its columns, a reader holds its tables and answers look-ups:
//
//   class CountryConfig : public ConfigRow<CountryConfig, 20> {
//     COLUMN(1, int, CountryId)  // column 20001, with getCountryId() and setCountryId()
//     COLUMN(2, std::string, CountryName)
//     int key() const { return CountryId; }
//   };
//
//   ConfigTable<CountryConfig> countries;
//   countries.load();                             // reads the file the first time only
//   CountryConfig* shu = countries.find(1);       // null when there is no such row
//
// Rows belong to their table and live as long as it does.
#pragma once

#include <array>
#include <map>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/Object.h"

// Cells to values. A number is what the text begins with, or 0; one too large for its type becomes the largest.
void GetContentInt(int& value, const std::string& cell);
void GetContentInt(float& value, const std::string& cell);
inline void GetContentInt(std::string& value, std::string cell) { value = std::move(cell); }
inline void GetContentInt(bool& value, const std::string& cell) { value = cell != "0"; }
int GetContentInt(const std::string& cell);
inline std::string GetContentStr(const std::string& cell) { return cell; }

// The key of rows that two numbers name, star and stage for example: "3_2".
std::string configKey(int first, int second);

// The entry of a list at a position that may lie outside.
template <class Row>
Row* rowAt(const std::vector<Row*>& list, int index) {
  return index >= 0 && index < static_cast<int>(list.size()) ? list[index] : nullptr;
}

// What takes the cells of a row: their column's id, the row's index, the text, the row itself.
class ConfigBase {
 public:
  virtual ~ConfigBase() = default;
  virtual void ConfigDataOut(int column, int index, std::string cell, ConfigBase* row) {}
};

// Reads one table file, row by row. A downloaded copy holds over the packaged one. What is wrong with a file is logged
// under "cfgerror"; a missing file is a table without rows.
class ReadConfig {
 public:
  explicit ReadConfig(int table);
  explicit ReadConfig(const std::string& file) : ReadConfig(file, file) {}

  int GetRowSize() const { return rowCount; }  // as the file declares it; rows that it lacks are empty
  void GetOneRowData(ConfigBase* row);         // the next row; nothing after the last

 private:
  ReadConfig(const std::string& path, std::string name);
  void readHeader();
  std::string nextCell(char& end);

  std::string tableName;
  std::string fileData;
  size_t readPos = 0;
  std::vector<int> columnIds;
  int rowIndex = 0, rowCount = 0;
};

// Declares a column of a row class: its place in the table (from 1), its type and its name.
#define COLUMN(position, type, name)                                                        \
 public:                                                                                    \
  const type& get##name() const { return name; }                                            \
  void set##name(type value) { name = std::move(value); }                                   \
  void store(Column<position>, std::string& cell) { GetContentInt(name, std::move(cell)); } \
                                                                                            \
 private:                                                                                   \
  type name{};                                                                              \
                                                                                            \
 public:

template <int position>
struct Column {};

// Hands each cell to the row's store(Column<position>, cell); columns that the row doesn't know are skipped.
template <class Row, int number>
class ConfigRow : public engine::Object, public ConfigBase {
 public:
  static constexpr int table = number;
  static constexpr bool lastOfKeyWins = false;  // of rows with one key, find() gives the first
  int key() const { return 0; }                 // for rows that nobody looks up

  void ConfigDataOut(int column, int, std::string cell, ConfigBase* row) override {
    static constexpr auto stores = columnStores(std::make_integer_sequence<int, 64>());
    const size_t position = static_cast<unsigned>(column) - table * 1000u;  // wraps for ids of another table
    if (position < stores.size() && stores[position]) stores[position](static_cast<Row&>(*row), cell);
  }

 private:
  using Store = void (*)(Row&, std::string&);
  template <int position>
  static constexpr Store columnStore() {
    if constexpr (requires(Row & row, std::string & cell) { row.store(Column<position>(), cell); })
      return [](Row& row, std::string& cell) { row.store(Column<position>(), cell); };
    else
      return nullptr;
  }
  template <int... positions>
  static constexpr std::array<Store, sizeof...(positions)> columnStores(std::integer_sequence<int, positions...>) {
    return {columnStore<positions>()...};
  }
};

// The rows of a table, in file order and by key.
template <class Row>
class ConfigTable {
 public:
  ConfigTable() = default;
  ConfigTable(const ConfigTable&) = delete;

  bool load() {  // whether it was this call that read the file
    if (std::exchange(loaded, true)) return false;
    ReadConfig file(Row::table);
    rows = std::vector<Row>(file.GetRowSize());
    byKey.reserve(rows.size());
    for (Row& row : rows) {
      file.GetOneRowData(&row);
      if (Row::lastOfKeyWins)
        byKey.insert_or_assign(row.key(), &row);
      else
        byKey.emplace(row.key(), &row);
    }
    return true;
  }

  int size() const { return static_cast<int>(rows.size()); }
  int keyCount() const { return static_cast<int>(byKey.size()); }  // less when rows share a key
  auto begin() { return rows.begin(); }
  auto end() { return rows.end(); }
  Row* at(int index) { return index >= 0 && index < size() ? &rows[index] : nullptr; }
  Row* find(const auto& key) const {
    const auto found = byKey.find(key);
    return found == byKey.end() ? nullptr : found->second;
  }

 private:
  bool loaded = false;
  std::vector<Row> rows;
  std::unordered_map<decltype(std::declval<const Row&>().key()), Row*> byKey;
};

// "3+10|5+20" as {3: 10, 5: 20}; the first of a key holds.
std::map<int, int> doWithString(const std::string& text);
