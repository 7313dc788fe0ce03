#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "ui/animation/Actor.h"

namespace game {

inline constexpr const char* kLeadFolder = "UI/NewPlayerLead";

// The arrows, bubbles and prompts that lead a new player outside the guide's steps. Their owner steps them by the
// update functions; they are seen from their first paint on. Calls for one that isn't loaded do nothing.
class LeadActorManage : public Keeper<LeadActorManage> {
  public:
    ~LeadActorManage() override;

    // The layer to which arrows, bubbles and prompts are added from now on.
    void setLayer(Node* layer) { mLayer = layer; }

    // ---- the arrow

    void loadOperatorArrow();
    void addOperatorArrowToLayer(int order = 0) { addToLayer(mArrow, order); }
    void removeOperatorArrowFromLayer();
    void setOperatorArrowAnim(int animation);
    void setOperatorArrowLastAnim() { setOperatorArrowAnim(mArrowAnimation); }
    void paintOperatorArrow(Point at, bool mirrored = false);
    void updateOperatorArrow();

    // ---- the bubble: there is only one at a time, and a call with another name does nothing

    void loadOperatorDialog(std::string_view name);
    void addOperatorDialogToLayer(std::string_view name) { addToLayer(dialog(name), 0); }
    void removeOperatorDialogFromLayer(std::string_view name);
    void setOperatorDialogZOrder(std::string_view name, int order);
    void paintOperatorDialog(std::string_view name, Point at, bool mirrored = false);
    void updateOperatorDialog(std::string_view name);
    void addLastOperatorDialogFromLayer() { addToLayer(mDialog, 1000); }
    void removeLastOperatorDialogFromLayer() { removeOperatorDialogFromLayer(mDialogName); }

    // ---- the goddess, who says the text of a key in her box at the lower edge

    void addDialogToLayer(std::string_view key);
    void setDialog(std::string_view key);
    // The next paint writes the text anew, since it disappears whenever a fighter hides or leaves.
    void showDialog() { mIsLinePending = true; }
    void paintDialog();
    void updateDialog();
    void removeDialogFromLayer();

    // ---- the arrow that shows where to walk

    void loadMoveArrow();
    void addArrowToLayer() { addToLayer(mMoveArrow, 0); }
    void removeArrowFromLayer();
    void paintArrow(Point at, bool mirrored = false);
    void updateArrow();

    // ---- prompts: all show the sheet of the one that was loaded first

    void loadPromptActor(const std::string& name);
    void addPromptToLayer(std::string_view name) { addToLayer(prompt(name), 0); }
    void removePromptFromLayer(std::string_view name);
    void removePromptFromActor();
    void paintPrompt(std::string_view name, Point at);
    void updatePrompt(std::string_view name);

    // ---- how an exercise went: an animation for each result

    void loadPromptResultActor();
    void addPromptResultToLayer() { addToLayer(mResult, 0); }
    void removePromptResultFromLayer();
    void setPromptResultAnim(int animation);
    void paintPromptResult(Point at);
    void updatePromptResult();

  private:
    Ref<Actor> prompt(std::string_view name) const;
    Ref<Actor> dialog(std::string_view name) const { return name == mDialogName ? mDialog : nullptr; }
    void addToLayer(const Ref<Actor>& actor, int order);

    Weak<Node> mLayer;
    Ref<Actor> mArrow, mDialog, mMoveArrow, mResult;
    int mArrowAnimation = -1;
    std::string mDialogName;

    std::array<Ref<Actor>, 3> mGoddess;  // herself, her box and its effect
    std::string mLine;
    bool mIsLinePending = false;

    Ref<Asprite> mPromptSheet;
    std::map<std::string, Ref<Actor>, std::less<>> mPrompts;
};

}  // namespace game
