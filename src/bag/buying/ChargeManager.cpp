/*
 * Links the payment platform, the receipts and the server's replies with a replaceable strategy.
 * The platform's results go to the strategy as text with a verdict from its receipt form. Server
 * replies go to the receipts first, then to the strategy, and only then to the standard message.
 * Both paths and resumePurchases() use mStrategy unchecked, so setStrategy() has to come before
 * them.
 */
#include "bag/buying/ChargeManager.h"

#include "bag/buying/ChargeViews.h"
#include "bag/buying/Receipts.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

ChargeManager::ChargeManager()
    : Keeper("chargeRecvBuffer", Polling{.posts = false}), makeChargeView([] { return make<ChargeViewDefault>(); }) {
    for (const int command : {ChargeStrategy::kCreditReply, 3025, 3027, 3651, 3727, 3912, 3915, 3917, 5041}) {
        on<&ChargeManager::onNetworkCommunication>(command);
    }
    observe<&ChargeManager::onRechargeResualt>(ChannelManager::kPaid);
    observe<&ChargeManager::onRechargeCancelOrFail>(ChannelManager::kPaymentFailed);
}

bool ChargeManager::isOpenCharge() {
    return toInt(ServerSwitches::getValueByKey("BUY_SWITCH")) == 1;
}

void ChargeManager::setStrategy(Ref<ChargeStrategy> strategy) {
    mStrategy = std::move(strategy);
    Receipts::shared().setForm(mStrategy->receiptForm());
}

void ChargeManager::resumePurchases() {
    Receipts::shared().sendAgain();
    mStrategy->resumePurchases();
}

void ChargeManager::showChargeView() {
    if (chargeView()) return;
    // A closed window no longer counts, so each opening builds a new one.
    const Ref<PopViewBase> view = makeChargeView();
    view->show();
    mView = view;
}

PopViewBase* ChargeManager::chargeView() const {
    return mView && mView->isOnStage() ? mView.get() : nullptr;
}

void ChargeManager::showWaitingView() {
    constexpr float kLongestWait = 30;
    if (chargeView()) LoadingPopView::showLoading({}, kLongestWait);
}

void ChargeManager::hideWaitingView() {
    if (chargeView()) LoadingPopView::hideLoading();
}

// The player's new number of diamonds comes in another reply, like every change of his money.
void ChargeManager::onNetworkCommunication(PackageUnit& in) {
    Receipts::shared().readAnswer(in);
    // Receipts has been given the same packet to read, so the strategy must start again from its
    // beginning.
    in.rewind();
    // The strategy may take over any reply; of those left, only the credit reply has a standard
    // treatment.
    if (mStrategy->onServerRespond(in) || in.command != ChargeStrategy::kCreditReply) return;
    const bool isCredited = in.readByte() == kSuccess;
    if (isCredited) post(kRecharged);
    PopHintBaseView::showMessage(text(isCredited ? "TXT_MALL_SUPPLEMENT_SUCCESS" : "TXT_MALL_SUPPLEMENT_FAILED"));
}

void ChargeManager::onRechargeResualt(Object* result) {
    const std::string* told = unbox<std::string>(result);
    const std::string_view text = told ? *told : std::string_view();
    const ReceiptForm* form = mStrategy->receiptForm();
    // Without a form there is nothing to test the text against, so the strategy is told true.
    mStrategy->onSdkRespond(!form || form->takes(text), text);
}

}  // namespace game
