#pragma once

#include <string>

#include "core/Folders.h"
#include "core/TableText.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "sandbox/SamplePackage.h"

namespace game {

// A table of the sample package for the stand-in, on any thread: it is read without the game's search paths.
inline TableText sampleTable(const std::string& name) {
    const auto stored = Files::readPath(samplePackage() + "/" + std::string(kResourceTree) + "Config/" + name);
    return TableText::parse(decodeBase64(stored.value_or("")).value_or(""), name);
}

}  // namespace game
