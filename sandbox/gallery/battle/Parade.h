/*
 * Provides a map with the own player on it, as a base for pages that show fighters. The
 * constructor loads the map, places the own player and schedules the tick, and pages or derived
 * classes then add players and monsters by their horizontal place. Each tick updates everything
 * before it paints.
 */
#pragma once

#include "battle/roles/Fighters.h"
#include "sandbox/Needed.h"
#include "sandbox/SampleFighters.h"
#include "sandbox/gallery/battle/WholeMap.h"

namespace game {

// Fighters on the hills, who have nothing to do. The own player walks towards a touch.
class Parade : public Node {
  public:
    Parade() {
        mState.mapSid = 2;
        mState.phase = FightPhase::ownTurn;
        loadWholeMap(mField);
        mField.scene().showMap();
        mField.camera().changeCameraCenterTo(groundAt(760) - Point{0, 60});
        addPlayer(ownPlayer(), 320, Face::right).updateRoleSp(PlayerWalk::kUnlimitedSp);
        takeTouches();
        // tick is virtual, so the scheduled call reaches the override of a derived class.
        schedule<&Parade::tick>(kFightTick);
    }

    PlayerFighter& addPlayer(const Player& record, float x, Face face) {
        PlayerFighter& player = *fighters.addPlayer(record.uid);
        player.setFightPos(groundAt(x), face);
        player.initRoleBlood(1000);
        // Derived from the place so that the bars differ: x 320 gives 680 and x 935 gives 765. For
        // places from 0 upwards the result stays between 301 and 1000.
        player.updateRoleBlood(1000 - static_cast<int>(x) % 700);
        player.addRoleIndicator();
        fighters.loadAllPlayerFightToLayer();
        return player;
    }
    Monster& addMonster(int uid, int sid, float x, Face face) {
        Monster& monster = *sample::needed(fighters.monsters().addMonster(uid, sid), "monster", sid);
        monster.setMonsterPos(groundAt(x));
        monster.setMonsterFace(face);
        monster.initRoleBlood(500);
        monster.setMonsterAnim(MonsterAnim::kStand);
        monster.addMonsterActorToLayer();
        monster.addRoleIndicator();
        return monster;
    }

    bool touchBegan(const Touch& touch) override {
        // The fighter's place is converted to screen coordinates, because the touch is given in
        // them. A touch exactly at his x counts as right.
        const bool isLeft = touch.now.x < mField.toScreen(fighters.self()->position()).x;
        fighters.self()->walk().startWalking(isLeft ? Face::left : Face::right);
        return true;
    }
    void touchEnded(const Touch&) override { fighters.self()->walk().stopWalking(); }

  protected:
    virtual void tick() {
        fighters.update();
        fighters.monsters().update();
        fighters.paint();
        fighters.monsters().paint();
        fighters.paintMiniMap(true);
    }

  private:
    Point groundAt(float x) const { return sample::groundAt(mField.mask(), x); }

    FightListener mListener;
    FightState mState{mListener};
    Battlefield mField{mState, *this};

  public:
    // Declared after the private members because it is built on mField, which needs mState, which
    // needs mListener. Moving it up would hand it a field that is not yet constructed.
    Fighters fighters{mField};
};

}  // namespace game
