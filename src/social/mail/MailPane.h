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

// Where the pictures of all mail windows lie.
inline const std::vector<std::string> kMailFolders{"UI/Mail", "UI/Mall", "UI/Common", "UI/Pack"};

// Where a mail is read: its name, title and text, its items and their price. Placed by its lower left corner.
class MailPane : public Node {
  public:
    static constexpr Size kSize{615, 520};

    MailPane();

    // Whether the name is captioned as a receiver's or as a sender's.
    void setShowsSentMail(bool isSent);
    // Null empties it.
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

// As much of a title as there is room for, in the pane and in the list.
std::string_view shownTitle(const Mail& mail);

}  // namespace game
