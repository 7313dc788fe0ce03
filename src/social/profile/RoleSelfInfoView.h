#pragma once

#include "social/profile/RoleInfoView.h"

namespace game {

class EditBox;
class Picker;

// The own profile, where the player chooses signature, title and avatar frame. It asks the server for his record.
class RoleSelfInfoView : public RoleInfoView {
  public:
    // Another edition has no extra stamina, and gives the whole width to the plain one.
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
