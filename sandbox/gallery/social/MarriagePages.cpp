/*
 * Stages the steps of a marriage, from the proposal and the letter to the wedding hall and the
 * ceremony. Views open in three ways: through MarriageControl or its event, as popups, or as
 * children of the given scene.
 */
#include "sandbox/gallery/GamePage.h"
#include "social/marriage/ChooseWeddingView.h"
#include "social/marriage/HeartBeatView.h"
#include "social/marriage/LetterView.h"
#include "social/marriage/ProposeInstructioView.h"
#include "social/marriage/WeddingHallView.h"

namespace game {
namespace {

const GamePage proposalPage("marriage: proposal", [](Scene&, GameServer& server) {
    // No view is made here; the tap acts on what the entrance has opened.
    MarriageControl::shared().entrance();
    tapOnPage(server, {500, 400});
});

const GamePage marriageRulesPage("marriage: rules", [](Scene& scene, GameServer&) {
    scene.add(make<ProposeInstructioView>(kMenuTouches));
});

const GamePage newLetterPage("marriage: writing a letter", [](Scene&, GameServer& server) {
    // The writing of a letter starts with an event that carries a boxed 5. The server gets time to
    // answer before the tap.
    post(MarriageControl::kWriteLetter, box(5));
    catchUp(server, 2);
    tapOnPage(server, {720, 510});
});

const GamePage heartPage("marriage: heart", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    make<HeartBeatView>()->show();
});

const GamePage receivedLetterPage("marriage: received letter", [](Scene&, GameServer&) {
    // Made from fixed texts, so no letter has to come from the server.
    make<ReceivedLetterView>(
        ProposeEffectEnum::none, "Nguyễn Thị Hồng Nhung",
        "Whichever way the wind blows, all my shots land next to you. Will you share a cannon with me?")
        ->show();
});

const GamePage weddingStylesPage("marriage: styles", [](Scene&, GameServer&) { make<ChooseWeddingView>()->show(); });
const GamePage weddingHallPage("marriage: wedding hall",
                               [](Scene& scene, GameServer&) { scene.add(make<WeddingHallView>()); });
const GamePage ceremonyPage("marriage: ceremony",
                            [](Scene& scene, GameServer&) { scene.add(make<HoldingWeddingView>()); });

}  // namespace
}  // namespace game
