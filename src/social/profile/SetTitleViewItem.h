#pragma once

#include <string_view>

#include "engine/base/Callback.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace game {

// A row of a picker: a check box and a text. Its tag is the id of what it stands for.
class SetTitleViewItem : public Node {
  public:
    static constexpr Size kSize{330, 75};

    // A tap checks the row before it is told; a finger that scrolls the list doesn't.
    SetTitleViewItem(std::string_view text, Callback<SetTitleViewItem&> onSelect);

    // Does nothing once the row is disabled.
    void setCheck(bool checked);
    // For good: it is grey and can't be chosen.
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
