#pragma once

#include <array>
#include <optional>

#include "actors/players/Player.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// The layout of a profile card. Texts are placed by the middle of their left edge, the title by its centre.
struct ProfileLayout {
    const char* picture;
    Point id, name, level, guild, combat, ranking, title;
    bool centresName = false;
    // The attributes stand in rows of two, with health and special points in the first row.
    std::array<float, 2> attributeColumns;
    std::array<float, 6> attributeRows;
    Color firstRowColor;
    Point figure, vipIcon, favorIcon, badge;
    Rect frame;
};

// The base of both profile cards: the own player's and that of others. A card opens empty, is filled once, and then
// shows the same player until it closes.
class RoleInfoView : public FramedPopup {
  public:
    // Whether the figure holds its weapon. To be called before the card is filled.
    void setDrawWeapon(bool isDrawn) { mDrawsWeapon = isDrawn; }

  protected:
    explicit RoleInfoView(const ProfileLayout& layout);

    // Asks the server for the player, and fills the card with the answer.
    void askFor(int playerId);
    void initWithPlayer(Ref<Player> player);
    // Null until the card is filled.
    Player* player() const { return mPlayer.get(); }

    // Adds what only one of the two cards shows.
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
    // Removes what is shown and puts the next one in its place; null only removes.
    void replace(Node*& shown, const Ref<Node>& next, const Place& place);

    const ProfileLayout& mLayout;
    std::optional<int> mAskedFor;
    Ref<Player> mPlayer;
    bool mDrawsWeapon = true;
    Label* mTitle = nullptr;
    Node *mBadge = nullptr, *mFavorIcon = nullptr, *mFrame = nullptr;
};

}  // namespace game
