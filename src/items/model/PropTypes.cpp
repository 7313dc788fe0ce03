/*
 * Turns cells of the tables into enumeration values and prices, and turns prices and qualities
 * into what the player sees. The readCell overloads for enumerations each hold a list of names and
 * leave the search to valueNamed, which also supplies the fallback when a cell matches nothing.
 * Both functions about quality go through qualityOf, so a name and its frame come from the same
 * entry. A bad cell is not reported; the caller gets a default value instead.
 */
#include "items/model/PropTypes.h"

#include <iterator>
#include <utility>

#include "core/Strings.h"
#include "core/Texts.h"

namespace game {

namespace {

// Compares a capitalised copy of the cell with the names one after the other, so "hat" and "HAT"
// both give WearType::hat. The names in the lists therefore have to be in capitals. An empty or
// unknown cell gives `otherwise`.
template <class Value, std::size_t Count>
Value valueNamed(std::string_view cell, const std::pair<const char*, Value> (&names)[Count], Value otherwise) {
    const std::string wanted = _my_strupr(std::string(cell));
    for (const auto& [name, value] : names) {
        if (wanted == name) return value;
    }
    return otherwise;
}

struct Quality {
    const char *textKey, *frame;
};

// Qualities count from 1 and the array from 0, so quality 4 reads index 3, the blue frame. Quality
// 0 and numbers outside 1 to 6 fall back to the first entry, which keeps the index inside the
// array.
const Quality& qualityOf(int quality) {
    // Static, because the function returns a reference into the array.
    static constexpr Quality kQualities[] = {
        {"TXT_MALL_GENERAL", "pack_box_gray.png"},     {"TXT_MALL_WELL", "pack_box_white.png"},
        {"TXT_MALL_FINE", "pack_box_green.png"},       {"TXT_MALL_RARE", "pack_box_blue.png"},
        {"TXT_MALL_EXCELLENT", "pack_box_purple.png"}, {"TXT_MALL_LEGEND", "pack_box_orange.png"}};
    return kQualities[quality >= 1 && quality <= std::ssize(kQualities) ? quality - 1 : 0];
}

}  // namespace

void readCell(std::string_view cell, PropType& type) {
    using enum PropType;
    static constexpr std::pair<const char*, PropType> kNames[] = {{"WEAR", wear},
                                                                  {"STRENGTHEN", strengthen},
                                                                  {"SOULSTONE", soulStone},
                                                                  {"ACTIVITY", activity},
                                                                  {"PROP", prop},
                                                                  {"UNION_CREATE_CARD", unionCreateCard},
                                                                  {"DOUBLE_EXP_CARD", doubleExpCard},
                                                                  {"SUIT_UP_STONE", suitUpStone},
                                                                  {"SUIT_CHANGE_STONE", suitChangeStone},
                                                                  {"PET_PROP", petProp},
                                                                  {"PET_WEAR", petWear}};
    // An unknown kind becomes a plain prop.
    type = valueNamed(cell, kNames, prop);
}

void readCell(std::string_view cell, WearType& type) {
    using enum WearType;
    static constexpr std::pair<const char*, WearType> kNames[] = {{"HAT", hat},
                                                                  {"CLOTHE", clothe},
                                                                  {"WEAPON", weapon},
                                                                  {"DEPUTY_WEAPON", deputyWeapon},
                                                                  {"HAIR_STYLE", hairStyle},
                                                                  {"GLASSES", glasses},
                                                                  {"EXPRESSION", expression},
                                                                  {"FACE", face},
                                                                  {"SUIT", suit},
                                                                  {"WING", wing},
                                                                  {"BUBBLE", bubble},
                                                                  {"RING", ring},
                                                                  {"NECKLACE", necklace},
                                                                  {"AID", aid},
                                                                  {"PET", pet},
                                                                  {"PET_WEAPON", petWeapon},
                                                                  {"PET_DEPUTY_WEAPON", petDeputyWeapon},
                                                                  {"PET_AID", petAid},
                                                                  {"COMMON", common}};
    // An unknown name becomes hat, not common; common is reached only through its own name.
    type = valueNamed(cell, kNames, hat);
}

void readCell(std::string_view cell, SuitAttributeType& type) {
    using enum SuitAttributeType;
    static constexpr std::pair<const char*, SuitAttributeType> kNames[] = {
        {"SUN", sun}, {"MOON", moon}, {"STAR", star}, {"WATER", water}, {"FIRE", fire}, {"ELEC", elec}, {"DARK", dark}};
    // The fallback, sun, is also the value that a SuitAttribute starts with.
    type = valueNamed(cell, kNames, sun);
}

void readCell(std::string_view cell, BuyType& type) {
    using enum BuyType;
    // GIFTS_POINT stands for two currencies at once: its value 10 is the bits of gifts (2) and
    // point (8) together.
    static constexpr std::pair<const char*, BuyType> kNames[] = {{"GOLD", gold},
                                                                 {"GIFTS", gifts},
                                                                 {"MEDAL", medal},
                                                                 {"POINT", point},
                                                                 {"GIFTS_POINT", giftsOrPoint},
                                                                 {"ACTIVITY_POINT", activityPoint},
                                                                 {"CONTRIBUTION", contribution},
                                                                 {"FEAT", feat}};
    type = valueNamed(cell, kNames, gold);
}

// Exactly 365 days are told as one year. Other numbers are told in days, so 30 and 730 both use
// the day text. kForEver is -1, no count of days, and must not reach that text.
std::string Price::timeToString() const {
    constexpr int kYear = 365;
    if (days == kForEver) return text("TXT_MALL_DEADLINE_FOREVER");
    if (days == kYear) return fill(text("TXT_MALL_TIPS_GOODS_DEADLINE_YEAR"), {{"/s", 1}});
    return fill(text("TXT_MALL_DEADLINE_DAY"), {{"/d", days}});
}

// The cell holds the value and then the days, so "500;7" is 500 for 7 days. With fewer than two
// parts the price becomes 0 for 0 days; parts after the second are ignored.
void readCell(std::string_view cell, Price& price) {
    const auto parts = splitString(cell, ";");
    price = parts.size() < 2 ? Price{} : Price{toInt(parts[0]), toInt(parts[1])};
}

const std::string& colorToString(int quality) {
    return text(qualityOf(quality).textKey);
}

// The result points to a string literal, so it stays valid and the caller must not free it.
const char* qualityBgImageName(int quality) {
    return qualityOf(quality).frame;
}

}  // namespace game
