#pragma once

#include <cstdint>

#include "battle/controls/HeldSound.h"
#include "engine/base/Object.h"

namespace game {

class FightControls;

// Whether the own player is below level 3. Then he has no chat, leaves without a question, and a charge that runs out
// is no pass.
bool isBeginner();

// The time and the power of the own turn. The turn is open from its start until the one request that ends it, and
// nothing is sent while it isn't open.
class OwnTurn : public Object {
  public:
    // Posted for the first fight: the player has shot; his charge has run out.
    static constexpr const char* kShot = "PreludeAttackNotify";
    static constexpr const char* kChargeSpent = "NewPlayerNoAttackNotify";

    enum class Release { inside, outside };

    explicit OwnTurn(FightControls& controls) : mControls(controls) {}

    // Begins the turn and its timer. The player may attack once open() allows it.
    void start();
    // Lets the player act in his turn. Starts no timer: the first fight calls this alone, since its shots have no time
    // limit.
    void open(bool canAttack);
    // Closes the turn: a charge is dropped, and the timer ends.
    void close();
    bool isOpen() const;
    bool canAttack() const { return isOpen() && mCanAttack; }
    // Shows a hint that tells the player why he can't attack.
    void tellWhyNoAttack() const;

    void startCharging();
    bool isCharging() const { return mCharge != Charge::none; }
    int power() const { return mPower; }
    void shoot(Release release);
    // Does nothing while the player charges a shot.
    void pass();
    // A shot, or a card that attacks, has been sent: this ends the turn.
    void sendAttackThenUpdate();
    // The server has refused the card that had ended the turn. The turn goes on with what is left of its time, unless
    // the fight has gone on.
    void resume();

    void endCtlTimer();

    // Called each tick.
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
