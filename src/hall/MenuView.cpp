/*
 * Builds the menu bar, makes its items flicker when there is news, and opens the window or
 * sub-menu behind a tapped item. An item's index is its EMenuType, its tag and its place in
 * mItems, so a tap finds its way back to the type through the tag. The marks are worked out afresh
 * in refresh(), which runs on a notification and whenever an item is enabled or disabled. The two
 * sub-menus are built on demand and held by weak references; they close on a tap on one of their
 * buttons, on a second tap on their item, or when the scene switches.
 */
#include "hall/MenuView.h"

#include <fmt/format.h>

#include <string>
#include <utility>

#include "activities/daily/ExperienceView.h"
#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "actors/players/PlayerManage.h"
#include "bag/lock/BagLock.h"
#include "bag/windows/PackAndRoleView.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "engine/input/Menu.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/system/Sound.h"
#include "guild/UnionManage.h"
#include "login/account/InputChangeCodeView.h"
#include "login/editions/ZeqViews.h"
#include "session/GameSettingCtrl.h"
#include "social/friends/FriendControl.h"
#include "social/mail/MailView.h"
#include "social/profile/FavorView.h"
#include "social/profile/RoleSelfInfoView.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/AlertView.h"

namespace game {

namespace {

constexpr const char* kMenuSound = "sfx_menu_open.ogg";
// Tags the flicker on a picture, so that flicker() can find and stop just this action.
constexpr int kFlickerAction = 10;

// The item's name, as it stands in the names of its pictures.
std::string menuName(EMenuType type) {
    // The order must be that of EMenuType, whose value is the index; otherwise items get each
    // other's pictures.
    constexpr std::array kNames{"mall", "role", "pack", "task", "mail", "community", "setting"};
    return kNames[static_cast<std::size_t>(type)];
}

// For example, "menu_mall" and "nor" give "btn_menu_mall_nor.png".
std::string menuPicture(std::string_view name, std::string_view state) {
    return fmt::format("btn_{}_{}.png", name, state);
}

// A column of buttons above the bar. A tap on any of them closes the column.
class SubMenu : public Layer {
  public:
    // Touches in this area don't reach what lies below, even between the buttons.
    explicit SubMenu(Rect area) : mArea(area) { takeTouches(kTouches); }

    // A button without a function only closes the menu.
    void addButton(std::string_view picture, Point at, void (*open)()) {
        // The column is removed before the function runs, so it is already gone when a window
        // opens.
        const auto tapped = slot(this, [this, open] {
            Sound::shared().playEffect(kMenuSound);
            remove();
            if (open) open();
        });
        // Lower numbers get touches first: at -129 a button comes before its column at -128, which
        // would otherwise swallow the tap.
        auto& button =
            add(make<CCButtonEx>(menuPicture(picture, "nor"), kTouches - 1, tapped), {.at = at, .anchor = {0, 0}});
        button.setBackgroundSprite(menuPicture(picture, "sel"), ButtonState::pressed);
    }

    // Claims a touch inside the area and lets others through to what lies below.
    bool touchBegan(const Touch& touch) override { return mArea.contains(fromWindow(touch.now)); }

  private:
    static constexpr int kTouches = -128;

    Rect mArea;
};

// Asks for the guild's members too, but only if the player is in a guild. The list is shown
// straight after the requests.
void openFriendList() {
    FriendControl::shared().requestFriendsList();
    if (ownPlayer().guildId > 0) UnionManage::shared().sendGetHeros();
    FriendControl::shared().showFriendListView();
}

// The column stands over the community item: that is item 5, at 84 * 5 + 8 = 428 in a bar that
// starts 598 left of the window's edge, so about 170 from the edge. Two buttons, 84 apart, fit the
// area from 100 to 284.
Ref<Node> makeCommunityMenu() {
    const ResPath images("UI/Menu");
    const float x = Stage::size().width - 168;
    auto menu = make<SubMenu>(Rect(x, 100, 80, 184));
    menu->addButton("menu_community", {x, 100}, openFriendList);
    menu->addButton("favor", {x, 184}, [] { make<FavorView>()->show(); });
    return menu;
}

// The buttons that only some editions have. They stand in a column of their own.
void addEditionButtons(SubMenu& menu, Point at) {
    // The height grows only for a button that is offered, so the column has no gaps: without a
    // forum, the help centre stands at 100 and the close button at 184.
    const auto add = [&](bool isOffered, std::string_view picture, void (*open)()) {
        if (!isOffered) return;
        menu.addButton(picture, at, open);
        at.y += 84;
    };
    const SystemMenuOffers& offers = MenuView::systemMenuOffers;
    add(offers.hasForum, "forum", [] { ChannelManager::shared().doOpenForums(); });
    add(offers.hasHelpCentre, "help_center", [] { make<ZEQHelpCenterView>()->show(); });
    add(offers.hasCloseButton, "close_menu", nullptr);
}

Ref<Node> makeSystemMenu() {
    const ResPath images("UI/GameSetting");
    const float x = Stage::size().width - 84;
    auto menu = make<SubMenu>(Rect(x, 100, 80, 268));
    menu->addButton("exit", {x - 2, 100}, [] { make<ExperienceView>(ExperienceView::Opener::systemMenu)->show(); });
    menu->addButton("set", {x, 184}, [] {
        // An edition's own settings window takes the place of the common one if its function is
        // set.
        const auto openOwn = MenuView::systemMenuOffers.openSettings;
        openOwn ? openOwn() : make<GameSettingCtrl>()->show();
    });
    addEditionButtons(*menu, {x - 84, 100});
    // Read each time the menu is built, so a changed switch shows at the next opening. The button
    // takes the third place, the top of the area.
    if (toBool(ServerSwitches::getValueByKey("canOpenSN")))
        menu->addButton("exchange_gift", {x, 268}, [] { make<InputChangeCodeView>()->show(); });
    return menu;
}

// From the hall the player goes straight to the mall; from any other scene a question comes first,
// and sendEnterMall is its answer's action.
void menuMall() {
    auto& switcher = SceneSwitchSetManage::shared();
    if (switcher.currentSceneName() == "GameHall") return sendEnterMall();
    AlertView::ask({.message = text("TXT_MALL_WARN_INTO_MALL")}, slot(&switcher, sendEnterMall));
}

void menuTask() {
    // Posted before the window opens, so that listeners learn of the tap itself.
    post("ClickTaskMenuNotify");
    TaskView::open();
}

}  // namespace

MenuView::MenuView() {
    auto& ground = add(makeFrom<NineSlice>("UI/Common", "bg_ellipse_1.png", Size{598, 96}),
                       {.at = {Stage::size().width, 0}, .anchor = {1, 0}});
    auto& menu = ground.add(make<Menu>());
    const ResPath images("UI/Menu");
    for (int index = 0; Item & each : mItems) {
        const std::string name = "menu_" + menuName(static_cast<EMenuType>(index));
        const auto picture = make<Sprite>(menuPicture(name, "nor"));
        // The items stand 84 apart, from x 8 to 6 * 84 + 8 = 512. The tag must stay the index, as
        // menuCallback and showMenuPanel turn it back into the type.
        const Place place{.at = {84.0f * static_cast<float>(index) + 8, 48}, .anchor = {0, 0.5f}, .tag = index};
        each = {&menu.addItem({picture, menuPicture(name, "sel")}, place, slot<&MenuView::menuCallback>(this)),
                picture.get()};
        ++index;
    }
    Sprite& tasks = *item(EMenuType::task).picture;
    mNewTasks = &tasks.add(make<Label>("", TextStyle{.size = 20}), {.at = {3, tasks.size().height}, .anchor = {0, 1}});
    // Has to wait until the items and mNewTasks exist, since it uses them all.
    refresh();
    observe<&MenuView::refresh>(kMenuMarksChanged);
    observe<&MenuView::dissmissGameHallSysItem>(SceneSwitchSetManage::kSwitching);
}

// Looks for an existing bar first, as asking for the shared one could build it just to end it.
void MenuView::removeInstance() {
    if (MenuView* bar = existing()) bar->remove();
    release();
}

// Adds the bar only if it isn't in this scene yet, so a repeated call merely enables the items
// again.
void MenuView::showMenuPanel() {
    Scene* scene = Stage::shared().scene();
    if (scene && parent() != scene) scene->add(Ref(this));
    for (const Item& each : mItems) setMenuItemEnabled(static_cast<EMenuType>(each.button->tag()), true);
}

// The marks are refreshed because a disabled task or mall item must not flicker.
void MenuView::setMenuItemEnabled(EMenuType type, bool enabled) {
    constexpr Color kDisabled{100, 100, 100};
    item(type).button->setEnabled(enabled);
    item(type).button->setColor(enabled ? kWhite : kDisabled);
    refresh();
}

void MenuView::displayMenu(EMenuType type) {
    item(type).button->setVisible(false);
}

void MenuView::openMenu(EMenuType type) {
    item(type).button->setVisible(true);
}

void MenuView::openAllMenus() {
    for (const Item& each : mItems) each.button->setVisible(true);
}

// A reference is empty if its menu was never opened or is already destroyed.
void MenuView::dissmissGameHallSysItem() {
    if (mCommunityMenu) mCommunityMenu->remove();
    if (mSystemMenu) mSystemMenu->remove();
}

// Mail flickers even while its item is disabled; tasks and the mall don't. The number of new tasks
// is left as it was while the task item is disabled, and is blank if there are none.
void MenuView::refresh() {
    flicker(EMenuType::mail, MailControl::shared().getHasNewMail());
    const auto& tasks = TaskManage::shared();
    const bool isEnabled = item(EMenuType::task).button->isEnabled();
    flicker(EMenuType::task, isEnabled && (tasks.hasCompletedTask || tasks.hasCompletedPractice));
    flicker(EMenuType::mall, item(EMenuType::mall).button->isEnabled() && tasks.hasMallNews);
    if (isEnabled) mNewTasks->setText(tasks.hasNewTask() ? std::to_string(tasks.newTaskCount) : "");
}

// Leaves a running flicker alone, since refresh() calls this often and each restart would throw
// the animation back to its first picture. Otherwise the normal picture is restored, and the
// flicker starts only if it is wanted.
void MenuView::flicker(EMenuType type, bool on) {
    Sprite& picture = *item(type).picture;
    if (on && picture.isRunning(kFlickerAction)) return;
    const ResPath images("UI/Menu");
    // The normal picture is set even if no flicker runs: the end of a scene may have stopped it at another picture.
    picture.stopAction(kFlickerAction);
    picture.show(menuPicture("menu_" + menuName(type), "nor"));
    if (!on) return;
    std::vector<Ref<Texture>> frames;
    // The flicker's pictures lack the "menu_" of the normal ones: "mall_animation01.png" to
    // "mall_animation03.png".
    for (const int number : {1, 2, 3})
        frames.push_back(TextureCache::shared().load(fmt::format("{}_animation0{}.png", menuName(type), number)));
    picture.run(forEver(showPictures(std::move(frames), 0.2f)), kFlickerAction);
}

void MenuView::menuCallback(MenuItem& tapped) {
    Sound::shared().playEffect(kMenuSound);
    switch (static_cast<EMenuType>(tapped.tag())) {
        case EMenuType::mall:
            // Cleared before refresh(), which then stops the mall's flicker.
            TaskManage::shared().hasMallNews = false;
            refresh();
            return menuMall();
        case EMenuType::role:
            return make<RoleSelfInfoView>()->show();
        case EMenuType::pack:
            PackAndRoleView::open();
            return;
        case EMenuType::task:
            return menuTask();
        case EMenuType::mail:
            return make<MailView>()->show();
        case EMenuType::community:
            return menuFriend();
        case EMenuType::system:
            return toggle(mSystemMenu, makeSystemMenu);
    }
}

// Only a value that is present and reads as 0 leads straight to the friends. Without a value, or
// with 1, the sub-menu with the favor button opens.
void MenuView::menuFriend() {
    const std::string& favors = ServerSwitches::getValueByKey("FAVOR_OFF_ON");
    if (!favors.empty() && toInt(favors) == 0) return openFriendList();
    toggle(mCommunityMenu, makeCommunityMenu);
}

// Checks the parent as well, because a menu that was removed may still be alive for a moment and
// must count as closed. The builder runs only when a menu opens, and order 1 puts it above the
// bar's other children.
void MenuView::toggle(Weak<Node>& subMenu, Ref<Node> (*build)()) {
    if (subMenu && subMenu->parent()) return subMenu->remove();
    subMenu = &add(build(), {.order = 1});
}

}  // namespace game
