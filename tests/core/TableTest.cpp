/*
 * Checks how tab-separated text becomes rows of structs. TableText::parse splits the text, whose
 * first line is a comment and whose second names the columns, and a list of Column entries ties
 * captions to members. loadRows returns the rows as a list, loadTable keeps one for each key and
 * answers a missing key with a default row. The tests go from single cells to lists, repeated
 * keys, damaged text and encoded files.
 */
#include "core/Table.h"

#include "core/Folders.h"
#include "engine/system/Base64.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

struct Price {
    int value = 0, days = 0;

    bool operator==(const Price&) const = default;
};
// The loader finds this overload through the type of its argument, so it has to stay in the
// namespace of Price. The cell 100;7 gives value 100, and takePiece leaves the 7 for days.
void readCell(std::string_view cell, Price& price) {
    price.value = toInt(takePiece(cell, ';'));
    price.days = toInt(cell);
}

struct Motion {
    std::string name;
    int file = 0;
};

struct Thing {
    int sid = -1;
    std::int8_t level = 3;
    float scale = 1;
    bool isNew = false;
    std::string name = "nobody";
    std::vector<int> awards, rates;
    std::vector<Price> prices;
    std::vector<Motion> motions;
    int third = 0;
};

// The # stands for a number: rate_0 and rate_1 fill one list, move1Name and move1File the same
// motion. The 2 at the end picks a column by its position, counted from zero, whatever its caption
// is.
const Column<Thing> kThingColumns[] = {{"sid", &Thing::sid},
                                       {"level", &Thing::level},
                                       {"scale", &Thing::scale},
                                       {"new", &Thing::isNew, isYes},
                                       {"name", &Thing::name},
                                       {"award", &Thing::awards},
                                       {"rate_#", &Thing::rates},
                                       {"price", &Thing::prices},
                                       {"move#Name", &Thing::motions, &Motion::name},
                                       {"move#File", &Thing::motions, &Motion::file},
                                       {2, &Thing::third}};

// Puts the comment line in front that the parser skips; without it the captions would be lost.
TableText table(std::string captions, std::initializer_list<std::string_view> rows) {
    std::string text = "about this table\n" + captions;
    for (const auto row : rows) (text += '\n') += row;
    return TableText::parse(text);
}

TEST(TableTest, CellsFillTheMembersThatAreNamed) {
    // The row for 8 ends early and the column unknown has no member; neither disturbs the rest. A
    // number is read up to the first character that does not fit, so 4x is 4, while isYes accepts
    // YES but not 1.
    const auto things = loadTable(table("sid\tlevel\tscale\tnew\tname\tunknown",
                                        {"7\t12\t0.5\tYES\tHat\tx", "8\t\t\tNO", "9\t 4x\t-1.25e1\t1\ta b "}),
                                  kThingColumns);
    ASSERT_EQ(things.size(), 3u);
    EXPECT_EQ(things[7].level, 12);
    EXPECT_EQ(things[7].scale, 0.5f);
    EXPECT_TRUE(things[7].isNew);
    EXPECT_EQ(things[7].name, "Hat");
    // An empty or missing cell is 0, false or empty; only a missing row has the initial values.
    EXPECT_EQ(things[8].level, 0);
    EXPECT_EQ(things[8].scale, 0);
    EXPECT_EQ(things[8].name, "");
    EXPECT_EQ(things[9].level, 4);
    EXPECT_EQ(things[9].scale, -12.5f);
    EXPECT_FALSE(things[9].isNew);
    EXPECT_EQ(things[9].name, "a b ");
    EXPECT_EQ(things[10].level, 3);
    EXPECT_EQ(things[10].name, "nobody");
    // Asking for things[10] above did not add a row.
    EXPECT_FALSE(things.find(10));
}

TEST(TableTest, ListsComeFromRepeatedAndNumberedColumnsAndFromSplitCells) {
    const auto things =
        loadRows(table("price\taward\tsid\trate_0\trate_1\trate_3\taward\tprice\tmove1Name\tmove1File\tmove2Name",
                       {"100;7\t5;6;\t1\t10\t\t30\t0\t900;-1\twalk\t2\tdie", "\t\t2"}),
                 kThingColumns);
    ASSERT_EQ(things.size(), 2u);
    // Neither the semicolon at the end of 5;6; nor the 0 in the second award column adds an
    // element. The empty rate_1 does keep its place as 0.
    EXPECT_EQ(things[0].awards, (std::vector{5, 6}));
    EXPECT_EQ(things[0].rates, (std::vector{10, 0}));  // the numbers end at the first gap
    EXPECT_EQ(things[0].prices, (std::vector<Price>{{100, 7}, {900, -1}}));
    ASSERT_EQ(things[0].motions.size(), 2u);
    EXPECT_EQ(things[0].motions[0].name + things[0].motions[1].name, "walkdie");
    EXPECT_EQ(things[0].motions[0].file, 2);
    // Position 2 is the sid column here.
    EXPECT_EQ(things[0].third, 1);
    EXPECT_TRUE(things[1].awards.empty());
    // Both price columns add an element even though this row has no cells for them.
    EXPECT_EQ(things[1].prices.size(), 2u);

    // The numbers may start with a bare rate_, with 0 or with 1, and they set the order, not the
    // position in the line. A list that starts at 3 is empty.
    struct {
        const char* captions;
        std::vector<int> rates;
    } cases[] = {{"rate_\trate_2\trate_3", {1, 2, 3}}, {"rate_1\trate_0", {2, 1}}, {"rate_3\trate_4", {}}};
    for (const auto& row : cases) {
        EXPECT_EQ(loadRows(table(row.captions, {"1\t2\t3"}), kThingColumns)[0].rates, row.rates) << row.captions;
    }
}

TEST(TableTest, OneRowStaysForEachKeyWhereTheFirstStood) {
    const auto text = table("name\tlevel", {"b\t1", "a\t2", "b\t3"});
    const Column<Thing> columns[] = {{"name", &Thing::name}, {"level", &Thing::level}};
    // The rule decides whose values stay, 3 or 1 for b, but not the place: b remains before a
    // under both.
    for (const auto& [rule, level] : {std::pair(SameKey::laterWins, 3), std::pair(SameKey::earlierWins, 1)}) {
        const auto things = loadTable<std::string>(text, rule, columns);
        EXPECT_EQ(things["b"].level, level);
        std::string order;
        for (const auto& thing : things) order += thing.name;
        EXPECT_EQ(order, "ba");
    }
}

struct BigThing : Thing {
    int size = 0;
};

TEST(TableTest, ColumnsOfABaseServeItsDerivedRows) {
    const Column<BigThing> columns[] = {{"size", &BigThing::size}};
    // Two lists of columns fill one row: a pointer to a member of Thing also works on a BigThing.
    const auto things = loadRows(table("sid\tsize", {"4\t90"}), columns, kThingColumns);
    ASSERT_EQ(things.size(), 1u);
    EXPECT_EQ(things[0].sid, 4);
    EXPECT_EQ(things[0].size, 90);
}

TEST(TableTest, LinesEndInEitherWayAndEmptyOnesAreDropped) {
    const auto plain = loadTable(TableText::parse("x\nsid\tname\n1\ta\n2\tb"), kThingColumns);
    // Empty lines go before the lines are counted; otherwise the one in front would be taken for
    // the comment.
    const auto other = loadTable(TableText::parse("\r\nx\r\n\r\nsid\tname\r\n1\ta\r\n\n2\tb\r\n"), kThingColumns);
    for (const auto* things : {&plain, &other}) {
        ASSERT_EQ(things->size(), 2u);
        EXPECT_EQ((*things)[1].name + (*things)[2].name, "ab");
    }
}

TEST(TableTest, NonsenseInATableIsReadAsFarAsItGoes) {
    // A line of tabs is still a row, unlike an empty one. Two of the three oversized numbers end
    // on the same key, so two rows remain. The last text needs its length because of the zero byte
    // inside; 17 also takes in the zero that ends the literal.
    struct {
        std::string text;
        std::size_t rows;
    } cases[] = {{"", 0},
                 {"only a comment", 0},
                 {"\n\n\r\n", 0},
                 {"comment\nsid\tname", 0},
                 {"comment\n\t\t\nx\ty", 1},
                 {"comment\nsid\n" + std::string(100'000, '\t'), 1},
                 {"comment\nsid\n99999999999999999999999\n-4294967297\n1e999", 2},
                 {std::string("comment\nsid\n\0\n\xFF\xFE", 17), 1}};
    for (const auto& row : cases) {
        EXPECT_EQ(loadTable(TableText::parse(row.text), kThingColumns).size(), row.rows) << row.text.substr(0, 30);
    }
}

using PackagedTableTest = EngineTest;

TEST_F(PackagedTableTest, BinTablesAreEncodedAndMissingOnesEmpty) {
    const std::string config = folder() + std::string(kResourceTree) + "Config/";
    Files::makeFolders(config);
    // The whole table is encoded as one Base64 text, comment and captions included.
    Files::write(config + "Thing.bin", encodeBase64("comment\nsid\tname\n5\tcafé"));
    Files::write(config + "Damaged.bin", "no base64!");
    EXPECT_EQ(loadTable("Thing.bin", kThingColumns)[5].name, "café");
    EXPECT_TRUE(loadTable("Damaged.bin", kThingColumns).empty());
    EXPECT_TRUE(loadTable("Missing.bin", kThingColumns).empty());
}

}  // namespace
}  // namespace game
