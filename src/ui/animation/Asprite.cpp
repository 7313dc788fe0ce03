/*
 * Reads the tables of a sheet and turns a picture or an animation step into placed rectangles of
 * the texture. The tables come in the order rectangles, pieces, pictures, steps, animations, so a
 * run can be checked against the table it points into, which is already there; later code indexes
 * runs without a check. The numbers of single rectangles and pictures are checked only where they
 * are used.
 */
#include "ui/animation/Asprite.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string>

#include "core/Log.h"
#include "core/SearchPaths.h"
#include "engine/system/Files.h"
#include "engine/system/FoundFiles.h"

namespace game {

namespace {

constexpr float kFighterWidth = 70;

// The flags of a piece.
constexpr unsigned kMirroredX = 1, kMirroredY = 2, kQuarterTurn = 4, kAllFlags = 15;

// A table begins with its 16-bit record count. When the data run out, the remaining records keep
// their default values and the vector its full length, so the caller has to ask isGood().
template <class Read>
auto readRecords(ByteReader& in, Read read) {
    std::vector<decltype(read())> records(in.read<std::uint16_t>());
    for (auto& record : records) {
        if (!in.isGood()) break;
        record = read();
    }
    return records;
}

}  // namespace

std::vector<Rect> readModules(ByteReader& in) {
    in.take(6);
    return readRecords(in, [&in] {
        in.take(1);
        // Read ahead of the call to Rect(), whose arguments could be evaluated in any order; the
        // order of the file must be kept.
        const auto x = in.read<std::uint16_t>(), y = in.read<std::uint16_t>();
        const auto width = in.read<std::uint16_t>(), height = in.read<std::uint16_t>();
        return Rect(x, y, width, height);
    });
}

Asprite::Asprite(Ref<Texture> texture, std::string_view file) : mTexture(std::move(texture)) {
    ByteReader in(file);
    if (read(in)) return;
    // Without pictures and animations no lookup gets as far as the other tables, so these may stay
    // half read.
    mPictures.clear();
    mAnimations.clear();
}

Ref<Asprite> Asprite::load(std::string_view name) {
    static std::map<std::string, Weak<Asprite>, std::less<>> sheets;

    const std::string path = name.empty() ? "" : requireRemembered("sheet", std::string(name) += ".bsprite");
    auto texture = TextureCache::shared().load(name.empty() ? "" : std::string(name) += ".png");
    const auto known = sheets.find(path);
    if (known != sheets.end()) {
        const Ref<Asprite> sheet = known->second.get();
        // A known sheet is shared only if it holds this very texture; otherwise a new sheet takes
        // over its entry.
        if (sheet && sheet->mTexture == texture) return sheet;
    }
    const auto file = Files::readPath(path);
    auto sheet = make<Asprite>(std::move(texture), file.value_or(""));
    if (sheet->mAnimations.empty()) gameLog.debug("no animations in {}.bsprite", name);
    // The map holds weak references only, so entries of released sheets are cleared out here.
    std::erase_if(sheets, [](const auto& entry) { return !entry.second; });
    // A sheet whose file could not be read is not remembered, and the next call tries the file
    // again.
    if (file) sheets.insert_or_assign(path, Weak<Asprite>(sheet));
    return sheet;
}

Ref<Asprite> loadSheet(std::string_view folder, std::string_view name) {
    // It has a name so that it lives until load() has returned.
    const ResPath path(folder);
    return Asprite::load(name);
}

bool Asprite::read(ByteReader& in) {
    const auto readRun = [&in](int count, std::size_t tableSize) {
        const int first = in.read<std::int16_t>();
        // With a table of 10 entries, first 8 and count 3 would reach 11, so the run becomes
        // empty.
        const bool inside = count >= 0 && first >= 0 && static_cast<std::size_t>(first + count) <= tableSize;
        return inside ? Run{static_cast<std::uint16_t>(count), static_cast<std::uint16_t>(first)} : Run{};
    };
    mModules = readModules(in);
    mPieces = readRecords(in, [&in] {
        const int module = in.read<std::int8_t>();
        const auto x = in.read<std::int16_t>(), y = in.read<std::int16_t>();
        return Piece{module, static_cast<float>(x), static_cast<float>(y), in.read<std::uint8_t>()};
    });
    mPictures = readRecords(in, [&] { return Picture{readRun(in.read<std::uint16_t>(), mPieces.size())}; });
    // The extents follow after the runs of all pictures, so they need a second pass.
    for (auto& picture : mPictures) {
        picture.left = in.read<std::int16_t>();
        in.read<std::int16_t>();  // its top
        picture.width = in.read<std::int16_t>();
        picture.height = in.read<std::int16_t>();
    }
    mSteps = readRecords(in, [&in] {
        // The picture number is one byte: steps reach only the first 256 pictures, composeFrame()
        // reaches all.
        const auto picture = in.read<std::uint8_t>(), duration = in.read<std::uint8_t>();
        const auto x = in.read<std::int16_t>(), y = in.read<std::int16_t>();
        in.take(1);
        return Step{picture, duration, static_cast<float>(x), static_cast<float>(y)};
    });
    mAnimations = readRecords(in, [&] { return readRun(in.read<std::int8_t>(), mSteps.size()); });
    return in.isGood();
}

int Asprite::stepCount(int animation) const {
    const bool exists = animation >= 0 && static_cast<std::size_t>(animation) < mAnimations.size();
    return exists ? mAnimations[animation].count : 0;
}

const Asprite::Step* Asprite::findStep(int animation, int step) const {
    return step >= 0 && step < stepCount(animation) ? &mSteps[mAnimations[animation].first + step] : nullptr;
}

int Asprite::duration(int animation, int step) const {
    const Step* found = findStep(animation, step);
    return found ? found->duration : 0;
}

int Asprite::frameWidth(int animation, int step) const {
    const Step* found = findStep(animation, step);
    // ActorNumber adds 1 to this width, so a missing digit takes no room.
    if (!found || found->picture >= mPictures.size()) return -1;
    return static_cast<int>(mPictures[found->picture].width) & 0xFF;
}

void Asprite::composeStep(int animation, int step, const ActorPose& pose, std::vector<PlacedPiece>& pieces) const {
    pieces.clear();
    const Step* found = findStep(animation, step);
    // The file counts y downwards and the drawing upwards, hence the minus sign.
    if (found) compose(found->picture, {pose.mirrored ? -found->x : found->x, -found->y}, pose, pieces);
}

// Finds the place of each piece's anchor relative to `at` first, then the corner of the rectangle
// from it. In a turned picture the anchors themselves also move around `at`.
void Asprite::compose(int frame, Point at, const ActorPose& pose, std::vector<PlacedPiece>& pieces) const {
    pieces.clear();
    if (frame < 0 || static_cast<std::size_t>(frame) >= mPictures.size()) return;
    const Picture& picture = mPictures[frame];
    if (picture.pieces.count == 0) return;

    const bool turned = pose.assembly != Assembly::plain;
    const Piece* first = &mPieces[picture.pieces.first];
    const Piece* last = first + picture.pieces.count - 1;
    float left = picture.left, width = picture.width;
    // The mark gives the left edge here: with the mark at x 20, a piece at 35 gets the shift 15,
    // and the width counts as 70.
    if (pose.assembly == Assembly::bodyPart && width > kFighterWidth) {
        left = last->x;
        width = kFighterWidth;
    }
    const auto [a, c] = pose.anchor;
    const float scale = static_cast<float>(static_cast<int>(pose.scale * 100)) / 100;
    const float sine = pose.angle == 0 ? 0 : std::sin(pose.angle * kRadiansPerDegree);
    const float cosine = pose.angle == 0 ? 1 : std::cos(pose.angle * kRadiansPerDegree);
    const Transform upright{cosine * scale, -sine * scale, sine * scale, cosine * scale};
    // The upright transform with 90 degrees added: the cosine becomes -sine and the sine becomes
    // cosine.
    const Transform quarter{-sine * scale, -cosine * scale, cosine * scale, -sine * scale};

    // A turned picture leaves out its last piece, so one that has a single piece draws nothing.
    for (const Piece* piece = first; piece != last + (turned ? 0 : 1); ++piece) {
        if (piece->module < 0 || static_cast<std::size_t>(piece->module) >= mModules.size()) continue;
        const Rect& part = mModules[piece->module];
        // A piece that the file mirrors already comes out unmirrored in a mirrored pose.
        const unsigned flags = (piece->flags & kAllFlags) ^ (pose.mirrored ? kMirroredX : 0);

        // The piece's anchor, counted from the place of the step. In a picture that turns as a whole, the scale changes
        // no distances from left to right.
        const float shift = turned ? piece->x - left : piece->x * scale;
        // At scale 1 with a = 0.5, a piece 20 wide at x 10 in a picture 50 wide has its anchor at
        // 10 - 30 * 0.5 = -5 and covers -15 to 5. Mirrored, the anchor is -10 + 15 = 5 and it
        // covers -5 to 15.
        Point anchor{pose.mirrored ? -shift + (width - part.width) * (1 - a) : shift - (width - part.width) * a,
                     -(piece->y + part.height) * scale - (picture.height - part.height) * c};
        if (flags & kQuarterTurn) {
            // Keeps the upper left corner where it is without the quarter turn: at angle 0 and
            // scale 1, a piece 20 wide and 30 high then reaches 30 to the right and 20 down.
            anchor = anchor + Point{part.height * c - part.width * a, part.height * (1 - c) - part.width * a};
        }
        if (turned) anchor = {anchor.x * cosine + anchor.y * sine, anchor.y * cosine - anchor.x * sine};

        Transform place = flags & kQuarterTurn ? quarter : upright;
        // tx and ty are not set yet, so place() only turns and scales the way from corner to
        // anchor.
        const Point corner = at + anchor - place(Point{part.width * a, part.height * c});
        place.tx = corner.x;
        place.ty = corner.y;
        pieces.push_back({part, place * Transform::flipped(part.size(), flags & kMirroredX, flags & kMirroredY)});
    }
}

}  // namespace game
