#include "app/startup/Splash.h"

#include "app/settings/RecentServers.h"
#include "app/startup/Program.h"
#include "app/startup/Startup.h"
#include "content/assets/Asset.h"
#include "content/assets/AssetInitializer.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/StepRoutine.h"
#include "content/assets/TextureAssets.h"
#include "content/localization/LanguageManager.h"
#include "content/localization/LegacyTexts.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/audio/music/Music.h"
#include "game/saves/Preferences.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/FrameTimers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "render/player/HeadRenderers.h"
#include "render/scene/RenderTargetContent.h"

namespace sod::Main {
namespace {

constexpr int kFadeInStart = 90;
constexpr int kFadeInEnd = 410;
constexpr int kFadeOutStart = 560;
constexpr int kSplashEnd = 620;
constexpr int kMillisecondsBeforeFlower = 10'000;
constexpr int kFlowerCycle = 70;

bool _artLoaded = false;
int _splashFrameCount = 0;

/// The game can be played in silence.
bool LoadSomeMusic(StepRoutine& music) {
    try {
        return music.RunSlice();
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
        musicVolume() = 0;
        soundVolume() = 0;
        return false;
    }
}

void CreateHeadRenderers() {
    TownNPCHeadRenderer = std::make_shared<NPCHeadRenderer>(TextureAssets::NpcHead);
    ContentThatNeedsRenderTargets.Add(TownNPCHeadRenderer);
    BossNPCHeadRenderer = std::make_shared<NPCHeadRenderer>(TextureAssets::NpcHeadBoss);
    ContentThatNeedsRenderTargets.Add(BossNPCHeadRenderer);
}

/// The loader does not survive a failure, so the splash would never end.
void TickLoadProcess() {
    try {
        _gameContentLoadProcess.MoveNext();
    } catch (const std::exception& failure) {
        Program::AbandonStart(fmt::format("{}. {}", failure.what(), Program::kContentAdvice));
    }
}

void UnloadSplashScreenTextures() {
    for (const auto& layer :
         {TextureAssets::SplashTextureBack, TextureAssets::SplashTextureFront, TextureAssets::SplashTextureTree}) {
        Deref(layer.Value()).ResetLoaded();
    }
}

void EndSplash() {
    if (Deref(FileManager::Instance).CacheFiles && UserFilesReadable()) {
        LoadSettings(true);
        OpenRecent();
    }
    try {
        Initialize_AlmostEverything();
        PostContentLoadInitialize();
    } catch (const std::exception& failure) {
        Program::AbandonStart(failure.what());
        return;
    }
    showSplash = false;
    UnloadSplashScreenTextures();
    fadeCounter = 120;
    splashTimer.Stop();
    QelPlatform::Switch::SetCPUBoostMode(false);
}

/// The window may have gone to full screen since the game was set up, and no menu follows its size as yet.
void FollowWindowSize() {
    const XNAWorldCameraSettings& view = *Deref(XNAEmberRunner::_instance).WorldCameraSettings;
    screenWidth() = view._cameraWidth;
    screenHeight() = view._cameraHeight;
}

void DrawPicture(Color tint) {
    const Vector2 screen(screenWidth(), screenHeight());
    const Vector2 size = Utils::Size(TextureAssets::SplashTextureBack);
    if (size.X < 1 || size.Y < 1) {
        return;
    }
    const float cover = Max(screen.X / size.X, screen.Y / size.Y);
    const float fit = Min(screen.X / size.X, screen.Y / size.Y);
    // The point of the layer and the point of the screen that meet, as a share of their sizes.
    const auto drawLayer = [&](const Asset<Texture2D>& layer, float anchor, float scale) {
        spriteBatch->Draw(layer.Value(), screen * anchor, std::nullopt, tint, 0, Utils::Size(layer) * anchor, scale);
    };
    drawLayer(TextureAssets::SplashTextureBack, 0.5f, cover);
    drawLayer(TextureAssets::SplashTextureTree, 1, fit);
    drawLayer(TextureAssets::SplashTextureFront, 0.5f, fit);
}

void DrawSplash_LoadingFlower(Color color) {
    constexpr int kRows = 19;
    constexpr int kRestingRow = 10;
    constexpr int kFramesPerRow = 3;
    const float scale =
        std::max({1.0f, ToFloat(screenWidth()) / MinimumZoomComparerX, ToFloat(screenHeight()) / MinimumZoomComparerY});
    const int row = (Min(_splashFrameCount / kFramesPerRow, kRows) + kRestingRow) % kRows;
    const Rectangle frame = Utils::Frame(TextureAssets::LoadingSunflower, 1, kRows, 0, row);
    const Vector2 position(screenWidth() / 2, ToFloat(screenHeight()) - 50 * scale);
    spriteBatch->Draw(TextureAssets::LoadingSunflower.Value(), position, frame, color, 0,
                      Vector2(frame.Width, frame.Height) / 2, scale);
}

/// From 0 to 255, at a time given in sixtieths of a second.
int SplashOpacity(int splashCounter) {
    if (splashCounter < kFadeInStart || splashCounter > kSplashEnd) {
        return 0;
    }
    if (splashCounter <= kFadeInEnd) {
        const float progress = ToFloat(splashCounter - kFadeInStart) / (kFadeInEnd - kFadeInStart);
        return ToInt(progress * progress * progress * progress * 255);
    }
    return Min(ToInt(ToFloat(kSplashEnd - splashCounter) / (kSplashEnd - kFadeOutStart) * 255), 255);
}

} // namespace

StepRoutine LoadContent_Deferred() {
    showSplash = true;
    musicLoaded = _artLoaded = _isAsyncLoadComplete = false;
    splashTimer.Reset();
    StepRoutine routine;
    // The first frame only reaches the screen.
    routine.Then([] {})
        .ThenWhile([music = LoadMusic_InSteps()]() mutable { return LoadSomeMusic(music); })
        .Then([] {
            musicLoaded = true;
            splashTimer.Start();
            LanguageManager::Instance().DelayedInit();
        })
        .Then([] {
            Deref(InterfaceStyles_Layout::Instance).RefreshProfileNames();
            Lang::InitializeLegacyLocalization();
        })
        .ThenWhile([art = AssetInitializer::LoadAssetsWhileInInitialBlackScreen_InSteps()]() mutable {
            return art.RunSlice();
        })
        .Then([] {
            _artLoaded = true;
            CreateHeadRenderers();
        });
    return routine;
}

void DrawSplash() {
    Deref(instance).GraphicsDevice().Clear(Color::Black);
    TickLoadProcess();
    if (!_isAsyncLoadComplete && Assets->PendingAssets() == 0 && musicLoaded && _artLoaded &&
        Program::LoadedEverything) {
        _isAsyncLoadComplete = true;
        Log::Message("Finished");
    }
    const std::int64_t elapsed = splashTimer.ElapsedMilliseconds();
    const int splashCounter = static_cast<int>(elapsed * 60 / 1000);
    if (splashCounter > kSplashEnd && _isAsyncLoadComplete) {
        EndSplash();
        return;
    }
    const int opacity = SplashOpacity(splashCounter);
    const int brightness = opacity * opacity / 255;
    const Color tint(brightness, brightness, brightness, opacity);
    FollowWindowSize();
    spriteBatch->Begin();
    DrawPicture(tint);
    if (splashCounter > kSplashEnd) {
        DrawSplash_LoadingFlower(Color::White);
    } else if (elapsed > kMillisecondsBeforeFlower) {
        DrawSplash_LoadingFlower(tint);
    }
    _splashFrameCount = (_splashFrameCount + 1) % kFlowerCycle;
    spriteBatch->End();
}

} // namespace sod::Main
