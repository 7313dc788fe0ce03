#pragma once

#include <array>
#include <bitset>
#include <span>

#include "actors/players/Player.h"

namespace game {

struct Buff;

// The parts of a figure. The expression is the whole head. A suit replaces the expression and all parts after it.
enum class Part { weapon, decoration, expression, hair, cloth, faceDecoration, headDress, glasses, suit };
inline constexpr std::size_t kPartCount = 9;

// The item that is worn as one part; sid 0 when there is none.
struct WornPart {
    int sid = 0;
    WearLook look;
};

class WornParts {
  public:
    WornPart& operator[](Part part) { return mParts[static_cast<std::size_t>(part)]; }
    const WornPart& operator[](Part part) const { return mParts[static_cast<std::size_t>(part)]; }

  private:
    std::array<WornPart, kPartCount> mParts;
};

// What a figure wears, and which parts of that are shown. An outfit starts with what the player wears. Changes of the
// outfit do not change the player.
class Outfit {
  public:
    explicit Outfit(const Player& player);

    // Puts the item on, in place of the one that was worn there. An item that a figure does not show changes nothing.
    void updatePlayerWear(const Prop& item);
    // Takes the item off. A figure without head, hair or clothes gets the basic ones for the player's sex.
    void removePlayerWear(WearType type);
    void setShowPart(WearType type, bool shown);

    // The sid of the item that is worn as this part, even when the part is hidden.
    int partId(Part part) const { return mParts[part].sid; }
    // The parts that are drawn. In a fight a buff may turn the player into another figure.
    WornParts shownParts(const Buff* shapeshift = nullptr) const;

  private:
    void setBasicShowPart();
    void setWearInitShow(int hideFlags);

    bool mIsMale;
    WornParts mParts;
    std::bitset<kPartCount> mHidden;
};

// Whether the item is the head, the hair or the clothes that a player without such an item gets.
bool isBasicPart(int sid);

// The first of these buffs that turns a fighter into another figure; null when none does.
const Buff* getShapeshiftBuff(std::span<const int> buffSids);

}  // namespace game
