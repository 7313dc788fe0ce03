#include "activities/practice/WarriorTrainingMgr.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/network/SendablePack.h"

namespace game {

WarriorTrainingMgr::WarriorTrainingMgr() : Keeper(kQueue, Polling{.takesAll = true}) {
    on<&WarriorTrainingMgr::getTrainingInfo>(6101);
    mTraining->onSilence(slot<&WarriorTrainingMgr::askAfterSilence>(this));
}

int WarriorTrainingMgr::sidOf(Item item) {
    constexpr const char* kSwitches[] = {"TRAIN_ATTRIBUTE_PROP_SID", "TRAIN_ATTRIBUTE_SENIOR_PROP_SID",
                                         "CHANGE_TRAIN_ATTRIBUTE_PROP_SID"};
    return toInt(ServerSwitches::getValueByKey(kSwitches[static_cast<int>(item)]));
}

int WarriorTrainingMgr::heldCount(Item item) {
    return PackManage::shared().findPropCount(sidOf(item), PackType::items);
}

void WarriorTrainingMgr::requestTrainingInfoFromServer() {
    mInfo->begin();
    SendablePack(6100, 6104).send();
}

void WarriorTrainingMgr::requestChangeAttributeFromServer() {
    mTraining->send(SendablePack(6100, 6102));
}

void WarriorTrainingMgr::requestTrainingByType(Kind kind) {
    mTraining->send(SendablePack(6100, 6103).writeByte(static_cast<int>(kind)));
}

// Without an answer it is unknown whether the player has trained. No further training before the state has come.
void WarriorTrainingMgr::askAfterSilence() {
    seniorAllowance = diamondAllowance = 0;
    requestTrainingInfoFromServer();
    post(kQueue, this);
}

void WarriorTrainingMgr::getTrainingInfo(PackageUnit& in) {
    // The state answers a question for it and also a training. Each state that comes ends one of the two.
    (mInfo->isAwaited() ? mInfo : mTraining)->answer();
    masterType = in.readByte();
    trainingExp = in.readInt();
    diamondAllowance = in.readSignedShort();
    seniorAllowance = in.readSignedShort();
    auto values = readNumbers(in, in.readSignedByte(), &PackageUnit::readByte);

    attributeTypes = {masterType};
    for (int type = 0; const AttributeType& attribute : kAttributeTypes) {
        ownPlayer().training.*attribute.value = values[type];
        if (type != masterType) attributeTypes.push_back(type);
        ++type;
    }
    PlayerManage::shared().updateSelfPlayerInfo();
}

}  // namespace game
