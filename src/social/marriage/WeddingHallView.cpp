/*
 * Builds the church scene for two uses. WeddingHallView sets up the picture, the two figures and
 * the music, and gives a visitor a back button, the menu bar and the chat. HoldingWeddingView goes
 * without these three: its constructor lists effects with the time spans in which they show,
 * onEntered notes the start, and advance compares the clock with the spans until the ceremony is
 * over. Both leave the church through leaveChurchFor, and the ceremony's onLeave also ends its
 * effects and restores their volume.
 */
#include "social/marriage/WeddingHallView.h"

#include <algorithm>

#include "actors/looks/PlayerFigure.h"
#include "actors/players/Player.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "engine/system/Sound.h"
#include "items/model/PropManage.h"
#include "session/Windows.h"
#include "social/chat/ChatView.h"
#include "social/marriage/MarriageWindow.h"
#include "ui/animation/Actor.h"

namespace game {

namespace {

// Stops the church's music, because other scenes start theirs only when none plays.
void leaveChurchFor(int scene) {
    Sound::shared().stopMusic();
    SceneSwitchSetManage::shared().switchScene(scene);
}

}  // namespace

WeddingHallView::WeddingHallView(bool isVisit) : mIsVisit(isVisit) {
    constexpr int kGroomsSuit = 11256, kBridesGown = 11257;
    const ResPath images("UI/Common", MarriageWindow::kFolder);
    add(make<Sprite>("bg_marry_church.jpg"), {.at = Rect({}, Stage::size()).centre()});
    addFigure(11111, 1, kGroomsSuit, {520, 270});
    addFigure(11112, 0, kBridesGown, {600, 270});
    // The ceremony gets no back button, because advance calls goToHall by itself when the time is
    // up.
    if (!isVisit) return;
    add(make<Menu>())
        .addItem("ic_back_big_nor_2.png", {.at = {1275, 715}, .anchor = {1, 1}},
                 slot<&WeddingHallView::goToHall>(this));
}

// The figure is drawn from a Player made up here with only an id and a sex. If PropManage does not
// know the suit, the figure still appears, but without it.
void WeddingHallView::addFigure(int uid, int sex, int suit, Point at) {
    const auto player = make<Player>();
    player->uid = uid;
    player->sex = sex;
    auto& figure = add(make<PlayerFigure>(*player), {.at = at});
    if (const Prop* item = PropManage::shared().find(suit)) figure.updatePlayerWear(*item);
}

void WeddingHallView::onEntered() {
    Sound::shared().playMusic("bg_wedding.mp3");
    if (!mIsVisit) return;
    windows().showMenuBar();
    ChatView::shared().displayChatViewPannel();
}

void WeddingHallView::goOn(int scene, PackageUnit&) {
    leaveChurchFor(scene);
}

void WeddingHallView::goToHall() {
    leaveChurchFor(kHallScene);
}

// ---- the ceremony

HoldingWeddingView::HoldingWeddingView() : WeddingHallView(false) {
    const Point middle = Rect({}, Stage::size()).centre();
    addEffect("effect_marry_fall_flower", middle, {{0, 29'999}});
    addEffect("effect_marry_love_arrow", middle, {{23'001, 29'999}});
    for (int delay = 0; const Point at : {Point{950, 560}, {330, 560}, {1060, 280}, {220, 280}}) {
        // The reference from addEffect points into mEffects, so it must be used at once: the next
        // addEffect can move the elements. With the delays the four fireworks start at 10,000,
        // 10,275, 10,550 and 10,825 ms.
        addEffect("effect_marry_fireworks", at, {{10'000 + delay, 23'000 + delay}}).bangs = true;
        delay += 275;
    }
    // The sparklers light up from the middle outwards, right and left in turn.
    for (int delay = 0; const float x : {60.0f, -80.0f, 200.0f, -220.0f, 340.0f, -360.0f}) {
        // Each sparkler burns twice. The sixth has a delay of 1,500, so it shows from 1,500 to
        // 11,500 and from 24,500 to 31,500 ms. That is the last effect to end, and it still fits
        // into the 34,000 ms of the ceremony.
        addEffect("effect_marry_sparklers", {middle.x + x, 100},
                  {{delay, 10'000 + delay}, {23'000 + delay, 30'000 + delay}});
        delay += 300;
    }
}

// The actor starts hidden, and play shows it when one of its spans begins.
HoldingWeddingView::Effect& HoldingWeddingView::addEffect(std::string_view sheet, Point at, std::vector<Span> shown) {
    auto& actor = add(make<Actor>(loadSheet("gfx/marryEffect", sheet), 0, Play::looping), {.at = at});
    actor.setVisible(false);
    return mEffects.emplace_back(Effect{&actor, std::move(shown)});
}

void HoldingWeddingView::onEntered() {
    WeddingHallView::onEntered();
    // Has to be set before advance runs, which measures the spans from this moment.
    mBegan = Clock::milliseconds();
    schedule<&HoldingWeddingView::advance>();
}

void HoldingWeddingView::onLeave() {
    Sound::shared().stopAllEffects();
    // The volume is set back only if a bang has changed it; without a bang mUsualVolume is empty.
    if (mUsualVolume) Sound::shared().setEffectsVolume(*mUsualVolume);
}

void HoldingWeddingView::advance() {
    constexpr int kCeremonyTime = 34'000;
    const std::int64_t time = Clock::milliseconds() - mBegan;
    if (time > kCeremonyTime) return goToHall();
    for (const Effect& effect : mEffects) play(effect, time);
}

void HoldingWeddingView::play(const Effect& effect, std::int64_t time) {
    constexpr int kBurst = 4;
    Actor& actor = *effect.actor;
    actor.setVisible(
        std::ranges::any_of(effect.shown, [time](Span span) { return span.from <= time && time <= span.to; }));
    // While hidden the animation goes back to its start, so an effect with a second span begins
    // that one afresh too.
    if (!actor.isVisible()) return actor.resetAnimation();
    const int before = actor.step();
    actor.updateAnimation();
    // A step can last over several calls. Comparing it with the step before the update gives one
    // bang on reaching step 4, not one in each call while it lasts.
    if (effect.bangs && actor.step() == kBurst && before != kBurst) bang();
}

// Plays a bang softly, and never louder than the player has set the effects.
void HoldingWeddingView::bang() {
    Sound& sound = Sound::shared();
    // Only the first bang may store the volume, because later ones would read the lowered value. A
    // volume of 0.6 drops to 0.15, while 0.1 stays as it is.
    if (!mUsualVolume) mUsualVolume = sound.effectsVolume();
    sound.setEffectsVolume(std::min(sound.effectsVolume(), 0.15f));
    sound.playEffect("sfx_cannonshoot.ogg");
}

}  // namespace game
