#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

class Label;
class ScrollView;
class Sprite;
struct Mail;

// The folders with the pictures of all mail windows.
inline const std::vector<std::string> kMailFolders{"UI/Mail", "UI/Mall", "UI/Common", "UI/Pack"};

// The part of the mailbox that shows one mail: name, title, text, items and their price. It is placed by its lower left
// corner.
class MailPane : public Node {
  public:
    static constexpr Size kSize{615, 520};

    MailPane();

    // Captions the name as that of the receiver or of the sender.
    void setShowsSentMail(bool isSent);
    // Null empties the pane.
    void showMail(const Mail* mail);

  private:
    Label& addField(float y);
    void showAttachments(const Mail& mail);
    void showPrice(int price);

    Sprite* mCaption;
    Label *mName, *mTitle, *mText;
    ScrollView* mScroll;
    Node* mAttachments;
};

// The mail's title, cut to what has room in the pane and in the list.
std::string_view shownTitle(const Mail& mail);

}  // namespace game
