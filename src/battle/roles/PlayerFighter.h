#pragma once

#include "actors/looks/Outfit.h"
#include "actors/players/PlayerManage.h"
#include "battle/roles/PlayerWalk.h"
#include "battle/roles/Role.h"

namespace game {

class PaperDoll;
class PetSprite;

// The numbers are those of the animations in each part's sheet. Standing and walking loop.
enum class FightAnim { stand, walk, useCard, hurt, throwing, fire, dead };

// How exactly a player leans with the ground. A fine lean also keeps his feet out of small bumps.
enum class Lean { rough, fine };

// A player on the map, for one fight. His health, energy and rage are kept here, not in his record.
class PlayerFighter : public Role {
  public:
    // Posted when the own player has been killed.
    static constexpr const char* kOwnPlayerDead = "NOTIC_PLAYER_DEAD";
    static constexpr int kFullPower = 100;

    // The player isn't seen before loadPlayerFightToLayer().
    PlayerFighter(Battlefield& field, Ref<Player> player, PlayerType type);
    ~PlayerFighter() override;

    Player& player() const { return *mPlayer; }
    PlayerType type() const { return mType; }
    bool isSelf() const { return mType == PlayerType::self; }
    PlayerWalk& walk() { return mWalk; }
    const PlayerWalk& walk() const { return mWalk; }

    // ---- where he is

    // Puts the player there at once.
    void setFightPos(Point place, Face face = kKeepFace);
    // Lets the player glide there.
    void setTargetPos(Point target, Face face = kKeepFace);
    void setFace(Face face);
    // Leans the player with the ground.
    void autoOptimizeCoor(Lean lean = Lean::rough);
    // Where the player's shots begin.
    Point getShootPoint() const;

    // ---- his figure

    void loadPlayerFightToLayer();
    FightAnim fightAnim() const { return mAnim; }
    void setFightAnim(FightAnim anim);
    bool isAttacking() const { return mAnim == FightAnim::throwing || mAnim == FightAnim::fire; }
    bool isAnimOver() const override;
    bool isShownDead() const override { return mAnim == FightAnim::dead; }
    // With false the player freezes in his animation.
    void setIsUpdateFightAnim(bool updates) { mUpdatesAnim = updates; }
    void setFightOpacity(int opacity);
    void setFightZOrder(int order);
    // Draws a part of the figure in front of all others, or in its usual order again.
    void setFightPartZOrder(Part part, bool raised);
    // Hides the weapon while the player throws it.
    void setWeaponShown(bool shown);
    const PaperDoll& figure() const { return *mFigure; }
    // Null without a pet.
    PetSprite* pet() const { return mPet; }
    void addRoleIndicator() override;

    // ---- rage, hiding, death

    int power() const { return mPower; }
    // Sets the player's rage. With a full gauge he is in flames. Players below level 2 have no rage.
    void setPowerValue(int power);
    bool isAngry() const { return mRage.has_value(); }
    void removePlayerAngryEft() { mRage.reset(); }

    void setIsCorbet(bool hidden) override;
    // The player is hidden, and of another team than the own one.
    bool isHiddenRival() const;

    // The server has killed the player; it may not be seen yet.
    bool isDead() const { return mIsDead; }
    void setFightPlayerDead(bool dead);

    // ---- buffs

    // These buffs replace those that the player had, whose icons go.
    void setBufStates(std::vector<int> buffSids);
    // Whether a buff makes the player's steps cheaper.
    bool isHaveResuceSpBufState() const;
    // The buff that gives the player another shape; null when he looks like himself.
    const Buff* getShapeshiftBuff() const { return mShapeshift; }
    // The player's other shape has no weapon, and no pet beside it.
    bool isShapeshiftHiding() const;
    // Shows the buffs in a row at the lower edge of the window.
    void addAllBufStateIcon();
    void removeAllBufStateIcon();
    bool showsBufStateIcons() const { return mBuffIcons && !mBuffIcons->children().empty(); }

    // ---- what he says

    // Shows one of the expressions, which are counted from 0.
    void addExpressToLayer(int expression);
    void paintChatMessageDialog(std::string_view text);

    // ---- the tick

    // Advances the player's figure, flames and states.
    void update();
    // Places all that belongs to the player, and runs his actions.
    void paint();
    // Places and steps the arrow over the player whose turn it is.
    void paintFightActiveIndicator(Actor& indicator) const;

  private:
    friend class PlayerWalk;

    int leastHp() const override { return isShownDead() ? 0 : 1; }
    // The middle of the player's head is a little ahead of his feet.
    float headOffset() const { return mFace == Face::left ? -4 : 4; }
    void addBadges();
    void addPet();
    void paintFigure();
    void paintFightPlayerInfo();
    void paintExpressActor();

    const Ref<Player> mPlayer;
    const PlayerType mType;
    PlayerWalk mWalk{*this};
    Ref<PaperDoll> mFigure;
    FightAnim mAnim = FightAnim::stand;
    bool mUpdatesAnim = true, mIsDead = false;
    int mPower = 0;
    std::vector<int> mBuffs;
    const Buff* mShapeshift = nullptr;

    PetSprite* mPet = nullptr;
    Node *mLevel = nullptr, *mVipIcon = nullptr, *mTitle = nullptr, *mBuffIcons = nullptr;
    std::optional<MapEffect> mRage, mExpression;
};

}  // namespace game
