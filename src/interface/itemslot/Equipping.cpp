// Putting an item on without dragging it to its slot.
#include "interface/itemslot/SlotRules.h"

#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"

namespace sod::ItemSlot {
namespace {

/// The dye slot that is replaced next when all are full.
int dyeSlotCount = 0;
/// The accessory that is replaced next, counted from the first accessory slot.
int accSlotToSwapTo = 0;

struct MiscSlot {
    bool (*takes)(const Item&);
    /// In `Player::miscEquips`.
    int index;
    /// The context that the achievements hear of, if they care.
    std::optional<int> reportedAs;
};

// `SwapEquip` takes the first row that accepts the item, so the order decides when an item fits
// more than one.
constexpr MiscSlot kMiscSlots[] = {
    {IsGrapplingHook, 4, Context::EquipGrapple},
    {IsRiddenMount, 3, Context::EquipMount},
    {IsMinecart, 2, std::nullopt},
    {IsLightPet, 1, std::nullopt},
    {IsVanityPet, 0, std::nullopt},
};

bool AreBothWings(const Item& one, const Item& other) {
    return one.wingSlot > 0 && other.wingSlot > 0;
}

// The caller has to store the returned item, or what was worn before is lost.
[[nodiscard]] Item Wear(Item& slot, const Item& item, bool& success) {
    Item takenOff = std::exchange(slot, item);
    SoundEngine::PlaySound(SoundID::Grab);
    Recipe::FindRecipes();
    success = true;
    return takenOff;
}

/// The slot of a twin or of other wings, else the first free one, else the first. -1 when the twin is worn as vanity.
int ChooseAccessorySlot(const Player& player, const Item& item) {
    int lastUsable = kFirstAccessorySlot;
    // Runs downwards, so the lowest free slot is the last one written and wins.
    for (int slot = kVanityOffset - 1; slot >= kFirstAccessorySlot; slot--) {
        if (!player.IsItemSlotUnlockedAndUsable(slot)) {
            continue;
        }
        lastUsable = Max(lastUsable, slot);
        if (player.armor[slot].type == ItemID::None) {
            accSlotToSwapTo = slot - kFirstAccessorySlot;
        }
    }

    int twin = -1;
    // Runs over the vanity slots as well and overrides a free slot found above, so that a second
    // copy or a second pair of wings replaces the first.
    for (int slot = 0; slot < player.armor.Length(); slot++) {
        twin = item.IsTheSameAs(player.armor[slot]) ? slot : twin;
        if (twin == slot || (slot < kVanityOffset && AreBothWings(item, player.armor[slot]))) {
            accSlotToSwapTo = slot - kFirstAccessorySlot;
        }
    }

    // Reset even on a refusal, or the next accessory would be refused for this one's sake.
    const int index = std::exchange(accSlotToSwapTo, 0);
    if (index > lastUsable) {
        return -1;
    }
    // The twin goes before other wings, even if those were found later and set the index.
    if (twin >= 0) {
        return twin;
    }
    return index < 0 ? lastUsable : index + kFirstAccessorySlot;
}

} // namespace

// Puts on the item in the given slot and leaves there what was worn before. A dye is tried first,
// then the miscellaneous equipment, and the rest goes to `ArmorSwap`. The result tells whether
// something was put on.
bool SwapEquip(std::span<Item> inv, int context, int slot) {
    Player& player = Main::LocalPlayer();
    Item& item = At(inv, slot);
    if (item.IsAir() || isEquipLocked(item.type)) {
        return false;
    }

    // Copied because `item` soon holds what was taken off, while the report below needs the item
    // that was put on.
    const Item equipped = item;
    const auto misc = std::ranges::find_if(kMiscSlots, [&](const MiscSlot& kind) { return kind.takes(item); });
    bool success = false;
    int page = kArmorPage;
    std::optional<int> reportedAs;
    if (item.dye > 0) {
        // On a refusal the helpers hand back the item itself, so this assignment then changes
        // nothing.
        item = DyeSwap(item, success);
        reportedAs = Context::EquipDye;
    } else if (misc != std::end(kMiscSlots)) {
        item = EquipSwap(item, player.miscEquips, misc->index, success);
        page = kMiscPage;
        reportedAs = misc->reportedAs;
    } else {
        item = ArmorSwap(item, success);
        reportedAs = equipped.accessory ? Context::EquipAccessory
                     : equipped.vanity  ? Context::EquipArmorVanity
                                        : Context::EquipArmor;
    }

    // The page is switched only after a success, so a refused item doesn't move the player's view.
    if (success) {
        Main::EquipPageSelected = page;
        if (reportedAs) {
            AchievementsHelper::HandleOnEquip(player, equipped, *reportedAs);
        }
    }
    // `Wear` has done this too, but before the item taken off was back in the inventory.
    Recipe::FindRecipes();
    if (context == Context::ChestItem) {
        SyncSlot(context, slot);
    }
    return success;
}

// The item is treated as a list of one, so the slot is 0 in whatever follows, `SyncSlot` included.
bool SwapEquip(Item& inv, int context) {
    return SwapEquip({&inv, 1}, context, 0);
}

Item DyeSwap(Item item, bool& success) {
    success = false;
    if (item.dye == 0) {
        return item;
    }

    auto& dyes = Main::LocalPlayer().dye;
    // A free slot also moves the counter, so later replacements go on from there.
    if (const auto free = std::ranges::find(dyes, ItemID::None, &Item::type); free != dyes.end()) {
        dyeSlotCount = static_cast<int>(free - dyes.begin());
    }
    // The counter is raised after use and may equal the length. With three slots, all full, the
    // replaced ones are 0, 1, 2 and then 0 again.
    dyeSlotCount %= dyes.Length();
    return Wear(dyes[dyeSlotCount++], item, success);
}

// Replaces whatever is in the slot without asking whether the item fits; the caller has to have
// checked that. The favourite mark is removed from the worn copy only.
Item EquipSwap(Item item, std::span<Item> inv, int slot, bool& success) {
    item.favorited = false;
    return Wear(At(inv, slot), item, success);
}

// A refusal returns the item unchanged with `success` false, so the result can be stored in either
// case.
Item ArmorSwap(Item item, bool& success) {
    success = false;
    if (item.stack < 1 || !(IsArmor(item) || item.accessory)) {
        return item;
    }

    Player& player = Main::LocalPlayer();
    int slot = item.vanity && !item.accessory ? kVanityOffset : 0;
    if (IsArmor(item)) {
        // Head, body and legs are 0, 1 and 2, counted from the vanity offset for vanity armor: a
        // vanity body piece goes to `kVanityOffset + 1`.
        slot += item.headSlot >= 0 ? 0 : item.bodySlot >= 0 ? 1 : 2;
    } else {
        slot = ChooseAccessorySlot(player, item);
    }
    if (slot < 0) {
        return item;
    }
    return EquipSwap(item, player.armor, slot, success);
}

// `slot` is the vanity one and must be at least `kVanityOffset`, as its functional partner lies
// that far before it. Either of the two may be empty, but not both.
bool SwapVanityEquip(std::span<Item> inv, int context, int slot, Player& player) {
    Item& vanity = At(inv, slot);
    Item& functional = At(inv, slot - kVanityOffset);
    if (Main::npcShop() > 0 || (vanity.IsAir() && functional.IsAir())) {
        return false;
    }

    if (context == Context::EquipAccessoryVanity) {
        // The functional item is about to move to the vanity side, so it has to be allowed there.
        if (!functional.FitsAccessoryVanitySlot() && !functional.IsAir()) {
            return false;
        }
        for (int other = kFirstAccessorySlot; other < kVanityOffset; other++) {
            // Wings that come from vanity must not join others that are in use. The partner
            // doesn't count, since it leaves its slot in the same swap.
            if (&inv[other] != &functional && AreBothWings(vanity, inv[other])) {
                return false;
            }
        }
    }

    std::swap(vanity, functional);
    SoundEngine::PlaySound(SoundID::Grab);
    Recipe::FindRecipes();
    // After the swap, `vanity` refers to the item that was functional before. Nothing is reported
    // if that slot was empty.
    if (vanity.stack > 0) {
        AchievementsHelper::HandleOnEquip(player, vanity, context);
    }
    return true;
}

// True means that the item must not go into the slot.
bool AccCheck(std::span<const Item> itemCollection, const Item& item, int slot) {
    const int count = static_cast<int>(itemCollection.size());
    // A twin or other wings in the target slot itself are no obstacle, as the item would take
    // their place.
    if (slot >= 0 && slot < count &&
        (itemCollection[slot].IsTheSameAs(item) || AreBothWings(itemCollection[slot], item))) {
        return false;
    }

    for (int other = 0; other < count; other++) {
        const Item& worn = itemCollection[other];
        // A twin counts wherever it is worn, but wings clash only if both pairs would be in
        // functional slots. A negative slot skips the test above and counts as functional here.
        if (worn.IsTheSameAs(item) || (slot < kVanityOffset && other < kVanityOffset && AreBothWings(item, worn))) {
            return true;
        }
    }
    return false;
}

bool Equippable(std::span<const Item> inv, int context, int slot) {
    return Equippable(inv[CheckIndex(slot, static_cast<int>(inv.size()))], context);
}

// Only the item's own kind matters; the context has no influence.
bool Equippable(const Item& inv, int /*context*/) {
    return inv.dye > 0 || IsMiscEquipment(inv) || IsArmor(inv) || inv.accessory;
}

bool IsMiscEquipment(const Item& item) {
    return std::ranges::any_of(kMiscSlots, [&](const MiscSlot& kind) { return kind.takes(item); });
}

} // namespace sod::ItemSlot
