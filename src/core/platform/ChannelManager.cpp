/*
 * Keeps the last login and passes the Java part's reports on as notifications. A login replaces
 * the stored parameters before kLoggedIn goes out, so its observers read the new ones. Payments
 * are posted at once, while answers to invitations wait in a queue.
 */
#include "core/platform/ChannelManager.h"

#include <fmt/core.h>

#include <utility>

#include "core/Log.h"
#include "engine/base/Notifications.h"

namespace game {

void ChannelManager::returnSdkInfo(int server, int player, std::string_view name, int level) {
    // Server 3, player 42, name Ann and level 7 give
    // "3|voraToJava|42|voraToJava|Ann|voraToJava|7".
    call("doInsertUserIDAndAreaToQeGame",
         fmt::format("{}{}{}{}{}{}{}", server, kVoraToJava, player, kVoraToJava, name, kVoraToJava, level));
}

std::string ChannelManager::loginParameter(std::string_view name) const {
    const auto found = mLoginParameters.find(name);
    return found == mLoginParameters.end() ? std::string() : found->second;
}

void ChannelManager::loginResualt(int type, std::string user, std::string password,
                                  const std::vector<std::string>& extra) {
    mLoginParameters.clear();
    for (std::size_t i = 0; i + 1 < extra.size(); i += 2) {
        if (!extra[i + 1].empty()) mLoginParameters[extra[i + 1]] = extra[i];
    }
    mLoginType = type;
    // Set after the extra pairs, so that a pair of the same name cannot replace the user or the
    // password.
    mLoginParameters["serverName"] = std::move(user);
    mLoginParameters["password"] = std::move(password);
    post(kLoggedIn);
}

void ChannelManager::doPurchase(float price, std::string_view info) {
    post(kPurchaseBegins, box(std::string(info)));
    call("receiveJNICallPurshase", price, info);
}

void ChannelManager::rechargeResualt(bool success, std::string info) {
    if (!success) return post(kPaymentFailed);
    post(kPaid, box(std::move(info)));
}

void ChannelManager::onInivteResult(std::string result) {
    if (result.empty()) return gameLog.error("ERROR ChannelManager::onInivteResult invalid invite result");
    mInvitations.push_back(std::move(result));
}

void ChannelManager::announceInvitation() {
    if (mInvitations.empty()) return;
    // Taken out before the post, so that an observer may add answers without disturbing this one.
    const auto oldest = box(std::move(mInvitations.front()));
    mInvitations.pop_front();
    post(kInvitationAnswered, oldest);
}

}  // namespace game
