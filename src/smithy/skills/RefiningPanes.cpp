/*
 * Draws the passive parts of the refining window: the line of grades, the details of a skill and
 * the log. The two scrolling parts are rebuilt from nothing at each update, by clearStack() and
 * then one stackOnTop() for each block. As this stack grows upwards, the callers add the lowest
 * block first. The log follows kLogsChanged by itself, while the other two show what they are
 * handed.
 */
#include "smithy/skills/RefiningPanes.h"

#include <fmt/core.h>

#include <algorithm>

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropManage.h"
#include "items/model/SkillQuality.h"
#include "smithy/skills/RefiningGrids.h"
#include "ui/text/Sentence.h"

namespace game {

namespace {

constexpr float kGradeDistance = 125, kGradeLineHeight = 14, kLongestGradeLine = 528;
constexpr int kHighestRefiningGrade = 6;

TextStyle refiningTextStyle(float width) {
    return {.color = kPopupTextColor, .box = {width, 0}, .align = Align::left};
}

// Adds the block above all that the view holds. The view scrolls as soon as it holds more than it can show.
void stackOnTop(ScrollView& view, const Ref<Node>& block) {
    // The old content height is where the new block begins. A block of 30 on a content of 40 lies
    // at 40 and makes it 70, which scrolls in a view 52 high.
    const float below = view.content().size().height, height = below + block->size().height;
    view.content().add(block, {.at = {0, below}, .anchor = {0, 0}});
    view.content().setSize({view.size().width, height});
    view.setScrollable(height > view.size().height);
}

void clearStack(ScrollView& view) {
    view.content().removeChildren();
    // Without this the next block would start above the height of the removed ones.
    view.content().setSize({});
    view.setScrollable(false);
}

// The part behind the plus is what the slot adds, and is green.
Ref<Node> makeRateLine(const std::string& line) {
    const auto row = make<Node>();
    const Node& own =
        row->add(make<Label>(line.substr(0, line.find('+')), refiningTextStyle(0)), {.at = {0, 0}, .anchor = {0, 0}});
    // The first label ends before the plus, and this one begins with it: "3.00%+0.50%" becomes
    // "3.00%" and "+0.50%". A line without a plus stays whole in the first label.
    if (const auto plus = line.rfind('+'); plus != std::string::npos) {
        row->add(make<Label>(line.substr(plus), TextStyle{.color = {0, 255, 0}}),
                 {.at = {own.size().width, 0}, .anchor = {0, 0}});
    }
    row->setSize(own.size());
    return row;
}

// Null for a skill that has no record.
Ref<Node> makeLogLine(const RefiningLogData& log) {
    if (log.type == RefiningLogType::number) {
        return make<Label>(fill(text("TXT_VIP_JINENGTIPS7"), {{"/s", log.value}}), refiningTextStyle(600));
    }
    const EquipSkill* skill = PropManage::shared().equipmentSkillWithSkillID(log.value);
    if (!skill) return nullptr;
    const std::string name = fmt::format("<{} {}>", skill->quality, skill->name);
    return make<Sentence>(fill(text("TXT_VIP_JINENGTIPS5"), {{"/d", name}}), refiningTextStyle(610));
}

}  // namespace

// A grade's picture: framed once it is reached, shaded before.
class GradesSpriteView : public Sprite {
  public:
    explicit GradesSpriteView(const RefiningGradeConfig& grade) : Sprite(grade.imageName), mGrade(grade.sid) {
        const Place middle{.at = Rect({}, size()).centre(), .anchor = {0.5f, 0.5f}};
        mFrame = &add(make<Sprite>("weaponCheckBox01.png"), middle);
        mShade = &add(make<ColorLayer>(kBlack, 80, size()), middle);
        mShade->placeByAnchor();
        mShade->setScale(0.89f);
    }

    // An empty optional compares as less than any number, so without data no grade is framed and
    // each is shaded. Grade 3 frames the pictures with a sid up to 3.
    void updateHighlight(std::optional<int> grade) {
        mFrame->setVisible(grade >= mGrade);
        mShade->setVisible(!mFrame->isVisible());
    }

  private:
    int mGrade;
    Node* mFrame;
    Layer* mShade;
};

RefiningGradeBar::RefiningGradeBar() {
    const ResPath images(kRefiningFolders);
    const Place left{.at = {0, 0}, .anchor = {0, 0.5f}};
    add(make<NineSlice>("bg_weapon_up_line_black.png", Size{570, kGradeLineHeight}), left);
    mLine = &add(make<NineSlice>("bg_weapon_up_line.png"), left);
    for (const auto& grade : SkillRefiningManager::shared().grades()) {
        const float x = kGradeDistance * static_cast<float>(mGrades.size());
        mGrades.push_back(&add(make<GradesSpriteView>(grade), {.at = {x, 0}}));
    }
    // Starts with the line hidden, so the bar is in a valid state before a slot is chosen.
    showGradeOf(nullptr);
}

void RefiningGradeBar::showGradeOf(const SkillRefiningData* data) {
    // The line joins the pictures, so it needs one step less than the grade: grade 1 or less has
    // no line, and grade 3 has two steps, 250 wide.
    const int steps = data ? std::max(0, data->grade - 1) : 0;
    const bool isHighest = data && data->grade >= kHighestRefiningGrade;
    mLine->setVisible(steps > 0);
    // Grade 6 would come to 625 by steps, more than the 570 of the black line behind it, so it has
    // a fixed length.
    mLine->setSize({isHighest ? kLongestGradeLine : kGradeDistance * static_cast<float>(steps), kGradeLineHeight});
    for (auto* grade : mGrades) grade->updateHighlight(data ? std::optional(data->grade) : std::nullopt);
}

void RefiningDetails::showSkill(const EquipSkill* skill, const SkillRefiningData* data) {
    clearStack(*this);
    if (!skill || !data) return;
    const TextStyle style = refiningTextStyle(300);
    const auto [own, added] = SkillRefiningManager::getSkillProbabilityDisc(*skill, *data);
    // The filled text is split at its line breaks: the last line goes to makeRateLine(), the first
    // becomes a plain label.
    const std::string rate = fill(text("TXT_VIP_JINENGTIPS2"), {{"/s", own}, {"/d", added}});
    const std::string quality = fill(text("TXT_VIP_JINENGTIPS1"), {{"/s", getSkillQualityDisc(*skill)}});
    // The effect is added first and so ends up at the bottom, with the name, added last, at the
    // top.
    stackOnTop(*this, make<Label>(text("TXT_VIP_JINENGTIPS3") + " " + skill->description, style));
    stackOnTop(*this, makeRateLine(rate.substr(rate.rfind('\n') + 1)));
    stackOnTop(*this, make<Label>(rate.substr(0, rate.find('\n')), style));
    stackOnTop(*this, make<Sentence>(quality, refiningTextStyle(310)));
    stackOnTop(*this, make<Label>(fill(text("TXT_VIP_JINENGTIPS4"), {{"/s", skill->name}}), style));
    setOffset(start());
}

RefiningLogView::RefiningLogView() : ScrollView({610, 52}) {
    observe<&RefiningLogView::updateLogs>(SkillRefiningManager::kLogsChanged);
    updateLogs();
}

void RefiningLogView::updateLogs() {
    clearStack(*this);
    const auto& logs = SkillRefiningManager::shared().logs();
    // New events are appended to the log, so going backwards puts the newest at the bottom.
    for (auto log = logs.rbegin(); log != logs.rend(); ++log) {
        // A skill without a record gives no line, and the next one closes up without a gap.
        if (const Ref<Node> line = makeLogLine(*log)) stackOnTop(*this, line);
    }
    setOffset(inRange({0, 0}));
}

}  // namespace game
