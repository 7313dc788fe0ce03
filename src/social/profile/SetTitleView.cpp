/*
 * Turns the player's titles into rows for the Picker, and a choice into a request through
 * CommonManage. The local title changes at once, without waiting for an answer.
 */
#include "social/profile/SetTitleView.h"

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "session/CommonManage.h"

namespace game {

SetTitleView::SetTitleView() : Picker(choices(), ownPlayer().wornTitle, kChosen) {}

std::vector<Picker::Choice> SetTitleView::choices() {
    std::vector<Choice> rows;
    for (const TitleConfig& title : ownPlayer().titles) rows.push_back({title.name, title.sid});
    // Taken while rows holds only owned titles. Without any, all rows added below are disabled,
    // including the last one, which otherwise lets the player choose id 0.
    const auto state = rows.empty() ? Choice::State::disabled : Choice::State::open;
    // A player without any title sees, in grey, which titles can be earned.
    if (rows.empty()) {
        rows.push_back({text("TXT_MARRY_CHENGHAO_SHITU"), 0, state});
        if (ServerSwitches::openMarryLevel() > 0) rows.push_back({text("TXT_MARRY_CHENGHAO_JIEHUN"), 0, state});
    }
    rows.push_back({text("TXT_MARRY_CHENGHAO_BUXIAN"), 0, state});
    return rows;
}

void SetTitleView::wear(int id) {
    CommonManage::shared().sendSetTitle(id);
    ownPlayer().wornTitle = id;
}

}  // namespace game
