#pragma once

#include <atomic>
#include <mutex>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// The test or gallery page means the findings that contain these words as whole ones, whenever they are made:
//   tolerate("no_such_picture.png");
//   tolerate("packet 7002");
void tolerate(std::string_view words);
inline constexpr std::string_view kAnyFinding;

// What goes wrong while it lives, although the game goes on: all that is reported as missing, and what is added. One
// at a time.
class Findings {
  public:
    Findings();
    ~Findings();

    void add(std::string finding);
    // Those since the last time that are not tolerated, each once.
    std::vector<std::string> take();

    // Whether a request that the stand-in servers do not know is one.
    std::atomic<bool> wantsAnswers = false;

  private:
    std::mutex mLock;
    std::set<std::string> mFound;
};

}  // namespace game
