/*
 * Gathers the controller actions that the interface uses into one object. Constructing it requests
 * each action from ControllerActionManager::Instance by a string id and keeps the pointer that
 * comes back. The manager therefore has to be in place before the object is built. The pointers
 * are raw and nothing in the class frees them, so they are good only as long as the actions they
 * point to.
 */
#pragma once

#include "input/controller/ControllerActionManager.h"

namespace sod {

class Preferences;

class GUIControllerMappings {
public:
    // The contexts exclude one another, since UpdateUIInteractionOverloads takes a single value
    // and not a set of flags.
    enum class InteractionOverloadState { None, Inventory, NPC, NPCItem, Map };

    void SetupMappings();
    void UpdateUIInteractionOverloads(InteractionOverloadState state);

    // These initialisers run in declaration order during construction and call through Instance,
    // which is null until something assigns it. Both axes go in as null, so the vector names no
    // axes of its own at this point.
    ControllerActionVector* MovementAxis =
        ControllerActionManager::Instance->CreateVectorMapping("MovementAxis", nullptr, nullptr);
    ControllerActionVector* FireAxis =
        ControllerActionManager::Instance->CreateVectorMapping("FireAxis", nullptr, nullptr);
    ControllerActionVector* InventoryNavigation =
        ControllerActionManager::Instance->CreateVectorMapping("InventoryNavigation", nullptr, nullptr);
    // The id is what tells one action from another in the manager. The keyboard's mappings use the
    // same words with a prefix, as in Fire and KeyboardFire, which keeps the two sets apart; a new
    // action needs an id that neither class uses.
    ControllerActionButton* Fire = ControllerActionManager::Instance->CreateButtonMapping("Fire");
    ControllerActionButton* Jump = ControllerActionManager::Instance->CreateButtonMapping("Jump");
    ControllerActionButton* Interact = ControllerActionManager::Instance->CreateButtonMapping("Interact");
    ControllerActionButton* InventoryToggle = ControllerActionManager::Instance->CreateButtonMapping("InventoryToggle");
    ControllerActionButton* InventoryClose = ControllerActionManager::Instance->CreateButtonMapping("InventoryClose");
    ControllerActionButton* LeftPageCycle = ControllerActionManager::Instance->CreateButtonMapping("LeftPageCycle");
    ControllerActionButton* RightPageCycle = ControllerActionManager::Instance->CreateButtonMapping("RightPageCycle");
    ControllerActionButton* HotbarPrevious = ControllerActionManager::Instance->CreateButtonMapping("HotbarPrevious");
    ControllerActionButton* HotbarNext = ControllerActionManager::Instance->CreateButtonMapping("HotbarNext");
    ControllerActionButton* WorldFocusToggle =
        ControllerActionManager::Instance->CreateButtonMapping("WorldFocusToggle");
    ControllerActionButton* CraftItem = ControllerActionManager::Instance->CreateButtonMapping("CraftItem");
    ControllerActionButton* PickupPlaceItem = ControllerActionManager::Instance->CreateButtonMapping("PickupPlaceItem");
    ControllerActionButton* EquipmentEquip = ControllerActionManager::Instance->CreateButtonMapping("EquipmentEquip");
    ControllerActionButton* ThrowItem = ControllerActionManager::Instance->CreateButtonMapping("ThrowItem");
    ControllerActionButton* TrashItem = ControllerActionManager::Instance->CreateButtonMapping("TrashItem");
    ControllerActionButton* DepositHeldItem = ControllerActionManager::Instance->CreateButtonMapping("DepositHeldItem");
    ControllerActionButton* FavouriteItem = ControllerActionManager::Instance->CreateButtonMapping("FavouriteItem");
    ControllerActionButton* ChestQuickStack = ControllerActionManager::Instance->CreateButtonMapping("ChestQuickStack");
    ControllerActionButton* ChestLootAll = ControllerActionManager::Instance->CreateButtonMapping("ChestLootAll");
    ControllerActionButton* ChestDepositAll = ControllerActionManager::Instance->CreateButtonMapping("ChestDepositAll");
    ControllerActionButton* ChestRestock = ControllerActionManager::Instance->CreateButtonMapping("ChestRestock");
    ControllerActionButton* ChestRename = ControllerActionManager::Instance->CreateButtonMapping("ChestRename");
    ControllerActionButton* ChestLoot = ControllerActionManager::Instance->CreateButtonMapping("ChestLoot");
    ControllerActionButton* ChestSort = ControllerActionManager::Instance->CreateButtonMapping("ChestSort");

    // Unlike the keyboard's counterpart, this also takes fileWasRead, so the caller has to keep
    // track of whether a file was read. The store is const here and can be changed only by saving.
    void LoadConfiguration(const Preferences& store, bool fileWasRead);
    void SaveConfiguration(Preferences& store);
};

} // namespace sod
