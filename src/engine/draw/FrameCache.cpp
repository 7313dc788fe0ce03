#include "engine/draw/FrameCache.h"

#include "engine/base/Log.h"
#include "engine/base/Missing.h"
#include "engine/draw/CellText.h"
#include "engine/system/Files.h"

namespace game {

namespace {

Frame readFrame(const CellLine& line) {
    Frame frame;
    frame.part = {line.number(1), line.number(2), line.number(3), line.number(4)};
    frame.turned = line.text(5) == "turned";
    frame.offset = {line.number(6), line.number(7)};
    frame.size = {line.number(8), line.number(9)};
    if (frame.size == Size{}) {
        frame.size = frame.turned ? Size{frame.part.height, frame.part.width} : frame.part.size();
    }
    return frame;
}

}  // namespace

FrameCache& FrameCache::shared() {
    static FrameCache cache;
    return cache;
}

bool FrameCache::load(std::string_view sheet) {
    const std::string path = Files::shared().require("sheet", sheet);
    const auto text = path.empty() ? std::nullopt : Files::readPath(path);
    if (!text) {
        engineLog.error("no frame sheet {}", sheet);
        return false;
    }
    const std::string folder = path.substr(0, path.rfind('/') + 1);
    std::string picture = path.substr(0, path.rfind('.')) + ".png";
    forEachCellLine(*text, [&](const CellLine& line) {
        if (line.count() == 1 && Files::staysInside(line.text(0))) picture = folder + std::string(line.text(0));
    });
    forEachCellLine(*text, [&](const CellLine& line) {
        if (line.count() > 1) mFrames.insert_or_assign(std::string(line.text(0)), Entry{picture, readFrame(line)});
    });
    TextureCache::shared().loadPath(picture);
    return true;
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
