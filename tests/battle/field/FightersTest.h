#pragma once

#include "battle/roles/Fighters.h"
#include "sandbox/SampleFighters.h"
#include "tests/battle/field/FieldTest.h"

namespace game {

// Fighters on a loaded map. The own player is there from the start: at x 400, facing right, with his pet.
class FightersTest : public FieldTest {
  protected:
    static constexpr int kHp = 1000, kSp = 240;

    explicit FightersTest(int mapSid = kMeadow) : FieldTest(mapSid) {
        ownPlayer().teamFlag = Player::kBlueTeam;
        enter(ownPlayer().uid, 400, Face::right);
    }

    PlayerFighter& self() { return *fighters.self(); }
    Point groundAt(float x) const { return sample::groundAt(field.mask(), x); }

    PlayerFighter& addPlayer(int uid, PlayerType type, float x, Face face = Face::left) {
        meetPlayer(uid, type);
        return enter(uid, x, face);
    }
    // A known player enters the fight anew, also after a change of his record.
    PlayerFighter& enter(int uid, float x, Face face) {
        PlayerFighter& player = *fighters.addPlayer(uid);
        player.initRoleBlood(kHp);
        player.initRoleSp(kSp);
        player.setFightPos(groundAt(x), face);
        player.addRoleIndicator();
        fighters.loadAllPlayerFightToLayer();
        return player;
    }
    Monster& addMonster(int uid, int sid, float x, Face face = Face::left) {
        Monster& monster = *fighters.monsters().addMonster(uid, sid);
        monster.initRoleBlood(kHp);
        monster.setMonsterPos(groundAt(x));
        monster.setMonsterFace(face);
        monster.setMonsterAnim(MonsterAnim::kStand);
        monster.addMonsterActorToLayer();
        monster.addRoleIndicator();
        return monster;
    }

    void update() override {
        fighters.update();
        fighters.monsters().update();
    }
    void paint() override {
        fighters.paint();
        fighters.monsters().paint();
        fighters.paintMiniMap(false);
    }

    Fighters fighters{field};
};

}  // namespace game
