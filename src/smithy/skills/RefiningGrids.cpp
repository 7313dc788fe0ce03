/*
 * Builds the tiles for weapons, skills and locked slots, together with the skill picture and the
 * frame that marks a chosen tile. The tiles hold no refining logic; they carry the weapon or skill
 * they stand for.
 */
#include "smithy/skills/RefiningGrids.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

Ref<Node> makeSkillPicture(const EquipSkill* skill) {
    const auto picture = make<Node>();
    // The size is set before the null check, so an empty slot takes as much room as a filled one.
    picture->setSize(GoodsView::kSize);
    if (!skill) return picture;
    const ResPath images(kRefiningFolders);
    picture->add(make<Sprite>(qualityBgImageName(skill->quality)), {.at = {0, 0}, .anchor = {0, 0}});
    picture->add(make<Sprite>(skill->imageName), {.at = Rect({}, GoodsView::kSize).centre()});
    return picture;
}

Ref<Node> makeRefiningMark() {
    const ResPath images(kRefiningFolders);
    const auto mark = make<Sprite>("check_box_weapon_skill.png");
    mark->setAnchor({0, 0});
    mark->setPosition({-4, -4});
    mark->setScale(1.1f);
    return mark;
}

// The grid keeps its touches, so that the list doesn't scroll while the player drags a weapon.
WeaponGrid::WeaponGrid(RefiningProp& shown) : Grid(kListTouches - 1, true), weapon(&shown) {
    show(make<GoodsView>(shown.held->prop.get()));
}

SkillGrid::SkillGrid(int skillSid) : Grid(0, true), skill(PropManage::shared().equipmentSkillWithSkillID(skillSid)) {
    show(makeSkillPicture(skill));
    mMark = &add(makeRefiningMark());
    // The mark is made once and then only shown or hidden; its visibility is the selection state
    // itself.
    setSelect(false);
}

LockedGrid::LockedGrid(RefiningSkillType type) : Grid(0, true) {
    const ResPath images(kRefiningFolders);
    show(make<Sprite>("bg_lock_nor.png"));
    // The handler may keep this pointer, because string literals live as long as the program.
    const char* reason =
        type == RefiningSkillType::active ? "TXT_VIP_WUQIXILIANKAIQITIPS2" : "TXT_VIP_WUQIXILIANKAIQITIPS1";
    setEvents({.click = slot(this, [reason] { PopHintBaseView::showMessage(text(reason)); })});
}

}  // namespace game
