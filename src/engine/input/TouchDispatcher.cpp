/*
 * Carries each finger's touch from its begin through its moves to its end or cancel. Nodes that
 * take touches stand in a list; begin() asks them in sorted order and notes which of them claim
 * the touch, and later calls go to those claimants alone. A handler may change the scene, cancel
 * touches or run frames, so nodes are held by a Ref during the calls, and no iterator into
 * mTouches is used across one.
 */
#include "engine/input/TouchDispatcher.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/input/TextField.h"
#include "engine/scene/Stage.h"

namespace game {

Point Touch::onScreen() const {
    return {now.x, Stage::size().height - now.y};
}

TouchDispatcher& TouchDispatcher::shared() {
    static NeverDestroyed<TouchDispatcher> dispatcher;
    return *dispatcher;
}

void TouchDispatcher::enter(Node& node) {
    node.mEntry = ++mEntries;
    if (node.mTakesTouches) offerTo(node);
}

void TouchDispatcher::offerTo(Node& node) {
    if (std::exchange(node.mIsOfferedTouches, true)) return;
    mTakers.push_back(&node);
}

void TouchDispatcher::leave(Node& node) {
    // A node that was not offered is not in the list, and the search below relies on finding it.
    if (!std::exchange(node.mIsOfferedTouches, false)) return;
    // The search starts at the end, since the node is mostly one of the latest. The order of the list does not matter.
    const auto place = std::find(mTakers.rbegin(), mTakers.rend(), &node);
    std::swap(*place, mTakers.back());
    mTakers.pop_back();
}

std::vector<TouchDispatcher::Claimed>::iterator TouchDispatcher::find(std::int64_t finger) {
    return std::find_if(mTouches.begin(), mTouches.end(), [&](const auto& touch) { return touch.finger == finger; });
}

// A node that swallows touches would keep them from what stands in it. So that is asked before the node, whatever its
// number.
int TouchDispatcher::turnOf(const Node& node) {
    // The nearest swallowing node above is enough, since its own turn already counts those further
    // out. A node with number 5 inside a swallowing one with number 0 gets min(5, 0 - 1) = -1 and
    // so is asked first.
    const Node* above = node.mParent;
    while (above && !(above->mTakesTouches && above->mSwallowsTouches)) above = above->mParent;
    return above ? std::min(node.mTouchNumber, turnOf(*above) - 1) : node.mTouchNumber;
}

void TouchDispatcher::begin(std::int64_t finger, Point at) {
    cancel(finger);  // its last touch, whose end has been lost
    // An ignored tap gets no entry in mTouches, so its moves and its end find nothing and do
    // nothing.
    if (isSecondTap(at)) return;
    mHasScreenChanged = false;
    const Touch touch{.id = ++mLastTouch, .first = at, .previous = at, .now = at};
    // Taken before the offer, because a handler may close the keyboard or open it for another
    // field.
    const Ref<TextField> typed = TextField::withKeyboard();
    offer(finger, touch);
    if (typed) typed->screenTouched(touch);
}

bool TouchDispatcher::isSecondTap(Point at) const {
    constexpr std::int64_t kLongestPause = 300;
    constexpr float kReach = 60;
    return mHasScreenChanged && mLastEnd && Clock::milliseconds() - mLastEndTime < kLongestPause &&
           (at - *mLastEnd).length() < kReach;
}

void TouchDispatcher::offer(std::int64_t finger, const Touch& touch) {
    struct Taker {
        std::tuple<int, int, unsigned> turn;
        Ref<Node> node;
    };
    // A copy with Refs, since handlers may add nodes to mTakers or remove them while the touch is
    // offered.
    std::vector<Taker> takers;
    for (Node* node : mTakers) {
        // Equal turns are decided by the node's own number, then by the complement of the entry:
        // ~7 is less than ~3, so entry 7 comes before entry 3.
        if (node->mTakesTouches) takers.push_back({{turnOf(*node), node->mTouchNumber, ~node->mEntry}, node});
    }
    std::sort(takers.begin(), takers.end(), [](const Taker& a, const Taker& b) { return a.turn < b.turn; });

    // The touch is in the list before it is offered, so that a handler that runs frames finds it there, and one that
    // cancels it has an effect.
    mTouches.push_back({finger, touch, {}});
    for (const auto& [turn, node] : takers) {
        if (!node->mOnStage || !node->mTakesTouches) continue;
        if (!node->touchBegan(touch)) continue;
        const auto claimed = find(finger);
        // The handler may have ended this touch, or even begun another with the same finger, which
        // has a different id. This node is not among the claimants yet, so it gets its cancel
        // here.
        if (claimed == mTouches.end() || claimed->touch.id != touch.id) {
            node->touchCancelled(touch);
            return;
        }
        claimed->claimants.emplace_back(node.get());
        if (node->mSwallowsTouches) return;
    }
}

void TouchDispatcher::move(std::int64_t finger, Point to) {
    const auto touch = find(finger);
    if (touch == mTouches.end()) return;
    touch->touch.previous = std::exchange(touch->touch.now, to);
    // Delivers a copy, as a handler may change mTouches.
    deliver(Claimed(*touch), &Node::touchMoved);
}

void TouchDispatcher::end(std::int64_t finger, Point at) {
    finish(finger, at, &Node::touchEnded);
}

void TouchDispatcher::cancel(std::int64_t finger) {
    finish(finger, std::nullopt, &Node::touchCancelled);
}

void TouchDispatcher::cancelAll() {
    while (!mTouches.empty()) cancel(mTouches.front().finger);
}

bool TouchDispatcher::hasClaimed(const Node& node, std::int64_t finger) {
    const auto touch = find(finger);
    return touch != mTouches.end() &&
           std::ranges::any_of(touch->claimants, [&](const auto& claimant) { return claimant.get() == &node; });
}

void TouchDispatcher::finish(std::int64_t finger, std::optional<Point> at, Call call) {
    const auto found = find(finger);
    if (found == mTouches.end()) return;
    // The touch leaves the list before the handlers run, so one that cancels the same finger finds
    // nothing and no claimant is told twice.
    Claimed touch = std::move(*found);
    mTouches.erase(found);
    // A cancel has no place: the touch keeps its last one, and isSecondTap() does not count it as
    // a tap.
    if (at) {
        touch.touch.previous = std::exchange(touch.touch.now, *at);
        mLastEnd = *at;
        mLastEndTime = Clock::milliseconds();
    }
    deliver(touch, call);
}

void TouchDispatcher::deliver(const Claimed& touch, Call call) {
    for (const auto& claimant : touch.claimants) {
        const Ref<Node> node = claimant.get();
        // A claimant that is gone, off the stage or no longer takes touches is passed over, even
        // for the end.
        if (node && node->mOnStage && node->mTakesTouches) (node.get()->*call)(touch.touch);
    }
}

}  // namespace game
