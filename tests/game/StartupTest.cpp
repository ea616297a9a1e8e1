/*
 * Tests what happens between launch and the first menu: which textures are loaded, how launch
 * options are taken, and how settings, save lists and resource packs are read from disk. Most
 * tests boot a game and work on its files, writing a good or damaged one and loading it again. The
 * launch option tests do without a game and change globals, so they have to put those back
 * themselves.
 */
#include <gtest/gtest.h>

#include "app/startup/LaunchInitializer.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/ContentSource.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "engine/Files.h"
#include "framework/graphics/Texture2D.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/runner/GameServiceContainer.h"
#include "framework/services/LaunchParameters.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Preferences.h"
#include "game/saves/SaveLists.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "support/BootedGame.h"
#include "unwired/content/assets/ResourcePack.h"

namespace sod {
namespace {

TEST(Startup, LoadsWhatTheFirstPictureNeedsAndRegistersTheRest) {
    BootedGame game;
    EXPECT_TRUE(Main::gameMenu());
    ASSERT_TRUE(TextureAssets::Tile[TileID::Dirt].IsLoaded());
    EXPECT_NE(TextureAssets::Tile[TileID::Dirt].Value()->PackedEntry, nullptr);
    EXPECT_TRUE(TextureAssets::Item[ItemID::Torch].IsLoaded());
    // Both ducks must share one asset, not hold two copies of the same picture.
    EXPECT_EQ(TextureAssets::Npc[NPCID::Duck2], TextureAssets::Npc[NPCID::Duck]);
    EXPECT_FALSE(TextureAssets::Gore[5].IsLoaded());
    Main::LoadGore(5);
    EXPECT_TRUE(TextureAssets::Gore[5].IsLoaded());
    // Asking by path has to find the asset that LoadGore filled, which shows that the repository
    // and the array hold the same one.
    EXPECT_EQ(Main::Assets->Request<Texture2D>("Images\\Gore_5"), TextureAssets::Gore[5]);
}

// A switch leaves an unload pending until it is carried out. Switching back before that must end
// with the atlas in its first resolution, so the check compares with the value read at the start
// and works for either setting.
TEST(Startup, SwitchingResolutionThereAndBackChangesNothing) {
    TextureAtlasDB::LoadTextureDBs();
    const bool high = TextureAtlasDB::GoreTexturesHigh();
    TextureAtlasDB::GoreTexturesHigh.Set(!high);
    EXPECT_TRUE(TextureAtlasDB::PendingAssetUnload());
    TextureAtlasDB::GoreTexturesHigh.Set(high);
    TextureAtlasDB::ActionPendingUnloadAssets(false);
    EXPECT_EQ(TextureAtlasDB::AltlasDBs[TextureAtlasDB::Gore]->UseLowResTextures, !high);
}

TEST(Startup, APasswordOptionNeedsAPassword) {
    const ScopedValue<std::string> password(Netplay::ServerPassword, "");
    // The value is expected with its escape resolved: a%20b becomes "a b".
    Program::LaunchParameters = {{"-pass", "a%20b"}};
    LaunchInitializer::LoadParameters();
    EXPECT_EQ(Netplay::ServerPassword, "a b");
    // An empty value must be an error for all three spellings. In "-password=x" the whole text is
    // the option's name, so the x does not count as a password.
    for (const char* option : {"-password", "-password=x", "--password"}) {
        Program::LaunchParameters = {{option, ""}};
        EXPECT_THROW(LaunchInitializer::LoadParameters(), ArgumentException) << option;
    }
    // The parameters are global and not held by a ScopedValue; left in place, they would reach the
    // next test.
    Program::LaunchParameters.clear();
}

TEST(Startup, NumbersThatAnOptionCannotTakeAreIgnored) {
    const int port = Netplay::ListenPort;
    const ScopedValue<std::string> offered(Main::getPort, "");
    // Zero, two numbers above 65535, a negative one, a word and nothing at all: each must leave
    // the port as it was. The accepted case below is 65535, the highest port there is.
    for (const char* wrong : {"0", "65536", "70000", "-1", "many", ""}) {
        Program::LaunchParameters = {{"-port", wrong}};
        LaunchInitializer::LoadParameters();
        EXPECT_EQ(Netplay::ListenPort, port) << wrong;
    }
    Program::LaunchParameters = {{"-port", "65535"}};
    LaunchInitializer::LoadParameters();
    // Checks the new port and puts the old one back in one step, as no ScopedValue guards
    // ListenPort here.
    EXPECT_EQ(std::exchange(Netplay::ListenPort, port), 65535);
    EXPECT_EQ(Main::getPort, "65535");
    Program::LaunchParameters.clear();
}

TEST(Settings, AReboundKeyIsReadBackFromTheFile) {
    BootedGame game;
    GUIKeyboardMappings& keys = *GUIInstance::Active->GUIKeyboardMappings;
    keys.Jump->FirstEntry().InputKey = KeyCode::Z;
    ASSERT_TRUE(Main::SaveSettings());

    // The defaults overwrite the Z in memory, and the assertion proves it. Dropping the
    // configuration below makes LoadSettings read the file afresh, so the Z at the end comes from
    // disk.
    keys.LoadDefaults();
    ASSERT_EQ(keys.Jump->FirstEntry().InputKey, KeyCode::Space);
    Main::_configuration().reset();
    Main::LoadSettings(true);
    EXPECT_EQ(keys.Jump->FirstEntry().InputKey, KeyCode::Z);
}

TEST(Settings, SurviveAReloadAndADamagedFileIsKept) {
    BootedGame game;
    Main::musicVolume() = 0.25f;
    Main::autoPause() = Main::AutoPauseMode::Inventory;
    ASSERT_TRUE(Main::SaveSettings());
    // Both settings are changed after the save, so that the old values can only return through the
    // file.
    Main::musicVolume() = 1;
    Main::autoPause() = Main::AutoPauseMode::Disabled;
    Main::_configuration().reset();
    Main::LoadSettings(true);
    EXPECT_EQ(Main::musicVolume(), 0.25f);
    EXPECT_EQ(Main::autoPause(), Main::AutoPauseMode::Inventory);

    const std::string path = Main::SavePath() + "/config.json";
    // The text breaks off after its first entry. Not even the readable 0.1 may be taken: the
    // volume is expected at 0.75, neither 0.1 nor the 0.25 loaded before.
    engine::Files::ReplaceText(path, "{\"VolumeMusic\": 0.1,");
    Main::LoadSettings(true);
    EXPECT_EQ(Main::musicVolume(), 0.75f);
    // Saving must not destroy the damaged text, which is expected word for word in the .bad file.
    Main::SaveSettings();
    EXPECT_EQ(engine::Files::ReadText(path + ".bad"), "{\"VolumeMusic\": 0.1,");

    std::filesystem::remove(path);
    // A folder that is not empty now stands where the file belongs, so it cannot be replaced and
    // the save has to report failure.
    std::filesystem::create_directories(path + "/blocked");
    EXPECT_FALSE(Main::SaveSettings());
}

TEST(SaveLists, NamesAreMadeSafeAndOnlyTheSuffixIsConverted) {
    BootedGame game;
    // Characters that do not belong in a file name are exchanged: the dot becomes an underscore
    // and the slash a dash.
    EXPECT_EQ(Main::GetWorldPathFromName("a.b/c", false), Main::WorldPath() + "/a_b-c.wld");
    engine::Files::ReplaceText(Main::PlayerPath() + "/My_Hero.plr", "x");
    // The space becomes an underscore, which gives a name already taken, so a 2 is added.
    EXPECT_EQ(Main::GetPlayerPathFromName("My Hero", false), Main::PlayerPath() + "/My_Hero2.plr");
    // The name holds .cs twice. Just the one at the end may turn into .player, or the file would
    // lose part of its own name.
    engine::Files::ReplaceText(Main::OldPlayerPath() + "/a.csb.cs", "aGk=");
    Main::LoadPlayers();
    EXPECT_EQ(engine::Files::ReadText(Main::OldPlayerPath() + "/a.csb.player"), "hi");

    // An old save is not hidden by a new one of its name, and does not come back once it is erased.
    engine::Files::ReplaceText(Main::OldWorldPath() + "/Home.csworld", "spoilt");
    // The spoilt world is still listed, and its name counts as taken, so a new Home becomes Home2.
    Main::LoadWorlds();
    ASSERT_EQ(Main::WorldList.Count(), 1);
    EXPECT_EQ(Main::GetWorldPathFromName("Home", false), Main::WorldPath() + "/Home2.wld");
    // Erasing must take this numbered backup along as well. After that the name is free again, and
    // Home needs no number.
    const std::string olderBackup = Main::WorldList[0]->Path + ".bak3";
    engine::Files::ReplaceText(olderBackup, "x");
    Main::EraseWorld(0);
    EXPECT_EQ(Main::WorldList.Count(), 0);
    EXPECT_FALSE(std::filesystem::exists(olderBackup));
    EXPECT_EQ(Main::GetWorldPathFromName("Home", false), Main::WorldPath() + "/Home.wld");
}

TEST(ResourcePack, ReadsItsManifestAndListsItsContent) {
    const TempUserData folder;
    GameServiceContainer services;
    engine::Files::ReplaceText(folder.Path() + "/Content/Images/Item_1.png", "x");
    engine::Files::ReplaceText(folder.Path() + "/pack.json", R"({"Name": "N"})");
    // A manifest with nothing but a name is refused; the second one adds description, author and
    // version and is accepted.
    EXPECT_THROW(ResourcePack(services, folder.Path()), InvalidDataException);
    engine::Files::ReplaceText(
        folder.Path() + "/pack.json",
        R"({"Name": "N", "Description": "D", "Author": "A", "Version": {"Major": 1, "Minor": 2}})");
    ResourcePack pack(services, folder.Path());
    EXPECT_EQ(pack.Version.GetFormattedVersion(), "1.2");
    const std::shared_ptr<IContentSource> source = pack.GetContentSource();
    // Assets are asked for without their extension, relative to the Content folder, and with exact
    // case: item_1 does not find Item_1.
    EXPECT_EQ(source->GetExtension("Images/Item_1"), ".png");
    EXPECT_FALSE(source->HasAsset("Images/item_1"));
}

} // namespace
} // namespace sod
