#pragma once

#include <string_view>

#include "engine/scene/Node.h"
#include "items/model/PackageProp.h"

namespace game {

class Actor;
class Equipment;
class SoulStone;
class SpriteText;

enum class GoodsSize { small, normal, lifted };

// An item's icon with all its marks, 80 by 80 and placed by its centre. The icon does not follow later changes of the
// item.
class GoodsView : public Node {
  public:
    static constexpr Size kSize{80, 80};

    // Without an item, or without its picture, the icon is empty.
    explicit GoodsView(const Prop* item, GoodsSize size = GoodsSize::normal);
    // The icon of a slot's item; heldSlot() returns that slot.
    explicit GoodsView(PackageProp& held, GoodsSize size = GoodsSize::normal);

    const Prop* getProp() const { return mProp.get(); }
    // Null when the icon was not made for a slot.
    PackageProp* heldSlot() const { return dynamic_cast<PackageProp*>(userObject()); }
    // The count of the slot's item, even when the icon shows another number; -1 without a slot.
    int getCount() const { return heldSlot() ? heldSlot()->prop->count : -1; }
    // Changes the number that is shown. For 1 there is no number; 0 hides the icon.
    void setCount(int count);

    // Shows or hides the cell behind the picture; at first it is hidden.
    void setShowBackground(bool shown);
    void setFade(bool faded);
    // Shows or hides the ground that tells the grade of a weapon.
    void setWeaponViewEnabled(bool shown);

    void setGoodsSize(GoodsSize size);
    // For an icon that is being dragged: larger, and without the cell behind it.
    void toLiftSize();
    void toNormalSize();

  protected:
    void onEnter() override;
    void onLeave() override;

  private:
    // Puts a corner, an edge or the middle of the picture on the same point of the icon.
    Node& addPicture(std::string_view name, int order, Point side = {0.5f, 0.5f});
    // Shows or hides a picture, which is made when it is first shown.
    void showLayer(Node*& layer, std::string_view name, int order, bool shown);
    void addGrounds(const Prop& item);
    void addMarks(const Prop& item);
    void addStoneMarks(const SoulStone& stone);
    void addEquipmentMarks(const Equipment& equipment);

    Ref<const Prop> mProp;
    bool mShowsBackground = false;
    Node *mBackground = nullptr, *mWeaponGround = nullptr, *mFade = nullptr;
    SpriteText* mCount = nullptr;
    Actor* mGlow = nullptr;
};

}  // namespace game
