#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/draw/Texture.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Window;

namespace game {

// How a picture is tinted: a colour by which its own colours are multiplied, and an opacity.
struct Tint {
    Color color;
    std::uint8_t opacity = 255;

    Tint operator*(const Tint& other) const {
        const auto times = [](int a, int b) { return static_cast<std::uint8_t>((a * b + 127) / 255); };
        if (*this == Tint{}) return other;
        if (other == Tint{}) return *this;
        return {{times(color.r, other.color.r), times(color.g, other.color.g), times(color.b, other.color.b)},
                times(opacity, other.opacity)};
    }
    bool operator==(const Tint&) const = default;
};

// Where and how something is drawn: what a node hands down to its children.
struct DrawState {
    Transform transform;
    Tint tint;

    DrawState moved(Point by) const { return {transform * Transform::moved(by), tint}; }
};

enum class Display {
    window,     // on the screen
    offscreen,  // OpenGL ES without a visible window
    surface,    // plain memory, without a graphics device
};

// Draws pictures and coloured areas. Places and sizes are in design points; the whole image is stretched to the window.
// Only the Engine opens and closes the canvas.
class Canvas {
  public:
    static Canvas& shared();

    // False when no device can be opened; the log says why.
    bool open(Display display, Size designSize, const char* title = "");
    void close();
    bool isOpen() const { return mRenderer != nullptr; }
    SDL_Window* window() const { return mWindow; }
    SDL_Renderer* renderer() const { return mRenderer; }

    void beginFrame(Color background = kBlack);
    void endFrame();

    // Draws the part of the texture, counted from its top left corner, stretched to `size`. Its lower left corner comes
    // to the origin of `at`.
    void drawTexture(const Texture& texture, const Rect& part, Size size, const DrawState& at);
    // Fills an area of this size with the colour of `at`.
    void fill(Size size, const DrawState& at);

    // Whether any of what is drawn in the mapped rectangle can be seen.
    bool shows(const Rect& rect, const Transform& transform) const;
    // From now on cuts off what is drawn outside the upright rectangle around the mapped one; earlier clips still hold.
    void pushClip(const Rect& rect, const Transform& transform);
    void popClip();

    // The picture of the last frame.
    Pixels readFrame();
    // Calls `draw`, and returns what it has drawn as a picture of this size on a transparent ground.
    template <class Draw>
    Pixels drawAside(Size size, Draw&& draw) {
        if (!beginAside(size)) return {};
        draw();
        return endAside();
    }

    // Opens a new device because the present one has lost all its textures, as on a phone. Each texture is made again
    // when it is next drawn.
    void replaceDevice();
    // The number of the present device. Textures that another one has made have to be made again.
    unsigned device() const { return mDevice; }
    // To be called before a texture is changed or destroyed: what waits to be drawn with it is drawn now.
    void letGo(SDL_Texture* texture);

  private:
    struct Batch;
    struct Target {
        Size size;
        float scaleX = 1, scaleY = 1;
        std::vector<Rect> clips;
    };

    bool openDevice();
    bool beginAside(Size size);
    Pixels endAside();
    Pixels readPixels(int width, int height);
    void drawQuad(SDL_Texture* texture, const Rect& part, Size textureSize, Size size, const DrawState& at);
    void drawCopy(SDL_Texture* texture, const Rect& part, Size size, const DrawState& at);
    SDL_Rect onDevice(const Rect& box) const;
    void flush();
    void applyClip();

    SDL_Window* mWindow = nullptr;
    SDL_Renderer* mRenderer = nullptr;
    SDL_Surface* mSurface = nullptr;
    SDL_Texture* mWhite = nullptr;
    std::optional<Display> mDisplay;  // none while the canvas is closed
    unsigned mDevice = 1;
    Target mTarget;
    std::vector<Target> mOuterTargets;
    std::vector<SDL_Texture*> mAside;
    std::unique_ptr<Batch> mBatch;
};

}  // namespace game
