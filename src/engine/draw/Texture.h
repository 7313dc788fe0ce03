#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/draw/Pixels.h"

struct SDL_Texture;

namespace game {

enum class Filter { linear, nearest };

// A picture that can be drawn, one point a pixel. It can be remade when the device has lost it.
class Texture : public Object {
  public:
    // Makes the pixels again, or gives empty ones when that has become impossible.
    using Source = std::function<Pixels()>;

    explicit Texture(Pixels pixels);
    explicit Texture(Source source);
    ~Texture() override;

    int width() const { return mWidth; }
    int height() const { return mHeight; }
    Size size() const { return {static_cast<float>(mWidth), static_cast<float>(mHeight)}; }
    bool isEmpty() const { return mWidth == 0; }

    void setFilter(Filter filter);

    // The pixels of a texture that was made from some: they may be changed, and are shown once the changed area
    // (from the top left corner) has been named.
    Pixels& pixels() { return mPixels; }
    void showChanged(int x, int y, int width, int height);

    // The device's own texture; null when there is no picture or no device.
    SDL_Texture* handle() const;

  private:
    void upload(const Pixels& pixels) const;

    int mWidth = 0, mHeight = 0;
    Filter mFilter = Filter::linear;
    Pixels mPixels;
    Source mSource;
    mutable SDL_Texture* mHandle = nullptr;
    mutable unsigned mDevice = 0;  // the device that made the handle
};

// Textures by the file in which they were found.
class TextureCache {
  public:
    static TextureCache& shared();

    // Looks the name up in the search folders. A picture that is missing or unreadable gives an empty texture.
    Ref<Texture> load(std::string_view name);
    Ref<Texture> loadPath(const std::string& path);
    // The path from which the texture was loaded; empty for one from elsewhere.
    std::string_view pathOf(const Texture* texture) const;
    // Drops what nobody else holds once there is much of it: what a closed window showed may be wanted again at once.
    // Each texture that is loaded does the same.
    void dropUnused();
    void clear();

  private:
    std::map<std::string, Ref<Texture>> mTextures;
};

}  // namespace game
