#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "engine/scene/Sprite.h"

namespace game {

// What a button or slider shows: a picture from a file, a frame, or any node. Empty when the picture is missing.
class Look {
  public:
    Look() = default;
    Look(std::string_view file) : Look(Frame(TextureCache::shared().load(file))) {
        if (file.empty()) mMissing = {};
    }
    Look(const char* file) : Look(std::string_view(file)) {}
    Look(const std::string& file) : Look(std::string_view(file)) {}
    Look(const Frame& frame) {
        if (frame.hasPicture()) {
            mNode = make<Sprite>(frame);
        } else {
            mMissing = {40, 40};
        }
    }
    template <std::derived_from<Node> T>
    Look(const Ref<T>& node) : mNode(node) {}

    const Ref<Node>& node() const { return mNode; }
    explicit operator bool() const { return static_cast<bool>(mNode); }
    // A missing picture still has a small area, so that an alert can be closed when its buttons have no pictures.
    Size size() const { return mNode ? mNode->size() : mMissing; }

  private:
    Ref<Node> mNode;
    Size mMissing;
};

// One look made of two: the caption stands in the middle of the ground.
//   captioned("btn_bg_big.png", "txt_start_nor.png")
Look captioned(const Look& ground, const Look& caption);

}  // namespace game
