// The placement data of tables, crafting stations and the other furniture three cells wide.
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/world/objects/data/Catalogue.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TETeleportationPylon.h"

namespace sod::ObjectData {
namespace {

// Registers the placement rules of furniture based on a width of three cells. Four templates give
// the common sizes, and each group function below fills the catalogue from one of them, apart from
// the teleporter, which starts from a bare Record. Lambdas then override single fields, some even
// the size, and add alternates or exceptions for single styles. The origin is the middle cell of
// the bottom row: a table placed at column 10, row 20 covers columns 9 to 11 and rows 19 to 20.
Record Style3x2() {
    Record object;
    object.Width = 3;
    object.Height = 2;
    object.Origin = {1, 1};
    object.AnchorBottom = {kGround, 3, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.StyleHorizontal = true;
    object.LavaDeath = true;
    return object;
}

// Accepts tables as well as ground below, and leaves StyleHorizontal and LavaDeath at the defaults
// of Record. An entry that wants either has to set it itself, as the potted plants do.
Record Style3x3() {
    Record object;
    object.Width = 3;
    object.Height = 3;
    object.Origin = {1, 2};
    object.AnchorBottom = {kGroundOrTable, 3, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    return object;
}

// Has the same size and origin as Style3x3, but stands on kGround only and sets LavaDeath.
// Choosing the wrong one of the two changes both where the object can stand and what lava does to
// it.
Record Style3x3Station() {
    Record object;
    object.Width = 3;
    object.Height = 3;
    object.Origin = {1, 2};
    object.AnchorBottom = {kGround, 3, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

// The origin's row is the height less one, here 3, so the object grows upwards from the cell where
// it is placed. The four entries in CoordinateHeights match the four rows.
Record Style3x4() {
    Record object;
    object.Width = 3;
    object.Height = 4;
    object.Origin = {1, 3};
    object.AnchorBottom = {kGround, 3, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {16, 16, 16, 16};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.StyleHorizontal = true;
    object.LavaDeath = true;
    return object;
}

void DescribeTableSized(Catalogue& table) {
    table.Add({TileID::Tables}, Style3x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        // This exception is given a fresh Style3x2 as its base, so style 13 has rows of 16 and 16,
        // not the 16 and 18 set for the other tables just above.
        AddSubTile(object, {13}, Style3x2(), LavaProof);
        // Style 25 is a single row high. Height, origin and row heights must shrink together: with
        // one row, the only valid origin row is 0 and the list holds one height.
        AddSubTile(object, {25}, Style3x2(), [](Record& style) {
            style.Height = 1;
            style.Origin = {1, 0};
            style.CoordinateHeights = {16};
        });
    });
    table.Add({TileID::Tables2}, Style3x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        AddSubTile(object, {11}, Style3x2(), LavaProof);
    });
    table.Add({TileID::Dressers}, Style3x2(), [](Record& object) {
        object.StyleWrapLimitVisualOverride = 37;
        object.HookCheckIfCanPlace = {Chest::FindEmptyChest, -1, 0, true};
        object.HookPostPlaceMyPlayer = {Chest::AfterPlacement_Hook, -1, 0, false};
        object.AnchorInvalidTiles = UnfitForContainers();
        object.LavaDeath = false;
        // LavaDeath is already off for every dresser, so these two styles differ only in being
        // allowed to be placed in lava. Surviving lava and being placed in it are separate
        // settings.
        AddSubTile(object, {9, 42}, [](Record& style) { style.LavaPlacement = LiquidPlacement::Allowed; });
    });
    table.Add({TileID::LihzahrdAltar}, Style3x2(), [](Record& object) {
        object.LavaDeath = false;
        object.LavaPlacement = LiquidPlacement::Allowed;
    });
    table.Add({TileID::BubbleMachine, TileID::LargePilesEcho, TileID::PlantDetritus3x2Echo, TileID::SharpeningStation,
               TileID::Blendomatic, TileID::MeatGrinder},
              Style3x2(), Sunken);
    table.Add({TileID::LargePiles2Echo}, Style3x2(), [](Record& object) {
        object.DrawYOffset = 2;
        // Keep this equal to the limit of LargePiles2 below, which also puts 35 styles on a line.
        object.StyleWrapLimit = 35;
    });
    table.Add({TileID::DemonAltar, TileID::DrumSet}, Style3x2(), [](Record& object) {
        object.LavaDeath = false;
        object.CoordinateHeights = {16, 18};
    });
    table.Add({TileID::Loom, TileID::Fireplace}, Style3x2());
    table.Add({TileID::Pianos}, Style3x2(), [](Record& object) {
        object.StyleWrapLimitVisualOverride = 37;
        AddSubTile(object, {15, 42}, LavaProof);
    });
    table.Add({TileID::FallenLog, TileID::TinkerersWorkbench}, Style3x2(),
              [](Record& object) { object.LavaDeath = false; });
    table.Add({TileID::Benches}, Style3x2(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleWrapLimitVisualOverride = 37;
        AddSubTile(object, {10, 46}, LavaProof);
    });
    table.Add({TileID::LargePiles}, Style3x2(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        // Only the styles listed in these two exceptions are tied to certain ground. Styles 0 to
        // 25 have no list of valid tiles and follow the plain ground anchor.
        AddSubTile(object, {32, 33, 34},
                   [](Record& style) { style.AnchorValidTiles = {TileID::Mud, TileID::MushroomGrass}; });
        AddSubTile(object, {26, 27, 28, 29, 30, 31}, [](Record& style) {
            style.AnchorValidTiles = {TileID::SnowBlock,   TileID::IceBlock,     TileID::CorruptIce, TileID::FleshIce,
                                      TileID::HallowedIce, TileID::BreakableIce, TileID::Slush};
        });
    });
    table.Add({TileID::LargePiles2}, Style3x2(), [](Record& object) {
        object.StyleWrapLimit = 35;
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        // Styles 0 to 5, 6 to 8 and 29 to 34 are each bound to their own kinds of ground, while 9
        // to 28 have no such list. Style 34 is the last on the first line, as a line holds 35.
        AddSubTile(object, {0, 1, 2, 3, 4, 5}, [](Record& style) {
            style.AnchorValidTiles = {TileID::Mud, TileID::JungleGrass, TileID::LihzahrdBrick};
        });
        AddSubTile(object, {6, 7, 8}, [](Record& style) {
            style.AnchorValidTiles = {TileID::Ash, TileID::Hellstone, TileID::ObsidianBrick, TileID::HellstoneBrick};
        });
        AddSubTile(object, {29, 30, 31, 32, 33, 34}, [](Record& style) {
            style.AnchorValidTiles = {TileID::Sand,      TileID::HardenedSand,        TileID::Sandstone,
                                      TileID::Ebonsand,  TileID::CorruptHardenedSand, TileID::CorruptSandstone,
                                      TileID::Crimsand,  TileID::CrimsonHardenedSand, TileID::CrimsonSandstone,
                                      TileID::Pearlsand, TileID::HallowHardenedSand,  TileID::HallowSandstone};
        });
    });
    table.Add({TileID::Sandcastles}, Style3x2(), [](Record& object) {
        object.AnchorValidTiles = {TileID::Sand, TileID::Ebonsand, TileID::Crimsand, TileID::Pearlsand};
        object.WaterDeath = true;
        object.DrawYOffset = 2;
        // WaterDeath deals with water reaching a castle that already stands; this setting refuses
        // to place one in water at all.
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        object.RandomStyleRange = 4;
    });
    table.Add({TileID::Campfire}, Style3x2(), [](Record& object) {
        object.StyleWrapLimit = 16;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        object.WaterDeath = true;
        object.DrawYOffset = 2;
        // The last three numbers are the first three plus the wrap limit: 16 + 1, 16 + 4 and 16 +
        // 9. The same positions are thus exempt on both lines, and a new wrap limit would mean
        // working out 17, 20 and 25 again.
        AddSubTile(object, {1, 4, 9, 17, 20, 25}, WaterProof);
    });
    table.Add({TileID::Furnaces}, Style3x2(), [](Record& object) { object.CoordinateHeights = {16, 18}; });
    table.Add({TileID::Hellforge}, Style3x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.LavaDeath = false;
    });
    table.Add({TileID::AdamantiteForge}, Style3x2(), [](Record& object) {
        object.CoordinateHeights = {16, 18};
        object.DrawYOffset = 2;
        object.LavaDeath = false;
    });
    // Nothing comes from Style3x2 here. Height, row heights, StyleHorizontal and LavaDeath stay at
    // the defaults of Record, so a change to those defaults also changes the teleporter.
    table.Add({TileID::Teleporter}, Record{}, [](Record& object) {
        object.Width = 3;
        object.Origin = {1, 0};
        object.AnchorBottom = {kGround, 3, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
    });
}

// Entries here resize or hang the Style3x3 template. Whenever the height changes, three fields
// move together: Height 6 needs origin row 5 and six row heights.
void DescribeShowpieces(Catalogue& table) {
    table.Add({TileID::PottedPlants2}, Style3x3(), [](Record& object) {
        object.Height = 6;
        object.Origin = {1, 5};
        object.AnchorBottom = {kGround, 3, 0};
        object.CoordinateHeights = {16, 16, 16, 16, 16, 16};
        object.DrawYOffset = 2;
        object.LavaDeath = true;
        object.StyleHorizontal = true;
        AddSubTile(object, {7, 8}, LavaProof);
    });
    table.Add({TileID::PottedLavaPlants}, Style3x3(), [](Record& object) {
        object.Height = 5;
        object.Origin = {1, 4};
        object.AnchorBottom = {kGround, 3, 0};
        object.CoordinateHeights = {16, 16, 16, 16, 16};
        object.DrawYOffset = 2;
        // The template doesn't set LavaDeath, and this entry only adds permission to be placed in
        // lava.
        object.LavaPlacement = LiquidPlacement::Allowed;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::PottedLavaPlantTendrils}, Style3x3(), [](Record& object) {
        object.Height = 6;
        object.Origin = {1, 5};
        object.AnchorBottom = {kGround, 3, 0};
        object.CoordinateHeights = {16, 16, 16, 16, 16, 16};
        object.DrawYOffset = 2;
        object.LavaPlacement = LiquidPlacement::Allowed;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::Chandeliers}, Style3x3(), [](Record& object) {
        object.Origin = {1, 0};
        // Only one ceiling cell is checked, at offset 1, which is the middle of the three. It lies
        // straight above the origin, so a chandelier can hang from a single block.
        object.AnchorTop = {SolidTile | SolidSide, 1, 1};
        object.AnchorBottom = AnchorData::Empty;
        object.LavaDeath = true;
        object.StyleWrapLimit = 37;
        object.StyleLineSkip = 2;
        object.DrawYOffset = -2;
        AddSubTile(object, {32, 48}, LavaProof);
    });
    table.Add({TileID::Pigronata}, Style3x3(), [](Record& object) {
        // Wider than its template, so the origin column moves too: placed at column 10, it covers
        // columns 8 to 11.
        object.Width = 4;
        object.Origin = {2, 0};
        object.AnchorTop = {SolidTile | SolidSide, 1, 1};
        object.AnchorBottom = AnchorData::Empty;
        object.LavaDeath = true;
        object.DrawYOffset = -2;
    });
    table.Add({TileID::BewitchingTable, TileID::AlchemyTable, TileID::VoidVault}, Style3x3(), Sunken);
}

// Everything here uses the station template, so each entry stands on the ground only. The larva is
// the one that turns LavaDeath off in its own lambda.
void DescribeStations(Catalogue& table) {
    table.Add({TileID::Sawmill, TileID::Chimney, TileID::SillyBalloonMachine}, Style3x3Station());
    table.Add({TileID::SnowballLauncher}, Style3x3Station(), [](Record& object) {
        // The base form faces left, and the alternate at style offset 1 is the same object facing
        // right.
        object.Direction = PlaceLeft;
        object.StyleHorizontal = true;
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::Extractinator, TileID::ChlorophyteExtractinator, TileID::Solidifier, TileID::DyeVat,
               TileID::ImbuingStation, TileID::Autohammer, TileID::HeavyWorkBench, TileID::BoneWelder,
               TileID::FleshCloningVat, TileID::GlassKiln, TileID::LihzahrdFurnace, TileID::LivingLoom, TileID::SkyMill,
               TileID::IceMachine, TileID::SteampunkBoiler, TileID::HoneyDispenser, TileID::LunarCraftingStation,
               TileID::PartyMonolith, TileID::LesionStation},
              Style3x3Station(), Sunken);
    table.Add({TileID::Larva}, Style3x3Station(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
    });
}

void DescribeBookcaseSized(Catalogue& table) {
    table.Add({TileID::Bookcases}, Style3x4(), [](Record& object) {
        // Applies to drawing alone and leaves StyleWrapLimit as it was. Style 43 is drawn on the
        // second line at position 6, since 43 - 37 = 6.
        object.StyleWrapLimitVisualOverride = 37;
        AddSubTile(object, {4, 43}, LavaProof);
    });
    table.Add({TileID::Thrones, TileID::DefendersForge}, Style3x4(), Sunken);
    table.Add({TileID::HatRack}, Style3x4(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        object.Direction = PlaceLeft;
        object.HookPostPlaceMyPlayer = {TEHatRack::Hook_AfterPlacement, -1, 0, false};
        object.AnchorInvalidTiles = UnfitForContainers();
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::TeleportationPylon}, Style3x4(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        // The check passes 1 as its second value where the chest check passes -1. Treat callback
        // and values as one unit when copying a hook.
        object.HookCheckIfCanPlace = {TETeleportationPylon::PlacementPreviewHook_CheckIfCanPlace, 1, 0, true};
        object.HookPostPlaceMyPlayer = {TETeleportationPylon::PlacementPreviewHook_AfterPlacement, -1, 0, false};
    });
    table.Add({TileID::MasterTrophyBase}, Style3x4(), [](Record& object) {
        object.LavaDeath = false;
        object.DrawYOffset = 2;
        object.Direction = PlaceLeft;
        object.StyleHorizontal = false;
        object.StyleWrapLimitVisualOverride = 2;
        object.StyleMultiplier = 2;
        object.StyleWrapLimit = 2;
        object.styleLineSkipVisualOverride = 0;
        AddAlternate(object, 1, FacingRight);
    });
}

} // namespace

// No id appears in more than one group, so none of these calls restates an entry made by another.
void DescribeThreeWideObjects(Catalogue& table) {
    DescribeTableSized(table);
    DescribeShowpieces(table);
    DescribeStations(table);
    DescribeBookcaseSized(table);
}

} // namespace sod::ObjectData
