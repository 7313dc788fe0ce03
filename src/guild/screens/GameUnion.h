#pragma once

#include <vector>

#include "guild/Union.h"
#include "guild/screens/UnionScene.h"

namespace game {

class EditBox;
class ScrollTextView;
class TableCell;
class UnionList;

// The scene with the list of all guilds, in which a player searches, applies to a guild, or founds one.
class GameUnion : public UnionScene {
  public:
    GameUnion();

  private:
    void addList();
    void addButtons();
    void showMembership();
    void fillRow(TableCell& cell);

    void unionResponds(int command) override;
    void update();
    void showGuilds(std::vector<Union> guilds);
    void showIntroduction();
    // Null while no guild is chosen.
    const Union* chosenGuild() const;

    void search();
    void clearSearch();
    void join();
    void openOwnGuild();
    void switchScene();

    std::vector<Union> mShown;
    Menu* mMembership = nullptr;  // the buttons that depend on whether the player has a guild
    EditBox* mSearch = nullptr;
    UnionList* mList = nullptr;
    ScrollTextView* mIntroduction = nullptr;
};

}  // namespace game
