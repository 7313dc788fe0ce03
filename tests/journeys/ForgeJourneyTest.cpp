/*
 * Follows a worn crossbow through the smithy. Its soul stone is taken out, strengthened with a
 * stone bought on the spot, and put back, and the weapon in the pack is then compared with its
 * earlier combat value. The steps build on each other, because the stone removed in one tab is the
 * material of the next. The server's player is set up before the login, which sends his state to
 * the game.
 */
#include "actors/players/PlayerManage.h"
#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackRoleView.h"
#include "items/model/Equipment.h"
#include "sandbox/server/SampleItems.h"
#include "smithy/forge/SmithyController.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class ForgeJourneyTest : public PlayTest {
  protected:
    static constexpr int kWeaponCell = static_cast<int>(WearType::weapon);

    // Two taps on the list entry put it in. ASSERT leaves only this helper, so after a failure the
    // test itself goes on.
    void putIn(int sid) {
        ASSERT_TRUE(waitFor([&] { return topPopup<SmithyController>() && smithy->logic().data().findUnused(sid); }))
            << sid;
        const SmithyEntry& entry = *smithy->logic().data().findUnused(sid);
        for (int i = 0; i < 2; ++i) tap(smithy->centreInList(entry));
        ASSERT_TRUE(waitFor([&] { return smithy->logic().data().entry(entry.cellType); }));
    }

    SmithyController* smithy = nullptr;
};

TEST_F(ForgeJourneyTest, HeBuysAMissingStoneAndStrengthensTheSoulOfHisWeapon) {
    using namespace sample;
    ServerPlayer& sent = gameServer().player;
    sent.items = sent.equipment = {};
    sent.wear({.sid = kFrostCrossbow, .soulStone = soulStone(5, 3), .soul = {.growth = 55}});
    logIn();
    // Read before the smithy changes anything, as the last comparison needs the old value.
    const int combat = findSlot(ownPlayer().wears, kWeaponCell)->prop->as<Equipment>()->getCombat();
    tapHouse(House::smithy);
    await("smithy_title.png");
    smithy = topPopup<SmithyController>();
    ASSERT_TRUE(smithy);

    tap("btn_install_nor.png");
    putIn(kFrostCrossbow);
    tap("btn_uninstall_nor.png");
    await("btn_assembly_nor.png");

    tap("btn_strenth_nor.png");
    tap(smithy->centreOfCell(0));
    await("btn_revert_image_nor.png");
    // The bag began empty, so the rough stone put in next must come from this purchase.
    tap("btn_revert_image_nor.png");
    putIn(kRoughStrongStone);
    putIn(soulStone(5, 3));
    tap("btn_strengthen_nor.png");
    await("TXT_FORGE_EVENT_SUCCESS");
    ASSERT_TRUE(waitFor(topPopup<SmithyController>));

    tap("btn_install_nor.png");
    putIn(kFrostCrossbow);
    putIn(soulStone(5, 4));
    tap("btn_assembly_nor.png");
    await("btn_uninstall_nor.png");
    tap(kBack);

    tapMenu(EMenuType::pack);
    ASSERT_TRUE(waitFor(topPopup<PackAndRoleView>));
    const auto& weapon = *topPopup<PackAndRoleView>()->role().cells().icon(kWeaponCell)->getProp()->as<Equipment>();
    EXPECT_EQ(weapon.getLevel(), 4);
    EXPECT_GT(weapon.getCombat(), combat);
    // Nothing is left over: the bought stone is used up and the strengthened one sits in the
    // weapon.
    EXPECT_TRUE(sent.items.empty());
}

}  // namespace
}  // namespace game
