#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// The one wheel that turns while the player waits for an answer; nothing else can be touched meanwhile.
class LoadingPopView : public PopViewBase {
  public:
    // Opens it, or shows the new text in the one that is open. With a longest wait, in seconds, it then closes by
    // itself and tells so.
    static void showLoading(std::string_view tip = {}, float longestWait = 0, Callback<> onTimeUp = {});
    static void hideLoading();
    static bool isLoading();

    LoadingPopView();

  private:
    void setLabelTips(std::string_view tip);
    void giveUp();

    Node* mTip = nullptr;
    Callback<> mOnTimeUp;
};

}  // namespace game
