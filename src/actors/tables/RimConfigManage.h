#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// A frame around a player's portrait, which the player has for a limited time.
struct RimConfig {
    int sid = 0, rimLevel = 0;
    std::string rimName;  // the key of a text
    std::string rimIcon;
};

// The frame for the teams of these ranks in the cup.
struct PvpCupCorpsAwardRimData {
    int sid = 0;
    int low = 0, high = 0;  // the best rank and the worst
    int rimSid = 0;
};

// The avatar frames, and who earns them.
class RimConfigManage : public Keeper<RimConfigManage> {
  public:
    RimConfigManage();

    // Null when there is no such frame.
    const RimConfig* getConfigBySid(int sid) const { return mFrames.find(sid); }
    // The name of the frame that a team of this rank earns; empty when it earns none.
    std::string getRankStringDiscription(int rank) const;

  private:
    const Table<RimConfig> mFrames;
    const std::vector<PvpCupCorpsAwardRimData> mBrackets;
};

}  // namespace game
