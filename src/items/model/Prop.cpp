/*
 * Reads the fields that every item record starts with, and derives the remaining time and the
 * stack prices from them and the shared row.
 */
#include "items/model/Prop.h"

#include "core/Texts.h"
#include "items/model/Amounts.h"

namespace game {

namespace {

int priceOfStack(int price, int count) {
    // A count of 0 is priced as one piece: price 50 gives 50 for count 0 and 150 for count 3. The
    // product is formed in double, where two ints cannot overflow.
    return toAmount(static_cast<double>(price) * std::max(count, 1));
}

}  // namespace

bool Prop::readPropFromUnit(PackageUnit& in) {
    bound = in.readByte() != 0;
    count = in.readShort();
    remainTime = in.readInt();
    renewalType = in.readByte();
    // Replaces the value that a WearableProp took from its row.
    canRenewal = renewalType != 0;
    return !in.isCut();
}

std::string Prop::getRemainTime() const {
    constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
    if (remainTime < 0) return text("TXT_MAIL_BUY_GOODS_DEADLINE");
    if (isExpired()) return text("TXT_MENU_HAS_EXPIRED");
    if (remainTime >= kDay) return std::to_string(remainTime / kDay) + text("TXT_UNION_GUILD_DAY");
    if (remainTime >= kHour) return std::to_string(remainTime / kHour) + text("TXT_MENU_HOURS");
    return std::to_string(remainTime / kMinute) + text("TXT_MENU_MIN");
}

int Prop::getPrice() const {
    return priceOfStack(mRow->salePrice, count);
}

int Prop::getDepositPrice() const {
    return priceOfStack(mRow->deposit, count);
}

}  // namespace game
