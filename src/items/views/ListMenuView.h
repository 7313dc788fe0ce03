#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class ListMenuItem;

// A menu of what can be done with an item. The rows are numbered from 0 at the top.
class ListMenuView : public Node {
  public:
    ListMenuView(Size size, const std::vector<std::string>& texts);

    void setItemText(std::string_view text, int row);
    // Bit n enables row n; the highest bit counts for all further rows, too.
    void setItemEnabled(std::uint32_t mask);

    // Called with the number of the tapped row.
    Callback<int> menuItemSelected;

  private:
    std::vector<ListMenuItem*> mRows;
};

}  // namespace game
