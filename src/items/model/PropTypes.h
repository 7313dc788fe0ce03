#pragma once

#include <string>
#include <string_view>

namespace game {

// Packets hold the numbers of these enumerations. Tables hold their names, in small letters or capitals.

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

// Where an item is worn; also the position of its slot among the worn items.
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

// An item's needSex is the sex of the players who may wear it (0: female, 1: male), or this when all may.
inline constexpr int kAnySex = 2;

void readCell(std::string_view cell, PropType& type);
void readCell(std::string_view cell, WearType& type);
void readCell(std::string_view cell, SuitAttributeType& type);
void readCell(std::string_view cell, BuyType& type);

// The price for having an item for this number of days.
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
