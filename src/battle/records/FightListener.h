#pragma once

namespace game {

// By this interface the map, the fighters and the playbacks tell the displays and controls what happens.
class FightListener {
  public:
    virtual ~FightListener() = default;

    // The own player has paid SP for a step; his rage has changed.
    virtual void ownStepPaid() {}
    virtual void ownPowerChanged() {}
    // A killed fighter has come to the place where he is to be shown dead.
    virtual void roleFellDead(int /*uid*/) {}
    // A player's death animation begins.
    virtual void playerDied(int /*uid*/) {}
    virtual void ownAngleLocked(bool /*locked*/) {}

    // Bullets or monsters have hits left: the playback isn't over, whatever else has ended.
    virtual bool hasMoreToShow() const { return false; }
    // The present player's turn is over: the arrow above him disappears.
    virtual void turnWasTaken() {}
    // Starts the show before an ultimate shot. False when there is none; else BulletManage is told of its end.
    virtual bool startRageShow(int /*attacker*/, int /*bulletSid*/) { return false; }
    virtual void ownSkillWon(int /*slot*/, int /*skill*/) {}
    virtual void attackerFlew() {}
    // A shot is over: the icons of the skills that were used for it can go.
    virtual void shotEnded() {}
    virtual void bossAppeared(int /*uid*/) {}
    // The monsters' turn begins: the icons of used skills go, and a dead own player's skill buttons are disabled.
    virtual void monstersTookTurn() {}
    // The own player can use his flight, or his deputy weapon, again.
    virtual void ownFlightCooledDown() {}
    virtual void ownAssistantCooledDown() {}
};

}  // namespace game
