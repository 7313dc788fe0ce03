#pragma once

#include <string>

#include "bag/ItemAction.h"
#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Prop;

// Where an item was chosen, which decides what may be done with it.
enum class PropInfoType {
    bag,          // all that the item allows
    takeOff,      // worn, or attached to a mail: only taking it off and renewing it
    information,  // nothing
};

// The panel beside a window's grids: the chosen item's icon, name and description above six buttons. A window has one,
// which all its grids fill. Placed by its lower left corner.
class PropInfoView2 : public Node {
  public:
    // The panel begins empty.
    PropInfoView2();

    // Shows the item. A tap on a button calls onAction, or opens the preview. Without onAction no button works.
    //   panel.updateWithProp(item, PropInfoType::bag, slot<&PackView::act>(this));
    void updateWithProp(const Prop& item, PropInfoType type, Callback<ItemAction> onAction = {});
    void clear();

  private:
    void addHeader(const Prop& item);
    void addDescription(const Prop& item);
    void addButtons(const Prop& item, PropInfoType type);
    void showPreview();

    Node* mContent;
    Callback<ItemAction> mOnAction;
    std::string mPreviewId;  // for the preview: the id of the latest item that has one
};

}  // namespace game
