/*
 * A popup with one number field, filled with 100 at first. confirm checks the number against a
 * fixed limit and the player's own diamonds and then posts it; sending the request is left to
 * whoever observes kFinished.
 */
#include "hall/room/GameRoomBettingInput.h"

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/input/EditBox.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

GameRoomBettingInput::GameRoomBettingInput()
    : FramedPopup({.size = {470, 260},
                   .title = "txt_betting_chip.png",
                   .picture = "alarmview_bg_2.png",
                   .folders = {"UI/Lobby/roomSetting", "UI/Pack"}}) {
    const ResPath pictures = images();
    auto& row = content().add(make<NineSlice>("bg_ellipse_6.png", Size{430, 100}), {.at = {235, 136}});
    row.add(make<Sprite>("txt_input_chip.png"), {.at = {75, 50}});
    mStake = &row.add(make<EditBox>("bg_ellipse_4.png", Size{200, 56}, TextStyle{.color = {215, 187, 189}}),
                      {.at = {245, 50}, .anchor = {0.5f, 0.5f}});
    // Six digits allow up to 999999, so confirm still has to test its own limit, which is one
    // lower.
    mStake->setMaxLength(6);
    mStake->setRule(onlyDigits);
    mStake->setText("100");
    row.add(make<Sprite>("pack_point.png"), {.at = {385, 50}});
    addButton(textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_36_nor.fnt"),
              {.at = {235, 16}, .anchor = {0.5f, 0}}, slot<&GameRoomBettingInput::confirm>(this));
}

void GameRoomBettingInput::confirm() {
    constexpr int kHighestStake = 999998;
    const int stake = toInt(mStake->text());
    // An empty field or a stake above the limit is dropped without a message, and the window stays
    // as it is.
    if (mStake->text().empty() || stake > kHighestStake) return;
    // The whole amount may be staked: with 500 diamonds 500 is accepted, and 501 brings the
    // message.
    if (stake > ownPlayer().diamonds.amount)
        return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    post(kFinished, box(stake));
}

}  // namespace game
