#include "core/TableText.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "core/Log.h"
#include "core/UpdateConfig.h"
#include "engine/base/Missing.h"
#include "engine/system/Base64.h"

namespace game {

namespace {

// The number of captions when there is no such column.
std::size_t columnIn(const TableText& table, std::string_view caption) {
    return static_cast<std::size_t>(std::ranges::find(table.captions(), caption) - table.captions().begin());
}

}  // namespace

TableText TableText::load(std::string_view name) {
    auto text = UpdateConfig::shared().read(name);
    if (text && name.find(".bin") != std::string_view::npos) text = decodeBase64(*text);
    if (text) return parse(std::move(*text), std::string(name));
    gameLog.error("error: ConfigReader::initWithString. string == NULL: {}", name);
    reportMissing("table", name);
    TableText table;
    table.mName = name;
    return table;
}

TableText TableText::parse(std::string text, std::string name) {
    TableText table;
    table.mName = std::move(name);
    table.mText = std::make_unique<const std::string>(std::move(text));
    auto& rows = table.mRows;
    const std::string_view all = *table.mText;
    for (std::size_t start = 0, end = 0; end != std::string_view::npos; start = end + 1) {
        end = all.find('\n', start);
        auto line = all.substr(start, end - start);
        if (end != std::string_view::npos && line.ends_with('\r')) line.remove_suffix(1);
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

TableText& TableText::expand(std::string_view caption, const TableText& other) {
    const auto ownKey = columnIn(*this, caption), otherKey = columnIn(other, caption);
    if (ownKey == mCaptions.size() || otherKey == other.mCaptions.size()) return *this;
    const auto otherSid = columnIn(other, "sid");

    std::unordered_map<std::string_view, std::string> additions;
    for (std::string_view line : other.mRows) {
        std::string_view key;
        std::string cells;
        for (std::size_t i = 0; i < other.mCaptions.size(); ++i) {
            const auto cell = takePiece(line, '\t');
            if (i == otherKey) {
                key = cell;
            } else if (i != otherSid) {
                (cells += '\t') += cell;
            }
        }
        additions.try_emplace(key, std::move(cells));
    }

    std::string text = "joined\n";
    for (const auto name : mCaptions) (text += name) += '\t';
    for (std::size_t i = 0; i < other.mCaptions.size(); ++i) {
        if (i != otherKey && i != otherSid) (text += other.mCaptions[i]) += '\t';
    }
    for (std::string_view line : mRows) {
        std::string_view key;
        text += '\n';
        for (std::size_t i = 0; i < mCaptions.size(); ++i) {
            const auto cell = takePiece(line, '\t');
            if (i == ownKey) key = cell;
            if (i > 0) text += '\t';
            text += cell;
        }
        if (const auto found = additions.find(key); found != additions.end()) text += found->second;
    }
    return *this = parse(std::move(text), std::move(mName));
}

}  // namespace game
