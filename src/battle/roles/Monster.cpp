/*
 * Runs one monster of a battle: its sheets, animation, facing, change of form and painting.
 * update() advances the states, the actions and the body, and paint() then places the body, the
 * name and the state icons. setMonsterAnim() translates an animation's number for the current form
 * and finds its sheet. A change of form begins with startChangeShow() and ends in endChangeShow(),
 * which update() calls once the animation is over and which settles what the server is told.
 */
#include "battle/roles/Monster.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/Texts.h"
#include "social/chat/bubbles/ChatDialogManager.h"

namespace game {

namespace {

constexpr int kLoopingAnimations[] = {1, 2, 10, 13, 18, 19, 31, 32, 37, 38, 43};
constexpr int kLeaningMonsters[] = {1145, 1150, 1156, 1171, 1406, 1506};
// The transformation of these monsters has no 56 of its own.
constexpr int kMonstersChangingAside[] = {1125, 1148, 1151, 1157};

bool isListed(int number, std::span<const int> list) {
    return std::ranges::find(list, number) != list.end();
}

// The result is never empty: without any file, one sheet with an empty texture takes the place, so
// the body always has something to show.
std::vector<Ref<Asprite>> loadMonsterRes(Battlefield& field, const MonsterLook& look) {
    std::vector<Ref<Asprite>> sheets;
    for (int file = 0; file < look.resourceNum; ++file) {
        sheets.push_back(field.sheet("gfx/Monster", fmt::format("Monster_{}_{}", look.resourceID, file)));
    }
    if (sheets.empty()) {
        gameLog.debug("loadMonsterRes failed sID:{} Type:{}", look.sid, look.resourceID);
        sheets.push_back(make<Asprite>(make<Texture>(Pixels{}), ""));
    }
    return sheets;
}

}  // namespace

Monster::Monster(Battlefield& field, int uid, int sid)
    : Role(field, uid, false),
      mSid(sid),
      mLook(MonsterConfig::shared().looks[sid]),
      mRotates(isListed(sid, kLeaningMonsters)),
      mSheets(loadMonsterRes(field, mLook)),
      mBody(make<Actor>(sheet(), -1)) {}

void Monster::orderFace(Face face) {
    constexpr int kDrift = 1, kTeleport = 2, kTeleportStrikes[] = {6, 18, 19};
    // During these moves and strikes the new face is only noted in newFace. For example,
    // movementKind 2 delays the turn for resourceID 11, but for another monster only if attackKind
    // is 6, 18 or 19.
    const bool turnsLater = turn.movementKind == kDrift || (turn.movementKind == kTeleport && mLook.resourceID == 11) ||
                            isListed(turn.attackKind, kTeleportStrikes);
    if (turnsLater) {
        newFace = face;
    } else {
        setMonsterFace(face);
    }
}

void Monster::autoRotate() {
    const int probe[] = {mBody->frameWidth() / 2};
    if (mRotates) leanToGround(probe, -1);
}

void Monster::addMonsterActorToLayer() {
    // A name means that the monster is in the layer already, so a second call changes nothing.
    // paint() comes last because it does nothing without a name.
    if (mName) return;
    addToLayer(mBody, {});
    autoRotate();
    addRoleInfoSpritesToLayer(mLook.name, 40);
    paint();
}

void Monster::setMonsterAnim(int animation) {
    const MonsterConfig& tables = MonsterConfig::shared();
    // Death is judged by the animation asked for, before a transformed monster's table replaces
    // the number.
    mIsShownDead = animation == MonsterAnim::kDie;
    mAnimation = isTransformed ? tables.getMonChangeAnim(mSid, animation) : animation;
    // The serial rises even when the same animation starts again, so a restart can be told from
    // one that is still running.
    ++mAnimationSerial;

    constexpr int kMissing = 0x10000;  // no sheet has this animation: it has ended from its start
    const auto file = static_cast<std::size_t>(tables.getMonAnimResID(mSid, mAnimation));
    const int index = tables.getMonAnim(mSid, mAnimation);
    // A file outside the sheets leaves mFile alone, and the next line then shows the missing
    // animation. With two sheets, file 2 does so, and so does -1, which becomes a huge number as
    // size_t.
    if (file < mSheets.size()) mFile = file;
    mBody->show(sheet(), file == mFile && index >= 0 ? index : kMissing);
    mBody->setPlay(isListed(mAnimation, kLoopingAnimations) ? Play::looping : Play::once);
}

void Monster::setMonsterAnimType(int animation) {
    // Being hurt doesn't interrupt animation 43; any other animation does.
    if (animation != MonsterAnim::kHurt || mAnimation != 43) setMonsterAnim(animation);
}

bool Monster::isMonsAniSpecialFrame(int animation) const {
    return mBody->step() == MonsterConfig::shared().getMonSpecialAnim(mSid, animation);
}

void Monster::setIsCorbet(bool hidden) {
    Role::setIsCorbet(hidden);
    mBody->setOpacity(hidden ? 0 : 255);
    hidden ? removeRoleIndicator() : addRoleIndicator();
}

void Monster::addRoleIndicator() {
    mField.miniMap().addRoleIndicator(mUid, markersOfMonster(monsterClass));
}

void Monster::paintChatMessageDialog(std::string_view key, ChatDialogType type) {
    say(text(key), type);
}

void Monster::say(std::string_view words, ChatDialogType type) {
    ChatDialogManager::shared().showChatMessage(words, asSpeaker(), type, {}, {0, static_cast<float>(mLook.monsterH)});
}

void Monster::update() {
    mStates.update();
    mActions.run();
    mBody->updateAnimation();
    // This check follows the animation's step, so a change ends in the same tick as its last
    // frame.
    if (mIsChanging && isAnimOver()) endChangeShow();
}

void Monster::startChangeShow() {
    const FightState& state = mField.state();
    mIsChanging = true;
    // Noted at the start, because the fight's process may be another one when the animation ends.
    mEndsPlayback = state.owesCompletion() && state.process() != FightProcess::shot;
}

void Monster::endChangeShow() {
    mIsChanging = false;
    // The form has to flip before the standing animation is set, since setMonsterAnim() chooses
    // its table by it. Animation 9 is left running, and a dead monster isn't made to stand.
    isTransformed = !isTransformed;
    if (mAnimation != 9) {
        isActive = false;
        if (!mIsShownDead) setMonsterAnim(MonsterAnim::kStand);
    }
    FightState& state = mField.state();
    state.isTransforming = false;
    const bool isTold = !isListed(mSid, kMonstersChangingAside);
    // If the change began within a playback that it has to end, the listed monsters do so only
    // when the process ends with its hits. Outside such a playback they report nothing.
    if (mEndsPlayback) {
        if (isTold || endsWithItsHits(state.process())) state.endPlayback();
    } else if (isTold) {
        // A transformation that a shot or a command has brought has a 56 of its own: servers may count on it.
        state.oweCompletion();
        state.sendAttackOnceComplete();
    }
}

void Monster::paint() {
    if (!mName) return;
    // The sheets of monsters look to the left.
    mBody->setPose({.anchor = {mFace == Face::left ? 0.0f : 1.0f, 0},
                    .angle = mTilt / kRadiansPerDegree,
                    .mirrored = mFace == Face::right,
                    .assembly = mRotates ? Assembly::bodyPart : Assembly::plain});
    const Point feet = onScreen();
    mBody->setPosition(feet);
    if (mLook.drawBloodBar) {
        const auto nameShift = static_cast<float>((mLook.monsterW - 42) / 2);
        paintRoleInfoSprites(feet + Point{-5 - nameShift, -45}, feet + Point{-21, -20});
    }
    constexpr int kIconSpacing = 30;
    // Centres the row of icons above the monster: three icons give 2 * 30 / 2 = 30, so they stand
    // at -30, 0 and 30 from the feet.
    const auto halfRow = static_cast<float>((mStates.iconCount() - 1) * kIconSpacing / 2);
    mStates.paint(feet, feet + Point{-halfRow, static_cast<float>(mLook.monsterH) + 10}, kIconSpacing);
}

}  // namespace game
