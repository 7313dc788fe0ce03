/*
 * Shows one of up to three looks according to an item's state, and steps through sets of looks for
 * an item with options. The setters change a flag or a look and then call showState(), which makes
 * one look visible and hides the others. The looks are child nodes of the item, so paint() only
 * has to add the tint of a press.
 */
#include "engine/input/MenuItem.h"

namespace game {

namespace {

constexpr Tint kPressedTint{{100, 100, 100}};

}  // namespace

MenuItem::MenuItem(const Looks& looks, Callback<MenuItem&> onTap) : mOnTap(std::move(onTap)) {
    setAnchor({0.5f, 0.5f});
    setTintsChildren(true);
    setLooks(looks);
}

void MenuItem::setLooks(const Looks& looks) {
    setLook(ItemState::normal, looks.normal);
    setLook(ItemState::selected, looks.selected);
    setLook(ItemState::disabled, looks.disabled);
}

void MenuItem::setLook(ItemState state, const Look& look) {
    // The old look is taken off before the new one is added, else both would remain children of
    // the item.
    if (const Ref<Node> old = std::exchange(this->look(state), look).node()) old->detach();
    // The look stands below whatever else was put on the item.
    if (look) add(look.node(), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    if (state == ItemState::normal) setSize(look.size());
    showState();
}

void MenuItem::setEnabled(bool enabled) {
    mEnabled = enabled;
    showState();
}

void MenuItem::select() {
    mSelected = true;
    showState();
}

void MenuItem::unselect() {
    mSelected = false;
    showState();
}

void MenuItem::setHighlighted(bool highlighted) {
    mHighlighted = highlighted;
    showState();
}

ItemState MenuItem::state() const {
    if (!mEnabled) return ItemState::disabled;
    return mSelected || mHighlighted ? ItemState::selected : ItemState::normal;
}

void MenuItem::showState() {
    const Look& own = look(state());
    // A state without a look falls back to the normal one. If that is empty too, no look is shown.
    const Ref<Node>& shown = own ? own.node() : look(ItemState::normal).node();
    for (const Look& look : mLooks) {
        if (look) look.node()->setVisible(look.node() == shown);
    }
}

void MenuItem::paint(Canvas& canvas, const DrawState& at) {
    // Asks mSelected and not state(), because a highlighted item has the selected state too.
    const bool isDark = mEnabled && mSelected &&
                        (mPressEffect == PressEffect::darken ||
                         (mPressEffect == PressEffect::darkenWithoutLook && !look(ItemState::selected)));
    Node::paint(canvas, isDark ? DrawState{at.transform, at.tint * kPressedTint} : at);
}

ToggleItem::ToggleItem(std::vector<Looks> options, Callback<ToggleItem&> onToggle)
    : mOptions(std::move(options)), mOnToggle(std::move(onToggle)) {
    setIndex(0);
}

void ToggleItem::setIndex(int index) {
    // With no options even 0 is out of range, so the constructor then leaves the item without
    // looks.
    if (index < 0 || index >= static_cast<int>(mOptions.size())) return;
    mIndex = index;
    setLooks(mOptions[index]);
}

void ToggleItem::activate() {
    // Wraps around: with three options, 2 is followed by 0. The index has moved on before the
    // callbacks run, so they read the new one.
    if (!mOptions.empty()) setIndex((mIndex + 1) % static_cast<int>(mOptions.size()));
    mOnToggle(*this);
    MenuItem::activate();
}

}  // namespace game
