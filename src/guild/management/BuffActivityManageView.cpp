/*
 * Shows the activities of a table as rows in a scrolled list and brings them up to date with the
 * server's replies. The constructor builds a row for each table entry and then asks which
 * activities run; readRunning() passes each entry of the reply to the row with its sid, which
 * starts a countdown. When the countdown ends, the row goes back to idle without a new reply.
 * Starting goes through UnionManage, which also knows what is still pending.
 */
#include "guild/management/BuffActivityManageView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/management/BuffActivityConfig.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/CountdownLabel.h"

namespace game {

namespace {

constexpr const char* kActivityQueue = "UNION_BUFF_ACTIVITY_MANAGE_BUFFER_IDENTIFY";
constexpr Size kActivityList{799, 462};
constexpr float kActivityPitch = 76, kActivityGap = 6;

struct BuffActivity {
    int sid = 0, residueTime = 0, residueCount = 0;
};

// Pads only 0 to 9: 7 becomes "07", while 12 and negative numbers stay as they are.
std::string inTwoDigits(int number) {
    return (number >= 0 && number < 10 ? "0" : "") + std::to_string(number);
}

// The bottom picture is used from three rows on; with two, the second row gets the middle one.
const char* activityGround(std::size_t row, std::size_t rows) {
    if (row == 0) return "bg_buffmanage_item_top.png";
    return row + 1 == rows && rows >= 3 ? "bg_buffmanage_item_bottom.png" : "bg_buffmanage_item_middle.png";
}

}  // namespace

// One activity. It is idle, with the values of the table, until showRunning() puts in those of the
// server.
class BuffActivityRow : public Node {
  public:
    BuffActivityRow(const BuffActivityConfig& config, std::string_view ground, bool isChairman) : mConfig(config) {
        constexpr float kMiddle = 35;
        addPanel(*this, ground, {{}, {kActivityList.width, kActivityPitch - kActivityGap}});
        add(make<Sprite>(config.icon), {.at = {44, kMiddle}}).setScale(0.65f);
        add(make<Label>(text(config.discription), TextStyle{.box = {180, 0}, .align = Align::left}),
            {.at = {174, kMiddle}});
        // Minutes are not split into hours: 3725 seconds become "62 :05".
        const auto format = [](int seconds) { return inTwoDigits(seconds / 60) + " :" + inTwoDigits(seconds % 60); };
        mTime = &add(make<CountdownLabel>(TextStyle{}, format), {.at = {335, kMiddle}});
        mTime->setText(std::to_string(config.duration) + ": 00");
        mTime->onEnd(slot<&BuffActivityRow::showIdle>(this));
        mUses = &add(make<Label>(), {.at = {460, kMiddle}});
        showUses(config.canUseTimes);
        add(make<Label>(std::to_string(config.needWealth)), {.at = {580, kMiddle}});

        auto& menu = add(make<Menu>());
        // For other members the whole menu is disabled, not just the item, because showIdle() and
        // showRunning() switch the item without asking who the player is.
        menu.setEnabled(isChairman);
        mStart = &menu.addItem({isChairman ? "btn_v10_open_nor.png" : "btn_v10_open_dis.png", "btn_v10_open_dis.png",
                                "btn_v10_openning.png"},
                               {.at = {720, kMiddle}}, slot<&BuffActivityRow::start>(this));
    }

    // May be called again for an activity that already runs; the countdown then starts from the
    // newly received time.
    void showRunning(const BuffActivity& activity) {
        mTime->start(activity.residueTime);
        showUses(activity.residueCount);
        mStart->setEnabled(false);
    }

  private:
    // Called by the countdown at its end. The number of uses stays as the server last sent it.
    void showIdle() {
        mTime->setText(inTwoDigits(mConfig.duration) + ": 00");
        mStart->setEnabled(true);
    }
    void showUses(int uses) {
        mUses->setText(uses == BuffActivityConfig::kUnlimited ? text("TXT_TREA_UNION_BUFF_TIME_MAX")
                                                              : std::to_string(uses));
    }
    // Leaves the row as it is: the button is disabled and the countdown starts only when a reply
    // reaches showRunning().
    void start() {
        auto& guilds = UnionManage::shared();
        if (guilds.isPending(UnionManage::kActivities, mConfig.sid)) return;
        if (guilds.myUnion().wealth <= mConfig.needWealth) {
            return PopHintBaseView::showMessage(text("TXT_TREA_UNION_GOLD_NOT_OPEN"));
        }
        guilds.startActivity(mConfig.sid);
    }

    // A copy, since the table is local to the popup's constructor, while showIdle() and start()
    // need the values later.
    BuffActivityConfig mConfig;
    CountdownLabel* mTime;
    Label* mUses;
    MenuItem* mStart;
};

BuffActivityManageView::BuffActivityManageView()
    : QueueKeeper(kActivityQueue, {.interval = 0.5f, .posts = false},
                  PopupFrame{.picture = "bg_buffmange.png",
                             .closeButton = "btn_back_small_nor.png",
                             .folders = {"UI/Common", kUnionImages, "UI/Icon"}}) {
    const ResPath pictures = images();
    const auto configs = BuffActivityConfig::loadFromFile("UnionActivity.bin");
    const bool isChairman = UnionManage::shared().myUnion().heroName == ownPlayer().name;
    auto& scroll = content().add(make<ScrollView>(kActivityList), {.at = {20, 20}});
    // No gap follows the last row: seven rows take 76 * 7 - 6 = 526. Three would take only 222, so
    // the list's own height of 462 is used, and the rows still begin at its top.
    float top = std::max(kActivityPitch * static_cast<float>(configs.size()) - kActivityGap, kActivityList.height);
    scroll.content().setSize({kActivityList.width, top});
    for (const BuffActivityConfig& config : configs) {
        const auto row = make<BuffActivityRow>(config, activityGround(mRows.size(), configs.size()), isChairman);
        // Heights count from the bottom, so top moves down for each row. In a content of 526 the
        // first row is placed at 526 - 76 + 6 = 456 and, being 70 high, ends at the upper edge.
        top -= kActivityPitch;
        mRows[config.sid] = &scroll.content().add(row, {.at = {0, top + kActivityGap}});
    }
    scroll.setOffset(scroll.start());

    on<&BuffActivityManageView::readRunning>(UnionManage::kActivities);
    // Drops what came while no such popup was open: the remaining times in it are out of date.
    NetWork::shared().deleteAllUnitForBuf(kActivityQueue);
    // Sent last: the rows and the handler are in place by then, and emptying the queue can no
    // longer drop the answer.
    SendablePack(8000, 8063).send();
}

// Activities that the reply leaves out keep what their rows show.
void BuffActivityManageView::readRunning(PackageUnit& in) {
    const auto readActivity = [](PackageUnit& entry) {
        // The braces matter: they fix the order of the three reads, which the arguments of an
        // ordinary function call would not.
        return BuffActivity{entry.readSignedShort(), entry.readInt(), entry.readInt()};
    };
    for (const BuffActivity& activity : readList(in, in.readSignedShort(), readActivity)) {
        // Told for every entry, even one without a row, because UnionManage keeps activities
        // pending by their sid.
        UnionManage::shared().hearActivity(activity.sid);
        if (const auto row = mRows.find(activity.sid); row != mRows.end()) row->second->showRunning(activity);
    }
}

}  // namespace game
