#include "ui/popups/LoadingPopView.h"

#include "engine/scene/Stage.h"
#include "ui/text/CCLabelShadowEx.h"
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
    if (!tip.empty()) view->setLabelTips(tip);
    if (longestWait <= 0) return;
    view->mOnTimeUp = std::move(onTimeUp);
    view->unschedule<&LoadingPopView::giveUp>();
    view->scheduleOnce<&LoadingPopView::giveUp>(longestWait);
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
    auto& label = add(make<CCLabelShadowEx>(tip, TextStyle{.size = 24}), {.at = {Stage::size().width / 2, 440}});
    label.setShadowColor(kBlack);  // it stands on whatever the screen shows
    mTip = &label;
}

}  // namespace game
