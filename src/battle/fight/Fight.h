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

// One fight with all that belongs to it, each layer built on those before it. A scene holds it, loads it, hands the
// server's commands to its FightCommands and lets it tick. What it shows leaves the layer with it.
class Fight : private FightListener {
  public:
    // The room's type must be known.
    explicit Fight(Node& layer);
    ~Fight() override;

    // Every kFightTick, once it is loaded.
    void tick();
    // What moves or counts that belongs to a playback; null when nothing does.
    const char* whatIsPlayed() const;
    bool isPlayingBack() const { return whatIsPlayed() != nullptr; }
    // He leaves the map, the displays and the room.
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
