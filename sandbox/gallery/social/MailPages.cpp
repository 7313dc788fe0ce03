/*
 * Stages the mailbox with a mail tapped, and the mail writer with the bag and without it.
 */
#include "engine/input/TouchDispatcher.h"
#include "sandbox/gallery/GamePage.h"
#include "social/mail/MailView.h"
#include "social/mail/SendMailAndPackView.h"
#include "social/mail/SendMailView.h"

namespace game {
namespace {

const GamePage mailboxPage("mailbox", [](Scene&, GameServer& server) {
    constexpr Point kPaidMail{300, 435};
    make<MailView>()->show();
    // The list has to be filled before the tap, which aims at a fixed point where a mail is
    // expected.
    catchUp(server, 2);
    TouchDispatcher::shared().begin(0, kPaidMail);
    TouchDispatcher::shared().end(0, kPaidMail);
});

const GamePage writerPage("mail writer", [](Scene&, GameServer&) { make<SendMailAndPackView>("Linh")->show(); });

const GamePage plainWriterPage("mail writer without the bag",
                               [](Scene&, GameServer&) { make<SendMailView>()->show(); });

}  // namespace
}  // namespace game
