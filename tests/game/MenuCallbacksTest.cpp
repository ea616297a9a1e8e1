/*
 * Checks what the menu's callbacks leave behind in the game's shared state, and that the list of
 * recent servers outlives a reload. Each test boots a game of its own, calls the static functions
 * of Main directly and then reads Main's fields. The server test goes through the real file, first
 * whole and then cut short.
 */
#include "app/loop/MenuCallbacks.h"

#include <gtest/gtest.h>

#include "app/settings/RecentServers.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/View.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

TEST(MenuCallbacks, NamesAreTrimmedAndLeadOn) {
    BootedGame game;
    Main::PendingPlayer() = std::make_shared<Player>();
    Main::OnCharacterNamed("  Wren ");
    ASSERT_EQ(Main::PlayerList().Count(), 1);
    EXPECT_EQ(Main::PlayerList()[0]->Name, "Wren");
    EXPECT_EQ(Main::menuMode(), MenuModes::PlayerSelect);

    EXPECT_EQ(Main::GetWorldNameFromPath("nameless"), "nameless");
    Main::OnWorldNamed(" Low Meadow ");
    EXPECT_EQ(Main::GetWorldNameFromPath("nameless"), "Low Meadow");
    EXPECT_EQ(Main::menuMode(), MenuModes::SeedEntry);
}

TEST(MenuCallbacks, ScalingTheMenuKeepsTheWantedScale) {
    BootedGame game;
    Main::SetUIScale(0.8f);
    Main::screenHeight() = 945;
    const float bottom = Main::screenPosition().Y + 945;
    Main::PostDrawMenu(Main::PreDrawMenu());
    EXPECT_FLOAT_EQ(Main::UIScale(), 1.05f);
    EXPECT_FLOAT_EQ(Main::UIScaleWanted, 0.8f);
    EXPECT_FLOAT_EQ(Main::screenPosition().Y + 900, bottom);
}

TEST(RecentServers, SurviveAReloadAndAShortFileEmptiesThem) {
    BootedGame game;
    Main::recentWorld[9] = "Fen";
    Main::recentGameMode[9] = 3;
    Main::SaveRecent();
    Main::ForgetRecentServers();
    // Zeroed by hand, so that the 3 expected below can come from nowhere but the file.
    Main::recentGameMode[9] = 0;
    Main::OpenRecent();
    EXPECT_EQ(Main::recentWorld[9], "Fen");
    EXPECT_EQ(Main::recentGameMode[9], 3);

    const std::string path = Main::SavePath() + "/dedServers.dat";
    std::vector<std::uint8_t> bytes = FileManager::ReadAllBytes(path);
    // Forty bytes cannot hold the whole list. Loading must then empty the entry instead of keeping
    // the "Fen" still in memory, and put the damaged file aside.
    bytes.resize(40);
    FileManager::WriteAllBytes(path, bytes);
    Main::OpenRecent();
    EXPECT_EQ(Main::recentWorld[9], "");
    EXPECT_TRUE(FileManager::Exists(path + ".bad"));
}

} // namespace
} // namespace sod
