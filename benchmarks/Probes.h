#pragma once

#include <SDL.h>

#include <functional>
#include <vector>

namespace game {

// Here is counted what the core asks of the system. The linker leads these calls through Probes.cpp (see
// CMakeLists.txt).

// How often this thread has looked for a file so far. No file is read without that.
long filesLookedFor();
// How many points of textures have been handed to the device so far.
long uploadedPoints();

// Runs the drawing without handing its quads to SDL: a phone has a chip to paint them, which this machine may lack.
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
