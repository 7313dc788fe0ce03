/*
 * Shows one of two pictures and a number of seconds, which a timer refreshes every 0.1 seconds
 * unless the state is idle. The number is the distance between now and one stored moment, so the
 * same code counts down before that moment and up after it. Changing the state leaves the moment
 * alone; restartClock sets it.
 */
#include "hall/room/panels/MatchingPanel.h"

#include <cstdlib>
#include <utility>

#include "core/SearchPaths.h"
#include "engine/base/Clock.h"
#include "engine/scene/Sprite.h"
#include "hall/room/panels/RoomFolders.h"
#include "ui/text/SpriteText.h"

namespace game {

MatchingPanel::MatchingPanel() : mMatchClock(Clock::milliseconds()) {
    const ResPath images(kRoomFolders);
    mSearching = &add(make<Sprite>("ic_pvp_waiting.png"), {.anchor = {0, 0}});
    mFound = &add(make<Sprite>("ic_pvp_waiting2.png"), {.anchor = {0, 0}});
    mFound->setVisible(false);
    mNumber = &add(make<SpriteText>("fontWaiting", "0"), {.at = {154, 74}, .anchor = {0.5f, 0.5f}});
    setSize(mFound->size());
    setVisible(false);
}

void MatchingPanel::setState(MatchState state) {
    mState = state;
    setVisible(state != MatchState::idle);
    if (state == MatchState::idle) return unschedule<&MatchingPanel::updateWatchingViewSprite>();
    mSearching->setVisible(state != MatchState::found);
    mFound->setVisible(state == MatchState::found);
    updateWatchingViewSprite();
    schedule<&MatchingPanel::updateWatchingViewSprite>(0.1f);
}

void MatchingPanel::restartClock(int secondsAhead) {
    mMatchClock = Clock::milliseconds() + secondsAhead * 1000;
}

void MatchingPanel::updateWatchingViewSprite() {
    // After restartClock(5) the difference starts at -5000, which shows 5; it shrinks to 0 and
    // then grows again.
    const std::int64_t seconds = std::abs((Clock::milliseconds() - mMatchClock) / 1000);
    if (std::exchange(mShownSeconds, seconds) != seconds) mNumber->setText(std::to_string(seconds));
}

}  // namespace game
