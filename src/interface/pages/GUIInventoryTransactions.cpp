/*
 * Carries out inventory actions on the one slot the player has selected: selling, equipping,
 * moving to a display doll or hat rack, and depositing in a chest. Moves are made by replaying the
 * clicks a player would make, so the item slot code does the exchange and the cursor's hand serves
 * as the carrier. Recipes are searched again after most of these actions, since the carried items
 * may have changed.
 */
#include "interface/pages/GUIInventoryTransactions.h"

#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEHatRack.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/pages/GUIDisplayDoll.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
namespace Context = ItemSlot::Context;

// Doll slots 0, 1 and 2 are head, body and legs; a target of 3 or more is clicked as an accessory
// slot.
constexpr int kArmourPieces = 3;

/// By way of the hand, which is left with whatever was there.
void MoveSelectedItemTo(std::span<Item> items, int context, int slot) {
    // Callers check that the hand is empty. With something in it, the first click would no longer
    // be a plain pick-up.
    Player& player = Main::LocalPlayer();
    ItemSlot::LeftClick(player.inventory, Context::InventoryItem, player.selectedItem);
    ItemSlot::LeftClick(items, context, slot);
}

// Gives the doll slot for an item, or -1 if it fits none. Accessories are tested first, and the
// doll itself picks their slot.
int DollSlotFor(const Item& item) {
    if (item.accessory) {
        return Gui().GUIDisplayDoll->CanBeEquipedAccessory(item);
    }
    return item.headSlot >= 0 ? 0 : item.bodySlot >= 0 ? 1 : item.legSlot >= 0 ? 2 : -1;
}

// Swaps a single piece and then puts the rest of the stack back. With five hats and another hat
// worn, the slot is cut to one, the swap leaves the old hat there, the remaining four return to
// the slot and the old hat goes to the hand.
void EquipOneOfStack(Player& player, Item& slot) {
    Item rest = slot;
    rest.stack--;
    slot.stack = 1;
    ItemSlot::SwapEquip(player.inventory, Context::InventoryItem, player.selectedItem);
    // With nothing left over, whatever the swap put in the slot can stay there.
    if (rest.stack < 1) {
        return;
    }

    const Item takenOff = std::exchange(slot, rest);
    if (!takenOff.IsAir() && takenOff.IsTheSameAs(slot) && slot.stack + takenOff.stack < slot.maxStack) {
        slot.stack += takenOff.stack;
    } else if (!takenOff.IsAir()) {
        // What the hand holds must not be overwritten.
        if (HoldingItem()) {
            Gui().GUIPageOptions->DepositHeldItem();
        }
        Main::mouseItem() = takenOff;
        Main::mouseItemSource() = {};
    }
}

} // namespace

Item& GUIInventoryTransactions::SelectedItem() {
    return Main::LocalPlayer().inventory[Main::LocalPlayer().selectedItem];
}

void GUIInventoryTransactions::SellItem() {
    Gui().ClosePopups();
    Item& item = SelectedItem();
    const bool paid = Main::LocalPlayer().SellItem(item, -1);
    // An unpaid sale goes on only for an item of no value, which is handed over for nothing and
    // with the grab sound.
    if (!paid && item.value != 0) {
        return;
    }

    // The shop must receive the item before the slot is emptied.
    Main::shop()[Main::npcShop()].AddItemToShop(item);
    item.TurnToAir();
    SoundEngine::PlaySound(paid ? SoundID::Coins : SoundID::Grab);
    FindRecipes();
}

void GUIInventoryTransactions::EquipItem() {
    Gui().ClosePopups();
    Player& player = Main::LocalPlayer();
    Item& item = SelectedItem();
    if (item.maxStack > 1 && (item.vanity || item.accessory)) {
        EquipOneOfStack(player, item);
        return;
    }

    // The click code runs with the right button marked as down, and the mark is cleared afterwards
    // so that later code in the frame does not see a press.
    Main::mouseRight() = true;
    ItemSlot::RightClick(player.inventory, Context::InventoryItem, player.selectedItem);
    FindRecipes();
    Main::mouseRight() = false;
}

void GUIInventoryTransactions::PlaceItemDoll() {
    Gui().ClosePopups();
    auto* doll = dynamic_cast<TEDisplayDoll*>(Main::LocalPlayer().tileEntityAnchor.GetTileEntity());
    // No doll, a full hand and an unsuitable item all give -1, and then nothing moves.
    if (const int target = doll != nullptr && !HoldingItem() ? DollSlotFor(SelectedItem()) : -1; target != -1) {
        MoveSelectedItemTo(doll->_items,
                           target < kArmourPieces ? Context::DisplayDollArmor : Context::DisplayDollAccessory, target);
    }
    FindRecipes();
}

void GUIInventoryTransactions::PlaceItemHat() {
    Gui().ClosePopups();
    auto* rack = dynamic_cast<TEHatRack*>(Main::LocalPlayer().tileEntityAnchor.GetTileEntity());
    // The second slot is chosen only if the first is taken and the second is free. With both
    // taken, the hat trades places with the one in the first.
    if (rack != nullptr && !HoldingItem() && SelectedItem().headSlot >= 0) {
        MoveSelectedItemTo(rack->_items, Context::HatRackHat,
                           !rack->_items[0].IsAir() && rack->_items[1].IsAir() ? 1 : 0);
    }
    FindRecipes();
}

void GUIInventoryTransactions::DepositItem() {
    Gui().ClosePopups();
    ChestUI::Deposit(Main::LocalPlayer().selectedItem);
}

} // namespace sod
