/*
 * Pins the byte layout of packets in both directions. Expected bytes are spelled out with
 * wireBytes and compared with what SendablePack builds, then PackageUnit reads such bytes back
 * field by field, and PacketBuffer cuts whole packets out of a stream that arrives in pieces. A
 * packet is its length, a two-byte command and its fields, with high bytes first. Reading past the
 * end gives fixed values and marks the unit as cut.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "core/network/Framing.h"
#include "core/network/PackageUnit.h"
#include "core/network/PacketBuffer.h"
#include "core/network/SendablePack.h"

namespace game {
namespace {

// Built byte by byte, so zero bytes stay in the result; a string made from a plain literal would
// end at the first one.
std::string wireBytes(std::initializer_list<int> values) {
    std::string result;
    for (const int value : values) result += static_cast<char>(value);
    return result;
}

TEST(Packet, ARequestIsItsLengthItsNumbersAndItsFields) {
    const auto request = SendablePack(3004, 32).writeByte(7).writeShort(300).writeString("ab").packet();
    // 0x8A is the length 10 with the top bit set, and it does not count itself. 0x0BBC is 3004,
    // 0x0020 is 32, 0x012C is 300, and 0x83 announces two letters, as a text's length is sent plus
    // one.
    EXPECT_EQ(request, wireBytes({0x8A, 0x0B, 0xBC, 0x00, 0x20, 0x07, 0x01, 0x2C, 0x83, 0x61, 0x62}));
    EXPECT_EQ(SendablePack(3015).packet(), wireBytes({0x82, 0x0B, 0xC7}));
    // The extra one leaves room for a text that is absent: it is sent as 0x80, an empty one as
    // 0x81.
    EXPECT_EQ(SendablePack(1).writeString({}).writeString("").packet(), wireBytes({0x84, 0, 1, 0x80, 0x81}));
    EXPECT_EQ(SendablePack(1).writeInt(-2).writeShort(-2).writeByte(-2).packet(),
              wireBytes({0x89, 0, 1, 0xFF, 0xFF, 0xFF, 0xFE, 0xFF, 0xFE, 0xFE}));
}

TEST(Packet, TheWidthOfALengthFollowsItsValue) {
    // One byte holds lengths up to 127, two bytes up to 16383, four bytes the larger ones. So 126
    // letters send 127 as 0xFF, and 127 letters send 128 as 0x40 0x80.
    const struct {
        std::size_t text;  // the number of letters; the length that is sent is one more
        std::string prefix;
    } cases[] = {{0, wireBytes({0x81})},
                 {126, wireBytes({0xFF})},
                 {127, wireBytes({0x40, 0x80})},
                 {16382, wireBytes({0x7F, 0xFF})},
                 {16383, wireBytes({0x20, 0x00, 0x40, 0x00})}};
    for (const auto& row : cases) {
        const std::string text(row.text, 'x');
        const auto packet = SendablePack(1).writeString(text).packet();
        // Counted from the end, because the packet's own length in front changes its width with
        // the text too.
        EXPECT_EQ(packet.substr(packet.size() - row.text - row.prefix.size()), row.prefix + text) << row.text;
        EXPECT_EQ(PackageUnit(1, row.prefix + text).readString(), text) << row.text;
    }
}

TEST(Packet, FieldsAreReadInTheirOrderAndWithTheirSign) {
    // The same bytes are read once without and once with a sign: 0xFE is 254 and then -2, 0xFFFE
    // is 65534 and then -2. The length 0x40 0x02 is 2, so one letter follows.
    PackageUnit in(7002, wireBytes({0xFE, 0xFE, 0xFF, 0xFE, 0xFF, 0xFE, 0x80, 0, 0, 1, 0x80, 0x81, 0x40, 0x02, 'a'}));
    EXPECT_EQ(in.readByte(), 254);
    EXPECT_EQ(in.readSignedByte(), -2);
    EXPECT_EQ(in.readShort(), 65534);
    EXPECT_EQ(in.readSignedShort(), -2);
    EXPECT_EQ(in.readInt(), -0x7FFFFFFF);
    EXPECT_EQ(in.readString(), "");  // an absent text
    EXPECT_EQ(in.readString(), "");
    EXPECT_EQ(in.readString(), "a");  // a wider length than needed
    EXPECT_FALSE(in.hasMore());
    EXPECT_FALSE(in.isCut());
    in.rewind();
    EXPECT_EQ(in.readByte(), 254);
}

TEST(Packet, WhatIsMissingReadsAsAllOnesAndNothingBehindTheEndIsTouched) {
    PackageUnit in(1, wireBytes({1, 2, 3}));
    // Three bytes make no int, and the failed read consumes none of them: the short after it still
    // starts at the first byte.
    EXPECT_EQ(in.readInt(), -1);
    EXPECT_TRUE(in.isCut());
    EXPECT_EQ(in.readShort(), 0x0102);
    EXPECT_EQ(in.readString(), "");  // no length begins with the byte 3
    EXPECT_EQ(in.readByte(), 3);
    EXPECT_EQ(in.readByte(), 255);
    EXPECT_EQ(in.readShort(), 65535);
    EXPECT_EQ(in.readSignedShort(), -1);
    EXPECT_EQ(in.readString(), "");

    // A length that promises too much gives the letters that are there: 0x85 announces four, but
    // two follow. A lone 0x40 lacks the second byte of its length and gives none.
    const struct {
        std::string body, text;
    } cases[] = {
        {wireBytes({0x85, 'a', 'b'}), "ab"}, {wireBytes({0x3F, 0xFF, 0xFF, 0xFF, 'a'}), "a"}, {wireBytes({0x40}), ""}};
    for (const auto& row : cases) {
        PackageUnit cut(1, row.body);
        EXPECT_EQ(cut.readString(), row.text);
        EXPECT_TRUE(cut.isCut());
    }
}

TEST(Packet, AListEndsWithThePacketWhateverItsCountSays) {
    const auto pair = [](PackageUnit& in) {
        // Read into a variable first, because C++ leaves the order in which function arguments are
        // evaluated open and the short might be read before the byte.
        const int first = in.readByte();
        return std::pair(first, in.readShort());
    };
    const auto body = wireBytes({1, 0, 2, 3, 0, 4, 5});
    PackageUnit whole(1, body), cut(1, body);
    EXPECT_EQ(readList(whole, 1, pair), (std::vector{std::pair(1, 2)}));
    EXPECT_EQ(whole.readByte(), 3);
    // The third pair would start with the 5 and lack its short, so it is dropped instead of being
    // filled with 65535.
    EXPECT_EQ(readList(cut, 0x7FFFFFFF, pair), (std::vector{std::pair(1, 2), std::pair(3, 4)}));
    PackageUnit numbers(1, body);
    EXPECT_EQ(readList(numbers, 2, &PackageUnit::readByte), (std::vector{1, 0}));
    EXPECT_TRUE(readList(numbers, -1, &PackageUnit::readByte).empty());
    // The list ends at the two bytes that make no whole number, although its count promises two billion.
    PackageUnit pairs(1, wireBytes({0, 0, 0, 7, 0, 0, 0, 9, 0, 1}));
    EXPECT_EQ(readNumbers(pairs, 0x7FFFFFFF, &PackageUnit::readInt), (std::map<int, int>{{7, 9}}));
}

// Plays the part of the socket: bytes are written into the free room first and then reported with
// added(). A failed ASSERT leaves only this helper, not the test that called it.
void arriveIn(PacketBuffer& buffer, std::string_view piece) {
    const auto room = buffer.room();
    ASSERT_LE(piece.size(), room.size());
    std::copy(piece.begin(), piece.end(), room.begin());
    buffer.added(piece.size());
}

TEST(PacketBuffer, APacketIsCutOnceItHasArrivedCompletely) {
    PacketBuffer buffer;
    // With 200 letters the packet's length takes two bytes itself, so the loop also covers a
    // length of which just half has arrived.
    const std::string packet = SendablePack(7002).writeString(std::string(200, 'x')).packet();
    for (const char byte : packet) {
        EXPECT_FALSE(buffer.cut());
        arriveIn(buffer, {&byte, 1});
    }
    auto unit = buffer.cut();
    ASSERT_TRUE(unit);
    EXPECT_EQ(unit->command, 7002);
    EXPECT_EQ(unit->readString(), std::string(200, 'x'));
    EXPECT_FALSE(buffer.cut());
    EXPECT_FALSE(buffer.isBroken());
}

TEST(PacketBuffer, TheLargestPacketThatFitsIsNotYetTooLarge) {
    const std::string packet = SendablePack(1).packet();
    for (const std::size_t excess : {0, 1}) {
        PacketBuffer buffer;
        std::string large;
        // Only the length is sent at first, and one byte of excess breaks the buffer before a body
        // arrives. Without excess, the four bytes of the length and the kSize - 4 bytes behind
        // them fill the buffer exactly.
        appendLength(large, static_cast<std::uint32_t>(PacketBuffer::kSize - 4 + excess));
        arriveIn(buffer, large);
        EXPECT_FALSE(buffer.cut());
        EXPECT_EQ(buffer.isBroken(), excess > 0);
        if (excess > 0) continue;
        arriveIn(buffer, std::string(buffer.room().size(), 'x'));
        // Four bytes went to the length and two to the command.
        EXPECT_EQ(buffer.cut()->body.size(), PacketBuffer::kSize - 6);
        // Cutting the full buffer makes room again, and the next packet comes out whole.
        arriveIn(buffer, packet);
        EXPECT_TRUE(buffer.cut());
    }
}

}  // namespace
}  // namespace game
