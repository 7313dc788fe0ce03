/*
 * Finds, reads and writes files. Names are looked up in the search folders and then in the
 * package, while the static functions take full paths. Writing goes through FileWriter, which
 * fills a ".part" file beside the target and renames it at the end, so that a failed write leaves
 * the old file as it was.
 */
#include "engine/system/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Missing.h"
#include "engine/base/NeverDestroyed.h"

namespace game {

namespace {

std::string asFolder(std::string path) {
    // An empty path stays empty, as a slash alone would mean the root of the file system.
    if (!path.empty() && path.back() != '/') path += '/';
    return path;
}

bool isPlainFile(const std::string& path) {
    struct stat info;
    return stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode);
}

}  // namespace

// Members are initialised in the order of their declaration, so mPath must be declared before
// mPartly, and that before mFile.
FileWriter::FileWriter(std::string path, FileReaders readers)
    : mPath(std::move(path)),
      mPartly(mPath + ".part"),
      mFile(open(mPartly.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC,
                 readers == FileReaders::owner ? 0600 : 0644)) {}

// Without a successful or failed finish() before it, the unfinished file is dropped here.
FileWriter::~FileWriter() {
    if (!isOpen()) return;
    close(mFile);
    unlink(mPartly.c_str());
}

bool FileWriter::write(std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = ::write(mFile, bytes.data(), bytes.size());
        // A signal came before anything was written, so the same bytes are tried again. A shorter
        // write is no failure either: the loop goes on with the rest.
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}

bool FileWriter::finish() {
    if (!isOpen()) return false;
    // The exchange keeps the destructor from closing the file a second time. A failed close can
    // report a late write error, so the rename waits for it.
    const bool closed = close(std::exchange(mFile, -1)) == 0;
    if (closed && std::rename(mPartly.c_str(), mPath.c_str()) == 0) return true;
    unlink(mPartly.c_str());
    return false;
}

Files& Files::shared() {
    static NeverDestroyed<Files> files;
    return *files;
}

void Files::setRoots(std::string package, std::string writable) {
    mPackage = asFolder(std::move(package));
    mWritable = asFolder(std::move(writable));
}

void Files::setSearchFolders(std::vector<std::string> folders) {
    mFolders = std::move(folders);
    for (auto& folder : mFolders) folder = asFolder(std::move(folder));
}

// The first hit wins, and an empty string means none. With the package "/app/" and the folder
// "hd/", "a.png" is sought as "/app/hd/a.png", then as "/app/a.png". A folder with a full path is
// used as it is.
std::string Files::find(std::string_view name) const {
    if (name.empty() || !staysInside(name)) return {};
    std::string path;
    for (const auto& folder : mFolders) {
        path = folder.starts_with('/') ? folder : mPackage + folder;
        path += name;
        if (isPlainFile(path)) return path;
    }
    path = mPackage;
    path += name;
    return isPlainFile(path) ? path : std::string();
}

std::string Files::require(std::string_view kind, std::string_view name) const {
    std::string path = find(name);
    if (!path.empty()) return path;
    std::vector<std::string> places = mFolders;
    // Folders with a full path hold downloaded updates. They are named like those of the package, so the report does
    // without them.
    std::erase_if(places, [](const std::string& folder) { return folder.starts_with('/'); });
    places.push_back(mPackage);
    reportMissing(kind, name, places);
    return path;
}

std::optional<std::string> Files::read(std::string_view name) const {
    const std::string path = find(name);
    if (path.empty()) return std::nullopt;
    return readPath(path);
}

std::optional<std::string> Files::readPath(const std::string& path) {
    // Opening a folder for reading can succeed, so it is turned away beforehand.
    if (!isPlainFile(path)) return std::nullopt;
    std::FILE* file = std::fopen(path.c_str(), "rbe");
    if (!file) return std::nullopt;
    std::string bytes;
    struct stat info;
    // The size only saves reallocations; the loop below decides how much is read.
    if (fstat(fileno(file), &info) == 0) bytes.reserve(static_cast<std::size_t>(info.st_size) + 1);
    char piece[65536];
    while (const std::size_t count = std::fread(piece, 1, sizeof piece, file)) bytes.append(piece, count);
    // fread() returns 0 at the end and on an error alike; only this tells them apart, so that no
    // partial content is returned.
    const bool whole = !std::ferror(file);
    std::fclose(file);
    if (!whole) return std::nullopt;
    return bytes;
}

bool Files::write(const std::string& path, std::string_view bytes, FileReaders readers) {
    FileWriter file(path, readers);
    // If writing fails, finish() is not called and the destructor removes the partial file.
    return file.write(bytes) && file.finish();
}

bool Files::exists(const std::string& path) {
    return access(path.c_str(), F_OK) == 0;
}

bool Files::remove(const std::string& path) {
    return unlink(path.c_str()) == 0;
}

bool Files::makeFolders(const std::string& path) {
    for (std::size_t end = path.find('/', 1); end != std::string::npos; end = path.find('/', end + 1)) {
        // Failures are ignored, as mkdir() also fails for folders that exist; the check at the end
        // decides. The search starts at 1 to pass over a leading slash: "/a/b/c" makes "/a",
        // "/a/b" and then the whole.
        mkdir(path.substr(0, end).c_str(), 0755);
    }
    mkdir(path.c_str(), 0755);
    struct stat info;
    const bool exists = stat(path.c_str(), &info) == 0 && S_ISDIR(info.st_mode);
    if (!exists) engineLog.error("Create dir: {} failed", path);
    return exists;
}

bool Files::staysInside(std::string_view name) {
    if (name.empty() || name.front() == '/' || name.front() == '\\') return false;
    if (name.size() > 1 && name[1] == ':') return false;
    // The system's calls would end the path at the zero and look for another name.
    if (name.find('\0') != std::string_view::npos) return false;
    while (!name.empty()) {
        const std::size_t end = name.find_first_of("/\\");
        // Compares whole parts between slashes of either kind: "a..b" passes, while "a/../b" is
        // refused although it would lead back inside.
        if (name.substr(0, end) == "..") return false;
        if (end == std::string_view::npos) break;
        name.remove_prefix(end + 1);
    }
    return true;
}

}  // namespace game
