/*
 * Creates sprites whose pictures come from a local HTTP host and checks what is shown, requested
 * and kept on the device. A sprite starts as a placeholder; arrive waits until the transfer has
 * been dealt with, after which the picture shows and its file lies under the writable path. The
 * host answers with body, so a test changes the answer by assigning it before the next request.
 * Checks of the requests come after arrive, since the transfer runs beside the frames.
 */
#include "data/tables/ReadNetSpriteConfig.h"
#include "server/HttpHost.h"
#include "ui/Widgets.h"

class NetSpriteTest : public Widgets {
 protected:
  void SetUp() override {
    Widgets::SetUp();
    body = *files::read(files::packagePath() + "MainLayer/SH_UI_obj_17.png");
    host.recordRequests();
    host.serve("/", [this](const server::WebRequest&) { return server::WebReply{body}; });
  }
  NetSpriteDownInfo picture(const std::string& name = "new.png", const std::string& folder = "deep/er") {
    return {name, folder, host.url(), "Default.png"};
  }
  // Until the answer has been dealt with; the transfer runs in real time.
  void arrive() {
    // Gives up after 20000 rounds of at least a millisecond, some twenty seconds. The assertion
    // below leaves just this helper; the test itself runs on.
    for (int i = 0; i < 20000 && clock::busy(); ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      step();
    }
    step();
    ASSERT_FALSE(clock::busy());
  }
  // The placeholder turns transparent once the picture has come, so an opacity of 0 is the sign of
  // success.
  static bool isShown(const Sprite* placeholder) { return placeholder->getOpacity() == 0; }
  static std::string kept() { return files::writablePath() + "Resources/deep/er/new.png"; }

  std::string body;
  server::HttpHost host;
};

TEST_F(NetSpriteTest, ManySpritesOfOnePictureMakeOneRequest) {
  std::vector<Sprite*> sprites;
  for (int i = 0; i < 3; ++i) sprites.push_back(place(screen, NetSprite::create(picture()), {100.f + i * 100, 400}));
  EXPECT_FALSE(isShown(sprites[0]));
  place(sprites[0], makeText("等级", 20), {10, 10});
  arrive();
  for (const Sprite* sprite : sprites) EXPECT_TRUE(isShown(sprite));
  EXPECT_EQ(host.requests(), std::vector<std::string>{"/Resources/deep/er/new.png"});
  EXPECT_TRUE(files::read(kept()) == body);
  EXPECT_TRUE(find("等级"));  // what stood on the placeholder stands on the picture

  // From now on the device has it, under its plain name too.
  textures::remove("deep/er/new.png");
  // With the texture dropped from memory, this one has to come from the file. The full description
  // then finds it too, and the count of requests stays at 1.
  EXPECT_TRUE(NetSprite::create("deep/er/new.png")->getTexture());
  NetSprite::create(picture());
  arrive();
  EXPECT_EQ(host.requests().size(), 1u);
}

TEST_F(NetSpriteTest, OfPicturesThatComeTogetherEachHasItsFrame) {
  std::vector<Sprite*> sprites;
  for (const char* name : {"a.png", "b.png", "c.png"})
    sprites.push_back(place(screen, NetSprite::create(picture(name)), {200, 400}));
  while (host.requests().size() < sprites.size()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  // The host has seen the three requests; this gives the answers time to come in before the first
  // frame looks at them.
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  for (long before = 0, shown; before < 3; before = shown) {
    step();
    shown = std::ranges::count_if(sprites, isShown);
    // However many answers are waiting, a frame may turn at most one of them into a picture.
    ASSERT_LE(shown, before + 1);
  }
}

TEST_F(NetSpriteTest, OnlyPicturesAreKept) {
  // A proper PNG of 2049 by 1 with four bytes a pixel: it is refused for its width, not for
  // damage.
  const std::string good = body, wide = Image{2049, 1, std::vector<uint8_t>(4 * 2049)}.encodePng();
  // Each pair is an answer and what the host is told to do with it: text, half a picture, an error
  // status, a broken transfer, a picture too wide. As nothing is kept, each round asks for the
  // same name afresh.
  for (const auto& [bytes, fault] : {std::pair{std::string("<html>"), ""},
                                     {good.substr(0, good.size() / 2), ""},
                                     {good, "404"},
                                     {good, "cut"},
                                     {wide, ""}}) {
    body = bytes;
    host.command(fault);
    const Sprite* sprite = place(screen, NetSprite::create(picture()), {200, 400});
    arrive();
    EXPECT_FALSE(isShown(sprite));
    EXPECT_FALSE(files::exists(kept()));
  }
  // It is asked for again, also when what the cache had was damaged.
  body = good;
  files::write(kept(), "damaged");
  const Sprite* sprite = place(screen, NetSprite::create(picture()), {200, 400});
  arrive();
  EXPECT_TRUE(isShown(sprite));
  EXPECT_TRUE(files::read(kept()) == good);
}

TEST_F(NetSpriteTest, ArrivesAfterItsScreenHasGone) {
  place(screen, NetSprite::create(picture()), {200, 400});
  // The sprite goes while its picture is under way; the file is stored all the same.
  screen->removeAllChildren();
  step();
  arrive();
  EXPECT_TRUE(files::read(kept()) == body);
}

TEST_F(NetSpriteTest, NamesAndAddressesFromOutsideAreChecked) {
  const std::string outside = files::writablePath() + "new.png";
  // Names and folders that climb out, start at the root, hold a backslash or are empty. A sprite
  // comes back for each, but no request goes out and nothing is written outside the resources.
  for (const auto& [name, folder] :
       {std::pair{"new.png", ".."}, {"../new.png", "deep"}, {"new.png", "/tmp"}, {"a\\b.png", ""}, {"", "deep"}}) {
    EXPECT_TRUE(NetSprite::create(picture(name, folder)));
    EXPECT_TRUE(NetSprite::create(std::string(name), std::string(folder)));
  }
  EXPECT_TRUE(NetSprite::create("../settings.json"));
  NetSpriteDownInfo file = picture();
  file.fileDownUrl = "file:///etc/hostname";
  EXPECT_TRUE(NetSprite::create(file, 1));
  arrive();
  EXPECT_TRUE(host.requests().empty());
  EXPECT_FALSE(files::exists(outside));

  // A file that is there but is no picture must stay as it was, whether it is asked for with an
  // address or by its plain name.
  const std::string table = files::writablePath() + "Resources/ConfigFile/7.csv";
  files::write(table, "no picture");
  NetSprite::create(picture("7.csv", "ConfigFile"));
  NetSprite::create("ConfigFile/7.csv");
  files::write(outside, body);
  file = picture();
  // A real picture, but outside the resources: it isn't taken as the placeholder, and Default.png
  // is used.
  file.fileDefault = outside;
  EXPECT_EQ(NetSprite::create(file)->describe(), "Default.png");
  arrive();
  EXPECT_EQ(files::read(table), "no picture");
}

TEST_F(NetSpriteTest, ACompleteAddressIsUsedAsItIs) {
  NetSpriteDownInfo info = picture();
  info.fileDownUrl = host.url("/banner?id=3");
  // With 1 the address goes out unchanged and name and folder just say where to keep the file.
  // Without it the path is built from them and escaped byte by byte in UTF-8: the space becomes
  // %20, # becomes %23.
  NetSprite::create(info, 1);
  NetSprite::create(picture("战 报#1.png", "deep"));
  arrive();
  EXPECT_EQ(host.requests(),
            (std::vector<std::string>{"/banner?id=3", "/Resources/deep/%E6%88%98%20%E6%8A%A5%231.png"}));
  EXPECT_TRUE(files::read(kept()) == body);
}

// The table knows where a picture lies and how large it is now: an older copy is fetched again.
TEST_F(NetSpriteTest, TheTableRenewsPictures) {
  files::write("Resources/ConfigFile/101.csv",
               "1 Id,FileName,FilePath,FileDownUrl,FileSize,FileDefault\n101001,101002,101003,101004,101005,101006\n"
               "1,new.png,deep/er," +
                   host.url() + "," + std::to_string(body.size()) + ",Default.png\n");
  // Makes the next use read the table written above; the call at the end keeps it from the tests
  // that follow.
  ReadNetSpriteConfig::deleteInstance();
  // Another picture stands in the file's place, and its size differs from the one in the table,
  // which marks it as old.
  files::write(kept(), *files::read(files::packagePath() + "Default.png"));
  // The folder given here doesn't count: the table's deep/er is where the picture is kept.
  const Sprite* sprite = place(screen, NetSprite::create("new.png", "anywhere"), {200, 400});
  arrive();
  EXPECT_TRUE(isShown(sprite));
  EXPECT_TRUE(files::read(kept()) == body);
  EXPECT_FALSE(isShown(NetSprite::create("new.png", "anywhere")));  // the picture itself
  EXPECT_EQ(host.requests().size(), 1u);
  ReadNetSpriteConfig::deleteInstance();
}

// The list of further pictures may say anything.
TEST_F(NetSpriteTest, TheCatalogueGivesPlaceholders) {
  settings::setText("IMAGE_HOST_BASE_URL", host.url());
  files::write(
      "UpdateRes.json",
      R"({"deep/": {"new.png": {"x": 120, "y": 80}, "odd.png": {"x": "wide", "default": 7}, "no.png": 5}, "er/": 3})");
  // The placeholder already has the size from the list, before the picture has come.
  EXPECT_EQ(NetSprite::create("deep/new.png")->getContentSize(), (Size{120, 80}));
  EXPECT_TRUE(NetSprite::create("deep/odd.png"));
  // Empties the record of missing names, so that the check below sees just the next two.
  takeMissing();
  EXPECT_TRUE(NetSprite::create("deep/no.png"));
  EXPECT_TRUE(NetSprite::create("er/new.png"));
  // An entry or a folder that isn't an object counts as missing. Requests go out for new.png and
  // odd.png alone, two in all.
  EXPECT_EQ(takeMissing(), (std::vector<std::string>{"deep/no.png", "er/new.png"}));
  arrive();
  EXPECT_EQ(host.requests().size(), 2u);
}

TEST_F(NetSpriteTest, WhatIsNowhereIsReportedButNotSpeltOut) {
  place(screen, NetSprite::create("Card/nowhere.png"), {200, 400});
  place(screen, NetSprite::createWithSpriteFrameName("SH_nowhere.png"), {200, 200});
  EXPECT_TRUE(find("resLoading.png"));
  // The placeholder names itself and not the picture that was asked for; that name goes to the
  // record of missing ones.
  EXPECT_FALSE(find("nowhere.png"));
  EXPECT_EQ(takeMissing(), (std::vector<std::string>{"Card/nowhere.png", "SH_nowhere.png"}));
  EXPECT_FALSE(NetSprite::isResExist("Card/nowhere.png"));
  EXPECT_TRUE(NetSprite::isResExist("Default.png"));
  EXPECT_EQ(NetSprite::create(""), nullptr);
}
