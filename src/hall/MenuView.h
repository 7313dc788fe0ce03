#pragma once

#include <array>

#include "core/Keeper.h"
#include "engine/scene/Layer.h"
#include "session/Windows.h"

namespace game {

class Label;
class MenuItem;
class Sprite;

// In what the editions' system menus differ.
struct SystemMenuOffers {
    void (*openSettings)() = nullptr;  // when they are not the usual ones
    bool hasForum = false, hasHelpCentre = false, hasCloseButton = false;
};

// The menu bar at the bottom right. There is one, which moves to each scene that shows it; its sub-menus close by
// themselves when the scene changes.
//   void onEntered() override { MenuView::shared().showMenuPanel(); }
class MenuView : public Keeper<MenuView, Layer> {
  public:
    MenuView();
    static void removeInstance();

    static inline SystemMenuOffers systemMenuOffers;

    // In the running scene, with all items enabled.
    void showMenuPanel();
    void setMenuItemEnabled(EMenuType type, bool enabled);
    // The guide hides items and brings them back one by one.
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
