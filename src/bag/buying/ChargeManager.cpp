#include "bag/buying/ChargeManager.h"

#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kCreditReply = 5003, kCredited = 125;

}  // namespace

ChargeManager::ChargeManager() : Keeper("chargeRecvBuffer", Polling{.posts = false}) {
    for (const int command : {kCreditReply, 3025, 3027, 3651, 3727, 3912, 3915, 3917, 5041}) {
        on<&ChargeManager::onNetworkCommunication>(command);
    }
    observe<&ChargeManager::onRechargeResualt>("EVENT_GAME_PURCHASE_RESUALT");
    observe<&ChargeManager::onRechargeCancelOrFail>("EVENT_GAME_PURCHASE_FAIL");
}

bool ChargeManager::isOpenCharge() {
    return toInt(ServerSwitches::getValueByKey("BUY_SWITCH")) == 1;
}

// The diamonds themselves come as any change of the player's money does.
void ChargeManager::onNetworkCommunication(PackageUnit& in) {
    if (mStrategy->onServerRespond(in) || in.command != kCreditReply) return;
    const bool isCredited = in.readByte() == kCredited;
    if (isCredited) post(kRecharged);
    PopHintBaseView::showMessage(text(isCredited ? "TXT_MALL_SUPPLEMENT_SUCCESS" : "TXT_MALL_SUPPLEMENT_FAILED"));
}

void ChargeManager::onRechargeResualt(Object* result) {
    const std::string* told = unbox<std::string>(result);
    mStrategy->onSdkRespond(true, told ? *told : std::string_view());
}

}  // namespace game
