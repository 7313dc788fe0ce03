/*
 * Loads the activities that a guild can start, pairing column names with fields; useTime fills
 * canUseTimes, and des the key in discription.
 */
#include "guild/management/BuffActivityConfig.h"

namespace game {

Table<BuffActivityConfig> BuffActivityConfig::loadFromFile(const TableText& table) {
    using Row = BuffActivityConfig;
    const Column<Row> columns[] = {
        {"sid", &Row::sid},           {"icon", &Row::icon},           {"des", &Row::discription},
        {"duration", &Row::duration}, {"useTime", &Row::canUseTimes}, {"needWealth", &Row::needWealth}};
    return loadTable(table, columns);
}

}  // namespace game
