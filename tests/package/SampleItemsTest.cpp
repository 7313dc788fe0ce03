#include "sandbox/server/SampleItems.h"

#include "core/Folders.h"
#include "engine/system/Files.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "items/pets/Pet.h"
#include "sandbox/server/ServerPlayer.h"
#include "tests/support/PackageTest.h"

namespace game {
namespace {

class SampleItemsTest : public PackageTest {
  protected:
    static std::vector<const Prop*> allItems() {
        std::vector<const Prop*> all;
        // The sids have gaps, for which find() gives null. The search stops before kUnknownItem,
        // the sid kept for an item that does not exist.
        for (int sid = 1; sid < sample::kUnknownItem; ++sid) {
            if (const Prop* item = PropManage::shared().find(sid)) all.push_back(item);
        }
        return all;
    }

    // Null unless the game reads the record to its last byte.
    static Ref<Prop> readWhole(int sid, const Fields& record) {
        PackageUnit in(0, record.bytes);
        const Ref<Prop> item = readHeldProp(in, sid);
        // Bytes left over count as a failure just like an item that could not be read, so callers
        // need only test for null.
        return in.hasMore() ? nullptr : item;
    }

    // The name is put into the later messages, so a failure tells which item, skill or buff lacks
    // something.
    static void expectShown(const std::string& name, const std::string& description, const std::string& icon) {
        EXPECT_NE(name, "");
        EXPECT_NE(description, "") << name;
        // The ending is tested first; an icon without it fails before any file is looked for.
        EXPECT_TRUE(icon.ends_with(".png") &&
                    Files::exists(samplePackage() + "/" + std::string(kResourceTree) + "UI/Icon/" + icon))
            << name << ": " << icon;
    }
};

TEST_F(SampleItemsTest, EveryItemIsReadAsTheStandInWritesItAndCanBeShown) {
    // A copy of the weapon that a new player wears. The lines below fill in more of its parts, so
    // that its record is as long as it can be made here.
    ServerItem full = ServerPlayer().worn.at(static_cast<int>(WearType::weapon));
    full.soul.extra = {4, 30};
    full.illusion = sample::kRocketTube;
    full.inscription = "For Lan";
    // Without this a table that failed to load would give an empty list, and the loop would pass
    // without testing anything.
    ASSERT_GT(allItems().size(), 150u);
    for (const Prop* listed : allItems()) {
        SCOPED_TRACE(listed->sid());
        // The same filled item takes on each sid in turn, so even items that are no weapons are
        // written from a weapon's data. The record has to hold just what the game reads for that
        // sid.
        full.sid = listed->sid();
        // Each sid is read twice, once with nothing but the sid set and once with the parts filled
        // in.
        for (const ServerItem& held : {ServerItem{full.sid}, full}) {
            const Ref<Prop> item = readWhole(held.sid, held.record());
            ASSERT_TRUE(item);
            expectShown(item->name(), item->description(), item->getIcon());
            EXPECT_NE(item->row().typeName, "");
        }
        // Null for what cannot be worn; the server must then call its wear type common.
        const auto* wearable = listed->as<WearableProp>();
        EXPECT_EQ(full.kind().wearType, wearable ? wearable->wearType() : WearType::common);
        EXPECT_EQ(full.kind().stack, listed->row().superCount);
        EXPECT_EQ(full.kind().salePrice, listed->row().salePrice);
    }
}

TEST_F(SampleItemsTest, WhatItemsNameIsThere) {
    const PropManage& tables = PropManage::shared();
    for (const Prop* item : allItems()) {
        SCOPED_TRACE(item->sid());
        // Gathers the sids from the rows of whatever kinds the item belongs to, so that one loop
        // can look them up.
        std::vector<int> named;
        for (const auto& part : item->row().decomposeItems) named.push_back(part.sid);
        if (const auto* kind = item->as<Equipment>()) named.push_back(kind->row().levelUpSid);
        if (const auto* kind = item->as<GroupableProp>()) named.push_back(kind->row().groupTargetSid);
        if (const auto* kind = item->as<PetEggProp>()) named.push_back(kind->row().petSids);
        if (const auto* kind = item->as<SoulStone>()) {
            const auto& row = kind->row();
            named.insert(named.end(), {row.groupTargetSid, row.shTargetSid, row.demoteSid, row.refiningStoneId});
            // Suits are not items and have their own lookup, so they are checked here and not put
            // into the list.
            for (const int suit : row.suitCandidates) EXPECT_TRUE(tables.findSuitAttribute(suit));
        }
        // A sid of 0 means that the row names nothing, for example no next level; any other must
        // be found.
        for (const int sid : named) EXPECT_TRUE(sid == 0 || tables.find(sid)) << sid;

        // A weapon whose skills field is 0 has no skill to show. For the others a missing skill
        // must stop the test before it is dereferenced.
        if (const auto* weapon = item->as<Weapon>(); weapon && weapon->row().skills != 0) {
            const EquipSkill* skill = weapon->getSkill();
            ASSERT_TRUE(skill);
            expectShown(skill->name, skill->description, skill->imageName);
        }
        if (const auto* kind = item->as<AddBuffProp>()) {
            const Buff* buff = tables.findBuff(kind->row().buffSid);
            ASSERT_TRUE(buff);
            expectShown(buff->name, buff->description, buff->icon);
        }
    }
}

TEST_F(SampleItemsTest, ThePetsOfTheStandInHaveTheirGrowthSkillsAndWears) {
    for (const ServerPet& held : ServerPlayer().pets) {
        SCOPED_TRACE(held.name);
        // The record is read by the same way as for other items; a pet is a prop of its own kind.
        const Ref<Prop> item = readWhole(held.sid, held.record());
        ASSERT_TRUE(item);
        const Pet& pet = *item->as<Pet>();
        EXPECT_GT(pet.getAttributes().life, 0);
        EXPECT_TRUE(pet.getDefaultSkill() && pet.getAdvancedSkillBuf());
        // Compares two truths: a pet at stage 0 must have no advanced animation, and one at a
        // higher stage must have it.
        EXPECT_EQ(pet.getAdvancedPetAniRes() != nullptr, held.stage > 0);
        // Only the numbers are compared here. That the skills are known ones shows below, where
        // each needs its texts and icon.
        EXPECT_EQ(pet.passiveSkills.size(), held.passiveSkills.size());
        EXPECT_EQ(pet.activeSkills.size(), held.activeSkills.size());
        EXPECT_EQ(pet.wears.size(), held.wears.size());
        for (const auto& skill : pet.passiveSkills) expectShown(skill.name, skill.description, skill.icon);
        for (const auto& skill : pet.activeSkills) expectShown(skill.name, skill.description, skill.icon);
    }
}

}  // namespace
}  // namespace game
