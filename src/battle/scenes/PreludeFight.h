#pragma once

#include <memory>

#include "battle/records/Hit.h"
#include "engine/scene/Layer.h"

namespace game {

class Actor;
class Fight;
class FightCommands;
class PackageUnit;
class PlayerFighter;

// What a new player learns, in two fights: power, distance and angle in the first; skill, rage and walking in the
// second. `anySkill`, in which he may use all skills but the flight, follows no other lesson: a fight has to begin with
// it.
enum class Lesson { power, distance, angle, skill, anySkill, rage, walking };

// The scene of these two fights. They are ordinary fights without turns: each lesson opens its controls and is
// introduced by the guide, and the server says when it is passed. After the last lesson the player goes to the hall.
class PreludeFight : public Layer {
  public:
    // The first fight asks the server to begin. The second one is begun by the server unasked.
    explicit PreludeFight(Lesson first = Lesson::power);
    ~PreludeFight() override;

    // Null once the fight has been left.
    Fight* fight() const { return mFight.get(); }

  private:
    enum class Stage { awaitingStart, loading, practising, aiming, walking, between, monsterMoves, monsterReels, goal };

    void onEntered() override;
    void onLeave() override;

    PlayerFighter& own() const;
    void tick();
    void takeLoadingStep(int step);
    void showField();

    // ---- what the server owes
    void ask(int request);
    void askAgain();
    void watchShot();
    void hearRefusal();

    // ---- the server's commands
    void netWorkCommunication();
    // False when the command has to wait.
    bool handle(PackageUnit& in);
    void readStart(PackageUnit& in);
    bool playShot(PackageUnit& in);
    void readSkillUse(PackageUnit& in);
    bool endWalk();
    void readPlace(PackageUnit& in);
    void readMonsterLine(PackageUnit& in);

    // ---- a lesson
    void beginLesson();
    void openControls();
    void closeControls();
    void offerSkills();
    void watchAngle();
    bool isTrying() const { return mStage == Stage::practising || mStage == Stage::aiming; }
    void handleAttackFailed();
    void handleLessonPassed();
    void gotoNextArchieve();

    // ---- what comes between the lessons
    void watchMonsterMove();
    void endReeling();
    void throwGlass();
    void beginWalking();
    void showSpentSp();
    void showGoal();
    void watchGoal();
    void switchScene();

    void keyBackClickedNotification();

    std::unique_ptr<Fight> mFight;
    std::unique_ptr<FightCommands> mCommands;
    Lesson mLesson;
    Stage mStage = Stage::awaitingStart;
    int mLoadingStep = 0;
    int mAsked = 0;       // the latest request that has to be answered
    int mSkillsUsed = 0;  // in this attempt; each has moved the guide on
    Point mStart, mWalkStart;
    Node *mWorldMap, *mGlass = nullptr;
    Actor *mScale, *mGoal = nullptr;
};

}  // namespace game
