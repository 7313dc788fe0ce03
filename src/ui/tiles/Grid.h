#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/Strings.h"
#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

class Grid;

// What is done with a grid. A screen gives the same to all of its grids.
struct GridEvents {
    Callback<Grid&> click = {}, doubleClick = {}, longTap = {};
    // Each drag has an end, also when it is interrupted.
    Callback<Grid&, const Touch&> drag = {}, dragEnd = {};
    // Whether the grid takes touches now. Asked while there is a receiver for clicks.
    std::function<bool(const Grid&)> touchable = {};
};

// A slot for one item that can be clicked, held and dragged. Derived ones show their item.
class Grid : public Layer {
  public:
    // One that swallows touches and has a number below kListTouches keeps the list in which it lies still.
    Grid(int touchNumber, bool swallows);

    // Without a handler for clicks the grid lets all touches pass.
    void setEvents(GridEvents events) { mEvents = std::move(events); }
    // Takes the place of what the grid showed; the grid takes its size.
    void show(const Ref<Node>& content);
    // Shows whether this is the selected one.
    virtual void refresh(Grid* /*selected*/) {}

    // Remembers under a name where the grid stands, and puts it back there.
    void backup(std::string_view name);
    void restore(std::string_view name);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    // A drag goes on.
    void touchBecameScroll(const Touch& touch) override;

  private:
    struct Backup {
        Weak<Node> parent;
        Point at;
        int order = 0;
    };

    void endPress();
    void click();
    void longTap();

    GridEvents mEvents;
    StringMap<Backup> mBackups;
    Touch mPress;  // of the latest finger
    bool mClickPending = false, mIsDragged = false, mLongTapped = false;
};

}  // namespace game
