/*
 * Gathers the pages, HUD parts and shared layout state of one local user in a single object,
 * reached through a static pointer to the current one. Parts are created when first touched, so
 * merely constructing the object makes only the few that its constructor asks for. The HUD
 * rectangles and their flags are results: the two anchor updaters write them once a frame, and
 * drawing code reads them afterwards. Other fields carry values between pages or from one frame to
 * the next.
 */
#pragma once

#include "framework/runner/ForcedInputMode.h"
#include "game/world/wiring/MultiToolMode.h"
#include "interface/core/GUIPart.h"

namespace sod {

// Declarations are enough here because GUIPart holds a shared_ptr, whose deleter is fixed when the
// object is made. Code that calls into a part needs that part's own header, since the first access
// constructs it.
class GUIAccessoryInfo;
class GUIAccessoryInfoToggles;
class GUIAchievementsMenu;
class GUIAmmo;
class GUIBestiary;
class GUIBossBar;
class GUIBuffs;
class GUIBuilderAccToggles;
class GUIButtonBar;
class GUIChest;
class GUIChestQuickStack;
class GUIChestSplitStack;
class GUIClothesWindow;
class GUICoins;
class GUIControllerDisconnected;
class GUIControllerMappings;
class GUIControllerNavigationController;
class GUIControllerPageRedirect;
class GUIControlsBanner;
class GUIControlsStatusIndicators;
class GUICraftGuide;
class GUICraftGuidePopup;
class GUICrafting;
class GUICredits;
class GUIDeleteDedicatedServer;
class GUIDeletePlayer;
class GUIDeleteWorld;
class GUIDisplayDoll;
class GUIEmotesWindow;
class GUIEquipment;
class GUIEquipmentLoadout;
class GUIEquipmentUtility;
class GUIErrorScreen;
class GUIEvents;
class GUIFileSyncInProgress;
class GUIHairWindow;
class GUIHatRack;
class GUIHearts;
class GUIHotbar;
class GUIHousingMenu;
class GUIInterfaceEdit;
class GUIInventory;
class GUIInventorySplitStack;
class GUIInventoryTransactions;
class GUIItemDuplication;
class GUIJourneyModeSettings;
class GUIKeyboardMappings;
class GUILogo;
class GUILowDiskSpacePopup;
class GUILowMemoryPopup;
class GUILowMemorySetttings;
class GUIMagnify;
class GUIMainMenu;
class GUIMana;
class GUIMap;
class GUIMenuNameEdit;
class GUIMouseItem;
class GUIMultiplayerChat;
class GUIMultiplayerHost;
class GUIMultiplayerJoin;
class GUIMultiplayerLobby;
class GUIMultiplayerServerRequestedPassword;
class GUIMultiplayerWaitingHost;
class GUINPCDialogue;
class GUINetPlayStatusMenu;
class GUINetplayStatusText;
class GUIPVPIcons;
class GUIPageGroupEdit;
class GUIPageIcons;
class GUIPageOptions;
class GUIPlayerAndGameModeMismatch;
class GUIPlayerCreateMenu;
class GUIPlayerNameMenu;
class GUIPlayerSelectMenu;
class GUIProfileSwitch;
class GUIQuitConfirm;
class GUIReforge;
class GUIReforgePopup;
class GUIResearch;
class GUIResearchPage;
class GUIResetSettings;
class GUIReturnToTouch;
class GUIRubbleMaker;
class GUISafeRegionEdit;
class GUIScrollControl;
class GUISettings;
class GUISettingsOverlay;
class GUISettingsPauseMenu;
class GUIShop;
class GUIStatusMenu;
class GUITalkerList;
class GUITrashCan;
class GUIVirtualInputController;
class GUIVirtualInputControllerEdit;
class GUIWiresUI;
class GUIWorldCreateMenu;
class GUIWorldGenerateMenu;
class GUIWorldLoadBackup;
class GUIWorldNameMenu;
class GUIWorldNoBackup;
class GUIWorldOperationProgress;
class GUIWorldSelectMenu;
class GUIZoom;
class InterfaceProfile_Layout;
class VirtualControllerInputState;

/// One local user's whole interface: `GUIInstance::Active->GUIHotbar->Draw()`. Pages hold only what must last from
/// one frame to the next. Main thread only.
class GUIInstance {
public:
    /// That of the user whose state is loaded. Do not keep it across a change of user.
    static inline GUIInstance* Active = nullptr;

    // Makes the new instance Active at once, replacing whichever was there, and creates the parts
    // that cannot wait for first use.
    GUIInstance();
    // Clears Active only if it still points to this instance.
    ~GUIInstance();

    /// Closes the small popups that belong to pages.
    void ClosePopups();
    /// Closes those, the tool menus, and the windows that lie over the pages.
    void CloseDialoguesAndPopups();
    /// Closes the clothes and hair windows and the current user's conversation.
    void CloseNonPageDialogues();

    ForcedInputMode LastPrimaryInputMode = ForcedInputMode::None;
    /// One of the user's three profiles; see `InterfaceStyles_Layout`.
    InterfaceProfile_Layout* _active = nullptr;
    // Selects the large frame and its spacing while the minimap is enabled. The difference in
    // frame width also moves the second column of readouts to the left.
    bool UseLargeMinimap = true;

    // The member has the same name as its class and hides it inside this scope, which is why the
    // type is written with sod::. Parts are not copyable, so neither is the whole instance.
    // Members are destroyed in reverse order of declaration, but created in order of first use, so
    // a part must not count on its neighbours here existing before it.
    GUIPart<sod::GUIControllerNavigationController> GUIControllerNavigationController;
    GUIPart<sod::GUIControllerPageRedirect> GUIControllerPageRedirect;
    GUIPart<sod::GUIVirtualInputController> GUIVirtualInputController;
    GUIPart<sod::GUIAccessoryInfo> GUIAccessoryInfo;
    GUIPart<sod::GUIMenuNameEdit> GUIMenuNameEdit;
    GUIPart<sod::GUIReforgePopup> GUIReforgePopup;
    GUIPart<sod::GUIAmmo> GUIAmmo;
    GUIPart<sod::GUIBossBar> GUIBossBar;
    GUIPart<sod::GUIBuffs> GUIBuffs;
    GUIPart<sod::GUIButtonBar> GUIButtonBar;
    GUIPart<sod::GUIChest> GUIChest;
    GUIPart<sod::GUIChestQuickStack> GUIChestQuickStack;
    GUIPart<sod::GUIChestSplitStack> GUIChestSplitStack;
    GUIPart<sod::GUIClothesWindow> GUIClothesWindow;
    GUIPart<sod::GUICoins> GUICoins;
    GUIPart<sod::GUIControlsBanner> GUIControlsBanner;
    GUIPart<sod::GUIControlsStatusIndicators> GUIControlsStatusIndicators;
    GUIPart<sod::GUICraftGuide> GUICraftGuide;
    GUIPart<sod::GUICraftGuidePopup> GUICraftGuidePopup;
    GUIPart<sod::GUICrafting> GUICrafting;
    GUIPart<sod::GUIDisplayDoll> GUIDisplayDoll;
    GUIPart<sod::GUIEmotesWindow> GUIEmotesWindow;
    GUIPart<sod::GUIEquipment> GUIEquipment;
    GUIPart<sod::GUIEquipmentUtility> GUIEquipmentUtility;
    GUIPart<sod::GUIEvents> GUIEvents;
    GUIPart<sod::GUIHairWindow> GUIHairWindow;
    GUIPart<sod::GUIHatRack> GUIHatRack;
    GUIPart<sod::GUIResearchPage> GUIResearchPage;
    // Its ActiveSet also steers the right-hand HUD: with horizontal bars another column width and
    // other start anchors apply, and extra mana columns take no room.
    GUIPart<sod::GUIHearts> GUIHearts;
    GUIPart<sod::GUIHotbar> GUIHotbar;
    GUIPart<sod::GUIHousingMenu> GUIHousingMenu;
    GUIPart<sod::GUIInventory> GUIInventory;
    GUIPart<sod::GUIWiresUI> GUIWiresUI;
    GUIPart<sod::GUIRubbleMaker> GUIRubbleMaker;
    GUIPart<sod::GUIInventorySplitStack> GUIInventorySplitStack;
    GUIPart<sod::GUIInventoryTransactions> GUIInventoryTransactions;
    GUIPart<sod::GUIItemDuplication> GUIItemDuplication;
    GUIPart<sod::GUIMagnify> GUIMagnify;
    // Its starCount decides how many star columns there are, and each one after the first moves
    // the right-hand column to the left.
    GUIPart<sod::GUIMana> GUIMana;
    GUIPart<sod::GUIMap> GUIMap;
    GUIPart<sod::GUIMouseItem> GUIMouseItem;
    GUIPart<sod::GUIMultiplayerChat> GUIMultiplayerChat;
    /// The chat as a page of a group; the one above is the HUD's.
    GUIPart<sod::GUIMultiplayerChat> GUIMultiplayerChatPage;
    GUIPart<sod::GUINetplayStatusText> GUINetplayStatusText;
    GUIPart<sod::GUINPCDialogue> GUINPCDialogue;
    // Holds the style flags that LayoutDefinition reads when it chooses a layout. Measuring a page
    // group changes UsePageLeftStyle, so code that measures must put the earlier value back.
    GUIPart<sod::GUIPageIcons> GUIPageIcons;
    GUIPart<sod::GUIProfileSwitch> GUIProfileSwitch;
    GUIPart<sod::GUIPVPIcons> GUIPVPIcons;
    GUIPart<sod::GUIReforge> GUIReforge;
    GUIPart<sod::GUIScrollControl> GUIScrollControl;
    GUIPart<sod::GUIJourneyModeSettings> GUIJourneyModeSettings;
    GUIPart<sod::GUISettings> GUISettings;
    GUIPart<sod::GUISettingsPauseMenu> GUISettingsPauseMenu;
    GUIPart<sod::GUIShop> GUIShop;
    GUIPart<sod::GUITrashCan> GUITrashCan;
    GUIPart<sod::GUIWorldOperationProgress> GUIWorldOperationProgress;
    GUIPart<sod::GUIZoom> GUIZoom;
    GUIPart<sod::GUIAchievementsMenu> GUIAchievementsMenu;
    GUIPart<sod::GUICredits> GUICredits;
    GUIPart<sod::GUIDeleteDedicatedServer> GUIDeleteDedicatedServer;
    GUIPart<sod::GUIDeletePlayer> GUIDeletePlayer;
    GUIPart<sod::GUIDeleteWorld> GUIDeleteWorld;
    GUIPart<sod::GUIErrorScreen> GUIErrorScreen;
    GUIPart<sod::GUIFileSyncInProgress> GUIFileSyncInProgress;
    GUIPart<sod::GUIInterfaceEdit> GUIInterfaceEdit;
    GUIPart<sod::GUILogo> GUILogo;
    GUIPart<sod::GUILowDiskSpacePopup> GUILowDiskSpacePopup;
    GUIPart<sod::GUILowMemoryPopup> GUILowMemoryPopup;
    GUIPart<sod::GUILowMemorySetttings> GUILowMemorySetttings;
    GUIPart<sod::GUIMainMenu> GUIMainMenu;
    GUIPart<sod::GUIMultiplayerHost> GUIMultiplayerHost;
    GUIPart<sod::GUIMultiplayerJoin> GUIMultiplayerJoin;
    GUIPart<sod::GUIMultiplayerLobby> GUIMultiplayerLobby;
    GUIPart<sod::GUIMultiplayerServerRequestedPassword> GUIMultiplayerServerRequestedPassword;
    GUIPart<sod::GUIMultiplayerWaitingHost> GUIMultiplayerWaitingHost;
    GUIPart<sod::GUINetPlayStatusMenu> GUINetPlayStatusMenu;
    GUIPart<sod::GUIPlayerAndGameModeMismatch> GUIPlayerAndGameModeMismatch;
    GUIPart<sod::GUIPlayerCreateMenu> GUIPlayerCreateMenu;
    GUIPart<sod::GUIPlayerNameMenu> GUIPlayerNameMenu;
    GUIPart<sod::GUIPlayerSelectMenu> GUIPlayerSelectMenu;
    GUIPart<sod::GUIQuitConfirm> GUIQuitConfirm;
    GUIPart<sod::GUIResetSettings> GUIResetSettings;
    GUIPart<sod::GUISafeRegionEdit> GUISafeRegionEdit;
    GUIPart<sod::GUISettingsOverlay> GUISettingsOverlay;
    GUIPart<sod::GUIStatusMenu> GUIStatusMenu;
    GUIPart<sod::GUIVirtualInputControllerEdit> GUIVirtualInputControllerEdit;
    GUIPart<sod::GUIPageGroupEdit> GUIPageGroupEdit;
    GUIPart<sod::GUIWorldCreateMenu> GUIWorldCreateMenu;
    GUIPart<sod::GUIWorldGenerateMenu> GUIWorldGenerateMenu;
    GUIPart<sod::GUIWorldLoadBackup> GUIWorldLoadBackup;
    GUIPart<sod::GUIWorldNameMenu> GUIWorldNameMenu;
    GUIPart<sod::GUIWorldNoBackup> GUIWorldNoBackup;
    GUIPart<sod::GUIWorldSelectMenu> GUIWorldSelectMenu;
    GUIPart<sod::GUIPageOptions> GUIPageOptions;
    GUIPart<sod::GUITalkerList> GUITalkerList;
    GUIPart<sod::GUIControllerDisconnected> GUIControllerDisconnected;
    GUIPart<sod::GUIAccessoryInfoToggles> GUIAccessoryInfoToggles;
    GUIPart<sod::GUIEquipmentLoadout> GUIEquipmentLoadout;
    GUIPart<sod::GUIControllerMappings> GUIControllerMappings;
    GUIPart<sod::VirtualControllerInputState> VirtualControllerInputState;
    GUIPart<sod::GUIResearch> GUIResearch;
    GUIPart<sod::GUIKeyboardMappings> GUIKeyboardMappings;
    GUIPart<sod::GUIBestiary> GUIBestiary;
    GUIPart<sod::GUIBuilderAccToggles> GUIBuilderAccToggles;
    GUIPart<sod::GUIReturnToTouch> GUIReturnToTouch;

    // The stacks of the HUD, worked out once a frame. Read these through `ControlAnchor`.
    Rectangle BottomCentre_Root;
    // Like the other stacked anchors this is a point, with zero width and height. It is stored
    // before the part's own spacing is added, so a hidden part shares its point with the next one.
    Rectangle BottomCentre_ChatUI;
    Rectangle BottomCentre_BossBar;
    Rectangle BottomCentre_EventBar;
    Rectangle BottomCentre_ProgressIndicator;
    Rectangle BottomCentre_Notification;
    // The top-right corner of the right-hand column. It falls back to the default corner when no
    // free place is found, so AllowDraw must be consulted as well.
    Rectangle Right_Root;
    Rectangle Right_MainUI;
    Rectangle Right_TextNotifications;
    Rectangle Right_Event;
    Rectangle Right_BossBar;
    Rectangle Right_StatusIndicator;
    Rectangle Right_InfoAccessories;
    // The second column starts from its own layout anchor and ignores the vertical spacing of the
    // parts in the first.
    Rectangle Right_InfoAccessories2;
    Rectangle Right_AchievementNotifiations;
    // True when no page is in the way. With pages open it needs the column above the right groups,
    // a device that is not handheld, and no left group under the two columns.
    bool AllowSecondRow = true;
    // Worked out anew each frame. Read it through RightSideHUDAnchorUpdator, which brings it up to
    // date first.
    bool UseCollpasedCoinsAmmo = false;
    // A Y coordinate and not a distance: the top of the nearest page region under the column, or
    // the screen height when nothing is below.
    int AllowRowHeight = 0;
    // False when open pages leave the right-hand column no place.
    bool AllowDraw = true;
    // The frame in which the right-hand column was last worked out; a second request in the same
    // frame does nothing.
    int currentFrame = 0;
    // The same guard for the bottom stack, kept apart because either stack may be asked for
    // without the other.
    int BottomCentreHUDUpdateFrame = 0;

    // What pages publish while they draw.
    Rectangle _gridItemRegion;
    Rectangle PageGroupRegion;
    Rectangle PageContentRegion;
    Rectangle _leftPageRegion;
    Rectangle _rightPageRegion;
    Rectangle _selectedItemRegion;
    Rectangle _selectedItemBacking;
    Rectangle _selectedRightRegion;
    Rectangle _buttonRegion;
    Rectangle _mainMenuPageRegion;
    /// How far the user has moved the two top corners of the interface.
    Vector2 LeftInterface;
    Vector2 RightInterface;

    MultiToolMode ToolMode = MultiToolMode::Red;
    int _lastActuatorEnabled = 0;

    /// Scratch for the pull-down settings.
    List<int> optionRedirection;
    // The cursor colours as the settings show them; -1 until first needed.
    Vector3 mouseHSL{-1.0f, -1.0f, -1.0f};
    Vector3 mouseBorderHSL{-1.0f, -1.0f, -1.0f};
    Vector3 controllerHSL{-1.0f, -1.0f, -1.0f};
    Vector3 controllerBorderHSL{-1.0f, -1.0f, -1.0f};
};

} // namespace sod
