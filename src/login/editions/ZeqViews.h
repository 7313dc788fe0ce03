#pragma once

#include <string>
#include <vector>

#include "session/GameSettingCtrl.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TableCell;

// The popups of the publisher Zeq's edition.

// Asks the player to rate the app. The server is told when the player has agreed, or never wants to be asked again.
class ZEQAssessView : public FramedPopup {
  public:
    // Shows the question, unless it is open already.
    static void showAssessView();

    ZEQAssessView();

  private:
    void sendRatedCommand();
};

class ZEQHelpCenterView : public FramedPopup {
  public:
    ZEQHelpCenterView();
};

// The menu of subjects for a mail to the support.
class ZEQMailMenuView : public PopViewBase {
  public:
    ZEQMailMenuView();
};

// The list of the device's accounts. The player binds the game's account to one of them, or switches to one.
class ZeqSwitchAccountView : public FramedPopup {
  public:
    enum class EActionType { switchAccount, bindAccount };

    // Opens the list, or tells the player that the device has no account.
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

// The settings of this edition, with buttons for the account above them.
class GameSettingCtrlZEQ : public GameSettingCtrl {
  public:
    GameSettingCtrlZEQ();
};

}  // namespace game
