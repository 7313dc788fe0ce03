/*
 * Shows the windows of skill cards: the main window after some taps, the details of a card made in
 * three ways, and the opening of a card box. Taps and animations are carried out by the pages
 * themselves, so that each one comes to rest in the state it is named for.
 */
#include "bag/cards/CardSkillInfoView.h"
#include "bag/cards/CardSkillOpenBoxView.h"
#include "bag/cards/CardSkillView.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"
#include "ui/animation/AnimationView.h"

namespace game {
namespace {

// The window, after the player has tapped these places of the screen.
auto cardWindowAfter(std::vector<Point> taps) {
    // The points are copied into the lambda, since the parameter is gone by the time the page is
    // shown.
    return [taps](Scene&, GameServer& server) {
        make<CardSkillView>()->show();
        // Lets the answers arrive before the first tap, so that the taps meet a filled window.
        catchUp(server, 1);
        // The order counts: for the suggestions, the second point is tapped in whatever the first
        // tap has brought up.
        for (const Point at : taps) {
            TouchDispatcher::shared().begin(0, at);
            TouchDispatcher::shared().end(0, at);
        }
    };
}

// Ends the animation at once, so that the page shows the cards.
void showOpenedCardBox(Scene&, GameServer& server) {
    const auto popup = make<CardSkillOpenBoxView>(sample::kSkillCardBox);
    popup->show();
    catchUp(server, 2);
    // Finds the animation by its position, as the last child of the popup's first child, so both
    // lists must have entries. If another kind of node is there, the cast gives null and the popup
    // stays as it is.
    if (auto* opening = dynamic_cast<AnimationView*>(popup->children().front()->children().back().get())) {
        // Calls the handler directly, so what follows the animation happens now and not after its
        // running time.
        opening->onAnimationEnd(*opening);
    }
}

const GamePage cardPages[] = {
    {"CardSkillView, my cards", cardWindowAfter({{594, 470}})},
    {"CardSkillView, suggestions", cardWindowAfter({{500, 607}, {300, 430}})},
    {"CardSkillInfoView, to read", [](Scene&, GameServer&) { CardSkillInfoView::createWithId(401)->show(); }},
    {"CardSkillInfoView, owned",
     [](Scene&, GameServer&) { CardSkillInfoView::createWithIdANumAIsUse(502, 9)->show(); }},
    {"CardSkillInfoView, in a group",
     [](Scene&, GameServer&) { CardSkillInfoView::createWithIdAGroupIdx(901, 0)->show(); }},
    {"CardSkillOpenBoxView", showOpenedCardBox},
};

}  // namespace
}  // namespace game
