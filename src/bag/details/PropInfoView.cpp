/*
 * Turns an item into a column of labels and pictures. PropInfoView's constructor hands an empty
 * node to a PropInfoWriter, whose `writeAll` calls the sections in display order; a section that
 * doesn't apply to the item returns without writing. The sections share `mY`, which starts at 0
 * and sinks with what is written, so its negated end value is the height of the view. `addLabel`
 * and `addBadge` place things at `mY` without moving it, while `line`, `paragraph`, `title` and
 * `separator` also move it down.
 */
#include "bag/details/PropInfoView.h"

#include <algorithm>
#include <iterator>

#include "actors/players/PlayerManage.h"
#include "bag/details/TipPopup.h"
#include "core/Colors.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/model/Amounts.h"
#include "items/model/AttributeNames.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "items/model/SkillQuality.h"
#include "items/model/SuitName.h"
#include "session/CommonManage.h"

namespace game {

namespace {

// Writes an item's sections one below the other, from y 0 downwards.
class PropInfoWriter {
  public:
    PropInfoWriter(Node& page, const Prop& item, PropInfoOptions options)
        : mPage(page), mItem(item), mOptions(options) {}

    // Returns the height of all sections.
    float writeAll();

  private:
    static constexpr float kLineHeight = 20, kTitleHeight = 22, kNameHeight = 27;
    static constexpr float kFontSize = 18, kTextWidth = 280;
    static constexpr Color kRefusedColor{255, 0, 0};

    void writeHeader();
    void writeIllusion();
    void writeRequirements();
    void writeAngleAndTendency();
    void writeQuality();
    void writeBaseAttributes();
    void writeSet();
    void writeSetBonus(const EquipmentKitData& bonus, bool active);
    void writeStoneAttributes();
    void writeDrawnAttribute(const SoulStoneAttribute& drawn, bool withMaximum);
    void writeStoneSuit();
    void writeSkills();
    void writeHoles();
    void writeCombination();
    void writeDescription();
    void writeTimeAndPrice();

    void addBadge(std::string_view picture);
    void addBindBadge();

    Label& addLabel(std::string_view words, float x, const TextStyle& style);
    void line(std::string_view words, Color color = kWhite);
    // "Level: 12"
    void valueLine(std::string_view key, std::string_view value, Color color = kWhite);
    // "Luck: +3"; no line when nothing is gained.
    void gainLine(std::string_view key, int gain);
    void paragraph(std::string_view words, Color color = kWhite);
    void title(std::string_view words);
    void separator();
    void beginSection(std::string_view heading);

    Node& mPage;
    const Prop& mItem;
    const PropInfoOptions mOptions;
    // These initialisers read `mItem` and `mOptions`, and `mMargin` reads `mTitleMargin`, so each
    // has to be declared after what it reads.
    const Equipment* const mEquipment = mItem.as<Equipment>();
    const Weapon* const mWeapon = mItem.as<Weapon>();
    const SoulStone* const mStone = soulStoneOf(mItem);
    const Color mQualityColor = Utils::goodsLevelToColor(mItem.getColor());
    // With the name, titles start at 0 and lines at 10; without it, at 10 and 20.
    const float mTitleMargin = mOptions.showName ? 0 : 10, mMargin = mTitleMargin + 10;
    float mY = 0;  // the top of the next line
    bool mHasBindBadge = false;
};

float PropInfoWriter::writeAll() {
    writeHeader();
    writeIllusion();
    valueLine("TXT_PACKAGE_SORT", mItem.row().typeName);
    writeRequirements();
    writeAngleAndTendency();
    writeQuality();
    writeBaseAttributes();
    writeSet();
    writeStoneAttributes();
    writeStoneSuit();
    writeSkills();
    writeHoles();
    writeCombination();
    writeDescription();
    writeTimeAndPrice();
    if (!mOptions.showName) separator();
    return -mY;
}

// ---- the sections

void PropInfoWriter::writeHeader() {
    if (!mOptions.showName) return separator();
    // The name mentions a suit only when the section about the suit follows.
    const bool isDrawn = mStone && !mStone->attributes.empty();
    addLabel(isDrawn ? nameWithSuit(mItem) : mItem.name(), mTitleMargin, {.size = kFontSize, .color = mQualityColor});
    mY -= kNameHeight;
}

void PropInfoWriter::writeIllusion() {
    if (!mEquipment || !mEquipment->isIllusion) return;
    const std::string shape = mWeapon ? mWeapon->row().shapeName : "";
    gameLog.debug("ShapeName ; {}", shape);
    // The table has either the key of the name or the name itself.
    const std::string* translated = findText(shape);
    valueLine("TXT_PACKAGE_HUANHUAWEI", translated ? *translated : shape, mQualityColor);
}

void PropInfoWriter::writeRequirements() {
    const auto colorOf = [this](bool isMet) { return isMet || mOptions.preview ? kWhite : kRefusedColor; };
    // An item that isn't equipment counts as open to any sex, so its line stays white.
    const int sex = mEquipment ? mEquipment->row().needSex : kAnySex;
    const char* sexKey = sex == 0   ? "TXT_LOGIN_ROLE_SEX_FEMALE"
                         : sex == 1 ? "TXT_LOGIN_ROLE_SEX_MALE"
                                    : "TXT_MENU_ALLMODE";
    valueLine("TXT_MENU_INVITE_PLAYER_SEX", text(sexKey), colorOf(sex == kAnySex || sex == ownPlayer().sex));
    // A needed level below 1 gets no line. With a needed level of 12 and a player at level 10, the
    // line is red unless this is a preview.
    if (const int level = mItem.row().needLevel; level >= 1) {
        valueLine("TXT_MENU_INVITE_PLAYER_LEVEL", std::to_string(level), colorOf(ownPlayer().level >= level));
    }
}

void PropInfoWriter::writeAngleAndTendency() {
    if (!mWeapon) return;
    const WeaponRow& row = mWeapon->row();
    valueLine("TXT_PACKAGE_ANGLE", fmt::format("{} - {}", row.startAngle, row.endAngle));
    valueLine("TXT_PACKAGE_TREND", text(row.weaponTendency == 1 ? "TXT_MENU_MAGICATTACK" : "TXT_MENU_PHYSICSATTACK"));
}

void PropInfoWriter::writeQuality() {
    valueLine("TXT_PACKAGE_ORDER", colorToString(mItem.getColor()), mQualityColor);
    // A stone of level 3 gets `qianghua_3.png` here, and its bind badge waits for
    // `writeBaseAttributes`. Other items get the bind badge here, and the later call in
    // `writeBaseAttributes` then adds nothing.
    if (mStone && mStone->getLevel() >= 1) {
        addBadge(fmt::format("qianghua_{}.png", mStone->getLevel()));
    } else {
        addBindBadge();
    }
}

void PropInfoWriter::writeBaseAttributes() {
    if (!mEquipment && !mStone) return;
    beginSection(text("TXT_PACKAGE_BASE"));
    if (mEquipment) {
        gainLine("TXT_PACKAGE_HEAL", mEquipment->getAddLife());
        const Attributes own = mEquipment->getAttributes();
        // `name.value` points to a member of Attributes, so one table supplies both the label and
        // the number.
        for (const auto& name : kAttributeNames) gainLine(name.textKey, own.*name.value);
        gainLine(mItem.as<PetWearPropProtocl>() ? "TXT_TREA_PET_EQUIPMENT_GS" : "TXT_MENU_INVITE_PLAYER_MIGHT",
                 mEquipment->getCombat());
    } else {
        // The row holds fractions: 0.25 and 0.1 become "25% + 10%".
        valueLine("TXT_MALL_ALLATTRIBUTEATTRIBUTE",
                  fmt::format("{:.0f}% + {:.0f}%", mStone->row().lacp * 100, mStone->row().qacp * 100));
    }
    addBindBadge();
}

void PropInfoWriter::writeSet() {
    const int set = mEquipment ? mEquipment->row().setID : 0;
    const auto& bonuses = PropManage::shared().kits();
    if (set == 0 || std::ranges::count(bonuses, set, &EquipmentKitData::setid) == 0) return;
    const auto& pieces = CommonManage::shared().suitPieces;
    const int worn = pieces.contains(set) ? pieces.at(set) : 0;

    beginSection(text("TXT_PACKAGE_SUITPR"));
    // Two passes put the reached bonuses above the others and keep the table's order within each
    // group. With 3 pieces worn and bonuses for 2, 3 and 5 pieces, the first pass writes those for
    // 2 and 3, the second the one for 5.
    for (const bool active : {true, false}) {
        for (const EquipmentKitData& bonus : bonuses) {
            // Without the test for 0, a bonus that asks for 0 pieces would count as reached with
            // nothing worn.
            const bool isReached = worn != 0 && worn >= bonus.suitAttributeType;
            if (bonus.setid == set && isReached == active) writeSetBonus(bonus, active);
        }
    }
    mY -= kLineHeight;
}

void PropInfoWriter::writeSetBonus(const EquipmentKitData& bonus, bool active) {
    constexpr int kWidth = 260;
    const std::string words = fill(text(bonus.name), {{"/s", active ? "" : text("TXT_MALL_SET_INACTIVATED")}});
    TextStyle style{.size = 15, .color = active ? Color{255, 215, 74} : Color{182, 182, 182}, .align = Align::left};
    // Measured before the style gets its box, so this is the length on one unbroken line. A length
    // of 300 gives 300 / 260 = 1 and, as 308 % 260 is not 0, one more: 2 lines, so at least 40
    // units.
    const int length = static_cast<int>(Label::measure(words, style).width);
    const int lines = length / kWidth + ((length + 8) % kWidth != 0 ? 1 : 0);
    style.box = {kWidth, 0};
    // Broken between its words, the text may need more lines than its length tells.
    mY -= std::max(static_cast<float>(lines) * kLineHeight, addLabel(words, mMargin, style).size().height);
}

void PropInfoWriter::writeStoneAttributes() {
    constexpr std::size_t kHiddenOne = 4;
    // A stone without drawn attributes gets this section just in a preview, where one "?" line
    // stands for them.
    if (!mStone || (mStone->attributes.empty() && !mOptions.preview)) return;
    beginSection(text("TXT_MALL_ADDITIVEATTRIBUTE") + ":");
    if (mStone->attributes.empty()) valueLine("TXT_PACKAGE_PROMPT_GOODS_TYPE", "?", mQualityColor);
    for (std::size_t i = 0; i < mStone->attributes.size(); ++i) {
        if (i == kHiddenOne) title(text("TXT_MALL_YINCANGSHUXING") + ":");
        writeDrawnAttribute(mStone->attributes[i], i != kHiddenOne);
    }
}

void PropInfoWriter::writeDrawnAttribute(const SoulStoneAttribute& drawn, bool withMaximum) {
    static constexpr const char* kKeys[] = {"TXT_MENU_TIPS_HP", "TXT_MENU_CRIT",    "TXT_PACKAGE_DMG",
                                            "TXT_PACKAGE_DTR",  "TXT_PACKAGE_ATK",  "TXT_PACKAGE_MTK",
                                            "TXT_PACKAGE_DEF",  "TXT_PACKAGE_MDEF", "TXT_PACKAGE_LUCK",
                                            "TXT_PACKAGE_RES",  "TXT_PACKAGE_AGI"};
    // The type is the index into `kKeys`, so the order of the keys must match the type numbers; a
    // type outside 0 to 10 gets no line.
    if (drawn.type < 0 || drawn.type >= std::ssize(kKeys)) return;
    std::string value = fmt::format("+{:02}", drawn.value);
    if (withMaximum) {
        // A drawn value of 7 with a maximum of 25 reads "+07 (Max 25)"; when no maximum is found,
        // it reads "Max 00".
        const SoulStoneAttribute* most = PropManage::shared().findRandomAttribute(drawn.type);
        value += fmt::format(" (Max {:02})", most ? most->value : 0);
    }
    valueLine(kKeys[drawn.type], value, mQualityColor);
}

void PropInfoWriter::writeStoneSuit() {
    if (!mStone || mStone->attributes.empty() || !hasSuit(*mStone)) return;
    const SuitAttribute& suit = mStone->suit;
    const Color color = mStone->isSuitActive ? kWhite : Color{166, 166, 166};
    beginSection(text("TXT_PACKAGE_SUITPR"));
    for (const auto& name : kAttributeNames) {
        const int value = suit.base.*name.value;
        if (value <= 0) continue;
        // From level 2 on, the scaled part follows as a second number and isn't added to the
        // first: a base of 10 with a scaled part of 3 reads "+10 +3".
        const std::string more = suit.level > 1 ? fmt::format(" +{}", scaled(value, suit.luap)) : "";
        valueLine(name.textKey, fmt::format("+{}{}", value, more), color);
    }
    mY -= 5;
    paragraph(mStone->SuitAtttributeToString(), color);
}

void PropInfoWriter::writeSkills() {
    static constexpr const char* kRefinedTitles[] = {"TXT_UNION_WUQIXILIAN1", "TXT_UNION_WUQIXILIAN2"};
    if (!mWeapon) return;
    if (const EquipSkill* own = mWeapon->getSkill()) {
        beginSection(text("TXT_PACKAGE_EXSK"));
        paragraph(own->name, {251, 85, 89});
    }
    for (std::size_t i = 0; i < std::size(kRefinedTitles); ++i) {
        // The slot's index also picks the title, so a skill in the second slot keeps its own title
        // when the first slot yields none. `refinedSkills` needs an entry for each title.
        const EquipSkill* refined = PropManage::shared().equipmentSkillWithSkillID(mWeapon->refinedSkills[i]);
        if (!refined) continue;
        beginSection(text(kRefinedTitles[i]));
        paragraph(refined->name + ":" + refined->description, Utils::skillNameColorWithSkill(refined));
    }
}

void PropInfoWriter::writeHoles() {
    if (!mEquipment || mEquipment->openHoles < 1) return;
    beginSection(text("TXT_VIP_GEM_KEXIANGQIAN"));
    // A preview ends here with one line, without the locked holes and the gem bonus.
    if (mOptions.preview) return valueLine("TXT_PACKAGE_PROMPT_GOODS_TYPE", "???", mQualityColor);

    // The test above has ruled out a negative count, which the cast would turn into a huge one.
    // The smaller number wins: 3 open holes with 2 entries in `holes` give 2 lines.
    const std::size_t open = std::min(static_cast<std::size_t>(mEquipment->openHoles), mEquipment->holes.size());
    for (std::size_t i = 0; i < open; ++i) {
        std::string inlay = text("TXT_VIP_GEM_WU");
        if (const Gem* gem = PropManage::shared().find<Gem>(mEquipment->holes[i])) {
            const Gem::Shown shown = gem->getShownAttribute();
            inlay = fmt::format("{}+{}", shown.text, shown.value);
        }
        line(text("TXT_VIP_GEM_XIANGQIANKONG") + inlay, mQualityColor);
    }
    for (int i = 0; i < mEquipment->lockedHoles; ++i) line(text("TXT_VIP_NOT_OPEN_GEM"));
    if (mEquipment->gemBonus.grade > 0) paragraph(mEquipment->gemBonus.text);
}

void PropInfoWriter::writeCombination() {
    separator();
    if (mItem.getCanSuper()) {
        line(text("TXT_PACKAGE_PROMPT_CAN_COMBINATION"), {0, 255, 0});
    } else {
        line(text("TXT_PACKAGE_WARN_CAN_NOT_COMBINATION"), kRefusedColor);
    }
}

void PropInfoWriter::writeDescription() {
    beginSection(text("TXT_MALL_PROMPT_GOODS_DESCRIBE") + ":");
    paragraph(mItem.description());
}

void PropInfoWriter::writeTimeAndPrice() {
    if (!mOptions.showTime || mOptions.preview) return;
    mY -= kLineHeight;
    // `addLabel` leaves `mY` alone, so the price stands at the right end of the row on which
    // `line` then writes the remaining time.
    Label& price = addLabel(std::to_string(mItem.getPrice()), 290, {.size = kFontSize});
    // This makes 290 the right edge of the number. The box has to be read afterwards, since the
    // gold picture is placed 5 units to the left of where the number begins.
    price.setAnchor({1, 1});
    const Rect number = price.boundingBox();
    mPage.add(make<Sprite>("pack_gold.png"), {.at = {number.x - 5, number.centre().y}, .anchor = {1, 0.5f}})
        .setScale(0.4f);
    line(text("TXT_MALL_DEADLINE") + " " + mItem.getRemainTime());
}

// ---- the parts of a section

// Adds a badge at the right, beside the lines that have just been written.
void PropInfoWriter::addBadge(std::string_view picture) {
    // The lower right corner lies at `mY`, which is already below the written lines, so the
    // picture rises beside them. Called before its line is written, it would stand one line too
    // high.
    if (!mOptions.preview) mPage.add(make<Sprite>(picture), {.at = {PropInfoView::kWidth, mY}, .anchor = {1, 0}});
}

void PropInfoWriter::addBindBadge() {
    // The first call sets the flag, even in a preview, where `addBadge` adds no picture.
    if (std::exchange(mHasBindBadge, true)) return;
    addBadge(mItem.bound ? "pack_binding_large.png" : "pack_nobinding_large.png");
}

Label& PropInfoWriter::addLabel(std::string_view words, float x, const TextStyle& style) {
    return mPage.add(make<Label>(words, style), {.at = {x, mY}, .anchor = {0, 1}});
}

// Takes 20 units whatever the words are, and doesn't wrap them; texts of unknown length belong in
// `paragraph`.
void PropInfoWriter::line(std::string_view words, Color color) {
    addLabel(words, mMargin, {.size = kFontSize, .color = color});
    mY -= kLineHeight;
}

// The key is looked up, but the value is written as it is, so callers translate it themselves
// where needed.
void PropInfoWriter::valueLine(std::string_view key, std::string_view value, Color color) {
    line(fmt::format("{}: {}", text(key), value), color);
}

void PropInfoWriter::gainLine(std::string_view key, int gain) {
    if (gain > 0) valueLine(key, fmt::format("+{}", gain));
}

void PropInfoWriter::paragraph(std::string_view words, Color color) {
    const TextStyle style{.size = kFontSize, .color = color, .box = {kTextWidth, 0}, .align = Align::left};
    // The label is placed at the old `mY`; only then is its height, which depends on the wrapping,
    // subtracted.
    mY -= addLabel(words, mMargin, style).size().height;
}

void PropInfoWriter::title(std::string_view words) {
    addLabel(words, mTitleMargin, {.size = kFontSize, .color = kTipTitleColor});
    mY -= kTitleHeight;
}

void PropInfoWriter::separator() {
    // Lies in the middle of the 20 units that the separator takes.
    mPage.add(make<ColorLayer>(Color{160, 132, 132}, 255, Size{PropInfoView::kWidth, 1}),
              {.at = {0, mY - kLineHeight / 2}});
    mY -= kLineHeight;
}

void PropInfoWriter::beginSection(std::string_view heading) {
    separator();
    title(heading);
}

}  // namespace

PropInfoView::PropInfoView(const Prop& item, PropInfoOptions options) {
    // The writer names its pictures without a folder, so this has to stay alive until `writeAll`
    // has returned.
    const ResPath images("UI/Pack");
    Node& page = add(make<Node>());
    // The lines hang down from the page's origin, so the page is raised by their whole height:
    // with 420 units it stands at y 420, and the writing ends at y 0.
    setSize({kWidth, PropInfoWriter(page, item, options).writeAll()});
    page.setPosition({0, size().height});
}

}  // namespace game
