#pragma once

#include <array>
#include <vector>

#include "bag/pets/growth/PetEatEggView.h"

namespace game {

class PetDevourItem;
class ScrollView;

// The page on which the player picks the pets and eggs that a pet is to eat. It shows the price and the gain of all
// that he has chosen.
class PetDevourView : public Node {
  public:
    PetDevourView(Callback<int> onPreviewExp, Callback<> onBack);

    // Begins anew for this pet, with nothing picked.
    void setDevourPet(const Pet& pet);
    // To be called after a new list, with the same pet from that list. Picked pets that can still be eaten stay picked.
    void followPets(const Pet& pet);

  private:
    void initPets(const std::vector<int>& pickedUids);
    std::vector<int> pickedUids() const;
    void setSelected(bool selected);
    void petEggsChooseBack(const PetEggInfo& eggs);
    void showTotals();
    void updateButton();
    void resetNumbers();
    void selectAll();
    void chooseEggs();
    bool eatsHigherStage() const;
    void devour();
    // Sends the request; false when it could not be sent.
    bool execDevour();

    Callback<int> mOnPreviewExp;
    Callback<> mOnBack;
    Ref<const Pet> mPet;
    std::vector<PetDevourItem*> mItems;
    PetEggInfo mEggs;
    int mGold = 0, mExp = 0;  // of all picked pets and eggs

    ScrollView* mScroll;
    std::array<Label*, kPetEggRanks.size()> mEggLabels{};
    Label *mGoldLabel, *mExpLabel;
    MenuItem* mDevourButton;
};

}  // namespace game
