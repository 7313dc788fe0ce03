/*
 * Spreads the loading of a fight over numbered steps and leads the camera past the players at the
 * opening. The places for that sweep are collected while the roster is applied, before
 * updateInitSwitchPlayer first runs, because an empty list ends the opening at once. Steps and
 * faces of players come straight from NetWork to the slots set in the constructor.
 */
#include "battle/fight/FightManage.h"

#include <algorithm>

#include "battle/fight/Fight.h"
#include "battle/records/FightNews.h"
#include "core/network/NetWork.h"
#include "engine/system/Sound.h"
#include "social/chat/bubbles/ChatDialogManager.h"

namespace game {

namespace {

constexpr const char* kSoundsOfControls[] = {"sfx_move.ogg",   "sfx_charging.ogg", "sfx_chargend.ogg",
                                             "sfx_angle.ogg",  "sfx_time.ogg",     "sfx_timeup.ogg",
                                             "sfx_turnme.ogg", "sfx_useskill.ogg"};

}  // namespace

FightManage::FightManage(Fight& fight) : mFight(fight) {
    NetWork::shared().setReceiver(51, slot<&FightManage::setMoveParam>(this));
    NetWork::shared().setReceiver(184, slot<&FightManage::setPlayerExpress>(this));
}

FightManage::~FightManage() {
    for (const char* sound : kSoundsOfControls) Sound::shared().unloadEffect(sound);
}

void FightManage::loadFightResource(int step) {
    mFight.field.loadMap(step);
    // The map and the displays get every step and pick their own work from it; the parts below
    // each belong to one step.
    mFight.hud.loadFightResource(step);
    if (step == 0) {
        // The fighters must already be there at step 0, or they get no indicator from this loop.
        for (const auto& player : mFight.fighters.players()) player->addRoleIndicator();
        for (const auto& monster : mFight.fighters.monsters().all()) monster->addRoleIndicator();
    } else if (step == 4) {
        mFight.controls.loadFightOperatorUI();
    } else if (step == 5) {
        letFightersSpeak();
    } else if (step == 6) {
        for (const char* sound : kSoundsOfControls) Sound::shared().loadEffect(sound);
    }
}

void FightManage::letFightersSpeak() {
    constexpr int kBubbleOrder = 10000;
    ChatDialogManager::shared().setRoleChatMessageLayer(&mFight.field.layer(), kBubbleOrder);
}

void FightManage::addInitSwitchPlayer(Point place) {
    // Keeps the list sorted by x: with stops at 300 and 700, a place at 500 goes between them.
    mSweep.insert(std::ranges::lower_bound(mSweep, place.x, {}, &Point::x), place);
}

// To be called repeatedly. One call sends the camera to the first stop, which takes 600 ms; a call
// after 1600 ms drops that stop, so the camera rests there for about a second. The next call
// starts the next move.
void FightManage::updateInitSwitchPlayer() {
    if (mSweepTime.hasPassed(1600)) {
        mSweepTime.stop();
        mSweep.pop_front();
    } else if (!mSweepTime.isRunning() && !mSweep.empty()) {
        mFight.field.camera().moveCameraCenterToByTime(mSweep.front(), 600);
        mSweepTime.start();
    }
    // Holds in the same call that drops the last stop.
    if (mSweep.empty()) mFight.state.setProcess(FightProcess::idle);
}

void FightManage::setMoveParam(PackageUnit& in) {
    const PlayerStep step = readPlayerStep(in);
    PlayerFighter* player = mFight.fighters.getPlayer(step.uid);
    if (player && !in.isCut()) player->setTargetPos(step.place, step.face);
}

void FightManage::setPlayerExpress(PackageUnit& in) {
    // The uid must be read before the expression, even if nobody has it.
    PlayerFighter* player = mFight.fighters.getPlayer(in.readInt());
    const int expression = in.readByte();
    if (player && !in.isCut()) player->addExpressToLayer(expression);
}

}  // namespace game
