/*
 * Buries an ore vein in a cave wall and rigs explosives near it, wired to a detonator. The vein is
 * first planned as a shape and written only once its rock and the area have passed the tests. A
 * pocket is then cleared above the vein's start, and it has to be there before RigCharge runs,
 * which looks for the floors that the charge and the detonator stand on.
 */
#include "game/worldgen/biomes/MiningExplosivesBiome.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/RandomUtils.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/OrganicShapes.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

// Each pair follows the bar set in GenVars, so the vein fits the metals of this world.
int ChooseOre() {
    return Utils::SelectRandom(WorldGen::genRand(),
                               {GenVars::goldBar == ItemID::GoldBar ? TileID::Gold : TileID::Platinum,
                                GenVars::silverBar == ItemID::SilverBar ? TileID::Silver : TileID::Tungsten,
                                GenVars::ironBar == ItemID::IronBar ? TileID::Iron : TileID::Lead,
                                GenVars::copperBar == ItemID::CopperBar ? TileID::Copper : TileID::Tin});
}

/// The cells of a vein that runs down from a cave wall, if it runs mostly through rock.
std::optional<ShapeData> PlanVein(Point start, double lean) {
    ShapeData vein;
    int total = 0;
    int solid = 0;
    // Scanners only count, so a rejected vein leaves no trace in the world. The runner's path is
    // random, and recording it lets Place fill the same path that was judged here.
    WorldUtils::Gen(
        start, ShapeRunner(10, 20, {lean, 1}).Output(vein),
        Actions::Chain(Modifiers::Blotches(), Actions::Scanner(total), Modifiers::IsSolid(), Actions::Scanner(solid)));
    // The half is rounded down: of 41 cells, 20 solid ones are enough.
    return solid < total / 2 ? std::nullopt : std::optional(std::move(vein));
}

// Gives the detonator three level, solid cells to stand on and clears the row above them.
void LevelPlatform(Point floor) {
    for (int x = floor.X - 1; x <= floor.X + 1; x++) {
        WorldUtils::ClearTile(x, floor.Y - 1);
        if (!WorldGen::SolidOrSlopedTile(x, floor.Y)) {
            Main::tile(x, floor.Y).ResetToType(TileID::Stone);
        }
        Cells::Flatten(x, floor.Y);
        WorldUtils::TileFrame(x, floor.Y, true);
    }
}

bool RigCharge(Point vein, int side) {
    const auto chargeFloor = Survey::FindSolid(vein + Point(-3 * side, -3), Searches::Down(10));
    // The detonator stands 3 columns from the vein's start, or 7 in three cases out of four, on
    // the side opposite the charge.
    const int distance = GenDice::OneIn(4) ? 3 : 7;
    const auto detonatorFloor = Survey::FindSolid(vein + Point(distance * side, -3), Searches::Down(10));
    // Both floors must be found before anything is flattened or placed.
    if (!chargeFloor || !detonatorFloor) {
        return false;
    }
    Cells::Flatten(chargeFloor->X, chargeFloor->Y);
    LevelPlatform(*detonatorFloor);

    // The point found is the solid floor cell itself, so the charge goes one row higher.
    const Point charge = *chargeFloor - Point(0, 1);
    const Point detonator = *detonatorFloor - Point(0, 1);
    WorldGen::PlaceTile(charge.X, charge.Y, TileID::Explosives);
    WorldGen::PlaceTile(detonator.X, detonator.Y, TileID::Detonator, true, true);
    WorldUtils::WireLine(charge, detonator);
    return true;
}

} // namespace

bool MiningExplosivesBiome::Place(Point origin, StructureMap& structures) {
    if (WorldGen::SolidTile(origin) ||
        IsAnyOf(Main::tile(origin.X, origin.Y).wall(), {WallID::HardenedSand, WallID::Sandstone})) {
        return false;
    }
    const int ore = ChooseOre();
    // One number sets both side and slant, so the vein leads into the wall that is found. With 0.6
    // the search goes right, the vein runs along (0.6, 1) and the pocket's centre lies 3 columns
    // to the right; 0 counts as left here and in the call of RigCharge.
    const double lean = GenDice::NextDouble() * 2 - 1;
    const auto start =
        lean > 0 ? Survey::FindSolid(origin, Searches::Right(40)) : Survey::FindSolid(origin, Searches::Left(40));
    if (!start) {
        return false;
    }
    const auto vein = PlanVein(*start, lean);
    const Rectangle area(start->X - 15, start->Y - 10, 30, 20);
    // The pocket reaches up to the ground of what stands on the area.
    if (!vein || !structures.CanPlace({area.X, area.Y - 2, area.Width, area.Height + 2})) {
        return false;
    }

    WorldUtils::Gen(*start, ModShapes::All(*vein), Actions::SetTile(ore, true));
    WorldUtils::Gen(*start + Point(ToInt(lean * 5), -5), Shapes::Circle(5),
                    Actions::Chain(Modifiers::Blotches(), Actions::ClearTile(true)));
    if (!RigCharge(*start, lean > 0 ? 1 : -1)) {
        return false;
    }
    structures.AddProtectedStructure(area, 5);
    return true;
}

} // namespace sod
