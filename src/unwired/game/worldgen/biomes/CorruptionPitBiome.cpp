/*
 * Plans a pit as sets of cells and then writes it into the world. Place first looks for a floor
 * with ebonstone, builds the rock, core and hollow around that point, and asks the structure map
 * for room. Tiles change only after these checks have passed, so a refusal leaves the world as it
 * was. The writing steps build on each other and have to keep their order.
 */
#include "unwired/game/worldgen/biomes/CorruptionPitBiome.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

// Tiles are valid by default; the listed ones are the exceptions, so the pit doesn't overwrite
// them.
constexpr auto ValidTiles =
    TileID::Sets::Factory.CreateBoolSet(true, {TileID::Containers, TileID::ShadowOrbs, TileID::DemonAltar});

/// Six rough circles, one under the other, that widen as they go down.
ShapeData StackCircles(Point origin, int leastRadius, double widening, int firstDepth, double deepening) {
    ShapeData cells;
    for (int i = 0; i < 6; i++) {
        const int radius = GenDice::Next(leastRadius, leastRadius + 2) + ToInt(i * widening);
        // The chain only collects cells and places nothing. Each circle adds to the same set, so
        // the result is the union of all six.
        WorldUtils::Gen(origin, Shapes::Circle(radius),
                        Actions::Chain(Modifiers::Offset(0, firstDepth + ToInt(i * deepening)),
                                       Modifiers::Blotches(3).Output(cells)));
    }
    return cells;
}

} // namespace

bool CorruptionPitBiome::Place(Point origin, StructureMap& structures) {
    // Refuses a start that is already inside solid ground backed by ebonstone wall.
    if (WorldGen::SolidTile(origin) && Main::tile(origin.X, origin.Y).wall() == WallID::EbonstoneUnsafe) {
        return false;
    }
    const auto floor = Survey::FindSolid(origin, Searches::Down(100));
    // Eight ebonstone tiles in a row, starting four to the left of the floor point, must turn up
    // in a short search downwards.
    if (!floor ||
        !Survey::Find(*floor - Point(4, 0), Searches::Down(5), Conditions::IsTile(TileID::Ebonstone).AreaAnd(8, 1))) {
        return false;
    }
    // From here on, depths count from the floor and not from the point passed in.
    origin = *floor;

    // The rock's circles are centred 5 to 30 tiles below the floor and the core's 18 to 28, while
    // the hollow starts 10 above it and so opens the pit at the top.
    const ShapeData rock = StackCircles(origin, 10, 1, 5, 5);
    ShapeData core = StackCircles(origin, 5, 1, 18, 2);
    const ShapeData hollow = StackCircles(origin, 4, 0.5, -10, 7.5);
    // The copy must be taken before the subtraction. With core {a, b} and hollow {b, c}, core
    // becomes {a} and hollowedCore {b}, the part of the core that is dug away.
    ShapeData hollowedCore = core;
    core.Subtract(hollow, origin, origin);
    hollowedCore.Subtract(core, origin, origin);
    const Rectangle bounds = ShapeData::GetBounds(origin, {rock, hollow});
    if (!structures.CanPlace(bounds, ValidTiles, 2)) {
        return false;
    }

    WorldUtils::Gen(
        origin, ModShapes::All(rock),
        Actions::Chain(Actions::SetTile(TileID::Ebonstone, true), Actions::PlaceWall(WallID::EbonstoneUnsafe)));
    // Dirt goes over the ebonstone just placed, so the rock has to come first.
    WorldUtils::Gen(origin, ModShapes::All(core), Actions::SetTile(TileID::Dirt, true));
    WorldUtils::Gen(origin, ModShapes::All(hollow), Actions::ClearTile(true));
    // Grass grows on core cells that border air, so the hollow must be cleared before this. Cells
    // next to ebonstone stay dirt.
    WorldUtils::Gen(origin, ModShapes::All(core),
                    Actions::Chain(Modifiers::IsTouchingAir(true), Modifiers::NotTouching(false, TileID::Ebonstone),
                                   Actions::SetTile(TileID::CorruptGrass, true)));
    // Where the dug part of the core lies within the rock, this replaces the ebonstone wall set
    // above.
    WorldUtils::Gen(origin, ModShapes::All(hollowedCore), Actions::PlaceWall(WallID::CorruptGrassUnsafe));
    // Reserves the same bounds and padding that were checked.
    structures.AddProtectedStructure(bounds, 2);
    return true;
}

} // namespace sod
