/*
 * Keeps a fighter's states in two lists, icons and effects, chosen by the keepType of the table
 * row, and draws their pictures. A state counts even without a picture, so canAct() and
 * isHaveState() ask the lists and not what is seen. New pictures are invisible until paint() gives
 * them a place and applies the flag that add() and setShown() only store.
 */
#include "battle/roles/RoleStates.h"

#include <algorithm>

namespace game {

namespace {

constexpr int kKeptAsIcon = 1, kMostStateIcons = 20, kStateEffectOrder = 110;

const StateEffect& rowOfState(int state) {
    return StateEffectConfig::shared().states[state];
}

}  // namespace

void RoleStates::add(int state, bool shown) {
    const StateEffect& row = rowOfState(state);
    row.keepType == kKeptAsIcon ? addIcon(state, row, shown) : addEffect(state, row, shown);
}

void RoleStates::addIcon(int state, const StateEffect& row, bool shown) {
    // A maxNum of 0 sets no limit of its own. With a maxNum of 3, a fourth icon of the same state
    // is ignored.
    if (row.maxNum > 0 && std::ranges::count(mIcons, state, &Carried::state) >= row.maxNum) return;
    if (iconCount() < kMostStateIcons) mIcons.push_back({state, shown, makePicture("buff", row.iconAnimID, 0)});
}

void RoleStates::addEffect(int state, const StateEffect& row, bool shown) {
    if (isHaveState(state)) return;
    // States with the same sprite share one picture: the second is recorded without any, so that
    // the effect isn't drawn twice.
    const bool isOnHim = std::ranges::any_of(mEffects, [&](const Carried& other) {
        return other.picture && rowOfState(other.state).spriteResName == row.spriteResName;
    });
    mEffects.push_back({state, shown});
    if (isOnHim || row.spriteResName.empty()) return;
    mEffects.back().picture = makePicture(row.spriteResName, row.spriteAnimID, kStateEffectOrder);
}

MapEffect RoleStates::makePicture(std::string_view sheet, int animation, int order) const {
    MapEffect picture(mField, mField.sheet("gfx/StateEffect", sheet), {},
                      {.animation = animation, .play = Play::looping, .order = order});
    picture.actor().setVisible(false);  // until it has its place
    return picture;
}

void RoleStates::remove(int state) {
    for (auto* list : {&mIcons, &mEffects}) {
        const auto found = std::ranges::find(*list, state, &Carried::state);
        // Later icons move up, and the next paint() closes the gap, since it counts the places
        // from the front.
        if (found != list->end()) list->erase(found);
    }
}

void RoleStates::clear() {
    mIcons.clear();
    mEffects.clear();
}

void RoleStates::setShown(bool shown) {
    for (auto* list : {&mIcons, &mEffects}) {
        for (Carried& carried : *list) carried.shown = shown;
    }
}

void RoleStates::setStateEftAnim(int state, int animation) {
    const auto found = std::ranges::find(mEffects, state, &Carried::state);
    // A state without a picture of its own is left alone.
    if (found != mEffects.end() && found->picture) found->picture->actor().setAnimation(animation);
}

bool RoleStates::isHaveState(int state) const {
    const auto isIt = [&](const Carried& carried) { return carried.state == state; };
    return std::ranges::any_of(mIcons, isIt) || std::ranges::any_of(mEffects, isIt);
}

bool RoleStates::canAct(StateEffect::ActInvalidType action) const {
    // actInvalid is a set of bits: a value of 6 forbids the actions 2 and 4, but not 1. One such
    // state is enough.
    const auto forbids = [&](const Carried& carried) { return (rowOfState(carried.state).actInvalid & action) != 0; };
    return std::ranges::none_of(mIcons, forbids) && std::ranges::none_of(mEffects, forbids);
}

void RoleStates::update() {
    for (auto* list : {&mEffects, &mIcons}) {
        for (Carried& carried : *list) {
            if (carried.picture) carried.picture->update();
        }
    }
}

void RoleStates::paint(Point fighter, Point firstIcon, float iconSpacing) {
    const auto place = [](const Carried& carried, Point at) {
        if (!carried.picture) return;
        carried.picture->actor().setVisible(carried.shown);
        carried.picture->actor().setPosition(at);
    };
    for (const Carried& effect : mEffects) place(effect, fighter);
    for (const Carried& icon : mIcons) {
        place(icon, firstIcon);
        // With the first icon at x = 100 and a spacing of 20, the next ones stand at 120 and 140.
        // A hidden icon keeps its place.
        firstIcon.x += iconSpacing;
    }
}

}  // namespace game
