#pragma once

#include "engine/input/KeyCode.h"

#include <string>

/// How the active user has bound the actions that dialogue and tips talk about. This keeps the texts from depending
/// on the GUI, which owns the mappings.
namespace sod::ActionHints {

/// Named like the members of GUIControllerMappings and GUIKeyboardMappings. The keyboard has the first nine.
enum class Action {
    Fire,
    Interact,
    TargetLockOn,
    AutoSelect,
    SmartCursor,
    ZoomIn,
    ZoomOut,
    GrappleFire,
    QuickMount,
    WorldFocusToggle,
    TrashItem,
    FavouriteItem,
    EquipmentEquip,
    ShopSell,
};

/// Whether the action has a binding on the controller.
bool HasControllerMapping(Action action);
/// The glyph tags that GUIControlsBanner::GetControlTag gives for the controller action.
std::string ControllerTag(Action action);
/// The key of the first binding of the keyboard action; None if it has no binding.
KeyCode FirstKey(Action action);

} // namespace sod::ActionHints
