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

// An item's icon with all its marks, 80 by 80 and placed by its centre. It shows the item as it was when it was made.
class GoodsView : public Node {
  public:
    static constexpr Size kSize{80, 80};

    // Without an item, or without its picture, the icon is empty.
    explicit GoodsView(const Prop* item, GoodsSize size = GoodsSize::normal);
    // Of a slot, which it then stands for.
    explicit GoodsView(PackageProp& held, GoodsSize size = GoodsSize::normal);

    const Prop* getProp() const { return mProp.get(); }
    // Null when it stands for none.
    PackageProp* heldSlot() const { return dynamic_cast<PackageProp*>(userObject()); }
    // Of the slot's item, whatever number is shown; -1 without a slot.
    int getCount() const { return heldSlot() ? heldSlot()->prop->count : -1; }
    // 1 shows no number, 0 not even the icon.
    void setCount(int count);

    // The cell behind the picture; at first there is none.
    void setShowBackground(bool shown);
    void setFade(bool faded);
    // The ground that tells a weapon's grade.
    void setWeaponViewEnabled(bool shown);

    void setGoodsSize(GoodsSize size);
    // While it is dragged: larger, and without its cell.
    void toLiftSize();
    void toNormalSize();

  protected:
    void onEnter() override;
    void onLeave() override;

  private:
    // By one of its corners or edges, at the same point of the icon.
    Node& addPicture(std::string_view name, int order, Point side = {0.5f, 0.5f});
    // Made when it is first shown.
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
