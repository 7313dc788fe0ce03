/*
 * Opens the file and then hands the log to it through a sink; if opening fails, no sink is set and
 * stderr gets a message.
 */
#include "sandbox/LogFile.h"

#include <fmt/core.h>

#include <string>

#include "engine/base/Log.h"
#include "sandbox/SamplePackage.h"

namespace game {

LogFile::LogFile(std::string_view name) {
    const std::string path = besideProgram(name);
    mFile.open(path);
    if (!mFile) {
        fmt::print(stderr, "The log cannot be written to {}\n", path);
        return;
    }
    setLogSink([this](LogLevel level, std::string_view tag, std::string_view line) {
        const std::string entry = logEntry(level, tag, line);
        mFile << entry << std::endl;  // at once: the last lines before a crash matter most
        if (level == LogLevel::error) fmt::print(stderr, "{}\n", entry);
    });
}

LogFile::~LogFile() {
    // The sink holds `this`, so it is taken away before mFile is destroyed.
    setLogSink({});
}

}  // namespace game
