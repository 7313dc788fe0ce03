#pragma once

#include <string_view>

#include "bag/windows/PackViewHost.h"
#include "social/mail/MailSound.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class EditBox;
class FriendDropList;
class IconMover;
class Label;
class MailAttachmentCell;
class PackView;
class TextField;

// Here the player writes a mail. The bag stands beside the letter: one item from it can go with the mail.
//   make<SendMailAndPackView>(player.name)->show();
class SendMailAndPackView : public PopViewBase, private PackViewHost {
  public:
    explicit SendMailAndPackView(std::string_view recipient = {});

    PackView& pack() const { return *mPack; }
    MailAttachmentCell& attachment() const { return *mAttachment; }

    bool touchBegan(const Touch& touch) override;

  private:
    void addLetter();
    void addTrade(bool hasPrice, bool hasFee);
    void addButtons();

    void onDragGoodsView(int index) override;
    void onDClickGoodsView(int index) override;
    void onPackDataUpdated() override;

    void toggleFriendList();
    void checkHaveAttachment();
    bool isItemGone();
    void forgetLostItem();
    void showFee();
    void send();

    MailSound mSound;
    IconMover* mMover;
    PackView* mPack;
    MailAttachmentCell* mAttachment;
    EditBox *mReceiver = nullptr, *mTitle = nullptr, *mPrice = nullptr;
    TextField* mText = nullptr;
    Label* mFee = nullptr;
    FriendDropList* mFriendList = nullptr;
    bool mHasLostItem = false;  // the attached item was missing after the bag was reloaded
};

}  // namespace game
