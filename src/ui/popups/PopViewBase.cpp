/*
 * Gives popups their touch number, their content node and the way they open and close. A top popup
 * takes a number from PopViewManager when it is made, and another in show() if that one is
 * outdated. Showing and dismissing both post an event and go through the manager, which keeps the
 * list of open popups.
 */
#include "ui/popups/PopViewBase.h"

#include <algorithm>

#include "engine/base/Notifications.h"
#include "engine/scene/Stage.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kDimmedOpacity = 100;

}  // namespace

PopViewBase::PopViewBase(PopupKind kind) : ColorLayer(kBlack, kind.dimmed ? kDimmedOpacity : 0), mIsTop(kind.top) {
    takeTouches(PopViewManager::kFirstPriority);
    if (mIsTop) takeHighestPriority();
}

void PopViewBase::takeHighestPriority() {
    setTouchNumber(PopViewManager::shared().getHighestPriority());
    // Lower numbers are served first: a popup at -200 has its menu at -210.
    mMenuPriority = touchNumber() - 10;
}

void PopViewBase::show() {
    mDismissed = false;
    // Other popups may have opened since this one got its touch number. One of them may even have the same number,
    // since the numbers start anew at times.
    auto& manager = PopViewManager::shared();
    const bool isTaken = std::ranges::any_of(manager.shownPopups(), [this](const auto& open) {
        return open->mIsTop && open->touchNumber() == touchNumber();
    });
    if (mIsTop && (isTaken || touchNumber() != manager.getCurrentPriority())) takeHighestPriority();
    manager.addPopView(this);
    post(PopViewEvent::kPosted, box(PopViewEvent{this, true}));
}

void PopViewBase::dismiss() {
    if (mDismissed) return;
    // Set before the event and the callback, so that a dismiss() from either returns at once.
    mDismissed = true;
    // The scene and the manager's list let go of the popup below, and theirs may be the last hold
    // on it.
    const Ref<PopViewBase> kept = this;
    post(PopViewEvent::kPosted, box(PopViewEvent{this, false}));
    // Emptied before the call, so a popup that is shown again needs a new callback.
    std::exchange(onWillDismiss, nullptr)(*this);
    PopViewManager::shared().dismissPopView(this);
}

Node& PopViewBase::content() {
    if (!mContent) mContent = &add(make<Node>());
    return *mContent;
}

void PopViewBase::centerConetentView(Size size) {
    const Size window = Stage::size();
    content().setSize(size);
    content().setPosition({(window.width - size.width) / 2, (window.height - size.height) / 2});
}

}  // namespace game
