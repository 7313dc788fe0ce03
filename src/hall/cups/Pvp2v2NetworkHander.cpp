/*
 * Receives the packets about corps, opens a window for an invitation or for the answer to one, and
 * then posts every packet it is registered for to the observers of the queue. The windows depend
 * on the current scene; the posting does not.
 */
#include "hall/cups/Pvp2v2NetworkHander.h"

#include <algorithm>

#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/cups/CorpsDialogs.h"
#include "hall/cups/CupRanking.h"

namespace game {
namespace {

void showCorpsInvitation(PackageUnit& in) {
    const int inviterId = in.readInt();
    const std::string inviter = in.readString();
    const std::string corps = in.readString();
    // The fields are read first and checked once: a packet that ended too early opens no window.
    if (!in.isCut()) make<AskJoinCorpView>(corps, inviterId, inviter)->show();
}

void showCorpsAnswer(PackageUnit& in, int scene) {
    const bool isAccepted = in.readByte() != 0;
    // Read only to get past it to the name.
    in.readInt();
    const std::string invitee = in.readString();
    if (in.isCut()) return;
    make<AnswerJoinCorpView>(isAccepted, invitee)->show();
    // The corps has just changed, so the cup's scene asks for it again.
    if (isAccepted && scene == kTeamCupScene) Pvp2v2NetworkHander::requestOwnCorps();
}

}  // namespace

Pvp2v2NetworkHander::Pvp2v2NetworkHander() : Keeper(kQueue, {.interval = 1, .posts = false}) {
    for (const int command :
         {kInvitation, kInvitationAnswered, CupRanking::kCorpsPage, kScore, kCupHours, kOwnCorps, kOtherCorps})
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
        if (in.command == kInvitation) showCorpsInvitation(in);
        if (in.command == kInvitationAnswered) showCorpsAnswer(in, scene);
    }
    // A fresh packet made from the body, because the windows above may already have read part of
    // this one.
    post(kQueue, box(PackageUnit(in.command, in.body)));
}

}  // namespace game
