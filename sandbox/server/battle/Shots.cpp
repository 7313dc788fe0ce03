/*
 * Fires shots for players and monsters, and records them as the game is to replay them. fireShot
 * makes a ToldBullet for each bullet of the shooter's boost and advances them together until none
 * flies; boxes, hits, craters and fires change the arena on the way. The finished bullets then
 * give their fields. playerShoots adds what belongs to a player: guidance, rage and the pet, which
 * acts after the bullets have struck.
 */
#include "sandbox/server/battle/Shots.h"

#include "sandbox/server/battle/MatchTables.h"

namespace game {

namespace {

constexpr int kShotDamage = 620, kPetDamage = 240, kPetHealing = 260, kAssistantHealing = 400;
constexpr int kTicksBetweenRounds = 50, kDegreesBetweenBullets = 4;
constexpr float kBoxRadius = 35;

// A bullet and what is told of it.
class ToldBullet {
  public:
    ToldBullet(Arena& arena, ServerFighter& shooter, const ServerAim& aim, int hole, int delay)
        : mArena(arena), mShooter(shooter), mFlight(arena, shooter, aim), mHole(hole), mDelay(delay) {
        addPoint();
    }

    bool isFlying() const { return mFlight.state() == ServerFlight::State::flying; }

    void advance() {
        // A delay of 50 skips 50 calls and the bullet moves on the 51st. The wait leaves no points
        // in the track.
        if (!isFlying() || mDelay-- > 0) return;
        mFlight.advance();
        // The game looks for no box at the last point.
        if (isFlying()) {
            takeBox();
        } else {
            mEnd = end();
        }
        addPoint();
    }

    Fields fields() const {
        return {listFields(i16, mTrack, std::identity()), mEnd, listFields(i8, mBoxes, std::identity())};
    }

  private:
    void addPoint() { mTrack.push_back({placeFields(mFlight.place()), i16(mFlight.heading())}); }

    void takeBox() {
        constexpr int kBoxHit = 1, kSkillReward = 3;
        const auto box = std::ranges::find_if(
            mArena.boxes, [this](const auto& one) { return (one.place - mFlight.place()).length() <= kBoxRadius; });
        if (box == mArena.boxes.end()) return;
        auto& skills = mShooter.carriedSkills;
        const int skill = mArena.roll(5, 12);
        const auto free = std::ranges::find(skills, 0);
        const int slot = free == skills.end() ? -1 : static_cast<int>(free - skills.begin());
        // A 0 marks a free slot. If there is none, slot is -1 and the skill is lost, but the box
        // is still used up.
        if (slot >= 0) *free = skill;
        // The track's size is the index of the point that advance() adds next, so the box belongs
        // to the bullet's present place.
        mBoxes.push_back({i16(sizeOf(mTrack)), i8(kBoxHit), i8(box->id), i8(kSkillReward), i8(slot), i16(skill)});
        // Must come last, as box is invalid after this.
        mArena.boxes.erase(box);
    }

    // The fields of the bullet's end: its kind, extra effect, landing and targets.
    Fields end() {
        constexpr int kExplodes = 1, kVanishes = 2, kCarries = 8, kLastingFire = 2;
        const ShotBoost& boost = mShooter.boost;
        const Point at = mFlight.place();
        if (mFlight.state() == ServerFlight::State::lost) return {i8(kVanishes), i16(0), i8(0)};
        // A flying shot moves the shooter to where it landed, and makes no blast. Without ground
        // there he may not survive, so the game is told whether he has hp left.
        if (boost.flies) {
            mArena.drop(mShooter, mArena.landing(at));
            return {i8(kCarries), i16(0), placeFields(mShooter.place), i8(mShooter.hp > 0), i8(0)};
        }
        // The boost scales the damage and the fraction is cut off: after one added round, 620 *
        // 0.75 gives 465 for each bullet.
        const auto hits = mArena.blast(at, mHole, static_cast<int>(kShotDamage * boost.damage), boost);
        Fields extra = i16(0);
        if (boost.burns) {
            // The remainder keeps the id below 100, so that it fits the byte in which it is told.
            mArena.fires.push_back({++mArena.lastThing % 100, mArena.round, at});
            extra = Fields{i16(kLastingFire), i8(mArena.fires.back().id)};
        }
        return {i8(kExplodes), extra, listFields(i8, hits, bulletHitFields)};
    }

    Arena& mArena;
    ServerFighter& mShooter;
    ServerFlight mFlight;
    int mHole, mDelay;
    std::vector<Fields> mTrack, mBoxes;
    Fields mEnd{};
};

// What the first round sets off, besides its bullets.
Fields shootInfoFields(Arena& arena, ServerFighter& shooter) {
    constexpr int kHealing = 9;
    // Healing comes back as a negative value, hence the sign. If nothing was gained, nothing is
    // told.
    const int healed = shooter.boost.heals ? -arena.heal(shooter, kAssistantHealing).value : 0;
    if (healed == 0) return i8(0);
    return {i8(1), i8(0), i16(kHealing), shooter.uid, i16(healed)};
}

Fields petFields(Arena& arena, ServerFighter& master) {
    const int skill = master.boost.petSkill;
    // The master's own shot may have put him out of the fight, and then his pet does nothing
    // either.
    if (skill == 0 || !master.fights()) return 0;
    std::vector<Hit> hits;
    // at() needs a known skill; costOf in the skills code refuses a pet skill that the table
    // lacks.
    if (MatchTables::get().petSkills.at(skill).heals) {
        if (master.hp < master.maxHp) hits.push_back(arena.heal(master, kPetHealing));
    } else if (!arena.foesOf(master).empty() && arena.chance(75)) {
        hits.push_back(arena.hurt(arena.nearestFoe(master), kPetDamage, arena.chance(10)));
    }
    return {1, i8(0), skill, listFields([](int count) { return Fields(count); }, hits, hitFields)};
}

}  // namespace

ServerAim readAim(PackageUnit& in) {
    in.readByte();  // the round
    const Point muzzle = readMapPoint(in);
    // On a slope the angle may be below 0 or above 127.
    const int angle = in.readByte();
    const int power = in.readByte();
    const Face face = in.readByte() == 1 ? Face::left : Face::right;
    // Undoes the wrap of a negative angle in a byte: 250 becomes -6, while 130 stays as it is.
    return {muzzle, face, angle > 180 ? angle - 256 : angle, power};
}

Fields fireShot(Arena& arena, ServerFighter& shooter, const ServerAim& aim, int bulletSid) {
    ShotBoost& boost = shooter.boost;
    // The shooter can be carried to one place, so a flight overrides added rounds and bullets.
    if (boost.flies) boost.rounds = boost.bullets = 1;
    shooter.face = aim.face;
    // The healing comes before the bullets, whose hits may include the shooter.
    const Fields shootInfo = shootInfoFields(arena, shooter);

    // An unknown bullet gets hole 0, and crater numbers start at 1.
    const int hole = MatchTables::valueOf(MatchTables::get().holesOfBullets, bulletSid);
    std::vector<ToldBullet> bullets;
    for (int i = 0; i < boost.rounds * boost.bullets; ++i) {
        ServerAim spread = aim;
        // Three bullets spread by -4, 0 and 4 degrees; a single one keeps the aim.
        spread.angle += (i % boost.bullets - boost.bullets / 2) * kDegreesBetweenBullets;
        // The index counts through one round after the other: with three bullets, numbers 3 to 5
        // are the second round and wait 50 ticks.
        bullets.emplace_back(arena, shooter, spread, hole, i / boost.bullets * kTicksBetweenRounds);
    }
    // The bullets fly side by side, so that they strike in the order in which the game shows them.
    while (std::ranges::any_of(bullets, &ToldBullet::isFlying)) std::ranges::for_each(bullets, &ToldBullet::advance);

    Fields attack{shooter.uid, faceField(aim.face), faceField(aim.face), i8(boost.isRage), i8(boost.rounds)};
    for (int i = 0; const ToldBullet& bullet : bullets) {
        // Each round has a head of its own before its first bullet.
        if (i++ % boost.bullets == 0) attack += {i16(bulletSid), i8(bulletSid), boost.card, i8(boost.bullets)};
        attack += bullet.fields();
    }
    return {attack, shootInfo};
}

Reply playerShoots(Arena& arena, ServerFighter& shooter, ServerAim aim, int next) {
    if (shooter.boost.isGuided) {
        const ServerFighter& foe = arena.nearestFoe(shooter);
        shooter.turnTo(foe);
        // The player's aim is dropped here, and the server works out one for the nearest foe.
        aim = bestAim(arena, shooter, foe);
    }
    // The game takes this rage before that of the hits, among which the shooter may be.
    const int rage = shooter.rage = std::min(ServerFighter::kFullRage, shooter.rage + 10);
    const Fields attack = fireShot(arena, shooter, aim, shooter.sid);
    // The copy of the rage is sent, because hits may have changed the shooter's since.
    return {55, attack, next, i8(rage), petFields(arena, shooter)};
}

}  // namespace game
