/*
 * Checks what the item panels show and which touches they keep or let through. A test builds an
 * item, adds a panel to the scene or opens it as a popup, and then looks up texts and pictures by
 * name to compare their order, colour and place. Chosen actions are written as numbers to one
 * string that tests read back. Window coordinates grow upwards, so a text further down a panel has
 * the smaller y.
 */
#include "actors/players/PlayerManage.h"
#include "bag/details/PropDetailView.h"
#include "bag/details/PropInfoView.h"
#include "bag/details/SkillInfoView.h"
#include "bag/popups/PackContentMenu.h"
#include "bag/windows/PropInfoView2.h"
#include "bag/windows/RolePropertiesView.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "items/model/PropManage.h"
#include "items/model/SkillQuality.h"
#include "items/model/SuitName.h"
#include "items/views/FantasizePreview.h"
#include "sandbox/SamplePanels.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

class ItemPanelsTest : public BagTest {
  protected:
    using Texts = std::vector<std::string>;
    static constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0};

    const PropInfoView& describe(const Ref<Prop>& item, PropInfoOptions options = {}) {
        // Clears the scene first, so that a lookup cannot find a text of the panel before. The
        // returned panel is therefore gone after the next call.
        scene().removeChildren();
        return scene().add(make<PropInfoView>(*item, options));
    }
    const PropInfoView& describe(const ServerItem& item, PropInfoOptions options = {}) {
        return describe(sample::held(item), options);
    }

    // Expects that all these texts are shown, each below the one before it.
    void expectInOrder(const Texts& shown) {
        // Higher than any window, so that the first text passes.
        float above = 1e6f;
        for (const std::string& each : shown) {
            const Node* node = find(each);
            // Ends this helper but not the test that called it, as a fatal check only leaves its
            // own function.
            ASSERT_TRUE(node) << each;
            EXPECT_LT(node->windowBox().centre().y, above) << each;
            above = node->windowBox().centre().y;
        }
    }
    void expectColor(std::string_view shown, Color color) {
        ASSERT_TRUE(find(shown)) << shown;
        EXPECT_EQ(find(shown)->color(), color) << shown;
    }
    // Gives -1 when the text is not shown.
    float bottomOf(std::string_view shown) { return find(shown) ? find(shown)->windowBox().y : -1; }

    static PopViewBase* popup() { return PopViewManager::shared().getCurPopView(); }

    PropInfoView2& addPanel() { return scene().add(make<PropInfoView2>()); }
    Callback<ItemAction> recorder() {
        return slot(&scene(), [this](ItemAction action) { mActions += std::to_string(static_cast<int>(action)); });
    }
    // The number of the action that each of the six buttons reports, and "-" for a button that reports none.
    std::string pressAll(const PropInfoView2& panel) {
        mActions.clear();
        const auto buttons = panel.children().back()->children().back()->children();
        for (const auto& button : buttons) {
            const std::size_t before = mActions.size();
            tap(*button);
            if (mActions.size() == before) mActions += "-";
        }
        return mActions;
    }

    std::string mActions;
};

TEST_F(ItemPanelsTest, AWeaponTellsAllThatItHasFromTopToBottom) {
    const Ref<Prop> staff = sample::held(sample::richWeapon());
    const EquipSkill& storm = *PropManage::shared().equipmentSkillWithSkillID(sample::kStormCall);
    // The description of a refined skill is one text with its name, so the lookup needs both
    // parts.
    const std::string refined = storm.name + ":" + storm.description;
    const auto& info = describe(staff);

    expectInOrder({"Star Staff(FireLv2)",
                   "Illusion: Frost Crossbow",
                   "Type: Weapon",
                   "Sex: Any",
                   "Level: 30",
                   "Angle: 30 - 85",
                   "qianghua_12.png",
                   "Base attributes",
                   "Damage: +570",
                   "pack_binding_large.png",
                   "Extra attributes:",
                   "Health: +320 (Max 400)",
                   "Critical: +07 (Max 30)",
                   "Hidden attribute:",
                   "Talent: +09",
                   "Set bonus",
                   "Damage: +20 +10",
                   "Attack: +15 +7",
                   "Weapon skill",
                   "First refined skill",
                   refined,
                   "Second refined skill",
                   "Gems",
                   text("TXT_VIP_GEM_XIANGQIANKONG") + "empty",
                   "Socket not yet drilled",
                   sample::richWeapon().gemBonus.text,
                   "Cannot be stacked",
                   staff->description(),
                   "pack_gold.png"});
    expectColor("Talent: +09", Utils::goodsLevelToColor(6));
    expectColor("Damage: +20 +10", kWhite);
    expectColor(refined, Utils::skillNameColorWithSkill(&storm));
    // The upper edge of the title has to meet the panel's height, and the price at the end has to
    // lie near 0. Together they show that the panel is as tall as its lines.
    EXPECT_NEAR(find("Star Staff(FireLv2)")->toWindow(Point{0, find("Star Staff(FireLv2)")->size().height}).y,
                info.size().height, 0.5f);
    EXPECT_NEAR(bottomOf("pack_gold.png"), 0, 8);
}

TEST_F(ItemPanelsTest, WhatThePlayerCannotWearIsRedButNotInAPreview) {
    ownPlayer().sex = 1;
    // The robe needs level 15: 14 is too low, and 15 itself is enough.
    for (const int level : {14, 15}) {
        ownPlayer().level = level;
        describe({sample::kWitchRobe});
        expectColor("Sex: Female", kRed);
        expectColor("Level: 15", level < 15 ? kRed : kWhite);
    }
    describe({sample::kKnightArmour});
    expectColor("Sex: Male", kWhite);

    // Sex and level are both wrong for the robe here, but a preview must not mark them. It also
    // has no binding and no price, and its attributes are still unknown.
    ownPlayer().level = 1;
    describe(PropManage::shared().create(sample::kWitchRobe), {.preview = true});
    expectColor("Sex: Female", kWhite);
    expectColor("Level: 15", kWhite);
    EXPECT_TRUE(find("Attribute: ???"));
    EXPECT_FALSE(find("pack_nobinding_large.png") || find("pack_gold.png"));
}

TEST_F(ItemPanelsTest, TheBonusesOfASetAreActiveByThePiecesWorn) {
    describe({sample::kKnightArmour});
    expectColor("2 pieces: Life +200 (inactive)", {182, 182, 182});

    // Two sets follow, each with its pieces worn: 2 of set 1 and 3 of set 2. That is enough for
    // the first bonus of set 1 but not for its second, and the bonus of set 2 must not turn up on
    // this armour.
    receive(Reply{8564, 2, 1, 2, 2, 3});
    describe({sample::kKnightArmour});
    expectInOrder({"2 pieces: Life +200 ", "3 pieces: Defence +40 (inactive)"});
    // An active bonus keeps the space that comes before "(inactive)" in the other case, so the
    // lookup needs it too.
    expectColor("2 pieces: Life +200 ", {255, 215, 74});
    EXPECT_FALSE(find("2 pieces: Luck +25 "));
}

TEST_F(ItemPanelsTest, ABonusWhoseWordsWrapBadlyIsShownWhole) {
    const std::string word(11, 'W');
    const std::string bonus = word + " " + word + " " + word;
    // Releases the old texts before adding the new ones, whose names begin the same way. The panel
    // then misses other texts of that group, which is why the complaint is allowed.
    Utils::releaseResourceText("TXT_PACKAGE");
    tolerate("no text TXT_PACKAGE");
    Utils::addResourceText("TXT_PACKAGE_SET_1_2", bonus);
    Utils::addResourceText("TXT_PACKAGE_SET_1_3", "next");
    describe({sample::kKnightArmour});

    ASSERT_TRUE(find(bonus));
    // Each of the three long words needs a line of its own, so the bonus is about three times as
    // tall as the single line "next".
    EXPECT_GE(find(bonus)->size().height, 3 * find("next")->size().height - 1);
    // The bonus must end above the top of the next line. If its height were taken for fewer lines,
    // the two would overlap.
    EXPECT_GE(bottomOf(bonus) + 0.5f, bottomOf("next") + find("next")->size().height);
}

TEST_F(ItemPanelsTest, AStonesSuitIsToldOnlyOnceItHasDrawnItsAttributes) {
    // The suit is set, but there are no values yet, so neither the name nor the panel may tell it.
    ServerItem stone{.sid = sample::soulStone(4, 3), .soul = {.suit = sample::kMoonSuit, .suitLevel = 1}};
    const std::string name = sample::held(stone)->name();
    describe(stone);
    EXPECT_TRUE(find(name) && find("All values: 15% + 110%"));
    EXPECT_FALSE(find("Extra attributes:") || find("Set bonus"));
    describe(stone, {.preview = true});
    EXPECT_TRUE(find("Attribute: ?"));

    // The first drawn value is what brings the suit into the name and its bonus into the panel.
    stone.soul.values = {{kAddLifeType, 50}};
    describe(stone);
    EXPECT_TRUE(find(name + "(Moon)"));
    expectColor("Magic defence: +25", {166, 166, 166});

    // The sun suit stays untold in the panel even with values drawn. Its name is given only when
    // the caller asks for it, as the last line does.
    stone.soul.suit = sample::kSunSuit;
    describe(stone);
    EXPECT_TRUE(find(name));
    EXPECT_FALSE(find("Set bonus"));
    EXPECT_EQ(nameWithSuit(*sample::held(stone), SunSuit::shown), name + "(Sun)");
}

TEST_F(ItemPanelsTest, APlainItemHasFewLinesAndThePriceOfItsStack) {
    const Ref<Prop> rubies = sample::held({sample::kRuby, 5});
    describe(rubies, {.showName = false});
    expectColor("Can be stacked", kGreen);
    // The price is that of the stack, 5 times the price of a single ruby.
    EXPECT_TRUE(find("pack_nobinding_large.png") && find(std::to_string(5 * rubies->row().salePrice)));
    EXPECT_FALSE(find(rubies->name()) || find("Base attributes"));
    EXPECT_EQ(find("Sex: Any")->windowBox().x, 20);
}

TEST_F(ItemPanelsTest, LongDetailsScrollFromTheirTopAndATapBesideThemGoesOn) {
    bool reached = false;
    // Lies beneath the popup and beside it, to see whether a tap there gets through.
    scene().add(make<Menu>()).addItem("btn_popview_ok_nor.png", {.at = {100, 100}}, slot(&scene(), [&] {
                                          reached = true;
                                      }));
    // Without an item there is nothing to open, and the result is null.
    EXPECT_FALSE(PropDetailView::open(nullptr));
    PropDetailView::open(sample::held(sample::richWeapon()).get());
    const auto isSeen = [&](std::string_view shown) {
        // A text that is scrolled out of view is still found, so its centre is tested for being
        // visible.
        return find(shown)->isSeenAt(find(shown)->windowBox().centre());
    };
    EXPECT_TRUE(isSeen("Star Staff(FireLv2)"));
    EXPECT_FALSE(isSeen("Description:"));

    // Drags up by 600 to bring the end into view; the time after it lets the scrolling settle. The
    // drag must neither close the popup nor reach the button below.
    drag({640, 60}, {640, 660});
    run(2);
    ASSERT_TRUE(popup());
    EXPECT_TRUE(isSeen("Description:"));
    EXPECT_FALSE(reached);

    // One tap does both: it closes the details and still presses the button beneath.
    tap({100, 100});
    EXPECT_FALSE(popup());
    EXPECT_TRUE(reached);
}

TEST_F(ItemPanelsTest, DetailsWithABackButtonCloseOnlyByItAndStayInTheWindow) {
    PropDetailView::open(PropManage::shared().find(sample::kRuby), {.closing = DetailClosing::backButton})
        ->setShowPosition({1270, 700});
    // With a back button, a tap beside the details must not close them.
    tap({10, 10});
    ASSERT_TRUE(popup());
    const Point button = find("btn_back_normal_nor.png")->windowBox().centre();
    EXPECT_TRUE(Rect({}, Stage::size()).contains(button));
    tap(button);
    EXPECT_FALSE(popup());
}

TEST_F(ItemPanelsTest, TheButtonsFollowTheItemAndWhereItLies) {
    const ServerItem staff{.sid = sample::kStarStaff, .secondsLeft = 60, .renewal = 8};
    const ServerItem expired{.sid = sample::kStarStaff, .secondsLeft = 0, .renewal = 8};
    // "first" is the picture of the first button and "actions" is what pressAll() gives. The
    // staff's "173-56" means that the fourth button reports nothing; once it has expired, the
    // second falls silent too, while its renewal, 5, remains.
    const struct {
        ServerItem item;
        PropInfoType type;
        const char *first, *actions;
    } cases[] = {
        {{sample::kStaminaPotion, 2}, PropInfoType::bag, "btn_use_nor.png", "1--4-6"},
        {{sample::kScrapIron}, PropInfoType::bag, "btn_use_dis.png", "-----6"},
        {{sample::kKnightArmour}, PropInfoType::bag, "btn_equipment_nor.png", "123--6"},
        {staff, PropInfoType::bag, "btn_equipment_nor.png", "173-56"},
        {expired, PropInfoType::bag, "btn_equipment_nor.png", "1-3-56"},
        {staff, PropInfoType::takeOff, "btn_disboard_nor.png", "1---5-"},
        {staff, PropInfoType::information, "btn_use_dis.png", "------"},
        {{sample::kStaminaPotion, 2}, PropInfoType::information, "btn_use_dis.png", "------"},
    };
    // One panel serves all cases, so each update also has to clear away the buttons of the one
    // before.
    PropInfoView2& panel = addPanel();
    for (const auto& each : cases) {
        // The distance from the start of the array is the number of the case.
        SCOPED_TRACE(&each - cases);
        panel.updateWithProp(*sample::held(each.item), each.type, recorder());
        EXPECT_EQ(pressAll(panel), each.actions);
        EXPECT_TRUE(find(each.first));
    }

    const Ref<Prop> pet = PropManage::shared().create(sample::kFoxCub);
    // Even a pet that can be renewed gets no working button in this panel.
    pet->canRenewal = true;
    panel.updateWithProp(*pet, PropInfoType::takeOff, recorder());
    // A popup left open would catch the taps, and six silent buttons would then prove nothing.
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(pressAll(panel), "------");
}

TEST_F(ItemPanelsTest, ThePreviewOpensByItselfAndCoversTheButtons) {
    const Ref<Prop> illusion = sample::held({sample::kFrostIllusion});
    PropInfoView2& panel = addPanel();
    // Without a callback the preview button must do nothing.
    panel.updateWithProp(*illusion, PropInfoType::bag);
    tap("prop_btn_preview.png");
    EXPECT_FALSE(popup());

    panel.updateWithProp(*illusion, PropInfoType::bag, recorder());
    tap("prop_btn_preview.png");
    EXPECT_TRUE(dynamic_cast<FantasizePreview*>(popup()));
    // The sale button lies under the preview, so this tap must not reach it. The empty record also
    // shows that opening the preview is not reported as an action.
    tap("btn_sale_nor.png");
    EXPECT_EQ(mActions, "");
}

TEST_F(ItemPanelsTest, AnActionMayEmptyThePanel) {
    PropInfoView2& panel = addPanel();
    // The callback empties the panel while the tap on one of its buttons is still being handled,
    // so the button is removed during its own call.
    panel.updateWithProp(*sample::held({sample::kRuby}), PropInfoType::bag, slot<&PropInfoView2::clear>(&panel));
    tap("btn_sale_nor.png");
    EXPECT_FALSE(find("btn_sale_nor.png") || find("Description:"));
}

TEST_F(ItemPanelsTest, TheMenuClosesAndTellsTheChoiceWithTheSlotThatItShowed) {
    const auto open = [&](const ServerItem& item, PackContentMenu::Form form = PackContentMenu::Form::inBag) {
        const auto onChosen = [this](PackageProp& held, ItemAction action) {
            // The menu has to be gone before the choice is told, so that the receiver can open a
            // popup of its own.
            EXPECT_FALSE(popup());
            mActions += std::to_string(held.position) + ":" + std::to_string(static_cast<int>(action));
        };
        make<PackContentMenu>(*make<PackageProp>(PackType::pet, 9, sample::held(item)), slot(&scene(), onChosen), form)
            ->show();
    };
    open({sample::kScrapIron});
    // None of these rows applies to scrap iron. They must neither report anything nor close the
    // menu, or "Sell" could not be tapped afterwards.
    for (const char* row : {"Use", "Scrap", "Forge", "Split", "Renew"}) tap(row);
    EXPECT_FALSE(find("+1") || find("pack_binding.png"));
    tap("Sell");
    EXPECT_EQ(mActions, "9:6");

    open({.sid = sample::kJingleBell, .bound = true, .soulStone = sample::soulStone(4, 3)});
    EXPECT_TRUE(find("+3") && find("pack_binding.png"));
    tap("Put on");
    // The record grows through the whole test: "9:6" from the sale, then "9:1" for putting on.
    EXPECT_EQ(mActions, "9:69:1");

    open({sample::kJingleBell}, PackContentMenu::Form::onRole);
    // On the role only the last row works. It reports 1, the same action as putting on.
    for (const char* row : {"Forge", "Sell", "Take off"}) tap(row);
    EXPECT_EQ(mActions, "9:69:19:1");
    open({sample::kJingleBell}, PackContentMenu::Form::inMail);
    // In a mail these rows do nothing, so the menu stays open.
    for (const char* row : {"Put on", "Sell"}) tap(row);
    EXPECT_TRUE(popup());
}

TEST_F(ItemPanelsTest, TheAttributePanelShowsOnlyWhatWouldChange) {
    auto& panel = scene().add(make<RolePropertiesView>());
    ownPlayer().totals.life = 7001;
    ownPlayer().totals.decrDamage = 7002;
    // A copy of the player's totals, so that just the two values changed below differ.
    HeroInfo other = ownPlayer().totals;
    other.life += 40;
    other.decrDamage -= 3;
    panel.compareWithPlayer(&other);
    expectColor("+40", kGreen);
    expectColor("-3", kRed);
    EXPECT_EQ(find("7001")->position(), (Point{135, 120}));
    EXPECT_EQ(find("7002")->position(), (Point{330, 20}));
    // The difference stands in the line of its value, 75 to the right of it.
    EXPECT_EQ(find("-3")->position(), (Point{405, 20}));
    // Equal values must show no difference at all.
    EXPECT_FALSE(find("+0"));

    panel.compareWithPlayer();
    EXPECT_FALSE(find("+40") || find("-3"));
}

TEST_F(ItemPanelsTest, TheAttributePanelKeepsItsTouchesAndHearsOfThoseBesideIt) {
    const auto window = make<PopViewBase>();
    int taps = 0, beside = 0;
    auto& panel = window->add(make<RolePropertiesView>());
    panel.onTouchBeside = slot(&panel, [&] { ++beside; });
    auto& menu = window->add(make<Menu>());
    // The lower button lies under the panel and the upper one beside it. The menu is added after
    // the panel, and the panel must keep its touches nevertheless.
    for (const float y : {70.0f, 400.0f})
        menu.addItem("btn_popview_ok_nor.png", {.at = {200, y}}, slot(&menu, [&] { ++taps; }));
    window->show();

    tap({200, 70});
    // The panel keeps this tap: the button gets nothing, and it does not count as beside.
    EXPECT_EQ(std::pair(taps, beside), std::pair(0, 0));
    tap({200, 400});
    // A tap beside the panel is told to it and still presses the button.
    EXPECT_EQ(std::pair(taps, beside), std::pair(1, 1));
    panel.setVisible(false);
    tap({200, 70});
    tap({200, 400});
    // A hidden panel neither keeps taps nor hears of them, so both buttons are pressed: 1 + 2 = 3,
    // and beside stays at 1.
    EXPECT_EQ(std::pair(taps, beside), std::pair(3, 1));
}

TEST_F(ItemPanelsTest, ASkillsTooltipGrowsWithItsDescription) {
    // The chance is already in percent: 0.5 is shown as 0.50% and not as 50%.
    EquipSkill skill{.name = "Gust", .description = "Short", .quality = 3, .type = 1, .percent = 0.5f, .canUse = true};
    const auto heightOf = [] { return popup()->children().front()->size().height; };
    make<SkillInfoView>(skill)->show();
    expectInOrder({"Gust", "Type: Passive", "Chance: 0.50%", "Effect:", "Short"});
    expectColor("Gust", {38, 234, 30});
    // The least height, which a short description does not exceed.
    EXPECT_EQ(heightOf(), 250);
    tap("Short");
    ASSERT_TRUE(popup());
    tap({10, 10});
    ASSERT_FALSE(popup());

    // Eight lines are more than the least height can hold. Type and chance are left out, so the
    // chance must not appear as 0.00%.
    skill = {.name = "Gust", .description = "1\n2\n3\n4\n5\n6\n7\n8", .quality = 7};
    make<SkillInfoView>(skill)->show();
    EXPECT_FALSE(find("Chance: 0.00%"));
    expectColor("Gust", {166, 166, 166});
    // From here the height follows the text: 125 above it and 10 below.
    EXPECT_EQ(heightOf(), 125 + find(skill.description)->size().height + 10);
}

}  // namespace
}  // namespace game
