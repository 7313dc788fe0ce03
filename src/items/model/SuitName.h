#pragma once

#include <string>

namespace game {

class Prop;
class SoulStone;

// The item itself if it is one, or the one that is set in it; else null.
const SoulStone* soulStoneOf(const Prop& item);

// The panels say nothing of the sun's suit; only the item menu's card names it.
enum class SunSuit { hidden, shown };
bool hasSuit(const SoulStone& stone, SunSuit sun = SunSuit::hidden);

// "Star Staff(MoonLv2)"; without a suit the name alone.
std::string nameWithSuit(const Prop& item, SunSuit sun = SunSuit::hidden);

}  // namespace game
