/*
 * Offers two buttons that lead to the two cups. Both go through enterCup, which compares the own
 * player's level with a level from a server switch and then either requests the cup's scene or
 * leaves the player with a hint.
 */
#include "hall/town/RankBattleEntrance.h"

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "hall/town/Houses.h"

namespace game {
namespace {

void enterCup(int scene, const char* levelSwitch, const char* hint) {
    if (reachesLevel(toInt(ServerSwitches::getValueByKey(levelSwitch)), hint)) requestScene(scene);
}

}  // namespace

RankBattleEntrance::RankBattleEntrance()
    : FramedPopup(
          {.picture = "rank_battle_entrance_bg.png", .closeButton = "ic_back_big_nor.png", .folders = {"UI/Vip"}}) {
    const ResPath images("UI/Vip");
    // Heights are counted from the bottom, so each offset is subtracted from the content's height
    // to measure it from the top edge.
    const float top = content().size().height;
    closeButton()->setAnchor({0.5f, 0.5f});
    closeButton()->setPosition({655, top - 26});
    addButton("game_hall_pvp_solorank01.png", {.at = {195, top - 142}}, slot(this, [] { enterSoloCup(); }));
    addButton("game_hall_pvp_solorank02.png", {.at = {488, top - 142}},
              slot(this, [] { enterCup(kTeamCupScene, "pvpcup_2v2_open", "TXT_TREA_PVPCUPCORPS_LEVEL"); }));
}

void RankBattleEntrance::enterSoloCup() {
    enterCup(kSoloCupScene, "pvpcup_open", "TXT_VIP_GERENPAIWEIZHAN_KAIQI");
}

}  // namespace game
