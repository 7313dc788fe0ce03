/*
 * Draws pictures and plain boxes through an SDL renderer, turning design units, with y upwards,
 * into device pixels, with y downwards. A window's renderer gets quads in batches, while a
 * surface's software renderer gets one copy or fill at a time. mTarget holds the size, scale and
 * clips of what is drawn on now; beginAside puts it on a stack while a texture takes its place,
 * and endAside brings it back. A batch waits until the texture, clip or target changes, it is full
 * or the frame ends, so code that changes the renderer's state must flush first.
 */
#include "engine/draw/Canvas.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/NeverDestroyed.h"
#include "engine/draw/DeviceAway.h"

namespace game {

// Quads that share a texture and a clip go to the device in one call.
struct Canvas::Batch {
    // At 4 vertices and 6 indices for each quad, a full batch has 8192 vertices and 12288 indices.
    static constexpr std::size_t kMostQuads = 2048;

    SDL_Texture* texture = nullptr;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};

namespace {

// Degrees in one radian, 180 / pi, because SDL takes angles in degrees.
constexpr float kDegrees = 57.2957795f;

const char* driverOf(Display display) {
    switch (display) {
        case Display::offscreen:
            return "offscreen";
        case Display::surface:
            return "dummy";
        // Null makes open set no driver hint, which leaves the choice to SDL.
        case Display::window:
            break;
    }
    return nullptr;
}

// Edges, not sizes, are rounded, so that neighbours leave no gap. An edge that is no number counts as one far outside.
SDL_Rect roundedRect(float left, float upper, float right, float lower) {
    // Clamping keeps the cast to int and the differences below within range. For a NaN, fmin
    // returns the other argument, kFar.
    constexpr float kFar = 1e6f;
    const auto rounded = [](float edge) {
        return static_cast<int>(std::floor(std::fmax(-kFar, std::fmin(edge, kFar)) + 0.5f));
    };
    // Boxes from 0 to 10.4 and from 10.4 to 20.8 share the edge 10 and become 10 and 11 pixels
    // wide.
    return {rounded(left), rounded(upper), rounded(right) - rounded(left), rounded(lower) - rounded(upper)};
}

// On a transparent ground, drawn colours come out multiplied by their opacity: this divides them by it.
void undoPremultiplication(Pixels& pixels) {
    for (std::size_t i = 0; i < pixels.rgba.size(); i += 4) {
        const int opacity = pixels.rgba[i + 3];
        if (opacity == 0 || opacity == 255) continue;
        for (std::size_t channel = i; channel < i + 3; ++channel) {
            // Half the divisor is added to round to the nearest: a channel of 64 at opacity 128
            // gives (16320 + 64) / 128 = 128.
            pixels.rgba[channel] =
                static_cast<std::uint8_t>(std::min(255, (pixels.rgba[channel] * 255 + opacity / 2) / opacity));
        }
    }
}

}  // namespace

Canvas& Canvas::shared() {
    static NeverDestroyed<Canvas> canvas;
    return *canvas;
}

bool Canvas::open(Display display, Size designSize, const char* title) {
    close();
    isDeviceAway = false;
    // SDL reads this hint when video starts, so it has to be set before that.
    if (const char* driver = driverOf(display)) SDL_SetHint(SDL_HINT_VIDEODRIVER, driver);
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        engineLog.error("no display: {}", SDL_GetError());
        return false;
    }
    const int width = static_cast<int>(designSize.width), height = static_cast<int>(designSize.height);
    // Set before the window or surface is made: without it close() returns at once and would not
    // clean up after a failure below.
    mDisplay = display;
    mTarget = {.size = designSize};
    if (display == Display::surface) {
        mSurface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    } else {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2,opengl");
        const unsigned flags = display == Display::window ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0;
        mWindow = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    }
    // This also catches a surface or window that could not be made, since openDevice then has
    // nothing to make a renderer for.
    if (openDevice()) return true;
    close();
    return false;
}

// Makes the renderer and what depends on it. The window or surface must exist already and is left
// alone, so replaceDevice can use this too.
bool Canvas::openDevice() {
    ++mDevice;
    if (mSurface) {
        mRenderer = SDL_CreateSoftwareRenderer(mSurface);
    } else if (mWindow) {
        const unsigned sync = mDisplay == Display::window ? SDL_RENDERER_PRESENTVSYNC : 0;
        mRenderer = SDL_CreateRenderer(mWindow, -1, SDL_RENDERER_ACCELERATED | sync);
        // When there is no accelerated renderer, any that SDL offers will do.
        if (!mRenderer) mRenderer = SDL_CreateRenderer(mWindow, -1, 0);
    }
    if (!mRenderer) {
        engineLog.error("no renderer: {}", SDL_GetError());
        return false;
    }
    SDL_SetRenderDrawBlendMode(mRenderer, SDL_BLENDMODE_BLEND);
    // One white pixel serves as the texture of plain boxes: the tint gives it its colour, so boxes
    // can take the same path as pictures.
    const std::uint32_t white = 0xFFFFFFFF;
    mWhite = SDL_CreateTexture(mRenderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 1, 1);
    SDL_UpdateTexture(mWhite, nullptr, &white, 4);
    SDL_SetTextureBlendMode(mWhite, SDL_BLENDMODE_BLEND);
    mBatch = std::make_unique<Batch>();
    return true;
}

void Canvas::replaceDevice() {
    if (!mRenderer) return;
    SDL_DestroyRenderer(std::exchange(mRenderer, nullptr));  // its textures go with it
    // A new batch comes with the new device, so waiting quads that name textures of the old one
    // are not drawn.
    openDevice();
}

void Canvas::close() {
    // Pairs each quit of the video subsystem with one start, and lets open call this when nothing
    // is open.
    if (!mDisplay) return;
    mDisplay.reset();
    ++mDevice;
    // These textures are destroyed with the renderer below, so their handles are only forgotten
    // here.
    mAside.clear();
    mWhite = nullptr;
    if (mRenderer) SDL_DestroyRenderer(std::exchange(mRenderer, nullptr));  // its textures go with it
    if (mWindow) SDL_DestroyWindow(std::exchange(mWindow, nullptr));
    if (mSurface) SDL_FreeSurface(std::exchange(mSurface, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// Takes the scale from the output size in every frame, because a window can be resized and may
// have more pixels than units: a design width of 400 on 1000 pixels gives scaleX 2.5. The two
// scales are independent, so the design fills the whole output.
void Canvas::beginFrame(Color background) {
    if (!mRenderer) return;
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(mRenderer, &width, &height);
    mTarget.scaleX = static_cast<float>(width) / mTarget.size.width;
    mTarget.scaleY = static_cast<float>(height) / mTarget.size.height;
    mTarget.clips.clear();
    applyClip();
    SDL_SetRenderDrawColor(mRenderer, background.r, background.g, background.b, 255);
    SDL_RenderClear(mRenderer);
}

void Canvas::endFrame() {
    if (!mRenderer) return;
    flush();
    SDL_RenderPresent(mRenderer);
}

// The part is in pixels of the texture, the size in units before the transform, so the picture is
// stretched when they differ.
void Canvas::drawTexture(const Texture& texture, const Rect& part, Size size, const DrawState& at) {
    if (!mRenderer || at.tint.opacity == 0 || !shows({{}, size}, at.transform)) return;
    SDL_Texture* handle = texture.handle();
    if (!handle) return;
    if (mSurface) {
        drawCopy(handle, part, size, at);
    } else {
        drawQuad(handle, part, texture.size(), size, at);
    }
}

void Canvas::fill(Size size, const DrawState& at) {
    if (!mRenderer || at.tint.opacity == 0 || !shows({{}, size}, at.transform)) return;
    // Without b and c the box stays upright, and a filled rectangle can show it. A turned box has
    // to go the way of a picture.
    if (mSurface && at.transform.b == 0 && at.transform.c == 0) {
        // The software renderer is slow at stretching a texture over the screen.
        const SDL_Rect box = onDevice(at.transform(Rect{{}, size}));
        SDL_SetRenderDrawColor(mRenderer, at.tint.color.r, at.tint.color.g, at.tint.color.b, at.tint.opacity);
        SDL_RenderFillRect(mRenderer, &box);
    } else if (mSurface) {
        drawCopy(mWhite, {0, 0, 1, 1}, size, at);
    } else {
        drawQuad(mWhite, {0, 0, 1, 1}, {1, 1}, size, at);
    }
}

void Canvas::drawQuad(SDL_Texture* texture, const Rect& part, Size textureSize, Size size, const DrawState& at) {
    auto& batch = *mBatch;
    // Only neighbours in the drawing order share a batch: a quad with another texture first sends
    // off those before it, so later quads still cover earlier ones.
    if (batch.texture != texture || batch.vertices.size() >= 4 * Batch::kMostQuads) {
        flush();
        batch.texture = texture;
    }
    // Texture rows count downwards, so part.y is the upper edge and part.top(), the larger y, the
    // lower one. SDL wants shares of the texture: a part from 64 to 128 in a width of 256 gives
    // 0.25 and 0.5.
    const float left = part.x / textureSize.width, right = part.right() / textureSize.width;
    const float upper = part.y / textureSize.height, lower = part.top() / textureSize.height;

    const Transform& t = at.transform;
    // Design y counts from the bottom and device y from the top, hence the subtraction here and
    // the minus signs below. With a height of 600, ty 100 and scaleY 2, y0 is 1000.
    const float x0 = t.tx * mTarget.scaleX, y0 = (mTarget.size.height - t.ty) * mTarget.scaleY;
    // The quad's two sides as device vectors; the corners are sums of them, so turns and skews
    // both come out right.
    const float rightX = t.a * size.width * mTarget.scaleX, rightY = -t.b * size.width * mTarget.scaleY;
    const float upX = t.c * size.height * mTarget.scaleX, upY = -t.d * size.height * mTarget.scaleY;
    const SDL_Color color{at.tint.color.r, at.tint.color.g, at.tint.color.b, at.tint.opacity};

    const int first = static_cast<int>(batch.vertices.size());
    batch.vertices.push_back({{x0, y0}, color, {left, lower}});
    batch.vertices.push_back({{x0 + rightX, y0 + rightY}, color, {right, lower}});
    batch.vertices.push_back({{x0 + rightX + upX, y0 + rightY + upY}, color, {right, upper}});
    batch.vertices.push_back({{x0 + upX, y0 + upY}, color, {left, upper}});
    // Two triangles that share the corners 0 and 2. For the second quad of a batch, first is 4 and
    // the indices are 4, 5, 6, 4, 6, 7.
    for (const int corner : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(first + corner);
}

// The software renderer puts the points of a turned quad in wrong places, but draws a turned copy well.
void Canvas::drawCopy(SDL_Texture* texture, const Rect& part, Size size, const DrawState& at) {
    // SDL copies to an upright box and can then flip it and turn it about its centre. So the
    // transform is taken apart into two scales, an angle and a centre; a skew has no place in
    // these and is not kept.
    const Transform& t = at.transform;
    const bool upright = t.b == 0 && t.c == 0;
    // An upright picture that is mirrored keeps the angle 0. Any other mirrored one is drawn as turned and upside down.
    const float scaleX = upright ? t.a : std::hypot(t.a, t.b);
    // The next line divides by it, and a picture without width shows nothing.
    if (scaleX == 0) return;
    // The determinant divided by one scale gives the other with its sign, which is negative for a
    // mirrored picture. A quarter turn with a = 0, b = 1, c = -1, d = 0 gives scaleX 1 and scaleY
    // 1.
    const float scaleY = (t.a * t.d - t.b * t.c) / scaleX;
    const float width = size.width * std::abs(scaleX) * mTarget.scaleX;
    const float height = size.height * std::abs(scaleY) * mTarget.scaleY;
    // The box is placed by its centre because that point stays where it is when SDL turns the
    // copy.
    const Point centre = t(Point{size.width / 2, size.height / 2});
    const float x = centre.x * mTarget.scaleX - width / 2;
    const float y = (mTarget.size.height - centre.y) * mTarget.scaleY - height / 2;
    const SDL_Rect to = roundedRect(x, y, x + width, y + height);
    SDL_Rect from = roundedRect(part.x, part.y, part.right(), part.top());
    if (to.w <= 0 || to.h <= 0) return;
    // A part narrower than a pixel can round to nothing, but the copy needs at least one pixel to
    // read.
    from.w = std::max(1, from.w);
    from.h = std::max(1, from.h);

    // Colour and opacity are kept by the texture, not by the copy, so each draw has to set both
    // again.
    SDL_SetTextureColorMod(texture, at.tint.color.r, at.tint.color.g, at.tint.color.b);
    SDL_SetTextureAlphaMod(texture, at.tint.opacity);
    const int flips = (scaleX < 0 ? SDL_FLIP_HORIZONTAL : 0) | (scaleY < 0 ? SDL_FLIP_VERTICAL : 0);
    if (upright && !flips) {
        SDL_RenderCopy(mRenderer, texture, &from, &to);
    } else {
        // SDL turns clockwise and the design counterclockwise: b = 1 and a = 0 mean 90 degrees
        // here and -90 for SDL.
        const double angle = upright ? 0 : -std::atan2(t.b, t.a) * kDegrees;
        SDL_RenderCopyEx(mRenderer, texture, &from, &to, angle, nullptr, static_cast<SDL_RendererFlip>(flips));
    }
}

SDL_Rect Canvas::onDevice(const Rect& box) const {
    // The box's top gives the upper edge. At scale 2 and a height of 600, a box from y 100 to 150
    // covers the rows from 900 to 1000.
    return roundedRect(box.x * mTarget.scaleX, (mTarget.size.height - box.top()) * mTarget.scaleY,
                       box.right() * mTarget.scaleX, (mTarget.size.height - box.y) * mTarget.scaleY);
}

// Also forgets the texture, so that no handle stays behind after its quads are drawn. With a
// surface the batch is always empty, and this does nothing more.
void Canvas::flush() {
    auto& batch = *mBatch;
    if (!batch.vertices.empty()) {
        SDL_RenderGeometry(mRenderer, batch.texture, batch.vertices.data(), static_cast<int>(batch.vertices.size()),
                           batch.indices.data(), static_cast<int>(batch.indices.size()));
        batch.vertices.clear();
        batch.indices.clear();
    }
    batch.texture = nullptr;
}

// Draws the quads that still wait with this texture, so that it can be destroyed afterwards. There
// is no batch before the first device is opened.
void Canvas::letGo(SDL_Texture* texture) {
    if (mBatch && mBatch->texture == texture) flush();
}

bool Canvas::shows(const Rect& rect, const Transform& transform) const {
    // The last clip is enough, because pushClip has already cut it by the outer ones.
    const Rect seen = mTarget.clips.empty() ? Rect{{}, mTarget.size} : mTarget.clips.back();
    return transform(rect).intersects(seen);
}

// The clip is stored in design units after the transform and cut by the one around it. An inner
// clip can therefore only narrow the area, and popClip brings the outer one back as it was.
void Canvas::pushClip(const Rect& rect, const Transform& transform) {
    Rect clip = transform(rect);
    if (!mTarget.clips.empty()) clip = clip.intersection(mTarget.clips.back());
    mTarget.clips.push_back(clip);
    applyClip();
}

void Canvas::popClip() {
    // Needs an earlier pushClip on the same target: pop_back on an empty list is undefined.
    mTarget.clips.pop_back();
    applyClip();
}

void Canvas::applyClip() {
    if (!mRenderer) return;
    // Waiting quads were drawn under the old clip and must reach the renderer before it changes.
    flush();
    if (mTarget.clips.empty()) {
        SDL_RenderSetClipRect(mRenderer, nullptr);
        return;
    }
    SDL_Rect device = onDevice(mTarget.clips.back());
    // An empty rectangle would mean no clipping at all: clip to a place outside instead.
    if (device.w <= 0 || device.h <= 0) device = {-2, -2, 1, 1};
    SDL_RenderSetClipRect(mRenderer, &device);
}

// Reads from the target that is set now and sees only what has reached the renderer, so endAside
// flushes first. A failure gives pixels without data, over which the callers' loops do nothing.
Pixels Canvas::readPixels(int width, int height) {
    Pixels result{width, height, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(width) * height)};
    if (SDL_RenderReadPixels(mRenderer, nullptr, SDL_PIXELFORMAT_RGBA32, result.rgba.data(), 4 * width) != 0) {
        engineLog.error("cannot read the picture back: {}", SDL_GetError());
        return {};
    }
    return result;
}

Pixels Canvas::readFrame() {
    if (!mRenderer) return {};
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(mRenderer, &width, &height);
    Pixels result = readPixels(width, height);
    // Drawing can leave other values in the opacity bytes, but a frame counts as opaque.
    for (std::size_t i = 3; i < result.rgba.size(); i += 4) result.rgba[i] = 255;
    return result;
}

// Starts drawing into a texture with a transparent ground. After true, endAside must follow; after
// false nothing has changed, and it must not be called.
bool Canvas::beginAside(Size size) {
    // A size of 10.2 by 5 gets a texture of 11 by 5 pixels; endAside rounds the same way to read
    // all of it.
    const int width = static_cast<int>(std::ceil(size.width)), height = static_cast<int>(std::ceil(size.height));
    if (!mRenderer || isDeviceAway || width <= 0 || height <= 0) return false;
    SDL_Texture* texture =
        SDL_CreateTexture(mRenderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!texture) {
        engineLog.error("cannot draw aside: {}", SDL_GetError());
        return false;
    }
    // Waiting quads belong to the outer target, so they are drawn before the renderer leaves it.
    flush();
    mOuterTargets.push_back(std::exchange(mTarget, {.size = size}));
    mAside.push_back(texture);
    SDL_SetRenderTarget(mRenderer, texture);
    applyClip();
    SDL_SetRenderDrawColor(mRenderer, 0, 0, 0, 0);
    SDL_RenderClear(mRenderer);
    return true;
}

Pixels Canvas::endAside() {
    flush();
    // The pixels must be read while the texture is still the target and mTarget still has its
    // size.
    Pixels result =
        readPixels(static_cast<int>(std::ceil(mTarget.size.width)), static_cast<int>(std::ceil(mTarget.size.height)));
    undoPremultiplication(result);
    SDL_DestroyTexture(mAside.back());
    mAside.pop_back();
    // Asides can lie within each other: the next outer texture becomes the target again, or with
    // null the screen or surface.
    SDL_SetRenderTarget(mRenderer, mAside.empty() ? nullptr : mAside.back());
    mTarget = std::move(mOuterTargets.back());
    mOuterTargets.pop_back();
    // Comes after mTarget is restored, because it takes the clip and scale from there.
    applyClip();
    return result;
}

}  // namespace game
