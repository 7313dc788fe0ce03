/*
 * Holds the steps shared by the payment strategies: reading an order, turning the waiting wheel on
 * and off through the ChargeManager, and joining texts for the Java part.
 */
#include "bag/buying/editions/Payments.h"

#include "bag/buying/ChargeManager.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "ui/popups/PopHintBaseView.h"

namespace game::Payments {

std::optional<Order> readOrder(PackageUnit& in) {
    // Zero and negative codes are refusals. A cut reply also ends in fail().
    if (in.readSignedByte() > 0) {
        Order order{in.readString(), in.readInt()};
        if (!in.isCut()) return order;
    }
    fail();
    return {};
}

void showWaiting() {
    ChargeManager::shared().showWaitingView();
}

void hideWaiting() {
    ChargeManager::shared().hideWaitingView();
}

void fail() {
    hideWaiting();
    PopHintBaseView::showMessage(text("TXT_MALL_SUPPLEMENT_FAILED"));
}

std::string forJava(const std::vector<std::string>& texts) {
    return joinStrings(texts, kVoraToJava);
}

}  // namespace game::Payments
