/*
 * Shows the own player's diamonds and, in the full kind, the name and level, and refreshes them
 * when CommonManage reports a change. A null mName marks the kind without a name, and
 * refreshUserInfo stops there. The button and a tap on the diamonds both end in onButtonClick.
 */
#include "hall/town/UserInfoView.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr float kDiamondsWidth = 86;  // between the icon and the button

}  // namespace

UserInfoView::UserInfoView(Kind kind) {
    setSize({290, kind == Kind::full ? 81.0f : 0.0f});
    const ResPath images("UI/Vip", "UI/experience", "UI/Common");
    add(make<ColorLayer>(Color{108, 100, 97}, 210, Size{150, 34}), {.at = {20, 0}});
    add(make<Sprite>("diamond_small.png"), {.at = {20, 15}});
    mDiamonds = &add(make<Label>("", TextStyle{.size = 20}), {.at = {50, 17}, .anchor = {0, 0.5f}});
    mDiamonds->setColor({255, 127, 0});
    if (kind == Kind::full) {
        add(make<Sprite>("bg_user_info.png"), {.at = {0, 41}, .anchor = {0, 0}});
        mName = &add(make<Label>("", TextStyle{.size = 26}), {.at = {55, 61}, .anchor = {0, 0.5f}});
    }
    if (ChargeManager::isOpenCharge())
        add(make<Menu>()).addItem("btn_addGem.png", {.at = {170, 17}, .anchor = {1, 0.5f}}, slot(this, onButtonClick));
    // The labels must exist by now, because the refresh writes to mDiamonds without a check.
    refreshUserInfo();
    takeTouches(-120);
    observe<&UserInfoView::onCommonResponds>(CommonManage::kQueue);
}

void UserInfoView::onCommonResponds() {
    const int command = CommonManage::shared().lastCommand();
    if (command == CommonManage::kPurses || command == CommonManage::kLevelUp) refreshUserInfo();
}

void UserInfoView::refreshUserInfo() {
    const Player& self = ownPlayer();
    mDiamonds->setText(std::to_string(self.diamonds.amount));
    // This has to come after setText, since the width depends on the new number.
    shrinkToWidth(*mDiamonds, kDiamondsWidth);
    if (!mName) return;
    // The level is a node built for one number, so the old one has to go first, or the two would
    // lie on top of each other. On the first refresh there is none yet.
    if (mLevel) mLevel->remove();
    mLevel = &add(levelText(self.level), {.at = {20, 61}, .anchor = {0.5f, 0.5f}});
    mName->setText(self.name);
}

void UserInfoView::onButtonClick() {
    // Checked again here, because a tap on the diamonds arrives even when the constructor has left
    // out the button.
    if (ChargeManager::isOpenCharge()) ChargeManager::shared().doCharge();
}

bool UserInfoView::isOnDiamonds(const Touch& touch) const {
    return Rect(0, 0, 150, 34).contains(fromWindow(touch.now));
}

// touchBegan makes the same test, so a tap counts only if it both starts and ends on the diamonds.
void UserInfoView::touchEnded(const Touch& touch) {
    if (isOnDiamonds(touch)) onButtonClick();
}

}  // namespace game
