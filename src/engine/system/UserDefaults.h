#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

// Whole numbers that outlive the program. Changes count at once, but are kept only by the next save().
class UserDefaults {
  public:
    static UserDefaults& shared();

    int getInteger(std::string_view key, int fallback = 0) const;
    void setInteger(std::string_view key, int value) { mNumbers[std::string(key)] = value; }
    bool save() const;
    // Takes what was saved last in the app's writable folder.
    void load();

  private:
    std::map<std::string, int, std::less<>> mNumbers;
};

}  // namespace game
