/*
 * Keeps two records of the skills used in a fight: what is seen, and what the own player has
 * spent. Icons are children of one node, whose number of children gives the next icon's place, and
 * card effects follow their player until they are over. The counts live in three lists, two for
 * the turn and one for the whole fight, and isPetSkillCanUse compares them with the limits in the
 * pet tables. beginTurn must run at each new turn, or the turn's uses would count on.
 */
#include "battle/controls/skills/UsedSkills.h"

#include <algorithm>

#include "actors/players/SkillManage.h"
#include "battle/controls/skills/SkillRow.h"
#include "battle/roles/Fighters.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "engine/scene/Sprite.h"
#include "items/cards/CardSkillControl.h"
#include "items/pets/PetTables.h"
#include "session/GameRoom.h"

namespace game {

UsedSkills::UsedSkills(Fighters& fighters, Node& layer) : mFighters(fighters), mIcons(layer.add(make<Node>())) {}

// ---- what is shown

void UsedSkills::addIcon(std::string_view picture, int uid, Point first, float spacing, Point anchor) {
    const PlayerFighter* player = mFighters.getPlayer(uid);
    // The icons already there push the new one to the right: with three of them and a spacing of
    // 75, it stands 225 from the first place.
    const Point offset{spacing * static_cast<float>(mIcons.children().size()),
                       player && player->showsBufStateIcons() ? 72.0f : 0.0f};
    // Has to live until the sprite is made, so it must not become a temporary.
    const ResPath images("UI/Skill", "UI/SkillCard");
    mIcons.add(make<Sprite>(picture), {.at = first + offset, .anchor = anchor});
}

void UsedSkills::addUsedSkill(int skill, int uid) {
    addIcon(SkillManage::getSkillIconNorName(skill), uid, {318, 180}, 75, {0, 0});
}

// The kind picks the picture: a pet's skill shows its own icon, rage shows the icon of kRageSkill
// whatever the sid is, and anything else is looked up among the cards. A card that isn't found
// adds no icon but is still counted for the own player.
void UsedSkills::addUsedCardSkill(int sid, int uid, int kind) {
    constexpr int kOfPet = -1, kOfRage = 5;
    const auto addCardIcon = [&](std::string_view picture) { addIcon(picture, uid, {348, 210}, 79, {0.5f, 0.5f}); };
    if (kind == kOfPet || kind == kOfRage) {
        addCardIcon(SkillManage::getSkillIconNorName(kind == kOfPet ? sid : SkillRow::kRageSkill));
    } else if (const CardSkill* card = CardSkillControl::shared().getCardSkillBySid(sid)) {
        addCardIcon(card->battleIcon);
    }
    if (uid != ownPlayer().uid) return;
    mCardsOfTurn.push_back(sid);
    // A pet's skill goes into the list of cards as well as into both lists that its limits are
    // checked against.
    if (kind == kOfPet) countPetSkill(sid);
}

void UsedSkills::playCardSkillEffet(int sid, int uid) {
    constexpr int kNoEffect = 0, kEffectAtImpact = 2, kOnPlayer = 1;
    const PlayerFighter* player = mFighters.getPlayer(uid);
    const CardSkill* card = CardSkillControl::shared().getCardSkillBySid(sid);
    // An effect would show where a hidden player stands. The own player still sees his.
    if (!player || !card || (player->isHidden() && !player->isSelf())) return;
    if (card->skillEffectType == kNoEffect || card->skillEffectType == kEffectAtImpact) return;
    if (card->skillEffectTarget != kOnPlayer) return;

    Battlefield& field = mFighters.field();
    mEffects
        .emplace_back(field, field.sheet("gfx/CardSkill", card->skillEffectFile), player->position(),
                      EffectStyle{.animation = card->skillEffectFileIndex, .order = 210})
        .follow([this, uid] {
            // The player is looked up by uid each time because he may leave while the effect runs;
            // a captured pointer could then dangle.
            const PlayerFighter* user = mFighters.getPlayer(uid);
            return user ? std::optional(user->position()) : std::nullopt;
        });
}

void UsedSkills::setUsedSkillDisappear() {
    mIcons.removeChildren();
    if (PlayerFighter* player = mFighters.getPlayer(mFighters.field().state().turnUid)) player->removeAllBufStateIcon();
}

void UsedSkills::update() {
    for (MapEffect& effect : mEffects) effect.update();
    std::erase_if(mEffects, std::mem_fn(&MapEffect::isOver));
}

void UsedSkills::paint() {
    for (MapEffect& effect : mEffects) effect.paint();
}

// ---- what the own player has used up

void UsedSkills::beginTurn() {
    // mPetSkillsOfFight is left alone, since the limit on the same skill runs over the whole
    // fight.
    mPetSkillsOfTurn.clear();
    mCardsOfTurn.clear();
}

void UsedSkills::countPetSkill(int sid) {
    mPetSkillsOfTurn.push_back(sid);
    mPetSkillsOfFight.push_back(sid);
}

bool UsedSkills::isPetSkillCanUse(int sid) const {
    const bool isCup = GameRoom::shared().roomType == RoomType::corpsCup;
    // In such a room the switch overrules the limits and bars every sid, even one that the tables
    // don't have.
    if (isCup && !toBool(ServerSwitches::getValueByKey("can_use_new_pet_skill"))) return false;
    const PetTables& tables = PetTables::shared();
    const PetSkillInitiative* skill = tables.findPetInitiativeSkillWithSkillSid(sid);
    // A sid without a row in the tables has no limits.
    if (!skill) return true;

    const auto isOfSameType = [&](int used) {
        const PetSkillInitiative* other = tables.findPetInitiativeSkillWithSkillSid(used);
        return other && other->skillType == skill->skillType;
    };
    const auto allows = [skill](PetIniSkillUseLimitType type, std::ptrdiff_t uses) {
        const int limit = skill->getUseLimitCountByType(type);
        // -1 means no limit. With a limit of 2, one earlier use still allows the skill and two
        // refuse it.
        return limit == -1 || uses < limit;
    };
    // Both limits must allow the use: one counts skills of the same type in this turn, the other
    // this very skill in the fight.
    return allows(PetIniSkillUseLimitType::sameType, std::ranges::count_if(mPetSkillsOfTurn, isOfSameType)) &&
           allows(PetIniSkillUseLimitType::sameSkill, std::ranges::count(mPetSkillsOfFight, sid));
}

bool UsedSkills::isCardUsed(int sid) const {
    return std::ranges::count(mCardsOfTurn, sid) > 0;
}

}  // namespace game
