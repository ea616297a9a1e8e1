/*
 * Works out, for the held item, whether the smart cursor and aim-and-use are on and how far the
 * aim stick moves before it fires. UpdateState binds a category, and that category indexes one
 * table of switches. The getters combine the table entry with the mode of the device in use, and
 * the setters write to the place that mode selects. The table is filled from built-in defaults
 * first, then the stored switches are laid over them.
 */
#include "interface/input/touch/VirtualControllerInputState.h"

#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/saves/Preferences.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Category = VirtualControllerInputState::Category;

constexpr float kWeaponDeadZone = 0.3f;
constexpr float kHookDeadZone = 0.425f;

// Either flag counts, so the auto-select switch stays in charge until both are clear.
bool AutoSelecting() {
    constexpr auto kControl = GUIVirtualInputController::ControlType::AutoSelect;
    const GUIVirtualInputController& controls = *GUIInstance::Active->GUIVirtualInputController;
    return controls.Pressed[kControl] || controls.WasPressed[kControl];
}

// Item and Global pick one of the two values; other modes ignore both, so AlwaysOn gives true and
// whatever is left gives false.
bool ValueFor(CursorInputMode mode, bool ofItem, bool global) {
    return mode == CursorInputMode::Item     ? ofItem
           : mode == CursorInputMode::Global ? global
                                             : mode == CursorInputMode::AlwaysOn;
}

// The exchange hands back the old value, so a save is requested only on a real change. Setting
// true over true leaves the pending flag as it was.
void SetStored(bool& stored, bool value) {
    if (std::exchange(stored, value) != value) {
        Main::SettingsSavePending() = true;
    }
}

// The stored keys depend on CategoryName: if its text for a category changes, the old entries are
// no longer found and the defaults apply.
std::string KeyOf(Category category, std::string_view suffix) {
    return fmt::format("{}{}", VirtualControllerInputState::CategoryName(category), suffix);
}

} // namespace

VirtualControllerInputState::Switches VirtualControllerInputState::GetCategoryDefaults(Category category) {
    using enum Category;
    switch (category) {
    case Axe:
    case PickAxe:
    case Drills:
    case Chainsaw:
    case NonAutoFireMeleeStab:
    case NonAutoFireMeleeSwing:
    case AutoFireMeleeSwing:
    case AutoFireMeleeProjectile:
    case AutoFireMeleeProjectileNoAim:
    case Hammer:
    case PlacementMultiWalls:
    case SummoningWhip:
        return {.smartCursor = true, .aimAndUse = true};
    case FlailsAutoSwing:
    case Bow:
    case AutoFireBow:
    case Repeaters:
    case AutomaticGuns:
    case RocketConsuming:
    case AutoFireRocketConsuming:
    case AutoFireMagicWeapons:
    case AutoFireControlledMagicWeapons:
    case FishingPoles:
        return {.aimAndUse = true, .noFireDeadZone = kWeaponDeadZone};
    case Yoyo:
    case ControlledMagicWeapons:
    case Seeds:
    case ExcludedAutoSwingAimUse:
    case GolfClubs:
        return {.aimAndUse = true};
    case ManualGuns:
    case SummoningMinion:
    case SummoningSentry:
    case ThrowingWeapons:
        return {.noFireDeadZone = kWeaponDeadZone};
    case GrapplingHooks:
        return {.aimAndUse = true, .noFireDeadZone = kHookDeadZone};
    // Categories not named above, such as Torches or None, have both switches off and a dead zone
    // of 0. A new category ends up here until it is given a case.
    default:
        return {};
    }
}

bool VirtualControllerInputState::GetCategoryAutoSwing(Category category) {
    using enum Category;
    constexpr Category kSingleUse[] = {
        SummoningMinion, SummoningSentry, ControlledMagicWeapons, PlacementSingle,         HealingPotion,    ManaPotion,
        BuffPotion,      OtherPotions,    FishingPoles,           ExcludedAutoSwingAimUse, ExcludedAutoSwing};
    // The list holds the exceptions, so a new category may repeat unless it is added there.
    return std::ranges::count(kSingleUse, category) == 0;
}

void VirtualControllerInputState::UpdateState(int itemId) {
    // An NPC being housed outranks the held item, and type 0 counts as one too.
    SetCatergoryState(Main::mouseNPCType() >= 0 ? Category::HousingNPC : GetItemCategory(itemId));
}

float VirtualControllerInputState::GetItemDeadZone(const Item& item) const {
    return _switches[GetItemCategory(item.type)].noFireDeadZone;
}

CursorInputMode VirtualControllerInputState::SmartCursorMode() const {
    // The keyboard is asked first, so the mouse's mode applies even with a controller connected.
    // Aim-and-use has no mouse mode and skips this step.
    if (GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        return MouseSmartCursor;
    }
    return ControllerActionManager::AnyControllerConnected() ? ControllerSmartCursor : TouchSmartCursor;
}

CursorInputMode VirtualControllerInputState::AimAndUseMode() const {
    return ControllerActionManager::AnyControllerConnected() ? ControllerAimAndUse : TouchAimAndUse;
}

bool VirtualControllerInputState::NothingToAim() const {
    // This holds back both getters but not the setters, so a switch can change while its getter
    // still reports false.
    return GUIInstance::Active->GUIPageIcons->IsPageSelected(PageCategory::Housing) || Main::LocalPlayer().ghost ||
           CurrentlyBoundCategory == Category::NonFireItems;
}

bool VirtualControllerInputState::SmartDigEnabled() const {
    const bool ofItem = AutoSelecting() ? AutoSelectSmartDigEnabled : _switches[CurrentlyBoundCategory].smartCursor;
    return !NothingToAim() && ValueFor(SmartCursorMode(), ofItem, GlobalSmartDigEnabled);
}

void VirtualControllerInputState::SetSmartDigEnabled(bool enabled) {
    const CursorInputMode mode = SmartCursorMode();
    // Only the category's switch goes through SetStored. The global and auto-select switches are
    // set directly and request no save.
    if (mode == CursorInputMode::Global) {
        GlobalSmartDigEnabled = enabled;
    } else if (mode == CursorInputMode::Item && AutoSelecting()) {
        AutoSelectSmartDigEnabled = enabled;
    } else if (mode == CursorInputMode::Item) {
        SetStored(_switches[CurrentlyBoundCategory].smartCursor, enabled);
    }
}

bool VirtualControllerInputState::AimAndUseEnabled() const {
    // Without a button for it, a pad could never turn it off again.
    if (ControllerActionManager::AnyControllerConnected() &&
        !GUIInstance::Active->GUIControllerMappings->AutoFire->HasMapping()) {
        return false;
    }
    // Auto-select turns aim-and-use off in every mode, AlwaysOn included, whereas the smart cursor
    // has a switch of its own for that time.
    return !AutoSelecting() && !NothingToAim() &&
           ValueFor(AimAndUseMode(), _switches[CurrentlyBoundCategory].aimAndUse, GlobalAimAndUseEnabled);
}

void VirtualControllerInputState::SetAimAndUseEnabled(bool enabled) {
    if (AimAndUseMode() == CursorInputMode::Global) {
        GlobalAimAndUseEnabled = enabled;
    } else if (AimAndUseMode() == CursorInputMode::Item) {
        SetStored(_switches[CurrentlyBoundCategory].aimAndUse, enabled);
    }
}

void VirtualControllerInputState::ResetConfiguration() {
    for (const Category category : kEvery<Category>) {
        _switches[category] = GetCategoryDefaults(category);
    }
    SetCatergoryState(Category::None);
}

void VirtualControllerInputState::LoadConfiguration(const Preferences& settings) {
    // The defaults must come first: they are the fallbacks for the reads below, and the only
    // source of the dead zones, which are not stored.
    ResetConfiguration();
    for (const Category category : kEvery<Category>) {
        Switches& switches = _switches[category];
        switches.smartCursor = settings.Get(KeyOf(category, "_SmartCursor"), switches.smartCursor);
        switches.aimAndUse = settings.Get(KeyOf(category, "_AimAndUse"), switches.aimAndUse);
    }
}

void VirtualControllerInputState::SaveConfiguration(Preferences& settings) {
    // Unchanged categories are written too, so later edits to the default switches do not reach a
    // player whose settings were saved.
    for (const Category category : kEvery<Category>) {
        settings.Put(KeyOf(category, "_SmartCursor"), _switches[category].smartCursor);
        settings.Put(KeyOf(category, "_AimAndUse"), _switches[category].aimAndUse);
    }
}

} // namespace sod
