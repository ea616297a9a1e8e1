#include "game/worldgen/biomes/CampsiteBiome.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Cells.h"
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
namespace {

/// A campfire's cold frames lie this far below its burning ones.
constexpr int kColdCampfireOffset = 36;

bool IsBuried(Point origin) {
    int total = 0;
    int solid = 0;
    WorldUtils::Gen(origin, Shapes::Circle(10),
                    Actions::Chain(Actions::Scanner(total), Modifiers::IsSolid(), Actions::Scanner(solid)));
    return solid >= total - 5;
}

/// The last tile of a special biome in the camp's square decides.
int ChooseWall(Point origin, int radius) {
    int wall = WallID::DirtUnsafe1 + GenDice::Next(4);
    Cells::ForEach(origin.X - radius, origin.Y - radius, origin.X + radius, origin.Y + radius, [&](int x, int y) {
        if (Cells::Holds(x, y, TileID::Sandstone, TileID::HardenedSand, TileID::DesertFossil, TileID::Sand)) {
            wall = WallID::CaveWall2;
        } else if (Cells::Holds(x, y, TileID::IceBlock, TileID::SnowBlock)) {
            wall = WallID::SnowWallUnsafe;
        } else if (Cells::Holds(x, y, TileID::JungleGrass)) {
            wall = WallID::JungleUnsafe1 + GenDice::Next(4);
        } else if (Cells::Holds(x, y, TileID::Marble)) {
            wall = WallID::MarbleUnsafe;
        } else if (Cells::Holds(x, y, TileID::Granite)) {
            wall = WallID::GraniteUnsafe;
        }
    });
    return wall;
}

void Carve(Point origin, int radius, int roughness, int wall) {
    const auto wallIfBare = Actions::Chain(Modifiers::OnlyWalls(WallID::None), Actions::PlaceWall(wall));
    ShapeData cave;
    // Sand over the cave hardens, or it would pour in.
    WorldUtils::Gen(origin, Shapes::Slime(radius),
                    Actions::Chain(Modifiers::Blotches(roughness, roughness, roughness, 1, 1.0).Output(cave),
                                   Modifiers::Offset(0, -2), Modifiers::OnlyTiles(TileID::Sand),
                                   Actions::SetTile(TileID::HardenedSand, true), wallIfBare));
    WorldUtils::Gen(origin, ModShapes::All(cave),
                    Actions::Chain(Actions::ClearTile(), Actions::SetLiquid(Tile::Liquid_Water, 0),
                                   Actions::SetFrames(true), wallIfBare));
}

bool NineTimesInTen() {
    return WorldGen::genRand().Next() % 10 != 0;
}

void PitchCamp(int x, int y, int radius) {
    const bool coinsOnRight = WorldGen::genRand().Next() % 2 == 0;
    if (NineTimesInTen()) {
        const int firstColumn = coinsOnRight ? x + 4 : x - radius / 2;
        const int columns = GenDice::Next(1, 4);
        for (int column = 0; column < columns; column++) {
            const int height = GenDice::Next(1, 3);
            for (int row = 0; row < height; row++) {
                WorldGen::PlaceTile(firstColumn - column, y - row, TileID::GoldCoinPile, true);
            }
        }
    }
    if (NineTimesInTen()) {
        WorldGen::PlaceTile(x + (coinsOnRight ? -1 : 1) * (radius - 3), y, TileID::LargePiles);
    }
    if (NineTimesInTen()) {
        WorldGen::PlaceTile(x, y, TileID::Campfire, true);
        if (Cells::Holds(x, y, TileID::Campfire)) {
            Cells::ForEach(x - 1, y - 1, x + 1, y,
                           [](int i, int j) { Main::tile(i, j).OffsetFrameY(kColdCampfireOffset); });
        }
    }
}

} // namespace

bool CampsiteBiome::Place(Point origin, StructureMap& structures) {
    if (!IsBuried(origin)) {
        return false;
    }
    const int radius = GenDice::Next(6, 10);
    const int roughness = GenDice::Next(1, 5);
    const Rectangle area(origin.X - radius, origin.Y - radius, 2 * radius, 2 * radius);
    const int reach = radius + roughness;
    const bool isDry =
        !Cells::AnyAround(origin.X, origin.Y, reach, [](int x, int y) { return Main::tile(x, y).liquid() > 0; });
    if (!isDry || !structures.CanPlace(area)) {
        return false;
    }

    Carve(origin, radius, roughness, ChooseWall(origin, radius));
    const auto floor = Survey::FindSolid(origin, Searches::Down(10));
    if (!floor) {
        return false;
    }
    PitchCamp(origin.X, floor->Y - 1, radius);
    structures.AddProtectedStructure(area, 4);
    return true;
}

} // namespace sod
