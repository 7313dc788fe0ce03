#pragma once

#include <optional>

#include "social/friends/Friend.h"
#include "social/marriage/MarriageWindow.h"

namespace game {

class Label;
class TextField;

// A love letter with a proposal. First an animation plays over the letter, which depends on the kind of proposal.
class LetterView : public MarriageWindow {
  protected:
    static constexpr Size kBodySize{558, 144};
    static constexpr Point kBodyPlace{81, 190};

    LetterView(ProposeEffectEnum kind, std::string_view signature);

    void showReceiver(std::string_view name);

  private:
    Label* mReceiverName;
};

// The letter that the player writes, to a friend of the other sex.
class NewLetterView : public LetterView {
  public:
    explicit NewLetterView(ProposeEffectEnum kind);

  private:
    void openReceiverList();
    void chooseReceiver(const Friend& receiver);
    void send();

    TextField* mBody;
    Weak<Node> mReceiverList;
    std::optional<int> mReceiver;
};

// A letter that the player has received. To close it is to refuse the proposal.
class ReceivedLetterView : public LetterView {
  public:
    ReceivedLetterView(ProposeEffectEnum kind, std::string_view proposer, std::string_view letter);

  private:
    void close() override { answer(false); }
    void answer(bool accept);
};

}  // namespace game
