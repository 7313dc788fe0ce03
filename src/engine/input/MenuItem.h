#pragma once

#include <array>
#include <concepts>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Look.h"

namespace game {

enum class ItemState { normal, selected, disabled };

// What an item shows in each of its states. The normal look is used for those that are left out.
struct Looks {
    Looks() = default;
    template <std::convertible_to<Look> Normal>
    Looks(const Normal& normalLook, Look selectedLook = {}, Look disabledLook = {})
        : normal(normalLook), selected(std::move(selectedLook)), disabled(std::move(disabledLook)) {}

    Look normal, selected, disabled;
};

// When a selected item is drawn darker: if it has no selected look of its own, always, or never.
enum class PressEffect { darkenWithoutLook, darken, none };

enum class PressPhase { began, moved, ended, cancelled };

// Something to tap in a menu. It is selected while a finger holds it down, or from select() until the next tap.
class MenuItem : public Node {
  public:
    explicit MenuItem(const Looks& looks = {}, Callback<MenuItem&> onTap = {});

    // The item takes the size of its normal look.
    void setLooks(const Looks& looks);
    void setLook(ItemState state, const Look& look);
    void setPressEffect(PressEffect effect) { mPressEffect = effect; }

    void onTap(Callback<MenuItem&> call) { mOnTap = std::move(call); }
    // Called for each phase of a press. The end comes before the tap.
    void onPress(Callback<MenuItem&, PressPhase> call) { mOnPress = std::move(call); }

    bool isEnabled() const { return mEnabled; }
    void setEnabled(bool enabled);
    bool isSelected() const { return mSelected; }
    virtual void select();
    virtual void unselect();
    // A highlighted item shows its selected look all the time, as the chosen one of a list. That alone does not darken
    // it.
    void setHighlighted(bool highlighted);
    bool isHighlighted() const { return mHighlighted; }
    // What a tap does.
    virtual void activate() { mOnTap(*this); }

  protected:
    virtual ItemState state() const;
    virtual void showState();
    void paint(Canvas& canvas, const DrawState& at) override;

  private:
    friend class Menu;

    Look& look(ItemState state) { return mLooks[static_cast<std::size_t>(state)]; }

    std::array<Look, 3> mLooks;
    Callback<MenuItem&> mOnTap;
    Callback<MenuItem&, PressPhase> mOnPress;
    PressEffect mPressEffect = PressEffect::darkenWithoutLook;
    bool mEnabled = true;
    bool mSelected = false, mHighlighted = false;
};

// An item with several options, each with its own looks. A tap shows the next option, and then calls onTap.
class ToggleItem : public MenuItem {
  public:
    explicit ToggleItem(std::vector<Looks> options, Callback<ToggleItem&> onTap = {});

    int index() const { return mIndex; }
    void setIndex(int index);

    void activate() override;

  private:
    std::vector<Looks> mOptions;
    Callback<ToggleItem&> mOnToggle;
    int mIndex = 0;
};

}  // namespace game
