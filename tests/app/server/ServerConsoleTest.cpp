/*
 * Runs console commands against a small world with seated players, and checks who is marked to
 * leave and what is printed. The fixture loads the English texts, because one test compares a
 * printed sentence, and creates the server before it initializes Netplay. Players are seated by
 * hand, without a real connection.
 */
#include "app/server/ServerConsole.h"
#include "engine/net/Transport.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Netplay.h"
#include "support/EnglishTexts.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class ServerConsoleTest : public testing::Test {
protected:
    ServerConsoleTest() {
        LoadEnglish();
        Main::netMode = Main::kHostOnly;
        Netplay::Server = std::make_shared<Wickline::Server>();
        Netplay::Initialize();
    }

    static void Seat(int slot, const std::string& name) {
        // Client and player share the slot number, so both sides are filled in for a name to lead
        // to a client.
        Netplay::Clients[slot].Reset(true);
        Netplay::Clients[slot].State = RemoteClient::kPlaying;
        Main::player[slot].active = true;
        Main::player[slot].name = name;
    }

    /// The slots whose players had to go.
    static List<int> KickedBy(const std::string& command) {
        List<int> kicked;
        ServerConsole::Run(command);
        for (RemoteClient& client : Netplay::Clients) {
            // Reading the mark also clears it, so a slot kicked by one command is not counted
            // again for the next.
            if (std::exchange(client.PendingTermination, false)) {
                kicked.Add(client.Id);
            }
        }
        return kicked;
    }

    SmallWorld _world;
};

TEST_F(ServerConsoleTest, TurnsOutWhoeverHasTheName) {
    Seat(1, "Mallory");
    Seat(2, "mallory");
    // This name has a capital and an invisible zero-width space; the command must find it without
    // either.
    Seat(3, "Же\u200Bня");
    // Names that differ by case alone match together, while part of a name, or none, matches
    // nobody.
    const std::pair<const char*, List<int>> cases[] = {
        {"kick MALLORY", {1, 2}}, {"kick женя", {3}}, {"kick mall", {}}, {"kick", {}}};
    for (const auto& [command, slots] : cases) {
        EXPECT_EQ(KickedBy(command), slots) << command;
    }
}

TEST_F(ServerConsoleTest, SaysThatNobodyHasTheName) {
    testing::internal::CaptureStdout();
    ServerConsole::Run("ban Malory");
    EXPECT_THAT(testing::internal::GetCapturedStdout(), testing::HasSubstr("Nobody here is called Malory."));
}

TEST_F(ServerConsoleTest, TellsThePasswordToATerminalAlone) {
    // Captured output is not a terminal, so neither setting the password nor asking for it may
    // print it, yet it must be stored.
    testing::internal::CaptureStdout();
    ServerConsole::Run("password mellon");
    ServerConsole::Run("password");
    EXPECT_EQ(testing::internal::GetCapturedStdout().find("mellon"), std::string::npos);
    EXPECT_EQ(Netplay::ServerPassword, "mellon");
}

} // namespace
} // namespace sod
