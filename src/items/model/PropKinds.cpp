/*
 * Adds the extra packet fields of a few item kinds, each read after the common part that Prop
 * reads, and the texts and values derived from them or from the row.
 */
#include "items/model/PropKinds.h"

#include "core/Texts.h"
#include "items/model/Amounts.h"
#include "items/model/AttributeNames.h"

namespace game {

bool MarkProp::readPropFromUnit(PackageUnit& in) {
    Prop::readPropFromUnit(in);
    mark = in.readString();
    return !in.isCut();
}

bool DynamicMoneyBox::readPropFromUnit(PackageUnit& in) {
    Prop::readPropFromUnit(in);
    amount = in.readInt();
    return !in.isCut();
}

std::string DynamicMoneyBox::description() const {
    // Tests whether an amount was read, not its value: an amount of 0 is filled in, while a
    // template keeps the raw description.
    return amount ? fill(row().description, {{"/d", *amount}}) : row().description;
}

Gem::Shown Gem::getShownAttribute() const {
    Shown shown;
    for (const AttributeName& name : kAttributeNames) {
        // Without a break, a later attribute replaces an earlier one. If none is above 0, the text
        // stays empty and the value 0.
        if (const int value = row().*name.value; value > 0) shown = {text(name.textKey), value};
    }
    return shown;
}

int Gem::capacity() const {
    return toAmount(combatWeight("GEM") * static_cast<double>(weigh(row())));
}

bool QuenchingProp::readPropFromUnit(PackageUnit& in) {
    Prop::readPropFromUnit(in);
    quenchExp = in.readInt();
    return !in.isCut();
}

}  // namespace game
