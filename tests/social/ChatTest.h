/*
 * Base for the chat tests: it gives short names to the shared chat manager, window and panel, and
 * turns whatever they display back into plain strings. linesIn walks the node tree and hands each
 * chat line it meets to wordsIn, which joins the labels.
 */
#pragma once

#include <string>
#include <vector>

#include "sandbox/server/social/Chatter.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/chat/ChattingManager.h"
#include "social/chat/SentenceContainer.h"
#include "tests/support/GameTest.h"

namespace game {

class ChatTest : public GameTest {
  protected:
    using Lines = std::vector<std::string>;

    static ChattingManager& chat() { return ChattingManager::shared(); }
    static ChatChannelView& window() { return ChatChannelView::shared(); }
    static ChatView& panel() { return ChatView::shared(); }

    // The words of each chat line in this node, the oldest line first.
    static Lines linesIn(const Node& node) {
        if (dynamic_cast<const SentenceContainer*>(&node)) return {wordsIn(node)};
        Lines lines;
        for (const auto& child : node.children()) {
            for (auto& line : linesIn(*child)) lines.push_back(std::move(line));
        }
        return lines;
    }
    // Skips hidden children, but reads the node it is given even if that one is hidden. Rows are
    // joined without a separator.
    static std::string wordsIn(const Node& node) {
        if (const auto* label = dynamic_cast<const Label*>(&node)) return label->text();
        std::string words;
        for (const auto& child : node.children()) words += child->isVisible() ? wordsIn(*child) : "";
        return words;
    }
};

}  // namespace game
