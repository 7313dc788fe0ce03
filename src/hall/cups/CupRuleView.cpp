/*
 * Shows a cup's rules as scrolling text, with a table of prizes below. The constructor loads the
 * brackets into mBrackets, and the table then gets its rows through fillRow(), which looks up
 * prizes and awards by their ids. Both cups share the code; the cup decides which file is loaded
 * and what kind of prize a sid stands for.
 */
#include "hall/cups/CupRuleView.h"

#include "actors/players/TitleManager.h"
#include "actors/tables/RimConfigManage.h"
#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "hall/rankings/RankingParts.h"
#include "items/awards/AwardTable.h"
#include "ui/Layout.h"
#include "ui/lists/ListView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

CupRuleView::CupRuleView(Cup cup)
    : FramedPopup({.picture = cup == Cup::solo ? "bg_Personal_Qualifying_Rule.png" : "bg_2v2_rim_award_rule.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {"UI/PersonalQualifying"}},
                  {.dimmed = false}),
      mCup(cup) {
    closeButton()->setScale(0.8f);
    closeButton()->setPosition({content().size().width - 10, content().size().height - 10});
    const char* rules = cup == Cup::solo ? "TXT_VIP_GERENPAIWEIZHAN_SHUOMING" : "TXT_TREA_PVPCUPCORPS_HELP";
    content().add(make<ScrollTextView>(text(rules), Size{702, 140}), {.at = {37, 325}});
    // Has to come before the table, whose reload() needs the number of brackets and whose rows
    // read them.
    loadAward();
    content()
        .add(make<TableView>(Size{702, 187}, 106, slot<&CupRuleView::fillRow>(this)),
             {.at = {37, 37}, .anchor = {0, 0}})
        .reload(mBrackets.size());
}

void CupRuleView::loadAward() {
    const bool isSolo = mCup == Cup::solo;
    // The prizes of both cups go into the same field, so prizeName() has to ask mCup which table a
    // sid belongs to.
    const Column<Bracket> columns[] = {{"sid", &Bracket::sid},
                                       {"awardRankMin", &Bracket::best},
                                       {"awardRankMax", &Bracket::worst},
                                       {isSolo ? "titleSid" : "rimSid", &Bracket::prize},
                                       {"awardDisplay", &Bracket::awards}};
    mBrackets = loadRows(isSolo ? "PvPCupAward.bin" : "PvPCupCorpsAward.bin", columns);
    std::erase_if(mBrackets, [](const Bracket& bracket) { return bracket.best == 0; });
}

std::string CupRuleView::Bracket::caption() const {
    // The brackets with sid 1 and 2 have captions of their own; the others show their range, such
    // as 11-50 for best 11 and worst 50.
    if (sid == 1) return text("TXT_VIP_GERENPAIWEIZHAN_DIYIMING");
    if (sid == 2) return fill(text("TXT_VIP_GERENPAIWEIZHAN_YISHANG"), {{"/s", best}});
    return fmt::format("{}-{}", best, worst);
}

std::string CupRuleView::prizeName(int sid) const {
    if (mCup == Cup::solo) {
        const TitleConfig* title = TitleManager::shared().titleConfigWithSID(sid);
        return title ? title->name : "";
    }
    const RimConfig* frame = RimConfigManage::shared().getConfigBySid(sid);
    // rimName is a key for text(), whereas a title's name is shown as it stands. An unknown sid
    // gives an empty text.
    return frame ? text(frame->rimName) : "";
}

void CupRuleView::fillRow(TableCell& cell) {
    const ResPath images("UI/PersonalQualifying", "UI/Pvp2v2");
    const Bracket& bracket = mBrackets[static_cast<std::size_t>(cell.row())];
    // The panel is 90 high in a cell of 106, which leaves 8 above and below. Its middle is at 45,
    // where from() puts the columns.
    auto& row = addPanel(cell, "bg_award_cell.png", {0, 8, 702, 90});
    const auto from = [](float x) { return Place{.at = {x, 45}, .anchor = {0, 0.5f}}; };
    const TextStyle style{.color = kPopupTextColor};
    row.add(make<ColumnLabel>(bracket.caption(), 135, style), from(12));
    row.add(make<ColumnLabel>(prizeName(bracket.prize), 178, style), from(155));
    float x = 340;
    for (const std::string& id : bracket.awards) {
        if (const AwardProp* award = AwardTable::shared().find(toInt(id)))
            row.add(awardCell(*award, RewardItemView::Style::small), from(x));
        // Moves on even when an award is unknown, which leaves a gap. The slots are at 340, 430,
        // 520 and 610, so a fourth one still ends within the panel's 702.
        x += 90;
    }
}

}  // namespace game
