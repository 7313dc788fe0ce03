/*
 * Asks the server whether there is maintenance or a newer client, and shows the notice about it.
 * MaintainState sends the client's version, reads the answer and opens the popup if the status
 * calls for one. The popup then requests its own text, together with a countdown or an update
 * address. It does not continue the login itself but posts kTimeIsUp and kEnded, to which the
 * login scene listens.
 */
#include "login/editions/MaintainNoticeView.h"

#include "core/SearchPaths.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "engine/Engine.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

constexpr const char* kNoticeQueue = "noticeRecvBuffer";

}  // namespace

MaintainNoticeView::MaintainNoticeView(MaintainType type, int server)
    : QueueKeeper(kNoticeQueue, {.posts = false},
                  PopupFrame{.size = {588, 420},
                             .picture = "alarmview_bg_3.png",
                             .closeButton = {},
                             .folders = {"UI/GameSetting", "UI/Notice"}}),
      mType(type),
      mServer(server) {
    const ResPath pictures = images();
    content().add(make<NineSlice>("bg_ellipse_6.png", Size{550, 256}), {.at = {294, 232}});
    content().add(make<Sprite>("setting_notice.png"), {.at = {294, 392}});
    mNotice = &content().add(make<ScrollTextView>("", Size{520, 180}, TextStyle{.align = Align::left}),
                             {.at = {40, 150}, .anchor = {0, 0}});
    const auto format = [](int seconds) { return "Countdown: " + Utils::formatTimeWithSecToHMS(seconds); };
    mCountdown = &content().add(make<CountdownLabel>(TextStyle{}, format), {.at = {554, 114}, .anchor = {1, 0}});
    mCountdown->onEnd(slot<&MaintainNoticeView::onCountDownEnd>(this));

    const Place left{.at = {118, 54}}, right{.at = {480, 54}};
    // The type decides the ways out. Maintenance offers the forum and a refresh. Both kinds of
    // update offer the download, and beside it quit if the update is required or skip if it is
    // not.
    if (type == MaintainType::maintenance) {
        addButton("Forum.png", left, slot(this, [] { ZeqPlatform::visitWeb("zeqForum"); }));
        addButton("Refresh.png", right, slot<&MaintainNoticeView::refresh>(this));
    } else {
        addButton("Update.png", left, slot<&MaintainNoticeView::versionUpdate>(this));
    }
    if (type == MaintainType::updateRequired) addButton("quit.png", right, slot<&MaintainNoticeView::quit>(this));
    if (type == MaintainType::updateOffered) addButton("skip.png", right, slot<&MaintainNoticeView::loginGame>(this));

    on<&MaintainNoticeView::readNotice>(3013);
    // Drops the answer to an earlier notice, which may be of another type.
    NetWork::shared().deleteAllUnitForBuf(kNoticeQueue);
    // Sent last: the handler is in place by now, and the clearing of the queue cannot remove the
    // answer to this request.
    requestNoticeContent();
}

void MaintainNoticeView::requestNoticeContent() const {
    SendablePack(3011, mServer).writeString(ZeqPlatform::versionName()).send();
}

// What follows the text depends on the type that was asked about: the seconds left for
// maintenance, otherwise the address of the new client.
void MaintainNoticeView::readNotice(PackageUnit& in) {
    mNotice->setContent(in.readString());
    if (mType == MaintainType::maintenance) {
        // A new countdown may follow one that has ended, for example when the maintenance is
        // prolonged. Refresh must then ask the server again instead of going on.
        mIsTimeUp = false;
        mCountdown->start(in.readInt());
    } else {
        mUpdateAddress = in.readString();
    }
}

void MaintainNoticeView::onCountDownEnd() {
    // The popup stays open. From now on its refresh button leads into the login.
    mIsTimeUp = true;
    post(kTimeIsUp);
}

void MaintainNoticeView::refresh() {
    // While the countdown runs, this fetches the text and the remaining seconds anew.
    mIsTimeUp ? loginGame() : requestNoticeContent();
}

void MaintainNoticeView::loginGame() {
    dismiss();
    post(kEnded);
}

void MaintainNoticeView::versionUpdate() const {
    // The address is empty until the notice has arrived, and a tap does nothing until then.
    if (!mUpdateAddress.empty()) ChannelManager::shared().doShowURL(mUpdateAddress);
}

void MaintainNoticeView::quit() {
    dismiss();
    Engine::current()->end();
}

void MaintainState::request(int server) {
    const std::string version = ZeqPlatform::versionName();
    gameLog.debug("requestForMaintainType versionName ====> {}", version);
    SendablePack(3014, server).writeString(version).send();
    gameLog.debug("requestForMaintainType ==> sended");
}

// The first byte becomes isOfServer and the second status, as initializers in braces are evaluated
// in order.
void MaintainState::read(PackageUnit& in) {
    gameLog.debug("requestForMaintainType ==> received");
    *this = {.isOfServer = in.readByte() != 0, .status = in.readByte()};
    // A pack that is too short must not leave a half-read state, so both fields return to their
    // defaults.
    if (in.isCut()) *this = {};
}

bool MaintainState::showNotice(int chosenServer) const {
    // Any other status means that there is nothing to show, and the caller goes on by itself. The
    // statuses 1 to 3 become the MaintainType values 0 to 2 below.
    if (status < 1 || status > 3) return false;
    LoadingPopView::hideLoading();
    // The notice is requested for the chosen server if the state is about it, otherwise with -1.
    make<MaintainNoticeView>(static_cast<MaintainType>(status - 1), isOfServer ? chosenServer : -1)->show();
    return true;
}

}  // namespace game
