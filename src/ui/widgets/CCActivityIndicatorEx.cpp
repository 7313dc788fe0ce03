#include "ui/widgets/CCActivityIndicatorEx.h"

#include "core/SearchPaths.h"
#include "engine/scene/Action.h"

namespace game {

namespace {

constexpr int kTurning = 1;

Ref<Sprite> loadWheel() {
    const ResPath images("UI/Common");
    return make<Sprite>("loading1.png");
}

}  // namespace

CCActivityIndicatorEx::CCActivityIndicatorEx() : mWheel(add(loadWheel())) {
    setSize(mWheel.size());
    setAnchor({0.5f, 0.5f});
    mWheel.setPosition({size().width / 2, size().height / 2});
    setVisible(false);
}

void CCActivityIndicatorEx::startAnimating() {
    if (isVisible()) return;
    mWheel.run(forEver(turnBy(360, 2)), kTurning);
    setVisible(true);
}

void CCActivityIndicatorEx::stopAnimating() {
    mWheel.stopAction(kTurning);
    setVisible(false);
}

}  // namespace game
