#pragma once

#include <map>
#include <string>
#include <string_view>

namespace game {

// Whole numbers that outlive the program. A change counts at once, but is kept for the next start only by save().
class UserDefaults {
  public:
    static UserDefaults& shared();

    int getInteger(std::string_view key, int fallback = 0) const;
    void setInteger(std::string_view key, int value) { mNumbers[std::string(key)] = value; }
    bool save() const;
    // Reads what was last saved in the app's writable folder.
    void load();

  private:
    std::map<std::string, int, std::less<>> mNumbers;
};

}  // namespace game
