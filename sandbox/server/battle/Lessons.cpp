// The two scripted fights of a new player.
#include <algorithm>
#include <memory>
#include <ranges>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/battle/MonsterPlans.h"
#include "sandbox/server/battle/Shots.h"
#include "sandbox/server/battle/Skills.h"

namespace game {

namespace {

constexpr int kLessonMap = 100, kPupilAt = 1200, kGlassAt = 1300;

// A shot that the player has to land.
struct Exercise {
    int power;              // in the middle of the mark that the game shows
    int monsterGoesTo = 0;  // after it; 0 when it stays
};

struct Course {
    int monster, monsterAt;
    std::vector<Exercise> exercises;
    bool endsWithWalk = false;
};

// A player who lets the fire button go at the mark hits, whatever the distance. Any other shot is short or long by as
// much as it is off the mark.
class Lessons {
  public:
    Lessons(ServerPlayer& player, Course course)
        : mPlayer(player), mArena({.map = kLessonMap, .foes = {}}, player), mLeft(std::move(course)) {
        mArena.own().place = mArena.groundNear(kPupilAt);
        mArena.addMonster({mLeft.monster, 4000}, mLeft.monsterAt);
    }

    // From now on the lessons answer all requests of a fight.
    static Replies start(GameServer& server, Course course) {
        const auto lessons = std::make_shared<Lessons>(server.player, std::move(course));
        server.answerBy(lessons, {{50, &Lessons::takeStep},
                                  {54, &Lessons::takeShot},
                                  {69, &Lessons::takeSkill},
                                  {71, &Lessons::takePass},
                                  {158, &Lessons::takeGlass},
                                  {56, &Lessons::takeCompletion}});
        const ServerFighter& own = lessons->mArena.own();
        return {Reply{157, placeFields(own.place), faceField(own.face)},
                Reply{89, appearanceFields({&lessons->monster()})}};
    }

  private:
    ServerFighter& monster() { return mArena.fighters.back(); }

    // The power with which a shot comes down nearest to the monster.
    int powerToHit(ServerAim aim) {
        const auto miss = [&](int power) {
            aim.power = power;
            ServerFlight flight(mArena, mArena.own(), aim);
            while (flight.state() == ServerFlight::State::flying) flight.advance();
            return (flight.place() - monster().centre()).length();
        };
        return std::ranges::min(std::views::iota(1, 101), {}, miss);
    }

    Replies takeShot(Request& in) {
        constexpr int kHalfMark = 10;
        ServerAim aim = readAim(in);
        if (mLeft.exercises.empty()) return {};
        const int off = aim.power - mLeft.exercises.front().power;
        aim.power = std::max(1, powerToHit(aim) + (std::abs(off) <= kHalfMark ? 0 : off));
        // The game shows the end of the first monster by itself; the second must fall to the last shot.
        if (mLeft.endsWithWalk && mLeft.exercises.size() == 1) monster().hp = 400;
        const int hpBefore = monster().hp;
        const Reply shot = playerShoots(mArena, mArena.own(), aim, mArena.own().uid);
        mArena.own().boost = {};
        mArena.own().hp = mArena.own().maxHp;
        mHasHit = monster().hp < hpBefore;
        return shot;
    }

    // The 56 for the monster's own playbacks gets no answer.
    Replies takeCompletion(Request&) {
        const auto hasHit = std::exchange(mHasHit, std::nullopt);
        if (!hasHit) return {};
        if (!*hasHit) return {Reply{201, monster().uid, "Missed me!"}, Reply{170}};
        const int monsterGoesTo = mLeft.exercises.front().monsterGoesTo;
        mLeft.exercises.erase(mLeft.exercises.begin());
        Replies replies = Reply{160};
        if (monsterGoesTo != 0) replies.push_back(monsterWalks(mArena, monster(), monsterGoesTo));
        if (mLeft.exercises.empty()) mPlayer.isBeforeFirstFight = false;
        return replies;
    }

    // Each attempt begins with full SP and full rage.
    Replies takeSkill(Request& in) {
        const ServerSkillSlot slot{in.readByte(), in.readSignedByte()};
        const int skill = in.readInt();
        ServerFighter& own = mArena.own();
        own.sp = ServerFighter::kFullSp;
        own.rage = ServerFighter::kFullRage;
        if (skill != kRageSkill) own.boost = {};
        return useSkill(mArena, own, slot, skill);
    }

    Replies takePass(Request&) { return Reply{170}; }
    Replies takeGlass(Request&) { return Reply{161}; }

    Replies takeStep(Request& in) {
        constexpr int kReach = 25;
        mArena.own().place = readMapPoint(in);
        if (!mLeft.exercises.empty() || mArena.own().place.x < kGlassAt - kReach) return {};
        if (!std::exchange(mLeft.endsWithWalk, false)) return {};
        return {Reply{159}, Reply{160}};
    }

    ServerPlayer& mPlayer;
    Arena mArena;
    Course mLeft;
    std::optional<bool> mHasHit;  // while a shot is played back
};

const GameAnswers lessons([](GameServer& server) {
    server.ignore(3000);
    server.answer(156, [&server](Request&) {
        return Lessons::start(server, {sample::kSlime, 1420, {{21, 1530}, {29}, {47}}});
    });
    // A task leads into the second fight, which the game doesn't ask to begin.
    server.answer(7505, [&server](Request&) {
        return Reply{7506} + Lessons::start(server, {sample::kGhost, 1500, {{47}, {47}}, true});
    });
});

}  // namespace

}  // namespace game
