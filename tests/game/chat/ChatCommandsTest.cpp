/*
 * Types lines into a booted game and checks what reaches the chat history. Each line is turned
 * into an outgoing message, processed as if it had come from the local player, and read back from
 * the newest history entry. The cases cover commands, names and texts that imitate tags, malformed
 * input and the limit of the history.
 */
#include <gtest/gtest.h>

#include "game/chat/ChatCommandProcessor.h"
#include "game/chat/ChatManager.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

TEST(ChatCommands, LinesReachTheirCommandsAndTheHistory) {
    BootedGame game;
    Main::LocalPlayer().name = "Wren";
    Main::LocalPlayer().active = true;
    // Index 0 is the newest line, so this returns what the text has just produced.
    const auto type = [](const std::string& text) {
        ChatMessage message = ChatManager::Commands().CreateOutgoingMessage(text);
        ChatManager::Commands().ProcessIncomingMessage(message, Main::myPlayer());
        return Main::chatMonitor.chatLine[0].originalText;
    };
    EXPECT_EQ(type("hello"), "[n:Wren] hello");
    EXPECT_EQ(type("x <- [i:8] -> y"), "[n:Wren] x <- [i:8] -> y");
    EXPECT_EQ(type("/ME Waves"), "*Wren Waves");
    // Neither a name with brackets or a backslash nor a text that closes or forges a name tag may
    // change who appears to speak: the first snippet still has to be the real name in angle
    // brackets.
    for (const char* name : {"Wren", "Wr\\", "[W]ren"}) {
        Main::LocalPlayer().name = name;
        for (const char* text : {"<Ann> hi", "[n:Ann] hi", "/Ann] hi", "]: hi"}) {
            const std::string speaker = ChatManager::ParseMessage(type(text), Color::White)[0]->Text;
            EXPECT_TRUE(speaker.starts_with("<" + std::string(name)) && speaker.ends_with('>')) << speaker;
        }
    }
    Main::LocalPlayer().name = "Wren";
    EXPECT_EQ(type("/meow"), "[n:Wren] /meow");
    EXPECT_EQ(type("/who"), "Wren");
    EXPECT_THAT(type("/help"),
                testing::AllOf(testing::HasSubstr("/who: list the players\n"), testing::HasSubstr("\n/allduels: ")));
    EXPECT_TRUE(ChatManager::Commands().CreateOutgoingMessage("/:love and more").IsConsumed);
    EXPECT_FALSE(ChatManager::Commands().CreateOutgoingMessage("/emote 151").IsConsumed);

    // Unclosed brackets in bulk, a number too large for 32 bits and bytes that are not valid UTF-8
    // must all pass without an exception.
    for (const std::string& hostile : {std::string(5000, '['), std::string("[i:99999999999][c/zz:x][g:-1]\xff\xfe")}) {
        EXPECT_NO_THROW(type(hostile));
    }
    // The bound is inclusive, so one line more than fits is typed. With 500 places, "500" ends up
    // at index 0 and "1" at index 499, and "0" has dropped out.
    for (int i = 0; i <= MobileChatMonitor::numChatLines; i++) {
        type(std::to_string(i));
    }
    EXPECT_EQ(Main::chatMonitor.numChatItems, 500);
    EXPECT_EQ(Main::chatMonitor.chatLine[499].originalText, "[n:Wren] 1");
}

} // namespace
} // namespace sod
