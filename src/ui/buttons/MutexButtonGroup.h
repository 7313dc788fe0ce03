#pragma once

#include "engine/input/Menu.h"

namespace game {

enum class MutexButtonGroupTypeEnum { row, column };

// Buttons of which exactly one is on, beside or below one another.
//   auto& tabs = add(make<MutexButtonGroup>(slot<&RankingList2::showKind>(this)), {.at = {60, 500}});
//   tabs.appendButton("rank_power_nor.png", "rank_power_sel.png", 10);
class MutexButtonGroup : public Menu {
  public:
    // The tapped button's tag is told, also when it was on already.
    explicit MutexButtonGroup(Callback<int> onClick, MutexButtonGroupTypeEnum type = MutexButtonGroupTypeEnum::row,
                              int touchNumber = kMenuTouches);

    // The first one is on.
    ToggleItem& appendButton(const Look& off, const Look& on, int tag, const Look& disabled = {});
    void setSelect(int tag);
    void setButtonEnabled(int tag, bool enabled);

  private:
    void onButtonClick(ToggleItem& button);

    Callback<int> mOnClick;
    MutexButtonGroupTypeEnum mType;
};

}  // namespace game
