#pragma once

#include <SDL.h>

#include <functional>
#include <vector>

namespace game {

// What the core asks of the system. The linker leads these calls through Probes.cpp (see CMakeLists.txt).

// How often the main thread has looked for a file so far. None is read without that.
long filesLookedFor();
// Of all textures, so far.
long uploadedPoints();

// The quads of this drawing do not reach SDL: a phone has a chip to paint them, where this machine may have none.
void withoutPainting(const std::function<void()>& draw);

// The quads that a drawing hands to SDL, to be drawn again without the engine while their textures live.
class RecordedFrame {
  public:
    struct Call {
        SDL_Texture* texture;
        std::vector<SDL_Vertex> vertices;
        std::vector<int> indices;
        SDL_Rect clip;
    };

    explicit RecordedFrame(const std::function<void()>& draw);
    void drawByPlainCalls(SDL_Renderer* renderer) const;

  private:
    std::vector<Call> mCalls;
};

}  // namespace game
