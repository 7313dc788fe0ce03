/*
 * Asks through an AlertView and checks the funds after the player has agreed, so that what he has
 * at that moment counts.
 */
#include "bag/buying/ConsumeAlert.h"

#include "bag/buying/Wallet.h"
#include "core/Texts.h"
#include "ui/popups/AlertView.h"

namespace game {

void ConsumeAlert::show() {
    const Alert question{.message = fill(text("TXT_MAIL_TIPS_SPEND_DIAMOND"), {{"/d", mCost}})};
    AlertView::ask(question, slot<&ConsumeAlert::confirm>(this))->setUserObject(this);  // the alert keeps this alive
}

void ConsumeAlert::confirm() {
    if (Wallet::checkFunds(BuyType::point, mCost)) mOnConfirmed();
}

}  // namespace game
