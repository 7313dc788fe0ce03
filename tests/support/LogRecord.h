#pragma once

#include <mutex>
#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace game {

// Takes the log's lines from all threads, as long as this object lives.
class LogRecord {
  public:
    LogRecord() {
        setLogSink([this](LogLevel, std::string_view, std::string_view line) {
            const std::lock_guard held(mLock);
            mLines += line;
        });
    }
    ~LogRecord() { setLogSink({}); }

    std::string lines() const {
        const std::lock_guard held(mLock);
        return mLines;
    }
    bool tells(std::string_view words) const { return lines().find(words) != std::string::npos; }

  private:
    mutable std::mutex mLock;
    std::string mLines;
};

}  // namespace game
