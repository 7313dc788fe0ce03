#include "bag/buying/Receipts.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/platform/ChannelManager.h"
#include "engine/system/Protection.h"
#include "session/CommonManage.h"

namespace game {

namespace {

// How often a refused receipt is sent again. After that it stays stored, but is not sent any more.
constexpr int kFurtherTries = 3;
constexpr const char* kPayerKey = "ChargePayer";
// Each list of receipts has a second one beside it, with who has paid each receipt and how often it was refused.
constexpr const char *kNotes = "_payers", *kBetweenNotes = ",", *kInNote = "_";

}  // namespace

bool ReceiptForm::takes(std::string_view result) const {
    return parts == 0 || splitString(result, kJavaToVora).size() == parts;
}

Receipts::Receipts() {
    const auto noted = splitString(Utils::getGameData(kPayerKey), kVoraToJava);
    if (noted.size() > 1) mPayer = {toInt(noted[0]), toInt(noted[1])};
    if (noted.size() > 2) mOrder = noted[2];
    observe<&Receipts::onPurchaseBegins>(ChannelManager::kPurchaseBegins);
    observe<&Receipts::onPaid>(ChannelManager::kPaid);
}

void Receipts::setForm(const ReceiptForm* form) {
    mForm = form;
    mAwaited.clear();
    storeWaiting();
}

// ---- a payment

void Receipts::onPurchaseBegins(Object* info) {
    if (!mForm) return;
    const std::string* order = mForm->isOrder ? unbox<std::string>(info) : nullptr;
    mPayer = playerHere();
    mOrder = order ? *order : std::string();
    Utils::savaGameData(kPayerKey,
                        joinStrings({std::to_string(mPayer.server), std::to_string(mPayer.role), mOrder}, kVoraToJava));
}

void Receipts::onPaid(Object* result) {
    if (!mForm && !mPayer.isKnown()) return;  // the edition has no receipts, or there was no payment yet
    const std::string* told = unbox<std::string>(result);
    const bool isOrder = mForm ? mForm->isOrder : !mOrder.empty();
    // A payment for which no player is noted belongs to the one who is logged in, or else to the next one.
    const Receipt receipt{isOrder ? mOrder : told ? *told : std::string(), mPayer.isKnown() ? mPayer : playerHere()};
    if (isOrder && mOrder.empty()) return;
    if (mForm && !mForm->takes(receipt.text)) return;
    mUnstored.push_back(receipt);
    storeWaiting();
    if (mForm && receipt.payer.isKnown() && receipt.payer == playerHere()) request(receipt.text);
}

void Receipts::storeWaiting() {
    if (!mForm) return;
    for (Receipt& receipt : mUnstored) {
        if (!receipt.payer.isKnown()) receipt.payer = playerHere();
    }
    std::erase_if(mUnstored, [this](const Receipt& receipt) {
        if (!mForm->takes(receipt.text)) return true;  // the result came before the form was known
        if (!receipt.payer.isKnown()) return false;
        const std::string key = keyOf(receipt.payer);
        List stored = load(key);
        stored.push_back(receipt);
        if (!save(key, stored)) return false;
        if (mForm->onStored) mForm->onStored();
        return true;
    });
}

// ---- the server

void Receipts::request(const std::string& receipt) {
    if (mForm->takes(receipt) && mForm->send(receipt)) mAwaited.push_back(receipt);
}

void Receipts::sendAgain() {
    if (!mForm) return;
    storeWaiting();
    const Payer player = playerHere();
    List receipts = load(keyOf(player));
    receipts.insert(receipts.end(), mUnstored.begin(), mUnstored.end());
    std::vector<std::string> due;
    for (const Receipt& each : receipts) {
        const bool isAwaited = std::ranges::find(mAwaited, each.text) != mAwaited.end();
        if (each.isOf(player) && each.refusals <= kFurtherTries && !isAwaited) due.push_back(each.text);
    }
    if (!mForm->sendAll) {
        for (const std::string& receipt : due) request(receipt);
    } else if (!due.empty()) {
        mForm->sendAll(due);
    }
}

void Receipts::readAnswer(PackageUnit& in) {
    if (!mForm || in.command != mForm->confirmation) return;
    if (mForm->isOrder) return settle(in.readString(), true);
    const bool isCredited = in.readByte() == kSuccess;
    // While no receipt is awaited, the reply is about some other payment.
    if (in.isCut() || mAwaited.empty()) return;
    const std::string oldest = mAwaited.front();
    mAwaited.erase(mAwaited.begin());
    settle(oldest, isCredited || mForm->endsWhenRefused);
}

void Receipts::settle(const std::string& receipt, bool isDone) {
    // Settles only one receipt: two payments may have the same text.
    const auto settleIn = [&](List& receipts) {
        const auto last = std::ranges::find(receipts.rbegin(), receipts.rend(), receipt, &Receipt::text);
        if (last == receipts.rend()) return false;
        if (isDone) {
            receipts.erase(std::prev(last.base()));
        } else {
            ++last->refusals;
        }
        return true;
    };
    const std::string key = keyOf(playerHere());
    List stored = load(key);
    if (settleIn(stored)) {
        save(key, stored);
    } else {
        settleIn(mUnstored);
    }
}

// ---- the store

Receipts::Payer Receipts::playerHere() {
    const CommonManage* common = CommonManage::existing();
    const PlayerManage* players = PlayerManage::existing();
    return common && players ? Payer{common->serverId, players->getSelfUid()} : Payer{};
}

bool Receipts::isWaiting(const std::string& key) const {
    const Payer player = playerHere();
    return mForm && std::ranges::any_of(load(key), [&](const Receipt& each) { return each.isOf(player); });
}

std::string Receipts::keyOf(const Payer& payer) const {
    return mForm->key ? mForm->key : fmt::format("ChargeUnokServer_{}_{}", payer.server, payer.role);
}

Receipts::List Receipts::load(const std::string& key) const {
    const std::string stored = Utils::getGameData(key);
    const auto notes = splitString(Utils::getGameData(key + kNotes), kBetweenNotes);
    List receipts;
    for (std::string& text : splitString(mForm->isOrder ? stored : unprotect(stored), mForm->between)) {
        Receipt& receipt = receipts.emplace_back();
        receipt.text = std::move(text);
        const auto note = splitString(receipts.size() > notes.size() ? "" : notes[receipts.size() - 1], kInNote);
        if (note.size() != 3) continue;
        receipt.payer = {toInt(note[0]), toInt(note[1])};
        receipt.refusals = toInt(note[2]);
    }
    return receipts;
}

bool Receipts::save(const std::string& key, const List& receipts) const {
    std::vector<std::string> texts, notes;
    for (const Receipt& each : receipts) {
        texts.push_back(each.text);
        notes.push_back(fmt::format("{}{}{}{}{}", each.payer.server, kInNote, each.payer.role, kInNote, each.refusals));
    }
    const std::string joined = joinStrings(texts, mForm->between);
    const std::string stored = mForm->isOrder ? joined : protect(joined);
    // A list that can't be protected isn't stored, and doesn't overwrite the stored one.
    if (stored.empty() && !joined.empty()) return false;
    return Utils::savaGameData(key + kNotes, joinStrings(notes, kBetweenNotes)) && Utils::savaGameData(key, stored);
}

}  // namespace game
