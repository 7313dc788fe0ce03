/*
 * Keeps animated actors that are loaded once, hung hidden into the current layer and shown by
 * their paint functions. The usual order is setLayer(), load, add, and then paint and update for
 * as long as they are shown. Removing an arrow, a bubble or a result takes it out of its layer but
 * keeps it loaded, so it can be added again without loading. The goddess consists of three actors,
 * while her words are written by ChatDialogManager.
 */
#include "battle/scenes/LeadActorManage.h"

#include "battle/field/MapView.h"
#include "core/Texts.h"
#include "social/chat/bubbles/ChatDialogManager.h"

namespace game {

namespace {

constexpr int kGoddessOrder = 800;
// The places are points of a fight's view, as for viewToWindow().
constexpr struct {
    const char* sheet;
    Point at;
} kGoddessParts[] = {{"HopeGoddess", {0, 400}}, {"AngelDialog", {350, 210}}, {"LeadEffect", {870, 50}}};

// An actor that is there already stays, even if another sheet is asked for. Whoever wants a new
// one must empty the reference first, as loadOperatorDialog() does.
void loadOnce(Ref<Actor>& actor, std::string_view sheet) {
    if (!actor) actor = make<Actor>(loadSheet(kLeadFolder, sheet), 0, Play::looping);
}

// Only sets the place and the facing; it makes the actor visible because addToLayer() hides it
// until it has a place.
void paintLeadActor(const Ref<Actor>& actor, Point at, bool mirrored = false) {
    if (!actor) return;
    actor->setPosition(at);
    actor->setMirrored(mirrored);
    actor->setVisible(true);
}

void updateLeadActor(const Ref<Actor>& actor) {
    if (actor) actor->updateAnimation();
}

void removeLeadActor(const Ref<Actor>& actor) {
    if (actor) actor->remove();
}

}  // namespace

LeadActorManage::~LeadActorManage() {
    // The layer may outlive this object and would go on showing the actors.
    for (const auto& actor : {mArrow, mDialog, mMoveArrow, mResult}) removeLeadActor(actor);
    removeDialogFromLayer();
    removePromptFromActor();
}

void LeadActorManage::addToLayer(const Ref<Actor>& actor, int order) {
    if (actor && mLayer) mLayer.get()->add(actor, {.order = order}).setVisible(false);
}

// ---- the arrow

void LeadActorManage::loadOperatorArrow() {
    loadOnce(mArrow, "OperationArrow");
}

void LeadActorManage::removeOperatorArrowFromLayer() {
    removeLeadActor(mArrow);
}

void LeadActorManage::setOperatorArrowAnim(int animation) {
    if (!mArrow) return;
    // Kept so that setOperatorArrowLastAnim() can set the same animation again. It isn't recorded
    // while no arrow is loaded.
    mArrowAnimation = animation;
    mArrow->setAnimation(animation);
}

void LeadActorManage::paintOperatorArrow(Point at, bool mirrored) {
    paintLeadActor(mArrow, at, mirrored);
}

void LeadActorManage::updateOperatorArrow() {
    updateLeadActor(mArrow);
}

// ---- the bubble

void LeadActorManage::loadOperatorDialog(std::string_view name) {
    // The old bubble has to leave its layer before its reference is given up, since nothing here
    // could reach it afterwards. The empty reference then makes loadOnce() load the new sheet.
    removeLeadActor(std::exchange(mDialog, nullptr));
    loadOnce(mDialog, name);
    mDialogName = name;
}

void LeadActorManage::removeOperatorDialogFromLayer(std::string_view name) {
    removeLeadActor(dialog(name));
}

void LeadActorManage::setOperatorDialogZOrder(std::string_view name, int order) {
    if (const auto actor = dialog(name)) actor->setOrder(order);
}

void LeadActorManage::paintOperatorDialog(std::string_view name, Point at, bool mirrored) {
    paintLeadActor(dialog(name), at, mirrored);
}

void LeadActorManage::updateOperatorDialog(std::string_view name) {
    updateLeadActor(dialog(name));
}

// ---- the goddess

void LeadActorManage::addDialogToLayer(std::string_view key) {
    // The parts and kGoddessParts share the index, so both need the same length and order. Part 1
    // is the box that paintDialog() writes into.
    for (std::size_t part = 0; part < mGoddess.size(); ++part) {
        loadOnce(mGoddess[part], kGoddessParts[part].sheet);
        addToLayer(mGoddess[part], kGoddessOrder);
    }
    setDialog(key);
}

void LeadActorManage::setDialog(std::string_view key) {
    mLine = key;
    showDialog();
}

void LeadActorManage::paintDialog() {
    for (std::size_t part = 0; part < mGoddess.size(); ++part) {
        paintLeadActor(mGoddess[part], viewToWindow(kGoddessParts[part].at) + Point{30, 0});
    }
    const Ref<Actor>& box = mGoddess[1];
    // The exchange stands last, so the flag is used up only when there is a box and a line. A line
    // set too early is thus written by a later paint.
    if (!box || mLine.empty() || !std::exchange(mIsLinePending, false)) return;
    auto& bubbles = ChatDialogManager::shared();
    bubbles.setNPCChatMessageLayer(box->parent(), kGoddessOrder + 1);
    // The text starts 50 to the right of the box, whose position the loop above has just set.
    bubbles.showNPCMessage(text(mLine), {box->position().x + 50, 12}, {580, 110}, kWhite);
}

void LeadActorManage::updateDialog() {
    for (const auto& part : mGoddess) updateLeadActor(part);
}

void LeadActorManage::removeDialogFromLayer() {
    for (const auto& part : mGoddess) removeLeadActor(part);
    // Without a manager there is no text to take away.
    if (auto* bubbles = ChatDialogManager::existing()) bubbles->removeNPCMessage();
}

// ---- the arrow that shows where to walk

void LeadActorManage::loadMoveArrow() {
    loadOnce(mMoveArrow, "MoveArrow");
}

void LeadActorManage::removeArrowFromLayer() {
    removeLeadActor(mMoveArrow);
}

void LeadActorManage::paintArrow(Point at, bool mirrored) {
    paintLeadActor(mMoveArrow, at, mirrored);
}

void LeadActorManage::updateArrow() {
    updateLeadActor(mMoveArrow);
}

// ---- prompts

Ref<Actor> LeadActorManage::prompt(std::string_view name) const {
    const auto found = mPrompts.find(name);
    return found == mPrompts.end() ? nullptr : found->second;
}

void LeadActorManage::loadPromptActor(const std::string& name) {
    // Only the first prompt loads a sheet: after "A" and then "B", both actors show the sheet of
    // "A". This lasts until removePromptFromActor() empties the map.
    if (mPrompts.empty()) mPromptSheet = loadSheet(kLeadFolder, name);
    // A name that is already known keeps its actor, and the one made for this call is dropped.
    mPrompts.try_emplace(name, make<Actor>(mPromptSheet, 0, Play::looping));
}

void LeadActorManage::removePromptFromLayer(std::string_view name) {
    removeLeadActor(prompt(name));
}

void LeadActorManage::removePromptFromActor() {
    for (const auto& [name, actor] : std::exchange(mPrompts, {})) actor->remove();
    mPromptSheet = nullptr;
}

void LeadActorManage::paintPrompt(std::string_view name, Point at) {
    paintLeadActor(prompt(name), at);
}

void LeadActorManage::updatePrompt(std::string_view name) {
    updateLeadActor(prompt(name));
}

// ---- results

void LeadActorManage::loadPromptResultActor() {
    loadOnce(mResult, "PromptResult");
}

void LeadActorManage::removePromptResultFromLayer() {
    removeLeadActor(mResult);
}

void LeadActorManage::setPromptResultAnim(int animation) {
    if (mResult) mResult->setAnimation(animation);
}

void LeadActorManage::paintPromptResult(Point at) {
    paintLeadActor(mResult, at);
}

void LeadActorManage::updatePromptResult() {
    updateLeadActor(mResult);
}

}  // namespace game
