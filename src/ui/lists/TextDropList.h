#pragma once

#include <string>
#include <vector>

#include "core/Colors.h"
#include "ui/lists/ListView.h"

namespace game {

inline constexpr Color kShopTextColor = kPopupTextColor;

struct DropListLook {
    const char* mark = "mall_drop_sel.png";
    float fontSize = 20;
};

// A framed list of one-line texts that drops down under a button. Its owner places, shows and hides it.
//   mOptions = &add(make<TextDropList>(slot<&GoodsCellView::chooseOption>(this)));
//   mOptions->initList(2, {128, 36}, {{"7 days"}, {"For ever", kWhite}});
class TextDropList : public Node {
  public:
    struct Row {
        std::string text;
        Color color = kShopTextColor;
    };

    // `onSelect` gets the index and the text of a tapped row. The touch number has to be lower than that of everything
    // that the list covers.
    explicit TextDropList(Callback<int, std::string> onSelect, int touchNumber = kDropDownTouches);

    // Builds the list, which shows nothing before. A second call builds it anew.
    void initList(int visibleRows, Size rowSize, std::vector<Row> rows, const DropListLook& look = {});
    // Shows other rows in the same frame.
    void updateData(std::vector<Row> rows);

    // The marked row; at first the top one. ListView::kNoRow when none is marked.
    int selected() const { return mSelected; }
    void setSelected(int row);

    bool touchBegan(const Touch& touch) override { return isSeenAt(touch.now); }

  protected:
    void onSelect(Callback<int, std::string> call) { mOnSelect = std::move(call); }

  private:
    void fillRow(TableCell& cell);
    void chooseRow(TableCell& cell);

    Callback<int, std::string> mOnSelect;
    std::vector<Row> mRows;
    float mFontSize = 0;
    int mSelected = 0;
    ListView* mTable = nullptr;
};

}  // namespace game
