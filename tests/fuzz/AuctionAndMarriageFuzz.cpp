/*
 * Sends damaged auction lots, marriage proposals and wedding notices to the game and taps the
 * screen after each. The tap matters because a window may show broken data without trouble and
 * fail only when it is used.
 */
#include "core/scenes/SceneSwitchSetManage.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"
#include "shop/auction/AuctionCtrl.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class AuctionAndMarriageFuzz : public Fuzzing<GameTest> {
  protected:
    // Each is followed by a tap.
    void receiveDamaged(const Reply& example, Point tapped) {
        // The tap comes straight after the reply, before the frame is run, so input meets the
        // window in its newest state.
        for (Fuzz fuzz(2); fuzz.goesOn();) {
            receive(fuzz.damaged(example));
            tap(tapped);
            run(Engine::kFrame);
            post(SceneSwitchSetManage::kSwitching);
        }
    }
};

TEST_F(AuctionAndMarriageFuzz, DamagedLotsAreListedAndBidFor) {
    // The same record is sent twice below, behind a count of 2 that the damage may make disagree
    // with it.
    const Fields lot{
        1, sample::kStarStaff, ServerItem{sample::kStarStaff}.record(), 2002, "Linh", 2004, "Hoa", 60, 200, 50, 600};
    scene().add(make<AuctionCtrl>());
    receiveDamaged({8802, i8(10), 2, lot, lot}, {1171, 573});
}

TEST_F(AuctionAndMarriageFuzz, DamagedProposalsAndWeddingsAreShown) {
    CommonManage::shared().popupsAllowed = true;
    receiveDamaged({5056, i16(2), 2002, "Linh", "Marry me!"}, {640, 360});
    receiveDamaged({5063, 2002, "Linh", i16(101), "", "Linh's husband"}, {640, 360});
}

}  // namespace
}  // namespace game
