#include "hall/cups/Pvp2v2NetworkHander.h"

#include <algorithm>

#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/cups/CorpsDialogs.h"
#include "hall/cups/Pvp2v2RankingView.h"

namespace game {
namespace {

constexpr int kCorpsInvitation = 11021, kCorpsAnswer = 11023;

void showCorpsInvitation(PackageUnit& in) {
    const int inviterId = in.readInt();
    const std::string inviter = in.readString();
    const std::string corps = in.readString();
    if (!in.isCut()) make<AskJoinCorpView>(corps, inviterId, inviter)->show();
}

void showCorpsAnswer(PackageUnit& in, int scene) {
    const bool isAccepted = in.readByte() != 0;
    in.readInt();
    const std::string invitee = in.readString();
    if (in.isCut()) return;
    make<AnswerJoinCorpView>(isAccepted, invitee)->show();
    if (isAccepted && scene == kTeamCupScene) Pvp2v2NetworkHander::requestOwnCorps();
}

}  // namespace

Pvp2v2NetworkHander::Pvp2v2NetworkHander() : Keeper(kQueue, {.interval = 1, .posts = false}) {
    for (const int command : {kCorpsInvitation, kCorpsAnswer, 11026, 11030, 11032, 11039, 11041})
        on<&Pvp2v2NetworkHander::parseBuffer>(command);
}

void Pvp2v2NetworkHander::requestOwnCorps() {
    SendablePack(5000, 11038).send();
}

void Pvp2v2NetworkHander::parseBuffer(PackageUnit& in) {
    constexpr int kScenesWithDialogs[] = {kHallScene, kArenaScene, kStageLobbyScene, kGuildWarScene,
                                          15,         16,          kTeamCupScene};
    const int scene = SceneSwitchSetManage::shared().currentScene();
    if (std::ranges::count(kScenesWithDialogs, scene) > 0) {
        if (in.command == kCorpsInvitation) showCorpsInvitation(in);
        if (in.command == kCorpsAnswer) showCorpsAnswer(in, scene);
    }
    post(kQueue, box(PackageUnit(in.command, in.body)));
}

}  // namespace game
