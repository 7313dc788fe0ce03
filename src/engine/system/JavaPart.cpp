#include "engine/system/JavaPart.h"

#include <utility>

namespace game {

namespace {

class SilentJavaPart : public JavaPart {
  public:
    std::optional<JavaValue> call(const JavaMethod& method, std::span<const JavaValue>) override {
        if (method.signature.ends_with(';')) return std::string();
        return 0;
    }
};

std::unique_ptr<JavaPart>& usedJavaPart() {
    static std::unique_ptr<JavaPart> part = std::make_unique<SilentJavaPart>();
    return part;
}

}  // namespace

JavaPart& JavaPart::shared() {
    return *usedJavaPart();
}

void JavaPart::replace(std::unique_ptr<JavaPart> part) {
    usedJavaPart() = part ? std::move(part) : std::make_unique<SilentJavaPart>();
}

}  // namespace game
