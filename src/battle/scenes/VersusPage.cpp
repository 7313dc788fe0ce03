/*
 * Builds the picture of two teams facing each other while a fight loads. The constructor lays down
 * the background, then an emblem and a layer that both stay hidden; that layer takes the own team,
 * the stage's monsters and the tip. showRoster() adds the other team to the same layer and reveals
 * both. From then on update() moves the emblem from its first animation to the one that loops;
 * before, it does nothing.
 */
#include "battle/scenes/VersusPage.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/looks/PlayerFigure.h"
#include "actors/tables/PVEConfigManage.h"
#include "battle/field/MapView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Clock.h"
#include "engine/draw/FrameCache.h"
#include "engine/scene/Label.h"
#include "session/GameRoom.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/StrechCCSprite.h"

namespace game {

namespace {

enum class VersusSide { blue, red };

struct VersusPlace {
    float scale;
    Point figure[2], plate[2];  // by side
};

// By the size of the team, then by the player's index in it.
constexpr std::size_t kLargestTeam = 4;
// The row is the team's size less one, the column the player's index. The second of three players
// has [2][1]: scale 1.26, with the figure at 247, 579 on the blue side and at 776, 579 on the red.
// Entries right of the diagonal are zero and not read, as an index stays below the size.
constexpr VersusPlace kVersusPlaces[kLargestTeam][kLargestTeam] = {
    {{1.8f, {{62, 610}, {835, 610}}, {{214, 270}, {1000, 270}}}},
    {{1.8f, {{62, 610}, {838, 610}}, {{205, 237}, {990, 237}}},
     {1.4f, {{254, 626}, {740, 626}}, {{350, 334}, {884, 334}}}},
    {{1.3f, {{107, 498}, {898, 498}}, {{207, 237}, {973, 237}}},
     {1.26f, {{247, 579}, {776, 579}}, {{329, 334}, {846, 334}}},
     {1.68f, {{0, 655}, {940, 655}}, {{100, 339}, {1077, 339}}}},
    {{1.3f, {{107, 498}, {898, 498}}, {{207, 237}, {973, 237}}},
     {1.26f, {{247, 579}, {776, 579}}, {{329, 334}, {846, 334}}},
     {1.68f, {{0, 655}, {940, 655}}, {{100, 339}, {1077, 337}}},
     {1.24f, {{163, 687}, {885, 687}}, {{222, 467}, {953, 467}}}}};

// By the number of pictures.
constexpr std::size_t kMostMonsterPictures = 3;
// Laid out like the table above: of two pictures, row 1 puts the first at 918, 320 and the second
// at 990, 410.
constexpr Point kMonsterPicturePlaces[kMostMonsterPictures][kMostMonsterPictures] = {
    {{1030, 360}}, {{918, 320}, {990, 410}}, {{738, 400}, {776, 360}, {940, 450}}};
constexpr Point kBossPictureShift{160, 20};

constexpr int kEmblemAppears = 0, kEmblemBurns = 1;
constexpr int kVersusTips = 13;

void addNamePlate(Node& team, const Player& player, Point at) {
    const ResPath images("UI/Game");
    const auto name = make<Label>(player.name, TextStyle{.font = "Helvetica", .size = 18, .color = {255, 245, 245}});
    // The name starts 55 from the plate's left edge, behind the level, and 10 more remain at its
    // right. A name 101 wide gives a plate of 166; with at.x = 214 its left edge lies at 214 - 83
    // = 131, so that the plate is centred on the place.
    const int width = static_cast<int>(name->size().width) + 65, half = width / 2;
    auto& plate = team.add(make<StrechCCSprite>(make<Sprite>("bg_load_name_left.png"),
                                                make<Sprite>("bg_load_name_right.png"), static_cast<float>(width)),
                           {.at = {at.x - static_cast<float>(half), at.y}, .anchor = {0, 0}, .order = 1});
    plate.add(name, {.at = {55, 4}, .anchor = {0, 0}});
    plate.add(levelText(player.level), {.at = {8, 15}, .anchor = {0, 0.5f}});
}

// The first player stands in front of the others, and all names in front of him.
Ref<Node> makeVersusTeam(const PlayerManage& known, PlayerType first, PlayerType second, VersusSide side) {
    // A copy, so that the second group can be appended without changing the list of PlayerManage.
    auto players = known.getPlayers(first);
    for (const auto& player : known.getPlayers(second)) players.push_back(player);
    const auto team = make<Node>();
    // Players beyond the fourth are not shown, as the table has no places for them. With no
    // players the loop below does not run, and count - 1 is never used as an index.
    const std::size_t count = std::min(players.size(), kLargestTeam);
    // Tested before it is decremented, so the unsigned index can't wrap within the loop: a count
    // of 3 gives 2, 1, 0. Index 0 comes last and is thereby drawn over the others.
    for (std::size_t index = count; index-- > 0;) {
        const VersusPlace& place = kVersusPlaces[count - 1][index];
        const FigureOptions options{.extras = false, .mirrored = side == VersusSide::red, .scale = place.scale};
        auto& figure =
            team->add(make<PlayerFigure>(*players[index], options), {.at = place.figure[static_cast<int>(side)]});
        if (!figure.part(Part::weapon)) figure.setShowPart(WearType::wing, false);
        figure.unscheduleAll();  // all stand still
        addNamePlate(*team, *players[index], place.plate[static_cast<int>(side)]);
    }
    return team;
}

}  // namespace

VersusPage::VersusPage(const PlayerManage& players, const GameRoom& room) {
    {
        const ResPath images("UI/Game");
        FrameCache::shared().load("bg_loading.plist");
        add(make<Sprite>("bg_loading.jpg"), {.anchor = {0, 0}, .tag = 101}).setScale(kMapStretch.x, kMapStretch.y);
    }
    mEmblem = &add(make<Actor>(loadSheet("gfx/Effect", "effect_vs")), {.at = {kDesignSize.width / 2, 400}});
    // Hidden until showRoster(); update() takes this visibility as the sign that the roster has
    // come.
    mEmblem->setVisible(false);
    mLoadingLayer = &add(make<Node>());
    mLoadingLayer->setVisible(false);
    mLoadingLayer->add(makeVersusTeam(players, PlayerType::self, PlayerType::teammate, VersusSide::blue));

    if (room.roomType == RoomType::heaven) {
        // With the shift, the picture stands at 960, 420.
        addStagePicture("activity_role", 0, 1, Point{800, 400} + kBossPictureShift);
    } else if (room.isMonsterFight()) {
        // Without a config for the map the page simply shows no monsters.
        if (const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(room.mapId)) addMonsters(*stage);
    }
    const std::string& tip = text(fmt::format("TXT_MENU_GAME_TIPS_{}", randomBetween(1, kVersusTips)));
    mLoadingLayer->add(make<Label>(tip, TextStyle{.size = 24, .color = {249, 221, 220}}),
                       {.at = {kDesignSize.width / 2, 40}, .anchor = {0.5f, 0}, .order = 1});
}

void VersusPage::addMonsters(const PVEConfig& stage) {
    // A boss is shown alone, by the first monster's sheet, with the frame, scale and place from
    // its config. When the list is empty, the code below adds nothing either.
    if (stage.boss && !stage.monsters.empty()) {
        const Point at{static_cast<float>(stage.bossFrameX), static_cast<float>(stage.bossFrameY)};
        return addStagePicture(stage.monsters.front(), stage.bossFrame, stage.bossScale, at + kBossPictureShift);
    }
    // At most the first three are shown. The count also picks the row, so fewer monsters stand in
    // other places, not in the first ones of a longer row.
    const std::size_t count = std::min(stage.monsters.size(), kMostMonsterPictures);
    for (std::size_t index = 0; index < count; ++index) {
        addStagePicture(stage.monsters[index], 0, 1.6f, kMonsterPicturePlaces[count - 1][index]);
    }
}

void VersusPage::addStagePicture(std::string_view sheet, int frame, float scale, Point at) {
    auto& picture = mLoadingLayer->add(make<Actor>(loadSheet("gfx/Monster", sheet)), {.at = at});
    picture.showFrame(frame);
    picture.setPoseScale(scale);
}

void VersusPage::showRoster(const PlayerManage& players) {
    // A roster that comes again replaces the former red team instead of being drawn over it.
    if (mRedTeam) mRedTeam->remove();
    mRedTeam = &mLoadingLayer->add(makeVersusTeam(players, PlayerType::other, PlayerType::opponent, VersusSide::red));
    mLoadingLayer->setVisible(true);
    mEmblem->setVisible(true);
    mEmblem->setPlay(Play::once);
    mEmblem->setAnimation(kEmblemAppears);
}

void VersusPage::update() {
    if (!mEmblem->isVisible()) return;
    mEmblem->updateAnimation();
    // Once the second animation is set this returns at once, so the change happens a single time
    // for each roster.
    if (mEmblem->animation() == kEmblemBurns || !mEmblem->isAnimEnd()) return;
    mEmblem->setPlay(Play::looping);
    mEmblem->setAnimation(kEmblemBurns);
}

}  // namespace game
