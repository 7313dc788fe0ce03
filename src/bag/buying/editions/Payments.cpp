#include "bag/buying/editions/Payments.h"

#include <fmt/core.h>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/ChannelManager.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/system/Protection.h"
#include "session/CommonManage.h"
#include "ui/popups/PopHintBaseView.h"

namespace game::Payments {

namespace {

constexpr std::string_view kBetweenReceipts = "|nextReceipt|";

}  // namespace

std::optional<Order> readOrder(PackageUnit& in) {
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

Receipts::Receipts(Callback<const std::string&> send, std::string key) : mSend(std::move(send)), mKey(std::move(key)) {}

void Receipts::send(std::string_view receipt) {
    auto receipts = load();
    receipts.emplace_back(receipt);
    save(receipts);
    mSend(receipts.back());
}

void Receipts::sendAgain() {
    for (const std::string& receipt : load()) mSend(receipt);
}

void Receipts::dropOldest() {
    auto receipts = load();
    if (receipts.empty()) return;
    receipts.erase(receipts.begin());
    save(receipts);
}

std::string Receipts::key() const {
    return mKey.empty() ? fmt::format("ChargeUnokServer_{}_{}", CommonManage::shared().serverId, ownPlayer().uid)
                        : mKey;
}

std::vector<std::string> Receipts::load() const {
    return splitString(unprotect(Utils::getGameData(key())), kBetweenReceipts);
}

void Receipts::save(const std::vector<std::string>& receipts) const {
    Utils::savaGameData(key(), protect(joinStrings(receipts, kBetweenReceipts)));
}

}  // namespace game::Payments
