/*
 * Runs the window of the monthly sign-in. The constructor builds the frame, registers the readers
 * and asks for the state; readCalendar() then builds the grid for the month, and the later replies
 * update the members and redraw cells and buttons from them. Making up a day leads from
 * askToMakeUp() through RetroDailyCheckView to makeUp(), which sends only at the price the player
 * agreed to. The pending requests belong to DailyManager, so they don't end with the window.
 */
#include "activities/daily/DailyCheckView.h"

#include <fmt/format.h>

#include <chrono>

#include "activities/daily/DailyManager.h"
#include "activities/daily/PrizeCell.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "ui/animation/Actor.h"
#include "ui/lists/ScrollViewWithBar.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

namespace {

// The picture folders of the calendar and of RetroDailyCheckView.
const std::vector<std::string_view> kCalendarFolders{"UI/DailyCheck", "UI/Common"};

const Column<DailyCheckData> kDailyCheckColumns[] = {{"month", &DailyCheckData::month},
                                                     {"day", &DailyCheckData::day},
                                                     {"awardProdId", &DailyCheckData::awardProdId},
                                                     {"vipValue", &DailyCheckData::vipValue},
                                                     {"whetherFlash", &DailyCheckData::whetherFlash}};

// The server names no year, so the length of February goes by the phone's date.
int daysOfMonth(int month) {
    // A number that is no month counts as 30 days.
    if (month < 1 || month > 12) return 30;
    // tm_year counts from 1900. The last day of the month is its length, so February gives 29 in a
    // leap year and 28 otherwise.
    const std::chrono::year year(1900 + Clock::localTime(Clock::timeOfDay().seconds).tm_year);
    return static_cast<int>(unsigned{(year / month / std::chrono::last).day()});
}

// The base price holds until the make-ups used exceed a threshold, and each one beyond it adds a
// surcharge. With a threshold of 3, a base of 10 and a surcharge of 5, 2 used cost 10 and 5 used
// cost 20. The maximum with 0 keeps a small count from lowering the price, and 64 bits leave room
// for the product of two switch values.
std::int64_t makeUpPrice(int retroUsed) {
    const auto value = [](const char* key) { return std::int64_t{toInt(ServerSwitches::getValueByKey(key))}; };
    const auto dearer = std::max<std::int64_t>(0, retroUsed - value("RETROACTIVE_FREQUENCY_INCREASE"));
    return value("RETROACTIVE_DIAMOND") + dearer * value("RETROACTIVE_FREQUENCY_INCREASE_DIAMOND");
}

// A taken day shows its mark in place of the glow, while the VIP mark can go with either. Its
// value is part of the picture's name: 2 takes checkvip2.png.
class DailyCheckGoodView : public PrizeCell {
  public:
    DailyCheckGoodView(const DailyCheckData& day, bool isTaken) : PrizeCell("NormalFrame.png", day.awardProdId) {
        if (isTaken) {
            markTaken("havegetIcon.png", {1, 0});
        } else if (day.whetherFlash) {
            add(make<Actor>(loadSheet("gfx/Actor", "dongguang"), 0, Play::looping),
                {.at = {size().width / 2, size().height / 2}, .order = 2})
                .schedule<&Actor::updateAnimation>(0.01f);
        }
        if (day.vipValue > 0) addMark(fmt::format("checkvip{}.png", day.vipValue), {0, 1}, 2);
    }
};

}  // namespace

DailyCheckView::DailyCheckView()
    : QueueKeeper("DAILYCHECK_RECV_BUFFER_IDENTIFY", {.posts = false},
                  PopupFrame{.picture = "dailycheck_bg.png", .closeButton = {}, .folders = kCalendarFolders}),
      mSchedules(loadRows("Continuousloginaward.bin", kDailyCheckColumns)) {
    const ResPath pictures = images();
    const auto [width, height] = content().size();
    addButton({"ic_back_big_nor.png", "ic_back_big_nor_2.png"}, {.at = {width - 38, height - 38}},
              slot<&DailyCheckView::dismiss>(this));
    // The click changes nothing in the window; readSignResult() does that when the answer comes.
    mSign = &addButton({"check_btn_nor.png", "check_btn_sel.png", "check_btn_dis.png"}, {.at = {width / 2, 60}},
                       slot(this, [] { DailyManager::shared().signIn->send(SendablePack(5000, 5094)); }));
    mMakeUp = &addButton({"restro_bt.png", "restro_bt_sel.png", "restro_bt_dis.png"}, {.at = {width - 150, 60}},
                         slot<&DailyCheckView::askToMakeUp>(this));
    addButton("btn_help_nor.png", {.at = {100, 60}}, slot(this, [] {
                  make<HelpInfoPopView>(text("TXT_VIP_SING_HELP"), "txt_help.png", kWhite, 24.f)->show();
              }));
    mCalendar = &content().add(make<Node>(), {.at = {36, 116}});
    // Until the first answer mRetroAvailable is -1, so the make-up button starts disabled.
    freshCheckBtAndRetroBtState();

    on<&DailyCheckView::readCalendar>(5093);
    on<&DailyCheckView::readSignResult>(DailyManager::kSigned);
    on<&DailyCheckView::readMadeUpDay>(DailyManager::kMadeUp);
    DailyManager::shared().makeUp->onSilence(slot<&DailyCheckView::askAfterSilence>(this));
    // Sent last, when the readers for its answer are in place.
    SendablePack(5000, 5092).send();
}

void DailyCheckView::readCalendar(PackageUnit& in) {
    mSignedToday = in.readByte() != 0;
    mDayIndex = in.readByte();
    mCalendarMonth = in.readByte();
    // Has to come after the month is read and before readMakeUps(), which fills the cells of the
    // new grid.
    buildCalendar();
    readMakeUps(in);
}

void DailyCheckView::readSignResult(PackageUnit& in) {
    const bool isSigned = in.readByte() != 0;
    // The second byte tells whether the first one counts; at 0 the known state is kept.
    if (in.readByte() != 0) {
        mSignedToday = isSigned;
        fillCalendar();
    }
    freshCheckBtAndRetroBtState();
}

void DailyCheckView::readMadeUpDay(PackageUnit& in) {
    mDayIndex = in.readByte();
    readMakeUps(in);
}

void DailyCheckView::readMakeUps(PackageUnit& in) {
    // Skipping this byte without reading it would shift the two counts that follow.
    in.readByte();  // the number of sign-ins, which the cells show already
    // Read as signed, so that a byte of 255 arrives as -1, the value for an unknown count.
    mRetroAvailable = in.readSignedByte();
    mRetroUsed = in.readSignedByte();
    fillCalendar();
    freshCheckBtAndRetroBtState();
}

void DailyCheckView::buildCalendar() {
    constexpr int kColumns = 6, kLineHeight = 114;
    constexpr Size kView{690, 340};
    const ResPath pictures = images();
    const int days = daysOfMonth(mCalendarMonth);
    // The division rounds up to full rows: 31 days need (31 + 5) / 6 = 6 rows, which makes 684,
    // and 30 days need 5, which makes 570.
    const auto height = static_cast<float>((days + kColumns - 1) / kColumns * kLineHeight);
    const auto page = make<Node>();
    page->setSize({kView.width, height});
    mDays = &page->add(make<TiledContainer>(Tiles{days, kColumns, {106, 104}, {8, 8}}));
    // Pushes the grid to the top of the page, with any spare height left below it.
    mDays->setPosition({0, height - mDays->size().height});
    showDetailsOnTap(*mDays);
    mCalendar->removeChildren();
    mCalendar->add(make<ScrollViewWithBar>(kView, page, "checkSlot.png", "checkBar.png"));
}

void DailyCheckView::fillCalendar() {
    // The answer to a sign-in from an earlier window may come before the month is known.
    if (!mDays) return;
    const ResPath pictures = images();
    for (int day = 1; day <= mDays->cellCount(); ++day) {
        // With mDayIndex at 5, cells 1 to 4 are taken, and cell 5 joins them once today is signed.
        const bool isTaken = day < mDayIndex || (day == mDayIndex && mSignedToday);
        // The lowest bit picks the schedule: month 7 gives 1 for odd, month 8 gives 0 for even.
        mDays->addCell(make<DailyCheckGoodView>(getDailyDataByMonthAndDay(mCalendarMonth & 1, day), isTaken), 0,
                       day - 1);
    }
}

void DailyCheckView::freshCheckBtAndRetroBtState() {
    mSign->setEnabled(!mSignedToday);
    mMakeUp->setEnabled(mRetroAvailable > 0);
}

void DailyCheckView::askToMakeUp() {
    // While an earlier make-up is unanswered, mRetroUsed may be out of date and would give the
    // wrong price.
    if (DailyManager::shared().makeUp->isPending()) return;
    // The price is worked out when the question opens and travels with the consent, so makeUp()
    // can compare it.
    make<RetroDailyCheckView>(mRetroUsed, mRetroAvailable,
                              slot(this, [this, price = makeUpPrice(mRetroUsed)] { makeUp(price); }))
        ->show();
}

void DailyCheckView::makeUp(std::int64_t agreedPrice) {
    // A reply may have changed the counts while the question was open. If no day is left, nothing
    // is sent; if the price has moved, say from 10 to 15, the player is asked again.
    if (mRetroAvailable < 1) return;
    if (makeUpPrice(mRetroUsed) != agreedPrice) return askToMakeUp();
    DailyManager::shared().makeUp->send(SendablePack(5000, 5101));
}

// Without an answer it is unknown whether a day was made up and what the next one costs: the state is asked for again.
void DailyCheckView::askAfterSilence() {
    // Disables the make-up button until readMakeUps() brings fresh counts.
    mRetroAvailable = -1;
    freshCheckBtAndRetroBtState();
    SendablePack(5000, 5092).send();
}

DailyCheckData DailyCheckView::getDailyDataByMonthAndDay(int month, int day) const {
    // Searches from the end, so of several rows for the same day the last one wins. A day without
    // a row gets a default reward with all members at 0.
    const auto last = std::find_if(mSchedules.rbegin(), mSchedules.rend(),
                                   [=](const DailyCheckData& row) { return row.month == month && row.day == day; });
    return last == mSchedules.rend() ? DailyCheckData{} : *last;
}

RetroDailyCheckView::RetroDailyCheckView(int retroUsed, int retroAvailable, Callback<> onConfirmed)
    : FramedPopup({.size = {421, 267},
                   .picture = "retroActivity_bg.png",
                   .closeButton = "btn_back_small_nor.png",
                   .folders = kCalendarFolders}) {
    const ResPath pictures = images();
    const TextStyle style{.size = 17, .color = {200, 200, 200}};
    // With no day to make up the price reads 0.
    content().add(make<Label>(std::to_string(retroAvailable == 0 ? 0 : makeUpPrice(retroUsed)), style),
                  {.at = {125, 125}});
    content().add(make<Label>(std::to_string(retroAvailable), style), {.at = {300, 125}});
    // Closes first, because onConfirmed may open a new question of this kind when the price has
    // changed.
    addButton("retroSurebtn.png", {.at = {210, 55}}, slot(this, [this, onConfirmed] {
                  dismiss();
                  onConfirmed();
              }));
}

}  // namespace game
