#include "ui/popups/LoadingPopView.h"

#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Stage.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/widgets/CCActivityIndicatorEx.h"

namespace game {

namespace {

// The open wheel. This pointer does not keep it alive, so it is empty however the wheel was closed.
Weak<LoadingPopView> openLoading;

}  // namespace

// Returns the open wheel or a new one; null when no scene runs.
Ref<LoadingPopView> LoadingPopView::open(std::string_view tip) {
    if (!Stage::shared().scene()) return nullptr;
    if (!isLoading()) {
        const auto opened = make<LoadingPopView>();
        opened->show();
        openLoading = opened;
    }
    const Ref<LoadingPopView> view = openLoading.get();
    if (!tip.empty()) view->setLabelTips(tip);
    return view;
}

void LoadingPopView::showLoading(std::string_view tip, float longestWait, Callback<> onTimeUp) {
    const Ref<LoadingPopView> view = open(tip);
    if (!view) return;
    view->mIsHeld = true;
    if (longestWait <= 0) return;
    view->mOnTimeUp = std::move(onTimeUp);
    view->unschedule<&LoadingPopView::giveUp>();
    view->scheduleOnce<&LoadingPopView::giveUp>(longestWait);
}

void LoadingPopView::showWhile(const Ref<PendingRequest>& request, std::string_view tip) {
    if (!request->isAwaited()) return;
    if (const Ref<LoadingPopView> view = open(tip)) view->mRequests.emplace_back(request);
}

void LoadingPopView::hideLoading() {
    const Ref<LoadingPopView> view = openLoading.get();
    if (!view) return;
    view->mIsHeld = false;
    view->unschedule<&LoadingPopView::giveUp>();
    view->closeIfDone();
}

void LoadingPopView::closeIfDone() {
    std::erase_if(mRequests, [](const auto& request) { return !request || !request->isAwaited(); });
    if (!mIsHeld && mRequests.empty()) dismiss();
}

bool LoadingPopView::isLoading() {
    return openLoading && openLoading->isOnStage();
}

LoadingPopView::LoadingPopView() : PopViewBase({.dimmed = false}) {
    observe<&LoadingPopView::closeIfDone>(PendingRequest::kEnded);
    schedule<&LoadingPopView::closeIfDone>(0.2f);  // a request that is destroyed with its window posts nothing
    add(make<CCActivityIndicatorEx>(), {.at = {Stage::size().width / 2, 400}}).startAnimating();
}

void LoadingPopView::giveUp() {
    mIsHeld = false;
    closeIfDone();
    mOnTimeUp();
}

void LoadingPopView::setLabelTips(std::string_view tip) {
    if (mTip) mTip->remove();
    const auto label = make<CCLabelShadowEx>(tip, TextStyle{.size = 24});
    label->setShadowColor(kBlack);
    // The tip gets a ground of its own, since it would be hard to read over the screen's pictures.
    const Size ground{label->size().width + 40, 38};
    mTip = &add(makeFrom<NineSlice>("UI/Common", "bg_ellipse_5.png", ground), {.at = {Stage::size().width / 2, 445}});
    mTip->add(label, {.at = Rect({}, ground).centre()});
}

}  // namespace game
