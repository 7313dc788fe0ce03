#pragma once

#include <string_view>

#include "engine/base/Callback.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace game {

// A row of a Picker: a check box and a text. The row's tag is the id of the title or frame.
class SetTitleViewItem : public Node {
  public:
    static constexpr Size kSize{330, 75};

    // A tap checks the row and then calls `onSelect`. A finger that scrolls the list does neither.
    SetTitleViewItem(std::string_view text, Callback<SetTitleViewItem&> onSelect);

    // Does nothing once the row is disabled.
    void setCheck(bool checked);
    // Makes the row grey for good: it can't be chosen any more.
    void disable();

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchBecameScroll(const Touch&) override { mIsScrolled = true; }

  private:
    void showBox(std::string_view picture, bool highlighted);

    Callback<SetTitleViewItem&> mOnSelect;
    Node* mHighlight;
    Sprite* mBox;
    Label* mText;
    bool mDisabled = false, mIsScrolled = false;
};

}  // namespace game
