#pragma once

#include <algorithm>
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "core/network/SendablePack.h"

namespace game {

// One or more fields as they go over the wire: an int takes four bytes, a text its length and its letters.
struct Fields {
    Fields(int number, int width = 4) { appendNumber(bytes, static_cast<std::uint32_t>(number), width); }
    template <std::convertible_to<std::string_view> Text>
    Fields(const Text& text) {
        appendText(bytes, text);
    }
    Fields(std::initializer_list<Fields> fields) {
        for (const Fields& field : fields) bytes += field.bytes;
    }

    Fields& operator+=(const Fields& more) {
        bytes += more.bytes;
        return *this;
    }

    std::string bytes;
};

inline Fields i8(int number) {
    return Fields(number, 1);
}
inline Fields i16(int number) {
    return Fields(number, 2);
}
// The number of entries that stands before a list: i16(sizeOf(friends)).
int sizeOf(const auto& list) {
    return static_cast<int>(list.size());
}

// What a server sends: its command and its fields.
//   Reply{7002, i16(2), 11, "Lan", 12, "Minh"}
struct Reply : SendablePack {
    template <class... Field>
    Reply(int command, const Field&... fields) : SendablePack(command) {
        add(fields...);
    }
    Reply(const SendablePack& packet) : SendablePack(packet) {}

    template <class... Field>
    Reply& add(const Field&... fields) {
        (mBytes.append(Fields(fields).bytes), ...);
        return *this;
    }
    int command() const { return static_cast<std::uint8_t>(mBytes[0]) << 8 | static_cast<std::uint8_t>(mBytes[1]); }
    std::string body() const { return mBytes.substr(kCommandSize); }
    void setBody(std::string_view body) { mBytes.replace(kCommandSize, std::string::npos, body); }
    // Ends the body after so many bytes: its counts then promise more than there is.
    void cutBody(std::size_t size) { mBytes.resize(kCommandSize + std::min(size, mBytes.size() - kCommandSize)); }
};

// Replies that are sent one after the other; there may be none.
struct Replies : std::vector<Reply> {
    using vector::vector;
    Replies(const SendablePack& one) : vector{one} {}
};

inline Replies operator+(Replies first, const Replies& then) {
    first.insert(first.end(), then.begin(), then.end());
    return first;
}

}  // namespace game
