/*
 * Keeps at most one speech bubble for each speaker's uid, and apart from them a single guide line.
 * Both ways to show a bubble end in show(), which replaces the speaker's earlier one. A timer then
 * lets the bubbles follow their speakers and removes those whose time is over or whose speaker has
 * no place any more. Callbacks that wait for a bubble's end are collected in mFinished when it is
 * removed, and tick() runs them.
 */
#include "social/chat/bubbles/ChatDialogManager.h"

#include "actors/players/PlayerManage.h"

namespace game {

// The empty result for a missing or expired item makes ChatDialog use its usual frame.
std::string_view bubbleImageOf(const Player& player) {
    const WearableProp* worn = player.getEquipment(WearType::bubble);
    return worn && !worn->isExpired() ? worn->getIcon() : std::string_view();
}

ChatDialogManager::ChatDialogManager() {
    schedule<&ChatDialogManager::tick>(0.05f);
}

// The bubbles and the guide line hang on layers that may outlive this manager, so they have to be
// taken off here.
ChatDialogManager::~ChatDialogManager() {
    removeAllChatMessage();
    removeNPCMessage();
}

void ChatDialogManager::setChatMessageFont(std::string_view name, float size) {
    mFont.font = name;
    mFont.size = size;
}

void ChatDialogManager::showRoomPlayerChatOnLayer(std::string_view text, const Player& player,
                                                  std::string_view frameImage, Node& layer, Point point, int order) {
    // Captures the uid instead of the player, who may leave while the bubble is shown. The lookup
    // is repeated at each tick, and once it fails the bubble goes. The point itself stays fixed.
    const auto seat = [uid = player.uid, point] {
        return PlayerManage::shared().getPlayer(uid) ? std::optional(point) : std::nullopt;
    };
    show({make<ChatDialog>(text, ChatDialogType::plain, frameImage, mFont), {player.uid, &layer, seat}, {}},
         {&layer, order});
}

void ChatDialogManager::showChatMessage(std::string_view text, BubbleSpeaker speaker, ChatDialogType type,
                                        std::string_view frameImage, Size offset) {
    show({make<ChatDialog>(text, type, frameImage, mFont), std::move(speaker), offset}, mRoleLayer);
}

void ChatDialogManager::show(Spoken bubble, const Host& host) {
    const int uid = bubble.speaker.uid;
    removeChatMessage(uid);
    // A speaker without a place gets no bubble, but the earlier one is already gone by then.
    if (!bubble.follow()) return;
    // Without a layer the bubble is not drawn, yet it is still kept and ages, so its callbacks
    // come in time.
    if (host.layer) host.layer->add(bubble.dialog, {.order = host.order});
    mBubbles.emplace(uid, std::move(bubble));
}

void ChatDialogManager::removeChatMessage(int uid) {
    // The extracted node keeps the bubble alive until this method returns, although the map no
    // longer holds it.
    const auto removed = mBubbles.extract(uid);
    if (!removed) return;
    const Spoken& bubble = removed.mapped();
    bubble.dialog->remove();
    mFinished.insert(mFinished.end(), bubble.waiting.begin(), bubble.waiting.end());
}

void ChatDialogManager::removeAllChatMessage() {
    while (!mBubbles.empty()) removeChatMessage(mBubbles.begin()->first);
}

void ChatDialogManager::setDisplayFinishCallback(int uid, Callback<> finished) {
    // If the speaker has no bubble, there is nothing to wait for, and the callback is left for
    // tick() to run.
    const auto found = mBubbles.find(uid);
    (found == mBubbles.end() ? mFinished : found->second.waiting).push_back(std::move(finished));
}

void ChatDialogManager::showNPCMessage(std::string_view text, Point point, Size size, Color color) {
    removeNPCMessage();
    // The previous line has been removed by now, even if there is no layer for a new one.
    if (!mGuideLayer.layer) return;
    const TextStyle style{.size = mFont.size, .color = color, .box = size, .align = Align::left};
    mGuideLine =
        &mGuideLayer.layer->add(make<Label>(text, style), {.at = point, .anchor = {0, 0}, .order = mGuideLayer.order});
}

void ChatDialogManager::setNPCMessageVisible(bool isVisible) {
    if (mGuideLine) mGuideLine->setVisible(isVisible);
}

void ChatDialogManager::removeNPCMessage() {
    if (mGuideLine) mGuideLine->remove();
}

// Returns false if the owner is gone or has no place. The offset moves the bubble left and up: a
// place of {300, 200} with an offset of {20, 50} gives {280, 250}.
bool ChatDialogManager::Spoken::follow() const {
    const auto place = speaker.owner ? speaker.place() : std::nullopt;
    if (place) dialog->standAt({place->x - offset.width, place->y + offset.height});
    return place.has_value();
}

void ChatDialogManager::tick() {
    for (auto next = mBubbles.begin(); next != mBubbles.end();) {
        // Steps on before the bubble may be removed, because removal makes the iterator to its
        // entry unusable.
        const auto& [uid, bubble] = *next++;
        // The place is checked first, so a bubble without a speaker goes at once, whatever time it
        // has left.
        if (!bubble.follow() || bubble.dialog->updateMessage()) removeChatMessage(uid);
    }
    // These calls come last, because they may show the speaker's next bubble.
    for (const auto& finished : std::exchange(mFinished, {})) finished();
}

}  // namespace game
