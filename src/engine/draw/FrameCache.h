#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/draw/Frame.h"

namespace game {

// The frames of all sheets that were loaded, by name. The cache holds no pictures: get() loads the one it needs unless
// it is still in memory.
//
// A sheet is a property list. "frames" has for each frame the "frame" ({{x,y},{width,height}} in the picture),
// "rotated", "offset" and "sourceSize". "textureFileName" in "metadata" names the picture, which lies beside the sheet;
// without it the picture has the name of the sheet and ends in ".png".
class FrameCache {
  public:
    static FrameCache& shared();

    // Adds the frames of a sheet; each replaces an earlier one of its name. False when the sheet is missing or damaged.
    bool load(std::string_view sheet);
    bool has(std::string_view name) const { return mFrames.contains(name); }
    // A frame without a picture when none has that name.
    Frame get(std::string_view name) const;
    void clear() { mFrames.clear(); }

  private:
    struct Entry {
        std::string picture;  // the path of the picture
        Frame frame;          // without its picture
    };

    std::map<std::string, Entry, std::less<>> mFrames;
};

}  // namespace game
