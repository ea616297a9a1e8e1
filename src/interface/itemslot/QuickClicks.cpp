// Clicks with a modifier key: the hint that announces them and what they do.
#include "base/utils/AnyOf.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundKinds.h"
#include "interface/itemslot/SlotRules.h"

#include "content/assets/FontAssets.h"
#include "content/ids/SoundID.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/items/ItemCreationContext.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Containers.h"
#include "game/texts/Lang.h"
#include "game/world/tileentities/TileEntity.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod::ItemSlot {
namespace {

// Chooses between two key layouts. When true, Shift moves items and Control sells or trashes them;
// when false, Shift does both, depending on what is open.
bool ShiftMovesItems() {
    return NotUsingGamepad() && Options::DisableLeftShiftTrashCan();
}

bool ShopIsOpen() {
    return Main::npcShop() > 0;
}

// If the hint does not apply, the one already set stays.
void HintIf(bool applies, int hint) {
    if (applies) {
        Main::cursorOverride() = hint;
    }
}

/// True when a menu with a slot of its own is open, whether or not that slot would take the item.
bool HintForOpenMenu(const Item& item) {
    if (Main::CreativeMenu().IsShowingResearchMenu()) {
        Main::cursorOverride() = CursorHint::ToContainer;
    } else if (Main::InReforgeMenu()) {
        HintIf(item.maxStack == 1 && CanBeReforged(item), CursorHint::ToContainer);
    } else if (Main::InGuideCraftMenu()) {
        HintIf(item.material, CursorHint::ToContainer);
    } else {
        return false;
    }
    return true;
}

void HintForControl(const Item& item, int context) {
    if (IsContainer(context) || context == Context::GuideItem) {
        HintIf(InventoryCanTake(item), CursorHint::Trash);
    } else if (IsInventory(context)) {
        // Sell and Trash have no case in OverrideLeftClick; LeftClick_SellOrTrash carries them
        // out.
        Main::cursorOverride() = ShopIsOpen() ? CursorHint::Sell : CursorHint::Trash;
    }
}

void HintForShiftInInventory(Item& item, int context) {
    const bool trashes = !ShiftMovesItems();
    // The order of the tests sets the priority. If Shift disposes of items, an open shop beats the
    // menus, and trashing is offered only with no container open; with one open, Shift moves the
    // item there in either layout.
    if (trashes && ShopIsOpen()) {
        HintIf(!Options::DisableQuickTrash(), CursorHint::Sell);
    } else if (context == Context::InventoryItem && HintForOpenMenu(item)) {
        return;
    } else if (trashes && Main::LocalPlayer().chest == ContainerID::None) {
        HintIf(!Options::DisableQuickTrash(), CursorHint::Trash);
    } else {
        HintIf(OpenContainerCanTake(item, context), CursorHint::ToContainer);
    }
}

void HintForShift(Item& item, int context) {
    // Relies on the numeric order of the Context constants from DisplayDollArmor to HatRackDye.
    const bool onFurniture = context >= Context::DisplayDollArmor && context <= Context::HatRackDye;
    if (IsInventory(context)) {
        HintForShiftInInventory(item, context);
    } else if (IsContainer(context)) {
        // Containers get a hint of their own because taking from a chest must also be sent over
        // the network.
        HintIf(InventoryCanTake(item), CursorHint::ChestToInventory);
    } else if (IsWornSlot(context) || onFurniture ||
               IsAnyOf(context, {Context::PrefixItem, Context::GuideItem, Context::CreativeInfinite})) {
        HintIf(InventoryCanTake(item), CursorHint::ToInventory);
    }
}

void HintForAlt(const Item& item, int context) {
    if (canFavoriteAt(context)) {
        HintIf(!item.IsAir(), CursorHint::Favorite);
    } else if (IsAnyOf(context, {Context::EquipAccessory, Context::EquipPet, Context::EquipLight})) {
        Main::cursorOverride() = CursorHint::Visibility;
    } else if (context == Context::EquipMinecart) {
        HintIf(Main::LocalPlayer().unlockedSuperCart, CursorHint::SuperCart);
    }
}

// Returns what did not fit. Callers write it back to the slot, or the remainder would be lost.
[[nodiscard]] Item GiveToPlayer(const Item& item) {
    return Main::LocalPlayer().GetItem(Main::myPlayer(), item,
                                       GetItemSettings::InventoryEntityToPlayerInventorySettings);
}

void MoveToInventory(Item& item, int context) {
    if (context != Context::CreativeInfinite) {
        item = GiveToPlayer(item);
        return;
    }

    // The menu's entry is a template: a full stack is built from its id and the entry stays. What
    // does not fit can be dropped, as it cost nothing.
    Item copy;
    copy.netDefaults(item.netID);
    copy.stack = copy.maxStack;
    copy.OnCreated(JourneyDuplicationItemCreationContext());
    std::ignore = GiveToPlayer(copy);
}

void MoveToContainer(Item& item, int context) {
    CreativeUI& menu = Main::CreativeMenu();
    // The item must be in the menu's slot before it can be sacrificed. The chest test below is
    // separate and runs even after this branch.
    if (menu.IsShowingResearchMenu()) {
        menu.SwapItem(item);
        SoundEngine::PlaySound(SoundID::Grab);
        menu.SacrificeItemInSacrificeSlot();
    }
    if (Main::LocalPlayer().chest != ContainerID::None) {
        ChestUI::TryPlacingInChest(item, false, context);
    }
}

void SyncLocalPlayer() {
    if (Main::NetClient()) {
        NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, Main::myPlayer());
    }
}

void ToggleVisibility(int context, int slot) {
    Player& player = Main::LocalPlayer();
    if (context == Context::EquipLight) {
        player.ToggleLight();
    } else if (context == Context::EquipPet) {
        player.TogglePet();
    } else {
        // Here `slot` is the index of the accessory; pets and lights have switches of their own
        // and ignore it.
        player.hideVisibleAccessory[slot] = !player.hideVisibleAccessory[slot];
    }
    SyncLocalPlayer();
}

std::string QuickDisposalWord(const Item& item, int context) {
    if (!IsContainer(context) || Main::LocalPlayer().chest != ContainerID::None) {
        return {};
    }
    if (!ShopIsOpen()) {
        return Language::GetTextValue(MiscText::Trash);
    }
    // Coins get no word because SellOrTrash refuses to sell them.
    return item.IsACoin() ? std::string() : Language::GetTextValue(MiscText::Sell);
}

} // namespace

void OverrideHover(std::span<Item> inv, int context, int slot) {
    Item& item = At(inv, slot);
    // Favourites get no hint that would move, sell or trash them. Alt is handled outside this
    // test, so that a mark can also be taken off again.
    if (!item.IsAir() && !item.favorited) {
        TileEntity* furniture = UsedTileEntity();
        // The furniture is asked even while Control is held, but its answer only holds back the
        // Shift hint; Control goes first.
        const bool furnitureDecided = furniture != nullptr && furniture->OverrideItemSlotHover(inv, context, slot);
        if (ShiftMovesItems() && ControlInUse() && !Options::DisableQuickTrash()) {
            HintForControl(item, context);
        } else if (!furnitureDecided && ShiftInUse()) {
            HintForShift(item, context);
        }
    }
    // Comes last and so replaces a hint set by Control or Shift.
    if (AltInUse()) {
        HintForAlt(item, context);
    }
}

void OverrideHover(Item& inv, int context) {
    OverrideHover({&inv, 1}, context, 0);
}

// Carries out the hint that OverrideHover has set, after the furniture in use has had its chance.
// Returns true if the click is used up; false lets LeftClick go on.
bool OverrideLeftClick(std::span<Item> inv, int context, int slot) {
    if (TileEntity* furniture = UsedTileEntity();
        furniture && furniture->OverrideItemSlotLeftClick(inv, context, slot)) {
        return true;
    }

    Player& player = Main::LocalPlayer();
    Item& item = At(inv, slot);
    switch (Main::cursorOverride()) {
    case CursorHint::ChatLink:
        if (ChatManager::AddChatText(FontAssets::MouseText.Value(), ItemTagHandler::GenerateTag(item), Vector2::One)) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
        // The click is used up even if the chat took no text; otherwise it would lift the item.
        return true;
    case CursorHint::Favorite:
        if (!canFavoriteAt(context)) {
            return false;
        }
        item.favorited = !item.favorited;
        SoundEngine::PlaySound(SoundID::MenuTick);
        return true;
    case CursorHint::ToInventory:
        MoveToInventory(item, context);
        SoundEngine::PlaySound(SoundID::MenuTick);
        return true;
    case CursorHint::ChestToInventory:
        // Whatever does not fit stays in the chest slot, so the message has to follow this
        // assignment.
        item = GiveToPlayer(item);
        if (player.chest >= 0) {
            Send(NetMessage::ChestItem{.chest = player.chest, .slot = slot});
        }
        return true;
    case CursorHint::ToContainer:
        MoveToContainer(item, context);
        return true;
    case CursorHint::Visibility:
        ToggleVisibility(context, slot);
        return true;
    case CursorHint::SuperCart:
        player.enabledSuperCart = !player.enabledSuperCart;
        SyncLocalPlayer();
        return true;
    default:
        return false;
    }
}

// Returns true whenever the keys ask for disposal, even if SellOrTrash then leaves the item alone.
// A modifier click on a favourite therefore does not pick it up.
bool LeftClick_SellOrTrash(std::span<Item> inv, int context, int slot) {
    const bool stored = IsInventory(context) || IsContainer(context);
    // In the Control layout an open container does not matter, and the guide's slot counts as
    // well. In the Shift layout a container must not be open, since Shift then moves items; the
    // option against quick trashing has no effect there with a gamepad.
    const bool wanted =
        ShiftMovesItems() ? !Options::DisableQuickTrash() && ControlInUse() && (stored || context == Context::GuideItem)
                          : stored && Main::LocalPlayer().chest == ContainerID::None && ShiftInUse() &&
                                !(NotUsingGamepad() && Options::DisableQuickTrash());
    if (wanted) {
        SellOrTrash(inv, context, slot);
    }
    return wanted;
}

void SellOrTrash(std::span<Item> inv, int context, int slot) {
    Player& player = Main::LocalPlayer();
    Item& item = At(inv, slot);
    if (item.IsAir() || item.favorited) {
        return;
    }

    if (ShopIsOpen()) {
        const bool sold = !item.IsACoin() && player.SellItem(item);
        // Coins and items that have a value but were refused stay in the slot. Items worth 0 are
        // handed over unpaid, as in SellCarriedItem.
        if (item.IsACoin() || (!sold && item.value != 0)) {
            return;
        }
        Main::shop()[Main::npcShop()].AddItemToShop(item);
        Announce(item, context, Context::ShopItem);
        // The slot is cleared last because the shop and the announcement still need the item.
        item.TurnToAir();
        SoundEngine::PlaySound(sold ? SoundID::Coins : SoundID::Grab);
    } else {
        SoundEngine::PlaySound(SoundID::Grab);
        // Replaces what was trashed before, so only the latest item can be taken back.
        player.trashItem = item;
        Announce(player.trashItem, context, Context::TrashItem);
        item.TurnToAir();
    }
    if (context == Context::ChestItem) {
        SyncSlot(context, slot);
    }
    Recipe::FindRecipes();
}

std::string GetOverrideInstructions(std::span<Item> inv, int context, int slot) {
    std::string instruction;
    // Furniture may supply its own text, which is returned even for an empty slot.
    if (TileEntity* furniture = UsedTileEntity();
        furniture && furniture->TryGetItemGamepadOverrideInstructions(inv, context, slot, instruction)) {
        return instruction;
    }

    Item& item = At(inv, slot);
    if (item.IsAir() || item.favorited) {
        return {};
    }
    if (IsWornSlot(context) || IsDyeSlot(context) || context == Context::PrefixItem) {
        return InventoryCanTake(item) ? Language::GetTextValue(MiscText::Take) : std::string();
    }
    if (IsContainer(context)) {
        // Moving comes first; a word for disposal is given only when the inventory has no room.
        return InventoryCanTake(item) ? Language::GetTextValue(MiscText::Move) : QuickDisposalWord(item, context);
    }
    if (!IsInventory(context)) {
        return {};
    }
    // Follows the same priority as the Shift hint: the shop comes before an open container.
    if (ShopIsOpen()) {
        return Language::GetTextValue(MiscText::Sell);
    }
    if (OpenContainerCanTake(item, context)) {
        return Language::GetTextValue(MiscText::Move);
    }
    // With something in the hand, no trashing is announced.
    return Main::mouseItem().IsAir() ? Language::GetTextValue(MiscText::Trash) : std::string();
}

} // namespace sod::ItemSlot
