#pragma once

#include <gtest/gtest.h>
#include <zip.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/system/Files.h"

namespace game {

using ZipEntries = std::vector<std::pair<std::string, std::string>>;

// Writes a zip with these names and texts in this order and returns its bytes; names that end with "/" are folders.
inline std::string zipOf(const ZipEntries& entries, const std::string& path) {
    zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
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
