// What a player hands to the things it spawns, so that they know their cause.
#include "content/ids/ItemUseIDs.h"
#include "game/entities/EntitySource.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"

namespace sod {

IEntitySource Player::GetItemSource_Death() const {
    // The source carries this player together with the id that marks a death, by way of
    // GetItemSource_Misc.
    return GetItemSource_Misc(ItemSourceID::PlayerDeath);
}

IEntitySource Player::GetItemSource_Misc(int itemSourceId) const {
    return EntitySource_ByItemSourceId(*this, itemSourceId);
}

IEntitySource Player::GetItemSource_OnHit(const Entity& victim, int itemSourceId) const {
    return EntitySource_OnHit_ByItemSourceID(*this, victim, itemSourceId);
}

IEntitySource Player::GetItemSource_OpenItem(int itemType) const {
    return EntitySource_ItemOpen(*this, itemType);
}

// The three TileInteraction getters build the same source from the cell and the player; whether an
// item, an NPC or a projectile is spawned leaves no trace in it.
IEntitySource Player::GetItemSource_TileInteraction(int tileCoordsX, int tileCoordsY) const {
    return EntitySource_TileInteraction(tileCoordsX, tileCoordsY, *this);
}

IEntitySource Player::GetNPCSource_TileInteraction(int tileCoordsX, int tileCoordsY) const {
    return EntitySource_TileInteraction(tileCoordsX, tileCoordsY, *this);
}

IEntitySource Player::GetProjectileSource_TileInteraction(int tileCoordsX, int tileCoordsY) const {
    return EntitySource_TileInteraction(tileCoordsX, tileCoordsY, *this);
}

// Built exactly as in GetProjectileSource_Item, so the source does not tell an accessory that was
// merely worn from an item that was used.
IEntitySource Player::GetProjectileSource_Accessory(const Item& item) const {
    return EntitySource_ItemUse(*this, item);
}

// Takes a slot in buffType, not a kind of buff. The kind is read from that slot at the time of the
// call, so ask for the source before the slot is cleared or reused.
IEntitySource Player::GetProjectileSource_Buff(int buffIndex) const {
    return EntitySource_Buff(*this, buffType[buffIndex], buffIndex);
}

IEntitySource Player::GetProjectileSource_Item(const Item& item) const {
    return EntitySource_ItemUse(*this, item);
}

IEntitySource Player::GetProjectileSource_Item_WithPotentialAmmo(const Item& item, int ammoItemId) const {
    return EntitySource_ItemUse_WithAmmo(*this, item, ammoItemId);
}

// Unlike GetItemSource_Misc, this passes on only the id and not the player;
// GetProjectileSource_SetBonus does the same.
IEntitySource Player::GetProjectileSource_Misc(int projectileSourceId) const {
    return EntitySource_ByProjectileSourceId(projectileSourceId);
}

IEntitySource Player::GetProjectileSource_SetBonus(int projectileSourceId) const {
    return EntitySource_ByProjectileSourceId(projectileSourceId);
}

IEntitySource Player::GetProjectileSource_OnHit(const Entity& victim, int projectileSourceId) const {
    return EntitySource_OnHit_ByProjectileSourceID(*this, victim, projectileSourceId);
}

// Here the player is the one struck, so it goes in as the victim too. EntityStriking is then
// overwritten with the attacker, and a null attacker is stored as it is.
IEntitySource Player::GetProjectileSource_OnHurt(const Entity* attacker, int projectileSourceId) const {
    IEntitySource source = EntitySource_OnHit_ByProjectileSourceID(*this, *this, projectileSourceId);
    source.EntityStriking = attacker;
    return source;
}

} // namespace sod
