#pragma once

#include <atomic>
#include <mutex>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// The test or gallery page expects findings with these words, before or after this call. Only whole words count:
//   tolerate("no_such_picture.png");
//   tolerate("packet 7002");
void tolerate(std::string_view words);
inline constexpr std::string_view kAnyFinding;

// Collects what goes wrong although the game goes on: everything that is reported as missing, and what is added. Only
// one may exist at a time.
class Findings {
  public:
    Findings();
    ~Findings();

    void add(std::string finding);
    // The findings since the last call, each once, without those that are tolerated.
    std::vector<std::string> take();

    // Whether a request that the local servers do not know is a finding.
    std::atomic<bool> wantsAnswers = false;

  private:
    std::mutex mLock;
    std::set<std::string> mFound;
};

}  // namespace game
