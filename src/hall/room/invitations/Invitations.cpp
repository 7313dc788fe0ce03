/*
 * Reads the two kinds of invitation that the server sends, one to a monster stage and one to the
 * other rooms, into the same Invitation. Both handlers end in a common check of the scene and the
 * guide, after which a popup is made or the invitation is forgotten; none is kept for later.
 */
#include "hall/room/invitations/Invitations.h"

#include <algorithm>

#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/room/invitations/InvitePopView.h"
#include "session/guide/GuideManage.h"

namespace game {

namespace {

// The hall, the lobbies and the cup of two players.
constexpr int kFreeScenes[] = {kHallScene, kArenaScene, kStageLobbyScene, kGuildWarScene, 15, 16, kTeamCupScene};

// The order of the reads is the layout of the message, and both kinds begin with this block.
Hero readInviter(PackageUnit& in) {
    Hero hero;
    hero.playerId = in.readInt();
    hero.name = in.readString();
    hero.sex = in.readSignedByte();
    hero.vipLevel = in.readSignedByte();
    hero.vipFlag = in.readByte() != 0;
    hero.might = in.readInt();
    return hero;
}

}  // namespace

Invitations::Invitations() : Keeper(kQueue, {.posts = false}) {
    on<&Invitations::showPveInvitePopView>(148);
    on<&Invitations::showPvpInvitePopView>(149);
}

void Invitations::showPveInvitePopView(PackageUnit& in) {
    Invitation invitation{.inviter = readInviter(in), .roomType = RoomType::stage};
    invitation.map = in.readSignedShort();
    invitation.room = in.readSignedShort();
    invitation.text = in.readString();
    // One check after the last read covers the whole message: if it was too short, nothing is
    // shown.
    if (!in.isCut()) showWherePlayerIsFree(invitation);
}

// Unlike in the other message, the room comes first here, then its type.
void Invitations::showPvpInvitePopView(PackageUnit& in) {
    Invitation invitation{.inviter = readInviter(in)};
    invitation.room = in.readSignedShort();
    invitation.roomType = static_cast<RoomType>(in.readSignedByte());
    invitation.text = in.readString();
    // Only a bet carries this number at its end; reading it for another type would run past the
    // message and drop the invitation.
    if (invitation.roomType == RoomType::betting) invitation.might = in.readInt();
    if (!in.isCut()) showWherePlayerIsFree(invitation);
}

void Invitations::showWherePlayerIsFree(const Invitation& invitation) const {
    const int scene = SceneSwitchSetManage::shared().currentScene();
    if (std::ranges::count(kFreeScenes, scene) && !GuideManage::shared().isGUide())
        make<InvitePopView>(invitation)->show();
}

}  // namespace game
