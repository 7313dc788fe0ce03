#pragma once

#include <deque>

#include "core/Keeper.h"
#include "engine/scene/Sprite.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

// The horn's banner, through which lines run one after another. It moves from scene to scene with the chat's panel.
class AnnounceManager : public Keeper<AnnounceManager, Node> {
  public:
    // On a busy server lines come faster than they can run; beyond so many the oldest gives way.
    static constexpr std::size_t kMostWaiting = 100;

    AnnounceManager();
    // Also takes it off its scene.
    static void releaseAnnounceManager();

    // Puts it on the running scene.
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
