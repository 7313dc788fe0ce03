#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Node.h"

namespace game {

class Actor;
class Battlefield;
class Player;

// What goes before an ultimate shot: a banner flares up at the shooter, then a band crosses the darkened map with his
// figure and the name of his weapon's skill. The show also ends when its sheets are missing or damaged.
class RageShow : public Node {
  public:
    explicit RageShow(Battlefield& field);

    // Takes the place of a show that still runs, whose end is then not told. The shooter may be null.
    void addAndStartUniqueSkill(const Player* shooter, int bulletSid, std::function<void()> ended);
    void stopAndRemoveQuniqueSkill();
    bool isRunning() const { return isVisible(); }
    bool showsFigure() const { return isRunning() && mPhase != Phase::bannerIn; }

    void updateUniqueSkillEft();
    // The shooter's place in the window; none when it must not be given away.
    void paintUniqueSkillEft(std::optional<Point> shooter);

  private:
    enum class Phase { bannerIn, bannerHeld, bannerOut };

    void loadFightUniqueSkill(const Player* shooter, int bulletSid);
    // Removes the figure and the skill's name, which differ from show to show.
    void removeGuests();
    void setPhase(Phase phase);
    void paintBand(int frame);

    Battlefield& mField;
    std::function<void()> mEnded;
    Phase mPhase = Phase::bannerIn;
    Node *mBanner, *mBand, *mFigure = nullptr;
    Actor *mBannerIn, *mBannerHeld, *mBannerOut, *mBackground, *mSkillName = nullptr;
};

}  // namespace game
