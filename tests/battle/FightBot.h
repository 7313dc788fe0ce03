#pragma once

#include <algorithm>

#include "battle/fight/Fight.h"
#include "battle/scenes/GameFight.h"
#include "sandbox/server/battle/Ballistics.h"
#include "tests/battle/FightButtonPlaces.h"

namespace game {

// Adds to a fixture with servers a player at the fight's real buttons.
template <class Fixture>
class FightBot : public Fixture, protected FightButtonPlaces {
  protected:
    // The fight; null unless its scene runs.
    Fight* fight() {
        for (const auto& node : this->scene().children()) {
            if (const auto* layer = dynamic_cast<GameFight*>(node.get())) return layer->fight();
        }
        return nullptr;
    }
    PlayerFighter& own() { return *fight()->fighters.self(); }
    bool isOwnTurn() { return fight() && fight()->controls.turn().isOpen(); }

    // Lets ticks pass without drawing. Packets that are under way arrive before each.
    void tick(int count = 1) {
        for (; count > 0; --count, ++mTicks) {
            this->settle();
            this->engine().runUnseen(kFightTick, kFightTick);
            this->settle();
            afterTick();
        }
    }
    virtual void afterTick() {}
    // False when the condition does not hold within a minute of the fight.
    template <class Condition>
    bool tickUntil(Condition condition) {
        for (float waited = 0; waited < 60 && !condition(); waited += kFightTick) tick();
        return condition();
    }

    // Called before a button is pressed.
    virtual void answerPopups() {}
    // Holds the button down until the condition holds or the turn is over.
    template <class Condition>
    void hold(Point at, Condition isEnough) {
        answerPopups();
        if (!isOwnTurn()) return;
        this->press(at);
        tickUntil([&] { return !isOwnTurn() || isEnough(); });
        this->lift(at);
    }
    void holdFor(Point at, int duration) {
        hold(at, [this, end = mTicks + duration] { return mTicks >= end; });
    }
    void walk(Face face, int duration) {
        holdFor(face == Face::left ? kWalkLeft : kWalkRight, duration);
        tick(8);
        tickUntil([&] { return !isOwnTurn() || !own().isFalling(); });
    }

    int angle() { return fight()->controls.aim().angle(own().face()); }
    int powerToHit(const Arena& arena, const ServerFighter& foe) {
        int best = 50;
        float leastMiss = 1e9f;
        for (int power = 20; power <= 100; power += 2) {
            ServerFlight flight(arena, arena.own(), {own().getShootPoint(), own().face(), angle(), power});
            while (flight.state() == ServerFlight::State::flying) flight.advance();
            if (const float miss = (flight.place() - foe.centre()).length(); miss < leastMiss) {
                leastMiss = miss;
                best = power;
            }
        }
        return best;
    }
    void shoot(const Arena& arena) {
        const auto foe = std::ranges::find_if(arena.fighters, [&](const ServerFighter& one) {
            return one.fights() && one.team != ServerFighter::kOwnTeam;
        });
        if (foe == arena.fighters.end() || !isOwnTurn()) return;
        const Face face = foe->place.x < own().position().x ? Face::left : Face::right;
        if (face != own().face()) walk(face, 2);
        hold(kRaise, [&, end = mTicks + 30] { return angle() >= 50 || mTicks >= end; });
        if (!isOwnTurn()) return;
        hold(kFire, [&, power = powerToHit(arena, *foe)] { return fight()->controls.turn().power() == power; });
    }

  private:
    int mTicks = 0;
};

}  // namespace game
