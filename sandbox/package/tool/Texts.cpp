/*
 * Hands the workshop one job for each table and each group of texts. Sources are read at once,
 * since their content doubles as the recipe that tells whether a result is still current. The jobs
 * keep their own copy of it and encode only when they are run.
 */
#include "sandbox/package/tool/Texts.h"

#include <sodium.h>

#include <map>
#include <sstream>

#include "sandbox/package/tool/Bytes.h"

namespace game {
namespace {

std::string base64(const std::string& bytes) {
    std::string text(sodium_base64_encoded_len(bytes.size(), sodium_base64_VARIANT_ORIGINAL), '\0');
    sodium_bin2base64(text.data(), text.size(), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(),
                      sodium_base64_VARIANT_ORIGINAL);
    // The length that sodium gives counts the closing zero, which must not get into the file.
    text.pop_back();  // the closing zero
    return text;
}

// The number of strings, the end of each, and the strings: keys and texts in turn.
std::string textResource(const std::string& list) {
    // Ends are running totals: a key "a" with the text "bc" gives the count 2, the ends 1 and 3,
    // and "abc".
    std::string ends, strings;
    int count = 0;
    const auto add = [&](std::string_view text) {
        strings += text;
        ends += int32Bytes(static_cast<int>(strings.size()));
        ++count;
    };
    std::istringstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        // A key without a text leaves both positions at npos: the whole line is then the key and
        // the text is empty.
        const size_t keyEnd = line.find_first_of(" \t"), start = line.find_first_not_of(" \t", keyEnd);
        std::string text = start == std::string::npos ? "" : line.substr(start);
        for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos;) text.replace(at, 2, "\n");
        // Blanks before a text are skipped above, so "\s" is the way to begin one with a blank.
        for (size_t at = 0; (at = text.find("\\s", at)) != std::string::npos;) text.replace(at, 2, " ");
        add(std::string_view(line).substr(0, keyEnd));
        add(text);
    }
    return int32Bytes(count) + ends + strings;
}

}  // namespace

void addTables(Workshop& workshop, const std::string& folder) {
    for (const auto& name : listsBelow(folder, ".tsv")) {
        const std::string path = folder + name + ".tsv", table = readFile(path);
        workshop.add(kGameFolder + "Config/" + name + ".bin", {path, name, {}}, table,
                     [table] { return base64(table); });
    }
    const std::string path = folder + "Version.txt", version = readFile(path);
    workshop.add(kGameFolder + "Config/Version.txt", {path, "Version.txt", {}}, version, [version] { return version; });
}

void addTexts(Workshop& workshop, const std::string& folder) {
    std::map<std::string, std::string> groups;
    for (const auto& list : listsBelow(folder, ".txt")) {
        // "a/x" and "a/y" both go to group "a", in sorted order. The added line end keeps a file's
        // last line apart from the next file's first.
        groups[list.substr(0, list.find('/'))] += readFile(folder + list + ".txt") + "\n";
    }
    for (const auto& [group, texts] : groups) {
        workshop.add(kGameFolder + "Config/" + group + ".VN", {folder + group, group, {}}, texts,
                     [texts = texts] { return textResource(texts); });
    }
}

}  // namespace game
