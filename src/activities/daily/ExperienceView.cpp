/*
 * Shows the experience and points that the server reports, and sends the player's wish to exchange
 * or collect them. The constructor asks for the data, and readData fills the labels, mPoints,
 * mStoredExperience and the offers. These fields decide what the buttons may do, so they are
 * changed together with their labels. The exchange and the collection go through requests that
 * DailyManager holds, and their replies come back to readExchange and readCollection. When one of
 * them stays unanswered, both numbers fall to 0 until new data has come.
 */
#include "activities/daily/ExperienceView.h"

#include <fmt/format.h>

#include <utility>

#include "activities/daily/DailyManager.h"
#include "activities/tasks/TaskManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kExperienceModule = 9995;

// Shows the first target alone, such as "3/5", even when the task has several. A task without
// targets has no progress, and a negative number on either side is not shown.
std::string progressOf(const Task& task) {
    if (task.targets.empty()) return {};
    const TaskTarget& first = task.targets.front();
    return first.currentValue < 0 || first.needValue < 0 ? ""
                                                         : fmt::format("{}/{}", first.currentValue, first.needValue);
}

// Reads what follows the result byte of a successful exchange, in this order: a short that isn't
// used, the amount paid, the currency and the experience gained. Three "/s" cut the text into four
// pieces. With fewer places the text is shown as it is, because the three values would not fit.
std::string readExchangeReceipt(PackageUnit& in) {
    in.readShort();
    const int paid = in.readInt();
    const bool isGold = in.readByte() == ExchangeData::kGold;
    const int gained = in.readInt();
    const std::string& receipt = text("TXT_CHAT_EXCHANGE_SUCCESS");
    if (splitString(receipt, "/s", EmptyPieces::keep).size() <= 3) return receipt;
    const std::string currency = isGold ? fill(text("TXT_TASK_REWARD_GOLD"), {{"/d", ""}}) : text("TXT_FORGE_MONEY");
    return fill(receipt, {{"/s", paid}, {"/s", currency}, {"/s", gained}});
}

}  // namespace

ExperienceView::ExperienceView(Opener opener)
    : QueueKeeper("experienceRecvBuffer", {.posts = false},
                  PopupFrame{.size = {900, 580}, .picture = "bg_experience.jpg", .folders = {"UI/experience"}}) {
    const auto addNumber = [this](float y) {
        return &content().add(make<Label>("0", TextStyle{.size = 22, .color = {255, 0, 0}}), {.at = {720, y}});
    };
    mPointsLabel = addNumber(410);
    mSecondLabel = addNumber(290);
    mStoredLabel = addNumber(170);
    addButtons(opener);
    addDailyTasks();
    on<&ExperienceView::readData>(9012);
    on<&ExperienceView::readExchange>(DailyManager::kExchanged);
    on<&ExperienceView::readCollection>(DailyManager::kCollected);
    const auto& daily = DailyManager::shared();
    for (const auto& request : {daily.exchange, daily.collection})
        request->onSilence(slot<&ExperienceView::askAfterSilence>(this));
    askForData();
}

void ExperienceView::addButtons(Opener opener) {
    const ResPath images("UI/Common");
    mButtons = &content().add(make<Menu>());
    const bool canLeave = opener == Opener::systemMenu;
    // Both rows are centred on 450, half the window's width: three buttons stand at 240, 450 and
    // 660, four at 135, 345, 555 and 765.
    float x = canLeave ? 135 : 240;
    const auto addNext = [&](const char* caption, Callback<MenuItem&> onTap) {
        mButtons->addItem(textButton("com_btn_normal_nor.png", caption, "ui_bmfont_36_nor.fnt"),
                          {.at = {std::exchange(x, x + 210), 56}}, std::move(onTap));
    };
    addNext("TXT_MENU_DUIHUAN", slot<&ExperienceView::openExchange>(this));
    addNext("TXT_MENU_LINQU", slot<&ExperienceView::collect>(this));
    addNext("TXT_MENU_BAZHU", slot(this, [] { make<HelpInfoPopView>("help_experience.png")->show(); }));
    if (canLeave) addNext("TXT_MENU_LIKAI", slot<&ExperienceView::leave>(this));
}

void ExperienceView::addDailyTasks() {
    constexpr float kRowHeight = 36;
    auto& list = content().add(make<ScrollView>(Size{500, 390}), {.at = {36, 106}});
    float height = 0;
    for (const Task& task : TaskManage::shared().getTaskArrayByType(QuestType::daily)) {
        const TextStyle style{.size = 22, .color = task.nameColor()};
        // The rows are stacked from y = 0, with centres at 18, 54, 90 and so on. Ten rows take 360
        // of the 390 visible, so the list can be scrolled from the eleventh task on.
        const float y = height + kRowHeight / 2;
        list.content().add(make<Label>(task.name, style), {.at = {10, y}, .anchor = {0, 0.5f}});
        list.content().add(make<Label>(progressOf(task), style), {.at = {490, y}, .anchor = {1, 0.5f}});
        height += kRowHeight;
    }
    list.content().setSize({list.size().width, height});
    list.setOffset(list.start());
    list.setScrollable(height > list.size().height);
}

// ---- requests

void ExperienceView::askForData() {
    mData->send(SendablePack(kExperienceModule, 9011));
}

// Without an answer it is unknown whether the player has got the experience, and what he has left to claim.
void ExperienceView::askAfterSilence() {
    // With both numbers at 0, openExchange and collect send nothing, so the player can't repeat a
    // request whose outcome is unknown. The reply to askForData brings the real numbers back.
    showPoints(0);
    showStored(0);
    askForData();
}

void ExperienceView::openExchange() {
    // While data is awaited the points and prices may be out of date, and while an exchange is
    // pending its points may already be spent.
    if (mData->isAwaited() || DailyManager::shared().exchange->isPending()) return;
    if (mPoints < 1 || (mExchange && mExchange->isOnStage()))
        return PopHintBaseView::showMessage(text("TXT_CHAT_HAVE_NOT_SP"));
    const auto window = make<ExchangePowerView>(mOffers, slot<&ExperienceView::onExchangePower>(this));
    mExchange = window;
    window->show();
}

void ExperienceView::onExchangePower(int offer) {
    if (mData->isAwaited()) return;
    // The whole stock of points is exchanged at once; the offer's number only selects the multiple
    // and its price.
    DailyManager::shared().exchange->send(SendablePack(kExperienceModule, 9013).writeShort(mPoints).writeByte(offer));
}

void ExperienceView::collect() {
    if (mStoredExperience > 0) DailyManager::shared().collection->send(SendablePack(kExperienceModule, 9015));
}

// The close button still works, since the publisher's logout may fail or be cancelled.
void ExperienceView::leave() {
    mButtons->setEnabled(false);
    ChannelManager::shared().doLogout();
}

// ---- replies

void ExperienceView::showPoints(int points) {
    mPoints = points;
    mPointsLabel->setText(std::to_string(points));
}

void ExperienceView::showStored(int experience) {
    mStoredExperience = experience;
    mStoredLabel->setText(std::to_string(experience));
}

void ExperienceView::readData(PackageUnit& in) {
    constexpr int kOffers = 5;
    if (in.readByte() != kSuccess) return;
    const int points = in.readSignedShort();
    const int second = in.readInt();
    const int stored = in.readInt();
    // The three numbers are checked before anything is shown, so a reply that breaks off here
    // leaves the old values in place.
    if (in.isCut()) return;
    auto offers = readList(in, kOffers, [](PackageUnit& unit) {
        // Braces evaluate their parts from left to right, so the price is read before the
        // currency, as the reply has them.
        return ExchangeData{unit.readInt(), unit.readByte()};
    });
    // This must be compared before mOffers is overwritten. An open window keeps the prices it was
    // built with, so it has to be replaced when they change.
    const bool arePricesOld = mExchange && mExchange->isOnStage() && offers != mOffers;
    mOffers = std::move(offers);
    showPoints(points);
    showStored(stored);
    mSecondLabel->setText(std::to_string(second));
    if (!arePricesOld) return;
    mExchange->dismiss();
    // openExchange makes its checks again, so the window doesn't come back when the points have
    // meanwhile fallen to 0.
    openExchange();
}

void ExperienceView::readExchange(PackageUnit& in) {
    const int result = in.readByte();
    // A refusal carries a second byte with the reason. The points stay as they are then, and the
    // exchange window isn't dismissed here, so another offer can be chosen.
    if (result == 0) return tellWhyNotExchanged(in.readByte());
    if (result != kSuccess) return;
    showPoints(0);  // all have been exchanged
    askForData();
    PopHintBaseView::showMessage(readExchangeReceipt(in));
    if (mExchange) mExchange->dismiss();
}

void ExperienceView::tellWhyNotExchanged(int reason) {
    constexpr int kTooLittleGold = 5, kTooFewDiamonds = 6;
    if (reason == kTooLittleGold) {
        AlertView::tell(text("TXT_UNION_GOLDNOTENOUGH"));
    } else if (reason != kTooFewDiamonds) {
        PopHintBaseView::showMessage(text("TXT_CHAT_EXCHANGE_FAILED"));
        // For a reason other than a lack of gold or diamonds, the window's own numbers may be
        // wrong, so they are fetched anew.
        askForData();
    } else if (ChargeManager::isOpenCharge()) {
        AlertView::ask({.message = text("TXT_UNION_POINTNOTENOUGH")},
                       slot(this, [] { ChargeManager::shared().doCharge(); }));
    } else {
        PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    }
}

void ExperienceView::readCollection(PackageUnit& in) {
    // After a failure the stored experience stays on show, and collect can be tried again.
    if (in.readByte() != kSuccess) return PopHintBaseView::showMessage(text("TXT_CHAT_RECEIVE_FAILED"));
    const int collected = in.readInt();
    // A difference is only logged: the message names the amount that the server reports, not the
    // one shown before.
    if (collected != mStoredExperience) gameLog.debug("Error: ExperienceView -- CMD_REQ_GET_EXIT_EXP");
    PopHintBaseView::showMessage(fill(text("TXT_CHAT_RECEIVE_SUCCESS"), {{"/s", collected}}));
    // The 0 also keeps collect from sending again until readData brings a new amount.
    showStored(0);
}

}  // namespace game
