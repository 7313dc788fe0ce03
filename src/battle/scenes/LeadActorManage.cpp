#include "battle/scenes/LeadActorManage.h"

namespace game {

namespace {

Ref<Actor> loadLeadActor(std::string_view sheet) {
    return make<Actor>(loadSheet("UI/NewPlayerLead", sheet), 0, Play::looping);
}

void paintLeadActor(const Ref<Actor>& actor, Point at, bool mirrored) {
    if (!actor) return;
    actor->setPosition(at);
    actor->setMirrored(mirrored);
    actor->setVisible(true);
}

}  // namespace

LeadActorManage::~LeadActorManage() {
    removeOperatorArrowFromLayer();
    removeLastOperatorDialogFromLayer();
}

void LeadActorManage::addToLayer(const Ref<Actor>& actor, int order) {
    if (actor && mLayer) mLayer.get()->add(actor, {.order = order}).setVisible(false);
}

void LeadActorManage::loadOperatorArrow() {
    if (!mArrow) mArrow = loadLeadActor("OperationArrow");
}

void LeadActorManage::removeOperatorArrowFromLayer() {
    if (mArrow) mArrow->remove();
}

void LeadActorManage::setOperatorArrowAnim(int animation) {
    if (!mArrow) return;
    mArrowAnimation = animation;
    mArrow->setAnimation(animation);
}

void LeadActorManage::paintOperatorArrow(Point at, bool mirrored) {
    paintLeadActor(mArrow, at, mirrored);
}

void LeadActorManage::updateOperatorArrow() {
    if (mArrow) mArrow->updateAnimation();
}

void LeadActorManage::loadOperatorDialog(std::string_view name) {
    removeLastOperatorDialogFromLayer();
    mDialog = loadLeadActor(name);
    mDialogName = name;
}

void LeadActorManage::removeOperatorDialogFromLayer(std::string_view name) {
    if (const auto actor = dialog(name)) actor->remove();
}

void LeadActorManage::setOperatorDialogZOrder(std::string_view name, int order) {
    if (const auto actor = dialog(name)) actor->setOrder(order);
}

void LeadActorManage::paintOperatorDialog(std::string_view name, Point at, bool mirrored) {
    paintLeadActor(dialog(name), at, mirrored);
}

void LeadActorManage::updateOperatorDialog(std::string_view name) {
    if (const auto actor = dialog(name)) actor->updateAnimation();
}

}  // namespace game
