#pragma once

#include <array>

#include "actors/looks/Outfit.h"
#include "ui/animation/Actor.h"

namespace game {

// Each part has two sheets: one for fighters, and a large one (`ui`) for rooms and windows.
enum class DollStyle { battle, ui };

// A figure of animated parts that lie on one another. All figures with the same part share its sheet. The doll does not
// move by itself: its owner calls updateAnimation().
class PaperDoll : public Node {
  public:
    explicit PaperDoll(DollStyle style);

    // When a part changes, all parts start their animation anew, so that they move together.
    void show(const WornParts& parts);
    // Null when nothing is drawn for this part.
    const Actor* part(Part part) const { return mParts[static_cast<std::size_t>(part)].actor; }

    // Starts this animation for all parts of a fighter. In the large style each part plays the animation that its item
    // names.
    void setAnimation(int animation, Play play);
    void updateAnimation();
    // Whether the animation of the suit has ended or, without a suit, that of the clothes.
    bool isAnimEnd() const;
    // The same, but also true when that animation can never end.
    bool isAnimOver() const;
    // Moves the part in front of all others, or back to its place.
    void raisePart(Part part, bool raised);
    void setPartVisible(Part part, bool visible);

    const ActorPose& pose() const { return mPose; }
    void setPose(const ActorPose& pose);

  protected:
    // A drawing order for the large style: above the body, below the weapon.
    static constexpr int kOverBody = 9;

  private:
    struct Shown {
        int sid = 0, resource = 0, uiAnimation = 0;
        Actor* actor = nullptr;
    };

    // Returns whether anything has changed.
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
