#pragma once

#include <memory>

#include "framework/runner/FramePacer.h"
#include "framework/runner/GameComponent.h"
#include "framework/runner/GameServiceContainer.h"
#include "framework/runner/GameTime.h"
#include "framework/runner/GameWindow.h"

namespace sod {

class ContentManager;
class GraphicsDevice;

/// The base of the game object. It has no loop of its own: the runner calls the hooks, which turn engine frames into
/// sixty updates a second. Main thread only.
class Game {
public:
    static constexpr TimeSpan FrameTickTime = FramePacer::kTick;
    /// Handed to every paced update and every draw.
    static inline GameTime RunGameTime;

    Game();
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;
    virtual ~Game();

    /// Called when the runner is created.
    void EmberAwake() {}
    /// Initialises the game and gives it one update in which no time passes.
    void EmberStart();
    /// Once a frame: runs the updates that are due.
    void EmberUpdate(float timeDelta);
    /// Once a frame for each local user. A failure is logged, and the next frame starts clean.
    void EmberDraw();

    /// Between these two the update also runs the server.
    void EmberServerInitialise();
    void EmberServerShutdown();

    virtual void Update(const GameTime&) {}
    virtual void Draw(const GameTime&) {}
    virtual void Initialize() { LoadContent(); }
    virtual void LoadContent() {}
    virtual void UnloadContent() {}
    /// Closes the window.
    virtual void Exit();

    /// Throws: the engine drives the frames.
    [[noreturn]] void Run();

    ContentManager& Content() { return *content; }
    /// Made at first use.
    sod::GraphicsDevice& GraphicsDevice();
    GameServiceContainer& Services() { return _services; }
    GameComponentCollection& Components() { return _components; }
    EmberGameWindow Window() const { return {}; }

    /// False while the application is paused. Updates and draws go on regardless.
    bool IsActive = true;

private:
    void RunDueTicks(TimeSpan now);
    void PumpNetwork() const;

    GameComponentCollection _components;
    GameServiceContainer _services;
    std::unique_ptr<sod::GraphicsDevice> graphicsDevice;
    std::unique_ptr<ContentManager> content;
    FramePacer _pacer;
    bool _initialised = false;
    bool _serverRunning = false;
};

/// The size of the picture follows the screen, so the preferred one is kept but has no effect. Only a desktop's window
/// can leave full screen.
class GraphicsDeviceManager {
public:
    explicit GraphicsDeviceManager(Game& game) : game(game) {}

    sod::GraphicsDevice& GraphicsDevice() { return game.GraphicsDevice(); }
    bool IsFullScreen() const;
    void ApplyChanges() {}
    /// Takes effect with the next frame.
    void ToggleFullScreen();

    bool SynchronizeWithVerticalRetrace = false;
    int PreferredBackBufferWidth = 0;
    int PreferredBackBufferHeight = 0;

private:
    Game& game;
};

namespace Main {

/// The game object, while there is one.
inline Game* instance = nullptr;
/// Null on a dedicated server.
inline GraphicsDeviceManager* graphics = nullptr;

} // namespace Main
} // namespace sod
