/*
 * Lists the expeditions, with one button in each row to send the team, give up or claim.
 * buildCells() makes all rows anew from ExpeditionCtrl whenever the state changes, the time runs
 * out or a request ends, while the tick in between only rewrites the running row's time. A tap
 * sends a request and at most alters the buttons for the meantime; the next rebuild replaces them
 * with what ExpeditionCtrl then holds.
 */
#include "activities/missions/ExpeditionView.h"

#include <fmt/format.h>

#include <algorithm>

#include "activities/missions/ExpeditionCtrl.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "ui/popups/AlertView.h"

namespace game {

ExpeditionView::ExpeditionView()
    : FramedPopup({.size = {800, 540},
                   .picture = "expedition_bg.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {"UI/Expedition", "UI/Common", "UI/Icon"}}) {
    content().add(make<Label>(text("TXT_VIP_EXPEDITION_EXPLAIN"), TextStyle{.size = 18, .box = {720, 0}}),
                  {.at = {400, 450}});
    mList = &content().add(make<ScrollView>(Size{748, 400}), {.at = {26, 22}});
    buildCells();
    // Done once here and not in buildCells(), which also runs while the player is looking at the
    // list.
    mList->setOffset(mList->start());
    observe<&ExpeditionView::showTime>(ExpeditionCtrl::kTimeUpdate);
    observe<&ExpeditionView::buildCells>(ExpeditionCtrl::kChanged);
    // Without this the button of a team that is back would still offer to give the expedition up.
    observe<&ExpeditionView::buildCells>(ExpeditionCtrl::kTimeUp);
    // No new state comes when a request was refused or never answered.
    observe<&ExpeditionView::buildCells>(PendingRequest::kEnded);
}

void ExpeditionView::buildCells() {
    constexpr float kRowHeight = 97;
    const ResPath pictures = images();
    const auto& team = ExpeditionCtrl::shared();
    const auto running = std::ranges::find(team.expeditions, team.getExpeditionSid(), &Expedition::sid);
    // Rows are laid from the top down, with y falling before each is placed: three rows give a
    // height of 291, and the first stands at 194.
    float y = kRowHeight * static_cast<float>(team.expeditions.size());
    mList->content().removeChildren();
    mList->content().setSize({748, y});
    // The old buttons have gone with their rows, so their pointers must go too.
    mButtons.clear();
    for (auto each = team.expeditions.begin(); each != team.expeditions.end(); ++each) {
        // The sid is 0 when no team is out, so the search result counts only together with
        // getIsInExpedition().
        const bool isRunning = team.getIsInExpedition() && each == running;
        auto& cell = mList->content().add(makeCell(*each, isRunning), {.at = {0, y -= kRowHeight}});
        const std::size_t row = mButtons.size();
        mButtons.push_back(&cell.add(make<Menu>()).addItem({}, {.at = {650, 48}}));
        isRunning ? showRunningButton(row) : showSendButton(row);
        // Comes after the row's button has been set up, since showSendButton() may have just
        // enabled it.
        if (team.isAsking()) mButtons[row]->setEnabled(false);
    }
}

Ref<Node> ExpeditionView::makeCell(const Expedition& expedition, bool isRunning) {
    const auto cell = make<Node>();
    cell->add(make<Sprite>("expedition_cell_bg.png"), {.at = {374, 48}});
    cell->add(make<Sprite>(expedition.icon), {.at = {56, 48}});
    const auto addText = [&](Point at, const std::string& words) -> Label& {
        return cell->add(make<Label>(words, TextStyle{.size = 12, .color = {240, 154, 95}}),
                         {.at = at, .anchor = {0, 0.5f}});
    };
    const int hours = expedition.minutes / 60;
    addText({120, 62}, fill(text("TXT_VIP_EXPEDITION"), {{"%s", hours}}));
    // A running row shows the time that is left, the others their full length: 90 minutes become
    // "01:30:00".
    auto& time = addText({120, 34}, isRunning ? Utils::formatTimeWithSecToHMS(ExpeditionCtrl::shared().secondsLeft())
                                              : fmt::format("{:02}:{:02}:00", hours, expedition.minutes % 60));
    if (isRunning) mRunningTime = &time;
    addText({260, 62}, text("TXT_VIP_EXPEDITION_GOLD") + expedition.gold);
    addText({390, 62}, text("TXT_VIP_EXPEDITION_MEDAL") + expedition.medal);
    addText({260, 34}, text("TXT_VIP_EXPEDITION_GREAT_SUCCESS"));
    return cell;
}

// Also turns a running row's button back after giveUp(). The old state still holds then, so the
// button comes out disabled until the server's answer leads to a rebuild.
void ExpeditionView::showSendButton(std::size_t row) {
    const ResPath pictures = images();
    MenuItem& button = *mButtons[row];
    button.setLooks({"expedition_send_team_nor.png", {}, "expedition_send_team_dis.png"});
    button.setEnabled(!ExpeditionCtrl::shared().getIsInExpedition());
    // The handlers keep the row's number and not the button's pointer, because a rebuild may
    // replace the buttons while the question is open.
    button.onTap(slot(this, [this, row] {
        AlertView::ask({.message = text("TXT_VIP_EXPEDITION_START")}, slot(this, [this, row] { start(row); }));
    }));
}

void ExpeditionView::showRunningButton(std::size_t row) {
    MenuItem& button = *mButtons[row];
    if (ExpeditionCtrl::shared().getCanGetReward()) {
        button.setLooks({"expedition_complete_nor.png", {}, "expedition_complete_dis.png"});
        button.onTap(slot(this, [](MenuItem& claim) {
            // Disabled only if the request went out; otherwise an earlier one is still unanswered
            // and the tap changes nothing.
            if (ExpeditionCtrl::shared().claim()) claim.setEnabled(false);
        }));
        return;
    }
    button.setLooks("expedition_happening_nor.png");
    button.onTap(slot(this, [this, row] {
        AlertView::ask({.message = text("TXT_VIP_EXPEDITION_GIVE_UP")}, slot(this, [this, row] { giveUp(row); }));
    }));
}

void ExpeditionView::showTime(Object* time) {
    const auto* words = unbox<std::string>(time);
    // There is no label to write to before a running row has been built.
    if (words && mRunningTime) mRunningTime->setText(*words);
}

void ExpeditionView::start(std::size_t row) {
    auto& team = ExpeditionCtrl::shared();
    if (!team.start(team.expeditions[row].sid)) return;
    // Keeps the player from sending a second team before the answer. The rebuild that follows the
    // answer, or the end of the request, brings the buttons back, the hidden one included.
    for (MenuItem* button : mButtons) button->setEnabled(false);
    mButtons[row]->setVisible(false);
}

void ExpeditionView::giveUp(std::size_t row) {
    auto& team = ExpeditionCtrl::shared();
    if (team.getCanGetReward()) return;  // the team has come back while the player was asked
    if (team.giveUp()) showSendButton(row);
}

}  // namespace game
