#pragma once

#include "hall/room/InviteListView.h"

// The windows by which two players form a corps, in the order in which they open.
namespace game {

// The inviter chooses the player with whom he wants to form a corps.
class RefInviteListView : public InviteListView {
  public:
    enum class Category { friendsOnly, everybody };

    RefInviteListView(Category category, Callback<int> onInvite);

  private:
    static std::vector<TabTitle> tabsOf(Category category);
    bool invite(int playerId) override;

    Callback<int> mOnInvite;
};

// The inviter names the corps. He may confirm any name, even an empty one: the server says whether it will do.
class InputCorpsNameView : public FramedPopup {
  public:
    explicit InputCorpsNameView(Callback<std::string> onConfirm);
};

// The invited player is asked whether he joins. Both buttons send his answer.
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

// The inviter reads the answer.
class AnswerJoinCorpView : public FramedPopup {
  public:
    AnswerJoinCorpView(bool isAccepted, std::string_view inviteeName);
};

}  // namespace game
