#pragma once

#include <deque>

#include "core/Keeper.h"
#include "engine/scene/Sprite.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

// The banner at the top of the screen, through which the lines of horns and of the system run one after another.
// ChatView takes it along from scene to scene.
class AnnounceManager : public Keeper<AnnounceManager, Node> {
  public:
    // On a busy server lines come faster than they can run. When so many are waiting, a new line drops the oldest.
    static constexpr std::size_t kMostWaiting = 100;

    AnnounceManager();
    // Takes the banner off its scene and ends it.
    static void releaseAnnounceManager();

    // Puts the banner on the running scene.
    void display();
    void showMessage(const Ref<ChatRecordItem>& record);

  private:
    void onEnter() override { startSchedule(); }
    void onLeave() override { unschedule<&AnnounceManager::scrollMessage>(); }
    void startSchedule();
    void showNextLine();
    void beginPass();
    void scrollMessage();

    Node* mBand;
    Sprite* mIcon;
    Node* mLine = nullptr;  // null while the banner is idle
    int mPassesLeft = 0;
    std::deque<Ref<ChatRecordItem>> mWaiting;
};

}  // namespace game
