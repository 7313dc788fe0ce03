#pragma once

#include <fmt/core.h>

#include <functional>
#include <string>
#include <string_view>

namespace game {

enum class LogLevel { debug, error };

// Writes log lines under one tag, from any thread.
//   engineLog.error("cannot read {}", name);
class Logger {
  public:
    constexpr explicit Logger(const char* tag) : mTag(tag) {}

    template <class... Args>
    void debug(fmt::format_string<Args...> format, Args&&... args) const {
        write(LogLevel::debug, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    void error(fmt::format_string<Args...> format, Args&&... args) const {
        write(LogLevel::error, fmt::format(format, std::forward<Args>(args)...));
    }
    void write(LogLevel level, std::string_view line) const;

  private:
    const char* mTag;
};

inline constexpr Logger engineLog{"engine"};

// Gets all log lines in place of Android's log or, elsewhere, the standard error stream; an empty one brings these
// back. It is called under a lock, on the thread that logs.
using LogSink = std::function<void(LogLevel, std::string_view tag, std::string_view line)>;
void setLogSink(LogSink sink);
// A line as the log shows it: "E engine: cannot read a.png"
std::string logEntry(LogLevel level, std::string_view tag, std::string_view line);

}  // namespace game
