#pragma once

#include "interface/input/controller/GUIControllerMappingState.h"

namespace sod {

/// `Custom` is whatever the player has made of the others.
enum class ControllerMappingType { Default, Advanced, Console, Custom };

/// A complete set of default bindings, to the actions of the current user.
class GUIControllerMappingScheme {
public:
    explicit GUIControllerMappingScheme(ControllerMappingType type);

    /// Appends the three built-in schemes, and fills every scheme of the list.
    static void LoadDefaultSchemes(List<std::unique_ptr<GUIControllerMappingScheme>>& Schemes);
    void Initialise();

    GUIControllerMappingStateTable WorldMappings, WorldSharedMappings, WorldInteractMappings,
        WorldInteractFallbackMappings;
    GUIControllerMappingStateTable BaseInventoryMappings, InventoryMappings, EquipmentMappings, PVPMappings,
        HeldMappings, ChestInvMappings, ChestMappings, ShopInvMappings, ShopMappings, CraftingMappings, ReforgeMappings,
        HousingMappings, ChatMappings;
    const ControllerMappingType SchemeType;
};

} // namespace sod
