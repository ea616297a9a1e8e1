/*
 * Finds the navigator that takes a gamepad's focus for a page category, and places its selection
 * when the focus crosses between the left and the right page. Each paired accessor asks
 * UseConsoleStyle afresh, so its answer follows a change of style, while a stored pointer does
 * not. GetItemController builds on those accessors, and GetCategoryFromNavigationItem searches its
 * answers backwards. The crossing functions write a position into the target, or leave it to the
 * target, and then return it. GUIInstance::Active must be set before the style is asked.
 */
#include "interface/navigation/GUIControllerPageRedirect.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/GUIInstance.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/navigation/GUIControllerPageSelectors.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerChat.h"
#include "interface/navigation/pages/GUIControllerChest.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerCrafting.h"
#include "interface/navigation/pages/GUIControllerCraftingGuide.h"
#include "interface/navigation/pages/GUIControllerCraftingGuidePopup.h"
#include "interface/navigation/pages/GUIControllerDisplayDoll.h"
#include "interface/navigation/pages/GUIControllerDresser.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/navigation/pages/GUIControllerHairStylist.h"
#include "interface/navigation/pages/GUIControllerHatRack.h"
#include "interface/navigation/pages/GUIControllerHousing.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/navigation/pages/GUIControllerItemDuplication.h"
#include "interface/navigation/pages/GUIControllerPVP.h"
#include "interface/navigation/pages/GUIControllerReforge.h"
#include "interface/navigation/pages/GUIControllerReforgePopup.h"
#include "interface/navigation/pages/GUIControllerResearchPage4Page.h"
#include "interface/navigation/pages/GUIControllerShop.h"
#include "interface/navigation/pages/GUIControllerTrash.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIHairWindow.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIRubbleMaker.h"

namespace sod {
namespace {

using Redirect = GUIControllerPageRedirect;

/// The inward column of the eight that a left page has.
constexpr int kLastColumn = 7;
constexpr int kDresserEntryItem = 3;
// One past the last coin slot. The four coin slots follow the inventory's own, so with N inventory
// slots, N to N + 3 are coins and N + 4 onward count as ammo in GetItemController.
constexpr int kCoinSlotsEnd = Main::InventoryItemSlotsCount + 4;

GUIPageIcons& Pages() {
    return *GUIInstance::Active->GUIPageIcons;
}

// The result is a Normal* for both styles, so FourPage has to derive from Normal and both classes
// must be complete here. The part keeps ownership.
template <class Normal, class FourPage>
Normal* InCurrentStyle(const GUIPart<Normal>& normal, const GUIPart<FourPage>& fourPage) {
    return Pages().UseConsoleStyle ? fourPage.get() : normal.get();
}

// Neither value is clamped, so the caller passes a cell that suits the target. As a template it
// needs nothing from a navigator but the two fields, and it gives back the concrete type.
template <class Navigator>
Navigator* EnterAt(Navigator* navigator, int column, int row) {
    navigator->itemColumn = column;
    navigator->itemRow = row;
    return navigator;
}

/// At the first column that can be seen.
template <class Navigator>
Navigator* EnterScrolled(Navigator* navigator, int row) {
    // Has to come before scrollOffset is read, or the entry cell would be worked out from an
    // outdated scroll.
    navigator->RefreshScrollOffset();
    const int scrolled = navigator->scrollOffset;
    if (Pages().UseConsoleStyle) {
        // Scrolling counts rows in this style: entering at row 2 with scrollOffset 3 selects row
        // 5.
        return EnterAt(navigator, 0, row + scrolled);
    }
    // Scrolling counts columns here and is negative once scrolled. With scrollOffset -4 and
    // MinColumns() 2, the test 2 < 4 adds one and the column is 5; with MinColumns() 6 it is 4.
    return EnterAt(navigator, (navigator->MinColumns() < -scrolled ? 1 : 0) - scrolled, row);
}

// dynamic_cast also accepts classes derived from a kind, so naming a base covers its whole family.
// A null item matches none.
template <class... Kinds>
bool IsAnyOf(const GUIControllerItem* item) {
    return ((dynamic_cast<const Kinds*>(item) != nullptr) || ...);
}

} // namespace

GUIControllerAmmo* Redirect::Ammo() const {
    return InCurrentStyle(AmmoNormal, Ammo4Page);
}

GUIControllerCoins* Redirect::Coins() const {
    return InCurrentStyle(CoinsNormal, Coins4Page);
}

GUIControllerEquipment* Redirect::Equipment() const {
    return InCurrentStyle(EquipmentNormal, Equipment4Page);
}

GUIControllerInventory* Redirect::Inventory() const {
    return InCurrentStyle(InventoryNormal, Inventory4Page);
}

GUIControllerHousing* Redirect::Housing() const {
    return InCurrentStyle(HousingNormal, Housing4Page);
}

GUIControllerPVP* Redirect::PVP() const {
    return InCurrentStyle(PVPNormal, PVP4Page);
}

GUIControllerShop* Redirect::Shop() const {
    return InCurrentStyle(ShopNormal, Shop4Page);
}

GUIControllerTrash* Redirect::Trash() const {
    return InCurrentStyle(TrashNormal, Trash4Page);
}

GUIControllerChest* Redirect::Chest() const {
    return InCurrentStyle(ChestNormal, Chest4Page);
}

GUIControllerCrafting* Redirect::Crafting() const {
    return InCurrentStyle(CraftingNormal, Crafting4Page);
}

GUIControllerItemDuplication* Redirect::Duplicate() const {
    return InCurrentStyle(DuplicateNormal, Duplicate4Page);
}

GUIControllerDisplayDoll* Redirect::DisplayDoll() const {
    return InCurrentStyle(DisplayDollNormal, DisplayDoll4Page);
}

GUIControllerHatRack* Redirect::HatRack() const {
    return InCurrentStyle(HatRackNormal, HatRack4Page);
}

GUIControllerReforge* Redirect::Reforge() const {
    return InCurrentStyle(ReforgeNormal, Reforge4Page);
}

GUIControllerCraftingGuide* Redirect::CraftingGuide() const {
    return InCurrentStyle(CraftingGuideNormal, CraftingGuide4Page);
}

GUIControllerItem* Redirect::GetItemController(PageCategory category) const {
    switch (category) {
    case PageCategory::Inventory: {
        // Three navigators share this category and the held slot decides between them, so the
        // answer can change when the player selects another slot.
        const int slot = Main::LocalPlayer().selectedItem;
        if (slot < Main::InventoryItemSlotsCount) {
            return Inventory();
        }
        // The cast gives both arms of the conditional one pointer type, since the coin and ammo
        // navigators are different classes.
        return slot < kCoinSlotsEnd ? static_cast<GUIControllerItem*>(Coins()) : Ammo();
    }
    case PageCategory::Crafting:
        return Crafting();
    case PageCategory::CraftingGuide:
        return CraftingGuide();
    case PageCategory::Chest:
        return Chest();
    case PageCategory::Shop:
        return Shop();
    case PageCategory::Housing:
        return Housing();
    case PageCategory::Equipment:
        return Equipment();
    case PageCategory::PVP:
        return PVP();
    case PageCategory::Reforge:
        return Reforge();
    case PageCategory::HairStylist:
        return Hair.get();
    case PageCategory::Dresser:
        return Dresser.get();
    case PageCategory::Chat:
        return Chat.get();
    case PageCategory::Duplicate:
        return Duplicate();
    case PageCategory::DisplayDoll:
        return DisplayDoll();
    case PageCategory::HatRack:
        return HatRack();
    case PageCategory::Research:
        return ResearchPage.get();
    default:
        return nullptr;
    }
}

GUIControllerItem* Redirect::GetDefaultRightController() const {
    return GetItemController(Pages().selectedRight());
}

// Compares addresses with the navigators of the current style, so a navigator that belongs to the
// style not in use gives None.
PageCategory Redirect::GetCategoryFromNavigationItem(const GUIControllerItem* item) const {
    using Page = PageCategory;
    for (const Page page :
         {Page::Chest, Page::Equipment, Page::Crafting, Page::Duplicate, Page::HatRack, Page::DisplayDoll, Page::Shop,
          Page::Housing, Page::Reforge, Page::Research, Page::Chat, Page::CraftingGuide, Page::PVP}) {
        if (item == GetItemController(page)) {
            return page;
        }
    }
    // Inventory cannot go through the loop, because GetItemController would give just one of its
    // navigators, depending on the held slot.
    return item == Ammo() || item == Coins() || item == Inventory() || item == Trash() ? Page::Inventory : Page::None;
}

bool Redirect::IsPageController(const GUIControllerItem* item) const {
    const GUIInstance& gui = *GUIInstance::Active;
    // The listed kinds match by type, whatever the current style; the chat and the three
    // navigators taken from the interface match by address.
    return item != nullptr && (IsAnyOf<GUIControllerPageSelector, GUIPageContentController, GUIControllerPageGroup,
                                       GUIControllerCraftingGuidePopup, GUIControllerReforgePopup>(item) ||
                               item == Chat.get() || item == gui.GUIItemDuplication->Filter.Navigator() ||
                               item == gui.GUICrafting->Filter.Navigator() || item == gui.GUIRubbleMaker->Navigator());
}

// Changes the target's selection before returning it, so this is more than a query. Some cases
// ignore itemRow because the page has its own way of being entered.
GUIControllerItem* Redirect::NavigateIntoRight(int itemRow) const {
    switch (Pages().selectedRight()) {
    case PageCategory::Crafting:
        return EnterScrolled(Crafting(), itemRow);
    case PageCategory::Duplicate:
        return EnterScrolled(Duplicate(), itemRow);
    case PageCategory::CraftingGuide:
        // No row or column is set here, so itemRow has no effect on this page.
        CraftingGuide()->RefreshScrollOffset();
        return CraftingGuide();
    case PageCategory::Chest:
        return EnterAt(Chest(), 0, itemRow);
    case PageCategory::Shop:
        return EnterAt(Shop(), 0, itemRow);
    case PageCategory::Reforge:
        return EnterAt(Reforge(), 0, itemRow);
    case PageCategory::DisplayDoll:
        return EnterAt(DisplayDoll(), 0, itemRow);
    case PageCategory::HatRack:
        // Caps the row at 1: coming from row 4 enters row 1, while row 0 stays 0.
        return EnterAt(HatRack(), 0, Min(itemRow, 1));
    case PageCategory::Equipment:
        // The flag keeps its value between visits, so entry resets it along with the position.
        Equipment()->inAccessories = false;
        return EnterAt(Equipment(), 0, itemRow);
    case PageCategory::HairStylist:
        // With the sliders drawn, the selection goes to the first slider and itemRow is ignored.
        if (!GUIInstance::Active->GUIHairWindow->DrawSliders) {
            return EnterAt(Hair.get(), 0, itemRow);
        }
        Hair->itemSlider = 0;
        return Hair.get();
    case PageCategory::Dresser:
        Dresser->Item = kDresserEntryItem;
        return Dresser.get();
    case PageCategory::Chat:
        return Chat.get();
    default:
        return nullptr;
    }
}

// kLastColumn puts the focus on the edge that faces the right page: crossing at row 2 enters
// Housing at column 7, row 2.
GUIControllerItem* Redirect::NavigateIntoLeft(int itemRow) const {
    switch (Pages().selectedLeft()) {
    case PageCategory::Inventory:
        // The inventory works out its own entry from the row through a static function, so no
        // style accessor is needed here.
        return GUIControllerInventory::NavigateIntoCoinsAmmo(itemRow);
    case PageCategory::Housing:
        return EnterAt(Housing(), kLastColumn, itemRow);
    case PageCategory::PVP:
        return EnterAt(PVP(), kLastColumn, itemRow);
    default:
        return nullptr;
    }
}

} // namespace sod
