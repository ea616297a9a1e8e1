// Every kind of top-level layout record. Keep both lists sorted.
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutType.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/layouts/AccessoryInfo_Layout.h"
#include "interface/layouts/AchievementToast_Layout.h"
#include "interface/layouts/Achievements_Layout.h"
#include "interface/layouts/Ammo_Layout.h"
#include "interface/layouts/Bestiary_Layout.h"
#include "interface/layouts/BottomCentreHUDAnchor_Layout.h"
#include "interface/layouts/BuilderAccToggles_Layout.h"
#include "interface/layouts/ButtonBar_Layout.h"
#include "interface/layouts/ChestQuickStack_Layout.h"
#include "interface/layouts/ChestSort_Layout.h"
#include "interface/layouts/ChestSplitStack_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/ClothesWindow_Layout.h"
#include "interface/layouts/Coins_Layout.h"
#include "interface/layouts/ControllerDisconnected_Layout.h"
#include "interface/layouts/ControllerHardwareProfile_Layout.h"
#include "interface/layouts/ControllerMappings_Layout.h"
#include "interface/layouts/ControlsBanner_Layout.h"
#include "interface/layouts/ControlsTutorial_Layout.h"
#include "interface/layouts/CraftGuidePopup_Layout.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/Credits_Layout.h"
#include "interface/layouts/Debug_Layout.h"
#include "interface/layouts/DeleteDedicatedServer_Layout.h"
#include "interface/layouts/DeletePlayer_Layout.h"
#include "interface/layouts/DeleteWorld_Layout.h"
#include "interface/layouts/DisplayDoll_Layout.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/layouts/ErrorScreen_Layout.h"
#include "interface/layouts/FileSyncInProgress_Layout.h"
#include "interface/layouts/HairWindow_Layout.h"
#include "interface/layouts/HatRack_Layout.h"
#include "interface/layouts/Hotbar_Layout.h"
#include "interface/layouts/HousingMenu_Layout.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/layouts/InventorySort_Layout.h"
#include "interface/layouts/InventorySplitStack_Layout.h"
#include "interface/layouts/InventoryTransactions_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/layouts/ItemFilter_Layout.h"
#include "interface/layouts/JourneyModeSettings_Layout.h"
#include "interface/layouts/KeyboardMappings_Layout.h"
#include "interface/layouts/LoadBackup_Layout.h"
#include "interface/layouts/Logo_Layout.h"
#include "interface/layouts/LowDiskSpacePopup_Layout.h"
#include "interface/layouts/LowMemoryPopup_Layout.h"
#include "interface/layouts/LowMemorySettings_Layout.h"
#include "interface/layouts/Magnify_Layout.h"
#include "interface/layouts/MainMenu_Layout.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/layouts/MultiplayerChat_Layout.h"
#include "interface/layouts/MultiplayerHost_Layout.h"
#include "interface/layouts/MultiplayerJoin_Layout.h"
#include "interface/layouts/MultiplayerLobby_Layout.h"
#include "interface/layouts/NPCDialogue_Layout.h"
#include "interface/layouts/NetPlayStatusMenu_Layout.h"
#include "interface/layouts/PVPIcons_Layout.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/layouts/PageIcons_Layout.h"
#include "interface/layouts/PickupContextMenu_Layout.h"
#include "interface/layouts/PlayerAndGameModeMismatch_Layout.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/layouts/PlayerName_Layout.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/layouts/PressToJoinNotification_Layout.h"
#include "interface/layouts/ProfileSwitch_Layout.h"
#include "interface/layouts/Progress_Layouts.h"
#include "interface/layouts/QuitConfirm_Layout.h"
#include "interface/layouts/ReforgePopup_Layout.h"
#include "interface/layouts/Reforge_Layout.h"
#include "interface/layouts/ResearchPage_Layout.h"
#include "interface/layouts/Research_Layout.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/layouts/Resources_Layouts.h"
#include "interface/layouts/RightSideHUDAnchor_Layouts.h"
#include "interface/layouts/RubbleMakerUI_Layout.h"
#include "interface/layouts/SafeRegionEdit_Layout.h"
#include "interface/layouts/SaveSynchronisation_Layouts.h"
#include "interface/layouts/ScreenKeys_Layout.h"
#include "interface/layouts/Settings.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/layouts/SettingsPauseMenu_Layout.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/layouts/Shop_Layout.h"
#include "interface/layouts/StatusMenu_Layout.h"
#include "interface/layouts/TrashCan_Layout.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"
#include "interface/layouts/VirtualInputController_Layout.h"
#include "interface/layouts/WireUI_Layout.h"
#include "interface/layouts/WorldCreateMenu_Layout.h"
#include "interface/layouts/WorldGenerateMenu_Layout.h"
#include "interface/layouts/WorldName_Layout.h"
#include "interface/layouts/WorldOperationProgress_Layout.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/layouts/Zoom_Layout.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/widgets/TransactionButtonStyleDefinitions.h"

namespace sod {
namespace {

// Takes the type once and uses it twice: as the template argument and, through the # operator, as
// the text of its name. LAYOUT_TYPE(Chest_Layout) passes the type Chest_Layout and the string
// "Chest_Layout" to Of, so the two can't drift apart. Renaming a type therefore also changes the
// string, and whatever stores or compares that string has to change with it. Of must stay usable
// in a constant expression, because the table below is constexpr.
#define LAYOUT_TYPE(Type) LayoutType::Of<Type>(#Type)

// The one source for LayoutType::All. A new top-level record needs its header above and a row
// here; with the header alone it compiles but is absent from All. Some types have no header of
// their own name: Hearts_Layout and Mana_Layout, for instance, come in through headers that are
// named differently. Records that are just parts of another record, such as LoadWorld or
// MaxPlayersSlider_Layout, have no row. MultiplayerChat_Layout has one row though it keeps six
// variants, because a row stands for a type and not for a single record.
constexpr LayoutType kTypes[] = {
    LAYOUT_TYPE(AccessoryInfo_Layout),
    LAYOUT_TYPE(AchievementToast_Layout),
    LAYOUT_TYPE(Achievements_Layout),
    LAYOUT_TYPE(Ammo_Layout),
    LAYOUT_TYPE(BuilderAccToggles_Layout),
    LAYOUT_TYPE(Bestiary_Layout),
    LAYOUT_TYPE(BossBar_Layout),
    LAYOUT_TYPE(BottomCentreHUDAnchor_Layout),
    LAYOUT_TYPE(Buffs_Layout),
    LAYOUT_TYPE(ButtonBar_Layout),
    LAYOUT_TYPE(ChestQuickStack_Layout),
    LAYOUT_TYPE(ChestSort_Layout),
    LAYOUT_TYPE(ChestSplitStack_Layout),
    LAYOUT_TYPE(Chest_Layout),
    LAYOUT_TYPE(ClothesWindow_Layout),
    LAYOUT_TYPE(Coins_Layout),
    LAYOUT_TYPE(ControllerDisconnected_Layout),
    LAYOUT_TYPE(ControllerHardwareProfile_Layout),
    LAYOUT_TYPE(ControllerMappings_Layout),
    LAYOUT_TYPE(ControlsBanner_Layout),
    LAYOUT_TYPE(ControlsStatusIndicators_Layout),
    LAYOUT_TYPE(ControlsTutorial_Layout),
    LAYOUT_TYPE(CraftGuidePopup_Layout),
    LAYOUT_TYPE(CraftGuide_Layout),
    LAYOUT_TYPE(Crafting_Layout),
    LAYOUT_TYPE(Credits_Layout),
    LAYOUT_TYPE(Debug_Layout),
    LAYOUT_TYPE(DeleteDedicatedServer_Layout),
    LAYOUT_TYPE(DeletePlayer_Layout),
    LAYOUT_TYPE(DeleteWorld_Layout),
    LAYOUT_TYPE(DisplayDoll_Layout),
    LAYOUT_TYPE(Equipment_Layout),
    LAYOUT_TYPE(ErrorScreen_Layout),
    LAYOUT_TYPE(Events_Layout),
    LAYOUT_TYPE(FileSyncInProgress_Layout),
    LAYOUT_TYPE(HairWindow_Layout),
    LAYOUT_TYPE(HatRack_Layout),
    LAYOUT_TYPE(Hearts_Layout),
    LAYOUT_TYPE(Hotbar_Layout),
    LAYOUT_TYPE(HousingMenu_Layout),
    LAYOUT_TYPE(InterfaceEdit_Layout),
    LAYOUT_TYPE(InterfaceStyles_Layout),
    LAYOUT_TYPE(InventorySort_Layout),
    LAYOUT_TYPE(InventorySplitStack_Layout),
    LAYOUT_TYPE(InventoryTransactions_Layout),
    LAYOUT_TYPE(Inventory_Layout),
    LAYOUT_TYPE(ItemFilter_Layout),
    LAYOUT_TYPE(JourneyModeSettings_Layout),
    LAYOUT_TYPE(KeyboardMappings_Layout),
    LAYOUT_TYPE(LeftPageControlsBanner_Layout),
    LAYOUT_TYPE(LoadBackup_Layout),
    LAYOUT_TYPE(Logo_Layout),
    LAYOUT_TYPE(LowDiskSpacePopup_Layout),
    LAYOUT_TYPE(LowMemoryPopup_Layout),
    LAYOUT_TYPE(LowMemorySettings_Layout),
    LAYOUT_TYPE(Magnify_Layout),
    LAYOUT_TYPE(MainMenu_Layout),
    LAYOUT_TYPE(Mana_Layout),
    LAYOUT_TYPE(Map_Layout),
    LAYOUT_TYPE(MultiplayerChat_Layout),
    LAYOUT_TYPE(MultiplayerHost_Layout),
    LAYOUT_TYPE(MultiplayerJoin_Layout),
    LAYOUT_TYPE(MultiplayerLobby_Layout),
    LAYOUT_TYPE(NPCDialogue_Layout),
    LAYOUT_TYPE(NetPlayStatusMenu_Layout),
    LAYOUT_TYPE(NetplayStatusText_Layout),
    LAYOUT_TYPE(PVPIcons_Layout),
    LAYOUT_TYPE(PageIconsExtended_Layout),
    LAYOUT_TYPE(PageIcons_Layout),
    LAYOUT_TYPE(PickupContextMenu_Layout),
    LAYOUT_TYPE(PlayerAndGameModeMismatch_Layout),
    LAYOUT_TYPE(PlayerCreateMenu_Layout),
    LAYOUT_TYPE(PlayerName_Layout),
    LAYOUT_TYPE(PlayerSelectMenu_Layout),
    LAYOUT_TYPE(PressToJoinNotification_Layout),
    LAYOUT_TYPE(ProfileSwitch_Layout),
    LAYOUT_TYPE(QuitConfirm_Layout),
    LAYOUT_TYPE(ReforgePopup_Layout),
    LAYOUT_TYPE(Reforge_Layout),
    LAYOUT_TYPE(ResearchPage_Layout),
    LAYOUT_TYPE(Research_Layout),
    LAYOUT_TYPE(ResetSettings_Layout),
    LAYOUT_TYPE(RightPageControlsBanner_Layout),
    LAYOUT_TYPE(RightSideHUDAnchor_Layouts),
    LAYOUT_TYPE(RubbleMakerUI_Layout),
    LAYOUT_TYPE(SafeRegionEdit_Layout),
    LAYOUT_TYPE(SaveDataCategory_Layout),
    LAYOUT_TYPE(SaveSyncStatus_Layout),
    LAYOUT_TYPE(SaveSynchronisationLobby_Layout),
    LAYOUT_TYPE(ScreenKeys_Layout),
    LAYOUT_TYPE(Settings),
    LAYOUT_TYPE(SettingsOverlay_Layout),
    LAYOUT_TYPE(SettingsPauseMenu_Layout),
    LAYOUT_TYPE(Settings_Layout),
    LAYOUT_TYPE(Shop_Layout),
    LAYOUT_TYPE(StatusMenu_Layout),
    LAYOUT_TYPE(TalkersList_Layout),
    LAYOUT_TYPE(TransactionButtonStyleDefinitions),
    LAYOUT_TYPE(TrashCan_Layout),
    LAYOUT_TYPE(VirtualControlsStyles_Layout),
    LAYOUT_TYPE(VirtualInputControllerEdit_Layout),
    LAYOUT_TYPE(VirtualInputController_Layout),
    LAYOUT_TYPE(WireUI_Layout),
    LAYOUT_TYPE(WorldCreateMenu_Layout),
    LAYOUT_TYPE(WorldGenerateMenu_Layout),
    LAYOUT_TYPE(WorldName_Layout),
    LAYOUT_TYPE(WorldOperationProgress_Layout),
    LAYOUT_TYPE(WorldSelectMenu_Layout),
    LAYOUT_TYPE(Zoom_Layout),
};

} // namespace

// The span points straight at the table, so nothing is copied and it stays valid for the whole
// run. Its length is taken from the array, which means a new row needs no count to be updated.
// Entries come in the order of the table, and the const element type keeps callers from changing
// them. As the table is a compile-time constant, it is already filled when static objects in other
// source files are being initialised.
std::span<const LayoutType> LayoutType::All() {
    return kTypes;
}

} // namespace sod
