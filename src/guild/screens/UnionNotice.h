#pragma once

#include <string>
#include <string_view>

#include "engine/input/Menu.h"

namespace game {

class ScrollView;
class TextField;

// A text of the guild under its caption. Who may, taps it, types, and confirms or takes back what he has typed.
class UnionNotice : public Node {
  public:
    // The call gets a text that was changed and confirmed.
    UnionNotice(Size size, std::string_view captionPicture, Callback<std::string> onChanged);

    // Ends any typing.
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
