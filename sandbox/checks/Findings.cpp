/*
 * Collects reports in a set, under a lock, and hands them out without the tolerated ones. The
 * constructor installs a watcher that feeds add(), and the destructor removes it because it holds
 * `this`.
 */
#include "sandbox/checks/Findings.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/base/Missing.h"
#include "sandbox/server/Server.h"

namespace game {

namespace {

std::set<std::string> toleratedWords;

// "packet 13" is no part of "packet 13005".
bool hasWords(std::string_view finding, std::string_view words) {
    const auto isInWord = [=](std::size_t at) {
        return at < finding.size() && std::isalnum(static_cast<unsigned char>(finding[at])) != 0;
    };
    if (words.empty()) return true;
    // The search goes on after a match inside a word: in "packet 13005, packet 13" the words
    // "packet 13" fail at the first place and hold at the second.
    for (std::size_t at = finding.find(words); at != finding.npos; at = finding.find(words, at + 1)) {
        const bool beginsInWord = at > 0 && isInWord(at - 1);
        if (!beginsInWord && !isInWord(at + words.size())) return true;
    }
    return false;
}

}  // namespace

void tolerate(std::string_view words) {
    toleratedWords.emplace(words);
}

Findings::Findings() {
    // Each new Findings starts with nothing tolerated, so tolerate() has to be called after it is
    // made.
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
    // The exchange empties the set, so tolerated findings are dropped for good, too.
    for (const auto& finding : std::exchange(mFound, {})) {
        const auto isMeant = [&](const std::string& words) { return hasWords(finding, words); };
        if (std::ranges::none_of(toleratedWords, isMeant)) faults.push_back(finding);
    }
    return faults;
}

}  // namespace game
