/*
 * Uploads decoded pictures to the graphics device and shares those that come from files. A texture
 * made from pixels keeps them and is uploaded when its handle is first asked for; one made from a
 * source is decoded at once and afterwards keeps only its size and the source. Each handle is
 * stored with its device's number, so handle() notices a new device and uploads again. The cache
 * finds textures by path and drops unheld ones by last use.
 */
#include "engine/draw/Texture.h"

#include <SDL.h>

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Missing.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/DeviceAway.h"
#include "engine/system/Files.h"
#include "engine/system/FoundFiles.h"

namespace game {

namespace {

// Enough for the pictures of the hall, to which the player always returns, and of the screen before this one.
constexpr std::int64_t kMostUnusedBytes = 32 << 20;

// When each texture of the cache was last asked for or seen in use, as a running number.
std::unordered_map<const Texture*, std::uint64_t>& lastUses() {
    static NeverDestroyed<std::unordered_map<const Texture*, std::uint64_t>> uses;
    return *uses;
}

// The key is a bare address, so an entry has to go together with its texture: a later one at the
// same address would inherit its age.
const Ref<Texture>& markUsed(const Ref<Texture>& texture) {
    static std::uint64_t now = 0;
    lastUses()[texture.get()] = ++now;
    return texture;
}

std::int64_t memoryOf(const Texture& texture) {
    return std::int64_t{4} * texture.width() * texture.height();
}

}  // namespace

Texture::Texture(Pixels pixels) : mWidth(pixels.width), mHeight(pixels.height), mPixels(std::move(pixels)) {}

Texture::Texture(Source source) : mSource(std::move(source)) {
    // These pixels live only until the constructor ends. If the upload is put off, handle() calls
    // the source a second time.
    const Pixels pixels = mSource();
    mWidth = pixels.width;
    mHeight = pixels.height;
    if (!isEmpty() && !isDeviceAway) upload(pixels);
}

Texture::~Texture() {
    auto& canvas = Canvas::shared();
    if (!mHandle || mDevice != canvas.device()) return;
    canvas.letGo(mHandle);
    SDL_DestroyTexture(mHandle);
}

void Texture::setFilter(Filter filter) {
    mFilter = filter;
    if (mHandle && mDevice == Canvas::shared().device()) {
        SDL_SetTextureScaleMode(mHandle, filter == Filter::nearest ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    }
}

void Texture::showChanged(int x, int y, int width, int height) {
    // In a picture 100 wide, x = -5 with a width of 20 leaves the columns 0 to 14. An area wholly
    // outside becomes empty and is skipped.
    const int left = std::clamp(x, 0, mWidth), upper = std::clamp(y, 0, mHeight);
    const SDL_Rect area{left, upper, std::clamp(x + width, left, mWidth) - left,
                        std::clamp(y + height, upper, mHeight) - upper};
    if (area.w == 0 || area.h == 0 || !mHandle || mDevice != Canvas::shared().device()) return;
    Canvas::shared().letGo(mHandle);
    SDL_UpdateTexture(mHandle, &area, mPixels.at(area.x, area.y), 4 * mWidth);
}

SDL_Texture* Texture::handle() const {
    if (isEmpty() || mDevice == Canvas::shared().device()) return mHandle;
    // mDevice stays as it was, so a later call tries again.
    if (isDeviceAway) return nullptr;
    if (mSource) {
        upload(mSource());
    } else {
        upload(mPixels);
    }
    return mHandle;
}

void Texture::upload(const Pixels& pixels) const {
    auto& canvas = Canvas::shared();
    mHandle = nullptr;
    mDevice = canvas.device();  // also when it fails, or it would fail again in every frame
    // A repeated source may give another size, such as empty pixels when its file is gone. The
    // handle then stays null until the device changes.
    if (!canvas.isOpen() || pixels.width != mWidth || pixels.height != mHeight) return;
    mHandle = SDL_CreateTexture(canvas.renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, pixels.width,
                                pixels.height);
    if (!mHandle) {
        engineLog.error("no texture of {} x {}: {}", pixels.width, pixels.height, SDL_GetError());
        return;
    }
    SDL_UpdateTexture(mHandle, nullptr, pixels.rgba.data(), 4 * pixels.width);
    SDL_SetTextureBlendMode(mHandle, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(mHandle, mFilter == Filter::nearest ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
}

TextureCache& TextureCache::shared() {
    static NeverDestroyed<TextureCache> cache;
    return *cache;
}

Ref<Texture> TextureCache::load(std::string_view name) {
    const std::string path = requireRemembered("picture", name);
    return path.empty() ? make<Texture>(Pixels{}) : loadPath(path);
}

Ref<Texture> TextureCache::loadPath(const std::string& path) {
    if (const auto found = mTextures.find(path); found != mTextures.end()) return markUsed(found->second);
    auto texture = make<Texture>([path] { return decodePicture(Files::readPath(path).value_or("")); });
    if (texture->isEmpty()) {
        // An empty texture is not kept, so the next request reads the file again.
        reportMissing("readable picture", path);
        return texture;
    }
    dropUnused();
    mTextures.emplace(path, markUsed(texture));
    return texture;
}

// The view points into the map's key and is valid only until that entry is dropped.
std::string_view TextureCache::pathOf(const Texture* texture) const {
    const auto found =
        std::find_if(mTextures.begin(), mTextures.end(), [&](const auto& entry) { return entry.second == texture; });
    return found == mTextures.end() ? std::string_view() : found->first;
}

void TextureCache::dropUnused() {
    std::vector<decltype(mTextures)::iterator> unused;
    std::int64_t bytes = 0;
    for (auto entry = mTextures.begin(); entry != mTextures.end(); ++entry) {
        if (entry->second->isShared()) {
            markUsed(entry->second);
        } else {
            unused.push_back(entry);
            bytes += memoryOf(*entry->second);
        }
    }
    if (bytes <= kMostUnusedBytes) return;
    std::ranges::sort(unused, {}, [](const auto& entry) { return lastUses()[entry->second.get()]; });
    // Three unused pictures of 2048 x 2048 take 16 MB each: 48 exceed the limit of 32, so the
    // oldest goes and two stay. The loop cannot pass the end, because bytes is 0 once all are
    // subtracted.
    for (auto oldest = unused.begin(); bytes > kMostUnusedBytes; ++oldest) {
        const Texture& texture = *(*oldest)->second;
        bytes -= memoryOf(texture);
        // Must come before the map's entry is erased, which may destroy the texture.
        lastUses().erase(&texture);
        mTextures.erase(*oldest);
    }
}

void TextureCache::clear() {
    mTextures.clear();
    lastUses().clear();
}

}  // namespace game
