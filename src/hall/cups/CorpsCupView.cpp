/*
 * Builds the corps cup's screen and fills its card with data that the owner hands in. Taps reach
 * the owner through one callback, with an enum value that says which button it was. The ids in
 * mLines and the flag mIsMasked are the state behind the buttons, and updateButtons() derives
 * their look from it, so it has to run after either changes. To mask a card, call maskCard() last,
 * because showCorps() and showScore() write real data over the placeholders.
 */
#include "hall/cups/CorpsCupView.h"

#include <algorithm>
#include <utility>

#include "actors/players/PlayerManage.h"
#include "actors/tables/RimConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "hall/cups/Corps.h"
#include "hall/cups/CupRanking.h"
#include "hall/cups/CupScore.h"
#include "hall/rankings/RankingParts.h"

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

void enableTinted(MenuItem& button, bool isEnabled) {
    button.setEnabled(isEnabled);
    button.setTintsChildren(true);
    button.setColor(isEnabled ? kWhite : Color{110, 110, 110});
}

}  // namespace

CorpsCupView::CorpsCupView(Callback<CorpsCupButton> onButton, Callback<> onRank)
    : mOnButton(std::move(onButton)), mRanking(&add(make<CupRanking>(Cup::corps, std::move(onRank)))) {
    const ResPath images("UI/Common", "UI/PersonalQualifying", "UI/Pvp2v2", "UI/Vip");
    auto& card = add(make<Sprite>("bg_p2vp_team_Info.png"), {.at = {605, 100}, .anchor = {0, 0}});
    // addCard() has to come first: it assigns mLines as a whole, which would reset the details
    // buttons that addButtons() stores there. clearCard() needs the labels and buttons of both.
    addCard(card);
    addButtons(card);
    clearCard();
}

void CorpsCupView::addCard(Node& card) {
    const auto addLine = [&card](Point at, float width, Color color) {
        return &addCardLine(card, {at, width, color}, {0, 1});
    };
    // The member's numbers stand a little further left than the leader's: a shift of 2 puts the
    // first one at x 502 instead of 504.
    const auto addFellow = [&addLine](float y, float shift, Color color) {
        return Line{.name = addLine({175, y}, 110, color),
                    .first = addLine({504 - shift, y}, 52, color),
                    .second = addLine({354 - shift, y}, 65, color)};
    };
    mCorpsName = addLine({175, 480}, 400, {200, 0, 0});
    mLines = {addFellow(450, 0, kCorpsGreen), addFellow(418, 2, kPopupTextColor)};
    mScore = &card.add(make<CupScoreLabels>(kCorpsScoreLines));
    mCupTime = &card.add(make<ColumnLabel>("", 420, TextStyle{.size = 16, .color = kPopupTextColor}),
                         {.at = {225, 156}, .anchor = {0, 0}});
}

void CorpsCupView::addButtons(Node& card) {
    using enum CorpsCupButton;
    mMenu = &add(make<Menu>());
    addButton(back, "ic_back_big_nor.png", {.at = {1280, 720}, .anchor = {1, 1}});
    addButton(rules, "btn_Personal_Qualifying_Rule.png", {.at = {590, 608}, .anchor = {1, 0}});

    const auto addToCard = [&](CorpsCupButton which, const char* picture, Point at) {
        // The menu is a child of the view, not of the card, so the card's position is added: {60,
        // 380} on the card becomes {665, 480}.
        return &addButton(which, picture, {.at = card.position() + at, .anchor = {0, 1}});
    };
    mCreate = addToCard(create, "btn_p2vp_create_team.png", {60, 380});
    mOwnCorps = addToCard(ownCorps, "btn_myteam_info.png", {490, 380});
    addToCard(fightItems, "btn_my_property.png", {60, 44});
    addToCard(start, "btn_start_qualifying.png", {490, 48});
    mLines[0].details = addToCard(leader, "btn_detail.png", {560, 448});
    mLines[1].details = addToCard(member, "btn_detail.png", {560, 420});
}

MenuItem& CorpsCupView::addButton(CorpsCupButton which, const char* picture, const Place& place) {
    return mMenu->addItem(picture, place, slot(this, [this, which] { mOnButton(which); }));
}

void CorpsCupView::setCreationEnabled(bool isEnabled) {
    enableTinted(*mCreate, isEnabled);
}

void CorpsCupView::updateButtons() {
    // This button is off while the own player is already on the card. The details buttons go by
    // the mask alone, so they stay visible on a cleared card, where playerOf() gives 0.
    enableTinted(*mOwnCorps, !isOwnPlayerOnCard());
    for (const Line& line : mLines) line.details->setVisible(!mIsMasked);
}

// ---- the card

bool CorpsCupView::isOwnPlayerOnCard() const {
    return std::ranges::count(mLines, ownPlayer().uid, &Line::id) > 0;
}

int CorpsCupView::playerOf(CorpsCupButton details) const {
    // Any button other than leader yields the member's id, so pass just these two.
    return mLines[details == CorpsCupButton::leader ? 0 : 1].id;
}

void CorpsCupView::showCorps(const Corps& corps) {
    mCorpsName->show(corps.name);
    for (std::size_t i = 0; i < mLines.size(); ++i) {
        const Corps::Fellow& fellow = corps.fellows[i];
        mLines[i].id = fellow.id;
        mLines[i].name->show(fellow.name);
        mLines[i].first->show(std::to_string(fellow.first));
        mLines[i].second->show(std::to_string(fellow.second));
    }
    updateButtons();
}

void CorpsCupView::showScore(const CupScore& score) {
    // Lifts the mask, which showCorps() and clearCard() leave as it is.
    mIsMasked = false;
    mScore->show(score);
    // Has to follow show(), which writes the rank's number into the same label.
    mScore->showRankName(RimConfigManage::shared().getRankStringDiscription(score.second[1]));
    updateButtons();
}

void CorpsCupView::showCupTime(std::string_view time) {
    mCupTime->show(time);
}

void CorpsCupView::showEverywhere(std::string_view name, std::string_view number) {
    mCorpsName->show(name);
    for (Line& line : mLines) {
        // Without this, playerOf() and isOwnPlayerOnCard() would still answer for the previous
        // corps.
        line.id = 0;
        line.name->show(name);
        line.first->show(number);
        line.second->show(number);
    }
    updateButtons();
}

void CorpsCupView::clearCard() {
    const std::string& none = text("TXT_VIP_CUIHUO_CHENHAO1");
    showEverywhere(none, "0");
    mScore->show({});
    mScore->showRankName(none);
}

void CorpsCupView::maskCard() {
    // Set before showEverywhere(), whose updateButtons() hides the details buttons by this flag.
    mIsMasked = true;
    showEverywhere(maskedName(), maskedName());
    mScore->showEverywhere(maskedName());
}

}  // namespace game
