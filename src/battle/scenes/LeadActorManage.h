#pragma once

#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "ui/animation/Actor.h"

namespace game {

// The arrow and the hint bubble that point a new player at a control outside the guide's steps. They have no time of
// their own, and are seen from when they are first painted. What is asked of one that isn't loaded does nothing.
class LeadActorManage : public Keeper<LeadActorManage> {
  public:
    ~LeadActorManage() override;

    // Where they are added from now on.
    void setLayer(Node* layer) { mLayer = layer; }

    // ---- the arrow

    void loadOperatorArrow();
    void addOperatorArrowToLayer(int order = 0) { addToLayer(mArrow, order); }
    void removeOperatorArrowFromLayer();
    void setOperatorArrowAnim(int animation);
    void setOperatorArrowLastAnim() { setOperatorArrowAnim(mArrowAnimation); }
    void paintOperatorArrow(Point at, bool mirrored = false);
    void updateOperatorArrow();

    // ---- the bubble: one at a time, which is only meant by its own name

    void loadOperatorDialog(std::string_view name);
    void addOperatorDialogToLayer(std::string_view name) { addToLayer(dialog(name), 0); }
    void removeOperatorDialogFromLayer(std::string_view name);
    void setOperatorDialogZOrder(std::string_view name, int order);
    void paintOperatorDialog(std::string_view name, Point at, bool mirrored = false);
    void updateOperatorDialog(std::string_view name);
    void addLastOperatorDialogFromLayer() { addToLayer(mDialog, 1000); }
    void removeLastOperatorDialogFromLayer() { removeOperatorDialogFromLayer(mDialogName); }

  private:
    Ref<Actor> dialog(std::string_view name) const { return name == mDialogName ? mDialog : nullptr; }
    void addToLayer(const Ref<Actor>& actor, int order);

    Weak<Node> mLayer;
    Ref<Actor> mArrow, mDialog;
    int mArrowAnimation = -1;
    std::string mDialogName;
};

}  // namespace game
