#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class ListMenuItem;

// What can be done with an item, one below the other. Rows count from 0 at the top.
class ListMenuView : public Node {
  public:
    ListMenuView(Size size, const std::vector<std::string>& texts);

    void setItemText(std::string_view text, int row);
    // A bit for each row; the last one holds for all further rows, too.
    void setItemEnabled(std::uint32_t mask);

    // With the row that was tapped.
    Callback<int> menuItemSelected;

  private:
    std::vector<ListMenuItem*> mRows;
};

}  // namespace game
