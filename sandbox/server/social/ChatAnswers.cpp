/*
 * Answers what the player says in the chat. A line on a common channel comes back as an echo under
 * his own uid and name, while a private line goes to talkInPrivate, which finds the receiver by
 * name and lets him answer. Both ways read the voice flag first, because it decides how readSaid
 * reads the rest.
 */
#include <memory>

#include "sandbox/server/social/Chatter.h"
#include "sandbox/server/social/VoiceAnswers.h"

namespace game {
namespace {

// What is said in a line: its text, or the address and the length of its recording.
Fields readSaid(Request& in, int isVoice) {
    Fields said = in.readString();
    if (isVoice) said += in.readInt();
    return said;
}

Fields echoOf(Request& in, const ServerPlayer& player) {
    const int isVoice = in.readByte();
    return {i8(isVoice), player.uid, player.name, readSaid(in, isVoice)};
}

// All players whom the stand-in knows answer, except for those whom the list of friends shows as offline.
Replies talkInPrivate(Request& in, int turn) {
    constexpr int kFirstOther = 2001, kLastOther = 2010;
    constexpr int kNobody = 1, kOffline = 2;
    constexpr const char* kAnswers[] = {"Hello! Nice to hear from you.", "One moment, I am in a fight.",
                                        "Shall we play a round together?"};
    const int isVoice = in.readByte();
    // This number is not used, but it must be read to get to the name behind it.
    in.readInt();
    const std::string name = in.readString();
    const Fields said = readSaid(in, isVoice);
    for (int uid = kFirstOther; uid <= kLastOther; ++uid) {
        if (ServerPlayer::other(uid).name != name) continue;
        if (uid == 2003 || uid == 2008) return Reply{6010, i8(isVoice), i8(kOffline), name};
        // The confirmation comes before the answer. Written answers go round: turn 4 gives 4 % 3 =
        // 1, the second one.
        return {Reply{6010, i8(isVoice), i8(kSuccess), name, said},
                Reply{6009, isVoice ? spokenBy(uid, 3) : saidBy(uid, kAnswers[turn % std::ssize(kAnswers)])}};
    }
    return Reply{6010, i8(isVoice), i8(kNobody), name};
}

const GameAnswers chat([](GameServer& server) {
    constexpr std::pair<int, int> kEchoes[] = {{6001, 6011}, {6002, 6012}, {6004, 6013}, {6005, 6014}, {6006, 6015}};
    for (const auto& echo : kEchoes) {
        // The reply's number is copied into the handler, because kEchoes is gone when a request
        // comes.
        server.answer(echo.first, [&server, reply = echo.second](Request& in) {
            return Reply{reply, echoOf(in, server.player)};
        });
    }
    server.answer(6007, [&server](Request& in) { return Reply{6016, "Harbour", echoOf(in, server.player)}; });
    // The count goes up with each private line, even if nobody has the name.
    server.answer(6003, [turn = std::make_shared<int>()](Request& in) { return talkInPrivate(in, (*turn)++); });
    server.answer(6017, {6018, "Thank you! We will look into it."});
});

}  // namespace
}  // namespace game
