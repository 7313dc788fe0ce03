#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

namespace game {

class SpriteText;

enum class MatchState { idle, opponents, stageTeam, found };

// Shown while the server looks for players: counts the seconds for which it has done so, or those until the found ones
// come.
class MatchingPanel : public Node {
  public:
    MatchingPanel();

    MatchState state() const { return mState; }
    void setState(MatchState state);
    // The number counts down to that moment, and up from it.
    void restartClock(int secondsAhead = 0);

  private:
    void updateWatchingViewSprite();

    MatchState mState = MatchState::idle;
    std::int64_t mMatchClock;  // in milliseconds
    std::int64_t mShownSeconds = 0;
    Node *mSearching, *mFound;
    SpriteText* mNumber;
};

}  // namespace game
