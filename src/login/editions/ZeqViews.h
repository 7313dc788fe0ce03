#pragma once

#include <string>
#include <vector>

#include "session/GameSettingCtrl.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TableCell;

// The popups of the publisher Zeq's edition.

// Asks the player to rate the app. The server is told when he has answered for good.
class ZEQAssessView : public FramedPopup {
  public:
    // Unless it is open already.
    static void showAssessView();

    ZEQAssessView();

  private:
    void sendRatedCommand();
};

class ZEQHelpCenterView : public FramedPopup {
  public:
    ZEQHelpCenterView();
};

// The subjects of a mail to the support.
class ZEQMailMenuView : public PopViewBase {
  public:
    ZEQMailMenuView();
};

// The device's accounts, to bind the game's account to one or to switch to one.
class ZeqSwitchAccountView : public FramedPopup {
  public:
    enum class EActionType { switchAccount, bindAccount };

    // Opens it, or tells that there is no account.
    static void request(EActionType type);

    ZeqSwitchAccountView(std::vector<std::string> accounts, EActionType type);

  private:
    void fillCell(TableCell& cell) const;
    void tableCellTouched(TableCell& cell) const;
    void finish();
    void onSwitchCompleted(Object* result);

    std::vector<std::string> mAccounts;
    EActionType mType;
};

// The settings, with the account above them.
class GameSettingCtrlZEQ : public GameSettingCtrl {
  public:
    GameSettingCtrlZEQ();
};

}  // namespace game
