/*
 * Turns chat records into nodes, either as lines for the strip and the window or as one-row lines
 * for the banner. The head of a line is laid out from left to right, and mHeadWidth is the x at
 * which the next piece starts. The body comes after the head, because its first row is indented by
 * that width. A written record gets its text through addTextBody(), while a voice record becomes a
 * SentenceContainerAudio. A tap on a name that is enabled opens a dialog with options for that
 * player.
 */
#include "social/chat/SentenceContainer.h"

#include <algorithm>
#include <string>

#include "actors/players/PlayerManage.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "social/ShownName.h"
#include "social/chat/ChatChannels.h"
#include "social/chat/SentenceContainerAudio.h"
#include "social/friends/FriendControl.h"
#include "social/friends/OptionDialogView.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

constexpr float kLineGap = 4;

Color colorOfRecord(EChatRecordType type) {
    using enum EChatRecordType;
    // Pairs a kind of record with the channel whose colour it borrows. A horn takes the colour of
    // the game channel. Kinds that are not listed, such as system, get the colour at the end of
    // the function.
    constexpr std::pair<EChatRecordType, ChatChannel> kColoredLike[] = {
        {current, ChatChannel::current}, {personal, ChatChannel::personal},
        {team, ChatChannel::team},       {guild, ChatChannel::guild},
        {line, ChatChannel::line},       {world, ChatChannel::world},
        {horn, ChatChannel::game},       {gameMaster, ChatChannel::gameMaster},
    };
    for (const auto& [kind, channel] : kColoredLike) {
        if (kind == type) return rowOf(channel).color;
    }
    return {240, 218, 15};
}

TextStyle styleOfRecord(const ChatRecordItem& record) {
    return {.size = 24, .color = colorOfRecord(record.type)};
}

// The dots come on top of the limit and appear only if something was cut. With a limit of 5,
// "abcdefg" becomes "abcde..." and "abc" stays as it is. Comparing the sizes is enough, because
// the kept part is the beginning of the words.
std::string shortened(std::string_view words, int characters) {
    const auto kept = firstCharacters(words, characters);
    return std::string(kept) + (kept.size() < words.size() ? "..." : "");
}

std::string inOneRow(std::string_view words, int characters) {
    std::string row = shortened(words, characters);
    // Swaps one character for another, so the length that was just limited does not change.
    std::ranges::replace(row, '\n', ' ');
    return row;
}

std::string bracketed(const std::string& words) {
    return "[" + words + "]";
}

// A horn shows its own text in front of the group: the text "Hi" and the group "World" give
// "[Hi][World]".
std::string channelsOf(const ChatRecordItem& record) {
    if (record.type != EChatRecordType::horn) return bracketed(record.group);
    return bracketed(inOneRow(record.hornText, LongestShown::hornText)) + bracketed(record.group);
}

// The banner offers no button to play a recording, so a voice record is represented by a fixed
// phrase.
std::string_view writtenContent(const ChatRecordItem& record) {
    return record.isAudioRecord() ? text("TXT_VOICE_YUYIN_01") : record.content;
}

void showOptionsFor(const Hero& speaker, Point at) {
    using enum PlayerOption;
    FriendControl::shared().setSelectedPerson(speaker);
    const PlayerOptions options{profile, addFriend, addTemporary, mail, privateChat};
    make<OptionDialogView>(speaker, options, at, OptionDialogView::anchorAt(at))->show();
}

}  // namespace

SentenceContainer::SentenceContainer(const ChatRecordItem& record, float width)
    : mStyle(styleOfRecord(record)), mHead(add(make<Menu>())) {
    setSize({width, kRowHeight});
    mHead.setSize(size());
    // Game master and system records get a fixed label without a name. The default covers all
    // kinds that show their group.
    switch (record.type) {
        case EChatRecordType::gameMaster:
            addToHead(bracketed(text("TXT_CHAT_GAMEMANAGER")));
            break;
        case EChatRecordType::system:
            addToHead(bracketed(text("TXT_CHAT_SYSTEM")));
            break;
        case EChatRecordType::personal:
            addPrivateHead(record);
            break;
        default:
            addGroupHead(record);
    }
}

void SentenceContainer::addGroupHead(const ChatRecordItem& record) {
    addToHead(channelsOf(record));
    // Without a positive uid there is no player to name, and the head ends after the channel.
    if (record.senderUid <= 0) return;
    addToHead("[");
    auto& name = addName(record.senderName, record.senderUid);
    if (record.type == EChatRecordType::horn || record.senderUid == ownPlayer().uid) {
        // The disabled item gets a label with the same text and style, so a name that cannot be
        // tapped looks like the others.
        name.setLook(ItemState::disabled, make<CCLabelShadowEx>(shownName(record.senderName), mStyle));
        name.setEnabled(false);
    }
    addToHead("]");
}

void SentenceContainer::addPrivateHead(const ChatRecordItem& record) {
    addToHead(bracketed(text("TXT_CHAT_PERSONEL")));
    const bool isOwn = record.senderUid == ownPlayer().uid;
    // The separator marks the place of the name. "To /s:" is split into "To " and ":", which go
    // before and behind it. A single part goes behind the name. With no part, or with more than
    // two, the head ends after its label.
    const auto phrase = splitString(text(isOwn ? "TXT_CHAT_PERSONEL_SENDTO" : "TXT_CHAT_PERSONEL_RECV"), "/s");
    if (phrase.empty() || phrase.size() > 2) return;
    if (phrase.size() == 2) addToHead(phrase.front());
    // The uid of the player's listener is 0, because no reply tells it.
    addName(isOwn ? record.listenerName : record.senderName, isOwn ? 0 : record.senderUid);
    addToHead(phrase.back());
}

// Pieces are centred vertically in the row and follow each other without a gap: after widths of 60
// and 20 the next one starts at 80.
void SentenceContainer::addToHead(std::string_view words) {
    const auto& label =
        mHead.add(make<CCLabelShadowEx>(words, mStyle), {.at = {mHeadWidth, kRowHeight / 2}, .anchor = {0, 0.5f}});
    mHeadWidth += label.size().width;
}

MenuItem& SentenceContainer::addName(std::string_view name, int uid) {
    // The handler owns a copy of the name, because the view that was passed in may be gone by the
    // time of a tap. The label shows the result of shownName(), while the dialog gets the name as
    // it was passed in.
    auto& item = mHead.addItem(
        make<CCLabelShadowEx>(shownName(name), mStyle), {.at = {mHeadWidth, kRowHeight / 2}, .anchor = {0, 0.5f}},
        slot(this, [speaker = Hero{.playerId = uid, .name = std::string(name)}](MenuItem& tapped) {
            showOptionsFor(speaker, tapped.toWindow(Point{}));
        }));
    mHeadWidth += item.size().width;
    return item;
}

void SentenceContainer::addTextBody(std::string_view content) {
    TextStyle style = mStyle;
    // A height of 0 leaves the height open, and the finished sentence then tells how much it
    // needs.
    style.box = {size().width, 0};
    const float height =
        add(make<Sentence>(shortened(content, LongestShown::chatLine), style, mHeadWidth)).size().height;
    // Heights count from the bottom, so the head has to move up to the first row. For a body 84
    // high it goes to 84 - 28 = 56, and the whole line becomes 88 high with the gap.
    mHead.setPosition({0, height - kRowHeight});
    setSize({size().width, height + kLineGap});
}

Ref<SentenceContainer> imagesCharactersArrange(const Ref<ChatRecordItem>& record, float width) {
    if (record->isAudioRecord()) return make<SentenceContainerAudio>(*record, width);
    const auto line = make<SentenceContainer>(*record, width);
    line->addTextBody(record->content);
    return line;
}

// Only world and horn records name their channel and speaker here. The length limit applies to the
// content and not to this head. In the group "World", "hello" from Ann reads "[World][Ann]hello"
// if shownName() leaves her name unchanged.
Ref<Node> imagesCharactersArrange(const ChatRecordItem& record) {
    const bool hasSpeaker = record.type == EChatRecordType::world || record.type == EChatRecordType::horn;
    const std::string head = hasSpeaker ? channelsOf(record) + bracketed(shownName(record.senderName)) : "";
    return make<Sentence>(head + inOneRow(writtenContent(record), LongestShown::bannerLine), styleOfRecord(record));
}

}  // namespace game
