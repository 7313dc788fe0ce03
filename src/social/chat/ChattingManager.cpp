/*
 * Turns chat replies of the server into ChatRecordItems, and the player's messages into requests.
 * The constructor ties each command to its reader, which takes the fields from the package in the
 * order in which they were written. Finished records pass through handOnRecord to the strip, the
 * window and, when marked, the banner. Sending goes through sendChatMessage, which refuses
 * incomplete messages before anything is written.
 */
#include "social/chat/ChattingManager.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "social/chat/AnnounceManager.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/chat/VoiceOutbox.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kChatModule = 6000;
constexpr int kFirstLevelWithSystemLines = 4;

// Ties a reply's command to the type of its record and to the channel whose caption the record
// gets. Horns have no ChatChannel of their own and take the caption of the world channel.
struct GroupReply {
    int command;
    EChatRecordType type;
    ChatChannel captionOf;
};
constexpr GroupReply kGroupReplies[] = {
    {6011, EChatRecordType::current, ChatChannel::current}, {6012, EChatRecordType::guild, ChatChannel::guild},
    {6013, EChatRecordType::line, ChatChannel::line},       {6014, EChatRecordType::world, ChatChannel::world},
    {6015, EChatRecordType::team, ChatChannel::team},       {6016, EChatRecordType::horn, ChatChannel::world},
};

// The message must have passed checkValid, since a private one's target is used here unchecked.
// The first byte tells whether a voice length follows the text.
void writeChatMessage(const ChatMessageSendCache& message) {
    SendablePack request(kChatModule, rowOf(message.channel).request);
    request.writeByte(message.voiceLength.has_value());
    if (message.channel == ChatChannel::personal) {
        request.writeInt(message.target->playerId).writeString(message.target->name);
    }
    request.writeString(message.text);
    if (message.voiceLength) request.writeInt(*message.voiceLength);
    request.send();
}

// Line feeds are taken out of a player's line: behind one, a player could write a row that looks like the system's.
void readWhatIsSaid(PackageUnit& in, bool isVoice, ChatRecordItem& record) {
    // For a voice line the content stays empty, which isAudioRecord needs to recognise it.
    if (isVoice) {
        record.voiceUrl = in.readString();
        record.voiceLength = in.readInt();
    } else {
        record.content = in.readString();
        std::ranges::replace(record.content, '\n', ' ');
    }
}

void readSpeakerAndLine(PackageUnit& in, ChatRecordItem& record) {
    const bool isVoice = in.readByte() != 0;
    record.senderUid = in.readInt();
    record.senderName = in.readString();
    readWhatIsSaid(in, isVoice, record);
}

// All receivers get the same object, so a reader fills the record completely before it calls this.
void handOnRecord(const Ref<ChatRecordItem>& record) {
    ChatView::shared().addChatRecord(record);
    ChatChannelView::shared().setChatRecord(record);
    if (record->isAnnounced) AnnounceManager::shared().showMessage(record);
}

// Shows what the player writes to the game master, since the server does not send it back.
void echoGameMasterLine(std::string_view line) {
    const auto record = make<ChatRecordItem>(EChatRecordType::gameMaster);
    // Filled like a private line that the player has sent, as in readPrivateResult: the own uid as
    // sender, and a listener's name.
    record->senderUid = ownPlayer().uid;
    record->listenerName = text(rowOf(ChatChannel::gameMaster).caption);
    record->content = "[" + ownPlayer().name + "]" + std::string(line);
    handOnRecord(record);
}

}  // namespace

// A uid of 0 is enough for a private line as long as there is a name. A voice line passes by
// having a length at all, and a text of one single space counts as empty.
bool ChatMessageSendCache::checkValid() const {
    const bool hasAddressee = target && target->playerId >= 0 && !target->name.empty();
    if (channel == ChatChannel::personal && !hasAddressee) return false;
    return voiceLength || (!text.empty() && text != " ");
}

ChattingManager::ChattingManager()
    : Keeper("chatRecvBuffer", {.posts = false}),
      mVoicePermissions(ServerSwitches::getValueByKey("AUDIO_CHANNEL_PERMISSION")),
      mVoiceOutbox(make<VoiceOutbox>()) {
    observe<&ChattingManager::onSystemChatLine>(CommonManage::kSystemChatLine);
    on<&ChattingManager::readSystemLine>(6008);
    on<&ChattingManager::readPrivateLine>(6009);
    on<&ChattingManager::readPrivateResult>(6010);
    // All group replies share one reader, which tells them apart by their command.
    for (const auto& reply : kGroupReplies) on<&ChattingManager::recvGroupChatMsg>(reply.command);
    on<&ChattingManager::readGameMasterLine>(6018);
    handOver(6020, slot<&VoiceOutbox::readPermit>(mVoiceOutbox.get()));
}

// Defined here because the header only declares VoiceOutbox, and destroying mVoiceOutbox can need
// the complete type.
ChattingManager::~ChattingManager() = default;

bool ChattingManager::hasPermmision(ChatChannel channel) const {
    // One character for each channel, in the order of ChatChannel. With "101" current and team are
    // allowed, personal is not, and guild and all later channels are refused because the text ends
    // before them.
    return indexOf(channel) < mVoicePermissions.size() && mVoicePermissions[indexOf(channel)] == '1';
}

// A missing private target or guild is told to the player. These checks come before checkValid,
// which would refuse a private line without a target silently.
void ChattingManager::sendChatMessage(const ChatMessageSendCache& message) {
    if (message.channel == ChatChannel::personal && !privateTarget) {
        return PopHintBaseView::showMessage(text("TXT_UNION_INPUTPLAYERNAME"));
    }
    if (message.channel == ChatChannel::guild && ownPlayer().guildId <= 0) {
        return PopHintBaseView::showMessage(text("TXT_UNION_NOT_EXIST_UNION"));
    }
    if (!message.checkValid()) return;
    writeChatMessage(message);
    if (message.channel == ChatChannel::gameMaster) echoGameMasterLine(message.text);
}

// ---- what arrives

// Lines wait until the own player's record has come: its level and uid decide how they are shown.
bool ChattingManager::isReady() const {
    return ownPlayer().uid != 0;
}

void ChattingManager::recvSystemChatMsg(std::string_view line, bool toBanner) {
    const Player& self = ownPlayer();
    // While the uid is 0 the level is not known yet, and the line is shown. This matters for
    // callers inside the game, whose lines do not wait for isReady.
    if (self.uid != 0 && self.level < kFirstLevelWithSystemLines) return;
    const auto record = make<ChatRecordItem>(EChatRecordType::system);
    record->content = line;
    record->isAnnounced = toBanner;
    handOnRecord(record);
}

void ChattingManager::onSystemChatLine(Object* line) {
    if (const auto* said = unbox<std::string>(line)) recvSystemChatMsg(*said);
}

void ChattingManager::readSystemLine(PackageUnit& in) {
    // Read in a statement of its own: as arguments of one call, the two reads could happen in
    // either order.
    const bool toBanner = in.readByte() == 1;
    recvSystemChatMsg(in.readString(), toBanner);
}

void ChattingManager::readPrivateLine(PackageUnit& in) {
    const auto record = make<ChatRecordItem>(EChatRecordType::personal);
    readSpeakerAndLine(in, *record);
    handOnRecord(record);
}

// Answers a private line that the player has sent. The failures named here become lines of the
// system, and any other result except success shows nothing. What was said is read only on
// success.
void ChattingManager::readPrivateResult(PackageUnit& in) {
    constexpr int kNobody = 1, kOffline = 2, kBlocked = 3;
    const bool isVoice = in.readByte() != 0;
    const int result = in.readByte();
    const std::string name = in.readString();
    const auto tellWithName = [&](const char* key) { recvSystemChatMsg(fill(text(key), {{"/s", shownName(name)}})); };
    if (result == kNobody) return recvSystemChatMsg(text("TXT_CHAT_MSG_NO_PERSON"));
    if (result == kOffline) return tellWithName("TXT_CHAT_PLAYER_OFFLINE");
    if (result == kBlocked) return tellWithName("TXT_CHAT_PLAYER_IN_BLACKLIST");
    if (result != kSuccess) return;
    const auto record = make<ChatRecordItem>(EChatRecordType::personal);
    record->senderUid = ownPlayer().uid;
    record->listenerName = name;
    readWhatIsSaid(in, isVoice, *record);
    handOnRecord(record);
}

void ChattingManager::recvGroupChatMsg(PackageUnit& in) {
    // The search finds a row for each command that leads here, because the constructor registers
    // this reader from the same table.
    const GroupReply& reply = *std::ranges::find(kGroupReplies, in.command, &GroupReply::command);
    const auto record = make<ChatRecordItem>(reply.type);
    record->group = text(rowOf(reply.captionOf).caption);
    // True for world lines and for horns, since both have the world's caption.
    record->isAnnounced = reply.captionOf == ChatChannel::world;
    // The horn's text stands before the speaker in the package, so it must be read first.
    if (reply.type == EChatRecordType::horn) record->hornText = in.readString();
    readSpeakerAndLine(in, *record);
    handOnRecord(record);
    if (reply.type == EChatRecordType::current) post(kFightChat, record);
}

void ChattingManager::readGameMasterLine(PackageUnit& in) {
    // senderUid stays 0, which marks a line of the server and tells it from the player's own line
    // in echoGameMasterLine.
    const auto record = make<ChatRecordItem>(EChatRecordType::gameMaster);
    record->content = in.readString();
    handOnRecord(record);
}

}  // namespace game
