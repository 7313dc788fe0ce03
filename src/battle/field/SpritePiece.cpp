#include "battle/field/SpritePiece.h"

#include "battle/field/MapView.h"

namespace game {

void SpritePiece::updateTextureAndLogicData(TerrainMask& mask, const CraterShape& crater,
                                            const AxisymmetricRect& place) const {
    Pixels& pixels = page->pixels();
    // Where the map's lower left point would lie in the page, whose rows run downward.
    const int column = left - rect.x, row = upper + rect.y + rect.height - 1;
    mask.cut(crater, place, rect, [&](int x, int y, CraterShape::Dot dot) {
        std::uint8_t* pixel = pixels.at(column + x, row - y);
        if (pixel[3] == 0) return false;
        if (dot.digs()) {
            pixel[3] = 0;
        } else {
            pixel[0] = dot.red;
            pixel[1] = dot.green;
            pixel[2] = dot.blue;
            pixel[3] = dot.alpha;
        }
        return true;
    });
    const auto area = AxisymmetricRect::getIntersectArea(rect, place);
    page->showChanged(column + area.x, row - (area.y + area.height - 1), area.width, area.height);
}

void PieceLayer::paintSelf(Canvas& canvas, const DrawState& at) {
    // A point of the screen that lies exactly on a tile's edge must not show the next tile of the page.
    constexpr float kInset = 1.0f / 64;
    const auto toFloat = [](int number) { return static_cast<float>(number); };
    const DrawState stretched{at.transform * Transform{.a = kMapStretch.x, .d = kMapStretch.y}, at.tint};
    for (const SpritePiece& piece : pieces) {
        const Size size{toFloat(piece.rect.width), toFloat(piece.rect.height)};
        const Rect part(toFloat(piece.left) + kInset, toFloat(piece.upper) + kInset, size.width - 2 * kInset,
                        size.height - 2 * kInset);
        canvas.drawTexture(*piece.page, part, size, stretched.moved({toFloat(piece.rect.x), toFloat(piece.rect.y)}));
    }
}

}  // namespace game
