#pragma once

namespace game {

// The one way from the map and what plays on it up to the displays and controls.
class FightListener {
  public:
    virtual ~FightListener() = default;

    // The own player has paid for a step, or his rage has changed.
    virtual void ownStepPaid() {}
    virtual void ownPowerChanged() {}
    // A fighter has got to the place where he dies.
    virtual void roleFellDead(int /*uid*/) {}
    // A player's death is being shown.
    virtual void playerDied(int /*uid*/) {}
    virtual void ownAngleLocked(bool /*locked*/) {}

    // Bullets or monsters have hits left: the playback isn't over, whatever else has ended.
    virtual bool hasMoreToShow() const { return false; }
    // Nobody has the turn for now: its indicator goes.
    virtual void turnWasTaken() {}
    // False when there is no show to wait for; else BulletManage is told of its end.
    virtual bool startRageShow(int /*attacker*/, int /*bulletSid*/) { return false; }
    virtual void ownSkillWon(int /*slot*/, int /*skill*/) {}
    virtual void attackerFlew() {}
    // The skills that were used for a shot have had their effect.
    virtual void shotEnded() {}
    virtual void bossAppeared(int /*uid*/) {}
    // The used skills go; a dead own player can use no more.
    virtual void monstersTookTurn() {}
    // Their buttons can be used again.
    virtual void ownFlightCooledDown() {}
    virtual void ownAssistantCooledDown() {}
};

}  // namespace game
