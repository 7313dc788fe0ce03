#pragma once

#include <array>

#include "actors/looks/Outfit.h"
#include "ui/animation/Actor.h"

namespace game {

// Each part has two sheets: a fighter's, and the large one of rooms and windows.
enum class DollStyle { battle, ui };

// A stack of animated parts. All who wear a part share its sheet. It has no time of its own.
class PaperDoll : public Node {
  public:
    explicit PaperDoll(DollStyle style);

    // When a part changes, all start anew, so that they move together.
    void show(const WornParts& parts);
    // Null when nothing is drawn there.
    const Actor* part(Part part) const { return mParts[static_cast<std::size_t>(part)].actor; }

    // The same for all parts of a fighter. Those of the large style loop the one that their item names.
    void setAnimation(int animation, Play play);
    void updateAnimation();
    // That of the suit or, without one, of the clothes.
    bool isAnimEnd() const;
    // Or it can never end.
    bool isAnimOver() const;
    // In front of all other parts, or back in its place.
    void raisePart(Part part, bool raised);
    void setPartVisible(Part part, bool visible);

    const ActorPose& pose() const { return mPose; }
    void setPose(const ActorPose& pose);

  protected:
    // In the large style: above the body, below the weapon.
    static constexpr int kOverBody = 9;

  private:
    struct Shown {
        int sid = 0, resource = 0, uiAnimation = 0;
        Actor* actor = nullptr;
    };

    // Whether anything changed.
    bool showPart(Part part, const WornPart& worn);
    void restart();
    const Actor* body() const { return part(Part::suit) ? part(Part::suit) : part(Part::cloth); }

    DollStyle mStyle;
    std::array<Shown, kPartCount> mParts;
    int mAnimation = 0;
    Play mPlay = Play::looping;
    ActorPose mPose;
};

}  // namespace game
