#pragma once

#include <functional>

#include "engine/base/Callback.h"
#include "engine/system/Sound.h"

namespace game {

// The sound of the buttons in the mail windows. It stays loaded as long as this object, which is a member of the
// window.
class MailSound {
  public:
    MailSound() { Sound::shared().loadEffect(kFile); }
    ~MailSound() { Sound::shared().unloadEffect(kFile); }
    MailSound(const MailSound&) = delete;
    MailSound& operator=(const MailSound&) = delete;

    static void play() { Sound::shared().playEffect(kFile); }

    // The callback for a button: plays the sound, then calls this function of the window.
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
