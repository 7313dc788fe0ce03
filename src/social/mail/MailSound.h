#pragma once

#include <functional>

#include "engine/base/Callback.h"
#include "engine/system/Sound.h"

namespace game {

// What the buttons of a mail window sound like; loaded while the window lives.
class MailSound {
  public:
    MailSound() { Sound::shared().loadEffect(kFile); }
    ~MailSound() { Sound::shared().unloadEffect(kFile); }
    MailSound(const MailSound&) = delete;
    MailSound& operator=(const MailSound&) = delete;

    static void play() { Sound::shared().playEffect(kFile); }

    // A button's call: the sound, then this function of the window.
    template <auto Function, class Window>
    static auto before(Window* window) {
        return slot(window, [window] {
            play();
            std::invoke(Function, window);
        });
    }

  private:
    static constexpr const char* kFile = "sfx_mail_operate.ogg";
};

}  // namespace game
