#include "actors/players/PlayerManage.h"
#include "items/pets/Pet.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using PetsTest = PlayTest;

TEST_F(PetsTest, APlayerFeedsAPetAndSendsItToFight) {
    ServerPlayer& player = gameServer().player;
    player.pets = {{.sid = sample::kOwl, .uid = 1, .name = "Hoot", .level = 1},
                   {.sid = sample::kFoxCub, .uid = 2, .name = "Pip", .level = 2, .fights = true}};
    // The bag holds two stacks of eggs, because bound and unbound ones do not mix.
    player.items = {};
    player.store({sample::kCopperEgg, 2});
    player.store({.sid = sample::kCopperEgg, .count = 2, .bound = true});
    const int gold = player.gold;
    logIn();
    scrollToAndTap("icon_pet01.png");
    await("Pip");
    run(0.4f);

    tap("pet_devour_nor.png");  // the button in the last row
    tap("pet_eategg_nor.png");
    tap("btn_add_small_nor.png");  // three copper eggs
    tap("btn_add_small_nor.png");
    tap("btn_add_small_nor.png");
    tap(kOk);
    tap("pet_eat_nor.png");
    EXPECT_TRUE(waitFor([&] { return !find("Lv.01") && ownPlayer().gold.amount == gold - 60; }));

    tap("pet_fight_nor.png");
    run(1);
    EXPECT_TRUE(find("Hoot") && find("80/140"));
    const Pet* worn = ownPlayer().getEquipment<Pet>(WearType::pet);
    ASSERT_TRUE(worn);
    EXPECT_EQ(std::tuple(worn->name(), worn->level), std::tuple("Hoot", 2));
}

}  // namespace
}  // namespace game
