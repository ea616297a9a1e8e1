// The items' rows and the world's drop tables are written apart; this keeps them in step.
#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/items/chests/ChestPool.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/Walls.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

// The corner of the area in which things are placed, and its side.
constexpr int kLeft = 50;
constexpr int kTop = 50;
constexpr int kSide = 14;
constexpr int kX = kLeft + kSide / 2;
constexpr int kFloor = kTop + kSide - 2;

/// Something to place an object on, under or against.
struct Room {
    int ground = TileID::GrayBrick;
    /// The free rows between floor and ceiling.
    int height = 10;
    int wall = WallID::Wood;
    /// Only two cells wide.
    bool shaft = false;
};

void Build(const Room& room) {
    for (int x = kLeft; x < kLeft + kSide; ++x) {
        for (int y = kTop; y < kTop + kSide; ++y) {
            Main::tile(x, y).ClearEverything();
            Main::tile(x, y).wall(room.wall);
        }
    }
    SmallWorld::Fill(kLeft, kFloor, kSide, 2, room.ground);
    SmallWorld::Fill(kLeft, kFloor - room.height - 1, kSide, 1, TileID::GrayBrick);
    if (room.shaft) {
        SmallWorld::Fill(kX - 1, kTop, 1, kSide, TileID::GrayBrick);
        SmallWorld::Fill(kX + 2, kTop, 1, kSide, TileID::GrayBrick);
    }
    for (Item& item : Main::item) {
        item.active = false;
    }
    Main::chest[0].reset();
}

/// Places the item's tile the way a player's hand does.
bool PlaceAt(const Item& item, int y) {
    const int tile = item.createTile;
    if (!TileObjectData::CustomPlace(tile, item.placeStyle) || tile == TileID::ImmatureHerbs ||
        tile == TileID::DyePlants) {
        WorldGen::PlaceTile(kX, y, tile, true, false, -1, item.placeStyle);
    } else if (TileObject object; TileObject::CanPlace(kX, y, tile, item.placeStyle, 1, object)) {
        TileObject::Place(object);
        TileObjectData::CallPostPlacementPlayerHook(kX, y, tile, item.placeStyle, 1, object.alternate, object);
    }
    return Main::tile(kX, y).active() && Main::tile(kX, y).type() == tile;
}

/// Tries one room after another, and returns the row at which the tile stands.
std::optional<int> Place(const Item& item) {
    const Room rooms[] = {{},
                          {.height = 3},
                          {.height = 5},
                          {.ground = TileID::Platforms},
                          {.ground = TileID::LogicGate},
                          {.shaft = true},
                          {.ground = TileID::Sand, .wall = WallID::None},
                          {.ground = TileID::Grass, .wall = WallID::None}};
    for (const Room& room : rooms) {
        Build(room);
        for (int y = kFloor - 1; y >= kFloor - room.height; --y) {
            if (PlaceAt(item, y)) {
                return y;
            }
        }
    }
    return std::nullopt;
}

int Dropped() {
    const Item* dropped = std::ranges::find(Main::item, true, &Item::active);
    return dropped != Main::item.end() ? dropped->type : ItemID::None;
}

/// Seeds, saplings, moss and flowers need their own soil and turn into something else.
bool IsSown(const Item& item) {
    constexpr Array kSownTiles{TileID::Saplings,
                               TileID::GemSaplings,
                               TileID::VanityTreeSakuraSaplings,
                               TileID::VanityTreeWillowSaplings,
                               TileID::Pumpkins,
                               TileID::ImmatureHerbs,
                               TileID::Plants};
    return ItemID::Sets::GrassSeeds[item.type] || Main::tileMoss[item.createTile] ||
           kSownTiles.Contains(item.createTile) || item.type == ItemID::LimeKelp;
}

/// These break into their contents, turn into a projectile or a creature, or just crumble.
bool IsSpentByBreaking(const Item& item) {
    constexpr Array kSpent{
        ItemID::BoneBlock,
        ItemID::AmethystStoneBlock,
        ItemID::TopazStoneBlock,
        ItemID::SapphireStoneBlock,
        ItemID::EmeraldStoneBlock,
        ItemID::RubyStoneBlock,
        ItemID::DiamondStoneBlock,
        ItemID::AmberStoneBlock,
        ItemID::RepairedLifeCrystal,
        ItemID::RepairedManaCrystal,
        ItemID::PlaceableHealingPotion,
        ItemID::PlaceableManaPotion,
        ItemID::Pigronata,
        ItemID::Boulder,
        ItemID::BouncyBoulder,
        ItemID::LifeCrystalBoulder,
        ItemID::RollingCactus,
        ItemID::TNTBarrel,
        ItemID::BeeHive,
        ItemID::AntlionEggs,
        ItemID::ThinIce,
        ItemID::CrackedBlueBrick,
        ItemID::CrackedGreenBrick,
        ItemID::CrackedPinkBrick,
        ItemID::MagicWaterDropper,
        ItemID::MagicLavaDropper,
        ItemID::MagicHoneyDropper,
        ItemID::MagicSandDropper,
        ItemID::Fake_newchest1,
        ItemID::Fake_newchest2,
    };
    return kSpent.Contains(item.type);
}

class PlaceAndBreakTest : public testing::Test {
protected:
    PlaceAndBreakTest() { TileObjectData::Initialize(); }

    SmallWorld world{120, 120};
    // These bosses guard their walls.
    ScopedValue<bool> dungeonOpen{NPC::downedBoss3, true};
    ScopedValue<bool> templeOpen{NPC::downedGolemBoss, true};
};

TEST_F(PlaceAndBreakTest, EveryPlacedTileGivesItsItemBack) {
    for (int type = 1; type < ItemID::Count; ++type) {
        Item item;
        item.SetDefaults(type);
        if (item.IsAir() || item.createTile < 0 || !item.consumable || IsSown(item) || IsSpentByBreaking(item)) {
            continue;
        }
        const std::string& name = ItemID::Search().GetName(type);
        const std::optional<int> row = Place(item);
        if (!row) {
            ADD_FAILURE() << name << " cannot be placed";
            continue;
        }
        WorldGen::KillTile(kX, *row);
        if (Dropped() != type) {
            ADD_FAILURE() << name << " gives " << ItemID::Search().GetName(Dropped());
        }
    }
}

TEST_F(PlaceAndBreakTest, EveryPlacedWallGivesItsItemBack) {
    for (int type = 1; type < ItemID::Count; ++type) {
        Item item;
        item.SetDefaults(type);
        // The unsafe walls are the natural ones, which drop the safe kind or nothing.
        if (item.createWall <= 0 || ItemID::Sets::DrawUnsafeIndicator[type]) {
            continue;
        }
        Build({.wall = WallID::None});
        WorldGen::PlaceWall(kX, kFloor - 2, item.createWall, true);
        WorldGen::KillWall(kX, kFloor - 2);
        EXPECT_EQ(Dropped(), type) << ItemID::Search().GetName(type);
    }
}

} // namespace
} // namespace sod
