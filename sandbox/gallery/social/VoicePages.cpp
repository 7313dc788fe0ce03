/*
 * Stages spoken chat messages and the banner of announcements. Both kinds arrive as server
 * replies, several in one delivery: for the voice lines before the window is shown, for the banner
 * after the panel is displayed.
 */
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/social/Chatter.h"
#include "sandbox/server/social/VoiceAnswers.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"

namespace game {
namespace {

void showVoiceLines(GameServer& server) {
    deliver(server, {Reply{6011, spokenBy(2001, 3)}, Reply{6011, saidBy(2002, "Say that again, please!")},
                     Reply{6011, spokenBy(2001, 12)}, Reply{6011, spokenBy(2004, 7)}});
    ChatChannelView::shared().show();
}

const GamePage voicePages[] = {
    {"AnnounceManager",
     [](Scene& scene, GameServer& server) {
         constexpr int kPollsIntoTheBanner = 100;
         addTownBackdrop(scene);
         ChatView::shared().displayChatViewPannel();
         deliver(server, {Reply{6016, "Lighthouse", saidBy(2007, "Greetings from the <6other shore>!")},
                          Reply{6014, spokenBy(2004, 5)}});
         // Lets the server be polled 100 times, so that the page stops with the banner under way.
         catchUp(server, kPollsIntoTheBanner);
     }},
    {"voice lines", [](Scene&, GameServer& server) { showVoiceLines(server); }},
    {"voice lines, recording",
     [](Scene&, GameServer& server) {
         constexpr Point kRecordButton{1220, 45};
         constexpr int kOtherFinger = 1;
         showVoiceLines(server);
         // Begun and not ended, so the button stays held down. It is finger 1, which leaves finger
         // 0 free for other touches.
         TouchDispatcher::shared().begin(kOtherFinger, kRecordButton);
     }},
};

}  // namespace
}  // namespace game
