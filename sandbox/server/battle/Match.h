#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/battle/Ballistics.h"

namespace game {

// A fight as the stand-in runs it: it works out one playback, sends it, and waits until the game has shown it.
// Tests may look at it while nothing is under way. After each playback it rests for half a second, in which its arena
// is what the game should show.
class Match : public std::enable_shared_from_this<Match> {
  public:
    enum class Wait { nothing, skills, time, ownTurn, playback, revive, over };

    // Sends the roster, and answers all requests of a fight from now on. The match lives until the next one starts.
    static const Match& start(GameServer& server, MatchPlan plan);
    // The match that was started last, while it lives.
    static std::shared_ptr<const Match> latest() { return sLatest.lock(); }

    Match(GameServer& server, MatchPlan plan);

    const Arena& arena() const { return mArena; }
    Wait waitsFor() const { return mWait; }
    bool isOwedCompletion() const { return mWait == Wait::playback; }
    // The playbacks whose end the game has told, and how often it told of one when none was owed.
    int completions() const { return mCompletions; }
    int surplusCompletions() const { return mSurplusCompletions; }
    bool isWon() const { return mIsWon; }

  private:
    using Step = std::function<void()>;

    // ---- the game's requests
    void takeSkills(Request& in);
    void takeStep(Request& in);
    void takeShot(Request& in);
    void takePass(Request&);
    void takeSkill(Request& in);
    void takeCard(Request& in);
    void takeCompletion(Request&);
    void takeFace(Request& in);
    void takeLeave(Request&);
    void takeOfferWish(Request&);
    void takeRevive(Request&);
    void takeSurrender(Request&);

    // ---- the course of the fight
    void proceed();
    void beginRound();
    void changeThings();
    void burn(ServerFighter& player);
    void endStates(ServerFighter& player);
    void beginTurn(ServerFighter& player);
    void botWalks(ServerFighter& bot, int steps);
    void botShoots(ServerFighter& bot);
    void shoot(ServerFighter& player, const ServerAim& aim);
    void smallMonstersTurn();
    void bossTurn(ServerFighter& boss);
    void revive();
    void leave(int uid);
    void finish(bool isWon);

    Reply roster() const;
    std::vector<ServerFighter*> smallMonsters();
    bool canBeRevived() const;
    // A card or a leaver can decide the fight in the middle of the own turn.
    void endOwnTurnIfDecided();

    void send(const Replies& replies);
    void playBack(const Reply& reply);
    // The match goes on by itself after so many seconds, unless it has gone on by then.
    void wait(Wait what, double seconds);
    void after(double seconds, Step step);

    static inline std::weak_ptr<const Match> sLatest;

    GameServer& mServer;
    const MatchPlan mPlan;
    Arena mArena;
    std::deque<Step> mSteps;  // what is left of the round
    Wait mWait = Wait::skills;
    int mWaits = 0, mCompletions = 0, mSurplusCompletions = 0;
    std::size_t mBossTurns = 0;
    bool mWasOfferedRevive = false, mWantsRevive = false, mIsWon = false;
};

}  // namespace game
