/*
 * Shows a whole map with craters and with markers on its mini map, but without fighters. The
 * constructor loads the map, cuts the craters and registers the markers, then a scheduled tick
 * paints the markers again and again. A drag shifts the camera. Heights come from the map's mask,
 * so the code names only horizontal places.
 */
#include "battle/field/Battlefield.h"
#include "sandbox/SampleFighters.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/gallery/battle/WholeMap.h"

namespace game {
namespace {

// A map after some rounds. A drag moves it.
class BombedMap : public Node {
  public:
    explicit BombedMap(int mapSid) {
        // The field works on this state, so the map's number must be in it before loading.
        mState.mapSid = mapSid;
        loadWholeMap(mField);
        mField.scene().showMap();
        mField.camera().changeCameraCenterTo(groundAt(760));
        // The ground is looked up anew for each crater, so where craters lie close, as at 420 and
        // 470, a mask changed by the first counts for the second.
        for (const float x : {420.0f, 470.0f, 1010.0f, 1400.0f}) mField.cutCrater("hole2", groundAt(x));
        for (const float x : {700.0f, 1040.0f, 1180.0f}) mField.cutCrater("hole1", groundAt(x));
        for (const auto& fighter : kFighters) mField.miniMap().addRoleIndicator(fighter.uid, fighter.set);
        takeTouches();
        schedule<&BombedMap::tick>(kFightTick);
    }

    bool touchBegan(const Touch&) override { return true; }
    void touchMoved(const Touch& touch) override {
        // The finger's step since the last event is added to the offset: from x 500 to 520 the
        // offset grows by 20.
        mField.camera().setCameraPosition(mField.camera().offset() + touch.now - touch.previous, true);
    }

  private:
    struct Marked {
        int uid;
        float x;
        MarkerSet set;
        MarkerLook look;
    };
    static constexpr Marked kFighters[] = {{501, 150, MarkerSet::plain, MarkerLook::otherDeActive},
                                           {502, 580, MarkerSet::plain, MarkerLook::active},
                                           {503, 880, MarkerSet::rival, MarkerLook::otherDeActive},
                                           {504, 1260, MarkerSet::rival, MarkerLook::otherActive},
                                           {1, 1520, MarkerSet::boss, MarkerLook::otherDeActive}};

    Point groundAt(float x) const { return sample::groundAt(mField.mask(), x); }
    void tick() {
        for (const auto& fighter : kFighters) {
            mField.miniMap().paintMiniMap(fighter.uid, groundAt(fighter.x), fighter.look);
        }
    }

    // The order of declaration is the order of construction: the state takes the listener, and the
    // field takes the state.
    FightListener mListener;
    FightState mState{mListener};
    Battlefield mField{mState, *this};
};

const GamePage meadow("battle map, meadow", [](Scene& scene, GameServer&) { scene.add(make<BombedMap>(1)); });
const GamePage dusk("battle map, dusk", [](Scene& scene, GameServer&) { scene.add(make<BombedMap>(2)); });

}  // namespace
}  // namespace game
