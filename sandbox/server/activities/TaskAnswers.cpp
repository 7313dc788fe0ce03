/*
 * Keeps the player's tasks, counts his deeds towards them and pays for finished ones. On the
 * guided levels the list is a single task that belongs to the level, and claiming it raises the
 * level; afterwards the ordinary list applies. TaskDesk::tasks() makes that choice, and the other
 * methods go through it to reach the current list. Deeds arrive from followed requests and from
 * the news of fights, and end in count(), which reports the tasks that moved.
 */
#include <algorithm>
#include <memory>

#include "core/Table.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleAwards.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

// The targets of the sample tables that the stand-in counts.
enum Target {
    fightsWon = 1,
    stagesCleared = 2,
    stoneStrengthened = 4,
    giftTaken = 5,
    monstersBeaten = 6,
    // From here the numbers run on without a gap, 11 to 18. They serve the guide's tasks.
    firstFightDone = 11,
    lessonLearnt,
    itemPutOn,
    firstStageCleared,
    stoneRefined,
    stoneInstalled,
    arenaFought,
    friendAdded
};

// The guide's tasks, one for each of the first levels, by sids that follow each other. Each brings the next level.
constexpr int kFirstGuideTask = 11;
// The index is the level less one: level 1 has firstFightDone and sid 11, level 10 has giftTaken
// and sid 20. The length of this list also decides how many levels are guided.
constexpr Target kGuideTargets[] = {firstFightDone,    lessonLearnt,   itemPutOn,   firstStageCleared, stoneRefined,
                                    stoneStrengthened, stoneInstalled, arenaFought, friendAdded,       giftTaken};

struct QuestRow {
    int sid = 0, experience = 0, gold = 0, coupons = 0, medals = 0;
    int bonus = 0, title = 0;  // what a practice task gives
    std::vector<int> awards;
};
const Column<QuestRow> kQuestRowColumns[] = {{"sid", &QuestRow::sid},
                                             {"awardExp", &QuestRow::experience},
                                             {"awardMoney", &QuestRow::gold},
                                             {"awardGifts", &QuestRow::coupons},
                                             {"awardMedal", &QuestRow::medals},
                                             {"mustAwardId", &QuestRow::awards},
                                             {"attributeAward", &QuestRow::bonus},
                                             {"titleAward", &QuestRow::title}};

// The table is loaded anew for each call. An unknown sid gives a row of zeros, so that nothing but
// the chosen award is left to pay.
QuestRow questOf(int sid) {
    for (QuestRow& row : loadRows(sampleTable("Quest.bin"), kQuestRowColumns)) {
        if (row.sid == sid) return row;
    }
    return {};
}

Fields sidList(const std::vector<int>& sids) {
    Fields list = i16(sizeOf(sids));
    for (const int sid : sids) list += i16(sid);
    return list;
}

struct ServerTask {
    int sid, target, progress, goal;
    bool isNew = false;

    bool isDone() const { return progress >= goal; }
    Fields record() const { return {sid, i8(isDone()), i8(isNew), i8(1), i16(target), progress, i8(isDone())}; }
};

class TaskDesk {
  public:
    explicit TaskDesk(ServerPlayer& player) : mPlayer(player) {}

    Reply list() {
        Reply reply{7501, i16(sizeOf(tasks()))};
        for (const ServerTask& task : tasks()) reply.add(task.record());
        return reply;
    }

    // Finished tasks are skipped and progress stops at the goal, so a task is reported only when
    // it moves. Task 101 goes from 12 to 16 to 20 with two calls of 4, and a third call reports
    // nothing for it.
    Replies count(Target target, int times = 1) {
        Replies news;
        for (ServerTask& task : tasks()) {
            if (task.target != target || task.isDone()) continue;
            task.progress = std::min(task.progress + times, task.goal);
            news.push_back({7502, task.record()});
        }
        return news;
    }

    Replies countFight(bool isWon, bool isStage) {
        // An arena fight counts even when lost, a stage only when won. A cleared stage stands for
        // four beaten monsters.
        if (!isStage) return count(arenaFought) + (isWon ? count(fightsWon) : Replies{});
        return isWon ? count(firstStageCleared) + count(stagesCleared) + count(monstersBeaten, 4) : Replies{};
    }

    Replies claim(Request& in) {
        const int sid = in.readInt();
        const int chosenAward = in.readShort();
        // Removal is also the test: an unknown, unfinished or already claimed task removes nothing
        // and ends the request without a reply or a payment.
        if (!std::erase_if(tasks(), [sid](const auto& task) { return task.sid == sid && task.isDone(); })) return {};
        // The first task brings its successor, marked as new and with a goal of 1.
        if (sid == 1) mTasks.push_back({2, stoneStrengthened, 0, 1, true});
        Replies replies = pay(questOf(sid), chosenAward);
        // The list must be built after the level has risen, since tasks() then supplies the task
        // of the new level, or the ordinary list after level 10.
        if (isGuided()) replies = replies + levelUp();
        return replies + list();
    }

    Replies markRead(Request& in) {
        if (ServerTask* task = find(in.readInt())) task->isNew = false;
        return {};
    }

    Replies finishAtOnce(Request& in) {
        ServerTask* task = find(in.readInt());
        if (!task) return {};
        // This fills the progress only. The award still has to be claimed.
        task->progress = task->goal;
        return Reply{7502, task->record()};
    }

    Replies refresh(Request& in) {
        constexpr int kPrice = 5;
        if (ServerTask* task = find(in.readInt())) task->progress = 0;
        ++mRefreshes;
        return mPlayer.pay(BuyType::point, kPrice) + list() + refreshCount(in);
    }

    Replies refreshCount(Request&) { return Reply{7511, i16(mRefreshes)}; }

    Replies bonuses(Request&) { return Reply{7521, sidList(mBonuses)}; }
    Replies titles(Request&) { return Reply{7523, mPlayer.wornTitle, sidList(mTitles)}; }

    Replies wearTitle(Request& in) {
        mPlayer.wornTitle = in.readShort();
        return Reply{7525, i16(0)};
    }

    Replies claimLevelAwards(Request& in) {
        const int level = in.readShort();
        std::vector<int> awards(in.readByte());
        // All the awards are read from the request before the level is judged. An empty choice
        // means the fixed pair of potions and pouch.
        for (int& award : awards) award = in.readShort();
        if (level > mPlayer.level) return {};
        if (awards.empty()) awards = {kPotions, kPouch};
        return giveAwards(mPlayer, awards) + Reply{9020, i8(kSuccess)};
    }

  private:
    static constexpr int kPotions = 4, kPouch = 5;

    bool isGuided() const { return mPlayer.level >= 1 && mPlayer.level <= std::ssize(kGuideTargets); }

    // The list that applies at the player's level. The guide's task is made anew only when its sid
    // no longer fits the level, so its progress lasts between calls: level 4 keeps sid 14. The
    // very first one starts with progress 1 and is thus done at once.
    std::vector<ServerTask>& tasks() {
        if (!isGuided()) return mTasks;
        const int sid = kFirstGuideTask + mPlayer.level - 1;
        const Target target = kGuideTargets[mPlayer.level - 1];
        if (mGuideTask.empty() || mGuideTask[0].sid != sid) mGuideTask = {{sid, target, target == firstFightDone, 1}};
        return mGuideTask;
    }

    // The pointer leads into the current list, so it must not be kept beyond a claim or a change
    // of level.
    ServerTask* find(int sid) {
        const auto found = std::ranges::find(tasks(), sid, &ServerTask::sid);
        return found == tasks().end() ? nullptr : &*found;
    }

    // Takes the row by value because the chosen award is added to its list. A bonus or title of 0
    // means none; others join the lists that bonuses() and titles() send.
    Replies pay(QuestRow quest, int chosenAward) {
        if (quest.bonus > 0) mBonuses.push_back(quest.bonus);
        if (quest.title > 0) mTitles.push_back(quest.title);
        quest.awards.push_back(chosenAward);
        return mPlayer.award(
            {0, quest.experience, quest.gold, quest.coupons, quest.medals, 0, itemsOfAwards(quest.awards)});
    }

    // Tells of the new level and its awards. After the guided levels the player chooses one and has something to share.
    Replies levelUp() {
        // Raised first, so that isGuided() below judges the new level: going from 9 to 10 still
        // brings the given awards, going from 10 to 11 brings the choice.
        const Fields level = i16(++mPlayer.level);
        const Fields given{i8(2), i16(kPotions), i16(kPouch), i16(0)};
        const Fields choice{i8(0), i8(4), i16(16), i16(17), i16(18), i16(24), i8(1), i16(1)};
        return {Reply{5016, level}, Reply{9018, level, level, isGuided() ? given : choice}};
    }

    ServerPlayer& mPlayer;
    // Sid, target, progress and goal. Targets 3, 7 and 8 are missing from the enum, so no deed
    // moves those tasks.
    std::vector<ServerTask> mTasks{{1, 1, 3, 3},       {3, 5, 0, 1},   {101, 6, 12, 20}, {201, 1, 1, 3},
                                   {301, 8, 0, 60},    {401, 2, 1, 2}, {501, 2, 2, 2},   {601, 3, 100, 100},
                                   {602, 7, 212, 500}, {603, 2, 1, 2}};
    std::vector<ServerTask> mGuideTask;
    std::vector<int> mBonuses{1, 3}, mTitles{1002, 1004};
    int mRefreshes = 0;
};

void countDeeds(GameServer& server, const std::shared_ptr<TaskDesk>& desk) {
    constexpr std::pair<int, Target> kDeeds[] = {{8511, itemPutOn},         {8533, stoneRefined},
                                                 {8525, stoneStrengthened}, {8526, stoneInstalled},
                                                 {6503, friendAdded},       {8610, giftTaken}};
    for (const auto& deed : kDeeds)
        server.follow(deed.first, [desk, target = deed.second](Request&) { return desk->count(target); });
    server.follow(3001, [desk](Request& in) {  // tells which step the guide shows
        constexpr int kSecondFight = 1, kLastLesson = 5;
        const int sequence = in.readShort();
        // The second number is read only when the first one is 1. Steps from 5 on then count as
        // the lesson learnt.
        return sequence == kSecondFight && in.readShort() >= kLastLesson ? desk->count(lessonLearnt) : Replies{};
    });
    server.fightNews = [desk](bool isWon, bool isStage) { return desk->countFight(isWon, isStage); };
}

const GameAnswers tasks([](GameServer& server) {
    // The handlers, the greeting and the followed deeds share this one desk, so a deed shows up in
    // the next list.
    const auto desk = std::make_shared<TaskDesk>(server.player);
    server.answerBy(desk, {{7503, &TaskDesk::claim},
                           {7507, &TaskDesk::markRead},
                           {7508, &TaskDesk::finishAtOnce},
                           {7509, &TaskDesk::refresh},
                           {7510, &TaskDesk::refreshCount},
                           {9019, &TaskDesk::claimLevelAwards},
                           {7520, &TaskDesk::bonuses},
                           {7522, &TaskDesk::titles},
                           {7524, &TaskDesk::wearTitle}});
    server.greetWith([desk] { return desk->list(); });
    server.answer(7504, [desk](Request&) { return desk->list(); });
    server.answer(7512, [](Request& in) { return Reply{7513, in.readInt(), i16(1), 5, 20}; });  // an expedition's terms
    countDeeds(server, desk);
});

}  // namespace
}  // namespace game
