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
    // These two change only the parts. To scale glows and pet as well, use the node's own scale.
    bool mirrored = false;
    float scale = 1;
    float interval = 0.1f;  // seconds between two steps; 0: every frame
};

// A standing player with what he wears, the glows of his equipment and his pet. The figure moves by itself. Its
// position is its upper left corner: from there the head is 87 to the right and 56 below, the feet 170 below.
//   mFigure = &add(make<PlayerFigure>(ownPlayer(), FigureOptions{.weapon = false}), {.at = {153, 480}});
//   mFigure->observe<&PlayerFigure::updatePlayerAllWear>(PlayerManage::kWearsChanged);
class PlayerFigure : public PaperDoll {
  public:
    explicit PlayerFigure(const Player& player, const FigureOptions& options = {});

    // Shows the player as he is now, whatever the figure has tried on or hidden.
    void updatePlayerAllWear();

    // These three change the figure at once, but neither the player nor the glows.
    void updatePlayerWear(const Prop& item);
    void removePlayerWear(WearType type);
    void setShowPart(WearType type, bool shown);

    const Outfit& outfit() const { return mOutfit; }
    // Null when the figure shows no pet.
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
    int mTurn = 0;  // the angle of the two pictures behind the weapon, in degrees
    PetSprite* mPet = nullptr;
};

}  // namespace game
