// What a line of a picture list says: a name, a size and the steps that draw the picture, one on top of the other.
//
//   NAME.png  WIDTHxHEIGHT  step; step; step
//
// A step is a verb with words, numbers and options, such as `icon sword size=70 at=50,40`. Options of every step:
//   box=LEFT,BOTTOM,WIDTH,HEIGHT  where it draws, in points from the lower left, as the layouts count
//   pad=N or pad=X,Y              the same, N points inside the picture
//   opacity=PERCENT, flip (left to right), phase=PERCENT (the moment of an animation that a single picture shows)
// `like OTHER.png` repeats the steps of another picture, `like OTHER.png corner=LEFT,BOTTOM` as a part of a larger one.
// `caption STYLE` writes the picture's words from the table of captions. A size of `-` means as large as the words
// need. NAME may hold a range, `fire_{01-08}.png`: its steps then know how far the sequence has come, and an option may
// change with it, `opacity=100>0`.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "canvas.h"

struct Step {
  std::string verb;
  std::vector<std::string> words;
  std::map<std::string, std::string> options;
  std::string picture;  // whose step it is
  double phase = 0;     // 0 to 1 through a sequence
  int frame = 0;        // the number in it, from 0

  bool has(const std::string& word) const;
  std::string word(size_t i, const std::string& otherwise = "") const;
  std::string text(const std::string& option, const std::string& otherwise = "") const;
  double number(const std::string& option, double otherwise) const;
  std::vector<double> numbers(const std::string& option) const;
};

struct Recipe {
  std::string name;  // "Login/ZHIOS_ui_but_01.png"
  int width = 0, height = 0;
  std::string steps;  // as written, all references resolved
  double phase = 0;
  int frame = 0;
};

// The lists of one package. Add them all, then take the recipes.
class RecipeBook {
 public:
  void addList(const std::string& text, const std::string& sheet = "");  // `sheet`: frames of a sprite sheet
  void addCaptions(const std::string& csv);                              // picture, words, style

  // The recipes of a sheet, or the single pictures; captions that no list mentions are single pictures, too.
  std::vector<Recipe> recipes(const std::string& sheet = "") const;

 private:
  struct Caption {
    std::string words, style;
  };
  std::string resolve(const std::string& name, const std::string& steps, int depth = 0) const;

  std::map<std::string, std::map<std::string, Recipe>> sheets_;
  std::map<std::string, Caption> captions_;
};

using Draw = void (*)(Canvas& canvas, const Box& box, const Step& step);
using Verbs = std::map<std::string, Draw>;
Verbs plateVerbs();    // buttons, panels, frames, bars
Verbs emblemVerbs();   // icons and lettering
Verbs sceneVerbs();    // landscapes and rooms
Verbs effectVerbs();   // light about buttons and cards
Verbs battleVerbs();   // blows, arrows, stones
Verbs elementVerbs();  // fire, water, lightning, smoke
Verbs spellVerbs();    // rings, columns and ribbons of light
Verbs cardVerbs();     // generals, equipment

void draw(Canvas& canvas, const Recipe& recipe);  // throws on an unknown verb, material or emblem
