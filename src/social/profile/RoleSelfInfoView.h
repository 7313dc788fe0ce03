#pragma once

#include "social/profile/RoleInfoView.h"

namespace game {

class EditBox;
class Picker;

// The own player's profile, in which signature, title and avatar frame can be changed. It asks the server for the
// player's record.
class RoleSelfInfoView : public RoleInfoView {
  public:
    // One edition has no extra stamina: there the bar of the usual stamina takes the whole width.
    enum class Bars { withExtraStamina, staminaAlone };

    explicit RoleSelfInfoView(Bars bars = Bars::withExtraStamina);

  private:
    void addButtons();
    void addSideButtons();
    void dropDown(const Ref<Picker>& picker, float top, Callback<> onChanged);

    void updateInfos(const Player& player) override;
    void updateBar(const Player& player);
    void addBar(const char* picture, Rect place, float narrowest, int amount, int most);
    void commonResponds() override;

    void showSignature(std::string_view signature);
    void saveSignature();
    void showStatus();

    Bars mBars;
    EditBox* mSignature;
    MenuItem* mSave = nullptr;
};

}  // namespace game
