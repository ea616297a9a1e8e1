/*
 * Carries out loot rolls and turns each hit into a world item at the player. The giving calls end
 * in Spawn, which creates the item and hands its slot to AnnounceSpawnedItem. The Chance calls
 * roll, give on a hit and report the result, so callers can chain them.
 */
#include "game/player/inventory/Loot.h"

#include "content/ids/ItemID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/player/inventory/GrabBags.h"
#include "game/state/NetMessage.h"

namespace sod {

void AnnounceSpawnedItem(int slot) {
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

void Loot::Spawn(int type, int stack, Prefixes prefixes) {
    const int prefixRequest = prefixes == Prefixes::Random ? -1 : 0;
    AnnounceSpawnedItem(Item::NewItem(_source, ToInt(_player.position.X), ToInt(_player.position.Y), _player.width,
                                      _player.height, type, stack, false, prefixRequest));
    // Nothing sets this back, so GaveNothing speaks for the whole life of the Loot.
    _gaveNothing = false;
}

void Loot::GiveAll(std::span<const int> types) {
    for (const int type : types) {
        if (type != ItemID::None) {
            Give(type);
        }
    }
}

bool Loot::Chance(int oneIn, int type) {
    const bool hit = OneIn(oneIn);
    if (hit) {
        Give(type);
    }
    return hit;
}

bool Loot::Chance(int oneIn, int type, int lowest, int highest) {
    const bool hit = OneIn(oneIn);
    // The stack size is drawn only on a hit, so a miss skips that draw.
    if (hit) {
        GiveBetween(type, lowest, highest);
    }
    return hit;
}

bool Loot::ChancePrefixed(int oneIn, int type) {
    const bool hit = OneIn(oneIn);
    if (hit) {
        GivePrefixed(type);
    }
    return hit;
}

bool Loot::ChanceOfOne(int oneIn, std::initializer_list<int> types, int lowest, int highest) {
    const bool hit = OneIn(oneIn);
    if (hit) {
        // OneOf is an argument and so runs before the body of GiveBetween: the item is drawn
        // first, then the stack.
        GiveBetween(OneOf(types), lowest, highest);
    }
    return hit;
}

void Player::QuickSpawnItem(const IEntitySource& source, int type, int stack) {
    Loot(*this, source, Loot::Prefixes::Random).Give(type, stack);
}

} // namespace sod
