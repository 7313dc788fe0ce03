#include "engine/draw/FrameCache.h"

#include <cstdio>
#include <pugixml.hpp>
#include <vector>

#include "engine/base/Missing.h"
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

// "{x,y}"
Point readPoint(pugi::xml_node value) {
    Point point;
    std::sscanf(value.child_value(), " { %f , %f", &point.x, &point.y);
    return point;
}

// "{{x,y},{width,height}}", where a turned frame has the size that it has when upright.
Frame readFrame(pugi::xml_node entry) {
    Frame frame;
    Rect& part = frame.part;
    std::sscanf(valueOf(entry, "frame").child_value(), " { { %f , %f } , { %f , %f", &part.x, &part.y, &part.width,
                &part.height);
    frame.turned = valueOf(entry, "rotated").name() == std::string_view("true");
    frame.offset = readPoint(valueOf(entry, "offset"));
    const Point whole = readPoint(valueOf(entry, "sourceSize"));
    frame.size = whole == Point{} ? part.size() : Size{whole.x, whole.y};
    if (frame.turned) std::swap(part.width, part.height);
    return frame;
}

}  // namespace

FrameCache& FrameCache::shared() {
    static FrameCache cache;
    return cache;
}

bool FrameCache::load(std::string_view sheet) {
    const std::string path = Files::shared().require("sheet", sheet);
    if (path.empty()) return false;
    const std::string text = Files::readPath(path).value_or("");
    pugi::xml_document file;
    const bool isWhole = file.load_buffer(text.data(), text.size());
    // Of a damaged one, what stands before the damage.
    const pugi::xml_node list = file.child("plist").child("dict"), frames = valueOf(list, "frames");
    if (!isWhole || !frames) reportMissing("readable sheet", path);
    std::string picture = path.substr(0, path.rfind('.')) + ".png";
    const std::string_view named = valueOf(valueOf(list, "metadata"), "textureFileName").child_value();
    if (Files::staysInside(named)) picture = path.substr(0, path.rfind('/') + 1) + std::string(named);
    for (const pugi::xml_node name : frames.children("key")) {
        mFrames.insert_or_assign(name.child_value(), Entry{picture, readFrame(name.next_sibling())});
    }
    if (frames) TextureCache::shared().loadPath(picture);
    return isWhole && frames;
}

Frame FrameCache::get(std::string_view name) const {
    const auto found = mFrames.find(name);
    if (found == mFrames.end()) {
        reportMissing("frame", name);
        return {};
    }
    Frame frame = found->second.frame;
    frame.texture = TextureCache::shared().loadPath(found->second.picture);
    return frame;
}

}  // namespace game
