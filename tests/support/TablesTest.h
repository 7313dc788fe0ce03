#pragma once

#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>

#include "core/Folders.h"
#include "engine/system/Base64.h"
#include "tests/support/EngineTest.h"

namespace game {

// With data tables that the test writes itself.
class TablesTest : public EngineTest {
  protected:
    // In the text, "|" stands between the cells.
    void table(const std::string& name, std::string_view captions, std::initializer_list<std::string_view> rows) {
        std::string text = "comment\n" + std::string(captions);
        for (const auto row : rows) (text += '\n') += row;
        std::ranges::replace(text, '|', '\t');
        const std::string config = folder() + std::string(kResourceTree) + "Config/";
        Files::makeFolders(config);
        Files::write(config + name, encodeBase64(text));
    }
};

}  // namespace game
