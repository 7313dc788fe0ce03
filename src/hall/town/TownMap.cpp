/*
 * Places the houses and the looping decorations on the town's map. A button's index in mHouses
 * equals its House value and the place of its plan in housePlans(), and both setHouseOpen and the
 * tap handler build on that. A tap must pass the level gate and, at the auction, the bag's
 * password before kHouseTapped is posted.
 */
#include "hall/town/TownMap.h"

#include <fmt/format.h>

#include "bag/lock/BagLock.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "engine/base/Notifications.h"
#include "engine/draw/FrameCache.h"
#include "engine/system/Sound.h"
#include "guild/UnionManage.h"
#include "ui/animation/Actor.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

namespace {

// Marriage needs a value above 1, so both 0 and 1 keep it closed. The auction has a switch of its
// own, and the remaining houses are always on.
bool isSwitchedOn(House house) {
    if (house == House::marriage) return ServerSwitches::openMarryLevel() > 1;
    return house != House::auction || ServerSwitches::isOpenAuction();
}

}  // namespace

TownMap::TownMap() : DraggedMap(kTownFolders, "ui_hall_bg.pvr.ccz", {-115, -110}) {
    const ResPath images(kTownFolders);
    addHouses();
    addDecorations();
}

void TownMap::addHouses() {
    auto& frames = FrameCache::shared();
    frames.load("ui_hall_house.plist");
    for (const HousePlan& plan : housePlans()) {
        // The size before the push is the index of the new button, so the third plan becomes the
        // House with the value 2.
        const auto which = static_cast<House>(mHouses.size());
        const auto look = [&](const char* state) {
            return frames.get(fmt::format("ic_house_{}_{}.png", plan.name, state));
        };
        const auto tapped = slot(this, [this, which] { houseTouchUpInside(which); });
        auto& button = add(make<CCButtonEx>(look("nor"), -1, tapped), {.at = plan.at, .anchor = {0, 0}});
        button.setBackgroundSprite(look("sel"), ButtonState::pressed);
        button.setBackgroundSprite(look("dis"), ButtonState::disabled);
        button.setTouchOffsetArea(plan.touchOffset);
        button.setMoveable(false);
        mHouses.push_back(&button);
        // This must follow the push, since setHouseOpen looks the button up in mHouses.
        setHouseOpen(which, true);
        // A house that is switched off keeps its disabled button on the map but gets no title.
        if (!isSwitchedOn(which)) continue;
        add(make<Sprite>(frames.get(fmt::format("txt_house_{}.png", plan.name))),
            {.at = plan.titleAt, .anchor = {0, 0}, .order = 1});
    }
}

void TownMap::addDecorations() {
    const auto decorate = [this](const char* sheet, Point at) -> Actor& {
        auto& actor = add(make<Actor>(loadSheet("gfx/Ui", sheet), 0, Play::looping), {.at = at, .order = 2});
        actor.schedule<&Actor::updateAnimation>();
        return actor;
    };
    decorate("hall_forge", {1282, 563});
    decorate("hall_penquan", {620, 280});
    decorate("hall_penquan", {523, 712});
    decorate("daodan_hall", {704, 642});
    mGuildSign = &decorate("shuangjian", {295, 587});
    // Sets the sign's first state by hand, as the observer below only runs when UnionManage posts.
    setActorUnionVisble();
    observe<&TownMap::setActorUnionVisble>(UnionManage::kQueue);
}

void TownMap::setActorUnionVisble() {
    mGuildSign->setVisible(UnionManage::shared().myUnion().partakes);
}

void TownMap::setHouseOpen(House which, bool open) {
    const bool isOpen = open && isSwitchedOn(which);
    // The index isn't checked, so `which` must be a house that has a plan.
    CCButtonEx& button = *mHouses[static_cast<std::size_t>(which)];
    button.setAvaliable(isOpen);
    button.setTouchEnable(isOpen);
}

void TownMap::houseTouchUpInside(House house) {
    Sound::shared().playEffect(kTapSound);
    if (!passesGate(house)) return;
    // A true result ends the tap here, and nothing is posted.
    if (house == House::auction && askForBagPassword()) return;
    post(kHouseTapped, box(static_cast<int>(house)));
}

}  // namespace game
