#pragma once

#include <array>
#include <utility>
#include <vector>

#include "engine/input/Slider.h"
#include "session/GameSettingManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The settings: a page of sound and a page of what the game does by itself. Sound follows each touch; everything else
// holds from the confirmation on.
class GameSettingCtrl : public FramedPopup {
  public:
    GameSettingCtrl();

    void dismiss() override;

  protected:
    // The page of sound has only its sliders; the switches are to be added, and then the draft to be shown.
    explicit GameSettingCtrl(float height);

    Menu& soundPage() const { return *mPages.front(); }
    void addSwitch(Menu& page, bool GameSettings::*setting, Point at, const char* off, const char* on);
    void showDraft();

  private:
    Menu& addPage();
    // The caption wraps when a width is given.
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
