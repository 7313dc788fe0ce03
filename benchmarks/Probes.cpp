/*
 * Counts file lookups and uploaded texture points, and can record or hold back the quads that are
 * drawn. The wrappers stand between the callers and the real functions, which they reach under
 * their __real_ names. They share a few variables with the functions below, which read the counts
 * or switch painting and recording for the length of one drawing.
 */
#include "benchmarks/Probes.h"

#include <sys/stat.h>
#include <unistd.h>

namespace {

thread_local long fileCount = 0;
long pointCount = 0;
bool isPainting = true;
// Points to the calls of the RecordedFrame that is being constructed, and is null at other times.
std::vector<game::RecordedFrame::Call>* recording = nullptr;

}  // namespace

extern "C" {

decltype(stat) __real_stat;
decltype(access) __real_access;
decltype(SDL_UpdateTexture) __real_SDL_UpdateTexture;
decltype(SDL_RenderGeometry) __real_SDL_RenderGeometry;

int __wrap_stat(const char* path, struct stat* info) {
    ++fileCount;
    return __real_stat(path, info);
}

int __wrap_access(const char* path, int mode) {
    ++fileCount;
    return __real_access(path, mode);
}

int __wrap_SDL_UpdateTexture(SDL_Texture* texture, const SDL_Rect* area, const void* pixels, int pitch) {
    SDL_Rect box = area ? *area : SDL_Rect{};
    // In SDL a null area means the whole texture, so its size is asked for. An area of 64 by 32
    // adds 2048 points.
    if (!area) SDL_QueryTexture(texture, nullptr, nullptr, &box.w, &box.h);
    pointCount += box.w * box.h;
    return __real_SDL_UpdateTexture(texture, area, pixels, pitch);
}

int __wrap_SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Vertex* vertices, int vertexCount,
                              const int* indices, int indexCount) {
    if (recording) {
        // The arrays are copied, as they belong to the caller and may change after the call.
        recording->push_back({texture, {vertices, vertices + vertexCount}, {indices, indices + indexCount}, {}});
        SDL_RenderGetClipRect(renderer, &recording->back().clip);
    }
    // Zero is SDL's success, so the caller goes on as if it had painted. Recording comes before
    // this and works without painting, too.
    if (!isPainting) return 0;
    return __real_SDL_RenderGeometry(renderer, texture, vertices, vertexCount, indices, indexCount);
}

}  // extern "C"

namespace game {

long filesLookedFor() {
    return fileCount;
}

long uploadedPoints() {
    return pointCount;
}

void withoutPainting(const std::function<void()>& draw) {
    isPainting = false;
    draw();
    isPainting = true;
}

RecordedFrame::RecordedFrame(const std::function<void()>& draw) {
    recording = &mCalls;
    draw();
    recording = nullptr;
}

void RecordedFrame::drawByPlainCalls(SDL_Renderer* renderer) const {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    for (const auto& [texture, vertices, indices, clip] : mCalls) {
        // SDL reports an empty rectangle when nothing is clipped; null turns clipping off again.
        SDL_RenderSetClipRect(renderer, SDL_RectEmpty(&clip) ? nullptr : &clip);
        SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                           static_cast<int>(indices.size()));
    }
    SDL_RenderPresent(renderer);
}

}  // namespace game
