/*
 * Looks through what a player carries. One method destroys siege crystals wherever the player may
 * have put them, and the other grants a summoning buff for a staff that is merely carried.
 */
#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"
#include "game/entities/Slots.h"
#include "game/items/chests/OpenContainer.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/simulation/Tick.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

/// True if there was one.
bool DissolveCrystal(Item& item) {
    const bool crystal = item.type == ItemID::SiegeEnergyCrystal;
    if (crystal) {
        item.TurnToAir();
    }
    return crystal;
}

} // namespace

void Motion::PurgeSiegeEnergyCrystals(Player& player) {
    DissolveCrystal(player.trashItem);
    // The item on the mouse belongs to the local user, so it must not be touched for other
    // players.
    if (IsLocalPlayer(player)) {
        DissolveCrystal(Main::mouseItem());
    }
    for (Item& item : player.inventory) {
        DissolveCrystal(item);
    }
    if (Chest* container = OpenContainerOf(player)) {
        for (int slot = 0; slot < container->item.Length(); slot++) {
            // Only slots that really changed are synced.
            if (DissolveCrystal(container->item[slot])) {
                SyncOpenChestSlot(player, slot);
            }
        }
    }
}

void Player::AutoFinchStaff() {
    for (const Item& item : CarriedItems(*this)) {
        if (item.type == ItemID::BabyBirdStaff && item.stack > 0) {
            AddBuff(item.buffType, 3600);
            // One staff is enough; further ones add nothing.
            return;
        }
    }
}

} // namespace sod
