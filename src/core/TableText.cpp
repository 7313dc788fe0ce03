#include "core/TableText.h"

#include <algorithm>
#include <utility>

#include "core/Log.h"
#include "core/UpdateConfig.h"

namespace game {

std::string_view takePiece(std::string_view& text, char separator) {
    const std::size_t end = text.find(separator);
    const auto piece = text.substr(0, end);
    text.remove_prefix(end == std::string_view::npos ? text.size() : end + 1);
    return piece;
}

TableText TableText::load(std::string_view name) {
    auto text = UpdateConfig::shared().read(name);
    if (!text) gameLog.error("there is no table {}", name);
    return parse(std::move(text).value_or(""));
}

TableText TableText::parse(std::string text) {
    TableText table;
    table.mText = std::make_unique<const std::string>(std::move(text));
    auto& rows = table.mRows;
    std::string_view rest = *table.mText;
    while (!rest.empty()) {
        const bool isWhole = rest.find('\n') != std::string_view::npos;
        auto line = takePiece(rest, '\n');
        if (isWhole && line.ends_with('\r')) line.remove_suffix(1);
        if (!line.empty()) rows.push_back(line);
    }
    if (rows.size() >= 2) {
        for (auto captions = rows[1]; !captions.empty();) table.mCaptions.push_back(takePiece(captions, '\t'));
    }
    rows.erase(rows.begin(), rows.begin() + std::min<std::ptrdiff_t>(std::ssize(rows), 2));
    return table;
}

}  // namespace game
