#pragma once

#include <fstream>
#include <string_view>

namespace game {

// While a LogFile exists, the log goes to a file beside the running program, and only errors reach the terminal, too.
class LogFile {
  public:
    explicit LogFile(std::string_view name);
    ~LogFile();

  private:
    std::ofstream mFile;
};

}  // namespace game
