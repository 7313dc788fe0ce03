/*
 * Turns the player's frames into rows for the Picker, and a choice into a message to the server.
 */
#include "social/profile/SetRimView.h"

#include "actors/players/PlayerManage.h"
#include "actors/tables/RimConfigManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"

namespace game {

SetRimView::SetRimView() : Picker(choices(), ownPlayer().wornFrame, "NOTIFY_PLAYER_RIM_CHANGE") {}

std::vector<Picker::Choice> SetRimView::choices() {
    constexpr int kSecondsOfDay = 86400;
    std::vector<Choice> rows;
    for (const auto& [sid, seconds] : ownPlayer().frames) {
        if (const RimConfig* frame = RimConfigManage::shared().getConfigBySid(sid)) {
            // Whole days, rounded down: 200000 seconds give 2, less than a day gives 0.
            const std::string time = fill(text("TXT_TREA_PVPCUPCORPS_TIME"), {{"%s", seconds / kSecondsOfDay}});
            rows.push_back({text(frame->rimName) + '(' + time + ')', sid});
        } else {
            rows.push_back({.state = Choice::State::leftOut});
        }
    }
    // Decided before the last row is added: "no frame", with id 0, can be chosen only if there are
    // other rows.
    const auto state = rows.empty() ? Choice::State::disabled : Choice::State::open;
    rows.push_back({text("TXT_TREA_PVPCUPCORPS_NOT_RIM"), 0, state});
    return rows;
}

void SetRimView::wear(int id) {
    // The local value changes at once, without waiting for an answer.
    SendablePack(5000, 11042).writeShort(id).send();
    ownPlayer().wornFrame = id;
}

}  // namespace game
