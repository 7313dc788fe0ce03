#include "sandbox/checks/Findings.h"

#include <fmt/core.h>

#include <algorithm>
#include <utility>

#include "engine/base/Missing.h"
#include "sandbox/server/Server.h"

namespace game {

namespace {

std::set<std::string> toleratedWords;

}  // namespace

void tolerate(std::string_view words) {
    toleratedWords.emplace(words);
}

Findings::Findings() {
    toleratedWords.clear();
    watchMissing([this](std::string_view kind, std::string_view name) {
        if (kind != Server::kUnknownRequest || wantsAnswers) add(fmt::format("no {} {}", kind, name));
    });
}

Findings::~Findings() {
    watchMissing({});
}

void Findings::add(std::string finding) {
    const std::lock_guard lock(mLock);
    mFound.insert(std::move(finding));
}

std::vector<std::string> Findings::take() {
    const std::lock_guard lock(mLock);
    std::vector<std::string> faults;
    for (const auto& finding : std::exchange(mFound, {})) {
        const auto isMeant = [&](const std::string& words) { return finding.find(words) != std::string::npos; };
        if (std::ranges::none_of(toleratedWords, isMeant)) faults.push_back(finding);
    }
    return faults;
}

}  // namespace game
