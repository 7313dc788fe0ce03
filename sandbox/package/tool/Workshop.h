#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Where the game looks for its pictures, sounds and tables, below the package's root.
inline const std::string kGameFolder = "generate_data/1280x720/VN/";

// One line of a list: a name, and the words that say how its file is made.
struct Recipe {
    std::string where;  // "file:line", for messages
    std::string name;
    std::vector<std::string> words;  // a quoted text keeps its first quote
    // The words of the lines that follow with "+" in place of a name: what comes on top.
    std::vector<std::vector<std::string>> parts;

    // Ends the run with this recipe's place and the message.
    [[noreturn]] void fail(std::string_view message) const;
    // All that decides the result. The workshop compares it with that of the last run.
    std::string text() const;
};

// The recipes of a list. "#" starts a comment line. "{a,b}" and "{1..9}" in a name stand for one recipe each; "{}" in
// the words for what the name got.
std::vector<Recipe> readRecipes(const std::string& path);

std::string readFile(const std::string& path);

// The files below a folder whose names end so, sorted, relative to it and without the ending.
std::vector<std::string> listsBelow(const std::string& folder, std::string_view ending);

// Makes the package's files: only those whose recipe changed since the last run, several at a time.
class Workshop {
  public:
    explicit Workshop(std::string package) : mPackage(std::move(package)) {}

    // The recipe is all that decides the file's bytes.
    void add(const std::string& file, const Recipe& from, const std::string& recipe, std::function<std::string()> make);
    // Also removes what no list names any more. False when something could not be made; a message tells what.
    bool make();

  private:
    struct Job {
        std::string where;
        size_t recipe;
        std::function<std::string()> make;
    };
    std::string mPackage;
    std::map<std::string, Job> mJobs;
};

}  // namespace game
