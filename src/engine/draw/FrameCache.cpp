/*
 * Reads sheets of frames and hands out single frames by name. load() parses a sheet, turns each
 * entry into a frame and stores it beside the path of its picture. get() copies the stored frame
 * and puts the texture into the copy, so the stored one stays without it. An entry that a sheet
 * leaves out is found as an empty node, which then reads as zeros or false.
 */
#include "engine/draw/FrameCache.h"

#include <array>
#include <cstdlib>
#include <cstring>
#include <pugixml.hpp>
#include <set>

#include "engine/base/Missing.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/system/Files.h"

namespace game {

namespace {

// In a dictionary each key is followed by its value.
pugi::xml_node valueOf(pugi::xml_node dictionary, std::string_view name) {
    for (const pugi::xml_node key : dictionary.children("key")) {
        if (key.child_value() == name) return key.next_sibling();
    }
    return {};
}

// Reads "{x,y}" or "{{x,y},{width,height}}". A missing number is 0.
std::array<float, 4> numbersIn(pugi::xml_node value) {
    std::array<float, 4> numbers{};
    const char* place = value.child_value();
    for (float& number : numbers) {
        // Where no number follows, strtof gives 0 and stays in place, so "{5,-3}" yields 5, -3, 0,
        // 0.
        place += std::strspn(place, "{}, ");
        char* end = nullptr;
        number = std::strtof(place, &end);
        place = end;
    }
    return numbers;
}

Frame readFrame(pugi::xml_node entry) {
    const auto [x, y, width, height] = numbersIn(valueOf(entry, "frame"));
    const auto offset = numbersIn(valueOf(entry, "offset")), whole = numbersIn(valueOf(entry, "sourceSize"));
    Frame frame;
    frame.part = {x, y, width, height};
    frame.turned = valueOf(entry, "rotated").name() == std::string_view("true");
    frame.offset = {offset[0], offset[1]};
    // Has to come before the swap below, since this is the size of the upright frame: a turned
    // 30x50 frame without "sourceSize" stays 30x50, while its part becomes 50 wide and 30 high.
    frame.size = whole[0] > 0 ? Size{whole[0], whole[1]} : frame.part.size();
    // The sheet names the size that the part had before it was turned.
    if (frame.turned) std::swap(frame.part.width, frame.part.height);
    return frame;
}

}  // namespace

FrameCache& FrameCache::shared() {
    static NeverDestroyed<FrameCache> cache;
    return *cache;
}

bool FrameCache::load(std::string_view sheet) {
    const std::string path = Files::shared().require("sheet", sheet);
    if (path.empty()) return false;
    std::string text = Files::readPath(path).value_or("");
    pugi::xml_document file;
    // The parser works inside `text` and the nodes point into it, so `text` has to outlive `file`.
    const bool isWhole = file.load_buffer_inplace(text.data(), text.size());
    // Of a damaged sheet, the frames before the damage are read.
    const pugi::xml_node list = file.child("plist").child("dict"), frames = valueOf(list, "frames");
    if (!isWhole || !frames) reportMissing("readable sheet", path);
    std::string picture = path.substr(0, path.rfind('.')) + ".png";
    const std::string_view named = valueOf(valueOf(list, "metadata"), "textureFileName").child_value();
    // In a path without a slash rfind() gives npos, and npos + 1 is 0, so the folder is then
    // empty.
    if (Files::staysInside(named)) picture = path.substr(0, path.rfind('/') + 1) + std::string(named);
    for (const pugi::xml_node name : frames.children("key")) {
        mFrames.insert_or_assign(name.child_value(), Entry{picture, readFrame(name.next_sibling())});
    }
    if (frames) TextureCache::shared().loadPath(picture);
    // Also false for a damaged sheet whose readable frames have been added.
    return isWhole && frames;
}

Frame FrameCache::get(std::string_view name) const {
    const auto found = mFrames.find(name);
    if (found == mFrames.end()) {
        // Many frames share a picture; the set names each path once in the report.
        std::set<std::string> pictures;
        for (const auto& [other, entry] : mFrames) pictures.insert(entry.picture);
        reportMissing("frame", name, {pictures.begin(), pictures.end()});
        return {};
    }
    Frame frame = found->second.frame;
    frame.texture = TextureCache::shared().loadPath(found->second.picture);
    return frame;
}

}  // namespace game
