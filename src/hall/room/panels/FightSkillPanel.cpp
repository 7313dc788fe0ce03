/*
 * Shows the skills assigned to the fight buttons and opens the view in which they are chosen. The
 * icons are read from SkillManage at the start and again when SelectPropertyView reports that it
 * was dismissed, so nothing is handed over directly between the two. For a beginner the first tap
 * also moves the guide's hint on.
 */
#include "hall/room/panels/FightSkillPanel.h"

#include <fmt/core.h>

#include "actors/players/SkillManage.h"
#include "battle/scenes/LeadActorManage.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "hall/room/panels/OperatorHint.h"
#include "hall/room/panels/RoomFolders.h"
#include "hall/room/panels/SelectPropertyView.h"
#include "ui/Layout.h"

namespace game {

FightSkillPanel::FightSkillPanel(std::string_view ground, Size size) {
    const ResPath images(kRoomFolders);
    setSize(size);
    const Point middle{size.width / 2, size.height / 2 - 18};
    addPanel(*this, ground, {{}, size});
    add(make<Sprite>("ic_my_property.png"), {.at = {middle.x, size.height - 6}, .anchor = {0.5f, 1}});
    add(make<NineSlice>("bg_ellipse_4.png", Size{300, 95}), {.at = middle, .anchor = {0.5f, 0.5f}});

    auto& menu = add(make<Menu>());
    // Counts the cells from the middle one: -1, 0 and 1. With cells 80 wide they stand at -102, 0
    // and 102 from the middle, so the row is centred only if there are three icons.
    float fromMiddle = -1;
    for (Sprite*& icon : mIcons) {
        auto& frame = menu.addItem({"skillFrameNor.png", "skillFrameStd.png"}, {},
                                   slot<&FightSkillPanel::menuFightSkillCallback>(this));
        const Size cell = frame.size();
        frame.setPosition(middle + Point{fromMiddle++ * (cell.width + 22), 0});
        icon = &frame.add(make<Sprite>(), {.at = {cell.width / 2, cell.height / 2}});
    }
    loadFighthSkill();
    observe<&FightSkillPanel::loadFighthSkill>(SelectPropertyView::kDismissed);
}

void FightSkillPanel::loadFighthSkill() {
    const ResPath images(kRoomFolders);
    int number = 1;
    for (Sprite* icon : mIcons) {
        // The buttons are numbered from 1, in the order of the icons.
        const int skill = SkillManage::shared().getSkillFromBtn(number++);
        icon->show(skill == SkillManage::kNone ? "" : fmt::format("SkillIcon_{}.png", skill));
    }
}

void FightSkillPanel::menuFightSkillCallback() {
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    // The flag lets the hint change once per panel; later taps only open the view.
    if (isShowOperatorInPK() && !mIsGuideStepShown) {
        mIsGuideStepShown = true;
        auto& hints = LeadActorManage::shared();
        hints.removeOperatorDialogFromLayer("ChooseProp");
        // The dialog is loaded before it is added, and its order is set once it is in the layer.
        hints.loadOperatorDialog(kOperatorDialog);
        hints.addOperatorDialogToLayer(kOperatorDialog);
        hints.setOperatorDialogZOrder(kOperatorDialog, 1000);
    }
    make<SelectPropertyView>()->show();
}

}  // namespace game
