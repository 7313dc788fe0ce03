/*
 * Sends pet replies to the shared PetManager and compares two places that have to agree: its own
 * list of pets, and the copy of the fighting pet among the own player's equipment. The constructor
 * sends both the worn things and the pets, so each test starts with a fox cub that fights and an
 * owl that does not. Tests then replace the list or send single replies, and look at the order,
 * the skills, the nature and the requests sent.
 */
#include "bag/pets/PetManager.h"

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

using namespace sample;

class PetManagerTest : public BagTest {
  protected:
    static constexpr int kFighter = 70;

    PetManagerTest() {
        server().player.pets = {{.sid = kOwl, .uid = 71},
                                {.sid = kFoxCub, .uid = kFighter, .stage = 1, .fights = true}};
        receive(server().player.wears() + server().player.petList());
    }

    static PetManager& pets() { return PetManager::shared(); }
    // Looks the pet up anew at each call, so a test sees the present copy. It dereferences at
    // once: a pet must be worn.
    static const Pet& wornPet() { return *ownPlayer().getEquipment<Pet>(WearType::pet); }

    // The names of the pets in the order of pets(), after the server has sent this list.
    std::string listed(std::vector<ServerPet> sent) {
        server().player.pets = std::move(sent);
        receive(server().player.petList());
        std::string names;
        for (const auto& pet : pets().pets()) names += pet->name();
        return names;
    }
    // The uid is the code of the name's first letter, so different letters give different pets.
    // "F" gives 70, which is also kFighter.
    static ServerPet owl(const char* name, int level, bool fights = false) {
        return {.sid = kOwl, .uid = name[0], .name = name, .level = level, .fights = fights};
    }
};

TEST_F(PetManagerTest, TheFightingPetComesFirstThenTheHigherOnes) {
    // C fights and leads in spite of level 2, then comes D with 7. A and B are equal, and the one
    // sent later goes first.
    EXPECT_EQ(listed({owl("A", 5), owl("B", 5), owl("C", 2, true), owl("D", 7)}), "CDBA");
    EXPECT_EQ(listed({owl("A", 5), owl("B", 5), owl("C", 5)}), "CBA");
    // Behind a fighter that was sent first, the equal A and B keep the order in which they were
    // sent, unlike in the two lists above.
    EXPECT_EQ(listed({owl("F", 3, true), owl("A", 5), owl("B", 5), owl("C", 2)}), "FABC");
    EXPECT_EQ(listed({}), "");
    // An sid that is unknown or belongs to no pet ends the list: A was read before it and stays, B
    // is lost.
    for (const int sid : {kUnknownItem, kRuby}) EXPECT_EQ(listed({owl("A", 1), {.sid = sid}, owl("B", 2)}), "A");
}

TEST_F(PetManagerTest, WhatChangesThePetChangesTheWornCopy) {
    listed({{.sid = kFoxCub, .uid = kFighter, .level = 9, .fights = true}});
    EXPECT_EQ(wornPet().level, 9);
    receive(Reply{10010, kFighter, 1, i16(kThickFur), 7, i8(0), i8(1)});
    EXPECT_EQ(wornPet().passiveSkills.at(0).skillPoints, 7);
    // The unknown skill 9999 is skipped rather than ending the list, so the second one lands at
    // index 0.
    receive(Reply{10053, kFighter, 2, 9999, kFireBreath});
    EXPECT_EQ(wornPet().activeSkills.at(0).sid, kFireBreath);
    // The failure that follows the success must not undo the new skill.
    receive({Reply{10057, i8(1), kFighter, 1, kHealingLick}, Reply{10057, i8(0)}});
    EXPECT_EQ(wornPet().activeSkills.at(0).sid, kHealingLick);
    receive(Reply{8741, kFighter, i8(1), slotFields({{2, {kRoyalCollar}}})});
    EXPECT_EQ(wornPet().wears.at(0)->position, 2);
    // The worn pet is an object of its own, so a change made to the manager's pet alone would not
    // show in the checks above.
    EXPECT_NE(&wornPet(), pets().findPetWithPetUID(kFighter));
}

TEST_F(PetManagerTest, RepliesAboutOtherPetsLeaveTheFightingOneAlone) {
    // 71 is a known pet that does not fight, 404 is no pet at all. Pet 71 does get its skill, as
    // the check further down shows.
    for (const int uid : {71, 404}) {
        receive({Reply{10053, uid, 1, kFireBreath}, Reply{10010, uid, 1, i16(kThickFur), 7, i8(0), i8(1)},
                 Reply{8741, uid, i8(1), slotFields({{2, {kRoyalCollar}}})}});
    }
    EXPECT_EQ(wornPet().uid, kFighter);
    EXPECT_TRUE(wornPet().activeSkills.empty() && wornPet().wears.empty());
    EXPECT_TRUE(pets().findPetPassiveSkillWithSkillSID(kThickFur, 71));
    EXPECT_FALSE(pets().findPetPassiveSkillWithSkillSID(kThickFur, kFighter));
}

TEST_F(PetManagerTest, AFailureKeepsTheLastUpgradeButDropsTheOffer) {
    tolerate("packet 10051");
    receive({Reply{10051, i8(1), kFighter, 12}, Reply{10055, i8(1), 0, kThunderClap}});
    EXPECT_TRUE(takeHint(text("TXT_TREA_PETSKILL_LEVELUP_SUCCESS")));
    EXPECT_EQ(pets().offeredSkillSid(), kThunderClap);
    // The second failure has no body at all. It must be told like the first, and neither may
    // overwrite skill 12 of the last success.
    for (const Reply& failure : {Reply{10051, i8(0)}, Reply{10051}}) {
        receive(failure);
        EXPECT_TRUE(takeHint(text("TXT_TREA_PETSKILL_LEVELUP_FAILED")));
        EXPECT_EQ(pets().lastUpgrade().skillSid, 12);
    }
    receive(Reply{10055, i8(0)});
    EXPECT_EQ(pets().offeredSkillSid(), -1);
}

TEST_F(PetManagerTest, ASecondSkillIsLearntWhileTheFirstIsPending) {
    server().ignore(10011);
    receive(Reply{10010, kFighter, 2, i16(kThickFur), 10, i8(0), i8(0), i16(kKeenEyes), 10, i8(0), i8(0)});
    const Pet& pet = *pets().findPetWithPetUID(kFighter);
    // The requests stay unanswered and the two skills alternate. Remembering just the latest
    // pending skill would let all four through; two requests mean that each is remembered by
    // itself.
    for (const int sid : {kThickFur, kKeenEyes, kThickFur, kKeenEyes})
        pets().sendUseSkillWithPetSkill(*pets().findPetPassiveSkillWithSkillSID(sid, kFighter), pet);
    EXPECT_EQ(received(10011).size(), 2u);
}

TEST_F(PetManagerTest, TheNatureIsKeptForItsPanelAndOnlyAWholeResultChangesThePet) {
    tolerate("packet 10017");
    const Fields values{1, 2, 3, 4, 5, 6}, natures{11, 12, 13, 14, 15, 16, 17, 18};
    receive(Reply{10025, 404, values, i8(0), 50});
    EXPECT_FALSE(pets().nature());
    // Here i8(1) announces a pending gain, followed by its kind, gain and points. In the reply
    // above i8(0) is followed directly by the closing number.
    receive(Reply{10025, kFighter, values, i8(1), 3, 15, 2, 50});
    const PetNature nature = pets().nature().value();
    EXPECT_EQ(nature.values[5], 6);
    EXPECT_EQ(std::tuple(nature.pending.kind, nature.pending.gain, nature.pending.points, nature.secondLineNumber),
              std::tuple(3, 15, 2, 50));

    // This reply ends after the eight natures, before the stage, so the pet stays at stage 1 until
    // the whole reply comes.
    receive(Reply{10017, kFighter, natures});
    EXPECT_EQ(wornPet().stage, 1);
    receive(Reply{10017, kFighter, natures, 2, values, i8(0), 60});
    EXPECT_EQ(pets().nature()->pending.kind, 0);
    EXPECT_EQ(wornPet().natures[7], 18);
    EXPECT_EQ(wornPet().stage, 2);
}

}  // namespace
}  // namespace game
