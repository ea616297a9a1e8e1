// Furniture of each kind of wood.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Plain Wood has the shortest list of the wood kinds here: ten pieces, with no bathtub, clock,
// sofa, toilet or torch-lit row. The amounts still follow the scale the other woods use, such as 4
// for a chair, 8 for a table and 20 for a bookcase. Making one of each takes 108 Wood. Item names
// are unqualified because of the using directive, while stations keep their TileID prefix, so
// WorkBench is the item and TileID::WorkBenches is the station.
void AddWoodFurniture() {
    // A row reads as result, ingredients, station, then an optional condition. A number in inner
    // braces is an amount, so the Piano row asks for 4 Bone and 15 Wood, while the bare Book
    // leaves its amount to the default. The WorkBench row stops after its ingredients and so names
    // no station; putting WorkBenches there would demand a bench before the first one could be
    // built. Rows that use IronBar also carry kAnyIronBar, and a new row with IronBar should keep
    // that pairing.
    static constexpr Row kRows[] = {
        {WoodenDoor, {{Wood, 6}}, TileID::WorkBenches},
        {WoodenChair, {{Wood, 4}}, TileID::WorkBenches},
        {Chest, {{Wood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {WoodenSink, {{Wood, 6}, WaterBucket}, TileID::WorkBenches},
        {WoodenTable, {{Wood, 8}}, TileID::WorkBenches},
        {WorkBench, {{Wood, 10}}},
        {Piano, {{Bone, 4}, {Wood, 15}, Book}, TileID::Sawmill},
        {Bed, {{Wood, 15}, {Silk, 5}}, TileID::Sawmill},
        {Dresser, {{Wood, 16}}, TileID::Sawmill},
        {Bookcase, {{Wood, 20}, {Book, 10}}, TileID::Sawmill},
    };
    // The array goes over whole, with its bound deduced from the rows, so adding or removing a row
    // needs no count changed elsewhere. Because kRows is static, its storage outlives this call.
    Declare(kRows);
}

// PalmWood has the full set of nineteen pieces that the remaining woods share, plus a bench made
// from 8 PalmWood at the Sawmill. One of each shared piece takes 165 PalmWood, and the bench
// brings that to 173.
void AddPalmFurniture() {
    // The station depends on the piece and not on the wood. Bathtub, bed, bookcase, clock,
    // dresser, piano, sofa and toilet use the Sawmill; the chandelier uses Anvils; the work bench
    // names none; the other shared pieces use WorkBenches. The same split holds in the tables
    // below, so a changed station here would set this wood apart from the rest.
    static constexpr Row kRows[] = {
        {PalmWoodBathtub, {{PalmWood, 14}}, TileID::Sawmill},
        {PalmWoodBed, {{PalmWood, 15}, {Silk, 5}}, TileID::Sawmill},
        {PalmWoodBench, {{PalmWood, 8}}, TileID::Sawmill},
        {PalmWoodBookcase, {{PalmWood, 20}, {Book, 10}}, TileID::Sawmill},
        {PalmWoodCandelabra, {{PalmWood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {PalmWoodCandle, {{PalmWood, 4}, Torch}, TileID::WorkBenches},
        {PalmWoodChair, {{PalmWood, 4}}, TileID::WorkBenches},
        {PalmWoodChandelier, {{PalmWood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {PalmWoodChest, {{PalmWood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {PalmWoodClock, {{IronBar, 3}, {Glass, 6}, {PalmWood, 10}}, TileID::Sawmill, kAnyIronBar},
        {PalmWoodDoor, {{PalmWood, 6}}, TileID::WorkBenches},
        {PalmWoodDresser, {{PalmWood, 16}}, TileID::Sawmill},
        {PalmWoodLamp, {Torch, {PalmWood, 3}}, TileID::WorkBenches},
        {PalmWoodLantern, {{PalmWood, 6}, Torch}, TileID::WorkBenches},
        {PalmWoodPiano, {{Bone, 4}, {PalmWood, 15}, Book}, TileID::Sawmill},
        {PalmWoodSofa, {{PalmWood, 5}, {Silk, 2}}, TileID::Sawmill},
        {PalmWoodSink, {{PalmWood, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletPalm, {{PalmWood, 6}}, TileID::Sawmill},
        {PalmWoodTable, {{PalmWood, 8}}, TileID::WorkBenches},
        {PalmWoodWorkBench, {{PalmWood, 10}}},
    };
    Declare(kRows);
}

// This set burns IceTorch where the other woods use Torch. The swap touches the candelabra,
// candle, chandelier, lamp and lantern, which together take 3 + 1 + 4 + 1 + 1 = 10 when a bare ID
// counts as one. Copying these rows to another wood means changing the torch as well as the wood.
void AddBorealFurniture() {
    // The beam row puts braces round its result to give an amount: one craft yields 2 BorealBeam.
    // Its ingredient list holds a bare BorealWood, so the braces there mark the list and not an
    // amount.
    static constexpr Row kRows[] = {
        {{BorealBeam, 2}, {BorealWood}, TileID::Sawmill},
        {BorealWoodBathtub, {{BorealWood, 14}}, TileID::Sawmill},
        {BorealWoodBed, {{BorealWood, 15}, {Silk, 5}}, TileID::Sawmill},
        {BorealWoodBookcase, {{BorealWood, 20}, {Book, 10}}, TileID::Sawmill},
        {BorealWoodCandelabra, {{BorealWood, 5}, {IceTorch, 3}}, TileID::WorkBenches},
        {BorealWoodCandle, {{BorealWood, 4}, IceTorch}, TileID::WorkBenches},
        {BorealWoodChair, {{BorealWood, 4}}, TileID::WorkBenches},
        {BorealWoodChandelier, {{BorealWood, 4}, {IceTorch, 4}, Chain}, TileID::Anvils},
        {BorealWoodChest, {{BorealWood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {BorealWoodClock, {{IronBar, 3}, {Glass, 6}, {BorealWood, 10}}, TileID::Sawmill, kAnyIronBar},
        {BorealWoodDoor, {{BorealWood, 6}}, TileID::WorkBenches},
        {BorealWoodDresser, {{BorealWood, 16}}, TileID::Sawmill},
        {BorealWoodLamp, {IceTorch, {BorealWood, 3}}, TileID::WorkBenches},
        {BorealWoodLantern, {{BorealWood, 6}, IceTorch}, TileID::WorkBenches},
        {BorealWoodPiano, {{Bone, 4}, {BorealWood, 15}, Book}, TileID::Sawmill},
        {BorealWoodSofa, {{BorealWood, 5}, {Silk, 2}}, TileID::Sawmill},
        {BorealWoodSink, {{BorealWood, 6}, WaterBucket}, TileID::WorkBenches},
        {ToiletBoreal, {{BorealWood, 6}}, TileID::Sawmill},
        {BorealWoodTable, {{BorealWood, 8}}, TileID::WorkBenches},
        {BorealWoodWorkBench, {{BorealWood, 10}}},
    };
    Declare(kRows);
}

// RichMahogany pairs the shared nineteen pieces with a beam row of the same form as the Boreal
// one, but goes back to the ordinary Torch for its lights.
void AddMahoganyFurniture() {
    // The rows run in a different order from the Palm and Boreal tables, so compare sets by piece
    // and not by position. The clock, first among the furniture here, is tenth in both of those.
    static constexpr Row kRows[] = {
        {{RichMahoganyBeam, 2}, {RichMahogany}, TileID::Sawmill},
        {RichMahoganyClock, {{IronBar, 3}, {Glass, 6}, {RichMahogany, 10}}, TileID::Sawmill, kAnyIronBar},
        {RichMahoganyDoor, {{RichMahogany, 6}}, TileID::WorkBenches},
        {RichMahoganyChair, {{RichMahogany, 4}}, TileID::WorkBenches},
        {RichMahoganyChest, {{RichMahogany, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {RichMahoganySink, {{RichMahogany, 6}, WaterBucket}, TileID::WorkBenches},
        {RichMahoganyTable, {{RichMahogany, 8}}, TileID::WorkBenches},
        {RichMahoganyWorkBench, {{RichMahogany, 10}}},
        {RichMahoganyPiano, {{Bone, 4}, {RichMahogany, 15}, Book}, TileID::Sawmill},
        {RichMahoganyBed, {{RichMahogany, 15}, {Silk, 5}}, TileID::Sawmill},
        {RichMahoganyDresser, {{RichMahogany, 16}}, TileID::Sawmill},
        {RichMahoganyBookcase, {{RichMahogany, 20}, {Book, 10}}, TileID::Sawmill},
        {RichMahoganyBathtub, {{RichMahogany, 14}}, TileID::Sawmill},
        {RichMahoganyCandle, {{RichMahogany, 4}, Torch}, TileID::WorkBenches},
        {RichMahoganyLantern, {{RichMahogany, 6}, Torch}, TileID::WorkBenches},
        {RichMahoganyChandelier, {{RichMahogany, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {RichMahoganyLamp, {Torch, {RichMahogany, 3}}, TileID::WorkBenches},
        {RichMahoganyCandelabra, {{RichMahogany, 5}, {Torch, 3}}, TileID::WorkBenches},
        {RichMahoganySofa, {{RichMahogany, 5}, {Silk, 2}}, TileID::Sawmill},
        {ToiletRichMahogany, {{RichMahogany, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// Ebonwood has just the shared nineteen pieces, with no beam or bench. The toilet's ID is
// ToiletEbonyWood, so a search for the Ebonwood prefix alone misses that result.
void AddEbonwoodFurniture() {
    static constexpr Row kRows[] = {
        {EbonwoodDoor, {{Ebonwood, 6}}, TileID::WorkBenches},
        {EbonwoodChair, {{Ebonwood, 4}}, TileID::WorkBenches},
        {EbonwoodClock, {{IronBar, 3}, {Glass, 6}, {Ebonwood, 10}}, TileID::Sawmill, kAnyIronBar},
        {EbonwoodChest, {{Ebonwood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {EbonwoodSink, {{Ebonwood, 6}, WaterBucket}, TileID::WorkBenches},
        {EbonwoodTable, {{Ebonwood, 8}}, TileID::WorkBenches},
        {EbonwoodWorkBench, {{Ebonwood, 10}}},
        {EbonwoodPiano, {{Bone, 4}, {Ebonwood, 15}, Book}, TileID::Sawmill},
        {EbonwoodBed, {{Ebonwood, 15}, {Silk, 5}}, TileID::Sawmill},
        {EbonwoodDresser, {{Ebonwood, 16}}, TileID::Sawmill},
        {EbonwoodBookcase, {{Ebonwood, 20}, {Book, 10}}, TileID::Sawmill},
        {EbonwoodBathtub, {{Ebonwood, 14}}, TileID::Sawmill},
        {EbonwoodLantern, {{Ebonwood, 6}, Torch}, TileID::WorkBenches},
        {EbonwoodCandle, {{Ebonwood, 4}, Torch}, TileID::WorkBenches},
        {EbonwoodChandelier, {{Ebonwood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {EbonwoodLamp, {Torch, {Ebonwood, 3}}, TileID::WorkBenches},
        {EbonwoodCandelabra, {{Ebonwood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {EbonwoodSofa, {{Ebonwood, 5}, {Silk, 2}}, TileID::Sawmill},
        {ToiletEbonyWood, {{Ebonwood, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// Shadewood matches Ebonwood piece for piece in amounts, stations and extra materials; only the
// wood, the results and the row order differ. A balance change to one normally has to be repeated
// in the other, since each table spells out its own numbers.
void AddShadewoodFurniture() {
    static constexpr Row kRows[] = {
        {ShadewoodClock, {{IronBar, 3}, {Glass, 6}, {Shadewood, 10}}, TileID::Sawmill, kAnyIronBar},
        {ShadewoodDoor, {{Shadewood, 6}}, TileID::WorkBenches},
        {ShadewoodChair, {{Shadewood, 4}}, TileID::WorkBenches},
        {ShadewoodChest, {{Shadewood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {ShadewoodSink, {{Shadewood, 6}, WaterBucket}, TileID::WorkBenches},
        {ShadewoodTable, {{Shadewood, 8}}, TileID::WorkBenches},
        {ShadewoodWorkBench, {{Shadewood, 10}}},
        {ShadewoodPiano, {{Bone, 4}, {Shadewood, 15}, Book}, TileID::Sawmill},
        {ShadewoodBed, {{Shadewood, 15}, {Silk, 5}}, TileID::Sawmill},
        {ShadewoodBathtub, {{Shadewood, 14}}, TileID::Sawmill},
        {ShadewoodBookcase, {{Shadewood, 20}, {Book, 10}}, TileID::Sawmill},
        {ShadewoodDresser, {{Shadewood, 16}}, TileID::Sawmill},
        {ShadewoodChandelier, {{Shadewood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {ShadewoodCandelabra, {{Shadewood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {ShadewoodLantern, {{Shadewood, 6}, Torch}, TileID::WorkBenches},
        {ShadewoodLamp, {Torch, {Shadewood, 3}}, TileID::WorkBenches},
        {ShadewoodCandle, {{Shadewood, 4}, Torch}, TileID::WorkBenches},
        {ShadewoodSofa, {{Shadewood, 5}, {Silk, 2}}, TileID::Sawmill},
        {ToiletShadewood, {{Shadewood, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// Pearlwood repeats the shared nineteen pieces at the same cost: besides 165 Pearlwood, the full
// set takes 5 IronBar, 6 Glass, 4 Bone and 7 Silk. No row asks for a condition beyond kAnyIronBar.
void AddPearlwoodFurniture() {
    static constexpr Row kRows[] = {
        {PearlwoodClock, {{IronBar, 3}, {Glass, 6}, {Pearlwood, 10}}, TileID::Sawmill, kAnyIronBar},
        {PearlwoodDoor, {{Pearlwood, 6}}, TileID::WorkBenches},
        {PearlwoodChair, {{Pearlwood, 4}}, TileID::WorkBenches},
        {PearlwoodChest, {{Pearlwood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {PearlwoodSink, {{Pearlwood, 6}, WaterBucket}, TileID::WorkBenches},
        {PearlwoodTable, {{Pearlwood, 8}}, TileID::WorkBenches},
        {PearlwoodWorkBench, {{Pearlwood, 10}}},
        {PearlwoodPiano, {{Bone, 4}, {Pearlwood, 15}, Book}, TileID::Sawmill},
        {PearlwoodBed, {{Pearlwood, 15}, {Silk, 5}}, TileID::Sawmill},
        {PearlwoodDresser, {{Pearlwood, 16}}, TileID::Sawmill},
        {PearlwoodBookcase, {{Pearlwood, 20}, {Book, 10}}, TileID::Sawmill},
        {PearlwoodBathtub, {{Pearlwood, 14}}, TileID::Sawmill},
        {PearlwoodLantern, {{Pearlwood, 6}, Torch}, TileID::WorkBenches},
        {PearlwoodCandle, {{Pearlwood, 4}, Torch}, TileID::WorkBenches},
        {PearlwoodChandelier, {{Pearlwood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {PearlwoodLamp, {Torch, {Pearlwood, 3}}, TileID::WorkBenches},
        {PearlwoodCandelabra, {{Pearlwood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {PearlwoodSofa, {{Pearlwood, 5}, {Silk, 2}}, TileID::Sawmill},
        {ToiletPearlwood, {{Pearlwood, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

// AshWood is the one wood here whose armor, sword, hammer and bow sit beside its furniture. Those
// six rows all use WorkBenches and take 75 AshWood for the armor and 25 for the rest, so
// everything in the table comes to 100 + 165 = 265.
void AddAshWoodFurnitureArmorAndItems() {
    // The clock and piano list AshWood first, where the other woods put IronBar or Bone first; the
    // amounts are the same. The IDs also vary in form: AshWoodWorkbench has a small b, and
    // AshWoodToilet puts the wood before the piece.
    static constexpr Row kRows[] = {
        {AshWoodHelmet, {{AshWood, 20}}, TileID::WorkBenches},
        {AshWoodBreastplate, {{AshWood, 30}}, TileID::WorkBenches},
        {AshWoodGreaves, {{AshWood, 25}}, TileID::WorkBenches},
        {AshWoodSword, {{AshWood, 7}}, TileID::WorkBenches},
        {AshWoodHammer, {{AshWood, 8}}, TileID::WorkBenches},
        {AshWoodBow, {{AshWood, 10}}, TileID::WorkBenches},
        {AshWoodBathtub, {{AshWood, 14}}, TileID::Sawmill},
        {AshWoodBed, {{AshWood, 15}, {Silk, 5}}, TileID::Sawmill},
        {AshWoodBookcase, {{AshWood, 20}, {Book, 10}}, TileID::Sawmill},
        {AshWoodDresser, {{AshWood, 16}}, TileID::Sawmill},
        {AshWoodCandelabra, {{AshWood, 5}, {Torch, 3}}, TileID::WorkBenches},
        {AshWoodCandle, {{AshWood, 4}, Torch}, TileID::WorkBenches},
        {AshWoodChair, {{AshWood, 4}}, TileID::WorkBenches},
        {AshWoodChandelier, {{AshWood, 4}, {Torch, 4}, Chain}, TileID::Anvils},
        {AshWoodChest, {{AshWood, 8}, {IronBar, 2}}, TileID::WorkBenches, kAnyIronBar},
        {AshWoodClock, {{AshWood, 10}, {IronBar, 3}, {Glass, 6}}, TileID::Sawmill, kAnyIronBar},
        {AshWoodDoor, {{AshWood, 6}}, TileID::WorkBenches},
        {AshWoodLamp, {Torch, {AshWood, 3}}, TileID::WorkBenches},
        {AshWoodLantern, {{AshWood, 6}, Torch}, TileID::WorkBenches},
        {AshWoodPiano, {{AshWood, 15}, {Bone, 4}, Book}, TileID::Sawmill},
        {AshWoodSink, {{AshWood, 6}, WaterBucket}, TileID::WorkBenches},
        {AshWoodSofa, {{AshWood, 5}, {Silk, 2}}, TileID::Sawmill},
        {AshWoodTable, {{AshWood, 8}}, TileID::WorkBenches},
        {AshWoodWorkbench, {{AshWood, 10}}},
        {AshWoodToilet, {{AshWood, 6}}, TileID::Sawmill},
    };
    Declare(kRows);
}

} // namespace

// The helpers above have internal linkage, so this function is the way in to their tables from
// other source files. A new wood needs both a helper and a call here, or its rows never reach
// Declare.
void AddWoodenFurniture() {
    AddWoodFurniture();
    AddPalmFurniture();
    AddBorealFurniture();
    AddMahoganyFurniture();
    AddEbonwoodFurniture();
    AddShadewoodFurniture();
    AddPearlwoodFurniture();
    // The armor and weapon rows for AshWood are declared through this call too, so dropping it
    // removes more than furniture.
    AddAshWoodFurnitureArmorAndItems();
}

} // namespace sod::RecipeTable
