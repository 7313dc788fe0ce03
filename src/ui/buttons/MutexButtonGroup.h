#pragma once

#include "engine/input/Menu.h"

namespace game {

enum class MutexButtonGroupTypeEnum { row, column };

// A row or column of buttons of which exactly one is on.
//   auto& tabs = add(make<MutexButtonGroup>(slot<&RankingList2::showKind>(this)), {.at = {60, 500}});
//   tabs.appendButton("rank_power_nor.png", "rank_power_sel.png", 10);
class MutexButtonGroup : public Menu {
  public:
    // `onClick` gets the tag of the tapped button, even when this button was on already.
    explicit MutexButtonGroup(Callback<int> onClick, MutexButtonGroupTypeEnum type = MutexButtonGroupTypeEnum::row,
                              int touchNumber = kMenuTouches);

    // The first button of the group starts as the one that is on.
    ToggleItem& appendButton(const Look& off, const Look& on, int tag, const Look& disabled = {});
    void setSelect(int tag);
    void setButtonEnabled(int tag, bool enabled);

  private:
    void onButtonClick(ToggleItem& button);

    Callback<int> mOnClick;
    MutexButtonGroupTypeEnum mType;
};

}  // namespace game
