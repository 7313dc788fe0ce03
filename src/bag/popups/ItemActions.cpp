/*
 * Carries out the action chosen for a held item, by opening a window or sending a request. use()
 * sorts out what can't be used, and useFromBag() then decides by the kind of item. Results arrive
 * later through the observed queues: tellResult() turns those of the pack into hints, and
 * readTeamName() finishes renaming a team, which rename() can only begin.
 */
#include "bag/popups/ItemActions.h"

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/boxes/LuckyStarView.h"
#include "bag/details/PropDetailView.h"
#include "bag/lock/BagLock.h"
#include "bag/popups/DecomposeView.h"
#include "bag/popups/GiftsUseView.h"
#include "bag/popups/PunchingDescriptionView.h"
#include "bag/popups/RenameView.h"
#include "bag/popups/RenewalView.h"
#include "bag/popups/SellPopView.h"
#include "bag/popups/SplitPopView.h"
#include "core/Texts.h"
#include "core/network/ReceiveQueues.h"
#include "core/network/SendablePack.h"
#include "items/model/PropKinds.h"
#include "session/Windows.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kFirstSmithyPage = 0, kPetSmithyPageOfPack = 2;

struct ResultHint {
    int command, result;
    const char* hint;
};

// An answer that matches no row, by both command and result, gets no hint from here.
constexpr ResultHint kResultHints[] = {
    {PackManage::kUsed, kSuccess, "TXT_PACKAGE_PROMPT_USE_SUCCESS"},
    {PackManage::kUsed, 42, "TXT_PACKAGE_PROMPT_STATUS_MAX"},
    {PackManage::kUsed, PackManage::kPackFull, "TXT_PACKAGE_WARN_PACK_FULL"},
    {PackManage::kSold, kSuccess, "TXT_PACKAGE_TIPS_SELL_SUCCESS"},
    {PackManage::kRenewed, kSuccess, "TXT_PACKAGE_PROMPT_RE_PURCHASE_SUCCESS"},
};

void showItemHint(std::string_view key) {
    PopHintBaseView::showMessage(text(key));
}

// The request names the item by its position, which sorting may change, so a tap during sorting is
// dropped.
void useAtOnce(const PackageProp& held) {
    PackManage& bag = PackManage::shared();
    if (!bag.isBeingSorted(held.pack)) bag.use(held.pack, held.position);
}

// Asks the player before an action that takes the item away for good.
template <class Question>
void askToPartWith(PackageProp& held, std::string_view stoneHint) {
    const auto* equipment = held.prop->as<Equipment>();
    // Equipment with a soul stone in it is turned down before the password or the question comes
    // up.
    if (equipment && equipment->soulStone) return showItemHint(stoneHint);
    // While the password is being asked for, the question isn't opened.
    if (!askForBagPassword()) make<Question>(held)->show();
}

}  // namespace

ItemActions::ItemActions() {
    observe<&ItemActions::tellResult>(PackManage::kQueue);
    observe<&ItemActions::readTeamName>(kTeamCupQueue);
}

void ItemActions::run(ItemAction action, PackageProp& held) {
    switch (action) {
        case ItemAction::detail:
            PropDetailView::open(held.prop.get());
            return;
        case ItemAction::use:
            return use(held);
        case ItemAction::decompose:
            return askToPartWith<DecomposeView>(held, "TXT_PACKAGE_DECOMPOSE_TIPS2");
        case ItemAction::forge:
            if (held.pack == PackType::pet) return windows().openPetSmithy(kPetSmithyPageOfPack);
            return windows().openSmithy(kFirstSmithyPage);
        case ItemAction::split:
            return make<SplitPopView>(held)->show();
        case ItemAction::renew:
            return make<RenewalView>(held)->show();
        case ItemAction::sell:
            return askToPartWith<SellPopView>(held, "TXT_PACKAGE_DECOMPOSE_TIPS3");
        case ItemAction::quench:
            return windows().openQuenching(held);
    }
}

// The order of the checks matters. Expiry comes first, so it also stops items that are worn. The
// level is compared only for items that are used up; worn ones go to onWear without that check.
void ItemActions::use(PackageProp& held) {
    const Prop& item = *held.prop;
    if (item.isExpired()) return showItemHint("TXT_PACKAGE_GOODS_DUE");
    if (!item.getCanUse()) {
        if (item.getCanWear()) onWear(held);
        return;
    }
    if (item.row().needLevel > ownPlayer().level) return showItemHint("TXT_PACKAGE_TIPS_LEVEL_NOT_MATCH");
    held.pack == PackType::pet ? useAtOnce(held) : useFromBag(held);
}

// The first matching kind wins. Kinds with a window of their own open it; the rest are used at
// once.
void ItemActions::useFromBag(PackageProp& held) {
    const Prop& item = *held.prop;
    if (const auto* gift = item.as<GiftsBag>()) return make<GiftsUseView>(held, gift->row().awardIds)->show();
    if (const auto* card = item.as<RenameCard>()) return rename(held, static_cast<RenameType>(card->row().renameType));
    if (const auto* rune = item.as<AddBuffProp>()) return useRune(held, rune->row().buffSid);
    if (const auto* drill = item.as<GemPunching>()) {
        return make<PunchingDescriptionView>(held, drill->row().placeName)->show();
    }
    if (!item.as<LuckyStar>() && !item.as<VipBox>()) return useAtOnce(held);
    const auto window = make<LuckyStarView>(held);
    // Held weakly, so it empties by itself when the window is gone and tellResult() gives its
    // hints again.
    mBoxWindow = window.get();
    window->show();
}

void ItemActions::useRune(PackageProp& rune, int buffSid) {
    if (PackManage::shared().isPending(rune)) return;
    // Only a rune can replace a running buff. Null means that nothing would be lost, so no
    // question is needed.
    const ActiveBuff* replaced = ActiveBuffs::isRune(buffSid) ? ActiveBuffs::shared().canUseBuff(buffSid) : nullptr;
    if (!replaced) return useAtOnce(rune);
    AlertView::ask(Alert{.message = fill(text("TXT_PACKAGE_WARN_RUNE_REPLACE"), {{"/s", replaced->name}})},
                   slot(this, [asked = Ref(&rune)] {
                       // The stack may have been used up in the meantime, so at least one piece
                       // must still be there.
                       if (PackManage::shared().hasStill(*asked, 1)) useAtOnce(*asked);
                   }));
}

void ItemActions::rename(PackageProp& card, RenameType type) {
    if (type == RenameType::pet && !ownPlayer().getEquipment(WearType::pet)) return showItemHint("TXT_VIP_PET_CHUZHAN");
    if (type != RenameType::team) return make<RenameView>(card, type)->show();
    // The player's record doesn't know his team's name until the server is asked for the team.
    mCardAwaitingTeamName = &card;
    SendablePack(5000, 11038).send();
}

void ItemActions::readTeamName(Object* packet) {
    const auto* received = unbox<PackageUnit>(packet);
    // Other packets come through this queue too, and an answer that no card is waiting for is
    // ignored.
    if (!mCardAwaitingTeamName || !received || received->command != 11039) return;
    PackageUnit in(received->command, received->body);  // a copy, since others read the packet, too
    in.readInt();                                       // the team's id; without a team nothing follows
    ownPlayer().teamName = in.hasMore() ? in.readString() : "";
    // Takes the card out as it opens the window, so a repeated answer finds none.
    make<RenameView>(*std::exchange(mCardAwaitingTeamName, nullptr), RenameType::team)->show();
}

void ItemActions::tellResult() {
    const auto& bag = PackManage::shared();
    // Only success is left to the box window. A failure, such as a full pack, is still told here.
    if (bag.lastCommand() == PackManage::kUsed && bag.result() == kSuccess && mBoxWindow) return;
    for (const auto& [command, result, hint] : kResultHints) {
        if (command == bag.lastCommand() && result == bag.result()) showItemHint(hint);
    }
}

}  // namespace game
