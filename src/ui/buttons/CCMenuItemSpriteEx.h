#pragma once

#include <string>
#include <vector>

#include "engine/input/MenuItem.h"
#include "engine/scene/Label.h"

namespace game {

// A menu item that can call for attention with a looping animation and show the time that is left.
class CCMenuItemSpriteEx : public MenuItem {
  public:
    explicit CCMenuItemSpriteEx(const Looks& looks, Callback<MenuItem&> onTap = {});

    std::string btnName;

    // The files of the animation's pictures.
    void setAnimateArr(std::vector<std::string> files) { mAnimationFiles = std::move(files); }
    void startAnimate();
    void stopAnimate();

    void setRemainingTime(int seconds, Color color);

  private:
    std::vector<std::string> mAnimationFiles;
    Ref<Sprite> mAnimation;
    Label* mTime = nullptr;
};

}  // namespace game
