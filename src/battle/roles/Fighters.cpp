/*
 * Keeps the fighters of a battle and passes each tick, painting and lookup on to them. The list of
 * players follows the groups of the PlayerManage, and self() relies on that order. Monsters live
 * in their own manager, so lookups by uid first decide which of the two to ask.
 */
#include "battle/roles/Fighters.h"

namespace game {

PlayerFighter* Fighters::addPlayer(int uid) {
    const PlayerManage& known = PlayerManage::shared();
    Player* player = known.getPlayer(uid);
    if (!player) return nullptr;
    // Removal comes before the search for a place, so that no uid is listed twice and the iterator
    // below isn't invalidated.
    removePlayer(uid);
    const auto fighter = make<PlayerFighter>(mField, player, known.getPlayerType(uid));

    // The new player stands behind all who come before him in the room's groups.
    auto place = mPlayers.begin();
    // The walk goes through the groups and steps over each member who is already fighting. Say the
    // groups are A, then B and C, then D, and only A and D fight. For C the place moves past A,
    // stays at D because B is absent, and C is inserted before D.
    for (const auto type : {PlayerType::self, PlayerType::teammate, PlayerType::opponent, PlayerType::other}) {
        for (const auto& member : known.getPlayers(type)) {
            if (member == player) return mPlayers.insert(place, fighter)->get();
            if (place != mPlayers.end() && (*place)->uid() == member->uid) ++place;
        }
    }
    return nullptr;
}

void Fighters::removePlayer(int uid) {
    // This reference keeps the fighter alive while he leaves the map and is erased from the list.
    const Ref<PlayerFighter> player = getPlayer(uid);
    if (!player) return;
    player->leaveMap();
    std::erase(mPlayers, player);
}

Role* Fighters::getRole(int uid) const {
    if (isPlayerUid(uid)) return getPlayer(uid);
    return getMonster(uid);
}

PlayerFighter* Fighters::self() const {
    // Looking at the front is enough, because addPlayer() puts the own player before all others.
    // If somebody else is there, the own player isn't fighting.
    return !mPlayers.empty() && mPlayers.front()->isSelf() ? mPlayers.front().get() : nullptr;
}

PlayerFighter* Fighters::getNearestPlayer() const {
    const PlayerFighter* own = self();
    if (!own) return nullptr;
    // Fractions are cut off, so distances of 10.2 and 10.9 count as equal, and the comparison
    // below then takes the later teammate. Height plays no part.
    const auto distance = [own](const Role& to) { return std::trunc(std::abs(to.position().x - own->position().x)); };
    PlayerFighter* nearest = nullptr;
    for (const auto& teammate : PlayerManage::shared().getPlayers(PlayerType::teammate)) {
        PlayerFighter* fighter = getPlayer(teammate->uid);
        if (fighter && (!nearest || distance(*fighter) <= distance(*nearest))) nearest = fighter;
    }
    return nearest;
}

bool Fighters::isOpponentHide(int uid) const {
    const PlayerFighter* player = getPlayer(uid);
    return player && player->isOpponentHide();
}

bool Fighters::hasActionHoldingPlayback() const {
    const auto holds = [](const auto& role) { return role->actions().holdsPlayback(); };
    return std::ranges::any_of(mPlayers, holds) || std::ranges::any_of(mMonsters.all(), holds);
}

void Fighters::loadAllPlayerFightToLayer() {
    // Any hit may need these sheets, and nothing must be read from the disk in the middle of a shot.
    mField.sheet("gfx/StateEffect", "buff");
    mField.sheet("gfx/Ui", "nuqi");
    for (const auto& player : mPlayers) {
        player->autoOptimizeCoor();
        player->loadPlayerFightToLayer();
    }
}

void Fighters::update() {
    // Only in the own turn does the own player move by his own rule; at other times he is moved
    // like everyone else. All locations are updated before the first fighter's update() runs.
    const bool isOwnTurn = mField.state().phase == FightPhase::ownTurn;
    forEachRole(mPlayers, [&](PlayerFighter& player) {
        if (isOwnTurn && player.isSelf()) return player.walk().updateSelfLocation();
        player.walk().updateOtherLocation();
    });
    for (const auto& player : mPlayers) player->update();
}

void Fighters::paint() {
    forEachRole(mPlayers, [](PlayerFighter& player) { player.paint(); });
}

MarkerLook Fighters::markerOf(const PlayerFighter& player, bool ownCanAttack) const {
    // Hiding is tested first, so a hidden rival's marker doesn't light up even when it is his
    // turn.
    if (player.isHiddenRival()) return MarkerLook::hidden;
    if (player.isSelf()) return ownCanAttack ? MarkerLook::active : MarkerLook::deActive;
    return player.uid() == mField.state().turnUid ? MarkerLook::otherActive : MarkerLook::otherDeActive;
}

void Fighters::paintMiniMap(bool ownCanAttack) const {
    MiniMap& map = mField.miniMap();
    for (const auto& player : mPlayers) {
        map.paintMiniMap(player->uid(), player->position(), markerOf(*player, ownCanAttack));
    }
    for (const auto& monster : mMonsters.all()) {
        const auto look = monster->isHidden() ? MarkerLook::hidden : MarkerLook::otherDeActive;
        map.paintMiniMap(monster->uid(), monster->position(), look);
    }
}

}  // namespace game
