/*
 * Builds the settings window and lets the player edit mDraft, a copy of the saved settings. Each
 * switch and slider is kept together with a pointer to the member it edits, so that showDraft()
 * can set them all from the draft. A change of the sound goes from the draft straight to the
 * engine; the GameSettingManager gets the draft only through save() and reset().
 */
#include "session/GameSettingCtrl.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

// The other constructor runs first, so the sound page exists when its switches are added.
// showDraft() comes last, because it sets only the controls that are registered by then.
GameSettingCtrl::GameSettingCtrl() : GameSettingCtrl(460) {
    const ResPath pictures = images();
    addBox(soundPage(), &GameSettings::isMuted, {20, 305}, "TXT_MENU_SOUNDSET_SHUT");
    addBox(soundPage(), &GameSettings::playsEffects, {20, 220}, "TXT_MENU_SOUNDSET_EFFECT");
    addBox(soundPage(), &GameSettings::playsMusic, {20, 135}, "TXT_MENU_SOUNDSET_MUSIC");
    showDraft();
}

GameSettingCtrl::GameSettingCtrl(float height)
    : FramedPopup({.size = {580, height}, .title = "TXT_MENU_SHEZHI", .folders = {"UI/GameSetting"}}) {
    const ResPath pictures = images();
    content()
        .add(make<NineSlice>("bg_ellipse_5.png", Size{560, 280}), {.at = {10, 80}, .anchor = {0, 0}})
        .setOpacity(100);
    // The numbers 0 and 1 are positions in mPages, so the pages below must be added in the same
    // order: the sound first, which soundPage() relies on too.
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&GameSettingCtrl::showPage>(this)), {.at = {20, 360}});
    tabs.appendButton("setting_sound.png", "setting_sound_sel.png", 0);
    tabs.appendButton("setting_fun.png", "setting_fun_sel.png", 1);

    auto& sound = addPage();
    addSlider(sound, &GameSettings::effectsVolume, {230, 220});
    addSlider(sound, &GameSettings::musicVolume, {230, 135});

    // A caption starts 90 to the right of its box. In the first column it runs from 110 to 270 at
    // most, and so ends before the second column at 305.
    constexpr float kColumn = 160;
    auto& functions = addPage();
    addBox(functions, &GameSettings::acceptsTeams, {20, 305}, "TXT_MENU_ACCEPT_INVITE", kColumn);
    addBox(functions, &GameSettings::showsUltimateSkills, {20, 220}, "TXT_PACKAGE_DAZHAO_TEXIAO", kColumn);
    addBox(functions, &GameSettings::acceptsFriends, {20, 135}, "TXT_MENU_FRIEND", kColumn);
    addBox(functions, &GameSettings::tellsFriendLogins, {305, 305}, "TXT_MENU_LANDTIPS", kColumn);
    addBox(functions, &GameSettings::acceptsFriendsUnasked, {305, 220}, "TXT_MENU_AUTOFRIEND", kColumn);

    addButton("btn_popview_ok_nor.png", {.at = {150, 40}}, slot<&GameSettingCtrl::save>(this));
    addButton("setting_reset_nor.png", {.at = {415, 40}}, slot<&GameSettingCtrl::reset>(this));
    showPage(0);
}

Menu& GameSettingCtrl::addPage() {
    return *mPages.emplace_back(&content().add(make<Menu>()));
}

void GameSettingCtrl::addSwitch(Menu& page, bool GameSettings::*setting, Point at, const char* off, const char* on) {
    const auto toggle = [this, setting] {
        // Turning one switch can change others, as muting does with music and effects, so all
        // boxes are set again and not just this one.
        mDraft.toggle(setting);
        showDraft();
    };
    // The picture for off has index 0 and the one for on index 1, which is how showDraft() turns a
    // bool into an index.
    auto& box = page.addToggle({off, on}, {.at = at, .anchor = {0, 0.5f}}, slot(this, toggle));
    mBoxes.emplace_back(&box, setting);
}

void GameSettingCtrl::addBox(Menu& page, bool GameSettings::*setting, Point at, const char* caption, float width) {
    addSwitch(page, setting, at, "checkbox_uncheck.png", "checkbox_check.png");
    const TextStyle style{
        .font = "Helvetica", .size = 20, .color = {239, 231, 139}, .box = {width, 0}, .align = Align::left};
    page.add(make<Label>(text(caption), style), {.at = {at.x + 90, at.y}, .anchor = {0, 0.5f}});
}

void GameSettingCtrl::addSlider(Menu& page, int GameSettings::*volume, Point at) {
    auto& slider = page.add(
        make<Slider>("setting_slider_clear.png", "setting_slider_full.png", "setting_slider_thumb.png", kMenuTouches),
        {.at = at, .anchor = {0, 0.5f}});
    slider.setRange(0, 100);
    slider.onChange(slot(this, [this, volume](Slider& changed) {
        mDraft.*volume = static_cast<int>(changed.value());
        mDraft.applyAudio();
    }));
    mSliders.emplace_back(&slider, volume);
}

void GameSettingCtrl::showPage(int page) {
    for (int i = 0; auto* each : mPages) each->setVisible(i++ == page);
}

void GameSettingCtrl::showDraft() {
    for (const auto& [box, setting] : mBoxes) box->setIndex(mDraft.*setting);
    for (const auto& [slider, volume] : mSliders) slider->setValue(static_cast<float>(mDraft.*volume));
    mDraft.applyAudio();
}

void GameSettingCtrl::save() {
    // Must come before dismiss(), which applies the manager's settings: the other way round, the
    // old volumes would come back.
    GameSettingManager::shared().save(mDraft);
    dismiss();
}

void GameSettingCtrl::reset() {
    // Returns every setting to its initial value, on both pages, and saves at once without waiting
    // for the other button. The window stays open.
    mDraft = {};
    GameSettingManager::shared().save(mDraft);
    showDraft();
}

// In whatever way the window closes, the sound goes back to the saved settings.
void GameSettingCtrl::dismiss() {
    GameSettingManager::shared().settings().applyAudio();
    FramedPopup::dismiss();
}

}  // namespace game
