/*
 * Keeps one tile per player, both as a child node tagged with the player's uid and as a plain
 * pointer in the list of his side. Calls that name a uid find the tile by its tag, while the lists
 * serve layout and the calls that go to all tiles. A tile must therefore enter and leave both
 * places together, and layOut has to run after each such change.
 */
#include "battle/hud/panels/PortraitStrip.h"

#include "actors/looks/Portrait.h"
#include "actors/players/Player.h"
#include "battle/hud/FightButton.h"
#include "battle/hud/FightPictures.h"
#include "battle/roles/PlayerFighter.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "engine/scene/Label.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr Size kTileSize{68, 88};
constexpr int kLeftGroup = 218, kRightGroup = 686, kGroupWidth = 272;
constexpr Point kTileHead{9, 12}, kFallenShift{12, -12};

}  // namespace

// One player's place in the strip.
class PortraitStrip::Tile : public Node {
  public:
    Tile(const Player& player, PortraitStrip& strip) {
        setSize(kTileSize);
        // The frame comes first and the button last, so that children added later can lie over the
        // earlier ones.
        mFrame =
            &add(make<Actor>(loadSheet("gfx/Ui", "portrait_box"), 0, Play::looping), {.at = {1, kTileSize.height}});
        auto& window = add(make<Node>());
        // The portrait sits in a node of its own that clips it, so the head can be moved for a
        // fallen player without leaving the box.
        window.setClip(Rect{4, 28, 60, 57});
        mPortrait = &window.add(make<Portrait>(player, 0.9f), {.at = kTileHead});
        addHealthAndName(player);
        addBadge();
        if (player.level > 2) addButton(player, strip);
    }

    void showHealth(int hp, int maxHp) { cutBar(*mBar, hp, maxHp, 52, 1); }
    void setFallen(bool fallen) {
        // Repeated calls with the same state end here and don't set the animation again. A new
        // tile counts as standing.
        if (std::exchange(mIsFallen, fallen) == fallen) return;
        mPortrait->setPortraitAnim(static_cast<int>(fallen ? FightAnim::dead : FightAnim::stand));
        mPortrait->setPosition(fallen ? kTileHead + kFallenShift : kTileHead);
    }

    void hideOrder() { mBadge->setVisible(false); }
    void showOrder(int place) {
        // Both numbers get the text at once, so setOrderActive only has to switch which of the two
        // is seen.
        for (SpriteText* number : {mOrder, mActiveOrder}) number->setText(std::to_string(place));
        mBadge->setVisible(true);
        setOrderActive(false);
    }
    void setOrderActive(bool active) {
        mActiveOrder->setVisible(active);
        mOrder->setVisible(!active);
    }

    void update(bool hasTurn) {
        const int look = hasTurn ? 1 : 0;
        // The animation is set only on a change, as this runs again and again during a turn.
        // Without the turn the frame rests on animation 0 and isn't advanced.
        if (mFrame->animation() != look) mFrame->setAnimation(look);
        if (hasTurn) mFrame->updateAnimation();
    }

  private:
    void addHealthAndName(const Player& player) {
        const bool isBlue = player.teamFlag == Player::kBlueTeam;
        add(fightSprite("bg_player_blood.png"), {.at = {34, 25}});
        mBar = &add(make<ProgressBar>(fightPicture(isBlue ? "ic_player_blood.png" : "ic_player_blood_blue_x.png")),
                    {.at = {34, 25}});
        mBar->setPercent(100);
        add(make<Label>(Utils::getUTF8SubString(player.name, 0, 4), TextStyle{.size = 14}), {.at = {34, 11}});
    }

    void addBadge() {
        mBadge = &add(fightSprite("bg_player_order.png"), {.at = {34, -12}});
        const Point middle = Rect({}, mBadge->size()).centre();
        // Both numbers lie on the same spot in the middle of the badge, so one of them must be
        // hidden whenever the badge is shown; showOrder sees to that.
        const auto addNumber = [&](std::string_view font, int tag) {
            return &mBadge->add(make<SpriteText>(font), {.at = middle, .anchor = {0.5f, 0.5f}, .tag = tag});
        };
        mOrder = addNumber("FONT_NAME_PLAYER_ORDER_NOR", 1000);
        mActiveOrder = addNumber("FONT_NAME_PLAYER_ORDER_ACT", 999);
        hideOrder();
    }

    void addButton(const Player& player, PortraitStrip& strip) {
        auto& button = add(make<FightButton>(Rect{4, 26, 60, 60}));
        button.addTarget(ButtonEvent::touchUpInside,
                         slot(&strip, [&strip, tapped = Ref<const Player>(&player)](const Node& at) {
                             strip.onPortraitTapped(*tapped, at.windowBox().centre());
                         }));
        // The icon is added along with the button, so a VIP of level 1 or 2 has neither.
        if (const std::string icon = player.getVipSmallIcon(); player.getIsVip() && !icon.empty()) {
            add(makeFrom<Sprite>("UI/Icon", icon), {.at = {2, kTileSize.height - 1}, .anchor = {0, 1}}).setScale(0.7f);
        }
    }

    Actor* mFrame;
    Portrait* mPortrait;
    ProgressBar* mBar = nullptr;
    Node* mBadge = nullptr;
    SpriteText *mOrder = nullptr, *mActiveOrder = nullptr;
    bool mIsFallen = false;
};

PortraitStrip::PortraitStrip(std::span<const Ref<Player>> players, int ownTeam) : mOwnTeam(ownTeam) {
    for (const auto& player : players) {
        // Any team flag other than the blue one counts as red.
        auto& side = player->teamFlag == Player::kBlueTeam ? mBlue : mRed;
        side.push_back(&add(make<Tile>(*player, *this), {.tag = player->uid}));
    }
    layOut();
}

PortraitStrip::Tile* PortraitStrip::tileOf(int uid) const {
    return childWithTag<Tile>(uid);
}

void PortraitStrip::layOut() {
    const auto lineUp = [](const std::vector<Tile*>& side, int groupLeft) {
        const int left =
            groupLeft + (kGroupWidth - static_cast<int>(kTileSize.width) * static_cast<int>(side.size())) / 2;
        Point at{static_cast<float>(left), kDesignSize.height - kTileSize.height};
        for (Tile* tile : side) {
            tile->setPosition(at);
            at.x += kTileSize.width;
        }
    };
    // Red stands on the left only for an own player of the red team, and only while red tiles
    // exist. In every other case blue takes the left.
    const bool isRedLeft = mOwnTeam == Player::kRedTeam && hasRedTeam();
    lineUp(mBlue, isRedLeft ? kRightGroup : kLeftGroup);
    lineUp(mRed, isRedLeft ? kLeftGroup : kRightGroup);
}

void PortraitStrip::removePlayerPortrait(int uid) {
    Tile* tile = tileOf(uid);
    if (!tile) return;
    // The tile leaves the lists before it leaves the tree, so that neither list keeps a pointer to
    // a removed node. Erasing from the list of the other side does nothing.
    std::erase(mBlue, tile);
    std::erase(mRed, tile);
    tile->remove();
    layOut();
}

void PortraitStrip::showHealth(int uid, int hp, int maxHp) {
    if (Tile* tile = tileOf(uid)) tile->showHealth(hp, maxHp);
}

void PortraitStrip::setFallen(int uid, bool fallen) {
    if (Tile* tile = tileOf(uid)) tile->setFallen(fallen);
}

void PortraitStrip::hiddenAllOrderSprite() {
    for (const auto* side : {&mBlue, &mRed}) {
        for (Tile* tile : *side) tile->hideOrder();
    }
}

void PortraitStrip::hideOrder(int uid) {
    if (Tile* tile = tileOf(uid)) tile->hideOrder();
}

void PortraitStrip::showOrder(int uid, int place) {
    if (Tile* tile = tileOf(uid)) tile->showOrder(place);
}

void PortraitStrip::setOrderActive(int uid, bool active) {
    if (Tile* tile = tileOf(uid)) tile->setOrderActive(active);
}

void PortraitStrip::update(int turnUid) {
    for (const auto* side : {&mBlue, &mRed}) {
        // A turnUid that belongs to no tile leaves all frames at rest.
        for (Tile* tile : *side) tile->update(tile->tag() == turnUid);
    }
}

}  // namespace game
