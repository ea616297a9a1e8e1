// Every kind of top-level layout record. Keep both lists sorted.
#include "gui/core/InterfaceStyles_Layout.h"
#include "gui/core/LayoutType.h"
#include "gui/layouts/AccessoryInfo_Layout.h"
#include "gui/layouts/AchievementToast_Layout.h"
#include "gui/layouts/Achievements_Layout.h"
#include "gui/layouts/Ammo_Layout.h"
#include "gui/layouts/Bestiary_Layout.h"
#include "gui/layouts/BottomCentreHUDAnchor_Layout.h"
#include "gui/layouts/BuilderAccToggles_Layout.h"
#include "gui/layouts/ButtonBar_Layout.h"
#include "gui/layouts/ChestQuickStack_Layout.h"
#include "gui/layouts/ChestSort_Layout.h"
#include "gui/layouts/ChestSplitStack_Layout.h"
#include "gui/layouts/Chest_Layout.h"
#include "gui/layouts/ClothesWindow_Layout.h"
#include "gui/layouts/Coins_Layout.h"
#include "gui/layouts/ControllerDisconnected_Layout.h"
#include "gui/layouts/ControllerHardwareProfile_Layout.h"
#include "gui/layouts/ControllerMappings_Layout.h"
#include "gui/layouts/ControlsBanner_Layout.h"
#include "gui/layouts/CraftGuidePopup_Layout.h"
#include "gui/layouts/CraftGuide_Layout.h"
#include "gui/layouts/Crafting_Layout.h"
#include "gui/layouts/Credits_Layout.h"
#include "gui/layouts/Debug_Layout.h"
#include "gui/layouts/DeleteDedicatedServer_Layout.h"
#include "gui/layouts/DeletePlayer_Layout.h"
#include "gui/layouts/DeleteWorld_Layout.h"
#include "gui/layouts/DisplayDoll_Layout.h"
#include "gui/layouts/Equipment_Layout.h"
#include "gui/layouts/ErrorScreen_Layout.h"
#include "gui/layouts/FileSyncInProgress_Layout.h"
#include "gui/layouts/HairWindow_Layout.h"
#include "gui/layouts/HatRack_Layout.h"
#include "gui/layouts/Hotbar_Layout.h"
#include "gui/layouts/HousingMenu_Layout.h"
#include "gui/layouts/InterfaceEdit_Layout.h"
#include "gui/layouts/InventorySort_Layout.h"
#include "gui/layouts/InventorySplitStack_Layout.h"
#include "gui/layouts/InventoryTransactions_Layout.h"
#include "gui/layouts/Inventory_Layout.h"
#include "gui/layouts/ItemFilter_Layout.h"
#include "gui/layouts/JourneyModeSettings_Layout.h"
#include "gui/layouts/KeyboardMappings_Layout.h"
#include "gui/layouts/LoadBackup_Layout.h"
#include "gui/layouts/Logo_Layout.h"
#include "gui/layouts/LowDiskSpacePopup_Layout.h"
#include "gui/layouts/LowMemoryPopup_Layout.h"
#include "gui/layouts/LowMemorySettings_Layout.h"
#include "gui/layouts/Magnify_Layout.h"
#include "gui/layouts/MainMenu_Layout.h"
#include "gui/layouts/Map_Layout.h"
#include "gui/layouts/MultiplayerChat_Layout.h"
#include "gui/layouts/MultiplayerHost_Layout.h"
#include "gui/layouts/MultiplayerJoin_Layout.h"
#include "gui/layouts/MultiplayerLobby_Layout.h"
#include "gui/layouts/MultiplayerMenu_Layout.h"
#include "gui/layouts/NPCDialogue_Layout.h"
#include "gui/layouts/NetPlayStatusMenu_Layout.h"
#include "gui/layouts/PVPIcons_Layout.h"
#include "gui/layouts/PageIconsExtended_Layout.h"
#include "gui/layouts/PageIcons_Layout.h"
#include "gui/layouts/PickupContextMenu_Layout.h"
#include "gui/layouts/PlayerAndGameModeMismatch_Layout.h"
#include "gui/layouts/PlayerCreateMenu_Layout.h"
#include "gui/layouts/PlayerName_Layout.h"
#include "gui/layouts/PlayerSelectMenu_Layout.h"
#include "gui/layouts/PressToJoinNotification_Layout.h"
#include "gui/layouts/ProfileSwitch_Layout.h"
#include "gui/layouts/Progress_Layouts.h"
#include "gui/layouts/QuitConfirm_Layout.h"
#include "gui/layouts/ReforgePopup_Layout.h"
#include "gui/layouts/Reforge_Layout.h"
#include "gui/layouts/ResearchPage_Layout.h"
#include "gui/layouts/Research_Layout.h"
#include "gui/layouts/ResetSettings_Layout.h"
#include "gui/layouts/Resources_Layouts.h"
#include "gui/layouts/RightSideHUDAnchor_Layouts.h"
#include "gui/layouts/RubbleMakerUI_Layout.h"
#include "gui/layouts/SafeRegionEdit_Layout.h"
#include "gui/layouts/Settings.h"
#include "gui/layouts/SettingsOverlay_Layout.h"
#include "gui/layouts/SettingsPauseMenu_Layout.h"
#include "gui/layouts/Settings_Layout.h"
#include "gui/layouts/Shop_Layout.h"
#include "gui/layouts/StatusMenu_Layout.h"
#include "gui/layouts/TrashCan_Layout.h"
#include "gui/layouts/VirtualInputController_Layout.h"
#include "gui/layouts/WireUI_Layout.h"
#include "gui/layouts/WorldCreateMenu_Layout.h"
#include "gui/layouts/WorldGenerateMenu_Layout.h"
#include "gui/layouts/WorldName_Layout.h"
#include "gui/layouts/WorldOperationProgress_Layout.h"
#include "gui/layouts/WorldSelectMenu_Layout.h"
#include "gui/layouts/Zoom_Layout.h"
#include "gui/pages/GUIPageIconGrouping.h"
#include "gui/widgets/TransactionButtonStyleDefinitions.h"
#include "input/touch/VirtualControlsStyles.h"

namespace sod {
namespace {

// Makes one table row from a type name, using it twice: as the template argument and, through the
// # operator, as a string. LAYOUT_TYPE(Logo_Layout) becomes
// LayoutType::Of<Logo_Layout>("Logo_Layout"), so a typing slip can't make the two disagree. The
// string is the exact spelling of the argument: renaming a struct changes its row's name too, and
// writing sod::Logo_Layout would put the sod:: prefix into the string. Rows therefore use the bare
// name, which is found because the table sits inside namespace sod.
#define LAYOUT_TYPE(Type) LayoutType::Of<Type>(#Type)

// Being constexpr, the table is filled at compile time, so it is ready before any start-up code
// runs, and LayoutType::Of must be usable in a constant expression for every type listed. The
// array takes its size from its rows: a new type needs its header included above and one row here,
// with no count to update. Rows and includes don't pair off one to one, as some types, such as
// Hearts_Layout, come from a header with a different name. Nothing here rejects a repeated row;
// the type would simply appear twice.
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
    LAYOUT_TYPE(MultiplayerMenu_Layout),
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

// Gives the rest of the program its way to the table, which the unnamed namespace keeps out of
// reach of other source files. The span points at kTypes itself and copies nothing. Because the
// array lasts for the whole run, a caller may keep the span for as long as it likes, and because
// the rows are const, it can't change the table through it. Walking the span visits the rows in
// the order they are written above, from AccessoryInfo_Layout to Zoom_Layout, so moving a row
// changes the order callers see.
std::span<const LayoutType> LayoutType::All() {
    return kTypes;
}

} // namespace sod
