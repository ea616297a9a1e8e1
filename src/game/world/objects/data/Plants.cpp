// The placement data of dye plants, herbs, saplings and trees.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/world/objects/XmasTree.h"
#include "game/world/objects/data/Catalogue.h"

namespace sod::ObjectData {
namespace {

Record StyleDye() {
    Record object;
    object.AnchorTop = {EmptyTile, 1, 0};
    object.AnchorBottom = {SolidTile, 1, 0};
    object.UsesCustomCanPlace = true;
    object.WaterPlacement = LiquidPlacement::NotAllowed;
    object.LavaDeath = true;
    object.CoordinateHeights = {38};
    object.CoordinateWidth = 32;
    object.CoordinatePadding = 2;
    object.DrawYOffset = -20;
    object.StyleHorizontal = true;
    object.DrawFlipHorizontal = true;
    return object;
}

Record StyleAlch() {
    Record object;
    object.UsesCustomCanPlace = true;
    object.CoordinateHeights = {20};
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.DrawYOffset = -1;
    object.StyleHorizontal = true;
    object.AnchorBottom = {SolidTile | AlternateTile, 1, 0};
    object.WaterPlacement = LiquidPlacement::NotAllowed;
    object.LavaDeath = true;
    return object;
}

void DescribeDyePlants(Catalogue& table) {
    table.Add({TileID::DyePlants}, StyleDye(), [](Record& object) {
        AddSubTile(object, {3, 4}, StyleDye(), [](Record& style) { style.AnchorValidWalls = {WallID::None}; });
        AddSubTile(object, {5}, StyleDye(),
                   [](Record& style) { style.WaterPlacement = LiquidPlacement::OnlyInFullLiquid; });
        AddSubTile(object, {6}, StyleDye(), [](Record& style) {
            style.AnchorValidTiles = {TileID::Cactus};
            style.AnchorLeft = {EmptyTile, 1, 1};
            style.AnchorRight = {EmptyTile, 1, 1};
        });
        AddSubTile(object, {7}, StyleDye(), [](Record& style) {
            style.DrawYOffset = -6;
            style.WaterPlacement = LiquidPlacement::Allowed;
            style.AnchorTop = {SolidTile, 1, 0};
            style.AnchorBottom = {EmptyTile, 1, 0};
        });
    });
    table.Add({TileID::RockGolemHead}, StyleDye(), [](Record& object) {
        object.CoordinateHeights = {20};
        object.CoordinateWidth = 20;
        object.DrawYOffset = -2;
        object.AnchorTop = AnchorData::Empty;
        object.AnchorBottom = {SolidTile | Table, 1, 0};
        object.Direction = PlaceLeft;
        object.DrawFlipHorizontal = false;
        AddAlternate(object, 1, FacingRight);
    });
}

void DescribeHerbs(Catalogue& table) {
    table.Add({TileID::ImmatureHerbs}, StyleAlch(), [](Record& object) {
        object.AnchorValidTiles = {TileID::Grass, TileID::GolfGrass, TileID::HallowedGrass, TileID::GolfGrassHallowed};
        object.AnchorAlternateTiles = {TileID::ClayPot};
        AddSubTile(object, {1}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::JungleGrass};
            style.AnchorAlternateTiles = {TileID::ClayPot};
        });
        AddSubTile(object, {2}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::Dirt, TileID::Mud};
            style.AnchorAlternateTiles = {TileID::ClayPot};
        });
        AddSubTile(object, {3}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::CrimsonGrass, TileID::Crimstone, TileID::Ebonstone, TileID::CorruptGrass};
            style.AnchorAlternateTiles = {TileID::ClayPot};
        });
        AddSubTile(object, {4}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::Sand, TileID::Pearlsand};
            style.AnchorAlternateTiles = {TileID::ClayPot};
            style.WaterPlacement = LiquidPlacement::Allowed;
        });
        AddSubTile(object, {5}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::Ash, TileID::AshGrass};
            style.AnchorAlternateTiles = {TileID::ClayPot};
            style.LavaPlacement = LiquidPlacement::Allowed;
            style.LavaDeath = false;
        });
        AddSubTile(object, {6}, StyleAlch(), [](Record& style) {
            style.AnchorValidTiles = {TileID::SnowBlock, TileID::IceBlock, TileID::CorruptIce, TileID::HallowedIce,
                                      TileID::FleshIce};
            style.AnchorAlternateTiles = {TileID::ClayPot};
            style.WaterPlacement = LiquidPlacement::Allowed;
        });
    });
    table.Add({TileID::MatureHerbs}, table.Get(TileID::ImmatureHerbs));
    table.Add({TileID::BloomingHerbs}, table.Get(TileID::MatureHerbs));
}

void DescribeTreesAndSunflowers(Catalogue& table) {
    table.Add({TileID::ChristmasTree}, Record{}, [](Record& object) {
        object.Width = 4;
        object.Height = 8;
        object.Origin = {1, 7};
        object.AnchorBottom = {SolidTile | SolidWithTop, 4, 0};
        object.UsesCustomCanPlace = true;
        object.HookPlaceOverride = {WorldGen::PlaceXmasTree_Direct, -1, 0, true};
        object.CoordinateHeights = {16, 16, 16, 16, 16, 16, 16, 16};
        object.CoordinateWidth = 16;
    });
    table.Add({TileID::Sunflower}, Record{}, [](Record& object) {
        object.Width = 2;
        object.Height = 4;
        object.Origin = {0, 3};
        object.AnchorBottom = {SolidTile, 2, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {16, 16, 16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.AnchorValidTiles = {TileID::Grass,       TileID::GolfGrass,         TileID::HallowedGrass,
                                   TileID::JungleGrass, TileID::GolfGrassHallowed, TileID::AshGrass};
        object.StyleHorizontal = true;
        object.RandomStyleRange = 3;
        object.LavaDeath = true;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
    });
    table.Add({TileID::Saplings}, Record{}, [](Record& object) {
        object.Height = 2;
        object.Origin = {0, 1};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.AnchorValidTiles = {TileID::Grass, TileID::GolfGrass};
        object.StyleHorizontal = true;
        object.DrawFlipHorizontal = true;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        object.LavaDeath = true;
        object.RandomStyleRange = 3;
        AddAlternate(object, 3, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::SnowBlock}; });
        AddAlternate(object, 6, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::JungleGrass}; });
        AddAlternate(object, 9, [](Record& alternate) {
            alternate.AnchorValidTiles = {TileID::CorruptGrass, TileID::CorruptJungleGrass};
        });
        AddAlternate(object, 12, [](Record& alternate) {
            alternate.AnchorValidTiles = {TileID::CrimsonGrass, TileID::CrimsonJungleGrass};
        });
        AddAlternate(object, 15, [](Record& alternate) {
            alternate.AnchorValidTiles = {TileID::HallowedGrass, TileID::GolfGrassHallowed};
        });
        AddAlternate(object, 18, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::Sand}; });
        AddAlternate(object, 21, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::Pearlsand}; });
        AddAlternate(object, 24, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::Crimsand}; });
        AddAlternate(object, 27, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::Ebonsand}; });
        AddAlternate(object, 30, [](Record& alternate) { alternate.AnchorValidTiles = {TileID::AshGrass}; });
    });
    table.Add({TileID::GemSaplings}, Record{}, [](Record& object) {
        object.Height = 2;
        object.Origin = {0, 1};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.AnchorValidTiles = {TileID::Stone,      TileID::Ebonstone,  TileID::Pearlstone,  TileID::Crimstone,
                                   TileID::BlueMoss,   TileID::BrownMoss,  TileID::GreenMoss,   TileID::LavaMoss,
                                   TileID::PurpleMoss, TileID::RedMoss,    TileID::KryptonMoss, TileID::XenonMoss,
                                   TileID::ArgonMoss,  TileID::VioletMoss, TileID::RainbowMoss};
        object.StyleHorizontal = true;
        object.DrawFlipHorizontal = true;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        object.RandomStyleRange = 3;
        object.StyleMultiplier = 3;
    });
    table.Add({TileID::VanityTreeSakuraSaplings, TileID::VanityTreeWillowSaplings}, Record{}, [](Record& object) {
        object.Height = 2;
        object.Origin = {0, 1};
        object.AnchorBottom = {SolidTile, 1, 0};
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {16, 18};
        object.CoordinateWidth = 16;
        object.CoordinatePadding = 2;
        object.AnchorValidTiles = {TileID::Grass,       TileID::GolfGrass,     TileID::GolfGrassHallowed,
                                   TileID::JungleGrass, TileID::HallowedGrass, TileID::CrimsonGrass,
                                   TileID::CorruptGrass};
        object.StyleHorizontal = true;
        object.DrawFlipHorizontal = true;
        object.WaterPlacement = LiquidPlacement::NotAllowed;
        object.RandomStyleRange = 3;
        object.StyleMultiplier = 3;
    });
}

} // namespace

void DescribePlants(Catalogue& table) {
    DescribeDyePlants(table);
    DescribeHerbs(table);
    DescribeTreesAndSunflowers(table);
}

} // namespace sod::ObjectData
