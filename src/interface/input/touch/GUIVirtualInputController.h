#pragma once

#include "base/collections/EnumArray.h"
#include "base/core/DateTime.h"
#include "interface/input/cursors/Cursor.h"

namespace sod {

class ContentManager;
class GUIPageIconGrouping;
class Item;
class Player;
class Texture2D;
struct TouchSlot;
struct VirtualControlsHardwareConfigurationMapping_Layout;
enum class TouchAction;

/// Turns the on-screen controls, the gamepad or the keyboard into one set of pressed flags for the player, and moves
/// the world's cursor when sticks do the aiming.
class GUIVirtualInputController {
public:
    enum class ControlType {
        Left,
        Right,
        Jump,
        Up,
        Down,
        Inventory,
        QuickHeal,
        QuickMana,
        QuickMount,
        QuickBuff,
        Grapple,
        Fire,
        UseTileControl,
        Interact,
        ZoomIn,
        ZoomOut,
        AutoFire,
        SmartCursor,
        InventoryToggle,
        AutoSelect,
        GrappleSelect,
        TargetLockOn,
        ProfileSwitch,
        UseButton,
        Settings,
        Loadout1,
        Loadout2,
        Loadout3,
        LoadoutCycle,
        Count
    };

    /// How pushing the movement stick up makes the player jump.
    enum class LeftStickJumpMode { DoubleTap, SingleTap, Up, Disabled };

    /// The age of a notice that is not shown, in seconds.
    static constexpr float kNoticeHidden = 100;

    static inline Texture2D* _directionArrow = nullptr;
    static inline Texture2D* _movement = nullptr;
    static inline Texture2D* _autoFireOff = nullptr;

    GUIVirtualInputController();

    static void LoadContent(ContentManager& content);
    static bool HasGrapple();
    /// The settings, the full-screen map or the like covers the world.
    static bool InGameUIOpen();
    /// Whether the cursor points at something to interact with.
    static bool CanInteract(Player& player, const Item& item);
    /// Whether the point is on the page group, or on the buttons beside its open page.
    static bool IsOverGroupRegion(GUIPageIconGrouping& grouping, Vector2 point);

    /// Once a frame, after the cursors and the pad have been read.
    void Update(float elapsedTime);
    void Draw();

    /// The movement stick is pushed up.
    bool JumpTapPressed() const;
    /// Whether it was in the last frame. Only a frame's first call looks back; later ones are `JumpTapPressed`.
    bool WasJumpTapPressed();
    bool JustPressed(ControlType control) const { return Pressed[control] && !WasPressed[control]; }
    /// Where the control that a finger holds for the action is; zero and null if there is none.
    Vector2 GetPressedControlPosition(TouchAction action,
                                      const VirtualControlsHardwareConfigurationMapping_Layout*& slot) const;

    /// Shows the notice with that age, and hides the other toggles' notices.
    void ShowOnlyNotice(float& age);
    void ResetSMCurosrNotification() { ShowOnlyNotice(TimeSinceToggleSmartCursor); }
    void HideNotifications();
    void Show() { Shown = true; }
    void Hide() { Shown = false; }

    // What a press of the three toggles does, whatever the device.
    void PressSmartCursor(bool firstFrame);
    void PressAutoFire(bool firstFrame);
    void PressTargetLockOn(bool firstFrame);
    /// Sets a control's flag and notes that the controls are in use.
    void Press(ControlType control) { anyActive = Pressed[control] = true; }

    void UpdateMovementAxis(Vector2 raw);
    void UpdateFireAxis(Vector2 raw);
    /// Cuts out the dead zone of a pad's aim stick.
    Vector2 FilterFireAxis(Vector2 stick) const;

    /// The gamepad is in charge of the interface.
    bool ControllerActive = false;
    EnumArray<ControlType, bool> Pressed;
    EnumArray<ControlType, bool> WasPressed;
    /// Asks the player to open or close the inventory; the player clears it.
    bool InventoryToggle = false;
    /// Set by a page's use button, for one frame.
    bool UseButtonPressed = false;
    bool Shown = false;

    // Settings.
    LeftStickJumpMode JumpMode = LeftStickJumpMode::DoubleTap;
    bool AutoSelectToggleTouch = false;
    bool AutoSelectToggleController = false;
    bool AutoSelectToggleKeyboard = false;
    bool EnableBuildGridSnap = false;
    bool StashCraftedItems = true;
    /// The movement stick aims too while the smart cursor is on.
    bool LeftStickAiming = true;
    float ControllerAimSensitivity = 1;
    float TouchAimSensitivity = 1;
    float deadZone = 0.265f;

    // Where auto-select is a toggle, whether it is on.
    bool AutoSelectToggleTouchValue = false;
    bool AutoSelectToggleControllerValue = false;
    bool AutoSelectToggleKeyboardValue = false;

    // The sticks have a unit radius, Y downward. Their knobs' offsets and their centres are in interface pixels.
    Vector2 movementAxis, previousMovementAxis, movementAxisScreenOffset, movementAxisCentre;
    Vector2 fireAxis, fireAxisScreenOffset, fireAxisCentre;
    Vector2 grappleAxis, previousGrappleAxis, grappleAxisScreenOffset, previousGrappleAxisScreenOffset,
        grappleAxisCentre;
    Vector2 gridSnapAxis, previousGridSnapAxis;
    /// This frame's step of the cursor, in tiles.
    Point gridSnapStep;
    bool movementAxisActive = false;
    bool wasMovementAxisActive = false;
    bool fireAxisActive = false;
    bool wasFireAxisActive = false;
    bool grappleAxisActive = false;
    bool wasGrappleAxisActive = false;
    /// The hook has been thrown during this hold of its stick.
    bool grappleFired = false;

    // What asks for the item to be used in this frame.
    bool fireAxisFiring = false;
    bool fireButtonFiring = false;
    /// Even an item that has no use.
    bool fireFromHousing = false;
    /// Some control is in use in this frame.
    bool anyActive = false;

    /// The aim stick moves the cursor about, and does not hold it at a distance from the player.
    bool AimModeFreeMovement = false;
    /// The cursor's place relative to the player or the view's centre, in world pixels.
    Vector2 LastOffset;
    /// The player has moved it there, since the smart cursor was last on.
    bool hasAimed = false;

    // The notices' ages in seconds.
    float TimeSinceToggleSmartCursor = kNoticeHidden;
    float TimeSinceToggleAutoFire = kNoticeHidden;
    float TimeSinceModifyZoom = kNoticeHidden;
    float TimeSinceCombatTargeting = kNoticeHidden;
    float TimeSinceProfileChanged = kNoticeHidden;

private:
    friend class VirtualCursor;

    /// Aiming from tile to tile. Positions are in world pixels.
    struct GridAim {
        enum class Stage { Idle, FirstStep, Repeating };

        bool active = false;
        Stage stage = Stage::Idle;
        TimeSpan lastStepTime{};
        Vector2 stepStart;
        Vector2 stepTarget;
        /// Lets the view scroll smoothly under a cursor that moves by whole tiles.
        Vector2 worldBlendOffset;
        Point lastCentre;
    };

    void BeginFrame(float elapsedTime);
    void EndFrame(bool fireButtonWasFiring);
    void UpdateTouches();
    void UpdateTouchStick(const TouchSlot& slot, Vector2 position);
    void PressTouchButton(const TouchSlot& slot, bool firstFrame);
    void SwitchProfile();
    void UpdatePulses();
    void UpdateKeyboardInTouchMode();
    void UpdateGamepad();
    void UpdateCursorMovement();
    void ClaimCursor(Cursor& cursor, bool nearMiss);
    void DrawControls();
    void DrawControlStringNotifications();
    void DrawMapControls();

    /// Owns the fingers on the controls, each with its slot's index.
    CursorInputLayer _inputLayer;
    /// Takes the near misses that the interface has not, on behalf of the layer above.
    CursorInputLayer _inputLayer2;
    /// The buttons' animated sizes.
    EnumArray<ControlType, float> Scale;
    int previousMovementLastFrame = -1;
    /// Frames for which each direction has been held while steering another entity.
    int pulseLeftTime = 0;
    int pulseRightTime = 0;
    int LastFrameUpdate = 0;
    bool wasWorldCursorActive = false;
    Point lastWorldCursorPoint;
    GridAim _gridAim;
};

} // namespace sod
