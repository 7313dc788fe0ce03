#pragma once

#include <stdexcept>

#include "core/Texts.h"
#include "items/model/PackageProp.h"
#include "items/model/PropManage.h"
#include "sandbox/server/Reply.h"
#include "tests/support/TablesTest.h"

namespace game {

// For tests that write item tables of their own, before they ask for the first item.
class ItemsTest : public TablesTest {
  protected:
    // The fields with which the record of every item begins, except that of a pet.
    static Fields stack(int count = 1) { return {i8(0), i16(count), -1, i8(0)}; }
    static Fields equipmentRecord(const Fields& stone = i8(0), int shape = 0, const Fields& holes = i8(0),
                                  const Fields& bonus = i8(0)) {
        return {stack(), 0, stone, shape, i8(0), holes, bonus};
    }

    template <class Kind = Prop>
    static const Kind& item(int sid) {
        const Kind* found = PropManage::shared().find<Kind>(sid);
        if (!found) throw std::runtime_error("no such item: " + std::to_string(sid));
        return *found;
    }
    // Reads an item from its record. The test fails unless the record is read to its last byte.
    template <class Kind = Prop>
    static Ref<Kind> held(int sid, const Fields& record) {
        PackageUnit in(0, record.bytes);
        const Ref<Prop> read = readHeldProp(in, sid);
        if (!read) throw std::runtime_error("the record is not read");
        EXPECT_FALSE(in.hasMore());
        return &dynamic_cast<Kind&>(*read);
    }
};

}  // namespace game
