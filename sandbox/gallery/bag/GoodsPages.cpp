/*
 * Lays out item icons and reward cells so that their variants can be compared side by side.
 * Variants missing from the tables are made from copies of real rows, which leaves the shared
 * tables unchanged. A small shelf class places cells and icons in captioned rows, and the reward
 * pages use a computed grid instead. All of it is built on the client's tables, without asking the
 * server.
 */
#include "core/scenes/Nodes.h"
#include "engine/scene/Label.h"
#include "items/awards/AwardTable.h"
#include "items/model/PropManage.h"
#include "items/pets/Pet.h"
#include "items/views/GoodsView.h"
#include "items/views/ItemReward.h"
#include "items/views/LatticeView.h"
#include "items/views/ListMenuView.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// A sample item with a changed row of its table.
template <class Kind, class Change>
Ref<Kind> variantOf(int sid, Change change) {
    // Copies the row into a new object before it is changed. Writing to the row returned by row()
    // would alter the item for every other page.
    auto row =
        std::make_shared<typename Kind::Row>(sample::needed(PropManage::shared().find<Kind>(sid), "item", sid)->row());
    change(*row);
    return make<Kind>(std::move(row));
}

Ref<SoulStone> stoneOf(int quality, int level, int suit = 0, int stars = 0) {
    // Samples are looked up from quality 3 upwards, and the wanted quality is then written into
    // the copied row. For example, stoneOf(1, 1) starts from soulStone(3, 1) and sets its quality
    // to 1.
    const auto stone = variantOf<SoulStone>(sample::soulStone(std::max(quality, 3), level),
                                            [quality](SoulStoneRow& row) { row.quality = quality; });
    stone->suit = {.suitAttributeType = static_cast<SuitAttributeType>(suit), .level = stars};
    return stone;
}

Ref<Prop> withStone(int sid, const Ref<SoulStone>& stone) {
    const auto item = sample::needed(PropManage::shared().create(sid), "item", sid);
    // The sid must belong to equipment, as the result of as() is used without a test. The item
    // takes the stone's value, so one stone could serve several items.
    item->as<Equipment>()->soulStone = *stone;
    return item;
}

// Puts icons into cells, in rows with a caption for each row.
class IconShelf {
  public:
    // Keeps a reference, so the scene must outlive the shelf; the page's shelf is a local and
    // does.
    explicit IconShelf(Scene& scene) : mScene(scene) {}

    // Must be called before the first cell, because only here does x get its starting value of
    // 190.
    void beginRow(std::string_view caption) {
        mNext = {190, mNext.y - 100};
        mScene.add(make<Label>(caption), {.at = {20, mNext.y}, .anchor = {0, 0.5f}});
    }
    LatticeView& addCell() {
        auto& cell = mScene.add(make<LatticeView>("lattice.png", "lock.png"), {.at = mNext, .anchor = {0.5f, 0.5f}});
        // Moves on without a limit and never wraps: the eighth cell of a row stands at x 890, so
        // long rows have to be split by the caller.
        mNext.x += 100;
        return cell;
    }
    // Returns the icon and not the cell, so callers can go on to fade or resize it. The icon is
    // added to the scene at the cell's position and is no child of the cell. A null item is
    // accepted here and passed on.
    GoodsView& add(const Ref<Prop>& item) {
        auto& cell = addCell();
        cell.setLock(false);
        return mScene.add(make<GoodsView>(item.get()), {.at = cell.position()});
    }

  private:
    Scene& mScene;
    // beginRow subtracts 100 first, so the six rows of the page stand at 570 down to 70.
    Point mNext{0, 670};
};

const GamePage icons("GoodsView, every quality and mark", [](Scene& scene, GameServer&) {
    using namespace sample;
    const auto& props = PropManage::shared();
    IconShelf shelf(scene);

    shelf.beginRow("Qualities");
    for (int quality = 1; quality <= 6; ++quality) shelf.add(withStone(kBlueTunic, stoneOf(quality, quality)));
    for (const int pet : {kFoxCub, kLittleDragon}) shelf.add(props.create(pet));

    shelf.beginRow("Suits");
    // The remainders spread qualities and stars over the suits: suit 0 gets quality 3, level 10
    // and one star, suit 5 gets quality 4, level 15 and two stars.
    for (int suit = 0; suit <= 6; ++suit) shelf.add(stoneOf(3 + suit % 4, 10 + suit, suit, 1 + suit % 2));

    shelf.beginRow("Sets, grades");
    for (int color = 3; color <= 6; ++color) {
        // Only the colour differs between these helmets, each having its own copy of the row.
        shelf.add(variantOf<Equipment>(kKnightHelmet, [color](EquipmentRow& row) { row.color = color; }));
    }
    for (const int weapon : {kHandCannon, kFrostCrossbow, kStarStaff}) shelf.add(props.create(weapon));

    shelf.beginRow("Glows");
    shelf.add(withStone(kWitchRobe, stoneOf(4, 8)));
    shelf.add(withStone(kFrostCrossbow, stoneOf(5, 12, 3, 1)));
    const auto fullest = withStone(kStarStaff, stoneOf(6, 16, 4, 2));
    fullest->as<Equipment>()->isIllusion = true;
    shelf.add(fullest);
    // Both cells share this one item, so the order matters: the first icon is made while the time
    // is still unchanged, the second after it has dropped to 0.
    fullest->remainTime = 0;
    shelf.add(fullest);

    shelf.beginRow("Counts");
    for (const int count : {1, 25, 9999}) shelf.add(props.create(kRuby, count));
    shelf.add(props.create(kStaminaPotion, 3)).setFade(true);
    shelf.add(nullptr);
    // A bare cell is not unlocked, as setLock(false) is called only in add(). It therefore differs
    // from the cell with a null item before it.
    shelf.addCell();

    shelf.beginRow("Sizes");
    for (const auto size : {GoodsSize::small, GoodsSize::normal, GoodsSize::lifted}) {
        auto& icon = shelf.add(props.create(kLuckyBox, 2));
        icon.setShowBackground(true);
        icon.setGoodsSize(size);
    }

    const std::vector<std::string> actions{"Details", "Put on", "Decompose", "Forge", "Split", "Renew", "Sell"};
    // One bit for each of the seven actions; five are set and two are clear, so the menu shows
    // both kinds of entry.
    scene.add(make<ListMenuView>(Size{156, 286}, actions), {.at = {780, 20}}).setItemEnabled(0b1001111);
});

const GamePage itemRewards("reward cells of items", [](Scene& scene, GameServer&) {
    using namespace sample;
    using enum RewardItemView::Style;
    // Runs on through both loops, from 0 to 23: four styles of six items fill the grid of six by
    // four exactly.
    int index = 0;
    for (const auto style : {small, smallWithName, large, firstCharge}) {
        for (const auto& [sid, count] : {std::pair{kPerfectStrongStone, 12},
                                         {kStarStaff, 1},
                                         {soulStone(5, 12), 2},
                                         {kLittleDragon, 1},
                                         {kDoubleExperienceCard, 999},
                                         {kUnknownItem, 1}}) {
            // The result of find() goes on without needed(), because kUnknownItem is in the list
            // and must reach the cell rather than be refused.
            auto& cell = scene.add(make<RewardItemView>(style, rewardOf(PropManage::shared().find(sid), count)));
            Utils::repositeNodeWith(cell, {50, 10}, {145, 156}, 6, 4, index++);
        }
    }
});

const GamePage awards("awards", [](Scene& scene, GameServer&) {
    for (int sid = 1; sid <= 24; ++sid) {
        // Every number from 1 to 24 has to be in the table, as the result is dereferenced at once.
        const AwardProp& award = *sample::needed(AwardTable::shared().find(sid), "award", sid);
        auto& cell = scene.add(make<RewardItemView>(RewardItemView::Style::large, rewardOf(award)));
        // Numbers start at 1 and grid places at 0, hence sid - 1. The same index serves both
        // grids, since six by four and four by six each hold 24.
        Utils::repositeNodeWith(cell, {20, 60}, {132, 156}, 6, 4, sid - 1);
        Utils::repositeNodeWith(scene.add(iconOf(award)), {900, 140}, {96, 96}, 4, 6, sid - 1);
    }
});

}  // namespace
}  // namespace game
