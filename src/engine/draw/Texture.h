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

// A picture that can be drawn, with one pixel for each point. When the device has lost it, it is made again.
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

    // The pixels, for a texture that was made from pixels. They may be changed: the change is seen after showChanged()
    // with the changed area, counted from the top left corner.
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

// Keeps textures by the path of the file from which they were loaded.
class TextureCache {
  public:
    static TextureCache& shared();

    // Looks the name up in the search folders. A picture that is missing or unreadable gives an empty texture.
    Ref<Texture> load(std::string_view name);
    Ref<Texture> loadPath(const std::string& path);
    // The path from which the texture was loaded; empty for one from elsewhere.
    std::string_view pathOf(const Texture* texture) const;
    // Drops the textures that nobody else holds, the longest unused first, until the rest takes little memory: what a
    // closed window showed may be wanted again at once. Loading a texture does the same.
    void dropUnused();
    void clear();

  private:
    std::map<std::string, Ref<Texture>> mTextures;
};

}  // namespace game
