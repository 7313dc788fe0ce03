/*
 * Sends damaged mailboxes to one open mail window, taps where the first letter is listed and draws
 * a frame. The server ignores request 7001, so that no good mailbox takes the place of the damaged
 * one.
 */
#include "sandbox/SamplePanels.h"
#include "social/mail/MailView.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using MailFuzz = Fuzzing<GameTest>;

TEST_F(MailFuzz, DamagedMailboxesAreListedAndRead) {
    constexpr Point kFirstRow{300, 525};
    const Fields letter{7, 2002, "Phương", "<4Quà> 😀", "สวัสดี\n%s", "30 days"};
    const Fields items = slotFields({{0, sample::richWeapon()}, {1, {sample::kRuby, 3}}});
    const Fields example{i16(2), letter, i8(0), i16(2), items, 50, letter, i8(1), i16(0), i16(1), letter};
    server().ignore(7001);
    make<MailView>()->show();
    for (Fuzz fuzz(3); fuzz.goesOn();) {
        receive(fuzz.damaged(Reply{7002, example}));
        // The tap comes after the reply, so it may hit a damaged letter or an empty list.
        tap(kFirstRow);
        run(Engine::kFrame);
    }
}

}  // namespace
}  // namespace game
