/*
 * Checks the screen in front for two faults: texts that collide or stick out of the window, and
 * buttons that a finger cannot press. Both checks first collect weak references to the shown
 * nodes, then examine them one by one. Text boxes serve as a cheap first filter; after that the
 * screen is drawn aside with and without the texts in question, and the changed points are
 * counted. Buttons are tried with real touches through the shared dispatcher, so other nodes can
 * react and even replace the screen while the check runs.
 */
#include "sandbox/checks/ScreenChecks.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <string>

#include "engine/input/EditBox.h"
#include "engine/input/ScrollView.h"
#include "engine/input/Slider.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/buttons/ImageItemsMenu.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/popups/PopViewManager.h"
#include "ui/text/SpriteText.h"
#include "ui/tiles/Grid.h"
#include "ui/widgets/RewardItemView.h"

namespace game {

namespace {

// Letters overlap or leave the window when at least so many of their points do. Fewer are an accent or an outline.
constexpr int kFewestInkPoints = 8;
// A point belongs to a letter when the letter changes one of its colour channels by at least this much.
constexpr int kFaintestInk = 48;

// Tests with dynamic_cast, so a node of a derived class counts as its base kind too.
template <class... Kinds>
bool isOneOf(const Node& node) {
    return (dynamic_cast<const Kinds*>(&node) || ...);
}

// An invisible node ends the walk for its whole subtree. A parent is found before its children,
// and siblings in the order of children(), on which topmostScreen relies when it takes the last
// menu.
template <class... Kinds>
void collectShown(Node& node, std::vector<Weak<Node>>& found) {
    if (!node.isVisible()) return;
    if (isOneOf<Kinds...>(node)) found.emplace_back(&node);
    for (const auto& child : node.children()) collectShown<Kinds...>(*child, found);
}

// The references are weak because what a caller does with one node may destroy another, so callers
// have to test each for null.
template <class... Kinds>
std::vector<Weak<Node>> shownIn(Node& node) {
    std::vector<Weak<Node>> found;
    collectShown<Kinds...>(node, found);
    return found;
}

// The place is the centre of the node's box in the window, rounded to whole points, which tells
// apart nodes that show the same text.
std::string described(const Node& node) {
    const Point centre = node.windowBox().centre();
    return fmt::format("{} at {:.0f},{:.0f}", shownBy(node), centre.x, centre.y);
}

// ---- texts

bool hasArea(const Rect& rect) {
    // Less than one point either way counts as nothing, so boxes that merely touch or share a
    // sliver are never drawn.
    return rect.width >= 1 && rect.height >= 1;
}

// The text's box without what its lists cut off. Only texts whose boxes overlap are drawn, because drawing is slow.
Rect boxWithinLists(const Node& text) {
    Rect box = text.windowBox();
    for (const Node* above = text.parent(); above; above = above->parent()) {
        // Lists can be nested, so the box shrinks with each one on the way up to the root.
        if (isOneOf<ScrollView>(*above)) box = box.intersection(above->windowBox());
    }
    return box;
}

// Returns the picture of the area with the given texts made transparent and everything else as it
// is. The texts must lie inside the screen. Their opacity is put back before returning, so the
// visible scene keeps its look.
Pixels drawnWithout(const std::vector<Node*>& texts, Node& screen, const Rect& area) {
    std::vector<int> opacities;
    for (Node* text : texts) {
        opacities.push_back(text->opacity());
        // The qualified call goes to Node's own setter and passes over any override in the text's
        // class. Line for line the same setter restores the value below.
        text->Node::setOpacity(0);
    }
    // A screen inside another node is drawn through its parent's transform, so that its points
    // land where they do in the window.
    const Transform toWindow = screen.parent() ? screen.parent()->toWindow() : Transform{};
    // Moves the area's corner to the origin of the picture, by whole points so that letters keep
    // their alignment to the pixels: an area at 100.6,50.2 is moved by -100,-50.
    const Transform toArea = Transform::moved({-std::floor(area.x), -std::floor(area.y)});
    auto& canvas = Canvas::shared();
    Pixels pixels =
        canvas.drawAside({std::min(area.width, kDesignSize.width), std::min(area.height, kDesignSize.height)}, [&] {
            screen.draw(canvas, {toArea * toWindow, {}});
        });
    for (std::size_t i = 0; i < texts.size(); ++i) texts[i]->Node::setOpacity(opacities[i]);
    return pixels;
}

// The index is that of the point's first channel, and its four channels follow one another. With
// 200 against 152 the difference is 48 and counts; with 200 against 153 it does not.
bool differsAt(std::size_t point, const Pixels& a, const Pixels& b) {
    for (std::size_t channel = point; channel < point + 4; ++channel) {
        if (std::abs(a.rgba[channel] - b.rgba[channel]) >= kFaintestInk) return true;
    }
    return false;
}

// Whether the texts share points in the area: those that each of them, drawn without the others, covers.
bool allHaveInk(const std::vector<Node*>& texts, Node& screen, const Rect& area) {
    // Spares the drawing for boxes that do not meet, which matters since checkTexts asks for every
    // pair.
    if (!hasArea(area)) return false;
    // The background to compare with, without any of the texts.
    const Pixels ground = drawnWithout(texts, screen, area);
    std::vector<Pixels> alone;
    for (Node* text : texts) {
        // Leaves out all texts but one. For texts A and B, the first picture lacks B and the
        // second lacks A; for a single text nothing is left out and the picture is the ordinary
        // one.
        auto others = texts;
        std::erase(others, text);
        alone.push_back(drawnWithout(others, screen, area));
    }
    int shared = 0;
    for (std::size_t point = 0; point < ground.rgba.size(); point += 4) {
        // The bool adds 1 when every single text changes this point against the background. Where
        // only one of two texts has ink, nothing is added.
        shared += std::ranges::all_of(alone, [&](const Pixels& one) { return differsAt(point, one, ground); });
    }
    return shared >= kFewestInkPoints;
}

// A shadow is the same text drawn again slightly aside, for example by 2,-2, a distance of about
// 2.8. Two equal texts at exactly the same place have distance 0 and are still reported.
bool isShadowOf(const Node& a, const Node& b) {
    constexpr float kFarthestShadow = 4;
    const float distance = (a.windowBox().centre() - b.windowBox().centre()).length();
    return distance > 0 && distance <= kFarthestShadow && shownBy(a) == shownBy(b);
}

bool leavesWindow(Node& text, const Rect& box, Node& screen) {
    constexpr float kFar = 1e5f;
    // Four strips cover everything left of, below, right of and above the window. They overlap at
    // the corners, which does no harm as one strip with enough ink decides.
    const Rect around[] = {{-kFar, -kFar, kFar, 2 * kFar},
                           {-kFar, -kFar, 2 * kFar, kFar},
                           {kDesignSize.width, -kFar, kFar, 2 * kFar},
                           {-kFar, kDesignSize.height, 2 * kFar, kFar}};
    return std::ranges::any_of(around,
                               [&](const Rect& side) { return allHaveInk({&text}, screen, box.intersection(side)); });
}

// ---- buttons

// Nine points on the button, the middle first.
std::vector<Point> pointsOn(const Node& button) {
    std::vector<Point> points;
    for (const float y : {0.5f, 0.2f, 0.8f}) {
        for (const float x : {0.5f, 0.2f, 0.8f}) {
            // The fractions are of the button's own size, before its transform: on a button of 100
            // by 50 the second point is 20,25. All points keep a fifth of the size away from the
            // edges.
            points.push_back(button.toWindow({x * button.size().width, y * button.size().height}));
        }
    }
    return points;
}

// The menu that takes the touches for this item; null for other buttons.
Menu* menuOf(const Node& button) {
    return isOneOf<MenuItem>(button) ? dynamic_cast<Menu*>(button.parent()) : nullptr;
}

// Sends a real touch through the dispatcher, so whatever lies above the button gets it first. The
// caller must hold the button, since the touch may remove it from the screen.
bool isReachedAt(const Node& button, Point at) {
    if (!Rect({}, kDesignSize).contains(at)) return false;
    // A number of its own keeps this touch apart from finger 0, with which pages are tapped.
    constexpr int kFinger = 99;
    auto& touches = TouchDispatcher::shared();
    touches.begin(kFinger, at);
    const Menu* menu = menuOf(button);
    // A menu claims the touch in place of its items, so it is asked which item is pressed. This
    // has to happen before the cancel, which ends the press.
    const bool isReached = menu ? menu->pressedItem() == &button : touches.hasClaimed(button, kFinger);
    touches.cancel(kFinger);
    return isReached;
}

// Whether the button would take the touch if nothing lay above it. A button that is switched off would not.
bool wantsTouchAt(Node& button, Point at) {
    if (const auto* item = dynamic_cast<const MenuItem*>(&button)) {
        if (!item->isEnabled()) return false;
        // An item outside a menu has nobody to pass it touches, so it counts as wanting them and
        // can be reported as unreachable.
        if (!menuOf(button)) return true;
    }
    // The reference keeps the taker alive while its handlers run.
    const Ref<Node> taker = menuOf(button) ? menuOf(button) : &button;
    const Touch touch{.id = -1, .first = at, .previous = at, .now = at};
    // Asks the taker directly, past the dispatcher, so nodes above it have no say. A touch that it
    // accepts is cancelled at once.
    if (!taker->takesTouches() || !taker->touchBegan(touch)) return false;
    taker->touchCancelled(touch);
    return true;
}

bool isOutOfReach(Node& button) {
    const auto points = pointsOn(button);
    const auto anywhere = [&](auto holds) { return std::ranges::any_of(points, holds); };
    // One clipped point among the nine is enough to excuse the button as scrolled away. The real
    // touches come last, so they are sent only for unclipped buttons that would take one.
    return !anywhere([&](Point at) { return button.isClippedAt(at); }) &&
           anywhere([&](Point at) { return wantsTouchAt(button, at); }) &&
           !anywhere([&](Point at) { return isReachedAt(button, at); });
}

}  // namespace

Node& topmostScreen() {
    Node* screen = PopViewManager::shared().getCurPopView();
    if (!screen) screen = Stage::shared().scene();
    // An open menu keeps all touches, as a popup does.
    const auto menus = shownIn<ImageItemsMenu>(*screen);
    // The menu found last comes latest in the tree.
    return menus.empty() ? *screen : *menus.back().get();
}

std::string shownBy(const Node& node) {
    if (const auto* label = dynamic_cast<const Label*>(&node)) return '"' + label->text() + '"';
    if (const auto* caption = dynamic_cast<const FontLabel*>(&node)) return '"' + caption->text() + '"';
    if (isOneOf<SpriteText>(node)) return "number";
    if (const auto* sprite = dynamic_cast<const Sprite*>(&node)) {
        // Only the file name is given, without its folders.
        return std::filesystem::path(TextureCache::shared().pathOf(sprite->texture().get())).filename();
    }
    for (const auto& child : node.children()) {
        // Goes depth first and passes over children that show nothing, so a button is named after
        // the first caption or picture inside it.
        if (auto shown = child->isVisible() ? shownBy(*child) : ""; !shown.empty()) return shown;
    }
    return {};
}

std::vector<Weak<Node>> buttonsIn(Node& node) {
    return shownIn<MenuItem, CCButtonEx, EditBox, Slider, SwitchButtonView, Grid, RewardItemView>(node);
}

void checkTexts(Findings& findings) {
    Node& screen = topmostScreen();
    // Each text is compared with those before it, so every pair is examined once. The references
    // keep the earlier texts alive for that.
    std::vector<std::pair<Ref<Node>, Rect>> earlier;
    for (const auto& shown : shownIn<Label, FontLabel, SpriteText>(screen)) {
        const Ref<Node> text = shown.get();
        const Rect box = text ? boxWithinLists(*text) : Rect();
        if (!hasArea(box)) continue;
        if (leavesWindow(*text, box, screen)) findings.add(fmt::format("text {} leaves the window", described(*text)));
        for (const auto& [other, otherBox] : earlier) {
            if (!allHaveInk({other.get(), text.get()}, screen, box.intersection(otherBox))) continue;
            if (isShadowOf(*other, *text)) continue;
            findings.add(fmt::format("texts {} and {} overlap", described(*other), described(*text)));
        }
        earlier.emplace_back(text, box);
    }
}

void checkButtons(Findings& findings) {
    // Holding the screen keeps its address from being reused, so the comparison of addresses below
    // cannot take a new screen for this one.
    const Ref<Node> screen = &topmostScreen();
    for (const auto& shown : buttonsIn(*screen)) {
        // The press on an earlier button may have changed the screen.
        if (&topmostScreen() != screen.get()) return;
        const Ref<Node> button = shown.get();
        // Touches on earlier buttons may have destroyed, removed or hidden this one although the
        // screen stayed the same.
        if (!button || !button->isOnStage() || !button->isShown() || !isOutOfReach(*button)) continue;
        findings.add(fmt::format("no touch reaches the button {}", described(*button)));
    }
}

}  // namespace game
