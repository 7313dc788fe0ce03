/*
 * Fills a list entry from a full player, replacing it whole, so that nothing of an earlier player
 * remains in it.
 */
#include "actors/Hero.h"

#include "actors/players/Player.h"

namespace game {

void Hero::initWithPlayer(const Player& player) {
    *this = {.playerId = player.uid,
             .name = player.name,
             .sex = player.sex,
             .level = player.level,
             .vipLevel = player.vipLevel,
             .vipFlag = player.getIsVip(),
             .might = player.might};
}

}  // namespace game
