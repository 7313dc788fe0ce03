#pragma once

#include <array>

#include "core/Keeper.h"
#include "engine/scene/Layer.h"
#include "session/Windows.h"

namespace game {

class Label;
class MenuItem;
class Sprite;

// What a publisher's edition changes in the system menu.
struct SystemMenuOffers {
    void (*openSettings)() = nullptr;  // for an edition with a settings window of its own
    bool hasForum = false, hasHelpCentre = false, hasCloseButton = false;
};

// The menu bar at the bottom right. There is only one: it moves to each scene that shows it. Its sub-menus close by
// themselves when the scene changes.
//   void onEntered() override { MenuView::shared().showMenuPanel(); }
class MenuView : public Keeper<MenuView, Layer> {
  public:
    MenuView();
    // Takes the bar off its scene and ends it.
    static void removeInstance();

    static inline SystemMenuOffers systemMenuOffers;

    // Shows the bar in the running scene, with all items enabled.
    void showMenuPanel();
    void setMenuItemEnabled(EMenuType type, bool enabled);
    // For the guide. In spite of its name, displayMenu() hides an item; openMenu() shows it again.
    void displayMenu(EMenuType type);
    void openMenu(EMenuType type);
    void openAllMenus();
    // Closes both sub-menus.
    void dissmissGameHallSysItem();

  private:
    struct Item {
        MenuItem* button = nullptr;
        Sprite* picture = nullptr;  // its normal look, which flickers
    };

    Item& item(EMenuType type) { return mItems[static_cast<std::size_t>(type)]; }
    void refresh();
    void flicker(EMenuType type, bool on);

    void menuCallback(MenuItem& tapped);
    void menuFriend();
    void toggle(Weak<Node>& subMenu, Ref<Node> (*build)());

    std::array<Item, 7> mItems;
    Label* mNewTasks;
    Weak<Node> mCommunityMenu, mSystemMenu;
};

}  // namespace game
