/*
 * Holds the tabs of a rebinding screen and the table that says which tab lists each setting or
 * action, and where. MappingSettings carries a category and a sort order for each entry;
 * GetCategorySetup looks an id up and hands both values back through its reference arguments. The
 * struct has no layout definition base and is reached as a member of ControllerMappings_Layout.
 */
#pragma once

#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Declared without its values, which is enough to pass one by value. A scoped enum declared like
// this has int beneath, so the full definition must not name another underlying type.
enum class GUISettingID;

struct ControllerMappingsCategories_Layout {
    using Category = MappingCategory;
    using Setting = MappingSetting;

    // One entry for each setting or action, named after it. An entry the layout leaves alone keeps
    // MappingSetting's defaults, Exploration and 0, so it shows up under the same tab as an id
    // that has no entry.
    struct MappingCategories {
        Setting Controls;
        Setting ControllerAimAndUseMode;
        Setting ControllerAimSensitivity;
        Setting ControllerInterfaceMovementDelay;
        Setting ControllerInterfaceMovementRepeatDelay;
        Setting ControllerSmartCursorMode;
        Setting ControllerSwapShoulderButtons;
        Setting ControllerShowControlsBanner;
        // The position in this struct decides nothing about the tab: an axis lands wherever its
        // Category says.
        Setting MovementAxis;
        Setting MovementAxisAlt;
        Setting FireAxis;
        Setting FireAxisAlt;
        Setting GrappleAxis;
        Setting GridSnapAxis;
        Setting HotbarAxis;
        Setting GrappleFire;
        Setting Jump;
        Setting Fire;
        Setting FireAlt;
        Setting Interact;
        Setting TargetLockOn;
        Setting InventoryToggle;
        Setting WorldFocusToggle;
        Setting AutoSelect;
        Setting SmartCursor;
        Setting AutoFire;
        Setting HotbarNext;
        Setting HotbarPrevious;
        Setting BuffNext;
        Setting BuffPrevious;
        Setting BuffRemove;
        Setting ZoomIn;
        Setting ZoomOut;
        // Separate from ZoomIn and ZoomOut, so the map's zoom can be listed under another tab than
        // those two.
        Setting MapZoomIn;
        Setting MapZoomOut;
        Setting MapZoomDefault;
        Setting QuickHeal;
        Setting QuickMana;
        Setting QuickBuff;
        Setting QuickMount;
        Setting MapToggle;
        Setting MiniMapToggle;
        Setting ChatToggle;
        Setting WiringOptions;
        Setting ToggleEmotes;
        Setting InventoryNavigation;
        Setting InventoryNavigationAlt;
        Setting LeftPageCycle;
        Setting RightPageCycle;
        Setting ThrowItem;
        Setting TrashItem;
        Setting DepositHeldItem;
        Setting FavouriteItem;
        Setting SplitItem;
        Setting ResearchItem;
        Setting ShowHideItem;
        Setting Sort;
        Setting BuilderTools;
        // The prefix does not select the Chest tab. With Category left at its default, this action
        // is listed under Exploration until the layout names Chest.
        Setting ChestQuickStack;
        Setting ChestLootAll;
        Setting ChestDepositAll;
        Setting ChestRestock;
        Setting ChestRename;
        Setting ChestLoot;
        Setting ChestDeposit;
        Setting ChestSort;
        Setting EquipmentEquip;
        Setting EquipmentUnequip;
        Setting ShopSell;
        Setting ShopBuy;
        Setting MaterialPrevious;
        Setting MaterialNext;
        Setting PVPEnableToggle;
        Setting PVPTeleport;
        Setting PVPSwitchTeam;
        Setting BestiaryFilters;
        Setting BestiaryFilterSearch;
        Setting BestiarySortOrder;
        Setting BestiaryDrops;
        Setting PickupPlaceItem;
        Setting InventoryClose;
        Setting ReforgeItem;
        Setting CraftItem;
        Setting FilterItems;
        Setting InfoAccessories;
        Setting FilterItemsSearch;
        Setting ToggleCraftDuplicate;
        Setting HousingQuery;
        Setting TakeOne;
        // The four dynamic slots and the ten plain ones each have an entry of their own. All start
        // with sort order 0, so the layout has to number them one by one to keep them in sequence.
        Setting DynamicHotbar1;
        Setting DynamicHotbar2;
        Setting DynamicHotbar3;
        Setting DynamicHotbar4;
        Setting Hotbar1;
        Setting Hotbar2;
        Setting Hotbar3;
        Setting Hotbar4;
        Setting Hotbar5;
        Setting Hotbar6;
        Setting Hotbar7;
        Setting Hotbar8;
        Setting Hotbar9;
        Setting Hotbar10;
        Setting Loadout1;
        Setting Loadout2;
        Setting Loadout3;
        Setting LoadoutCycle;

        // Names all the fields above, in the same order. A new action needs its field and its name
        // here, or code that walks the list will pass it over.
        LAYOUT_FIELDS(Controls, ControllerAimAndUseMode, ControllerAimSensitivity, ControllerInterfaceMovementDelay,
                      ControllerInterfaceMovementRepeatDelay, ControllerSmartCursorMode, ControllerSwapShoulderButtons,
                      ControllerShowControlsBanner, MovementAxis, MovementAxisAlt, FireAxis, FireAxisAlt, GrappleAxis,
                      GridSnapAxis, HotbarAxis, GrappleFire, Jump, Fire, FireAlt, Interact, TargetLockOn,
                      InventoryToggle, WorldFocusToggle, AutoSelect, SmartCursor, AutoFire, HotbarNext, HotbarPrevious,
                      BuffNext, BuffPrevious, BuffRemove, ZoomIn, ZoomOut, MapZoomIn, MapZoomOut, MapZoomDefault,
                      QuickHeal, QuickMana, QuickBuff, QuickMount, MapToggle, MiniMapToggle, ChatToggle, WiringOptions,
                      ToggleEmotes, InventoryNavigation, InventoryNavigationAlt, LeftPageCycle, RightPageCycle,
                      ThrowItem, TrashItem, DepositHeldItem, FavouriteItem, SplitItem, ResearchItem, ShowHideItem, Sort,
                      BuilderTools, ChestQuickStack, ChestLootAll, ChestDepositAll, ChestRestock, ChestRename,
                      ChestLoot, ChestDeposit, ChestSort, EquipmentEquip, EquipmentUnequip, ShopSell, ShopBuy,
                      MaterialPrevious, MaterialNext, PVPEnableToggle, PVPTeleport, PVPSwitchTeam, BestiaryFilters,
                      BestiaryFilterSearch, BestiarySortOrder, BestiaryDrops, PickupPlaceItem, InventoryClose,
                      ReforgeItem, CraftItem, FilterItems, InfoAccessories, FilterItemsSearch, ToggleCraftDuplicate,
                      HousingQuery, TakeOne, DynamicHotbar1, DynamicHotbar2, DynamicHotbar3, DynamicHotbar4, Hotbar1,
                      Hotbar2, Hotbar3, Hotbar4, Hotbar5, Hotbar6, Hotbar7, Hotbar8, Hotbar9, Hotbar10, Loadout1,
                      Loadout2, Loadout3, LoadoutCycle)
    };

    /// Where a setting or an action is listed; first under exploration if it has no entry.
    void GetCategorySetup(GUISettingID id, Category& category, int& sortOrder);
    // For actions, which are known by name rather than by GUISettingID. A string literal picks
    // this overload, as nothing converts implicitly to a scoped enum. Whatever category and
    // sortOrder held before the call is replaced, also for an unknown id.
    void GetCategorySetup(std::string_view id, Category& category, int& sortOrder);

    Panel_Layout Backing;
    // The ten tab buttons bear the names of MappingCategory's ten values, in the same order; the
    // names do not clash because that enum is scoped. A new category needs a value there, its name
    // in LAYOUT_ENUM and a button here.
    TransactionButton_Layout GeneralSettings;
    TransactionButton_Layout Exploration;
    TransactionButton_Layout Fighting;
    TransactionButton_Layout Miscellaneous;
    TransactionButton_Layout UI;
    TransactionButton_Layout Chest;
    TransactionButton_Layout Equipment;
    TransactionButton_Layout Multiplayer;
    TransactionButton_Layout ShopCraft;
    TransactionButton_Layout Map;
    TransactionButton_Layout LB;
    TransactionButton_Layout RB;
    // The table behind GetCategorySetup; the fields above only describe the tabs and their
    // backing.
    MappingCategories MappingSettings;

    LAYOUT_FIELDS(Backing, GeneralSettings, Exploration, Fighting, Miscellaneous, UI, Chest, Equipment, Multiplayer,
                  ShopCraft, Map, LB, RB, MappingSettings)
};

} // namespace sod
