#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/input/Menu.h"
#include "engine/scene/Label.h"

namespace game {

struct MenuLayerStyle {
    Size itemSize;
    float spacing = 0;  // between the items
    Align align = Align::centre;
    std::string_view background = {};      // of the whole list
    std::string_view itemBackground = {};  // of each item
    // What shows that an item is pressed: an image below its text or, without one, the text's colour.
    std::string_view selectedImage = {};
    Color selectColor = kWhite;
};

// A list of texts to choose from, which opens beside a control and covers whatever stands there. `onSelect` gets the
// tag of the tapped item: 100 for the first one, 101 for the second and so on.
class MenuLayer : public Menu {
  public:
    static constexpr int kFirstTag = 100;

    struct Item {
        std::string text;
        Color color = kWhite;
    };

    MenuLayer(Size size, const std::vector<Item>& items, const MenuLayerStyle& style, Callback<int> onSelect);

  private:
    void choose(MenuItem& item) { mOnSelect(item.tag()); }

    Callback<int> mOnSelect;
};

}  // namespace game
