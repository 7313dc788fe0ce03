/*
 * Turns a stance into movements of a cairo pen, and lists for each sheet the stances that its
 * animations go through. A caller first applies poseWhole() and then one bone. The bones build on
 * each other, hand on arm and arm on body, so a change to body() also moves what hangs on it. A
 * bone returns false when its limb isn't to be drawn. Nothing here restores the pen, so movements
 * add up until the caller does. rigs() puts the stances together into animations, and only their
 * order there tells them apart.
 */
#include "sandbox/package/tool/Rigs.h"

#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr double kRound = 2 * std::numbers::pi;

// Cairo applies the last call to a point first: the pivot goes to 0 0, the turn happens there, and
// the pivot goes back. The constant true lets a bone end with a call of this.
bool turnAbout(cairo_t* pen, double x, double y, double angle) {
    cairo_translate(pen, x, y);
    cairo_rotate(pen, angle);
    cairo_translate(pen, -x, -y);
    return true;
}

// Below a tenth of its size a copy counts as unseen. This also keeps a size of 0 away from
// cairo_scale, which would leave the pen in an error state.
bool moveAndShrink(cairo_t* pen, double x, double y, double size) {
    if (size < 0.1) return false;
    cairo_translate(pen, x, y);
    cairo_scale(pen, size, size);
    return true;
}

// Feet and legs don't go through body(), so breathing moves the trunk while the puppet stays on
// its soles.
bool feet(cairo_t*, const Stance&, double) {
    return true;
}
bool leg(cairo_t* pen, const Stance& stance, double) {
    return turnAbout(pen, 78, 140, stance.stride);
}
bool body(cairo_t* pen, const Stance& stance, double) {
    cairo_translate(pen, 0, 1.6 * stance.breath);
    return true;
}
bool arm(cairo_t* pen, const Stance& stance, double) {
    return body(pen, stance, 0) && turnAbout(pen, 72, 112, stance.arms + 0.07 * stance.breath);
}
// What the hand holds is drawn upright, with its grip at 0 0.
bool hand(cairo_t* pen, const Stance& stance, double) {
    // Without breath, the turns of arm and hand add up to 0.4 * arms - 0.5. That is -0.5 at rest
    // and -0.1 with arms at 1, so what is held swings far less than the arm.
    arm(pen, stance, 0);
    cairo_translate(pen, 55, 136);
    cairo_rotate(pen, -0.5 - 0.6 * stance.arms);
    return true;
}
bool wing(cairo_t* pen, const Stance& stance, double) {
    return body(pen, stance, 0) && turnAbout(pen, 76, 120, 0.25 * stance.arms - 0.12 * stance.breath);
}
bool tail(cairo_t* pen, const Stance& stance, double) {
    return turnAbout(pen, 70, 158, 0.16 * stance.breath + 0.4 * stance.stride);
}
// The neck stays in the collar, which is drawn above it.
bool head(cairo_t* pen, const Stance& stance, double) {
    return body(pen, stance, 0) && turnAbout(pen, kFieldMiddle, 104, stance.tilt);
}
bool locks(cairo_t* pen, const Stance& stance, double) {
    return head(pen, stance, 0) && turnAbout(pen, 46, 46, 0.07 * stance.breath);
}
// Eyes and lids exclude each other through eyesShut. The flag is tested first, so the pen hasn't
// moved when the answer is false.
bool eyes(cairo_t* pen, const Stance& stance, double) {
    return !stance.eyesShut && head(pen, stance, 0);
}
bool lids(cairo_t* pen, const Stance& stance, double) {
    return stance.eyesShut && head(pen, stance, 0);
}

// The bones of glows; what they carry is drawn about 0 0.
bool ground(cairo_t* pen, const Stance& stance, double) {
    return moveAndShrink(pen, kFieldMiddle, 166, 0.95 + 0.05 * std::cos(kRound * stance.phase));
}
bool rise(cairo_t* pen, const Stance& stance, double share) {
    // Share 0.25 at phase 0.5 adds up to 1.25, so way is 0.25: the copy is 47.5 left of the
    // middle, at y 152.5, with a size of about 0.84. The size is 0 at both ends of the way, which
    // hides the jump from the top back to the bottom.
    const double way = std::fmod(stance.phase + share * 3, 1);
    const double side = share < 0.5 ? -1 : 1, apart = 30 + 70 * std::fmod(share, 0.5);
    return moveAndShrink(pen, kFieldMiddle + side * apart, 168 - 62 * way, std::sqrt(std::sin(kRound / 2 * way)));
}
bool twinkle(cairo_t* pen, const Stance& stance, double share) {
    // Shares from 0 to 1 are spread over 0.8 of an oval, from 0.4 to 1.2 turns. The gap is at the
    // bottom, as y grows downwards.
    const double angle = kRound * (0.4 + 0.8 * share);
    const double size = std::sin(kRound / 2 * std::fmod(stance.phase + share * 3, 1));
    return moveAndShrink(pen, kFieldMiddle + 68 * std::cos(angle), 70 + 58 * std::sin(angle), size);
}

using Steps = std::vector<Stance>;

// So many breaths, with a blink in the last one. Its few stances come again and again, which keeps the sheets small.
Steps breathe(int breaths) {
    Steps steps;
    for (int i = 0; i < breaths; ++i) {
        for (const double breath : {0., 0., 0., 0.3, 0.7, 1., 1., 1., 0.7, 0.3}) steps.push_back({.breath = breath});
    }
    // Ten stances make one breath, so this is the seventh of the last one, where breath is 1.
    // There must be at least one breath.
    steps[steps.size() - 4].eyesShut = true;
    return steps;
}

// Phase 1 is left out because it looks like phase 0: the eighth step, 0.875, leads straight into
// the first.
Steps goRound() {
    Steps steps;
    for (int i = 0; i < 8; ++i) steps.push_back({.phase = i / 8.0});
    return steps;
}

// The puppet is at 5 while its legs pass each other and sinks to 2 when they are spread, once to
// each side.
const Steps kWalk = {{.lift = 5, .lean = 0.05},
                     {.lift = 2, .lean = 0.05, .arms = 0.2, .stride = 0.45},
                     {.lift = 5, .lean = 0.05},
                     {.lift = 2, .lean = 0.05, .arms = -0.2, .stride = -0.45}};
const Stance kJoy{.lift = 8, .arms = 1, .stride = 0.2, .eyesShut = true}, kLeap{.lift = 4, .arms = 0.5};
const Steps kCheer = {{.breath = 1}, kLeap, kJoy, kJoy, kJoy, kLeap, {.breath = 1}, {}};
const Stance kFlinch{.lean = -0.1, .arms = 0.5, .eyesShut = true};
const Stance kReel{.lean = -0.16, .tilt = -0.08, .arms = 0.8, .eyesShut = true};
const Steps kHurt = {kFlinch, kReel, kReel, kFlinch, {}};
const Stance kWindUp{.lean = -0.1, .arms = 1.1}, kLunge{.lean = 0.16, .arms = -0.4, .stride = 0.3};
const Steps kThrow = {kLeap, kWindUp, kWindUp, kLunge, kLunge, {}};
const Steps kFire = {{.breath = 1}, kLunge, kLunge, kFlinch, kFlinch, {}};
// Ends lying down, without the plain stance that closes kHurt, kThrow and kFire.
const Steps kFall = {
    kReel, {.fallen = 0.25, .eyesShut = true}, {.fallen = 0.6, .eyesShut = true}, {.fallen = 1, .eyesShut = true}};

Steps lookAbout() {
    Steps steps;
    for (const double tilt : {0., 1., 2., 2., 2., 2., 1., 0., -1., -2., -2., -2., -2., -1., 0., 0.}) {
        steps.push_back({.tilt = tilt * 0.07});
    }
    return steps;
}

Rig petRig(double scale, std::vector<Steps> animations) {
    // At a scale of 0.52 the picture is 90 by 93, cut down to whole pixels. Its top is then at
    // -90, so 3 rows lie below the game's point.
    const int width = static_cast<int>(kFieldWidth * scale), height = static_cast<int>(kFieldHeight * scale);
    return {"gfx/pet/", "", width, height, scale, 8, 0, 3 - height, false, std::move(animations), true};
}

// A monster's animations: it stands and walks, its missile flies and bursts, it strikes, is hurt, dies, appears,
// vanishes, cheers and crouches; a boss also flies, sleeps and spits.
std::vector<Steps> monsterAnimations(bool isBoss) {
    // shrunk stays short of 1: poseWhole() scales by 1 - shrunk, and cairo can't draw with a scale
    // of 0.
    const Stance low{.squash = 0.16}, small{.shrunk = 0.5}, tiny{.shrunk = 0.95},
        asleep{.squash = 0.06, .eyesShut = true};
    const Stance flying{.isMissile = true}, splashed{.squash = 0.5, .isMissile = true};
    const Stance collapsed{.arms = 0.5, .squash = 0.35, .eyesShut = true};
    std::vector<Steps> animations = {breathe(3),
                                     kWalk,
                                     {flying},
                                     {flying, splashed, splashed},
                                     kThrow,
                                     kHurt,
                                     {kFlinch, kReel, kReel, asleep, collapsed, collapsed},
                                     {tiny, small, kLeap, low, {}},
                                     {low, kLeap, small, tiny},
                                     kCheer,
                                     {{}, low, low, {}}};
    // Added at the end, so the first eleven animations keep the same places for a creature and a
    // boss.
    if (isBoss) animations.insert(animations.end(), {{kLeap, kJoy}, {asleep}, kFire});
    return animations;
}

// An angry boss stands, walks and is hurt, in flames.
std::vector<Steps> angryAnimations() {
    return {goRound(), kWalk, kHurt};
}

Rig monsterRig(double scale, std::vector<Steps> animations) {
    const int width = static_cast<int>(kFieldWidth * scale), height = static_cast<int>(kFieldHeight * scale);
    const int top = static_cast<int>(10 * scale) - height;
    // Dividing the ink by the scale cancels the scaling, so that large and small monsters get the
    // same edge.
    return {"gfx/Monster/", "", width, height, scale, 4 / scale, -width / 2, top, false, std::move(animations), true};
}

Rig glowRig(int top, size_t animations) {
    return {"gfx/Effect/", "", 174, 180, 1, 4, -87, top, false, std::vector(animations, goRound())};
}

}  // namespace

Bone findBone(const std::string& word) {
    static const std::map<std::string, Bone> bones = {
        {"arm", arm},   {"body", body}, {"eyes", eyes},       {"feet", feet}, {"ground", ground},
        {"hand", hand}, {"head", head}, {"leg", leg},         {"lids", lids}, {"locks", locks},
        {"rise", rise}, {"tail", tail}, {"twinkle", twinkle}, {"wing", wing}};
    const auto found = bones.find(word);
    return found == bones.end() ? nullptr : found->second;
}

// The calls reach a point in reverse order: first the squash about the soles, then the lean, then
// the fall, and the shift up or down at last. The drop grows with the square of fallen: about 2 at
// 0.25, 12 at 0.6 and 34 at 1, where the puppet lies along y 124.
void poseWhole(cairo_t* pen, const Stance& stance) {
    cairo_translate(pen, 0, 34 * stance.fallen * stance.fallen - stance.lift);
    turnAbout(pen, kFieldMiddle, 90, -kRound / 4 * stance.fallen);
    turnAbout(pen, kFieldMiddle, 150, stance.lean);
    constexpr double kSoles = 172;
    cairo_translate(pen, kFieldMiddle, kSoles);
    // A squash of 0.5 makes the puppet 1.25 times as wide and half as high. Scaling about the
    // soles keeps them in place.
    cairo_scale(pen, (1 - stance.shrunk) * (1 + stance.squash / 2), (1 - stance.shrunk) * (1 - stance.squash));
    cairo_translate(pen, -kFieldMiddle, -kSoles);
}

// A multimap, because one word can stand for several sheets: "doll" has a large and a small one.
// It is built on the first call from the constants above, so that call must not come before they
// are initialized.
const std::multimap<std::string, Rig>& rigs() {
    // A fighter stands, walks, uses a card, is hurt, throws, fires and falls.
    static const std::multimap<std::string, Rig> all = {
        {"doll", {"Player/Show_UI/", "U", 174, 180, 1, 4.5, 0, 0, false, {breathe(3)}}},
        {"doll",
         {"Player/Move_UI/",
          "F",
          70,
          76,
          0.4,
          7,
          0,
          -76,
          true,
          {breathe(4), kWalk, kCheer, kHurt, kThrow, kFire, kFall}}},
        {"cub", petRig(0.52, {breathe(2), kCheer, lookAbout()})},
        {"beast", petRig(0.62, {breathe(2), kWalk, kThrow, kCheer, kHurt})},
        {"creature", monsterRig(0.56, monsterAnimations(false))},
        {"boss", monsterRig(1.15, monsterAnimations(true))},
        {"angry_boss", monsterRig(1.15, angryAnimations())},
        {"head_glow", glowRig(-56, 1)},
        {"suit_glow", glowRig(-170, 2)},
        {"cloth_glow", glowRig(-170, 3)},
    };
    return all;
}

}  // namespace game
