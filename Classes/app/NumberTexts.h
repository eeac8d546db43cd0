// Times, amounts and ranks as screens write them.
#pragma once

#include <cstdint>
#include <string>

// "01:02:05". Hours go beyond 24; a time that has run out reads "00:00:00".
std::string clockText(int64_t seconds);

// "3小时前": how long ago a time of the server's clock is, at least a minute.
std::string ageOf(int64_t time);

// "9999", "12万": whole ten thousands, from an amount on.
std::string shortAmount(int64_t amount, int64_t from = 10000);

// "排名:17" in the war between players; "排名:3000+" for all who stand lower than that.
std::string rankText(int place);
