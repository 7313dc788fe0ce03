/*
 * Owns a file descriptor and closes it once, as moving leaves -1 behind.
 */
#pragma once

#include <unistd.h>

#include <utility>

namespace game {

// A file descriptor that closes itself.
class Descriptor {
  public:
    explicit Descriptor(int number = -1) : mNumber(number) {}
    Descriptor(Descriptor&& other) noexcept : mNumber(std::exchange(other.mNumber, -1)) {}
    // The old descriptor goes to `other`, which closes it when destroyed, at once for a temporary.
    Descriptor& operator=(Descriptor&& other) noexcept {
        std::swap(mNumber, other.mNumber);
        return *this;
    }
    ~Descriptor() {
        if (mNumber >= 0) ::close(mNumber);
    }

    int get() const { return mNumber; }
    explicit operator bool() const { return mNumber >= 0; }

  private:
    int mNumber;
};

}  // namespace game
