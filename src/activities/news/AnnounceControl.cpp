/*
 * Keeps the fixed announcement cards from a table and merges the server's answer into them. The
 * request goes out without waiting; readCards later unpacks the answer, updates the stored states
 * and returns a combined list. Stored states outlast the call, while cards sent whole exist only
 * in the returned list.
 */
#include "activities/news/AnnounceControl.h"

#include <algorithm>

#include "core/Table.h"
#include "core/Texts.h"
#include "core/network/PackageUnit.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

const Column<Announce> kAnnounceColumns[] = {{"sid", &Announce::sid},
                                             {"activityTitle", &Announce::activityTitle, text},
                                             {"activityContent", &Announce::activityContent, text},
                                             {"activityTimeTxt", &Announce::activityTimeTxt, text},
                                             {"activityIcon", &Announce::activityIcon}};

Announce readCardState(PackageUnit& in) {
    return {.sid = in.readInt(), .announceState = in.readByte()};
}

Announce readWholeCard(PackageUnit& in) {
    // The braces evaluate from left to right, which matches the packet: title, content, state. The
    // icon and the time follow the state there, so they are read afterwards.
    Announce card{.activityTitle = in.readString(), .activityContent = in.readString(), .announceState = in.readByte()};
    card.activityIcon = in.readString();
    card.activityTimeTxt = in.readString();
    return card;
}

}  // namespace

AnnounceControl::AnnounceControl() : mCards(loadRows("AnnounceConfig.bin", kAnnounceColumns)) {}

void AnnounceControl::requestAnnounceState() {
    SendablePack(5000, 10013).send();
}

std::vector<Announce> AnnounceControl::readCards(PackageUnit& in) {
    for (const Announce& news : readList(in, in.readShort(), readCardState)) {
        const auto card = std::ranges::find(mCards, news.sid, &Announce::sid);
        // A state for a sid that is not among the fixed cards is dropped.
        if (card != mCards.end()) card->announceState = news.announceState;
    }
    // Works on a copy, so that the server's cards do not pile up in mCards with each answer.
    std::vector<Announce> all = mCards;
    for (Announce& card : readList(in, in.readShort(), readWholeCard)) all.push_back(std::move(card));
    return all;
}

}  // namespace game
