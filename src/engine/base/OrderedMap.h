#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace game {

// Values by key, walked in the order in which the keys were first put in; a replaced value keeps its place. A search
// compares one key after the other, so the map is for some dozens of values.
//   for (const auto& [sid, activity] : mRunning) showRow(sid, activity);
template <class Key, class Value>
class OrderedMap {
  public:
    // Null when there is no such key.
    Value* find(const auto& key) {
        const auto found = place(key);
        return found == mEntries.end() ? nullptr : &found->second;
    }
    const Value* find(const auto& key) const { return const_cast<OrderedMap*>(this)->find(key); }
    // Adds the key with an empty value when it is missing.
    Value& operator[](const auto& key) {
        if (Value* found = find(key)) return *found;
        return mEntries.emplace_back(Key(key), Value()).second;
    }
    // False when there was no such key.
    bool erase(const auto& key) {
        const auto found = place(key);
        if (found == mEntries.end()) return false;
        mEntries.erase(found);
        return true;
    }
    void clear() { mEntries.clear(); }

    auto begin() const { return mEntries.begin(); }
    auto end() const { return mEntries.end(); }
    std::size_t size() const { return mEntries.size(); }
    bool empty() const { return mEntries.empty(); }

  private:
    auto place(const auto& key) {
        return std::find_if(mEntries.begin(), mEntries.end(), [&](const auto& entry) { return entry.first == key; });
    }

    std::vector<std::pair<Key, Value>> mEntries;
};

}  // namespace game
