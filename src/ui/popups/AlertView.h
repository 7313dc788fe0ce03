#pragma once

#include <string>
#include <string_view>

#include "ui/popups/FramedPopup.h"

namespace game {

struct Alert {
    std::string message;
    bool cancellable = false;  // has a second button
    bool closable = true;      // has a close button
    // Whatever closes the alert answers, as a change of the scene does.
    bool alwaysAnswers = false;
    std::string title = "tips_text.png";
    std::string okButton = "btn_popview_ok_nor.png";
    std::string cancelButton = "btn_popview_cancel_nor.png";
};

// A message with one or two buttons, which answers once.
//   AlertView::show({.message = text("TXT_..."), .cancellable = true}, slot<&Bag::sell>(this));
class AlertView : public FramedPopup {
  public:
    enum Answer { closed = 0, ok = 1, cancelled = 2 };

    explicit AlertView(const Alert& alert, Callback<Answer> onAnswer = {});
    using PopViewBase::show;
    static Ref<AlertView> show(const Alert& alert, Callback<Answer> onAnswer = {});
    // Asks first: the call is made only when the player agrees.
    static Ref<AlertView> ask(std::string_view question, Callback<> onOk);
    static Ref<AlertView> ask(const Alert& alert, Callback<> onOk);
    // The player can only agree.
    static void tell(std::string_view message, Callback<> onOk = {});

    void dismiss() override;

  private:
    void close() override { answer(closed); }
    void answer(Answer answer);

    Callback<Answer> mOnAnswer;
    bool mAlwaysAnswers;
};

}  // namespace game
