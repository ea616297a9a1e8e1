/*
 * Maps each setting to a category of the settings overlay and a position within it. Every setting
 * has a member of type Setting, and a macro declares those members and lists them as fields in one
 * step. GetCategorySetup turns a setting's id into a field name, finds the member by that name and
 * copies out its two values. The member names therefore act as keys: renaming one breaks the
 * lookup without a compile error.
 */
#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

// Declared without its values, which is enough to pass it by value, because a scoped enum has int
// as its underlying type by default. Users of this header need not include the full list of
// settings.
enum class GUISettingID;

/// Declares the entries, and lists them.
#define SOD_SETTING_ENTRIES(...)                                                                                       \
    Setting __VA_ARGS__;                                                                                               \
    LAYOUT_FIELDS(__VA_ARGS__)

/// The category that lists each setting, and its place there.
struct SettingsOverlayOptionCategories_Layout {
    // General must stay first: its value is 0, which is what an empty Category{} gives and what a
    // setting without an entry reports. Any change here has to be repeated in the LAYOUT_ENUM list
    // below the struct.
    enum class Category {
        General,
        Video,
        Interface,
        Links,
        Touch,
        Controller,
        Sound,
        MoreInfo,
        TextureQuality,
        KeyboardMouse,
        GameplayControls,
        InterfaceAdvanced,
        VideoAdvanced,
        GameplayControlsAdvanced,
        TouchAdvanced,
        ControllerAdvanced,
        KeyboardMouseAdvanced,
        KeyboardMouseCursor,
        ControllerCursor,
        TouchCursor
    };

    // One entry: where a setting is listed, and its rank there. A default entry means General with
    // order 0, and the lookup reports exactly that when it finds no member.
    struct Setting {
        // The type is written with its full name because the member is also called Category; the
        // short form would change the meaning of that name within the struct.
        SettingsOverlayOptionCategories_Layout::Category Category{};
        int SortOrder = 0;

        LAYOUT_FIELDS(Category, SortOrder)
    };

    /// A setting without an entry comes first in the general category.
    void GetCategorySetup(GUISettingID id, Category& category, int& sortOrder);

    // The macro expands to one declaration, "Setting InventoryPageMode, InterfaceProfile, ...;",
    // followed by the field list with the same names, so the two cannot drift apart. A name here
    // must equal the setting's name or one that OverlayEntryOf returns, such as
    // "MouseCursorValue", which serves all sliders of that colour. The order of the names does not
    // decide the order on screen; SortOrder does.
    SOD_SETTING_ENTRIES(InventoryPageMode, InterfaceProfile, ControllerAimSensitivity, ControllerInterfaceMovementDelay,
                        ControllerInterfaceMovementRepeatDelay, ControllerSwapShoulderButtons,
                        ControllerShowControlsBanner, ControllerSmartCursorMode, ControllerAimAndUseMode,
                        HorizontalInventory, PageOrientation, MiniMapBorderStyle, MiniMapSize, PlayerBarStyle,
                        ActiveVCProfile, Sound, Ambient, Music, AutoSave, HighlightNewItems, ShiftQuickTrash,
                        EnableDoubleClick, EnableDoubleTap, PickupText, PlacementPreview, GoreVisuals, MapEnabled,
                        EventProgressBar, LockOn, Magnify, TooltipTime, TooltipFadeTime, Parallex, TooltipBackings,
                        FrameSkip, BatterySavingMode, ScreenEffects, ShowFPS, BackgroundEnabled, AutoPause,
                        LockTutorials, LeftStickAiming, Language, WikiButton, ForumButton, DiscordButton, SupportButton,
                        YoutubeButton, TwitterButton, PrivacyButton, FacebookButton, EditInterface, ResetCursorModes,
                        BugReportButton, Credits, RedditButton, LeftStickJump, AutoSwing, UITexturesHigh,
                        CharacterTexturesHigh, ProjectilesTexturesHigh, BackgroundTexturesHigh, GoreTexturesHigh,
                        GlowTexturesHigh, EnvironmentTexturesHigh, Controls, EditControllerMappings, ChatOrder,
                        PasswordVisibility, PinchZoom, PinchZoomMap, TouchPadPinchZoom, TouchPadPinchZoomMap,
                        TouchAimSensitivity, TouchSmartCursorMode, TouchAimAndUseMode, EditVirtualControls,
                        KeyboardMouse, EditKeyboardMappings, EditControllerProfile, LightingMode, GraphicsQuality,
                        EscapeKeyMode, EditTextureSettings, ViewSocial, ViewMoreInfo, SplitscreenPrimarySplit,
                        SmartCursorModeToggleHold, SmartCursorPriority, SmartCursorBlockPlacement, PlacementGrid,
                        MinersWobble, WindyEnvironment, KeyboardMouseSmartCursorMode, WaterQuality, AutoSaveFrequency,
                        ControllerCraftToInventory, EditSafeRegion, BuildGridSnap, InterfaceAdvanced, VideoAdvanced,
                        GameplayControlsAdvanced, TouchAdvanced, ControllerAdvanced, KeyboardMouseAdvanced, MouseCursor,
                        MouseCursorValue, MouseCursorBorderValue, TouchCursor, TouchCursorValue, TouchCursorBorderValue,
                        ControllerCursor, ControllerCursorValue, ControllerCursorBorderValue, PageCollapseMode,
                        AutoSelectModeTouch, AutoSelectModeController, AutoSelectModeKeyboard, InventoryCameraMovement,
                        PrimaryInput, ScrollSensitivity, ResetAll)
};
#undef SOD_SETTING_ENTRIES

// Gives the category values their names. It stands outside the struct, after it, because the
// nested enum has to be declared before it can be named here. The names follow the order of the
// enum.
LAYOUT_ENUM(SettingsOverlayOptionCategories_Layout::Category, General, Video, Interface, Links, Touch, Controller,
            Sound, MoreInfo, TextureQuality, KeyboardMouse, GameplayControls, InterfaceAdvanced, VideoAdvanced,
            GameplayControlsAdvanced, TouchAdvanced, ControllerAdvanced, KeyboardMouseAdvanced, KeyboardMouseCursor,
            ControllerCursor, TouchCursor)

} // namespace sod
