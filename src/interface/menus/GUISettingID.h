/*
 * Gives each entry of the settings pages a number and registers the names for use in layouts, both
 * from one list. A number is simply a position in that list, so inserting, removing or moving a
 * name changes the value of those after it. Zero belongs to no setting, and None is the last entry
 * and not 0, so a zeroed value does not compare equal to it.
 */
#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

// The first name is a parameter of its own so that it can be given the value 1; the rest count up
// from it, making Sound 1, Ambient 2 and Music 3. The three cursor groups rely on this counting:
// each has eight names in the same order, so a part lies at the same distance from its group's
// start. MouseCursorBorderH is MouseCursor + 4, just as TouchCursorBorderH is TouchCursor + 4.
#define SOD_SETTING_IDS(First, ...)                                                                                    \
    enum class GUISettingID { First = 1, __VA_ARGS__ };                                                                \
    LAYOUT_ENUM(GUISettingID, First, __VA_ARGS__)

/// Numbered from 1 in this order. The cursors' ids are counted on to stay together.
SOD_SETTING_IDS(
    Sound, Ambient, Music, AutoSave, HighlightNewItems, PickupText, PlacementPreview, GoreVisuals, MapEnabled,
    EventProgressBar, LockOn, Magnify, TooltipTime, TooltipFadeTime, TooltipBackings, FrameSkip, BatterySavingMode,
    ScreenEffects, ShowFPS, Language, WikiButton, ForumButton, DiscordButton, SupportButton, YoutubeButton,
    TwitterButton, PrivacyButton, FacebookButton, EditInterface, BackgroundEnabled, AutoPause, Parallex,
    LeftStickAiming, ResetCursorModes, BugReportButton, Credits, RedditButton, LockTutorials, LeftStickJump, AutoSwing,
    UITexturesHigh, CharacterTexturesHigh, ProjectileTexturesHigh, BackgroundTexturesHigh, GoreTexturesHigh,
    GlowTexturesHigh, EnvironmentTexturesHigh, Controls, EditControllerMappings, ChatOrder, PasswordVisibility,
    PinchZoom, PinchZoomMap, TouchAimSensitivity, ControllerAimSensitivity, TouchSmartCursorMode, TouchAimAndUseMode,
    ControllerSmartCursorMode, ControllerAimAndUseMode, ControllerSwapShoulderButtons, ControllerInterfaceMovementDelay,
    SmartInteractionRange, EditVirtualControls, ActiveVCProfile, ControllerShowControlsBanner, KeyboardMouse,
    EditKeyboardMappings, EditControllerProfile, ControllerDevice, ControllerDeviceFace, TimeFrozen, TimeDawn, TimeNoon,
    TimeDusk, TimeMidnight, TimeSpeed, WindDirection, WindChange, RainIntensity, RainChange, GodMode, BuildRange,
    SpawnRate, InfectionSpread, WorldDifficulty, ExperimentalBatching, HorizontalInventory, LightingMode,
    GraphicsQuality, PlayerBarStyle, MiniMapBorderStyle, MiniMapSize, EscapeKeyMode, EditTextureSettings, ViewSocial,
    ViewMoreInfo, SmartCursorMode, SmartCursorPriority, SmartCursorBlockPlacement, PlacementGrid, MinersWobble,
    WindyEnvironment, KeyboardMouseSmartCursorMode, WaterQuality, TransferSaves, InventoryPageMode, AutoSaveFrequency,
    InterfaceProfile, ControllerInterfaceMovementRepeatDelay, ControllerCraftToInventory, SplitscreenPrimarySplit,
    EditSafeRegion, BuildGridSnap, InterfaceAdvanced, VideoAdvanced, GameplayControlsAdvanced, TouchAdvanced,
    ControllerAdvanced, KeyboardMouseAdvanced, PageOrientation, ShiftQuickTrash, EnableDoubleClick, EnableDoubleTap,
    TouchPadPinchZoom, TouchPadPinchZoomMap, MouseCursor, MouseCursorH, MouseCursorS, MouseCursorL, MouseCursorBorderH,
    MouseCursorBorderS, MouseCursorBorderL, MouseCursorBorderO, ControllerCursor, ControllerCursorH, ControllerCursorS,
    ControllerCursorL, ControllerCursorBorderH, ControllerCursorBorderS, ControllerCursorBorderL,
    ControllerCursorBorderO, TouchCursor, TouchCursorH, TouchCursorS, TouchCursorL, TouchCursorBorderH,
    TouchCursorBorderS, TouchCursorBorderL, TouchCursorBorderO, PageCollapseMode, AutoSelectModeTouch, PrimaryInput,
    InventoryCameraMovement, AutoSelectModeController, AutoSelectModeKeyboard, ScrollSensitivity, ResetAll, None)

#undef SOD_SETTING_IDS

} // namespace sod
