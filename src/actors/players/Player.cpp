/*
 * Searches a player's worn items and titles, where the first match counts, and gets icons and
 * practice titles from the table keepers by the numbers in his record.
 */
#include "actors/players/Player.h"

#include <algorithm>
#include <utility>

#include "actors/players/Favors.h"
#include "actors/tables/PracticeTitleManage.h"
#include "actors/tables/VipTable.h"
#include "engine/base/Lookup.h"

namespace game {

Ref<Player> Player::copyPlayer(int uidOffset) const {
    auto copy = make<Player>(*this);
    // The sum is made in 64 bits, since adding to a uid near the limit of int would overflow.
    copy->uid = static_cast<int>(std::int64_t{uid} + uidOffset);
    // The copied list still refers to this player's slots, so each one is replaced by a copy.
    for (auto& slot : copy->wears) slot = slot->copy();
    return copy;
}

const WearableProp* Player::getEquipment(WearType type) const {
    for (const auto& slot : wears) {
        const auto* worn = slot->prop->as<WearableProp>();
        if (worn && worn->wearType() == type) return worn;
    }
    return nullptr;
}

// Passes over expired equipment and searches on, whereas getEquipment returns an expired item as
// well.
int Player::getWearSid(WearType type) const {
    for (const auto& slot : wears) {
        const auto* worn = slot->prop->as<Equipment>();
        if (worn && worn->wearType() == type && !worn->isExpired()) return worn->sid();
    }
    return 0;
}

std::string Player::getVipIcon() const {
    const Vip* vip = VipTable::shared().getVipByLevel(vipLevel);
    return !vip ? "" : getIsVip() ? vip->icon : vip->disIcon;
}

std::string Player::getVipSmallIcon() const {
    const Vip* vip = VipTable::shared().getVipByLevel(vipLevel);
    return !vip ? "" : getIsVip() ? vip->smallIcon : vip->smallDisIcon;
}

const TitleConfig* Player::getTitleByID(int sid) const {
    return findBy(titles, &TitleConfig::sid, sid);
}

TitleConfig* Player::getTitleByID(int sid) {
    // as_const picks the const overload; without it this method would call itself without end.
    // Casting const away is allowed because this player isn't const.
    return const_cast<TitleConfig*>(std::as_const(*this).getTitleByID(sid));
}

std::string Player::getCurrentTitle() const {
    const TitleConfig* title = getTitleByID(wornTitle);
    return title ? title->name : "";
}

const PracticeTitle* Player::getPracticeTitle() const {
    if (wornTitle < TitleConfig::kFirstPracticeSid) return nullptr;
    return PracticeTitleManage::shared().getPracticeTitleBySid(wornTitle);
}

std::string Player::getFavorIcon() const {
    return favor == 0 ? "" : FavorCfgManager::shared().getFavorIcon(favor);
}

}  // namespace game
