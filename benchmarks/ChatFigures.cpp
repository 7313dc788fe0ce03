#include <fmt/core.h>
#include <malloc.h>

#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "engine/Engine.h"
#include "engine/scene/Stage.h"
#include "sandbox/device/SystemFonts.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "ui/text/Sentence.h"

namespace game {
namespace {

// The chat panel and the open chat window, with lines of which no two are alike.
class BusyChat : public EnteredGame {
  public:
    BusyChat() {
        ChatView::shared().displayChatViewPannel();
        ChatChannelView::shared().show();
    }

    // Adds lines to both, and returns how many seconds each line took.
    double addLines(int count) {
        const double start = workedSeconds();
        for (int i = 0; i < count; ++i) {
            const auto record = make<ChatRecordItem>(EChatRecordType::current);
            record->senderUid = ++mLines;
            record->senderName = fmt::format("Player {:05}", mLines);
            record->group = "Here";
            record->content = fmt::format("Room <6{:05}> has two free seats, who wants to come?", mLines);
            ChatView::shared().addChatRecord(record);
            ChatChannelView::shared().setChatRecord(record);
        }
        return (workedSeconds() - start) / count;
    }

  private:
    int mLines = 0;
};

void measureLongChat(benchmark::State& state) {
    for (auto _ : state) {
        BusyChat chat;
        chat.addLines(10);
        const double early = chat.addLines(1000);
        const auto memory = static_cast<double>(mallinfo2().uordblks);
        chat.addLines(9000);
        state.counters["times"] = chat.addLines(1000) / early;
        state.counters["KB"] = (static_cast<double>(mallinfo2().uordblks) - memory) / 1024;
    }
}

const Figure newLine("a new chat line in the panel and the open window", Goal{0.2, "ms"}, [](benchmark::State& state) {
    BusyChat chat;
    for (auto _ : state) chat.addLines(1);
});
const Figure lateLine("a chat line after 10,000 lines against one after 10", Goal{1, "times"}, measureLongChat);
// Some memory always stays, since the pictures of texts are dropped in batches.
const Figure chatMemory("memory that 10,000 more chat lines leave behind", Goal{300, "KB"}, measureLongChat);

const Figure longWord("breaking 10,000 letters without a blank into lines", Goal{30, "ms"},
                      [](benchmark::State& state) {
                          const Engine engine({.display = Display::surface, .spareFont = kSystemFont});
                          const std::string word(10000, 'W');
                          for (auto _ : state) make<Sentence>(word, TextStyle{.size = 24, .box = {581, 0}});
                      });

// The screen stands still while a label is laid out, so that has to take less than a frame.
const Figure longLabel("laying out a label of 100,000 letters without a blank", Goal{1000 * Engine::kFrame, "ms"},
                       [](benchmark::State& state) {
                           const Engine engine({.display = Display::surface, .spareFont = kSystemFont});
                           const std::string word(100'000, 'W');
                           for (auto _ : state) make<TextPicture>(word, TextStyle{.box = {585, 0}});
                       });

}  // namespace
}  // namespace game
