#pragma once

#include <string>
#include <vector>

#include "engine/scene/Layer.h"

namespace game {

class EditBox;
class FittingRoom;
class MallContextMenu;
class MallCtrl;
class Menu;
class MutexButtonGroup;
class PagedTiles;

// All that is seen in the mall. It tells its controller of every tap.
class MallView : public Layer {
  public:
    static constexpr Point kCartLocation{110, 83};

    // `tabs` are the text keys of the tabs' titles.
    MallView(MallCtrl& controller, const std::vector<const char*>& tabs, int sex);

    // Marks a tab; none for a number that no tab has.
    void setSuperLabelIndex(int tab);
    void setSubLabelButton(const std::vector<std::string>& titles);
    // Shows pages for so many offers. For each page the controller adds the tiles (MallCtrl::addTile).
    void updateGoods(std::size_t count, bool areOnSale);
    const std::string& getSearchText() const;

    FittingRoom& fittingRoom() const { return *mFittingRoom; }
    MallContextMenu& infoPanel() const { return *mInfoPanel; }

  private:
    void addGoodsArea(Menu& menu, const std::vector<const char*>& tabs);
    void addSearchBar(Menu& menu);
    void addRoleArea(Menu& menu, int sex);

    MallCtrl& mController;
    MutexButtonGroup* mTabs = nullptr;
    Node* mSubTabs = nullptr;
    PagedTiles* mGoods = nullptr;
    EditBox* mSearch = nullptr;
    FittingRoom* mFittingRoom = nullptr;
    MallContextMenu* mInfoPanel;
};

}  // namespace game
