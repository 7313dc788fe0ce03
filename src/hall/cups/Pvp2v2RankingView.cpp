#include "hall/cups/Pvp2v2RankingView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "actors/tables/RimConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "hall/cups/CorpsDialogs.h"
#include "hall/cups/CupRuleView.h"
#include "hall/cups/CupScore.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/rankings/RankingParts.h"
#include "hall/room/RoomEntry.h"
#include "hall/room/RoomRequest.h"
#include "hall/room/SelectPropertyView.h"
#include "social/chat/ChatView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {
namespace {

constexpr Color kCorpsGreen{38, 234, 30};
// clang-format off
constexpr CardLine kCorpsScoreLines[] = {
    {{173, 256}}, {{173, 228}},
    {{358, 256}, 85, kCorpsGreen}, {{560, 256}, 85, {245, 0, 0}}, {{358, 228}}, {{560, 228}},
    {{90, 134}, 60}, {{156, 134}, 120}, {{144, 102}},
    {{350, 134}}, {{554, 134}}, {{350, 102}}, {{554, 102}}};
// clang-format on

void requestCorpsScore(bool isOwn, int corpsId) {
    SendablePack(5000, 11029).writeByte(isOwn).writeInt(corpsId).send();
}

void openFellowProfile(int playerId) {
    if (playerId == 0) return PopHintBaseView::showMessage(text("TXT_VIP_CHOICE_TEAM"));
    make<RoleOtherInfoView>(playerId)->show();
}

}  // namespace

Pvp2v2RankingView::Pvp2v2RankingView() : SceneController({.interval = 1, .posts = false}) {
    const ResPath images("UI/Common", "UI/PersonalQualifying", "UI/Pvp2v2", "UI/Vip");
    mRanking = &add(make<CupRanking>(Cup::corps, slot<&Pvp2v2RankingView::showChosenCorps>(this)));
    auto& card = add(make<Sprite>("bg_p2vp_team_Info.png"), {.at = {605, 100}, .anchor = {0, 0}});
    addCard(card);
    addButtons(card);
    resetCard();

    handOver(RoomRequest::kMade, slot(this, [](PackageUnit& in) { enterRoom(in); }));
    handOver(RoomRequest::kJoined, slot(this, [](PackageUnit& in) { enterJoinedRoom(in); }));
    on<&Pvp2v2RankingView::readFriends>(InviteListView::kPlayerList);
    observe<&Pvp2v2RankingView::onNotify>(Pvp2v2NetworkHander::kQueue);
}

void Pvp2v2RankingView::onEntered() {
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
    awaitCard();
    mAwaitsPage = true;
    SendablePack(5000, 11031).send();  // the cup's hours
    mRanking->requestRankList();
    Pvp2v2NetworkHander::requestOwnCorps();
}

void Pvp2v2RankingView::addCard(Node& card) {
    const auto addLine = [&card](Point at, float width, Color color) {
        return &addCardLine(card, {at, width, color}, {0, 1});
    };
    const auto addFellow = [&addLine](float y, float shift, Color color) {
        return Fellow{.name = addLine({175, y}, 110, color),
                      .first = addLine({504 - shift, y}, 52, color),
                      .second = addLine({354 - shift, y}, 65, color)};
    };
    mCorpsName = addLine({175, 480}, 400, {200, 0, 0});
    mFellows = {addFellow(450, 0, kCorpsGreen), addFellow(418, 2, kPopupTextColor)};
    mScore = &card.add(make<CupScoreLabels>(kCorpsScoreLines));
    mCupTime = &card.add(make<ColumnLabel>("", 420, TextStyle{.size = 16, .color = kPopupTextColor}),
                         {.at = {225, 156}, .anchor = {0, 0}});
}

void Pvp2v2RankingView::addButtons(Node& card) {
    auto& menu = add(make<Menu>());
    menu.addItem("ic_back_big_nor.png", {.at = {1280, 720}, .anchor = {1, 1}},
                 slot(this, [] { requestScene(kHallScene); }));
    menu.addItem("btn_Personal_Qualifying_Rule.png", {.at = {590, 608}, .anchor = {1, 0}},
                 slot(this, [] { make<CupRuleView>(Cup::corps)->show(); }));

    const auto addToCard = [&](const char* picture, Point at, Callback<MenuItem&> onTap) {
        return &menu.addItem(picture, {.at = card.position() + at, .anchor = {0, 1}}, std::move(onTap));
    };
    mCreate = addToCard("btn_p2vp_create_team.png", {60, 380}, slot<&Pvp2v2RankingView::openInviteList>(this));
    mOwnCorps = addToCard("btn_myteam_info.png", {490, 380}, slot<&Pvp2v2RankingView::showOwnCorps>(this));
    addToCard("btn_my_property.png", {60, 44}, slot(this, [] { make<SelectPropertyView>()->show(); }));
    addToCard("btn_start_qualifying.png", {490, 48}, slot<&Pvp2v2RankingView::startMatch>(this));
    for (float y = 448; Fellow & fellow : mFellows) {
        fellow.details = addToCard("btn_detail.png", {560, y}, slot(this, [&fellow] { openFellowProfile(fellow.id); }));
        y -= 28;
    }
}

// ---- the card

void Pvp2v2RankingView::updateUIState() {
    const auto enable = [](MenuItem& button, bool isEnabled) {
        button.setEnabled(isEnabled);
        button.setTintsChildren(true);
        button.setColor(isEnabled ? kWhite : Color{110, 110, 110});
    };
    enable(*mOwnCorps, !isOwnPlayerOnCard());
    enable(*mCreate, !mIsInCorps);
    for (const Fellow& fellow : mFellows) fellow.details->setVisible(!mIsMasked);
}

bool Pvp2v2RankingView::isOwnPlayerOnCard() const {
    return std::ranges::count(mFellows, ownPlayer().uid, &Fellow::id) > 0;
}

// Nobody is on the card then.
void Pvp2v2RankingView::showEverywhere(std::string_view name, std::string_view number) {
    mCorpsName->show(name);
    for (Fellow& fellow : mFellows) {
        fellow.id = 0;
        fellow.name->show(name);
        fellow.first->show(number);
        fellow.second->show(number);
    }
    updateUIState();
}

void Pvp2v2RankingView::resetCard() {
    const std::string& none = text("TXT_VIP_CUIHUO_CHENHAO1");
    showEverywhere(none, "0");
    mScore->show({});
    mScore->showRankName(none);
}

void Pvp2v2RankingView::maskCard() {
    mIsMasked = true;
    showEverywhere(maskedName(), maskedName());
    mScore->showEverywhere(maskedName());
}

// ---- the player

void Pvp2v2RankingView::showChosenCorps() {
    const CupRank& corps = *mRanking->chosen();
    if (corps.isMasked()) return maskCard();
    awaitCard();
    if (corps.hasOwnPlayer()) return Pvp2v2NetworkHander::requestOwnCorps();
    SendablePack request(5000, 11040);
    request.writeInt(corps.id).writeString(corps.name);
    request.writeInt(corps.leaderId).writeString(corps.leaderName);
    request.writeInt(corps.memberId).writeString(corps.memberName);
    request.writeInt(corps.serverId).writeString(corps.serverName).send();
    requestCorpsScore(false, corps.id);
}

bool Pvp2v2RankingView::needsCorps() const {
    if (!mIsInCorps) PopHintBaseView::showMessage(text("TXT_VIP_NOT_JION_TEAM"));
    return !mIsInCorps;
}

void Pvp2v2RankingView::showOwnCorps() {
    mRanking->cancelSelectedState();
    if (needsCorps()) return;
    awaitCard();
    Pvp2v2NetworkHander::requestOwnCorps();
}

void Pvp2v2RankingView::startMatch() {
    if (!needsCorps()) RoomRequest::shared().send(SendablePack(3004, 32));
}

void Pvp2v2RankingView::openInviteList() {
    const auto list =
        make<RefInviteListView>(RefInviteListView::Category::friendsOnly, slot<&Pvp2v2RankingView::onInvite>(this));
    list->show();
    list->requestPlayerList();
    mInviteList = list;
}

void Pvp2v2RankingView::onInvite(int playerId) {
    make<InputCorpsNameView>(slot(this, [playerId](const std::string& name) {
        SendablePack(5000, 11020).writeInt(playerId).writeString(name).send();
    }))->show();
}

// ---- the server

void Pvp2v2RankingView::awaitCard() {
    constexpr float kLongestWait = 5;
    mAwaitsCard = true;
    LoadingPopView::showLoading(text("TXT_UNION_GERENPAIWEI_1"), kLongestWait,
                                slot<&Pvp2v2RankingView::endLoading>(this));
    resetCard();
}

void Pvp2v2RankingView::endLoading() {
    mAwaitsCard = mAwaitsPage = false;
}

void Pvp2v2RankingView::onNotify(Object* packet) {
    const auto* received = unbox<PackageUnit>(packet);
    if (!received) return;
    PackageUnit in(received->command, received->body);  // others read it, too
    const bool wasLoading = mAwaitsPage || mAwaitsCard;
    switch (in.command) {
        case CupRanking::kCorpsPage:
            mAwaitsPage = false;
            mRanking->readPage(in);
            break;
        case Pvp2v2NetworkHander::kScore:
            mAwaitsCard = false;
            readScore(in);
            break;
        case Pvp2v2NetworkHander::kCupHours:
            mCupTime->show(in.readString());
            break;
        case Pvp2v2NetworkHander::kOwnCorps:
            readOwnCorps(in);
            break;
        case Pvp2v2NetworkHander::kOtherCorps:
            in.readInt();
            readCorps(in);
            break;
    }
    updateUIState();
    if (wasLoading && !mAwaitsPage && !mAwaitsCard) LoadingPopView::hideLoading();
}

bool Pvp2v2RankingView::readCorps(PackageUnit& in) {
    struct Line {
        int id;
        std::string name;
        int first, second;
    };
    const auto readLine = [&in] { return Line{in.readInt(), in.readString(), in.readInt(), in.readInt()}; };
    const std::string name = in.readString();
    const Line lines[] = {readLine(), readLine()};
    if (in.isCut()) return false;
    mCorpsName->show(name);
    for (std::size_t i = 0; i < mFellows.size(); ++i) {
        mFellows[i].id = lines[i].id;
        mFellows[i].name->show(lines[i].name);
        mFellows[i].first->show(std::to_string(lines[i].first));
        mFellows[i].second->show(std::to_string(lines[i].second));
    }
    return true;
}

void Pvp2v2RankingView::readOwnCorps(PackageUnit& in) {
    const int corpsId = in.readInt();
    if (corpsId <= 0 || !readCorps(in)) return;
    mIsInCorps = isOwnPlayerOnCard();
    requestCorpsScore(true, corpsId);
}

void Pvp2v2RankingView::readScore(PackageUnit& in) {
    if (in.readByte() != 1) return;
    const CupScore score = CupScore::read(in);
    if (in.isCut()) return;
    if (score.stealth == 1 && !isOwnPlayerOnCard()) return maskCard();
    mIsMasked = false;
    mScore->show(score);
    mScore->showRankName(RimConfigManage::shared().getRankStringDiscription(score.second[1]));
}

void Pvp2v2RankingView::readFriends(PackageUnit& in) {
    if (mInviteList) mInviteList->readPlayerList(in);
}

}  // namespace game
