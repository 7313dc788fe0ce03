/*
 * Keeps each observation as one entry in two lists: the name's vector owns it and gives the order
 * of the calls, and the object's linked list finds it when the object stops observing. An
 * observation that ends during a post of its name only loses its object, and the entry is erased
 * when the outermost post of that name is done. Nothing here takes a lock, so all of it belongs to
 * one thread.
 */
#include "engine/base/Notifications.h"

#include <algorithm>

#include "engine/base/NeverDestroyed.h"

namespace game {

void post(std::string_view name, const Ref<Object>& carried) {
    NotificationCenter::shared().post(name, carried);
}

NotificationCenter& NotificationCenter::shared() {
    static NeverDestroyed<NotificationCenter> center;
    return *center;
}

void NotificationCenter::add(Object& object, std::string_view name, detail::ObserverCall call) {
    // A second add of the same function for the same name changes nothing and keeps the earlier
    // place in the order.
    for (const auto* entry = object.mObservations; entry; entry = entry->nextOfObject) {
        if (entry->call == call && *entry->name == name) return;
    }
    auto found = mNames.find(name);
    if (found == mNames.end()) found = mNames.try_emplace(std::string(name)).first;
    auto entry = std::make_unique<detail::ObservationEntry>();
    entry->object = &object;
    entry->call = call;
    // Points at the map's own key, which stays valid because std::map does not move its nodes and
    // no name is erased.
    entry->name = &found->first;
    entry->nextOfObject = object.mObservations;
    object.mObservations = entry.get();
    found->second.entries.push_back(std::move(entry));
}

std::vector<const Object*> NotificationCenter::observers() const {
    std::vector<const Object*> all;
    for (const auto& [name, observers] : mNames) {
        for (const auto& entry : observers.entries) {
            if (entry->object) all.push_back(entry->object);
        }
    }
    return all;
}

void NotificationCenter::remove(Object& object, std::string_view name) {
    for (auto** link = &object.mObservations; *link;) {
        auto* entry = *link;
        if (*entry->name == name) {
            *link = entry->nextOfObject;
            end(*entry);
        } else {
            link = &entry->nextOfObject;
        }
    }
}

void NotificationCenter::removeAll(Object& object) {
    for (auto* entry = std::exchange(object.mObservations, nullptr); entry;) {
        // Read before end(), which may free the entry.
        auto* next = entry->nextOfObject;
        end(*entry);
        entry = next;
    }
}

void NotificationCenter::end(detail::ObservationEntry& entry) {
    auto& observers = mNames.find(*entry.name)->second;
    entry.object = nullptr;
    // A running post walks the entries by index, so erasing now would shift those that it has yet
    // to reach.
    if (observers.posts > 0) {
        observers.hasEnded = true;
    } else {
        std::erase_if(observers.entries, [](const auto& other) { return !other->object; });
    }
}

void NotificationCenter::post(std::string_view name, const Ref<Object>& carried) {
    const auto found = mNames.find(name);
    if (found == mNames.end()) return;
    auto& observers = found->second;
    const Ref<Object> kept = carried;
    ++observers.posts;
    // Observers that are added during the post lie beyond this count and first hear a later one.
    const std::size_t count = observers.entries.size();
    for (std::size_t i = 0; i < count; ++i) {
        const auto& entry = *observers.entries[i];
        // An object that posts from its destructor does not hear the post itself.
        if (!entry.object || entry.object->isEnding()) continue;
        // Keeps the observer alive until its function has returned, even if that drops the last
        // other reference.
        const Ref<Object> observer = entry.object;
        entry.call(*observer, kept.get());
    }
    // When an observer posts the same name again, posts goes 1, 2, 1, 0, and only the outer post
    // erases.
    if (--observers.posts == 0 && observers.hasEnded) {
        std::erase_if(observers.entries, [](const auto& entry) { return !entry->object; });
        observers.hasEnded = false;
    }
}

}  // namespace game
