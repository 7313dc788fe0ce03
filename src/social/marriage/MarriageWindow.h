#pragma once

#include "core/SearchPaths.h"
#include "social/marriage/MarriageControl.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// What the chapel's windows have in common: the frame is a picture of their own, and MarriageControl closes them.
class MarriageWindow : public FramedPopup {
  public:
    static constexpr const char* kFolder = "UI/Marriage";
    static constexpr Color kInk{222, 135, 144}, kDarkInk{194, 68, 72};

  protected:
    explicit MarriageWindow(std::string_view picture, std::string_view title = {})
        : FramedPopup(
              {.title = title, .picture = picture, .closeButton = "bg_back_marry_nor.png", .folders = {kFolder}}) {
        const ResPath images(kFolder);
        closeButton()->setLook(ItemState::selected, "bg_back_marry_sel.png");
    }

    void addCaptionedButton(const char* caption, Point at, Callback<MenuItem&> onTap) {
        addButton({captioned("btn_marry_bg_nor.png", caption), captioned("btn_marry_bg_sel.png", caption)}, {.at = at},
                  std::move(onTap));
    }
    void close() override { post(MarriageControl::kCloseWindow); }
};

}  // namespace game
