/*
 * Fetches a table's text by name, decodes it from Base64 when the name contains ".bin", and cuts
 * it into views of lines and captions. load() hands the text on to parse(). A missing text or too
 * few lines is logged and still gives a table that keeps its name.
 */
#include "core/TableText.h"

#include <utility>

#include "core/Log.h"
#include "core/downloads/UpdateConfig.h"
#include "engine/base/Missing.h"
#include "engine/system/Base64.h"

namespace game {

TableText TableText::load(std::string_view name) {
    auto text = UpdateConfig::shared().read("table", name);
    if (text && name.find(".bin") != std::string_view::npos) {
        text = decodeBase64(*text);
        if (!text) reportMissing("readable table", name);
    }
    if (text) return parse(std::move(*text), std::string(name));
    gameLog.error("error: ConfigReader::initWithString. string == NULL: {}", name);
    TableText table;
    table.mName = name;
    return table;
}

TableText TableText::parse(std::string text, std::string name) {
    TableText table;
    table.mName = std::move(name);
    // The views below point into this text. On the heap even a short string keeps its characters
    // in place when the table moves.
    table.mText = std::make_unique<const std::string>(std::move(text));
    auto& rows = table.mRows;
    const std::string_view all = *table.mText;
    for (std::size_t start = 0, end = 0; end != std::string_view::npos; start = end + 1) {
        end = all.find('\n', start);
        auto line = all.substr(start, end - start);
        if (end != std::string_view::npos && line.ends_with('\r')) line.remove_suffix(1);
        // Empty lines don't count, so the captions are the second line with content.
        if (!line.empty()) rows.push_back(line);
    }
    if (rows.size() < 2) {
        gameLog.error("error: ConfigReader::initWithString. rowArray->count() < 2: {}", table.mName);
        rows.clear();
        return table;
    }
    for (auto captions = rows[1]; !captions.empty();) table.mCaptions.push_back(takePiece(captions, '\t'));
    rows.erase(rows.begin(), rows.begin() + 2);
    return table;
}

}  // namespace game
