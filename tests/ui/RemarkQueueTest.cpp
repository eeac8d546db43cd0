/*
 * Floods a RemarkQueue and reads it to its end, removing each remark so that the next one appears.
 */
#include "support/GameStage.h"
#include "ui/RemarkQueue.h"
#include "ui/ui.h"

class RemarkQueueTest : public GameStage {
 protected:
  // What the player reads until nothing more comes.
  std::vector<std::string> read() {
    std::vector<std::string> texts;
    for (Node* remark; (remark = find("remark")); remark->removeFromParent()) texts.push_back(remark->describe());
    return texts;
  }
  static auto saying(const std::string& text) {
    return [text] { return makeText("remark " + text, 20); };
  }
  RemarkQueue queue;
};

TEST_F(RemarkQueueTest, TheLastOneComesThroughAFlood) {
  for (int i = 0; i < 20; ++i) queue.add(0, saying(std::to_string(i)));
  for (int i = 0; i < 20; ++i) queue.addLast(0, saying("last"));
  queue.add(0, saying("later"));
  // Of 41 remarks ten are read: the first nine places go by order of arrival, the tenth to the one
  // from addLast, which repeats don't double and later ones don't follow.
  const std::vector<std::string> texts = read();
  EXPECT_EQ(texts.size(), 10u);
  EXPECT_EQ(texts.front(), "remark 0");
  EXPECT_EQ(texts.back(), "remark last");
}
