#pragma once

#include <optional>

#include "core/Keeper.h"
#include "session/guide/GuideLayer.h"

namespace game {

// Leads a new player through the game, one step at a time. Screens choose a sequence and say when a step is done:
//   if (GuideManage::shared().isGUide()) GuideManage::shared().getNextGuideLayer();
// A step is shown on the running scene, so each new scene asks for the next step in its onEntered().
class GuideManage : public Keeper<GuideManage> {
  public:
    // Posted when the guide ends or turns to another part of the game. Carries one of the names below it, as a boxed
    // std::string.
    static constexpr const char* kStateUpdated = "GuildeStateUpdateNotify";
    static constexpr const char *kGuideEnd = "GuideEnd", *kToArena = "PVP", *kToStages = "PVE", *kToSmithy = "Smithy",
                                *kToPack = "Pack", *kToGifts = "Gift";
    // The keys of guided tasks in the server's configuration, for getGuideTaskID().
    static constexpr const char *kStageTask = "keyGuildBossSea", *kGiftTask = "keyGuideOpenLevelGift";
    // Sequences, by their place in GuideSteps.cpp.
    static constexpr int kNoSequence = -1, kFirstFight = 0, kSecondFight = 1, kAddFriend = 8;

    GuideManage();
    ~GuideManage() override { hideArrow(); }

    // Whether the guide still leads the own player.
    bool isGUide() const;
    // Whether the hall points an idle player at his tasks: it does so for some levels after the guide.
    bool needShowTaskArrow() const;

    // Begins a sequence. Its first step shows when getNextGuideLayer() is called.
    void setTaskStatus(int sequence);
    int taskStatus() const { return mSequence; }
    // Shows the sequence's next step and reports it to the server. After the last step nothing changes; without a
    // sequence an arrow points at the tasks.
    void getNextGuideLayer();
    // Goes back by so many steps: with 1 the latest step is shown again.
    void backToGuideLayerByStep(int steps);
    // Shows the next step for a control that has no fixed place: it lies here in the window. The server is not told.
    void setGuideLayerByPosition(const Rect& highlight);

    void setStartTaskGuideLayer() { showSingle(SingleStep::startTask); }
    void setSubmitTaskGuideLayer() { showSingle(SingleStep::submitTask); }
    // Points at the button of the level-up window. The second function goes back to the step that was shown before.
    void setLevelUpGuideLayer();
    void setLastLevelUpGuideLayer();

    // Hides the step, and lets all touches pass until the next step shows.
    void hideArrow();
    // Ends the guide for good if the player has reached its last level; otherwise nothing happens.
    void setFinishGuideLayer();

    // Whether the task window has been open during the guide: after a level-up it opens again.
    bool hasOpenedTaskWindow = false;

  private:
    // The step at which a sequence was given up because the scene that it asks for did not come.
    struct Interruption {
        int sequence, step, scene;
    };

    void setGuideLayer(const GuideStep& step);
    void giveUpSequence();
    void resumeInLateScene();
    void showSingle(SingleStep which);
    void sendTaskStatus() const;
    void giveWayToAlerts(Object* popupEvent);
    void endWhenOutgrown();
    void end();

    Ref<GuideLayer> mOverlay;
    std::optional<GuideStep> mBeforeLevelUp;
    Weak<GuideLayer> mLevelUpOverlay;
    std::optional<Interruption> mInterruption;
    int mSequence = kNoSequence, mStep = -1;
    bool mFinished = false;
};

}  // namespace game
