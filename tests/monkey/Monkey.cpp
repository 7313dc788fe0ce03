/*
 * Plays at random like an impatient user: it collects what can be touched on the topmost screen,
 * gives each thing a name, and prefers the names it has touched least. These counts last as long
 * as the monkey, so it slowly spreads over all the screens it reaches. A press or drag is
 * stretched over several calls of play, and the state of the held finger is kept between them. All
 * chances come from one seeded source, so the order of the calls to it decides the whole run.
 */
#include "tests/monkey/Monkey.h"

#include <cxxabi.h>
#include <fmt/format.h>

#include <memory>

#include "engine/base/Clock.h"
#include "engine/input/Menu.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Stage.h"
#include "sandbox/checks/ScreenChecks.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

// There are two fingers so that a tap can happen while a long press or a drag is still going on.
constexpr int kTappingFinger = 0, kHoldingFinger = 1;
const Rect kWholeWindow({}, kDesignSize);

void collectTouchable(Node& node, std::vector<Node*>& found) {
    if (!node.isVisible()) return;
    const auto* item = dynamic_cast<const MenuItem*>(&node);
    // A menu item counts only if it is enabled. Of the other nodes, those that take touches count,
    // but not a menu itself: it takes touches for its items, which are collected on their own. The
    // children are visited even if the node was not taken.
    if (item ? item->isEnabled() : node.takesTouches() && !dynamic_cast<const Menu*>(&node)) found.push_back(&node);
    for (const auto& child : node.children()) collectTouchable(*child, found);
}

std::string sceneName() {
    const Node& scene = *Stage::shared().scene();
    return classOf(scene.children().empty() ? scene : *scene.children().front());
}

// The whole name of a target is searched, with its place and class, and capitals matter: "Close"
// does not match "close".
bool looksLikeWayOut(std::string_view name) {
    constexpr std::string_view kWords[] = {"_back", "close", "exit", "cancel", "_ok", "return", "quit"};
    return std::ranges::any_of(kWords, [name](auto word) { return name.find(word) != name.npos; });
}

void tapOnce(Point at) {
    TouchDispatcher::shared().begin(kTappingFinger, at);
    TouchDispatcher::shared().end(kTappingFinger, at);
}

}  // namespace

std::string classOf(const Object& object) {
    // The text is allocated with malloc, so it has to be released with free and not with delete.
    const std::unique_ptr<char, void (*)(void*)> full(
        abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, nullptr), std::free);
    const std::string name = full.get();
    // The search for the last colon starts at the first "<", so colons in template arguments do
    // not count: game::Box<game::Node> gives Box<game::Node>. Without a colon, npos + 1 is 0 and
    // the whole name stays.
    return name.substr(name.rfind(':', name.find('<')) + 1);
}

Monkey::Monkey(unsigned seed) : mChance(seed) {
    seedRandom(seed);
}

std::vector<Monkey::Target> Monkey::lookAround() {
    Node& screen = topmostScreen();
    const std::string place = &screen == Stage::shared().scene() ? sceneName() : classOf(screen);
    mScreens.insert(place);
    std::vector<Node*> nodes;
    collectTouchable(screen, nodes);
    std::vector<Target> targets;
    for (const Node* node : nodes) {
        // Only the part inside the window can be touched. A box that is almost empty after the
        // cut, or whose centre is clipped away, is left out.
        const Rect box = node->windowBox().intersection(kWholeWindow);
        if (box.width < 1 || box.height < 1 || node->isClippedAt(box.centre())) continue;
        // The place tells buttons apart that look alike. It is rounded, or a moving button would always be a new one.
        constexpr float kGrid = 80;
        const Point at = box.centre() * (1 / kGrid);
        const std::string shown = shownBy(*node);
        // A text in quotes is left out of the name, or a changing label such as a countdown would
        // look like a new target each time. With the grid, a centre at 610, 236 gives 8,3.
        const bool isPicture = !shown.starts_with('"');
        targets.push_back(
            {fmt::format("{}/{} {:.0f},{:.0f} {}", place, classOf(*node), at.x, at.y, isPicture ? shown : ""), box});
    }
    return targets;
}

Point Monkey::pointIn(const Rect& box) {
    constexpr std::size_t kSteps = 1000;
    // The share lies between 0.001 and 0.999, so the point is inside the box and never on its
    // edge.
    const auto share = [this] { return static_cast<float>(1 + mChance.upTo(kSteps - 2)) / kSteps; };
    const float x = share(), y = share();
    return {box.x + box.width * x, box.y + box.height * y};
}

// Takes a few targets by chance and chooses the one that was touched least.
Point Monkey::choose(const std::vector<Target>& targets) {
    constexpr int kLookedAt = 4, kWayOutHandicap = 3;
    mLatest = "anywhere";
    if (targets.empty() || mChance.oneIn(12)) return pointIn(kWholeWindow);
    // A target never touched has a wear of 1. A way out counts three times, so a fresh close
    // button is equal to another button touched twice. The common OK button is spared this, as
    // popups often offer nothing else. In a tie the one drawn first stays.
    const auto wear = [this](const Target& target) {
        return (1 + mTouched[target.name]) *
               (looksLikeWayOut(target.name) && !target.name.ends_with("_ok_nor.png") ? kWayOutHandicap : 1);
    };
    const Target* chosen = &mChance.oneOf(targets);
    for (std::size_t n = mChance.upTo(kLookedAt); n > 0; --n) {
        if (const Target& other = mChance.oneOf(targets); wear(other) < wear(*chosen)) chosen = &other;
    }
    ++mTouched[mLatest = chosen->name];
    return mChance.oneIn(2) ? chosen->box.centre() : pointIn(chosen->box);
}

void Monkey::play() {
    // Mostly the held finger goes on. In the other cases a tap by the second finger follows, and
    // the hold stays as it is.
    if (mHolds && !mChance.oneIn(8)) return goOnHolding();
    if (TextField::withKeyboard() && !mChance.oneIn(3)) return type();
    const Point at = choose(lookAround());
    if (!mHolds && mChance.oneIn(8)) {
        mHolds = true;
        mHeldAt = at;
        // The same point as target makes a long press, and another target makes a drag. That
        // second choice is counted as touched, too, and becomes the latest one.
        mHeading = mChance.oneIn(3) ? at : choose(lookAround());
        return TouchDispatcher::shared().begin(kHoldingFinger, at);
    }
    tapOnce(at);
    if (mChance.oneIn(6)) tapOnce(at);
}

void Monkey::goOnHolding() {
    auto& touches = TouchDispatcher::shared();
    mHolds = !mChance.oneIn(3);
    // Each step covers 40 percent of the way that is left: from 0 towards 100 it goes to 40, 64
    // and 78.4. The last step jumps to the goal, so a drag really arrives before the finger is
    // lifted.
    mHeldAt = mHolds ? mHeldAt + (mHeading - mHeldAt) * 0.4f : mHeading;
    touches.move(kHoldingFinger, mHeldAt);
    if (!mHolds) mChance.oneIn(10) ? touches.cancel(kHoldingFinger) : touches.end(kHoldingFinger, mHeldAt);
}

void Monkey::type() {
    // Among these are a number beyond 32 bits, a negative one, an empty-looking one, letters of
    // several bytes, format signs and a very long word.
    const std::string words[] = {
        "1",      "5", "120",           "0",    "123456", "99999999999",        "-3", " ", "Lan", "Minh", "Phương",
        "สวัสดีค่ะ", "😀", "%s%n /s /d {}", "../x", "a@b.c",  std::string(300, 'W')};
    const Ref<TextField> field = TextField::withKeyboard();
    switch (mChance.upTo(5)) {
        case 0:
            return field->pressReturn();
        case 1:
            // The field may lose the keyboard while it is being erased, so this is asked before
            // each step.
            for (std::size_t n = 1 + mChance.upTo(20); n > 0 && field->hasKeyboard(); --n) field->erase();
            return;
        default:
            field->type(mChance.oneOf(words));
    }
}

void Monkey::seekWayOut() {
    // A finger still held would go on with its drag during the search for a way out. It is
    // cancelled, not ended, so that it triggers no button.
    if (std::exchange(mHolds, false)) TouchDispatcher::shared().cancel(kHoldingFinger);
    auto targets = lookAround();
    // The other targets are dropped only if a way out exists. Otherwise the list would be empty
    // and the tap would go anywhere. One time in four they are kept, for screens whose visible way
    // out does not help.
    if (!mChance.oneIn(4) && std::ranges::any_of(targets, looksLikeWayOut, &Target::name))
        std::erase_if(targets, [](const Target& target) { return !looksLikeWayOut(target.name); });
    tapOnce(choose(targets));
}

std::string Monkey::whereabouts() const {
    std::string screens = sceneName();
    for (const auto& popup : PopViewManager::shared().shownPopups()) screens += " > " + classOf(*popup);
    return fmt::format("{}, after a touch for {}", screens, mLatest);
}

}  // namespace game
