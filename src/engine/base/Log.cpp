/*
 * Sends each log line to the sink that has been set or, without one, to the system's log. One lock
 * covers both writing and changing the sink, so lines from several threads come one after another.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

#include "engine/base/NeverDestroyed.h"

#ifdef __ANDROID__
#include <android/log.h>
#endif

namespace game {

namespace {

std::mutex sinkLock;

LogSink& logSink() {
    static NeverDestroyed<LogSink> sink;
    return *sink;
}

void writeToSystem(LogLevel level, const char* tag, std::string_view line) {
#ifdef __ANDROID__
    __android_log_write(level == LogLevel::error ? ANDROID_LOG_ERROR : ANDROID_LOG_DEBUG, tag,
                        std::string(line).c_str());
#else
    fmt::print(stderr, "{}\n", logEntry(level, tag, line));
#endif
}

}  // namespace

void Logger::write(LogLevel level, std::string_view line) const {
    // The lock is held while the sink runs, so a sink must not log or call setLogSink() itself.
    const std::lock_guard lock(sinkLock);
    if (const auto& sink = logSink()) {
        sink(level, mTag, line);
    } else {
        writeToSystem(level, mTag, line);
    }
}

std::string logEntry(LogLevel level, std::string_view tag, std::string_view line) {
    return fmt::format("{} {}: {}", level == LogLevel::error ? 'E' : 'D', tag, line);
}

void setLogSink(LogSink sink) {
    const std::lock_guard lock(sinkLock);
    // An empty sink brings back the system's log.
    logSink() = std::move(sink);
}

}  // namespace game
