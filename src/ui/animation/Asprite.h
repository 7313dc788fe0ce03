#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "core/ByteReader.h"
#include "engine/draw/Texture.h"

namespace game {

// How the pieces of a picture are put together.
enum class Assembly {
    plain,     // each piece turns around its own anchor
    turned,    // the picture turns as a whole; its last piece is a mark and is not drawn
    bodyPart,  // like `turned`, but a picture wider than a fighter is aligned by its mark
};

struct ActorPose {
    Point anchor;     // of every piece, as fractions of its size
    float angle = 0;  // in degrees, clockwise
    float scale = 1;  // cut to whole per cent
    bool mirrored = false;
    Assembly assembly = Assembly::plain;

    bool operator==(const ActorPose&) const = default;
};

// A rectangle of the sheet's texture and where it is drawn.
struct PlacedPiece {
    Rect part;
    Transform place;
};

// A sheet: a texture cut into pieces, pictures put together from pieces, and animations made of timed pictures.
class Asprite : public Object {
  public:
    // `file` is what a .bsprite file holds. Damaged data give an empty sheet: it draws nothing, and every animation
    // counts as ended.
    Asprite(Ref<Texture> texture, std::string_view file);

    // The sheet NAME.bsprite with its texture NAME.png, looked for in the search folders. All users of the same files
    // share one sheet while any of them holds it.
    static Ref<Asprite> load(std::string_view name);

    const Texture& texture() const { return *mTexture; }

    // The number of steps; 0 when there is no such animation.
    int stepCount(int animation) const;
    // How long the step lasts, in ticks; 0 means for ever.
    int duration(int animation, int step) const;
    // The width of the step's picture, of which only the low 8 bits count; -1 when there is no such step.
    int frameWidth(int animation, int step) const;

    void composeStep(int animation, int step, const ActorPose& pose, std::vector<PlacedPiece>& pieces) const;
    void composeFrame(int frame, const ActorPose& pose, std::vector<PlacedPiece>& pieces) const {
        compose(frame, {}, pose, pieces);
    }

  private:
    struct Piece {
        int module = 0;
        float x = 0, y = 0;  // of its upper left corner, y down
        unsigned flags = 0;
    };
    // Entries that follow one another in a table: the pieces of a picture, or the steps of an animation. All of them
    // exist.
    struct Run {
        std::uint16_t count = 0, first = 0;
    };
    struct Picture {
        Run pieces;
        float left = 0, width = 0, height = 0;
    };
    struct Step {
        std::uint8_t picture = 0, duration = 0;
        float x = 0, y = 0;  // y down
    };

    bool read(ByteReader& in);
    const Step* findStep(int animation, int step) const;
    void compose(int frame, Point at, const ActorPose& pose, std::vector<PlacedPiece>& pieces) const;

    Ref<Texture> mTexture;
    std::vector<Rect> mModules;
    std::vector<Piece> mPieces;
    std::vector<Picture> mPictures;
    std::vector<Step> mSteps;
    std::vector<Run> mAnimations;
};

// Loads the sheet from a folder of the game's resources: loadSheet("gfx/Ui", "win")
Ref<Asprite> loadSheet(std::string_view folder, std::string_view name);

// Reads the first table of a .bsprite file: rectangles of the texture, counted from its upper left corner.
std::vector<Rect> readModules(ByteReader& in);

}  // namespace game
