#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct zip;

namespace game {

// The files and folders of a zip, in their stored order.
//   ZipReader zip(path);
//   for (const auto& entry : zip.entries()) zip.extract(entry, folder + entry.name);
// Names are as the zip has them: whoever makes paths of them checks them.
class ZipReader {
  public:
    struct Entry {
        std::uint64_t index = 0;
        std::string name;
        std::uint64_t size = 0;  // unpacked, as the zip declares it

        bool isFolder() const { return name.ends_with('/'); }
    };

    // One that declares more than a phone can take has an error and no entries.
    explicit ZipReader(const std::string& path);

    // Empty as long as everything went well, else what went wrong first.
    const std::string& error() const { return mError; }
    const std::vector<Entry>& entries() const { return mEntries; }
    // The file is there completely, or as it was before and error() says why.
    bool extract(const Entry& entry, const std::string& path);

  private:
    struct Close {
        void operator()(zip* archive) const;
    };

    bool fail(std::string error);

    std::unique_ptr<zip, Close> mZip;
    std::vector<Entry> mEntries;
    std::string mError;
};

}  // namespace game
