#include "game/world/objects/ObjectDrops.h"

#include "content/ids/AllTiles.h"
#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"
#include "game/items/Placers.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/objects/data/ObjectDrops.h"

namespace sod::WorldGen {
namespace {

struct Exception {
    int tile;
    int style;
    int item;
};

/// The styles that no item places, or another than they give back.
constexpr Exception kExceptions[] = {
    {TileID::Heart, 0, ItemID::LifeCrystal},
    {TileID::ManaCrystal, 0, ItemID::ManaCrystal},
    {TileID::TrashCan, 0, ItemID::TrashCan},
    {TileID::WeaponsRack, 0, ItemID::WeaponRack},
    {TileID::Mannequin, 0, ItemID::Mannequin},
    {TileID::Womannequin, 0, ItemID::Womannquin},
    {TileID::TrapdoorOpen, 0, ItemID::Trapdoor},
    {TileID::TallGateOpen, 0, ItemID::TallGate},
    {TileID::Statues, 34, ItemID::MushroomStatue},
    {TileID::Painting2X3, 16, ItemID::StrangeGrowth},
    {TileID::Painting2X3, 17, ItemID::StrangeGrowth},
    {TileID::Painting2X3, 18, ItemID::StrangeGrowth},
    {TileID::Cannon, 4, ItemID::PortalGunStation},
    {TileID::SillyBalloonTile, 1, ItemID::SillyBalloonTiedPurple},
    {TileID::SillyBalloonTile, 3, ItemID::SillyBalloonTiedGreen},
    {TileID::SillyBalloonTile, 5, ItemID::SillyBalloonTiedPink},
    {TileID::FakeContainers, 52, ItemID::None},
    {TileID::FakeContainers, 53, ItemID::None},
};

/// Objects that burst, roll away, are kept whole by their tile entity or drop things in a way of their own.
constexpr Array kWithoutDrop{
    TileID::Saplings,
    TileID::GemSaplings,
    TileID::VanityTreeSakuraSaplings,
    TileID::VanityTreeWillowSaplings,
    TileID::Sunflower,
    TileID::Pumpkins,
    TileID::Sandcastles,
    TileID::Boulder,
    TileID::BouncyBoulder,
    TileID::LifeCrystalBoulder,
    TileID::RollingCactus,
    TileID::TNTBarrel,
    TileID::BeeHive,
    TileID::Pigronata,
    TileID::AntlionLarva,
    TileID::ClosedDoor,
    TileID::DisplayDoll,
    TileID::WeaponsRack2,
    TileID::HatRack,
    TileID::TeleportationPylon,
};

/// Where a style that nobody knows gives back what the first does.
constexpr Array kFirstForUnknownStyles{
    TileID::Tables,       TileID::Tables2,     TileID::Chairs,      TileID::Anvils,
    TileID::MythrilAnvil, TileID::WorkBenches, TileID::Chandeliers, TileID::Tombstones,
    TileID::Pianos,       TileID::Dressers,    TileID::Benches,     TileID::PicnicTable,
    TileID::CookingPots,  TileID::Bookcases,   TileID::Bowls,       TileID::GrandfatherClocks,
    TileID::Cannon,       TileID::Campfire,
};

struct Drops {
    List<int> items;
    /// The item of the styles that are not listed.
    int otherwise = ItemID::None;
};

bool GivesBackWhatPlacesIt(int tile) {
    const TileObjectData* object = TileObjectData::GetTileData(tile, 0);
    return object != nullptr && object->Width * object->Height > 1 && !kWithoutDrop.Contains(tile);
}

Drops DropsOf(int tile) {
    Drops drops;
    if (GivesBackWhatPlacesIt(tile)) {
        for (const int item : Placers::OfTile(tile)) {
            drops.items.Add(item);
        }
    }
    return drops;
}

Array<Drops, TileID::Room> IndexDrops() {
    Array<Drops, TileID::Room> byType;
    for (int tile = 0; tile < TileID::Count; ++tile) {
        byType[tile] = DropsOf(tile);
    }
    for (const Exception& exception : kExceptions) {
        List<int>& items = byType[exception.tile].items;
        items.Resize(Max(items.Count(), exception.style + 1));
        items[exception.style] = exception.item;
    }
    for (Drops& drops : byType) {
        while (!drops.items.empty() && drops.items[drops.items.Count() - 1] == ItemID::None) {
            drops.items.RemoveAt(drops.items.Count() - 1);
        }
        // An object with a single item gives that back whatever its style is.
        drops.otherwise = drops.items.Count() == 1 ? drops.items[0] : ItemID::None;
    }
    for (const int tile : kFirstForUnknownStyles) {
        byType[tile].otherwise = byType[tile].items[0];
    }
    byType[TileID::AdamantiteForge].otherwise = ItemID::TitaniumForge;
    byType[TileID::SillyBalloonTile].otherwise = ItemID::SillyBalloonTiedPink;
    for (const ObjectData::RubbleDrop& row : ObjectData::RubbleDrops()) {
        byType[row.tile] = {{row.items.begin(), row.items.end()}, row.otherwise};
    }
    byType[TileID::Containers].items = {Chest::chestItemSpawn.begin(), Chest::chestItemSpawn.end()};
    byType[TileID::Containers2].items = {Chest::chestItemSpawn2.begin(), Chest::chestItemSpawn2.end()};
    return byType;
}

const Drops& Find(int type) {
    static const Array<Drops, TileID::Room> byType = IndexDrops();
    static const Drops nothing;
    return type >= 0 && type < TileID::Count ? byType[type] : nothing;
}

} // namespace

std::span<const int> ObjectDropsByStyle(int type) {
    return Find(type).items;
}

int GetObjectItemDrop(int type, int style) {
    const Drops& drops = Find(type);
    return style >= 0 && style < drops.items.Count() ? drops.items[style] : drops.otherwise;
}

int GetItemDrop_Chair(int style) {
    return GetObjectItemDrop(TileID::Chairs, style);
}

int GetItemDrop_Benches(int style) {
    return GetObjectItemDrop(TileID::Benches, style);
}

int GetItemDrop_PicnicTables(int style) {
    return GetObjectItemDrop(TileID::PicnicTable, style);
}

int GetItemDrop_Toilet(int style) {
    return GetObjectItemDrop(TileID::Toilets, style);
}

int GetCampfireItemDrop(int style) {
    return GetObjectItemDrop(TileID::Campfire, style);
}

int GetDresserItemDrop(int style) {
    return GetObjectItemDrop(TileID::Dressers, style);
}

} // namespace sod::WorldGen
