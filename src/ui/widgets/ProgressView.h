#pragma once

#include <optional>
#include <string>

#include "engine/scene/Label.h"
#include "engine/scene/ProgressBar.h"

namespace game {

// A bar that shows how much of a maximum has been reached. It has a text when a mode or a style for the text is given.
class ProgressView : public Node {
  public:
    enum class Text { numbers, fixed, percentage };

    ProgressView(std::string_view background, std::string_view bar, const std::optional<TextStyle>& text = {});
    // With a text in the usual small font.
    ProgressView(std::string_view background, std::string_view bar, Text mode);

    void setMaxValue(int value);
    void setCurValue(int value);
    void setTextMode(Text mode);
    // A fixed text in place of the numbers.
    void setDisplayText(std::string_view text);
    // Null when the bar was made without a text.
    Label* label() const { return mLabel; }

  private:
    void refresh();

    ProgressBar& mBar;
    Label* mLabel = nullptr;
    int mValue = 0, mMaximum = 100;
    Text mTextMode = Text::numbers;
    std::string mFixedText;
};

}  // namespace game
