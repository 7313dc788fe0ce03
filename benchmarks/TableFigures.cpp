/*
 * Two benchmarks share one made-up table of 20'000 rows and 40 columns. encodedTable() writes it
 * as tab-separated text in Base64, and WideRow, a row type put together at compile time from one
 * base class for each column, receives it through loadTable(). The first figure divides the
 * processor time of loading by that of merely cutting the text into cells; the second counts
 * allocations per row. Both make the text before their loop and decode it anew inside.
 */
#include <array>
#include <utility>

#include "benchmarks/Figure.h"
#include "core/Table.h"
#include "engine/system/Base64.h"

namespace game {
namespace {

// As large as the largest table of a game of this kind.
constexpr int kRows = 20'000, kColumns = 40;

// Numbers, decimals and texts, as many tables mix them.
template <int column>
struct Field {
    using Value = std::conditional_t<column % 4 == 3, std::string, std::conditional_t<column % 4 == 2, float, int>>;
    // Every base of WideRow calls its member `value`, so only the qualified name
    // Field<columns>::value tells them apart.
    Value value{};
};
template <int... columns>
struct WideRow : Field<columns>... {
    static auto captions() { return std::array{"column" + std::to_string(columns)...}; }
    static auto load(const TableText& table) {
        static const auto kCaptions = captions();
        // The captions are static like the columns, so that the pointers from c_str() stay valid
        // as long as the column list.
        static const Column<WideRow> kWideColumns[] = {{kCaptions[columns].c_str(), &Field<columns>::value}...};
        return loadTable(table, kWideColumns);
    }
};
// Declared only for decltype: it turns the sequence 0 to 39 into WideRow<0, ..., 39>.
template <int... columns>
WideRow<columns...> wideRow(std::integer_sequence<int, columns...>);
using Wide = decltype(wideRow(std::make_integer_sequence<int, kColumns>()));

std::string encodedTable() {
    std::string text = "comment\n";
    for (const auto& caption : Wide::captions()) text += caption + '\t';
    for (int row = 0; row < kRows; ++row) {
        // The line break comes before the row, so that the text doesn't end in an empty line. The
        // ids run from 10000 to 29999 without a duplicate.
        text += "\r\n" + std::to_string(10'000 + row);
        for (int column = 1; column < kColumns; ++column) {
            // In row 1, column 1 gets "2648", column 2 "0.2377" and column 3 "ic_2106.png".
            const std::string number = std::to_string((row * 7919 + column * 104'729) % 5000);
            text += '\t';
            text += column % 4 == 3 ? "ic_" + number + ".png" : column % 4 == 2 ? "0." + number : number;
        }
    }
    return encodeBase64(text);
}

auto split(const TableText& table) {
    // The cells are views and own no text. In the figure below the table is a temporary, so only
    // the vector's address is used afterwards.
    std::vector<std::string_view> cells;
    cells.reserve(kRows * kColumns);
    for (std::string_view line : table.rows()) {
        while (!line.empty()) cells.push_back(takePiece(line, '\t'));
    }
    return cells;
}

const Figure largestTable("loading the largest table, against decoding and splitting its text", Goal{2, "times"},
                          [](benchmark::State& state) {
                              const std::string encoded = encodedTable();
                              double splitting = 0, loading = 0;
                              for (auto _ : state) {
                                  const double start = workedSeconds();
                                  const auto cells = split(TableText::parse(*decodeBase64(encoded)));
                                  const double middle = workedSeconds();
                                  const auto rows = Wide::load(TableText::parse(*decodeBase64(encoded)));
                                  loading += workedSeconds() - middle;
                                  splitting += middle - start;
                                  benchmark::DoNotOptimize(cells.data());
                                  benchmark::DoNotOptimize(rows.size());
                              }
                              // The sums of all iterations are divided: 30 ms of loading against
                              // 20 ms of splitting give 1.5.
                              state.counters["times"] = loading / splitting;
                          });

const Figure tableMemory("memory taken for a row of 40 cells", Goal{1, "allocations"}, [](benchmark::State& state) {
    const std::string encoded = encodedTable();
    // Read after the text is made, so that building it doesn't count. Decoding and parsing do.
    const long before = allocations();
    for (auto _ : state) Wide::load(TableText::parse(*decodeBase64(encoded)));
    state.counters["allocations"] =
        static_cast<double>(allocations() - before) / static_cast<double>(state.iterations()) / kRows;
});

}  // namespace
}  // namespace game
