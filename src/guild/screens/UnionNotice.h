#pragma once

#include <string>
#include <string_view>

#include "engine/input/Menu.h"

namespace game {

class ScrollView;
class TextField;

// A text of the guild under its caption. A member who may change the text taps it, types, and confirms or cancels.
class UnionNotice : public Node {
  public:
    // `onChanged` gets the new text when it has been confirmed.
    UnionNotice(Size size, std::string_view captionPicture, Callback<std::string> onChanged);

    // Shows this text, and ends the typing if there is any.
    void show(std::string_view words, bool isEditable);

  private:
    void beginEditing();
    void confirm();
    void cancel();
    void setEditing(bool isEditing);

    Callback<std::string> mOnChanged;
    std::string mSaved;  // as the text was when the typing began
    ScrollView* mScroll;
    TextField* mField;
    MenuItem *mArea, *mOk, *mCancel;
};

}  // namespace game
