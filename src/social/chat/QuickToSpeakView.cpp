/*
 * Two popups work on one set of phrases, which is kept as a single joined string in the saved game
 * data. The first lists the phrases and sends the chosen one as a chat message. The second edits
 * its own copy and writes all of it back when the player saves. It then posts an event that makes
 * the first popup load the phrases again, so that an open list follows the edits.
 */
#include "social/chat/QuickToSpeakView.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/GameData.h"
#include "core/Log.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "social/chat/ChattingManager.h"
#include "ui/lists/ListView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

const std::vector<std::string_view> kPhraseFolders{"UI/Common", "UI/Mail", "UI/chat"};
constexpr const char *kPhrasesKey = "quickSpeak", *kPhraseSeparator = "/s";
constexpr const char* kPhrasesSaved = "event_click_save_quick_speak";

std::vector<std::string> loadPhrases() {
    auto phrases = splitString(Utils::getGameData(kPhrasesKey), kPhraseSeparator);
    // A player who has emptied all phrases gets the usual ones back. Otherwise there would be no row left to write in.
    return phrases.empty() ? splitString(text("TXT_CHAT_QUICK_SPEAK_CONTEN"), kPhraseSeparator) : phrases;
}

// Adds the list of phrases between the popup's title and its buttons.
ListView& addPhraseList(Node& popup, float width, Callback<TableCell&> fillRow) {
    // The list gets the height between the two margins. A popup 600 high leaves 600 - 90 - 70 =
    // 440, which shows six full rows of 65 and part of a seventh.
    constexpr float kRow = 65, kBottom = 90, kTop = 70;
    const Size size{width, popup.size().height - kBottom - kTop};
    auto& list =
        popup.add(make<ListView>(size, kRow, std::move(fillRow)), {.at = {(popup.size().width - width) / 2, kBottom}});
    list.setStripes("bg_cell_quick_nor.png", "bg_cell_quick_nor.png");
    list.setMark("bg_cell_quick_sel.png", {0, 0});
    // No rows have been loaded yet: both callers do that with reload() after this function
    // returns.
    list.choose(0);
    return list;
}

}  // namespace

QuickToSpeakView::QuickToSpeakView() : FramedPopup({.picture = "bg_quick_speak.png", .folders = kPhraseFolders}) {
    const ResPath pictures = images();
    const float middle = content().size().width / 2;
    mList = &addPhraseList(content(), 497, slot<&QuickToSpeakView::fillRow>(this));
    addButton("btn_quick_speak_config.png", {.at = {middle - 110, 48}},
              slot(this, [] { make<QuickToSpeakSetView>()->show(); }));
    addButton("btn_quick_speak_send.png", {.at = {middle + 110, 48}}, slot<&QuickToSpeakView::sendPhrase>(this));
    // The editor opens on top of this popup, which therefore has to hear when the stored phrases
    // change.
    observe<&QuickToSpeakView::reloadTableView>(kPhrasesSaved);
    reloadTableView();
}

void QuickToSpeakView::reloadTableView() {
    mPhrases = loadPhrases();
    mList->reload(mPhrases.size());
    // Keeps the choice inside the new list, so it has to follow reload(). If row 6 was chosen and
    // four rows are left, min(6, 3) chooses row 3, the last one.
    mList->choose(std::min(mList->chosenRow(), mList->rowCount() - 1));
}

void QuickToSpeakView::fillRow(TableCell& cell) {
    // The box is 20 narrower than the cell and starts at 10, which leaves a margin of 10 on both
    // sides.
    const TextStyle style{
        .box = {cell.size().width - 20, cell.size().height}, .align = Align::left, .vertical = AlignVertical::centre};
    cell.add(make<Label>(mPhrases[static_cast<std::size_t>(cell.row())], style), {.at = {10, 0}, .anchor = {0, 0}});
}

void QuickToSpeakView::sendPhrase() {
    // Without a chosen row nothing is sent, but the popup closes all the same.
    if (const int row = mList->chosenRow(); row != ListView::kNoRow) {
        ChattingManager::shared().sendChatMessage({.text = mPhrases[static_cast<std::size_t>(row)]});
    }
    dismiss();
}

// ---- the editor

QuickToSpeakSetView::QuickToSpeakSetView()
    : FramedPopup({.picture = "bg_quick_speak_set.png", .folders = kPhraseFolders}), mPhrases(loadPhrases()) {
    const ResPath pictures = images();
    addPhraseList(content(), 576, slot<&QuickToSpeakSetView::fillRow>(this)).reload(mPhrases.size());
    addButton("btn_quick_speak_save.png", {.at = {content().size().width / 2, 48}},
              slot<&QuickToSpeakSetView::save>(this));
}

void QuickToSpeakSetView::fillRow(TableCell& cell) {
    // This must be a reference, because the change handler below writes through it into mPhrases.
    // It stays valid because the vector keeps its size after the constructor.
    std::string& phrase = mPhrases[static_cast<std::size_t>(cell.row())];
    auto& field = cell.add(make<EditBox>("", cell.size()), {.anchor = {0, 0}});
    field.setText(phrase);
    // Each change is stored at once, because a row that is scrolled out of view is removed.
    field.onChange(slot(this, [&phrase](TextField& typed) { phrase = typed.text(); }));
}

void QuickToSpeakSetView::save() {
    // If the data cannot be stored, the popup stays open with all that was typed, and the player
    // can press the button again.
    if (!Utils::savaGameData(kPhrasesKey, fmt::to_string(fmt::join(mPhrases, kPhraseSeparator)))) {
        return gameLog.error("the quick phrases could not be saved");
    }
    PopHintBaseView::showMessage(text("TXT_CHAT_QUICK_SET_SUCCESS"));
    // Comes after the data is stored, because the phrase list answers by reading it again.
    post(kPhrasesSaved);
    dismiss();
}

}  // namespace game
