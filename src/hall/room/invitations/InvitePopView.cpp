/*
 * Builds a popup from an Invitation, with a middle part that depends on the type of room: a stage,
 * a bet or a map. A timer counts down and dismisses it, as the button for closing does. Accepting
 * sends a request through RoomRequest and dismisses the popup only if the request went out. The
 * caller makes the popup and then calls show, which may decide to show nothing.
 */
#include "hall/room/invitations/InvitePopView.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "hall/room/RoomRequest.h"
#include "session/updates/DownloadOffer.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/PopViewManager.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

constexpr Color kInviterColor{255, 227, 228}, kInvitedToColor{117, 220, 89};

// Types without a picture of their own, such as personalWar, get an empty name. Stages never come
// here, as the constructor chooses their picture itself.
const char* modePictureOfInvitation(RoomType type) {
    switch (type) {
        case RoomType::freeArena:
            return "txt_mode_pk.png";
        case RoomType::matchedArena:
            return "txt_mode_random.png";
        case RoomType::guildWar:
            return "ic_label_guild_war_sel.png";
        case RoomType::betting:
            return "txt_mode_betting.png";
        case RoomType::corpsCup:
            return "txt_mode_2v2.png";
        default:
            return "";
    }
}

// Counts just the invitations among the open popups. The result is a float because it scales a
// Point.
float shownInvitations() {
    return static_cast<float>(std::ranges::count_if(PopViewManager::shared().shownPopups(), [](const auto& popup) {
        return dynamic_cast<const InvitePopView*>(popup.get()) != nullptr;
    }));
}

}  // namespace

InvitePopView::InvitePopView(Invitation invitation) : mInvitation(std::move(invitation)) {
    const ResPath images("UI/Lobby", "UI/Lobby/room");
    centerConetentView({520, 330});
    content().add(make<Sprite>("bg_invite_pop.png"), {.at = {260, 165}});
    content().add(make<CCButtonEx>("btn_back_normal_nor.png", menuPriority(), slot<&InvitePopView::dismiss>(this)),
                  {.at = {516, 326}, .anchor = {1, 1}});
    content().add(make<CCButtonEx>("btn_accept_nor.png", menuPriority(), slot<&InvitePopView::accept>(this)),
                  {.at = {260, 10}, .anchor = {0.5f, 0}});
    addInviter();
    content().add(make<Sprite>(isToStage() ? "ic_label_pve_sel.png" : modePictureOfInvitation(mInvitation.roomType)),
                  {.at = {83, 203}, .anchor = {0, 0.5f}});
    if (isToStage()) {
        addStage();
    } else {
        mInvitation.roomType == RoomType::betting ? addBet() : addMap();
    }
    // The label must exist before showSecondsLeft writes the first number into it.
    mCountdown =
        &content().add(make<Label>("", TextStyle{.color = {251, 243, 158}}), {.at = {260, 95}, .anchor = {0.5f, 0}});
    showSecondsLeft();
    schedule<&InvitePopView::tick>(1.0f);
}

// Relies on the order of the enumerators: whatever RoomType has between stageForOne and
// otherStageForTwo counts as a stage. The answer decides about the picture, the middle part and
// the layout of the request alike.
bool InvitePopView::isToStage() const {
    const RoomType type = mInvitation.roomType;
    return type == RoomType::stage || (type >= RoomType::stageForOne && type <= RoomType::otherStageForTwo);
}

void InvitePopView::show() {
    constexpr int kLowestLevel = 5;
    if (ownPlayer().level < kLowestLevel) return;
    // Moves the popup so that those below it can still be seen: with two invitations open, the
    // third is shifted by {50, -40}. It has to be done before the base class shows this one, or it
    // might count itself.
    content().setPosition(content().position() + Point{25, -20} * shownInvitations());
    PopViewBase::show();
    Sound::shared().playEffect("sfx_invite.ogg");
}

// ---- what it tells

void InvitePopView::addInviter() {
    const Hero& inviter = mInvitation.inviter;
    // The name of a VIP is wrapped in a mark for Sentence, so the same condition must choose the
    // kind of node below; a plain name goes into a Label as it is.
    const std::string name = inviter.isVip() ? fmt::format("<6 {}>", inviter.name) : inviter.name;
    const std::string line = fill(text("TXT_MENU_INVITEINFO_PLAYER"), {{"/s", name}});
    const Ref<Node> shown = inviter.isVip()
                                ? Ref<Node>(make<Sentence>(line, TextStyle{.color = kInviterColor, .box = {520, 0}}))
                                : Ref<Node>(make<Label>(line, TextStyle{.color = kInviterColor}));
    content().add(shown, {.at = {260, 240}, .anchor = {0.5f, 0}});
}

// The values follow the width of their captions, which differs between languages: a caption at 26
// that is 60 wide puts its value at 94.
void InvitePopView::addStage() {
    // Returns the place where the caption's value is to stand.
    const auto addCaption = [this](const char* key, float x) {
        const auto& caption = content().add(make<Label>(text(key) + ":", TextStyle{.color = kInvitedToColor}),
                                            {.at = {x, 145}, .anchor = {0, 0.5f}});
        return Place{.at = {x + caption.size().width + 8, 145}, .anchor = {0, 0.5f}};
    };
    const Place name = addCaption("TXT_MENU_INSTANCENAME", 26);
    const Place difficulty = addCaption("TXT_MENU_INSTANCE_DIFFICULT", 220);
    const Place level = addCaption("TXT_MENU_INSTANCE_LEVEL", 410);
    const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(mInvitation.map);
    // For a map that isn't in the table the captions stay without values, and the invitation can
    // still be accepted.
    if (!stage) return;
    content().add(make<Label>(stage->name, TextStyle{.box = {110, 0}, .align = Align::left}), name);
    content().add(make<Sprite>(PVEConfigManage::diffcaultIconWithDiff(stage->difficulty())), difficulty);
    content().add(make<Label>(std::to_string(stage->level), TextStyle{.box = {60, 0}, .align = Align::left}), level);
}

// Here the invitation's text is shown as a whole sentence, while addMap takes it for the name of a
// map. The might is filled in only for this type.
void InvitePopView::addBet() {
    content().add(make<Sentence>(mInvitation.text, TextStyle{.color = {255, 232, 235}, .box = {490, 0}}),
                  {.at = {260, 153}, .anchor = {0.5f, 0}});
    const std::string might = fmt::format("{}:<5 {}>", text("TXT_MENU_INVITE_PLAYER_MIGHT"), mInvitation.might);
    content().add(make<Sentence>(might, TextStyle{.color = kInviterColor}), {.at = {260, 122}, .anchor = {0.5f, 0}});
}

void InvitePopView::addMap() {
    const std::string map = fmt::format("{}:<2 {}>", text("TXT_MENU_INVITEINFO_MAPNAME"), mInvitation.text);
    content().add(make<Sentence>(map, TextStyle{.color = kInvitedToColor, .box = {450, 0}}),
                  {.at = {125, 145}, .anchor = {0, 0.5f}});
}

void InvitePopView::showSecondsLeft() {
    mCountdown->setText(fill(text("TXT_MENU_INVITE_TIPS"), {{"/s", mSecondsLeft}}));
}

// ---- how it ends

void InvitePopView::tick() {
    // The number 0 is still shown for one tick: 15 ticks count from 15 down to 0, and the
    // sixteenth closes the popup.
    if (mSecondsLeft == 0) return dismiss();
    --mSecondsLeft;
    showSecondsLeft();
}

void InvitePopView::accept() {
    constexpr int kLastPackagedStage = 14;
    // Stage 14 is requested directly, while 15 first asks whether a download is to be offered. If
    // so, nothing is sent and the popup stays open with its countdown running.
    if (isToStage() && mInvitation.map > kLastPackagedStage && offersDownload()) return;
    // The command and the first field belong together: 144 is followed by the map as a short, 137
    // by the type as a byte. The room comes last in both.
    SendablePack request(3011, isToStage() ? 144 : 137);
    isToStage() ? request.writeShort(mInvitation.map) : request.writeByte(static_cast<int>(mInvitation.roomType));
    // While another request into a room is pending, this one isn't sent; the popup then stays, and
    // the player can tap again until the time is up.
    if (RoomRequest::shared().send(request.writeShort(mInvitation.room))) dismiss();
}

}  // namespace game
