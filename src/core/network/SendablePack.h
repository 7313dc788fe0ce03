#pragma once

#include <string>
#include <string_view>

#include "core/network/Framing.h"

namespace game {

// A request, composed whole and sent as one piece.
//   SendablePack(7000, 7016).writeInt(mail).send();
class SendablePack {
  public:
    SendablePack(int main, int sub) { writeShort(main).writeShort(sub); }
    // A few requests have a single number.
    explicit SendablePack(int number) { writeShort(number); }

    SendablePack& writeByte(int value) { return write(value, 1); }
    SendablePack& writeShort(int value) { return write(value, 2); }
    SendablePack& writeInt(int value) { return write(value, 4); }
    SendablePack& writeString(std::string_view text) {
        appendText(mBytes, text);
        return *this;
    }

    // As it goes over the wire.
    std::string packet() const;
    // Does nothing but log while there is no connection.
    void send() const;

  protected:
    std::string mBytes;

  private:
    SendablePack& write(int value, int width) {
        appendNumber(mBytes, static_cast<std::uint32_t>(value), width);
        return *this;
    }
};

}  // namespace game
