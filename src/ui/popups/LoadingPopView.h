#pragma once

#include <string_view>

#include "ui/popups/PopViewBase.h"

namespace game {

// The one wheel that turns while the player waits for an answer; nothing else can be touched meanwhile.
class LoadingPopView : public PopViewBase {
  public:
    // Opens it. With a longest wait, in seconds, it then closes by itself and tells so. One that is open keeps its tip
    // and its wait, unless new ones are given.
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
