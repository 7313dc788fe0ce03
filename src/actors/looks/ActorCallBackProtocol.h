#pragma once

#include <string_view>

namespace game {

// Something animated for which the actions of a fight can wait. `identity` names the animation that an action means.
class ActorCallBackProtocol {
  public:
    virtual ~ActorCallBackProtocol() = default;

    virtual bool isCurrentAnimationEnd(std::string_view identity) const = 0;
    virtual bool isCurrentAnimationSpecialFrame(int frame, std::string_view identity) const = 0;
};

}  // namespace game
