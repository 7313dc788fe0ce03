#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Layer.h"
#include "session/ButtonConfig.h"
#include "ui/buttons/CCMenuItemSpriteEx.h"

namespace game {

class Menu;
class ScrollView;

// The hall's icons in two bars, down the left edge and along the top right. It has the icons that are open for the
// player when it is made: to get others, the hall makes a new one. Calls with the name of an icon that it lacks do
// nothing.
//   mIcons = &add(make<GameHallBtnManager>(slot<&GameHallUI::iconTouchUpInside>(this)));
class GameHallBtnManager : public Layer {
  public:
    // `onTap` gets the name of a tapped icon.
    explicit GameHallBtnManager(const Callback<std::string>& onTap);

    // Null when there is no such icon.
    CCMenuItemSpriteEx* buttonWithButtonName(std::string_view name) const;
    bool isButtonShow(std::string_view name) const;
    // Shows or hides the icon. The others move together at once.
    void showOrHiddenBtnWithName(std::string_view name, bool show);
    void changeBtnAnimateStateWithName(std::string_view name, bool on);

  private:
    struct Bar {
        ScrollView* view = nullptr;
        Menu* menu = nullptr;
        std::vector<CCMenuItemSpriteEx*> icons;  // from the bottom up, or from the left

        // Returns how many are visible.
        int lineUp(Point step) const;
    };

    void addBar(Bar& bar, const std::vector<const ButtonConfig*>& rows, const Callback<std::string>& onTap);
    void layOutLeftBar();
    void layOutTopBar();

    Bar mLeft, mTop;
};

}  // namespace game
