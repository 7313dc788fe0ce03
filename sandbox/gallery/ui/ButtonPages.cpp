/*
 * Builds three gallery pages of buttons: menu items, buttons that stand outside a menu, and
 * widgets for choosing one of several things. Each page pairs a title with a function that fills
 * the scene it is given. The first two are grids in which a column is a state and a row is a kind
 * of look, with y stepping down from kFirstRow as rows are added. States are set by code while the
 * page is built, so they can be compared side by side without touching anything.
 */
#include "core/SearchPaths.h"
#include "engine/input/Slider.h"
#include "engine/scene/NineSlice.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/buttons/CCMenuItemSpriteEx.h"
#include "ui/buttons/DropListBase.h"
#include "ui/buttons/ImageItemsMenu.h"
#include "ui/buttons/MenuLayer.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/buttons/TextRow.h"

namespace game {
namespace {

// Columns stand at x = 420, 630, 840 and 1050. Rows go down from y = 620 in steps of 84, so the
// menu page, with six kinds and a row of toggles, ends at 620 - 6 * 84 = 116.
constexpr float kFirstColumn = 420, kColumn = 210, kFirstRow = 620, kRow = 84;

// The headings sit 56 above the first row, at y = 676. Their order has to match the order in which
// the page places its states, since only the x positions tie the two together.
void nameColumns(Scene& scene, const std::vector<const char*>& names) {
    float x = kFirstColumn;
    for (const char* name : names) {
        scene.add(make<Label>(name), {.at = {x, kFirstRow + 56}});
        x += kColumn;
    }
}

// The anchor puts the left edge of the name at x = 60 and its middle at y, so names of any length
// line up with each other and with the items of their row.
void nameRow(Scene& scene, const char* name, float y) {
    scene.add(make<Label>(name), {.at = {60, y}, .anchor = {0, 0.5f}});
}

const GalleryPage menuItems("menu items", [](Scene& scene) {
    ResPath images("UI/Common");
    nameColumns(scene, {"normal", "pressed", "disabled"});
    auto& menu = scene.add(make<Menu>());
    const TextStyle text{.size = 24};
    const Size wide{180, 60};
    // Looks are kept as functions because a row needs three items and each must get nodes of its
    // own, so looks() is called once for each item. Some of them capture text and wide by
    // reference, which holds because they are called only in the loop below, while both still
    // exist.
    const struct {
        const char* name;
        std::function<Looks()> looks;
    } kinds[] = {
        {"a picture", [] { return Looks("btn_popview_ok_nor.png"); }},
        {"a picture for each state",
         [] { return Looks("btn_popview_ok_nor.png", "btn_popview_ok_sel.png", "btn_popview_ok_dis.png"); }},
        {"a text", [&] { return Looks(make<Label>("Log out", text)); }},
        {"a text on a picture", [] { return Looks(textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM")); }},
        {"a text, stretched",
         [&] { return Looks(captioned(make<NineSlice>("bg_ellipse_9.png", wide), make<Label>("Friends", text))); }},
        {"a row of a list",
         [&] {
             // Same order as the three pictures above: normal, pressed, disabled. The pressed row
             // has a ground behind it and the disabled one has grey text.
             return Looks(textRow(wide, "Invite", text), textRow(wide, "Invite", text, "bg_ellipse_4.png"),
                          textRow(wide, "Invite", {.size = 24, .color = {130, 130, 130}}));
         }},
    };
    float y = kFirstRow;
    for (const auto& [name, looks] : kinds) {
        nameRow(scene, name, y);
        menu.addItem(looks(), {.at = {kFirstColumn, y}});
        // Selecting by code gives the pressed look without a finger on the item.
        menu.addItem(looks(), {.at = {kFirstColumn + kColumn, y}}).select();
        menu.addItem(looks(), {.at = {kFirstColumn + 2 * kColumn, y}}).setEnabled(false);
        y -= kRow;
    }
    nameRow(scene, "a toggle, off and on", y);
    for (int i = 0; i < 3; ++i) {
        const float x = kFirstColumn + kColumn * static_cast<float>(i);
        // The first entry is the unchecked look, with its pressed picture left empty and a
        // disabled one given; the second is the checked look. So index 0 is off and index 1 is on.
        auto& toggle = menu.addToggle({{"checkbox_uncheck.png", {}, "checkbox_disable.png"}, "checkbox_check.png"},
                                      {.at = {x, y}});
        // Left to right: off, on, and off but disabled.
        toggle.setIndex(i == 1 ? 1 : 0);
        toggle.setEnabled(i != 2);
    }
});

const GalleryPage eventButtons("buttons that stand alone", [](Scene& scene) {
    ResPath images("UI/Common");
    images.pushResourcePath("UI/GameSetting");
    nameColumns(scene, {"normal", "pressed", "unavailable", "selected"});
    float y = kFirstRow;
    // The first row gives the button a single picture, so it shows how the states differ when none
    // has a picture of its own.
    for (const bool hasLooks : {false, true}) {
        nameRow(scene, hasLooks ? "a picture for each state" : "one picture", y);
        for (int i = 0; i < 4; ++i) {
            const float x = kFirstColumn + kColumn * static_cast<float>(i);
            auto& button =
                scene.add(make<CCButtonEx>("btn_popview_cancel_nor.png"), {.at = {x, y}, .anchor = {0.5f, 0.5f}});
            if (hasLooks) {
                button.setBackgroundSprite("btn_popview_cancel_sel.png", ButtonState::pressed);
                button.setBackgroundSprite("btn_popview_cancel_dis.png", ButtonState::disabled);
                // Borrowed from the other button, so that selected can be told from pressed, which
                // uses the cancel picture.
                button.setBackgroundSprite("btn_popview_ok_sel.png", ButtonState::selected);
            }
            // Pressed has no setter here: the button is handed a touch at its own centre, and no
            // end of that touch follows.
            if (i == 1) button.touchBegan({.id = 1, .now = {x, y}});
            button.setAvaliable(i != 2);
            button.setSelected(i == 3);
        }
        y -= kRow;
    }

    nameRow(scene, "slider", y);
    auto& slider = scene.add(
        make<Slider>("setting_slider_clear.png", "setting_slider_full.png", "setting_slider_thumb.png", kMenuTouches),
        {.at = {kFirstColumn + 80, y}});
    slider.setValue(0.3f);

    // The ground below is 110 high, more than a row of 84, so this step is one and a half rows:
    // from 452 down to 326.
    y -= 1.5f * kRow;
    nameRow(scene, "animated, counting down", y);
    const Look ground = make<NineSlice>("bg_ellipse_9.png", Size{110, 110});
    auto& gift = scene.add(make<Menu>()).add(make<CCMenuItemSpriteEx>(ground), {.at = {kFirstColumn, y}});
    gift.setAnimateArr({"btn_back_normal_nor.png", "btn_back_normal_sel.png"});
    gift.startAnimate();
    gift.setRemainingTime(3725, kWhite);
});

// The callbacks on this page are empty: nothing here listens to what is chosen.
const GalleryPage choices("choices", [](Scene& scene) {
    const std::vector<std::string> kinds{"Power", "Level", "Wealth", "Charm", "Gifts"};
    nameRow(scene, "tab bar", 660);
    scene.add(make<SwitchButtonView>(kinds, Callback<int>()), {.at = {600, 637}});
    scene.add(make<SwitchButtonView>(std::vector<std::string>{"On", "Off"}, Callback<int>(), 140.0f),
              {.at = {1060, 637}});

    ResPath images("UI/Common");
    images.pushResourcePath("UI/GameSetting");
    nameRow(scene, "button groups", 580);
    auto& row = scene.add(make<MutexButtonGroup>(Callback<int>()), {.at = {340, 551}});
    auto& column =
        scene.add(make<MutexButtonGroup>(Callback<int>(), MutexButtonGroupTypeEnum::column), {.at = {1100, 609}});
    // Both groups get the same buttons, so only their direction differs. The numbers 0 to 2 equal
    // the order of adding, which makes 2 the third button, the one given a disabled picture.
    for (auto* group : {&row, &column}) {
        group->appendButton("btn_sound_nor.png", "btn_sound_sel.png", 0);
        group->appendButton("btn_music_nor.png", "btn_music_sel.png", 1);
        group->appendButton("btn_popview_ok_nor.png", "btn_popview_ok_sel.png", 2, "btn_popview_ok_dis.png");
        group->setButtonEnabled(2, false);
    }

    nameRow(scene, "drop lists", 490);
    for (const float x : {340, 500}) {
        auto& list = scene.add(make<DropListBase>(kinds, Callback<int>()), {.at = {x, 464}});
        // Only the list at x = 500 is toggled, so the page shows a drop list in both of its
        // states.
        if (x > 400) list.toggle();
    }

    scene.add(make<Label>("option lists"), {.at = {700, 490}, .anchor = {0, 0.5f}});
    const std::vector<MenuLayer::Item> channels{
        {"World"}, {"Guild", {162, 255, 130}}, {"Team", {166, 178, 255}}, {"Private", {255, 170, 170}}};
    auto& list = scene.add(make<MenuLayer>(Size{160, 190}, channels,
                                           MenuLayerStyle{.itemSize = {160, 40},
                                                          .spacing = 4,
                                                          .background = "bg_ellipse_9.png",
                                                          .selectedImage = "bg_ellipse_4.png"},
                                           Callback<int>()),
                           {.at = {700, 270}});
    // Tags count up from kFirstTag, so this is the second channel, Guild. The result is used
    // unchecked: the list must already hold its items.
    list.childWithTag<MenuItem>(MenuLayer::kFirstTag + 1)->select();
    auto& boxed = scene.add(make<ImageItemsMenu>(0), {.at = {900, 200}});
    int tag = 0;
    for (const char* image : {"btn_popview_ok_nor.png", "btn_popview_cancel_nor.png", "setting_reset_nor.png"}) {
        boxed.registerMenuItem(tag++, image);
    }
});

}  // namespace
}  // namespace game
