#pragma once

#include <fmt/core.h>

#include <initializer_list>
#include <string>
#include <string_view>

namespace game {

struct ListedFrame {
    const char *name, *part;  // "{{x,y},{width,height}}"
    const char* more = "";    // further keys and values, written as in the file
};

// The text of a frame sheet. Without a picture's name its picture is the file beside it that is named like it.
inline std::string frameSheet(std::initializer_list<ListedFrame> frames, std::string_view picture = {}) {
    std::string entries;
    for (const auto& [name, part, more] : frames) {
        entries += fmt::format("<key>{}</key><dict><key>frame</key><string>{}</string>{}</dict>\n", name, part, more);
    }
    return fmt::format(R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
<key>frames</key><dict>
{}</dict>
<key>metadata</key><dict><key>format</key><integer>2</integer><key>textureFileName</key><string>{}</string></dict>
</dict></plist>)",
                       entries, picture);
}

}  // namespace game
