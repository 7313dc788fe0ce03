/*
 * Stages the animations of actors and the fonts made of pictures, with captions beside them.
 * playIn adds one looping actor, playFighter builds a figure from several of them, and nameAt
 * writes a caption. The pages place things by steps of x and y, so a longer list has to be checked
 * against the room left.
 */
#include <fmt/format.h>

#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/animation/ActorNumber.h"
#include "ui/text/SpriteText.h"
#include "ui/text/SpriteTextBlock.h"

namespace game {
namespace {

void playIn(Scene& scene, Point at, std::string_view folder, std::string_view sheet, int animation,
            const ActorPose& pose = {}) {
    auto& actor = scene.add(make<Actor>(loadSheet(folder, sheet), animation, Play::looping), {.at = at});
    actor.setPose(pose);
    // Without this schedule nothing here would move the animation on.
    actor.schedule<&Actor::updateAnimation>();
}

// A fighter is three actors at one point: clothes, then face, then hair, with later parts over
// earlier ones. All three get the same animation and pose, or the figure would come apart.
void playFighter(Scene& scene, Point at, int animation, const ActorPose& pose) {
    constexpr const char* kParts[][2] = {{"Cloth", "clothF_1"}, {"Expression", "expressionF_1"}, {"Hair", "hairF_1"}};
    for (const auto& [folder, sheet] : kParts) {
        playIn(scene, at, std::string("Player/Move_UI/") + folder, sheet, animation, pose);
    }
}

// The anchor {0, 0.5} puts the left end of the text at the point, so captions in a column line up
// whatever their length.
void nameAt(Scene& scene, Point at, std::string_view name) {
    scene.add(make<Label>(name), {.at = at, .anchor = {0, 0.5f}});
}

const GalleryPage animations("animations", [](Scene& scene) {
    nameAt(scene, {40, 660}, "a fighter's animations, and leaning on a slope");
    const ActorPose pose{.assembly = Assembly::bodyPart};
    for (int animation = 0; animation < 7; ++animation) {
        // x runs from 80 to 800 in steps of 120, which leaves 940 and 1080 free for the leaning
        // and the mirrored fighter.
        playFighter(scene, {80 + 120 * static_cast<float>(animation), 520}, animation, pose);
    }
    playFighter(scene, {940, 520}, 0, {.angle = 30, .assembly = Assembly::bodyPart});
    playFighter(scene, {1080, 520}, 0, {.mirrored = true, .assembly = Assembly::bodyPart});

    nameAt(scene, {40, 440}, "effects, half as large, mirrored");
    playIn(scene, {300, 330}, "gfx/Effect", "effect_vs", 1);
    playIn(scene, {640, 330}, "gfx/Effect", "effect_vs", 1, {.scale = 0.5f});
    playIn(scene, {900, 330}, "gfx/Bullet", "bullet_2", 0, {.assembly = Assembly::turned});
    playIn(scene, {1000, 330}, "gfx/Bullet", "bullet_2", 0, {.mirrored = true, .assembly = Assembly::turned});
    playIn(scene, {1100, 330}, "gfx/Bullet", "bullet_2", 0, {.angle = 90, .assembly = Assembly::turned});

    nameAt(scene, {40, 200}, "numbers");
    float x = 60;
    // Zero, a negative number, zeros inside a number and six digits, at x 60, 180, 300 and 420.
    for (const int value : {0, -5, 1005, 987654}) {
        scene.add(make<ActorNumber>(loadSheet("gfx/Ui", "BloodHurt"), value), {.at = {x, 160}});
        x += 120;
    }
});

const GalleryPage numberFonts("number fonts", [](Scene& scene) {
    float x = 60;
    for (const int level : {1, 10, 15, 25, 35, 45, 55, 65, 99}) {
        nameAt(scene, {x, 670}, fmt::format("level {}", level));
        // Centred 35 to the right of where its caption starts; the nine levels begin at x 60 and
        // end at 1100.
        scene.add(levelText(level), {.at = {x + 35, 630}, .anchor = {0.5f, 0.5f}});
        x += 130;
    }
    constexpr const char* kTexts[][2] = {
        {"fontRoomId", "0123456789"},
        {"fontTaskRoomId", "0123456789"},
        {"fontRoomPerson", "7/8"},
        {"fontBettingDiamond", "12000"},
        {"fontWaiting", "10"},
        {"fontPveLevel", "12"},
        {"fontUnionLevel", "10"},
        {"fontPropNumber", "99"},
        {"fontSysTime", "12:45"},
        {"fontDamageUnion", "-98765"},
        {"fontRoundNum", "0123456789"},
        {"fontTimeNum", "15"},
        {"fontWindNumBig", "2.5"},
        {"fontWindNumSmall", "0.5"},
        {"fontPlayerLevelUp", "1 2"},
        {"normalFont", "21th"},
        {"roleRankFont", "4th"},
        {"font_attribute_1", "120(MAX)"},
        {"font_attribute_2", "+35"},
        {"FONT_NAME_PLAYER_ORDER_ACT", "1 2"},
        {"FONT_NAME_PLAYER_ORDER_NOR", "3"},
        {"FONT_NAME_BOX_INTEGRAL", "^1200"},
    };
    constexpr float kHighest = 560, kLowest = 20;
    Point at{60, kHighest};
    for (const auto& [font, text] : kTexts) {
        nameAt(scene, at, font);
        scene.add(make<SpriteText>(font, text), {.at = at + Point{340, 0}, .anchor = {0, 0.5f}});
        at.y -= 50;
        // A column holds eleven rows, from y 560 down to 60, as the next would be at 10. The 22
        // fonts fill two columns exactly; a further one would land on the top of the second column
        // again, since the new x is fixed at 680.
        if (at.y < kLowest) at = {680, kHighest};
    }
});

const GalleryPage numberLines("number fonts, in lines", [](Scene& scene) {
    constexpr Size kBox{300, 240};
    Point at{95, 240};
    for (const auto& [align, vertical] : {std::pair{Align::left, AlignVertical::top},
                                          {Align::centre, AlignVertical::centre},
                                          {Align::right, AlignVertical::bottom}}) {
        // The dark layer has the same corner and size as the box of the text, so it shows where
        // the lines should wrap and how they are aligned.
        scene.add(make<ColorLayer>(kBlack, 90), {.at = at}).setSize(kBox);
        scene.add(generateWrapString("fontRoundNum", "1250 880 64 31000 7 420 96", kBox, align, vertical), {.at = at});
        // The step is the box's width of 300 and a gap of 95, as wide as the left margin: the
        // boxes start at 95, 490 and 885.
        at.x += 395;
    }
});

}  // namespace
}  // namespace game
