/*
 * Runs the show before an ultimate shot through three phases: the banner comes in, it is held
 * while the band crosses the window, and it goes out. The update moves the animations and changes
 * the phase when one is over, setPhase() derives from the phase what is visible, and the paint
 * call only places the parts. The show runs exactly as long as this node is visible. Banner and
 * background are reused, while the figure and the skill's name are made for each show.
 */
#include "battle/hud/RageShow.h"

#include <algorithm>

#include "actors/looks/PlayerFigure.h"
#include "actors/tables/BulletBombConfig.h"
#include "battle/field/Battlefield.h"
#include "engine/system/Sound.h"

namespace game {

namespace {

constexpr float kBandBottom = kDesignSize.height / 2, kBandHeight = 200;
constexpr float kRageFigureY = kBandBottom + 300;
// Steps of the band's background.
constexpr int kFigureEnters = 3, kFigureStops = 10, kNameFades = 20, kBandCloses = 26;

// The figure waits at the right edge, enters at step 3 with x = 1144 - 138 = 1006 and stops at
// step 10 with 684. From step 26 on, as the band closes, it drifts left by 15 a step, first to
// 669.
float rageFigureX(int frame) {
    if (frame < kFigureEnters) return kDesignSize.width;
    const int x = 1144 - 46 * std::min(frame, kFigureStops);
    return static_cast<float>(x - 15 * std::max(0, frame - kBandCloses + 1));
}

}  // namespace

RageShow::RageShow(Battlefield& field) : mField(field) {
    const auto& banners = field.sheet("gfx/Effect", "unique_skill");
    mBanner = &add(make<Node>());
    mBannerIn = &mBanner->add(make<Actor>(banners, 0));
    mBannerHeld = &mBanner->add(make<Actor>(banners, 1, Play::looping));
    mBannerOut = &mBanner->add(make<Actor>(banners, 2));
    mBand = &add(make<Node>(), {.tag = 99});
    mBackground =
        &mBand->add(make<Actor>(field.sheet("gfx/Effect", "unique_skill_bg")), {.at = {0, kBandBottom + kBandHeight}});
    setVisible(false);
}

void RageShow::loadFightUniqueSkill(const Player* shooter, int bulletSid) {
    // A show that is being replaced may still have its figure and name in the band.
    removeGuests();
    if (shooter) mFigure = &mBand->add(make<PlayerFigure>(*shooter, FigureOptions{.extras = false, .scale = 3}));
    if (const Bullet& bullet = BulletBombConfig::shared().bullets[bulletSid]; bullet.isHaveAngryEffect) {
        mSkillName = &mBand->add(make<Actor>(mField.sheet("gfx/AngryEffect", bullet.angryEffect)));
    }
}

void RageShow::removeGuests() {
    if (mFigure) std::exchange(mFigure, nullptr)->remove();
    if (mSkillName) std::exchange(mSkillName, nullptr)->remove();
}

void RageShow::addAndStartUniqueSkill(const Player* shooter, int bulletSid, std::function<void()> ended) {
    loadFightUniqueSkill(shooter, bulletSid);
    mEnded = std::move(ended);
    // Setting the animation an actor already has starts it over; after an earlier show it would
    // otherwise be over at once.
    for (Actor* actor : {mBannerIn, mBannerHeld, mBannerOut, mBackground}) actor->setAnimation(actor->animation());
    // Also takes back the darkening if the replaced show had already reached its band.
    setPhase(Phase::bannerIn);
    mBanner->setVisible(false);  // until it has its place
    setVisible(true);
    Sound::shared().playEffect("sfx_powerattack.ogg");
    mField.camera().shakeCamera(3, 8, ShakeAxes::both);
}

void RageShow::stopAndRemoveQuniqueSkill() {
    if (!isRunning()) return;
    setVisible(false);
    removeGuests();
    mField.scene().setDarkened(false);
    // Called last and taken out of mEnded first, so that `ended` may start a new show without its
    // callback being lost.
    if (const auto ended = std::exchange(mEnded, nullptr)) ended();
}

void RageShow::setPhase(Phase phase) {
    mPhase = phase;
    mBannerIn->setVisible(phase == Phase::bannerIn);
    mBannerHeld->setVisible(phase == Phase::bannerHeld);
    // Visible from bannerHeld on, but moved only in bannerOut, so until then it stands at its
    // first step.
    mBannerOut->setVisible(phase != Phase::bannerIn);
    mBand->setVisible(phase == Phase::bannerHeld);
    mField.scene().setDarkened(phase != Phase::bannerIn);
}

void RageShow::updateUniqueSkillEft() {
    if (!isRunning()) return;
    switch (mPhase) {
        case Phase::bannerIn:
            mBannerIn->updateAnimation();
            if (mBannerIn->isAnimOver()) setPhase(Phase::bannerHeld);
            break;
        case Phase::bannerHeld:
            for (Actor* actor : {mBannerHeld, mBackground, mSkillName}) {
                if (actor) actor->updateAnimation();
            }
            // The background's animation sets the length of this phase, and its steps also time
            // the figure, the name and the closing in paintBand().
            if (mBackground->isAnimOver()) setPhase(Phase::bannerOut);
            break;
        case Phase::bannerOut:
            mBannerOut->updateAnimation();
            if (mBannerOut->isAnimOver()) stopAndRemoveQuniqueSkill();
            break;
    }
}

void RageShow::paintUniqueSkillEft(std::optional<Point> shooter) {
    if (!isRunning()) return;
    mBanner->setVisible(shooter.has_value());
    if (shooter) mBanner->setPosition(*shooter);
    if (mPhase == Phase::bannerHeld) paintBand(mBackground->step());
}

void RageShow::paintBand(int frame) {
    // The band closes from above and below: at step 26 each side loses 20 and 160 of the 200
    // points remain, at step 30 each loses 100 and nothing does. The clamp keeps the height from
    // going below zero.
    const auto closed = static_cast<float>(std::clamp(20 * (frame - kBandCloses + 1), 0, 100));
    mBand->setClip(Rect{0, kBandBottom + closed, kDesignSize.width, kBandHeight - 2 * closed});
    if (mFigure) mFigure->setPosition({rageFigureX(frame), kRageFigureY});
    if (!mSkillName) return;
    mSkillName->setVisible(frame < kBandCloses);
    // The name moves right by 20 a step and stops at step 19 with x = 380.
    mSkillName->setPosition({static_cast<float>(20 * std::min(frame, kNameFades - 1)), kBandBottom + kBandHeight / 2});
    // The opacity rises from 180 to 237 at step 19, is 255 at step 20 and then falls by 42 a step
    // to 45 at step 25, the last one at which the name is visible.
    mSkillName->setOpacity(frame < kNameFades ? 180 + 3 * frame : std::max(0, 255 - 42 * (frame - kNameFades)));
}

}  // namespace game
