#pragma once

#include <array>

#include "bag/windows/PackGrid.h"
#include "bag/windows/PackViewHost.h"

namespace game {

class ItemActions;
class MutexButtonGroup;
class PropInfoView2;

// Only in the bag's own window can the player use his items. Beside a mail the bag can't be sorted either.
enum class PackViewMode { bag, mail, warehouse };

// The bag's two tabs above the player's money. Placed by its lower left corner. Mover and panel belong to the window.
//   mPack = &content().add(make<PackView>(*this, PackViewMode::mail, *mMover, *mPanel), {.at = {475, 0}});
//   void Writer::onDragGoodsView(int index) { mMover->drag(*mPack->grid().cells().icon(index), ...); }
class PackView : public Node {
  public:
    static constexpr Size kSize{480, 640};
    // Posted with the PackageProp of an item that was changed elsewhere, such as by quenching. The bag then shows it.
    static constexpr const char* kItemChanged = "noti_infoview_update_prop";

    PackView(PackViewHost& host, PackViewMode mode, IconMover& mover, PropInfoView2& panel);
    ~PackView() override;

    // The grid of the tab that is shown.
    PackGrid& grid() const { return *mTabs[mTab].grid; }
    // The grid of this pack. It has no icons before its tab is first shown.
    PackGrid& grid(PackType pack) const;
    PackType getCurPackType() const { return grid().cells().pack(); }
    // Shows the tab of the equipment pack or of the item pack.
    void setCurrentPackageWithType(PackType pack);
    // Where the grid lies in the view.
    static Rect getPackageArea() { return {11, 114, 458, 428}; }

    // Chooses no cell and empties the item panel.
    void clearSelection();
    // The only ItemActions of the window: a second one would show each hint twice.
    ItemActions& actions() const { return *mActions; }

  private:
    struct Tab {
        PackGrid* grid = nullptr;
        bool isLoaded = false;
    };

    void addGrids();
    void addButtons();
    void addMoney();

    void setCurrentPackage(std::size_t tab);
    void showTab();
    void tapTab(int tag);
    void collate();

    void cellOnTouchAction(std::size_t tab, int index, Gesture gesture);
    void select(PackageProp& held);
    void putOn(const PackageProp& held);

    void hearBag();
    void reload(PackType pack);
    void updateLocks();
    void showChangedItem(Object* held);

    PackViewHost& mHost;
    PackViewMode mMode;
    IconMover& mMover;
    PropInfoView2& mPanel;
    Ref<ItemActions> mActions;
    std::array<Tab, 2> mTabs;
    std::size_t mTab = 0;
    MutexButtonGroup* mTabButtons = nullptr;
};

}  // namespace game
