#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Characters.h"

namespace game {

// A data table as it is stored: a comment line, a line of captions, then the rows; tabs between the cells. A text that
// is too short or missing is a table without captions and rows.
class TableText {
  public:
    // The file of that name in the configuration in use. This is what loadRows and loadTable make of a name.
    template <std::convertible_to<std::string_view> Name>
    TableText(const Name& name) : TableText(load(name)) {}
    // `name` is only for the log.
    static TableText parse(std::string text, std::string name = {});

    const std::string& name() const { return mName; }
    const std::vector<std::string_view>& captions() const { return mCaptions; }
    const std::vector<std::string_view>& rows() const { return mRows; }

  private:
    TableText() = default;
    static TableText load(std::string_view name);

    std::string mName;
    std::unique_ptr<const std::string> mText;  // keeps its place when the table moves
    std::vector<std::string_view> mCaptions, mRows;
};

}  // namespace game
