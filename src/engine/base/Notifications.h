#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"

namespace game {

namespace detail {

struct ObservationEntry {
    Object* object = nullptr;  // null once the observation has ended
    ObserverCall call = nullptr;
    const std::string* name = nullptr;
    ObservationEntry* nextOfObject = nullptr;
};

}  // namespace detail

// Calls all observers of the name, in the order in which they registered, before it returns.
void post(std::string_view name, const Ref<Object>& carried = nullptr);

// The observers of all names. Used through Object::observe and post.
class NotificationCenter {
  public:
    static NotificationCenter& shared();

    void add(Object& object, std::string_view name, detail::ObserverCall call);
    void remove(Object& object, std::string_view name);
    void removeAll(Object& object);
    void post(std::string_view name, const Ref<Object>& carried);
    // An object for each observation.
    std::vector<const Object*> observers() const;

  private:
    struct Observers {
        std::vector<std::unique_ptr<detail::ObservationEntry>> entries;
        int posts = 0;  // running now
        bool hasEnded = false;
    };

    void end(detail::ObservationEntry& entry);

    std::map<std::string, Observers, std::less<>> mNames;
};

}  // namespace game
