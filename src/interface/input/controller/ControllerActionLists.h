// The gameplay actions in the order of their creation. A name is both the action's id and its field.
#pragma once

// clang-format off
/// A vector also has an axis action for each of its name's X and Y.
#define SOD_WORLD_VECTORS(X) \
    X(MovementAxis) X(MovementAxisAlt) X(FireAxis) X(FireAxisAlt) X(GrappleAxis) \
    X(GridSnapAxis) X(HotbarAxis)

#define SOD_WORLD_BUTTONS(X) \
    X(GrappleFire) X(Jump) X(Fire) X(FireAlt) X(Interact) \
    X(TargetLockOn) X(InventoryToggle) X(AutoSelect) X(SmartCursor) X(AutoFire) \
    X(HotbarNext) X(HotbarPrevious) X(BuffNext) X(BuffPrevious) X(BuffRemove) \
    X(ZoomIn) X(ZoomOut) X(MapZoomIn) X(MapZoomOut) X(MapZoomDefault) \
    X(QuickHeal) X(QuickMana) X(QuickBuff) X(QuickMount) X(MapToggle) \
    X(MiniMapToggle) X(ChatToggle) X(Hotbar1) X(Hotbar2) X(Hotbar3) \
    X(Hotbar4) X(Hotbar5) X(Hotbar6) X(Hotbar7) X(Hotbar8) \
    X(Hotbar9) X(Hotbar10) X(DynamicHotbar1) X(DynamicHotbar2) X(DynamicHotbar3) \
    X(DynamicHotbar4) X(Loadout1) X(Loadout2) X(Loadout3) X(LoadoutCycle)

#define SOD_INVENTORY_VECTORS(X) \
    X(InventoryNavigation) X(InventoryNavigationAlt)

#define SOD_INVENTORY_BUTTONS(X) \
    X(LeftPageCycle) X(RightPageCycle) X(WorldFocusToggle) X(ThrowItem) X(TrashItem) \
    X(DepositHeldItem) X(FavouriteItem) X(ResearchItem) X(SplitItem) X(Sort) \
    X(BuilderTools) X(ShowHideItem) X(InfoAccessories) X(ChestQuickStack) X(ChestLootAll) \
    X(ChestDepositAll) X(ChestRestock) X(ChestRename) X(ChestLoot) X(ChestSort) \
    X(ChestDeposit) X(EquipmentEquip) X(EquipmentUnequip) X(ShopSell) X(ShopBuy) \
    X(PVPEnableToggle) X(PVPSwitchTeam) X(PickupPlaceItem) X(InventoryClose) X(ReforgeItem) \
    X(CraftItem) X(FilterItems) X(ToggleCraftDuplicate) X(HousingQuery) X(TakeOne)
// clang-format on
