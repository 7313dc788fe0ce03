/*
 * Holds the rules of the smithy's pages: what the items in the cells would yield, and which
 * request carries the operation out. create() picks the rule object for a page; its verify() turns
 * the cells into values to show, and its execute() turns them into an order with a request, a
 * question or a refusal. execute() and refusalOfAuto() read cells without testing them for null,
 * so they may only follow a verify() of the same cells that gave isReady or canUninstall. Orders
 * capture their own copies, because a request may go out only after the player has answered a
 * question.
 */
#include "smithy/forge/SmithyPageLogic.h"

#include <algorithm>
#include <cstdio>

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/VipTable.h"
#include "bag/PackManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "session/CommonManage.h"
#include "smithy/forge/GemInlayView.h"

namespace game {

namespace {

using Cell = SmithyCellType;

// An order without a request: SmithyLogic::execute() stops the automatic operation and passes the
// text on as a hint.
SmithyOrder refused(std::string_view key) {
    return {.refusal = text(key)};
}

// Null when no item has this sid; the execute() methods take that as having nothing to make and
// refuse.
const Prop* templateOf(int sid) {
    return PropManage::shared().find(sid);
}

bool lacksGold(int cost) {
    // Owning exactly the cost is enough.
    return cost > ownPlayer().gold.amount;
}

// The place in the bag from which the cell's item comes; -1 for an empty cell.
int positionIn(const SmithyPageData& data, Cell type) {
    return data.entry(type) ? data.entry(type)->position : -1;
}

std::vector<int> positionsIn(const SmithyPageData& data, Cell type) {
    std::vector<int> positions;
    for (const auto& entry : data.entries(type)) positions.push_back(entry->position);
    return positions;
}

// Works on a copy, because the equipment belongs to an entry in the page's lists. Without a value
// for the stone, it gives the combat of the bare equipment.
int combatWith(const Equipment& equipment, const std::optional<SoulStone>& stone) {
    const Ref<Equipment> changed = copyOf(equipment);
    changed->soulStone = stone;
    return changed->getCombat();
}

// Each strong stone adds a chance that depends on the soul stone's level; a lucky rune, VIP and
// two buffs add shares of that sum. The object remembers whether it has asked for the buffs, so
// the same one has to serve the page from one verification to the next.
class SmithyPageLogicStrenth : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        const auto* stone = data.item<SoulStone>(Cell::soulStone);
        if (!stone) return {};
        SmithyValues values{.progress = {{stone->growth, stone->row().growthValue}}};
        // The growth is shown as soon as a soul stone lies in its cell, but a stone that can be
        // recast never gets ready here, whatever else is added.
        if (!data.entry(Cell::strongStone) || stone->getCanReCast()) return values;

        float base = 0;
        for (const auto& each : data.entries(Cell::strongStone))
            base += valueFor(each->prop->as<StrongStone>()->row(), *stone);
        const auto* rune = data.item<LuckyRune>(Cell::luckyRune);
        // The VIP level alone gives nothing: getIsVip() has to hold as well.
        const Vip* vip = ownPlayer().getIsVip() ? VipTable::shared().getVipByLevel(ownPlayer().vipLevel) : nullptr;
        const float lucky = rune ? base * rune->row().utps : 0;
        const float ofVip = vip ? base * vip->strengthenUpPercent : 0;
        // The order of the operands matters, since askForBuffs() sends a request and changes its
        // flag. A pet's smithy must do neither.
        const bool knowsBuffs = !data.isForPets() && askForBuffs();
        const float guild = knowsBuffs ? base * shareOfBuff(350, "UNION_BUFF_STRENGTHEN") : 0;
        const float personal = knowsBuffs ? base * shareOfBuff(351, "UNION_BUFF_PERSONAL") : 0;

        // Turns a share into a percentage. Each figure is capped by itself, so the parts may
        // exceed the total: a base of 0.9 with 0.3 from the rune shows 90 and 30, but a rate of
        // 100.
        const auto shown = [](float rate) { return std::min(rate * 100, 100.f); };
        values.isReady = true;
        // All the extras are shares of base and don't build on each other. A base of 0.4 with a
        // rune of 0.25 and a VIP share of 0.1 makes 0.4 + 0.1 + 0.04 = 0.54, shown as 54.
        values.rate = shown(base + lucky + ofVip + personal + guild);
        values.baseRate = shown(base);
        values.luckyRate = shown(lucky);
        values.vipRate = shown(ofVip);
        values.cost = stone->row().shNeedMoney;
        values.target = templateOf(stone->row().shTargetSid);
        values.line = buffLine(guild, personal);
        return values;
    }

    // The first check that fails decides the hint: the daily limit, which doesn't count for pets,
    // then the gold, then the missing next level.
    SmithyOrder execute(const SmithyPageData& data) const override {
        const auto& row = data.item<SoulStone>(Cell::soulStone)->row();
        if (!data.isForPets() && CommonManage::shared().strengthening.isUsedUp())
            return refused("TXT_VIP_NOT_REMAINING_TIMES");
        if (lacksGold(row.shNeedMoney)) return refused("TXT_UNION_GOLDNOTENOUGH");
        if (!templateOf(row.shTargetSid)) return refused("TXT_FORGE_WARN_STRENGTHEN_LEVEL_ERROR");
        // Needed only when a failure would change the stone. The first text is for a god rune that
        // has no effect at this level, the second for an empty rune cell.
        const char* warning =
            data.entry(Cell::godRune) ? "TXT_FORGE_POINT_LOWGODSTONE" : "TXT_FORGE_WARN_NOT_EXIT_STONE";
        // The copied data holds its entries by Ref, so they outlive a rebuilt page until the
        // request is dropped. Empty rune cells are sent as -1.
        return {.question = isSafe(data) ? "" : text(warning), .send = [data] {
                    PackManage::shared().sendStrongthen(
                        positionIn(data, Cell::soulStone), positionsIn(data, Cell::strongStone),
                        positionIn(data, Cell::luckyRune), positionIn(data, Cell::godRune));
                }};
    }

    // A question would end the automatic operation at that step, as SmithyLogic::execute() stops
    // it before asking. So a stone at risk is refused before the start; an empty string allows it.
    std::string refusalOfAuto(const SmithyPageData& data) const override {
        const int target = data.item<SoulStone>(Cell::soulStone)->row().shTargetSid;
        if (!templateOf(target)) return text("TXT_FORGE_WARN_STRENGTHEN_LEVEL_ERROR");
        return isSafe(data) ? "" : text("TXT_FORGE_LIANXU_SHENENSHI");
    }

  private:
    static constexpr int kFirstRiskyLevel = 5;

    static float valueFor(const StrengtheningRow& row, const SoulStone& stone) {
        const auto level = static_cast<std::size_t>(stone.getLevel());
        // A level past the end of the row counts as no chance: with 10 values, level 10 gives 0.
        return level < row.successValues.size() ? row.successValues[level] : 0;
    }

    // Whether a failure leaves the stone as it is.
    static bool isSafe(const SmithyPageData& data) {
        const auto& stone = *data.item<SoulStone>(Cell::soulStone);
        const auto* rune = data.item<GodRune>(Cell::godRune);
        // Levels up to 4 need no rune. From 5 on there has to be a god rune whose value for this
        // very level is above 0.
        return stone.getLevel() < kFirstRiskyLevel || (rune && valueFor(rune->row(), stone) > 0);
    }

    static float shareOfBuff(int sid, std::string_view key) {
        const ActiveBuff* buff = ActiveBuffs::shared().findBuff(sid);
        // The buff's own value only decides whether it counts; the size of the share comes from
        // the server switch with this key.
        return buff && buff->value > 0 ? toFloat(ServerSwitches::getValueByKey(key)) : 0;
    }

    // Lists only the parts that are not 0: 0.05 and 0.1 give 5.00% + 10.00% in place of the text's
    // /s. When both are 0 the line stays empty.
    static std::string buffLine(float guild, float personal) {
        std::string rates;
        for (const float rate : {guild, personal}) {
            if (rate != 0) rates += (rates.empty() ? "" : " + ") + percentText(rate * 100);
        }
        return rates.empty() ? rates : fill(text("TXT_TREA_BUFF_UNION_REFINE"), {{"/s", rates}});
    }

    // Buffs run out, so each change of the cells asks the server for them. After its answer the cells are verified once
    // more: then this is true.
    bool askForBuffs() {
        // The flag flips with each call: one call sends the request and returns false, the next
        // returns true and sends nothing.
        mHasAskedForBuffs = !mHasAskedForBuffs;
        if (mHasAskedForBuffs) CommonManage::shared().sendGetBuff();
        return !mHasAskedForBuffs;
    }

    bool mHasAskedForBuffs = false;
};

// Fuses four materials of one sid into the item that their row names. The material in the last
// cell stands for all four, which holds only once areAlike() has confirmed it.
class SmithyPageLogicFusion : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        if (data.entries(Cell::material).size() != 4) return {};
        const GroupableRow& row = lastRow(data);
        const Prop* target = templateOf(row.groupTargetSid);
        // Ready means only that execute() may be called. Four materials that can't be fused are
        // ready too, without a rate or target, and execute() then tells the reason.
        if (!areAlike(data) || !target) return {.isReady = true};
        return {.isReady = true, .rate = row.gp * 100, .cost = row.gpNeedMoney, .target = target};
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        // Has to come first, because the checks below look at the last material only.
        if (!areAlike(data)) return refused("TXT_FORGE_WARN_GOODS_NOT_SAME");
        if (lacksGold(lastRow(data).gpNeedMoney)) return refused("TXT_UNION_GOLDNOTENOUGH");
        if (!templateOf(lastRow(data).groupTargetSid)) return refused("TXT_FORGE_WARN_LEVEL_FUSING_ERROR");
        return {.send = [at = positionsIn(data, Cell::material)] {
            // The four indices exist because verify() gives isReady only with four filled material
            // cells.
            PackManage::shared().sendGroupProp(at[0], at[1], at[2], at[3]);
        }};
    }

  private:
    static const GroupableRow& lastRow(const SmithyPageData& data) {
        // Needs a filled last cell, so call it only when all the materials are there.
        return data.cells.back()->prop->as<GroupableProp>()->row();
    }

    static bool areAlike(const SmithyPageData& data) {
        return std::ranges::all_of(data.entries(Cell::material),
                                   [&](const auto& each) { return each->prop->sid() == lastRow(data).sid; });
    }
};

// Equipment alone is enough to show its progress and its next level; the stack of energy stones
// makes the page ready.
class SmithyPageLogicUpgrade : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        const auto* equipment = data.item<Equipment>(Cell::equipment);
        if (!equipment) return {};
        SmithyValues values{.isReady = data.entry(Cell::energyStone) != nullptr,
                            .progress = {{equipment->currentExp(), equipment->row().levelUpExp}}};
        if (const auto* next = PropManage::shared().find<Equipment>(equipment->row().levelUpSid)) {
            const Ref<Equipment> target = copyOf(*next);
            // The present soul stone is carried over so that it counts on both sides of the
            // comparison. It goes into a copy, because next belongs to PropManage.
            target->soulStone = equipment->soulStone;
            values.combatBefore = equipment->getCombat();
            values.combatAfter = target->getCombat();
            values.target = target;
        }
        return values;
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        // A levelUpSid of 0 marks equipment without a next level.
        if (data.item<Equipment>(Cell::equipment)->row().levelUpSid == 0) return refused("TXT_FORGE_WARN_LEVEL_ERROR");
        return {.send = [data] {
            const SmithyEntry &equipment = *data.entry(Cell::equipment), &stones = *data.entry(Cell::energyStone);
            // The containers are sent along with the positions, since the equipment may be worn,
            // in the bag or in the pet pack.
            PackManage::shared().sendLevelUp(equipment.pack, equipment.position, stones.pack, stones.position);
        }};
    }
};

// The kind and quality of the refining stone decide what happens to the soul stone. verify() and
// execute() both ask modeOf() for it, so the cost shown is the one that is checked. Without a mode
// the two stones don't go together, and refusalOf() finds the hint.
class SmithyPageLogicRefining : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        if (!data.entry(Cell::soulStone) || !data.entry(Cell::refiningStone)) return {};
        const std::optional<Mode> mode = modeOf(data);
        // Stays ready so that execute() can be called and give the reason.
        if (!mode) return {.isReady = true};
        return {.isReady = true,
                .rate = mode->rate * 100,
                .cost = mode->cost,
                .target = templateOf(mode->target),
                .line = mode->line};
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        const std::optional<Mode> mode = modeOf(data);
        const auto& soul = *data.item<SoulStone>(Cell::soulStone);
        const auto* suitStone = data.item<ReforgeSuitStone>(Cell::refiningStone);
        if (!data.isForPets() && CommonManage::shared().refining.isUsedUp())
            return refused("TXT_VIP_NOT_REMAINING_TIMES");
        // Without a mode the cost counts as 0, so this check lets the call through to the more
        // exact refusal below.
        if (lacksGold(mode ? mode->cost : 0)) return refused("TXT_UNION_GOLDNOTENOUGH");
        if (!mode) return suitStone ? refusalOf(soul, suitStone->row()) : refusalOf(soul);
        // The kind of stone picks the request; both take the same two positions.
        return {.send = [data, request = suitStone ? &PackManage::sendRefiningSuit : &PackManage::sendRefining] {
            (PackManage::shared().*request)(positionIn(data, Cell::soulStone), positionIn(data, Cell::refiningStone));
        }};
    }

  private:
    // What refining does with these two stones.
    struct Mode {
        float rate;
        int cost, target;
        std::string line;
    };

    static std::optional<Mode> modeOf(const SmithyPageData& data) {
        const auto& soul = *data.item<SoulStone>(Cell::soulStone);
        if (const auto* stone = data.item<RefiningStone>(Cell::refiningStone)) return modeOf(soul, stone->row());
        // The list for this cell takes just two kinds, so what is no RefiningStone is a
        // ReforgeSuitStone. A further kind in that list would need its own branch here.
        return modeOf(soul, data.item<ReforgeSuitStone>(Cell::refiningStone)->row());
    }

    static std::optional<Mode> modeOf(const SoulStone& soul, const RefiningStoneRow& stone) {
        const SoulStoneRow& row = soul.row();
        // For a soul stone of quality 4, a refining stone of 4 turns it into the next item, 2 or 3
        // keeps its sid and uses the refining stone's own rate and cost, and 1 or 5 does nothing.
        if (stone.rfQuality == row.quality) {
            return Mode{row.gp, row.gpNeedMoney, row.groupTargetSid,
                        text("TXT_SKILL_ITEM_FOUNCTION") + text("TXT_FORGE_WARN_STATE_UP")};
        }
        if (stone.rfQuality <= 1 || stone.rfQuality > row.quality) return std::nullopt;
        // The text shows pfQuality less 2, so a 5 appears as 3.
        return Mode{stone.pfPro, stone.pfNeedMoney, row.sid,
                    fill(text("TXT_MALL_TIPS_ABILITY_ORE"), {{"/d", stone.pfQuality - 2LL}})};
    }

    // The soul stone keeps its sid; only its suit is concerned. A suitUpStone works at suit level
    // 0 or 1 if the soul stone has the least quality asked for, with a different probability for
    // each. The other kind works at level 1 only, whatever the quality. From level 2 on neither
    // does.
    static std::optional<Mode> modeOf(const SoulStone& soul, const ReforgeSuitStoneRow& stone) {
        const auto mode = [&](float rate, const char* key) {
            return Mode{rate, stone.reforgeNeedMoney, soul.sid(), text(key)};
        };
        const int level = soul.suit.level;
        if (stone.propType != PropType::suitUpStone) {
            if (level == 1) return mode(soul.getSuitChangeProbability(), "TXT_FORGE_ZHUANGHUA");
        } else if (soul.row().quality >= stone.reforgeMinQuality) {
            if (level == 0) return mode(soul.getSuitProbability(), "TXT_FORGE_CHANGSHENG");
            if (level == 1) return mode(soul.getSuitUpProbability(), "TXT_FORGE_ZHUANGHUA1");
        }
        return std::nullopt;
    }

    // Called only when modeOf() has found nothing. A soul stone of sufficient quality whose suit
    // level is already 2 or more gets the first hint, whichever kind of stone was used.
    static SmithyOrder refusalOf(const SoulStone& soul, const ReforgeSuitStoneRow& stone) {
        if (soul.row().quality >= stone.reforgeMinQuality && soul.suit.level >= 2)
            return refused("TXT_FORGE_WUXIAOGAOJI");
        return refused(stone.propType == PropType::suitChangeStone ? "TXT_FORGE_WUXIAOGAOJI1" : "TXT_FORGE_SHENGXIAO");
    }

    // The hint names the refining stone that this soul stone needs.
    static SmithyOrder refusalOf(const SoulStone& soul) {
        const Prop* needed = templateOf(soul.row().refiningStoneId);
        if (!needed) return refused("TXT_FORGE_WARN_SOUL_STONE_LEVEL_HI");
        std::string hint = text("TXT_FORGE_WARN_STONE_UP");
        // The hint becomes the needed stone's name followed by the text, with the soul stone's
        // color in place of /s. A text without /s is returned as it is, without the name.
        const std::size_t place = hint.find("/s");
        if (place == std::string::npos) return {.refusal = hint};
        return {.refusal = needed->name() + hint.replace(place, 2, colorToString(soul.getColor()))};
    }
};

// Serves two operations: it puts a soul stone into equipment, or takes out the one that is there.
// The equipment decides which, since its own stone makes the second cell unavailable.
class SmithyPageLogicInstall : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        const auto* equipment = data.item<Equipment>(Cell::equipment);
        const auto* stone = data.item<SoulStone>(Cell::soulStone);
        // Has to be tested before the missing stone below: with an unavailable cell, stone is null
        // here, and taking it out would never be offered.
        if (equipment && equipment->soulStone) {
            return {.canUninstall = true,
                    .combatBefore = equipment->getCombat(),
                    .combatAfter = combatWith(*equipment, std::nullopt)};
        }
        if (!equipment || !stone) return {};
        // A stone of the wrong wear type is ready without combat figures; execute() then refuses
        // it.
        if (!fits(*stone, *equipment)) return {.isReady = true};
        return {.isReady = true, .combatBefore = equipment->getCombat(), .combatAfter = combatWith(*equipment, *stone)};
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        const auto* stone = data.item<SoulStone>(Cell::soulStone);
        if (stone && !fits(*stone, *data.item<Equipment>(Cell::equipment)))
            return refused("TXT_FORGE_WARN_STONE_NOT_MATCH");
        return {.send = [data] {
            const SmithyEntry &equipment = *data.entry(Cell::equipment), *toInstall = data.entry(Cell::soulStone);
            // No stone in the cell means taking one out, because verify() allows an empty cell
            // only for equipment that has a stone.
            if (!toInstall) return PackManage::shared().sendDisAssembly(equipment.pack, equipment.position);
            // The position is enough for the stone, as soul stones are listed from one container
            // only, while equipment comes from two.
            PackManage::shared().sendAssembly(equipment.pack, equipment.position, toInstall->position);
        }};
    }

  private:
    static bool fits(const SoulStone& stone, const Equipment& equipment) {
        const WearType type = stone.row().canEquipWearType;
        return type == WearType::common || type == equipment.wearType();
    }
};

// Sends no request itself: its order opens GemInlayView for the chosen equipment and gem. verify()
// already describes whichever of the two lies in its cell.
class SmithyPageLogicInlay : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        const auto* gem = data.item<Gem>(Cell::gem);
        const auto* equipment = data.item<Equipment>(Cell::equipment);
        SmithyValues values{.isReady = gem && equipment};
        if (values.isReady) values.cost = 0;
        if (gem) {
            values.target = templateOf(gem->sid());
            values.line = attributeOf(*gem, ":+");
        }
        // Gives one line for each open hole, with a text of its own for an empty one. The test for
        // null is part of the condition, so an empty equipment cell gives no lines.
        for (int hole = 0; equipment && hole < equipment->openHoles; ++hole) {
            const Gem* set = gemInHole(*equipment, hole);
            values.holes.push_back(text("TXT_VIP_GEM_XIANGQIANKONG") + " " +
                                   (set ? attributeOf(*set, "+") : text("TXT_VIP_GEM_WU")));
        }
        return values;
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        const auto open = [data] { make<GemInlayView>(*data.entry(Cell::equipment), *data.entry(Cell::gem))->show(); };
        // Opening a window leaves no request pending. With begins set, SmithyLogic::send() would
        // look for one.
        return {.send = open, .begins = false};
    }

  private:
    static std::string attributeOf(const Gem& gem, const char* sign) {
        const Gem::Shown shown = gem.getShownAttribute();
        // A value of 20 with the sign :+ ends in :+20, as in the gem's own line; the holes use +
        // alone.
        return shown.text + sign + std::to_string(shown.value);
    }
};

class SmithyPageLogicRecast : public SmithyPageLogic {
  public:
    SmithyValues verify(const SmithyPageData& data) override {
        constexpr int kRecastLevel = 16;
        const auto* stone = data.item<SoulStone>(Cell::soulStone);
        // Only a stone of exactly level 16 that also reports that it can be recast gets ready; any
        // other leaves the page without values.
        if (!stone || stone->getLevel() != kRecastLevel || !stone->getCanReCast()) return {};
        return {.isReady = true, .target = templateOf(stone->row().shTargetSid)};
    }

    SmithyOrder execute(const SmithyPageData& data) const override {
        // The question is never empty, so the request goes out only after the player has agreed.
        // As begins is false, SmithyLogic doesn't report the operation as begun.
        return {.question = text("TXT_TREA_CHONGZHU_TIPS"),
                .send = [at = positionIn(data, Cell::soulStone)] { PackManage::shared().sendSoulStoneRecast(at); },
                .begins = false};
    }
};

}  // namespace

// Gives a new object with each call, so a rebuilt page also starts with a fresh buff flag. Recast
// is handled after the switch, so that every path returns a rule.
Ref<SmithyPageLogic> SmithyPageLogic::create(SmithyPage page) {
    switch (page) {
        case SmithyPage::strengthen:
            return make<SmithyPageLogicStrenth>();
        case SmithyPage::fusion:
            return make<SmithyPageLogicFusion>();
        case SmithyPage::upgrade:
            return make<SmithyPageLogicUpgrade>();
        case SmithyPage::refining:
            return make<SmithyPageLogicRefining>();
        case SmithyPage::install:
            return make<SmithyPageLogicInstall>();
        case SmithyPage::inlay:
            return make<SmithyPageLogicInlay>();
        case SmithyPage::recast:
            break;
    }
    return make<SmithyPageLogicRecast>();
}

// Expects a percentage, not a share: 7.5 gives 7.50%, so callers multiply by 100 first. The buffer
// has room for even the largest float.
std::string percentText(float percent) {
    char digits[64];
    std::snprintf(digits, sizeof digits, "%0.2f%%", static_cast<double>(percent));
    return digits;
}

}  // namespace game
