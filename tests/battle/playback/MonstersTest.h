#pragma once

#include "battle/playback/MonsterPhases.h"
#include "battle/playback/MonsterTurns.h"
#include "tests/battle/playback/ShotsTest.h"
#include "tests/support/TablesTest.h"

namespace game {

// Monsters that take their turns.
class MonstersTest : public ShotsTest {
  protected:
    MonstersTest() {
        listener.onHasMoreToShow = [this] { return bullets.isPlaying() || phases.hasMoreToShow(); };
    }

    // What the reader makes of these fields, all of which it must use.
    template <class Reader>
    static auto readWhole(const Fields& fields, Reader reader) {
        PackageUnit in(0, fields.bytes);
        auto record = reader(in);
        EXPECT_FALSE(in.hasMore() || in.isCut());
        return record;
    }

    // In place of the samples: monsters with rules of their own, and 1300 with none. All look like the slime.
    static void knowOddMonsters() {
        writeTable("MonsterResCfg.bin", "Sid|ResourceNum|ResourceID",
                   {"1114|1|1", "1120|1|1", "1130|1|1", "1131|1|1", "1145|1|1", "1176|1|1", "1179|1|1", "1180|1|1",
                    "1300|1|1"});
        writeTable("BornEftCfg.bin", "sid|EftExecute", {"1114|1", "1120|1", "1130|1", "1131|1", "1176|1", "1300|2"});
        MonsterConfig::release();
    }

    // Until nothing is left of the playback. Returns how often the server was told that it is over.
    int playToTheEnd() {
        EXPECT_TRUE(tickUntil([&] { return state.process() == FightProcess::idle && !phases.isBusy(); }));
        tick(40);
        EXPECT_FALSE(state.owesCompletion());
        for (const auto& monster : fighters.monsters().all()) EXPECT_FALSE(monster->isActive);
        const int told = completions();
        return told - std::exchange(mToldBefore, told);
    }

    void updateMonsterTurns() override {
        turns.update();
        phases.update();
    }
    void paint() override {
        ShotsTest::paint();
        turns.paint();
    }

    MonsterTurns turns{bullets, petActions};
    MonsterPhases phases{turns};

  private:
    int mToldBefore = 0;
};

}  // namespace game
