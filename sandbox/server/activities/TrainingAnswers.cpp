/*
 * Trains the warrior's attributes with manuals or diamonds. One desk holds the current master, the
 * bar and the turns left, while the trained points are kept in the player. An empty list of
 * replies from the payment means that nothing was paid, and the methods then leave the training
 * unchanged.
 */
#include <memory>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {

namespace {

// The warrior training. A full bar gives a point for the master's attribute.
class TrainingDesk {
  public:
    explicit TrainingDesk(ServerPlayer& player) : mPlayer(player) {}

    Replies state(Request&) const {
        Reply reply{6101, i8(mMaster), mExperience, i16(mDiamondTurns), i16(mSeniorTurns), i8(kTypes)};
        for (int type = 0; const auto& each : kAttributeTypes) reply.add(i8(type++), mPlayer.training.*each.value);
        return reply;
    }

    Replies changeMaster(Request& in) {
        const Replies used = use(sample::kMasterBell);
        // The master changes only when a bell was used up, going round after the last type. The
        // state is sent in either case.
        if (!used.empty()) mMaster = (mMaster + 1) % kTypes;
        return used + state(in);
    }

    Replies train(Request& in) {
        enum Kind { normal, senior, diamonds };
        const int kind = in.readByte(), fullBar = 50 * mPlayer.level, missing = fullBar - mExperience;
        Replies paid;
        if (kind == normal) paid = use(sample::kTrainingManual);
        if (kind == senior && mSeniorTurns > 0) paid = use(sample::kSeniorManual);
        // Ten experience for a diamond, rounded up: 91 missing cost 10. The bar grows with the
        // level, so at level 10 it holds 500 and the first 400 leave 100 to pay for.
        if (kind == diamonds && mDiamondTurns > 0) paid = mPlayer.pay(BuyType::point, (missing + 9) / 10);
        // This covers a missing item, used-up turns and an unknown kind alike. It must stand
        // before the counters below change.
        if (paid.empty()) return Reply{6103};

        mSeniorTurns -= kind == senior;
        mDiamondTurns -= kind == diamonds;
        mExperience += kind == diamonds ? missing : kind == senior ? 400 : 100;
        if (mExperience >= fullBar) {
            // Anything above the full bar is dropped: 400 + 400 with a bar of 500 gives one point
            // and starts again at 0.
            mExperience = 0;
            ++(mPlayer.training.*kAttributeTypes[mMaster].value);
        }
        return paid + state(in);
    }

  private:
    static constexpr int kTypes = std::size(kAttributeTypes);

    // Uses up such an item. No reply when the player has none.
    Replies use(int item) {
        const auto position = mPlayer.positionOf(item);
        return position ? Replies{mPlayer.take(PackType::items, *position)} : Replies{};
    }

    ServerPlayer& mPlayer;
    int mMaster = 4, mExperience = 400, mSeniorTurns = 5, mDiamondTurns = 1;
};

const GameAnswers warriorTraining([](GameServer& server) {
    const auto desk = std::make_shared<TrainingDesk>(server.player);
    server.answer(6102, std::bind_front(&TrainingDesk::changeMaster, desk));
    server.answer(6103, std::bind_front(&TrainingDesk::train, desk));
    server.answer(6104, std::bind_front(&TrainingDesk::state, desk));
});

}  // namespace

}  // namespace game
