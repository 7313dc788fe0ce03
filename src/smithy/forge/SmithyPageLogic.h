#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "smithy/forge/SmithyPageData.h"

namespace game {

// What a page shows about the items in its cells. A value that is missing or empty is not shown.
struct SmithyValues {
    struct Progress {
        int value = 0, most = 0;
    };

    bool isReady = false;
    bool canUninstall = false;
    // The chances in per cent. They are estimates from the tables; the server decides.
    std::optional<float> rate, baseRate, luckyRate, vipRate;
    std::optional<int> cost, combatBefore, combatAfter;
    std::optional<Progress> progress;
    Ref<const Prop> target;
    std::string line;  // the guild's bonus, what refining does, or the gem's attribute
    std::vector<std::string> holes;
};

// What a tap on the main button leads to.
struct SmithyOrder {
    std::string refusal;         // a hint for the player; if there is one, nothing else happens
    std::string question;        // the player has to agree to it first
    std::function<void()> send;  // sends the request
    bool begins = true;          // whether the page then waits for a result
};

// The rules of one page: which values its cells give, and which request is sent for them.
class SmithyPageLogic : public Object {
  public:
    static Ref<SmithyPageLogic> create(SmithyPage page);

    virtual SmithyValues verify(const SmithyPageData& data) = 0;
    // To be called only when verify() has found the cells ready.
    virtual SmithyOrder execute(const SmithyPageData& data) const = 0;
    // Why the automatic operation can't start, as a hint for the player; empty when it can.
    virtual std::string refusalOfAuto(const SmithyPageData&) const { return {}; }
};

// The number with two decimals and the per cent sign.
std::string percentText(float percent);

}  // namespace game
