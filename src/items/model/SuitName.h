#pragma once

#include <string>

namespace game {

class Prop;
class SoulStone;

// The soul stone that is set in the item, or the item itself if it is a soul stone; else null.
const SoulStone* soulStoneOf(const Prop& item);

// Only the card beside the item menu names a suit of the sun; everywhere else it is left out.
enum class SunSuit { hidden, shown };
bool hasSuit(const SoulStone& stone, SunSuit sun = SunSuit::hidden);

// "Star Staff(MoonLv2)"; without a suit the name alone.
std::string nameWithSuit(const Prop& item, SunSuit sun = SunSuit::hidden);

}  // namespace game
