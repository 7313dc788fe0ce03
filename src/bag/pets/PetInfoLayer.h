#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace game {

class BaseContainer;
class Grid;
class Label;
class Pet;
class ProgressView;
enum class Gesture;

// All about one pet: its figure, values, skills and what it wears.
class PetInfoLayer : public Node {
  public:
    // Only the pet window shows the experience bar and the preview of onPetAddExp().
    enum class Mode { window, popup };

    explicit PetInfoLayer(Mode mode);
    ~PetInfoLayer() override;

    // Null empties the page.
    void initWithPet(const Pet* pet);
    const Pet* pet() const { return mPet.get(); }
    void updateLabels();
    // Shows beside each value how much it would grow with so much more experience.
    void onPetAddExp(int exp);

  private:
    struct Row {
        Label *stat, *bonus, *personal;
    };

    void updatePetWears();
    void updateSkillIcon();
    void updateExpBar();
    void updatePetActor();
    void showSkillInfo(int cell, Gesture gesture);
    void showWearDetails(Grid& cell);
    void takeOff(Grid& cell);

    Ref<const Pet> mPet;
    Label* mName;
    std::array<Row, 6> mRows{};
    Node *mFigure, *mWears;
    BaseContainer* mSkills;
    ProgressView* mExpBar = nullptr;
};

}  // namespace game
