/*
 * Gives a menu item two extras: a looping animation over its centre and a label with the time that
 * is left. startAnimate() needs the files to be set before it, and stopAnimate() drops the sprite,
 * so that a later start builds a new one. The label is made by the first setRemainingTime() and
 * reused from then on.
 */
#include "ui/buttons/CCMenuItemSpriteEx.h"

#include "core/Times.h"
#include "engine/scene/Action.h"

namespace game {

namespace {

constexpr float kAnimationSize = 120;  // width and height of an item that the pictures fit unscaled

}  // namespace

CCMenuItemSpriteEx::CCMenuItemSpriteEx(const Looks& looks, Callback<MenuItem&> onTap)
    : MenuItem(looks, std::move(onTap)) {
    setPressEffect(PressEffect::darken);
}

void CCMenuItemSpriteEx::startAnimate() {
    // A second start leaves the running animation alone, and without files pictures.front() below
    // would have no element.
    if (mAnimation || mAnimationFiles.empty()) return;
    std::vector<Ref<Texture>> pictures;
    for (const auto& file : mAnimationFiles) pictures.push_back(TextureCache::shared().load(file));
    mAnimation = make<Sprite>(pictures.front());
    // Width and height are scaled apart: an item 60 wide and 120 high shows the pictures at half
    // width and full height.
    mAnimation->setScale(size().width / kAnimationSize, size().height / kAnimationSize);
    mAnimation->run(forEver(showPictures(std::move(pictures), 0.2f)));
    add(mAnimation, {.at = {size().width / 2, size().height / 2}});
}

void CCMenuItemSpriteEx::stopAnimate() {
    if (const auto animation = std::exchange(mAnimation, nullptr)) animation->remove();
}

void CCMenuItemSpriteEx::setRemainingTime(int seconds, Color color) {
    if (!mTime)
        mTime = &add(make<Label>("", TextStyle{.size = 18}), {.at = {size().width / 2, 5}, .anchor = {0.5f, 0}});
    mTime->setText(Utils::formatTimeWithSecToHMS(seconds));
    mTime->setColor(color);
}

}  // namespace game
