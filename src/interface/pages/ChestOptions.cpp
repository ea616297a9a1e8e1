// The buttons beside the open container.
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/layouts/ChestSort_Layout.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/InventoryTransactions_Layout.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUIEquipment.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/OptionButton.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;

// Fills in what the container buttons share, the InterfaceRight source and the focus read from the
// chest page. DrawChestSort and DrawChestEquip change the source on the returned button, which has
// to happen before Clicked() is called.
OptionButton ChestButton(TransactionButton_Layout& layout, ControllerActionButton* action, std::string label,
                         float& scale, bool disabled = false, const Item* item = nullptr) {
    return {layout,         ActionSource::InterfaceRight, action, std::move(label),
            scale,          Gui().GUIChest->HasFocus(),   item,   disabled,
            item == nullptr};
}

// The empty check comes first, so CanStoreItem is asked only about a real item.
bool CanLoot(const Item& item) {
    return IsNonEmpty(item) && Main::LocalPlayer().CanStoreItem(Main::myPlayer(), item);
}

/// The press is used up, so that it does not also act on what lies under the pointer.
void MoveItems(void (*transfer)()) {
    // Recipes are searched last, because the transfer has changed what the player holds.
    Gui().ClosePopups();
    Tick();
    Main::mouseLeftRelease() = false;
    transfer();
    FindRecipes();
}

} // namespace

void GUIPageOptions::DrawChestRestock() {
    Chest_Layout& layout = Chest_Layout::Instance();
    if (ChestButton(TouchOr(layout.ChestRestock_Horizontal, layout.ChestRestock), Mappings().ChestRestock,
                    options[kRestock], chestRestockScale)
            .Clicked()) {
        MoveItems(ChestUI::Restock);
    }
}

void GUIPageOptions::DrawChestLootAll() {
    Chest_Layout& layout = Chest_Layout::Instance();
    // One item that fits is enough to enable the button, and the search stops at the first.
    const bool canLootAll = std::ranges::any_of(GUIChest::OpenItems(), CanLoot);
    // In console style the button is not passed as disabled even when nothing can be looted, so
    // canLootAll has to be asked again once it is clicked.
    const bool clicked =
        ChestButton(TouchOr(layout.ChestLootAll_Horizontal, layout.ChestLootAll), Mappings().ChestLootAll,
                    options[kLootAll], chestLootAllScale, !canLootAll && !Icons().UseConsoleStyle)
            .Clicked();
    if (clicked && canLootAll && !Gui().GUIInventory->InHandItemActionHappened) {
        MoveItems(ChestUI::LootAll);
    }
}

void GUIPageOptions::DrawChestRename() {
    Chest_Layout& layout = Chest_Layout::Instance();
    // Negative values of chest stand for the banks and for no container, so renaming is open only
    // to chests placed in the world.
    const bool clicked = ChestButton(TouchOr(layout.ChestRename_Horizontal, layout.ChestRename), Mappings().ChestRename,
                                     options[kRename], chestRenameScale, Main::LocalPlayer().chest < 0)
                             .Clicked();
    // A click that has just ended an edit must not start a new one. The flag is compared before it
    // is updated below, and it stays frozen while the mouse button is down, so an edit that ends
    // during a press still counts as just ended when the button is let go.
    const bool hasJustEnded = _wasRenamingChest && !Main::editChest();
    if (!Main::mouseLeft()) {
        _wasRenamingChest = Main::editChest();
    }
    if (clicked && !hasJustEnded) {
        Gui().ClosePopups();
        Tick();
        ChestUI::RenameChest();
        FindRecipes();
    }
}

void GUIPageOptions::DrawChestSort() {
    // With the chest page selected the button is drawn in any case. On other pages it is drawn
    // only while no container (-1) and no shop (0) is open.
    if (!Icons().IsPageSelected(PageCategory::Chest) && (Main::LocalPlayer().chest != -1 || Main::npcShop() != 0)) {
        return;
    }

    ChestSort_Layout& layout = ChestSort_Layout::Instance();
    OptionButton button = ChestButton(TouchOr(layout.ChestSort_Horizontal, layout.ChestSort), Mappings().ChestSort,
                                      GetTextValue("Mobile.Sort"), rightChestSortScale);
    button.source = ActionSource::InterfaceLeft;
    if (button.Clicked()) {
        Tick();
        ItemSorting::SortChest();
    }
}

void GUIPageOptions::DrawChestLoot() {
    const Item& item = Gui().GUIChest->GetSelectedItem();
    if (ChestButton(Chest_Layout::Instance().LootButton, Mappings().ChestLoot, GetTextValue("Mobile.Loot"),
                    LootButtonScale, !CanLoot(item), &item)
            .Clicked()) {
        Gui().ClosePopups();
        // Looting goes by the selected slot's index, while the item itself serves only to decide
        // whether the button is enabled.
        ChestUI::LootItem(Gui().GUIChest->itemSelected);
    }
}

void GUIPageOptions::DrawChestSplitStack() {
    Gui().GUIChestSplitStack->Draw();
    Gui().GUIChestSplitStack->FinishSplitDrag(SplitChestKeyPressed);
}

void GUIPageOptions::DrawChestFavourite() {
    // Of the containers, only the void vault offers the favourite button.
    if (Main::LocalPlayer().chest == GUIChest::VoidVault) {
        DrawFavouriteButton(Chest_Layout::Instance().Favorite, ActionSource::InterfaceRight,
                            Gui().GUIChest->GetSelectedItem(), leftFavoriteScale);
    }
}

void GUIPageOptions::DrawChestEquip() {
    const Item& item = Gui().GUIChest->GetSelectedItem();
    // An item that cannot be worn gets no button at all, whereas one that merely lacks room gets a
    // disabled button further down.
    if (EquipConflictsWithChest() || !GUIEquipment::CanBeEquiped(item)) {
        return;
    }

    // The local scale starts at 0 on each draw, so no growth is carried from one draw to the next
    // as with the member scales of the other buttons.
    float scale = 0;
    OptionButton button = ChestButton(InventoryTransactions_Layout::Instance().EquipButton, Mappings().EquipmentEquip,
                                      GetTextValue("Mobile.Equip"), scale, !GUIEquipment::HasRoomFor(item), &item);
    button.source = ActionSource::InterfaceLeft;
    if (button.Clicked()) {
        Gui().GUIChest->EquipChestItem();
    }
}

} // namespace sod
