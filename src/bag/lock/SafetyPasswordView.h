#pragma once

#include <string_view>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

enum class SafetyPwdType { set, enter, modify, remove };

// Asks for the passwords that one task of the bag's lock needs, and sends them.
class SafetyPasswordView : public FramedPopup {
  public:
    explicit SafetyPasswordView(SafetyPwdType task);

  private:
    void addRow(std::string_view caption, float y);
    void addTip(std::string_view tip, float y);
    // What is wrong with the typed passwords, as the key of a text; empty when nothing is.
    std::string_view complaint() const;
    void confirm();
    // False, and nothing is sent, while the last request about the lock is pending.
    bool send() const;

    SafetyPwdType mTask;
    std::vector<EditBox*> mRows;  // from the top
};

}  // namespace game
