#include "ui/popups/LoadingPopView.h"

#include "core/SearchPaths.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"

namespace game {

namespace {

// The scene keeps it while it is shown, whoever closes it.
Weak<LoadingPopView> openLoading;

}  // namespace

void LoadingPopView::showLoading(std::string_view tip, float longestWait, Callback<> onTimeUp) {
    Ref<LoadingPopView> view = openLoading.get();
    if (!view) {
        view = make<LoadingPopView>();
        view->show();
        openLoading = view;
    }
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
    const ResPath images("UI/Common");
    auto& wheel = add(make<Sprite>("loading1.png"), {.at = Point{Stage::size().width / 2, 400}});
    wheel.run(forEver(turnBy(360, 2)));
}

void LoadingPopView::giveUp() {
    dismiss();
    mOnTimeUp();
}

void LoadingPopView::setLabelTips(std::string_view tip) {
    if (mTip) mTip->remove();
    mTip = tip.empty() ? nullptr
                       : &add(make<Label>(tip, TextStyle{.size = 24}), {.at = Point{Stage::size().width / 2, 440}});
}

}  // namespace game
