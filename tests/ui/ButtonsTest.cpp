/*
 * Plays touches on buttons, tab bars, drop lists and menus in a test scene and compares what they
 * tell and how they look. The widgets' handlers write to one string, which a test reads after
 * moving fingers over points of the window. Reading also empties it, so a check covers what
 * happened since the one before, and the order of the steps matters. Expected places follow from
 * the plates, which are 100 by 40 points where no size is given.
 */
#include "core/SearchPaths.h"
#include "engine/input/TableView.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/buttons/CCMenuItemSpriteEx.h"
#include "ui/buttons/DropListBase.h"
#include "ui/buttons/ImageItemsMenu.h"
#include "ui/buttons/MenuLayer.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/SwitchButtonView.h"

namespace game {
namespace {

class ButtonsTest : public EngineTest {
  protected:
    // The button adds a letter for each event: d(own), drag I(n) and O(ut), up i(nside) and o(utside).
    CCButtonEx& addButton(Point at, Point anchor = {0, 0}) {
        auto& button = scene().add(make<CCButtonEx>(plate({200, 0, 0})), {.at = at, .anchor = anchor});
        // The letters must stand in the order of ButtonEvent, because the event's number picks its
        // letter. The handler copies the number, since it is called after this loop has ended.
        for (int event = 0; event < 5; ++event) {
            button.addTarget(static_cast<ButtonEvent>(event),
                             slot(&button, [this, event] { heard += "dIOio"[event]; }));
        }
        return button;
    }
    auto hearsNumber() {
        return slot(&scene(), [this](int number) { heard += std::to_string(number) + " "; });
    }
    std::string take() { return std::exchange(heard, {}); }

    std::string heard;
};

TEST_F(ButtonsTest, AnEventButtonTellsThePartsOfAPress) {
    auto& button = addButton({100, 100});
    press({150, 120});
    press({160, 120}, 1);  // another finger
    lift({160, 120}, 1);
    move({170, 120});
    move({300, 120});
    lift({300, 120});
    // The second finger adds nothing. The move to 170 stays on the button, which ends at 200, and
    // gives I; the move to 300 gives O, and the lift there o.
    EXPECT_EQ(take(), "dIOo");
    EXPECT_EQ(button.lastLocation(), (Point{300, 120}));
    tap({150, 120});
    EXPECT_EQ(take(), "di");
    press({150, 120});
    TouchDispatcher::shared().cancel(0);
    EXPECT_EQ(take(), "do") << "as if lifted outside";

    button.setMoveable(false);
    press({150, 120});
    // Nine moves of one point each travel 9 points, and the press still ends in i. The single move
    // of 3 points further down is told as I, but its lift is not told.
    for (float x = 151; x < 160; ++x) move({x, 120});
    lift({159, 120});
    EXPECT_EQ(take(), "dIIIIIIIIIi") << "slow fingers never drop a press";
    press({150, 120});
    move({153, 120});
    lift({153, 120});
    EXPECT_EQ(take(), "dI");

    press({150, 120});
    // Switched off in the middle of a press, the button tells neither this lift nor the next tap.
    button.setTouchEnable(false);
    lift({150, 120});
    tap({150, 120});
    EXPECT_EQ(take(), "d");
    button.setTouchEnable(true);
    tap({150, 120});
    EXPECT_EQ(take(), "di");
}

TEST_F(ButtonsTest, AnEventButtonsTouchAreaFollowsItsAnchorLessTheOffset) {
    auto& button = addButton({100, 100}, {0.3f, 1});  // from (70, 60) to (170, 100)
    const auto isHit = [&](Point at) {
        tap(at);
        return take() == "di";
    };
    EXPECT_TRUE(isHit({71, 61}));
    EXPECT_FALSE(isHit({171, 99}));
    // The offset moves the lower left corner from (70, 60) to (110, 70) and takes 80 and 15 from
    // the size of 100 by 40. What is left is 20 by 25 and ends at (130, 95), so the taps below lie
    // one point inside or outside an edge.
    button.setTouchOffsetArea({40, 10, 80, 15});
    EXPECT_FALSE(isHit({109, 80}));
    EXPECT_TRUE(isHit({111, 94}));
    EXPECT_FALSE(isHit({111, 96}));
    EXPECT_FALSE(isHit({131, 80}));
}

TEST_F(ButtonsTest, AnEventButtonShowsItsState) {
    auto& button = addButton({100, 100});
    const auto looksLike = [&](Color color) {
        run(Engine::kFrame);
        return seenAt({150, 120}) == color;
    };
    press({150, 120});
    EXPECT_TRUE(looksLike({87, 0, 0}));
    lift({150, 120});
    EXPECT_TRUE(looksLike({200, 0, 0}));
    button.setAvaliable(false);
    EXPECT_TRUE(looksLike({87, 0, 0}));
    button.setAvaliable(true);

    const Color pressed{0, 200, 0}, selected{0, 0, 200};
    button.setBackgroundSprite(plate(pressed), ButtonState::pressed);
    button.setSelected(true);
    EXPECT_TRUE(looksLike(pressed)) << "stands in for the selected look";
    button.setBackgroundSprite(plate(selected), ButtonState::selected);
    EXPECT_TRUE(looksLike(selected));
    press({150, 120});
    EXPECT_TRUE(looksLike(pressed));
    // Ends the press without a lift, after which the selected look returns, not the plain one.
    TouchDispatcher::shared().cancel(0);
    EXPECT_TRUE(looksLike(selected));
    button.setSelected(false);
    EXPECT_TRUE(looksLike({200, 0, 0}));
}

TEST_F(ButtonsTest, AnItemShowsTheTimeLeftAndCallsForAttention) {
    const auto item = make<CCMenuItemSpriteEx>(plate(kWhite, {60, 60}));
    const auto timeFor = [&](int seconds) {
        item->setRemainingTime(seconds, kWhite);
        return dynamic_cast<Label&>(*item->children().back()).text();
    };
    // 3725 is 1 * 3600 + 2 * 60 + 5.
    EXPECT_EQ(timeFor(3725), "01:02:05");
    EXPECT_EQ(timeFor(0), "00:00:00");
    // Counted after the label exists, so from here the number changes with the animation alone.
    const auto parts = item->children().size();
    item->startAnimate();
    EXPECT_EQ(item->children().size(), parts) << "nothing to show";
    item->setAnimateArr({"a.png", "b.png"});
    item->startAnimate();
    item->startAnimate();
    EXPECT_EQ(item->children().size(), parts + 1);
    item->stopAnimate();
    item->stopAnimate();
    EXPECT_EQ(item->children().size(), parts);
}

TEST_F(ButtonsTest, ExactlyOneButtonOfAGroupIsOn) {
    for (const auto type : {MutexButtonGroupTypeEnum::row, MutexButtonGroupTypeEnum::column}) {
        auto& group = scene().add(make<MutexButtonGroup>(hearsNumber(), type), {.at = {300, 300}});
        for (int tag = 10; tag < 13; ++tag) group.appendButton(plate({9, 9, 9}), plate(kWhite), tag);
        const auto on = [&] {
            std::string tags;
            for (int tag = 10; tag < 13; ++tag) {
                if (group.childWithTag<ToggleItem>(tag)->index() == 1) tags += std::to_string(tag) + " ";
            }
            return tags;
        };
        const bool isRow = type == MutexButtonGroupTypeEnum::row;
        // The third button of a row starts at 300 + 2 * 100 = 500. In a column it is the lowest,
        // at 300 - 3 * 40 = 180, and the buttons stand to the left of the group's point.
        EXPECT_EQ(group.childWithTag(12)->windowBox(), isRow ? Rect(500, 300, 100, 40) : Rect(200, 180, 100, 40));
        EXPECT_EQ(on(), "10 ");
        // A second tap on the button that is on leaves it on and tells its tag again, hence "12 12
        // " below. The first button was on from the start without being told.
        tap(*group.childWithTag(12));
        tap(*group.childWithTag(12));
        EXPECT_EQ(on(), "12 ");
        group.setButtonEnabled(11, false);
        tap(*group.childWithTag(11));
        EXPECT_EQ(on(), "12 ");
        EXPECT_EQ(take(), "12 12 ");
        group.remove();
    }
}

TEST_F(ButtonsTest, TheTabBarTakesNoTapWhileItsHighlightSlides) {
    const std::vector<std::string> titles{"All", "Weapons", "Clothes"};
    const auto& bar = scene().add(make<SwitchButtonView>(titles, hearsNumber(), 80.0f), {.at = {640, 300}});
    // Three tabs of 106 points make 318, so the 80 asked for gives way. Half of the width, 159,
    // lies on each side of the point.
    EXPECT_EQ(bar.windowBox(), Rect(640 - 159, 300, 318, 46)) << "tabs are never narrower than usual";
    // (600 - 481) / 106 is about 1.1, so this is tab 1. The tap at 500 is on tab 0, but comes
    // while the highlight still slides and is lost.
    tap({600, 320});
    run(0.1f);
    tap({500, 320});
    run(0.2f);
    // 481 + 318 is 799, the right edge itself, which still counts as the last tab.
    tap({799, 320});
    run(0.3f);
    press({500, 320});
    lift({500, 400});
    EXPECT_EQ(take(), "1 2 ");
}

TEST_F(ButtonsTest, TheHighlightOfUsualTabsKeepsItsOwnSize) {
    const std::string images = folder() + std::string(kResourceTree) + "UI/Mall/";
    std::filesystem::create_directories(images);
    savePng(plate(kWhite, {100, 60})->texture()->pixels(), images + "mall_category_sel.png");
    const auto& bar =
        scene().add(make<SwitchButtonView>(std::vector<std::string>{"On", "Off"}, hearsNumber()), {.at = {640, 300}});
    tap("Off");
    run(0.3f);
    // The picture starts at the left edge of the second tab, 106, and is centred in the height of
    // 46: (46 - 60) / 2 = -7.
    EXPECT_EQ(bar.children().back()->boundingBox(), Rect(106, -7, 100, 60));
}

TEST_F(ButtonsTest, ADropListClosesOnANewChoiceOnly) {
    const std::string images = folder() + std::string(kResourceTree) + "UI/RankingList/";
    std::filesystem::create_directories(images);
    savePng(plate(kWhite, {120, 50})->texture()->pixels(), images + "rank_drop_bg.png");
    auto& list = scene().add(make<DropListBase>(std::vector<std::string>{"Power", "Level", "Wealth"}, hearsNumber()),
                             {.at = {300, 400}});
    EXPECT_EQ(list.text(), "Power");
    EXPECT_FALSE(find("Wealth"));
    // One row as large as the whole table lies under the list and would write "row " if a touch
    // came through.
    auto& below = scene().add(make<TableView>(Size{1280, 400}, 400, slot(&scene(), [](TableCell&) {})), {.order = -1});
    below.onRow(slot(&scene(), [this] { heard += "row "; }));
    below.reload(1);
    tap("rank_drop_bg.png");
    tap("Wealth");
    EXPECT_EQ(list.text(), "Wealth");
    EXPECT_FALSE(list.isOpen());
    tap("rank_drop_bg.png");
    tap({360, 270});
    EXPECT_TRUE(list.isOpen()) << "the chosen text itself";
    tap("Level");
    EXPECT_EQ(take(), "2 1 ") << "and nothing of what lies below";
}

TEST_F(ButtonsTest, OptionListsStandAndTellAsTheirOwnersExpect) {
    const std::vector<MenuLayer::Item> items{{"World"}, {"Guild", {162, 255, 130}}, {"Team"}};
    auto& list = scene().add(
        make<MenuLayer>(Size{128, 300}, items, MenuLayerStyle{.itemSize = {128, 50}, .spacing = 4}, hearsNumber()),
        {.at = {100, 100}, .order = 1});
    scene().add(make<Menu>()).addItem(plate(kWhite, {500, 500}), {.at = {200, 200}}, slot(&list, [this] {
                                          heard += "below ";  // as a name in a chat line below the list
                                      }));
    for (int i = 0; i < 3; ++i) {
        const auto* item = list.childWithTag(100 + i);
        // The first option starts at 300 - 6 - 50 = 244, and each next one 50 + 4 points lower, at
        // 190 and 136.
        EXPECT_EQ(item->boundingBox(), Rect(0, 244.0f - 54.0f * static_cast<float>(i), 128, 50));
        tap(*item);
    }
    EXPECT_EQ(take(), "100 101 102 ");

    auto& menu = scene().add(make<ImageItemsMenu>(-200), {.at = {600, 300}});
    // The list would answer with a tag if this touch reached it.
    tap(list);
    EXPECT_EQ(take(), "") << "nothing behind the box gets a touch";
    menu.onItemClick = hearsNumber();
    menu.onClickOutsideView = slot(&menu, [this] { heard += "outside "; });
    menu.registerMenuItem(1, plate(kWhite));
    menu.registerMenuItem(2, plate(kWhite, {120, 60}));
    EXPECT_EQ(menu.size(), (Size{130, 125}));
    // The taps hit the lower item, the upper one, the rim 2 points inside the box, which tells
    // nothing, and a point to the left of the box.
    tap({610, 312});
    tap({610, 400});
    tap({602, 302});
    tap({590, 302});
    EXPECT_EQ(take(), "2 1 outside ");
}

}  // namespace
}  // namespace game
