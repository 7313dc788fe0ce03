/*
 * Shows a player in a fight and keeps the values that change his look: rage, buffs, hiding and
 * death. loadPlayerFightToLayer() creates his nodes once; from then on update() steps the
 * animations and states, while paint() places everything anew from his position, face and tilt and
 * then runs his actions. The pointers to badges and pet stay null when he has none. The buff list
 * and the shape that follows from it are replaced together in setBufStates().
 */
#include "battle/roles/PlayerFighter.h"

#include <fmt/format.h>

#include <algorithm>

#include "actors/looks/Decorations.h"
#include "actors/looks/PaperDoll.h"
#include "actors/tables/PracticeTitleManage.h"
#include "battle/roles/PetAction.h"
#include "core/SearchPaths.h"
#include "engine/base/Notifications.h"
#include "engine/scene/Label.h"
#include "items/model/PropManage.h"
#include "session/GameRoom.h"
#include "social/chat/bubbles/ChatDialogManager.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr int kTitleOrder = 10, kFigureOrder = 50, kBadgeOrder = 100, kPlayerInfoOrder = 101, kPetOrder = 120,
              kBuffIconOrder = 501;
constexpr int kShootsBackwards = 13;  // a state
constexpr int kLightFeet = 107;       // a buff
constexpr int kExpressions = 20;

const Ref<Asprite>& expressionSheet(Battlefield& field, int expression) {
    return field.sheet("gfx/Express", fmt::format("biaoqing{}", std::int64_t{expression} + 1));
}

}  // namespace

// The base class is initialised first, so it can still read the uid before the pointer is moved
// into mPlayer. In the class, mPlayer has to stay declared before mWalk, whose constructor already
// looks through the player's worn items.
PlayerFighter::PlayerFighter(Battlefield& field, Ref<Player> player, PlayerType type)
    : Role(field, player->uid, type == PlayerType::self || type == PlayerType::teammate),
      mPlayer(std::move(player)),
      mType(type),
      mFigure(make<PaperDoll>(DollStyle::battle)) {
    initRoleBlood(mPlayer->totals.life);
    initRoleSp(mPlayer->totals.sp);
    // Even without buffs this call is needed: it gives the figure its first clothes.
    setBufStates({});
}

PlayerFighter::~PlayerFighter() = default;

// ---- where he is

void PlayerFighter::setFightPos(Point place, Face face) {
    mPosition = place;
    setTargetPos(place, face);
}

// The position stays behind, and PlayerWalk closes the gap tick by tick.
void PlayerFighter::setTargetPos(Point target, Face face) {
    mTarget = target;
    setFace(face);
}

void PlayerFighter::setFace(Face face) {
    // Any value but left and right leaves the face as it is, so a caller can move the player
    // without turning him.
    if (face == Face::left || face == Face::right) mFace = face;
}

void PlayerFighter::autoOptimizeCoor(Lean lean) {
    static constexpr int kProbes[] = {15, 11, 7, 3};
    // A rough lean passes on the first probe alone, 15; a fine one passes all four, down to 3.
    leanToGround(std::span(kProbes).first(lean == Lean::fine ? std::size(kProbes) : 1), 1);
}

Point PlayerFighter::getShootPoint() const {
    // The two conditions cancel each other out: a player who faces left in this state shoots to
    // the right, from +20.
    const bool toLeft = (mFace == Face::left) != mStates.isHaveState(kShootsBackwards);
    return tilted({toLeft ? -20.0f : 20.0f, -25});
}

// ---- his figure

void PlayerFighter::loadPlayerFightToLayer() {
    // The name serves as the mark that the player is on the layer, so a second call adds nothing
    // twice.
    if (mName) return;
    addToLayer(mFigure, {.order = kFigureOrder});
    addBadges();
    addRoleInfoSpritesToLayer(mPlayer->name, kPlayerInfoOrder);
    addPet();
    // The player may show any expression while a bullet flies, and nothing must be read from the disk then.
    for (int expression = 0; expression < kExpressions; ++expression) expressionSheet(mField, expression);
    // Needs the pet and the figure in place already. The two calls after it position everything
    // now, not just at the first paint().
    setFightAnim(FightAnim::stand);
    paintFigure();
    paintFightPlayerInfo();
}

void PlayerFighter::addBadges() {
    mLevel = &addToLayer(levelText(mPlayer->level), {.anchor = {1, 1}, .order = kBadgeOrder});
    // The own player sees his icon whenever there is one; on others it also takes a valid VIP
    // status.
    if (const std::string icon = mPlayer->getVipSmallIcon(); !icon.empty() && (isSelf() || mPlayer->getIsVip())) {
        mVipIcon = &addToLayer(makeFrom<Sprite>("UI/Icon", icon), {.anchor = {1, 0}, .order = kBadgeOrder});
        mVipIcon->setScale(0.8f);
    }
    if (const PracticeTitle* title = mPlayer->getPracticeTitle()) {
        mTitle = &addToLayer(makePracticeBadge(*title, title->fightUIScale), {.order = kTitleOrder});
    }
}

void PlayerFighter::addPet() {
    const auto* pet = mPlayer->getEquipment<Pet>(WearType::pet);
    if (!pet || pet->getUISpriteFile().empty()) return;
    mPet = &addToLayer(make<PetSprite>(*pet), {.order = kPetOrder});
    mPet->setScale(0.5f);
    // The figure may have been faded before the pet came, for example by hiding.
    mPet->setOpacity(mFigure->opacity());
    mActions.appendAction(make<PetActionNormal>());
}

void PlayerFighter::setFightAnim(FightAnim anim) {
    mAnim = anim;
    ++mAnimationSerial;
    // Relies on the order of FightAnim: stand and walk come first and loop, and everything from
    // useCard on plays once. A new value has to be put on the right side of walk.
    mFigure->setAnimation(static_cast<int>(anim), anim <= FightAnim::walk ? Play::looping : Play::once);
    if (anim != FightAnim::walk || !mPet) return;
    // The actions run in paint(), so the pet's last walk may still be there when the player starts
    // to walk again. It is then kept, for otherwise quick stops and starts would pile up walks in
    // the queue.
    const auto* petWalk = dynamic_cast<const PetActionMove*>(mActions.getFirstRunningAction());
    if (!petWalk || petWalk->hasEnded()) mActions.appendAction(make<PetActionMove>());
}

bool PlayerFighter::isAnimOver() const {
    return mFigure->isAnimOver();
}

void PlayerFighter::setFightOpacity(int opacity) {
    mFigure->setOpacity(opacity);
    if (mPet) mPet->setOpacity(opacity);
}

void PlayerFighter::setFightZOrder(int order) {
    mFigure->setOrder(order);
}

void PlayerFighter::setFightPartZOrder(Part part, bool raised) {
    mFigure->raisePart(part, raised);
}

void PlayerFighter::setWeaponShown(bool shown) {
    mFigure->setPartVisible(Part::weapon, shown);
}

void PlayerFighter::addRoleIndicator() {
    const auto room = static_cast<int>(GameRoom::shared().roomType);
    mField.miniMap().addRoleIndicator(mUid, markersOfPlayer(mPlayer->teamFlag, room));
}

// ---- rage, hiding, death

void PlayerFighter::setPowerValue(int power) {
    if (mPlayer->level < 2) return;
    mPower = power;
    if (isSelf()) mField.state().listener.ownPowerChanged();
    if (power < kFullPower) return removePlayerAngryEft();
    // Flames that burn already go on without a restart. For a dead player or one in a hiding shape
    // the value is stored, but no flames are lit.
    if (mRage || mIsDead || isShapeshiftHiding()) return;
    mRage.emplace(mField, mField.sheet("gfx/Ui", "nuqi"), mPosition, EffectStyle{.play = Play::looping});
    mRage->actor().setVisible(false);  // until it has its pose
}

void PlayerFighter::setIsCorbet(bool hidden) {
    // The base class has to go first, because isHiddenRival() reads mIsHidden. A hidden rival then
    // gets opacity 0, while a hidden player of the own team stays faintly visible at 60.
    Role::setIsCorbet(hidden);
    setFightOpacity(!hidden ? 255 : isHiddenRival() ? 0 : 60);
}

bool PlayerFighter::isHiddenRival() const {
    return mIsHidden && mPlayer->teamFlag != ownPlayer().teamFlag;
}

void PlayerFighter::setFightPlayerDead(bool dead) {
    // The exchange yields the old value, so the notification goes out at the change from alive to
    // dead and isn't repeated when the server's word comes twice.
    const bool wasDead = std::exchange(mIsDead, dead);
    if (dead && !wasDead && isSelf()) post(kOwnPlayerDead);
}

// ---- buffs

void PlayerFighter::setBufStates(std::vector<int> buffSids) {
    removeAllBufStateIcon();
    mBuffs = std::move(buffSids);
    // The qualifier is needed: inside the class the plain name would find the member function
    // without parameters.
    mShapeshift = game::getShapeshiftBuff(mBuffs);
    // Dresses the figure each time, so that it also gets its own clothes back when the shape's
    // buff has gone.
    mFigure->show(Outfit(*mPlayer).shownParts(mShapeshift));
}

bool PlayerFighter::isHaveResuceSpBufState() const {
    return std::ranges::count(mBuffs, kLightFeet) > 0;
}

bool PlayerFighter::isShapeshiftHiding() const {
    return mShapeshift && mShapeshift->isHide;
}

void PlayerFighter::addAllBufStateIcon() {
    const ResPath images("UI/Skill", "UI/Icon");
    if (!mBuffIcons) mBuffIcons = &addToLayer(make<Node>(), {.order = kBuffIconOrder});
    removeAllBufStateIcon();
    // The plates stand 75 apart, so the third is at 318 + 150 = 468. A buff that the tables don't
    // know keeps its place in the row, as an empty plate.
    Point place{318, 180};
    for (const int sid : mBuffs) {
        auto& plate = mBuffIcons->add(make<Sprite>("bg_buff.png"), {.at = place, .anchor = {0, 0}});
        plate.setScale(0.75f);
        if (const Buff* buff = PropManage::shared().findBuff(sid))
            plate.add(make<Sprite>(buff->icon), {.anchor = {0, 0}});
        place.x += 75;
    }
}

void PlayerFighter::removeAllBufStateIcon() {
    if (mBuffIcons) mBuffIcons->removeChildren();
}

// ---- what he says

void PlayerFighter::addExpressToLayer(int expression) {
    // Replaces an expression that is still showing.
    mExpression.emplace(mField, expressionSheet(mField, expression), mPosition);
    mExpression->actor().setVisible(false);  // until it has its place
}

void PlayerFighter::paintChatMessageDialog(std::string_view text) {
    // A bubble would give away where he is.
    if (isHiddenRival()) return;
    ChatDialogManager::shared().showChatMessage(text, asSpeaker(), ChatDialogType::plain, bubbleImageOf(*mPlayer),
                                                {0, 60});
}

// ---- the tick

void PlayerFighter::update() {
    // A frozen player keeps his picture and his flames still, but his states go on below.
    if (mUpdatesAnim) {
        mFigure->updateAnimation();
        if (mRage) mRage->update();
    }
    // Of the animations that play once, this is the one that returns to standing here.
    if (mAnim == FightAnim::useCard && isAnimOver()) setFightAnim(FightAnim::stand);
    mStates.update();
}

void PlayerFighter::paint() {
    constexpr int kIconSpacing = 34;
    if (!mName) return;
    paintFigure();
    paintFightPlayerInfo();
    // Has to follow paintFightPlayerInfo(), since it may move the name to the edge of the window.
    if (mExpression) paintExpressActor();
    mActions.run();
    // Centres the row of icons over the head: three icons take 3 * 34 = 102, so the row begins 51
    // to the left.
    const auto halfRow = static_cast<float>(mStates.iconCount() * kIconSpacing / 2);
    mStates.paint(onScreen(), onScreen({headOffset() - halfRow, 80}), kIconSpacing * kMapStretch.x);
}

void PlayerFighter::paintFigure() {
    // The tilt is kept in radians, the pose wants degrees.
    ActorPose pose{.anchor = {0.5f, 0.1f},
                   .angle = mTilt / kRadiansPerDegree,
                   .mirrored = mFace == Face::left,
                   .assembly = Assembly::bodyPart};
    mFigure->setPose(pose);
    mFigure->setPosition(onScreen());
    if (mRage) {
        // The figure has its pose by now, so the same variable can be changed for the flames,
        // which keep the angle and the mirroring.
        pose.anchor = {0.5f, 0};
        pose.assembly = Assembly::plain;
        mRage->actor().setPose(pose);
        mRage->actor().setPosition(onScreen());
        mRage->actor().setVisible(!mIsHidden);
    }
    if (mPet) {
        mPet->setVisible(!isShapeshiftHiding());
        mPet->setPosition(onScreen({-30, 62}));
    }
}

void PlayerFighter::paintFightPlayerInfo() {
    // Undoes the right-hand anchor that paintExpressActor() may have left in an earlier tick.
    mName->setAnchor({0, 0});
    paintRoleInfoSprites(onScreen({-5, -52}), onScreen({-5, -25}));
    const std::pair<Node*, Point> badges[] = {{mLevel, {-6, -16}}, {mVipIcon, {-42, -42}}, {mTitle, {-5, 82}}};
    for (const auto& [badge, offset] : badges) {
        if (!badge) continue;
        badge->setVisible(!mIsHidden);
        badge->setPosition(onScreen(offset));
    }
}

// The expression of a player who is out of sight shows with his name at the edge of the window, on his side.
void PlayerFighter::paintExpressActor() {
    const float x = onScreen().x, width = kDesignSize.width;
    Point place = onScreen({mFace == Face::left ? -12.0f : -6.0f, 0}) + Point{0, 145};
    // Here x is in window coordinates: at -50 he is out on the left, and both places are fixed
    // ones at that edge.
    if (x < 0) {
        place = {68, 440};
        mName->setPosition({45, 360});
    } else if (x > width) {
        place = {width - 68, 400};
        // Anchored at its right end, the name stops 45 short of the edge however long it is.
        mName->setAnchor({1, 0});
        mName->setPosition({width - 45, 320});
    }
    mExpression->actor().setVisible(!isHiddenRival());
    mExpression->actor().setPosition(place);
    mExpression->update();
    // Comes last, since it destroys the actor used above.
    if (mExpression->isOver()) mExpression.reset();
}

void PlayerFighter::paintFightActiveIndicator(Actor& indicator) const {
    if (!indicator.isVisible() || mIsHidden || isShapeshiftHiding()) {
        // The arrow is parked far outside the window. Its visible flag stays as the caller set it,
        // so it comes back by itself once the player can be seen.
        return indicator.setPosition({kDesignSize.width + 2000, 0});
    }
    indicator.setPosition(onScreen({headOffset(), 150}));
    indicator.updateAnimation();
}

}  // namespace game
