#pragma once

#include <map>

#include "ui/popups/FramedPopup.h"

namespace game {

class ConsumeBaseView;

// The gifts window: for recharging, for spending, for levels and of the month card. It is the guide's last lesson.
class ConsumeCtrl : public FramedPopup {
  public:
    enum class CsmType { recharge, spending, level, monthCard };

    explicit ConsumeCtrl(CsmType tab);

  private:
    void close() override;
    void selectTab(int tab);
    void createCsmGiftsView();
    void onGiftsInfoUpdated();
    void updateAllGiftsItem(bool fromTabSwitch);

    CsmType mTab;
    // Each is built when it is first shown.
    std::map<CsmType, ConsumeBaseView*> mViews;
};

}  // namespace game
