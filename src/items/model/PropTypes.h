#pragma once

#include <string>
#include <string_view>

namespace game {

// The numbers of these enumerations are those of packets. Tables name them, in any case.

enum class PropType {
    wear,
    strengthen,
    soulStone,
    activity,
    prop = 5,
    unionCreateCard,
    doubleExpCard,
    suitUpStone,
    suitChangeStone,
    petProp,
    petWear
};

// Where something is worn; also its position among the worn items.
enum class WearType {
    common = -1,
    hat,
    clothe,
    weapon,
    deputyWeapon,
    hairStyle,
    glasses,
    expression,
    face,
    suit,
    wing,
    bubble,
    ring,
    necklace,
    aid,
    pet,
    petWeapon,
    petDeputyWeapon,
    petAid
};

enum class SuitAttributeType { sun, moon, star, water, fire, elec, dark };

// Currencies, as bits. Diamonds are called points.
enum class BuyType {
    gold = 1,
    gifts = 2,
    medal = 4,
    point = 8,
    giftsOrPoint = 10,
    activityPoint = 16,
    contribution = 32,
    feat = 64
};

// The containers that items are held in.
enum class PackType { items, equipment, depositBox, worn, pet, petWear };

// Who may wear something is a player's sex (0: female, 1: male) or this.
inline constexpr int kAnySex = 2;

void readCell(std::string_view cell, PropType& type);
void readCell(std::string_view cell, WearType& type);
void readCell(std::string_view cell, SuitAttributeType& type);
void readCell(std::string_view cell, BuyType& type);

// What something costs for so many days.
struct Price {
    static constexpr int kForEver = -1;

    int value = 0, days = 0;

    std::string timeToString() const;
};
void readCell(std::string_view cell, Price& price);

// The name and the frame of a quality, from 0 to 6; its colour is Utils::goodsLevelToColor.
const std::string& colorToString(int quality);
const char* qualityBgImageName(int quality);

}  // namespace game
