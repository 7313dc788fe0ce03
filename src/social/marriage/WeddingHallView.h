#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "core/scenes/SceneController.h"

namespace game {

class Actor;

// The church with bride and groom, which a married player can visit.
class WeddingHallView : public SceneController {
  public:
    WeddingHallView() : WeddingHallView(true) {}

  protected:
    explicit WeddingHallView(bool isVisit);

    void onEntered() override;
    void goToHall();

  private:
    void addFigure(int uid, int sex, int suit, Point at);
    void goOn(int scene, PackageUnit& in) override;

    bool mIsVisit;
};

// The wedding ceremony. When it is over, the player returns to the hall.
class HoldingWeddingView : public WeddingHallView {
  public:
    HoldingWeddingView();

  private:
    struct Span {
        int from, to;  // in milliseconds, both included
    };
    struct Effect {
        Actor* actor;
        std::vector<Span> shown;
        bool bangs = false;
    };

    void onEntered() override;
    void onLeave() override;

    Effect& addEffect(std::string_view sheet, Point at, std::vector<Span> shown);
    void advance();
    void play(const Effect& effect, std::int64_t time);
    void bang();

    std::vector<Effect> mEffects;
    std::int64_t mBegan = 0;
    std::optional<float> mUsualVolume;
};

}  // namespace game
