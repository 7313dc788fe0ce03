/*
 * Tests the window in which equipment is quenched with other items as material. Materials are
 * chosen by double taps or drags from the list, priced by the manager and sent together in one
 * request 8560. The answer 8561 then decides whether the choice is cleared, kept or turned to
 * another position. Some tests let the sandbox server answer, others silence it and push the
 * replies themselves to control their order.
 */
#include <limits>

#include "core/Texts.h"
#include "engine/scene/ProgressBar.h"
#include "items/model/Equipment.h"
#include "sandbox/server/SampleItems.h"
#include "smithy/quenching/QuenchingView.h"
#include "tests/bag/BagTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class QuenchingTest : public BagTest {
  protected:
    // The embers take the first place of the list and the cap the second.
    static constexpr Point kFirstChosen{360, 335}, kFirstOffered{646, 335}, kSecondOffered{736, 335};

    // The window offers ten embers and the cap, but not the cannon itself, nor an item with a soul stone.
    QuenchingTest() {
        auto& player = server().player;
        player.items = {{2, {sample::kRuby}}, {5, {.sid = sample::kQuenchingEmber, .count = 10, .quenchExp = 40}}};
        player.equipment = {{0, {sample::kHandCannon}},
                            {1, {.sid = sample::kRocketTube, .soulStone = sample::soulStone(4, 4)}},
                            {7, {sample::kGunnerCap}}};
        receive({player.list(PackType::items), player.list(PackType::equipment)});
    }

    void open(int position = 0) { make<QuenchingView>(*bag().getPackageProp(position, PackType::equipment))->show(); }
    // The dialog starts with all the embers that are left, and each tap takes one off. From ten, 8
    // fewer chooses 2; from the remaining eight, 7 fewer chooses 1.
    void chooseEmbers(int fewer) {
        doubleTap(kFirstOffered);
        for (int i = 0; i < fewer; ++i) tap(Point{544, 370});
        tap("btn_popview_ok_nor.png");
    }
};

TEST_F(QuenchingTest, ChosenMaterialsAreMergedPricedAndUsedUp) {
    open();
    tap("btn_quench_nor.png");
    EXPECT_TRUE(received(8560).empty());
    PopViewManager::shared().dismissAllPopView();

    open();
    carry(kSecondOffered, kFirstChosen);
    chooseEmbers(8);
    chooseEmbers(7);
    EXPECT_TRUE(find("2580"));  // 5 x 60 + 3 x 4 x (150 + 40)
    tap("btn_quench_nor.png");
    // The item's pack and position come first, then the number of materials, each with pack,
    // position and count. Both choices of embers are merged into one entry of 3.
    const Fields request{i8(1), i16(0), i8(2), i16(1), i16(7), i16(1), i16(0), i16(5), i16(3)};
    ASSERT_EQ(received(8560).size(), 1u);
    EXPECT_EQ(received(8560)[0].body, request.bytes);

    run(1);
    EXPECT_EQ(bag().findPropCount(sample::kQuenchingEmber, PackType::items), 7);
    EXPECT_EQ(bag().getPackageProp(0, PackType::equipment)->prop->sid(), sample::kRocketTube);
    EXPECT_FALSE(find("2580"));
    EXPECT_FALSE(find("0 / 600"));
}

TEST_F(QuenchingTest, WhatIsGivenBackJoinsItsStackAndExactGoldIsEnough) {
    // Leaves exactly 300 gold, the price of the cap alone. Four embers would cost 4 x 4 x 190 =
    // 3040, so the button is disabled for them.
    receive(server().player.pay(BuyType::gold, server().player.gold - 300));
    open();
    chooseEmbers(6);
    EXPECT_TRUE(find("btn_quench_dis.png"));
    doubleTap(kFirstChosen);
    carry(kSecondOffered, {640, 600});  // not into the list
    doubleTap(kSecondOffered);
    EXPECT_TRUE(find("300"));
    EXPECT_TRUE(find("btn_quench_nor.png"));
    chooseEmbers(0);
    // All ten embers and the cap: 10 x 760 + 300 = 7900. The four given back must therefore be in
    // the stack again.
    EXPECT_TRUE(find("7900"));
}

TEST_F(QuenchingTest, ARefusalKeepsTheChoiceButAChangedStackIsNotSent) {
    server().answer(8560, Reply{8561, i8(0)});
    open();
    doubleTap(kSecondOffered);
    tap("btn_quench_nor.png");
    run(0.5f);
    EXPECT_TRUE(find("300"));

    // Another item now lies where the chosen cap was. The request names positions, so sending it
    // would use up the helmet; the choice is dropped instead.
    server().player.equipment[7] = {sample::kKnightHelmet};
    receive(server().player.list(PackType::equipment));
    tap("btn_quench_nor.png");
    EXPECT_EQ(received(8560).size(), 1u);
    EXPECT_FALSE(find("300"));
}

TEST_F(QuenchingTest, TheRefusalOfASecondTapDoesNotHideTheSuccessOfTheFirst) {
    open();
    doubleTap(kSecondOffered);
    server().ignore(8560);
    tap("btn_quench_nor.png");
    // Both answers arrive together. The refusal comes last and must not bring back the choice that
    // the success has cleared.
    receive({Reply{8561, i8(1), i8(1), i16(0)}, Reply{8561, i8(0)}});
    run(0.1f);
    EXPECT_FALSE(find("300"));
}

TEST_F(QuenchingTest, OnlyItsOwnAnswerTurnsTheWindowToAnotherPlace) {
    open();
    doubleTap(kSecondOffered);
    server().ignore(8560);
    tap("btn_quench_nor.png");
    receive(Reply{8561, i8(1), i8(1), i16(1)});  // the answer for the item of an earlier window
    run(0.1f);
    EXPECT_TRUE(find("300"));

    auto& player = server().player;
    // The cannon has left position 0 and the answer names 4, where the staff lies, so the window
    // now follows it. The staff has no further stage, hence the text.
    player.equipment = {{4, {sample::kStarStaff}}};
    receive({player.list(PackType::equipment), Reply{8561, i8(1), i8(1), i16(4)}});
    run(0.1f);
    EXPECT_TRUE(find(text("TXT_VIP_DENGJIZUIGAO")));
}

TEST_F(QuenchingTest, TheCostIsExactAndDoesNotWrap) {
    const auto material = [](int count, int ratio, int base, int current) {
        const auto row = std::make_shared<EquipmentRow>();
        row->quenchMoneyRatio = ratio;
        row->quenchAddExp = base;
        const auto item = make<Equipment>(row);
        item->quenchExp = current;
        return QuenchingCellDataStruct{make<PackageProp>(PackType::equipment, 0, item), 0, count};
    };
    // 2 x 3 x 10 + 1 x 5 x (20 + 4) = 60 + 120 = 180.
    EXPECT_EQ(QuenchingManager::costOf({material(2, 3, 10, 0), material(1, 5, 20, 4)}), 180);
    // 999 x 100 x 30000 = 2997000000 is beyond int, so the cost stops at the largest int instead
    // of turning negative.
    EXPECT_EQ(QuenchingManager::costOf({material(999, 100, 30000, 0)}), std::numeric_limits<int>::max());
}

TEST_F(QuenchingTest, AStageWhoseItemIsUnknownHasNoIcon) {
    writeTable("QuenchingConfig.bin", "sid|propid", {"1|987654"});
    // Drops the shared manager, so the next use builds it from the table just written.
    QuenchingManager::release();
    open();
    EXPECT_EQ(QuenchingManager::shared().stages().at(0).getIcon(), "");
}

TEST_F(QuenchingTest, TheLastStageTakesNoMore) {
    server().player.equipment[3] = {sample::kStarStaff};
    receive(server().player.list(PackType::equipment));
    open(3);
    doubleTap(kSecondOffered);
    EXPECT_TRUE(find(text("TXT_VIP_DENGJIZUIGAO")));
    EXPECT_TRUE(find("btn_quench_dis.png"));
}

TEST_F(QuenchingTest, AStageThatNeedsNoExperienceHasAnEmptyBar) {
    const auto item = make<Equipment>(std::make_shared<EquipmentRow>());
    item->quenchExp = 5;
    make<QuenchingView>(*make<PackageProp>(PackType::equipment, 9, item))->show();
    ASSERT_TRUE(find("5 / 0"));
    // Finds the bar as the second child beside its label, so a new order of children in the window
    // would break this line.
    const auto* bar = dynamic_cast<const ProgressBar*>(find("5 / 0")->parent()->children()[1].get());
    ASSERT_TRUE(bar);
    // The stage needs 0 points, so a plain 5 / 0 has no usable share and the bar has to stay
    // empty.
    EXPECT_EQ(bar->percent(), 0);
}

}  // namespace
}  // namespace game
