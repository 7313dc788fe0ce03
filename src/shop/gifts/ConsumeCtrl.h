#pragma once

#include <map>

#include "ui/popups/FramedPopup.h"

namespace game {

class ConsumeBaseView;

// The gifts window: gifts for recharging, for spending and for levels, and the month card. The guide ends here.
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
    // A tab is built when it is first shown.
    std::map<CsmType, ConsumeBaseView*> mViews;
};

}  // namespace game
