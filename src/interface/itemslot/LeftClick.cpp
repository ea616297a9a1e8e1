// Moving items between a slot and the cursor.
#include "content/ids/SoundKinds.h"
#include "interface/itemslot/SlotRules.h"

#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/ItemCreationContext.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/player/inventory/CursorItem.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/pages/GUIPageOptions.h"
#include "render/scene/SceneState.h"

namespace sod::ItemSlot {
namespace {

/// The slot under the pointer.
struct Target {
    std::span<Item> inv;
    int context;
    int slot;

    // The span only views the slots, so writing through this reference changes the real inventory
    // or chest, even from a const Target.
    Item& item() const { return At(inv, slot); }
};

// Resets an item that counts as air to a default one, so that its type, prefix or favourite mark
// does not linger in the slot.
void DropIfSpent(Item& item) {
    if (item.IsAir()) {
        item = {};
    }
}

// Item and source are cleared together; a source that outlives its item would make later moves
// treat an unrelated slot as home. The throw velocity, which Throw raises by one per call, starts
// again from 0.
void EmptyTheCursor() {
    Main::mouseItem() = {};
    ClearMouseItemSource();
    additionalThrowVelocity = 0;
}

// Keeps a view of the slots and an index, not a copy of the item. PutDown, CompleteDrag and
// PutBack use them to find the way home, and IsMouseItem to recognise the slot.
void RememberAsSource(const Target& target) {
    Main::mouseItemSource() = target.inv;
    Main::mouseItemSourceIndex() = target.slot;
    Main::mouseItemSourceContext() = target.context;
}

void NotifyAchievements(const Target& target) {
    // A click that has just emptied the slot has nothing to report.
    if (target.item().stack < 1) {
        return;
    }

    const int context = target.context;
    // The range test relies on the numeric order of the Context constants: the worn kinds must
    // stay between EquipArmor and EquipAccessoryVanity.
    if ((context >= Context::EquipArmor && context <= Context::EquipAccessoryVanity) || IsDyeSlot(context) ||
        context == Context::EquipGrapple || context == Context::EquipMount) {
        AchievementsHelper::HandleOnEquip(Main::LocalPlayer(), target.item(), context);
    } else if (context == Context::InventoryItem) {
        AchievementsHelper::NotifyItemPickup(Main::LocalPlayer(), target.item());
    }
}

/// Pours what lay in a slot back onto the same item that has taken its place there. The mark stays with the slot.
void MergeIntoSlot(Item& item) {
    Item& carried = Main::mouseItem();
    if (carried.IsAir() || !carried.IsTheSameAs(item)) {
        return;
    }

    // PutDown has already swapped the two, so `carried` is the slot's old stack and holds the
    // slot's mark. Swapping the marks gives it back.
    std::swap(carried.favorited, item.favorited);
    // With a maximum of 99, a slot of 90 and a hand of 20 arrive here as 20 in the slot and 90 in
    // the hand; pouring gives 99 and 11. If the old stack was full, nothing is poured and the two
    // stacks simply trade places.
    if (carried.stack < carried.maxStack) {
        MoveStack(carried, item);
    }
}

/// A drag ends with empty hands: what was in the target goes where the dragged item came from, or into the pack when
/// the hand lets go of it.
void CompleteDrag() {
    Item& carried = Main::mouseItem();
    const int sourceContext = Main::mouseItemSourceContext();
    const int sourceIndex = Main::mouseItemSourceIndex();
    const std::span<Item> source = SourceOfCursorItem(Main::LocalPlayer());
    // The home slot must still be empty. It is not when the item was dropped back on its own slot,
    // or when something else has filled it since; then the displaced item stays on the cursor.
    if (!carried.IsAir() && sourceContext != Context::TrashItem && !source.empty() && At(source, sourceIndex).IsAir()) {
        Item& home = At(source, sourceIndex);
        home = std::exchange(carried, {});
        // The mark survives only if home is part of the inventory; `&=` can clear it but not set
        // it.
        home.favorited &= IsInventory(sourceContext);
        SyncSlot(sourceContext, sourceIndex);
    }
    ClearMouseItemSource();
    additionalThrowVelocity = 0;
}

void PutDown(const Target& target) {
    Item& carried = Main::mouseItem();
    Item& item = target.item();
    const bool dragged = !Main::mouseItemSource().empty() && Main::mouseItemSourceIndex() >= 0 && IsDragging();
    // Emptying the trash slot first means that the swap hands back nothing: what was trashed
    // before is gone, and the cursor ends up empty.
    if (target.context == Context::TrashItem) {
        item = {};
    }

    // From here on `item` is what was carried and `carried` is what lay in the slot. The
    // announcement, the merge and the cleanup below all depend on that.
    std::swap(item, carried);
    Announce(item, Context::MouseItem, target.context);
    MergeIntoSlot(item);
    DropIfSpent(carried);

    const int home = Main::mouseItemSourceIndex();
    // The index `home` belongs to `target.inv` only when both contexts are the inventory, so those
    // tests must come before At. Example: A is lifted from slot 3 and put on B in slot 7. B is now
    // in the hand, slot 3 is empty, and 3 stays the source, so B's home is the place A left.
    const bool swapsInPack = target.context == Context::InventoryItem &&
                             Main::mouseItemSourceContext() == Context::InventoryItem && home >= 0 &&
                             At(target.inv, home).IsAir();
    if (dragged) {
        CompleteDrag();
    } else if (!swapsInPack) {
        // Else the place that the first thing has left is kept for the second.
        RememberAsSource(target);
    }
    GUIInstance::Active->GUIMouseItem->DisableDrag();
}

// An empty hand lifts the item and starts a drag; a full one puts down, swaps or merges through
// PutDown.
void MovePlainly(const Target& target) {
    Item& carried = Main::mouseItem();
    Item& item = target.item();
    if (carried.IsAir()) {
        std::swap(item, carried);
        RememberAsSource(target);
        BeginDrag();
    } else {
        PutDown(target);
    }

    NotifyAchievements(target);
    DropIfSpent(item);
    // When both are empty the click landed on an empty slot with an empty hand, so there is no
    // sound and no new search for recipes.
    if (!carried.IsAir() || !item.IsAir()) {
        Recipe::FindRecipes();
        SoundEngine::PlaySound(SoundID::Grab);
    }
    // Also forgets the source that was recorded a moment ago if the hand turned out to hold
    // nothing.
    if (carried.IsAir()) {
        EmptyTheCursor();
    }
    SyncSlot(target.context, target.slot);
}

/// Returns what an equipment slot has no use for to where it came from.
void PutBack(int keepStack) {
    Item& carried = Main::mouseItem();
    Player& player = Main::LocalPlayer();
    const int context = Main::mouseItemSourceContext();
    const std::span<Item> source = SourceOfCursorItem(player);
    Chest* container = OpenContainerOf(player);
    // The remembered slot comes first. Without one, an item from a container goes to any place in
    // the open container, and the rest goes to the inventory. The index -1 tells PlaceItem that no
    // slot is preferred.
    if (!source.empty() && context != Context::TrashItem) {
        PlaceItem(source, carried, context, Main::mouseItemSourceIndex(), keepStack);
    } else if (Main::mouseItemSource().empty() && container != nullptr && IsContainer(context)) {
        PlaceItem(container->item, carried, context, -1, keepStack);
    } else {
        PlaceItem(player.inventory, carried, Context::InventoryItem, -1, keepStack);
    }
}

/// `slotIsClosed`: the slot can be emptied, but nothing may be swapped back into it.
void TakeOff(const Target& target, bool slotIsClosed) {
    Main::mouseItem() = std::exchange(target.item(), {});
    if (slotIsClosed) {
        // With an empty source span PutDown does not count the move as a drag, so CompleteDrag
        // cannot put another item into the closed slot.
        Main::mouseItemSource() = {};
    } else {
        RememberAsSource(target);
    }
    Recipe::FindRecipes();
    SoundEngine::PlaySound(SoundID::Grab);
    BeginDrag();
}

/// Wears one of the carried items. What was worn stays on the cursor unless `returnWorn` is set.
void PutOn(const Target& target, bool returnWorn) {
    Item& item = target.item();
    // Must be read before the swap, after which the slot holds the new piece.
    const bool wasEmpty = item.IsAir();
    // Leaves a single piece in the hand before the swap. Of 5 carried dyes, 4 go back and 1 is
    // worn; with a stack of 1, PlaceItem returns at once.
    PutBack(1);
    std::swap(item, Main::mouseItem());

    if (wasEmpty) {
        EmptyTheCursor();
        Recipe::FindRecipes();
    } else if (returnWorn) {
        // Sends the old piece home whole. This has to happen before EmptyTheCursor, which forgets
        // where home is.
        PutBack(0);
        EmptyTheCursor();
    }
    item.favorited = false;
    SoundEngine::PlaySound(SoundID::Grab);
    NotifyAchievements(target);
}

bool ExtraAccessorySlotIsClosed() {
    return Main::LocalPlayer().extraAccessorySlotsUse == 0;
}

void MoveEquipment(const Target& target) {
    const Item& carried = Main::mouseItem();
    const Item& item = target.item();
    if (carried.IsAir()) {
        // Accessories and their vanity versions are indexed in one array, the latter kVanityOffset
        // further on, so the extra slot has two indexes.
        const bool extraSlot =
            (target.context == Context::EquipAccessory && target.slot == kExtraAccessorySlot) ||
            (target.context == Context::EquipAccessoryVanity && target.slot == kExtraAccessorySlot + kVanityOffset);
        if (!item.IsAir()) {
            TakeOff(target, extraSlot && ExtraAccessorySlotIsClosed());
        }
    } else if (item.IsAir() || carried.IsNotTheSameAs(item)) {
        // In a drag the old piece goes straight back; after separate clicks it stays in the hand.
        // Carrying the same item as the one worn changes nothing.
        PutOn(target, IsDragging());
    }
    SyncSlot(target.context, target.slot);
}

void MoveDye(const Target& target) {
    const Item& carried = Main::mouseItem();
    const Item& item = target.item();
    if (carried.IsAir()) {
        if (!item.IsAir()) {
            TakeOff(target, target.slot == kExtraAccessorySlot && ExtraAccessorySlotIsClosed());
        }
    } else if (carried.dye > 0 && (item.IsAir() || carried.type != item.type)) {
        // Unlike other equipment, a replaced dye is returned whether or not this is a drag. A
        // carried item that is no dye, or a dye of the type already worn, is ignored.
        PutOn(target, true);
    }
    SyncSlot(target.context, target.slot);
}

void SellCarriedItem(const Target& target) {
    Item& carried = Main::mouseItem();
    const bool sold = Main::LocalPlayer().SellItem(carried);
    // An item without value is handed over unpaid. One that has a value but was refused stays on
    // the cursor.
    if (sold || carried.value == 0) {
        // The shop must get the item before the next line wipes it.
        Main::shop()[Main::npcShop()].AddItemToShop(carried);
        carried = {};
        ClearMouseItemSource();
        Announce(target.item(), Context::MouseItem, Context::ShopItem);
        SoundEngine::PlaySound(sold ? SoundID::Coins : SoundID::Grab);
    }
    Recipe::FindRecipes();
    // The button is still down, and must not buy the item straight back.
    Main::stackSplit() = 9999;
}

void TakeDuplicate(const Item& entry) {
    Item& carried = Main::mouseItem();
    SoundEngine::PlaySound(SoundID::Grab);
    // The item is built anew from its id, so the menu's entry stays as it is. It has no source,
    // since there is no slot to return it to.
    carried.netDefaults(entry.netID);
    carried.stack = carried.maxStack;
    carried.OnCreated(JourneyDuplicationItemCreationContext());
    ClearMouseItemSource();
    BeginDrag();
    Announce(entry, Context::CreativeInfinite, Context::MouseItem);
}

/// Tops up stacks of the same item, then takes the first free slot: from the end of the inventory, from the start of a
/// chest.
void SpreadOver(std::span<Item> inv, Item& moving, int context) {
    const bool backwards = context == Context::InventoryItem;
    // In the inventory the search is limited to the first InventoryItemSlotsCount slots, even if
    // the span is longer.
    const int count = Min(static_cast<int>(inv.size()), backwards ? Main::InventoryItemSlotsCount : Chest::maxItems);
    int freeSlot = -1;
    for (int step = 0; step < count && !moving.IsAir(); step++) {
        const int slot = backwards ? count - 1 - step : step;
        if (inv[slot].IsAir()) {
            // The first free slot is only noted, and the pass goes on, so that matching stacks are
            // filled before a new one is started. Going backwards over 50 slots with 49 empty and
            // a part stack in 10, the item tops up 10 first and the remainder lands in 49.
            freeSlot = freeSlot < 0 ? slot : freeSlot;
        } else if (inv[slot].type == moving.type && MoveStack(moving, inv[slot]) > 0) {
            UpdateChestOnServer(context, slot);
        }
    }
    if (!moving.IsAir() && freeSlot >= 0) {
        inv[freeSlot] = std::exchange(moving, {});
        UpdateChestOnServer(context, freeSlot);
    }
}

void Throw(const Item& leftover) {
    // ThrowItem is given no item and works on the cursor, so the leftover is put there for the
    // length of the call. The guards then bring back what was carried and where it came from.
    const ScopedValue<Item> carried(Main::mouseItem(), leftover);
    const ScopedValue source(Main::mouseItemSource(), Main::mouseItemSource());
    const ScopedValue sourceIndex(Main::mouseItemSourceIndex(), Main::mouseItemSourceIndex());
    // The old value is passed on: leftovers thrown one after another get 0, 1, 2 and so on until
    // the cursor is emptied or a drag ends.
    GUIInstance::Active->GUIPageOptions->ThrowItem(additionalThrowVelocity++);
}

} // namespace

// Buys a single piece onto the cursor and returns false, with nothing added, if the player cannot
// pay. The caller must make sure that the cursor is empty or holds the same item with room for one
// more.
bool BuyOne(Item& offer, bool firstOfFrame) {
    Player& player = Main::LocalPlayer();
    Item& carried = Main::mouseItem();
    int64_t sellingPrice = 0;
    int64_t buyingPrice = 0;
    player.GetItemExpectedPrice(offer, sellingPrice, buyingPrice);
    if (!player.BuyItem(buyingPrice, offer.shopSpecialCurrency)) {
        return false;
    }

    if (firstOfFrame) {
        SoundEngine::PlaySound(offer.value == 0 ? SoundID::Grab : SoundID::Coins);
    }
    if (carried.IsAir()) {
        carried.netDefaults(offer.netID);
        if (offer.prefix != 0) {
            carried.Prefix(offer.prefix);
        }
        // The stack starts at 0 because the shared increment below makes it 1.
        carried.stack = 0;
    }
    // Offers with limited stock are not recorded for selling back. This must come before the offer
    // can be wiped below.
    if (!offer.buyOnce) {
        Main::shopSellbackHelper().Add(offer);
    }

    carried.stack++;
    RefreshStackSplitCooldown();
    // An offer of 3 pieces turns to air with the third purchase, which also ends the loop in
    // HandleShopSlot.
    if (offer.buyOnce && --offer.stack <= 0) {
        offer = {};
    }
    Announce(carried, Context::ShopItem, Context::MouseItem);
    return true;
}

void Handle(std::span<Item> inv, int context, int slot) {
    // The hint goes first because the click handling reads the cursor override it sets. MouseHover
    // goes last and so sees the slot as the clicks have left it.
    OverrideHover(inv, context, slot);
    LeftClick(inv, context, slot);
    RightClick(inv, context, slot);
    if (Main::mouseLeft() && Main::mouseLeftRelease()) {
        Recipe::FindRecipes();
    }
    MouseHover(inv, context, slot);
}

void Handle(Item& inv, int context) {
    Handle({&inv, 1}, context, 0);
    Recipe::FindRecipes();
}

void LeftClick(std::span<Item> inv, int context, int slot) {
    const Target target{inv, context, slot};
    if (KeyboardMode()) {
        // Modifier clicks come before plain ones, and each that applies uses up the click;
        // otherwise the same press would also lift the item.
        if (OverrideLeftClick(inv, context, slot)) {
            return;
        }
        target.item().newAndShiny = false;
        if (LeftClick_SellOrTrash(inv, context, slot)) {
            return;
        }
    }

    switch (PickItemMovementAction(inv, context, slot, Main::mouseItem())) {
    case MoveAction::Plain:
        MovePlainly(target);
        break;
    case MoveAction::Equip:
        MoveEquipment(target);
        break;
    case MoveAction::Dye:
        MoveDye(target);
        break;
    case MoveAction::Buy:
        HandleShopSlot(inv, slot, false, true);
        break;
    case MoveAction::Sell:
        SellCarriedItem(target);
        break;
    case MoveAction::Duplicate:
        TakeDuplicate(target.item());
        break;
    default:
        break;
    }
    // Clears the mark wherever the context cannot hold one. The early returns above skip this
    // step.
    target.item().favorited &= canFavoriteAt(context) || context == Context::PrefixItem;
}

void LeftClick(Item& inv, int context) {
    LeftClick({&inv, 1}, context, 0);
}

void PlaceItem(std::span<Item> inv, Item& item, int context, int slot, int keepStack) {
    // Also covers an empty stack: 0 kept of 0 leaves nothing to move.
    if (keepStack >= item.stack) {
        return;
    }

    Item moving = item;
    moving.favorited = false;
    moving.newAndShiny = false;
    // Splits the stack: of 5 with keepStack 1, 4 move and 1 stays. With keepStack 0 the original
    // is reset to air.
    moving.stack -= keepStack;
    item.stack = keepStack;
    DropIfSpent(item);
    if (context == Context::TrashItem) {
        context = Context::InventoryItem;
    }

    // The preferred slot is tried first. If it holds another type it is left alone, and the items
    // move on to the search below.
    if (slot >= 0 && slot < std::ssize(inv)) {
        if (inv[slot].IsAir()) {
            inv[slot] = std::exchange(moving, {});
        } else if (inv[slot].type == moving.type) {
            MoveStack(moving, inv[slot]);
        }
        SyncSlot(context, slot);
    }
    // Equipment and other special slots are not searched for room; what does not fit the preferred
    // slot there is thrown.
    if (context == Context::InventoryItem || IsContainer(context)) {
        SpreadOver(inv, moving, context);
    }
    if (!moving.IsAir()) {
        Throw(moving);
    }
}

void HandleShopSlot(std::span<Item> inv, int slot, bool rightClickIsValid, bool leftClickIsValid) {
    Item& offer = At(inv, slot);
    const Item& carried = Main::mouseItem();
    const bool pressed = (Main::mouseRight() && rightClickIsValid) || (Main::mouseLeft() && leftClickIsValid);
    // While stackSplit is above 1 a held button buys nothing, which paces repeated purchases. A
    // different item on the cursor blocks buying too.
    if (Main::cursorOverride() == CursorHint::ChatLink || !pressed || Main::stackSplit() > 1 ||
        !(carried.IsAir() || carried.IsTheSameAs(offer))) {
        return;
    }

    // Buys up to splitsInFrame pieces in one frame. `carried` refers to the live cursor, so each
    // round sees the stack grown by the last; only the first round may make a sound.
    for (int step = 0; step < Main::splitsInFrame && !offer.IsAir(); step++) {
        if (carried.IsAir() || carried.stack < carried.maxStack) {
            BuyOne(offer, step == 0);
        }
    }
}

bool IsMouseItem(std::span<const Item> inv, int slot) {
    // Compares the address of the slots, not their contents, so an equal item in another chest
    // does not match.
    return !Main::mouseItem().IsAir() && Main::mouseItemSource().data() == inv.data() &&
           Main::mouseItemSourceIndex() == slot;
}

} // namespace sod::ItemSlot
