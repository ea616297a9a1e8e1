/*
 * Keeps the navigators of the pages and hands out pointers that stay owned by its members. The
 * paired ones are best reached through their accessor, since reading a Normal or 4Page member
 * directly ignores the style. Lookups run from category to navigator or back, and the functions
 * that cross sides also set the selection of a page they enter. A new page needs its member and
 * accessor here, a case in GetItemController and in the crossing function for its side, and an
 * entry in GetCategoryFromNavigationItem.
 */
#pragma once

#include "interface/core/GUIPart.h"
#include "interface/core/PageCategory.h"

namespace sod {

// Declarations are enough here, as the header uses these classes just through pointers and
// GUIPart. The accessors are defined in the source file because turning a 4Page pointer into a
// pointer to its base needs the full classes.
class GUIControllerAmmo;
class GUIControllerAmmo4Page;
class GUIControllerChat;
class GUIControllerChest;
class GUIControllerChest4Page;
class GUIControllerCoins;
class GUIControllerCoins4Page;
class GUIControllerCrafting;
class GUIControllerCrafting4Page;
class GUIControllerCraftingGuide;
class GUIControllerCraftingGuide4Page;
class GUIControllerDisplayDoll;
class GUIControllerDisplayDoll4Page;
class GUIControllerDresser;
class GUIControllerEquipment;
class GUIControllerEquipment4Page;
class GUIControllerHairStylist;
class GUIControllerHatRack;
class GUIControllerHatRack4Page;
class GUIControllerHousing;
class GUIControllerHousing4Page;
class GUIControllerInventory;
class GUIControllerInventory4Page;
class GUIControllerItem;
class GUIControllerItemDuplication;
class GUIControllerItemDuplication4Page;
class GUIControllerLeftPageSelector;
class GUIControllerPVP;
class GUIControllerPVP4Page;
class GUIControllerReforge;
class GUIControllerReforge4Page;
class GUIControllerResearchPage4Page;
class GUIControllerRightPageSelector;
class GUIControllerShop;
class GUIControllerShop4Page;
class GUIControllerTrash;
class GUIControllerTrash4Page;

/// Owns the navigators of the pages, most of which have a second one for when pages stand in groups.
class GUIControllerPageRedirect {
public:
    // The navigator for the current style.
    GUIControllerAmmo* Ammo() const;
    GUIControllerCoins* Coins() const;
    GUIControllerEquipment* Equipment() const;
    GUIControllerInventory* Inventory() const;
    GUIControllerHousing* Housing() const;
    GUIControllerPVP* PVP() const;
    GUIControllerShop* Shop() const;
    // Reported as PageCategory::Inventory, although GetItemController does not return it for that
    // category.
    GUIControllerTrash* Trash() const;
    GUIControllerChest* Chest() const;
    GUIControllerCrafting* Crafting() const;
    GUIControllerItemDuplication* Duplicate() const;
    GUIControllerDisplayDoll* DisplayDoll() const;
    GUIControllerHatRack* HatRack() const;
    GUIControllerReforge* Reforge() const;
    GUIControllerCraftingGuide* CraftingGuide() const;

    /// Null for a category that has no page.
    GUIControllerItem* GetItemController(PageCategory category) const;
    // The navigator of the page selected on the right, or null if its category has none, so the
    // result needs a check.
    GUIControllerItem* GetDefaultRightController() const;
    // Ammo, coins, inventory and trash all give Inventory; an item that matches no listed page
    // gives None.
    PageCategory GetCategoryFromNavigationItem(const GUIControllerItem* item) const;
    /// Whether it belongs to the pages, their icons or their popups.
    bool IsPageController(const GUIControllerItem* item) const;

    // Crossing between the left and the right page; null if that side has nothing to enter.
    GUIControllerItem* NavigateIntoRight(int itemRow) const;
    // For Housing and PVP the selection has already moved when this returns, so calling it merely
    // to test for a neighbour has a side effect.
    GUIControllerItem* NavigateIntoLeft(int itemRow) const;
    // No page lies above or below another outside the groups.
    GUIControllerItem* NavigateIntoEquipment(int) const { return nullptr; }
    GUIControllerItem* NavigateIntoInteraction(int) const { return nullptr; }
    GUIControllerItem* NavigateIntoCraftColumn(int) const { return nullptr; }
    GUIControllerItem* NavigateIntoLeftColumn(int) const { return nullptr; }

    // GetItemController does not return the two selectors; IsPageController recognises them by
    // their shared base.
    GUIPart<GUIControllerLeftPageSelector> LeftSelector;
    GUIPart<GUIControllerRightPageSelector> RightSelector;
    // From here to CraftingGuide4Page the members come in pairs: the accessor returns the second
    // while UseConsoleStyle is set and the first otherwise.
    GUIPart<GUIControllerAmmo> AmmoNormal;
    GUIPart<GUIControllerAmmo4Page> Ammo4Page;
    GUIPart<GUIControllerCoins> CoinsNormal;
    GUIPart<GUIControllerCoins4Page> Coins4Page;
    GUIPart<GUIControllerEquipment> EquipmentNormal;
    GUIPart<GUIControllerEquipment4Page> Equipment4Page;
    GUIPart<GUIControllerInventory> InventoryNormal;
    GUIPart<GUIControllerInventory4Page> Inventory4Page;
    GUIPart<GUIControllerHousing> HousingNormal;
    GUIPart<GUIControllerHousing4Page> Housing4Page;
    GUIPart<GUIControllerPVP> PVPNormal;
    GUIPart<GUIControllerPVP4Page> PVP4Page;
    GUIPart<GUIControllerShop> ShopNormal;
    GUIPart<GUIControllerShop4Page> Shop4Page;
    GUIPart<GUIControllerTrash> TrashNormal;
    GUIPart<GUIControllerTrash4Page> Trash4Page;
    GUIPart<GUIControllerChest> ChestNormal;
    GUIPart<GUIControllerChest4Page> Chest4Page;
    GUIPart<GUIControllerCrafting> CraftingNormal;
    GUIPart<GUIControllerCrafting4Page> Crafting4Page;
    // This pair serves PageCategory::Duplicate.
    GUIPart<GUIControllerItemDuplication> DuplicateNormal;
    GUIPart<GUIControllerItemDuplication4Page> Duplicate4Page;
    GUIPart<GUIControllerDisplayDoll> DisplayDollNormal;
    GUIPart<GUIControllerDisplayDoll4Page> DisplayDoll4Page;
    GUIPart<GUIControllerHatRack> HatRackNormal;
    GUIPart<GUIControllerHatRack4Page> HatRack4Page;
    GUIPart<GUIControllerReforge> ReforgeNormal;
    GUIPart<GUIControllerReforge4Page> Reforge4Page;
    GUIPart<GUIControllerCraftingGuide> CraftingGuideNormal;
    GUIPart<GUIControllerCraftingGuide4Page> CraftingGuide4Page;
    // From here on a single navigator serves both styles, so these members have no accessor and
    // are read directly.
    GUIPart<GUIControllerResearchPage4Page> ResearchPage;
    GUIPart<GUIControllerDresser> Dresser;
    GUIPart<GUIControllerHairStylist> Hair;
    GUIPart<GUIControllerChat> Chat;
};

} // namespace sod
