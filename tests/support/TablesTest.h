#pragma once

#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>

#include "core/Folders.h"
#include "core/ServerSwitches.h"
#include "engine/system/Base64.h"
#include "tests/support/EngineTest.h"

namespace game {

// Writes a table where resource updates lie, so it wins over the package's. "|" stands between the cells.
inline void writeTable(const std::string& name, std::string_view captions, std::initializer_list<std::string_view> rows,
                       const std::string& root = getResourcesPath()) {
    std::string text = "comment\n" + std::string(captions);
    for (const auto row : rows) (text += '\n') += row;
    std::ranges::replace(text, '|', '\t');
    const std::string config = root + std::string(kResourceTree) + "Config/";
    Files::makeFolders(config);
    Files::write(config + name, encodeBase64(text));
}

// Replaces all the server's switches by these: setSwitches({"BUY_SWITCH|0"}).
inline void setSwitches(std::initializer_list<std::string_view> rows) {
    writeTable("GameConfig.bin", "key|value", rows);
    ServerSwitches::load();
}

// The engine without the sample package: the test writes the data tables that it needs.
class TablesTest : public EngineTest {
  protected:
    void table(const std::string& name, std::string_view captions, std::initializer_list<std::string_view> rows) {
        writeTable(name, captions, rows, folder());
    }
};

}  // namespace game
