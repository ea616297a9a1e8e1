/*
 * Checks that several users can share one running game and one screen without mixing up their
 * state. LoadState makes a user current, and from then on the accessors of Main, the filters and
 * the menus refer to that user; UnloadState goes back to the primary one. A newly added user is
 * current straight away, so tests switch explicitly before they rely on the first. The recurring
 * pattern is to change something as one user, look at it as the other, and check that whoever was
 * current before a call into the game is so again. The remaining tests cover statistics, settings
 * and favourites on disk.
 */
#include "framework/platform/users/LocalUser.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"

#include "content/assets/AssetInitializer.h"
#include "engine/Files.h"
#include "engine/input/Gamepads.h"
#include "engine/input/Input.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/platform/QelPlayerPrefs.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/PersistentUserDataFile.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/threading/ThreadManager.h"
#include "game/audio/NearestView.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/Invasions.h"
#include "game/events/Sandstorm.h"
#include "game/items/recipes/Recipe.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/simulation/HungerwildDarknessDamageDealer.h"
#include "game/saves/Preferences.h"
#include "game/saves/world/WorldEntry.h"
#include "game/sky/SceneRequests.h"
#include "game/state/FavoritesFile.h"
#include "game/state/FrameTimers.h"
#include "game/state/GameModeData.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/time/Seasons.h"
#include "game/world/framing/MapTileUpdates.h"
#include "game/world/objects/TileObject.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/overlays/TextInput.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

// The members are initialised in the order of their declaration, so the game has to come first:
// the primary user and the data folder exist only once it runs. The statistics are bound once,
// which means that loading must fill this same object for the tests to see the result.
class LocalUsers : public testing::Test {
protected:
    RunningGame game;
    LocalUser& primary = *UserManagement::PrimaryPlayer;
    PersistentUserData& statistics = *primary.PersistentUserData;
    const std::string file = game.userData.Path() + "/PersistentUserData.dat";
};

TEST_F(LocalUsers, EachDrawsWithItsOwnStateAndOneUpdateServesAll) {
    // A joining user registers the screen filters, which ask for their images.
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    List<std::pair<int, GUIInstance*>> drawn;
    // Drawing runs once for each user, with that user's player and interface current, while the
    // update runs once for all, as the primary user.
    game.Probe().onDraw = [&] { drawn.Add({Main::myPlayer(), GUIInstance::Active}); };
    game.Probe().onUpdate = [&] { EXPECT_EQ(LocalUser::Active, &primary); };
    game.Step();

    EXPECT_THAT(drawn,
                testing::ElementsAre(std::pair(0, primary.GUIInstance.get()), std::pair(1, second.GUIInstance.get())));
    EXPECT_EQ(game.Probe().updates, 1);
    EXPECT_EQ(LocalUser::Active, &primary);
    EXPECT_EQ(second.GUIInstance->_active, second.CustomProfiles[1].get());

    int seenByWorker = -1;
    // Which user is current is a matter of each thread: the worker loads the second user and sees
    // player 1, while this thread still has player 0.
    ThreadManager::RunForUser(
        [&] {
            second.LoadThreadstate();
            seenByWorker = Main::myPlayer();
        },
        &second);
    // The worker writes to a local variable of this test, so it must have finished before that is
    // read or goes out of scope.
    ASSERT_TRUE(ThreadManager::WaitForAll(60));
    EXPECT_EQ(seenByWorker, 1);
    EXPECT_EQ(Main::myPlayer(), 0);
}

TEST_F(LocalUsers, EachSeesTheirOwnStorm) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& inside = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    LocalUser& outside = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(2, PlatformUser()));
    // Does what a frame does for one user: makes them current, reports whether they are in the
    // storm, and asks whether their filter is shown.
    const auto seesStorm = [](LocalUser& user, bool isInStorm) {
        user.LoadState();
        Sandstorm::HandleEffectAndSky(isInStorm);
        return SceneRequests::IsFilterShown("Sandstorm");
    };
    // The second round shows that the outsider's report in between has not ended the storm of the
    // one inside, and the third that it does end once they leave.
    for (const bool storm : {true, true, false}) {
        EXPECT_EQ(seesStorm(inside, storm), storm);
        EXPECT_FALSE(seesStorm(outside, false));
    }
    EXPECT_TRUE(seesStorm(inside, true) && seesStorm(outside, true));

    // The outsider was asked last and is current, so only their filter is cleared. The one inside
    // must still have theirs.
    SceneRequests::ClearVisualPostProcessEffects();
    EXPECT_FALSE(SceneRequests::IsFilterShown("Sandstorm")) << "once they have left";
    inside.LoadState();
    EXPECT_TRUE(SceneRequests::IsFilterShown("Sandstorm"));
}

TEST_F(LocalUsers, ABlowFromAnotherPlayerOnTheScreenFallsAsOneFromElsewhere) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    const SmallWorld world;
    Main::GameModeInfo = GameModeData::ExpertMode;
    // Adding the second user made them current, but the blows have to fall while their victim is
    // not.
    primary.LoadState();
    Player& victim = Main::player[1];
    victim.active = true;
    victim.LocalUser = &second;
    victim.statLife = victim.statLifeMax = victim.statLifeMax2 = 400;
    victim.panic = true;
    victim.hostile = true;

    victim.AddBuff(BuffID::Venom, 100, false);
    // Expert mode doubles the time, from 100 to 200, although the one who gets the buff is not the
    // current user.
    EXPECT_EQ(victim.buffTime[0], 200);
    victim.Hurt(PlayerDeathReason::ByPlayer(0), 20, 1, true);
    EXPECT_NE(victim.FindBuffIndex(BuffID::Panic), -1);
    EXPECT_EQ(LocalUser::Active, &primary);

    // A paladin beside them takes a quarter of what their friend is spared, and hands none of it back to them.
    Player& paladin = Main::LocalPlayer();
    paladin.active = paladin.hostile = true;
    for (Player* shielded : {&paladin, &victim}) {
        shielded->hasPaladinShield = shielded->defendedByPaladin = true;
    }
    paladin.LocalUser = &primary;
    paladin.statLife = paladin.statLifeMax2 = 400;
    paladin.team = victim.team = 1;
    // Immunity left by the blow before would let this one pass without effect.
    victim.immune = false;
    victim.Hurt(PlayerDeathReason::LegacyEmpty(), 100, 1);
    // A quarter of 100 is 25, which leaves 375 of 400.
    EXPECT_EQ(paladin.statLife, 375);
    victim.immune = paladin.immune = false;
    victim.Hurt(PlayerDeathReason::LegacyEmpty(), 30000, 1);
    // A quarter of 30000 would be 7500, far more than the paladin has, yet at least 187 must
    // remain: half of 375, rounded down.
    EXPECT_GE(paladin.statLife, 375 / 2) << "Whatever somebody says of their blow.";
}

TEST_F(LocalUsers, WhatBefallsTheMachinesPlayerBefallsAllWhoShareTheScreen) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    LocalUser::UnloadState();
    for (const int slot : {0, 1}) {
        // Both slots get a new player, so that no luck from before can account for the result.
        Main::player.Replace(slot);
        Main::player[slot].active = true;
    }
    NPC::LadyBugKilled(Main::player[0].Center(), false);
    // The call is given only a place and no player, and the time has to fall below zero for the
    // guest as well as for the current player.
    EXPECT_LT(Main::player[0].ladyBugLuckTimeLeft, 0);
    EXPECT_LT(Main::player[1].ladyBugLuckTimeLeft, 0);
    EXPECT_EQ(LocalUser::Active, &primary);
}

TEST_F(LocalUsers, WhatEasesWithTheSurroundingsIsEachUsersOwn) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    Player::airLightDecay = 0.9f;
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    EXPECT_EQ(Player::airLightDecay, 0.9f) << "which a newcomer begins with";
    // The newcomer is current here, so the value is theirs, and the first user still has 0 after
    // the switch back.
    Main::shimmerAlpha = 1;
    LocalUser::UnloadState();
    EXPECT_EQ(Main::shimmerAlpha, 0);
    second.LoadState();
    EXPECT_EQ(Main::shimmerAlpha, 1);

    // Both lines act on the second user, who was loaded last.
    Main::SetCameraLerp(0.1f, 0);
    Main::blockMouse = true;
    LocalUser::UnloadState();
    EXPECT_EQ(Main::cameraLerp, 0) << "since only the other has teleported";
    EXPECT_FALSE(Main::blockMouse) << "since only the other's click is taken";

    Main::HasInteractibleObjectThatIsNotATile = true;
    GUIControllerHardwareProfile::Enabled = true;
    second.LoadState();
    EXPECT_FALSE(Main::HasInteractibleObjectThatIsNotATile) << "since only the first points at a bank";
    second.GUIInstance->GUISettingsOverlay->Shutdown();
    LocalUser::UnloadState();
    // The exchange reads the flag and clears it in one go, so that it is not left set after the
    // test.
    EXPECT_TRUE(std::exchange(GUIControllerHardwareProfile::Enabled, false)) << "though the other's menu has closed";
}

TEST_F(LocalUsers, WhatIsBuiltOutOfSightShowsOnTheMapOfAllWhoKnowThePlace) {
    const SmallWorld world;
    MapHelper::Initialize();
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    // Main::Map() is the map of the current user, so each round works on another map.
    const auto forEachMap = [](auto action) { Main::ForEachLocalUser([&] { action(Main::Map()); }); };
    forEachMap([](WorldMap& map) {
        // The map needs its room before a cell can be lit, and lighting the cell is what makes the
        // place known to its owner.
        map.Allocate(Main::maxTilesX, Main::maxTilesY);
        map.UpdateLighting(100, 100, 200);
    });
    SmallWorld::Fill(100, 100, 1, 1, TileID::GrayBrick);
    // Called once and for no user in particular, yet the change must be noted in the list of each
    // of them.
    WorldGen::CacheUpdateMapTile(100, 100);
    forEachMap([](WorldMap& map) {
        map.UpdateChunks();
        ChunkHold chunk;
        EXPECT_EQ(map.GetChunkTile(100, 100, chunk).Type, MapHelper::TileToLookup(TileID::GrayBrick, 0));
        EXPECT_EQ(MapHelper::changedCells.Mine().numUpdateTile, 1);
    });
    // A single reset has to empty the lists of both users, not just that of the current one.
    MapHelper::ResetMapData();
    forEachMap([](WorldMap&) { EXPECT_EQ(MapHelper::changedCells.Mine().numUpdateTile, 0); });
}

TEST_F(LocalUsers, TwoWhoPlantSaplingsEachGetTheOneThatTheyAreShown) {
    const SmallWorld world;
    // The grass lies one row below the saplings and reaches from column 50 to 99, so it carries
    // both places used below, 60 and 80.
    SmallWorld::Fill(50, 61, 50, 1, TileID::Grass);
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    Array<int, 2> shown{};
    // The users take turns within each tick, at different places. Were the preview shared, one
    // user's place could unsettle the variant chosen for the other.
    for (int tick = 0; tick < 10; tick++) {
        for (const auto& user : UserManagement::LocalUsers) {
            user->LoadState();
            TileObject sapling;
            TileObject::CanPlace(60 + 20 * user->UserIndex, 60, TileID::Saplings, 0, 1, sapling, true);
            int& variant = shown[user->UserIndex];
            // The first tick records what each user is shown, and the nine that follow must show
            // the same.
            variant = tick == 0 ? TileObject::objectPreview().Random : variant;
            EXPECT_EQ(TileObject::objectPreview().Random, variant);
        }
    }
    // Ends with the primary user current, as the loop leaves the second one loaded.
    LocalUser::UnloadState();
}

TEST_F(LocalUsers, TheDarknessHurtsWhoeverStandsInItWhileAnotherIsSafe) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    Main::getGoodWorld = true;                                     // where the darkness comes without a word
    Main::gameTimeCache.TotalGameTime = TimeSpan::FromSeconds(10); // as if a golf ball had not just been hit
    Player& safe = Main::player.Replace(0);
    Player& exposed = Main::player.Replace(1);
    // The first user is spared because they are dead, while the second is alive and gets hurt.
    safe.dead = true;
    for (Player* player : {&safe, &exposed}) {
        player->active = true;
        player->statLife = player->statLifeMax = player->statLifeMax2 = 500;
    }
    // Each user has a flag of their own for being in the menu, so it has to be cleared for both.
    Main::ForEachLocalUser([] { Main::gameMenu() = false; });
    // The harm takes time to come, hence the many ticks. The spared player's update falls between
    // any two of the exposed one's and must not keep the harm from them.
    for (int tick = 0; tick < 200; tick++) {
        Main::ForEachLocalUser([] { HungerwildDarknessDamageDealer::Update(Main::LocalPlayer()); });
    }
    EXPECT_LT(exposed.statLife, 500);
    EXPECT_EQ(safe.statLife, 500);
}

TEST_F(LocalUsers, WhatThePlayersDoToEachOtherReachesEveryViewOnTheScreen) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    const SmallWorld world;
    for (LocalUser* user : {&primary, &second}) {
        Player& player = Main::player[user->UserIndex];
        player.active = true;
        player.LocalUser = user;
        // Both stand on the same spot, so distance cannot keep the effect of the shield from the
        // teammate.
        player.position = {3000, 3000};
    }
    // What the second player has set alight dies while the first is current.
    Main::npc[0].playerInteraction[1] = true;
    EXPECT_TRUE(Main::npc[0].AnyInteractions());

    Player& paladin = Main::player[1];
    Item shield;
    shield.SetDefaults(ItemID::PaladinsShield);
    Main::player[0].team = paladin.team = 1;
    paladin.statLife = paladin.statLifeMax2 = 100;
    second.LoadState();
    // Only the paladin wears the shield, and it is applied while their user is current, but the
    // buff has to arrive at the other member of the team.
    paladin.ApplyEquipFunctional(3, shield);
    EXPECT_NE(Main::player[0].FindBuffIndex(BuffID::PaladinsShield), -1);

    primary.LoadState();
    // The second player is moved while the first user is current. The fade belongs to the view of
    // whoever travels, so it is the second that goes to 255.
    paladin.Teleport({5000, 5000});
    EXPECT_EQ(second.GameState->BlackFadeIn, 255);
    EXPECT_EQ(primary.GameState->BlackFadeIn, 0);
}

TEST_F(LocalUsers, TheWorldKeepsEveryPlayerOnTheScreenInMind) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    const SmallWorld world;
    second.GameState->gameMenu = false;
    // The point asked about lies 100 pixels right of and below the corner of this view, so it is
    // on the second user's screen.
    second.GameState->screenPosition = {30000, 0};
    EXPECT_EQ(&NearestView({30100, 100}), second.GameState.get()) << "and so they hear it";

    primary.LoadState();
    // The chest is open for the second player but destroyed while the first is current. Their
    // chest has to go back to -1, or they would be left with one that no longer exists.
    Main::player[1].chest = Chest::CreateChest(50, 50);
    EXPECT_TRUE(Chest::DestroyChest(50, 50));
    EXPECT_EQ(Main::player[1].chest, -1);

    // Asks for a search that is only carried out later, so the count read on the next line does
    // not include it yet.
    Recipe::FindRecipes(true);
    const int searches = primary.GameState->lastRecipeUpdateId;
    second.LoadState();
    Recipe::GetThroughDelayedFindRecipes();
    primary.LoadState();
    Recipe::GetThroughDelayedFindRecipes();
    // Each user has a search outstanding. The second one's run must not use up the first one's,
    // whose count goes up by exactly one.
    EXPECT_EQ(primary.GameState->lastRecipeUpdateId, searches + 1) << "though the second player's page came first";

    Main::ReportInvasionProgress(40, 100, 4, 0);
    // Set for the first user only. The report itself reaches the second, but their panel starts
    // from 0.
    Main::invasionProgressAlpha = 1;
    second.LoadState();
    EXPECT_GT(Main::invasionProgressDisplayLeft, 0);
    EXPECT_EQ(Main::invasionProgressAlpha, 0) << "because every view fades its own panel in";
}

TEST_F(LocalUsers, UpToFourShareTheScreenAndAFreedPlaceIsTakenLast) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    // Every sign-in comes with a new controller, so it is not the device that tells two of them
    // apart.
    const auto signIn = [](const char* name) {
        UserManagement::UserSignIn(std::make_shared<ControllerDevice>(std::make_shared<engine::Gamepad>()),
                                   {.PlayerId = name});
    };
    const auto indices = [] {
        List<int> found;
        for (const auto& user : UserManagement::LocalUsers) {
            found.Add(user->UserIndex);
        }
        return found;
    };
    // Five sign-ins, one of them under a name already used, still leave only four users, the
    // primary one among them.
    for (const char* name : {"Ann", "Ben", "Ben", "Cid", "Dee"}) {
        signIn(name);
    }
    EXPECT_THAT(indices(), testing::ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(UserManagement::LocalUsers[2]->UICameraSettings->Viewport(), (Rect{0, 0, 0.5f, 0.5f}));

    // The last entry goes first, because removing entry 1 would move the others up and leave no
    // entry 3.
    UserManagement::LocalUserQuit(*UserManagement::LocalUsers[3]);
    UserManagement::LocalUserQuit(*UserManagement::LocalUsers[1]);
    // Entry 1 is now the user with index 2. With four on the screen they had a quarter of it, and
    // with two they have half, over the full width.
    EXPECT_EQ(UserManagement::LocalUsers[1]->UICameraSettings->Viewport(), (Rect{0, 0, 1, 0.5f}));
    signIn("Eve");
    signIn("Flo");
    // Index 3 was given up before 1, so Eve gets 3 and Flo gets 1. The list keeps the order of
    // joining, not that of the indices.
    EXPECT_THAT(indices(), testing::ElementsAre(0, 2, 3, 1));
    EXPECT_EQ(LocalUser::Active, &primary);
}

TEST_F(LocalUsers, OneWritesAtATimeWhileTheOthersPlayOn) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    std::string texts[2];
    // Each user goes on with their own text when their frame is drawn. Enter adds a full stop,
    // after which that user no longer asks for input.
    game.Probe().onDraw = [&] {
        std::string& text = texts[LocalUser::Active->UserIndex];
        if (!text.ends_with('.')) {
            text = Main::GetInputText(text, {0, 0, 100, 100}) + (Main::inputTextEnter ? "." : "");
        }
    };
    const auto write = [&](const char* text) {
        game.Step(2);
        // What is fed here is taken up when the frames that follow are drawn, so the steps after
        // it are needed before the texts can be compared.
        engine::InputFeed::Text(text);
        engine::InputFeed::Key(KeyCode::Return, true);
        engine::InputFeed::Key(KeyCode::Return, false);
        game.Step(3);
    };
    write("Ann");
    // Both asked for input, but the keys went to the first user alone.
    EXPECT_THAT(texts, testing::ElementsAre("Ann.", ""));

    // A guest has the keys on the screen, and the real ones stay the first player's, who may have put them aside.
    primary.GUIInstance->GUIKeyboardMappings->SetKeyboardEnabled(false);
    write("Zed");
    // Nobody gets these letters: the first user has finished, and the second does not write with
    // the real keys.
    EXPECT_THAT(texts, testing::ElementsAre("Ann.", ""));
    ASSERT_NE(engine::ScreenKeyboard::Visible(), nullptr);
    engine::ScreenKeyboard::Visible()->Type("Ben");
    // Putting the screen keyboard away ends the text as Enter does, hence the full stop after Ben.
    engine::ScreenKeyboard::Visible()->Hide();
    game.Step(3);
    EXPECT_THAT(texts, testing::ElementsAre("Ann.", "Ben."));

    // In the world, whoever finds the keyboard taken is turned away, and the writer goes on.
    List<int> turnedAway;
    game.Probe().onDraw = [&] {
        // Being in the menu is each user's own state, so it is cleared while that user is drawn.
        Main::gameMenu() = false;
        Main::GetInputText("", {0, 0, 100, 100});
        if (Main::inputTextEscape) {
            turnedAway.Add(LocalUser::Active->UserIndex);
        }
    };
    game.Step(3);
    // One entry for each of the three frames, all from the second user. The first never gets the
    // signal to stop.
    EXPECT_THAT(turnedAway, testing::ElementsAre(1, 1, 1));

    // What one of them has open does not hold up the other.
    Main::drawingPlayerChat = true;
    second.LoadState();
    EXPECT_FALSE(Main::drawingPlayerChat);
    LocalUser::UnloadState();
    EXPECT_TRUE(std::exchange(Main::drawingPlayerChat, false));
}

TEST_F(LocalUsers, EachResetsTheirOwnSettingsAlone) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    Main::soundVolume() = 0.25f;
    ASSERT_TRUE(Main::SaveSettings());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    // The newcomer starts out with the volume set before they joined, and changes their own from
    // here on.
    EXPECT_EQ(Main::soundVolume(), 0.25f);
    second.LoadState();
    Main::LocalFavoriteData().SaveFavorite("Player", "Ben.plr", true);
    Main::ResetSettings();
    EXPECT_EQ(Main::soundVolume(), 1);
    LocalUser::UnloadState();
    // Favourites are common to the users: the one marked by the second is seen by the first, and
    // the reset has not removed it.
    EXPECT_TRUE(Main::LocalFavoriteData().IsFavorite("Player", "Ben.plr"));
    Main::LoadSettings(true);
    // Loading from the file gives the first user's volume again, so the second one's reset to 1
    // has not been written over it.
    EXPECT_EQ(Main::soundVolume(), 0.25f);

    // Whoever resets their own has the usual arrangement of pages again, too.
    InterfaceStyles_Layout::CustomProfiles[0]->VerticalResolution = 999;
    ASSERT_TRUE(Main::SaveSettings());
    // The altered profile has just been saved as well, so the reset must not take the value 999
    // back from the file.
    Main::ResetSettings();
    EXPECT_NE(InterfaceStyles_Layout::CustomProfiles[0]->VerticalResolution, 999);
}

TEST_F(LocalUsers, StatisticsSurviveTheirFile) {
    statistics.TotalWires = 99;
    // More than 32 bits can hold, so this shows that the total is kept in full.
    statistics.TotalSoilMined = 5'000'000'000;
    statistics.ArmorCollected.Values = {90, 7, 12};
    statistics.BossesKilled[20] = 3;
    primary.SavePersistantData();
    // Wipes the values in memory, so that what is compared below can only have come from the file.
    statistics = {};
    primary.LoadPersistantData();

    EXPECT_EQ(statistics.TotalWires, 99u);
    EXPECT_EQ(statistics.TotalSoilMined, 5'000'000'000);
    EXPECT_THAT(statistics.ArmorCollected.Values, testing::ElementsAre(90, 7, 12));
    EXPECT_EQ(statistics.BossesKilled[20], 3);

    statistics.TotalAirTime = 3'000'000'000;
    // 3,000,000,000 is above 2,147,483,647, the most that a signed 32-bit number holds. Saving
    // throws instead of writing a wrapped value.
    EXPECT_THROW(primary.SavePersistantData(), OverflowException);
}

TEST_F(LocalUsers, StatisticsUnderAnotherKeyAreKeptAside) {
    statistics.TotalWires = 99;
    primary.SavePersistantData();
    // Read before the key changes, to be compared with the copy that is set aside.
    const auto original = engine::Files::Read(file);
    QelPlayerPrefs::SetString("LocalUserKey", "0123456789abcdef");

    const Log::Capture log;
    primary.LoadPersistantData();
    // Loading under the new key fails with one logged error and leaves the statistics at zero.
    // Saving those must not cost the player the old file, whose bytes have to be found unchanged
    // under the .bad name.
    primary.SavePersistantData();
    EXPECT_EQ(log.Errors().Count(), 1);
    EXPECT_EQ(statistics.TotalWires, 0u);
    EXPECT_EQ(engine::Files::Read(file + ".bad"), original);
}

TEST_F(LocalUsers, LegacyStatisticsAreReadUntilThereIsACurrentFile) {
    std::string wide;
    for (const char letter :
         std::string_view(R"({"TotalPicked":4,"ArmorCollected":null,"PetBuffsSpawned":{"Values":[5]}})")) {
        // A zero byte after each plain letter turns the text into UTF-16, low byte first. The null
        // in it must not stop the remaining values from being read.
        wide += {letter, '\0'};
    }
    engine::Files::ReplaceText(game.userData.Path() + "/OldSaves/PersistentUserData.dat", wide);
    primary.LoadPersistantData();
    EXPECT_EQ(statistics.TotalPicked, 4u);
    EXPECT_TRUE(statistics.PetBuffsSpawned.Contains(5));

    statistics.TotalPicked = 5;
    primary.SavePersistantData();
    primary.LoadPersistantData();
    // The old file still says 4, so reading 5 shows that the current file goes first once it
    // exists.
    EXPECT_EQ(statistics.TotalPicked, 5u);
}

TEST_F(LocalUsers, WhoeverWasCurrentIsSoAgain) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    // A copy of the shared pointer, not a reference into the list, so the user lives on after
    // being removed from it below.
    const auto second = UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    LocalUser::UnloadState();
    Main::RunAs(*second, [&] {
        // Neither going through all users nor a nested RunAs may change who is current for the
        // rest of this block.
        Main::ForEachLocalUser([] {});
        EXPECT_EQ(LocalUser::Active, second.get());
        Main::RunAs(primary, [] {});
        EXPECT_EQ(LocalUser::Active, second.get());
        // The one who is current leaves the list, and afterwards the primary user must be current
        // again.
        UserManagement::LocalUsers.Remove(second);
    });
    EXPECT_EQ(LocalUser::Active, &primary);
}

TEST_F(LocalUsers, AGuestsShotFliesWithTheirStateAndLeavesTheFirstUserCurrent) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    LocalUser& second = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    const SmallWorld world;
    LocalUser::UnloadState();
    Main::player[1].active = true;
    Main::player[1].LocalUser = &second;
    // The shot below starts at the centre of this target, so a single update is enough to hit it.
    const NPC& target = Main::npc[NPC::NewNPC({}, 3000, 3000, NPCID::Zombie)];
    const int shot =
        Projectile::NewProjectile({}, target.Center(), {1, 0}, ProjectileID::WoodenArrowFriendly, 20, 0, 1);
    Main::projectile[shot].Update(shot);
    EXPECT_LT(target.life, target.lifeMax);
    EXPECT_EQ(LocalUser::Active, &primary);
}

TEST_F(LocalUsers, FavouritesAreSavedAtOnceAndOutliveADamagedFile) {
    const std::string path = Main::SavePath() + "/favorites.json";
    // Written through an object of its own, so the one loaded below can have it only from the
    // file.
    FavoritesFile(path, false).SaveFavorite("World", "Home.wld", true);
    FavoritesFile& favorites = Main::LocalFavoriteData();
    favorites.Load();
    EXPECT_TRUE(favorites.IsFavorite("World", "Home.wld"));
    EXPECT_FALSE(favorites.IsFavorite("Player", "Home.wld"));

    const Log::Capture log;
    // Valid JSON of the wrong shape, a number where the list of worlds belongs. Loading must keep
    // what is in memory, log the failure and set the file aside.
    engine::Files::ReplaceText(path, R"({"World": 3})");
    favorites.Load();
    EXPECT_TRUE(favorites.IsFavorite("World", "Home.wld"));
    EXPECT_TRUE(log.Contains("Unable to load favorites.json file"));
    EXPECT_TRUE(engine::Files::Exists(path + ".bad"));
}

} // namespace
} // namespace sod
