/*
 * Keeps the register of gallery pages and shows one on demand. A page enters itself when
 * constructed, so defining a static page anywhere is enough to list it. Showing one replaces the
 * scene, runs the page's build function and turns missing sample data into a note on the screen.
 */
#include "sandbox/gallery/Gallery.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Log.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "sandbox/Needed.h"

namespace game {

namespace {

std::vector<const GalleryPage*>& pages() {
    // Made on first use, because static pages in other files may be constructed before any static
    // of this file.
    static std::vector<const GalleryPage*> all;
    return all;
}

}  // namespace

GalleryPage::GalleryPage(std::string name, Build build) : mName(std::move(name)), mBuild(std::move(build)) {
    const auto byName = [](const GalleryPage* a, const GalleryPage* b) { return a->mName < b->mName; };
    // Keeps the list sorted at each insertion; pages of equal name stay in order of construction.
    // The list holds bare pointers, so a page must stay at its address as long as the list is
    // used.
    pages().insert(std::upper_bound(pages().begin(), pages().end(), this, byName), this);
}

const std::vector<const GalleryPage*>& GalleryPage::all() {
    return pages();
}

const GalleryPage* GalleryPage::find(std::string_view name) {
    const auto found = std::ranges::find(pages(), name, &GalleryPage::name);
    return found == pages().end() ? nullptr : *found;
}

std::string GalleryPage::plainName() const {
    std::string name = mName;
    // "BuyView, by count" becomes "BuyViewbycount". The letter is unsigned because isalnum does
    // not accept negative values.
    std::erase_if(name, [](unsigned char letter) { return !std::isalnum(letter); });
    return name;
}

void GalleryPage::show() const {
    TouchDispatcher::shared().forgetTap();  // a page may tap where the last one was tapped, or its line in the list
    auto scene = make<Scene>();
    scene->add(make<ColorLayer>(Color{48, 60, 84}, 255), {.order = -100});
    // The scene is on the stage before the page is built, so popups open above it and the note
    // below has a place to appear.
    Stage::shared().show(scene);
    try {
        mBuild(*scene);
    } catch (const sample::Lacking& lacking) {
        const std::string note = fmt::format("The package lacks what this page shows: {}", lacking.what());
        engineLog.error("{}: {}", mName, note);
        scene->add(make<Label>(note, TextStyle{.size = 24}),
                   {.at = {scene->size().width / 2, scene->size().height / 2}});
    }
}

}  // namespace game
