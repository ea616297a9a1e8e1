/*
 * Works out what a broken tile gives, as a main and a secondary item with a stack for each.
 * KillTile_GetItemDrops lets PlantDrops answer first, then takes the item of a chest, dresser or
 * campfire if the caller wants those, and otherwise looks one up by style or type. Many answers
 * are rolled, and some cases also act on the world: a hive may leave honey or bees, a logic sensor
 * is killed and a Christmas tree drops its decorations. It should therefore be asked once for each
 * tile that breaks, not to preview a drop.
 */
#include "game/world/editing/TileDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/Placers.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/PlainDrops.h"
#include "game/world/editing/StyleTables.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/TreeDrops.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/XmasTree.h"
#include "game/world/tileentities/TELogicSensor.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::WorldGen {
namespace {

constexpr int kNothing = 0;
// Frames are 18 apart, so this is column 8, and the crimson one below is column 15.
constexpr int kMushroomFrameX = 144;
constexpr int kCrimsonMushroomFrameX = 270;

// A list with just an item means one piece of it and nothing else. The stacks have no meaning
// while their item is kNothing.
struct Drops {
    int item = kNothing;
    int stack = 1;
    int secondaryItem = kNothing;
    int secondaryStack = 1;
};

int OneIn(int chance, int item) {
    // Next(chance) runs from 0 to chance - 1, so a chance of 100 hits once in 100 rolls.
    return Main::rand().Next(chance) == 0 ? item : kNothing;
}

int SeedsFromGrass(int x, int y) {
    return KillTile_ShouldDropSeeds(x, y) ? ItemID::Seed : kNothing;
}

Drops JunglePlantDrops(int frameX) {
    if (frameX == 144) {
        // The upper bound is left out, so this gives 2 or 3 spores.
        return {ItemID::JungleSpores, Main::rand().Next(2, 4)};
    }
    if (frameX == 162) {
        return {ItemID::NaturesGift};
    }
    // Columns 6 and 7 have a 1 in 20 chance of a rose. When that roll fails they still get the
    // seed roll below, like the other frames.
    if (frameX >= 108 && frameX <= 126 && Main::rand().Next(20) == 0) {
        return {ItemID::JungleRose};
    }
    return {OneIn(100, ItemID::JungleGrassSeeds)};
}

Drops HerbDrops(int x, int y, int type, int style) {
    constexpr int kShiverthornStyle = 6;
    // Shiverthorn's ids lie outside the run that starts at Daybloom, so only the other styles can
    // be found by adding.
    const int herb = style == kShiverthornStyle ? ItemID::Shiverthorn : ItemID::Daybloom + style;
    const int seeds = style == kShiverthornStyle ? ItemID::ShiverthornSeeds : ItemID::DaybloomSeeds + style;
    // It is the tool held by the closest player that counts, as the breaker isn't known here.
    const int tool = GetPlayerForTile(x, y).HeldItem().type;
    if (tool == ItemID::StaffofRegrowth || tool == ItemID::AcornAxe) {
        // With either tool the herb gives 1 or 2 plants and 1 to 5 seeds, ripe or not. Without one
        // it gives a single plant, and 1 to 3 seeds only when ready for harvest.
        return {herb, Main::rand().Next(1, 3), seeds, Main::rand().Next(1, 6)};
    }
    return IsHarvestableHerbWithSeed(type, style) ? Drops{herb, 1, seeds, Main::rand().Next(1, 4)} : Drops{herb};
}

Drops TreeDrops(int x, int y, Tile tile) {
    Drops drops;
    bool bonusWood = false;
    // Fills both items and the bonus flag by reference. The bonus doubles the main stack only, not
    // the secondary item.
    KillTile_GetTreeDrops(x, y, tile, bonusWood, drops.item, drops.secondaryItem);
    drops.stack = bonusWood ? 2 : 1;
    return drops;
}

Drops GemTreeDrops(Tile tile) {
    // The place in the run of tree types, 0 for topaz up to 6 for amber. The gem list and the seed
    // ids must keep the same order, or a tree would give another's gem.
    const int kind = tile.type() - TileID::TreeTopaz;
    Drops drops;
    SetGemTreeDrops(Array{ItemID::Topaz, ItemID::Amethyst, ItemID::Sapphire, ItemID::Emerald, ItemID::Ruby,
                          ItemID::Diamond, ItemID::Amber}[kind],
                    ItemID::GemTreeTopazSeed + kind, tile, drops.item, drops.secondaryItem);
    // Stone can come in place of a gem, and then in 1 or 2 pieces; a gem stays single.
    if (drops.item == ItemID::StoneBlock) {
        drops.stack = Main::rand().Next(1, 3);
    }
    return drops;
}

Drops PalmDrops(int x, int y, int frameX) {
    Drops drops{ItemID::PalmWood};
    if (Main::tenthAnniversaryWorld) {
        // Adds 2 to 4 to the one piece already there, so 3 to 5 in all.
        drops.stack += genRand().Next(2, 5);
    }
    if (frameX >= 88 && frameX <= 132) {
        drops.secondaryItem = ItemID::Acorn;
    }
    // The first solid tile below decides the wood. Any other ground, or the -1 for none, leaves
    // PalmWood.
    switch (GroundTypeUnder(x, y)) {
    case TileID::Ebonsand:
        drops.item = ItemID::Ebonwood;
        break;
    case TileID::Pearlsand:
        drops.item = ItemID::Pearlwood;
        break;
    case TileID::Crimsand:
        drops.item = ItemID::Shadewood;
        break;
    default:
        break;
    }
    return drops;
}

// An empty optional means that the tile is none of these plants and the search goes on. A Drops
// with kNothing means that the plant gives nothing this time, which ends the search.
std::optional<Drops> PlantDrops(int x, int y, Tile tile) {
    const int frameX = tile.frameX();
    switch (tile.type()) {
    case TileID::Plants:
        return Drops{frameX == kMushroomFrameX ? ItemID::Mushroom : SeedsFromGrass(x, y)};
    case TileID::Plants2:
        return Drops{SeedsFromGrass(x, y)};
    case TileID::CorruptPlants:
        return Drops{frameX == kMushroomFrameX ? ItemID::VileMushroom : kNothing};
    case TileID::HallowedPlants:
        return Drops{frameX == kMushroomFrameX ? ItemID::Mushroom : kNothing};
    case TileID::CrimsonPlants:
        return Drops{frameX == kCrimsonMushroomFrameX ? ItemID::ViciousMushroom : kNothing};
    case TileID::Vines:
    case TileID::JungleVines:
    case TileID::VineFlowers:
        return Drops{Main::rand().Next(2) == 0 && GetPlayerForTile(x, y).cordage ? ItemID::VineRope : kNothing};
    case TileID::JunglePlants:
        return JunglePlantDrops(frameX);
    case TileID::JunglePlants2:
        return Drops{OneIn(100, ItemID::JungleGrassSeeds)};
    case TileID::MushroomPlants:
    case TileID::MushroomTrees:
        // Seeds come 1 time in 40. The mushroom is rolled only when they don't, which makes it 39
        // in 80.
        return Drops{Main::rand().Next(40) == 0 ? ItemID::MushroomGrassSeeds : OneIn(2, ItemID::GlowingMushroom)};
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        return HerbDrops(x, y, tile.type(), frameX / 18);
    case TileID::Trees:
    case TileID::VanityTreeSakura:
    case TileID::VanityTreeYellowWillow:
    case TileID::TreeAsh:
        return TreeDrops(x, y, tile);
    case TileID::TreeTopaz:
    case TileID::TreeAmethyst:
    case TileID::TreeSapphire:
    case TileID::TreeEmerald:
    case TileID::TreeRuby:
    case TileID::TreeDiamond:
    case TileID::TreeAmber:
        return GemTreeDrops(tile);
    case TileID::PalmTree:
        return PalmDrops(x, y, frameX);
    case TileID::DyePlants:
        // Each plant is 34 wide. A frameX of 306 gives (306 - 272) / 34 = 1, the item after
        // StrangePlant1. Frames outside 272 to 407 count from TealMushroom, so 68 gives the second
        // after it.
        return Drops{frameX >= 272 && frameX <= 407 ? ItemID::StrangePlant1 + (frameX - 272) / 34
                                                    : ItemID::TealMushroom + frameX / 34};
    case TileID::Cattail:
        return Drops{tile.frameY() == 90 && genRand().Next(2) == 0 ? ItemID::GlowingMushroom : kNothing};
    case TileID::MushroomVines:
        return Drops{genRand().Next(2) == 0 ? ItemID::GlowingMushroom : kNothing};
    case TileID::Bamboo:
        return Drops{ItemID::BambooBlock, genRand().Next(1, 3)};
    case TileID::AshPlants:
        return Drops{OneIn(100, ItemID::AshGrassSeeds)};
    default:
        return std::nullopt;
    }
}

void ReleaseBees(int x, int y) {
    UnifiedRandom& random = Main::rand();
    // Two bees come 1 time in 3, otherwise one.
    for (int count = random.Next(3) == 0 ? 2 : 1; count > 0; --count) {
        // The upper bound of Next is left out, hence the + 1 that lets BeeSmall be chosen.
        NPC& bee = Main::npc[NPC::NewNPC({}, x * kTileSize + 8, y * kTileSize + 15,
                                         random.Next(NPCID::Bee, NPCID::BeeSmall + 1), 1)];
        // Whole numbers from -200 to 200 become speeds from -0.4 to 0.4.
        bee.velocity.X = ToFloat(random.Next(-200, 201)) * 0.002f;
        bee.velocity.Y = ToFloat(random.Next(-200, 201)) * 0.002f;
        bee.CanBeReplacedByOtherNPCs = true;
        bee.netUpdate = true;
    }
}

// One break in three turns the cell to honey and gives no item. The others give a Hive, and on the
// logic host half of them release bees as well, which makes bees another third of all breaks.
int BreakHive(int x, int y, Tile tile) {
    if (Main::rand().Next(3) == 0) {
        tile.honey(true);
        tile.liquid(255);
        return kNothing;
    }
    if (Main::LogicHost() && Main::rand().Next(2) == 0) {
        ReleaseBees(x, y);
    }
    return ItemID::Hive;
}

/// Only the corner cell of the tree knows its decorations.
void DropTreeDecorations(int x, int y, int frameX) {
    constexpr int kLayers = 4;
    // frameX doesn't change in the loop, so either all four layers are dropped or none.
    for (int layer = 0; layer < kLayers && frameX >= 10; ++layer) {
        dropXmasTree(x, y, layer);
    }
}

int ItemForStyle(int x, int y, Tile tile) {
    const int type = tile.type();
    const int frameX = tile.frameX();
    const int column = frameX / 18;
    const int row = tile.frameY() / 18;
    switch (type) {
    case TileID::Torches:
    case TileID::Candles:
    case TileID::BeachPiles:
        // These types have rows of 22, so `row`, which divides by 18, would give the wrong style:
        // a frameY of 66 is style 3, not 3 by luck but by 66 / 22, while 110 is 5 and not 6.
        return Placers::OfStyle(type, tile.frameY() / 22);
    case TileID::Platforms:
    case TileID::PressurePlates:
    case TileID::Traps:
    case TileID::PlanterBox:
    case TileID::LogicGate:
    case TileID::WeightedPressurePlate:
        return Placers::OfStyle(type, row);
    case TileID::ExposedGems:
    case TileID::MetalBars:
    case TileID::LogicGateLamp:
        return Placers::OfStyle(type, column);
    case TileID::Timers:
        // A frameX between two columns gives nothing.
        return frameX % 18 == 0 ? Placers::OfStyle(type, column) : kNothing;
    case TileID::HolidayLights: {
        constexpr int kColors = 3;
        // The colours repeat every three columns, so column 4 has colour 1.
        return frameX % 18 == 0 ? Placers::OfStyle(type, column % kColors) : kNothing;
    }
    case TileID::LogicSensor:
        // The sensor has an entity at this cell besides the tile, and it is removed while the item
        // is looked up.
        TELogicSensor::Kill(x, y);
        return Placers::OfStyle(type, row);
    case TileID::Bottles:
        return BottleOfStyle(column);
    case TileID::Books:
        return frameX == 90 ? ItemID::WaterBolt : ItemID::Book;
    case TileID::Crystals:
        return frameX >= 324 ? ItemID::QueenSlimeCrystal : ItemID::CrystalShard;
    case TileID::ChristmasTree:
        DropTreeDecorations(x, y, frameX);
        return kNothing;
    case TileID::Hive:
        return BreakHive(x, y, tile);
    case TileID::MinecartTrack:
        return Minecart::GetTrackItem(tile);
    case TileID::SmallPiles1x1Echo:
        // ByBand takes the first band that fits, so the ends must rise. A frameX of 216 is past
        // 215 and gives Bone; anything above 1385 gives nothing.
        return ByBand(frameX,
                      {{107, ItemID::StoneBlock},
                       {215, ItemID::DirtBlock},
                       {503, ItemID::Bone},
                       {647, ItemID::Wood},
                       {755, ItemID::SnowBlock},
                       {863, ItemID::IceBlock},
                       {971, ItemID::Cobweb},
                       {1079, ItemID::Sandstone},
                       {1187, ItemID::Granite},
                       {1295, ItemID::Marble},
                       {1313, ItemID::GrassSeeds},
                       {1385, ItemID::SandBlock}},
                      kNothing);
    default:
        return PlainTileDrop(type);
    }
}

int LargeObjectItem(int x, int y, Tile tile) {
    switch (tile.type()) {
    case TileID::Containers:
    case TileID::Containers2:
        return GetChestItemDrop(x, y, tile.type());
    case TileID::Dressers:
        // One style is three columns of 18 wide, so a frameX of 108 is style 2.
        return GetDresserItemDrop(tile.frameX() / 54);
    case TileID::Campfire:
        return GetCampfireItemDrop(tile.frameX() / 54);
    default:
        return kNothing;
    }
}

} // namespace

void KillTile_GetItemDrops(int x, int y, Tile tileCache, int& dropItem, int& dropItemStack, int& secondaryItem,
                           int& secondaryItemStack, bool includeLargeObjectDrops) {
    Drops drops{includeLargeObjectDrops ? LargeObjectItem(x, y, tileCache) : kNothing};
    if (const auto harvest = PlantDrops(x, y, tileCache)) {
        // The harvest replaces everything, stacks and secondary item included, even when its item
        // is kNothing.
        drops = *harvest;
    } else if (drops.item == kNothing) {
        // Asked only when no large object has answered, because the lookup can itself change the
        // world.
        drops.item = ItemForStyle(x, y, tileCache);
    }
    // All four are written on every path, so the caller needn't set them beforehand.
    dropItem = drops.item;
    dropItemStack = drops.stack;
    secondaryItem = drops.secondaryItem;
    secondaryItemStack = drops.secondaryStack;
}

bool KillTile_ShouldDropSeeds(int x, int y) {
    // The roll comes first, so the inventory is searched only half of the time.
    if (Main::rand().Next(2) != 0) {
        return false;
    }
    const Player& player = GetPlayerForTile(x, y);
    return player.HasItem(ItemID::Blowpipe) || player.HasItem(ItemID::Blowgun);
}

int BottleOfStyle(int style) {
    constexpr int kHealingPotion = 1;
    constexpr int kManaPotion = 2;
    // Only styles 1 and 2 bypass the placing items.
    return style == kHealingPotion ? ItemID::LesserHealingPotion
           : style == kManaPotion  ? ItemID::LesserManaPotion
                                   : Placers::OfStyle(TileID::Bottles, style);
}

Player& GetPlayerForTile(int x, int y) {
    // The reference leads into the player pool, so what is read through it is the player's present
    // state.
    return Main::player[Player::FindClosest(Vector2(x * kTileSize, y * kTileSize), 16, 16)];
}

void DropDoorItem(int x, int y, int doorStyle) {
    const int item = Placers::OfStyle(TileID::ClosedDoor, doorStyle);
    // A style for which no placing item is found drops nothing.
    if (item > 0) {
        DropInCell(x, y, item);
    }
}

} // namespace sod::WorldGen
