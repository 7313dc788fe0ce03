/*
 * Hands out a picture that is still alive, or else loads it and notes it weakly in the shared
 * maps.
 */
#include "items/views/GoodsPictures.h"

#include "core/SearchPaths.h"

namespace game {

namespace {

template <class T, class Load>
Ref<T> rememberedOr(Weak<T>& known, Load load) {
    if (known) return known.get();
    const ResPath folders("UI/Pack", "UI/Icon", "UI/Skill", "gfx/Effect");
    // This strong reference keeps the picture alive until the caller has it; the weak one would
    // not.
    Ref<T> loaded = load();
    known = Weak<T>(loaded);
    return loaded;
}

}  // namespace

Ref<Sprite> GoodsPictures::sprite(std::string_view name) {
    auto& known = shared().mTextures[std::string(name)];
    return make<Sprite>(rememberedOr(known, [name] { return TextureCache::shared().load(name); }));
}

Ref<Asprite> GoodsPictures::glow(int number) {
    return rememberedOr(shared().mGlows[number],
                        [number] { return Asprite::load("dongguang" + std::to_string(number)); });
}

}  // namespace game
