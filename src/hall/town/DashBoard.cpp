/*
 * Shows a button picture with a badge for the number of notices, which is rebuilt a little after
 * the number has changed.
 */
#include "hall/town/DashBoard.h"

#include <string>
#include <utility>

#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "hall/town/TownMap.h"

namespace game {

DashBoard::DashBoard() {
    const ResPath images(kTownFolders);
    setSize(add(make<Sprite>("btn_dash_board.png"), {.anchor = {0, 0}}).size());
}

void DashBoard::updateNoticeNum(int count) {
    if (std::exchange(mNotices, count) != count) scheduleOnce<&DashBoard::changeNoticeNum>(1);
}

void DashBoard::changeNoticeNum() {
    // The pointer is cleared along with the removal, so that with no notices left it doesn't point
    // to a removed node.
    if (mBadge) std::exchange(mBadge, nullptr)->remove();
    if (mNotices <= 0) return;
    mBadge = &add(make<Node>(), {.at = {0, size().height}});
    mBadge->add(makeFrom<Sprite>("UI/GameSetting", mNotices > 9 ? "ic_notification_l.png" : "ic_notification_s.png"));
    mBadge->add(make<Label>(std::to_string(mNotices), TextStyle{.size = 20}));
}

}  // namespace game
