/*
 * Opens a zip with libzip, lists its entries once and unpacks them singly by their index, for
 * which the archive stays open as long as the reader. The constructor ends with either the full
 * list or an empty one and an error. Both it and extract() report through fail(), which keeps the
 * first error.
 */
#include "engine/system/ZipReader.h"

#include <fmt/core.h>
#include <zip.h>

#include <utility>

#include "engine/system/Files.h"

namespace game {

namespace {

// A zip of a few kilobytes can claim to hold more than any phone does.
constexpr std::uint64_t kMostBytes = 512 << 20;

struct CloseEntry {
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};

}  // namespace

void ZipReader::Close::operator()(zip* archive) const {
    // Closes without writing anything back, which zip_close() would try.
    zip_discard(archive);
}

ZipReader::ZipReader(const std::string& path) {
    int code = 0;
    mZip.reset(zip_open(path.c_str(), ZIP_RDONLY, &code));
    if (!mZip) {
        zip_error_t error;
        zip_error_init_with_code(&error, code);
        // The message belongs to the error object, so it is copied before zip_error_fini() frees
        // it.
        fail(zip_error_strerror(&error));
        zip_error_fini(&error);
        return;
    }
    const auto count = static_cast<std::uint64_t>(zip_get_num_entries(mZip.get(), 0));
    std::uint64_t room = kMostBytes;
    for (std::uint64_t i = 0; i < count; ++i) {
        zip_stat_t entry;
        const bool isRead = zip_stat_index(mZip.get(), i, ZIP_FL_ENC_RAW, &entry) == 0;
        // Comparing with the room left cannot overflow as a sum could: after 500 MB, an entry of
        // 13 MB exceeds the remaining 12.
        if (!isRead || entry.size > room) {
            fail(isRead ? "the zip holds too much" : zip_strerror(mZip.get()));
            mEntries.clear();
            return;
        }
        room -= entry.size;
        mEntries.push_back({i, entry.name, entry.size});
    }
}

bool ZipReader::extract(const Entry& entry, const std::string& path) {
    const std::unique_ptr<zip_file_t, CloseEntry> from(zip_fopen_index(mZip.get(), entry.index, 0));
    if (!from) return fail(fmt::format("can not open file {}: {}", entry.name, zip_strerror(mZip.get())));
    FileWriter to(path);
    char piece[32768];
    zip_int64_t size = 0;
    std::uint64_t extracted = 0;
    while ((size = zip_fread(from.get(), piece, sizeof piece)) > 0) {
        extracted += static_cast<std::uint64_t>(size);
        // The constructor's limit counted the declared size, so no entry may exceed it.
        if (extracted > entry.size) return fail(entry.name + " holds more than the zip declares");
        if (!to.write({piece, static_cast<std::size_t>(size)})) break;
    }
    if (size < 0) {
        const int code = zip_error_code_zip(zip_file_get_error(from.get()));
        return fail(fmt::format("can not read zip file {}, error code is {}", entry.name, code));
    }
    // The size is still above 0 only when a failed write ended the loop.
    if (size > 0 || !to.finish()) return fail("can not open destination file " + path);
    return true;
}

bool ZipReader::fail(std::string error) {
    if (mError.empty()) mError = std::move(error);
    return false;
}

}  // namespace game
