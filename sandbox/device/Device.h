#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/system/JavaPart.h"
#include "sandbox/device/Recorder.h"

namespace game {

// A stand-in for the app's Java part as long as it exists: the network is there, the player gets logged in, purchases
// and shares succeed, and what would open a page shows in the log. A test may have it answer otherwise, late or never:
//   device.answer("receiveJNICallCheckNetwork", [] { post("EVENT_GAME_CHECK_NETWORK", box(103)); });
class Device : public JavaPart {
  public:
    using Answer = std::function<void()>;

    // A notification to the stand-in game server: the player has paid. In the real world the publisher tells the
    // server.
    static constexpr const char* kPaid = "devicePaid";

    Device();
    ~Device() override;

    // Sets what happens after the method was called, at a later frame; null for nothing.
    void answer(std::string method, Answer answer) { mAnswers[std::move(method)] = std::move(answer); }
    // How long after the call that happens.
    void setDelay(float seconds) { mDelay = seconds; }
    // Sets what the call itself returns, instead of 0 or an empty text. With none, the app seems to have no such
    // method.
    void setResult(std::string method, std::optional<JavaValue> result) { mResults[std::move(method)] = result; }

    // The arguments of a method's calls since the last time, each call's as one text.
    std::vector<std::string> takeCalls(const std::string& method) { return std::exchange(mCalls[method], {}); }
    void forgetCalls() { mCalls.clear(); }

    std::optional<JavaValue> call(const JavaMethod& method, std::span<const JavaValue> arguments) override;

  private:
    std::map<std::string, Answer, std::less<>> mAnswers;
    std::map<std::string, std::optional<JavaValue>, std::less<>> mResults;
    std::map<std::string, std::vector<std::string>> mCalls;
    float mDelay = 0;
    Ref<Recorder> mRecorder = make<Recorder>();
    JavaPart* const mBefore = &JavaPart::shared();
};

}  // namespace game
