#pragma once

namespace sod {

enum class TriggerNames {
    MouseLeft,
    o,
    ooldow,
    MouseRight,
    Up,
    Down,
    Left,
    Right,
    Jump,
    Throw,
    Inventory,
    Grapple,
    SmartSelect,
    SmartCursor,
    QuickMount,
    QuickHeal,
    QuickMana,
    QuickBuff,
    MapZoomIn,
    MapZoomOut,
    MapAlphaUp,
    MapAlphaDown,
    MapFull,
    MapStyle,
    Hotbar1,
    Hotbar2,
    Hotbar3,
    Hotbar4,
    Hotbar5,
    Hotbar6,
    Hotbar7,
    Hotbar8,
    Hotbar9,
    Hotbar10,
    HotbarMinus,
    HotbarPlus,
    DpadRadial1,
    DpadRadial2,
    DpadRadial3,
    DpadRadial4,
    DpadMouseSnap1,
    DpadMouseSnap2,
    DpadMouseSnap3,
    DpadMouseSnap4,
    MenuUp,
    MenuDown,
    MenuLeft,
    MenuRight,
    RadialHotbar,
    RadialQuickbar,
    LockOn,
    ViewZoomIn,
    ViewZoomOut,
    ToggleCreativeMenu,
    Loadout1,
    Loadout2,
    Loadout3,
    ToggleCameraMode,
    Count
};

/// One flag for each action that a key or button can be bound to.
class TriggersSet {
public:
    Array<bool, static_cast<int>(TriggerNames::Count)> KeyStatus{};
    bool UsedMovementKey = true;
    int HotbarScrollCD = 0;
    int HotbarHoldTime = 0;

    bool& operator[](TriggerNames trigger) { return KeyStatus[static_cast<int>(trigger)]; }
    bool operator[](TriggerNames trigger) const { return KeyStatus[static_cast<int>(trigger)]; }
};

/// One user's triggers in this frame and the last, and the changes between them.
class TriggersPack {
public:
    TriggersSet Current;
    TriggersSet Old;
    TriggersSet JustPressed;
    TriggersSet JustReleased;
};

} // namespace sod
