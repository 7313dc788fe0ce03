#include "items/views/ListMenuView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "ui/Layout.h"

namespace game {

class ListMenuItem : public MenuItem {
  public:
    static constexpr Size kSize{150, 40};

    ListMenuItem(std::string_view text, bool isStriped) {
        setSize(kSize);
        setPressEffect(PressEffect::none);
        if (isStriped) add(make<ColorLayer>(Color{87, 59, 56}, 255, kSize));
        mBar = &add(make<NineSlice>("selected_bar.png", kSize), {.at = {0, 0}, .anchor = {0, 0}});
        mBar->setVisible(false);
        mLabel = &add(make<Label>(text, TextStyle{.size = 22}), {.at = {kSize.width / 2, kSize.height / 2}});
    }

    void setString(std::string_view text) { mLabel->setText(text); }

  protected:
    void showState() override {
        mBar->setVisible(state() == ItemState::selected);
        mLabel->setColor(isEnabled() ? Color{255, 255, 255} : Color{126, 126, 126});
    }

  private:
    Node* mBar;
    Label* mLabel;
};

ListMenuView::ListMenuView(Size size, const std::vector<std::string>& texts) {
    const ResPath images("UI/Common");
    setSize(size);
    addPanel(*this, "common_pop_bg.png", {{}, size});
    auto& menu = add(make<Menu>(kDropDownTouches));
    float top = size.height - 3;
    for (const auto& each : texts) {
        const int row = static_cast<int>(mRows.size());
        mRows.push_back(&menu.add(make<ListMenuItem>(each, row % 2 == 1), {.at = {3, top}, .anchor = {0, 1}}));
        mRows.back()->onTap(slot(this, [this, row] { menuItemSelected(row); }));
        top -= ListMenuItem::kSize.height;
    }
}

void ListMenuView::setItemText(std::string_view text, int row) {
    if (row >= 0 && row < std::ssize(mRows)) mRows[static_cast<std::size_t>(row)]->setString(text);
}

void ListMenuView::setItemEnabled(std::uint32_t mask) {
    for (std::size_t row = 0; row < mRows.size(); ++row) {
        mRows[row]->setEnabled(mask >> std::min<std::size_t>(row, 31) & 1);
    }
}

}  // namespace game
