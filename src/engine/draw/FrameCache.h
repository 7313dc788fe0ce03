#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/draw/Frame.h"

namespace game {

// The frames of all sheets that were loaded, by name. It keeps no picture: one that was dropped is loaded again.
//
// A sheet is a text with a line for each frame, its cells parted by tabs: name, x, y, width and height in the picture,
// then, for frames that were trimmed or turned, "turned" or nothing, offset x and y, width and height of the whole. A
// line with one cell names the picture; without it that is the ".png" beside the sheet.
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
