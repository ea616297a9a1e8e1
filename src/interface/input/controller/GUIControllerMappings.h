#pragma once

#include "interface/input/controller/ControllerActionLists.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerMappingScheme.h"

namespace sod {

class ControllerMappingPage;
enum class MappingCategory;

/// One user's gameplay actions, and the tables that bind them to the pad.
class GUIControllerMappings {
public:
    using MappingType = ControllerMappingType;
    using Table = GUIControllerMappingStateTable;

    /// What has taken the pad from the world.
    enum class InteractionOverloadState { None, Inventory, NPC, NPCItem, Map };

    /// Once for each user: creates every action, those of the interface and the keyboard too.
    void SetupMappings();
    /// Rebuilds the actions' entries from the tables.
    void LoadMappingValues();
    /// Copies that scheme into the tables; `Custom` leaves them as they are.
    void SetMapping(MappingType type);
    /// Null for `Custom`.
    const GUIControllerMappingScheme* GetDefaultScheme(MappingType type) const;
    /// Sets `mapping` to the scheme that the tables equal.
    void RefreshConfigurationState();

    /// Without stored bindings, a first start gets the console scheme and an older file the advanced one.
    void LoadConfiguration(const Preferences& settings, bool configurationExisted);
    void SaveConfiguration(Preferences& settings);

    /// For when the mapping page opens.
    void Backup();
    void RestoreBackup();
    void ClearMappingStates();
    /// Shows that tab of the mapping page.
    void SetCategory(MappingCategory category);
    void Draw();
    void Close();

    /// The mapping page is open, and is waiting for a button.
    bool Enabled = false;
    bool performingBinding = false;

    /// Switches off the world's actions whose inputs the interface needs, or with `None` switches them on again.
    void UpdateUIInteractionOverloads(InteractionOverloadState state);
    /// Has an action of the interface take its button from the world, and give way to modified bindings of it.
    void SetupUIMappingState(ControllerActionButton* action);
    void SetupWorldUIMappingState(ControllerActionButton* action);

#define SOD_BUTTON(name) ControllerActionButton* name = nullptr;
#define SOD_VECTOR(name)                                                                                               \
    ControllerActionAxis* name##X = nullptr;                                                                           \
    ControllerActionAxis* name##Y = nullptr;                                                                           \
    ControllerActionVector* name = nullptr;
    SOD_WORLD_VECTORS(SOD_VECTOR)
    SOD_WORLD_BUTTONS(SOD_BUTTON)
    SOD_INVENTORY_VECTORS(SOD_VECTOR)
    SOD_INVENTORY_BUTTONS(SOD_BUTTON)
#undef SOD_BUTTON
#undef SOD_VECTOR

    MappingType mapping = MappingType::Default;
    InteractionOverloadState interactionOverloadState = InteractionOverloadState::None;
    List<std::unique_ptr<GUIControllerMappingScheme>> Schemes;

    AxisActions WorldAxisTable, InventoryAxisTable, AxisTableEmpty;
    List<ControllerActionVector*> WorldAxisMappings, InventoryAxisMappings;
    ButtonActions WorldButtonMappings, InventoryButtonMappings;
    /// The actions that each of the interface's tables may hold.
    ButtonActions BaseInventoryTable, InventoryTable, EquipmentTable, ItemHeldTable, ChestInvTable, ChestTable,
        ShopTable, ShopInvTable, CraftingTable, PVPTable, HousingTable, ReforgeTable, ChatTable;

    Table WorldInteractFallback, WorldInteract, WorldShared, World;
    Table BaseInventory, Inventory, Equipment, PVP, Housing, ItemHeld, ChestInv, Chest, ShopInv, Shop, Crafting,
        Reforge, Chat;

private:
    ControllerMappingPage& Page();
    std::array<Table*, 4> WorldTables() { return {&World, &WorldShared, &WorldInteract, &WorldInteractFallback}; }
    void CreateActions();
    void SortInventoryButtons();
    void LinkTables();
    void EnterInterface(InteractionOverloadState state);
    void ReturnToWorld();
    void GiveWayInWorld();

    std::shared_ptr<ControllerMappingPage> _page;
};

} // namespace sod
