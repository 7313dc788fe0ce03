/*
 * Checks the bytes that bag and pet requests put on the wire. Each case pairs a main number, a
 * sub-number and the body's typed fields with a lambda that calls the sender, and hands them to
 * expectRequest. The bag cases share 8500 and a fresh login before each; the pet cases run in one
 * login and use both 2020 and 8500.
 */
#include "bag/pets/PetManager.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

using RequestsTest = BagTest;

TEST_F(RequestsTest, OfTheBagHaveTheirFieldsInOrder) {
    using enum PackType;
    const auto expect = [this](int number, const Fields& body, const std::function<void()>& send) {
        logIn();  // a new login ends what is pending: only one request of the smithy may be
        expectRequest(8500, number, body, send);
    };
    expect(8505, {i8(4), i16(7)}, [] { bag().sendUseProp(pet, 7); });
    expect(8507, {i8(1), i16(7), i8(2), i16(8)}, [] { bag().sendMoveProp(equipment, 7, depositBox, 8); });
    expect(8511, {i16(7), i16(2)}, [] { bag().sendPutOnEquipment(7, 2); });
    expect(8512, {i16(2), i16(7)}, [] { bag().sendTakeOffEquipment(2, 7); });
    // The texts follow their count as one byte, here 2. The non-ASCII text makes the case cover
    // encoding too.
    expect(8515, {i8(0), i16(7), i8(2), "Ẩn", "b"}, [] { bag().sendUseProp(items, 7, {"Ẩn", "b"}); });
    expect(8518, {i8(3), i16(7), i8(2), i16(-1)}, [] { bag().sendRenewal(worn, 7, RenewalCurrency::point, -1); });
    expect(8525, {i16(7), i8(2), i16(1), i16(2), i16(-1), i16(9)}, [] { bag().sendStrongthen(7, {1, 2}, -1, 9); });
    expect(8532, {i8(0), i16(7), i16(300)}, [] { bag().sendSplit(items, 7, 300); });
    expect(8536, {i8(3), i16(2), i8(0), i16(8)}, [] { bag().sendLevelUp(worn, 2, items, 8); });
    expect(8546, {i8(1), i16(7), i16(8), i8(2)}, [] { bag().sendGemInlay(equipment, 7, 8, 2); });
}

TEST_F(RequestsTest, OfPetsHaveTheirFieldsInOrder) {
    auto& pets = PetManager::shared();
    const auto pet = make<Pet>(std::make_shared<PetRow>());
    pet->uid = 70;
    PetSkillInitiative skill;
    skill.sid = 9;
    // The two lists are counted differently: the uids by an i16, the pairs by a full int. Swapping
    // the widths would shift the fields behind them.
    expectRequest(2020, 10005, {70, i16(2), 71, 72, 1, 600, 3}, [&] { pets.sendPetDevour(70, {71, 72}, {{600, 3}}); });
    expectRequest(2020, 10009, {70}, [&] { pets.requestPetSkillWithPet(*pet); });
    expectRequest(2020, 10060, {70, 9}, [&] { pets.requestRefreshSkill(skill, *pet); });
    expectRequest(8500, 8743, {i16(7), i16(2), 70}, [&] { pets.sendPetWearEquipmentWithSrcIndex(7, 2, *pet); });
    expectRequest(8500, 8744, {i16(2), i16(7), 70}, [&] { pets.sendPetTakeOffEquipmentWithSrcIndex(2, 7, *pet); });
}

}  // namespace
}  // namespace game
