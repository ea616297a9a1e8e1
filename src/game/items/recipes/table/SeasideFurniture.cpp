// Furniture of sandstone, bamboo, coral and balloons.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/RecipeGroupID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Declares twenty rows: the column, then nineteen pieces of furniture in the same order and at the
// same costs as the bamboo, coral and balloon sets below. One of each piece takes 165 blocks of
// the material. The column is the row without a counterpart in the other sets, and the only one
// here that yields two items.
void AddSandstoneFurniture() {
    // Double braces around a lone ingredient matter. {{SmoothSandstone, 14}} is one ingredient
    // with a stack of 14, while {SmoothSandstone, 14} would still compile and mean two
    // ingredients: one sandstone and one of the item whose id is 14. A bare name such as Torch
    // stands for a stack of one.
    static constexpr Row kRows[] = {
        {{SandstoneColumn, 2}, {SmoothSandstone}, TileID::Sawmill},
        {SandstoneBathtub, {{SmoothSandstone, 14}}, TileID::Sawmill},
        {SandstoneBed, {{SmoothSandstone, 15}, {Silk, 5}}, TileID::Sawmill},
        {SandstoneBookcase, {{SmoothSandstone, 20}, {Book, 10}}, TileID::Sawmill},
        {SandstoneDresser, {{SmoothSandstone, 16}}, TileID::Sawmill},
        {SandstoneCandelabra, {{SmoothSandstone, 5}, {Torch, 3}}, TileID::WorkBenches},
        {SandstoneCandle, {{SmoothSandstone, 4}, Torch}, TileID::WorkBenches},
        {SandstoneChair, {{SmoothSandstone, 4}}, TileID::WorkBenches},
        {SandstoneChandelier, {{SmoothSandstone, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {DesertChest, {{SmoothSandstone, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {SandstoneClock, {{SmoothSandstone, 10}, {IronBar, 3}, {Glass, 6}}, TileID::Sawmill, kAnyIronBar},
        {SandstoneDoor, {{SmoothSandstone, 6}}, TileID::WorkBenches},
        {SandstoneLamp, {Torch, {SmoothSandstone, 3}}, TileID::WorkBenches},
        {SandstoneLantern, {{SmoothSandstone, 6}, Torch}, TileID::WorkBenches},
        {SandstonePiano, {{SmoothSandstone, 15}, {Bone, 4}, Book}, TileID::Sawmill},
        {SandstoneSink, {{SmoothSandstone, 6}, WaterBucket}, TileID::WorkBenches},
        {SandstoneSofa, {{SmoothSandstone, 5}, {Silk, 2}}, TileID::Sawmill},
        {SandstoneTable, {{SmoothSandstone, 8}}, TileID::WorkBenches},
        {SandstoneWorkbench, {{SmoothSandstone, 10}}},
        {SandstoneToilet, {{SmoothSandstone, 6}}, TileID::Sawmill},
    };
    // The span takes its length from the array, so a row can be added without changing a count,
    // though it moves the recipes declared after it.
    Declare(kRows);
}

// Repeats the nineteen furniture rows of the sandstone set with BambooBlock as the material. A
// change to a cost or station in one set has to be made by hand in the others to keep them alike.
void AddBambooFurniture() {
    // The chest and the clock are the rows that use IronBar, and they carry kAnyIronBar. The
    // workbench row stops after its ingredients, so its stations fall back to kByHand, which is -1
    // for both tiles.
    static constexpr Row kRows[] = {
        {BambooBathtub, {{BambooBlock, 14}}, TileID::Sawmill},
        {BambooBed, {{BambooBlock, 15}, {Silk, 5}}, TileID::Sawmill},
        {BambooBookcase, {{BambooBlock, 20}, {Book, 10}}, TileID::Sawmill},
        {BambooDresser, {{BambooBlock, 16}}, TileID::Sawmill},
        {BambooCandelabra, {{BambooBlock, 5}, {Torch, 3}}, TileID::WorkBenches},
        {BambooCandle, {{BambooBlock, 4}, Torch}, TileID::WorkBenches},
        {BambooChair, {{BambooBlock, 4}}, TileID::WorkBenches},
        {BambooChandelier, {{BambooBlock, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {BambooChest, {{BambooBlock, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {BambooClock, {{BambooBlock, 10}, {IronBar, 3}, {Glass, 6}}, TileID::Sawmill, kAnyIronBar},
        {BambooDoor, {{BambooBlock, 6}}, TileID::WorkBenches},
        {BambooLamp, {Torch, {BambooBlock, 3}}, TileID::WorkBenches},
        {BambooLantern, {{BambooBlock, 6}, Torch}, TileID::WorkBenches},
        {BambooPiano, {{BambooBlock, 15}, {Bone, 4}, Book}, TileID::Sawmill},
        {BambooSink, {{BambooBlock, 6}, WaterBucket}, TileID::WorkBenches},
        {BambooSofa, {{BambooBlock, 5}, {Silk, 2}}, TileID::Sawmill},
        {BambooTable, {{BambooBlock, 8}}, TileID::WorkBenches},
        {BambooWorkbench, {{BambooBlock, 10}}},
        {BambooToilet, {{BambooBlock, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// The same nineteen rows again. The results are named Coral but the material is ReefBlock, so a
// search for the material has to use that name.
void AddCoralFurniture() {
    // The lamp row puts Torch before the blocks, unlike the candle and lantern rows. DeclareRow
    // keeps this order when it builds the ingredient list.
    static constexpr Row kRows[] = {
        {CoralBathtub, {{ReefBlock, 14}}, TileID::Sawmill},
        {CoralBed, {{ReefBlock, 15}, {Silk, 5}}, TileID::Sawmill},
        {CoralBookcase, {{ReefBlock, 20}, {Book, 10}}, TileID::Sawmill},
        {CoralDresser, {{ReefBlock, 16}}, TileID::Sawmill},
        {CoralCandelabra, {{ReefBlock, 5}, {Torch, 3}}, TileID::WorkBenches},
        {CoralCandle, {{ReefBlock, 4}, Torch}, TileID::WorkBenches},
        {CoralChair, {{ReefBlock, 4}}, TileID::WorkBenches},
        {CoralChandelier, {{ReefBlock, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {CoralChest, {{ReefBlock, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {CoralClock, {{ReefBlock, 10}, {IronBar, 3}, {Glass, 6}}, TileID::Sawmill, kAnyIronBar},
        {CoralDoor, {{ReefBlock, 6}}, TileID::WorkBenches},
        {CoralLamp, {Torch, {ReefBlock, 3}}, TileID::WorkBenches},
        {CoralLantern, {{ReefBlock, 6}, Torch}, TileID::WorkBenches},
        {CoralPiano, {{ReefBlock, 15}, {Bone, 4}, Book}, TileID::Sawmill},
        {CoralSink, {{ReefBlock, 6}, WaterBucket}, TileID::WorkBenches},
        {CoralSofa, {{ReefBlock, 5}, {Silk, 2}}, TileID::Sawmill},
        {CoralTable, {{ReefBlock, 8}}, TileID::WorkBenches},
        {CoralWorkbench, {{ReefBlock, 10}}},
        {CoralToilet, {{ReefBlock, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// The nineteen rows once more, with SillyBalloonGreen as the listed material and the Balloons
// group attached to each row. The green balloon sets the item and the count, such as 14 for the
// bathtub, and the group is passed on separately through RequireGroup.
void AddBalloonFurniture() {
    // Fields are filled by position, so a row that names a group must also spell out its stations
    // and flags, which is why kPlain and kByHand appear here. The table holds the address of
    // RecipeGroupID::Balloons, a compile-time constant, even though the value behind it is set at
    // start-up. The second group slot stays null and is skipped.
    static constexpr Row kRows[] = {
        {BalloonBathtub, {{SillyBalloonGreen, 14}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonBed, {{SillyBalloonGreen, 15}, {Silk, 5}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonBookcase, {{SillyBalloonGreen, 20}, {Book, 10}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonDresser, {{SillyBalloonGreen, 16}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonCandelabra,
         {{SillyBalloonGreen, 5}, {Torch, 3}},
         TileID::WorkBenches,
         kPlain,
         {&RecipeGroupID::Balloons}},
        {BalloonCandle, {{SillyBalloonGreen, 4}, Torch}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonChair, {{SillyBalloonGreen, 4}}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonChandelier,
         {{SillyBalloonGreen, 4}, {Torch, 4}, Chain},
         TileID::Anvils,
         kPlain,
         {&RecipeGroupID::Balloons}},
        {BalloonChest,
         {{SillyBalloonGreen, 8}, {IronBar, 2}},
         TileID::WorkBenches,
         kAnyIronBar,
         {&RecipeGroupID::Balloons}},
        {BalloonClock,
         {{SillyBalloonGreen, 10}, {IronBar, 3}, {Glass, 6}},
         TileID::Sawmill,
         kAnyIronBar,
         {&RecipeGroupID::Balloons}},
        {BalloonDoor, {{SillyBalloonGreen, 6}}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonLamp, {Torch, {SillyBalloonGreen, 3}}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonLantern, {{SillyBalloonGreen, 6}, Torch}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonPiano, {{SillyBalloonGreen, 15}, {Bone, 4}, Book}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonSink, {{SillyBalloonGreen, 6}, WaterBucket}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonSofa, {{SillyBalloonGreen, 5}, {Silk, 2}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonTable, {{SillyBalloonGreen, 8}}, TileID::WorkBenches, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonWorkbench, {{SillyBalloonGreen, 10}}, kByHand, kPlain, {&RecipeGroupID::Balloons}},
        {BalloonToilet, {{SillyBalloonGreen, 6}}, TileID::Sawmill, kPlain, {&RecipeGroupID::Balloons}},
    };
    Declare(kRows);
}

} // namespace

// Appends 77 recipes: 20 of sandstone, then 19 each of bamboo, coral and balloon. Counted from the
// first row of this topic, bamboo starts at offset 20, coral at 39 and balloon at 58, so swapping
// two calls would move whole sets.
void AddSeasideFurniture() {
    AddSandstoneFurniture();
    AddBambooFurniture();
    AddCoralFurniture();
    AddBalloonFurniture();
}

} // namespace sod::RecipeTable
