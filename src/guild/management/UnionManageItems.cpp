/*
 * Carries out a choice from the guild's management menu. Three entries only open a popup; the
 * other three rule out what cannot be done, put a question in an AlertView and send their request
 * from the callback of its answer. The guild may change while a question is open. Level-up and
 * leaving therefore look at the guild again when the answer comes, whereas war sends the state
 * that was fixed when the question was built.
 */
#include "guild/management/UnionManageItems.h"

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "guild/UnionManage.h"
#include "guild/UnionRights.h"
#include "guild/management/BuffActivityManageView.h"
#include "guild/management/PositionManageView.h"
#include "guild/management/UnionWealthView.h"
#include "social/ShownName.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

void askAboutWar(UnionManage& guilds) {
    // While an earlier change is pending, partakes may be about to flip, so a question built from
    // it now could ask for the wrong direction.
    if (guilds.isPending(UnionManage::kPartakeState)) return;
    const int needed = toInt(ServerSwitches::getValueByKey("unionWarNeedWealth"));
    if (!hasUnionRight(UnionRight::enlistForWar))
        return PopHintBaseView::showMessage(text("TXT_UNION_HUIZHAN_YOUHUA4"));
    if (guilds.myUnion().wealth < needed) {
        return PopHintBaseView::showMessage(fill(text("TXT_UNION_HUIZHAN_YOUHUA2"), {{"/d", needed}}));
    }
    // Sends what the question was about, even if the guild's state has changed while the question was open.
    const bool enlists = !guilds.myUnion().partakes;
    AlertView::ask(text(enlists ? "TXT_UNION_HUIZHAN_YOUHUA5" : "TXT_UNION_HUIZHAN_YOUHUA6"),
                   slot(&guilds, [&guilds, enlists] { guilds.sendSetPartakeState(enlists); }));
}

void askAboutLevelUp(UnionManage& guilds) {
    if (guilds.isPending(UnionManage::kLevelRaised)) return;
    // The level decides both the price and whether there is a next level. If it is not known yet,
    // this tap only requests the guild's data, and the player has to choose the entry again.
    if (!guilds.knowsLevel()) return guilds.sendGetMyUnion();
    if (!hasUnionRight(UnionRight::levelUp)) return PopHintBaseView::showMessage(text("TXT_UNION_GUILD_LEVEL_UP"));
    const UnionLevel* level = guilds.getUnionLevelByLevel(guilds.myUnion().level);
    if (!level) return;
    if (level->nextLevel == UnionLevel::kNoNextLevel) {
        return PopHintBaseView::showMessage(text("TXT_UNION_GUILD_LEVEL_HIGHEST"));
    }
    AlertView::ask(fill(text("TXT_UNION_GUILD_LEVEL_UP_TIPS"), {{"/d", level->upLevelNeedWealth}}),
                   slot(&guilds, [&guilds, asked = level->upLevelNeedWealth] {
                       const Union& guild = guilds.myUnion();
                       // The player agreed to one price only. If the question named 500 and the
                       // guild has since reached a level whose next step costs 800, this asks
                       // again with 800 instead of spending it on the old answer.
                       if (guild.getUpLevelNeedWealth() != asked) return askAboutLevelUp(guilds);
                       if (guild.wealth >= asked) return guilds.sendUnionLevelUp();
                       PopHintBaseView::showMessage(text("TXT_UNION_GUILD_WEALTH_NOT"));
                   }));
}

// A count of 1 is the chairman alone, who may leave; from 2 on there is somebody to hand the guild
// to.
bool mustHandOverFirst(const Union& guild) {
    return ownPlayer().guildPost == kChairman && guild.memberCount > 1;
}

void askAboutLeaving(UnionManage& guilds) {
    const Union& guild = guilds.myUnion();
    // A chairman who is told to hand over first has not agreed to end the guild. So this alert does nothing when it is
    // answered, even if the last other member has left meanwhile.
    if (mustHandOverFirst(guild)) {
        AlertView::ask(text("TXT_UNION_WARN_OWER_RESIGN"), {});
        return;
    }
    const std::string question = ownPlayer().guildPost == kChairman
                                     ? text("TXT_UNION_TIPS_EXIT_UNION_ONLY")
                                     : fill(text("TXT_UNION_EXITCONFIRM"), {{"/s", shownName(guild.unionName)}});
    // Checked once more on the answer: someone may have joined a chairman who was alone, or the
    // player may have become chairman. Then nothing is sent.
    AlertView::ask(question, slot(&guilds, [&guilds] {
                       if (!mustHandOverFirst(guilds.myUnion())) guilds.sendQuit();
                   }));
}

}  // namespace

// The switch has no default, so that a compiler can warn when a new entry is not handled here.
void unionManageSelect(UnionManageItem item) {
    auto& guilds = UnionManage::shared();
    switch (item) {
        case UnionManageItem::wealthShares:
            return make<UnionWealthView>()->show();
        case UnionManageItem::war:
            return askAboutWar(guilds);
        case UnionManageItem::levelUp:
            return askAboutLevelUp(guilds);
        case UnionManageItem::positions:
            return make<PositionManageView>()->show();
        case UnionManageItem::leave:
            return askAboutLeaving(guilds);
        case UnionManageItem::buffs:
            return make<BuffActivityManageView>()->show();
    }
}

}  // namespace game
