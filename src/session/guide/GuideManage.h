#pragma once

#include <optional>

#include "core/Keeper.h"
#include "session/guide/GuideLayer.h"

namespace game {

// Leads a new player through the game, one step at a time. Screens choose a sequence and say when a step is done:
//   if (GuideManage::shared().isGUide()) GuideManage::shared().getNextGuideLayer();
// A step is shown on the scene that runs, so a new scene asks for its own in onEntered().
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

    bool isGUide() const;
    // For some levels after the guide, the hall still points at the tasks.
    bool needShowTaskArrow() const;

    // Begins a sequence; nothing is shown until its first step is asked for.
    void setTaskStatus(int sequence);
    int taskStatus() const { return mSequence; }
    // Shows the next step and reports it. Past the end nothing changes; before any sequence it points at the tasks.
    void getNextGuideLayer();
    // With 1 the latest step comes again.
    void backToGuideLayerByStep(int steps);
    // The next step, for a control that lies here in the window. It is not reported.
    void setGuideLayerByPosition(const Rect& highlight);

    void setStartTaskGuideLayer() { showSingle(SingleStep::startTask); }
    void setSubmitTaskGuideLayer() { showSingle(SingleStep::submitTask); }
    // Comes in between; the second call goes back to what was shown before.
    void setLevelUpGuideLayer();
    void setLastLevelUpGuideLayer();

    // Shows no step, and lets all touches pass, until the next one.
    void hideArrow();
    // Ends the guide for good, but only at its last level.
    void setFinishGuideLayer();

    // The task window has been open during the guide: a level-up leads back to it.
    bool hasOpenedTaskWindow = false;

  private:
    // Where a sequence was given up while the next scene had not come.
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
