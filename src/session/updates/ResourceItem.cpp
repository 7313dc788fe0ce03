/*
 * Turns the server's table into items, and gives an item its download address and the key and text
 * of its stored record. isCurrent() reads back what getValue() writes, so the two must change
 * together.
 */
#include "session/updates/ResourceItem.h"

#include <fmt/core.h>

#include <algorithm>
#include <utility>

#include "core/ServerSwitches.h"
#include "core/Table.h"
#include "engine/system/Files.h"

namespace game {

namespace {

// A path "ui" becomes "ui/", so that path and name can simply be joined. A negative size becomes 0
// and cannot make the progress shrink.
const Column<ResourceItem> kResourceColumns[] = {
    {"id", &ResourceItem::id},
    {"name", &ResourceItem::name},
    {"path", &ResourceItem::path,
     [](std::string_view path) { return std::string(path) + (path.ends_with('/') ? "" : "/"); }},
    {"version", &ResourceItem::version},
    {"lastModified", &ResourceItem::lastModified},
    {"noCache", &ResourceItem::noCache},
    {"priority", &ResourceItem::priority},
    {"size", &ResourceItem::size, [](std::string_view size) { return std::max(0, toInt(size)); }},
};

}  // namespace

std::string ResourceItem::getUrl() const {
    return fmt::format("{}resource/{}/{}{}", ServerSwitches::getValueByKey("RES_ITEM_URL_HEAD"), priority, path, name);
}

// The id is padded with spaces to four places: 7 and "a.png" give "   7_a.png". Another form would
// no longer find the stored records.
std::string ResourceItem::getKey() const {
    return fmt::format("{:4}_{}", id, name);
}

std::string ResourceItem::getValue() const {
    return fmt::format("{}:{}:{}:{}:{}:{:d}:{}", id, name, path, version, lastModified, noCache, priority);
}

// A record with version 5 is current for versions 5 and 4, but not for 6. A colon in a name adds a
// field, so such a file never counts as current.
bool ResourceItem::isCurrent(std::string_view record) const {
    constexpr std::size_t kFields = 7, kVersionField = 3;
    const auto fields = splitString(record, ":", EmptyPieces::keep);
    return fields.size() == kFields && toInt(fields[kVersionField]) >= version;
}

std::vector<ResourceItem> parseResourceList(std::string text) {
    auto items = loadRows(TableText::parse(std::move(text)), kResourceColumns);
    std::erase_if(items, [](const ResourceItem& item) {
        // A path that is empty in the list has become "/" here. It means the folder for updates itself.
        if (Files::staysInside(item.path == "/" ? item.name : item.path + item.name)) return false;
        gameLog.error("the resource {}{} would lie outside its folder", item.path, item.name);
        return true;
    });
    return items;
}

}  // namespace game
