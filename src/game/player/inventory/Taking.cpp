// The one road by which items enter an inventory.

#include "game/player/inventory/Taking.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/PerUser.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/items/LucyAxeMessage.h"
#include "game/items/PopupText.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/LocalOwner.h"
#include "game/player/equipment/Benefits.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/dropped/Reservation.h"

namespace sod {
namespace {

constexpr int kNoSlot = -1;

bool IsUsable(const Item& item) {
    return !item.IsACoin() && item.useStyle != 0;
}

/// Only coins may lie in the coin slots.
int MainSlotsFor(const Item& item) {
    return item.IsACoin() ? kFirstAmmoSlot : kFirstCoinSlot;
}

bool IsDuplicateOfUnique(const Player& player, const Item& item) {
    return item.uniqueStack && player.HasItem(item.type);
}

std::span<const Item> AmmoSlots(const Player& player) {
    return CarriedItems(player).subspan(kFirstAmmoSlot);
}

bool AnySlotAccepts(std::span<const Item> slots, const Item& item, bool (*accepts)(const Item&, const Item&)) {
    return std::ranges::any_of(slots, [&](const Item& slot) { return accepts(slot, item); });
}

/// Also while something else is in hand for a moment, after which the player has the chosen thing there again.
bool IsChosen(const Player& player, int slot) {
    return IsAnyOf(slot, {player.selectedItem, player.nonTorch, player.changeItem}) ||
           (player.selectedItem == kCursorSlot && slot == player.lastHotbarItem);
}

/// By user: for how long nothing may get into their empty hand.
PerUser<int> ticksOfWork;

/// What others throw flies into the pack, too. It takes no place in hand, where the next click would use it, nor does
/// anything while the player is at work. Nor is that place taken which something is just being dragged out of, since it
/// may have to go back there.
bool IsInUse(const Player& player, int slot, int droppedItem) {
    const bool isLeft = IsLocalPlayer(player) && !Main::mouseItem().IsAir() && Main::mouseItemSourceIndex() == slot &&
                        Main::mouseItemSource().data() == player.inventory.data();
    const bool isSurprise = IsByOthersDoing(droppedItem, player) || (IsLocalPlayer(player) && ticksOfWork.Mine() > 0);
    return isLeft || (isSurprise && IsChosen(player, slot));
}

/// Tools go to the hotbar and favourites to the front; everything else fills the inventory from its end.
int ChooseEmptySlot(const Player& player, const Item& item, int droppedItem) {
    int chosen = kNoSlot;
    for (int slot = 0; slot < MainSlotsFor(item); slot++) {
        if (player.inventory[slot].type != ItemID::None || IsKeptFree(PlayerItemSlotID::Inventory0 + slot) ||
            (droppedItem != kNoSlot && IsInUse(player, slot, droppedItem))) {
            continue;
        }
        if (item.favorited || (slot < kHotbarSlots && IsUsable(item))) {
            return slot;
        }
        chosen = slot;
    }
    return chosen;
}

/// One item on its way into a player's slots. It is air once all of it has found a place.
class Intake {
public:
    Intake(Player& player, int plr, Item& item, GetItemSettings settings, bool isOthersDeed = false)
        : _player(player), _plr(plr), _item(item), _settings(settings), _isOthersDeed(isOthersDeed) {}

    void FillAmmoSlots() {
        for (int slot = kFirstAmmoSlot; slot < kCursorSlot && !_item.IsAir(); slot++) {
            if (CanStackOnto(_player.inventory[slot], _item)) {
                PlaySound(SoundID::Grab);
                ShowText(PopupTextContext::RegularItemPickup, Min(_item.stack, RoomIn(_player.inventory[slot])), false);
                MoveStack(_item, _player.inventory[slot]);
                if (Settle(slot)) {
                    slot = kFirstAmmoSlot - 1;
                }
            }
        }
        for (int slot = kFirstAmmoSlot; slot < kCursorSlot && !_item.IsAir() && _item.CanFillEmptyAmmoSlot(); slot++) {
            if (_player.inventory[slot].type == ItemID::None) {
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

    void FillOccupiedVaultSlot(Item& slot) {
        if (CanStackOnto(slot, _item)) {
            StackOnto(slot, PopupTextContext::ItemPickupToVoidContainer);
            _settings.HandlePostAction(slot);
        }
    }

    /// Coins try the coin slots first, and look again whenever a full stack has turned into a bigger coin.
    void FillOccupiedSlots() {
        const int start = kFirstCoinSlot - MainSlotsFor(_item);
        for (int index = start; index < kFirstCoinSlot && !_item.IsAir(); index++) {
            const int slot = index < 0 ? index + kFirstAmmoSlot : index;
            if (FillOccupiedSlot(slot)) {
                index = start - 1;
            }
        }
    }

    void FillEmptyInventorySlot(bool disableMerge, int droppedItem) {
        const int slot = ChooseEmptySlot(_player, _item, droppedItem);
        if (slot == kNoSlot) {
            return;
        }
        const bool isLucy = _item.type == ItemID::LucyTheAxe;
        Announce(PopupTextContext::RegularItemPickup, _item.stack);
        StoreIn(_player.inventory[slot]);
        if (isLucy && _plr == Main::myPlayer()) {
            LucyAxeMessage::Create(LucyAxeMessage::MessageSource::PickedUp, _player.Top(), {0, -7});
        }
        Settle(slot, !disableMerge);
    }

    /// Coins are not converted in the vault.
    void FillVoidVault() {
        auto& vault = _player.bank4.item;
        for (Item& slot : vault) {
            FillOccupiedVaultSlot(slot);
        }
        const auto empty = std::ranges::find_if(vault, [&vault](const Item& slot) {
            return slot.type == ItemID::None && !IsKeptFree(PlayerItemSlotID::Bank4_0 + ToInt(&slot - vault.begin()));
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

    void Announce(PopupTextContext context, int count) const {
        PlaySound(_item.IsACoin() ? SoundID::CoinPickup : SoundID::Grab);
        ShowText(context, count, _settings.LongText);
        if (!_isOthersDeed) {
            AchievementsHelper::NotifyItemPickup(_player, _item);
        }
    }

    void StackOnto(Item& slot, PopupTextContext context) {
        Announce(context, Min(_item.stack, RoomIn(slot)));
        MoveStack(_item, slot);
    }

    void StoreIn(Item& slot) {
        _item.shimmered = false;
        slot = std::exchange(_item, {});
    }

    void RefreshRecipes() const {
        if (_plr == Main::myPlayer()) {
            Recipe::FindRecipes();
        }
    }

    /// What follows once an inventory slot has received items. True when coins were converted.
    bool Settle(int slot, bool convertCoins = true) {
        const bool converted = convertCoins && _player.DoCoins(slot);
        RefreshRecipes();
        _settings.HandlePostAction(_player.inventory[slot]);
        return converted;
    }

    Player& _player;
    int _plr;
    Item& _item;
    GetItemSettings _settings;
    bool _isOthersDeed;
};

/// What is done to all that somebody builds by what they merely carry.
struct Finish {
    explicit Finish(Player& player)
        : paint(player.autoPaint ? TypeOf(player.FindPaintOrCoating()) : ItemID::None),
          hasActuators(player.autoActuator && player.HasItem(ItemID::Actuator)) {}

    /// Whoever wants another has to switch it on.
    void Keep(Player& player) const {
        const Finish now(player);
        using Toggles = Player::BuilderAccToggleIDs;
        int& autoPaint = player.builderAccStatus[Toggles::AutoPaint];
        int& autoActuate = player.builderAccStatus[Toggles::AutoActuate];
        autoPaint = now.paint != paint ? 1 : autoPaint;
        autoActuate = now.hasActuators != hasActuators ? 1 : autoActuate;
    }

    static int TypeOf(const Item* can) { return can != nullptr ? can->type : ItemID::None; }

    int paint;
    bool hasActuators;
};

/// `droppedItem`: the slot in which it lies in the world, if it does.
Item Take(Player& player, int plr, Item newItem, GetItemSettings settings, bool disableMerge, int droppedItem) {
    if (newItem.IsAir()) {
        return {};
    }
    if (newItem.noGrabDelay > 0 || IsDuplicateOfUnique(player, newItem)) {
        return newItem;
    }
    // From the ground or out of a chest.
    if (settings.CanGoIntoVoidVault) {
        newItem = AsTakenUp(newItem);
    }
    Intake intake(player, plr, newItem, settings, droppedItem != kNoSlot && IsByOthersDoing(droppedItem, player));
    if (newItem.FitsAmmoSlot()) {
        intake.FillAmmoSlots();
    }
    if (!disableMerge) {
        intake.FillOccupiedSlots();
    }
    if (!newItem.IsAir()) {
        intake.FillEmptyInventorySlot(disableMerge, droppedItem);
    }
    if (!newItem.IsAir() && settings.CanGoIntoVoidVault && player.IsVoidVaultEnabled() && CanVoidVaultAccept(newItem)) {
        intake.FillVoidVault();
    }
    return newItem;
}

} // namespace

Item Player::GetItem(int plr, Item newItem, GetItemSettings settings, bool disableMerge) {
    return Take(*this, plr, std::move(newItem), settings, disableMerge, kNoSlot);
}

Item TakeFromGround(Player& player, int droppedItem) {
    const bool isOthersDeed = IsByOthersDoing(droppedItem, player);
    const Finish before(player);
    const int type = Main::item[droppedItem].type;
    Item rest =
        Take(player, player.whoAmI, Main::item[droppedItem], GetItemSettings::PickupItemFromWorld, false, droppedItem);
    if (isOthersDeed) {
        RefreshCarriedAccessory(player, type);
        before.Keep(player);
    }
    return rest;
}

Item FillAmmo(Player& player, int plr, Item newItem, GetItemSettings settings) {
    Intake(player, plr, newItem, settings).FillAmmoSlots();
    return newItem;
}

bool GetItem_FillIntoOccupiedSlot(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i) {
    Intake(player, plr, returnItem, settings).FillOccupiedSlot(i);
    return returnItem.IsAir();
}

bool GetItem_FillIntoOccupiedSlot_VoidBag(Player& player, int plr, GetItemSettings settings, Item& returnItem, int i) {
    Intake(player, plr, returnItem, settings).FillOccupiedVaultSlot(player.bank4.item[i]);
    return returnItem.IsAir();
}

bool CanItemSlotAccept(const Item& theSlot, const Item& theItemToAccept) {
    return theSlot.type == ItemID::None || CanStackOnto(theSlot, theItemToAccept);
}

bool CanGoIntoAmmoOnPickup(const Item& theSlot, const Item& theItemToAccept) {
    return theSlot.type == ItemID::None ? theItemToAccept.CanFillEmptyAmmoSlot()
                                        : CanStackOnto(theSlot, theItemToAccept);
}

bool CanFillAmmo(const Player& player, const Item& newItem) {
    // More often wanted for crafting or building than for shooting.
    constexpr Array kMaterials{ItemID::Gel,           ItemID::FallenStar,     ItemID::Bone,         ItemID::SandBlock,
                               ItemID::EbonsandBlock, ItemID::PearlsandBlock, ItemID::CrimsandBlock};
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

namespace {

ItemSpaceStatus SpaceFor(const Player& player, const Item& item, int droppedItem) {
    if (ItemID::Sets::IsAPickup[item.type]) {
        return {.CanTakeItem = true};
    }
    if (IsDuplicateOfUnique(player, item)) {
        return {};
    }
    const std::span<const Item> slots = CarriedItems(player).first(MainSlotsFor(item));
    const bool isAmmo = item.ammo > 0 && !item.notAmmo;
    if (std::ranges::any_of(slots,
                            [&](const Item& slot) {
                                const bool isInUse =
                                    droppedItem != kNoSlot && IsInUse(player, ToInt(&slot - slots.data()), droppedItem);
                                return isInUse ? CanStackOnto(slot, item) : CanItemSlotAccept(slot, item);
                            }) ||
        AnySlotAccepts(AmmoSlots(player), item, isAmmo ? CanGoIntoAmmoOnPickup : CanStackOnto)) {
        return {.CanTakeItem = true};
    }
    const bool vaultHasRoom = ItemSpaceForCofveve(player, item);
    return {.CanTakeItem = vaultHasRoom, .ItemIsGoingToVoidVault = vaultHasRoom};
}

} // namespace

ItemSpaceStatus Player::ItemSpace(const Item& newItem) const {
    return SpaceFor(*this, newItem, kNoSlot);
}

ItemSpaceStatus SpaceForPickup(const Player& player, int droppedItem) {
    return SpaceFor(player, Main::item[droppedItem], droppedItem);
}

void WatchHand(const Player& player) {
    constexpr int kTicksToNotice = 60;
    ticksOfWork.Mine() = player.controlUseItem ? kTicksToNotice : Max(ticksOfWork.Mine() - 1, 0);
}

bool Player::CanStoreItem(int /*plr*/, const Item& newItem) const {
    if (newItem.noGrabDelay > 0 || IsDuplicateOfUnique(*this, newItem)) {
        return false;
    }
    const bool isAmmo = ((newItem.ammo > 0 || newItem.bait > 0) && !newItem.notAmmo) || newItem.type == ItemID::Wire;
    return (isAmmo && CanFillAmmo(*this, newItem)) ||
           AnySlotAccepts(CarriedItems(*this).first(MainSlotsFor(newItem)), newItem, CanItemSlotAccept);
}

bool Player::CanAcceptItemIntoInventory(const Item& item) const {
    return !preventAllItemPickups || ItemID::Sets::IgnoresEncumberingStone[item.type];
}

} // namespace sod
