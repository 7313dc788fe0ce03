#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace game {

namespace {

std::mutex sinkLock;

LogSink& logSink() {
    static LogSink sink;
    return sink;
}

}  // namespace

void Logger::write(LogLevel level, std::string_view line) const {
    const std::lock_guard lock(sinkLock);
    if (const auto& sink = logSink()) {
        sink(level, mTag, line);
    } else {
        fmt::print(stderr, "{} {}: {}\n", level == LogLevel::error ? 'E' : 'D', mTag, line);
    }
}

void setLogSink(LogSink sink) {
    const std::lock_guard lock(sinkLock);
    logSink() = std::move(sink);
}

}  // namespace game
