#include "app/startup/Startup.h"

#include "app/settings/RecentServers.h"
#include "app/startup/Splash.h"
#include "base/core/Clock.h"
#include "base/core/Guid.h"
#include "content/assets/AssetInitializer.h"
#include "content/assets/AssetRepository.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "content/localization/LanguageManager.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/BasicDebugDrawer.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/GraphicsAdapter.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/RenderTarget2D.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/graphics/TileBatch.h"
#include "framework/platform/files/FileManager.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/audio/music/LegacyAudioSystem.h"
#include "game/chat/ChatInitializer.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Chest.h"
#include "game/entities/GolfState.h"
#include "game/entities/Mount.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/items/ContentSamples.h"
#include "game/items/LucyAxeMessage.h"
#include "game/map/MapHelper.h"
#include "game/net/MessageBuffer.h"
#include "game/net/NetworkInitializer.h"
#include "game/player/simulation/HungerwildSeed.h"
#include "game/player/simulation/SeatsAndBeds.h"
#include "game/saves/Preferences.h"
#include "game/saves/SaveLists.h"
#include "game/sky/AmbienceServer.h"
#include "game/sky/Star.h"
#include "game/state/AudioState.h"
#include "game/state/DeviceSettings.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/FrameTimers.h"
#include "game/state/GameEvents.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/Palette.h"
#include "game/state/TimeLogger.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/light/Lighting.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/worldgen/WorldHooks.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/overlays/GameTipsDisplay.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/ShopPageLayout.h"
#include "render/effects/DyeInitializer.h"
#include "render/effects/ScreenEffectInitializer.h"
#include "render/player/HeadRenderers.h"
#include "render/scene/Frame.h"
#include "render/scene/RenderTargetContent.h"
#include "render/sky/FarrowdaleAnimation.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/TilePaintSystemV2.h"
#include "render/tiles/WallDrawing.h"

namespace sod::Main {
namespace {

void OnWorldLoaded() {
    AmbienceServer = std::make_shared<sod::AmbienceServer>();
    LocalUserGameState::Current().LocalGolfState.Reset();
    if (!dedServ) {
        Lighting::Clear();
    }
}

void ClientInitialize() {
    MessageBuffer::OnTileChangeReceived.Add(OnTileChangeEvent);
    LanguageManager::Instance().OnLanguageChanged.Subscribe(
        [](LanguageManager&) { ItemTooltip::InvalidateTooltips(); });
    PlayerInput::OnBindingChange.Add(ItemTooltip::InvalidateTooltips);
    clientUUID = Guid::NewGuid().ToString();
    const bool filesReady = !Deref(FileManager::Instance).CacheFiles;
    LoadSettings(filesReady);

    const XNAWorldCameraSettings& view = Deref(Deref(XNAEmberRunner::_instance).WorldCameraSettings);
    screenWidth() = view._cameraWidth;
    screenHeight() = view._cameraHeight;
    PlayerInput::CacheOriginalScreenDimensions();
    graphics->ApplyChanges();
    OnResolutionChanged.Raise(Vector2(screenWidth(), screenHeight()));

    if (_needsLanguageSelect) {
        menuMode() = MenuModes::LanguageSelect;
    }
    if (filesReady) {
        OpenRecent();
    }
    CacheSupportedDisplaySizes();
    if (autoJoin) {
        LoadPlayers();
        menuMode() = MenuModes::PlayerSelect;
        menuMultiplayer = true;
    }
    fpsTimer.Start();
}

void LoadShaders(ContentManager& content) {
    PixelShaderRef.Value = content.Load<Effect>("PixelShader").get();
    VertexPixelShaderRef.Value = PixelShaderRef.Value;
    TileShaderRef.Value = content.Load<Effect>("TileShader").get();
    ScreenShaderRef.Value = content.Load<Effect>("ScreenShader").get();
}

void CreateTileRenderers() {
    TilePaintSystemV2::CreateTileShaders();
    TilesRenderer = std::make_shared<TileDrawing>();
    WallsRenderer = std::make_shared<WallDrawing>();
}

void StockShops() {
    DescribeShopPage = sod::DescribeShopPage;
    shop()[0] = Chest(false);
    Chest::SetupTravelShop();
    for (int type = 1; type < MaxShopIDs; type++) {
        shop()[type] = Chest(false);
        shop()[type].SetupShop(type);
    }
}

void SkipToNewWorld() {
    WorldGen::clearWorld();
    LoadPlayers();
    if (PlayerList().empty()) {
        Log::Warning("The menus cannot be skipped without a character");
        return;
    }
    gameMenu() = false;
    PlayerList().First()->SetAsActive();
    LoadWorlds();
    WorldGen::GenerateWorld(UnifiedRandom(Clock::DefaultSeed()).Next());
    WorldGen::EveryTileFrame();
    LocalPlayer().Spawn(PlayerSpawnContext::SpawningIntoWorld);
}

} // namespace

void Initialize() {
    constexpr int kTitleMusic = 50;
    musicFade[kTitleMusic] = 1;
    ForgetRecentServers();
    lo = rand().Next(6);
    sittingManager = {};
    sleepingManager = {};
    gameTips = std::make_shared<GameTipsDisplay>();
    ContentSamples::Initialize();
    PlayerInput::Initialize();
    Initialize_Entities();
    WorldGen::Hooks::OnWorldLoad.Add(OnWorldLoaded);
    HungerwildSeed::Initialize();
    PlayerInput::OnActionableInput.Add([] { LocalGolfState().CancelBallTracking(); });
    LocalUserGameState::Current().sceneMetrics.Reset();
    if (dedServ) {
        Initialize_AlmostEverything();
        return;
    }
    TimeLogger::Initialize();
    ClientInitialize();
}

void LoadContent() {
    Game& game = Deref(instance);
    SoundEngine::Initialize();
    if (!game.Services().GetService<AssetRepository>()) {
        AssetInitializer::CreateAssetServices(game.Services());
    }
    GraphicsDevice* device = &game.GraphicsDevice();
    mapSectionTexture = std::make_shared<RenderTarget2D>(device, sectionWidth, sectionHeight);
    LoadShaders(game.Content());
    spriteBatch = std::make_unique<SpriteBatch>(device);
    spriteBatch2 = std::make_unique<SpriteBatch>(device);
    tileBatch = std::make_unique<TileBatch>(device);
    DebugDrawer = std::make_shared<BasicDebugDrawer>(*device);
    audioSystem = std::make_shared<LegacyAudioSystem>();
    AssetInitializer::LoadSplashAssets();
    _gameContentLoadProcess = LoadContent_Deferred();
}

void Initialize_AlmostEverything() {
    if (!dedServ) {
        CreateTileRenderers();
        GUIPageIcons::LoadContent(Deref(instance).Content());
    }
    FindAnnouncementBoxStatus();
    Initialize_Registries();
    Initialize_Databases();
    if (dedServ) {
        Mount::Initialize();
        Minecart::Initialize();
    } else {
        ContentThatNeedsRenderTargets.Add(MapPlayerRenderer);
        Lighting::Initialize(false);
        MapHelper::Initialize();
    }
    RandomizeTitleBackgrounds();
    WorldGen::RandomizeCaveBackgrounds();
    WorldGen::Hooks::Initialize();
    WorldGen::Hooks::OnWorldLoad.Add(ResetGameCounter);
    WorldGen::Hooks::OnWorldLoad.Add(ContentSamples::RefreshItemsOnWorldLoad);
    bgAlphaFrontLayer()[0] = 1;
    bgAlphaFarBackLayer()[0] = 1;
    invBottom = 258;
    Initialize_TypeTables();
    Initialize_Recipes();
    StockShops();
    teamColor = {Color::White,        Color(218, 59, 59),   Color(59, 218, 85),
                 Color(59, 149, 218), Color(242, 221, 100), Color(224, 100, 242)};
    Netplay::Initialize();
    NetworkInitializer::Load();
    ChatInitializer::Load();
    LucyAxeMessage::Initialize();
    if (menuMode() == MenuModes::PlayerSelect) {
        LoadPlayers();
    }
    if (skipMenu) {
        SkipToNewWorld();
    }
    if (dedServ) {
        // Nobody sees the dyes, but their numbers tell what is one.
        DyeInitializer::Load();
    } else {
        SoundID::FillAccessMap();
        Star::SpawnStars();
        ItemSorting::SetupWhiteLists();
    }
}

void PostContentLoadInitialize() {
    LiquidRenderer::LoadContent();
    DyeInitializer::Load();
    Initializers::ScreenEffectInitializer::Load();
    _farrowAnimation = std::make_shared<FarrowdaleAnimation>();
    moonType = rand().Next(maxMoons);
    windSpeedCurrent = ToFloat(rand().Next(-800, 801)) * 0.001f;
    windSpeedTarget = windSpeedCurrent;
    numClouds = rand().Next(maxClouds);
    Mount::Initialize();
    Minecart::Initialize();
    CacheSupportedDisplaySizes();
    ContentSamples::RebuildItemCreativeSortingIDsAfterRecipesAreSetUp();
    ContentSamples::CommonlyUsedContentSamples::PrepareAfterEverythingElseLoaded();
}

void CacheSupportedDisplaySizes() {
    numDisplayModes = 0;
    std::set<std::pair<int, int>> listed;
    for (const DisplayMode& mode : GraphicsAdapter::DefaultAdapter().SupportedDisplayModes()) {
        const bool fits = mode.Width >= minScreenW && mode.Height >= minScreenH && mode.Width <= maxScreenW &&
                          mode.Height <= maxScreenH;
        if (fits && numDisplayModes < displayWidth.Length() && listed.emplace(mode.Width, mode.Height).second) {
            displayWidth[numDisplayModes] = mode.Width;
            displayHeight[numDisplayModes] = mode.Height;
            numDisplayModes++;
        }
    }
}

void ResetGameCounter() {
    GameUpdateCount = 0;
}

} // namespace sod::Main
