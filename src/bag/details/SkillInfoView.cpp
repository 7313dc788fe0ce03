/*
 * Builds a skill's tooltip from a SkillLines record. An EquipSkill is first turned into such a
 * record by `linesOf`, so both constructors end in the same layout code. SkillInfoLayer then
 * stacks the lines downwards from its own origin and reports their height, from which the popup's
 * frame is sized.
 */
#include "bag/details/SkillInfoView.h"

#include <fmt/core.h>

#include <algorithm>

#include "core/Texts.h"
#include "items/model/PropRecords.h"
#include "items/model/SkillQuality.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

// The lines of the tooltip. They stand below the node's position.
class SkillInfoLayer : public Node {
  public:
    static constexpr float kWidth = 290;

    explicit SkillInfoLayer(const SkillLines& skill) {
        const TextStyle plain{.color = kSkillTextColor};
        addLine(make<Label>(skill.name, TextStyle{.size = 22, .color = skill.nameColor}), 0, 0);
        addLine(make<Label>(fill(text("TXT_UNION_XILIANTIPS13"), {{"/d", skill.kind}}), plain), 10, 30);
        addLine(make<Sentence>(fill(text("TXT_VIP_JINENGTIPS1"), {{"/s", skill.quality}}), wrapped(skill.qualityColor)),
                10, 30);
        if (skill.chance) {
            const std::string chance = fmt::format("{:.2f}", *skill.chance);
            addLine(make<Label>(fill(text("TXT_UNION_XILIANTIPS16"), {{"/d", chance}}), plain), 10, 30);
        }
        addLine(make<Label>(text("TXT_VIP_JINENGTIPS3"), TextStyle{.size = 22, .color = kTipTitleColor}), 0, 35);
        // The tops lie 30 + 30 + 30 + 35 + 30 = 155 units down to here, or 125 without the chance.
        // The description comes last because its height varies; it is added to that depth for the
        // size.
        const Node& description = addLine(make<Label>(skill.description, wrapped(kSkillTextColor)), 10, 30);
        setSize({kWidth, mDepth + description.size().height});
    }

  private:
    static TextStyle wrapped(Color color) { return {.color = color, .box = {kWidth, 0}, .align = Align::left}; }

    // Adds a line whose top lies so far below the top of the line before it.
    Node& addLine(Ref<Node> line, float x, float below) {
        mDepth += below;
        return add(std::move(line), {.at = {x, -mDepth}, .anchor = {0, 1}});
    }

    float mDepth = 0;
};

SkillLines linesOf(const EquipSkill& skill) {
    // `qualityColor` keeps its default. A skill without `canUse` has no chance, which drops that
    // line from the tooltip.
    return {.name = skill.name,
            .nameColor = Utils::skillNameColorWithSkill(&skill),
            .kind = text(skill.isActiveSkill() ? "TXT_UNION_XILIANTIPS14" : "TXT_UNION_XILIANTIPS15"),
            .quality = getSkillQualityDisc(skill),
            .chance = skill.canUse ? std::optional(skill.percent) : std::nullopt,
            .description = skill.description};
}

}  // namespace

SkillInfoView::SkillInfoView(const EquipSkill& skill) : SkillInfoView(linesOf(skill)) {}

SkillInfoView::SkillInfoView(const SkillLines& skill) {
    const auto lines = make<SkillInfoLayer>(skill);
    const Size frame{lines->size().width + 10, std::max(lines->size().height + 10, 250.0f)};
    centerConetentView(frame);
    content().add(makeTipBackground(frame));
    // The layer's lines lie below its origin, so it is placed at the frame's upper edge.
    content().add(lines, {.at = {5, frame.height - 5}});
}

}  // namespace game
