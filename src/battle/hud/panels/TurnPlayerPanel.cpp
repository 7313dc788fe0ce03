/*
 * Keeps one figure per player under mFigures, tagged with his uid, and shows at most one of them.
 * prepare builds a figure hidden, and show hides all figures before it reveals the wanted one,
 * building it first if need be. The name and title hang on the panel itself, so hiding mStand
 * leaves them in view.
 */
#include "battle/hud/panels/TurnPlayerPanel.h"

#include "actors/looks/PlayerFigure.h"
#include "actors/players/Player.h"
#include "battle/hud/FightPictures.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

TurnPlayerPanel::TurnPlayerPanel() {
    mStand = &add(make<Node>());
    mStand->add(fightSprite("bg_ui_player.png"), {.at = {0, 720}, .anchor = {0, 1}, .tag = 108});
    mFigures = &mStand->add(make<Node>(), {.at = {0, 701}});
    const auto addLabel = [this](Point at) {
        auto& label = add(make<CCLabelShadowEx>("", TextStyle{.size = 18, .color = {255, 245, 245}}), {.at = at});
        label.setShadowColor(Color{20, 20, 40}, TextShadow::outline);
        return &label;
    };
    mTitle = addLabel({92, 705});
    mName = addLabel({92, 529});
}

Node& TurnPlayerPanel::prepare(const Player& player) {
    // A known figure is returned as it was first built, so repeated calls cost no loading and add
    // no second node.
    if (Node* known = mFigures->childWithTag(player.uid)) return *known;
    Node& figure = mFigures->add(make<PlayerFigure>(player, FigureOptions{.extras = false}), {.tag = player.uid});
    figure.setVisible(false);
    return figure;
}

void TurnPlayerPanel::show(const Player* player) {
    for (const auto& figure : mFigures->children()) figure->setVisible(false);
    if (player) prepare(*player).setVisible(true);
    mName->setText(player ? player->name : "");
    mTitle->setText(player ? player->getCurrentTitle() : "");
}

void TurnPlayerPanel::removePlayer(int uid) {
    Node* figure = mFigures->childWithTag(uid);
    if (!figure) return;
    // If this player is the one shown, his name and title are cleared along with the figure.
    if (figure->isVisible()) show(nullptr);
    figure->remove();
}

}  // namespace game
