/*
 * Turns server replies into state that the views can read. The constructor binds command numbers
 * to handlers, which store what they read in the members here or in the own player's record, or
 * pass the packet on to another class. Helpers read a change together with the new amount and post
 * a chat line about it. Fields have no names in a packet, so the order of the reads is the format:
 * moving one shifts the meaning of those after it.
 */
#include "session/CommonManage.h"

#include <fmt/core.h>

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "actors/players/ActiveBuffs.h"
#include "actors/players/Favors.h"
#include "actors/players/PlayerManage.h"
#include "actors/players/PlayerRecords.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "items/model/PropManage.h"
#include "items/pets/Pet.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr std::size_t kLongestLottery = 50;

// What the chat says when the own player's gold, experience or the like has changed: text keys and a colour's number.
struct Gain {
    const char *won, *lost;
    // 0 leaves the line without a colour tag.
    int color = 0;
};
// An empty `lost` has no text for a loss, so such a gain goes through tellGain(), never directly
// through tellChange().
constexpr Gain kExperience{"TXT_TASK_GET_EXP", ""};
constexpr Gain kGold{"TXT_TASK_GET_MONEY", "TXT_TASK_XIAOHAIJINBI"};
constexpr Gain kGifts{"TXT_TASK_GET_GIFTS", "TXT_TASK_XIAOHEILIJIN", 4};
constexpr Gain kMedals{"TXT_TASK_GET_MEDAL", "TXT_TASK_XIAOHAOXUZNAHGN", 5};
constexpr Gain kDiamonds{"TXT_TASK_GET_ZUANSHI", "TXT_TASK_XIAOHAOZUANSHI", 8};
constexpr Gain kMerit{"TXT_TASK_GET_GONGXUN", "TXT_TASK_GET_KOUCHUGONGXUN"};
constexpr Gain kContribution{"TXT_TASK_GET_GONGXIANDU", ""};

// The parts that an award may have, as the bits of Award::flags.
enum AwardPart {
    // Parts can be combined: flags of 6 mean gold and experience. The bits don't give the order in
    // the packet; getAward() does.
    kAwardItems = 1,
    kAwardGold = 2,
    kAwardExperience = 4,
    kAwardGifts = 8,
    kAwardMedals = 16,
    kAwardMerit = 32,
    kAwardContribution = 64
};

void addSystemLine(std::string line) {
    post(CommonManage::kSystemChatLine, box(std::move(line)));
}

void tellChange(const Gain& gain, int change) {
    if (change == 0) return;
    // Widened before std::abs, because the positive counterpart of the smallest int doesn't fit
    // into an int.
    const auto amount = std::abs(std::int64_t{change});
    const std::string line = fill(text(change > 0 ? gain.won : gain.lost), {{"/d", amount}});
    // With a colour of 4 the line becomes "<4 ...>", the text standing in place of the dots.
    addSystemLine(gain.color ? fmt::format("<{} {}>", gain.color, line) : line);
}

void tellGain(const Gain& gain, int change) {
    if (change > 0) tellChange(gain, change);
}

// Leaves the amount as it is when the packet ends before it: a missing number reads as -1.
void readFigure(PackageUnit& in, int& figure, int (PackageUnit::*read)() = &PackageUnit::readInt) {
    figure = readWhole(in, read).value_or(figure);
}

// Both read a change and the new amount, and return the change.
int readChange(PackageUnit& in, int& amount) {
    const int change = in.readInt();
    readFigure(in, amount);
    // In a cut packet the change can't be relied on. Returning 0 keeps tellChange() silent, in
    // step with the amount, which readFigure() has left alone.
    return in.isCut() ? 0 : change;
}
int readChange(PackageUnit& in, Purse& purse) {
    // The purse remembers the change too, so a cut packet sets it to 0.
    return purse.change = readChange(in, purse.amount);
}

// Null when the item can't be read. For a pet an award has only the sid, and none of the pet's own data.
Ref<PackageProp> readAwardSlot(PackageUnit& in) {
    const auto pack = static_cast<PackType>(in.readSignedByte());
    const int position = in.readSignedShort();
    const int sid = in.readInt();
    // A sid that belongs to no pet goes to readHeldProp(), which takes the item's remaining fields
    // from the packet. If it gives null, so does this function, and readAwardItems() stops.
    const Pet* pet = PropManage::shared().find<Pet>(sid);
    const Ref<Prop> item = pet ? pet->copy() : readHeldProp(in, sid);
    return item ? make<PackageProp>(pack, position, item) : nullptr;
}

// In the login scene a message from the server takes the place of the answer that the player waits for.
void endLoginWait() {
    if (SceneSwitchSetManage::shared().currentScene() == kLoginScene) LoadingPopView::hideLoading();
}

DailyLimit readLimit(PackageUnit& in) {
    DailyLimit limit;
    limit.isLimited = in.readByte() != 0;
    limit.remaining = in.readInt();
    limit.total = in.readInt();
    return limit;
}

std::tuple<DailyLimit, DailyLimit, DailyLimit> readLimits(PackageUnit& in) {
    // The braces matter: they evaluate from left to right, so the limits are read in the packet's
    // order. Arguments of an ordinary function call would have no fixed order. readServerTime()
    // and readFavor() rely on the same rule.
    return {readLimit(in), readLimit(in), readLimit(in)};
}

ServerTime readServerTime(PackageUnit& in) {
    // The arrival lets ServerTime::now() go on counting: 1000 seconds that arrived at 5000 ms read
    // as 1003 when the clock shows 8000 ms.
    return {.text = in.readString(), .seconds = in.readInt(), .arrival = Clock::milliseconds()};
}

std::pair<int, int> readFavor(PackageUnit& in) {
    return {in.readInt(), in.readInt()};
}

}  // namespace

std::string DailyLimit::toText() const {
    return fill(text("TXT_VIP_TODAY_REMAINING_TIMES"), {{"%d", remaining}, {"%d", total}});
}

CommonManage::CommonManage() : Keeper(kQueue, {.takesAll = true}) {
    gameLog.debug("************new CommonManage");
    // A handler with a reader as second argument receives the decoded value; the others get the
    // packet and read it themselves.
    on<&CommonManage::noteDeparture, readDeparture>(kRoomLeft);
    on<&CommonManage::getHeroInfo>(kHeroInfo);
    on<&CommonManage::readSignature>(kSignature);
    on<&CommonManage::getHeroEconomy>(kPurses);
    on<&CommonManage::getHeroExp>(5015);
    on<&CommonManage::parseUpLevel>(kLevelUp);
    on<&CommonManage::getAward>(kAward);
    on<&CommonManage::getError>(kError);
    on<&CommonManage::getTips>(kTip);
    on<&CommonManage::getBuff>(kBuffs);
    on<&CommonManage::showNotice, &PackageUnit::readString>(5023);
    on<&CommonManage::getLotteries>(kLotteries);
    on<&CommonManage::getAwardRecords>(kAwardRecords);
    on<&CommonManage::getHeroSinew>(5039);
    on<&CommonManage::readMerit>(kMeritChanged);
    on<&CommonManage::setServerTime, readServerTime>(5049);
    on<&CommonManage::setAnnouncement, &PackageUnit::readString>(kAnnouncement);
    on<&CommonManage::readFavorInfo>(kFavorInfo);
    on<&CommonManage::addFavor, readFavor>(5219);
    on<&CommonManage::readFavors>(kFavors);
    on<&CommonManage::readSuitPieces>(8564);
    on<&CommonManage::setDailyLimits, readLimits>(8747);
}

// Resets only what is named here. Other members, such as serverId, favors and the daily limits,
// keep their values until something else sets them.
void CommonManage::reset() {
    popupsAllowed = false;
    isAnnouncementShown = false;
    isFirstHall = true;
    announcement.clear();
    award.items.clear();
    ActiveBuffs::release();
    lotteries = {};
    ServerSwitches::load();
}

void CommonManage::sendGetHeroInfo(int playerId, int extra) {
    SendablePack(5000, 5008).writeInt(playerId).writeInt(extra).send();
    // Until getHeroInfo() takes the answer, viewedHero is a fresh Player without the profile, and
    // not the one viewed before.
    viewedHero = make<Player>();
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

void CommonManage::getHeroInfo(PackageUnit& in) {
    viewedHero = make<Player>();
    readHeroProfile(*viewedHero, in);
    // The first pass reads into a separate object, because only then is it known whose profile
    // this is and whether it is complete. A stranger's profile or a cut packet thus never touches
    // the own record.
    if (viewedHero->uid != ownPlayer().uid || in.isCut()) return;
    // The own record has much that a profile doesn't carry. It stays, and gets what the profile says.
    in.rewind();
    readHeroProfile(ownPlayer(), in);
}

void CommonManage::readSignature(PackageUnit& in) {
    signatureResult = in.readSignedByte();
    // A refusal need not repeat the signature.
    std::string& signature = ownPlayer().signature;
    signature = readWhole(in, &PackageUnit::readString).value_or(signature);
}

void CommonManage::getHeroEconomy(PackageUnit& in) {
    Player& self = ownPlayer();
    // Gains and losses are both told. A change of -200 with a new amount of 800 sets the gold to
    // 800 and posts the `lost` text with 200. A change of 0 still updates the amount, but says
    // nothing.
    tellChange(kGold, readChange(in, self.gold));
    tellChange(kGifts, readChange(in, self.gifts));
    tellChange(kMedals, readChange(in, self.medals));
    tellChange(kDiamonds, readChange(in, self.diamonds));
}

void CommonManage::getHeroExp(PackageUnit& in) {
    // The change is read to get to the amount behind it, and no chat line follows.
    readChange(in, ownPlayer().experience);
}
void CommonManage::getHeroSinew(PackageUnit& in) {
    readChange(in, ownPlayer().stamina);
}
void CommonManage::parseUpLevel(PackageUnit& in) {
    // The level is a signed short in the packet, so readFigure()'s default of readInt would not
    // fit.
    readFigure(in, ownPlayer().level, &PackageUnit::readSignedShort);
}

void CommonManage::readMerit(PackageUnit& in) {
    // Here the new amount comes before the change, the reverse of what readChange() expects.
    readFigure(in, ownPlayer().merit);
    in.readInt();  // by how much it has changed: not used
}

void CommonManage::getAward(PackageUnit& in) {
    // A new Award replaces the old one, which also drops the items of the previous award.
    award = {.kind = in.readSignedByte(), .flags = in.readSignedByte()};
    Player& self = ownPlayer();
    // A part whose bit is missing takes no room in the packet. Flags of 6 therefore mean
    // experience's change and amount, followed at once by those of gold. Keep these lines in this
    // order.
    if (award.flags & kAwardExperience) tellGain(kExperience, readChange(in, self.experience));
    if (award.flags & kAwardGold) tellGain(kGold, readChange(in, self.gold));
    if (award.flags & kAwardGifts) tellGain(kGifts, readChange(in, self.gifts));
    if (award.flags & kAwardMedals) tellGain(kMedals, readChange(in, self.medals));
    // Unlike the parts above, merit may also go down with a message, hence tellChange().
    if (award.flags & kAwardMerit) tellChange(kMerit, readChange(in, self.merit));
    if ((award.flags & kAwardItems) && !readAwardItems(in)) return;
    if (award.flags & kAwardContribution) tellGain(kContribution, in.readInt());
}

// False when an item can't be read: nobody knows where the next field begins then.
bool CommonManage::readAwardItems(PackageUnit& in) {
    // A count of 0 or less, such as the -1 of a packet that has ended, skips the loop and counts
    // as success.
    for (int left = in.readSignedShort(); left > 0; --left) {
        const auto slot = readAwardSlot(in);
        // Items read before this one stay in the award, and their chat lines have been posted
        // already.
        if (!slot) return false;
        award.items.push_back(slot);
        const Prop& item = *slot->prop;
        addSystemLine(fmt::format("{} <{} {}> x {}", text("TXT_PACKAGE_PROMPT_GET_GOODS"), item.getColor(), item.name(),
                                  item.count));
    }
    return true;
}

void CommonManage::getError(PackageUnit& in) {
    endLoginWait();
    PopHintBaseView::showMessage(in.readString());
}

void CommonManage::getTips(PackageUnit& in) {
    endLoginWait();
    AlertView::show({.message = in.readString()});
}

void CommonManage::showNotice(const std::string& notice) {
    addSystemLine(notice);
    PopHintBaseView::showMessage(notice, 0.5f);
}

void CommonManage::getBuff(PackageUnit& in) {
    ActiveBuffs::shared().getBuff(in);
}

void CommonManage::getLotteries(PackageUnit& in) {
    // Being unsigned, a negative number would turn into a huge one, so the single comparison with
    // size() below rejects it as well.
    const std::size_t which = in.readByte();
    LuckyStarResult result{.flag = in.readByte() != 0};
    result.heroName = in.readString();
    result.propName = in.readString();
    // Checked after all fields are read, so that a half-read entry never gets into a list.
    if (which >= lotteries.size() || in.isCut()) return;
    auto& list = lotteries[which];
    // The oldest entry stands in front and makes room: a list of 50 loses its first and is 50 long
    // again after the push.
    if (list.size() >= kLongestLottery) list.erase(list.begin());
    list.push_back(std::move(result));
}

void CommonManage::getAwardRecords(PackageUnit& in) {
    const std::size_t which = in.readByte();
    if (which >= lotteries.size()) return;
    // Replaces the whole list, whereas getLotteries() appends one entry. These entries carry no
    // flag in the packet, so `flag` keeps its default of true.
    lotteries[which] = readList(in, in.readSignedByte(), [](PackageUnit& packet) {
        LuckyStarResult result;
        result.heroName = packet.readString();
        result.propName = packet.readString();
        return result;
    });
}

void CommonManage::readFavorInfo(PackageUnit& in) {
    FavorCtrl::shared().readFavorInfo(in);
}

// Views refresh when the whole list of favors has come (kFavors). A single new favor is reported as the same reply.
void CommonManage::addFavor(const std::pair<int, int>& favor) {
    // A favor of 0 neither makes an entry nor gets reported as kFavors.
    if (favor.second == 0) return;
    favors[favor.first] = favor.second;
    setLastCommand(kFavors);
}

void CommonManage::readFavors(PackageUnit& in) {
    // The new map takes the place of the old one, so a uid that the reply leaves out is gone
    // afterwards.
    favors = readNumbers(in, in.readInt(), &PackageUnit::readInt);
}
void CommonManage::readSuitPieces(PackageUnit& in) {
    suitPieces = readNumbers(in, in.readInt(), &PackageUnit::readInt);
}

void CommonManage::setDailyLimits(const std::tuple<DailyLimit, DailyLimit, DailyLimit>& limits) {
    // The order has to match that of readLimits(): all three have the same type, so the compiler
    // would not notice a swap.
    std::tie(strengthening, refining, skillRefining) = limits;
}

}  // namespace game
