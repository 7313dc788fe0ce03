/*
 * Fills the chat with sample lines while the player is in the game. A Chatter goes round the lines
 * of sampleChat on one schedule and sends invitations on a slower one. Both push to the client
 * through the server, and both do nothing while no ChattingManager exists.
 */
#include "sandbox/server/social/Chatter.h"

#include "sandbox/server/hall/ServerRoom.h"
#include "sandbox/server/social/VoiceAnswers.h"
#include "social/chat/ChattingManager.h"

namespace game {

namespace {

// For 6008 the first byte of the body decides: the welcome with 0 stays out of the banner, the
// crossbow's news with 1 runs through it.
bool runsThroughBanner(const Reply& line) {
    return line.command() == 6014 || line.command() == 6016 || (line.command() == 6008 && line.body()[0] == 1);
}

}  // namespace

Fields saidBy(int uid, std::string_view line) {
    return {i8(0), uid, ServerPlayer::other(uid).name, line};
}

Replies sampleChat() {
    return {
        Reply{6008, i8(0), "Welcome to <2Harbour>! Tap a name to see what you can do with that player."},
        Reply{6011, saidBy(2001, "Good morning, everybody!")},
        Reply{6011, spokenBy(2003, 4)},
        Reply{6013, saidBy(2002, "Room 12 has two free seats. Beginners are welcome.")},
        Reply{6012, saidBy(2009, "The guild war begins at eight. Be on time!")},
        Reply{6014, saidBy(2004, "Selling <5Ruby> x3, write to me.")},
        Reply{6011, saidBy(2006, "Chào cả nhà! Hôm nay gió mạnh quá.")},
        Reply{6009, saidBy(2010, "Do you have time for a round?")},
        Reply{6008, i8(1), "<4Khoa> has strengthened his <5Frost Crossbow> to <6+12>. Congratulations!"},
        Reply{6015, saidBy(2002, "I take the left one, you the right one.")},
        Reply{6011, saidBy(2007, "สวัสดีทุกคน วันนี้ใครอยากเล่นด้วยกันบ้าง")},
        Reply{6016, "Lighthouse", saidBy(2007, "Greetings from the other shore!")},
        Reply{6018,
              "Tonight the servers rest from two to three o'clock. All who are in a fight at that time get their "
              "stamina back, and a small present by mail."},
    };
}

Chatter::Chatter(Server& server) : mServer(server) {
    schedule<&Chatter::sayNext>(8);
    schedule<&Chatter::invite>(75);
}

void Chatter::invite() {
    if (ChattingManager::existing()) mServer.push(sampleInvitation());
}

void Chatter::sayNext() {
    if (!ChattingManager::existing()) return;
    // A banner line that is held back still uses up its turn, and nothing is sent in its place.
    // Each round has three such lines, so counts 0, 4 and 8 send the first in round one, the
    // second in round two and the third in round three.
    const Reply& line = mLines[mNext++ % mLines.size()];
    // Only every fourth announcement is sent: each keeps the banner busy for half a minute, and most of the time there
    // should be no banner.
    if (runsThroughBanner(line) && mAnnouncements++ % 4 != 0) return;
    mServer.push(line);
}

}  // namespace game
