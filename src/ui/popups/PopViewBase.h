#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

struct PopupKind {
    // Darkens what lies beneath; otherwise the popup itself is clear, but blocks touches all the same.
    bool dimmed = true;
    // Takes a touch number of its own, before all popups that are open. Others stay at the first popup's.
    bool top = true;
};

// The base of every modal window: it covers the scene and takes every touch that nothing in it has taken. What stands
// in it needs no touch number of its own.
class PopViewBase : public ColorLayer {
  public:
    explicit PopViewBase(PopupKind kind = {});

    // Puts the popup above the running scene, which keeps it from now on, and before all popups that are open.
    virtual void show();
    // Takes it away; a second time does nothing. Whoever holds it may show it again.
    virtual void dismiss();

    // Called once, just before the popup goes, however it is closed.
    Callback<PopViewBase&> onWillDismiss;

    // For a menu that is served before everything else in the popup.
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
