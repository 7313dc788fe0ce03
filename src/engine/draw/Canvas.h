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

// A colour to multiply with, and an opacity.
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
    offscreen,  // OpenGL ES without a window
    surface,    // plain memory: no device needed
};

// Draws pictures and colours in design points, stretched to the output as a whole.
class Canvas {
  public:
    static Canvas& shared();

    // False when the device cannot be had; the log says why.
    bool open(Display display, Size designSize, const char* title = "");
    void close();
    bool isOpen() const { return mRenderer != nullptr; }
    SDL_Window* window() const { return mWindow; }
    SDL_Renderer* renderer() const { return mRenderer; }

    void beginFrame(Color background = kBlack);
    void endFrame();

    // `part` in the texture's points from its top left corner; it fills `size` from the node's origin upward.
    void drawTexture(const Texture& texture, const Rect& part, Size size, const DrawState& at);
    void fill(Size size, const DrawState& at);

    // Whether any of what is drawn there can be seen.
    bool shows(const Rect& rect, const Transform& transform) const;
    // Clips to the upright rectangle around the mapped one, and to the clips that already hold.
    void pushClip(const Rect& rect, const Transform& transform);
    void popClip();

    // The last drawn frame.
    Pixels readFrame();
    // What `draw` draws on a transparent ground of this size.
    template <class Draw>
    Pixels drawAside(Size size, Draw&& draw) {
        if (!beginAside(size)) return {};
        draw();
        return endAside();
    }

    // The device has lost all that it held: takes a new one. Textures are made again when they are next drawn.
    void replaceDevice();
    // Changes whenever textures have to be made again.
    unsigned device() const { return mDevice; }
    // Called before a device texture goes: what was drawn with it is drawn for good.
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
    std::optional<Display> mDisplay;  // while it is open
    unsigned mDevice = 1;
    Target mTarget;
    std::vector<Target> mOuterTargets;
    std::vector<SDL_Texture*> mAside;
    std::unique_ptr<Batch> mBatch;
};

}  // namespace game
