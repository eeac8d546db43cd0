// Common pictures, art of cards, downloads and what is missing.
#include "Gallery.h"
#include "server/HttpHost.h"

namespace {

const Page common("common pictures", [](Layer* page) {
  note(page, "amounts: exact or short, left or right", {20, 785});
  place(page, CommonSprite::genGoldSprite(99999), {40, 755});
  // The same amount twice, with and without the extra argument, so that the two ways of writing it
  // can be compared.
  place(page, CommonSprite::genCoinSprite(1234567), {150, 755});
  place(page, CommonSprite::genCoinSprite(1234567, 1), {240, 755});
  place(page, CommonSprite::genSalarySprite(350, 0, 1), {450, 755});
  place(page, CommonSprite::genArmyFeeSprite(80), {40, 720});
  place(page, CommonSprite::genJingLianSprite(81), {150, 720});
  place(page, CommonSprite::genXueShiSprite(82), {240, 720});

  note(page, "prices: plain, crossed out, old and new", {20, 680});
  place(page, make<ColorLayer>(Color4{230, 210, 170, 255}, Size{440, 50}), {20, 615});
  place(page, CommonSprite::genPriceSprite(1, 200, 0, 0.9f), {40, 625});
  place(page, CommonSprite::genPriceSprite(2, 5000, 1), {130, 625});
  place(page, CommonSprite::genTwoPriceSprite(1, 300, 1, 180, 200), {250, 640});
  place(page, CommonSprite::genTwoPriceSprite(2, 900, 1, 20, 200), {350, 640});

  note(page, "levels, stars", {20, 590});
  place(page, CommonSprite::genLvSprite(0, 35), {50, 550});
  place(page, CommonSprite::genLvSprite(1, 108), {130, 550});
  place(page, CommonSprite::genStarsByCount(5, {2, 0}), {240, 550});
  place(page, CommonSprite::genStarsByCount(3, {0, 2}), {450, 520});

  note(page, "market", {20, 490});
  place(page, CommonSprite::genShopNumbSprite(12), {60, 455});
  place(page, CommonSprite::genShopNewSprite(), {150, 455});
  place(page, CommonSprite::genShopHotSprite(), {240, 455});
  place(page, CommonSprite::genShopCutSprite(), {330, 455});
  place(page, CommonSprite::genChargeAniniLayer(), {380, 430});
  // Stands halfway between two of the marks above, as does the next one, so that all fit into one
  // row.
  place(page, CommonSprite::genShopTimeSprite(), {105, 455});
  place(page, CommonSprite::genShopAddSprite(), {195, 455});

  note(page, "numbers on a disc and on a word; a speed", {20, 90});
  place(page, CommonSprite::genTitleIdxSprite(3), {50, 55});
  place(page, CommonSprite::genTitleIdxSpriteForLoginAward(7), {150, 55});
  // Made with a speed of 0 and then set to 1040, which shows that a finished picture can be
  // changed.
  CommonSprite::setSpeedSprite(place(page, CommonSprite::genArmySpeedSprite(0), {280, 55}), 1040);

  note(page, "frames of heads by stars, flags, occupations", {20, 400});
  const auto* cards = CardsUpdateLoad::getInstance();
  // One column for each number of stars, from x = 40 to 440, with the two variants of the frame
  // below each other at half size.
  for (int star = 1; star <= 9; ++star) {
    place(page, cards->getSpriteOfHeadByStar(star, 1), {star * 50.f - 10, 360})->setScale(0.5f);
    place(page, cards->getSpriteOfHeadByStar(star, 2), {star * 50.f - 10, 300})->setScale(0.5f);
  }
  // Eight to a row: country 10 is in column 2 of the second row, at (151, 180). The division is of
  // whole numbers, so the row is 0 or 1.
  for (int country = 0; country < 16; ++country)
    place(page, cards->getFlagSp(country), {35 + country % 8 * 58.f, 235 - country / 8 * 55.f});
  for (int occupation = 1; occupation <= 3; ++occupation)
    place(page, cards->getOccupation(occupation), {occupation * 60.f, 125});
});

const Page particles("particles", [](Layer* page) {
  // Counts from 3, which is subtracted for the place: 7 stars give 4, so column 1 of row 1, at
  // (240, 600). The number is written 50 below.
  for (int star = 3; star <= 9; ++star) {
    const Vec2 position{80.f + (star - 3) % 3 * 160, 740.f - (star - 3) / 3 * 140};
    place(page, CommonSprite::genParticleByStar(star), position);
    note(page, std::to_string(star), position - Vec2{4, 50});
  }
  // Four to a row here: kind 8 gives 5, so column 1 of the second row, at (190, 120).
  for (int kind = 3; kind <= 9; ++kind)
    place(page, CommonSprite::genParticleForZx(kind), {80.f + (kind - 3) % 4 * 110, 270.f - (kind - 3) / 4 * 150});
});
const Page ground("battle particles", [](Layer* page) { place(page, CommonSprite::genParticleForFightBg(0), {0, 0}); });

// An image host with one picture; what else is asked of it isn't there.
const Page downloads("downloads", [](Layer* page) {
  // Static, so the host outlives the page and is used again when the page is opened anew. That is
  // also why the callbacks below can use it without capturing it.
  static server::HttpHost host;
  host.recordRequests();
  host.serve("/Resources/gallery/", [](const server::WebRequest& request) {
    // Only this ending gets a picture, and its bytes come from one of the game's own files; other
    // paths below the prefix get a 404.
    if (!request.path.ends_with("战报.png")) return server::WebReply{"no", 404};
    return server::WebReply{*files::read("MainLayer/SH_UI_obj_17.png")};
  });
  const auto order = [](const char* name) { return NetSpriteDownInfo{name, "gallery", host.url(), "resLoading.png"}; };
  note(page, "arrives, three times with one request", {20, 700});
  // Three sprites with equal orders; they should share one download.
  for (float x : {100, 200, 300}) place(page, NetSprite::create(order("战报.png")), {x, 640});
  note(page, "isn't there", {20, 560});
  place(page, NetSprite::create(order("none.png")), {100, 500});
  note(page, "nobody knows them", {20, 420});
  // These two are asked for by bare names, without an order that points to the host.
  place(page, NetSprite::create("Card/nowhere.png"), {100, 360});
  place(page, NetSprite::createWithSpriteFrameName("SH_UI_nowhere.png"), {300, 360});
  // Keeps writing the count at the foot, so a script can wait for it. One request for the shared
  // picture and one for the missing one make 2, as long as neither is repeated.
  page->schedule("requests", [](float) { say(std::to_string(host.requests().size()) + " requests"); });
});

}  // namespace
