// Furniture of cactus, pumpkins, flesh, bone and the dungeon.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Declares cactus armour, tools and a wall, then a nineteen-piece furniture set whose amounts
// recur in the pumpkin, spooky and flesh tables. To retune a piece across materials, change it in
// all of them. The armour takes 20 + 30 + 25 = 75 Cactus.
void AddCactusFurniture() {
    // CactusWorkBench stops after its ingredients and so takes Row's default station, which lets
    // it be the starting point for the rows that name WorkBenches. The IronBar rows, chest and
    // clock, carry kAnyIronBar because they have no separate lead version. One Cactus gives 4
    // CactusWall.
    static constexpr Row kRows[] = {
        {CactusHelmet, {{Cactus, 20}}, TileID::WorkBenches},
        {CactusBreastplate, {{Cactus, 30}}, TileID::WorkBenches},
        {CactusLeggings, {{Cactus, 25}}, TileID::WorkBenches},
        {CactusSword, {{Cactus, 10}}, TileID::WorkBenches},
        {CactusPickaxe, {{Cactus, 15}}, TileID::WorkBenches},
        {{CactusWall, 4}, {Cactus}, TileID::WorkBenches},
        {CactusDoor, {{Cactus, 6}}, TileID::WorkBenches},
        {CactusChair, {{Cactus, 4}}, TileID::WorkBenches},
        {CactusChest, {{Cactus, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {CactusClock, {{IronBar, 3}, {Glass, 6}, {Cactus, 10}}, TileID::Sawmill, kAnyIronBar},
        {CactusWorkBench, {{Cactus, 10}}},
        {CactusBookcase, {{Cactus, 20}, {Book, 10}}, TileID::Sawmill},
        {CactusBed, {{Cactus, 15}, {Silk, 5}}, TileID::Sawmill},
        {CactusBathtub, {{Cactus, 14}}, TileID::Sawmill},
        {CactusLantern, {{Cactus, 6}, Torch}, TileID::WorkBenches},
        {CactusCandle, {{Cactus, 4}, Torch}, TileID::WorkBenches},
        {CactusChandelier, {{Cactus, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {CactusLamp, {Torch, {Cactus, 3}}, TileID::WorkBenches},
        {CactusCandelabra, {{Cactus, 5}, {Torch, 3}}, TileID::WorkBenches},
        {CactusPiano, {{Bone, 4}, {Cactus, 15}, Book}, TileID::Sawmill},
        {CactusDresser, {{Cactus, 16}}, TileID::Sawmill},
        {CactusSofa, {{Cactus, 5}, {Silk, 2}}, TileID::Sawmill},
        {CactusSink, {{Cactus, 6}, WaterBucket}, TileID::WorkBenches},
        {CactusTable, {{Cactus, 8}}, TileID::WorkBenches},
        {ToiletCactus, {{Cactus, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// Uses the cactus furniture amounts and stations with Pumpkin in place of Cactus, and the armour
// again totals 75. The lantern-like extras and Jackelier have no cactus counterpart.
void AddPumpkinFurniture() {
    // Some rows share a full ingredient list and station: JackOLantern and PumpkinLantern both
    // take 6 Pumpkin and a Torch, and HangingJackOLantern and PumpkinCandle both take 4 and a
    // Torch. They are separate results, so neither of a pair is a duplicate to remove.
    static constexpr Row kRows[] = {
        {PumpkinBathtub, {{Pumpkin, 14}}, TileID::Sawmill},
        {PumpkinBed, {{Pumpkin, 15}, {Silk, 5}}, TileID::Sawmill},
        {PumpkinBookcase, {{Pumpkin, 20}, {Book, 10}}, TileID::Sawmill},
        {PumpkinCandelabra, {{Pumpkin, 5}, {Torch, 3}}, TileID::WorkBenches},
        {PumpkinClock, {{IronBar, 3}, {Glass, 6}, {Pumpkin, 10}}, TileID::Sawmill, kAnyIronBar},
        {PumpkinDoor, {{Pumpkin, 6}}, TileID::WorkBenches},
        {PumpkinDresser, {{Pumpkin, 16}}, TileID::Sawmill},
        {PumpkinChair, {{Pumpkin, 4}}, TileID::WorkBenches},
        {PumpkinChandelier, {{Pumpkin, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {PumpkinChest, {{Pumpkin, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {PumpkinPiano, {{Bone, 4}, {Pumpkin, 15}, Book}, TileID::Sawmill},
        {PumpkinSink, {{Pumpkin, 6}, WaterBucket}, TileID::WorkBenches},
        {PumpkinTable, {{Pumpkin, 8}}, TileID::WorkBenches},
        {PumpkinWorkBench, {{Pumpkin, 10}}},
        {JackOLantern, {{Pumpkin, 6}, Torch}, TileID::WorkBenches},
        {PumpkinLamp, {Torch, {Pumpkin, 3}}, TileID::WorkBenches},
        {PumpkinLantern, {{Pumpkin, 6}, Torch}, TileID::WorkBenches},
        {HangingJackOLantern, {{Pumpkin, 4}, Torch}, TileID::WorkBenches},
        {PumpkinCandle, {{Pumpkin, 4}, Torch}, TileID::WorkBenches},
        {ToiletPumpkin, {{Pumpkin, 6}}, TileID::Sawmill},
        {Jackelier, {{Pumpkin, 12}, {Torch, 4}}, TileID::WorkBenches},
        {PumpkinSofa, {{Pumpkin, 5}, {Silk, 2}}, TileID::Sawmill},
        {PumpkinHelmet, {{Pumpkin, 20}}, TileID::WorkBenches},
        {PumpkinBreastplate, {{Pumpkin, 30}}, TileID::WorkBenches},
        {PumpkinLeggings, {{Pumpkin, 25}}, TileID::WorkBenches},
    };
    Declare(kRows);
}

// Holds the nineteen furniture pieces and nothing else, with no wall, armour or tools. Small
// pieces use WorkBenches, larger ones Sawmill, and the chandelier Anvils, as in the cactus set.
void AddSpookyFurniture() {
    static constexpr Row kRows[] = {
        {SpookyClock, {{IronBar, 3}, {Glass, 6}, {SpookyWood, 10}}, TileID::Sawmill, kAnyIronBar},
        {SpookyDoor, {{SpookyWood, 6}}, TileID::WorkBenches},
        {SpookyChair, {{SpookyWood, 4}}, TileID::WorkBenches},
        {SpookyChest, {{SpookyWood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {SpookySink, {{SpookyWood, 6}, WaterBucket}, TileID::WorkBenches},
        {SpookyTable, {{SpookyWood, 8}}, TileID::WorkBenches},
        {SpookyWorkBench, {{SpookyWood, 10}}},
        {SpookyBookcase, {{SpookyWood, 20}, {Book, 10}}, TileID::Sawmill},
        {SpookyBed, {{SpookyWood, 15}, {Silk, 5}}, TileID::Sawmill},
        {SpookyBathtub, {{SpookyWood, 14}}, TileID::Sawmill},
        {SpookyLantern, {{SpookyWood, 6}, Torch}, TileID::WorkBenches},
        {SpookyCandle, {{SpookyWood, 4}, Torch}, TileID::WorkBenches},
        {SpookyChandelier, {{SpookyWood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {SpookyLamp, {Torch, {SpookyWood, 3}}, TileID::WorkBenches},
        {SpookyCandelabra, {{SpookyWood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {SpookyPiano, {{Bone, 4}, {SpookyWood, 15}, Book}, TileID::Sawmill},
        {SpookyDresser, {{SpookyWood, 16}}, TileID::Sawmill},
        {SpookySofa, {{SpookyWood, 5}, {Silk, 2}}, TileID::Sawmill},
        {ToiletSpooky, {{SpookyWood, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// Makes its own building material first, at 2 CrimstoneBlock to a FleshBlock, so the true cost of
// a piece is double its listed blocks: FleshWorkBench's 10 come to 20 CrimstoneBlock.
void AddFleshFurniture() {
    // Three stations are involved: MeatGrinder for the block, WorkBenches for the wall and
    // FleshCloningVat for all the furniture. That includes FleshWorkBench, which names a station
    // where the cactus, pumpkin and spooky benches leave it out.
    static constexpr Row kRows[] = {
        {FleshBlock, {{CrimstoneBlock, 2}}, TileID::MeatGrinder},
        {{FleshBlockWall, 4}, {FleshBlock}, TileID::WorkBenches},
        {FleshClock, {{IronBar, 3}, {Glass, 6}, {FleshBlock, 10}}, TileID::FleshCloningVat, kAnyIronBar},
        {FleshDoor, {{FleshBlock, 6}}, TileID::FleshCloningVat},
        {FleshDresser, {{FleshBlock, 16}}, TileID::FleshCloningVat},
        {FleshChair, {{FleshBlock, 4}}, TileID::FleshCloningVat},
        {FleshChest, {{FleshBlock, 8}, {IronBar, 2}}, TileID::FleshCloningVat, kAnyIronBar},
        {FleshWorkBench, {{FleshBlock, 10}}, TileID::FleshCloningVat},
        {FleshSink, {{FleshBlock, 6}, WaterBucket}, TileID::FleshCloningVat},
        {FleshTable, {{FleshBlock, 8}}, TileID::FleshCloningVat},
        {FleshPiano, {{Bone, 4}, {FleshBlock, 15}, Book}, TileID::FleshCloningVat},
        {FleshBookcase, {{FleshBlock, 20}, {Book, 10}}, TileID::FleshCloningVat},
        {FleshBed, {{FleshBlock, 15}, {Silk, 5}}, TileID::FleshCloningVat},
        {FleshBathtub, {{FleshBlock, 14}}, TileID::FleshCloningVat},
        {FleshLantern, {{FleshBlock, 6}, Torch}, TileID::FleshCloningVat},
        {FleshCandle, {{FleshBlock, 4}, Torch}, TileID::FleshCloningVat},
        {FleshChandelier, {{FleshBlock, 4}, {Torch, 4}, Chain}, TileID::FleshCloningVat},
        {FleshLamp, {Torch, {FleshBlock, 3}}, TileID::FleshCloningVat},
        {FleshCandelabra, {{FleshBlock, 5}, {Torch, 3}}, TileID::FleshCloningVat},
        {FleshSofa, {{FleshBlock, 5}, {Silk, 2}}, TileID::FleshCloningVat},
        {ToiletFlesh, {{FleshBlock, 6}}, TileID::FleshCloningVat},
    };
    Declare(kRows);
}

// Covers blocks and walls without furniture. The steps chain, so one Gel becomes a SlimeBlock,
// which then gives 4 SlimeBlockWall or joins an IceBlock to make FrozenSlimeBlock.
void AddSlimeBlocks() {
    static constexpr Row kRows[] = {
        {SlimeBlock, {Gel}, TileID::Solidifier},
        {{SlimeBlockWall, 4}, {SlimeBlock}, TileID::WorkBenches},
        {FrozenSlimeBlock, {SlimeBlock, IceBlock}, TileID::Solidifier},
        {PinkSlimeBlock, {PinkGel}, TileID::Solidifier},
        {{HiveWall, 4}, {Hive}, TileID::WorkBenches},
    };
    Declare(kRows);
}

// Follows the shared furniture amounts with Bone, except that there is no candle row and all
// pieces, the wall and work bench included, are made at BoneWelder.
void AddBoneFurniture() {
    // BonePiano's 19 Bone is the usual piano recipe with two entries merged: 4 Bone for the keys'
    // place in the list plus 15 of the set's material, which here is Bone as well. Splitting it
    // again would list one item twice in a row.
    static constexpr Row kRows[] = {
        {{BoneBlockWall, 4}, {Bone}, TileID::BoneWelder},
        {BoneDoor, {{Bone, 6}}, TileID::BoneWelder},
        {BoneChest, {{Bone, 8}, {IronBar, 2}}, TileID::BoneWelder, kAnyIronBar},
        {BoneClock, {{IronBar, 3}, {Glass, 6}, {Bone, 10}}, TileID::BoneWelder, kAnyIronBar},
        {BoneChair, {{Bone, 4}}, TileID::BoneWelder},
        {BoneWorkBench, {{Bone, 10}}, TileID::BoneWelder},
        {BoneSink, {{Bone, 6}, WaterBucket}, TileID::BoneWelder},
        {BoneTable, {{Bone, 8}}, TileID::BoneWelder},
        {BoneBookcase, {{Bone, 20}, {Book, 10}}, TileID::BoneWelder},
        {BoneBed, {{Bone, 15}, {Silk, 5}}, TileID::BoneWelder},
        {BoneBathtub, {{Bone, 14}}, TileID::BoneWelder},
        {BoneChandelier, {{Bone, 4}, {Torch, 4}, Chain}, TileID::BoneWelder},
        {BoneCandelabra, {{Bone, 5}, {Torch, 3}}, TileID::BoneWelder},
        {BoneLamp, {Torch, {Bone, 3}}, TileID::BoneWelder},
        {BoneLantern, {{Bone, 6}, Torch}, TileID::BoneWelder},
        {BonePiano, {{Bone, 19}, Book}, TileID::BoneWelder},
        {BoneDresser, {{Bone, 16}}, TileID::BoneWelder},
        {ToiletBone, {{Bone, 6}}, TileID::BoneWelder},
        {BoneSofa, {{Bone, 5}, {Silk, 2}}, TileID::BoneWelder},
    };
    Declare(kRows);
}

// Gives a chest, a sink and a toilet for obsidian and for each of three brick colours. The rest of
// the furniture set has no rows here.
void AddDungeonFurniture() {
    // The obsidian rows split the usual amount over two materials: 6 Obsidian + 2 Hellstone
    // matches the 8 bricks of a chest, and 4 + 2 matches the 6 bricks of a sink or toilet. Keep
    // the sums in step when changing either number. The three brick colours differ in nothing but
    // the brick and the result.
    static constexpr Row kRows[] = {
        {ObsidianChest, {{Obsidian, 6}, {Hellstone, 2}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {ObsidianSink, {{Obsidian, 4}, {Hellstone, 2}, WaterBucket}, TileID::WorkBenches},
        {ToiletObsidian, {{Obsidian, 4}, {Hellstone, 2}}, TileID::Sawmill},
        {PinkDungeonChest, {{PinkBrick, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {PinkDungeonSink, {{PinkBrick, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletDungeonPink, {{PinkBrick, 6}}, TileID::Sawmill},
        {BlueDungeonChest, {{BlueBrick, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {BlueDungeonSink, {{BlueBrick, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletDungeonBlue, {{BlueBrick, 6}}, TileID::Sawmill},
        {GreenDungeonChest, {{GreenBrick, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {GreenDungeonSink, {{GreenBrick, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletDungeonGreen, {{GreenBrick, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

} // namespace

// Calls the tables in turn, with no arguments, results or shared state between them. Each call
// passes its rows to Declare afresh, so this should run once for a given set of recipes.
void AddGrimFurniture() {
    AddCactusFurniture();
    AddPumpkinFurniture();
    AddSpookyFurniture();
    AddFleshFurniture();
    // Slime and hive blocks are declared with the furniture because no other function in this
    // group covers them.
    AddSlimeBlocks();
    AddBoneFurniture();
    AddDungeonFurniture();
}

} // namespace sod::RecipeTable
