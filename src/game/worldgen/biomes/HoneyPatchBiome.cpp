/*
 * Sinks a honey pool into the first floor below an open cell, if there is enough rock around it.
 * Each step works on what the one before left: honey blocks replace rock, the pool is dug out of
 * both, and mud then closes gaps along its edge.
 */
#include "game/worldgen/biomes/HoneyPatchBiome.h"

#include "content/ids/TileID.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {

bool HoneyPatchBiome::Place(Point origin, StructureMap& structures) {
    if (WorldGen::SolidTile(origin)) {
        return false;
    }
    const auto floor = Survey::FindSolid(origin, Searches::Down(80));
    if (!floor) {
        return false;
    }
    const Point centre = *floor + Point(0, 2);
    int solid = 0;
    WorldUtils::Gen(centre, Shapes::Circle(8), Actions::Chain(Modifiers::IsSolid(), Actions::Scanner(solid)));
    const Rectangle area(centre.X - 8, centre.Y - 8, 16, 16);
    // A circle of radius 8 has about 200 cells, so roughly a tenth of it must be solid.
    if (solid < 20 || !structures.CanPlace(area)) {
        return false;
    }

    WorldUtils::Gen(centre, Shapes::Circle(8),
                    Actions::Chain(Modifiers::RadialDither(0, 10), Modifiers::IsSolid(),
                                   Actions::SetTile(TileID::HoneyBlock, true)));
    ShapeData pool;
    // Only solid cells are dug. Those level with the centre or below it go on into the pool and
    // get honey, while those above are just cleared, so the surface lies two rows below the
    // floor's top cell.
    WorldUtils::Gen(centre, Shapes::Circle(4, 3),
                    Actions::Chain(Modifiers::Blotches(), Modifiers::IsSolid(), Actions::ClearTile(true),
                                   Modifiers::RectangleMask(-6, 6, 0, 3).Output(pool),
                                   Actions::SetLiquid(Tile::Liquid_Honey)));
    // The outline is drawn one row lower and fills only empty cells, so rock and honey blocks
    // beside the pool stay.
    WorldUtils::Gen(centre + Point(0, 1), ModShapes::InnerOutline(pool),
                    Actions::Chain(Modifiers::IsEmpty(), Modifiers::RectangleMask(-6, 6, 1, 3),
                                   Actions::SetTile(TileID::Mud, true)));
    structures.AddProtectedStructure(area);
    return true;
}

} // namespace sod
