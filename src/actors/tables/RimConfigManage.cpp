/*
 * Loads the portrait frames and the cup's rank brackets, and names the frame that a rank earns.
 * The path runs from the rank to a bracket, from its rimSid to a frame, and from rimName to a
 * text.
 */
#include "actors/tables/RimConfigManage.h"

#include "core/Texts.h"

namespace game {

namespace {

const Column<RimConfig> kRimColumns[] = {{"sid", &RimConfig::sid},
                                         {"rimLevel", &RimConfig::rimLevel},
                                         {"rimName", &RimConfig::rimName},
                                         {"icon", &RimConfig::rimIcon}};

const Column<PvpCupCorpsAwardRimData> kRimBracketColumns[] = {{"sid", &PvpCupCorpsAwardRimData::sid},
                                                              {"awardRankMin", &PvpCupCorpsAwardRimData::low},
                                                              {"awardRankMax", &PvpCupCorpsAwardRimData::high},
                                                              {"rimSid", &PvpCupCorpsAwardRimData::rimSid}};

}  // namespace

RimConfigManage::RimConfigManage()
    : mFrames(loadTable("PvPCupCorpsRim.bin", kRimColumns)),
      mBrackets(loadRows("PvPCupCorpsAward.bin", kRimBracketColumns)) {}

std::string RimConfigManage::getRankStringDiscription(int rank) const {
    for (const auto& bracket : mBrackets) {
        // Both bounds belong to the bracket: low 2 and high 4 accept ranks 2, 3 and 4.
        if (rank < bracket.low || rank > bracket.high) continue;
        // The first matching bracket decides; if its frame is missing, later brackets are not
        // tried.
        const RimConfig* frame = getConfigBySid(bracket.rimSid);
        return frame ? text(frame->rimName) : "";
    }
    return "";
}

}  // namespace game
