#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

/// The share of a `Player` that says what its user asks for, from the local input or from the network.
struct PlayerControls {
    // Held in this tick.
    bool controlLeft = false;
    bool controlRight = false;
    bool controlUp = false;
    bool controlDown = false;
    bool controlJump = false;
    bool controlUseItem = false;
    bool controlUseTile = false;
    bool controlThrow = false;
    bool controlInv = false;
    bool controlHook = false;
    bool controlTorch = false;
    bool controlMap = false;
    bool controlSmart = false;
    bool controlMount = false;
    bool controlQuickMana = false;
    bool controlQuickHeal = false;
    bool controlQuickBuff = false;
    bool controlCreativeMenu = false;
    bool controlFire = false;
    bool controlFireRelease = false;
    bool controlInteraction = false;
    bool controlInteractionRelease = false;
    bool controlLayout1 = false;
    bool controlLayout2 = false;
    bool controlLayout3 = false;
    bool controlLayoutCycle = false;
    bool controlDownHold = false;

    // Not held in the last tick, so that a control together with its release flag is a fresh press.
    bool releaseJump = false;
    bool releaseUp = false;
    bool releaseDown = false;
    bool releaseLeft = false;
    bool releaseRight = false;
    bool releaseUseItem = false;
    bool releaseUseTile = false;
    bool releaseInventory = false;
    bool releaseHook = false;
    bool releaseThrow = false;
    bool releaseQuickMana = false;
    bool releaseQuickHeal = false;
    bool releaseSmart = false;
    bool releaseMount = false;
    bool releaseCreativeMenu = false;

    // The map.
    bool mapZoomIn = false;
    bool mapZoomOut = false;
    bool mapAlphaUp = false;
    bool mapAlphaDown = false;
    bool mapFullScreen = false;
    bool mapStyle = false;
    bool releaseMapFullscreen = false;
    bool releaseMapStyle = false;

    // Directions. The arrays run down, up, right, left.
    int leftTimer = 0;
    int rightTimer = 0;
    Array<int, 4> doubleTapCardinalTimer{};
    Array<int, 4> holdDownCardinalTimer{};
    bool tryKeepingHoveringUp = false;
    bool tryKeepingHoveringDown = false;
    bool holdUpJump = false;
    DirectionalInputSyncCache LocalInputCache{};

    // Asking to use the held item.
    bool blockUseItem = false;
    bool delayUseItem = false;
    bool disableUseUntilRelease = false;
    /// The item type whose use began the current press; -10000 for any.
    int16_t InitialItemUsing = 0;
    /// A forced re-use is waiting.
    bool rewsing = false;
    bool autoReuseAllWeapons = false;
    int altFunctionUse = 0;

    /// A hotbar slot, or 58 while an item is on the cursor.
    int selectedItem = 0;
    int changeItem = -1;
    int lastHotbarItem = 0;
    int HotbarOffset = 0;
    SelectionRadial CircularRadial{SelectionRadial::SelectionMode::RadialCircular};
    SelectionRadial QuicksRadial{SelectionRadial::SelectionMode::RadialQuicks};

    // The pointer.
    bool mouseInterface = false;
    bool lastMouseInterface = false;
    bool creativeInterface = false;
    int noThrow = 0;
    int lockInteractionForFrame = -1;
    int _lockTileInteractionsTimer = 0;
    bool tileInteractionHappened = false;
    bool tileInteractAttempted = false;

    // A cursor forced in front of the player or onto the smart-select target, and where to put it back.
    bool _forceForwardCursor = false;
    bool _forceSmartSelectCursor = false;
    Point _inputMouseCoordsForward{};
    Point _mainMouseCoordsForward{};
    Point _inputMouseCoordsSmartSelect{};
    Point _mainMouseCoordsSmartSelect{};
    Point _tileTargetSmartSelect{};

    // The icon beside the cursor.
    bool cursorItemIconEnabled = false;
    bool cursorItemIconReversed = false;
    int cursorItemIconID = 0;
    int cursorItemIconPush = 0;
    int cursorChestItemIconID = 0;
    std::string cursorItemIconText;
};

} // namespace sod
