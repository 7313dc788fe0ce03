/*
 * Fills a popup with two scrolling lists of skills, one for each refining type. The skills come
 * from SkillRefiningManager, and a tap only moves the highlight within its own list: the list
 * passes the chosen cell on, and a cell compares itself with it to swap its two backgrounds.
 */
#include "smithy/skills/ListAllSkillsView.h"

#include "engine/scene/NineSlice.h"
#include "items/model/PropRecords.h"
#include "smithy/skills/RefiningGrids.h"
#include "ui/lists/ScrollListView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

// The cell gets a touch before its text does, but doesn't keep it: the text and the list may scroll by the same touch.
class ListSkillCell : public Grid {
  public:
    explicit ListSkillCell(const EquipSkill& skill) : Grid(kListTouches - 1, false) {
        constexpr Size kSize{433, 90};
        const auto ground = make<NineSlice>("sr_skillcell_bg_nor.png", kSize);
        show(ground);
        mNormal = ground.get();
        mSelected = &add(make<NineSlice>("sr_skillcell_bg_sel.png", kSize), {.at = {0, 0}, .anchor = {0, 0}});
        mSelected->setVisible(false);
        add(makeSkillPicture(&skill), {.at = {6, 6}});
        add(make<ScrollTextView>(skill.name + ":" + skill.description, Size{317, 78}),
            {.at = {100, 6}, .anchor = {0, 0}});
    }

    void refresh(Grid* selected) override {
        mNormal->setVisible(selected != this);
        mSelected->setVisible(selected == this);
    }

  private:
    Node *mNormal, *mSelected;
};

}  // namespace

ListAllSkillsView::ListAllSkillsView()
    : FramedPopup({.size = {960, 626},
                   .picture = "sr_listAllSkills_bg.png",
                   .folders = {kRefiningFolders.begin(), kRefiningFolders.end()}}) {
    listSkills(RefiningSkillType::active, 310);
    listSkills(RefiningSkillType::passive, 50);
}

void ListAllSkillsView::listSkills(RefiningSkillType type, float y) {
    const ResPath pictures = images();
    const auto skills = SkillRefiningManager::getSortedSkillListByType(type);
    auto& list = content().add(make<ScrollListView>(Size{870, 186}, ScrollListLayout{2, {434, 92}}), {.at = {45, y}});
    // Both kinds of click select, so a quick second tap doesn't go unanswered. The handler belongs
    // to this list, which leaves the other list's highlight alone.
    const auto select = slot(&list, [&list](Grid& cell) { list.refreshStatus(&cell); });
    list.setEvents({.click = select, .doubleClick = select});
    // The skills are sorted by rising quality, so they are read from the back: of five skills,
    // index 0 shows skills[4] and index 4 shows skills[0].
    list.refreshList(skills.size(), [&skills](int index) { return make<ListSkillCell>(*skills.rbegin()[index]); });
}

}  // namespace game
