/*
 * Checks helpers for text, times, saved settings, layout and pictures against worked results. The
 * text helpers need no engine and mostly run through tables of input and expected output, while
 * the others use the engine fixture for its scene and its folder. Many samples hold letters of
 * more than one byte, so that a helper counting bytes instead of characters gives a wrong result.
 */
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/Times.h"
#include "core/scenes/Nodes.h"
#include "engine/system/Files.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

using UtilsTest = EngineTest;

TEST(StringsTest, PiecesBetweenSeparators) {
    using Pieces = std::vector<std::string>;
    // With `keep` there is one piece more than there are separators, so "a;;b;" gives four. A
    // longer separator is matched as a whole, and an empty one splits nothing.
    struct {
        const char *text, *separator;
        Pieces filled, all;
    } cases[] = {{"a;;b;", ";", {"a", "b"}, {"a", "", "b", ""}},
                 {"a/s and /s", "/s", {"a", " and "}, {"a", " and ", ""}},
                 {"", ";", {}, {""}},
                 {"abc", "", {"abc"}, {"abc"}}};
    for (const auto& row : cases) {
        EXPECT_EQ(splitString(row.text, row.separator), row.filled) << row.text;
        EXPECT_EQ(splitString(row.text, row.separator, EmptyPieces::keep), row.all) << row.text;
    }
}

TEST(StringsTest, TextsAreCountedAndCutByCharacters) {
    // The last row is not valid UTF-8: its four bytes count as three characters, and the cut still
    // returns them all.
    struct {
        const char* text;
        int length;
        const char* firstThree;
    } cases[] = {{"", 0, ""},
                 {"ab", 2, "ab"},
                 {"Xin chào", 8, "Xin"},
                 {"ào€𐍈!", 5, "ào€"},
                 {"a\x80\xE2\x82", 3, "a\x80\xE2\x82"}};
    for (const auto& row : cases) {
        EXPECT_EQ(Utils::getUTF8StringLength(row.text), row.length) << row.text;
        EXPECT_EQ(Utils::getUTF8SubString(row.text, 0, 2), row.firstThree) << row.text;
    }
    // The last argument is one less than the number of characters, so 3 takes the four at indices
    // 3 to 6.
    EXPECT_EQ(Utils::getUTF8SubString("chào bạn", 3, 3), "o bạ");
}

TEST(StringsTest, PartsOfATextByWholeCharacters) {
    // Here the last argument is the count itself, and without it the part runs to the end. A start
    // past the end, a count of 0 and broken UTF-8 give an empty text.
    struct {
        std::string part, expected;
    } cases[] = {{getSubstringOfUTF8String("chào bạn", 3, 4), "o bạ"},
                 {getSubstringOfUTF8String("chào", 2), "ào"},
                 {getSubstringOfUTF8String("chào", 9, 1), ""},
                 {getSubstringOfUTF8String("chào", 1, 0), ""},
                 {getSubstringOfUTF8String("ch\x80o", 0, 4), ""},
                 {std::string(_my_ltrim("  a b ")), "a b "},
                 {std::string(_my_rtrim("  a b ")), "  a b"},
                 {std::string(_my_ltrim("  ")) + std::string(_my_rtrim("  ")), ""},
                 {_my_strupr("Az`5{"), "AZ`5["}};
    for (const auto& row : cases) EXPECT_EQ(row.part, row.expected);
}

TEST(StringsTest, AddressesAreDecoded) {
    // The escapes %25, %20 and %0A stay as written, though a plus becomes a space. A malformed
    // escape stays too and decoding goes on behind it: %4g is kept, then %41 becomes A.
    struct {
        const char *text, *expected;
    } cases[] = {{"http%3A%2F%2fa.b%3Fx%3D1+2", "http://a.b?x=1 2"},
                 {"100%25%20%0A", "100%25%20%0A"},
                 {"%4", "%4"},
                 {"%4g%41%", "%4gA%"}};
    for (const auto& row : cases) EXPECT_EQ(Utils::urldecode(row.text), row.expected);
}

TEST(StringsTest, MailAddressesAreTold) {
    for (const char* good : {"anna_1.b@mail.example.com", "a@b-c.vn", "a@1.2.3.4"}) {
        EXPECT_TRUE(Utils::isEmailFormat(good)) << good;
    }
    // The domain needs a dot, and the whole text must be one address, so a list of two fails.
    for (const char* bad : {"", "anna", "anna@", "@mail.com", "a b@mail.com", "a@mail", "a@mail.com, b@mail.com"}) {
        EXPECT_FALSE(Utils::isEmailFormat(bad)) << bad;
    }
}

TEST_F(UtilsTest, TimesAreWrittenForPlayers) {
    // POSIX zones reverse the sign: UTC-7 lies seven hours ahead, so 22:13 GMT reads 05:13 on the
    // next day.
    setenv("TZ", "UTC-7", 1);
    tzset();
    Clock::setTimeOfDay(1'700'000'000);
    EXPECT_EQ(Utils::localTimeWithGMT_DateAndTime(0), "2023-11-15 05:13");
    EXPECT_EQ(Utils::localTimeWithGMT_Time(3600), "08:00");
    // These two add no local zone: 22:13 less one hour is 21:13, and 3600 seconds plus 24 hours is
    // 01:00 on the second day.
    EXPECT_EQ(Utils::formatTime_HHMM(Utils::getCurrentTimeOfGMT(-1)), "21:13");
    EXPECT_EQ(Utils::formatTime_YYYYMMDD_HHMM(Utils::translateTimeOfGMT(3600, 24)), "1970-01-02 01:00");
    EXPECT_EQ(Utils::formatTimeWithSecToHMS(3725), "01:02:05");
    EXPECT_EQ(Utils::formatTimeWithSecToHMS(90000), "25:00:00");
    // The zone belongs to the whole process, so later tests would inherit it.
    unsetenv("TZ");
    tzset();
}

TEST_F(UtilsTest, SavedSettingsAreReadBack) {
    EXPECT_EQ(Utils::getGameData("account"), "");
    EXPECT_TRUE(Utils::savaGameData("account", "o'Neill\"; --"));
    EXPECT_EQ(Utils::getGameData("account"), "o'Neill\"; --");
    EXPECT_EQ(Utils::getGameData("server"), "");
}

TEST_F(UtilsTest, AGridFillsFromTheTopRow) {
    const auto node = make<Node>();
    node->setSize({100, 50});
    // The expected centre is the sum of both given points and half the node's size: 128 + 5 + 50 =
    // 183 across and 155 + 3 + 25 = 183 up.
    EXPECT_EQ(Utils::repositeNodeWith(*node, {5, 3}, {128, 155}, 4, 3, 5), 2);
    EXPECT_EQ(node->position(), (Point{128 + 5 + 50, 155 + 3 + 25}));
    EXPECT_EQ(node->anchor(), (Point{0.5f, 0.5f}));
}

TEST_F(UtilsTest, PicturesOfWhatIsShown) {
    Pixels red{2, 2, std::vector<std::uint8_t>(16, 255)};
    // Clearing green and blue leaves opaque red. Red usually weighs 0.299 in a gray, and 0.299 *
    // 255 is about 76.
    for (int i = 0; i < 4; ++i) red.rgba[4 * i + 1] = red.rgba[4 * i + 2] = 0;
    Sprite& sprite = scene().add(make<Sprite>(make<Texture>(red)));
    const auto gray = Utils::getGrayscaleSpriteFromNode(sprite);
    ASSERT_EQ(gray->size(), sprite.size());
    EXPECT_EQ(*gray->texture()->pixels().at(0, 0), 76);

    ASSERT_TRUE(Utils::saveScreenshotToFile("screenshot.jpg"));
    EXPECT_EQ(decodePicture(*Files::readPath(folder() + "screenshot.jpg")).width, 1280);
    EXPECT_FALSE(Utils::saveScreenshotToFile("missing/screenshot.jpg"));
}

}  // namespace
}  // namespace game
