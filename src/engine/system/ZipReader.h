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
// Names come as the zip has them: check them with Files::staysInside before you make paths of them.
class ZipReader {
  public:
    struct Entry {
        std::uint64_t index = 0;
        std::string name;
        std::uint64_t size = 0;  // unpacked, as the zip declares it

        bool isFolder() const { return name.ends_with('/'); }
    };

    // A zip that declares more than a phone can take has an error and no entries.
    explicit ZipReader(const std::string& path);

    // Empty as long as everything has gone well, else the first thing that went wrong.
    const std::string& error() const { return mError; }
    const std::vector<Entry>& entries() const { return mEntries; }
    // Writes the whole file to this path. When that fails, an older file stays as it was, and error() says why.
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
