/*
 * Shows the text of the first hint in the list that matches both the command and the result of the
 * latest guild reply; an earlier duplicate wins.
 */
#include "guild/ResultHint.h"

#include <algorithm>

#include "core/Texts.h"
#include "guild/UnionManage.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

bool showResultHint(std::span<const ResultHint> hints) {
    const auto& guilds = UnionManage::shared();
    const auto hint = std::ranges::find_if(hints, [&](const ResultHint& known) {
        return known.command == guilds.lastCommand() && known.result == guilds.result();
    });
    if (hint != hints.end()) PopHintBaseView::showMessage(text(hint->key));
    return hint != hints.end();
}

}  // namespace game
