#pragma once

#include <functional>
#include <optional>

#include "battle/field/Battlefield.h"

namespace game {

struct EffectStyle {
    int animation = 0;
    Play play = Play::once;
    int order = 0;  // in the fight's layer
    ActorPose pose;
};

// An animation at a point of the map, for as long as this value lives. Its owner steps it in update() and places it in
// paint().
//   mBlasts.emplace_back(field, field.sheet("gfx/Bomb", name), impact, EffectStyle{.order = 250});
//   for (MapEffect& blast : mBlasts) blast.update();
//   std::erase_if(mBlasts, std::mem_fn(&MapEffect::isOver));
class MapEffect {
  public:
    // Tells where the fighter is whom the effect follows. None when he has gone: the effect then stays where it is.
    using Whereabouts = std::function<std::optional<Point>()>;

    MapEffect(const Battlefield& field, Ref<Asprite> sheet, Point onMap, const EffectStyle& style = {});
    MapEffect(MapEffect&&) noexcept = default;
    MapEffect& operator=(MapEffect&& other) noexcept;
    ~MapEffect();

    // The node that shows the effect, to change its animation, pose, opacity or visibility.
    Actor& actor() const { return *mActor; }
    Point place() const { return mPlace; }
    void moveTo(Point onMap) { mPlace = onMap; }
    // From now on each paint() asks where the effect has to be.
    void follow(Whereabouts whereabouts) { mWhereabouts = std::move(whereabouts); }

    void update() { mActor->updateAnimation(); }
    void paint();
    // Nobody has to wait for the effect: its animation has ended, is missing, or can never end.
    bool isOver() const { return mActor->isAnimOver(); }

  private:
    const Battlefield* mField;
    Ref<Actor> mActor;
    Point mPlace;
    Whereabouts mWhereabouts;
};

}  // namespace game
