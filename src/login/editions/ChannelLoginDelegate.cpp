/*
 * Logs in the players of many publishers with one piece of code, driven by a table. The row of a
 * publisher lists the fields of its login request and names the server switch that holds its
 * update address. doGameLogin writes the fields of the row one after another, and
 * getVersionUpdateURL reads the switch of the same row. A further publisher needs a value in
 * LoginChannel and a row here.
 */
#include "login/editions/ChannelLoginDelegate.h"

#include <algorithm>
#include <variant>
#include <vector>

#include "core/ServerSwitches.h"
#include "core/platform/ChannelManager.h"

namespace game {

namespace {

// A field of the request to log in: a text of the publisher's login result, by its name, or something that the game
// adds.
enum class OwnField { server, device, emptyText, byteOne };
using LoginField = std::variant<const char*, OwnField>;

struct ChannelLogin {
    LoginChannel channel;
    const char* updateSwitch;  // null: depends on the platform that the Java part names
    // The order is the layout of the request, so it must match what the server reads for this
    // channel.
    std::vector<LoginField> fields;
};

// Each LoginChannel must have a row. For a value without one the search would end behind the
// table, and there would be nothing to refer to.
const ChannelLogin& channelLoginOf(LoginChannel channel) {
    using enum LoginChannel;
    using enum OwnField;
    constexpr const char *first = kSdkUser, *second = kSdkPassword;
    // Built at the first call and kept until the program ends, so the returned reference stays
    // valid. The rows differ in order as well as in content: Wolta sends the password field before
    // the user, and TYV sends neither but puts its token last.
    static const ChannelLogin kLogins[] = {
        {ZoriRiza, "APK_UPDATE_URL_ADDRESS_ZORIRIZA", {first, second, server, device}},
        {FisCa, "APK_UPDATE_URL_ADDRESS_FISCA", {first, second, server, device}},
        {QO, "APK_UPDATE_URL_ADDRESS_QO", {first, second, server, device}},
        {QAVP, "APK_UPDATE_URL_ADDRESS_QAVP", {first, second, server, device}},
        {FimBor, "APK_UPDATE_URL_ADDRESS_FIMBOR", {first, second, server, device}},
        {Parvix, "APK_UPDATE_URL_ADDRESS_PARVIX", {first, second, server, device}},
        {KorVen, "APK_UPDATE_URL_ADDRESS_KORVEN", {first, second, server, device}},
        {XQ, "APK_UPDATE_URL_ADDRESS_XQ", {first, second, server, device}},
        {Brev, "APK_UPDATE_URL_ADDRESS_BREV", {first, second, "GAME_ONLOGIN_SESSION_KEY", server, device}},
        {BrevNuvelo, "APK_UPDATE_URL_ADDRESS_BREVNUVELO", {first, second, "GAME_ONLOGIN_SESSION_KEY", server, device}},
        {RUV, "APK_UPDATE_URL_ADDRESS_RUV", {first, "GAME_ONLOGIN_TIMESTAMP_KEY", second, server, device}},
        {HemLotRax, "APK_UPDATE_URL_ADDRESS_HEMLOTRAX", {first, second, "platform_hemlotrax_token", server, device}},
        {SorVik, "APK_UPDATE_URL_ADDRESS_SORVIK", {first, second, "platform_sorvik_token", server, device}},
        {Wolta, "APK_UPDATE_URL_ADDRESS_WOLTA", {second, first, "platform_wolta_sid", server, device}},
        {Ternu, "APK_UPDATE_URL_ADDRESS_TERNU", {first, second, server, device, byteOne}},
        {TYV, "APK_UPDATE_URL_ADDRESS_TYV", {server, device, "accessToken"}},
        {Gavro, "APK_UPDATE_URL_ADDRESS_GAVRO", {first, "gavro_sign", server, device, second}},
        {Morpa, nullptr, {first, emptyText, second, server, device}}};
    return *std::ranges::find(kLogins, channel, &ChannelLogin::channel);
}

// Gives null for any type but "0", "1" and "2". The results are literals, so they do not depend on
// the lifetime of the text passed in.
const char* updateSwitchOfPlatform(std::string_view type) {
    return type == "2"   ? "APK_UPDATE_URL_ADDRESS_QO"
           : type == "1" ? "APK_UPDATE_URL_ADDRESS_MORPA"
           : type == "0" ? "APK_UPDATE_URL_ADDRESS_NEWMORPA"
                         : nullptr;
}

}  // namespace

void ChannelLoginDelegate::doGameLogin() {
    SendablePack login = beginLogin();
    for (const LoginField& field : channelLoginOf(mChannel).fields) {
        // get_if gives null when the field holds an OwnField, and the switch below then writes it.
        if (const auto* name = std::get_if<const char*>(&field)) {
            login.writeString(ChannelManager::shared().loginParameter(*name));
            continue;
        }
        switch (std::get<OwnField>(field)) {
            case OwnField::server:
                login.writeByte(mServers.selectedServerId());
                break;
            case OwnField::device:
                login.writeString(mDeviceInfo);
                break;
            case OwnField::emptyText:
                // Keeps a place in the layout: in Morpa's request the password field is the third
                // text, after this empty one.
                login.writeString("");
                break;
            case OwnField::byteOne:
                login.writeByte(1);
                break;
        }
    }
    login.send();
}

std::string ChannelLoginDelegate::getVersionUpdateURL() const {
    const char* key = channelLoginOf(mChannel).updateSwitch;
    // Of the rows above, Morpa's alone has no switch and comes here. A platform type that is not
    // known leaves the key null, and the address is then empty.
    if (!key) key = updateSwitchOfPlatform(ChannelManager::shared().loginParameter("platformType"));
    return key ? ServerSwitches::getValueByKey(key) : std::string();
}

}  // namespace game
