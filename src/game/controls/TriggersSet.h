#pragma once

#include "base/collections/EnumArray.h"

namespace sod {

class Player;

// clang-format off
#define SOD_TRIGGERS(X) \
    X(MouseLeft) X(MouseRight) X(Up) X(Down) X(Left) \
    X(Right) X(Jump) X(Throw) X(Inventory) X(Grapple) \
    X(SmartSelect) X(SmartCursor) X(QuickMount) X(QuickHeal) X(QuickMana) \
    X(QuickBuff) X(MapZoomIn) X(MapZoomOut) X(MapAlphaUp) X(MapAlphaDown) \
    X(MapFull) X(MapStyle) X(Hotbar1) X(Hotbar2) X(Hotbar3) \
    X(Hotbar4) X(Hotbar5) X(Hotbar6) X(Hotbar7) X(Hotbar8) \
    X(Hotbar9) X(Hotbar10) X(HotbarMinus) X(HotbarPlus) X(DpadRadial1) \
    X(DpadRadial2) X(DpadRadial3) X(DpadRadial4) X(DpadMouseSnap1) X(DpadMouseSnap2) \
    X(DpadMouseSnap3) X(DpadMouseSnap4) X(MenuUp) X(MenuDown) X(MenuLeft) \
    X(MenuRight) X(RadialHotbar) X(RadialQuickbar) X(LockOn) X(ViewZoomIn) \
    X(ViewZoomOut) X(ToggleCreativeMenu) X(Loadout1) X(Loadout2) X(Loadout3) \
    X(ToggleCameraMode)
// clang-format on

enum class TriggerNames {
#define SOD_TRIGGER(name) name,
    SOD_TRIGGERS(SOD_TRIGGER)
#undef SOD_TRIGGER
        Count
};

enum class InputMode { Keyboard, KeyboardUI, Mouse, XBoxGamepad, XBoxGamepadUI };

/// One flag for each action that a key or button can be bound to: `set.Jump()`, or `set[TriggerNames::Jump]`.
class TriggersSet {
public:
    static bool IsInputFromGamepad(InputMode mode) {
        return mode == InputMode::XBoxGamepad || mode == InputMode::XBoxGamepadUI;
    }

    bool& operator[](TriggerNames trigger) { return KeyStatus[trigger]; }
    bool operator[](TriggerNames trigger) const { return KeyStatus[trigger]; }

#define SOD_TRIGGER(name)                                                                                              \
    bool& name() { return KeyStatus[TriggerNames::name]; }                                                             \
    bool name() const { return KeyStatus[TriggerNames::name]; }
    SOD_TRIGGERS(SOD_TRIGGER)
#undef SOD_TRIGGER
    bool OpenCreativePowersMenu() const { return ToggleCreativeMenu(); }

    /// Clears the flags and nothing else.
    void Reset() { KeyStatus = {}; }

    /// Right and down are positive.
    Vector2 DirectionsRaw() const;
    /// The same, but in menus and the inventory the menu directions count too.
    Vector2 GetNavigatorDirections() const;

    /// Sets the player's controls, all but item use, tile use and the hotbar.
    void CopyInto(Player& player);
    /// Only the mouse reaches the player while the chat line is open.
    void CopyIntoDuringChat(Player& player);
    bool ShouldLockTileUsage() const;

    EnumArray<TriggerNames, bool> KeyStatus;
    bool UsedMovementKey = true;
    /// Ticks until the hotbar may scroll again.
    int HotbarScrollCD = 0;
    int HotbarHoldTime = 0;

private:
    void UpdateHotbarCounters();
};

/// One user's triggers in this frame and the last, and the changes between them.
class TriggersPack {
public:
    void Initialize();
    /// Starts a frame: the current set becomes the old one.
    void Reset();
    /// Works out what has just been pressed and released.
    void Update();

    TriggersSet Current;
    TriggersSet Old;
    TriggersSet JustPressed;
    TriggersSet JustReleased;
};

} // namespace sod
