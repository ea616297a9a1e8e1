/*
 * Turns the frames of the engine into fixed game ticks and guarded draws. EmberStart must come
 * first, since EmberUpdate does nothing until it has finished. Each EmberUpdate asks the pacer
 * what is due, and RunDueTicks then pumps the network and updates the game, while EmberDraw draws
 * from the same RunGameTime.
 */
#include "framework/runner/Game.h"

#include "app/startup/Program.h"
#include "content/assets/AsyncLoading.h"
#include "engine/Application.h"
#include "engine/WindowMode.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/DrawRecovery.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/social/JoinRequests.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameEvents.h"
#include "game/state/Netplay.h"
#include "interface/core/GUIInputRegionManager.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod {
namespace {

constexpr int kMaxUpdatesPerFrame = 4;

/// Undoes what a draw that failed half-way left behind, which would otherwise stop every later update and draw.
void AbandonDraw() {
    Main::_isDrawingOrUpdating = false;
    RecoverFromFailedDraw();
    XNAEmberRunner::SetupRenderingUI(false);
}

} // namespace

Game::Game() : content(std::make_unique<ContentManager>(&_services)) {}

Game::~Game() = default;

void Game::EmberStart() {
    Main::OnTickForInternalCodeOnly.Add<&ServerJoinRequestsManager::Update>(SocialAPI::JoinRequests);
    Main::OnEnginePreload.Add(Program::StartForceLoad);
    TextureAtlasDB::LoadTextureDBs();
    Initialize();
    _pacer.Restart();
    Update(GameTime());
    _initialised = true;
}

void Game::EmberUpdate(float timeDelta) {
    if (!_initialised) {
        return;
    }
    const bool atlasesWillChange = TextureAtlasDB::PendingAssetUnload();
    const TimeSpan now = _pacer.BeginFrame();
    Main::ProcessAsyncLoad();
    TextureAtlasDB::ActionPendingUnloadAssets(false);
    // Changing atlases takes long enough for more ticks to fall due.
    if (atlasesWillChange && !TextureAtlasDB::PendingAssetUnload()) {
        // The nested call finds nothing pending as it starts, so it goes one level deep. This
        // outer call then carries on with its older time.
        EmberUpdate(timeDelta);
    }

    RunGameTime.TotalRealTime = _pacer.TotalTime();
    _pacer.LimitBacklog(now, XNAEmberRunner::_instance->DisableVariableUpdate);
    if (_pacer.IsTickDue(now)) {
        RunDueTicks(now);
    } else {
        // A client's connection is served even in a frame without a tick, whereas the server's two
        // updates run only with ticks.
        Netplay::UpdateClientNet();
    }
}

void Game::RunDueTicks(TimeSpan now) {
    // Ticks past the fourth are accounted for but not played, so a slow machine drops them and
    // does not fall ever further behind. With six due, four pump the network and update, and the
    // last two only move the game time.
    for (int budget = kMaxUpdatesPerFrame; _pacer.IsTickDue(now); budget--) {
        if (budget > 0) {
            PumpNetwork();
        }
        _pacer.AccountTick();
        RunGameTime.TotalGameTime = _pacer.TotalTime();
        RunGameTime.ElapsedGameTime = FrameTickTime;
        if (budget > 0) {
            // Clears the flag even if Update throws, as a flag left set would block later updates
            // and draws.
            const ScopeGuard release([] { Main::_isDrawingOrUpdating = false; });
            Update(RunGameTime);
        }
    }
}

void Game::PumpNetwork() const {
    Netplay::UpdateClientNet();
    if (_serverRunning) {
        Netplay::ServerLoopUpdateFrame();
        Netplay::ServerUpdateFrame();
    }
}

void Game::EmberDraw() {
    GeometryBufferInstance::ClearInstances();
    MaterialBuffer::ClearInstances();
    ScreenPostProcessor::BeginUpdate();
    Deref(GUIInputRegionManager::Instance).Clear();
    try {
        Draw(RunGameTime);
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
        AbandonDraw();
    }
    // These three run after a failed draw too, so what was begun above the try is closed in either
    // case.
    Main::FlushBatches();
    GeometryBufferInstance::FinaliseInstances();
    ScreenPostProcessor::EndUpdate();
}

void Game::EmberServerInitialise() {
    _serverRunning = true;
    _pacer.Restart();
}

void Game::EmberServerShutdown() {
    _serverRunning = false;
}

void Game::Exit() {
    engine::Application::RequestQuit();
}

void Game::Run() {
    throw NotImplementedException("The engine drives the frames.");
}

GraphicsDevice& Game::GraphicsDevice() {
    if (!graphicsDevice) {
        // The class needs its namespace here, because inside this method the plain name means the
        // method.
        graphicsDevice = std::make_unique<sod::GraphicsDevice>();
    }
    return *graphicsDevice;
}

bool GraphicsDeviceManager::IsFullScreen() const {
    return engine::WindowMode::isFullScreen;
}

void GraphicsDeviceManager::ToggleFullScreen() {
    // Only records the wish. It is derived from the present mode, so two calls before the window
    // has changed ask for the same thing.
    engine::WindowMode::wantedFullScreen = !IsFullScreen();
}

} // namespace sod
