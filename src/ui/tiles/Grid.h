#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/Strings.h"
#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

class Grid;

// What happens when a grid is tapped, held or dragged. A screen gives the same events to all of its grids.
struct GridEvents {
    Callback<Grid&> click = {}, doubleClick = {}, longTap = {};
    // Each drag has an end, also when it is interrupted.
    Callback<Grid&, const Touch&> drag = {}, dragEnd = {};
    // Says at each touch whether the grid takes it. A grid without a receiver for clicks takes none in any case.
    std::function<bool(const Grid&)> touchable = {};
};

// A slot for one item that can be clicked, held and dragged. Derived classes show the item.
class Grid : public Layer {
  public:
    // A grid that swallows touches and has a touch number below kListTouches keeps the list around it from scrolling.
    Grid(int touchNumber, bool swallows);

    // Without a handler for clicks the grid lets all touches pass.
    void setEvents(GridEvents events) { mEvents = std::move(events); }
    // Shows this node in place of what the grid showed before. The grid takes the size of the node.
    void show(const Ref<Node>& content);
    // Shows whether this grid is the selected one.
    virtual void refresh(Grid* /*selected*/) {}

    // Remembers under a name where the grid stands, and puts it back there.
    void backup(std::string_view name);
    void restore(std::string_view name);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    // Ends the press, but not a drag.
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
