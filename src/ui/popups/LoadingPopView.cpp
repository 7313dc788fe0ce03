#include "ui/popups/LoadingPopView.h"

#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"
#include "ui/widgets/CCActivityIndicatorEx.h"

namespace game {

namespace {

// The scene keeps it while it is shown, whoever closes it.
Weak<LoadingPopView> openLoading;

}  // namespace

void LoadingPopView::showLoading(std::string_view tip, float longestWait, Callback<> onTimeUp) {
    if (!Stage::shared().scene()) return;
    if (!isLoading()) {
        const auto opened = make<LoadingPopView>();
        opened->show();
        openLoading = opened;
    }
    const Ref<LoadingPopView> view = openLoading.get();
    view->setLabelTips(tip);
    view->mOnTimeUp = std::move(onTimeUp);
    view->unschedule<&LoadingPopView::giveUp>();
    if (longestWait > 0) view->scheduleOnce<&LoadingPopView::giveUp>(longestWait);
}

void LoadingPopView::hideLoading() {
    if (const Ref<LoadingPopView> view = openLoading.get()) view->dismiss();
    openLoading = {};
}

bool LoadingPopView::isLoading() {
    return openLoading && openLoading->isOnStage();
}

LoadingPopView::LoadingPopView() : PopViewBase({.dimmed = false}) {
    add(make<CCActivityIndicatorEx>(), {.at = {Stage::size().width / 2, 400}}).startAnimating();
}

void LoadingPopView::giveUp() {
    dismiss();
    mOnTimeUp();
}

void LoadingPopView::setLabelTips(std::string_view tip) {
    if (mTip) mTip->remove();
    mTip =
        tip.empty() ? nullptr : &add(make<Label>(tip, TextStyle{.size = 24}), {.at = {Stage::size().width / 2, 440}});
}

}  // namespace game
