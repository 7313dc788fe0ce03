/*
 * Loads the card tables, sends the card requests and turns the replies into the lists that the
 * views read. Most requests change nothing locally: the constructor ties each reply number to its
 * readers, which replace the stored state, and then kReceived is posted. An opened box is the
 * exception, as its cards aren't stored but travel with kBoxOpened. The tables must be loaded
 * before a reply is read, because readCardSkill looks up each card's type in them.
 */
#include "items/cards/CardSkillControl.h"

#include <algorithm>
#include <functional>

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Lookup.h"

namespace game {

namespace {

// Turns a cell such as "3,0,7" into 3 and 7. takePiece shortens `cell` with each piece it takes,
// which ends the loop, and numbers of 0 or less are dropped. An empty cell gives an empty list.
std::vector<int> skillTypesOf(std::string_view cell) {
    std::vector<int> types;
    while (!cell.empty()) {
        if (const int type = toInt(takePiece(cell, ',')); type > 0) types.push_back(type);
    }
    return types;
}

const Column<CardSkill> kCardColumns[] = {{"sid", &CardSkill::sid},
                                          {"name", &CardSkill::name, text},
                                          {"description", &CardSkill::description, text},
                                          {"icon", &CardSkill::icon},
                                          {"battleicon", &CardSkill::battleIcon},
                                          {"usedicon", &CardSkill::usedIcon},
                                          {"skillType", &CardSkill::skillType},
                                          {"skillTypeName", &CardSkill::skillTypeName, text},
                                          {"costSP", &CardSkill::costSP},
                                          {"skillCharacter", &CardSkill::skillCharacter},
                                          {"color", &CardSkill::color},
                                          {"skillLevel", &CardSkill::skillLevel},
                                          {"upgradeCostPropSid", &CardSkill::upgradeCostPropSid},
                                          {"upgradeCostPropNum", &CardSkill::upgradeCostPropNum},
                                          {"upgradeCostMoneyType", &CardSkill::upgradeCostMoneyType},
                                          {"upgradeCostMoneyNum", &CardSkill::upgradeCostMoneyNum},
                                          {"nextSkillSid", &CardSkill::nextSkillSid},
                                          {"skillRejectType", &CardSkill::skillRejectType, skillTypesOf},
                                          {"skillIndexType", &CardSkill::skillIndexType},
                                          {"skillEffectType", &CardSkill::skillEffectType},
                                          {"skillEffectTarget", &CardSkill::skillEffectTarget},
                                          {"skillEffectFile", &CardSkill::skillEffectFile},
                                          {"skillEffectFileIndex", &CardSkill::skillEffectFileIndex}};

const Column<CardSkillType> kCardTypeColumns[] = {{"sid", &CardSkillType::sid},
                                                  {"skillTypeIcon", &CardSkillType::skillTypeIcon},
                                                  {"IndexNum", &CardSkillType::indexNum}};

const Column<CardSkillGroup> kCardTemplateColumns[] = {{"sid", &CardSkillGroup::sid},
                                                       {"name", &CardSkillGroup::name, text},
                                                       {"description", &CardSkillGroup::description, text},
                                                       {"sequence", &CardSkillGroup::sequence},
                                                       {"card", &CardSkillGroup::cards}};

// The card requests share the first number and differ in the second.
SendablePack cardRequest(int number) {
    return SendablePack(3500, number);
}

}  // namespace

// The fold over the comma runs the parts strictly from left to right, so their order in the
// template arguments must match the order of the data in the reply. The post comes last, so that
// observers find all parts of the reply already read.
template <auto... Parts>
void CardSkillControl::readAndTell(PackageUnit& in) {
    ((this->*Parts)(in), ...);
    post(kReceived);
}

CardSkillControl::CardSkillControl()
    : Keeper("CARD_SKILL_RECV_BUFFER_IDENTIFY", Polling{.posts = false}),
      mCards(loadTable("SkillCard.bin", SameKey::earlierWins, kCardColumns)),
      mTemplates(loadRows("CardTemplate.bin", kCardTemplateColumns)),
      mTypes(loadRows("SkillCardIndex.bin", kCardTypeColumns)) {
    // Higher numbers come first, and rows with equal numbers keep their order from the table:
    // sequences 1, 5, 5 become 5, 5, 1. The index for getCardSkillGroupByIdx counts in this sorted
    // order.
    std::ranges::stable_sort(mTemplates, std::greater(), &CardSkillGroup::sequence);
    std::ranges::stable_sort(mTypes, std::greater(), &CardSkillType::indexNum);

    using Self = CardSkillControl;
    constexpr auto cards = &Self::readCardSkill, groups = &Self::readBallteCardSkillInfo;
    on<&Self::readAndTell<cards, groups, &Self::readBoxes, &Self::readBoxProgress>>(kEverything);
    on<&Self::readAndTell<groups>>(kGroups);
    on<&Self::readAndTell<cards>>(kCards);
    on<&Self::readAndTell<&Self::readGroupChoice>>(kGroupChosen);
    on<&Self::readAndTell<cards, groups>>(kLevelledUp);
    on<&Self::readAndTell<&Self::readBoxes>>(kBoxes);
    // This reply goes around readAndTell, since its reader posts a notification of its own.
    on<&Self::readOpenedBox>(kBoxCards);
    // When either request stays unanswered, the whole state is fetched again, which brings the
    // lists in line with the server whether or not it acted on the request.
    for (const auto& request : {levellingUp, openingBox}) request->onSilence(slot<&Self::requestCardSkillInfo>(this));
}

const CardSkillGroup* CardSkillControl::getCardSkillGroupByIdx(int index) const {
    // The range is checked before the cast, because -1 would turn into a huge unsigned index.
    return index >= 0 && index < getReferSkillCardGroupCount() ? &mTemplates[static_cast<std::size_t>(index)] : nullptr;
}

std::string CardSkillControl::getCardSkillQuaTxt(int rarity) {
    constexpr const char* kKeys[] = {"TXT_SKILL_SKILLCARD_RARITY_1", "TXT_SKILL_SKILLCARD_RARITY_2",
                                     "TXT_SKILL_SKILLCARD_RARITY_3", "TXT_SKILL_SKILLCARD_RARITY_4",
                                     "TXT_SKILL_SKILLCARD_RARITY_5"};
    // Rarities count from 1 and the array from 0, so rarity 3 takes kKeys[2]. A rarity of 0 or 6
    // gives an empty string.
    return rarity >= 1 && rarity <= std::ssize(kKeys) ? text(kKeys[rarity - 1]) : "";
}

const CardSkillData* CardSkillControl::findOwned(int sid) const {
    return findBy(mOwned, &CardSkillData::sid, sid);
}

const CardSkillData* CardSkillControl::findOwnedOfSkillType(int skillType) const {
    // Cards that the tables lack are stored with the type -1, so a search for -1 can find one of
    // them.
    return findBy(mOwned, &CardSkillData::skillType, skillType);
}

std::span<const int> CardSkillControl::currentSlots() const {
    // The server's number is stored unchecked and starts at -1, so it has to be tested before it
    // serves as an index. The returned span looks into mGroups and must not be kept beyond the
    // next reply that replaces the groups.
    if (!hasGroup(currentGroup)) return {};
    return mGroups[static_cast<std::size_t>(currentGroup)];
}

// ---- requests

void CardSkillControl::requestCardSkillInfo() {
    // The wait begins before the request goes out, so it is already running when the reply comes.
    loading->begin();
    cardRequest(13400).send();
}

void CardSkillControl::requestAddCardSkill(int group, int sid) {
    if (hasGroup(group)) cardRequest(13402).writeShort(group).writeInt(sid).send();
}

void CardSkillControl::requestRemoveCardSkill(int group, int sid) {
    if (hasGroup(group)) cardRequest(13404).writeShort(group).writeInt(sid).send();
}

void CardSkillControl::requestChangeBattleCardSkillGroupTab(int group) {
    // currentGroup stays as it is until readGroupChoice gets the server's answer.
    cardRequest(13406).writeShort(group).send();
}

void CardSkillControl::requestLvUpCardSkill(int sid) {
    levellingUp->send(cardRequest(13408).writeInt(sid));
}

void CardSkillControl::requestbattleCardSkill() {
    cardRequest(13411).send();
}

void CardSkillControl::createBattleRoom() {
    constexpr int kCardRoom = 16;
    mCreatingRoom->send(SendablePack(3004, 32).writeShort(kCardRoom));
}

// ---- replies

void CardSkillControl::readCardSkill(PackageUnit& in) {
    mOwned = readList(in, in.readInt(), [this](PackageUnit& entry) {
        // The braces matter: they fix the order of the two reads, first the sid and then the
        // count. As arguments of a function call, the reads could run in either order.
        CardSkillData owned{entry.readInt(), entry.readInt()};
        // The type is looked up once here, so that findOwnedOfSkillType can search the owned cards
        // alone. A card without a row keeps -1.
        if (const CardSkill* card = getCardSkillBySid(owned.sid)) owned.skillType = card->skillType;
        return owned;
    });
}

// The current group's number comes first, then the count of groups, and each group brings its own
// count of slots before its sids. Groups may therefore differ in length.
void CardSkillControl::readBallteCardSkillInfo(PackageUnit& in) {
    currentGroup = in.readInt();
    mGroups = readList(in, in.readSignedShort(), [](PackageUnit& group) {
        return readList(group, group.readSignedShort(), &PackageUnit::readInt);
    });
}

void CardSkillControl::readGroupChoice(PackageUnit& in) {
    // A first byte of 0 leaves the group unchanged. readAndTell still posts kReceived afterwards,
    // so views can drop a choice that they already show.
    if (in.readByte() == 0) return;
    const int group = in.readSignedShort();
    if (!in.isCut()) currentGroup = group;
}

void CardSkillControl::readBoxes(PackageUnit& in) {
    mBoxes = readList(in, in.readSignedShort(), [](PackageUnit& entry) {
        return CardSkillBoxData{entry.readInt(), entry.readInt()};
    });
}

void CardSkillControl::readBoxProgress(PackageUnit& in) {
    // The three numbers go into a local first, so a packet that breaks off leaves the old progress
    // whole instead of mixing old and new values.
    const CardBoxProgress progress{in.readInt(), in.readInt(), in.readInt()};
    if (!in.isCut()) mBoxProgress = progress;
}

void CardSkillControl::readOpenedBox(PackageUnit& in) {
    // Steps over a number that stands before the list. Without this read, it would be taken for
    // the count of cards.
    in.readInt();
    auto won = readList(in, in.readInt(), [](PackageUnit& entry) {
        return OpenCardSkillBoxData{entry.readInt(), entry.readInt(), entry.readByte() != 0};
    });
    post(kBoxOpened, box(std::move(won)));
}

}  // namespace game
