/*
 * Shows the screens and dialogs of the cups and the corps, along with the rankings. Screens are
 * added to the scene, dialogs open through show(). Pages that need lists from the server call
 * catchUp afterwards, so the answers arrive while the window is already there.
 */
#include "hall/cups/CorpsDialogs.h"
#include "hall/cups/CupRuleView.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/cups/Pvp2v2RankingView.h"
#include "hall/rankings/RankingList2.h"
#include "hall/town/RankBattleEntrance.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

const GamePage rankingsPage("rankings", [](Scene& scene, GameServer& server) {
    scene.add(make<RankingList2>());
    catchUp(server, 5);
});

const GamePage soloCupPage("cup: solo", [](Scene& scene, GameServer& server) {
    scene.add(make<PersonalQualifyingControl>());
    catchUp(server, 5);
    // Delivered by hand and only after the catch-up, when the screen already stands.
    deliver(server, Reply{11001, i8(1)});
});

const GamePage corpsCupPage("cup: corps", [](Scene& scene, GameServer& server) {
    // The result is unused; the call makes sure that the handler exists before the view is made.
    Pvp2v2NetworkHander::shared();
    scene.add(make<Pvp2v2RankingView>());
    catchUp(server, 30);
});

const GamePage cupEntrancePage("cup: entrance", [](Scene&, GameServer&) { make<RankBattleEntrance>()->show(); });
const GamePage soloRulesPage("cup: solo rules", [](Scene&, GameServer&) { make<CupRuleView>(Cup::solo)->show(); });
const GamePage corpsRulesPage("cup: corps rules", [](Scene&, GameServer&) { make<CupRuleView>(Cup::corps)->show(); });

// Does what the cup's controller does: hands the server's lists to the window.
class PartnerListPage : public QueueKeeper<RefInviteListView> {
  public:
    // The reader for message 150 is registered before the list is requested, so the answer finds
    // it waiting. The reader belongs to InviteListView, which works here because RefInviteListView
    // builds on it.
    PartnerListPage() : QueueKeeper("hallArenaCounterpartRecvBuffer", {}, Category::everybody, nullptr) {
        on<&InviteListView::readPlayerList>(150);
        requestPlayerList();
    }
};

const GamePage partnerListPage("corps: partners", [](Scene&, GameServer& server) {
    make<PartnerListPage>()->show();
    catchUp(server, 2);
});

const GamePage corpsNamePage("corps: name", [](Scene&, GameServer&) { make<InputCorpsNameView>(nullptr)->show(); });
const GamePage corpsInvitationPage("corps: invitation", [](Scene&, GameServer&) {
    make<AskJoinCorpView>("THE CRATER MAKERS", 2001, "Phương Thảo")->show();
});
const GamePage corpsAnswerPage("corps: answer",
                               [](Scene&, GameServer&) { make<AnswerJoinCorpView>(true, "Phương Thảo")->show(); });

}  // namespace
}  // namespace game
