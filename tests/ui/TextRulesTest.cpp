/*
 * Applies each rule to a typed text and compares what it keeps, broken UTF-8 included.
 */
#include <gtest/gtest.h>

#include "ui/text/TextRules.h"

namespace game {
namespace {

TEST(TextRulesTest, DecideWhatIsTyped) {
    // A "đ" has two bytes and is cut or kept whole: five bytes hold "abcđ", four just "abc". It
    // also takes two columns, but stays if it begins before the limit, as after 15 letters of 16.
    struct Case {
        TextRule rule;
        std::string typed, kept;
    } const cases[] = {
        {onlyDigits, "1a2 3đ", "123"},
        {capitalAtWordStarts, "đấu trường 2  ồ", "Đấu Trường 2  Ồ"},
        {storedLetters, "ab\x80xy", "ab"},
        {storedLetters, "ab\xE0\xB8", "ab"},
        {storedLetters, "chào กข\U0001F600!", "chào กข"},
        {atMostBytes(5), "abcđđ", "abcđ"},
        {atMostBytes(4), "abcđ", "abc"},
        {atMostColumns(16), "abcdefghijklmnop", "abcdefghijklmnop"},
        {atMostColumns(16), "abcdefghijklmnođg", "abcdefghijklmnođ"},
        {atMostColumns(4), "đđđ", "đđ"},
        {atMostColumns(16), "ab\x91xy", "ab"},
        {atMostColumns(16), "ab\xF0", "ab\xF0"},
    };
    for (const auto& [rule, typed, kept] : cases) EXPECT_EQ(rule(typed), kept);
}

}  // namespace
}  // namespace game
