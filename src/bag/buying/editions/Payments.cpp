#include "bag/buying/editions/Payments.h"

#include <fmt/core.h>

#include <algorithm>
#include <utility>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/system/Protection.h"
#include "session/CommonManage.h"
#include "ui/popups/PopHintBaseView.h"

namespace game::Payments {

namespace {

constexpr std::string_view kBetweenReceipts = "|nextReceipt|";

std::vector<std::string> loadReceipts(const std::string& key) {
    return splitString(unprotect(Utils::getGameData(key)), kBetweenReceipts);
}

void saveReceipts(const std::string& key, const std::vector<std::string>& receipts) {
    Utils::savaGameData(key, protect(joinStrings(receipts, kBetweenReceipts)));
}

void storeReceipt(const std::string& key, const std::string& receipt) {
    auto receipts = loadReceipts(key);
    receipts.push_back(receipt);
    saveReceipts(key, receipts);
}

// Only one: two payments may report the same.
void eraseReceipt(std::vector<std::string>& receipts, const std::string& receipt) {
    const auto found = std::ranges::find(receipts, receipt);
    if (found != receipts.end()) receipts.erase(found);
}

// It outlives the logout.
class LatePayment : public Keeper<LatePayment> {
  public:
    LatePayment() { observe<&LatePayment::hear>("EVENT_GAME_PURCHASE_RESUALT"); }

    std::function<void(const std::string&)> keep;

  private:
    void hear(Object* result) {
        const auto keepThis = std::exchange(keep, nullptr);
        if (!keepThis || ChargeManager::existing()) return;
        const std::string* told = unbox<std::string>(result);
        keepThis(told ? *told : std::string());
    }
};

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

void keepIfLoggedOut(std::function<void(const std::string&)> keep) {
    LatePayment::shared().keep = std::move(keep);
}

Receipts::Receipts(Send sendOne, std::string key) : mSend(sendOne), mKey(std::move(key)) {}

void Receipts::expect() const {
    keepIfLoggedOut([payersKey = key()](const std::string& receipt) { storeReceipt(payersKey, receipt); });
}

bool Receipts::send(const std::string& receipt) {
    storeReceipt(key(), receipt);
    return request(receipt);
}

void Receipts::sendAgain() {
    auto receipts = loadReceipts(key());
    for (const std::string& sent : mAwaited) eraseReceipt(receipts, sent);
    for (const std::string& receipt : receipts) request(receipt);
}

void Receipts::dropOldest() {
    if (mAwaited.empty()) return;
    auto receipts = loadReceipts(key());
    eraseReceipt(receipts, mAwaited.front());
    mAwaited.erase(mAwaited.begin());
    saveReceipts(key(), receipts);
}

bool Receipts::request(const std::string& receipt) {
    if (!mSend(receipt)) return false;
    mAwaited.push_back(receipt);
    return true;
}

std::string Receipts::key() const {
    return mKey.empty() ? fmt::format("ChargeUnokServer_{}_{}", CommonManage::shared().serverId, ownPlayer().uid)
                        : mKey;
}

}  // namespace game::Payments
