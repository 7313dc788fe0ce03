#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

class Pet;
class PetDevourView;
class PetInfoLayer;
class PetListView;
class PetPackView;
class PetSkillView;
enum class PetAction;
enum class PetTab;

// The pet window: on the left the selected pet, on the right one of five pages.
class PetView : public PopViewBase {
  public:
    // Opens the window, or tells the player why it can't: his level is too low, or he has no pet.
    static void open();

    PetView();

    // Null when the player has none.
    const Pet* getCurrentPet() const;

  private:
    enum class Page { list, devour, skills, items, nature };

    void setView(Page page);
    void onPetListSelectChanged(const Pet* pet);
    void onPetListActionWithPet(const Pet& pet, PetAction action);
    void onPetPackItemChanged(PetTab tab);
    void onPetReply();
    void onBagReply();
    void listPetsAnew();

    Page mPage = Page::list;
    PetInfoLayer* mInfo;
    PetPackView* mPack;
    PetListView* mList;
    PetDevourView* mDevour;
    PetSkillView* mSkills;
    Node* mNature;
};

}  // namespace game
