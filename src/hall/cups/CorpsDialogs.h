#pragma once

#include "hall/room/InviteListView.h"

// The windows by which two players form a corps, in their order.
namespace game {

// The players of whom one is to be the partner.
class RefInviteListView : public InviteListView {
  public:
    enum class Category { friendsOnly, everybody };

    RefInviteListView(Category category, Callback<int> onInvite);

  private:
    static std::vector<TabTitle> tabsOf(Category category);
    bool invite(int playerId) override;

    Callback<int> mOnInvite;
};

// The server says whether a name will do, also an empty one.
class InputCorpsNameView : public FramedPopup {
  public:
    explicit InputCorpsNameView(Callback<std::string> onConfirm);
};

// The invited player's: both of its buttons answer.
class AskJoinCorpView : public FramedPopup {
  public:
    AskJoinCorpView(std::string corpsName, int inviterId, std::string inviterName);

  private:
    void close() override { answer(false); }
    void answer(bool accepts);

    const std::string mCorpsName;
    const int mInviterId;
    const std::string mInviterName;
};

class AnswerJoinCorpView : public FramedPopup {
  public:
    AnswerJoinCorpView(bool isAccepted, std::string_view inviteeName);
};

}  // namespace game
