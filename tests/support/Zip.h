#pragma once

#include <gtest/gtest.h>
#include <zip.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/system/Files.h"
#include "tests/support/EngineTest.h"

namespace game {

using ZipEntries = std::vector<std::pair<std::string, std::string>>;

// The bytes of a zip file with these entries, in this order; a name that ends with "/" is a folder.
inline std::string zipOf(const ZipEntries& entries) {
    const TemporaryFolder folder;
    const std::string path = folder.path() + "made.zip";
    zip_t* archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
    for (const auto& [name, text] : entries) {
        if (name.ends_with('/')) {
            zip_dir_add(archive, name.c_str(), 0);
        } else {
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, text.data(), text.size(), 0), 0);
        }
    }
    EXPECT_EQ(zip_close(archive), 0);
    return Files::readPath(path).value_or("");
}

}  // namespace game
