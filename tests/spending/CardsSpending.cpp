/*
 * Describes two buttons of the card skill window, one that raises the level of a card and one that
 * enters a card battle. Both first make a choice there, a card by its image or a group by its
 * position, and then do the listed taps.
 */
#include "bag/cards/CardSkillView.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

const SpendingButtons cards({{.name = "CardLevel",
                              .open = [] { make<CardSkillView>()->show(); },
                              .taps = {"btn_skill_info_nor.png", "btn_card_skill_lv_up.png"},
                              .request = 13408,
                              .choice = {"card_bullseye.png"}},
                             {.name = "CardBattle",
                              .open = [] { make<CardSkillView>()->show(); },
                              .taps = {"btn_enter_skill_battle_nor.png"},
                              .request = 32,
                              .choice = {Point{952, 607}}}});  // the player's second group is full

}  // namespace
}  // namespace game
