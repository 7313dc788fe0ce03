/*
 * Fills a profile card from a Player record, at the places a ProfileLayout gives. The record comes
 * either directly through initWithPlayer or as the answer to askFor, which commonResponds picks
 * out of the messages on the CommonManage queue. Once mPlayer is set, the card ignores further
 * hero records and only follows news about favors. Title, badge, frame and favor icon can change
 * while the card is open, so they have update methods of their own, and the three pictures are
 * exchanged through replace.
 */
#include "social/profile/RoleInfoView.h"

#include "actors/looks/Decorations.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "social/profile/RoleRecord.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// The attributes in the card's order. Null stands for the special points, which cannot be trained.
constexpr int Attributes::*kProfileAttributes[] = {&Attributes::life,        nullptr,
                                                   &Attributes::phyAttack,   &Attributes::phyDef,
                                                   &Attributes::magicAttack, &Attributes::magicDef,
                                                   &Attributes::talent,      &Attributes::critical,
                                                   &Attributes::luck,        &Attributes::tenacity,
                                                   &Attributes::damage,      &Attributes::decrDamage};

}  // namespace

// Only a reference to the layout is kept, so it must outlive the card.
RoleInfoView::RoleInfoView(const ProfileLayout& layout)
    : FramedPopup({.picture = layout.picture, .folders = {"UI/Role"}}), mLayout(layout) {
    observe<&RoleInfoView::commonResponds>(CommonManage::kQueue);
}

void RoleInfoView::askFor(int playerId) {
    // Remembered so that commonResponds can tell the right answer from others.
    mAskedFor = playerId;
    CommonManage::shared().sendGetHeroInfo(playerId);
}

void RoleInfoView::commonResponds() {
    const CommonManage& common = CommonManage::shared();
    // The first branch is only for an empty card. If 42 was asked for, a record with uid 17 is
    // passed over; a card that has not asked takes none from the queue.
    if (!mPlayer) {
        // On a slow link the answer for an earlier card, which has been closed, may still come. An id below 1 names no
        // player: then any answer will do.
        const bool isMeant = mAskedFor && (*mAskedFor < 1 || *mAskedFor == common.viewedHero->uid);
        if (common.lastCommand() == CommonManage::kHeroInfo && isMeant) initWithPlayer(common.viewedHero);
    } else if (common.lastCommand() == CommonManage::kFavors) {
        // This message can bring a new favor for the player, so it is looked up again. For the
        // other one below, drawing the icon anew is enough.
        updateFavor();
    } else if (common.lastCommand() == CommonManage::kFavorInfo) {
        updateFavorIcon();
    }
}

void RoleInfoView::initWithPlayer(Ref<Player> player) {
    // Comes first, because everything below reads mPlayer. addInfoLabels must also run before
    // updateTitle, as it creates the label that updateTitle writes to.
    mPlayer = std::move(player);
    content().add(make<PlayerFigure>(*mPlayer, FigureOptions{.weapon = mDrawsWeapon}), {.at = mLayout.figure});
    content().add(makeFrom<Sprite>("UI/Icon", mPlayer->getVipIcon()), {.at = mLayout.vipIcon}).setScale(0.5f);
    addInfoLabels();
    addAttributes();
    updateTitle();
    updateFavor();
    updateRim();
    updateInfos(*mPlayer);
}

// ---- the texts

Label& RoleInfoView::addInfo(std::string_view value, Point at, Color color) {
    return content().add(make<Label>(value, TextStyle{.size = 18, .color = color}), {.at = at, .anchor = {0, 0.5f}});
}

void RoleInfoView::addInfoLabels() {
    const Player& shown = *mPlayer;
    addInfo(std::to_string(shown.uid), mLayout.id, kPopupTextColor);
    Label& name = addInfo(shownName(shown.name), mLayout.name, kPopupTextColor);
    if (mLayout.centresName) name.setAnchor({0.5f, 0.5f});
    content().add(levelText(shown.level, ' '), {.at = mLayout.level, .anchor = {0, 0.5f}});
    addInfo(shownName(shown.guildName), mLayout.guild, kPopupTextColor);
    addInfo(std::to_string(shown.totals.combat), mLayout.combat, {255, 0, 0});
    // A ranking of 0 or less means that there is none to show, so a fixed text takes its place.
    addInfo(shown.ranking > 0 ? std::to_string(shown.ranking) : text("TXT_CHAT_RANKING_DEFAULT"), mLayout.ranking,
            kPopupTextColor);
    // Left empty here; updateTitle fills it, and does so again whenever the title changes.
    mTitle = &addInfo("", mLayout.title, kWhite);
    mTitle->setAnchor({0.5f, 0.5f});
}

void RoleInfoView::addAttributes() {
    for (std::size_t i = 0; i < std::size(kProfileAttributes); ++i) {
        const auto attribute = kProfileAttributes[i];
        // The index runs through the rows from left to right: attribute 5 stands in the right
        // column (5 % 2 = 1) of the third row (5 / 2 = 2).
        const Point at{mLayout.attributeColumns[i % 2], mLayout.attributeRows[i / 2]};
        const int trained = attribute ? mPlayer->training.*attribute : 0;
        const std::int64_t total = attribute ? mPlayer->totals.*attribute : mPlayer->totals.sp;
        // The total includes the trained part, so that is taken off and shown beside it: a total
        // of 500 with 120 trained reads 380 and + 120. The special points show their full total
        // and no second number.
        addInfo(std::to_string(total - trained), at, i < 2 ? mLayout.firstRowColor : kPopupTextColor);
        if (attribute) addInfo("+ " + std::to_string(trained), at + Point{60, 0}, {0, 255, 0});
    }
}

// ---- title, avatar frame and favor

void RoleInfoView::replace(Node*& shown, const Ref<Node>& next, const Place& place) {
    // The pointer is passed by reference, so the member follows what is on the card and becomes
    // null when nothing replaces the old node. Otherwise the next call would remove a node that is
    // already gone.
    if (shown) shown->remove();
    shown = next ? &content().add(next, place) : nullptr;
}

bool RoleInfoView::isOwnPlayer() const {
    // Reads mPlayer without a test, so callers must make sure that the card is filled.
    return mPlayer->uid == ownPlayer().uid;
}

void RoleInfoView::updateTitle() {
    if (!mPlayer) return;
    // The card of the own player holds a record of its own, which does not follow a change made
    // while it is open. The title is therefore read from ownPlayer().
    const Player& wearer = isOwnPlayer() ? ownPlayer() : *mPlayer;
    // Some titles hold another player's name, which may be long.
    mTitle->setText(firstLine(wearer.getCurrentTitle(), LongestShown::title));
    const PracticeTitle* practice = wearer.getPracticeTitle();
    // Without a practice title this passes null, which takes an earlier badge away.
    replace(mBadge, practice ? makePracticeBadge(*practice, 0.66f) : nullptr, {.at = mLayout.badge});
}

void RoleInfoView::updateRim() {
    if (!mPlayer) return;
    // makeAvatarFrame draws from the card's record, so the present frame is copied into it first.
    if (isOwnPlayer()) mPlayer->wornFrame = ownPlayer().wornFrame;
    replace(mFrame, makeAvatarFrame(*mPlayer, mLayout.frame.size()), {.at = mLayout.frame.origin(), .anchor = {0, 0}});
}

void RoleInfoView::updateFavor() {
    const auto& favors = CommonManage::shared().favors;
    // If the map has no entry for this player, the favor that came with the record stays.
    if (const auto told = favors.find(mPlayer->uid); told != favors.end()) mPlayer->favor = told->second;
    updateFavorIcon();
}

void RoleInfoView::updateFavorIcon() {
    replace(mFavorIcon, makeFrom<Sprite>("UI/Icon", mPlayer->getFavorIcon()), {.at = mLayout.favorIcon});
}

void RoleInfoView::showRecord() {
    if (mPlayer) make<RoleRecord>(*mPlayer)->show();
}

}  // namespace game
