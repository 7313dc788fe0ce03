/*
 * Shows the end of a fight, whole or in parts, with made-up players and numbers. A MatchPlan names
 * friends and foes by uid; addRewardGround enters the room of that plan, lays the background and
 * returns the results, which showResult passes on to the two panels. The card page puts a table of
 * cards on the same ground, and the last page runs the complete screen instead.
 */
#include "actors/players/PlayerManage.h"
#include "battle/reward/CardDraw.h"
#include "battle/reward/FightReward.h"
#include "battle/reward/PayPveView.h"
#include "battle/reward/ResultPanel.h"
#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/battle/MatchPlan.h"
#include "sandbox/server/battle/Rewards.h"
#include "ui/animation/Actor.h"

namespace game {
namespace {

// The screen's parts stand here without its timers, which would keep the pictures waiting for seconds.
FightResults addRewardGround(Scene& scene, const MatchPlan& plan) {
    // The room is entered before any player is looked up. A uid that PlayerManage does not know is
    // skipped below, so plans without 2003 work too.
    enterRoomOf(plan);
    for (const int uid : {2001, 2003}) {
        if (Player* player = PlayerManage::shared().getPlayer(uid)) player->name = "WWWWWWWWWWWWWWWW";
    }
    scene.add(makeFrom<Sprite>("UI/FightReward", "FightRewardBackGround.jpg"), {.at = {0, 0}, .anchor = {0, 0}})
        .scaleTo(Stage::size());
    FightResults results{{1200, 340, 150, 170, 85, 0, 60, 24, 12, 6, 10, 120}, {{ownPlayer().uid, 2005, 172}}};
    // The rows cover all seven uids even when the room holds fewer players. Seven neighbouring
    // uids leave seven different remainders, so the first numbers differ: 2001 gets 900 + 6 * 115
    // = 1590 and 40 + 1 * 23 = 63, while 2002 gets 900 and 86.
    for (int uid = 2001; uid <= 2007; ++uid) results.players.push_back({uid, 900 + uid % 7 * 115, 40 + uid % 5 * 23});
    return results;
}

MatchPlan roomOf(std::vector<int> friends, std::vector<int> foes) {
    MatchPlan plan;
    plan.friends = std::move(friends);
    plan.foes = std::move(foes);
    plan.foesWereInRoom = true;
    return plan;
}

void showResult(Scene& scene, const MatchPlan& plan, bool isWon, bool hasGeste) {
    const FightResults results = addRewardGround(scene, plan);
    scene.add(make<PlayersPanel>(isWon)).showPlayers(results);
    scene.add(make<ResultPanel>(hasGeste)).showNumbers(results);
}

const GamePage resultOfEight("reward, eight players", [](Scene& scene, GameServer&) {
    showResult(scene, roomOf({2001, 2002, 2003}, {2004, 2005, 2006, 2007}), true, true);
});

const GamePage resultOfStage("reward, stage", [](Scene& scene, GameServer&) {
    showResult(scene, roomOf({2001, 2002, 2003}, {}), false, false);
});

const GamePage rewardCards("reward, cards", [](Scene& scene, GameServer&) {
    addRewardGround(scene, roomOf({2001, 2002, 2003}, {}));
    CardDraw& draw = scene.add(make<CardDraw>(CardDraw::kFullTable));
    const TurnedCard turned[] = {{ownPlayer().uid, 1, TurnedCard::kGold, 1500},
                                 {2001, 4, TurnedCard::kAward, 1},
                                 {2002, 8, TurnedCard::kAward, 9},
                                 {0, 9, TurnedCard::kGold, 80},
                                 {2003, 12, TurnedCard::kAward, 4},
                                 {0, 17, TurnedCard::kAward, 14}};
    for (const TurnedCard& card : turned) {
        // The card is turned first, as this call starts the flip that the loop below plays out.
        // Card 4 is child 5, for instance. The cast throws if that child is no Actor, and the loop
        // ends only if the animation does.
        draw.setCardInvert(card);
        // The flip is played to its end at once. The cards are the children after the banner.
        auto& picture = dynamic_cast<Actor&>(*draw.children()[static_cast<std::size_t>(card.index) + 1]);
        while (!picture.isAnimOver()) picture.updateAnimationByFrame();
    }
});

const GamePage refightOffer("reward, re-fight offer", [](Scene& scene, GameServer& server) {
    showResult(scene, roomOf({2001}, {}), false, false);
    // The offer follows showResult, which has entered the room by then, and the pop-up comes last,
    // over the panels.
    offerRewards(server, {});
    make<PayPveView>(true, 30, ownPlayer().name)->show();
});

const GamePage wholeReward("reward, from start to end", [](Scene& scene, GameServer& server) {
    // Room and rewards are prepared before FightReward is made.
    enterRoomOf(roomOf({2001, 2002}, {}));
    offerRewards(server, {.others = {2001, 2002}});
    scene.add(make<FightReward>(true));
});

}  // namespace
}  // namespace game
