#pragma once

#include "bag/ItemAction.h"
#include "bag/windows/PackViewHost.h"
#include "items/model/PackageProp.h"
#include "ui/lists/SimpleTouchActionEx.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class IconMover;
class MenuItem;
class PackRoleView;
class PackView;
class PropInfoView2;
class RolePropertiesView;
struct HeroInfo;

// The bag's window: the player with what he wears, his bag and the item panel. Icons and figure change before the
// server has answered; the lists that come with its answer put right what differs.
class PackAndRoleView : public PopViewBase, private PackViewHost {
  public:
    // Asks the server for the lists that are missing, and shows the window.
    static Ref<PackAndRoleView> open();

    PackAndRoleView();

    PackRoleView& role() const { return *mRole; }
    PackView& pack() const { return *mPack; }

  private:
    static void sendGetInfo();
    void addButtons();
    void updateLockButton();
    void close();
    void hearBag();

    void onDragGoodsView(int index) override;
    void onDClickGoodsView(int index) override;
    void onClickGoodsView(int index) override;
    void onPackDataUpdated() override;
    void dropFromBag(int index, const Touch& touch);

    void touchWorn(int cell, Gesture gesture);
    void selectWorn(PackageProp& worn);
    void flyToBag(int cell);
    void dropFromRole(int cell, const Touch& touch);

    void putOn(int bagIndex, int cell);
    void takeOff(int cell, int bagIndex);
    void exchange(int bagIndex, int cell);

    void showProperties(const HeroInfo* other);
    void hideProperties();
    void endComparison();

    IconMover* mMover;
    PropInfoView2* mPanel;
    PackRoleView* mRole;
    PackView* mPack;
    RolePropertiesView* mProperties;
    MenuItem* mLockButton = nullptr;
    bool mIsGuided;
    bool mGuideAwaitsWears = false;  // the guide goes on when the list of wears comes
};

}  // namespace game
