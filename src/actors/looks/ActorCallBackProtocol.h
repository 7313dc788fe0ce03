#pragma once

#include <string_view>

namespace game {

// Something animated that the actions of a fight wait for. They name the animation that they mean.
class ActorCallBackProtocol {
  public:
    virtual ~ActorCallBackProtocol() = default;

    virtual bool isCurrentAnimationEnd(std::string_view identity) const = 0;
    virtual bool isCurrentAnimationSpecialFrame(int frame, std::string_view identity) const = 0;
};

}  // namespace game
