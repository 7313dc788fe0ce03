/*
 * Reads damaged battle results and turned cards straight from their bytes, without the server, and
 * shows what the readers made of them. One set of results fills both panels, and the cards go to a
 * card draw beside them; all three are built anew for every round.
 */
#include "actors/players/PlayerManage.h"
#include "battle/reward/CardDraw.h"
#include "battle/reward/ResultPanel.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using RewardFuzz = Fuzzing<GameTest>;

TEST_F(RewardFuzz, DamagedResultsAndCardsAreShown) {
    // The results name player 2001, so he has to be known before they are shown.
    meetPlayer(2001, PlayerType::teammate);
    const Fields shares{i16(90), i16(30), i16(0), i16(30), i16(5)};
    const Fields values{shares,          i16(1),   i16(2),  180,  shares, i8(2),
                        ownPlayer().uid, i16(180), i16(24), 2001, i16(9), i16(8)};
    const Fields cards{i8(2), 2001, i8(3), i8(4), i16(9), 0, i8(8), i8(2), i16(300)};
    for (Fuzz fuzz(2); fuzz.goesOn();) {
        scene().removeChildren();
        PackageUnit valuesIn(86, fuzz.damaged(values.bytes)), cardsIn(99, fuzz.damaged(cards.bytes));
        const FightResults results = readFightResults(valuesIn, true);
        scene().add(make<PlayersPanel>(true)).showPlayers(results);
        scene().add(make<ResultPanel>(true)).showNumbers(results);
        CardDraw& draw = scene().add(make<CardDraw>(9));
        // The first byte tells how many cards follow. Undamaged it is 2, for the cards (2001, 3,
        // 4, 9) and (0, 8, 2, 300).
        for (const TurnedCard& card : readList(cardsIn, cardsIn.readByte(), readTurnedCard)) draw.setCardInvert(card);
        engine().runUnseen(0.6f);
    }
}

}  // namespace
}  // namespace game
