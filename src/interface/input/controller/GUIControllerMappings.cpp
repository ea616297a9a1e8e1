/*
 * Creates the pad's actions, links their tables into a world tree and an inventory tree, and keeps
 * live bindings, schemes and the actions' entries in step. Setup goes from actions to links to
 * schemes; after that, changed tables take effect through LoadMappingValues. While an interface is
 * open, UpdateUIInteractionOverloads switches off or restricts world actions on the actions
 * themselves, and undoes this on leaving, so the tables stay as they were.
 */
#include "interface/input/controller/GUIControllerMappings.h"

#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/MappingTables.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/navigation/GUIControllerNavigationController.h"

namespace sod {
namespace {

using Controller::Buttons;
using M = GUIControllerMappings;
using Scheme = GUIControllerMappingScheme;

// The loops that apply a scheme, compare with one and back up all run over this list, so a table
// without a row would be skipped by each of them. A row that ends early names no axes.
constexpr MappingTableInfo kTables[] = {
    {&M::World, &Scheme::WorldMappings, "Controls", &M::WorldButtonMappings, &M::WorldAxisTable},
    {&M::WorldShared, &Scheme::WorldSharedMappings, "SharedControls", &M::WorldButtonMappings, &M::WorldAxisTable},
    {&M::WorldInteract, &Scheme::WorldInteractMappings, "InteractionControls", &M::WorldButtonMappings,
     &M::WorldAxisTable},
    {&M::WorldInteractFallback, &Scheme::WorldInteractFallbackMappings, "InteractionFallbackControls",
     &M::WorldButtonMappings, &M::WorldAxisTable},
    {&M::BaseInventory, &Scheme::BaseInventoryMappings, "BaseInventoryControls", &M::BaseInventoryTable,
     &M::InventoryAxisTable},
    {&M::Inventory, &Scheme::InventoryMappings, "InventoryControls", &M::InventoryTable},
    {&M::Equipment, &Scheme::EquipmentMappings, "EquipmentControls", &M::EquipmentTable},
    {&M::PVP, &Scheme::PVPMappings, "PVPControls", &M::PVPTable},
    {&M::ItemHeld, &Scheme::HeldMappings, "ItemHeldControls", &M::ItemHeldTable},
    {&M::ChestInv, &Scheme::ChestInvMappings, "ChestInvControls", &M::ChestInvTable},
    {&M::Chest, &Scheme::ChestMappings, "ChestControls", &M::ChestTable},
    {&M::ShopInv, &Scheme::ShopInvMappings, "ShopInvControls", &M::ShopInvTable},
    {&M::Shop, &Scheme::ShopMappings, "ShopControls", &M::ShopTable},
    {&M::Crafting, &Scheme::CraftingMappings, "CraftingControls", &M::CraftingTable},
    {&M::Reforge, &Scheme::ReforgeMappings, "ReforgeControls", &M::ReforgeTable},
    {&M::Housing, &Scheme::HousingMappings, "HousingControls", &M::HousingTable},
    {&M::Chat, &Scheme::ChatMappings, "ChatControls", &M::ChatTable},
};

/// The interface's first four actions are the face buttons.
constexpr int kFaceButtons = 4;

GUIControllerNavigationController& Navigation() {
    return *GUIInstance::Active->GUIControllerNavigationController;
}

/// Forbids the shoulders that give the action's button another meaning, and waits for the button to be let go.
void GiveWayToShoulders(ControllerActionButton& action, bool left, bool right) {
    ControllerActionButton::Requirement& requirement = action.FirstEntry().RequiredState;
    // The old object may be shared, so it is dropped and not edited. With both flags false the
    // action ends up without a requirement, which is how ReturnToWorld resets it.
    requirement.reset();
    if (left || right) {
        requirement = std::make_shared<ControllerActionButton::RequiredButtonState>();
        // `Count` stands for no button: a conflict on the left alone gives ShoulderLeft and
        // `Count`.
        requirement->Button = left ? Buttons::ShoulderLeft : Buttons::Count;
        requirement->Button2 = right ? Buttons::ShoulderRight : Buttons::Count;
    }
    action.DisableUnitlClear = true;
}

void DisablePlainBinding(const GUIControllerMappingStateTable& table, Buttons button) {
    if (ControllerActionButton* action = table.Normal.ButtonBindings[button]) {
        action->Enabled = false;
    }
}

} // namespace

std::span<const MappingTableInfo> MappingTables() {
    return kTables;
}

void GUIControllerMappings::SetupMappings() {
    Navigation().SetupMappings();
    // The order matters: the sorted lists copy pointers made here, the schemes bind these actions,
    // and SetMapping needs both the Default scheme and the links. Run it once, since lists and
    // links are appended to.
    CreateActions();
    SortInventoryButtons();
    LinkTables();
    Scheme::LoadDefaultSchemes(Schemes);
    SetMapping(MappingType::Default);
    GUIInstance::Active->GUIKeyboardMappings->SetupMappings();
}

void GUIControllerMappings::CreateActions() {
    ControllerActionManager& manager = *ControllerActionManager::Instance;
// A vector `Foo` gets the axes "FooX" and "FooY", which must exist before the vector is built from
// them.
#define SOD_VECTOR(name, axes, vectors)                                                                                \
    axes.Add(name##X = manager.CreateAxisMapping(#name "X", false, 1));                                                \
    axes.Add(name##Y = manager.CreateAxisMapping(#name "Y", false, 1));                                                \
    vectors.Add(name = manager.CreateVectorMapping(#name, name##X, name##Y));
#define SOD_WORLD_VECTOR(name) SOD_VECTOR(name, WorldAxisTable, WorldAxisMappings)
#define SOD_WORLD_BUTTON(name) WorldButtonMappings.Add(name = manager.CreateButtonMapping(#name));
#define SOD_INVENTORY_VECTOR(name) SOD_VECTOR(name, InventoryAxisTable, InventoryAxisMappings)
#define SOD_INVENTORY_BUTTON(name) InventoryButtonMappings.Add(name = manager.CreateButtonMapping(#name));
    SOD_WORLD_VECTORS(SOD_WORLD_VECTOR)
    SOD_WORLD_BUTTONS(SOD_WORLD_BUTTON)
    SOD_INVENTORY_VECTORS(SOD_INVENTORY_VECTOR)
    SOD_INVENTORY_BUTTONS(SOD_INVENTORY_BUTTON)

    MovementAxis->LinkedAction = MovementAxisAlt;
    FireAxis->LinkedAction = FireAxisAlt;
    InventoryNavigation->LinkedAction = InventoryNavigationAlt;
}

// kTables pairs these lists with their tables. They copy the pointers, so they must be filled
// after CreateActions.
void GUIControllerMappings::SortInventoryButtons() {
    BaseInventoryTable = {LeftPageCycle, RightPageCycle, WorldFocusToggle, PickupPlaceItem, InventoryClose, TakeOne};
    InventoryTable = {FavouriteItem, ResearchItem, SplitItem, Sort, BuilderTools, EquipmentEquip};
    EquipmentTable = {ShowHideItem, InfoAccessories, EquipmentUnequip};
    ItemHeldTable = {ThrowItem, TrashItem, DepositHeldItem};
    ChestInvTable = {ChestQuickStack, ChestDepositAll, ChestDeposit};
    ChestTable = {ChestLootAll, ChestRestock, ChestRename, ChestLoot, ChestSort};
    ShopTable = {ShopBuy};
    ShopInvTable = {ShopSell};
    CraftingTable = {CraftItem, FilterItems, ToggleCraftDuplicate};
    PVPTable = {PVPEnableToggle, PVPSwitchTeam};
    HousingTable = {HousingQuery};
    ReforgeTable = {ReforgeItem};
}

// The more specific table names the general one as its child. World and BaseInventory are the two
// roots, and LoadMappingValues reaches the other tables only through these links.
void GUIControllerMappings::LinkTables() {
    WorldShared.SetChildState(World);
    WorldInteract.SetChildState(WorldShared);
    WorldInteractFallback.SetChildState(WorldShared);
    for (Table* page : {&Inventory, &Equipment, &PVP, &ItemHeld, &Chest, &Shop, &Crafting, &Reforge, &Housing, &Chat}) {
        page->SetChildState(BaseInventory);
    }
    ChestInv.SetChildState(Inventory);
    ShopInv.SetChildState(Inventory);
}

void GUIControllerMappings::LoadMappingValues() {
    const auto clear = [](const auto& actions) {
        for (auto* action : actions) {
            action->Clear();
        }
    };
    // Everything is cleared before either tree is walked: an action may be bound in several
    // tables, and clearing table by table would drop entries just made.
    clear(WorldAxisTable);
    clear(WorldButtonMappings);
    clear(InventoryAxisTable);
    clear(InventoryButtonMappings);

    World.LoadMappingValues();
    BaseInventory.LoadMappingValues();
    // Comes after the walk through World, whose entries it edits.
    GiveWayInWorld();
}

/// With a shoulder held, a button does only what the two do together, also if another table has that.
void GUIControllerMappings::GiveWayInWorld() {
    // The walk let WorldInteract yield to WorldShared and the tables above it, but not to World.
    // This search starts at World and covers the whole tree.
    for (Table* table : WorldTables()) {
        table->Normal.SetupWorldRequiredStateOverloads(nullptr);
    }
}

const Scheme* GUIControllerMappings::GetDefaultScheme(MappingType type) const {
    const int index = Schemes.FindIndex([type](const auto& scheme) { return scheme->SchemeType == type; });
    return index >= 0 ? Schemes[index].get() : nullptr;
}

void GUIControllerMappings::SetMapping(MappingType type) {
    mapping = type;
    // Without a scheme of this type, as with Custom, only the label changes and the live bindings
    // stay.
    if (const Scheme* scheme = GetDefaultScheme(type)) {
        for (const MappingTableInfo& table : kTables) {
            (this->*table.live).Copy(scheme->*table.scheme);
        }
        LoadMappingValues();
    }
}

void GUIControllerMappings::RefreshConfigurationState() {
    // One differing slot in one table rules a scheme out, so a single rebound button gives Custom
    // unless the result equals another scheme.
    const int match = Schemes.FindIndex([this](const auto& scheme) {
        return std::ranges::all_of(kTables, [&](const MappingTableInfo& table) {
            return (this->*table.live).IsSame((*scheme).*table.scheme);
        });
    });
    mapping = match >= 0 ? Schemes[match]->SchemeType : MappingType::Custom;
}

void GUIControllerMappings::Backup() {
    for (const MappingTableInfo& table : kTables) {
        (this->*table.live).Backup();
    }
    SetCategory(MappingCategory::GeneralSettings);
}

void GUIControllerMappings::RestoreBackup() {
    for (const MappingTableInfo& table : kTables) {
        (this->*table.live).RestoreBackup();
    }
    LoadMappingValues();
}

void GUIControllerMappings::ClearMappingStates() {
    World.ClearMappings();
    BaseInventory.ClearMappings();
}

void GUIControllerMappings::UpdateUIInteractionOverloads(InteractionOverloadState state) {
    // Entering again would make buttons already in use wait to be let go.
    if (state == interactionOverloadState) {
        return;
    }
    // Moving between two interfaces passes through the world, so nothing the first switched off
    // stays off. Map to NPCItem runs both steps, None to Map only the second, Map to None only the
    // first.
    if (std::exchange(interactionOverloadState, state) != InteractionOverloadState::None) {
        ReturnToWorld();
    }
    if (state != InteractionOverloadState::None) {
        EnterInterface(state);
    }
}

void GUIControllerMappings::EnterInterface(InteractionOverloadState state) {
    for (Table* table : WorldTables()) {
        // BaseInventory is a root, so the bindings of all pages above it count, whichever is open.
        table->DisableConflictingActions(BaseInventory, true);
    }
    for (Table* table : WorldTables()) {
        table->Normal.SetupWorldRequiredStateOverloads(&BaseInventory);
    }
    // The sweep above may have switched these off; they stay usable beside the interface even
    // where an input collides.
    for (auto* action :
         {DynamicHotbar1, DynamicHotbar2, DynamicHotbar3, DynamicHotbar4, Loadout1, Loadout2, Loadout3, LoadoutCycle}) {
        action->Enabled = true;
    }

    // A button still held from play must not fire in the interface.
    for (ControllerActionButton* action : InventoryButtonMappings) {
        action->DisableUnitlClear = true;
    }
    Navigation().ClearUIPressed();

    // Must follow the hotbar step, because SetupUIMappingState may switch one of those actions off
    // again if it sits on a button taken here.
    const int buttonsTaken = state == InteractionOverloadState::NPCItem ? kFaceButtons : 2;
    for (int i = 0; i < buttonsTaken; i++) {
        SetupUIMappingState(Navigation().UIAction[i]);
    }
    if (state == InteractionOverloadState::Map) {
        // Last, so that the map's own controls stay on even if they share a button taken above.
        ZoomIn->Enabled = ZoomOut->Enabled = MapToggle->Enabled = true;
    }
}

void GUIControllerMappings::ReturnToWorld() {
    // All four are reset, however many were taken, because the stored state is already the new
    // one.
    for (int i = 0; i < kFaceButtons; i++) {
        GiveWayToShoulders(*Navigation().UIAction[i], false, false);
    }
    for (ControllerActionVector* vector : WorldAxisMappings) {
        vector->Enabled = vector->X->Enabled = vector->Y->Enabled = true;
    }
    for (ControllerActionButton* action : WorldButtonMappings) {
        // Only a button that was off has to be let go first; one that stayed on keeps its current
        // press.
        if (!std::exchange(action->Enabled, true)) {
            action->DisableUnitlClear = true;
        }
    }
    // EnterInterface made plain world bindings yield to BaseInventory too. This replaces those
    // requirements with ones that heed the world alone.
    GiveWayInWorld();
}

void GUIControllerMappings::SetupUIMappingState(ControllerActionButton* action) {
    // The action must have an entry. If a table in either tree binds its button with the left
    // shoulder and none with the right, the action requires only that ShoulderLeft be up.
    const Buttons button = action->FirstEntry().Button;
    GiveWayToShoulders(*action, BaseInventory.IsAnyLeftConflict(button) || World.IsAnyLeftConflict(button),
                       BaseInventory.IsAnyRightConflict(button) || World.IsAnyRightConflict(button));
    DisablePlainBinding(World, button);
}

void GUIControllerMappings::SetupWorldUIMappingState(ControllerActionButton* action) {
    const Buttons button = action->FirstEntry().Button;
    // Unlike SetupUIMappingState, this ignores BaseInventory, but it switches off the plain
    // binding in each world table and not just in World.
    GiveWayToShoulders(*action, World.IsAnyLeftConflict(button), World.IsAnyRightConflict(button));
    for (const Table* table : WorldTables()) {
        DisablePlainBinding(*table, button);
    }
}

// Does nothing while the map's state is in force; any other interface is left first.
void GUI::UseMapControllerMappings() {
    GUIInstance::Active->GUIControllerMappings->UpdateUIInteractionOverloads(M::InteractionOverloadState::Map);
}

} // namespace sod
