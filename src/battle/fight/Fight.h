#pragma once

#include "battle/controls/FightControls.h"
#include "battle/effects/FightEffects.h"
#include "battle/fight/FightManage.h"
#include "battle/fight/FightWatch.h"
#include "battle/hud/FightHud.h"
#include "battle/playback/BulletManage.h"
#include "battle/playback/MonsterPhases.h"
#include "battle/playback/MonsterTurns.h"
#include "battle/playback/PetActions.h"

namespace game {

// One fight with all that belongs to it, each part built on those before it. A scene holds the fight, loads it, hands
// the server's commands to its FightCommands and lets it tick. What the fight shows leaves the layer with it.
class Fight : private FightListener {
  public:
    // The room's type must be known: it decides which slots the player gets.
    explicit Fight(Node& layer);
    ~Fight() override;

    // Every kFightTick, once the fight is loaded.
    void tick();
    // What still moves or counts for a playback, in words for the log; null when nothing does.
    const char* whatIsPlayed() const;
    bool isPlayingBack() const { return whatIsPlayed() != nullptr; }
    // The player leaves the map, the displays and the room.
    void removePlayer(int uid);
    void disableSkillsIfDead();

    FightState state{*this};
    Battlefield field;
    Fighters fighters{field};
    FightEffects effects{fighters};
    BulletManage bullets{effects};
    PetActions petActions{bullets};
    MonsterTurns monsterTurns{bullets, petActions};
    MonsterPhases monsterPhases{monsterTurns};
    FightHud hud{fighters};
    FightControls controls{hud};
    const Ref<FightManage> manage = make<FightManage>(*this);
    FightWatch watch{*this};

  private:
    void update();
    void paint();

    void ownStepPaid() override { controls.updateSkillButton(); }
    void ownPowerChanged() override { controls.setSelfPowerUI(); }
    void roleFellDead(int uid) override { effects.hurt().setRoleDead(uid); }
    void playerDied(int uid) override;
    void ownAngleLocked(bool locked) override { controls.buttons().setAngleUsable(!locked); }
    bool hasMoreToShow() const override { return bullets.isPlaying() || monsterPhases.hasMoreToShow(); }
    void turnWasTaken() override { hud.removeFightPlayerIndicator(); }
    bool startRageShow(int attacker, int bulletSid) override;
    void ownSkillWon(int, int) override { controls.initFightSkillBtn(); }
    void attackerFlew() override { controls.setFlyAngleVisible(false); }
    void shotEnded() override { controls.setUsedSkillDisappear(); }
    void bossAppeared(int uid) override { hud.updateActiveBossPortrait(uid); }
    void monstersTookTurn() override;
    void ownFlightCooledDown() override { controls.slots().setSysFlyUsable(); }
    void ownAssistantCooledDown() override { controls.slots().setAssitantUsable(); }
};

}  // namespace game
