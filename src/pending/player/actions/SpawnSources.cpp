/*
 * Each factory calls Pending() and returns a value-initialised IEntitySource by value. The item,
 * entity, buff and tile arguments are unnamed, so they leave no trace in the result, and a
 * receiver can't tell a death from a tile interaction by its contents. Being const, the factories
 * record nothing on the player.
 */
#include "player/Player.h"

namespace sod {

IEntitySource Player::GetItemSource_Death() const {
    Pending();
    return {};
}

IEntitySource Player::GetItemSource_Misc(int) const {
    Pending();
    return {};
}

IEntitySource Player::GetItemSource_OnHit(const Entity&, int) const {
    Pending();
    return {};
}

IEntitySource Player::GetItemSource_OpenItem(int) const {
    Pending();
    return {};
}

IEntitySource Player::GetItemSource_TileInteraction(int, int) const {
    Pending();
    return {};
}

IEntitySource Player::GetNPCSource_TileInteraction(int, int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_Accessory(const Item&) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_Buff(int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_Item(const Item&) const {
    Pending();
    return {};
}

// The int is ignored, so the result matches that of GetProjectileSource_Item for the same item.
IEntitySource Player::GetProjectileSource_Item_WithPotentialAmmo(const Item&, int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_Misc(int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_OnHit(const Entity&, int) const {
    Pending();
    return {};
}

// Takes a pointer where the OnHit variants take a reference, so null can be passed; it is not
// dereferenced here.
IEntitySource Player::GetProjectileSource_OnHurt(const Entity*, int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_SetBonus(int) const {
    Pending();
    return {};
}

IEntitySource Player::GetProjectileSource_TileInteraction(int, int) const {
    Pending();
    return {};
}

} // namespace sod
