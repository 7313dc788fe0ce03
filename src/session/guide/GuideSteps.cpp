/*
 * Holds the guide's script as constant tables and looks steps up in them. Named places are built
 * by place(); points(), says(), leadsOn() and teaches() turn them into steps, each adding to the
 * one before it. The numbered sequences are read through findGuideStep(), the single steps through
 * singleGuideStep(), both for GuideManage, which hands the result to a GuideLayer. Nothing here
 * changes after the start, so the pointers that findGuideStep() returns stay valid for the whole
 * run.
 */
#include "session/guide/GuideSteps.h"

#include <iterator>
#include <vector>

namespace game {

namespace {

// The figure's way into the window, which GuideLayer::spriteFly() plays from the first point to
// the second.
struct Flight {
    Point from, to;
};
// The start's x also decides the side: 900 is above 0, so isFlipX() holds for kFromRight and the
// figure is mirrored, while -400 and -100 count as left. A flight from the left must therefore
// start at x 0 or below.
const Flight kFromLeft{{-400, 0}, {200, 0}}, kFromRight{{900, 0}, {300, 0}}, kFromLeftAbove{{-100, 384}, {300, 384}};

// The values are matched to GuidePosition's fields by their order alone, so a field moved there
// must be moved here too.
GuidePosition place(const Rect& highlight, Point arrowAt, int rotation, int animation, const Flight& flight) {
    return {highlight, arrowAt, rotation, animation, flight.from, flight.to};
}

// The rectangle is x, y, width and height: this one spans x from 1120 to 1290 and y from 0 to 180.
// It alone decides which touches pass; the arrow's point only places the drawing.
const auto kFire = place({1120, 0, 170, 180}, {1197, 69}, 0, 8, kFromLeft);
const auto kAim = place({0, 95, 110, 185}, {50, 135}, 0, 7, kFromRight);
// Ends the sequences 0 to 8 and serves hallRestart as well, so a change here moves the arrow in
// all of them.
const auto kTaskMenu = place({940, 5, 80, 80}, {980, 45}, -60, 5, kFromLeft);
const auto kFightSkill = place({320, 88, 60, 60}, {350, 128}, 0, 5, kFromRight);
const auto kAnger = place({1050, 128, 100, 100}, {1100, 178}, 0, 5, kFromLeft);
const auto kWalkRight = place({1170, 285, 115, 136}, {1197, 353}, 0, 5, kFromLeft);
const auto kBagItem = place({500, 495, 80, 80}, {540, 535}, 0, 6, kFromLeft);
const auto kCloseBag = place({890, 615, 60, 60}, {920, 645}, 0, 5, kFromLeft);
const auto kStageHall = place({274, 408, 170, 200}, {359, 508}, 0, 5, kFromRight);
const auto kChooseStage = place({870, 130, 140, 140}, {940, 200}, 0, 5, kFromLeft);
const auto kCreateRoom = place({988, 24, 235, 84}, {1105, 66}, -45, 5, kFromLeft);
const auto kStartFight = place({1110, 100, 162, 108}, {1191, 154}, 0, 5, kFromLeft);
const auto kSmithy = place({1030, 390, 220, 200}, {1140, 490}, 0, 5, kFromLeft);
// Shared by the sequences 4, 5 and 6, as is kForgeStone, so the three must keep these two controls
// in the same places.
const auto kForgeItem = place({630, 520, 80, 80}, {670, 560}, 0, 6, kFromRight);
const auto kForgeStone = place({630, 230, 80, 80}, {670, 270}, 0, 6, kFromRight);
const auto kForge = place({485, 40, 100, 100}, {535, 90}, -35, 5, kFromRight);
// Used by the sequences 4, 5, 6 and 8 for closing their different windows.
const auto kCloseScreen = place({1225, 660, 55, 55}, {1252, 687}, 45, 5, kFromLeft);
const auto kSecondTab = place({40, 530, 50, 90}, {65, 565}, 0, 5, kFromRight);
const auto kLowerTab = place({40, 180, 50, 90}, {65, 215}, 0, 5, kFromRight);
const auto kLeftForge = place({25, 40, 100, 100}, {75, 90}, -35, 5, kFromRight);
const auto kArena = place({430, 300, 360, 280}, {610, 440}, 0, 5, kFromLeft);
const auto kQuickJoin = place({960, 115, 165, 80}, {1042, 155}, 0, 5, kFromLeft);
const auto kMenuItem = place({558, 0, 80, 80}, {598, 40}, 0, 5, kFromLeftAbove);
const auto kGuideRow = place({0, 510, 280, 55}, {140, 537}, 0, 5, kFromRight);
const auto kAddFriend = place({300, 480, 180, 40}, {390, 500}, 0, 5, kFromRight);
const auto kGiftTab = place({585, 580, 195, 50}, {682, 605}, 0, 5, kFromLeftAbove);
const auto kTakeGift = place({850, 115, 195, 70}, {947, 150}, 0, 5, kFromLeftAbove);
const auto kCloseGifts = place({1040, 590, 60, 60}, {1070, 620}, 0, 5, kFromLeftAbove);
const auto kTaskButton = place({667, 56, 227, 66}, {780, 89}, -35, 5, kFromLeft);
const auto kLevelUpButton = place({690, 140, 135, 40}, {757, 160}, 0, 5, kFromLeft);

// Only an arrow.
GuideStep points(std::string_view textKey, const GuidePosition& position) {
    // The text stands clear of where the figure lands: kAim flies in from 900 and gets x 600,
    // kFire from -400 and gets 730. It is set here although an arrow alone shows no text, because
    // says() builds on this step. The fields not listed keep their defaults, so the step may be
    // left and asks for no scene.
    return {position, textKey, {position.isFlipX() ? 600.0f : 730.0f, 550}, false, {}};
}

// The figure speaks before the arrow shows.
GuideStep says(std::string_view textKey, const GuidePosition& position) {
    // Starts from the same step with an arrow, so the arrow that follows the speech is placed just
    // as in points().
    GuideStep step = points(textKey, position);
    step.fliesIn = true;
    return step;
}

// The same for a control that leads to another scene.
GuideStep leadsOn(std::string_view textKey, const GuidePosition& position) {
    GuideStep step = says(textKey, position);
    // Lets GuideManage remember the place when the player gives up waiting. In sequence 7, step 0
    // is on show and the count already stands at 1; if he leaves it and another scene than the
    // hall comes after all, the guide goes on with step 1.
    step.asksForScene = true;
    return step;
}

// The same in a scripted fight, which the player can't leave.
GuideStep teaches(std::string_view textKey, const GuidePosition& position, std::string_view extraAnimation = {}) {
    GuideStep step = says(textKey, position);
    // When empty, as for kWalkRight, GuideLayer::showArrow() adds the arrow alone.
    step.extraAnimation = extraAnimation;
    // GuideLayer then never starts its wait, so touches outside the highlight are kept for as long
    // as the step shows.
    step.mayBeLeft = false;
    return step;
}

// The server is told the numbers of sequence and step, so their order must not change.
const std::vector<GuideStep> kSequences[] = {
    {
        // 0: the first fight
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_2", kFire, "PromptStrength"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_3", kFire, "PromptStrength"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_4", kAim, "PromptAngle"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_5", kFire, "PromptStrength"),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 1: the second fight
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_10", kFightSkill, "PromptEnhance"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_11", kFire, "PromptStrength"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_12", kFightSkill, "PromptEnhance"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_13", kAnger, "PromptAngry"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_14", kFire, "PromptStrength"),
        teaches("TXT_PVE_CHAT_NPLAYERGUIDE_15", kWalkRight),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 2: the bag
        says("TXT_PVE_CHAT_NPLAYERGUIDE_16", kBagItem),
        points("TXT_MARRY_MARRY_QIUHUNXINJIAN", kCloseBag),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 3: a monster stage
        leadsOn("TXT_PVE_CHAT_NPLAYERGUIDE_17", kStageHall),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_18", kChooseStage),
        leadsOn("TXT_PVE_CHAT_NPLAYERGUIDE_19", kCreateRoom),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_20", kStartFight),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 4: refining
        says("TXT_PVE_CHAT_NPLAYERGUIDE_21", kSmithy),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_22", kForgeItem),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_23", kForgeStone),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_24", kForge),
        points("TXT_MARRY_MARRY_QIUHUNXINJIAN", kCloseScreen),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 5: strengthening
        says("TXT_PVE_CHAT_NPLAYERGUIDE_38", kSecondTab),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_25", kForgeItem),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_26", kForgeStone),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_29", kForgeStone),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_29", kForgeStone),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_27", kForge),
        points("TXT_MARRY_MARRY_QIUHUNXINJIAN", kCloseScreen),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 6: a soul stone
        says("TXT_PVE_CHAT_NPLAYERGUIDE_39", kLowerTab),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_28", kForgeItem),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_29", kForgeStone),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_30", kLeftForge),
        points("TXT_MARRY_MARRY_QIUHUNXINJIAN", kCloseScreen),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 7: the arena
        leadsOn("TXT_PVE_CHAT_NPLAYERGUIDE_31", kArena),
        leadsOn("TXT_PVE_CHAT_NPLAYERGUIDE_32", kQuickJoin),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_33", kStartFight),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 8: a friend
        leadsOn("TXT_PVE_CHAT_NPLAYERGUIDE_34", kArena),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_35", kGuideRow),
        says("TXT_PVE_CHAT_NPLAYERGUIDE_36", kAddFriend),
        points("TXT_MARRY_MARRY_QIUHUNXINJIAN", kCloseScreen),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu),
    },
    {
        // 9: the level gifts
        points("TXT_PVE_CHAT_NPLAYERGUIDE_36", kMenuItem),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_36", kGiftTab),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_36", kTakeGift),
        points("TXT_PVE_CHAT_NPLAYERGUIDE_36", kCloseGifts),
    },
};

// In the order of SingleStep.
const struct {
    // The highest level, itself included, at which the figure still explains the step.
    int lastExplainedLevel;
    // Within each row both steps point at the same place, so the level changes only whether the
    // figure comes first.
    GuideStep explained, later;
} kSingleSteps[] = {
    {2, says("TXT_PVE_CHAT_NPLAYERGUIDE_9", kTaskButton), points("TXT_PVE_CHAT_NPLAYERGUIDE_9", kTaskButton)},
    {1, says("TXT_PVE_CHAT_NPLAYERGUIDE_7", kTaskButton), points("TXT_PVE_CHAT_NPLAYERGUIDE_9", kTaskButton)},
    {2, says("TXT_PVE_CHAT_NPLAYERGUIDE_8", kLevelUpButton), points("TXT_PVE_CHAT_NPLAYERGUIDE_7", kLevelUpButton)},
    {1, says("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu), points("TXT_PVE_CHAT_NPLAYERGUIDE_6", kTaskMenu)},
};

}  // namespace

// Works on a copy, so the table keeps its own place and the step can be moved again. Text and
// flags are taken over.
GuideStep GuideStep::pointingAt(const Rect& highlight) const {
    GuideStep moved = *this;
    // The arrow goes to the middle: a highlight of {100, 200, 80, 40} puts it at {140, 220}.
    moved.position = place(highlight, highlight.centre(), 0, 5, kFromLeftAbove);
    return moved;
}

// Null is an ordinary answer: GuideManage passes -1 while no sequence runs, and goes on counting
// after the last step.
const GuideStep* findGuideStep(int sequence, int step) {
    if (sequence < 0 || sequence >= std::ssize(kSequences)) return nullptr;
    const auto& steps = kSequences[sequence];
    // Sequence 2 has three steps, so 0 to 2 are found and 3 gives null. The test for a negative
    // step must come before the cast, which would turn -1 into a huge index.
    return step >= 0 && step < std::ssize(steps) ? &steps[static_cast<std::size_t>(step)] : nullptr;
}

// Hands out a copy and leaves GuideManage's sequence and step count alone, so a running sequence
// can go on afterwards.
GuideStep singleGuideStep(SingleStep which, int level) {
    // The enum's number is the row, without a range check: a new SingleStep needs its row at the
    // same place in the table.
    const auto& [lastExplainedLevel, explained, later] = kSingleSteps[static_cast<int>(which)];
    // For levelUp the bound is 2, so level 2 gets the figure and level 3 only the arrow.
    return level <= lastExplainedLevel ? explained : later;
}

}  // namespace game
