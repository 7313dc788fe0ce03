/*
 * Holds the part that Java calls go to; the silent one answers signatures ending in ";", which
 * return an object, with empty text.
 */
#include "engine/system/JavaPart.h"

namespace game {

namespace {

JavaPart silentPart;
JavaPart* usedPart = &silentPart;

}  // namespace

std::optional<JavaValue> JavaPart::call(const JavaMethod& method, std::span<const JavaValue>) {
    if (method.signature.ends_with(';')) return std::string();
    return 0;
}

JavaPart& JavaPart::shared() {
    return *usedPart;
}

void JavaPart::use(JavaPart* part) {
    usedPart = part ? part : &silentPart;
}

}  // namespace game
