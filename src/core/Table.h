#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "core/Log.h"
#include "core/Strings.h"
#include "core/TableText.h"

namespace game {

// How a cell becomes a value. A type of its own gets a readCell beside it.
template <std::integral Number>
void readCell(std::string_view cell, Number& value) {
    value = static_cast<Number>(toInt(cell));
}
inline void readCell(std::string_view cell, float& value) {
    value = toFloat(cell);
}
inline void readCell(std::string_view cell, bool& value) {
    value = toBool(cell);
}
inline void readCell(std::string_view cell, std::string& value) {
    value = cell;
}

// For columns in which "true" is written in another way.
inline bool isOne(std::string_view cell) {
    return toInt(cell) == 1;
}
inline bool isNotZero(std::string_view cell) {
    return toInt(cell) != 0;
}
inline bool isYes(std::string_view cell) {
    return cell == "YES";
}

namespace detail {

template <class Item>
void appendCell(std::string_view cell, std::vector<Item>& items) {
    constexpr bool isNumber = std::integral<Item>;
    if constexpr (isNumber || std::same_as<Item, std::string>) {
        while (!cell.empty()) {
            Item item{};
            readCell(takePiece(cell, ';'), item);
            if constexpr (isNumber) {
                if (item > 0) items.push_back(item);
            } else {
                if (!item.empty()) items.push_back(std::move(item));
            }
        }
    } else {
        readCell(cell, items.emplace_back());
    }
}

template <class Item>
Item& entryOf(std::vector<Item>& items, std::size_t entry) {
    if (items.size() <= entry) items.resize(entry + 1);
    return items[entry];
}

}  // namespace detail

struct ColumnPlace {
    ColumnPlace(const char* caption) : caption(caption) {}
    ColumnPlace(int position) : position(position) {}

    bool isNumbered() const { return caption.find('#') != std::string_view::npos; }

    std::string_view caption;
    int position = -1;
    bool countsFromOne = false;
};

// Numbered columns whose number is their place in the vector, from 1 on; one that is missing shifts nothing.
inline ColumnPlace fromOne(const char* caption) {
    ColumnPlace place(caption);
    place.countsFromOne = true;
    return place;
}

// What does not depend on the row's type is compiled once, not for each of some hundred kinds of rows.
namespace detail {

struct AnyColumn {
    // The entry is the place in the vector that a numbered column fills.
    using Read = std::function<void(void* row, std::size_t entry, std::string_view cell)>;

    AnyColumn(ColumnPlace place, Read read);
    AnyColumn(const AnyColumn&);
    ~AnyColumn();

    ColumnPlace place;
    bool takesAll = false;
    Read read;
};

class AnyRowReader {
  public:
    // Turns the row into that base class of it whose member the column fills.
    using ToOwner = void* (*)(void* row);

    AnyRowReader();
    AnyRowReader(const AnyRowReader&);
    ~AnyRowReader();

    void add(const TableText& table, const AnyColumn& column, ToOwner toOwner);
    void read(std::string_view line, void* row) const;

  private:
    struct Cell;

    std::vector<Cell> mCells;  // by their positions
};

template <class Key>
struct KeyCell {
    Key key{};
};

}  // namespace detail

// A column of a table and the member of the row that it fills:
//   {"sid", &Bomb::sid}              the first column of this caption
//   {2, &Event::stage}               the third column, whatever its caption
//   {"name", &Buff::name, text}      the cell goes through a function: text, isOne, isYes ...
//   {"Hard", addHard}                a function of the row and the cell does what it likes
//   {"awardId", &Gift::awards}       a vector takes every column of this caption and splits the cells at ";"; it leaves
//                                    out empty pieces and numbers below 1, which stand for nothing
//   {"price", &Goods::prices}        a vector of another type takes one value from each column
//   {"icon#", &Goods::icons}         a vector takes the numbered columns: "icon" if there is one, then those from
//                                    "icon0", "icon1" or "icon2" on up to the first gap
//   {"anim#Name", &Monster::animations, &Animation::name}    the same for one member of a vector's values
//   {fromOne("icon#"), &Goods::icons}                        "icon1" is the first, whatever other columns there are
template <class Row>
class Column : public detail::AnyColumn {
  public:
    template <class Value, class Owner>
    Column(ColumnPlace place, Value Owner::*member)
        : AnyColumn(place,
                    [member](void* row, std::size_t, std::string_view cell) { readCell(cell, rowAt(row).*member); }) {}

    template <class Item, class Owner>
    Column(ColumnPlace place, std::vector<Item> Owner::*member)
        : AnyColumn(place,
                    [member, isNumbered = place.isNumbered()](void* row, std::size_t entry, std::string_view cell) {
                        auto& items = rowAt(row).*member;
                        isNumbered ? readCell(cell, detail::entryOf(items, entry)) : detail::appendCell(cell, items);
                    }) {
        takesAll = true;
    }

    template <class Item, class Owner, class Value>
    Column(ColumnPlace place, std::vector<Item> Owner::*member, Value Item::*part)
        : AnyColumn(place, [member, part](void* row, std::size_t entry, std::string_view cell) {
              readCell(cell, detail::entryOf(rowAt(row).*member, entry).*part);
          }) {}

    template <class Value, class Owner, std::invocable<std::string_view> Convert>
    Column(ColumnPlace place, Value Owner::*member, Convert convert)
        : AnyColumn(place, [member, convert](void* row, std::size_t, std::string_view cell) {
              rowAt(row).*member = convert(cell);
          }) {}

    template <std::invocable<Row&, std::string_view> Action>
    Column(ColumnPlace place, Action action)
        : AnyColumn(place, [action](void* row, std::size_t, std::string_view cell) { action(rowAt(row), cell); }) {}

  private:
    static Row& rowAt(void* row) { return *static_cast<Row*>(row); }
};

// Fills rows from the lines of one table. A missing cell reads like an empty one: 0, false or "".
template <class Row>
class RowReader {
  public:
    // Each set of columns belongs to the row's class or to a base of it.
    template <class... Sets>
    explicit RowReader(const TableText& table, const Sets&... sets) {
        (add(table, sets), ...);
    }

    void read(std::string_view line, Row& row) const { mReader.read(line, &row); }

  private:
    void add(const TableText& table, const auto& set) {
        for (const auto& column : set) addColumn(table, column);
    }
    template <class Owner>
    void addColumn(const TableText& table, const Column<Owner>& column) {
        mReader.add(table, column, [](void* row) -> void* {
            Owner* owner = static_cast<Row*>(row);
            return owner;
        });
    }

    detail::AnyRowReader mReader;
};

// All rows in the order of the file.
template <class Row, std::size_t Count, class... MoreSets>
std::vector<Row> loadRows(const TableText& table, const Column<Row> (&columns)[Count], const MoreSets&... more) {
    const RowReader<Row> reader(table, columns, more...);
    std::vector<Row> rows(table.rows().size());
    for (std::size_t i = 0; i < rows.size(); ++i) reader.read(table.rows()[i], rows[i]);
    return rows;
}

// Which of several rows with the same key is kept. It stands in the place of the first of them.
enum class SameKey { laterWins, earlierWins };

// Rows by their key, the first column that is named; the key of text tables is a std::string. Walking it keeps the
// order of the file.
//   const Table<Bomb> bombs = loadTable("BombInfo.bin", kBombColumns);
//   playEffect(bombs[sid].shootSound);
template <class Row, class Key = int>
class Table {
  public:
    using AskedKey = std::conditional_t<std::same_as<Key, std::string>, std::string_view, Key>;

    Table() = default;
    template <class... MoreSets>
    Table(const TableText& text, SameKey sameKey, std::span<const Column<Row>> columns, const MoreSets&... more)
        : mName(text.name()) {
        const RowReader<Row> reader(text, columns, more...);
        const Column<KeyCell> keyColumn[] = {{columns.front().place, &KeyCell::key}};
        const RowReader<KeyCell> keyReader(text, keyColumn);
        mRows.reserve(text.rows().size());
        mPlaces.reserve(text.rows().size());
        for (const auto line : text.rows()) {
            KeyCell cell;
            keyReader.read(line, cell);
            const auto [known, isNew] = mPlaces.try_emplace(std::move(cell.key), mRows.size());
            if (!isNew && sameKey == SameKey::earlierWins) continue;
            Row& row = isNew ? mRows.emplace_back() : mRows[known->second] = Row();
            reader.read(line, row);
        }
    }

    // The row, or null.
    const Row* find(AskedKey key) const {
        const auto found = mPlaces.find(key);
        return found == mPlaces.end() ? nullptr : &mRows[found->second];
    }
    // The row, or one with the initial values of its members; the log tells that it is missing.
    const Row& operator[](AskedKey key) const {
        static const Row neutral{};
        if (const Row* row = find(key)) return *row;
        gameLog.debug("{} has no row {}", mName, key);
        return neutral;
    }

    auto begin() const { return mRows.begin(); }
    auto end() const { return mRows.end(); }
    std::size_t size() const { return mRows.size(); }
    bool empty() const { return mRows.empty(); }

  private:
    using KeyCell = detail::KeyCell<Key>;
    using Places = std::conditional_t<std::same_as<Key, std::string>, StringMap<std::size_t>,
                                      std::unordered_map<Key, std::size_t>>;

    std::string mName;
    std::vector<Row> mRows;
    Places mPlaces;
};

template <class Key = int, class Row, std::size_t Count, class... MoreSets>
Table<Row, Key> loadTable(const TableText& text, const Column<Row> (&columns)[Count], const MoreSets&... more) {
    return Table<Row, Key>(text, SameKey::laterWins, columns, more...);
}
template <class Key = int, class Row, std::size_t Count, class... MoreSets>
Table<Row, Key> loadTable(const TableText& text, SameKey sameKey, const Column<Row> (&columns)[Count],
                          const MoreSets&... more) {
    return Table<Row, Key>(text, sameKey, columns, more...);
}

}  // namespace game
