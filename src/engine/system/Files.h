#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

enum class FileReaders { everyone, owner };

// Writes a file piece by piece. The file appears under its name only when finish() succeeds; until then an older file
// of that name stays.
class FileWriter {
  public:
    explicit FileWriter(std::string path, FileReaders readers = FileReaders::everyone);
    ~FileWriter();
    FileWriter(const FileWriter&) = delete;
    FileWriter& operator=(const FileWriter&) = delete;

    bool isOpen() const { return mFile >= 0; }
    bool write(std::string_view bytes);
    bool finish();

  private:
    std::string mPath, mPartly;
    int mFile;
};

// The app's files: the package, which is only read and in which files are found by name, and one folder to write to.
// Main thread; other threads may call the static functions, which take full paths.
class Files {
  public:
    static Files& shared();

    void setRoots(std::string package, std::string writable);
    const std::string& packageRoot() const { return mPackage; }
    // Ends with "/".
    const std::string& writableRoot() const { return mWritable; }

    // Where names are looked for, in this order; the package root comes last by itself. A folder is a full path or one
    // below the package root.
    void setSearchFolders(std::vector<std::string> folders);
    const std::vector<std::string>& searchFolders() const { return mFolders; }

    // The full path of the first hit, or an empty text. Names that are absolute or contain ".." are not found.
    std::string find(std::string_view name) const;
    // The same for a file that has to be there. When it is missing, that is reported with its kind, such as "picture",
    // and the folders that were searched.
    std::string require(std::string_view kind, std::string_view name) const;
    std::optional<std::string> read(std::string_view name) const;

    // The whole file, or none when it cannot be read.
    static std::optional<std::string> readPath(const std::string& path);
    // Writes the whole file, or fails and leaves an older one as it was.
    static bool write(const std::string& path, std::string_view bytes, FileReaders readers = FileReaders::everyone);
    static bool exists(const std::string& path);
    static bool remove(const std::string& path);
    // Makes the folder and its missing parents. True also when the folder exists already.
    static bool makeFolders(const std::string& path);

    // Whether the name stays inside the folder that it is taken relative to.
    static bool staysInside(std::string_view name);

  private:
    std::string mPackage = "./", mWritable = "./";
    std::vector<std::string> mFolders;
};

}  // namespace game
