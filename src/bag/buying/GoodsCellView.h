#pragma once

#include <string>
#include <string_view>

#include "bag/Goods.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"

namespace game {

class EditBox;
class Label;
class TextDropList;

// The row of one offer with its price, in which the player chooses how many he buys or for how long. It works on a
// copy, goods(), and is placed by its lower left corner.
class GoodsCellView : public Node {
  public:
    // How an offer with time limits is chosen from; one without them is counted.
    enum class Options { arrows, list };

    // The touch number is the list's, which has to be served before all that it covers.
    GoodsCellView(Goods goods, Options options, int touchNumber = kDropDownTouches);

    const Goods& goods() const { return mGoods; }

    // The player has chosen another count or option.
    void onValueChanged(Callback<GoodsCellView&> call) { mOnValueChanged = std::move(call); }
    // Without this there is no button for it.
    void addDeleteButton(Callback<GoodsCellView&> onDelete);

  private:
    void addOffer();
    void addCounter();
    void addOptionList(int touchNumber);
    MenuItem& addStepButton(const char* picture, int step);
    void repeatWhileHeld(MenuItem& button, PressPhase phase);
    void stepAgain();
    void chooseOption(int index);
    void hideOptions();
    std::string acceptTyped(std::string_view typed) const;
    void takeTyped();

    int currentNumber() const { return mIsCounted ? mGoods.count : mGoods.priceIndex; }
    void setCurrentNumber(int number);
    void showChoice();

    Goods mGoods;
    const bool mIsCounted;
    bool mShowsDuration = true;
    int mLargestCount = 1;
    Menu& mMenu;
    Label* mPrice = nullptr;
    EditBox* mChoice = nullptr;
    TextDropList* mOptions = nullptr;
    Callback<GoodsCellView&> mOnValueChanged;
};

}  // namespace game
