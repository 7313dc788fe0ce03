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

// Calls all observers of the name before it returns, in the order in which they registered, and hands them `carried`.
void post(std::string_view name, const Ref<Object>& carried = nullptr);

// Knows the observers of all names. Other code uses Object::observe and post.
class NotificationCenter {
  public:
    static NotificationCenter& shared();

    void add(Object& object, std::string_view name, detail::ObserverCall call);
    void remove(Object& object, std::string_view name);
    void removeAll(Object& object);
    void post(std::string_view name, const Ref<Object>& carried);
    // The observing object of each observation: it comes once for each name that it observes.
    std::vector<const Object*> observers() const;

  private:
    struct Observers {
        std::vector<std::unique_ptr<detail::ObservationEntry>> entries;
        int posts = 0;          // that are running now
        bool hasEnded = false;  // an observation, during a post
    };

    void end(detail::ObservationEntry& entry);

    std::map<std::string, Observers, std::less<>> mNames;
};

}  // namespace game
