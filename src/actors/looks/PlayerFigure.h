#pragma once

#include <vector>

#include "actors/looks/PaperDoll.h"

namespace game {

class PetSprite;
class Sprite;

struct FigureOptions {
    bool weapon = true;
    bool extras = true;  // the glows and the pet
    bool clothGlow = true;
    // These two act on the parts alone; the node's own scale takes glows and pet along.
    bool mirrored = false;
    float scale = 1;
    float interval = 0.1f;  // of its steps, in seconds; 0 is every frame
};

// A player standing in what he wears, with the glows of his equipment and his pet. It moves by itself. Its position is
// its upper left corner: the head is 87 to the right and 56 below, the feet 170 below.
//   mFigure = &add(make<PlayerFigure>(ownPlayer(), FigureOptions{.weapon = false}), {.at = {153, 480}});
//   mFigure->observe<&PlayerFigure::updatePlayerAllWear>(PlayerManage::kWearsChanged);
class PlayerFigure : public PaperDoll {
  public:
    explicit PlayerFigure(const Player& player, const FigureOptions& options = {});

    // As the player is now, whatever was tried on or hidden since.
    void updatePlayerAllWear();

    // These change the figure at once, and neither the player nor the glows.
    void updatePlayerWear(const Prop& item);
    void removePlayerWear(WearType type);
    void setShowPart(WearType type, bool shown);

    const Outfit& outfit() const { return mOutfit; }
    // Null without one.
    const PetSprite* pet() const { return mPet; }

  private:
    void showOutfit();
    void updateEffect();
    void addWeaponGlows();
    void turnWeaponGlow(int degrees);
    void addClothGlow();
    void addSuitGlow();
    void addPet();
    Actor& addGlow(std::string_view sheet, int animation, Point at);
    void updateUIPlayer();

    Ref<const Player> mPlayer;
    FigureOptions mOptions;
    Outfit mOutfit;
    std::vector<Actor*> mGlows;
    Sprite *mWeaponGround = nullptr, *mWeaponRing = nullptr;
    int mTurn = 0;  // of these two, in degrees
    PetSprite* mPet = nullptr;
};

}  // namespace game
