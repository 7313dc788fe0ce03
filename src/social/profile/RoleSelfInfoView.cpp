/*
 * Adds to the common profile view what only the own player gets: an editable signature, menu
 * buttons, drop-down pickers and the bars for experience and stamina. The constructor builds the
 * controls and then asks for the player's record; updateInfos() fills in the bars and the
 * signature. A new signature goes out through CommonManage, and commonResponds() shows the
 * outcome. mSave ties these steps together: typing enables it, and showing a stored signature
 * disables it.
 */
#include "social/profile/RoleSelfInfoView.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/scene/NineSlice.h"
#include "session/CommonManage.h"
#include "social/profile/RoleStatusView.h"
#include "social/profile/SetRimView.h"
#include "social/profile/SetTitleView.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

const ProfileLayout kOwnProfile{.picture = "bg_role_self.png",
                                .id = {95, 206},
                                .name = {95, 173},
                                .level = {95, 138},
                                .guild = {95, 103},
                                .combat = {95, 69},
                                .ranking = {95, 34},
                                .title = {175, 465},
                                .attributeColumns = {385, 572},
                                .attributeRows = {311, 270, 228, 188, 148, 106},
                                .firstRowColor = {96, 190, 254},
                                .figure = {86, 430},
                                .vipIcon = {257, 461},
                                .favorIcon = {87, 421},
                                .badge = {150, 465},
                                .frame = {48, 218, 253, 283}};

// The part of the whole, from 0 to 1; 0 when the whole is 0.
float shareOf(double part, double whole) {
    return whole > 0 ? static_cast<float>(std::clamp(part / whole, 0.0, 1.0)) : 0;
}

}  // namespace

RoleSelfInfoView::RoleSelfInfoView(Bars bars) : RoleInfoView(kOwnProfile), mBars(bars) {
    const ResPath images("UI/Role", "UI/Common");
    const TextStyle style{.size = 18, .color = kPopupTextColor};
    mSignature = &content().add(make<EditBox>("com_editbox_bg.png", Size{235, 30}, style), {.at = {503, 368}});
    // The handler looks up mSave when it runs, not now, because addButtons() makes the button only
    // afterwards.
    mSignature->onChange(slot(this, [this] { mSave->setEnabled(true); }));
    addButtons();
    addSideButtons();
    askFor(ownPlayer().uid);
}

void RoleSelfInfoView::addButtons() {
    addButton("btn_statistics_nor.png", {.at = {378, 46}}, slot(this, [this] { showRecord(); }));
    addButton("btn_statu_nor.png", {.at = {528, 46}}, slot<&RoleSelfInfoView::showStatus>(this));
    addButton("btn_help_nor.png", {.at = {662, 46}},
              slot(this, [] { make<HelpInfoPopView>("help_roleinfo.png")->show(); }));
    mSave = &addButton({"btn_role_ok_nor.png", {}, "btn_role_ok_dis.png"}, {.at = {665, 368}},
                       slot<&RoleSelfInfoView::saveSignature>(this));
    mSave->setEnabled(false);
}

void RoleSelfInfoView::addSideButtons() {
    const auto addSideButton = [this](float y, Callback<MenuItem&> onTap) {
        // Has to be read before the call below, which moves onTap away.
        const bool hasUse = static_cast<bool>(onTap);
        addButton({"btn_title_nor.png", {}, "btn_disable_nor.png"}, {.at = {30, y}}, std::move(onTap))
            .setEnabled(hasUse);
    };
    addSideButton(470,
                  slot(this, [this] { dropDown(make<SetTitleView>(), 480, slot(this, [this] { updateTitle(); })); }));
    addSideButton(420, slot(this, [this] { dropDown(make<SetRimView>(), 430, slot(this, [this] { updateRim(); })); }));
    // Without a callback these two buttons stay disabled.
    addSideButton(370, {});
    addSideButton(320, {});
}

// The anchor is the picker's upper left corner, so `top` is its upper edge and a longer list grows
// downwards. Order 2 puts it above the bars' labels, which have order 1.
void RoleSelfInfoView::dropDown(const Ref<Picker>& picker, float top, Callback<> onChanged) {
    picker->setViewTouchPriority(menuPriority() - 1);
    picker->onChanged = std::move(onChanged);
    content().add(picker, {.at = {60, top}, .anchor = {0, 1}, .order = 2});
}

void RoleSelfInfoView::showStatus() {
    CommonManage::shared().sendGetBuff();
    make<RoleStatusView>()->show();
}

// Showing the signature overwrites the edit box, so text that was typed but not saved is lost when
// a record comes in.
void RoleSelfInfoView::updateInfos(const Player& player) {
    updateBar(player);
    showSignature(player.signature);
}

// ---- the bars

void RoleSelfInfoView::updateBar(const Player& player) {
    constexpr float kLeft = 385, kHeight = 14, kExperienceY = 451, kStaminaY = 409, kStaminaWidth = 250, kGap = 5;
    const ResPath images("UI/Role");
    // Experience above the cap is cut to it, in the label too: 120 of 100 reads "100/100". The
    // stamina amounts below are not cut, so their labels can exceed the cap while the bar is
    // merely full.
    addBar("bg_experience_item.png", {kLeft, kExperienceY, 312, kHeight}, 16,
           std::min(player.experience, player.experienceCap), player.experienceCap);

    // Both stamina bars share 250 units in proportion to their caps. With caps of 100 and 25 the
    // first is 200 wide, the separator stands in the middle of the gap of 5, and the second gets
    // the remaining 45. Taking the cap as a double also keeps the sum from overflowing an int.
    const double staminaCap = player.staminaCap;
    const bool isAlone = mBars == Bars::staminaAlone;
    const float width = kStaminaWidth * (isAlone ? 1 : shareOf(staminaCap, staminaCap + player.extraStaminaCap));
    addBar("bg_live_item.png", {kLeft, kStaminaY, width, kHeight}, 12, player.stamina, player.staminaCap);
    if (isAlone) return;
    content().add(make<Sprite>("role_separator.png"), {.at = {kLeft + width + kGap / 2, kStaminaY + kHeight / 2}});
    // If the extra cap is 0, the first bar takes all 250 units and the rest would be -5, hence the
    // lower limit of 0. The label is still drawn then.
    addBar("bg_exlive_item.png",
           {kLeft + width + kGap, kStaminaY, std::max(0.0f, kStaminaWidth - width - kGap), kHeight}, 12,
           player.extraStamina, player.extraStaminaCap);
}

// Adds a bar. Below its narrowest width the round ends of the picture would meet, so a shorter bar is the narrowest
// one, squeezed.
void RoleSelfInfoView::addBar(const char* picture, Rect place, float narrowest, int amount, int most) {
    // For example, 2 of 100 in a place 250 wide gives a width of 5. With a narrowest width of 12
    // the picture is made 12 wide and scaled by 5/12. At width 0 there is no picture, only the
    // label.
    const float width = place.width * shareOf(amount, most), drawn = std::max(width, narrowest);
    if (width > 0) {
        content()
            .add(make<NineSlice>(picture, Size{drawn, place.height}), {.at = place.origin(), .anchor = {0, 0}})
            .setScale(width / drawn, 1);
    }
    content().add(make<Label>(fmt::format("{}/{}", amount, most), TextStyle{.size = 16}),
                  {.at = place.centre(), .anchor = {0.5f, 0.5f}, .order = 1});
}

// ---- the signature

void RoleSelfInfoView::showSignature(std::string_view signature) {
    mSignature->setText(signature);
    // Comes after setText(), so that the button ends up disabled even if the box reports this
    // change as an edit.
    mSave->setEnabled(false);
}

// The limit counts characters, not bytes: 20 pass, 21 only bring up a hint, and the typed text
// stays in the box for shortening.
void RoleSelfInfoView::saveSignature() {
    constexpr int kLongest = 20;
    if (countCharacters(mSignature->text()) > kLongest) {
        return PopHintBaseView::showMessage(fill(text("TXT_MENU_WARN_SIGNATURE"), {{"/s", kLongest}}));
    }
    CommonManage::shared().sendAlterSignature(mSignature->text());
}

// The base class handles every response first; the rest concerns only answers to a signature
// change. Whatever the result, the box goes back to the signature that ownPlayer() holds, so a
// refused text disappears. Results other than success and forbidden letters show no message.
void RoleSelfInfoView::commonResponds() {
    constexpr int kForbiddenLetters = 4;
    RoleInfoView::commonResponds();
    const CommonManage& common = CommonManage::shared();
    if (common.lastCommand() != CommonManage::kSignature) return;
    showSignature(ownPlayer().signature);
    if (common.signatureResult == kSuccess) {
        PopHintBaseView::showMessage(text("TXT_LOGIN_PROMPT_MODIFY_SUCCESS"));
    } else if (common.signatureResult == kForbiddenLetters) {
        PopHintBaseView::showMessage(text("TXT_UNION_TIPS_MODIFY_FAILED_CHAR"));
    }
}

}  // namespace game
