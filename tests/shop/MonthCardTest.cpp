/*
 * Checks when the client asks for the month card's record of the day and that its reward is
 * granted once, however often it is requested.
 */
#include "shop/gifts/MonthCardManager.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using MonthCardTest = GameTest;

// Stands in for a widget that listens to the manager; the reward event carries a boxed count,
// which is added up.
class GiftsIcon : public Object {
  public:
    GiftsIcon() {
        observe<&GiftsIcon::onRecord>(MonthCardManager::kRecordArrived);
        observe<&GiftsIcon::onReward>(MonthCardManager::kRewardGranted);
    }
    int records = 0, rewards = 0;

  private:
    void onRecord() { ++records; }
    void onReward(Object* count) { rewards += *unbox<int>(count); }
};

TEST_F(MonthCardTest, OnlyTheOwnerOfACardAsksForTodaysRecord) {
    EXPECT_EQ(received(5096).size(), 1u);
    for (const int none : {0, 2}) {
        // Neither 0 nor 2 means an owned card, so no record is asked for.
        receive(Reply{8629, i8(none)});
        EXPECT_FALSE(MonthCardInfo::shared().isOwned);
    }
    EXPECT_EQ(received(5096).size(), 1u);

    MonthCardManager::release();  // the keeper ends, as at a logout
    receive(Reply{8629, i8(1)});
    EXPECT_EQ(received(5096).size(), 2u);
}

TEST_F(MonthCardTest, TheRewardIsGrantedOnceADay) {
    awaitAnswers();
    const auto icon = make<GiftsIcon>();
    const MonthCardInfo& card = MonthCardInfo::shared();
    EXPECT_EQ(std::tie(card.isTakenToday, card.days), std::tuple(false, 12));
    // All three requests leave before any answer, so the second must be stopped without knowing
    // the first one's result.
    for (int i = 0; i < 2; ++i) MonthCardManager::shared().sendGetTodayReward();
    MonthCardManager::shared().sendGetTodayRewardRecord();
    awaitAnswers();
    EXPECT_EQ(icon->rewards, 1);
    EXPECT_EQ(icon->records, 1);
    EXPECT_TRUE(card.isTakenToday);
}

}  // namespace
}  // namespace game
