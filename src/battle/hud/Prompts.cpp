/*
 * Plays two prompts, one for a new round and one for the own turn. Being visible is what marks a
 * prompt as running: a start call sets its animation and shows it, update() moves it while it is
 * visible and hides it when the animation is over.
 */
#include "battle/hud/Prompts.h"

#include <array>

#include "battle/field/MapView.h"
#include "ui/animation/Actor.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// The opacity of the turn's prompt at each step of its animation; at later steps it is 255.
constexpr std::array kTurnPromptOpacity = {160, 220, 250, 255, 255, 255, 255, 255, 220, 150};

}  // namespace

Prompts::Prompts() {
    mRound = &add(make<Node>(), {.at = {615, 440}});
    mRoundPrompt = &mRound->add(make<Actor>(loadSheet("gfx/Ui", "roundPrompt")));
    mRoundNumber = &mRound->add(make<SpriteText>("fontRoundNum", "1"), {.at = {80, 0}, .anchor = {0, 0.5f}});
    mTurnPrompt = &add(make<Actor>(loadSheet("gfx/Ui", "roundBegin")), {.at = {300 * kMapStretch.x, 270}});
    // The children are the round's node and the turn's prompt. The round's picture and number stay
    // visible inside their node, so showRound() only has to show the node.
    for (const auto& prompt : children()) prompt->setVisible(false);
}

void Prompts::showRound(int round) {
    mRoundPrompt->setAnimation(0);
    mRoundNumber->setText(std::to_string(round));
    mRound->setVisible(true);
}

void Prompts::startAtkRemind() {
    mTurnPrompt->setAnimation(0);
    // Set here because update() changes the opacity only after moving the animation; otherwise the
    // prompt would first appear with the opacity its last run ended with.
    mTurnPrompt->setOpacity(kTurnPromptOpacity[0]);
    mTurnPrompt->setVisible(true);
}

void Prompts::endAtkRemind() {
    mTurnPrompt->setVisible(false);
}

void Prompts::update() {
    if (mTurnPrompt->isVisible()) updateAtkRemind();
    if (!mRound->isVisible()) return;
    mRoundPrompt->updateAnimation();
    mRound->setVisible(!mRoundPrompt->isAnimOver());
}

void Prompts::updateAtkRemind() {
    mTurnPrompt->updateAnimation();
    const auto step = static_cast<std::size_t>(mTurnPrompt->step());
    // Step 1 gives 220 and step 9 gives 150; from step 10 on the table has no entry, and the
    // prompt is opaque.
    mTurnPrompt->setOpacity(step < kTurnPromptOpacity.size() ? kTurnPromptOpacity[step] : 255);
    if (mTurnPrompt->isAnimOver()) endAtkRemind();
}

}  // namespace game
