/*
 * Runs a fight as a queue of steps. proceed() takes steps from mSteps until one of them sets
 * mWait, and a timer or a request of the game calls it again later. beginRound() fills the queue
 * with the turns of players, small monsters and bosses, and a turn of several parts puts its next
 * part at the front. Results are worked out in mArena before they are sent, so the arena is ahead
 * of the game while a playback runs.
 */
#include "sandbox/server/battle/Match.h"

#include "sandbox/server/battle/Bots.h"
#include "sandbox/server/battle/MonsterPlans.h"
#include "sandbox/server/battle/Rewards.h"
#include "sandbox/server/battle/Shots.h"
#include "sandbox/server/battle/Skills.h"

namespace game {

namespace {

// In seconds. A bot's steps overtake the commands that the game has yet to read, so he waits until it has got to his
// turn.
constexpr double kRestAfterPlayback = 0.5, kBotThinks = 2, kBotStep = 0.08, kBotAims = 0.8, kLongestTurn = 40;
constexpr double kLoadingPage = 5.5, kLookAtPlayer = 1.7;
constexpr int kRevivePrice = 20, kReviveSeconds = 10, kLastRound = 99;

Reply reviveOffer(bool hasCountdown) {
    return {3731, kRevivePrice, 1, i8(hasCountdown), kReviveSeconds};
}

// Takes away the things that have been there for two rounds, and gives their ids.
std::vector<int> takeOldThings(std::vector<Arena::Thing>& things, int round) {
    // The list must have the oldest things first, as the loop stops at the first one that stays.
    // In round 5 the things of round 3 go and those of round 4 stay.
    std::vector<int> ids;
    for (; !things.empty() && things.front().round <= round - 2; things.erase(things.begin())) {
        ids.push_back(things.front().id);
    }
    return ids;
}

}  // namespace

const Match& Match::start(GameServer& server, MatchPlan plan) {
    static constexpr std::pair<int, void (Match::*)(Request&)> kRequests[] = {
        {196, &Match::takeSkills},     {50, &Match::takeStep},     {54, &Match::takeShot},
        {71, &Match::takePass},        {69, &Match::takeSkill},    {106, &Match::takeCard},
        {56, &Match::takeCompletion},  {3014, &Match::takeFace},   {151, &Match::takeLeave},
        {3730, &Match::takeOfferWish}, {3733, &Match::takeRevive}, {3732, &Match::takeSurrender}};
    std::shared_ptr<Match> match;
    server.tell([&] {
        match = std::make_shared<Match>(server, std::move(plan));
        sLatest = match;
        for (const auto& request : kRequests) {
            // Each handler holds a shared pointer, which keeps the match alive as long as the
            // handlers are in place; sLatest and the timers hold only weak ones. The take methods
            // push their replies themselves, so the answer is empty.
            server.answer(request.first, [match, take = request.second](Request& in) {
                (*match.*take)(in);
                return Replies();
            });
        }
        return match->roster();
    });
    return *match;
}

// The arena is built from mPlan, since the parameter has been moved from by then. This needs mPlan
// to be declared before mArena.
Match::Match(GameServer& server, MatchPlan plan)
    : mServer(server), mPlan(std::move(plan)), mArena(mPlan, server.player) {
    // The bots keep these three and botUsesSkills() picks among them; takeSkills() replaces those
    // of the own player.
    for (ServerFighter& fighter : mArena.fighters) fighter.carriedSkills = {5, 9, 12};
}

// Of the monsters the roster has only the bosses.
Reply Match::roster() const {
    std::vector<Fields> entries;
    for (const ServerFighter& one : mArena.fighters) {
        const Fields stand{placeFields(one.place), faceField(one.face), one.hp};
        if (one.isBoss) entries.push_back({one.uid, i16(one.sid), stand, one.maxHp, i8(monsterClassOf(one))});
        if (!one.isPlayer()) continue;
        const bool isKnown = one.team == ServerFighter::kOwnTeam || mPlan.foesWereInRoom;
        const Fields record = isKnown ? Fields{} : ServerPlayer::other(one.uid).otherRecord();
        entries.push_back({one.uid, record, stand, i16(one.sp), i8(one.team), i8(0)});
    }
    return {48, listFields(i8, entries, std::identity()), i16(mPlan.map)};
}

// ---- the game's requests

void Match::takeSkills(Request& in) {
    // Braces make the reads run from left to right, in the order in which the request holds the
    // values.
    const std::array skills{in.readShort(), in.readShort(), in.readShort()};
    if (mWait != Wait::skills) return;
    mArena.own().carriedSkills = skills;
    send(Reply{2900, i8(1), mArena.own().uid, listFields(i8, mPlan.ownBuffs, i16)});
    for (const auto& leaver : mPlan.leavers) after(leaver.seconds, [this, uid = leaver.uid] { leave(uid); });
    // This is queued, not played now, so that it comes after the loading time and before the first
    // round, which begins only when the queue is empty.
    if (!smallMonsters().empty()) mSteps.push_back([this] { playBack({89, appearanceFields(smallMonsters())}); });
    // With one foe and no friends the look takes 1.7 * 2 = 3.4 seconds, which makes 8.9 with the
    // loading page.
    const double look = kLookAtPlayer * (1 + sizeOf(mPlan.friends) + sizeOf(mPlan.foes));
    wait(Wait::time, mServer.pause(kLoadingPage + look));
}

void Match::takeStep(Request& in) {
    constexpr int kFarthest = 12, kFullStep = 6;
    const Point to = readMapPoint(in);
    ServerFighter& own = mArena.own();
    if (mWait == Wait::over || !own.fights()) return;
    const int way = static_cast<int>(std::abs(to.x - own.place.x));
    // A refused step changes nothing here; the 52 tells the game the place and the SP that still
    // hold.
    if (mWait != Wait::ownTurn || way > kFarthest || !mArena.mask.isFree(to)) {
        return send(Reply{52, placeFields(own.place), i16(own.sp)});
    }
    // In a stage the game may charge as little as half.
    const int cost = std::min(way, kFullStep) / (mPlan.stage > 0 ? 2 : 1), free = std::min(cost, own.freeSteps);
    own.freeSteps -= free;
    own.sp = std::max(0, own.sp - cost + free);
    mArena.drop(own, to);
    // The drop can take the player out of the fight. Then his turn ends here, and the new wait
    // makes the timer of the turn void.
    if (own.fights()) return;
    send(Reply{154, own.uid});
    wait(Wait::time, kBotThinks);
}

void Match::takeShot(Request& in) {
    const ServerAim aim = readAim(in);
    if (mWait == Wait::ownTurn) shoot(mArena.own(), aim);
}

void Match::takePass(Request&) {
    if (mWait == Wait::ownTurn) proceed();
}

void Match::takeSkill(Request& in) {
    const ServerSkillSlot slot{in.readByte(), in.readSignedByte()};
    const int skill = in.readInt();
    if (mWait != Wait::ownTurn) return;
    const Replies used = useSkill(mArena, mArena.own(), slot, skill);
    send(used.empty() ? Reply{2838, mArena.own().uid} : used);
}

void Match::takeCard(Request& in) {
    const int card = in.readInt();
    // Outside the own turn a card is refused with a reply, whereas takeSkill() stays silent there.
    const Replies used = mWait == Wait::ownTurn ? useCard(mArena, mArena.own(), card) : Replies();
    send(used.empty() ? Reply{107, i8(0)} : used);
    endOwnTurnIfDecided();
}

void Match::takeCompletion(Request&) {
    // The count comes before the wait, which changes mWait. A second 56 for the same playback is
    // therefore a surplus one and starts no further rest.
    ++(isOwedCompletion() ? mCompletions : mSurplusCompletions);
    if (isOwedCompletion()) wait(Wait::time, mServer.pause(kRestAfterPlayback));
}

void Match::takeFace(Request& in) {
    send(Reply{184, mArena.own().uid, i8(in.readByte())});
}

void Match::takeLeave(Request&) {
    // No request or timer leads out of this state, so the steps still queued never run.
    mWait = Wait::over;
    send(Reply{152, i8(1), i16(mPlan.nextScene)});
}

void Match::takeOfferWish(Request&) {
    if (canBeRevived()) send(reviveOffer(mWait == Wait::revive));
}

// While others fight on, the player comes back between two steps of the match.
void Match::takeRevive(Request& in) {
    // The price is only checked here and paid in revive(). With 19 diamonds the wish is dropped,
    // and a match that waits for the answer goes on as after a refusal.
    mWantsRevive = canBeRevived() && mServer.player.diamonds >= kRevivePrice;
    takeSurrender(in);
}

void Match::takeSurrender(Request&) {
    if (mWait == Wait::revive) proceed();
}

// ---- the course of the fight

void Match::proceed() {
    // A step that has nothing to do leaves mWait at nothing, and the next one follows at once.
    for (mWait = Wait::nothing; mWait == Wait::nothing;) {
        // The win is checked first, so a blow that fells the last of both sides wins the fight.
        if (mArena.foesOf(mArena.own()).empty()) return finish(true);
        // This must come before the check for an empty team, or a player who fought alone would
        // lose although he has paid to come back.
        if (std::exchange(mWantsRevive, false)) revive();
        // The flag allows one offer for each fall; revive() clears it. The wait is 20 seconds,
        // twice the time that the offer names, and then the match goes on without him.
        if (canBeRevived() && !std::exchange(mWasOfferedRevive, true)) {
            send(reviveOffer(true));
            return wait(Wait::revive, 2 * kReviveSeconds);
        }
        if (mArena.team(ServerFighter::kOwnTeam).empty()) return finish(false);
        if (mSteps.empty() && mArena.round == kLastRound) return finish(false);
        if (mSteps.empty()) beginRound();
        // The step leaves the queue before it runs, because it may push its successor to the
        // front, which a later pop would remove.
        const Step step = std::move(mSteps.front());
        mSteps.pop_front();
        step();
    }
}

void Match::beginRound() {
    std::vector<int> order;
    for (ServerFighter& fighter : mArena.fighters) {
        if (!fighter.isPlayer()) continue;
        // Only those who fight now are listed, but all players get their steps: who is revived
        // before his turn comes still has it. The steps hold references, so the fighters must stay
        // where they are in memory.
        if (fighter.fights()) order.push_back(fighter.uid);
        mSteps.push_back([this, &fighter] { burn(fighter); });
        mSteps.push_back([this, &fighter] { beginTurn(fighter); });
    }
    mSteps.push_back([this] { smallMonstersTurn(); });
    int score = 0;
    for (ServerFighter& fighter : mArena.fighters) {
        if (fighter.isBoss) mSteps.push_back([this, &fighter] { bossTurn(fighter); });
        // A monster with 450 of 600 HP left adds 15. The sum is worked out anew from all losses so
        // far, not only from those of the last round.
        if (!fighter.isPlayer()) score += (fighter.maxHp - fighter.hp) / 10;
    }
    // The round goes up before changeThings(), which judges the age of things by it and dates the
    // new box with it.
    send({Reply{72, i8(++mArena.round)}, Reply{2009, listFields(i8, order, std::identity())}});
    if (score > 0) send(Reply{2011, score});
    changeThings();
}

void Match::changeThings() {
    constexpr int kBoxKind = 1;
    for (const auto& [command, things] : {std::pair{182, &mArena.boxes}, std::pair{103, &mArena.fires}}) {
        const std::vector<int> gone = takeOldThings(*things, mArena.round);
        if (!gone.empty()) send(Reply{command, listFields(i8, gone, i8)});
    }
    const Point below = mArena.groundNear(mArena.mask.width() / 2 + mArena.roll(-300, 300));
    const Point place = below - Point{0, static_cast<float>(mArena.roll(120, 300))};
    // The ids stay within 0 to 99, so that each fits the single byte in which it is sent.
    mArena.boxes.push_back({++mArena.lastThing % 100, mArena.round, place});
    send(Reply{102, i8(1), i8(kBoxKind), i8(mArena.boxes.back().id), placeFields(place)});
}

void Match::burn(ServerFighter& player) {
    constexpr int kHarm = 2, kFireDamage = 80;
    const auto isNear = [&](const Arena::Thing& fire) { return (fire.place - player.place).length() < 100; };
    // However many fires are near, they hurt the player once.
    if (!player.fights() || std::ranges::none_of(mArena.fires, isNear)) return;
    const int rage = player.rage;
    const Hit hit = mArena.hurt(player, kFireDamage);
    player.rage = rage;  // this reply cannot tell of it
    playBack({101, i8(1), player.uid, i8(kHarm), i16(hit.value), i8(hit.hurtState)});
}

void Match::endStates(ServerFighter& player) {
    constexpr int kStateEnds = 1, kFlyRests = 10, kAssistantRests = 17;
    // A counter of 2 falls to 1 in silence, one of 1 falls to 0 and is told, and one at 0 stays
    // there.
    const auto ends = [](int& turns) { return turns > 0 && --turns == 0; };
    if (ends(player.shieldTurns)) send(Reply{2837, player.uid, i16(ServerFighter::kShielded)});
    if (ends(player.hiddenTurns)) send(Reply{2837, player.uid, i16(ServerFighter::kHidden)});
    // Only the own player uses flight and deputy weapon, and when these have cooled down the game plays nothing back.
    if (ends(player.flyRest)) send(Reply{101, i8(1), player.uid, i8(kStateEnds), i16(kFlyRests)});
    if (ends(player.assistantRest)) send(Reply{101, i8(1), player.uid, i8(kStateEnds), i16(kAssistantRests)});
}

void Match::beginTurn(ServerFighter& player) {
    if (!player.fights()) return;
    endStates(player);
    // The frozen player loses his turn, but his other states have already counted it. As nothing
    // is waited for, the next step follows at once.
    if (std::exchange(player.isFrozen, false)) return send(Reply{2837, player.uid, i16(ServerFighter::kFrozen)});
    player.sp = ServerFighter::kFullSp;
    player.freeSteps = 0;
    player.boost = {};
    mArena.wind = mArena.roll(-50, 50);
    const bool isOwn = &player == &mArena.own();
    if (mPlan.roomType == RoomType::skillCards) {
        // Bots are dealt cards too, since botUsesSkills() plays from them, but only the own
        // player's are sent.
        const Reply cards = dealCards(mArena, player, mPlan.deck);
        if (isOwn) send({Reply{197, i16(player.sp)}, cards});
    }
    // The 53 goes last: in the own turn the game leaves most commands unread.
    send(Reply{53, player.uid, i16(player.sp), i8(player.rage), i8(mArena.wind)});
    if (isOwn) return wait(Wait::ownTurn, kLongestTurn);
    player.face = mArena.chance(50) ? Face::left : Face::right;
    // The front of the queue keeps the bot's walk ahead of the turns of all others. The number of
    // steps is drawn now, not when the walk begins.
    mSteps.push_front([this, &player, steps = mArena.roll(0, 10)] { botWalks(player, steps); });
    wait(Wait::time, kBotThinks);
}

void Match::botWalks(ServerFighter& bot, int steps) {
    if (!bot.fights()) return;
    // Each call takes one step and queues the next call with one step less. At 0, or as soon as
    // the way is blocked, the bot goes on to his skills and his shot.
    if (const Replies step = steps > 0 ? botSteps(mArena, bot) : Replies(); !step.empty()) {
        send(step);
        mSteps.push_front([this, &bot, steps] { botWalks(bot, steps - 1); });
        return wait(Wait::time, kBotStep);
    }
    send(botUsesSkills(mArena, bot, mPlan.roomType));
    mSteps.push_front([this, &bot] { botShoots(bot); });
    wait(Wait::time, kBotAims);
}

void Match::botShoots(ServerFighter& bot) {
    // Aiming needs a foe. There is one, as proceed() has made sure just before this step that both
    // sides still have fighters.
    if (bot.fights()) shoot(bot, botAims(mArena, bot));
}

void Match::shoot(ServerFighter& player, const ServerAim& aim) {
    const auto& all = mArena.fighters;
    // The playback also names who is next: the first player after the shooter who still fights, or
    // the own player when the list ends. The shooter must himself be in the list.
    const auto next = std::find_if(std::ranges::find(all, player.uid, &ServerFighter::uid) + 1, all.end(),
                                   [](const ServerFighter& one) { return one.isPlayer() && one.fights(); });
    playBack(playerShoots(mArena, player, aim, next == all.end() ? mArena.own().uid : next->uid));
}

void Match::smallMonstersTurn() {
    if (!smallMonsters().empty()) playBack(smallMonstersAct(mArena, smallMonsters()));
}

void Match::bossTurn(ServerFighter& boss) {
    if (!boss.fights() || mPlan.bossAttacks.empty()) return;
    send(Reply{9907, boss.uid, boss.hp, boss.maxHp});
    // All bosses share the counter, so two of them take turns through one list. A turn that is
    // skipped above doesn't use up an attack.
    playBack(bossActs(mArena, boss, mPlan.bossAttacks[mBossTurns++ % mPlan.bossAttacks.size()]));
}

void Match::revive() {
    ServerFighter& own = mArena.own();
    own.place = mArena.groundNear(static_cast<int>(own.start.x));
    own.hp = own.maxHp;
    own.sp = ServerFighter::kFullSp;
    own.rage = own.shieldTurns = own.flyRest = own.assistantRest = 0;
    own.isFrozen = mWasOfferedRevive = false;
    send(mServer.player.pay(BuyType::point, kRevivePrice));
    send(Reply{3734, own.uid, placeFields(own.place), faceField(own.face), own.hp, i16(own.sp), i8(0), i8(0)});
}

void Match::leave(int uid) {
    ServerFighter* leaver = mArena.find(uid);
    if (!leaver || std::exchange(leaver->hasLeft, true)) return;
    send({Reply{153, uid}, Reply{129, uid, mArena.own().uid}});
    endOwnTurnIfDecided();
}

void Match::endOwnTurnIfDecided() {
    // At other times no call is needed, because proceed() makes the same check before its next
    // step.
    if (mWait == Wait::ownTurn && mArena.foesOf(mArena.own()).empty()) proceed();
}

void Match::finish(bool isWon) {
    mWait = Wait::over;
    mIsWon = isWon;
    MatchOutcome outcome{isWon, mPlan.stage > 0, isWon ? nullptr : mPlan.refight, {}, mPlan.seed};
    for (const ServerFighter& one : mArena.fighters) {
        if (one.isPlayer() && !one.hasLeft && &one != &mArena.own()) outcome.others.push_back(one.uid);
    }
    const bool namesScene = mPlan.ending == 217 || mPlan.ending == 8740;
    if (namesScene) send(mServer.fightNews(isWon, mPlan.stage > 0));  // no reward screen asks for them
    send(Reply{mPlan.ending, i8(isWon), namesScene ? i16(mPlan.nextScene) : Fields{}});
    outcome.tellsAtOnce = mServer.isHasty() && mPlan.ending == MatchPlan::kEndsWithRewards;
    offerRewards(mServer, std::move(outcome));
}

std::vector<ServerFighter*> Match::smallMonsters() {
    auto monsters = mArena.team(ServerFighter::kOtherTeam);
    std::erase_if(monsters, [](const ServerFighter* one) { return one->isPlayer() || one->isBoss; });
    return monsters;
}

bool Match::canBeRevived() const {
    return mPlan.stage > 0 && !mArena.own().fights() && mWait != Wait::over;
}

void Match::send(const Replies& replies) {
    for (const Reply& reply : replies) mServer.push(reply);
}

// The match waits for the 56 for ever, so that a game that hangs is noticed.
void Match::playBack(const Reply& reply) {
    send(reply);
    mWait = Wait::playback;
    // This makes running timers void. Otherwise the 40 seconds of the own turn could run out
    // during the shot and cut its playback short.
    ++mWaits;
}

void Match::wait(Wait what, double seconds) {
    mWait = what;
    // The timer acts only if no other wait or playback has begun since. If it was number 7 and a
    // shot has made the count 8, it does nothing.
    after(seconds, [this, number = ++mWaits] {
        if (number == mWaits) proceed();
    });
}

void Match::after(double seconds, Step step) {
    // The weak pointer lets an old match die while its timers still run, and the lock keeps it
    // alive during the step, which uses a bare this.
    mServer.after(seconds, [weak = weak_from_this(), step = std::move(step)] {
        if (const auto match = weak.lock(); match && match->mWait != Wait::over) step();
    });
}

}  // namespace game
