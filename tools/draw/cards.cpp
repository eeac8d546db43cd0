// Generals and their things. A general is a figure in the colours of his country under a silk standard in the colour
// of his rank, which bears his name; his head picture shows his face before that silk, and his name below.
#include <algorithm>
#include <cmath>

#include "emblem.h"
#include "plates.h"
#include "recipe.h"
#include "text.h"

namespace {

std::vector<std::string> characters(const std::string& text) {
  std::vector<std::string> all;
  for (char c : text) {
    if ((c & 0xc0) != 0x80) all.emplace_back();
    all.back() += c;
  }
  return all;
}

struct Person {
  std::string name, cloth, job;  // job: fighter, scholar, lord, lady, rebel
  int stars;
  std::string weapon, beard, face, hat;
};

Person personOf(const Step& step) {
  Person who{step.word(0), step.text("cloth", "red"), step.text("job", "fighter"), int(step.number("stars", 1))};
  // What the list of figures leaves open follows from the name, so it stays the same in every picture.
  static const std::map<std::string, std::vector<std::string>> weapons = {
      {"fighter", {"spear", "glaive", "halberd", "axe", "sword", "maces"}},
      {"scholar", {"fan", "scroll", "sword", "staff"}},
      {"lord", {"sword"}},
      {"lady", {"fan", "lute"}},
      {"rebel", {"spear", "axe", "staff"}}};
  static const std::vector<std::string> beards = {"long", "full", "thin", "thin", "none", "none"};
  Dice dice(who.name);
  const auto& choice = weapons.at(who.job);
  who.weapon = step.text("weapon", choice[(dice.next() >> 4) % choice.size()]);
  who.beard = step.text("beard", beards[(dice.next() >> 4) % beards.size()]);
  who.face = step.text("face");
  who.hat = step.text("hat");
  return who;
}

void figure(Canvas& canvas, const Box& box, const Person& who) {
  auto part = [&](const std::string& name) { drawEmblem(canvas, box, "fig_" + name, "", who.cloth); };
  const bool fighter = who.job == "fighter" || who.job == "rebel", lady = who.job == "lady";
  if (fighter || who.job == "lord") part("cape");
  part(who.weapon);
  part(fighter ? "armour" : lady ? "gown" : "robe");
  part(lady ? "ladyface" : who.face + "face");
  if (!lady && who.beard != "none") part("beard_" + who.beard);
  if (!who.hat.empty())
    part(who.hat);
  else if (lady)
    part("hairpins");
  else if (who.job == "scholar")
    part("cap");
  else if (who.job == "lord")
    part("crown");
  else if (who.job == "rebel")
    part("turban");
  else
    part("helmet");
}

// `body 关羽 cloth=green job=fighter stars=6 weapon=halberd`
void body(Canvas& canvas, const Box& box, const Step& step) {
  const Person who = personOf(step);
  const Tone& rank = starTone(who.stars);
  const double w = box.w * 0.3, left = box.x + box.w * 0.045, top = box.y + box.h * 0.045;
  const Box flag{left + 6, top, w, box.h * 0.72};
  solidLine(canvas, [&](cairo_t* cr) { cairo_move_to(cr, left, top - 6), cairo_line_to(cr, left, box.bottom() - 5); },
            5, {&tone("wood"), 1.5, 0.8, 2});
  drawEmblem(canvas, {left - 7, top - 13, 14, 14}, "dot");
  const Path cloth = [flag](cairo_t* cr) {  // a swallow-tailed standard in the wind
    cairo_move_to(cr, flag.x - 4, flag.y);
    cairo_curve_to(cr, flag.x + flag.w * 0.4, flag.y + 9, flag.x + flag.w * 0.7, flag.y - 7, flag.right(), flag.y + 3);
    cairo_curve_to(cr, flag.right() + 6, flag.y + flag.h * 0.4, flag.right() - 7, flag.y + flag.h * 0.7, flag.right(),
                   flag.bottom());
    cairo_line_to(cr, flag.cx(), flag.bottom() - flag.w * 0.24);
    cairo_line_to(cr, flag.x - 4, flag.bottom() - 2);
    cairo_close_path(cr);
  };
  canvas.glow(cloth, 3, Rgb(0x000000, 0.6), 1, 2);
  silk(canvas, cloth, flag, rank);
  solidLine(canvas, cloth, 2.6, {&tone("gold"), 0.9, 0.8, 0});
  Lettering style = lettering("flag");
  style.vertical = true;
  style.size = characters(who.name).size() > 3 ? 34 : 46;
  write(canvas, {flag.x, flag.y + 6, flag.w - 3, flag.h - flag.w * 0.26 - 8}, who.name, style);
  const double size = box.h * 0.93;
  figure(canvas, {box.x + box.w * 0.58 - size / 2, box.bottom() - size - 2, size, size}, who);
}

// `head 关羽 cloth=green stars=6`
void head(Canvas& canvas, const Box& box, const Step& step) {
  const Person who = personOf(step);
  const Box b = box.inset(1);
  silk(canvas, rounded(b, 5), b, starTone(who.stars));
  canvas.clipped(rounded(b, 5), [&] {
    Canvas shade(canvas.width, canvas.height);
    const double size = box.h * 1.95;
    figure(shade, {box.cx() - size / 2, box.y - box.h * 0.015, size, size}, who);
    canvas.add(shade);
  });
  Lettering style = lettering("flag");
  style.size = box.h * 0.28;
  style.outline = 2;
  const Box words{box.x, box.bottom() - box.h * 0.33, box.w, box.h * 0.33};
  canvas.gradient(rounded({b.x, b.bottom() - b.h * 0.34, b.w, b.h * 0.34}, 5),
                  {0, b.bottom() - b.h * 0.34, 1, b.h * 0.34}, {Rgb(0x120604, 0), Rgb(0x120604, 0.85)});
  write(canvas, words, who.name, style);
}

// The face that slides across the screen before a great blow: `closeup 关羽 …`.
void closeup(Canvas& canvas, const Box& box, const Step& step) {
  const double size = box.h * 2.1;
  figure(canvas, {box.x + box.w * 0.36 - size / 2, box.y + 6, size, size}, personOf(step));
}

// A general alone: `person 关羽 cloth=green box=…`.
void person(Canvas& canvas, const Box& box, const Step& step) {
  figure(canvas, box.centred(box.side(), box.side()), personOf(step));
}

// A piece of equipment in the light of its rank: `thing sword stars=5`.
void thing(Canvas& canvas, const Box& box, const Step& step) {
  const Tone& rank = starTone(int(step.number("stars", 1)));
  canvas.radial(box.cx(), box.cy(), box.h * 0.5,
                {rank.at(0.9).withAlpha(0.75), rank.at(0.6).withAlpha(0.35), rank.at(0.5).withAlpha(0)});
  const double size = box.h * 0.86;
  drawEmblem(canvas, box.centred(size, size), step.word(0), "", step.text("cloth"));
}

// Breaks a picture into a piece of itself, with jagged edges.
void shard(Canvas& canvas, const Box& box, const Step& step) {
  Dice dice(step.picture);
  std::vector<std::pair<double, double>> edge;
  for (int i = 0; i < 11; ++i) {
    const double angle = kTurn * i / 11, r = box.side() / 2 * (i % 2 ? dice(0.7, 0.86) : dice(0.88, 0.98));
    edge.emplace_back(box.cx() + std::cos(angle) * r, box.cy() + std::sin(angle) * r);
  }
  const Path piece = polygon(edge);
  Canvas whole(canvas.width, canvas.height);
  whole.add(canvas);
  canvas.blend(CAIRO_OPERATOR_CLEAR, [&] { cairo_paint(canvas.cr); });
  silk(canvas, piece, box, tone("bronze"));
  canvas.clipped(piece, [&] { canvas.add(whole); });
  solidLine(canvas, piece, 3, {&tone("gold"), 1, 0.8, 1.5});
}

}  // namespace

Verbs cardVerbs() {
  return {{"body", body}, {"head", head}, {"closeup", closeup}, {"person", person}, {"thing", thing}, {"shard", shard}};
}
