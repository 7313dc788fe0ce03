#include "session/CommonManage.h"

#include <fmt/core.h>

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "core/SceneController.h"
#include "core/SceneSwitchSetManage.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr std::size_t kLongestLottery = 50;

// What the chat says when a figure of the own player changes.
struct Gain {
    OwnValue value;
    const char *won, *lost;
    int color = 0;
};
constexpr Gain kExperience{OwnValue::experience, "TXT_TASK_GET_EXP", ""};
constexpr Gain kGold{OwnValue::gold, "TXT_TASK_GET_MONEY", "TXT_TASK_XIAOHAIJINBI"};
constexpr Gain kGifts{OwnValue::gifts, "TXT_TASK_GET_GIFTS", "TXT_TASK_XIAOHEILIJIN", 4};
constexpr Gain kMedals{OwnValue::medals, "TXT_TASK_GET_MEDAL", "TXT_TASK_XIAOHAOXUZNAHGN", 5};
constexpr Gain kDiamonds{OwnValue::diamonds, "TXT_TASK_GET_ZUANSHI", "TXT_TASK_XIAOHAOZUANSHI", 8};
constexpr Gain kMerit{OwnValue::merit, "TXT_TASK_GET_GONGXUN", "TXT_TASK_GET_KOUCHUGONGXUN"};

// The parts of an award by their flags, in the order in which they come.
constexpr std::pair<int, const Gain*> kAwardFigures[] = {
    {4, &kExperience}, {2, &kGold}, {8, &kGifts}, {16, &kMedals}, {32, &kMerit}};
constexpr int kAwardItems = 1, kAwardContribution = 64;

void tellGain(const Gain& gain, int change) {
    if (change == 0) return;
    const auto amount = std::abs(std::int64_t{change});
    const std::string line = fill(text(change > 0 ? gain.won : gain.lost), {{"/d", amount}});
    owners().addSystemLine(gain.color ? fmt::format("<{} {}>", gain.color, line) : line);
}

// Returns the change.
int readChange(PackageUnit& in, OwnValue value) {
    const int change = in.readInt();
    owners().setValue(value, in.readInt(), change);
    return change;
}

HeldItem readAwardPlace(PackageUnit& in) {
    HeldItem item;
    item.container = in.readSignedByte();
    item.position = in.readSignedShort();
    item.sid = in.readInt();
    return item;
}

// In the login scene a message from the server ends the wait for its answer.
void endLoginWait() {
    if (SceneSwitchSetManage::shared().currentScene() == 0) LoadingPopView::hideLoading();
}

DailyLimit readLimit(PackageUnit& in) {
    DailyLimit limit;
    limit.isLimited = in.readByte() != 0;
    limit.remaining = in.readInt();
    limit.total = in.readInt();
    return limit;
}

}  // namespace

std::string DailyLimit::toText() const {
    return fill(text("TXT_VIP_TODAY_REMAINING_TIMES"), {{"%d", remaining}, {"%d", total}});
}

CommonManage::CommonManage() : Keeper("commonRecvBuffer", {.takesAll = true}) {
    gameLog.debug("************new CommonManage");
    on<&CommonManage::readRoomLeave>(129);
    on<&CommonManage::getHeroInfo>(5009);
    on<&CommonManage::readSignature>(5013);
    on<&CommonManage::getHeroEconomy>(5014);
    on<&CommonManage::getHeroExp>(5015);
    on<&CommonManage::parseUpLevel>(5016);
    on<&CommonManage::getAward>(5017);
    on<&CommonManage::getError>(5018);
    on<&CommonManage::getTips>(5019);
    on<&CommonManage::getBuff>(5021);
    on<&CommonManage::getNotice>(5023);
    on<&CommonManage::getLotteries>(5030);
    on<&CommonManage::getAwardRecords>(5032);
    on<&CommonManage::getHeroSinew>(5039);
    on<&CommonManage::readMerit>(5046);
    on<&CommonManage::readServerTime>(5049);
    on<&CommonManage::readAnnouncement>(5050);
    on<&CommonManage::readExpedition>(5209);
    on<&CommonManage::readSpeedAction>(5213);
    on<&CommonManage::readFavorInfo>(5216);
    on<&CommonManage::readFavor>(5219);
    on<&CommonManage::readFavors>(5220);
    on<&CommonManage::readSuitPieces>(8564);
    on<&CommonManage::readMonthCard>(8629);
    on<&CommonManage::readDailyLimits>(8747);
}

void CommonManage::reset() {
    popupsAllowed = false;
    isAnnouncementShown = false;
    isFirstHall = true;
    announcement.clear();
    award.items.clear();
    buffs.clear();
    lotteries = {};
    ServerSwitches::load();
}

void CommonManage::sendGetHeroInfo(int playerId, int extra) {
    SendablePack(5000, 5008).writeInt(playerId).writeInt(extra).send();
    viewedHero = {};
}

void CommonManage::sendAlterSignature(std::string_view signature) {
    SendablePack(5000, 5012).writeString(signature).send();
}

void CommonManage::sendEnterActivity(int activity) {
    SendablePack(2016, 225).writeByte(activity).send();
}
void CommonManage::sendGetBuff() {
    SendablePack(3012, 5020).send();
}
void CommonManage::sendGetAwardRecords(int list) {
    SendablePack(5000, 5031).writeByte(list).send();
}
void CommonManage::sendSetTitle(int title) {
    SendablePack(5000, 5080).writeShort(title).send();
}
void CommonManage::requestServerTime() {
    SendablePack(5000, 5048).send();
}

void CommonManage::sendEnterMall() {
    constexpr int kMallScene = 5;
    if (!owners().askForBagPassword()) requestScene(kMallScene);
}

const ActiveBuff* CommonManage::findBuff(int id) const {
    const auto found = std::ranges::find(buffs, id, &ActiveBuff::id);
    return found == buffs.end() ? nullptr : &*found;
}

const ActiveBuff* CommonManage::canUseBuff(int kind) const {
    const auto found = std::ranges::find_if(
        buffs, [kind](const ActiveBuff& buff) { return buff.id >= 4 && buff.id <= 9 && buff.id != kind; });
    return found == buffs.end() ? nullptr : &*found;
}

void CommonManage::readRoomLeave(PackageUnit& in) {
    leavingPlayer = in.readInt();
    roomOwner = in.readInt();
}

void CommonManage::getHeroInfo(PackageUnit& in) {
    viewedHero = readHeroProfile(in);
    if (viewedHero.id == owners().getSelfUid()) owners().setProfile(viewedHero);
}

void CommonManage::readSignature(PackageUnit& in) {
    signatureResult = in.readSignedByte();
    owners().setSignature(in.readString());
}

void CommonManage::getHeroEconomy(PackageUnit& in) {
    for (const Gain* gain : {&kGold, &kGifts, &kMedals, &kDiamonds}) tellGain(*gain, readChange(in, gain->value));
}

void CommonManage::getHeroExp(PackageUnit& in) {
    readChange(in, OwnValue::experience);
}
void CommonManage::getHeroSinew(PackageUnit& in) {
    readChange(in, OwnValue::stamina);
}
void CommonManage::parseUpLevel(PackageUnit& in) {
    owners().setValue(OwnValue::level, in.readSignedShort(), 0);
}

void CommonManage::readMerit(PackageUnit& in) {
    const int merit = in.readInt();
    owners().setValue(OwnValue::merit, merit, in.readInt());
}

void CommonManage::getAward(PackageUnit& in) {
    award = {.kind = in.readSignedByte(), .flags = in.readSignedByte()};
    for (const auto& [flag, gain] : kAwardFigures) {
        if (!(award.flags & flag)) continue;
        const int change = readChange(in, gain->value);
        if (change > 0 || gain == &kMerit) tellGain(*gain, change);
    }
    if (award.flags & kAwardItems) {
        const bool isWhole =
            readOwnedList(in, in.readSignedShort(), award.items, readAwardPlace, owners().readAwardItem);
        for (const auto& item : award.items) {
            owners().addSystemLine(fmt::format("{} <{} {}> x {}", text("TXT_PACKAGE_PROMPT_GET_GOODS"), item.color,
                                               item.name, item.count));
        }
        if (!isWhole) return;
    }
    if (award.flags & kAwardContribution) {
        const int points = in.readInt();
        if (points > 0) owners().addSystemLine(fill(text("TXT_TASK_GET_GONGXIANDU"), {{"/d", points}}));
    }
}

void CommonManage::getError(PackageUnit& in) {
    endLoginWait();
    PopHintBaseView::showMessage(in.readString());
}

void CommonManage::getTips(PackageUnit& in) {
    endLoginWait();
    AlertView::show({.message = in.readString()});
}

void CommonManage::getNotice(PackageUnit& in) {
    const std::string notice = in.readString();
    owners().addSystemLine(notice);
    PopHintBaseView::showMessage(notice, 0.5f);
}

void CommonManage::getBuff(PackageUnit& in) {
    buffs = readList(in, in.readSignedByte(), [](PackageUnit& packet) {
        ActiveBuff buff;
        buff.id = packet.readSignedShort();
        buff.time = packet.readString();
        buff.value = packet.readInt();
        return buff;
    });
    std::erase_if(buffs, [](const ActiveBuff& buff) { return !owners().isBuff(buff.id); });
}

void CommonManage::getLotteries(PackageUnit& in) {
    const std::size_t which = in.readByte();
    LuckyStarResult result{.flag = in.readByte() != 0};
    result.heroName = in.readString();
    result.propName = in.readString();
    if (which >= lotteries.size()) return;
    auto& list = lotteries[which];
    if (list.size() >= kLongestLottery) list.erase(list.begin());
    list.push_back(std::move(result));
}

void CommonManage::getAwardRecords(PackageUnit& in) {
    const std::size_t which = in.readByte();
    if (which >= lotteries.size()) return;
    lotteries[which] = readList(in, in.readSignedByte(), [](PackageUnit& packet) {
        LuckyStarResult result;
        result.heroName = packet.readString();
        result.propName = packet.readString();
        return result;
    });
}

void CommonManage::readServerTime(PackageUnit& in) {
    serverTime = {.text = in.readString(), .seconds = in.readInt(), .arrival = Clock::milliseconds()};
}

void CommonManage::readExpedition(PackageUnit& in) {
    const int sid = in.readInt();
    owners().setExpedition(sid, in.readInt());
    post("NSNOTIFY_Expedition_UPDATE_UI");
}

void CommonManage::readSpeedAction(PackageUnit& in) {
    const int sid = in.readInt();
    owners().setSpeedAction(sid, in.readByte() != 0);
}

void CommonManage::readFavorInfo(PackageUnit& in) {
    FavorInfo favor;
    favor.owned = readList(in, in.readInt(), &PackageUnit::readInt);
    favor.combined = readList(in, in.readInt(), &PackageUnit::readInt);
    for (int* value : {&favor.firstPoints, &favor.secondPoints, &favor.used, &favor.usedCombination}) {
        *value = in.readInt();
    }
    owners().setValue(OwnValue::favor, favor.usedCombination, 0);
    owners().setFavorInfo(favor);
    post("CMD_RES_FAVOR_INFO");
}

// The views treat a favor that a player has won like the whole list.
void CommonManage::readFavor(PackageUnit& in) {
    const int player = in.readInt();
    const int favor = in.readInt();
    if (favor == 0) return;
    favors[player] = favor;
    setLastCommand(5220);
}

void CommonManage::readFavors(PackageUnit& in) {
    favors = readNumbers(in, in.readInt(), &PackageUnit::readInt);
}
void CommonManage::readSuitPieces(PackageUnit& in) {
    suitPieces = readNumbers(in, in.readInt(), &PackageUnit::readInt);
}
void CommonManage::readMonthCard(PackageUnit& in) {
    owners().setMonthCard(in.readByte() == 1);
}

void CommonManage::readDailyLimits(PackageUnit& in) {
    for (DailyLimit* limit : {&strengthening, &refining, &skillRefining}) *limit = readLimit(in);
}

}  // namespace game
