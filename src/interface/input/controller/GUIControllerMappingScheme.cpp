// The built-in bindings. Each row gives an input's action in the default, the advanced and the console scheme.
#include "interface/input/controller/GUIControllerMappingScheme.h"

#include "framework/platform/QelPlatform.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerMappings.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::AxisButtons;
using Controller::Buttons;
using M = GUIControllerMappings;
using ButtonAction = ControllerActionButton* M::*;
using AxisAction = ControllerActionAxis* M::*;

// The shoulder that is held.
constexpr int kNormal = 0;
// The values index the state passed to `GetState`, and match what `HeldShoulder` returns in the
// mapping page: 1 for left, 2 for right.
constexpr int kLeft = 1;
constexpr int kRight = 2;

constexpr bool kOnStadia = QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia);
// Where this is false, the rows for `Buttons::Switch` in the world table bind nothing, and the map
// and chat are put on the right shoulder with the D-pad instead.
constexpr bool kHasViewButton = !kOnStadia && !QelPlatform::IsCurrentPlatform(QelPlatformType::iOS);

// A failed condition gives a null action, which `Resolve` turns into an empty slot. The row still
// writes, so the slot is cleared and not skipped.
constexpr ButtonAction If(bool condition, ButtonAction action) {
    return condition ? action : nullptr;
}

/// Writes one scheme's column into one of its tables.
struct Filler {
    // The scheme's numeric value picks the column, so the enum must keep the order default,
    // advanced, console. For `Action1` in the world table, column 0 gives `Jump`, column 1 clears
    // the slot and column 2 gives `QuickMount`.
    void Bind(int state, Buttons button, const ButtonAction (&actions)[3]) const {
        table.GetState(state).ButtonBindings[button] = Resolve(actions[static_cast<int>(scheme)]);
    }

    void Bind(int state, AxisButtons direction, const ButtonAction (&actions)[3]) const {
        table.GetState(state).AxisButtonBindings[direction] = Resolve(actions[static_cast<int>(scheme)]);
    }

    // Analogue axes take `AxisAction` and the other two overloads take `ButtonAction`, so a row
    // that puts a button action on an axis does not compile.
    void Bind(int state, Axis axis, const AxisAction (&actions)[3]) const {
        table.GetState(state).AxisBindings[axis] = Resolve(actions[static_cast<int>(scheme)]);
    }

    template <class Action>
    static Action* Resolve(Action* M::* action) {
        // The rows name members, and the action itself is looked up only here, in the active
        // interface. That interface and its mappings must exist before a scheme is initialised.
        // All schemes point at the same action objects and differ only in their tables.
        return action != nullptr ? (*GUIInstance::Active->GUIControllerMappings).*action : nullptr;
    }

    // A reference, so the bindings land in the scheme's own table although the `Filler` is a
    // temporary.
    GUIControllerMappingStateTable& table;
    ControllerMappingType scheme;
};

// One input can carry three actions, one for each shoulder state. In the default scheme `Action2`
// locks on by itself, gives `QuickBuff` with the right shoulder and does nothing of its own with
// the left.
void InitialiseWorldMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {&M::Jump, {}, &M::QuickMount});
    // Lock-on takes whichever of `Action2` and `Action3` the scheme does not use for `Interact` in
    // `InitialiseWorldInteractMappings`. Moving one of them means checking the other.
    table.Bind(kNormal, Buttons::Action2, {&M::TargetLockOn, {}, {}});
    table.Bind(kNormal, Buttons::Action3, {{}, &M::TargetLockOn, &M::TargetLockOn});
    table.Bind(kNormal, Buttons::Action4, {&M::InventoryToggle, &M::InventoryToggle, &M::InventoryToggle});
    // The shoulders also select the states `kLeft` and `kRight`, so an action of their own belongs
    // in `kNormal` only.
    table.Bind(kNormal, Buttons::ShoulderLeft, {&M::HotbarPrevious, &M::HotbarPrevious, &M::HotbarPrevious});
    table.Bind(kNormal, Buttons::ShoulderRight, {&M::HotbarNext, &M::HotbarNext, &M::HotbarNext});
    table.Bind(kNormal, Buttons::LeftTrigger, {{}, &M::Jump, &M::Jump});
    table.Bind(kNormal, Buttons::Switch, {If(kHasViewButton, &M::MapToggle), {}, If(kHasViewButton, &M::MapToggle)});
    table.Bind(kNormal, Buttons::StickClickLeft, {{}, &M::AutoSelect, &M::AutoSelect});
    table.Bind(kNormal, Buttons::StickClickRight, {{}, &M::SmartCursor, &M::SmartCursor});
    table.Bind(kLeft, Buttons::Action2, {{}, &M::BuffNext, {}});
    table.Bind(kLeft, Buttons::Action3, {{}, &M::BuffPrevious, {}});
    table.Bind(kLeft, Buttons::Action4, {{}, &M::BuffRemove, {}});
    table.Bind(kRight, Buttons::Action1, {&M::QuickHeal, {}, {}});
    table.Bind(kRight, Buttons::Action2, {&M::QuickBuff, &M::Hotbar10, {}});
    table.Bind(kRight, Buttons::Action3, {&M::QuickMana, &M::Hotbar1, {}});
    table.Bind(kRight, Buttons::Action4, {{}, &M::QuickBuff, {}});
    table.Bind(kRight, Buttons::Switch, {{}, {}, If(kHasViewButton, &M::ChatToggle)});
    // The console scheme leaves the four bare D-pad directions empty, because it reads the D-pad
    // as a pair of axes for `GridSnapAxisX` and `GridSnapAxisY` further down. Filling both would
    // make one push do two things.
    table.Bind(kNormal, AxisButtons::DPadAxis_Left, {&M::QuickMount, &M::AutoFire, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Right, {&M::SmartCursor, &M::QuickHeal, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Up, {&M::AutoSelect, &M::QuickMount, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Down, {{}, &M::QuickMana, {}});
    table.Bind(kLeft, AxisButtons::RightAxis_Left, {{}, {}, &M::QuickMana});
    table.Bind(kLeft, AxisButtons::RightAxis_Right, {{}, {}, &M::QuickHeal});
    table.Bind(kLeft, AxisButtons::RightAxis_Down, {{}, {}, &M::QuickBuff});
    table.Bind(kLeft, AxisButtons::DPadAxis_Left, {&M::ChatToggle, {}, {}});
    table.Bind(kLeft, AxisButtons::DPadAxis_Up, {&M::MapZoomIn, &M::ChatToggle, {}});
    table.Bind(kLeft, AxisButtons::DPadAxis_Down, {&M::MapZoomOut, {}, {}});
    table.Bind(kRight, AxisButtons::DPadAxis_Left,
               {&M::MiniMapToggle, &M::MiniMapToggle, If(!kHasViewButton, &M::ChatToggle)});
    // The advanced scheme opens the map here on every platform. The other two do so only where
    // there is no view button, and use `Buttons::Switch` elsewhere.
    table.Bind(kRight, AxisButtons::DPadAxis_Right,
               {If(!kHasViewButton, &M::MapToggle), &M::MapToggle, If(!kHasViewButton, &M::MapToggle)});
    table.Bind(kRight, AxisButtons::DPadAxis_Up, {&M::ZoomIn, &M::ZoomIn, &M::ZoomIn});
    table.Bind(kRight, AxisButtons::DPadAxis_Down, {&M::ZoomOut, &M::ZoomOut, &M::ZoomOut});
    table.Bind(kNormal, Axis::LeftXAxis, {&M::MovementAxisX, &M::MovementAxisX, &M::MovementAxisX});
    table.Bind(kNormal, Axis::LeftYAxis, {&M::MovementAxisY, &M::MovementAxisY, &M::MovementAxisY});
    table.Bind(kNormal, Axis::RightXAxis, {&M::FireAxisX, &M::FireAxisX, &M::FireAxisX});
    table.Bind(kNormal, Axis::RightYAxis, {&M::FireAxisY, &M::FireAxisY, &M::FireAxisY});
    table.Bind(kNormal, Axis::DPadXAxis, {{}, {}, &M::GridSnapAxisX});
    table.Bind(kNormal, Axis::DPadYAxis, {{}, {}, &M::GridSnapAxisY});
    // The advanced scheme picks from the hotbar with the left shoulder and right stick, the
    // console scheme with the right shoulder and left stick. In the latter, the left shoulder with
    // the right stick already holds the quick potions above.
    table.Bind(kLeft, Axis::RightXAxis, {{}, &M::HotbarAxisX, {}});
    table.Bind(kLeft, Axis::RightYAxis, {{}, &M::HotbarAxisY, {}});
    table.Bind(kRight, Axis::LeftXAxis, {{}, {}, &M::HotbarAxisX});
    table.Bind(kRight, Axis::LeftYAxis, {{}, {}, &M::HotbarAxisY});
}

// `Interact` has a table apart from the fallback's because both use the same button in two
// schemes: `Action3` is also `FireAlt` in the default one, and `Action2` is also `GrappleFire` in
// the console one. `SharersOf` allows the same pairs when the player rebinds.
void InitialiseWorldInteractMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action2, {{}, &M::Interact, &M::Interact});
    table.Bind(kNormal, Buttons::Action3, {&M::Interact, {}, {}});
}

void InitialiseWorldInteractFallbackMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {{}, &M::GrappleFire, {}});
    table.Bind(kNormal, Buttons::Action2, {{}, {}, &M::GrappleFire});
    table.Bind(kNormal, Buttons::Action3, {&M::FireAlt, {}, {}});
    // Only the default scheme can grapple with the left trigger, as the other two jump with it in
    // the world table.
    table.Bind(kNormal, Buttons::LeftTrigger, {&M::GrappleFire, {}, {}});
    table.Bind(kNormal, Buttons::RightTrigger, {&M::Fire, &M::Fire, &M::Fire});
}

// The constructor gives this table to twelve pages as their child state, so a change here concerns
// all of them and not the inventory alone.
void InitialiseBaseUIMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {&M::PickupPlaceItem, &M::PickupPlaceItem, &M::PickupPlaceItem});
    table.Bind(kNormal, Buttons::Action2, {&M::InventoryClose, &M::InventoryClose, &M::InventoryClose});
    table.Bind(kNormal, Buttons::Action4, {&M::WorldFocusToggle, &M::WorldFocusToggle, &M::WorldFocusToggle});
    table.Bind(kNormal, Buttons::ShoulderLeft, {&M::LeftPageCycle, &M::LeftPageCycle, &M::LeftPageCycle});
    table.Bind(kNormal, Buttons::ShoulderRight, {&M::RightPageCycle, &M::RightPageCycle, &M::RightPageCycle});
    table.Bind(kNormal, Axis::LeftXAxis,
               {&M::InventoryNavigationX, &M::InventoryNavigationX, &M::InventoryNavigationX});
    table.Bind(kNormal, Axis::LeftYAxis,
               {&M::InventoryNavigationY, &M::InventoryNavigationY, &M::InventoryNavigationY});
    // The second way to navigate avoids what the pages use. The advanced scheme puts page actions
    // on the D-pad directions and so takes the right stick, while the console scheme binds no
    // direction on any page and can take the D-pad.
    table.Bind(kNormal, Axis::RightXAxis, {{}, &M::InventoryNavigationAltX, {}});
    table.Bind(kNormal, Axis::RightYAxis, {{}, &M::InventoryNavigationAltY, {}});
    table.Bind(kNormal, Axis::DPadXAxis, {{}, {}, &M::InventoryNavigationAltX});
    table.Bind(kNormal, Axis::DPadYAxis, {{}, {}, &M::InventoryNavigationAltY});
}

// Some actions start without an input in some schemes: `Sort` and `BuilderTools` are bound only in
// the advanced one, and `ResearchItem` is missing from the console one.
void InitialiseInventoryMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action3, {&M::FavouriteItem, {}, {}});
    table.Bind(kNormal, Buttons::LeftTrigger, {&M::SplitItem, &M::SplitItem, &M::EquipmentEquip});
    table.Bind(kNormal, Buttons::RightTrigger, {&M::EquipmentEquip, &M::FavouriteItem, &M::FavouriteItem});
    table.Bind(kNormal, Buttons::StickClickLeft, {{}, &M::BuilderTools, {}});
    table.Bind(kNormal, Buttons::StickClickRight, {{}, &M::ResearchItem, {}});
    table.Bind(kRight, Buttons::Action4, {{}, &M::Sort, {}});
    // The console scheme equips with the bare left trigger, so splitting a stack needs the right
    // shoulder as well.
    table.Bind(kRight, Buttons::LeftTrigger, {{}, {}, &M::SplitItem});
    table.Bind(kNormal, AxisButtons::DPadAxis_Right, {{}, &M::EquipmentEquip, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Up, {&M::ResearchItem, {}, {}});
}

// Unequipping answers to equipping on the inventory page: in the advanced scheme D-pad right
// equips and D-pad left unequips.
void InitialiseEquipmentMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action3, {&M::EquipmentUnequip, &M::ShowHideItem, &M::EquipmentUnequip});
    table.Bind(kNormal, Buttons::LeftTrigger, {{}, {}, &M::ShowHideItem});
    table.Bind(kNormal, Buttons::RightTrigger, {&M::ShowHideItem, {}, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Left, {{}, &M::EquipmentUnequip, {}});
}

void InitialiseItemHeldMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action3, {&M::TrashItem, {}, &M::ThrowItem});
    table.Bind(kNormal, Buttons::LeftTrigger, {&M::ThrowItem, &M::ThrowItem, {}});
    table.Bind(kNormal, Buttons::RightTrigger, {&M::DepositHeldItem, &M::DepositHeldItem, {}});
    // In the console scheme `Action3` alone throws the held item, and trashing it takes the left
    // shoulder too.
    table.Bind(kLeft, Buttons::Action3, {{}, {}, &M::TrashItem});
    table.Bind(kNormal, AxisButtons::DPadAxis_Down, {{}, &M::TrashItem, {}});
}

void InitialiseChestInvMappings(const Filler& table) {
    // The conditions in this row and the next are opposites, so on each platform the console
    // scheme binds `ChestDeposit` exactly once.
    table.Bind(kNormal, Buttons::Action3, {{}, &M::ChestDeposit, If(kOnStadia, &M::ChestDeposit)});
    table.Bind(kNormal, Buttons::Switch, {{}, {}, If(!kOnStadia, &M::ChestDeposit)});
    table.Bind(kNormal, AxisButtons::DPadAxis_Up, {{}, &M::ChestQuickStack, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Down, {&M::ChestDeposit, &M::ChestDepositAll, {}});
}

// In the advanced scheme this table mirrors the one for the inventory beside a chest: `Action3`
// loots instead of depositing, D-pad down loots all instead of depositing all, and D-pad up
// restocks instead of stacking.
void InitialiseChestMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action3, {&M::ChestLoot, &M::ChestLoot, If(kOnStadia, &M::ChestLoot)});
    table.Bind(kNormal, Buttons::Switch, {{}, {}, If(!kOnStadia, &M::ChestLoot)});
    table.Bind(kNormal, AxisButtons::DPadAxis_Left, {{}, &M::ChestRename, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Right, {{}, &M::ChestSort, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Up, {{}, &M::ChestRestock, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Down, {{}, &M::ChestLootAll, {}});
}

// Selling uses the same inputs as `ChestDeposit` in every scheme, so handing over an item feels
// alike at a shop and at a chest. Keep the two in step.
void InitialiseShopInvMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action3, {{}, &M::ShopSell, If(kOnStadia, &M::ShopSell)});
    table.Bind(kNormal, Buttons::Switch, {{}, {}, If(!kOnStadia, &M::ShopSell)});
    table.Bind(kNormal, AxisButtons::DPadAxis_Down, {&M::ShopSell, {}, {}});
}

// The advanced scheme buys with `Action3`, away from the `PickupPlaceItem` of the base table. The
// others buy with `Action1`, a sharing that `SharersOf` also permits.
void InitialiseShopMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {&M::ShopBuy, {}, &M::ShopBuy});
    table.Bind(kNormal, Buttons::Action3, {{}, &M::ShopBuy, {}});
}

void InitialiseCraftingMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {&M::CraftItem, &M::CraftItem, &M::CraftItem});
    table.Bind(kNormal, Buttons::Action3, {{}, &M::FilterItems, {}});
}

void InitialiseReforgeMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::Action1, {&M::ReforgeItem, &M::ReforgeItem, &M::ReforgeItem});
}

void InitialiseHousingMappings(const Filler& table) {
    table.Bind(kNormal, Buttons::RightTrigger, {&M::HousingQuery, &M::HousingQuery, &M::HousingQuery});
}

// Only the advanced scheme binds anything here. For the other two, both rows write empty slots.
void InitialisePVPMappings(const Filler& table) {
    table.Bind(kNormal, AxisButtons::DPadAxis_Left, {{}, &M::PVPEnableToggle, {}});
    table.Bind(kNormal, AxisButtons::DPadAxis_Right, {{}, &M::PVPSwitchTeam, {}});
}

} // namespace

// Only links the tables. They hold no built-in bindings until `Initialise` has run.
GUIControllerMappingScheme::GUIControllerMappingScheme(ControllerMappingType type) : SchemeType(type) {
    for (auto* page :
         {&InventoryMappings, &EquipmentMappings, &PVPMappings, &HeldMappings, &ChestInvMappings, &ChestMappings,
          &ShopInvMappings, &ShopMappings, &CraftingMappings, &ReforgeMappings, &HousingMappings, &ChatMappings}) {
        page->SetChildState(BaseInventoryMappings);
    }
}

// Appends to the list without emptying it, and then initialises every scheme in it, including
// those that were there before. `GUIInstance::Active` must be set by then, because `Resolve` reads
// the actions from it.
void GUIControllerMappingScheme::LoadDefaultSchemes(List<std::unique_ptr<GUIControllerMappingScheme>>& Schemes) {
    using enum ControllerMappingType;
    for (const ControllerMappingType type : {Default, Advanced, Console}) {
        Schemes.Add(std::make_unique<GUIControllerMappingScheme>(type));
    }
    for (const auto& scheme : Schemes) {
        scheme->Initialise();
    }
}

// Each call fills a different table, so their order does not matter. Running it again restores the
// slots that have a row, but a slot that no row names keeps what it holds.
void GUIControllerMappingScheme::Initialise() {
    // No scheme binds anything in the shared world table or the chat's.
    InitialiseWorldMappings({WorldMappings, SchemeType});
    InitialiseWorldInteractMappings({WorldInteractMappings, SchemeType});
    InitialiseWorldInteractFallbackMappings({WorldInteractFallbackMappings, SchemeType});
    InitialiseBaseUIMappings({BaseInventoryMappings, SchemeType});
    InitialiseInventoryMappings({InventoryMappings, SchemeType});
    InitialiseEquipmentMappings({EquipmentMappings, SchemeType});
    InitialiseItemHeldMappings({HeldMappings, SchemeType});
    InitialiseChestInvMappings({ChestInvMappings, SchemeType});
    InitialiseChestMappings({ChestMappings, SchemeType});
    InitialiseShopInvMappings({ShopInvMappings, SchemeType});
    InitialiseShopMappings({ShopMappings, SchemeType});
    InitialiseCraftingMappings({CraftingMappings, SchemeType});
    InitialiseReforgeMappings({ReforgeMappings, SchemeType});
    InitialiseHousingMappings({HousingMappings, SchemeType});
    InitialisePVPMappings({PVPMappings, SchemeType});
}

} // namespace sod
