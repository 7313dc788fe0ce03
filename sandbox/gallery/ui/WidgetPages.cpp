/*
 * Declares gallery pages for small widgets, reward cells and larger popup windows. The widget and
 * reward pages place their parts at fixed points in the scene they receive, while the window pages
 * make a popup and call show on it. One helper writes numbered filler text for the scrolling views
 * and for the help and rule windows, so a page picks its length by a count. Only the buy window
 * page ties its parts together: a change of the number rewrites the total.
 */
#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "sandbox/gallery/Gallery.h"
#include "ui/popups/BuyWindow.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/RuleView.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/Sentence.h"
#include "ui/widgets/CCActivityIndicatorEx.h"
#include "ui/widgets/ChangeBuyNumber.h"
#include "ui/widgets/ProgressView.h"
#include "ui/widgets/RewardItemView.h"
#include "ui/widgets/StrechCCSprite.h"

namespace game {
namespace {

// Goes round the five rules as often as count asks: the sixth line takes the first rule again but
// bears the number 6. The break stands before each line except the first, so the text ends without
// an empty line, and a count of 0 gives an empty text.
std::string manyLines(int count) {
    constexpr const char* kRules[] = {"Aim with the arrows, hold the fire button and let go when the power is right.",
                                      "The wind changes with every turn, and it moves high shots the most.",
                                      "Each step and each skill costs energy, which comes back with your next turn.",
                                      "Whoever falls off the island is out, however much life he has left.",
                                      "Hits fill your rage. When it is full, your weapon has a special shot."};
    std::string text;
    for (int line = 0; line < count; ++line) {
        text += fmt::format("{}{}. {}", line == 0 ? "" : "\n", line + 1, kRules[line % std::ssize(kRules)]);
    }
    return text;
}

const GalleryPage widgets("small widgets", [](Scene& scene) {
    // Needs its name: a named object lives until the function returns and so spans the making of
    // all widgets below, while a temporary would be gone by the next line.
    ResPath images("UI/Common");
    float y = 640;
    for (const auto mode : {ProgressView::Text::numbers, ProgressView::Text::percentage}) {
        auto& progress =
            scene.add(make<ProgressView>("res_download_bar_bg.png", "res_download_bar.png", TextStyle{.size = 20}),
                      {.at = {60, y}});
        progress.setTextMode(mode);
        progress.setMaxValue(70);
        // 52 of 70 is about 74.29 percent, so the second bar also shows what the widget does with
        // a fraction.
        progress.setCurValue(52);
        y -= 60;
    }
    scene.add(make<CCActivityIndicatorEx>(), {.at = {800, 620}}).startAnimating();
    auto& shadowed = scene.add(make<CCLabelShadowEx>("Shadow", TextStyle{.size = 48}), {.at = {1000, 650}});
    shadowed.setShadowColor(kBlack);
    auto& outlined = scene.add(make<CCLabelShadowEx>("Outline", TextStyle{.size = 48}), {.at = {1000, 580}});
    outlined.setShadowColor(Color{200, 60, 30}, TextShadow::outline);
    scene.add(
        make<StrechCCSprite>(make<Sprite>("res_download_bar.png"), make<Sprite>("btn_back_small_nor.png"), 300.0f),
        {.at = {60, 500}});
    scene.add(make<ChangeBuyNumber>(10), {.at = {500, 480}});

    // The same box gets twelve lines here and a single one in the next view, to compare a long
    // text with a short one.
    auto& text = scene.add(make<ScrollTextView>(manyLines(12), Size{400, 200}), {.at = {60, 220}});
    text.background().setOpacity(100);
    scene.add(make<ScrollTextView>(manyLines(1), Size{400, 200}), {.at = {500, 220}}).background().setOpacity(100);
    constexpr std::string_view kNews =
        "Nguyễn Ẩn Rối has found <6the great golden cannon> and <5a rare sapphire>: กระสุนปืนใหญ่ <3ที่ยิงไม่พลาดเป้าเลย>\n"
        "<7Hurry!>";
    scene.add(make<Sentence>(kNews, TextStyle{.box = {300, 0}}), {.at = {940, 220}});
    scene.add(make<Sentence>(kNews, TextStyle{.size = 16, .box = {300, 0}}), {.at = {940, 20}});
});

const GalleryPage rewards("reward cells", [](Scene& scene) {
    ResPath images("UI/Pack");
    constexpr Color kRare{255, 220, 110};
    using Style = RewardItemView::Style;
    float y = 480;
    // Unselected cells stand at y 480 and selected ones at 280, which leaves y 80 to the
    // currencies. Four styles with two names each make eight cells in a row, 145 apart, from x 60
    // to 1075.
    for (const bool selected : {false, true}) {
        float x = 60;
        for (const auto style : {Style::small, Style::smallWithName, Style::large, Style::firstCharge}) {
            for (const char* name : {"Bomb", "Golden cannon of the king"}) {
                const ShownReward reward{make<Sprite>("pack_point.png"), name, kRare, 12};
                scene.add(make<RewardItemView>(style, reward, selected), {.at = {x, y}});
                x += 145;
            }
        }
        y -= 200;
    }
    float x = 60;
    for (const auto currency : {RewardCurrency::gold, RewardCurrency::giftCoupons, RewardCurrency::medals}) {
        scene.add(make<RewardItemView>(currency, 1500), {.at = {x, 80}});
        x += 145;
    }
});

const GalleryPage longHelp("HelpInfoPopView, a long text", [](Scene&) {
    make<HelpInfoPopView>(manyLines(20), "txt_help.png", ScrollTextView::kTextColor, 22.0f)->show();
});

const GalleryPage shortHelp("HelpInfoPopView, a short text", [](Scene&) {
    make<HelpInfoPopView>(manyLines(2), "txt_help.png", ScrollTextView::kTextColor, 22.0f)->show();
});

const GalleryPage pictureHelp("HelpInfoPopView, a picture",
                              [](Scene&) { make<HelpInfoPopView>("help_mail.png")->show(); });

const GalleryPage framedHelp("HelpInfoPopView, a framed picture",
                             [](Scene&) { make<HelpInfoPopView>("help_mail.png", "txt_help.png")->show(); });

// The frame, filled as the game's own buy windows do it.
const GalleryPage purchase("BuyWindow", [](Scene&) {
    class Shop : public BuyWindow {
      public:
        Shop() : BuyWindow({518, 272}) {
            auto& number = content().add(make<ChangeBuyNumber>(10), {.at = {159, 140}});
            auto& total = content().add(make<Label>("0 diamonds"), {.at = {259, 110}});
            // The callback holds the label by reference, so it may run only while the label lives.
            // It charges 20 for each piece: a count of 3 shows "60 diamonds".
            number.onNumberChanged(
                slot(&total, [&total](int count) { total.setText(std::to_string(20 * count) + " diamonds"); }));
            // The button does nothing but close the window; no purchase follows.
            addButton("btn_popview_ok_nor.png", {.at = {259, 45}}, slot<&PopViewBase::dismiss>(this));
        }
    };
    make<Shop>()->show();
});

const GalleryPage rules("RuleView", [](Scene&) { make<RuleView>(manyLines(20))->show(); });

const GalleryPage rulesWithDescription("RuleDescriptionView",
                                       [](Scene&) { make<RuleDescriptionView>(manyLines(20), manyLines(3))->show(); });

}  // namespace
}  // namespace game
