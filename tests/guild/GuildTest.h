#pragma once

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "guild/UnionManage.h"
#include "guild/screens/GameUnion.h"
#include "guild/screens/MyUnion.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {

class GuildTest : public GameTest {
  protected:
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    GuildTest() {
        switcher().registerScene<GameUnion>(kGuildListScene);
        switcher().registerScene<MyUnion>(kOwnGuildScene);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    static UnionManage& keeper() { return UnionManage::shared(); }
    ServerGuilds& guilds() { return *server().guilds; }
    ServerGuild& skylarks() { return *guilds().find(ServerGuilds::kSkylarks); }

    // Makes the player a member of the Skylarks and opens their scene.
    void becomeMember(int position) {
        guilds().admit(ServerGuilds::kSkylarks, position);
        visit();
    }
    // Opens the scene that the guild house in the hall would open.
    void visit() {
        receive(guilds().enter());
        switcher().switchScene(guilds().own() ? kOwnGuildScene : kGuildListScene);
        run(Engine::kFrame);
    }

    // Whether this hint is shown. It is closed, to make room for the next one.
    bool takeHint(std::string_view words) {
        const bool shows = find(words);
        if (shows) PopViewManager::shared().shownPopups().back()->dismiss();
        return shows;
    }
    // The contents of all requests with this number so far.
    std::vector<std::string> bodies(int request) {
        std::vector<std::string> all;
        for (const Request& sent : received(request)) all.push_back(sent.body);
        return all;
    }
    static std::vector<std::string> once(const Fields& fields) { return {fields.bytes}; }
};

}  // namespace game
