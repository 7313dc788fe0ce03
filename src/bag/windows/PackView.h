#pragma once

#include <array>

#include "bag/windows/PackGrid.h"
#include "bag/windows/PackViewHost.h"

namespace game {

class ItemActions;
class MutexButtonGroup;
class PropInfoView2;

// Outside the bag's own window items are only shown, and in a mail the bag cannot be sorted either.
enum class PackViewMode { bag, mail, warehouse };

// The bag's two tabs above the player's money. Placed by its lower left corner. Mover and item panel are the window's.
//   mPack = &content().add(make<PackView>(*this, PackViewMode::mail, *mMover, *mPanel), {.at = {475, 0}});
//   void Writer::onDragGoodsView(int index) { mMover->drag(*mPack->grid().cells().icon(index), ...); }
class PackView : public Node {
  public:
    static constexpr Size kSize{480, 640};
    // Carries the PackageProp of an item that has been changed elsewhere, and is to be shown.
    static constexpr const char* kItemChanged = "noti_infoview_update_prop";

    PackView(PackViewHost& host, PackViewMode mode, IconMover& mover, PropInfoView2& panel);
    ~PackView() override;

    // Of the tab that is shown.
    PackGrid& grid() const { return *mTabs[mTab].grid; }
    // Without icons until it is first shown.
    PackGrid& grid(PackType pack) const;
    PackType getCurPackType() const { return grid().cells().pack(); }
    // The equipment pack or the item pack.
    void setCurrentPackageWithType(PackType pack);
    // Where the grid lies in the view.
    static Rect getPackageArea() { return {11, 114, 458, 428}; }

    // No cell is chosen, and the item panel is empty.
    void clearSelection();
    // For the whole window: a second one would show each hint again.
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
