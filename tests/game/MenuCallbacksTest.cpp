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
    Main::recentGameMode[9] = 0;
    Main::OpenRecent();
    EXPECT_EQ(Main::recentWorld[9], "Fen");
    EXPECT_EQ(Main::recentGameMode[9], 3);

    const std::string path = Main::SavePath() + "/dedServers.dat";
    std::vector<std::uint8_t> bytes = FileManager::ReadAllBytes(path);
    bytes.resize(40);
    FileManager::WriteAllBytes(path, bytes);
    Main::OpenRecent();
    EXPECT_EQ(Main::recentWorld[9], "");
    EXPECT_TRUE(FileManager::Exists(path + ".bad"));
}

TEST(RecentServers, OfTwoGamesOnTheFolderAreAllRemembered) {
    BootedGame game;
    const std::string path = Main::SavePath() + "/dedServers.dat";
    const auto list = [](std::initializer_list<const char*> worlds) {
        Main::ForgetRecentServers();
        std::ranges::copy(worlds, Main::recentWorld.begin());
        std::ranges::copy(worlds, Main::recentIP.begin());
    };
    const auto listed = [] {
        return fmt::format("{} {} {} {}", Main::recentWorld[0], Main::recentWorld[1], Main::recentWorld[2],
                           Main::recentWorld[3]);
    };
    list({"Fen", "Moor"});
    Main::SaveRecent();
    const std::vector<std::uint8_t> atStart = FileManager::ReadAllBytes(path);
    list({"Isle", "Fen"});
    Main::SaveRecent();
    const std::vector<std::uint8_t> fromOther = FileManager::ReadAllBytes(path);

    // This game has not heard of that when it joins another.
    FileManager::WriteAllBytes(path, atStart);
    Main::OpenRecent();
    FileManager::WriteAllBytes(path, fromOther);
    list({"Cape", "Fen", "Moor"});
    Main::SaveRecent();
    EXPECT_EQ(listed(), "Cape Isle Fen ") << "The other one has removed the moor";
    Main::OpenRecent();
    EXPECT_EQ(listed(), "Cape Isle Fen ");
}

} // namespace
} // namespace sod
