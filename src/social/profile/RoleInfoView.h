#pragma once

#include <array>
#include <optional>

#include "actors/players/Player.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// Where things stand on one of the two profile cards. Texts are placed by their left middle, the title by its centre.
struct ProfileLayout {
    const char* picture;
    Point id, name, level, guild, combat, ranking, title;
    bool centresName = false;
    // Two in a row, health and special points first.
    std::array<float, 2> attributeColumns;
    std::array<float, 6> attributeRows;
    Color firstRowColor;
    Point figure, vipIcon, favorIcon, badge;
    Rect frame;
};

// What both profiles show of a player. A card is opened empty, and keeps the player whom it is filled with.
class RoleInfoView : public FramedPopup {
  public:
    // For the player that is still to come.
    void setDrawWeapon(bool isDrawn) { mDrawsWeapon = isDrawn; }

  protected:
    explicit RoleInfoView(const ProfileLayout& layout);

    // Asks the server for him, and fills the card with the answer.
    void askFor(int playerId);
    void initWithPlayer(Ref<Player> player);
    // Null until the card is filled.
    Player* player() const { return mPlayer.get(); }

    // What only one of the cards shows of him.
    virtual void updateInfos(const Player& player) = 0;
    virtual void commonResponds();

    // These three do nothing while the card is empty.
    void updateTitle();
    void updateRim();
    void showRecord();

    Label& addInfo(std::string_view value, Point at, Color color);

  private:
    void addInfoLabels();
    void addAttributes();
    void updateFavor();
    void updateFavorIcon();
    bool isOwnPlayer() const;
    // In place of the one that is shown; null only removes that.
    void replace(Node*& shown, const Ref<Node>& next, const Place& place);

    const ProfileLayout& mLayout;
    std::optional<int> mAskedFor;
    Ref<Player> mPlayer;
    bool mDrawsWeapon = true;
    Label* mTitle = nullptr;
    Node *mBadge = nullptr, *mFavorIcon = nullptr, *mFrame = nullptr;
};

}  // namespace game
