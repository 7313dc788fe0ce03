#pragma once

#include <array>
#include <utility>
#include <vector>

#include "engine/input/Slider.h"
#include "session/GameSettingManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The window of the settings: a page for the sound, and a page for what the game does by itself. The player hears each
// change of the sound at once; everything else changes when he confirms.
class GameSettingCtrl : public FramedPopup {
  public:
    GameSettingCtrl();

    void dismiss() override;

  protected:
    // For an edition's own window. The sound page has only its sliders: the derived class adds its switches and then
    // calls showDraft().
    explicit GameSettingCtrl(float height);

    Menu& soundPage() const { return *mPages.front(); }
    void addSwitch(Menu& page, bool GameSettings::*setting, Point at, const char* off, const char* on);
    void showDraft();

  private:
    Menu& addPage();
    // The caption wraps at the width; with a width of 0 it doesn't wrap.
    void addBox(Menu& page, bool GameSettings::*setting, Point at, const char* caption, float width = 0);
    void addSlider(Menu& page, int GameSettings::*volume, Point at);
    void showPage(int page);

    void save();
    void reset();

    GameSettings mDraft = GameSettingManager::shared().settings();
    std::vector<Menu*> mPages;
    std::vector<std::pair<ToggleItem*, bool GameSettings::*>> mBoxes;
    std::vector<std::pair<Slider*, int GameSettings::*>> mSliders;
};

}  // namespace game
