/*
 * Looks up what the player has bound to an action and answers with a yes or no, a glyph tag or a
 * key. The three public functions go through Bound, which builds the mapping's name from a prefix
 * and the action and gives null when there is no manager, no such mapping or nothing bound to it.
 * They turn that null into false, an empty string or KeyCode::None.
 */
#include "interface/input/ActionHints.h"

#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"

namespace sod::ActionHints {
namespace {

/// Null if the action does not exist or is not bound.
ControllerActionButton* Bound(std::string_view prefix, Action action) {
    // Indexed by the value of Action, so both lists must keep the same order; an action past the
    // end makes `at` throw.
    static constexpr std::array kIds{"Fire",      "Interact",      "TargetLockOn",   "AutoSelect", "SmartCursor",
                                     "ZoomIn",    "ZoomOut",       "GrappleFire",    "QuickMount", "WorldFocusToggle",
                                     "TrashItem", "FavouriteItem", "EquipmentEquip", "ShopSell"};
    if (ControllerActionManager::Instance == nullptr) {
        return nullptr;
    }
    ControllerActionButton* found = ControllerActionManager::Instance->GetButtonMapping(
        fmt::format("{}{}", prefix, kIds.at(static_cast<std::size_t>(action))));
    return found != nullptr && found->HasMapping() ? found : nullptr;
}

} // namespace

bool HasControllerMapping(Action action) {
    return Bound("", action) != nullptr;
}

std::string ControllerTag(Action action) {
    ControllerActionButton* bound = Bound("", action);
    return bound != nullptr ? GUIControlsBanner::GetControlTag(bound) : std::string();
}

KeyCode FirstKey(Action action) {
    const ControllerActionButton* bound = Bound("Keyboard", action);
    return bound != nullptr ? bound->FirstEntry().InputKey : KeyCode::None;
}

} // namespace sod::ActionHints
