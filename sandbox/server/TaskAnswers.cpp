/*
 * Answers the requests about tasks and practice from sample data. The task answers share one
 * ServerTasks, made when they are registered with a server: claiming, reading and finishing change
 * it, and later lists show the result. Rewards and the worn title go into server.player, from
 * which the player's own replies are built.
 */
#include <algorithm>
#include <memory>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

struct ServerTask {
    int sid, target, progress, goal;
    bool isNew = false;

    Fields record() const {
        // Worked out from the counts instead of being stored: 3 of 3 is done, 12 of 20 is not. The
        // record carries it twice.
        const bool isDone = progress >= goal;
        return {sid, i8(isDone), i8(isNew), i8(1), i16(target), progress, i8(isDone)};
    }
};

struct ServerTasks {
    std::vector<ServerTask> tasks{{1, 1, 3, 3},       {3, 5, 0, 1},   {101, 6, 12, 20}, {201, 1, 1, 3},
                                  {301, 8, 0, 60},    {401, 2, 1, 2}, {501, 2, 2, 2},   {601, 3, 100, 100},
                                  {602, 7, 212, 500}, {603, 2, 1, 2}};
    int refreshes = 0;

    Reply list() const {
        Reply reply{7501, i16(static_cast<int>(tasks.size()))};
        for (const ServerTask& task : tasks) reply.add(task.record());
        return reply;
    }
    ServerTask* find(int sid) {
        const auto found = std::ranges::find(tasks, sid, &ServerTask::sid);
        return found == tasks.end() ? nullptr : &*found;
    }
};

const GameAnswers tasks([](GameServer& server) {
    // The handlers hold copies of this pointer, so the state lives on after this lambda returns.
    const auto state = std::make_shared<ServerTasks>();
    server.greetWith([state] { return state->list(); });
    server.answer(7503, [state, &server](Request& in) -> Replies {  // claim: the first task leads to the second
        const int sid = in.readInt();
        in.ignoreRest();
        // Only a finished task is erased and paid. An unknown or unfinished sid, or a second
        // claim, erases nothing and gets no reply.
        if (!std::erase_if(state->tasks,
                           [sid](const auto& task) { return task.sid == sid && task.progress >= task.goal; }))
            return {};
        if (sid == 1) state->tasks.push_back({2, 4, 0, 1, true});
        return server.player.award({.experience = 200, .gold = 500}) + state->list();
    });
    server.answer(7504, [state](Request&) { return state->list(); });
    server.answer(7505, {7506});                // the guide's fight
    server.answer(7507, [state](Request& in) {  // read
        if (ServerTask* task = state->find(in.readInt())) task->isNew = false;
        return Replies{};
    });
    server.answer(7508, [state](Request& in) -> Replies {  // finish at once
        ServerTask* task = state->find(in.readInt());
        if (!task) return {};
        // This pays nothing yet: the task stays in the list as done until 7503 claims it.
        task->progress = task->goal;
        return Reply{7502, task->record()};
    });
    // The tasks stay the same; the counter goes up before it is sent, so the first refresh reports
    // 1.
    server.answer(7509, [state](Request&) { return Replies{state->list(), {7511, i16(++state->refreshes)}}; });
    server.answer(7510, [state](Request&) { return Reply{7511, i16(state->refreshes)}; });
    server.answer(7512, [](Request& in) { return Reply{7513, in.readInt(), i16(1), 600, 20}; });  // expedition
});

const GameAnswers practice([](GameServer& server) {
    server.answer(7520, {7521, i16(2), i16(1), i16(3)});
    // Holds the server by reference, so it reads the title worn at the time of the request, such
    // as one set by 7524.
    server.answer(7522, [&](Request&) { return Reply{7523, server.player.wornTitle, i16(2), i16(1001), i16(1003)}; });
    server.answer(7524, [&](Request& in) {
        server.player.wornTitle = in.readShort();
        return Reply{7525, i16(0)};
    });
});

}  // namespace
}  // namespace game
