#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "core/Table.h"
#include "items/model/AttributeNames.h"

namespace game {

// The columns of the eleven attributes, for a row that is derived from them or that has them as a member.
template <class Row = Attributes, class Part = std::identity>
std::vector<Column<Row>> attributeColumns(Part part = {}) {
    std::vector<Column<Row>> columns;
    for (const AttributeName& name : kAttributeNames) {
        columns.emplace_back(name.caption, [part, value = name.value](Row& row, std::string_view cell) {
            std::invoke(part, row).*value = toInt(cell);
        });
    }
    return columns;
}

// For a member that keeps its initial value where the table says nothing.
//   {"nextSkillSid", unlessEmpty(&Skill::next)}
template <class Value, class Row>
auto unlessEmpty(Value Row::*member) {
    return [member](Row& row, std::string_view cell) {
        if (!cell.empty()) readCell(cell, row.*member);
    };
}

}  // namespace game
