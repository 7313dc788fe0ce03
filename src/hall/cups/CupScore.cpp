/*
 * Reads a cup's statistics from a packet and shows them in 13 labels. The labels are told apart by
 * their order alone: the constructor creates them from the given lines, and show() fills them in
 * the same order, so the two have to change together.
 */
#include "hall/cups/CupScore.h"

#include <fmt/core.h>

#include "hall/rankings/RankingParts.h"

namespace game {

CupScore CupScore::read(PackageUnit& in) {
    return {in.readInt(),
            {in.readInt(), in.readInt()},
            {in.readInt(), in.readInt()},
            {in.readInt(), in.readInt(), in.readInt()},
            {in.readInt(), in.readInt()}};
}

ColumnLabel& addCardLine(Node& card, const CardLine& line, Point anchor) {
    return card.add(make<ColumnLabel>("", line.width, TextStyle{.size = 18, .color = line.color}),
                    {.at = line.at, .anchor = anchor});
}

CupScoreLabels::CupScoreLabels(std::span<const CardLine, 13> lines) {
    for (const CardLine& line : lines) mLabels.push_back(&addCardLine(*this, line));
}

void CupScoreLabels::show(const CupScore& score) {
    // The first block fills labels 0 to 5, the second 6 to 12.
    auto label = mLabels.begin();
    const auto showNext = [&label](const std::string& line) { (*label++)->show(line); };
    const auto showBlock = [&showNext](std::span<const int> numbers, CupScore::Fights fights) {
        for (const int number : numbers) showNext(std::to_string(number));
        // Added in 64 bits, so that two large counts cannot overflow.
        const std::int64_t all = std::int64_t{fights.wins} + fights.losses;
        showNext(std::to_string(fights.wins));
        showNext(std::to_string(fights.losses));
        // 3 wins and 1 loss give 75.00%; without fights the rate is 0.00% instead of a division by
        // zero.
        showNext(fmt::format("{:.2f}%", all > 0 ? 100.0 * fights.wins / static_cast<double>(all) : 0.0));
        showNext(std::to_string(all));
    };
    showBlock(score.first, score.firstFights);
    showBlock(score.second, score.secondFights);
}

void CupScoreLabels::showEverywhere(std::string_view text) {
    for (ColumnLabel* label : mLabels) label->show(text);
}

void CupScoreLabels::showRankName(std::string_view name) {
    // The second block begins at label 6, so 7 is its middle number. show() writes there too, so
    // call it first.
    constexpr std::size_t kRankLabel = 7;
    mLabels[kRankLabel]->show(name);
}

}  // namespace game
