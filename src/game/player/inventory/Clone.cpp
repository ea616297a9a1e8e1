// Copies of a player: the one that a client compares with to find what to send, and those that previews draw.

#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/player/inventory/Loadouts.h"

namespace sod {
namespace {

template <int N>
void CloneItems(const Array<Item, N>& items, Array<Item, N>& clones) {
    for (int slot = 0; slot < N; slot++) {
        items[slot].clientClone(clones[slot]);
    }
}

} // namespace

Player& Player::clientClone(Player& clonePlayer) const {
    clonePlayer.zone1 = zone1;
    clonePlayer.zone2 = zone2;
    clonePlayer.zone3 = zone3;
    clonePlayer.zone4 = zone4;
    clonePlayer.zone5 = zone5;
    clonePlayer.voidVaultInfo = voidVaultInfo;
    clonePlayer.luck = luck;
    clonePlayer.extraAccessory = extraAccessory;
    clonePlayer.MinionRestTargetPoint = MinionRestTargetPoint;
    clonePlayer.MinionAttackTargetNPC = MinionAttackTargetNPC;
    clonePlayer.direction = direction;
    clonePlayer.selectedItem = selectedItem;
    clonePlayer.position.X = position.X;
    clonePlayer.controlUp = controlUp;
    clonePlayer.controlDown = controlDown;
    clonePlayer.controlLeft = controlLeft;
    clonePlayer.controlRight = controlRight;
    clonePlayer.controlJump = controlJump;
    clonePlayer.controlUseItem = controlUseItem;
    clonePlayer.statLife = statLife;
    clonePlayer.statLifeMax = statLifeMax;
    clonePlayer.statMana = statMana;
    clonePlayer.statManaMax = statManaMax;
    clonePlayer.tileEntityAnchor = tileEntityAnchor;
    clonePlayer.chest = chest;
    clonePlayer.talkNPC = talkNPC;
    clonePlayer.piggyBankProjTracker = piggyBankProjTracker;
    clonePlayer.voidLensChest = voidLensChest;
    clonePlayer.hideVisibleAccessory = hideVisibleAccessory;
    clonePlayer.hideMisc = hideMisc;
    clonePlayer.shieldRaised = shieldRaised;
    clonePlayer.buffType = buffType;
    clonePlayer.buffTime = buffTime;

    CloneItems(inventory, clonePlayer.inventory);
    CloneItems(miscEquips, clonePlayer.miscEquips);
    CloneItems(miscDyes, clonePlayer.miscDyes);
    CloneItems(bank.item, clonePlayer.bank.item);
    CloneItems(bank2.item, clonePlayer.bank2.item);
    CloneItems(bank3.item, clonePlayer.bank3.item);
    CloneItems(bank4.item, clonePlayer.bank4.item);
    CloneLoadouts(*this, clonePlayer);
    trashItem.clientClone(clonePlayer.trashItem);
    DpadRadial.CopyTo(clonePlayer.DpadRadial);
    CircularRadial.CopyTo(clonePlayer.CircularRadial);
    return clonePlayer;
}

void Player::CopyVisuals(const Player& other) {
    skinVariant = other.skinVariant;
    direction = other.direction;
    selectedItem = other.selectedItem;
    extraAccessory = other.extraAccessory;
    skinColor = other.skinColor;
    eyeColor = other.eyeColor;
    hair = other.hair;
    hairColor = other.hairColor;
    shirtColor = other.shirtColor;
    underShirtColor = other.underShirtColor;
    pantsColor = other.pantsColor;
    shoeColor = other.shoeColor;
    position = other.position;
    velocity = other.velocity;
    statLife = other.statLife;
    statLifeMax = other.statLifeMax;
    statLifeMax2 = other.statLifeMax2;
    statMana = other.statMana;
    statManaMax = other.statManaMax;
    statManaMax2 = other.statManaMax2;
    hideMisc = other.hideMisc;
    inventory = other.inventory;
    armor = other.armor;
    dye = other.dye;
    miscEquips = other.miscEquips;
    miscDyes = other.miscDyes;
    hideVisibleAccessory = other.hideVisibleAccessory;
}

} // namespace sod
