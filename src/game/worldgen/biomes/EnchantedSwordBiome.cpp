/*
 * Digs a flooded grotto with a sword on a mound, and sometimes a shaft from above. Place first
 * finds the surface and asks the structure map about both the grotto and the shaft, so a refusal
 * leaves the world untouched. DigGrotto returns the mound's cells, relative to the mound's base,
 * because Place needs them again to plant on it.
 */
#include "game/worldgen/biomes/EnchantedSwordBiome.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/PlaceTile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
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

constexpr int kRealSwordStyle = 17;
constexpr int kFakeSwordStyle = 15;

/// The row of the ground over a site that lies in dirt and stone, with no sand above it.
std::optional<int> FindSurfaceOver(Point origin) {
    auto counts = Survey::CountAround(origin, TileID::Dirt, TileID::Stone);
    if (counts[TileID::Dirt] + counts[TileID::Stone] < 1250) {
        return std::nullopt;
    }
    // Looks for 50 free cells in a column, whose top is `sky`; the ground is the row right under
    // them, so a `sky` row of 200 gives 250.
    const auto sky = Survey::Find(origin, Searches::Up(1000), Conditions::IsSolid().AreaOr(1, 50).Not());
    if (!sky || Survey::Find(origin, Searches::Up(origin.Y - sky->Y), Conditions::IsTile(TileID::Sand))) {
        return std::nullopt;
    }
    return sky->Y + 50;
}

/// Returns the cells of the mound.
ShapeData DigGrotto(Point centre, Point moundBase, double xScale) {
    ShapeData cave;
    ShapeData mound;
    WorldUtils::Gen(centre, Shapes::Slime(20, xScale),
                    Actions::Chain(Modifiers::Blotches(2, 0.4), Actions::ClearTile(true).Output(cave)));
    WorldUtils::Gen(moundBase, Shapes::Mound(14, 14),
                    Actions::Chain(Modifiers::Blotches(2, 1, 0.8), Actions::SetTile(TileID::Dirt),
                                   Actions::SetFrames(true).Output(mound)));
    // Each shape is stored relative to its own origin, so both points are passed. With the mound's
    // cells taken out, the steps below work on the cave around it and not on the mound.
    cave.Subtract(mound, centre, moundBase);

    // The grass lining has to come before the vines, which start in cells right under grass. Water
    // goes into the empty cells from the centre down.
    WorldUtils::Gen(centre, ModShapes::InnerOutline(cave),
                    Actions::Chain(Actions::SetTile(TileID::Grass), Actions::SetFrames(true)));
    WorldUtils::Gen(
        centre, ModShapes::All(cave),
        Actions::Chain(Modifiers::RectangleMask(-40, 40, 0, 40), Modifiers::IsEmpty(), Actions::SetLiquid()));
    WorldUtils::Gen(centre, ModShapes::All(cave),
                    Actions::Chain(Actions::PlaceWall(WallID::Flower), Modifiers::OnlyTiles(TileID::Grass),
                                   Modifiers::Offset(0, 1), ActionVines(3, 5, TileID::VineFlowers)));
    return mound;
}

void DigShaft(Rectangle shaft) {
    ShapeData changed;
    // Sand next to the shaft is hardened so that it does not fall in. `changed` collects both
    // kinds of cells, and framing waits until all of them are final.
    WorldUtils::Gen(
        shaft.Location(), Shapes::Rectangle(shaft.Width, shaft.Height),
        Actions::Chain(Modifiers::Blotches(2, 0.2), Modifiers::SkipTiles(TileID::LivingWood, TileID::LeafBlock),
                       Actions::ClearTile().Output(changed), Modifiers::Expand(1), Modifiers::OnlyTiles(TileID::Sand),
                       Actions::SetTile(TileID::HardenedSand).Output(changed)));
    WorldUtils::Gen(shaft.Location(), ModShapes::All(changed), Actions::SetFrames(true));
}

} // namespace

void EnchantedSwordBiome::Configure(const GameConfiguration& configuration) {
    configuration.Read("ChanceOfEntrance", _chanceOfEntrance);
    configuration.Read("ChanceOfRealSword", _chanceOfRealSword);
}

bool EnchantedSwordBiome::Place(Point origin, StructureMap& structures) {
    const auto surface = FindSurfaceOver(origin);
    if (!surface) {
        return false;
    }
    auto validTiles = TileID::Sets::GeneralPlacementTiles;
    // A chest in the way blocks the site.
    validTiles[TileID::Containers] = validTiles[TileID::Containers2] = false;
    const double xScale = GenDice::NextDouble() * 0.5 + 0.8;
    const Rectangle area(origin.X - ToInt(xScale * 20), origin.Y, ToInt(xScale * 40), 40);
    // With the surface at 250 and the origin at 500, the shaft covers rows 260 to 500 and so ends
    // in the top row of `area`.
    const Rectangle shaft(origin.X, *surface + 10, 1, origin.Y - *surface - 9);
    if (!structures.CanPlace(area, validTiles) || !structures.CanPlace(shaft, validTiles, 2)) {
        return false;
    }

    const Point moundBase = origin + Point(0, 30);
    const ShapeData mound = DigGrotto(origin + Point(0, 20), moundBase, xScale);
    // The roll stands on the left of the ||, so it is drawn even in anniversary worlds, where the
    // shaft is dug whatever it gives.
    if (GenDice::NextDouble() <= _chanceOfEntrance || WorldGen::tenthAnniversaryWorldGen) {
        DigShaft(shaft);
    }

    const bool isReal = GenDice::NextDouble() <= _chanceOfRealSword;
    WorldGen::PlaceTile(moundBase.X, moundBase.Y - 15, isReal ? TileID::LargePiles2 : TileID::LargePiles, true, false,
                        -1, isReal ? kRealSwordStyle : kFakeSwordStyle);
    // The first offset reaches the grass lining just above the mound, the second the cell over
    // that grass, where the plants go.
    WorldUtils::Gen(moundBase, ModShapes::All(mound),
                    Actions::Chain(Modifiers::Offset(0, -1), Modifiers::OnlyTiles(TileID::Grass),
                                   Modifiers::Offset(0, -1), ActionGrass()));
    structures.AddProtectedStructure(area, 10);
    return true;
}

} // namespace sod
