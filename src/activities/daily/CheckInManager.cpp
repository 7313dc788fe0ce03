/*
 * Keeps the player's place in the series and passes it on: readDay() stores the day and has the
 * hall show the icon, while readResult() clears the day and, after a success, takes the icon away.
 */
#include "activities/daily/CheckInManager.h"

#include "core/Table.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

const Column<CheckIn> kCheckInColumns[] = {{"awardSid", &CheckIn::awardSid},
                                           {"medal", &CheckIn::medal},
                                           {"gifts", &CheckIn::gifts},
                                           {"money", &CheckIn::money}};

}  // namespace

CheckInManager::CheckInManager()
    : Keeper("signInMedalRecvBuffer", Polling{.posts = false}), awards(loadRows("SignIn.bin", kCheckInColumns)) {
    on<&CheckInManager::readResult>(9027);
    on<&CheckInManager::readDay>(9029);
}

void CheckInManager::requestCanCheckIn() {
    SendablePack(9989, 9028).send();
}

void CheckInManager::sendCheckIn() {
    mSignIn->send(SendablePack(9989, 9026));
}

void CheckInManager::readResult(PackageUnit& in) {
    // Cleared before the result is read, so after a failed sign-in too day() is 0 until readDay()
    // runs again.
    mDay = 0;
    if (in.readByte() != kSuccess) return;
    onOffer(false);
    PopHintBaseView::showMessage(text("TXT_VIP_SIGN_SUCCESS"));
}

void CheckInManager::readDay(PackageUnit& in) {
    mDay = in.readByte();
    onOffer(true);
}

}  // namespace game
