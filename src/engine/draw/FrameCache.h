#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/draw/Frame.h"

namespace game {

// The frames of all sheets that were loaded, by name. It keeps no picture: one that was dropped is loaded again.
//
// A sheet is a property list: under "frames" the "frame" ({{x,y},{width,height}} in the picture), "rotated", "offset"
// and "sourceSize" of each; the "textureFileName" of its "metadata" names the picture beside it. Without it that is the
// ".png" of the sheet's name.
class FrameCache {
  public:
    static FrameCache& shared();

    // A frame takes the place of an earlier one of its name. False when there is no such sheet.
    bool load(std::string_view sheet);
    bool has(std::string_view name) const { return mFrames.contains(name); }
    // Without a picture when there is none of that name.
    Frame get(std::string_view name) const;
    void clear() { mFrames.clear(); }

  private:
    struct Entry {
        std::string picture;  // its path
        Frame frame;          // without it
    };

    std::map<std::string, Entry, std::less<>> mFrames;
};

}  // namespace game
