#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "smithy/forge/SmithyPageData.h"

namespace game {

// What a page shows of its cells. What is missing or empty is not shown.
struct SmithyValues {
    struct Progress {
        int value = 0, most = 0;
    };

    bool isReady = false;
    bool canUninstall = false;
    // In per cent. These are estimates from the tables; the server decides.
    std::optional<float> rate, baseRate, luckyRate, vipRate;
    std::optional<int> cost, combatBefore, combatAfter;
    std::optional<Progress> progress;
    Ref<const Prop> target;
    std::string line;  // the guild's share, what refining does, or the gem's attribute
    std::vector<std::string> holes;
};

// What comes of the main button.
struct SmithyOrder {
    std::string refusal;         // a hint; nothing else happens then
    std::string question;        // to be agreed to first
    std::function<void()> send;  // the request
    bool begins = true;          // whether the page then waits for a result
};

// The rule of a page: what its cells come to, and what is sent for them.
class SmithyPageLogic : public Object {
  public:
    static Ref<SmithyPageLogic> create(SmithyPage page);

    virtual SmithyValues verify(const SmithyPageData& data) = 0;
    // Only for cells that are ready.
    virtual SmithyOrder execute(const SmithyPageData& data) const = 0;
    // The hint that keeps automatic operation from starting, if any.
    virtual std::string refusalOfAuto(const SmithyPageData&) const { return {}; }
};

// With two decimals and the sign.
std::string percentText(float percent);

}  // namespace game
