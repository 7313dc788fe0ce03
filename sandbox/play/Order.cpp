/*
 * Turns the words of the command line into an Order, or prints the reason on stderr and gives
 * none. readOrder collects the words, readOption checks the value of each option, and
 * canBeFollowed then judges the Order as a whole, since some options exclude others whatever their
 * sequence. A reader may leave fields half filled when it refuses; readOrder then drops the whole
 * Order.
 */
#include "sandbox/play/Order.h"

#include <fmt/core.h>

#include <charconv>
#include <cstdint>
#include <filesystem>
#include <string_view>
#include <thread>

#include "core/Folders.h"
#include "core/Strings.h"
#include "core/network/Connection.h"
#include "engine/base/Log.h"
#include "sandbox/gallery/Gallery.h"

namespace game {

namespace {

constexpr std::string_view kUsage =
    "play [PAGE|new] [--server HOST[:PORT]] [--package FOLDER] [--picture FILE] [--seconds N] [--delay MILLISECONDS]\n"
    "  PAGE       one page of the gallery; \"gallery\" lists them, \"demo\" shows every kind of node\n"
    "  new        the account has no role yet\n"
    "  --server   your own center server in place of the stand-ins\n"
    "  --package  your own unpacked package in place of the sample\n"
    "  --picture  writes what is seen after --seconds to a PNG file and ends\n"
    "  --delay    the stand-ins answer so much later";

// Gives false, so that a check can print its reason and fail in one return statement.
template <class... Args>
bool refuse(fmt::format_string<Args...> format, Args&&... args) {
    fmt::print(stderr, "{}\n", fmt::format(format, std::forward<Args>(args)...));
    return false;
}

bool readServer(std::string_view address, Order& order) {
    const auto colon = address.find(':');
    order.host = address.substr(0, colon);
    if (order.host.empty() || address.find('/') != address.npos) {
        return refuse("\"{}\" is no server's address: write HOST or HOST:PORT.", address);
    }
    // Without a port, the default from Order stays.
    if (colon == address.npos) return true;
    const std::string_view digits = address.substr(colon + 1);
    std::uint16_t port = 0;
    const char* end = digits.data() + digits.size();
    // from_chars has to use up all the digits: "80a" stops at the a. An empty text and "70000"
    // both leave port at 0, since a number too large for 16 bits is not stored, so the test for
    // zero catches them too.
    if (std::from_chars(digits.data(), end, port).ptr != end || port == 0) {
        return refuse("\"{}\" is no port: it must be a number from 1 to 65535.", digits);
    }
    order.port = port;
    return true;
}

bool readPackage(const std::string& folder, Order& order) {
    namespace fs = std::filesystem;
    std::error_code error;
    if (!fs::is_directory(folder, error)) return refuse("There is no folder \"{}\".", folder);
    if (!fs::is_directory(fs::path(folder) / kResourceTree, error)) {
        return refuse("\"{}\" is no package: it lacks the folder {}.", folder, kResourceTree);
    }
    // The canonical path is absolute, so that "pkg" and "./pkg" lead to the same saved folder,
    // whose name is hashed from this text.
    order.package = fs::canonical(folder, error);
    return true;
}

// The conditions test the value too, so a known option with an unfit value ends at the same usage
// text as an unknown one.
bool readOption(std::string_view option, const std::string& value, Order& order) {
    if (option == "--server") return readServer(value, order);
    if (option == "--package") return readPackage(value, order);
    if (option == "--picture" && !value.empty()) {
        order.picture = value;
    } else if (option == "--seconds" && toFloat(value) > 0) {
        order.seconds = toFloat(value);
    } else if (option == "--delay" && toInt(value) > 0) {
        order.delay = toInt(value);
    } else {
        return refuse("{}", kUsage);
    }
    return true;
}

// Asked before the game starts, which would only say, after its logos, that the network is bad. This attempt is not
// logged: the log stays silent until its file is opened.
bool serverAnswers(const Order& order) {
    setLogSink([](auto&&...) {});
    const Connection link({.host = order.host, .port = order.port, .receive = [](PackageUnit) {}, .ended = [] {}});
    while (link.state() == Connection::State::connecting) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return link.state() != Connection::State::failed;
}

bool canBeFollowed(const Order& order) {
    if (!order.page.empty() && order.page != "gallery" && !GalleryPage::find(order.page)) {
        return refuse("The gallery has no page \"{}\".\n{}", order.page, kUsage);
    }
    // What follows concerns only a server of the user's own. The attempt to connect comes last
    // because it waits on the network.
    if (order.host.empty()) return true;
    if (order.isNewAccount) return refuse("Only the stand-ins make a new account: it does not go with --server.");
    if (order.delay > 0) return refuse("--delay only slows the stand-ins: it does not go with --server.");
    return serverAnswers(order) ||
           refuse("No server answers at {}:{}. Are name and port right, and does it run?", order.host, order.port);
}

}  // namespace

std::optional<Order> readOrder(int count, char** words) {
    Order order;
    // words[0] is the program itself. An option takes the next word whatever it is; as the last
    // word it gets an empty value instead of a read past the end.
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        if (word == "new") {
            order.isNewAccount = true;
        } else if (!word.starts_with("--")) {
            order.page = word;
        } else if (!readOption(word, ++i < count ? words[i] : "", order)) {
            return std::nullopt;
        }
    }
    return canBeFollowed(order) ? std::optional(order) : std::nullopt;
}

}  // namespace game
