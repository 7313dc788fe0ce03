/*
 * Builds the treasury's attack page: a list of goods above, and below it the catapult with buttons
 * for an expedition and a fight. An expedition passes a check of the player's funds and a question
 * before the request goes to TreasureManager. The manager also decides whether the expedition
 * button is enabled, and the panel asks it again whenever its queue or the end of a request is
 * reported.
 */
#include "activities/treasury/TreasureAttackPanel.h"

#include "activities/treasury/TreasureManager.h"
#include "activities/treasury/TreasureWidgets.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/Wallet.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

// Unlike the shops, the treasury also takes gold and feats, which the player's record calls merit.
int fundsForTreasury(BuyType currency) {
    if (currency == BuyType::gold) return ownPlayer().gold.amount;
    return currency == BuyType::feat ? ownPlayer().merit : Wallet::balance(currency);
}

}  // namespace

TreasureAttackPanel::TreasureAttackPanel() {
    const TreasuryImages images;
    auto& manager = TreasureManager::shared();
    add(make<Sprite>("treasure_subtitle_bkjxg.png"), {.at = {405, 474}});
    add(treasuryGoodsList(210, TreasuryShop::shows), {.at = {23, 242}, .anchor = {0, 0}});

    add(make<Sprite>("treasure_subtitle_tsc.png"), {.at = {405, 214}});
    auto& box = addPanel(*this, "treasure_ellipse_3.png", {15, 14, 780, 176});
    box.add(make<Sprite>("toushiche.png"), {.at = {100, 88}});
    // With no treasure known, the text and the price are left out but both buttons are still
    // added, so askForExpedition has to test for null itself.
    if (const Treasure* treasure = manager.getTreasure()) {
        box.add(make<Sentence>(treasure->catapultDescription, TextStyle{.box = {320, 0}}),
                {.at = {200, 160}, .anchor = {0, 1}});
        box.add(treasuryPriceTag(treasure->expedition), {.at = {216, 30}});
    }

    auto& menu = box.add(make<Menu>());
    mExpedition = &menu.addItem({"treasure_btn_expedition.png", {}, "treasure_btn_expedition_dis.png"},
                                {.at = {655, 126}}, slot<&TreasureAttackPanel::askForExpedition>(this));
    // Needs mExpedition, so it can only run after the item has been added.
    updateExpedition();
    // This button calls the manager directly, with no question first.
    menu.addItem("treasure_btn_start_fight.png", {.at = {655, 50}},
                 slot<&TreasureManager::requestAttackTreasure>(&manager));
    observe<&TreasureAttackPanel::updateExpedition>(TreasureManager::kQueue);
    observe<&TreasureAttackPanel::updateExpedition>(PendingRequest::kEnded);
}

void TreasureAttackPanel::askForExpedition() {
    // Looked up at each tap instead of being kept, so the price compared is the current one.
    const Treasure* treasure = TreasureManager::shared().getTreasure();
    if (!treasure) return;
    // Funds equal to the price are enough: 500 against a price of 500 goes on to the question.
    if (fundsForTreasury(treasure->expedition.currency) < treasure->expedition.amount)
        return PopHintBaseView::showMessage(text("TXT_TREA_BAOKU_05"));
    AlertView::ask({.message = text("TXT_TREA_BAOKU_04")}, slot<&TreasureAttackPanel::sendExpedition>(this));
}

void TreasureAttackPanel::sendExpedition() {
    TreasureManager::shared().requestExpeditionTSC();
    // Sets the button by the manager's state right after the request, without waiting for a
    // notification.
    updateExpedition();
}

void TreasureAttackPanel::updateExpedition() {
    mExpedition->setEnabled(TreasureManager::shared().canSendExpedition());
}

}  // namespace game
