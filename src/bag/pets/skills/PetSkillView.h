#pragma once

#include <optional>

#include "engine/scene/Node.h"
#include "items/pets/Pet.h"

namespace game {

class Grid;
class Label;
class MenuItem;
class ScrollTextView;
class ScrollView;
class Sprite;

// The page with a pet's skills on the left, and all about the chosen one on the right. It begins with a passive skill.
class PetSkillView : public Node {
  public:
    PetSkillView();

    // Null empties the page. The chosen skill stays chosen as long as it is the same pet and has that skill.
    void resetUIWithPet(const Pet* pet);

  private:
    struct Choice {
        int sid = 0;
        bool isActive = false;
    };

    void addDetails();
    void refresh();
    // Fills the list. Returns the first passive skill from the bottom that can be chosen, or null.
    const PetSkillPassive* initLeftUI();
    Grid& addIcon(const Ref<Grid>& icon, int column, float y);
    void makeChoosable(Grid& icon, Choice choice);
    void choose(Choice choice);
    const PetSkillPassive* chosenPassive() const;
    const PetSkillInitiative* chosenActive() const;
    // Shows the chosen skill; false when there is none.
    bool showChosen();
    void showPassive(const PetSkillPassive& skill);
    void refreshRightSill(const PetSkillConfig& skill, bool isActive);

    void clickUsePetSkill();
    void clickRefreshSkillBtn();
    void onNotiPetServerCommand();
    void showOffer();

    Ref<const Pet> mPet;
    std::optional<Choice> mChosen;
    // The pet and the skill for which a new skill was drawn last. The offer may come when another one is shown.
    int mRefreshedPet = -1, mRefreshedSkill = -1;

    ScrollView* mList;
    Node* mDetails = nullptr;
    Label *mName = nullptr, *mPoints = nullptr;
    Sprite* mIcon = nullptr;
    ScrollTextView *mDescription = nullptr, *mPointWay = nullptr;
    MenuItem *mUseButton = nullptr, *mRefreshButton = nullptr;
};

}  // namespace game
