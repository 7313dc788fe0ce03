/*
 * Sends the requests for earned bonuses and titles and keeps what the replies list. The lists
 * carry sids; each is looked up in a shared table and dropped when the table has no entry, so the
 * pages can draw the rest without gaps.
 */
#include "activities/practice/PracticeNetwork.h"

#include "actors/players/PlayerManage.h"
#include "core/network/SendablePack.h"

namespace game {

void PracticeNetwork::sendGetAttributesAwards() {
    SendablePack(7500, 7520).send();
}

void PracticeNetwork::parseAttributesAwards(PackageUnit& in) {
    mAwards.clear();
    for (const int sid : readList(in, in.readShort(), &PackageUnit::readShort)) {
        if (const auto* award = AttributeAwardConfigManage::shared().getAwardBySid(sid)) mAwards.push_back(*award);
    }
}

void PracticeNetwork::sendGetTitleAwards() {
    SendablePack(7500, 7522).send();
}

void PracticeNetwork::parseTitleAwards(PackageUnit& in) {
    // This reply has the worn title in 32 bits, all others have it in 16.
    ownPlayer().wornTitle = static_cast<std::int16_t>(in.readInt());
    mTitles = readList(in, in.readShort(), &PackageUnit::readShort);
    std::erase_if(mTitles, [](int sid) { return !PracticeTitleManage::shared().getPracticeTitleBySid(sid); });
}

void PracticeNetwork::sendSetTitle(int sid) {
    SendablePack(7500, 7524).writeShort(sid).send();
    // Taking off stores -1 here, while 0 goes to the server.
    ownPlayer().wornTitle = sid == 0 ? -1 : sid;
}

bool PracticeNetwork::isPossessTitle(int sid) const {
    return std::ranges::find(mTitles, sid) != mTitles.end();
}

std::vector<PracticeTitle> PracticeNetwork::filterPracticeTitleByCategory(int category) const {
    std::vector<PracticeTitle> titles;
    // Two passes keep the table's order within each group: with A and C owned of A, B, C the
    // result is B, A, C.
    for (const bool owned : {false, true}) {
        for (const PracticeTitle& title : PracticeTitleManage::shared().titles) {
            if (title.fightCategory == category && isPossessTitle(title.sid) == owned) titles.push_back(title);
        }
    }
    return titles;
}

}  // namespace game
