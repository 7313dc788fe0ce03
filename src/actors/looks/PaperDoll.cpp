/*
 * Draws a figure as one Actor for each part, laid over one another by drawing order. show()
 * replaces only the parts that differ and then restarts all of them together. Pose and animation
 * are stored in the doll, so that actors made later get them too. Questions about the end of the
 * animation go to one part, the body.
 */
#include "actors/looks/PaperDoll.h"

#include "core/Log.h"

namespace game {

namespace {

struct PartFiles {
    const char *folder, *uiPrefix, *battlePrefix;
};
// The value of Part is the index, so the rows must keep its order.
constexpr PartFiles kPartFiles[kPartCount] = {
    {"/Weapon", "weaponU_", "weaponF_"},
    {"/Decorate", "decorateU_", "decorateF_"},
    {"/Expression", "expressionU_", "expressionF_"},
    {"/Hair", "hairU_", "hairF_"},
    {"/Cloth", "clothU_", "clothF_"},
    {"/Face_Decorate", "facedecorateU_", "facedecorateF_"},
    {"/Head_Dress", "headdressU_", "headdressF_"},
    {"/Glass", "glassU_", "glassF_"},
    {"/Suit", "suitU_", "suitF_"},
};

Ref<Asprite> loadPartSheet(const PartFiles& files, DollStyle style, int resource) {
    const bool isLarge = style == DollStyle::ui;
    // Clothes with resource 12 come from "Player/Show_UI/Cloth" as "clothU_12" in the large style,
    // and from "Player/Move_UI/Cloth" as "clothF_12" for fighters.
    return loadSheet(fmt::format("Player{}{}", isLarge ? "/Show_UI" : "/Move_UI", files.folder),
                     fmt::format("{}{}", isLarge ? files.uiPrefix : files.battlePrefix, resource));
}

}  // namespace

PaperDoll::PaperDoll(DollStyle style) : mStyle(style) {
    if (style == DollStyle::battle) mPose.assembly = Assembly::bodyPart;
    setTintsChildren(true);
}

void PaperDoll::show(const WornParts& parts) {
    bool changed = false;
    for (std::size_t place = 0; place < kPartCount; ++place) {
        const auto part = static_cast<Part>(place);
        // The operator does not short-circuit, so the remaining parts are still updated after the
        // first change.
        changed |= showPart(part, parts[part]);
    }
    if (changed) restart();
}

bool PaperDoll::showPart(Part part, const WornPart& worn) {
    const bool isLarge = mStyle == DollStyle::ui;
    const int place = static_cast<int>(part);
    const int resource = isLarge ? worn.look.uiResourceID : worn.look.fightResourceID;
    Shown& shown = mParts[place];
    // The values are remembered even when no actor could be made, so the same faulty item is not
    // logged at each call.
    if (shown.sid == worn.sid && shown.resource == resource && shown.uiAnimation == worn.look.uiAnimID) return false;

    // The old part lives until the new one has been made, so that a sheet which both use is not loaded again.
    const Ref<Node> previous = shown.actor ? shown.actor->detach() : nullptr;
    // This also sets the actor to null, so it has to follow the detaching above.
    shown = {worn.sid, resource, worn.look.uiAnimID};
    // Emptying a place is a change only if something was drawn there.
    if (worn.sid == 0) return static_cast<bool>(previous);
    if (resource == 0) {
        gameLog.debug("the part ID:{} of type:{} has no any config", worn.sid, place);
    } else if (isLarge && shown.uiAnimation < 0) {
        gameLog.debug("Type:{} Sid:{} has no anim", place, worn.sid);
    } else {
        // The large weapon gets 10 and so lies above kOverBody. Other parts use their place, 0 to
        // 8; a fighter's weapon has 0 and lies at the back.
        const int order = isLarge && part == Part::weapon ? kOverBody + 1 : place;
        shown.actor = &add(make<Actor>(loadPartSheet(kPartFiles[place], mStyle, resource)), {.order = order});
        shown.actor->setPose(mPose);
    }
    return true;
}

void PaperDoll::setAnimation(int animation, Play play) {
    mAnimation = animation;
    mPlay = play;
    restart();
}

void PaperDoll::restart() {
    for (const Shown& shown : mParts) {
        if (!shown.actor) continue;
        shown.actor->setPlay(mPlay);
        shown.actor->setAnimation(mStyle == DollStyle::ui ? shown.uiAnimation : mAnimation);
    }
}

void PaperDoll::updateAnimation() {
    for (const Shown& shown : mParts) {
        if (shown.actor) shown.actor->updateAnimation();
    }
}

bool PaperDoll::isAnimEnd() const {
    // Without a body the animation counts as ended, so nobody waits for it forever.
    return !body() || body()->isAnimEnd();
}

bool PaperDoll::isAnimOver() const {
    return !body() || body()->isAnimOver();
}

void PaperDoll::raisePart(Part part, bool raised) {
    const int place = static_cast<int>(part);
    // Adding 10 lifts the part above the places 0 to 8.
    if (Actor* actor = mParts[place].actor) actor->setOrder(raised ? place + 10 : place);
}

void PaperDoll::setPartVisible(Part part, bool visible) {
    if (Actor* actor = mParts[static_cast<std::size_t>(part)].actor) actor->setVisible(visible);
}

void PaperDoll::setPose(const ActorPose& pose) {
    mPose = pose;
    for (const Shown& shown : mParts) {
        if (shown.actor) shown.actor->setPose(pose);
    }
}

}  // namespace game
