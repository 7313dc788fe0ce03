/*
 * Delivers damaged chat lines, voice messages and tokens to an open chat panel and checks that its
 * list stays within the limit.
 */
#include "engine/system/Files.h"
#include "social/chat/VoiceOutbox.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/social/ChatTest.h"

namespace game {
namespace {

using ChatFuzz = Fuzzing<ChatTest>;

TEST_F(ChatFuzz, DamagedLinesAreShownLikeAnyOthers) {
    const std::pair<int, Fields> examples[] = {
        {6008, {i8(1), "<4Khoa> has won"}},
        {6009, {i8(1), 2001, "Bao", "http://v/1.spx", 4}},
        {6010, {i8(0), i8(125), "Phương", "สวัสดีทุกคน"}},
        {6020, {i8(1), "", "token"}},
        {6016, {"Reef", saidBy(2001, "Chào <6cả nhà> 😀")}},
    };
    server().ignore(6019);
    // The outbox entries added below need a recording, so some bytes are put at its path first.
    Files::write(AudioFacade::getTmpFilePath(), "spoken");
    panel().displayChatViewPannel();
    for (Fuzz fuzz(3); fuzz.goesOn();) {
        // Added anew in each round, so that replies about voice messages find one waiting.
        chat().voiceOutbox().addAudioMsgCache({.voiceLength = 1});
        for (const auto& [command, fields] : examples) {
            receive(fuzz.damaged(Reply{command, fields}));
        }
        run(Engine::kFrame);
        EXPECT_LE(linesIn(panel()).size(), kMostChatLines);
    }
}

}  // namespace
}  // namespace game
