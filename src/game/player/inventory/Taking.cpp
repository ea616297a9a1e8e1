// The one road by which items enter an inventory.

#include "game/player/inventory/Taking.h"

#include "content/ids/ItemSets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/items/LucyAxeMessage.h"
#include "game/items/PopupText.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/inventory/CursorItem.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

// Moves an item into a player's slots step by step and answers beforehand whether it would find
// room. Player::GetItem runs the steps in order: ammunition slots, stacks of the same item, one
// empty inventory slot, then the void vault. They share one Intake, which works on the caller's
// item by reference, so each step sees what the last one left, and air means the work is done. The
// queries at the end change nothing and rest on the same tests for vacancy and stacking.
constexpr int kNoSlot = -1;

// Coins are ruled out whatever their useStyle, so that ChooseEmptySlot does not put them in the
// hotbar.
bool IsUsable(const Item& item) {
    return !item.IsACoin() && item.useStyle != 0;
}

/// Only coins may lie in the coin slots.
int MainSlotsFor(const Item& item) {
    // The result is an exclusive end for a search from slot 0. It relies on the coin slots lying
    // directly after the main slots and directly before the ammunition slots.
    return item.IsACoin() ? kFirstAmmoSlot : kFirstCoinSlot;
}

bool IsDuplicateOfUnique(const Player& player, const Item& item) {
    return item.uniqueStack && player.HasItem(item.type);
}

std::span<const Item> AmmoSlots(const Player& player) {
    return CarriedItems(player).subspan(kFirstAmmoSlot);
}

// The rule is a plain function pointer, so callers can choose it at run time. It receives the slot
// first and the incoming item second. An empty span gives false.
bool AnySlotAccepts(std::span<const Item> slots, const Item& item, bool (*accepts)(const Item&, const Item&)) {
    return std::ranges::any_of(slots, [&](const Item& slot) { return accepts(slot, item); });
}

// An empty slot still counts as taken while the item on the cursor belongs there, since filling it
// would leave that item no place to return to.
bool IsVacant(const Item& slot) {
    return slot.type == ItemID::None && !IsHomeOfCursorItem(slot);
}

/// Tools go to the hotbar and favourites to the front; everything else fills the inventory from its end.
int ChooseEmptySlot(const Player& player, const Item& item) {
    int chosen = kNoSlot;
    for (int slot = 0; slot < MainSlotsFor(item); slot++) {
        // IsKeptFree takes numbers that span all of a player's storage, hence the offset from
        // Inventory0.
        if (!IsVacant(player.inventory[slot]) || IsKeptFree(PlayerItemSlotID::Inventory0 + slot)) {
            continue;
        }
        if (item.favorited || (slot < kHotbarSlots && IsUsable(item))) {
            return slot;
        }
        // Overwriting the choice leaves the last vacant slot. With a hotbar of ten and slots 3, 12
        // and 40 vacant, a usable tool returns at 3 and a block ends at 40. With 3 filled, the
        // tool ends at 40 too, while a favourite returns at 12.
        chosen = slot;
    }
    return chosen;
}

/// One item on its way into a player's slots. It is air once all of it has found a place.
class Intake {
public:
    // The player and the item are held by reference, so both must outlive this object, and the
    // caller's item shrinks as slots take from it.
    Intake(Player& player, int plr, Item& item, GetItemSettings settings)
        : _player(player), _plr(plr), _item(item), _settings(settings) {}

    // Two passes: existing stacks are topped up before a vacant slot is used, so that no second
    // stack starts while the first has room.
    void FillAmmoSlots() {
        for (int slot = kFirstAmmoSlot; slot < kCursorSlot && !_item.IsAir(); slot++) {
            if (CanStackOnto(_player.inventory[slot], _item)) {
                PlaySound(SoundID::Grab);
                // The count is worked out before MoveStack changes both stacks. With 80 arriving
                // and room for 30, the text says 30 and 50 go on to the next slot.
                ShowText(PopupTextContext::RegularItemPickup, Min(_item.stack, RoomIn(_player.inventory[slot])), false);
                MoveStack(_item, _player.inventory[slot]);
                if (Settle(slot)) {
                    // The loop's increment brings this back to the first ammunition slot.
                    slot = kFirstAmmoSlot - 1;
                }
            }
        }
        // StoreIn turns the item to air, so this pass fills one slot at most.
        for (int slot = kFirstAmmoSlot; slot < kCursorSlot && !_item.IsAir() && _item.CanFillEmptyAmmoSlot(); slot++) {
            if (IsVacant(_player.inventory[slot])) {
                ShowText(PopupTextContext::RegularItemPickup, _item.stack, false);
                StoreIn(_player.inventory[slot]);
                PlaySound(SoundID::Grab);
                Settle(slot);
            }
        }
    }

    /// True when that converted coins.
    bool FillOccupiedSlot(int slot) {
        if (!CanStackOnto(_player.inventory[slot], _item)) {
            return false;
        }
        StackOnto(_player.inventory[slot], PopupTextContext::RegularItemPickup);
        return Settle(slot);
    }

    // Unlike FillOccupiedSlot, this does not go through Settle, so it neither converts coins nor
    // refreshes recipes.
    void FillOccupiedVaultSlot(Item& slot) {
        if (CanStackOnto(slot, _item)) {
            StackOnto(slot, PopupTextContext::ItemPickupToVoidContainer);
            _settings.HandlePostAction(slot);
        }
    }

    /// Coins try the coin slots first, and look again whenever a full stack has turned into a bigger coin.
    void FillOccupiedSlots() {
        // Zero for ordinary items, and minus the number of coin slots for coins. If the coin slots
        // were 50 to 53, coins would start at -4, visit 50 to 53 through the negative indices and
        // then go on to 0 to 49.
        const int start = kFirstCoinSlot - MainSlotsFor(_item);
        for (int index = start; index < kFirstCoinSlot && !_item.IsAir(); index++) {
            const int slot = index < 0 ? index + kFirstAmmoSlot : index;
            if (FillOccupiedSlot(slot)) {
                index = start - 1;
            }
        }
    }

    void FillEmptyInventorySlot(bool disableMerge) {
        const int slot = ChooseEmptySlot(_player, _item);
        if (slot == kNoSlot) {
            return;
        }
        // Read before StoreIn, which leaves air behind.
        const bool isLucy = _item.type == ItemID::LucyTheAxe;
        Announce(PopupTextContext::RegularItemPickup, _item.stack);
        StoreIn(_player.inventory[slot]);
        if (isLucy && _plr == Main::myPlayer()) {
            LucyAxeMessage::Create(LucyAxeMessage::MessageSource::PickedUp, _player.Top(), {0, -7});
        }
        // With merging disabled, a full stack of coins stays as it is instead of becoming a bigger
        // coin.
        Settle(slot, !disableMerge);
    }

    /// Coins are not converted in the vault.
    void FillVoidVault() {
        auto& vault = _player.bank4.item;
        for (Item& slot : vault) {
            FillOccupiedVaultSlot(slot);
        }
        // The first vacant slot is taken here, while the inventory prefers its last. The index is
        // derived from the element's address because IsKeptFree needs the slot's number.
        const auto empty = std::ranges::find_if(vault, [&vault](const Item& slot) {
            return IsVacant(slot) && !IsKeptFree(PlayerItemSlotID::Bank4_0 + ToInt(&slot - vault.begin()));
        });
        if (!_item.IsAir() && empty != vault.end()) {
            Announce(PopupTextContext::ItemPickupToVoidContainer, _item.stack);
            StoreIn(*empty);
            RefreshRecipes();
            _settings.HandlePostAction(*empty);
        }
    }

private:
    void PlaySound(int sound) const {
        SoundEngine::PlaySound(sound, ToInt(_player.position.X), ToInt(_player.position.Y));
    }

    void ShowText(PopupTextContext context, int count, bool longText) const {
        if (!_settings.NoText) {
            PopupText::NewText(context, _item, count, false, longText);
        }
    }

    // Must run before the item is moved: the sound, the text and the achievement all read what is
    // arriving.
    void Announce(PopupTextContext context, int count) const {
        PlaySound(_item.IsACoin() ? SoundID::CoinPickup : SoundID::Grab);
        ShowText(context, count, _settings.LongText);
        AchievementsHelper::NotifyItemPickup(_player, _item);
    }

    void StackOnto(Item& slot, PopupTextContext context) {
        Announce(context, Min(_item.stack, RoomIn(slot)));
        MoveStack(_item, slot);
    }

    // Overwrites the slot, so it must be vacant. The exchange leaves a default item behind, which
    // is how later steps learn that nothing remains.
    void StoreIn(Item& slot) {
        // These marks belong to what lies in the world, and would keep others from it when it is thrown there again.
        _item.shimmered = false;
        _item.instanced = false;
        _item.keepTime = 0;
        slot = std::exchange(_item, {});
    }

    // Recipes are looked up for the local player alone, so other players' pickups do not trigger
    // the search.
    void RefreshRecipes() const {
        if (_plr == Main::myPlayer()) {
            Recipe::FindRecipes();
        }
    }

    /// What follows once an inventory slot has received items. True when coins were converted.
    bool Settle(int slot, bool convertCoins = true) {
        // Conversion comes first, so that the recipes and the post action see the slot as it ends
        // up, which may be a bigger coin or nothing.
        const bool converted = convertCoins && _player.DoCoins(slot);
        RefreshRecipes();
        _settings.HandlePostAction(_player.inventory[slot]);
        return converted;
    }

    Player& _player;
    int _plr;
    Item& _item;
    GetItemSettings _settings;
};

} // namespace

// The item is taken by value and the rest is returned, so air means that everything was placed.
// disableMerge skips the inventory's existing stacks and coin conversion, but the ammunition slots
// and the vault still top up theirs.
Item Player::GetItem(int plr, Item newItem, GetItemSettings settings, bool disableMerge) {
    if (newItem.IsAir()) {
        return {};
    }
    // A refused item comes back whole, before any slot is touched.
    if (newItem.noGrabDelay > 0 || IsDuplicateOfUnique(*this, newItem)) {
        return newItem;
    }
    Intake intake(*this, plr, newItem, settings);
    if (newItem.FitsAmmoSlot()) {
        intake.FillAmmoSlots();
    }
    if (!disableMerge) {
        intake.FillOccupiedSlots();
    }
    if (!newItem.IsAir()) {
        intake.FillEmptyInventorySlot(disableMerge);
    }
    // The vault is a last resort, reached with whatever the carried slots could not hold.
    if (!newItem.IsAir() && settings.CanGoIntoVoidVault && IsVoidVaultEnabled() && CanVoidVaultAccept(newItem)) {
        intake.FillVoidVault();
    }
    return newItem;
}

// Checks neither noGrabDelay nor uniqueness, which GetItem tests for itself.
Item FillAmmo(Player& player, int plr, Item newItem, GetItemSettings settings) {
    Intake(player, plr, newItem, settings).FillAmmoSlots();
    return newItem;
}

// A partial top-up gives false, although the slot has changed and returnItem has shrunk.
bool GetItem_FillIntoOccupiedSlot(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i) {
    Intake(player, plr, returnItem, settings).FillOccupiedSlot(i);
    return returnItem.IsAir();
}

bool GetItem_FillIntoOccupiedSlot_VoidBag(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i) {
    Intake(player, plr, returnItem, settings).FillOccupiedVaultSlot(player.bank4.item[i]);
    return returnItem.IsAir();
}

// Acceptance need not mean that the whole stack fits, since Intake carries the rest on to other
// slots.
bool CanItemSlotAccept(const Item& theSlot, const Item& theItemToAccept) {
    return IsVacant(theSlot) || CanStackOnto(theSlot, theItemToAccept);
}

// An empty slot asks more than a matching stack does: the item must be of a kind that may start a
// stack there.
bool CanGoIntoAmmoOnPickup(const Item& theSlot, const Item& theItemToAccept) {
    return theSlot.type == ItemID::None ? theItemToAccept.CanFillEmptyAmmoSlot() && IsVacant(theSlot)
                                        : CanStackOnto(theSlot, theItemToAccept);
}

bool CanFillAmmo(const Player& player, const Item& newItem) {
    // More often wanted for crafting or building than for shooting.
    constexpr Array kMaterials{ItemID::Gel,           ItemID::FallenStar,     ItemID::Bone,         ItemID::SandBlock,
                               ItemID::EbonsandBlock, ItemID::PearlsandBlock, ItemID::CrimsandBlock};
    // Such items may join a stack already lying in the ammunition slots but do not open a new one.
    const bool startsNoStack = newItem.bait > 0 || newItem.notAmmo || kMaterials.Contains(newItem.type);
    return AnySlotAccepts(AmmoSlots(player), newItem, startsNoStack ? CanStackOnto : CanItemSlotAccept);
}

bool CanVoidVaultAccept(const Item& item) {
    return !item.questItem && item.type != ItemID::SiegeEnergyCrystal;
}

bool ItemSpaceForCofveve(const Player& player, const Item& newItem) {
    return player.IsVoidVaultEnabled() && CanVoidVaultAccept(newItem) &&
           AnySlotAccepts(player.bank4.item, newItem, CanItemSlotAccept);
}

ItemSpaceStatus Player::ItemSpace(const Item& newItem) const {
    // Pickups are accepted before any slot is examined, so a full inventory does not stop them.
    if (ItemID::Sets::IsAPickup[newItem.type]) {
        return {.CanTakeItem = true};
    }
    if (IsDuplicateOfUnique(*this, newItem)) {
        return {};
    }
    const bool isAmmo = newItem.ammo > 0 && !newItem.notAmmo;
    if (AnySlotAccepts(CarriedItems(*this).first(MainSlotsFor(newItem)), newItem, CanItemSlotAccept) ||
        AnySlotAccepts(AmmoSlots(*this), newItem, isAmmo ? CanGoIntoAmmoOnPickup : CanStackOnto)) {
        return {.CanTakeItem = true};
    }
    // Asked once no carried slot accepts the item, so the vault flag is set for nothing that could
    // be carried.
    const bool vaultHasRoom = ItemSpaceForCofveve(*this, newItem);
    return {.CanTakeItem = vaultHasRoom, .ItemIsGoingToVoidVault = vaultHasRoom};
}

bool Player::CanStoreItem(int /*plr*/, const Item& newItem) const {
    if (newItem.noGrabDelay > 0 || IsDuplicateOfUnique(*this, newItem)) {
        return false;
    }
    // Bait counts here, though CanFillAmmo then lets it join existing stacks only. Wire counts
    // whatever its ammo and notAmmo values are.
    const bool isAmmo = ((newItem.ammo > 0 || newItem.bait > 0) && !newItem.notAmmo) || newItem.type == ItemID::Wire;
    return (isAmmo && CanFillAmmo(*this, newItem)) ||
           AnySlotAccepts(CarriedItems(*this).first(MainSlotsFor(newItem)), newItem, CanItemSlotAccept);
}

bool Player::CanAcceptItemIntoInventory(const Item& item) const {
    return !preventAllItemPickups || ItemID::Sets::IgnoresEncumberingStone[item.type];
}

} // namespace sod
