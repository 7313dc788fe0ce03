/*
 * Stages profile cards, statistics, effects, favors and the choosers of titles and frames. Data
 * take two paths: some pages change a server's player or deliver a reply, and others write
 * straight to ownPlayer() on the client's side. Pages that prepare data do so before they make the
 * view, except for the effects page, whose reply arrives while its view is open.
 */
#include "activities/practice/AttributeAward.h"
#include "actors/looks/Decorations.h"
#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/PracticeTitleManage.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "session/CommonManage.h"
#include "social/profile/FavorView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "social/profile/RoleRecord.h"
#include "social/profile/RoleSelfInfoView.h"
#include "social/profile/RoleStatusView.h"
#include "social/profile/SetRimView.h"
#include "social/profile/SetTitleView.h"

namespace game {
namespace {

// Adds the view to the scene on stage, not to one handed in. The anchor {0.5, 1} holds it by the
// middle of its top edge, so it hangs down from {300, 600} whatever its height.
template <class View>
void dropDown() {
    Stage::shared().scene()->add(make<View>(), {.at = {300, 600}, .anchor = {0.5f, 1}});
}

constexpr Attributes kTrained{800, 15, 120, 30, 60, 45, 50, 40, 12, 8, 20};

const GamePage ownProfile("own profile", [](Scene&, GameServer& server) {
    // These values are set on the server's side before the card opens; catchUp then lets the
    // answers reach the card.
    server.player.training = kTrained;
    server.player.wornFrame = server.player.favor = 2;
    server.player.guild = 1;
    server.player.wornTitle = 2;
    make<RoleSelfInfoView>()->show();
    catchUp(server, 2);
});

const GamePage plainProfile("own profile without extra stamina and weapon", [](Scene&, GameServer& server) {
    const auto card = make<RoleSelfInfoView>(RoleSelfInfoView::Bars::staminaAlone);
    // Set before show(), so that the card opens without the weapon.
    card->setDrawWeapon(false);
    card->show();
    catchUp(server, 2);
});

const GamePage otherProfile("another's profile", [](Scene&, GameServer& server) {
    ServerPlayer other = ServerPlayer::other(2006);
    other.training = kTrained;
    other.wornFrame = other.favor = 3;
    other.guild = 1;
    // Has to come before the next line, which takes the viewed hero that this profile brings.
    deliver(server, other.profile());
    make<RoleOtherInfoView>(CommonManage::shared().viewedHero, RoleOtherInfoView::Buttons::withAddFriend)->show();
});

const GamePage statistics("statistics", [](Scene&, GameServer& server) {
    deliver(server, server.player.profile());
    make<RoleRecord>(ownPlayer())->show();
});

Reply sevenEffects() {
    // The 7 counts the effects that follow: two written out here and five added by the loop. A
    // longer list needs a higher count, or the reader would stop early.
    Reply reply{5021, i8(7), i16(1), "23 hours", 0, i16(4), "12 days", 20};
    for (const int sid : {101, 102, 103, 350, 351}) reply.add(i16(sid), "3 days", -1);
    return reply;
}

const GamePage effects("effects", [](Scene&, GameServer& server) {
    make<RoleStatusView>()->show();
    deliver(server, sevenEffects());
});

const GamePage effect("an effect", [](Scene&, GameServer& server) {
    // Delivered before the popup is made, unlike on the page above, because findBuff(4) looks for
    // an effect of this reply.
    deliver(server, sevenEffects());
    make<StatusPopView>(*sample::needed(ActiveBuffs::shared().findBuff(4), "effect", 4))->show();
});

const GamePage favorPage("favors", [](Scene&, GameServer&) { make<FavorView>()->show(); });

const GamePage extremeFavors("favors, none and all", [](Scene&, GameServer& server) {
    deliver(server, Reply{5216, 6, 201, 202, 203, 204, 205, 206, 0, 0, 1200, 206, -1});
    make<FavorView>()->show();
});

const GamePage combination("favors to be combined", [](Scene&, GameServer&) { make<FaConfirmView>(103, 203)->show(); });

const GamePage titlePage("title choice", [](Scene&, GameServer&) {
    for (const char* name :
         {"Minh's husband", "Master of Bao", "Elite gunner", "Champion of the Autumn Lantern Cup", "Finalist"}) {
        auto& titles = ownPlayer().titles;
        // The sid follows from the number of titles already held. With one title at the start, the
        // five get 101 to 105, and the worn 105 is the last of them.
        titles.push_back({.sid = 100 + static_cast<int>(titles.size()), .name = name});
    }
    ownPlayer().wornTitle = 105;
    dropDown<SetTitleView>();
});

const GamePage noTitles("title choice without titles", [](Scene&, GameServer&) {
    // Drops whatever titles the player holds, so the view is made from an empty list.
    ownPlayer().titles.clear();
    dropDown<SetTitleView>();
});

const GamePage framePage("frame choice", [](Scene&, GameServer&) {
    // Replaces all frames held before. 30 * 86400 is thirty days in seconds; by the same measure
    // 500000 is nearly six days and 200000 a little over two.
    ownPlayer().frames = {{1, 30 * 86400}, {2, 500000}, {3, 200000}};
    ownPlayer().wornFrame = 2;
    dropDown<SetRimView>();
});

const GamePage decorations("badges, frames and medals", [](Scene& scene, GameServer&) {
    float y = 620;
    // A title takes one row, at y 620, 530, 440 and so on, with its badge at full size on the left
    // and at its fight scale on the right.
    for (const PracticeTitle& title : PracticeTitleManage::shared().titles) {
        scene.add(makePracticeBadge(title, 1), {.at = {200, y}});
        scene.add(makePracticeBadge(title, title.fightUIScale), {.at = {460, y}});
        y -= 90;
    }
    Player& player = ownPlayer();
    for (int sid = 1; sid <= 3; ++sid) {
        // The same player is changed at each turn, because the frame and the icon are made from
        // what it wears. It is left wearing number 3.
        player.wornFrame = player.favor = sid;
        player.frames[sid] = 1;
        // Gives 700, 920 and 1140; the labels of the bonuses, being wider, stand 400 apart at 240,
        // 640 and 1040.
        const float x = 480 + 220 * static_cast<float>(sid);
        scene.add(sample::needed(makeAvatarFrame(player, {190, 230}), "frame", sid), {.at = {x, 520}});
        scene.add(make<Sprite>(player.getFavorIcon()), {.at = {x, 360}});
        const auto* award = sample::needed(AttributeAwardConfigManage::shared().getAwardBySid(sid), "bonuses", sid);
        const std::string bonuses = award->getAwardDescription();
        scene.add(make<Label>(bonuses, TextStyle{.size = 16}), {.at = {400 * static_cast<float>(sid) - 160, 160}});
    }
});

}  // namespace
}  // namespace game
