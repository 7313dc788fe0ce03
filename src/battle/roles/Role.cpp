/*
 * Moves a fighter down through the terrain mask, leans him to the slope, counts his health and
 * shows his name and health bar. checkAutoFallDown() decides whether he falls, and autoFallDown()
 * then carries the fall on by one tick per call until it returns false.
 * addRoleInfoSpritesToLayer() has to run before paintRoleInfoSprites(), which places the nodes
 * that the first one creates.
 */
#include "battle/roles/Role.h"

#include <algorithm>
#include <cmath>

#include "core/SearchPaths.h"
#include "engine/scene/ProgressBar.h"
#include "session/GameRoom.h"
#include "social/chat/bubbles/ChatDialogManager.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

float percentOf(int value, int maximum) {
    // The product is formed in float, so 1 of 8 gives 12.5 and not 12. A maximum of 0 gives an
    // empty bar instead of a division by zero.
    return maximum > 0 ? std::clamp(100.0f * static_cast<float>(value) / static_cast<float>(maximum), 0.0f, 100.0f) : 0;
}

Role::Role(Battlefield& field, int uid, bool isFriend) : mField(field), mUid(uid), mIsFriend(isFriend) {}

Role::~Role() {
    for (const auto& node : mNodes) node->remove();
}

void Role::checkAutoFallDown() {
    if (mHp > 0) mIsFalling = !isOffMap() && mField.mask().isFree(mPosition + Point{0, 1});
}

bool Role::autoFallDown() {
    const auto bottom = static_cast<float>(mField.mask().height());
    bool falls = true;
    for (int i = 0; i < kStepHeight && falls; ++i) {
        // One point at a time, so that thin ground isn't jumped over. At the bottom of the map he
        // is put exactly on its height, which makes isOffMap() true and ends the fall.
        const Point below = mPosition + Point{0, 1};
        falls = below.y < bottom && mField.mask().isFree(below);
        if (falls || below.y >= bottom) mPosition.y = std::min(below.y, bottom);
    }
    // Otherwise checkArriveTarget() could stay false after a fall.
    mTarget.y = mPosition.y;
    return mIsFalling = falls;
}

void Role::updateBlood(int value, BloodChange change) {
    // In 64 bits the sum can't overflow. With 30 health, damage of 50 gives -20 and so leastHp(),
    // but damage of 30 gives exactly 0.
    const std::int64_t changed = std::int64_t{mHp} + (change == BloodChange::heal ? 1 : -1) * std::int64_t{value};
    const std::int64_t capped = std::min<std::int64_t>(changed, mMaxHp);
    mHp = capped < 0 ? leastHp() : static_cast<int>(capped);
}

void Role::setIsCorbet(bool hidden) {
    mIsHidden = hidden;
    mStates.setShown(!hidden);
    if (hidden) ChatDialogManager::shared().removeNPCMessage();
}

Point Role::tilted(Point offset) const {
    const float sine = std::sin(mTilt), cosine = std::cos(mTilt);
    return mPosition + Point{offset.x * cosine - offset.y * sine, offset.x * sine + offset.y * cosine};
}

void Role::leanToGround(std::span<const int> probes, int whenSunk) {
    constexpr float kSteepest = 1.0471976f;
    const TerrainMask& mask = mField.mask();
    const bool facesLeft = mFace == Face::left;
    const auto behind = [&](int distance) { return tilted({static_cast<float>(facesLeft ? distance : -distance), 0}); };
    if (behind(probes[0]).y >= static_cast<float>(mask.height())) return;

    // The fighter's back sinks until it meets the ground, or rises until it is clear of it.
    const bool sinks = mask.isFree(behind(probes[0]));
    // Since y grows downward, a positive step lowers what lies to the right: the back of a fighter
    // who faces left.
    const float step = sinks == facesLeft ? kRadiansPerDegree : -kRadiansPerDegree;
    while (std::abs(mTilt) <= kSteepest) {
        mTilt += step;
        // Goes on while all probes are as the nearest test found them at the start; the first that
        // differs ends the turning.
        if (std::ranges::all_of(probes, [&](int probe) { return mask.isFree(behind(probe)) == sinks; })) continue;
        if (sinks) mTilt += static_cast<float>(facesLeft ? -1 : whenSunk) * kRadiansPerDegree;
        return;
    }
    mTilt = std::clamp(mTilt, -kSteepest, kSteepest);
}

void Role::addRoleInfoSpritesToLayer(std::string_view name, int order) {
    const ResPath images("UI/Game");
    const bool isBlue = mIsFriend && GameRoom::shared().roomType != RoomType::winner;
    const Place place{.anchor = {0, 0}, .order = order};
    mName = &addToLayer(make<CCLabelShadowEx>(name, TextStyle{.font = "Helvetica", .size = 20}), place);
    mName->setColor(isBlue ? Color{10, 10, 255} : Color{255, 10, 10});
    outlineTexts(*mName, kWhite);
    mBarBackground = &addToLayer(make<Sprite>("ic_player_blood_bg.png"), place);
    mBar = &addToLayer(make<ProgressBar>(isBlue ? "ic_player_blood_blue.png" : "ic_player_blood_red.png"), place);
    for (Node* part : std::initializer_list<Node*>{mName, mBarBackground, mBar}) part->setVisible(false);

    ChatDialogManager::shared().setRoleChatMessageLayer(&mField.layer(), 100);
    ChatDialogManager::shared().setChatMessageFont("Helvetica", 21);
}

void Role::paintRoleInfoSprites(Point name, Point bar) {
    mName->setVisible(!mIsHidden);
    mName->setPosition(name);
    for (Node* part : {mBarBackground, static_cast<Node*>(mBar)}) {
        part->setVisible(!mIsHidden && mHp > 0);
        part->setPosition(bar);
    }
    mBar->setPercent(percentOf(mHp, mMaxHp));
}

void Role::leaveMap() {
    removeRoleIndicator();
    ChatDialogManager::shared().removeChatMessage(mUid);
    ChatDialogManager::shared().removeNPCMessage();
}

BubbleSpeaker Role::asSpeaker() {
    // The lambda holds a bare pointer to the fighter, so it may be called only while he exists.
    return {mUid, this, [this] { return onScreen(); }};
}

}  // namespace game
