/*
 * Puts an actor into the fight's layer when built and takes it out when destroyed; in between,
 * paint() turns its place on the map into one on the screen.
 */
#include "battle/field/MapEffect.h"

namespace game {

MapEffect::MapEffect(const Battlefield& field, Ref<Asprite> sheet, Point onMap, const EffectStyle& style)
    : mField(&field), mActor(make<Actor>(std::move(sheet), style.animation, style.play)), mPlace(onMap) {
    mActor->setPose(style.pose);
    field.layer().add(mActor, {.at = field.toScreen(onMap), .order = style.order});
}

MapEffect& MapEffect::operator=(MapEffect&& other) noexcept {
    if (this == &other) return *this;
    // The layer was given this actor too, so it has to be taken out before the Ref is overwritten.
    if (mActor) mActor->remove();
    mField = other.mField;
    mActor = std::move(other.mActor);
    mPlace = other.mPlace;
    mWhereabouts = std::move(other.mWhereabouts);
    return *this;
}

MapEffect::~MapEffect() {
    if (mActor) mActor->remove();
}

void MapEffect::paint() {
    if (mWhereabouts) mPlace = mWhereabouts().value_or(mPlace);
    mActor->setPosition(mField->toScreen(mPlace));
}

}  // namespace game
