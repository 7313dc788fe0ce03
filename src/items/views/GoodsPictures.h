#pragma once

#include <map>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "engine/scene/Sprite.h"
#include "ui/animation/Asprite.h"

namespace game {

// The pictures of icons and cells by their names. A bag shows hundreds, and to search the folders for one costs more
// than all else about it. They are only remembered, not held: the texture cache drops them as ever.
class GoodsPictures : public Keeper<GoodsPictures> {
  public:
    // Without a picture when there is none of that name.
    static Ref<Sprite> sprite(std::string_view name);
    static Ref<Asprite> glow(int number);

  private:
    std::map<std::string, Weak<Texture>> mTextures;
    std::map<int, Weak<Asprite>> mGlows;
};

}  // namespace game
