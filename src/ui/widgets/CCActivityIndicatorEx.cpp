/*
 * Turns a picture by an endless action under a fixed tag. The action itself is the state: no flag
 * says whether the wheel turns, so starting, stopping and showing all depend on that tag.
 */
#include "ui/widgets/CCActivityIndicatorEx.h"

#include "core/SearchPaths.h"
#include "engine/scene/Action.h"

namespace game {

namespace {

constexpr int kTurning = 1;

}  // namespace

CCActivityIndicatorEx::CCActivityIndicatorEx() {
    const ResPath images("UI/Common");
    show("loading1.png");
    setVisible(false);
}

void CCActivityIndicatorEx::startAnimating() {
    // A second start leaves the running turn as it is.
    if (isAnimating()) return;
    run(forEver(turnBy(360, 2)), kTurning);
    setVisible(true);
}

void CCActivityIndicatorEx::stopAnimating() {
    stopAction(kTurning);
    setVisible(!mHides);
}

bool CCActivityIndicatorEx::isAnimating() const {
    return isRunning(kTurning);
}

void CCActivityIndicatorEx::setAutoShowAndHide(bool hides) {
    mHides = hides;
    // Takes effect at once: a resting wheel appears or vanishes here, while a turning one stays in
    // view.
    setVisible(!hides || isAnimating());
}

}  // namespace game
