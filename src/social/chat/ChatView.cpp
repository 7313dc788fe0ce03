/*
 * Shows the newest chat lines in a small strip that moves from scene to scene.
 * displayChatViewPannel fits the strip to the running scene, puts it there and brings the banner
 * along. addChatRecord lays out each record as it comes and scrolls to it, whether or not the
 * strip is on a scene, so the lines are already there when a new scene takes it over.
 */
#include "social/chat/ChatView.h"

#include <cmath>

#include "core/SearchPaths.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "social/chat/AnnounceManager.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/SentenceContainer.h"
#include "ui/Layout.h"
#include "ui/lists/LineList.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

ChatView::ChatView() {
    const Rect lines{90, 5, 581, 86};
    const ResPath images("UI/Common", "UI/chat");
    setSize({676, 96});
    mHallFrame = &add(make<Node>());
    addPanel(*mHallFrame, "bg_strech_trans_1.png", {{}, size()});
    mHallFrame->add(make<Menu>()).addItem("btn_chat_home_nor.png", {.at = {5, 48}, .anchor = {0, 0.5f}}, slot(this, [] {
                                              ChatChannelView::shared().show();
                                          }));
    mFightGround = &add(make<ColorLayer>(kBlack, 102, lines.size()), {.at = lines.origin()});
    mLines = &add(make<LineList>(lines.size(), kMostChatLines), {.at = lines.origin()});
}

ChatView::~ChatView() {
    TextureCache::shared().dropUnused();
}

void ChatView::releaseChatView() {
    if (ChatView* panel = existing()) panel->remove();
    release();
}

void ChatView::displayChatViewPannel() {
    Scene* scene = Stage::shared().scene();
    if (!scene) return;
    const bool isInFight = SceneSwitchSetManage::shared().currentSceneName() == "GameFight";
    mHallFrame->setVisible(!isInFight);
    mFightGround->setVisible(isInFight);
    setPosition(isInFight ? Point{234, 82} : Point{4, 4});
    // There is one strip for all scenes, so it may still be hidden from an earlier one.
    showChatViewPannel();
    showNewestLines();
    // On a second call in the same scene only the look is brought up to date, and the strip is not
    // added twice.
    if (parent() != scene) scene->add(Ref(this));
    AnnounceManager::shared().display();
}

void ChatView::addChatRecord(const Ref<ChatRecordItem>& record) {
    const auto line = imagesCharactersArrange(record, mLines->size().width);
    outlineTexts(*line, kBlack);
    // Leaves out the gap below the line: the strip has room for three rows, but not for gaps between them.
    constexpr float kRow = SentenceContainer::kRowHeight;
    line->setSize({line->size().width, std::floor(line->size().height / kRow) * kRow});
    mLines->addLine(line);
    showNewestLines();
}

void ChatView::showNewestLines() {
    mLines->setOffset(mLines->inRange({}));
}

}  // namespace game
