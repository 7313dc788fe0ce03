#pragma once

#include <cstdint>

#include "battle/controls/HeldSound.h"
#include "engine/base/Object.h"

namespace game {

class FightControls;

// Below level 3: he has no chat, leaves without a question, and a charge that runs out is no pass.
bool isBeginner();

// The time and the power of the own turn. It is open from its start until the one request that ends it, and nothing is
// sent while it isn't.
class OwnTurn : public Object {
  public:
    // Posted for the first fight: he has shot, or his charge has run out.
    static constexpr const char* kShot = "PreludeAttackNotify";
    static constexpr const char* kChargeSpent = "NewPlayerNoAttackNotify";

    enum class Release { inside, outside };

    explicit OwnTurn(FightControls& controls) : mControls(controls) {}

    // With its timer. He may attack once open() says so.
    void start();
    // The first fight's turns have no timer.
    void open(bool canAttack);
    // A charge is dropped, and the timer ends.
    void close();
    bool isOpen() const;
    bool canAttack() const { return isOpen() && mCanAttack; }
    // The hint for who cannot.
    void tellWhyNoAttack() const;

    void startCharging();
    bool isCharging() const { return mCharge != Charge::none; }
    int power() const { return mPower; }
    void shoot(Release release);
    // Not while he charges.
    void pass();
    // What ends the turn has been sent: a shot, or a card that attacks.
    void sendAttackThenUpdate();
    // The server has refused that. The turn goes on with what is left of its time, unless the fight has gone on.
    void resume();

    void endCtlTimer();

    // Each tick.
    void updatePower();
    void paintCtlTime();

  private:
    enum class Charge { none, rising, falling };

    void runTimer();
    void sendAttack() const;
    void sendPassCmd();
    void endWithoutShot();
    void spendCharge();
    void postNewPlayerNoAttack();

    FightControls& mControls;
    bool mIsOpen = false, mCanAttack = false, mIsTimerRunning = false;
    std::int64_t mTimerStart = 0;  // in milliseconds
    std::int64_t mShownSecond = -1;
    Charge mCharge = Charge::none;
    int mPower = 0;
    HeldSound mChargingSound;
};

}  // namespace game
