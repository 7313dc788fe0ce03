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

// A row with one offer and its price, in which the player chooses how many he buys or for how long. His choice is in
// goods(), the row's own copy of the offer. Placed by its lower left corner.
class GoodsCellView : public Node {
  public:
    // How the player chooses for how long he buys: by two arrows or from a list. An item that is bought for ever has a
    // count instead.
    enum class Options { arrows, list };

    // The touch number is that of the list of options, which must get a touch before everything that it covers.
    GoodsCellView(Goods goods, Options options, int touchNumber = kDropDownTouches);

    const Goods& goods() const { return mGoods; }

    // Called when the player has chosen another count or option.
    void onValueChanged(Callback<GoodsCellView&> call) { mOnValueChanged = std::move(call); }
    // Adds a button to delete the row. The button only calls back; without this call there is none.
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
