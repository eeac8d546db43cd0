// The file format, which copy of a table holds, and what becomes of damaged files.
#include <gmock/gmock.h>

#include "data/tables/StoredTables.h"
#include "Tables.h"

using testing::HasSubstr;
using testing::Not;

namespace {

// Takes whatever a row holds, as "column=text".
struct Cells : ConfigBase {
  std::string text;
  // Called per cell with the id from the header line, not the position; two cells give "1=a 2=b".
  void ConfigDataOut(int column, int, std::string cell, ConfigBase*) override {
    text += (text.empty() ? "" : " ") + std::to_string(column) + "=" + cell;
  }
};

std::vector<std::string> read(int table) {
  ReadConfig file(table);
  std::vector<std::string> all;
  for (int row = 0; row < file.GetRowSize(); ++row) {
    Cells cells;
    file.GetOneRowData(&cells);
    all.push_back(cells.text);
  }
  // One read beyond the last row must hand out no cells.
  Cells past;
  file.GetOneRowData(&past);
  EXPECT_EQ(past.text, "");
  return all;
}

// A row of table 7. Header ids carry the table number in front, so column 4 is filled from 7004.
class Item : public ConfigRow<Item, 7> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Name)
  COLUMN(4, float, Ratio)
  int key() const { return Id; }
};

}  // namespace

// A table is its row count, a line of column ids, then one line per row. The count decides how
// many rows come out: surplus lines are ignored, and missing ones give rows whose first cell is
// empty.
TEST_F(Tables, CellsReachTheirColumns) {
  const struct {
    const char *what, *text;
    std::vector<std::string> rows;
    const char* complaint = nullptr;
  } cases[] = {
      {"plain", "2\n1,2\na,b\nc,d\n", {"1=a 2=b", "1=c 2=d"}},
      {"names behind the count, CR LF", "1 Id,Name\r\n1,2\r\na,b\r\n", {"1=a 2=b"}},
      {"blanks vanish, also inside", "1\n 1 ,\t2\n5, two words\n", {"1=5 2=twowords"}},
      {"no last line feed", "1\n1,2\na,张飞", {"1=a 2=张飞"}},
      {"empty cells", "1\n1,2,3\n,,\n", {"1= 2= 3="}},
      {"too few cells, then a whole row", "2\n1,2\na\nb,c\n", {"1=a", "1=b 2=c"}},
      {"a trailing comma", "2\n1,2\na,b,\nc,d\n", {"1=a 2=b", "1=c 2=d"}, "File:7,Line:1"},
      {"too many cells", "1\n1\na,b,c\n", {"1=a"}, "File:7,Line:1"},
      {"lines beyond the count", "1\n1\na\nb\n", {"1=a"}},
      {"rows that are missing", "3\n1,2\na,b\n", {"1=a 2=b", "1=", "1="}},
      {"header cut in the ids", "1\n1,2", {"1="}},
      {"only a count", "2", {"", ""}},
      {"nothing", "", {}},
      {"a byte-order mark",
       "\xEF\xBB\xBF"
       "1\n1\na\n",
       {},
       "File:7 begins with a byte-order mark"},
      {"a negative count", "-5\n1\na\n", {}, "File:7,Rows:-5"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    newCase();
    package(7, c.text);
    EXPECT_EQ(read(7), c.rows);
    // Cases without a complaint must stay silent too: short rows or a missing last line feed are
    // no error.
    if (c.complaint)
      EXPECT_THAT(said(), HasSubstr(c.complaint));
    else
      EXPECT_THAT(said(), Not(HasSubstr("cfgerror")));
  }
}

// The count is only the file's claim. Two billion rows over two lines of data, or a count too
// large for an int, must not set the size.
TEST_F(Tables, AnAbsurdCountCostsNothing) {
  package(7, "2000000000\n7001\n1\n2\n");
  EXPECT_LT(ReadConfig(7).GetRowSize(), 2000);
  package(7, "99999999999999999999\n7001\n1\n");
  EXPECT_LT(ReadConfig(7).GetRowSize(), 2000);
}

// Three places are asked in turn: writable/7.csv, writable/Resources/ConfigFile, then the package.
// The test first adds copies from the weakest to the strongest, then damages and removes them to
// see the reader fall back.
TEST_F(Tables, TheDownloadedCopyHolds) {
  package(7, "1\n1\npackage\n");
  EXPECT_EQ(read(7)[0], "1=package");

  write("writable/Resources/ConfigFile/", 7, "1\n1\nupdate\n");
  EXPECT_EQ(read(7)[0], "1=update");

  write("writable/", 7, "1\n1\ndownload\n");
  EXPECT_EQ(read(7)[0], "1=update") << "a file without its mark doesn't count";
  engine::settings::setBool("CSVID_7", true);
  EXPECT_EQ(read(7)[0], "1=download");

  // From here on the text itself is checked: the plain write two lines below changes the file
  // without storeTable, and the reader passes over it to the update.
  storeTable("7", "1\n1\nchecked\n");
  EXPECT_EQ(read(7)[0], "1=checked");
  write("writable/", 7, "1\n1\ndamaged\n");
  EXPECT_EQ(read(7)[0], "1=update");
  engine::files::remove(folder.path + "writable/7.csv");
  EXPECT_EQ(read(7)[0], "1=update");
  engine::files::remove(folder.path + "writable/Resources");
  EXPECT_EQ(read(7)[0], "1=package");
}

// Whole numbers end at the first character that doesn't fit and stop at the limits of int.
// Fractions that are no finite float, such as "nan" and "1e99", become 0.
TEST_F(Tables, NumbersReadAsFarAsTheyGo) {
  const std::pair<const char*, int> numbers[] = {{"12", 12},
                                                 {"+12", 12},
                                                 {"-3x", -3},
                                                 {"", 0},
                                                 {"abc", 0},
                                                 {"1.9", 1},
                                                 {"99999999999", 2147483647},
                                                 {"-99999999999", -2147483648}};
  for (const auto& [text, value] : numbers) EXPECT_EQ(GetContentInt(text), value) << text;
  const std::pair<const char*, float> fractions[] = {{"120.5", 120.5f}, {"", 0}, {"nan", 0}, {"1e99", 0}, {"-2", -2}};
  for (const auto& [text, value] : fractions) {
    // Starts at 7, so an expected 0 proves that the call wrote it.
    float number = 7;
    GetContentInt(number, text);
    EXPECT_EQ(number, value) << text;
  }
}

// Empty pieces and those without a plus are dropped, and the first value of a repeated key stays:
// 3 keeps 10, not 99.
TEST_F(Tables, PairsOfNumbers) { EXPECT_EQ(doWithString("3+10||5+20|3+99|7"), (std::map<int, int>{{3, 10}, {5, 20}})); }

// The second and fifth header ids fit no column of Item, so the cells with x go nowhere.
TEST_F(Tables, ATableLoadsOnceAndKeepsTheFirstOfAKey) {
  package(7, "3\n7001,-99999999999,7002,7004,8001\n5,x,five,1.5,x\n5,x,again,2,x\n6,x,six,\n");
  ConfigTable<Item> items;
  EXPECT_EQ(items.find(5), nullptr);
  EXPECT_TRUE(items.load());
  // The file now holds only key 9. A second load must refuse and leave the first rows in place,
  // which is why find(9) stays null below.
  rows(7, {1}, "9\n");
  EXPECT_FALSE(items.load());

  ASSERT_EQ(items.size(), 3);
  EXPECT_EQ(items.find(5)->getName(), "five");
  EXPECT_EQ(items.find(5)->getRatio(), 1.5f);
  // Positions still reach the repeated row that find(5) passes over.
  EXPECT_EQ(items.at(1)->getName(), "again");
  EXPECT_EQ(items.find(9), nullptr);
  EXPECT_EQ(items.at(3), nullptr);
  EXPECT_EQ(items.at(-1), nullptr);
}

// The guard against absurd counts must not cut a large count that its lines bear out.
TEST_F(Tables, AHundredThousandRows) {
  std::string lines;
  for (int row = 1; row <= 100'000; ++row) lines += std::to_string(row) + ",n" + std::to_string(row) + "\n";
  rows(7, {1, 2}, lines);
  ConfigTable<Item> items;
  items.load();
  EXPECT_EQ(items.size(), 100'000);
  EXPECT_EQ(items.find(100'000)->getName(), "n100000");
}
