/*
 * Compares what the client holds after a login with the server's record, field by field and pack
 * by pack. It then logs out and lets another, almost empty player in, for whom the same comparison
 * must hold. Whatever the first session loaded beyond the login must be gone as well, which shows
 * up any shared manager that keeps old data.
 */
#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/pets/PetManager.h"
#include "session/CommonManage.h"
#include "session/GameSettingManager.h"
#include "shop/gifts/MonthCardManager.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

// The sid and the count of each item, by its position in the bag.
using Contents = std::map<int, std::pair<int, int>>;

// Keyed by position, so the order in which the slots are held does not affect the comparison.
Contents contentsOf(const Slots& slots) {
    Contents all;
    for (const auto& slot : slots) all[slot->position] = {slot->prop->sid(), slot->prop->count};
    return all;
}

Contents contentsOf(const ServerItems& items) {
    Contents all;
    for (const auto& [position, item] : items) all[position] = {item.sid, item.count};
    return all;
}

class BelongingsTest : public PlayTest {
  protected:
    ServerPlayer& sent() { return gameServer().player; }

    // Can be called after any login, since it takes its expectations from the server's present
    // player. A failed ASSERT leaves only this function.
    void expectAllAsTheServerHasIt() {
        const Player& self = ownPlayer();
        EXPECT_EQ(std::tie(self.uid, self.name, self.level, self.sex, self.gold.amount, self.diamonds.amount),
                  std::tie(sent().uid, sent().name, sent().level, sent().sex, sent().gold, sent().diamonds));
        for (const PackType pack : {PackType::items, PackType::equipment, PackType::pet}) {
            EXPECT_EQ(contentsOf(PackManage::shared().slots(pack)), contentsOf(sent().container(pack)));
        }

        Contents worn = contentsOf(sent().worn);
        // The server keeps the fighting pet apart from the worn items, while the client has it
        // among them in the pet's cell. It is added here with a count of 1 to make both sides
        // comparable.
        if (const ServerPet* pet = sent().fightingPet()) worn[static_cast<int>(WearType::pet)] = {pet->sid, 1};
        EXPECT_EQ(contentsOf(self.wears), worn);

        // Equal sizes rule out leftover pets, and the loop rules out missing ones.
        EXPECT_EQ(PetManager::shared().pets().size(), sent().pets.size());
        for (const ServerPet& pet : sent().pets) {
            const Pet* held = PetManager::shared().findPetWithPetUID(pet.uid);
            ASSERT_TRUE(held);
            EXPECT_EQ(std::tuple(held->sid(), held->level), std::tie(pet.sid, pet.level));
        }

        EXPECT_EQ(self.wornTitle, sent().wornTitle);
        EXPECT_EQ(self.titles.size(), sent().titles.size());
        for (const ServerTitle& title : sent().titles) EXPECT_TRUE(self.getTitleByID(title.sid));
    }
};

TEST_F(BelongingsTest, APlayerFindsWhatTheServerHasOfHimAndTheNextOneNothingOfIt) {
    sent().guild = 7;
    // This value must arrive as teams declined and friends' logins announced, which is checked
    // below.
    sent().settings = 2;
    logIn();
    expectAllAsTheServerHasIt();
    EXPECT_EQ(device.takeCalls("doInsertUserIDAndAreaToQeGame"),
              std::vector<std::string>{"1|voraToJava|1001|voraToJava|Lan|voraToJava|20"});
    EXPECT_EQ(ownPlayer().getCurrentTitle(), "Rookie Shot");
    EXPECT_FALSE(GameSettingManager::shared().settings().acceptsTeams);
    EXPECT_TRUE(GameSettingManager::shared().settings().tellsFriendLogins);

    // The game loads this only while the player plays, not at the login.
    CommonManage::shared().sendAlterSignature("Mine!");
    CommonManage::shared().sendGetBuff();
    PackManage::shared().sendGetWareHouse();
    // Gives the client a teammate to remember, who must be forgotten after the logout.
    PackageUnit member(0, ServerPlayer::other(2001).otherRecord().bytes);
    PlayerManage::shared().readOtherPlayerBasicInfo(PlayerType::teammate, 2001, member);
    run(1);
    // These checks give the later ones their worth: if nothing had been loaded, finding it empty
    // would prove nothing.
    EXPECT_FALSE(ActiveBuffs::shared().all().empty());
    EXPECT_NE(MonthCardInfo::shared().cardId, 0);

    post("EVENT_GAME_LOGOUT_SUCCESS");
    ASSERT_TRUE(waitFor(isAtLogin));
    // Replaced only when the login scene is back, so the first session never sees the new player.
    // His packs, pets and titles are emptied, so anything found there is left from Lan.
    sent() = ServerPlayer::other(2002);
    sent().items = sent().equipment = sent().petPack = {};
    sent().guild = sent().wornTitle = 0;
    sent().pets = {};
    sent().titles = {};
    gameServer().ignore(5096);
    logIn();
    expectAllAsTheServerHasIt();
    // Both were set in the first session and must not show through where the new player has none.
    EXPECT_EQ(std::tie(ownPlayer().signature, ownPlayer().guildName), std::tuple("", ""));
    EXPECT_TRUE(PackManage::shared().slots(PackType::depositBox).empty());
    EXPECT_TRUE(ActiveBuffs::shared().all().empty());
    EXPECT_EQ(PlayerManage::shared().getPlayer(2001), nullptr);
    EXPECT_EQ(MonthCardInfo::shared().cardId, 0);
}

}  // namespace
}  // namespace game
