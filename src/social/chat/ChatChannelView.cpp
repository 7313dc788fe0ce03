/*
 * Keeps the chat's records by tab and shows those of the chosen tab, and turns what the player
 * writes or records into messages for ChattingManager. Records arrive through setChatRecord at any
 * time, but rows are built from them only while the window is on stage; show builds the rows again
 * and dismiss drops them, while the records stay. The tabs decide what is read and the channel
 * decides where a line goes, and choosing a tab can change both. A private talk needs
 * ChattingManager's privateTarget before setPrivateType is called.
 */
#include "social/chat/ChatChannelView.h"

#include <algorithm>
#include <optional>
#include <string>

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/NineSlice.h"
#include "social/ShownName.h"
#include "social/chat/ChattingManager.h"
#include "social/chat/PrivateChatSelectView.h"
#include "social/chat/QuickToSpeakView.h"
#include "social/chat/RecordButton.h"
#include "social/chat/SentenceContainer.h"
#include "social/chat/VoiceOutbox.h"
#include "ui/Layout.h"
#include "ui/buttons/MenuLayer.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/lists/LineList.h"
#include "ui/popups/AlertView.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

// Ties a tab to its two captions and to a channel. Where the channel is empty, as for all,
// personal and system, choosing the tab leaves the player's channel as it is.
struct ChatTabRow {
    ChatTab tab;
    const char *off, *on;
    std::optional<ChatChannel> channel;  // to which the player writes after choosing the tab
};
constexpr ChatTabRow kChatTabs[] = {
    {ChatTab::all, "txt_all_nor.png", "txt_all_sel.png"},
    {ChatTab::current, "txt_current_nor.png", "txt_current_sel.png", ChatChannel::current},
    {ChatTab::personal, "txt_private_nor.png", "txt_private_sel.png"},
    {ChatTab::team, "txt_team_nor.png", "txt_team_sel.png", ChatChannel::team},
    {ChatTab::guild, "txt_union_nor.png", "txt_union_sel.png", ChatChannel::guild},
    {ChatTab::horn, "txt_laba_nor.png", "txt_laba_sel.png", ChatChannel::line},
    {ChatTab::system, "txt_system_nor.png", "txt_system_sel.png"},
    {ChatTab::gameMaster, "txt_gm_nor.png", "txt_gm_sel.png", ChatChannel::gameMaster},
};

// The layout of the input bar.
constexpr float kBarMiddle = 43;
constexpr float kTextBoxLeft = 142, kTargetWidth = 200, kTargetRoom = 210;
constexpr Size kTextBoxSize{690, 69};

// The lines of a server line, the world and the horns have no tabs of their own and share the horn
// tab. No type leads to ChatTab::all, and setChatRecord relies on this to store a record once in
// each list.
ChatTab tabOf(EChatRecordType type) {
    switch (type) {
        case EChatRecordType::current:
            return ChatTab::current;
        case EChatRecordType::personal:
            return ChatTab::personal;
        case EChatRecordType::team:
            return ChatTab::team;
        case EChatRecordType::guild:
            return ChatTab::guild;
        case EChatRecordType::system:
            return ChatTab::system;
        case EChatRecordType::gameMaster:
            return ChatTab::gameMaster;
        default:
            return ChatTab::horn;
    }
}

Node& addChatPane(Node& window, const Rect& place) {
    return addPanel(window, "bg_strech_trans_1.png", place);
}

}  // namespace

ChatChannelView::ChatChannelView() {
    const ResPath images("UI/Common", "UI/chat");
    // The window is nearly opaque, so that the lines can be read well.
    setOpacity(235);
    // The pane ends low enough for the horn's banner to run above the first line.
    mLines = &addChatPane(content(), {190, 90, 1070, 530})
                  .add(make<LineList>(Size{1040, 510}, kMostChatLines), {.at = {15, 2}});
    addTabs();
    addTools();
    addInputBar();
    // Both calls need the widgets that addInputBar has made. The text box also gets its position
    // only here, through indentTextBox.
    setChannel(mChannel);
    clearPrivateType();
}

ChatChannelView::~ChatChannelView() {
    TextureCache::shared().dropUnused();
}

void ChatChannelView::releaseChatChannelView() {
    if (ChatChannelView* window = existing(); window && window->parent()) window->dismiss();
    release();
}

void ChatChannelView::addTabs() {
    constexpr Size kTab{160, 66};
    auto& tabs =
        content().add(make<MutexButtonGroup>(slot<&ChatChannelView::chooseTab>(this), MutexButtonGroupTypeEnum::column),
                      {.at = {182, 619}});
    // Each button's tag is the value of its ChatTab, which chooseTab casts back.
    for (const auto& row : kChatTabs) {
        tabs.appendButton(captioned(make<NineSlice>("btn_background_nor.png", kTab), row.off),
                          captioned(make<NineSlice>("btn_background_sel.png", kTab), row.on),
                          static_cast<int>(row.tab));
    }
    tabs.setSelect(static_cast<int>(mTab));
}

void ChatChannelView::addTools() {
    auto& menu = content().add(make<Menu>());
    // This switch has no function.
    menu.addToggle({"ic_chat_lock.png", "ic_chat_unlock.png"}, {.at = {62, 45}});
    menu.addItem("ic_clear_screen.png", {.at = {142, 45}}, slot<&ChatChannelView::onClearScreen>(this));
    menu.addItem("ic_back_big_nor.png", {.at = {1260, 712}, .anchor = {1, 1}}, slot<&ChatChannelView::dismiss>(this));
}

void ChatChannelView::addInputBar() {
    Node& bar = addChatPane(content(), {190, 2, 1070, 86});
    auto& menu = bar.add(make<Menu>());
    // mChannelList is not set yet at this point. The slot reads it only when the button is tapped,
    // after addChannelList has run.
    menu.addItem("btn_chat_chanel_nor.png", {.at = {72, kBarMiddle}},
                 slot(this, [this] { mChannelList->setVisible(!mChannelList->isVisible()); }));
    menu.addItem({"btn_chat_send_nor.png", "btn_chat_send_sel.png"}, {.at = {884, kBarMiddle}},
                 slot<&ChatChannelView::sendText>(this));
    menu.addItem({"btn_chat_quick_nor.png", "btn_chat_quick_sel.png"}, {.at = {966, kBarMiddle}},
                 slot(this, [] { make<QuickToSpeakView>()->show(); }));
    mChannelCaption = &bar.add(make<Label>("", TextStyle{.size = 24}), {.at = {72, kBarMiddle}});

    const TextStyle target{.color = rowOf(ChatChannel::personal).color,
                           .box = {kTargetWidth, kTextBoxSize.height},
                           .vertical = AlignVertical::centre};
    mTarget = &bar.add(make<Label>("", target), {.at = {kTextBoxLeft, kBarMiddle}, .anchor = {0, 0.5f}});
    mTextBox = &bar.add(make<EditBox>("com_editbox_bg.png", kTextBoxSize), {.anchor = {0, 0.5f}});
    mTextBox->setRule(atMostColumns(toInt(ServerSwitches::getValueByKey("MAX_CHAT_MESSAGE_LEN"))));
    mTextBox->onReturn(slot<&ChatChannelView::sendText>(this));
    addVoiceButton(bar);
    addChannelList(bar);
}

void ChatChannelView::addChannelList(Node& bar) {
    std::vector<MenuLayer::Item> rows;
    // The rows must keep the order of kChatChannels, since menuItemSelected takes a row's tag for
    // its channel.
    for (const auto& channel : kChatChannels) rows.push_back({text(channel.caption), channel.color});
    const MenuLayerStyle style{
        .itemSize = {128, 32}, .background = "bg_chanel_list.png", .selectedImage = "btn_chat_chanel_sel.png"};
    mChannelList = &bar.add(
        make<MenuLayer>(Size{130, 268}, rows, style, slot<&ChatChannelView::menuItemSelected>(this)), {.at = {7, 78}});
    mChannelList->setVisible(false);
}

void ChatChannelView::addVoiceButton(Node& bar) {
    mVoiceButton =
        &bar.add(make<RecordButton>(slot<&ChatChannelView::sendRecording>(this)), {.at = {1000, kBarMiddle}});
    // This switch shows or hides the button for all channels; whether the chosen channel permits
    // voice is set apart from it, in updateAudioRecordBtnEnable.
    mVoiceButton->setVisible(toInt(ServerSwitches::getValueByKey("voice_chat_valid")) == 1);
}

// ---- coming and going

void ChatChannelView::show() {
    if (isOnStage()) return;
    PopViewBase::show();
    // The list is empty after dismiss, and records that came in the meantime went only into
    // mRecords, so the rows are built again here.
    showTab();
    updateAudioRecordBtnEnable();
}

// Only the rows are dropped. The records stay in mRecords for the next show.
void ChatChannelView::dismiss() {
    mVoiceButton->endHold();
    mLines->clear();
    PopViewBase::dismiss();
}

void ChatChannelView::touchEnded(const Touch& touch) {
    if (!mChannelList->covers(touch.now)) mChannelList->setVisible(false);
}

// ---- the lines

void ChatChannelView::setChatRecord(const Ref<ChatRecordItem>& record) {
    // A record goes into two lists, each with its own limit. A busy channel can therefore push a
    // quiet channel's line out of the all tab while the line's own tab still has it.
    for (const ChatTab tab : {ChatTab::all, tabOf(record->type)}) {
        auto& records = mRecords[tab];
        if (records.size() == kMostChatLines) records.pop_front();
        records.push_back(record);
        // Without the check for the stage, a closed window would lay out rows that show builds
        // anyway.
        if (tab == mTab && isOnStage()) showChatRecord(record);
    }
}

void ChatChannelView::showChatRecord(const Ref<ChatRecordItem>& record) {
    mLines->addLine(imagesCharactersArrange(record, mLines->size().width));
}

// Clears first, so that calling it again does not double the rows, then adds the records from the
// oldest to the newest.
void ChatChannelView::showTab() {
    mLines->clear();
    for (const auto& record : mRecords[mTab]) showChatRecord(record);
}

void ChatChannelView::chooseTab(int tag) {
    // The result of the search is used unchecked: a tag must belong to a row of kChatTabs, as
    // those given out by addTabs do.
    const ChatTabRow& row = *std::ranges::find(kChatTabs, static_cast<ChatTab>(tag), &ChatTabRow::tab);
    if (row.channel) setChannel(*row.channel);
    if (row.tab != ChatTab::personal) clearPrivateType();
    mChannelList->setVisible(false);
    // Stores the new tab before showTab reads it, and compares the old one, so that tapping the
    // chosen tab again does not lay out its rows anew.
    if (std::exchange(mTab, row.tab) != row.tab) showTab();
}

void ChatChannelView::onClearScreen() {
    if (mRecords[mTab].empty()) return;
    AlertView::ask({.message = text("TXT_VOICE_QINGPING_01")}, slot<&ChatChannelView::clearTab>(this));
}

// Empties only the chosen tab. Clearing the all tab leaves the same records in their own tabs, and
// the other way round.
void ChatChannelView::clearTab() {
    mRecords[mTab].clear();
    showTab();
}

// ---- the input bar

void ChatChannelView::menuItemSelected(int tag) {
    // The first tag must be the first channel for the cast below to hold: tag 100 is current, and
    // the third row's tag 102 is team.
    static_assert(MenuLayer::kFirstTag == static_cast<int>(ChatChannel::current));
    const auto channel = static_cast<ChatChannel>(tag);
    mChannelList->setVisible(false);
    clearPrivateType();
    // For a private talk the channel stays unchanged here. setPrivateType sets it, once there is a
    // target.
    if (channel != ChatChannel::personal) return setChannel(channel);
    make<PrivateChatSelectView>()->show();
}

// The channel, its caption and the voice button's permission belong together, so a change of
// channel goes through here instead of writing mChannel alone.
void ChatChannelView::setChannel(ChatChannel channel) {
    mChannel = channel;
    mChannelCaption->setText(text(rowOf(channel).caption));
    updateAudioRecordBtnEnable();
}

void ChatChannelView::setPrivateType() {
    const auto& target = ChattingManager::shared().privateTarget;
    if (!target) return;
    setChannel(ChatChannel::personal);
    indentTextBox(kTargetRoom);
    // Only the label gets the shortened name, to suit its fixed width. The request takes the full
    // one from privateTarget.
    mTarget->setText(fill(text("TXT_CHAT_PERSONEL_SENDTO"), {{"/s", shownName(target->name)}}));
}

// Resets only the look of the input bar. mChannel and ChattingManager's privateTarget keep their
// values.
void ChatChannelView::clearPrivateType() {
    indentTextBox(0);
    mTarget->setText("");
}

// Moves the left edge and shortens the box by the same amount, so that the right edge stays beside
// the send button. With 210 the box begins at 352 and is 480 wide, and without an indent it begins
// at 142 and is 690 wide; both end at 832.
void ChatChannelView::indentTextBox(float by) {
    mTextBox->setPosition({kTextBoxLeft + by, kBarMiddle});
    mTextBox->setSize({kTextBoxSize.width - by, kTextBoxSize.height});
}

void ChatChannelView::sendText() {
    auto& chat = ChattingManager::shared();
    // The target goes along whatever the channel is; writeChatMessage uses it only for a private
    // line.
    chat.sendChatMessage({.channel = mChannel, .text = mTextBox->text(), .target = chat.privateTarget});
    mTextBox->setText("");
}

void ChatChannelView::sendRecording(int seconds) {
    auto& chat = ChattingManager::shared();
    // The text stays empty, because for a voice line it is the address of the recording. The
    // message therefore goes to the outbox and not straight to sendChatMessage.
    chat.voiceOutbox().addAudioMsgCache({.channel = mChannel, .voiceLength = seconds, .target = chat.privateTarget});
}

void ChatChannelView::updateAudioRecordBtnEnable() {
    mVoiceButton->setPermitted(ChattingManager::shared().hasPermmision(mChannel));
}

}  // namespace game
