/*
 * Reads lists of recipes and makes the package's files from the jobs that callers add. A list's
 * lines are split into words, joined with their "+" lines and then expanded into one recipe for
 * each choice in braces. Jobs gather in a map by file name, and make() compares their hashes with
 * the record of the last run, removes files without a job and lets several threads make what is
 * due. All adding has to come before make(), as the threads read the jobs through pointers into
 * that map.
 */
#include "sandbox/package/tool/Workshop.h"

#include <fmt/core.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>
#include <thread>

namespace game {
namespace {

namespace fs = std::filesystem;

// What a pair of braces stands for: a list of words, or the numbers from one to another.
std::vector<std::string> choices(const std::string& braces) {
    // "1..3" gives "1", "2" and "3", as stoi stops at the first dot. A range that runs backwards
    // gives nothing, so its recipe vanishes; bounds that are no numbers throw.
    std::vector<std::string> found;
    if (const auto dots = braces.find(".."); dots != std::string::npos) {
        const int last = std::stoi(braces.substr(dots + 2));
        for (int i = std::stoi(braces); i <= last; ++i) found.push_back(std::to_string(i));
        return found;
    }
    std::istringstream words(braces);
    for (std::string word; std::getline(words, word, ',');) found.push_back(word);
    // getline reports no empty word at the end, so it is added here: "a," gives "a" and "", and
    // empty braces give one empty choice.
    if (braces.empty() || braces.back() == ',') found.emplace_back();
    return found;
}

// Fills only the first "{}" of a word. With two pairs of braces in the name, the second choice
// goes to the next "{}" that is left.
void fillIn(std::vector<std::string>& words, const std::string& choice) {
    for (auto& word : words) {
        if (const auto at = word.find("{}"); at != std::string::npos) word.replace(at, 2, choice);
    }
}

// Replaces the first pair of braces and calls itself for the rest: "a{1,2}{x,y}" becomes a1x, a1y,
// a2x, a2y. A name without a complete pair ends the recursion.
void addExpanded(const Recipe& recipe, std::vector<Recipe>& to) {
    const auto open = recipe.name.find('{');
    const auto close = recipe.name.find('}', open);
    if (close == std::string::npos) {
        to.push_back(recipe);
        return;
    }
    for (const auto& choice : choices(recipe.name.substr(open + 1, close - open - 1))) {
        Recipe one = recipe;
        one.name.replace(open, close - open + 1, choice);
        fillIn(one.words, choice);
        for (auto& part : one.parts) fillIn(part, choice);
        addExpanded(one, to);
    }
}

std::vector<std::string> splitWords(const std::string& line) {
    std::vector<std::string> words;
    for (size_t at = 0; (at = line.find_first_not_of(" \t", at)) != std::string::npos;) {
        const bool quoted = line[at] == '"';
        // A quoted word runs to the next quote, blanks included, or to the end of the line if none
        // follows. The opening quote stays as a mark; the closing one is dropped.
        const size_t end = quoted ? line.find('"', at + 1) : line.find_first_of(" \t", at);
        words.push_back(line.substr(at, end == std::string::npos ? end : end - at));
        if (end == std::string::npos) break;
        at = end + (quoted ? 1 : 0);
    }
    return words;
}

void writeFile(const std::string& path, const std::string& bytes) {
    fs::create_directories(fs::path(path).parent_path());
    std::ofstream out(path, std::ios::binary);
    out.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Flushing here brings out a full disk as an error; the destructor would swallow it.
    if (!out.flush()) throw std::runtime_error("cannot write " + path);
}

}  // namespace

void Recipe::fail(std::string_view message) const {
    throw std::runtime_error(fmt::format("{}: {}: {}", where, name, message));
}

std::string Recipe::text() const {
    // The place in the list is left out, so moving a line does not make its file anew.
    std::string text = fmt::format("{} {}", name, fmt::join(words, " "));
    for (const auto& part : parts) text += fmt::format(" + {}", fmt::join(part, " "));
    return text;
}

std::vector<Recipe> readRecipes(const std::string& path) {
    std::vector<Recipe> named;
    std::istringstream lines(readFile(path));
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        auto words = splitWords(line);
        if (words.empty() || words[0][0] == '#') continue;
        const std::string name = words[0].substr(words[0][0] == '"' ? 1 : 0);
        words.erase(words.begin());
        if (name != "+") {
            named.push_back({fmt::format("{}:{}", path, number), name, std::move(words), {}});
        } else if (!named.empty()) {
            named.back().parts.push_back(std::move(words));
        }
    }
    std::vector<Recipe> recipes;
    // Expanding waits until all lines are read, so that the "+" lines are copied and filled in
    // too.
    for (const auto& recipe : named) addExpanded(recipe, recipes);
    return recipes;
}

std::string readFile(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    if (!in) throw std::runtime_error("cannot read " + path);
    return {std::istreambuf_iterator<char>(in), {}};
}

std::vector<std::string> listsBelow(const std::string& folder, std::string_view ending) {
    std::vector<std::string> found;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        std::string name = fs::relative(entry.path(), folder).string();
        if (entry.is_regular_file() && name.ends_with(ending)) {
            found.push_back(name.substr(0, name.size() - ending.size()));
        }
    }
    // Folders are walked in no fixed order; sorting keeps joined texts, and so their hashes, the
    // same from run to run.
    std::sort(found.begin(), found.end());
    return found;
}

void Workshop::add(const std::string& file, const Recipe& from, const std::string& recipe,
                   std::function<std::string()> make) {
    // try_emplace leaves the first job in place, so its origin is still there for the message.
    const auto [at, isNew] =
        mJobs.try_emplace(file, Job{from.where, std::hash<std::string>{}(recipe), std::move(make)});
    if (!isNew) from.fail("listed twice, first at " + at->second.where);
}

bool Workshop::make() {
    // The first line stands for this program: when it changes, everything is made anew.
    const std::string record = mPackage + "made.txt";
    const std::string program = std::to_string(std::hash<std::string>{}(readFile("/proc/self/exe")));
    std::map<std::string, size_t> made;
    if (fs::exists(record)) {
        std::istringstream lines(readFile(record));
        std::string madeBy;
        lines >> madeBy;
        size_t recipe = 0;
        // The name is the rest of the line after the number, so it may contain blanks.
        for (std::string file; lines >> recipe && std::getline(lines >> std::ws, file);) {
            // Files without a job go even if another build of the program made them, while their
            // hashes count only for the same build.
            if (!mJobs.contains(file)) fs::remove(mPackage + file);
            if (madeBy == program) made[file] = recipe;
        }
    }

    std::vector<std::pair<std::string, const Job*>> due;
    for (const auto& [file, job] : mJobs) {
        const auto before = made.find(file);
        if (before == made.end() || before->second != job.recipe || !fs::exists(mPackage + file)) {
            due.emplace_back(file, &job);
        }
    }
    // Gone until all is done: a run that stops midway leaves files that no record describes.
    fs::remove(record);
    // Each worker draws the next free index, so no file is made twice. The make functions run side
    // by side and must not change anything they share.
    std::atomic<size_t> next = 0;
    std::atomic<bool> allMade = true;
    const auto work = [&] {
        for (size_t i = next++; i < due.size(); i = next++) {
            // An exception that left a thread would end the program. Caught here, it costs one
            // file and the worker goes on.
            try {
                writeFile(mPackage + due[i].first, due[i].second->make());
            } catch (const std::exception& failure) {
                fmt::print(stderr, "{}\n", failure.what());
                allMade = false;
            }
        }
    };
    {
        // The threads are joined at the end of this block, before allMade is read.
        std::vector<std::jthread> workers(std::min<size_t>(std::thread::hardware_concurrency(), due.size()));
        for (auto& worker : workers) worker = std::jthread(work);
    }
    // Without a record the next run makes everything anew, also the files that went well.
    if (!allMade) return false;

    std::string list = program + "\n";
    for (const auto& [file, job] : mJobs) list += fmt::format("{} {}\n", job.recipe, file);
    writeFile(record, list);
    return true;
}

}  // namespace game
