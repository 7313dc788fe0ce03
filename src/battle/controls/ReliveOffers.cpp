#include "battle/controls/ReliveOffers.h"

#include "actors/tables/PVEConfigManage.h"
#include "battle/hud/FightButton.h"
#include "battle/hud/FightHud.h"
#include "battle/roles/Fighters.h"
#include "core/network/SendablePack.h"
#include "session/GameRoom.h"

namespace game {

ReliveOffers::ReliveOffers(FightHud& hud) : mHud(hud), mButton(&add(make<FightButton>(HelpSigns::kReliveArea))) {
    mButton->addTarget(ButtonEvent::touchUpInside, slot<&ReliveOffers::sendWaitRelive>(this));
    setReliveBtnStatus(false);
    observe<&ReliveOffers::receiveDeadNotice>(PlayerFighter::kOwnPlayerDead);
}

bool ReliveOffers::isOwnPlayerDead() const {
    const PlayerFighter* self = mHud.fighters().self();
    return self && self->isDead();
}

void ReliveOffers::showReliveAlertView(const Relive& offer) {
    mPending = offer;
    if (!isOwnPlayerDead()) return;
    mPending.reset();
    if (const Ref<ReliveView> old = mShown.get()) old->dismiss();
    const auto view = make<ReliveView>(offer, mRevival);
    mShown = view;
    view->show();
}

void ReliveOffers::setReliveBtnStatus(bool on) {
    mHud.helpSigns().setReliveVisible(on);
    mButton->setVisible(on);
    mRevival->answer();  // the player has come back, or died anew
    // A player who has come back must not pay for it once more.
    if (const Ref<ReliveView> offer = on ? nullptr : mShown.get()) offer->dismiss();
}

void ReliveOffers::receiveDeadNotice() {
    // In a room without monsters mapId is the number of a map, and some stage may have the same number.
    const GameRoom& room = GameRoom::shared();
    const PVEConfig* stage = room.isMonsterFight() ? PVEConfigManage::shared().getPveConfig(room.mapId) : nullptr;
    const bool mayRelive = stage && stage->resurrection;
    setReliveBtnStatus(mayRelive);
    if (mayRelive && mPending) showReliveAlertView(Relive(*mPending));
}

void ReliveOffers::sendWaitRelive() {
    if (isOwnPlayerDead() && !mRevival->isPending()) mWish->send(SendablePack(3006, 3730));
}

}  // namespace game
