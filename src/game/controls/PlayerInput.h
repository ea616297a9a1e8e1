// The input hub: turns the mouse and the keys into each user's triggers. Pads, the touch controls and
// keyboard-and-mouse play go through `GUIVirtualInputController` instead.
#pragma once

#include "base/core/GameEvent.h"
#include "framework/input/Mouse.h"
#include "game/controls/PlayerInputProfile.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

enum class CursorMode { Mouse, Gamepad };

/// Keeps a pad's smart selection within a box around the player.
class SmartSelectGamepadPointer {
public:
    /// Half the box's extent, and its centre, in the coordinates of the world's mouse.
    void UpdateSize(Vector2 size) { _size = size; }
    void UpdateCenter(Vector2 center) { _center = center; }

    bool ShouldBeUsed() const;
    Vector2 GetPointerPosition() const;
    void SmartSelectLookup_GetTargetTile(const Player& player, int& tX, int& tY);

private:
    Vector2 _size{1, 1};
    Vector2 _center;
    Vector2 _distUniform{80, 64};
};

namespace PlayerInput {

/// Builds the profiles, selects "Custom" and clears the current user's triggers.
void Initialize();
/// Once an update for each user: reads the devices into the triggers and the game's mouse fields.
void UpdateInput();
/// Lets go of everything when the window has gained or lost the focus.
void ResetInputsOnActiveStateChange();
/// Whether the keys held are still those that were held at that moment.
bool InvalidateKeyboardSwap();
void UpdateMainMouse();
void CacheOriginalScreenDimensions();
void CacheMousePositionForZoom();
/// Moves the cursor a tile for each of the d-pad's snap triggers.
void HandleDpadSnap();

// Of the current user.
#define SOD_USER_INPUT(name)                                                                                           \
    inline auto& name() {                                                                                              \
        return LocalUserGameState::Current().name;                                                                     \
    }
// clang-format off
SOD_USER_INPUT(MouseX)
SOD_USER_INPUT(MouseY)
SOD_USER_INPUT(LockGamepadTileUseButton)
SOD_USER_INPUT(PreUIX)
SOD_USER_INPUT(PreUIY)
SOD_USER_INPUT(PreLockOnX)
SOD_USER_INPUT(PreLockOnY)
SOD_USER_INPUT(ScrollWheelValue)
SOD_USER_INPUT(ScrollWheelValueOld)
SOD_USER_INPUT(ScrollWheelDelta)
// clang-format on
#undef SOD_USER_INPUT

inline TriggersPack& Triggers() {
    return *LocalUserGameState::Current().Triggers;
}

inline MouseState& MouseInfo() {
    return *LocalUserGameState::Current().MouseInfo;
}

inline MouseState& MouseInfoOld() {
    return *LocalUserGameState::Current().MouseInfoOld;
}

// Shared by all users.
inline InputMode CurrentInputMode = InputMode::Keyboard;
inline Vector2 RawMouseScale{1, 1};
inline bool GrappleAndInteractAreShared = false;
inline SmartSelectGamepadPointer smartSelectPointer;
inline int ScrollWheelDeltaForUI = 0;
inline int GamepadScrollValue = 0;
inline Vector2 GamepadThumbstickLeft;
inline Vector2 GamepadThumbstickRight;
inline bool UseSteamDeckIfPossible = false;
/// The mouse buttons held, as "Mouse1" to "Mouse5".
inline List<std::string> MouseKeys;
inline bool InBuildingMode = false;
/// A text field that has the keyboard sets this in every frame.
inline bool WritingText = false;
/// Frames for which movement keys count as not used.
inline int NavigatorRebindingLock = 0;
inline List<std::string> _buttonsLocked;
inline GameEvent<> OnBindingChange;
/// A key or mouse button has reached the triggers.
inline GameEvent<> OnActionableInput;

// The mouse and the screen as they were before any zoom or interface scale.
inline int _originalMouseX = 0;
inline int _originalMouseY = 0;
inline int _originalLastMouseX = 0;
inline int _originalLastMouseY = 0;
inline int _originalScreenWidth = 0;
inline int _originalScreenHeight = 0;

inline int RealScreenWidth() {
    return _originalScreenWidth;
}

inline int RealScreenHeight() {
    return _originalScreenHeight;
}

inline Vector2 OriginalScreenSize() {
    return {ToFloat(_originalScreenWidth), ToFloat(_originalScreenHeight)};
}

inline bool UsingGamepad() {
    return TriggersSet::IsInputFromGamepad(CurrentInputMode);
}

inline bool UsingGamepadUI() {
    return CurrentInputMode == InputMode::XBoxGamepadUI;
}

inline bool SteamDeckIsUsed() {
    return UseSteamDeckIfPossible;
}

inline bool IsGamepadButtonLockedFromUse(std::string_view button) {
    return _buttonsLocked.Contains(button);
}

/// The player is swinging an item, so the mouse is not for the interface.
bool IgnoreMouseInterface();
/// An item wheel is showing.
bool CursorIsBusy();
bool InvisibleGamepadInMenus();

// The profiles that can be chosen, and untouched copies of the presets.
inline OrderedMap<std::string, PlayerInputProfile> Profiles;
inline OrderedMap<std::string, PlayerInputProfile> OriginalProfiles;
PlayerInputProfile& CurrentProfile();
KeyConfiguration& ProfileGamepadUI();
/// An unknown name changes nothing.
void SetSelectedProfile(const std::string& name);
/// Appends a preset's bindings for a mode.
void Reset(KeyConfiguration& configuration, PresetProfiles style, InputMode mode);

void ListenFor(std::string triggerName, InputMode mode);
const std::string& ListeningTrigger();
bool CurrentlyRebinding();

// Bindings as text: glyph tags or plain names, joined by "/".
std::string GenerateGlyphList(const List<std::string>& bindings);
std::string GenerateRawInputList(const List<std::string>& bindings);
// Using an item straight from the inventory or the cursor.
void TryEnteringFastUseModeForInventorySlot(int inventorySlot);
void TryEnteringFastUseModeForMouseItem();
bool ShouldFastUseItem();
void TryEndingFastUse();

// Put the cursor aside while the lock-on aims, and bring it back.
void LockOnCachePosition();
void LockOnUnCachePosition();

/// Whether the interface shows itself for the mouse or for a pad.
namespace SettingsForUI {

inline CursorMode CurrentCursorMode = CursorMode::Mouse;
inline int FramesSinceLastTimeInMouseMode = 0;

void SetCursorMode(CursorMode mode);
void UpdateCounters();
void TryRevertingToMouseMode();
bool ShowGamepadHints();
bool AllowSecondaryGamepadAim();
bool PushEquipmentAreaUp();
bool ShowGamepadCursor();
bool HighlightThingsForMouse();
bool PreventHighlightsForGamepad();

} // namespace SettingsForUI

namespace MiscSettingsTEMP {

/// Set for a frame once a hotbar trigger has been held long enough to open its wheel.
inline bool HotbarRadialShouldBeUsed = true;

} // namespace MiscSettingsTEMP

// The cameras do all the zooming, so drawing code that asks for a zoom context gets nothing.
inline void SetZoom_UI() {}
inline void SetZoom_World() {}
inline void SetZoom_Unscaled() {}
inline void SetZoom_MouseInWorld() {}
inline void SetZoom_Context() {}
inline void SetZoom_Scaled(float) {}

} // namespace PlayerInput
} // namespace sod
