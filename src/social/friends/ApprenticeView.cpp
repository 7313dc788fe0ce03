/*
 * Turns an apprentice request into a question with an accept and a reject button, and passes the
 * answer on to FriendControl.
 */
#include "social/friends/ApprenticeView.h"

#include "core/Texts.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"

namespace game {

namespace {

Alert apprenticeQuestion(const ApprenticeRequest& request) {
    const auto key = request.seeksMaster ? "TXT_CHAT_SHITU_JIANLISHUFU" : "TXT_CHAT_SHITU_JIANLITUDI";
    return {.message = fill(text(key), {{"/s", shownName(request.name)}}),
            .cancellable = true,
            .closable = false,
            .okButton = "btn_accept_nor.png",
            .cancelButton = "btn_reject_nor.png"};
}

}  // namespace

ApprenticeView::ApprenticeView(const ApprenticeRequest& request)
    : AlertView(apprenticeQuestion(request), slot(&FriendControl::shared(), [request](Answer answer) {
                    // The request is captured by value, as the answer comes later. Anything but ok
                    // is sent as a refusal.
                    FriendControl::shared().sendAcceptApprentice(request.requesterId, request.token, answer == ok);
                })) {}

}  // namespace game
