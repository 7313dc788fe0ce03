#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "items/model/Equipment.h"
#include "items/model/WeaponShapes.h"

namespace game {

// The tables of all kinds of items. A session meets few of the many thousands, so they stay text, which is smaller and
// loads faster: a line becomes a template when its sid is first asked for.
class PropTables {
  public:
    PropTables();
    PropTables(const PropTables&) = delete;

    const Prop* find(int sid);
    std::shared_ptr<const WeaponRow> findShapedWeapon(int sid, int shape);

    using Maker = std::function<Ref<Prop>(std::string_view line)>;

  private:
    struct File {
        TableText text;
        Maker make;
    };
    struct Entry {
        const File* file;
        std::string_view line;
        Ref<Prop> made;
    };

    WeaponShapes mShapes;
    std::vector<std::unique_ptr<File>> mFiles;
    std::unordered_map<int, Entry> mEntries;
    std::map<std::pair<int, int>, std::shared_ptr<const WeaponRow>> mShapedWeapons;  // by sid and shape
};

}  // namespace game
