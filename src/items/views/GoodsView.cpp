/*
 * Draws an item as a stack of pictures ordered by IconLayer. The constructor sets size and scale,
 * then adds the grounds, the item's picture and last the marks, and stops early without an item or
 * a picture. The count, the fade and the cell background are made when first needed, then shown or
 * hidden through kept pointers. The glow is animated between onEnter() and onLeave().
 */
#include "items/views/GoodsView.h"

#include <fmt/format.h>

#include <span>

#include "core/Log.h"
#include "items/pets/Pet.h"
#include "items/views/GoodsPictures.h"
#include "ui/animation/Actor.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// From the bottom up.
enum IconLayer {
    kCellLayer,
    kGradeLayer,
    kFrameLayer,
    kPictureLayer,
    kStoneLayer,
    kCountLayer,
    kIllusionLayer,
    kFadeLayer,
    kExpiryLayer,
    kGlowLayer
};

constexpr int kFadeOpacity = 160;
constexpr int kMostStars = 2, kBestQuality = 6;

// The first picture of each list stands for weapon type 1, colour 3 and the first suit.
constexpr const char* kWeaponGrounds[] = {"pack_weapon_high_bg.png", "pack_weapon_max_bg.png"};
constexpr const char* kSetCorners[] = {"pack_borner_mark_green.png", "pack_borner_mark_blue.png",
                                       "pack_borner_mark_purple.png", "pack_borner_mark_orange.png"};
constexpr const char* kSuitStars[] = {"pack_sun.png",  "pack_moon.png",      "pack_star.png", "pack_water.png",
                                      "pack_fire.png", "pack_lightning.png", "pack_dark.png"};

// The picture for this number, when the first one stands for `first`; null when there is none.
const char* pictureFor(int number, std::span<const char* const> pictures, int first) {
    // With four pictures and `first` 3, number 5 gives the third picture, while 2 and 7 give null.
    if (number < first || number - first >= std::ssize(pictures)) return nullptr;
    return pictures[static_cast<std::size_t>(number - first)];
}

const SoulStone* stoneSetIn(const Prop& item) {
    const auto* equipment = item.as<Equipment>();
    return equipment && equipment->soulStone ? &*equipment->soulStone : nullptr;
}

}  // namespace

GoodsView::GoodsView(const Prop* item, GoodsSize size) : mProp(item) {
    setSize(kSize);
    setAnchor({0.5f, 0.5f});
    setGoodsSize(size);
    if (!item) return;
    addGrounds(*item);
    const auto picture = GoodsPictures::sprite(item->getIcon());
    // Without a picture the grounds stay, but there are no marks, and the item's count is not
    // applied, so even a count of 0 does not hide the view.
    if (!picture->hasPicture()) return;
    add(picture, {.at = {0, 0}, .anchor = {0, 0}, .order = kPictureLayer}).scaleTo(kSize);
    addMarks(*item);
}

GoodsView::GoodsView(PackageProp& held, GoodsSize size) : GoodsView(held.prop.get(), size) {
    setUserObject(&held);
}

// `side` is both the place in the icon and the anchor of the picture: {1, 1} lays the picture's
// corner on the same corner of the icon.
Node& GoodsView::addPicture(std::string_view name, int order, Point side) {
    return add(GoodsPictures::sprite(name),
               {.at = {kSize.width * side.x, kSize.height * side.y}, .anchor = side, .order = order});
}

// Hiding a layer that was never shown makes nothing, so `layer` may still be null afterwards.
void GoodsView::showLayer(Node*& layer, std::string_view name, int order, bool shown) {
    if (shown && !layer) layer = &addPicture(name, order, {0, 0});
    if (layer) layer->setVisible(shown);
}

void GoodsView::addGrounds(const Prop& item) {
    const auto* weapon = item.as<Weapon>();
    if (const char* ground = weapon ? pictureFor(weapon->row().weaponType, kWeaponGrounds, 1) : nullptr) {
        mWeaponGround = &addPicture(ground, kGradeLayer);
    }
    const SoulStone* stone = stoneSetIn(item);
    // A set soul stone decides the frame before anything else; without one only pets get a frame,
    // by their colour. The 0 for all others fails the range test below.
    const int quality = stone ? stone->row().quality : item.as<Pet>() ? item.getColor() : 0;
    if (quality >= 1 && quality <= kBestQuality) addPicture(qualityBgImageName(quality), kFrameLayer);
}

void GoodsView::addMarks(const Prop& item) {
    if (const auto* stone = item.as<SoulStone>()) addStoneMarks(*stone);
    if (const auto* equipment = item.as<Equipment>()) addEquipmentMarks(*equipment);
    setCount(item.count);
    if (!item.isExpired()) return;
    setFade(true);
    addPicture("pack_expired.png", kExpiryLayer, {0.5f, 0});
}

void GoodsView::addStoneMarks(const SoulStone& stone) {
    if (stone.getLevel() > 0) addPicture(fmt::format("level_{}.png", stone.getLevel()), kStoneLayer, {0, 1});
    const char* picture = pictureFor(static_cast<int>(stone.suit.suitAttributeType), kSuitStars, 0);
    // A suit above level 2 gets no stars at all rather than two.
    if (!picture || stone.suit.level > kMostStars) return;
    for (int i = 0; i < stone.suit.level; ++i) {
        Node& star = addPicture(picture, kStoneLayer, {1, 0});
        // Stars run leftwards from the right edge: with a width of 20, the second stands 22
        // further left.
        star.setPosition({kSize.width - static_cast<float>(i) * (star.size().width + 2), 0});
    }
}

void GoodsView::addEquipmentMarks(const Equipment& equipment) {
    if (const SoulStone* stone = stoneSetIn(equipment)) {
        addStoneMarks(*stone);
        if (const int glow = stone->row().effecstSoulStone; glow >= 0) {
            mGlow =
                &add(make<Actor>(GoodsPictures::glow(glow), 0, Play::looping), {.at = {40, 40}, .order = kGlowLayer});
        }
    }
    if (equipment.isIllusion) addPicture("fusion_icon.png", kIllusionLayer, {1, 1});
    // The corner shows the equipment's own colour, not the one that a soul stone gives it.
    const char* corner = pictureFor(equipment.row().color, kSetCorners, 3);
    if (corner && equipment.row().setID > 0) addPicture(corner, kFrameLayer, {1, 1});
}

// An icon that moves to another parent loses its schedules, so the glow gets a new one each time.
void GoodsView::onEnter() {
    if (mGlow) mGlow->schedule<&Actor::updateAnimation>();
}

void GoodsView::onLeave() {
    if (mGlow) mGlow->unschedule<&Actor::updateAnimation>();
}

void GoodsView::setCount(int count) {
    if (count < 0) return gameLog.debug("GoodsView set count: {}", count);
    // A count of 0 hides the whole icon, 1 shows it without a number, and 5 shows "5". Going from
    // 5 back to 1 keeps the label but hides it. A negative count has already returned and changes
    // nothing.
    setVisible(count > 0);
    if (count > 1 && !mCount) {
        mCount = &add(make<SpriteText>("fontPropNumber"), {.at = {75, 2}, .anchor = {1, 0}, .order = kCountLayer});
    }
    if (!mCount) return;
    mCount->setText(std::to_string(count));
    mCount->setVisible(count > 1);
}

void GoodsView::setShowBackground(bool shown) {
    mShowsBackground = shown;
    showLayer(mBackground, "goods_bg.png", kCellLayer, shown);
}

void GoodsView::setFade(bool faded) {
    showLayer(mFade, "fade_mask.png", kFadeLayer, faded);
    if (mFade) mFade->setOpacity(kFadeOpacity);
}

void GoodsView::setWeaponViewEnabled(bool shown) {
    if (mWeaponGround) mWeaponGround->setVisible(shown);
}

void GoodsView::setGoodsSize(GoodsSize size) {
    setScale(size == GoodsSize::small ? 0.8125f : size == GoodsSize::lifted ? 1.25f : 1);
}

void GoodsView::toLiftSize() {
    setGoodsSize(GoodsSize::lifted);
    // Hidden directly, not through setShowBackground(), so that mShowsBackground keeps the wish of
    // the caller and toNormalSize() can restore it.
    if (mBackground) mBackground->setVisible(false);
}

void GoodsView::toNormalSize() {
    setGoodsSize(GoodsSize::normal);
    setShowBackground(mShowsBackground);
}

}  // namespace game
