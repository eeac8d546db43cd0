/*
 * Checks the texts for clock times, amounts and ranks on both sides of their limits.
 */
#include <gtest/gtest.h>

#include "app/NumberTexts.h"

TEST(NumberTextsTest, AtTheirLimits) {
  // Amounts are cut, not rounded, so 129999 gives 12万. The second argument raises the limit for
  // shortening: 99999 stays whole below 100000.
  const std::pair<std::string, const char*> cases[] = {
      {clockText(3725), "01:02:05"}, {clockText(90000), "25:00:00"},        {clockText(360059), "100:00:59"},
      {clockText(-1), "00:00:00"},   {shortAmount(9999), "9999"},           {shortAmount(10000), "1万"},
      {shortAmount(129999), "12万"}, {shortAmount(99999, 100000), "99999"}, {shortAmount(100000, 100000), "10万"},
      {rankText(3000), "排名:3000"}, {rankText(3001), "排名:3000+"}};
  for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}
