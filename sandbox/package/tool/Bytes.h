#pragma once

#include <string>

namespace game {

// Little-endian numbers, as the package's files hold them.
inline std::string int16Bytes(int value) {
    return {static_cast<char>(value & 0xff), static_cast<char>(value >> 8 & 0xff)};
}
inline std::string int32Bytes(int value) {
    return int16Bytes(value & 0xffff) + int16Bytes(value >> 16);
}

}  // namespace game
