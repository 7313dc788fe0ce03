#pragma once

#include <map>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "engine/scene/Sprite.h"
#include "ui/animation/Asprite.h"

namespace game {

// Remembers the pictures of item icons and cells by their names. A bag shows hundreds of them, and to search the
// folders for a picture costs more than to show it. The pictures are not kept alive: the texture cache drops them as
// usual.
class GoodsPictures : public Keeper<GoodsPictures> {
  public:
    // The sprite is empty when there is no picture with that name.
    static Ref<Sprite> sprite(std::string_view name);
    static Ref<Asprite> glow(int number);

  private:
    std::map<std::string, Weak<Texture>> mTextures;
    std::map<int, Weak<Asprite>> mGlows;
};

}  // namespace game
