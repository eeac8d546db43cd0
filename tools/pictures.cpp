// Pictures and sprite sheets, from the lists in resources/pictures/ and resources/sheets/, the words in
// resources/captions.csv and the tables. draw/recipe.h explains the lists.
#include <algorithm>
#include <filesystem>
#include <future>

#include "draw/catalogue.h"
#include "draw/contact.h"
#include "draw/emblem.h"
#include "draw/recipe.h"
#include "draw/sheet.h"
#include "job.h"

namespace fs = std::filesystem;

namespace {

// What is left out here does not count as a change: a new field of Recipe that alters the drawing
// has to be added, or old pictures stay in the package.
std::string recipeText(const Recipe& recipe) {
  return recipe.name + ' ' + std::to_string(recipe.width) + 'x' + std::to_string(recipe.height) + ' ' + recipe.steps +
         ' ' + std::to_string(recipe.phase) + '\n';
}

struct Lists {
  RecipeBook book;
  std::vector<std::string> sheets;  // "shareUI"
};

Lists readLists(const std::string& resources) {
  Lists lists;
  loadEmblems(readText(resources + "/emblems.txt"));
  for (const auto& file : filesBelow(resources + "/pictures", ".txt")) lists.book.addList(readText(file));
  for (const auto& file : filesBelow(resources + "/sheets", ".txt")) {
    // The path below sheets/ without its ending names the sheet, so "ui/shareUI.txt" gives
    // "ui/shareUI", and its recipes are filed under that name.
    lists.sheets.push_back(fs::relative(file, resources + "/sheets").replace_extension().string());
    lists.book.addList(readText(file), lists.sheets.back());
  }
  lists.book.addList(cardList(resources));
  lists.book.addCaptions(readText(resources + "/captions.csv"));
  return lists;
}

}  // namespace

Jobs pictureJobs(const std::string& resources) {
  const Lists lists = readLists(resources);
  std::string code = readText(resources + "/emblems.txt");  // the code names some of them, so all count for all
  for (const auto& ending : {".cpp", ".h"})
    for (const auto& file : filesBelow(resources + "/../tools/draw", ending)) code += readText(file);
  // Only this short hash goes into the recipes, instead of the full sources in every one. A change
  // to any of these files makes all pictures and sheets due.
  code = std::to_string(std::hash<std::string>()(code)) + '\n';

  Jobs jobs;
  for (const std::string& sheet : lists.sheets) {
    const std::vector<Recipe> recipes = lists.book.recipes(sheet);
    // Picture and plist of a sheet may be made by different threads. The shared future plans once,
    // lets the other job wait, and hands both the same layout, or the same exception.
    const auto plan = std::async(std::launch::deferred, planSheet, recipes).share();  // by the first job that needs it
    std::string text = code;
    for (const Recipe& recipe : recipes) text += recipeText(recipe);
    jobs.push_back({sheet + ".png", text, [plan](const std::string& path) { drawSheet(plan.get(), path); }});
    // The plist names its picture without a folder, as the two lie side by side.
    const std::string picture = fs::path(sheet).filename().string() + ".png";
    jobs.push_back({sheet + ".plist", text,
                    [plan, picture](const std::string& path) { writeText(path, sheetList(plan.get(), picture)); }});
  }
  for (const Recipe& recipe : lists.book.recipes())
    jobs.push_back({recipe.name, code + recipeText(recipe), [recipe](const std::string& path) {
                      Canvas canvas(recipe.width, recipe.height);
                      draw(canvas, recipe);
                      canvas.save(path);
                    }});
  for (const std::string name : {"captions.csv", "hosts.json"}) {  // play scripts tap pictures by their captions
    // The text is both recipe and contents. The job holds a copy, since it runs after this
    // function has returned.
    const std::string text = readText(resources + "/" + name);
    jobs.push_back({name, text, [text](const std::string& path) { writeText(path, text); }});
  }
  return jobs;
}

// Neither record nor package is touched. The pictures of the sheets are included, each drawn
// singly, and an empty filter matches every name.
void showPictures(const std::string& resources, const std::string& filter, const std::string& output) {
  const Lists lists = readLists(resources);
  std::vector<Recipe> all = lists.book.recipes();
  for (const std::string& sheet : lists.sheets)
    for (Recipe& recipe : lists.book.recipes(sheet)) all.push_back(std::move(recipe));
  std::vector<Shown> shown;
  for (const Recipe& recipe : all) {
    if (recipe.name.find(filter) == std::string::npos) continue;
    shown.push_back({recipe.name, std::make_shared<Canvas>(recipe.width, recipe.height)});
    draw(*shown.back().picture, recipe);
  }
  contactSheet(shown, output);
}
