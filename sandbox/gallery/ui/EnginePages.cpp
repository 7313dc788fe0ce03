/*
 * Shows how labels wrap and align in English, Vietnamese and Thai, one column each, with a
 * coloured layer behind each label that makes its measured size visible.
 */
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"

namespace game {
namespace {

const GalleryPage texts("engine texts", [](Scene& scene) {
    const std::string english = "The wind turns in a moment: aim lower, or the shell flies far beyond the hill.";
    const std::string vietnamese = "Đấu trường sẽ mở cửa lúc tám giờ tối nay. NGUYỄN ẨN gỡ rối, chuẩn bị vũ khí!";
    const std::string thai = "การต่อสู้จะเริ่มในอีกไม่กี่นาที เตรียมอาวุธของคุณให้พร้อมแล้วกดปุ่มที่นี่เพื่อเข้าร่วมทีม";
    float x = 220;
    for (const auto& text : {english, vietnamese, thai}) {
        float y = 690;
        const auto box = [&](const TextStyle& style) {
            const auto label = make<Label>(text, style);
            // Lowered by the height first, so that y is the bottom edge shared by the layer and
            // the text; the 20 afterwards is the gap to the next label.
            y -= label->size().height;
            scene.add(make<ColorLayer>(Color{70, 84, 112}, 255, label->size()),
                      {.at = {x - label->size().width / 2, y}});
            scene.add(label, {.at = {x, y}, .anchor = {0.5f, 0}});
            y -= 20;
        };
        for (const float size : {14, 18, 24}) box({.size = size, .box = {360, 0}, .align = Align::left});
        box({.font = "Helvetica-Bold", .color = {255, 215, 74}, .box = {240, 0}});
        box({.box = {240, 100}, .align = Align::right, .vertical = AlignVertical::centre});
        // Too low for the wrapped text, so it shows what a label does with lines that do not fit.
        box({.box = {240, 30}});
        x += 420;
    }
});

}  // namespace
}  // namespace game
