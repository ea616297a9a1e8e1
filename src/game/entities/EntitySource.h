#pragma once

#include "base/math/Point.h"

namespace sod {

class Chest;
class Entity;
class Item;
class TileEntity;

enum class EntitySourceKind : uint8_t {
    None,
    Parent,
    Buff,
    ItemUse,
    ItemUse_WithAmmo,
    ItemOpen,
    Mount,
    ByItemSourceId,
    ByProjectileSourceId,
    OnHit_ByItemSourceID,
    OnHit_ByProjectileSourceID,
    TileInteraction,
    OverfullChest,
    TileBreak,
    ShakeTree,
    Wiring,
    TileEntity,
    BossSpawn,
    DropAsItem,
    FishedOut,
    Gift,
    Loot,
    SpawnNPC,
    OldOnesArmy,
    WorldEvent,
    RevengeSystem,
    WorldGen,
    Sync,
    Film,
    DebugCommand,
};

/// What caused an item, NPC or projectile to spawn. Made by one of the `EntitySource_` functions below, or `{}` where
/// the cause does not matter; only the fields of its kind are set. It lives for one spawn call and is never stored.
struct IEntitySource {
    EntitySourceKind Kind = EntitySourceKind::None;
    Point TileCoords;
    const sod::Entity* Entity = nullptr;
    const sod::Entity* EntityStriking = nullptr;
    const sod::Entity* EntityStruck = nullptr;
    const sod::Item* Item = nullptr;
    const sod::Chest* Chest = nullptr;
    const sod::TileEntity* TileEntity = nullptr;
    int BuffId = 0;
    int BuffIndex = 0;
    int ItemType = 0;
    int MountId = 0;
    int SourceId = 0;
    int AmmoItemIdUsed = 0;

    /// `Entity` is the spawner.
    constexpr bool IsParent() const { return Kind == EntitySourceKind::Parent; }
};

/// An entity spawned by another.
constexpr IEntitySource EntitySource_Parent(const Entity& entity) {
    return {.Kind = EntitySourceKind::Parent, .Entity = &entity};
}

constexpr IEntitySource EntitySource_Buff(const Entity& entity, int buffId, int buffIndex) {
    return {.Kind = EntitySourceKind::Buff, .Entity = &entity, .BuffId = buffId, .BuffIndex = buffIndex};
}

constexpr IEntitySource EntitySource_ItemUse(const Entity& entity, const Item& item) {
    return {.Kind = EntitySourceKind::ItemUse, .Entity = &entity, .Item = &item};
}

constexpr IEntitySource EntitySource_ItemUse_WithAmmo(const Entity& entity, const Item& item, int ammoItemIdUsed) {
    return {
        .Kind = EntitySourceKind::ItemUse_WithAmmo, .Entity = &entity, .Item = &item, .AmmoItemIdUsed = ammoItemIdUsed};
}

/// The contents of a bag or crate.
constexpr IEntitySource EntitySource_ItemOpen(const Entity& entity, int itemType) {
    return {.Kind = EntitySourceKind::ItemOpen, .Entity = &entity, .ItemType = itemType};
}

constexpr IEntitySource EntitySource_Mount(const Entity& entity, int mountId) {
    return {.Kind = EntitySourceKind::Mount, .Entity = &entity, .MountId = mountId};
}

/// Items from a numbered cause, such as a player's death.
constexpr IEntitySource EntitySource_ByItemSourceId(const Entity& entity, int sourceId) {
    return {.Kind = EntitySourceKind::ByItemSourceId, .Entity = &entity, .SourceId = sourceId};
}

/// Projectiles from a numbered cause, such as a set bonus.
constexpr IEntitySource EntitySource_ByProjectileSourceId(int sourceId) {
    return {.Kind = EntitySourceKind::ByProjectileSourceId, .SourceId = sourceId};
}

constexpr IEntitySource EntitySource_OnHit_ByItemSourceID(const Entity& striking, const Entity& struck, int sourceId) {
    return {.Kind = EntitySourceKind::OnHit_ByItemSourceID,
            .EntityStriking = &striking,
            .EntityStruck = &struck,
            .SourceId = sourceId};
}

constexpr IEntitySource EntitySource_OnHit_ByProjectileSourceID(const Entity& striking, const Entity& struck,
                                                                int sourceId) {
    return {.Kind = EntitySourceKind::OnHit_ByProjectileSourceID,
            .EntityStriking = &striking,
            .EntityStruck = &struck,
            .SourceId = sourceId};
}

constexpr IEntitySource EntitySource_TileInteraction(int tileX, int tileY, const Entity& entity) {
    return {.Kind = EntitySourceKind::TileInteraction, .TileCoords = {tileX, tileY}, .Entity = &entity};
}

constexpr IEntitySource EntitySource_OverfullChest(int tileX, int tileY, const Chest& chest) {
    return {.Kind = EntitySourceKind::OverfullChest, .TileCoords = {tileX, tileY}, .Chest = &chest};
}

constexpr IEntitySource EntitySource_TileBreak(int tileX, int tileY) {
    return {.Kind = EntitySourceKind::TileBreak, .TileCoords = {tileX, tileY}};
}

constexpr IEntitySource EntitySource_ShakeTree(int tileX, int tileY) {
    return {.Kind = EntitySourceKind::ShakeTree, .TileCoords = {tileX, tileY}};
}

constexpr IEntitySource EntitySource_Wiring(int tileX, int tileY) {
    return {.Kind = EntitySourceKind::Wiring, .TileCoords = {tileX, tileY}};
}

constexpr IEntitySource EntitySource_TileEntity(const TileEntity& tileEntity) {
    return {.Kind = EntitySourceKind::TileEntity, .TileEntity = &tileEntity};
}

/// The entity is the player the boss is summoned for.
constexpr IEntitySource EntitySource_BossSpawn(const Entity& entity) {
    return {.Kind = EntitySourceKind::BossSpawn, .Entity = &entity};
}

/// A projectile turning into its item.
constexpr IEntitySource EntitySource_DropAsItem(const Entity& entity) {
    return {.Kind = EntitySourceKind::DropAsItem, .Entity = &entity};
}

constexpr IEntitySource EntitySource_FishedOut(const Entity& entity) {
    return {.Kind = EntitySourceKind::FishedOut, .Entity = &entity};
}

constexpr IEntitySource EntitySource_Gift(const Entity& entity) {
    return {.Kind = EntitySourceKind::Gift, .Entity = &entity};
}

constexpr IEntitySource EntitySource_Loot(const Entity& entity) {
    return {.Kind = EntitySourceKind::Loot, .Entity = &entity};
}

constexpr IEntitySource EntitySource_SpawnNPC() {
    return {.Kind = EntitySourceKind::SpawnNPC};
}

constexpr IEntitySource EntitySource_OldOnesArmy() {
    return {.Kind = EntitySourceKind::OldOnesArmy};
}

constexpr IEntitySource EntitySource_WorldEvent() {
    return {.Kind = EntitySourceKind::WorldEvent};
}

constexpr IEntitySource EntitySource_RevengeSystem() {
    return {.Kind = EntitySourceKind::RevengeSystem};
}

constexpr IEntitySource EntitySource_WorldGen() {
    return {.Kind = EntitySourceKind::WorldGen};
}

constexpr IEntitySource EntitySource_Sync() {
    return {.Kind = EntitySourceKind::Sync};
}

constexpr IEntitySource EntitySource_Film() {
    return {.Kind = EntitySourceKind::Film};
}

constexpr IEntitySource EntitySource_DebugCommand() {
    return {.Kind = EntitySourceKind::DebugCommand};
}

} // namespace sod
