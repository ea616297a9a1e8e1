#pragma once

#include <memory>
#include <string>

#include "engine/Application.h"
#include "engine/Curve.h"
#include "framework/runner/ForcedInputMode.h"

namespace sod {

class Game;
class XNAUICameraSettings;
class XNAWorldCameraSettings;

namespace engine {
class Texture;
}

/// Turns the engine's callbacks into frames of the game: input for each local user, one update, then a draw for each.
/// It also knows which input mode is in force and how the screen, the interface and the world map onto one another.
/// Main thread only.
class XNAEmberRunner final : public engine::ApplicationListener {
public:
    using GameFactory = std::function<std::unique_ptr<Game>()>;

    static inline XNAEmberRunner* _instance = nullptr;
    /// Engine frames begun.
    static inline int _frame = 0;
    /// True until the first frame's input has been read.
    static inline bool firstUpdate = true;
    /// While this is 0 or more it counts down, and the input mode does not switch by itself.
    static inline int DelayInputSwitch = -1;

    /// Sets up the platform, the primary user and the game object. Tests may supply a game of their own.
    explicit XNAEmberRunner(const GameFactory& createGame = {});
    ~XNAEmberRunner() override;

    void OnStart() override;
    void OnFrame(float secondsSinceLastFrame) override;
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;
    void OnLowMemory() override;
    /// Has everyone who is in a world save and leave it, and agrees once that is done.
    bool PrepareToQuit() override;
    void OnQuit() override;
    void OnDisable() override;

    void ExecuteFrame(float timeDelta);
    /// The first numbered file name of the active screenshot that is not taken. Creates its folder.
    static std::string GetNextScreenshotFilename();

    /// The mode that the interface is laid out and worded for.
    static ForcedInputMode PrimaryInputMode();
    /// The mode in use right now, whatever is locked.
    static ForcedInputMode CurrentInputMode();
    static bool ControllerModeLocked();
    static bool KeyboardModeLocked();
    static bool TouchModeLocked();
    /// A keyboard drives the touch controls and does not switch the mode.
    static bool TouchInputKeyboardLocked();

    // The locks themselves. The keyboard's and the controller's clear each other; the touch lock clears both.
    static bool MobileKeyboardLocked();
    static bool MobileControllerLocked();
    static bool MobileTouchLocked();
    static void SetMobileKeyboardLocked(bool locked);
    static void SetMobileControllerLocked(bool locked);
    static void SetMobileTouchLocked(bool locked);

    /// Tells the device what to do with its own pointer: an `engine::Input::MouseCursorMode`.
    void SetMobileMouseMode(int mode);

    // The mouse, or the finger that stands in for it: screen pixels, Y upward. Buttons are left 0, right 1, middle 2.
    static Vector3 MousePosition();
    static Vector3 MousePositionReal() { return MousePosition(); }
    static float GetMouseScrollDelta();
    static bool GetMouseButton(int button);
    static bool GetMouseButtonDown(int button);
    static bool GetMouseButtonUp(int button);
    static int ScreenWidth();
    static int ScreenHeight();

    static bool RenderingUI() { return _renderingUI; }
    /// Switches between drawing the world and the interface, and the game's mouse fields and screen size with it.
    static void SetupRenderingUI(bool renderingUI);

    // For the current user's cameras. Screen pixels count Y upward, but downward in `AdjustWorldForRealScreen`.
    static Vector2 AdjustRealScreenForUI(Vector2 position);
    static Vector2 AdjustUIForRealScreen(Vector2 position);
    static Vector2 AdjustWorldForRealScreen(Vector2 position);
    static Vector2 AdjustWorldPositionForUI(Vector2 position);
    /// From the interface to the world.
    static Vector2 AdjustScreenPositionForWorld(Vector2 position);
    static Vector2 ScaleUIDirectionForRealScreen(Vector2 direction);
    /// From the interface to the world, and back.
    static Vector2 ScaleScreenDirectionForWorld(Vector2 direction);
    static Vector2 ScaleWorldDirectionForScreen(Vector2 direction);

    /// Those of the user whose state is loaded.
    std::shared_ptr<XNAWorldCameraSettings> WorldCameraSettings;
    std::shared_ptr<XNAUICameraSettings> UICameraSettings;
    /// The primary user's.
    std::shared_ptr<XNAWorldCameraSettings> SceneWorldCameraSettings;
    std::shared_ptr<XNAUICameraSettings> SceneUICameraSettings;

    /// A debugging aid: tiles and walls are drawn shifted by `IncrementalBatchingOffset`.
    bool IncrementalBatching = false;
    bool LogMaterialCreation = false;
    /// Missed updates are never caught up.
    bool DisableVariableUpdate = false;
    Vector2 IncrementalBatchingOffset{100, 100};
    /// Sprites are grouped by their batch key.
    bool EnableBatching = true;
    std::string ReleaseVersion = "v1.3.0.7.2 Build ";
    int BuildNumber = 0;
    /// The screen height in inches from which the interface editor takes a tablet's default positions.
    float DefaultUITabletMode = 4;
    /// The liquid renderer's.
    std::shared_ptr<engine::Texture> WaterMask;
    /// The width of the screen's border in which a touch is not meant for the world.
    int WorldInputEdgeRange = 28;
    std::unique_ptr<Game> _game;
    /// True while drawing a frame in which the split screen was rearranged.
    bool SplitscreenOrientationChanged = false;
    /// Remaps the fire stick's tilt while smart digging.
    engine::Curve FireAxisRemap{{{0, 0}, {1, 1}}};

private:
    static inline bool _renderingUI = false;

    void ApplyCameras();
    void UpdateUserInput(int userPosition, float timeDelta);
    void UpdateInputMode(int userPosition);
    void DetectInputMode(int userPosition);
    bool DetectKeyboardRequest(int userPosition);
    void TryEnterControllerMode();
    void UpdateMouseCursorMode();
    void ChooseInterfaceProfile();

    Vector3 lastMousePosition{-1000, -1000, -1000};
    /// A text keyboard was open in the previous frame.
    bool KeyboardOpen = false;
    bool lastFrameSplitHorizontal = false;
    int lastSplitPlayerCount = 0;
    /// Controller mode is entered in the next frame.
    bool switchNextFrame = false;
    int mobileMouseMode = -1;
};

} // namespace sod
