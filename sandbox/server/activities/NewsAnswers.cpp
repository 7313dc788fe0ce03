// The announcement board, the events and the gift by a channel.
#include "sandbox/server/GameServers.h"

namespace game {

namespace {

// The number of an event's tasks, then each task's sid and state. 0: done, 1: in progress, 2: not begun
Fields questsOfEvent(int event) {
    if (event == 71) return {3, 401, 1, 1, 0, 301, 2};
    return event == 72 ? Fields{1, 101, 1} : Fields{2, 201, 1, 501, 0};
}

const GameAnswers news([](GameServer& server) {
    server.answer(10013, {10014, i16(3), 1, i8(1), 2, i8(1), 3, i8(2), i16(1), "Double gold", "In every arena fight",
                          i8(0), "gold_pouch.png", "This weekend"});
    server.greetWith([] {
        Reply events{7515, 3};
        for (const int key : {1, 2, 3}) events.add(70 + key, key, "", 0, 0, i8(key == 2), questsOfEvent(70 + key));
        return events;
    });
    server.answer(7516, [](Request& in) { return Reply{7517, questsOfEvent(in.readInt())}; });
    server.answer(13101, {13102, i8(1)});
});

}  // namespace

}  // namespace game
