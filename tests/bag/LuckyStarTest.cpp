/*
 * Plays the opening of boxes on the wheel page against the test server, with time moved on by
 * hand. A test uses some boxes, ticks the checkbox, feeds in replies or lets the server keep
 * silent, and runs past one or two openings of 5.5 seconds. It then judges by the number shown,
 * the open button, whether the page closes, and how many 8505 requests arrived. The last two tests
 * look at the list of prizes and at the wheel alone.
 */
#include <filesystem>
#include <fstream>

#include "actors/players/PlayerManage.h"
#include "bag/boxes/LuckyStarView.h"
#include "bag/boxes/PrizeWheel.h"
#include "bag/details/PropDetailView.h"
#include "core/Folders.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "tests/bag/ItemActionsTest.h"
#include "tests/support/SheetFile.h"

namespace game {
namespace {

class LuckyStarTest : public ItemActionsTest {
  protected:
    // Seconds until the prize is shown, and until the whole opening has ended.
    static constexpr float kUntilPrize = 4.8f, kOpening = 5.5f;

    // The checkbox has to be ticked before the first box is opened: it makes the page go on to the
    // next box without another tap.
    void openOneAfterAnother(const ServerItem& boxes) {
        act(ItemAction::use, boxes);
        tap("checkbox_uncheck.png");
        tap("btn_open_nor.png");
    }
    // Counts requests, not boxes given: one that the server ignores or refuses counts too, and the
    // number grows over the whole test.
    std::size_t opened() { return received(8505).size(); }
    bool closes() {
        tap("btn_back_normal_nor.png");
        return !isAsking();
    }
};

TEST_F(LuckyStarTest, BoxesOpenOneAfterAnotherAndShowTheirPrizesInPlaceOfHints) {
    openOneAfterAnother({sample::kLuckyBox, 2});
    EXPECT_TRUE(find("1"));
    run(1);
    EXPECT_FALSE(find(text("TXT_PACKAGE_PROMPT_USE_SUCCESS")));
    EXPECT_TRUE(find("Lan")) << "among the winners";
    EXPECT_FALSE(closes());
    run(kUntilPrize - 1);
    EXPECT_TRUE(find(PropManage::shared().find(sample::kJuicyBone)->name()));
    EXPECT_EQ(opened(), 1u);

    // 4.8 seconds have passed, so this ends at 11.3, just after the second box, which starts at
    // 5.5 and ends at 11.
    run(kOpening + 1);
    EXPECT_EQ(opened(), 2u);
    EXPECT_TRUE(find("0") && find("btn_open_dis.png") && find("luckystar_bg.png"));
    EXPECT_TRUE(closes());
    receive(Reply{8506, i8(125)});
    EXPECT_TRUE(takeHint(text("TXT_PACKAGE_PROMPT_USE_SUCCESS")));
}

TEST_F(LuckyStarTest, StoppingLetsThePresentBoxFinishAlsoWhenTheServerIsSilent) {
    server().ignore(8505);
    openOneAfterAnother({sample::kLuckyBox, 3});
    receive(server().player.award({.gold = 5}));
    tap("btn_stop_nor.png");
    EXPECT_TRUE(find("btn_open_dis.png"));
    // Of three boxes the second would be asked for at 5.5 seconds; waiting 6.5 shows that the stop
    // held it back.
    run(kOpening + 1);
    EXPECT_EQ(opened(), 1u);
    EXPECT_TRUE(find("btn_open_nor.png"));
    EXPECT_TRUE(closes());
}

TEST_F(LuckyStarTest, ARefusalGivesTheBoxBackOnceAndEndsTheRun) {
    server().ignore(8505);
    for (const int result : {PackManage::kPackFull, 0}) {
        openOneAfterAnother({sample::kLuckyBox, 3});
        run(0.5f);
        // The refusal comes twice. Opening took the number from 3 to 2, and it must return to 3,
        // not to 4.
        receive({Reply{8506, i8(result)}, Reply{8506, i8(result)}});
        EXPECT_TRUE(find("3") && find("btn_open_nor.png") && find("luckystar_bg.png")) << result;
        run(kOpening);
        EXPECT_TRUE(closes());
    }
    EXPECT_EQ(opened(), 2u);
}

TEST_F(LuckyStarTest, ALockedBagEndsTheRunAtOnce) {
    server().answer(8505, Reply{8555});
    openOneAfterAnother({sample::kLuckyBox, 3});
    run(2 * kOpening);
    EXPECT_EQ(opened(), 1u);
    EXPECT_TRUE(find("3"));
}

TEST_F(LuckyStarTest, WhatHasComeToLieInThePlaceOfTheBoxesIsNotUsed) {
    openOneAfterAnother({sample::kLuckyBox, 3});
    // The first box is settled before its place goes to the potion, so it is the next step of the
    // run that meets the other item.
    awaitAnswers();
    put({sample::kWisdomPotion, 2});
    run(kOpening + 1);
    EXPECT_EQ(opened(), 1u);
    EXPECT_TRUE(find("btn_open_dis.png"));
    EXPECT_TRUE(closes());
}

TEST_F(LuckyStarTest, VipBoxesNeedAVipWithOpeningsLeftAndAllNeedRoom) {
    const auto refuses = [&](int sid, std::string_view hint) {
        act(ItemAction::use, {sid, 3});
        tap("btn_open_nor.png");
        EXPECT_TRUE(takeHint(text(hint))) << hint;
    };
    server().player.vipBoxTimes = 1;
    receive(server().player.vipState());
    openOneAfterAnother({sample::kRoyalBox, 3});
    run(kOpening + 1);
    EXPECT_TRUE(find("Openings left today: 0"));
    EXPECT_TRUE(closes());

    refuses(sample::kRoyalBox, "TXT_VIP_VIP_LUCKSTAR_TIME_ENOUGH");
    // No opening is left either, yet the hint is about the missing VIP level, so the level is
    // checked before the openings.
    ownPlayer().vipLevel = 0;
    refuses(sample::kRoyalBox, "TXT_VIP_VIP_LUCKSTAR_NOT");
    ownPlayer().equipmentPackSize = 1;
    refuses(sample::kLuckyBox, "TXT_PACKAGE_WARN_PACK_FULL");
    EXPECT_EQ(opened(), 1u);
}

TEST_F(LuckyStarTest, ThePageShowsEachToldPrizeOnceAndATapTellsAboutIt) {
    const auto row = std::make_shared<AwardBoxRow>();
    row->awardIds = {9999, 22, 9, 9};  // unknown, of level 0, a ruby twice
    make<LuckyStarView>(*make<PackageProp>(PackType::items, kPlace, make<LuckyStar>(row)))->show();
    tap("btn_awardgoods_nor.png");
    const Node* ruby = find(PropManage::shared().find(sample::kRuby)->getIcon());
    ASSERT_TRUE(ruby);
    EXPECT_EQ(ruby->parent()->parent()->children().size(), 1u);
    tap(*ruby);
    EXPECT_TRUE(dynamic_cast<PropDetailView*>(PopViewManager::shared().getCurPopView()));
}

TEST_F(LuckyStarTest, AWheelComesToItsEndWithoutCandidatesAndWhateverItsAnimations) {
    // The second animation starts at step 1, whose duration is 0. The wheel may neither wait for
    // such a step nor hang in it.
    const SheetFile endless{.modules = {{0, 0, 4, 4}},
                            .pieces = {{}},
                            .pictures = {{}},
                            .steps = {{}, {.duration = 0}},
                            .animations = {{}, {.first = 1}}};
    const std::string sheets = getResourcesPath() + std::string(kResourceTree) + "gfx/Ui/";
    std::filesystem::create_directories(sheets);
    // The stream is a temporary, closed at the end of this statement, so the sheet is complete on
    // disk before the wheel asks for it.
    std::ofstream(sheets + "no_wheel.bsprite") << endless.bytes();
    tolerate("no_wheel");
    auto& wheel = scene().add(make<PrizeWheel>("luckystar_bg.png", "no_wheel", std::vector<Ref<const Prop>>()));
    wheel.spin();
    run(kOpening);
    EXPECT_FALSE(wheel.isRunning());
}

}  // namespace
}  // namespace game
