#pragma once

#include <optional>
#include <string>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class ScrollTextView;
class TableCell;
struct PVPConfig;

// What the owner has entered.
struct RoomSettings {
    std::string name;
    bool hasPassword = false;
    std::string password;      // as typed, also when the room is to have none
    std::optional<int> mapId;  // only a room of free teams chooses one
};

// The window in which the owner of a room changes its name, its password and its map. It only posts what he has
// entered: it sends nothing and doesn't change the room's record.
class GameRoomSettingView : public FramedPopup {
  public:
    // Posted when the owner confirms. Carries the boxed RoomSettings.
    static constexpr const char* kConfirmed = "event_click_room_setting_btn";

    GameRoomSettingView();

  private:
    struct Places {
        Rect name, password;
        Point toggle, confirm;
    };

    void addPlainForm();
    void addFormWithMaps();
    void addControls(const Places& places);
    void addMapList();
    void fillMapRow(TableCell& cell);
    void chooseMap(TableCell& cell);
    void showMap(const PVPConfig& map);
    void confirm();

    EditBox* mName = nullptr;
    EditBox* mPassword = nullptr;
    ToggleItem* mHasPassword = nullptr;
    Node* mMapPicture = nullptr;
    ScrollTextView* mDescription = nullptr;
    std::vector<int> mMaps;
    std::optional<int> mMapId;
};

}  // namespace game
