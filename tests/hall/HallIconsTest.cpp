/*
 * Checks when hall icons open and how the two bars arrange them, from small tables written for
 * each case. The table is written first and the login follows, so the icons have to be added after
 * both. Each tapped icon adds its name to one string, and with names of one letter that string
 * spells out the order on screen.
 */
#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "hall/town/GameHallBtnManager.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class HallIconsTest : public GameTest {
  protected:
    void useRows(std::initializer_list<std::string_view> rows) {
        writeTable("buttonConfig.bin",
                   "name|imageName|canOpen|shouldIn|level|shouldHidden|minLevel|maxLevel|specialShowOrNot|specialPar",
                   rows);
        // Logging in after the write lets the new rows take effect; it also allows the experience
        // icon again.
        logIn();
    }
    GameHallBtnManager& addIcons() {
        return scene().add(make<GameHallBtnManager>(slot(&scene(), [this](std::string name) { mTapped += name; })));
    }

    std::string mTapped;
};

TEST_F(HallIconsTest, IconsOpenBetweenTheirLevelsAndExperienceOncePerLogin) {
    useRows({"between||1|1|0|0|10|20", "never||0|1|0|0", "experience||1|1|0|0"});
    const auto isOpenAt = [](const char* name, int level) {
        ownPlayer().level = level;
        return ButtonConfigManager::shared().buttonConfigWithButtonName(name)->isCanOpen();
    };
    // Both limits are excluded: with 10 and 20 in the table the icon is open at 11 and 19 but
    // closed at 10 and 20.
    for (const int level : {10, 11, 19, 20}) EXPECT_EQ(isOpenAt("between", level), level == 11 || level == 19);
    EXPECT_FALSE(isOpenAt("never", 15));
    EXPECT_FALSE(ButtonConfigManager::shared().buttonConfigWithButtonName("unknown"));

    ButtonConfigManager::shared().canShowExpBtn = false;
    EXPECT_FALSE(isOpenAt("experience", 15));
    logIn();
    EXPECT_TRUE(isOpenAt("experience", 15));
}

TEST_F(HallIconsTest, AnIconOfThePackageOpensOnlyAtItsListedLevels) {
    const ButtonConfig* gift = ButtonConfigManager::shared().buttonConfigWithButtonName("levelPackage");
    for (const int level : {5, 7, 10}) {
        ownPlayer().level = level;
        // Level 7 lies between two listed levels, which shows that the list is not read as a
        // range.
        EXPECT_EQ(gift->isCanOpen(), level != 7);
    }
}

TEST_F(HallIconsTest, BarsAreSortedAndCloseTheirGaps) {
    useRows({"a|icon_pet|1|1|5|0", "b|icon_pet|1|1|5|0", "c|icon_pet|1|1|1|0", "d|icon_pet|1|1|3|",
             "e|icon_pet|1|1|3|1", "x|icon_pet|1|2|5|0", "y|icon_pet|1|2|5|0", "z|icon_pet|1|2|9|0",
             "closed|icon_pet|0|2|0|0"});
    auto& icons = addIcons();
    const auto tapAll = [&] {
        // Four taps down the left bar and four along the other. A place without an icon adds
        // nothing, so gaps don't show up in the string.
        for (const float y : {560.f, 480.f, 400.f, 320.f}) tap({50, y});
        for (const float x : {980.f, 1060.f, 1145.f, 1230.f}) tap({x, 665});
        return std::exchange(mTapped, {});
    };
    // Higher levels come first, and among equals the later row: b, a, c on the left and z, y, x on
    // the other bar. An empty hidden column, as for d, also hides.
    EXPECT_EQ(tapAll(), "baczyx");

    icons.showOrHiddenBtnWithName("d", true);
    icons.showOrHiddenBtnWithName("y", false);
    // Showing an icon does not overrule its closed state, so this one stays away.
    icons.showOrHiddenBtnWithName("closed", true);
    EXPECT_EQ(tapAll(), "badczx");
    // The second bar fills from the right: without y, z moves up towards x and the gap is at the
    // left end.
    EXPECT_EQ(icons.buttonWithButtonName("z")->windowBox().origin(), (Point{1104, 627}));
}

TEST_F(HallIconsTest, TheLeftBarIsDraggedFromSevenIconsOn) {
    useRows({"1|icon_pet|1|1|1|0", "2|icon_pet|1|1|2|0", "3|icon_pet|1|1|3|0", "4|icon_pet|1|1|4|0",
             "5|icon_pet|1|1|5|0", "6|icon_pet|1|1|6|0", "7|icon_pet|1|1|7|1"});
    auto& icons = addIcons();
    const Node& lowest = *icons.buttonWithButtonName("1");
    // Six visible icons fit, the seventh being hidden, so the drag may not move them.
    drag({50, 200}, {50, 400});
    EXPECT_EQ(lowest.windowBox().y, 126);

    icons.showOrHiddenBtnWithName("7", true);
    // The icon reaches this far down, but the part outside the bar must take no touch. Neither
    // this tap nor the drags may add a name.
    tap({50, 70});  // where the bar cuts the lowest icon off
    drag({50, 200}, {50, 400});
    run(1);
    EXPECT_EQ(lowest.windowBox().y, 96);
    EXPECT_EQ(mTapped, "");
}

}  // namespace
}  // namespace game
