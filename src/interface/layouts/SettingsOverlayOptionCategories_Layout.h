#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

enum class GUISettingID;

/// The category that lists each setting, and its place there.
struct SettingsOverlayOptionCategories_Layout {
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

    struct Setting {
        SettingsOverlayOptionCategories_Layout::Category Category{};
        int SortOrder = 0;

        LAYOUT_FIELDS(Category, SortOrder)
    };

    /// A setting without an entry comes first in the general category.
    void GetCategorySetup(GUISettingID id, Category& category, int& sortOrder);

    Setting InventoryPageMode;
    Setting InterfaceProfile;
    Setting ControllerAimSensitivity;
    Setting ControllerInterfaceMovementDelay;
    Setting ControllerInterfaceMovementRepeatDelay;
    Setting ControllerSwapShoulderButtons;
    Setting ControllerShowControlsBanner;
    Setting ControllerSmartCursorMode;
    Setting ControllerAimAndUseMode;
    Setting HorizontalInventory;
    Setting PageOrientation;
    Setting MiniMapBorderStyle;
    Setting MiniMapSize;
    Setting PlayerBarStyle;
    Setting ActiveVCProfile;
    Setting Sound;
    Setting Ambient;
    Setting Music;
    Setting AutoSave;
    Setting HighlightNewItems;
    Setting ShiftQuickTrash;
    Setting EnableDoubleClick;
    Setting EnableDoubleTap;
    Setting PickupText;
    Setting PlacementPreview;
    Setting GoreVisuals;
    Setting MapEnabled;
    Setting EventProgressBar;
    Setting LockOn;
    Setting Magnify;
    Setting TooltipTime;
    Setting TooltipFadeTime;
    Setting Parallex;
    Setting TooltipBackings;
    Setting FrameSkip;
    Setting BatterySavingMode;
    Setting ScreenEffects;
    Setting ShowFPS;
    Setting BackgroundEnabled;
    Setting AutoPause;
    Setting LockTutorials;
    Setting LeftStickAiming;
    Setting Language;
    Setting WikiButton;
    Setting ForumButton;
    Setting DiscordButton;
    Setting SupportButton;
    Setting YoutubeButton;
    Setting TwitterButton;
    Setting PrivacyButton;
    Setting FacebookButton;
    Setting EditInterface;
    Setting ResetCursorModes;
    Setting BugReportButton;
    Setting Credits;
    Setting RedditButton;
    Setting LeftStickJump;
    Setting AutoSwing;
    Setting UITexturesHigh;
    Setting CharacterTexturesHigh;
    Setting ProjectilesTexturesHigh;
    Setting BackgroundTexturesHigh;
    Setting GoreTexturesHigh;
    Setting GlowTexturesHigh;
    Setting EnvironmentTexturesHigh;
    Setting Controls;
    Setting EditControllerMappings;
    Setting ChatOrder;
    Setting PasswordVisibility;
    Setting PinchZoom;
    Setting PinchZoomMap;
    Setting TouchPadPinchZoom;
    Setting TouchPadPinchZoomMap;
    Setting TouchAimSensitivity;
    Setting TouchSmartCursorMode;
    Setting TouchAimAndUseMode;
    Setting EditVirtualControls;
    Setting KeyboardMouse;
    Setting EditKeyboardMappings;
    Setting EditControllerProfile;
    Setting LightingMode;
    Setting GraphicsQuality;
    Setting EscapeKeyMode;
    Setting EditTextureSettings;
    Setting ViewSocial;
    Setting ViewMoreInfo;
    Setting SplitscreenPrimarySplit;
    Setting SmartCursorModeToggleHold;
    Setting SmartCursorPriority;
    Setting SmartCursorBlockPlacement;
    Setting PlacementGrid;
    Setting MinersWobble;
    Setting WindyEnvironment;
    Setting KeyboardMouseSmartCursorMode;
    Setting WaterQuality;
    Setting AutoSaveFrequency;
    Setting ControllerCraftToInventory;
    Setting EditSafeRegion;
    Setting BuildGridSnap;
    Setting InterfaceAdvanced;
    Setting VideoAdvanced;
    Setting GameplayControlsAdvanced;
    Setting TouchAdvanced;
    Setting ControllerAdvanced;
    Setting KeyboardMouseAdvanced;
    Setting MouseCursor;
    Setting MouseCursorValue;
    Setting MouseCursorBorderValue;
    Setting TouchCursor;
    Setting TouchCursorValue;
    Setting TouchCursorBorderValue;
    Setting ControllerCursor;
    Setting ControllerCursorValue;
    Setting ControllerCursorBorderValue;
    Setting PageCollapseMode;
    Setting AutoSelectModeTouch;
    Setting AutoSelectModeController;
    Setting AutoSelectModeKeyboard;
    Setting InventoryCameraMovement;
    Setting PrimaryInput;
    Setting ScrollSensitivity;
    Setting ResetAll;

    LAYOUT_FIELDS(InventoryPageMode, InterfaceProfile, ControllerAimSensitivity, ControllerInterfaceMovementDelay,
                  ControllerInterfaceMovementRepeatDelay, ControllerSwapShoulderButtons, ControllerShowControlsBanner,
                  ControllerSmartCursorMode, ControllerAimAndUseMode, HorizontalInventory, PageOrientation,
                  MiniMapBorderStyle, MiniMapSize, PlayerBarStyle, ActiveVCProfile, Sound, Ambient, Music, AutoSave,
                  HighlightNewItems, ShiftQuickTrash, EnableDoubleClick, EnableDoubleTap, PickupText, PlacementPreview,
                  GoreVisuals, MapEnabled, EventProgressBar, LockOn, Magnify, TooltipTime, TooltipFadeTime, Parallex,
                  TooltipBackings, FrameSkip, BatterySavingMode, ScreenEffects, ShowFPS, BackgroundEnabled, AutoPause,
                  LockTutorials, LeftStickAiming, Language, WikiButton, ForumButton, DiscordButton, SupportButton,
                  YoutubeButton, TwitterButton, PrivacyButton, FacebookButton, EditInterface, ResetCursorModes,
                  BugReportButton, Credits, RedditButton, LeftStickJump, AutoSwing, UITexturesHigh,
                  CharacterTexturesHigh, ProjectilesTexturesHigh, BackgroundTexturesHigh, GoreTexturesHigh,
                  GlowTexturesHigh, EnvironmentTexturesHigh, Controls, EditControllerMappings, ChatOrder,
                  PasswordVisibility, PinchZoom, PinchZoomMap, TouchPadPinchZoom, TouchPadPinchZoomMap,
                  TouchAimSensitivity, TouchSmartCursorMode, TouchAimAndUseMode, EditVirtualControls, KeyboardMouse,
                  EditKeyboardMappings, EditControllerProfile, LightingMode, GraphicsQuality, EscapeKeyMode,
                  EditTextureSettings, ViewSocial, ViewMoreInfo, SplitscreenPrimarySplit, SmartCursorModeToggleHold,
                  SmartCursorPriority, SmartCursorBlockPlacement, PlacementGrid, MinersWobble, WindyEnvironment,
                  KeyboardMouseSmartCursorMode, WaterQuality, AutoSaveFrequency, ControllerCraftToInventory,
                  EditSafeRegion, BuildGridSnap, InterfaceAdvanced, VideoAdvanced, GameplayControlsAdvanced,
                  TouchAdvanced, ControllerAdvanced, KeyboardMouseAdvanced, MouseCursor, MouseCursorValue,
                  MouseCursorBorderValue, TouchCursor, TouchCursorValue, TouchCursorBorderValue, ControllerCursor,
                  ControllerCursorValue, ControllerCursorBorderValue, PageCollapseMode, AutoSelectModeTouch,
                  AutoSelectModeController, AutoSelectModeKeyboard, InventoryCameraMovement, PrimaryInput,
                  ScrollSensitivity, ResetAll)
};
LAYOUT_ENUM(SettingsOverlayOptionCategories_Layout::Category, General, Video, Interface, Links, Touch, Controller,
            Sound, MoreInfo, TextureQuality, KeyboardMouse, GameplayControls, InterfaceAdvanced, VideoAdvanced,
            GameplayControlsAdvanced, TouchAdvanced, ControllerAdvanced, KeyboardMouseAdvanced, KeyboardMouseCursor,
            ControllerCursor, TouchCursor)

} // namespace sod
