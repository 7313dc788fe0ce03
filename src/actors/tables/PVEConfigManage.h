#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"
#include "core/network/PendingRequest.h"

namespace game {

// The difficulties of a monster stage, as the server numbers them.
enum EPVEDIFFICAULTTYPE {
    kSimpleStage = 1,
    kNormalStage = 2,
    kHardStage = 4,
    kHeroStage = 8,
    kHellStage = 16,
    kSingleStage1 = 32,
    kSingleStage2 = 64,
    kSingleStage3 = 128,
    kSingleStage4 = 256,
    kUnionStage = 512,
    kCoupleStage = 1024,
};

// One level of one difficulty of a monster stage.
struct PVEConfig {
    int sId = 0;
    int pveIndex = 0;  // the stage
    int level = 0;
    int levelIndex = 0;  // within the difficulty, from 1
    std::string name;
    int poster = 0;
    int require = 0;        // the player's level
    std::string recommend;  // the players' levels: "20-30"
    int players = 0;
    int difficulties = 0;      // the bits of all difficulties that the table marks
    std::vector<int> rewards;  // ids for the cells of the window's grid; some may name no item
    std::vector<std::string> monsters;
    int bossFrame = 0;
    float bossScale = 0;
    int bossFrameX = 0, bossFrameY = 0;
    bool boss = false;
    std::string bossPortrait;
    std::string brief, intro, detail, win, lose;  // keys of texts
    bool resurrection = false;
    int maxShowLevel = 0, minShowLevel = 0;  // 0 for no bound

    // The difficulty that counts when the table marks several.
    int difficulty() const;
    bool canShowThisDiffcaultWithLevel(int playerLevel) const;
};

struct AiCustomsPass {
    int sid = 0;
    int number = 0, canPlayerNum = 0, freeTimes = 0;
    std::string description, name;
};

// The monster stages.
class PVEConfigManage : public Keeper<PVEConfigManage> {
  public:
    PVEConfigManage();

    // The level with this sid in any stage, or null.
    const PVEConfig* getPveConfig(int sid) const;
    // All levels of a stage, the lowest difficulty first.
    std::vector<const PVEConfig*> allPVEConfigWithIndex(int stage) const;
    // The first level of each difficulty that a player of this level may see; level 0 sees all.
    std::vector<const PVEConfig*> allFirstPVEConfigWithIndex(int stage, int playerLevel) const;
    // The one of these levels that has this difficulty, or null.
    const PVEConfig* getPveConfigWithPveIndex(int stage, int difficulty, int playerLevel) const;

    static const char* diffcaultIconWithDiff(int difficulty);
    const std::string& pveDiffcaultTextWithPveSID(int sid) const;

    // These return keys of texts.
    const std::string& getPveIntro(int stage) const { return firstLevel(stage).intro; }
    const std::string& getPveDesc(int stage) const { return firstLevel(stage).detail; }

    // Asks the server how often the stage may still be entered, when that is limited.
    void checkPveLaveWithPveIndex(int stage) const;
    // Buys further entries. Returns false while an earlier purchase is pending, since its answer changes number and
    // price.
    bool consumeTimesWithTimes(int times, int difficulty, int stage);
    const PendingRequest& purchase() const { return *mPurchase; }

    const std::vector<PVEConfig> levels;  // a sid is unique only within its stage
    const Table<AiCustomsPass> passes;
    // The stage that the lobby shall open, or -1.
    int stageToOpen = -1;

  private:
    const PVEConfig& firstLevel(int stage) const;

    const Ref<PendingRequest> mPurchase = make<PendingRequest>(13007);
};

}  // namespace game
