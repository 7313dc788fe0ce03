#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Grid;
class ItemActions;
class MutexButtonGroup;
class PackageProp;
class Pet;
class ScrollListView;
class ScrollTextView;

enum class PetTab { pet = 1, items, skills, nature };

// The right half of the pet window: the tabs, their help, and the page with the pet pack.
class PetPackView : public Node {
  public:
    PetPackView(Callback<PetTab> onTab, Callback<> onBack);
    ~PetPackView() override;

    // The pet that the window shows, or null. What the player puts on goes to this pet.
    void setPet(const Pet* pet);
    void showProps(bool shown);
    void reloadProps();

  private:
    void changeTab(int tag);
    void offerActions(Grid& cell);
    void wearPetEquipment(PackageProp& held);
    int findPetWearAidIndex() const;

    Callback<PetTab> mOnTab;
    Ref<ItemActions> mActions;
    Ref<const Pet> mPet;
    MutexButtonGroup* mTabs;
    ScrollTextView* mHelp;
    Node* mPage;
    ScrollListView* mGrid;
    bool mReplacesFirstAid = true;
};

}  // namespace game
