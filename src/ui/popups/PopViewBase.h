#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

struct PopupKind {
    // Darkens what lies beneath; otherwise the popup itself is clear, but blocks touches all the same.
    bool dimmed = true;
    // Gets a touch number of its own, by which it is served before all open popups. Other popups share the first
    // number.
    bool top = true;
};

// The base of every modal window: it covers the scene and takes every touch that nothing in it has taken. Buttons and
// lists inside the popup need no touch number of their own.
class PopViewBase : public ColorLayer {
  public:
    explicit PopViewBase(PopupKind kind = {});

    // Adds the popup to the running scene, on top of the open popups. The scene keeps it alive until it is dismissed.
    virtual void show();
    // Closes the popup; a second call does nothing. Whoever holds a Ref to the popup may show it again.
    virtual void dismiss();

    // Called once, just before the popup goes, however it is closed.
    Callback<PopViewBase&> onWillDismiss;

    // The touch number for a menu that is served before everything else in the popup.
    int menuPriority() const { return mMenuPriority; }

    bool touchBegan(const Touch&) override { return true; }

  protected:
    // Holds everything that the popup shows.
    Node& content();
    void centerConetentView(Size size);

  private:
    void takeHighestPriority();

    bool mIsTop;
    int mMenuPriority = 0;
    bool mDismissed = false;
    Node* mContent = nullptr;
};

// Posted, boxed, when a popup is shown or dismissed.
struct PopViewEvent {
    static constexpr const char* kPosted = "PopViewEvent";

    Ref<PopViewBase> popup;
    bool shown = false;
};

}  // namespace game
