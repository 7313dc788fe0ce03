#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

namespace game {

class SpriteText;

// Whether the server looks for opponents or for a team for a stage, or has found players.
enum class MatchState { idle, opponents, stageTeam, found };

// Shown while the server looks for players. Counts the seconds since the search has begun or, when players were found,
// the seconds until they come.
class MatchingPanel : public Node {
  public:
    MatchingPanel();

    MatchState state() const { return mState; }
    void setState(MatchState state);
    // Sets the moment to which the number counts down, and from which it counts up.
    void restartClock(int secondsAhead = 0);

  private:
    void updateWatchingViewSprite();

    MatchState mState = MatchState::idle;
    std::int64_t mMatchClock;  // that moment, by the engine's clock in milliseconds
    std::int64_t mShownSeconds = 0;
    Node *mSearching, *mFound;
    SpriteText* mNumber;
};

}  // namespace game
