#pragma once

namespace game {

// Holds a static object, which is made at its first use and never destroyed. Other statics are destroyed by exit(), and
// a library may call that in the middle of a frame, as the window system's does when the display goes away: who then
// closes a device may wait for ever. So only the Engine closes devices, when it ends.
//   static NeverDestroyed<Canvas> canvas;
//   return *canvas;
template <class T>
class NeverDestroyed {
  public:
    NeverDestroyed() : mObject() {}
    ~NeverDestroyed() {}
    NeverDestroyed(const NeverDestroyed&) = delete;
    NeverDestroyed& operator=(const NeverDestroyed&) = delete;

    T& operator*() { return mObject; }

  private:
    union {
        T mObject;
    };
};

}  // namespace game
