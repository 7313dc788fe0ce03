/*
 * Builds the popup where the player types an id or a name, and sends the request. The two mode
 * buttons set mSearchesById, submit reads it together with the input and calls FriendControl, and
 * the relation given to the constructor chooses title and button and goes along with the request.
 */
#include "social/friends/AddFriendView.h"

#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "social/friends/FriendControl.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kSearchById = 1, kSearchByName = 2;
constexpr int kLongestSearch = 16;

}  // namespace

AddFriendView::AddFriendView(EPlayerRelationType relation)
    : FramedPopup(
          {.size = {480, 300},
           .title = relation == EPlayerRelationType::blacklist ? "txt_add_blacklist.png" : "txt_add_friends.png",
           .picture = "alarmview_bg_2.png",
           .folders = {"UI/Friends", "UI/Common"}}),
      mRelation(relation) {
    const ResPath pictures = images();
    const auto chooseMode = slot(this, [this](int mode) { mSearchesById = mode == kSearchById; });
    auto& modes = content().add(make<MutexButtonGroup>(chooseMode), {.at = {50, 172}});
    modes.appendButton("btn_id_nor.png", "btn_id_sel.png", kSearchById);
    modes.appendButton("btn_nick_name_nor.png", "btn_nick_name_sel.png", kSearchByName);
    // This agrees with the starting value false of mSearchesById, so the marked button and the
    // search match from the start.
    modes.setSelect(kSearchByName);
    mInput = &content().add(make<EditBox>("com_editbox_bg.png", Size{380, 52}), {.at = {240, 142}});
    mInput->setMaxLength(kLongestSearch);
    addButton(buttonLooks(relation), {.at = {240, 56}}, slot<&AddFriendView::submit>(this));
}

Looks AddFriendView::buttonLooks(EPlayerRelationType relation) {
    if (relation == EPlayerRelationType::blacklist) return {"btn_add_blacklist_nor.png", "btn_add_blacklist_sel.png"};
    return {"btn_add_friends_nor.png", "btn_add_friends_sel.png"};
}

void AddFriendView::submit() {
    const std::string& wanted = mInput->text();
    // An empty input leaves the popup open for another try.
    if (wanted.empty()) return PopHintBaseView::showMessage(text("TXT_CHAT_TIPS_INPUT_EMPTY"));
    if (mSearchesById) {
        // The half that is not used stays empty: "1234" by id sends 1234 without a name, by name
        // it sends 0 and "1234".
        FriendControl::shared().requestAddFriends(toInt(wanted), {}, mRelation);
    } else {
        FriendControl::shared().requestAddFriends(0, wanted, mRelation);
    }
    dismiss();
}

}  // namespace game
