// Furniture of the four celestial bricks.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Hands Declare the whole Solar set: the brick, its wall and 19 pieces of furniture. The brick is
// the link between the rows, since FragmentSolar appears only in the brick row and everything else
// is paid for in SolarBrick. The Vortex, Nebula and Stardust tables repeat the same rows with the
// same counts, so a change of cost here has to be made in all four to keep the sets equal.
void AddSolarFurniture() {
    // One FragmentSolar and 10 StoneBlock give 10 bricks. One of each piece of furniture takes 165
    // bricks, which means 17 brick crafts: 17 fragments, 170 StoneBlock and 5 bricks left over.
    // The same full set also uses 10 Torch, 7 Silk, 11 Book, 5 IronBar, 6 Glass, 4 Bone, a Chain
    // and a WaterBucket. The wall is the only row at WorkBenches; the others name
    // LunarCraftingStation. SolarChest and SolarClock carry kAnyIronBar because they are the two
    // rows that list IronBar.
    static constexpr Row kRows[] = {
        {{SolarBrick, 10}, {{StoneBlock, 10}, FragmentSolar}, TileID::LunarCraftingStation},
        {{SolarBrickWall, 4}, {SolarBrick}, TileID::WorkBenches},
        {SolarBathtub, {{SolarBrick, 14}}, TileID::LunarCraftingStation},
        {SolarBed, {{SolarBrick, 15}, {Silk, 5}}, TileID::LunarCraftingStation},
        {SolarBookcase, {{SolarBrick, 20}, {Book, 10}}, TileID::LunarCraftingStation},
        {SolarDresser, {{SolarBrick, 16}}, TileID::LunarCraftingStation},
        {SolarCandelabra, {{SolarBrick, 5}, {Torch, 3}}, TileID::LunarCraftingStation},
        {SolarCandle, {{SolarBrick, 4}, Torch}, TileID::LunarCraftingStation},
        {SolarChair, {{SolarBrick, 4}}, TileID::LunarCraftingStation},
        {SolarChandelier, {{SolarBrick, 4}, {Torch, 4}, Chain}, TileID::LunarCraftingStation},
        {SolarChest, {{SolarBrick, 8}, {IronBar, 2}}, TileID::LunarCraftingStation, kAnyIronBar},
        {SolarClock, {{SolarBrick, 10}, {IronBar, 3}, {Glass, 6}}, TileID::LunarCraftingStation, kAnyIronBar},
        {SolarDoor, {{SolarBrick, 6}}, TileID::LunarCraftingStation},
        {SolarLamp, {Torch, {SolarBrick, 3}}, TileID::LunarCraftingStation},
        {SolarLantern, {{SolarBrick, 6}, Torch}, TileID::LunarCraftingStation},
        {SolarPiano, {{SolarBrick, 15}, {Bone, 4}, Book}, TileID::LunarCraftingStation},
        {SolarSink, {{SolarBrick, 6}, WaterBucket}, TileID::LunarCraftingStation},
        {SolarSofa, {{SolarBrick, 5}, {Silk, 2}}, TileID::LunarCraftingStation},
        {SolarTable, {{SolarBrick, 8}}, TileID::LunarCraftingStation},
        {SolarWorkbench, {{SolarBrick, 10}}, TileID::LunarCraftingStation},
        {SolarToilet, {{SolarBrick, 6}}, TileID::LunarCraftingStation},
    };
    // The matching platform is not among these rows. It is declared by AddPlatforms, so a change
    // to the set as a whole touches that table as well.
    Declare(kRows);
}

// Declares the Vortex set with the counts of the Solar table, but with FragmentVortex as its
// source. The sets share no bricks: a stock of SolarBrick pays for nothing here, because each row
// names VortexBrick by its own id.
void AddVortexFurniture() {
    // Walls come four to a brick, so one FragmentVortex leads to 10 bricks and, if all of them
    // become walls, to 40 VortexBrickWall. VortexLamp lists its Torch before the brick stack; the
    // 3 belongs to VortexBrick, not to the torch.
    static constexpr Row kRows[] = {
        {{VortexBrick, 10}, {{StoneBlock, 10}, FragmentVortex}, TileID::LunarCraftingStation},
        {{VortexBrickWall, 4}, {VortexBrick}, TileID::WorkBenches},
        {VortexBathtub, {{VortexBrick, 14}}, TileID::LunarCraftingStation},
        {VortexBed, {{VortexBrick, 15}, {Silk, 5}}, TileID::LunarCraftingStation},
        {VortexBookcase, {{VortexBrick, 20}, {Book, 10}}, TileID::LunarCraftingStation},
        {VortexDresser, {{VortexBrick, 16}}, TileID::LunarCraftingStation},
        {VortexCandelabra, {{VortexBrick, 5}, {Torch, 3}}, TileID::LunarCraftingStation},
        {VortexCandle, {{VortexBrick, 4}, Torch}, TileID::LunarCraftingStation},
        {VortexChair, {{VortexBrick, 4}}, TileID::LunarCraftingStation},
        {VortexChandelier, {{VortexBrick, 4}, {Torch, 4}, Chain}, TileID::LunarCraftingStation},
        {VortexChest, {{VortexBrick, 8}, {IronBar, 2}}, TileID::LunarCraftingStation, kAnyIronBar},
        {VortexClock, {{VortexBrick, 10}, {IronBar, 3}, {Glass, 6}}, TileID::LunarCraftingStation, kAnyIronBar},
        {VortexDoor, {{VortexBrick, 6}}, TileID::LunarCraftingStation},
        {VortexLamp, {Torch, {VortexBrick, 3}}, TileID::LunarCraftingStation},
        {VortexLantern, {{VortexBrick, 6}, Torch}, TileID::LunarCraftingStation},
        {VortexPiano, {{VortexBrick, 15}, {Bone, 4}, Book}, TileID::LunarCraftingStation},
        {VortexSink, {{VortexBrick, 6}, WaterBucket}, TileID::LunarCraftingStation},
        {VortexSofa, {{VortexBrick, 5}, {Silk, 2}}, TileID::LunarCraftingStation},
        {VortexTable, {{VortexBrick, 8}}, TileID::LunarCraftingStation},
        {VortexWorkbench, {{VortexBrick, 10}}, TileID::LunarCraftingStation},
        {VortexToilet, {{VortexBrick, 6}}, TileID::LunarCraftingStation},
    };
    // The array has static storage, so it is not rebuilt on each call and its address stays valid
    // after this function returns.
    Declare(kRows);
}

// Declares the Nebula set, again row for row like the Solar one. FragmentNebula is also an
// ingredient of SuperHealingPotion, so the brick row competes with that potion for the same item.
void AddNebulaFurniture() {
    // Counts to watch when editing: NebulaBookcase is the dearest piece at 20 bricks and 10 Book,
    // and NebulaLamp the cheapest in bricks at 3. NebulaChandelier takes 4 Torch and a Chain,
    // whereas NebulaCandelabra takes 3 Torch and no Chain.
    static constexpr Row kRows[] = {
        {{NebulaBrick, 10}, {{StoneBlock, 10}, FragmentNebula}, TileID::LunarCraftingStation},
        {{NebulaBrickWall, 4}, {NebulaBrick}, TileID::WorkBenches},
        {NebulaBathtub, {{NebulaBrick, 14}}, TileID::LunarCraftingStation},
        {NebulaBed, {{NebulaBrick, 15}, {Silk, 5}}, TileID::LunarCraftingStation},
        {NebulaBookcase, {{NebulaBrick, 20}, {Book, 10}}, TileID::LunarCraftingStation},
        {NebulaDresser, {{NebulaBrick, 16}}, TileID::LunarCraftingStation},
        {NebulaCandelabra, {{NebulaBrick, 5}, {Torch, 3}}, TileID::LunarCraftingStation},
        {NebulaCandle, {{NebulaBrick, 4}, Torch}, TileID::LunarCraftingStation},
        {NebulaChair, {{NebulaBrick, 4}}, TileID::LunarCraftingStation},
        {NebulaChandelier, {{NebulaBrick, 4}, {Torch, 4}, Chain}, TileID::LunarCraftingStation},
        {NebulaChest, {{NebulaBrick, 8}, {IronBar, 2}}, TileID::LunarCraftingStation, kAnyIronBar},
        {NebulaClock, {{NebulaBrick, 10}, {IronBar, 3}, {Glass, 6}}, TileID::LunarCraftingStation, kAnyIronBar},
        {NebulaDoor, {{NebulaBrick, 6}}, TileID::LunarCraftingStation},
        {NebulaLamp, {Torch, {NebulaBrick, 3}}, TileID::LunarCraftingStation},
        {NebulaLantern, {{NebulaBrick, 6}, Torch}, TileID::LunarCraftingStation},
        {NebulaPiano, {{NebulaBrick, 15}, {Bone, 4}, Book}, TileID::LunarCraftingStation},
        {NebulaSink, {{NebulaBrick, 6}, WaterBucket}, TileID::LunarCraftingStation},
        {NebulaSofa, {{NebulaBrick, 5}, {Silk, 2}}, TileID::LunarCraftingStation},
        {NebulaTable, {{NebulaBrick, 8}}, TileID::LunarCraftingStation},
        {NebulaWorkbench, {{NebulaBrick, 10}}, TileID::LunarCraftingStation},
        {NebulaToilet, {{NebulaBrick, 6}}, TileID::LunarCraftingStation},
    };
    Declare(kRows);
}

// Declares the Stardust set, the last of the four parallel tables. When copying one table to start
// another, replace the prefix in the ingredients as well as in the results; a brick id left over
// from the source table would still compile and charge the wrong brick.
void AddStardustFurniture() {
    // Both rows with IronBar need kAnyIronBar in the fourth field, after the station:
    // StardustChest with 2 bars and StardustClock with 3. A new row using IronBar would need the
    // flag spelled out too, as nothing in the table applies it by itself.
    static constexpr Row kRows[] = {
        {{StardustBrick, 10}, {{StoneBlock, 10}, FragmentStardust}, TileID::LunarCraftingStation},
        {{StardustBrickWall, 4}, {StardustBrick}, TileID::WorkBenches},
        {StardustBathtub, {{StardustBrick, 14}}, TileID::LunarCraftingStation},
        {StardustBed, {{StardustBrick, 15}, {Silk, 5}}, TileID::LunarCraftingStation},
        {StardustBookcase, {{StardustBrick, 20}, {Book, 10}}, TileID::LunarCraftingStation},
        {StardustDresser, {{StardustBrick, 16}}, TileID::LunarCraftingStation},
        {StardustCandelabra, {{StardustBrick, 5}, {Torch, 3}}, TileID::LunarCraftingStation},
        {StardustCandle, {{StardustBrick, 4}, Torch}, TileID::LunarCraftingStation},
        {StardustChair, {{StardustBrick, 4}}, TileID::LunarCraftingStation},
        {StardustChandelier, {{StardustBrick, 4}, {Torch, 4}, Chain}, TileID::LunarCraftingStation},
        {StardustChest, {{StardustBrick, 8}, {IronBar, 2}}, TileID::LunarCraftingStation, kAnyIronBar},
        {StardustClock, {{StardustBrick, 10}, {IronBar, 3}, {Glass, 6}}, TileID::LunarCraftingStation, kAnyIronBar},
        {StardustDoor, {{StardustBrick, 6}}, TileID::LunarCraftingStation},
        {StardustLamp, {Torch, {StardustBrick, 3}}, TileID::LunarCraftingStation},
        {StardustLantern, {{StardustBrick, 6}, Torch}, TileID::LunarCraftingStation},
        {StardustPiano, {{StardustBrick, 15}, {Bone, 4}, Book}, TileID::LunarCraftingStation},
        {StardustSink, {{StardustBrick, 6}, WaterBucket}, TileID::LunarCraftingStation},
        {StardustSofa, {{StardustBrick, 5}, {Silk, 2}}, TileID::LunarCraftingStation},
        {StardustTable, {{StardustBrick, 8}}, TileID::LunarCraftingStation},
        {StardustWorkbench, {{StardustBrick, 10}}, TileID::LunarCraftingStation},
        {StardustToilet, {{StardustBrick, 6}}, TileID::LunarCraftingStation},
    };
    Declare(kRows);
}

} // namespace

// Runs the four sets one after another. The helpers take no arguments, return nothing and share no
// data, and no set uses another set's bricks, so each can be edited on its own.
void AddLunarFurniture() {
    AddSolarFurniture();
    AddVortexFurniture();
    AddNebulaFurniture();
    AddStardustFurniture();
}

} // namespace sod::RecipeTable
