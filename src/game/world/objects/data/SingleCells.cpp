// The placement data of the objects of one cell.
#include "content/ids/TileID.h"
#include "game/world/objects/Clinging.h"
#include "game/world/objects/data/Catalogue.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TELogicSensor.h"

namespace sod::ObjectData {
namespace {

Record StyleOnTable1x1() {
    Record object;
    object.AnchorBottom = {Table, 1, 0};
    object.UsesCustomCanPlace = true;
    object.LavaDeath = true;
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    return object;
}

Record Style1x1() {
    Record object;
    object.AnchorBottom = {kGround, 1, 0};
    object.UsesCustomCanPlace = true;
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.LavaDeath = true;
    return object;
}

Record StyleSwitch() {
    Record object;
    object.UsesCustomCanPlace = true;
    object.CoordinateWidth = 16;
    object.CoordinatePadding = 2;
    object.StyleHorizontal = true;
    object.FlattenAnchors = true;
    return object;
}

Record StyleTorch() {
    Record object;
    object.FlattenAnchors = true;
    object.CoordinateHeights = {20};
    object.DrawStepDown = 2;
    object.CoordinateWidth = 20;
    object.CoordinatePadding = 2;
    object.StyleMultiplier = 6;
    object.StyleWrapLimit = 6;
    object.StyleHorizontal = true;
    object.WaterPlacement = LiquidPlacement::NotAllowed;
    object.WaterDeath = true;
    object.LavaDeath = true;
    return object;
}

void DescribeTableTopItems(Catalogue& table) {
    table.Add({TileID::Bottles}, StyleOnTable1x1(), [](Record& object) { object.StyleHorizontal = true; });
    table.Add({TileID::Candles}, StyleOnTable1x1(), [](Record& object) {
        object.CoordinateHeights = {20};
        object.DrawYOffset = -4;
        AddSubTile(object, {25, 41}, LavaProof);
    });
    table.Add({TileID::WaterCandle, TileID::PeaceCandle, TileID::ShadowCandle, TileID::PlatinumCandle},
              StyleOnTable1x1(), [](Record& object) {
                  object.CoordinateHeights = {20};
                  object.DrawYOffset = -4;
              });
    table.Add({TileID::FoodPlatter}, StyleOnTable1x1(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidWithTop | Table, 1, 0};
        object.DrawYOffset = 2;
        object.HookPostPlaceMyPlayer = {TEFoodPlatter::Hook_AfterPlacement, -1, 0, true};
        object.StyleHorizontal = true;
        object.Direction = PlaceLeft;
        AddAlternate(object, 1, FacingRight);
    });
    table.Add({TileID::Books}, StyleOnTable1x1(), [](Record& object) {
        object.StyleHorizontal = true;
        object.RandomStyleRange = 5;
    });
    table.Add({TileID::GolfTee}, StyleOnTable1x1(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidWithTop | Table, 1, 0};
        object.DrawYOffset = 2;
    });
    table.Add({TileID::ClayPot}, StyleOnTable1x1(), [](Record& object) {
        object.AnchorBottom = {kGroundOrTable, 1, 0};
        object.DrawYOffset = 2;
        object.LavaDeath = false;
    });
}

void DescribeFloorItems(Catalogue& table) {
    table.Add({TileID::LogicGate, TileID::WirePipe, TileID::PixelBox, TileID::WireBulb}, Style1x1(),
              [](Record& object) {
                  object.AnchorBottom = AnchorData::Empty;
                  object.LavaDeath = false;
              });
    table.Add({TileID::ZavuzezsFlower, TileID::GlowTulip}, Style1x1());
    table.Add({TileID::GolfHole}, Style1x1(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidWithTop | Table, 1, 0};
        object.CoordinateHeights = {18};
        object.CoordinateWidth = 20;
        object.LavaDeath = false;
    });
    table.Add({TileID::LogicGateLamp}, Style1x1(), [](Record& object) {
        object.LavaDeath = false;
        object.AnchorBottom = {AlternateTile, 1, 0};
        object.AnchorAlternateTiles = {TileID::LogicGate, TileID::LogicGateLamp};
        object.StyleHorizontal = true;
    });
    table.Add({TileID::LogicSensor}, Style1x1(), [](Record& object) {
        object.AnchorBottom = AnchorData::Empty;
        object.LavaDeath = false;
        object.HookPostPlaceMyPlayer = {TELogicSensor::Hook_AfterPlacement, -1, 0, true};
    });
    table.Add({TileID::Coral}, Style1x1(), [](Record& object) {
        object.AnchorTop = {EmptyTile, 1, 0};
        object.DrawFlipHorizontal = true;
        object.CoordinateHeights = {26};
        object.CoordinateWidth = 24;
        object.DrawYOffset = -8;
        object.RandomStyleRange = 6;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::PressurePlates, TileID::WeightedPressurePlate}, Style1x1(), [](Record& object) {
        object.CoordinateHeights = {18};
        object.CoordinatePadding = 0;
        object.DrawYOffset = 2;
        object.LavaDeath = false;
    });
    table.Add({TileID::Explosives}, Style1x1(), [](Record& object) {
        object.RandomStyleRange = 2;
        object.LavaDeath = false;
    });
    table.Add({TileID::Timers, TileID::MetalBars}, Style1x1(), [](Record& object) {
        object.StyleHorizontal = true;
        object.LavaDeath = false;
    });
    table.Add({TileID::LandMine}, Style1x1(), Sunken);
    table.Add({TileID::SmallPiles1x1Echo}, Style1x1(), [](Record& object) {
        object.DrawYOffset = 2;
        object.StyleHorizontal = true;
    });
    table.Add({TileID::Presents}, Style1x1(), [](Record& object) {
        object.StyleHorizontal = true;
        object.RandomStyleRange = 7;
    });
    table.Add({TileID::BeachPiles}, Style1x1(), [](Record& object) {
        object.DrawFlipHorizontal = true;
        object.RandomStyleRange = 3;
        object.StyleMultiplier = 3;
        object.StyleWrapLimit = 3;
        object.StyleHorizontal = true;
        object.CoordinateHeights = {20};
        object.CoordinateWidth = 20;
        object.DrawYOffset = -2;
        object.AnchorBottom = {kGroundOrTable, 1, 0};
    });
    table.Add({TileID::VolcanoSmall}, Style1x1(), [](Record& object) {
        object.DrawYOffset = 2;
        object.AnchorBottom = {kGroundOrTable, 1, 0};
    });
    table.Add({TileID::StinkbugHousingBlocker, TileID::StinkbugHousingBlockerEcho}, Style1x1(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidWithTop | SolidSide | AlternateTile, 1, 0};
        object.AnchorAlternateTiles = BeamsAndColumns();
        object.StyleHorizontal = true;
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorTop = {SolidTile | SolidSide | AlternateTile | SolidBottom, 1, 0};
        });
        AddAlternate(object, 2, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorRight = {kSideSupport, 1, 0};
        });
        AddAlternate(object, 3, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorLeft = {kSideSupport, 1, 0};
        });
        AddAlternate(object, 4, [](Record& alternate) {
            alternate.AnchorBottom = AnchorData::Empty;
            alternate.AnchorWall = true;
        });
    });
}

void DescribeSwitches(Catalogue& table) {
    table.Add({TileID::Switches}, StyleSwitch(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidSide, 1, 0};
        object.DrawYOffset = 2;
        AddAlternate(object, 1, StyleSwitch(), [](Record& alternate) {
            alternate.AnchorLeft = {kSideSupport, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
            alternate.DrawXOffset = -2;
        });
        AddAlternate(object, 2, StyleSwitch(), [](Record& alternate) {
            alternate.AnchorRight = {kSideSupport, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
            alternate.DrawXOffset = 2;
        });
        AddAlternate(object, 3, StyleSwitch(), [](Record& alternate) { alternate.AnchorWall = true; });
    });
    table.Add({TileID::ProjectilePressurePad}, Record{}, [](Record& object) {
        object.FlattenAnchors = true;
        object.UsesCustomCanPlace = true;
        object.CoordinateHeights = {20};
        object.DrawStepDown = 2;
        object.CoordinateWidth = 20;
        object.CoordinatePadding = 2;
        object.StyleHorizontal = true;
        object.StyleWrapLimit = 4;
        object.StyleMultiplier = 4;
        object.HookCheckIfCanPlace = {WorldGen::CanPlaceProjectilePressurePad, -1, 0, true};
        AddAlternate(object, 1, [](Record& alternate) {
            alternate.AnchorTop = {kAnything, 1, 0};
            alternate.DrawStepDown = 0;
            alternate.DrawYOffset = -4;
        });
        AddAlternate(object, 2, [](Record& alternate) {
            alternate.AnchorLeft = {kAnything, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
            alternate.DrawXOffset = -2;
            alternate.DrawYOffset = -2;
        });
        AddAlternate(object, 3, [](Record& alternate) {
            alternate.AnchorRight = {kAnything, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
            alternate.DrawXOffset = 2;
            alternate.DrawYOffset = -2;
        });
        // Not for the alternates.
        object.AnchorBottom = {kAnything, 1, 0};
    });
}

void DescribeTorches(Catalogue& table) {
    table.Add({TileID::Torches}, StyleTorch(), [](Record& object) {
        object.AnchorBottom = {SolidTile | SolidSide, 1, 0};
        AddAlternate(object, 1, StyleTorch(), [](Record& alternate) {
            alternate.AnchorLeft = {kSideSupport, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
        });
        AddAlternate(object, 2, StyleTorch(), [](Record& alternate) {
            alternate.AnchorRight = {kSideSupport, 1, 0};
            alternate.AnchorAlternateTiles = BeamsAndColumns();
        });
        AddAlternate(object, 0, StyleTorch(), [](Record& alternate) { alternate.AnchorWall = true; });
        AddLinkedSubTile(object, {8, 11, 17}, LiquidProof);
    });
}

} // namespace

void DescribeSingleCells(Catalogue& table) {
    DescribeTableTopItems(table);
    DescribeFloorItems(table);
    DescribeSwitches(table);
    DescribeTorches(table);
}

} // namespace sod::ObjectData
