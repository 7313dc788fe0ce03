#pragma once

#include <array>
#include <bitset>
#include <span>

#include "actors/players/Player.h"

namespace game {

struct Buff;

// The places of a figure's parts. The expression is the whole head; a suit stands for all from there on.
enum class Part { weapon, decoration, expression, hair, cloth, faceDecoration, headDress, glasses, suit };
inline constexpr std::size_t kPartCount = 9;

// The item in one place; sid 0 when there is none.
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

// What a figure has on, and which of it is shown. It starts as the player is, and changes nothing of him.
class Outfit {
  public:
    explicit Outfit(const Player& player);

    // Puts the item on in place of what was there. Nothing happens for one that isn't seen on a figure.
    void updatePlayerWear(const Prop& item);
    // Nobody is left without head, hair or clothes: those of his sex come back.
    void removePlayerWear(WearType type);
    void setShowPart(WearType type, bool shown);

    // Also of a hidden part.
    int partId(Part part) const { return mParts[part].sid; }
    // What is drawn. In a fight a buff may give him another figure.
    WornParts shownParts(const Buff* shapeshift = nullptr) const;

  private:
    void setBasicShowPart();
    void setWearInitShow(int hideFlags);

    bool mIsMale;
    WornParts mParts;
    std::bitset<kPartCount> mHidden;
};

// Whether the item is a head, hair or clothes that everybody of its sex has.
bool isBasicPart(int sid);

// The first of these buffs that turns a fighter into another figure; null when none does.
const Buff* getShapeshiftBuff(std::span<const int> buffSids);

}  // namespace game
