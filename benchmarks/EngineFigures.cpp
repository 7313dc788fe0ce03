/*
 * Measures the engine without a game on top: sprites against bare SDL calls, the calling of
 * scheduled functions and observers, and the drawing of texts. The figures that draw each make an
 * Engine with a driven clock, show a scene on the shared stage and run frames of a fixed length.
 * Where allocations are counted, a first frame runs before the count, so that what is set up once
 * is left out.
 */
#include <SDL.h>

#include "benchmarks/Figure.h"
#include "engine/Engine.h"
#include "engine/base/Notifications.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "sandbox/device/SystemFonts.h"

namespace game {
namespace {

constexpr int kFighters = 100, kPartsOfOne = 5;
constexpr int kPictureSide = 64;

// A sprite as plain SDL calls draw it.
struct PlainSprite {
    SDL_FRect to;
    double degrees;
    Tint tint;
};

Ref<Texture> whitePicture() {
    Pixels pixels{kPictureSide, kPictureSide, {}};
    // Four bytes a pixel, 4 * 64 * 64 = 16,384 in all, each 255: opaque white, on which a tint
    // shows as its own colour.
    pixels.rgba.assign(static_cast<std::size_t>(4 * kPictureSide * kPictureSide), 255);
    return make<Texture>(std::move(pixels));
}

// Shows fighters of five turned, tinted and faded sprites each, on a field that the camera has moved. Returns the same
// sprites as a list for plain SDL calls.
std::vector<PlainSprite> showBattle(Scene& scene, const Ref<Texture>& picture) {
    std::vector<PlainSprite> plain;
    auto& field = scene.add(make<Node>(), {.at = Point{-200, 0}});
    for (int i = 0; i < kFighters; ++i) {
        // Columns are 11 points apart, from 250 to 1339, and the field moves them 200 to the left.
        // Rows go up by 37 and wrap at 560: fighter 16 stands at 60 + 592 % 560 = 92.
        auto& fighter = field.add(make<Node>(), {.at = Point{250.0f + 11 * i, 60.0f + (i * 37) % 560}});
        fighter.setTintsChildren(true);
        // Runs from 155 to 254, so no fighter is fully opaque. The sprites get it from their
        // parent, while the plain list has to carry it for each sprite.
        fighter.setOpacity(155 + i);
        for (int part = 0; part < kPartsOfOne; ++part) {
            auto& sprite = fighter.add(make<Sprite>(picture), {.at = Point{9.0f * part, 5.0f * part}});
            // Only parts 1 and 3 are turned, by seven degrees for each fighter before this one:
            // those of fighter 10 by 70.
            sprite.setRotation(static_cast<float>(part % 2 * 7 * i));
            // Red falls from 255 to 95 over the parts and blue rises from 100 to 199 over the
            // fighters, so both fit into a byte.
            sprite.setColor({static_cast<std::uint8_t>(255 - 40 * part), 200, static_cast<std::uint8_t>(100 + i)});
            // This takes in the places of field and fighter, so the sprite must already hang in
            // the tree.
            const Point centre = sprite.toWindow({kPictureSide / 2, kPictureSide / 2});
            const float half = kPictureSide / 2;
            // SDL wants the upper left corner and counts y downwards, while the scene counts it
            // upwards. A centre at (100, 200) gives x = 68 and y = height - 232.
            plain.push_back({{centre.x - half, kDesignSize.height - centre.y - half, 2 * half, 2 * half},
                             sprite.rotation(),
                             {sprite.color(), static_cast<std::uint8_t>(fighter.opacity())}});
        }
    }
    return plain;
}

const Figure battle("a battle of 500 sprites, against the same by plain SDL calls", Goal{1.3, "times"},
                    [](benchmark::State& state) {
                        Engine engine({.display = Display::offscreen, .drivenClock = true});
                        if (!engine.canDraw()) return state.SkipWithError("no OpenGL");
                        Stage::shared().show(make<Scene>());
                        const auto picture = whitePicture();
                        const auto plain = showBattle(*Stage::shared().scene(), picture);
                        SDL_Renderer* renderer = Canvas::shared().renderer();
                        const auto drawPlain = [&] {
                            SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
                            SDL_RenderClear(renderer);
                            for (const auto& [to, degrees, tint] : plain) {
                                // Colour and opacity are kept in the texture, which all 500
                                // sprites share, so they are set again before each copy.
                                SDL_SetTextureColorMod(picture->handle(), tint.color.r, tint.color.g, tint.color.b);
                                SDL_SetTextureAlphaMod(picture->handle(), tint.opacity);
                                SDL_RenderCopyExF(renderer, picture->handle(), nullptr, &to, degrees, nullptr,
                                                  SDL_FLIP_NONE);
                            }
                            SDL_RenderPresent(renderer);
                        };
                        // Both ways draw once before they are timed, so that neither is charged
                        // for its first drawing.
                        drawPlain();
                        engine.frame(Engine::kFrame);
                        double byPlainCalls = 0, byScene = 0;
                        for (auto _ : state) {
                            // Both are timed in the same turn, so a slow spell of the machine
                            // tends to fall on both, and the ratio of the sums suffers less.
                            byPlainCalls += secondsOf(drawPlain);
                            byScene += secondsOf([&] { engine.frame(Engine::kFrame); });
                        }
                        state.counters["times"] = byScene / byPlainCalls;
                    });

class Listener : public Object {
  public:
    Listener() {
        // The same function is registered twice, so each listener is called twice in a frame.
        schedule<&Listener::hear>();
        observe<&Listener::hear>("tick");
    }

  private:
    void hear() { ++mHeard; }

    int mHeard = 0;
};

void callTenThousand(benchmark::State& state) {
    std::vector<Ref<Listener>> listeners(5'000);
    for (auto& listener : listeners) listener = make<Listener>();
    // Acts out a frame without an Engine: run() reaches the 5,000 scheduled functions and post()
    // the 5,000 observers.
    const auto frame = [] {
        Scheduler::shared().beginFrame();
        Scheduler::shared().run(Engine::kFrame);
        post("tick");
    };
    frame();
    const long before = allocations();
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocations() - before);
}

const Figure dispatch("calling 10,000 scheduled functions and observers", Goal{0.5, "ms"}, callTenThousand);
const Figure dispatchMemory("memory taken while calling them", Goal{0, "allocations"}, callTenThousand);

const Figure newText("showing a new line of Vietnamese in each frame", Goal{1, "ms"}, [](benchmark::State& state) {
    Engine engine({.display = Display::surface, .spareFont = kSystemFont, .drivenClock = true});
    Stage::shared().show(make<Scene>());
    auto& line = Stage::shared().scene()->add(make<Label>(), {.at = {640, 360}});
    int number = 0;
    for (auto _ : state) {
        // The number makes every line a new text, so that no picture of an earlier one can be used
        // again.
        line.setText(std::to_string(++number) +
                     " Đấu trường sẽ mở cửa lúc tám giờ tối nay, hãy gỡ rối và chuẩn bị vũ khí!");
        engine.frame(Engine::kFrame);
    }
});

const Figure stillTexts(
    "memory taken while drawing 60 texts that stand still", Goal{0, "allocations"}, [](benchmark::State& state) {
        Engine engine({.display = Display::surface, .spareFont = kSystemFont, .drivenClock = true});
        Stage::shared().show(make<Scene>());
        for (int i = 0; i < 60; ++i) {
            Stage::shared().scene()->add(make<Label>("Đấu trường " + std::to_string(i), TextStyle{.box = {100, 0}}));
        }
        engine.frame(Engine::kFrame);
        const long before = allocations();
        for (auto _ : state) engine.frame(Engine::kFrame);
        state.counters["allocations"] = static_cast<double>(allocations() - before);
    });

}  // namespace
}  // namespace game
