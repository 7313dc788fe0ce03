/*
 * Shows the game servers as buttons in two scrolling grids, one for all and one for the
 * recommended, with a separate button for the last server. serverListResult() refills all three
 * from one list; fillGrid() lays out a grid and addServer() gives each button its callback. A tap
 * reports the server through mOnChoose and then closes the popup.
 */
#include "login/scene/ServerListView.h"

#include <algorithm>
#include <iterator>

#include "core/SearchPaths.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

// Both grids use this width; three columns take 864 of the 870 that the full list has.
constexpr float kColumnWidth = 288;
constexpr Point kLastServer{785, 435};

const char* statusPicture(int status) {
    switch (status) {
        case 0:
            return "ic_server_normal.png";
        case 1:
            return "ic_server_idle.png";
        case 2:
            return "ic_server_buzy.png";
        // Any number other than 0, 1 or 2 shows as maintenance.
        default:
            return "ic_server_maintenance.png";
    }
}

}  // namespace

MenuItem& addServerButton(Menu& menu, const ServerBase& server, const std::string& picture, const Place& place,
                          Callback<MenuItem&> onTap) {
    auto& button = menu.addItem({picture, "server_list_button_sel.png"}, place, std::move(onTap));
    const auto [width, height] = button.size();
    // The name has to fit beside the icon and within the button's border.
    const TextStyle style{.box = {width - 80, height - 16}, .vertical = AlignVertical::centre};
    button.add(make<Label>(server.name, style), {.at = {width / 2, height / 2}});
    button.add(make<Sprite>(statusPicture(server.status)), {.at = {width - 10, height / 2}, .anchor = {1, 0.5f}});
    return button;
}

// What differs between the two grids. It holds a reference to the view, so it must not outlive it.
struct ServerListView::Grid {
    ScrollView& view;
    const char* picture;
    int columns;
    float rowHeight;
    int rowsAtOnce;
};

ServerListView::ServerListView(Callback<const ServerBase&> onChoose, PopupKind kind)
    : FramedPopup({.picture = "server_list_frame_b.png", .folders = {"UI/Login"}}, kind),
      mOnChoose(std::move(onChoose)) {
    content().setPosition({content().position().x, 70});
    closeButton()->setScale(0.8f);
    mAll = &content().add(make<ScrollView>(Size{870, 210}), {.at = {15, 65}});
    mRecommended = &content().add(make<ScrollView>(Size{574, 110}), {.at = {15, 350}});
    mLast = &add(make<Menu>());
}

void ServerListView::serverListResult(const std::vector<ServerBase>& servers, int lastServer) {
    if (servers.empty()) return;
    const ResPath images("UI/Login");
    std::vector<ServerBase> recommended;
    std::ranges::copy_if(servers, std::back_inserter(recommended), &ServerBase::isRecommended);
    fillGrid({*mAll, "server_list_button_nor.png", 3, 88, 2}, servers);
    fillGrid({*mRecommended, "server_list_button_rm_nor.png", 2, 75, 1}, recommended);

    // Cleared before the search, so that an old button goes even when no last server is found.
    mLast->removeChildren();
    const auto last = std::ranges::find(servers, lastServer, &ServerBase::id);
    if (lastServer == 0 || last == servers.end()) return;
    addServer(*mLast, *last, "server_list_button_rt_nor.png", {.at = kLastServer, .anchor = Point{}});
}

void ServerListView::fillGrid(const Grid& grid, const std::vector<ServerBase>& servers) {
    const int count = static_cast<int>(servers.size());
    // Rounds up: 7 servers in 3 columns make (7 + 2) / 3 = 3 rows, and no servers make 0.
    const int rows = (count + grid.columns - 1) / grid.columns;
    const float height = static_cast<float>(rows) * grid.rowHeight;
    auto& content = grid.view.content();
    content.removeChildren();
    content.setSize({grid.view.size().width, height});
    auto& menu = content.add(make<Menu>());
    for (int i = 0; i < count; ++i) {
        // Heights count from the bottom, so the first row hangs from the content's top. With 3
        // rows of 88 the height is 264, and index 4 gets its upper left corner at x 288, y 176.
        const Point corner{static_cast<float>(i % grid.columns) * kColumnWidth,
                           height - static_cast<float>(i / grid.columns) * grid.rowHeight};
        addServer(menu, servers[static_cast<std::size_t>(i)], grid.picture, {.at = corner, .anchor = {0, 1}});
    }
    grid.view.setScrollable(rows > grid.rowsAtOnce);
    // Brings the first row into view, with the content's top at rowsAtOnce * rowHeight. For 2
    // visible rows of 88, 3 rows give 176 - 264 = -88, and a single row gives +88.
    grid.view.setOffset({0, static_cast<float>(grid.rowsAtOnce) * grid.rowHeight - height});
}

void ServerListView::addServer(Menu& menu, const ServerBase& server, const std::string& picture, const Place& place) {
    // Captures a copy of the server, since the caller's list may be gone by the time of the tap.
    addServerButton(menu, server, picture, place, slot(this, [this, server] {
                        mOnChoose(server);
                        dismiss();
                    }));
}

}  // namespace game
