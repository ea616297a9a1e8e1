// Furniture that is mostly made at a station of its own.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// DynastyWood has no station of its own: its rows use WorkBenches or the Sawmill, and the work
// bench names none. It follows the wooden furniture's amounts with two exceptions. The bathtub
// adds 2 IronBar to its 14 wood, and the chandelier needs no Chain and is made at WorkBenches
// instead of Anvils. Keep both when lining this set up with the others.
void AddDynastyFurniture() {
    // Each wall row turns a bare DynastyWood into 4 walls, with the amount held in the braces
    // round the result. The bowl and cup at the end cost 2 DynastyWood each and have no
    // counterpart among the wooden sets.
    static constexpr Row kRows[] = {
        {{WhiteDynastyWall, 4}, {DynastyWood}, TileID::WorkBenches},
        {{BlueDynastyWall, 4}, {DynastyWood}, TileID::WorkBenches},
        {DynastyDoor, {{DynastyWood, 6}}, TileID::WorkBenches},
        {DynastyChair, {{DynastyWood, 4}}, TileID::WorkBenches},
        {DynastyChest, {{DynastyWood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {DynastyPiano, {{Bone, 4}, {DynastyWood, 15}, Book}, TileID::Sawmill},
        {DynastyDresser, {{DynastyWood, 16}}, TileID::Sawmill},
        {DynastySofa, {{DynastyWood, 5}, {Silk, 2}}, TileID::Sawmill},
        {DynastySink, {{DynastyWood, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletDynasty, {{DynastyWood, 6}}, TileID::Sawmill},
        {DynastyTable, {{DynastyWood, 8}}, TileID::WorkBenches},
        {DynastyWorkBench, {{DynastyWood, 10}}},
        {DynastyBed, {{DynastyWood, 15}, {Silk, 5}}, TileID::Sawmill},
        {DynastyClock, {{IronBar, 3}, {Glass, 6}, {DynastyWood, 10}}, TileID::Sawmill, kAnyIronBar},
        {DynastyBookcase, {{DynastyWood, 20}, {Book, 10}}, TileID::Sawmill},
        {DynastyBathtub, {{DynastyWood, 14}, {IronBar, 2}}, TileID::Sawmill, kAnyIronBar},
        {DynastyLantern, {{DynastyWood, 6}, Torch}, TileID::WorkBenches},
        {DynastyCandle, {{DynastyWood, 4}, Torch}, TileID::WorkBenches},
        {DynastyChandelier, {{DynastyWood, 4}, {Torch, 4}}, TileID::WorkBenches},
        {DynastyLamp, {Torch, {DynastyWood, 3}}, TileID::WorkBenches},
        {DynastyCandelabra, {{DynastyWood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {DynastyBowl, {{DynastyWood, 2}}, TileID::WorkBenches},
        {DynastyCup, {{DynastyWood, 2}}, TileID::WorkBenches},
    };
    Declare(kRows);
}

// These pieces are built from ordinary Wood, not from a material of their own, so the station is
// what separates many of them from the plain set. WoodenChair and LivingWoodChair both cost 4
// Wood, but the first is made at WorkBenches and the second at the LivingLoom. Changing a station
// here could leave two results with the same ingredients and the same place.
void AddLivingWoodFurniture() {
    // LivingLoom appears on every row, including the work bench, which in the wooden sets names no
    // station. The bed, clock and chandelier therefore move here from the Sawmill and Anvils as
    // well.
    static constexpr Row kRows[] = {
        {LivingWoodClock, {{IronBar, 3}, {Glass, 6}, {Wood, 10}}, TileID::LivingLoom, kAnyIronBar},
        {LivingWoodChair, {{Wood, 4}}, TileID::LivingLoom},
        {LivingWoodChest, {{Wood, 8}, {IronBar, 2}}, TileID::LivingLoom, kAnyIronBar},
        {LivingWoodDoor, {{Wood, 6}}, TileID::LivingLoom},
        {LivingWoodDresser, {{Wood, 16}}, TileID::LivingLoom},
        {LivingWoodSink, {{Wood, 6}, WaterBucket}, TileID::LivingLoom},
        {LivingWoodTable, {{Wood, 8}}, TileID::LivingLoom},
        {LivingWoodBed, {{Wood, 15}, {Silk, 5}}, TileID::LivingLoom},
        {LivingWoodPiano, {{Bone, 4}, {Wood, 15}, Book}, TileID::LivingLoom},
        {LivingWoodBookcase, {{Wood, 20}, {Book, 10}}, TileID::LivingLoom},
        {LivingWoodBathtub, {{Wood, 14}}, TileID::LivingLoom},
        {LivingWoodLantern, {{Wood, 6}, Torch}, TileID::LivingLoom},
        {LivingWoodCandle, {{Wood, 4}, Torch}, TileID::LivingLoom},
        {LivingWoodChandelier, {{Wood, 4}, {Torch, 4}, Chain}, TileID::LivingLoom},
        {LivingWoodLamp, {Torch, {Wood, 3}}, TileID::LivingLoom},
        {LivingWoodCandelabra, {{Wood, 5}, {Torch, 3}}, TileID::LivingLoom},
        {LivingWoodSofa, {{Wood, 5}, {Silk, 2}}, TileID::LivingLoom},
        {LivingWoodWorkBench, {{Wood, 10}}, TileID::LivingLoom},
        {ToiletLivingWood, {{Wood, 6}}, TileID::LivingLoom},
    };
    Declare(kRows);
}

// Glass serves as the main material for the whole set, and all of it is made at the GlassKiln. One
// of each piece takes 171 Glass, 6 more than the 165 of main material in a full wooden set, and
// the clock accounts for the difference.
void AddGlassFurniture() {
    // The clock folds two amounts into one: the usual 10 of the main material and the 6 Glass that
    // other clocks list separately become a single entry of 16. Splitting it would name the same
    // item twice in one recipe.
    static constexpr Row kRows[] = {
        {GlassClock, {{IronBar, 3}, {Glass, 16}}, TileID::GlassKiln, kAnyIronBar},
        {GlassChair, {{Glass, 4}}, TileID::GlassKiln},
        {GlassChest, {{Glass, 8}, {IronBar, 2}}, TileID::GlassKiln, kAnyIronBar},
        {GlassDoor, {{Glass, 6}}, TileID::GlassKiln},
        {GlassDresser, {{Glass, 16}}, TileID::GlassKiln},
        {GlassSink, {{Glass, 6}, WaterBucket}, TileID::GlassKiln},
        {GlassTable, {{Glass, 8}}, TileID::GlassKiln},
        {GlassBed, {{Glass, 15}, {Silk, 5}}, TileID::GlassKiln},
        {GlassPiano, {{Bone, 4}, {Glass, 15}, Book}, TileID::GlassKiln},
        {GlassBookcase, {{Glass, 20}, {Book, 10}}, TileID::GlassKiln},
        {GlassBathtub, {{Glass, 14}}, TileID::GlassKiln},
        {GlassLantern, {{Glass, 6}, Torch}, TileID::GlassKiln},
        {GlassCandle, {{Glass, 4}, Torch}, TileID::GlassKiln},
        {GlassChandelier, {{Glass, 4}, {Torch, 4}, Chain}, TileID::GlassKiln},
        {GlassLamp, {Torch, {Glass, 3}}, TileID::GlassKiln},
        {GlassCandelabra, {{Glass, 5}, {Torch, 3}}, TileID::GlassKiln},
        {GlassSofa, {{Glass, 5}, {Silk, 2}}, TileID::GlassKiln},
        {ToiletGlass, {{Glass, 6}}, TileID::GlassKiln},
        {GlassWorkBench, {{Glass, 10}}, TileID::GlassKiln},
    };
    Declare(kRows);
}

// HoneyBlock furniture is made at the HoneyDispenser in the usual nineteen pieces and amounts. Two
// rows fall outside that set: CrispyHoneyBlock and HoneyCup, each made from a bare HoneyBlock.
void AddHoneyFurniture() {
    // CrispyHoneyBlock is the one row that uses Furnaces. It shares its ingredient list with
    // HoneyCup, so the station is what tells the two recipes apart.
    static constexpr Row kRows[] = {
        {CrispyHoneyBlock, {HoneyBlock}, TileID::Furnaces},
        {HoneyChair, {{HoneyBlock, 4}}, TileID::HoneyDispenser},
        {HoneyDoor, {{HoneyBlock, 6}}, TileID::HoneyDispenser},
        {HoneySink, {{HoneyBlock, 6}, WaterBucket}, TileID::HoneyDispenser},
        {HoneyTable, {{HoneyBlock, 8}}, TileID::HoneyDispenser},
        {HoneyWorkBench, {{HoneyBlock, 10}}, TileID::HoneyDispenser},
        {HoneyBed, {{HoneyBlock, 15}, {Silk, 5}}, TileID::HoneyDispenser},
        {HoneyPiano, {{Bone, 4}, {HoneyBlock, 15}, Book}, TileID::HoneyDispenser},
        {HoneyBathtub, {{HoneyBlock, 14}}, TileID::HoneyDispenser},
        {HoneyChest, {{HoneyBlock, 8}, {IronBar, 2}}, TileID::HoneyDispenser, kAnyIronBar},
        {HoneyClock, {{IronBar, 3}, {Glass, 6}, {HoneyBlock, 10}}, TileID::HoneyDispenser, kAnyIronBar},
        {HoneyBookcase, {{HoneyBlock, 20}, {Book, 10}}, TileID::HoneyDispenser},
        {HoneyLantern, {{HoneyBlock, 6}, Torch}, TileID::HoneyDispenser},
        {HoneyCandle, {{HoneyBlock, 4}, Torch}, TileID::HoneyDispenser},
        {HoneyChandelier, {{HoneyBlock, 4}, {Torch, 4}, Chain}, TileID::HoneyDispenser},
        {HoneyCandelabra, {{HoneyBlock, 5}, {Torch, 3}}, TileID::HoneyDispenser},
        {HoneyLamp, {Torch, {HoneyBlock, 3}}, TileID::HoneyDispenser},
        {HoneyCup, {HoneyBlock}, TileID::HoneyDispenser},
        {HoneyDresser, {{HoneyBlock, 16}}, TileID::HoneyDispenser},
        {HoneySofa, {{HoneyBlock, 5}, {Silk, 2}}, TileID::HoneyDispenser},
        {ToiletHoney, {{HoneyBlock, 6}}, TileID::HoneyDispenser},
    };
    Declare(kRows);
}

// Pine has only a door, chair and table, at the usual 6, 4 and 8 blocks. They use WorkBenches, so
// the set needs no special station and none of its rows carries a condition.
void AddPineFurniture() {
    static constexpr Row kRows[] = {
        {PineDoor, {{PineTreeBlock, 6}}, TileID::WorkBenches},
        {PineChair, {{PineTreeBlock, 4}}, TileID::WorkBenches},
        {PineTable, {{PineTreeBlock, 8}}, TileID::WorkBenches},
    };
    Declare(kRows);
}

// This table covers the material as well as the furniture. Sunplate comes in batches of 25, while
// one of every piece, with both clocks, uses 180. That takes eight batches, giving 200 blocks for
// 200 StoneBlock and leaving 20 over. DiscWall is the one row made away from the SkyMill, at
// WorkBenches.
void AddSkywareFurniture() {
    // SkywareClock and SkywareClock2 share their iron, glass, station and condition, and differ
    // only in taking 10 or 15 SunplateBlock. The two cloud rows at the end both start from Cloud
    // at the SkyMill, so their last field is what separates them: kNeedWater for RainCloud and
    // kNeedSnowBiome for SnowCloudBlock. That field is the same one that holds kAnyIronBar
    // elsewhere.
    static constexpr Row kRows[] = {
        {{SunplateBlock, 25}, {{StoneBlock, 25}, FallenStar}, TileID::SkyMill},
        {{DiscWall, 4}, {SunplateBlock}, TileID::WorkBenches},
        {SkywareChair, {{SunplateBlock, 4}}, TileID::SkyMill},
        {SkywareClock, {{IronBar, 3}, {Glass, 6}, {SunplateBlock, 10}}, TileID::SkyMill, kAnyIronBar},
        {SkywareChest, {{SunplateBlock, 8}, {IronBar, 2}}, TileID::SkyMill, kAnyIronBar},
        {SkywareClock2, {{IronBar, 3}, {Glass, 6}, {SunplateBlock, 15}}, TileID::SkyMill, kAnyIronBar},
        {SkywareDoor, {{SunplateBlock, 6}}, TileID::SkyMill},
        {SkywareSink, {{SunplateBlock, 6}, WaterBucket}, TileID::SkyMill},
        {SkywareTable, {{SunplateBlock, 8}}, TileID::SkyMill},
        {SkywareBookcase, {{SunplateBlock, 20}, {Book, 10}}, TileID::SkyMill},
        {SkywareBed, {{SunplateBlock, 15}, {Silk, 5}}, TileID::SkyMill},
        {SkywareBathtub, {{SunplateBlock, 14}}, TileID::SkyMill},
        {SkywareLantern, {{SunplateBlock, 6}, Torch}, TileID::SkyMill},
        {SkywareCandle, {{SunplateBlock, 4}, Torch}, TileID::SkyMill},
        {SkywareChandelier, {{SunplateBlock, 4}, {Torch, 4}, Chain}, TileID::SkyMill},
        {SkywareLamp, {Torch, {SunplateBlock, 3}}, TileID::SkyMill},
        {SkywareCandelabra, {{SunplateBlock, 5}, {Torch, 3}}, TileID::SkyMill},
        {SkywarePiano, {{Bone, 4}, {SunplateBlock, 15}, Book}, TileID::SkyMill},
        {SkywareDresser, {{SunplateBlock, 16}}, TileID::SkyMill},
        {SkywareSofa, {{SunplateBlock, 5}, {Silk, 2}}, TileID::SkyMill},
        {SkywareWorkbench, {{SunplateBlock, 10}}, TileID::SkyMill},
        {ToiletSunplate, {{SunplateBlock, 6}}, TileID::SkyMill},
        {RainCloud, {Cloud}, TileID::SkyMill, kNeedWater},
        {SnowCloudBlock, {Cloud}, TileID::SkyMill, kNeedSnowBiome},
    };
    // One call hands over the block, wall, furniture and cloud rows together, so the sunplate
    // recipe is declared along with the pieces that consume it.
    Declare(kRows);
}

// LihzahrdBrick has eighteen pieces, since the usual work bench is absent, which brings one of
// each to 155 bricks instead of 165. Every row uses the LihzahrdFurnace, and the lights take the
// ordinary Torch.
void AddLihzahrdFurniture() {
    // The toilet's ID is spelled ToiletLihzhard, unlike the Lihzahrd form in the other names, so a
    // search for one spelling does not find the other.
    static constexpr Row kRows[] = {
        {LihzahrdClock, {{IronBar, 3}, {Glass, 6}, {LihzahrdBrick, 10}}, TileID::LihzahrdFurnace, kAnyIronBar},
        {LihzahrdChair, {{LihzahrdBrick, 4}}, TileID::LihzahrdFurnace},
        {LihzahrdDoor, {{LihzahrdBrick, 6}}, TileID::LihzahrdFurnace},
        {LihzahrdSink, {{LihzahrdBrick, 6}, WaterBucket}, TileID::LihzahrdFurnace},
        {LihzahrdTable, {{LihzahrdBrick, 8}}, TileID::LihzahrdFurnace},
        {LihzahrdChest, {{LihzahrdBrick, 8}, {IronBar, 2}}, TileID::LihzahrdFurnace, kAnyIronBar},
        {LihzahrdBookcase, {{LihzahrdBrick, 20}, {Book, 10}}, TileID::LihzahrdFurnace},
        {LihzahrdBed, {{LihzahrdBrick, 15}, {Silk, 5}}, TileID::LihzahrdFurnace},
        {LihzahrdBathtub, {{LihzahrdBrick, 14}}, TileID::LihzahrdFurnace},
        {LihzahrdLantern, {{LihzahrdBrick, 6}, Torch}, TileID::LihzahrdFurnace},
        {LihzahrdCandle, {{LihzahrdBrick, 4}, Torch}, TileID::LihzahrdFurnace},
        {LihzahrdChandelier, {{LihzahrdBrick, 4}, {Torch, 4}, Chain}, TileID::LihzahrdFurnace},
        {LihzahrdLamp, {Torch, {LihzahrdBrick, 3}}, TileID::LihzahrdFurnace},
        {LihzahrdCandelabra, {{LihzahrdBrick, 5}, {Torch, 3}}, TileID::LihzahrdFurnace},
        {LihzahrdPiano, {{Bone, 4}, {LihzahrdBrick, 15}, Book}, TileID::LihzahrdFurnace},
        {LihzahrdDresser, {{LihzahrdBrick, 16}}, TileID::LihzahrdFurnace},
        {LihzahrdSofa, {{LihzahrdBrick, 5}, {Silk, 2}}, TileID::LihzahrdFurnace},
        {ToiletLihzhard, {{LihzahrdBrick, 6}}, TileID::LihzahrdFurnace},
    };
    Declare(kRows);
}

// IceBlock furniture is made at the IceMachine and uses IceTorch in its five lights, as the Boreal
// set does. Amounts match the usual scale: the chandelier, for example, takes 4 IceBlock, 4
// IceTorch and a Chain.
void AddFrozenFurniture() {
    // The chest's ID is IceChest, while the rest of the set has Frozen in its names. It is still
    // this set's chest, with the usual 8 blocks and 2 IronBar.
    static constexpr Row kRows[] = {
        {FrozenSink, {{IceBlock, 6}, WaterBucket}, TileID::IceMachine},
        {FrozenTable, {{IceBlock, 8}}, TileID::IceMachine},
        {FrozenSofa, {{IceBlock, 5}, {Silk, 2}}, TileID::IceMachine},
        {FrozenWorkBench, {{IceBlock, 10}}, TileID::IceMachine},
        {FrozenBookcase, {{IceBlock, 20}, {Book, 10}}, TileID::IceMachine},
        {FrozenPiano, {{Bone, 4}, {IceBlock, 15}, Book}, TileID::IceMachine},
        {FrozenBed, {{IceBlock, 15}, {Silk, 5}}, TileID::IceMachine},
        {FrozenBathtub, {{IceBlock, 14}}, TileID::IceMachine},
        {IceChest, {{IceBlock, 8}, {IronBar, 2}}, TileID::IceMachine, kAnyIronBar},
        {FrozenClock, {{IronBar, 3}, {Glass, 6}, {IceBlock, 10}}, TileID::IceMachine, kAnyIronBar},
        {FrozenDoor, {{IceBlock, 6}}, TileID::IceMachine},
        {FrozenDresser, {{IceBlock, 16}}, TileID::IceMachine},
        {FrozenLantern, {{IceBlock, 6}, IceTorch}, TileID::IceMachine},
        {FrozenCandle, {{IceBlock, 4}, IceTorch}, TileID::IceMachine},
        {FrozenChandelier, {{IceBlock, 4}, {IceTorch, 4}, Chain}, TileID::IceMachine},
        {FrozenLamp, {IceTorch, {IceBlock, 3}}, TileID::IceMachine},
        {FrozenCandelabra, {{IceBlock, 5}, {IceTorch, 3}}, TileID::IceMachine},
        {FrozenChair, {{IceBlock, 4}}, TileID::IceMachine},
        {ToiletFrozen, {{IceBlock, 6}}, TileID::IceMachine},
    };
    Declare(kRows);
}

// Cog is the main material, and the SteampunkBoiler is the station for all nineteen pieces, work
// bench included. One of each takes 165 Cog, the same as the main material in a full wooden set.
void AddSteampunkFurniture() {
    // Only the chest and clock need IronBar, 2 and 3 of them, so only those two rows fill the last
    // field. The other rows end at the station and leave that field at its default.
    static constexpr Row kRows[] = {
        {SteampunkChair, {{Cog, 4}}, TileID::SteampunkBoiler},
        {SteampunkCandle, {{Cog, 4}, Torch}, TileID::SteampunkBoiler},
        {SteampunkChandelier, {{Cog, 4}, {Torch, 4}, Chain}, TileID::SteampunkBoiler},
        {SteampunkDoor, {{Cog, 6}}, TileID::SteampunkBoiler},
        {SteampunkDresser, {{Cog, 16}}, TileID::SteampunkBoiler},
        {SteampunkSink, {{Cog, 6}, WaterBucket}, TileID::SteampunkBoiler},
        {SteampunkTable, {{Cog, 8}}, TileID::SteampunkBoiler},
        {SteampunkWorkBench, {{Cog, 10}}, TileID::SteampunkBoiler},
        {SteampunkBed, {{Cog, 15}, {Silk, 5}}, TileID::SteampunkBoiler},
        {SteampunkPiano, {{Bone, 4}, {Cog, 15}, Book}, TileID::SteampunkBoiler},
        {SteampunkBathtub, {{Cog, 14}}, TileID::SteampunkBoiler},
        {SteampunkChest, {{Cog, 8}, {IronBar, 2}}, TileID::SteampunkBoiler, kAnyIronBar},
        {SteampunkClock, {{IronBar, 3}, {Glass, 6}, {Cog, 10}}, TileID::SteampunkBoiler, kAnyIronBar},
        {SteampunkBookcase, {{Cog, 20}, {Book, 10}}, TileID::SteampunkBoiler},
        {SteampunkLantern, {{Cog, 6}, Torch}, TileID::SteampunkBoiler},
        {SteampunkCandelabra, {{Cog, 5}, {Torch, 3}}, TileID::SteampunkBoiler},
        {SteampunkLamp, {Torch, {Cog, 3}}, TileID::SteampunkBoiler},
        {SteampunkSofa, {{Cog, 5}, {Silk, 2}}, TileID::SteampunkBoiler},
        {ToiletSteampunk, {{Cog, 6}}, TileID::SteampunkBoiler},
    };
    Declare(kRows);
}

} // namespace

// Each helper builds and declares its own table and shares no variable with the others. They are
// local to this source file, so a new set stays out of the recipes until its helper is called
// here.
void AddWorkshopFurniture() {
    AddDynastyFurniture();
    // LivingWood belongs in this group by its LivingLoom station, even though its main ingredient
    // is the same Wood that the plain wooden set uses.
    AddLivingWoodFurniture();
    AddGlassFurniture();
    AddHoneyFurniture();
    AddPineFurniture();
    AddSkywareFurniture();
    AddLihzahrdFurniture();
    AddFrozenFurniture();
    AddSteampunkFurniture();
}

} // namespace sod::RecipeTable
