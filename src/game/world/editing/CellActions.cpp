/*
 * Supplies the callbacks that line and area walks run on one cell at a time, each returning
 * whether the walk may continue. A callback receives only the cell, so colour, centre, radius and
 * cutting context travel through thread-local slots that the caller fills before the walk starts.
 * The light callbacks share LightIf and the liquid ones share SpreadLiquid, while dirt also
 * reshapes its neighbours and strips grass that it has buried. LightRoundCorners shows the whole
 * pattern: fill three slots, then hand a callback to PlotTileArea.
 */
#include "game/world/editing/CellActions.h"

#include "content/ids/AllTiles.h"
#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Dust.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/CanCutTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/ReplaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::DelegateMethods {
namespace {

struct BurstDust {
    float scale;
    float speedUp;
    bool noGravity = false;
};

/// The splash of a spread: three pairs of a large and a small dust.
struct Burst {
    // Subtracted before the speed is multiplied, so it grows with it: a lift of 1.2 and a speedUp
    // of 4 add 4.8 of upward speed.
    float lift;
    BurstDust large;
    BurstDust small;
};

constexpr Burst kDirtBurst{1.2f, {2.2f, 4, true}, {1.3f, 2}};
constexpr Burst kWaterBurst{1.2f, {2.2f, 7, true}, {1.3f, 4}};
constexpr Burst kHoneyBurst{1.2f, {2.2f, 7}, {1.3f, 4}};
constexpr Burst kLavaBurst{0, {1.2f, 7}, {0.8f, 4}};
constexpr Burst kDryBurst{0, {1.2f, 7, true}, {0.8f, 4}};

constexpr Array kGrasses{TileID::Grass,         TileID::CorruptGrass, TileID::JungleGrass, TileID::MushroomGrass,
                         TileID::HallowedGrass, TileID::CrimsonGrass, TileID::GolfGrass,   TileID::GolfGrassHallowed};

bool IsOpen(int x, int y) {
    return WorldGen::InWorld(x, y) && !WorldGen::SolidOrSlopedTile(x, y);
}

float DistanceFromCentre(int x, int y) {
    return v2_1.Distance({x, y});
}

// A cell exactly `f_1` away is still in range.
bool IsOutOfRange(int x, int y) {
    return DistanceFromCentre(x, y) > f_1;
}

/// Lights the cell when the condition holds, and hands the condition back.
bool LightIf(bool condition, int x, int y, Vector3 light) {
    if (condition) {
        Lighting::AddLight(x, y, light.X, light.Y, light.Z);
    }
    return condition;
}

void Splash(int x, int y, int dustType, const Burst& burst) {
    for (int round = 0; round < 3; round++) {
        for (const BurstDust& kind : {burst.large, burst.small}) {
            Dust& dust =
                Dust::NewDustDirect({x * 16, y * 16}, 16, 16, dustType, 0, 0, 100, Color::Transparent, kind.scale);
            // Or-assignment keeps a weightlessness that the new dust may already have; the burst
            // can add it but not take it away.
            dust.noGravity |= kind.noGravity;
            dust.velocity.Y -= burst.lift;
            dust.velocity *= kind.speedUp;
        }
    }
}

bool SpreadLiquid(int x, int y, int liquid, int dustType, const Burst& burst) {
    // The range test comes first, so nothing is poured outside the radius. A refused pour ends the
    // walk here and throws no dust.
    if (IsOutOfRange(x, y) || !WorldGen::PlaceLiquid(x, y, ToByte(liquid), 255)) {
        return false;
    }
    Splash(x, y, dustType, burst);
    return true;
}

void MakeFullBlock(int x, int y) {
    // Platforms keep their shape, even when it leaves a gap beside the new block.
    if (!TileID::Sets::Platforms[Main::tile(x, y).type()]) {
        WorldGen::SlopeTile(x, y);
        SendTileEdit(TileEdit::Slope, x, y);
    }
}

/// Fills the gaps that sloped neighbours would leave above and below a new block.
void SquareOffNeighbours(int x, int y) {
    if (const Tile below = Main::tile(x, y + 1); below.topSlope() || below.halfBrick()) {
        MakeFullBlock(x, y + 1);
    }
    if (Main::tile(x, y - 1).bottomSlope()) {
        MakeFullBlock(x, y - 1);
    }
}

// The cell itself is one of the nine, so it must be solid too, and a single open corner is enough
// to keep grass alive.
bool IsBuried(int x, int y) {
    for (int i = x - 1; i <= x + 1; i++) {
        for (int j = y - 1; j <= y + 1; j++) {
            if (!WorldGen::SolidTile(i, j)) {
                return false;
            }
        }
    }
    return true;
}

void SmotherGrassAround(int x, int y) {
    // A new block can only close in cells that touch it, so three by three is enough. Each of
    // these looks one cell further in turn, which makes the area read five by five.
    for (int i = x - 1; i <= x + 1; i++) {
        for (int j = y - 1; j <= y + 1; j++) {
            const Tile tile = Main::tile(i, j);
            if (tile.active() && kGrasses.Contains(tile.type()) && IsBuried(i, j)) {
                // A hit that fails to break the block takes its grass off.
                WorldGen::KillTile(i, j, true);
                SendTileEdit(TileEdit::KillTile, i, j, 1);
            }
        }
    }
}

} // namespace

bool CastLight(int x, int y) {
    // The bounds test stands first so that no tile outside the world is looked up.
    return LightIf(WorldGen::InWorld(x, y) && TileData::HasBeenLoaded(Main::tile(x, y)._tileOffset), x, y, v3_1);
}

bool CastLightOpen(int x, int y) {
    LightIf(IsOpen(x, y), x, y, v3_1);
    // Being solid stops the light but not the walk; only the edge of the world ends it.
    return WorldGen::InWorld(x, y);
}

bool CastLightOpen_StopForSolids(int x, int y) {
    return LightIf(IsOpen(x, y), x, y, v3_1);
}

bool CastLightOpen_StopForSolids_ScaleWithDistance(int x, int y) {
    // The strength runs from 0.65 at the centre over 0.825 at half of `f_1` to 1 at `f_1`. The
    // radius is a divisor here, so the caller must have set it to something other than zero.
    return LightIf(IsOpen(x, y), x, y, v3_1 * MathHelper::Lerp(0.65f, 1, DistanceFromCentre(x, y) / f_1));
}

bool SpreadLightOpen_StopForSolids(int x, int y) {
    return LightIf(!IsOutOfRange(x, y) && !WorldGen::SolidOrSlopedTile(x, y), x, y, v3_1);
}

bool CheckStopForSolids(int x, int y) {
    // Or-assignment lets a hit on an earlier cell survive the rest of the walk, which is why a
    // stale value would pass for a hit.
    CheckResultOut |= WorldGen::SolidOrSlopedTile(x, y);
    return IsOpen(x, y);
}

bool EmitGolfCartDust_StopForSolids(int x, int y) {
    if (!IsOpen(x, y)) {
        return false;
    }
    Dust::NewDustPerfect(Point(x, y).ToWorldCoordinates(), DustID::SparksMech, Vector2(0, -0.2f));
    return true;
}

bool TestDust(int x, int y) {
    if (!WorldGen::InWorld(x, y)) {
        return false;
    }
    Dust& marker = Dust::NewDustDirect(Point(x, y).ToWorldCoordinates(), 0, 0, DustID::Torch);
    marker.noGravity = true;
    marker.noLight = true;
    return true;
}

bool CutTiles(int x, int y) {
    // The margin of one cell is needed because CanCutTile reads the tile below.
    if (!WorldGen::InWorld(x, y, 1)) {
        return false;
    }
    const int type = Main::tile(x, y).type();
    // The borrowed list may be empty or shorter than the range of tile types; a type past its end
    // is not ignored.
    const bool ignored = type < std::ssize(tileCutIgnore) && tileCutIgnore[type];
    if (Main::tileCut[type] && !ignored && WorldGen::CanCutTile(x, y, tilecut_0)) {
        WorldGen::KillTile(x, y);
        SendTileEdit(TileEdit::KillTile, x, y);
    }
    // The walk goes on whether or not something was cut, through solid blocks as well.
    return true;
}

bool SearchAvoidedByNPCs(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::InWorld(x, y, 1) && !(tile.active() && TileID::Sets::AvoidedByNPCs[tile.type()]);
}

// An open door cell with frameX 36 lets the walk pass, while one with 0 or 54 stops it.
bool NotDoorStand(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // The two middle frame columns are the leaf of a door swung one way or the other.
    return !tile.active() || tile.type() != TileID::OpenDoor || (tile.frameX() >= 18 && tile.frameX() < 54);
}

bool SpreadTest(int x, int y) {
    return !WorldGen::SolidTile(x, y) && Main::tile(x, y).wall() == WallID::None;
}

bool SpreadDirt(int x, int y) {
    if (IsOutOfRange(x, y)) {
        return false;
    }
    // Has to come before the placing, which a replaceable tile could otherwise block.
    WorldGen::TryKillingReplaceableTile(x, y, TileID::Dirt);
    if (!WorldGen::PlaceTile(x, y, TileID::Dirt)) {
        // Where no dirt could be placed, the spread still passes through tiles that are not solid,
        // platforms and planter boxes, and stops at other blocks. The comparison with Count guards
        // the tables indexed after it.
        const int type = Main::tile(x, y).type();
        return type < TileID::Count &&
               (!Main::tileSolid[type] || TileID::Sets::Platforms[type] || type == TileID::PlanterBox);
    }
    SendTileEdit(TileEdit::PlaceTile, x, y, TileID::Dirt);
    Splash(x, y, DustID::Dirt, kDirtBurst);
    // Both steps need the dirt in place: the grass test counts it as one of the solid cells
    // around.
    SquareOffNeighbours(x, y);
    SmotherGrassAround(x, y);
    return true;
}

bool SpreadWater(int x, int y) {
    return SpreadLiquid(x, y, LiquidID::Water, Dust::dustWater(), kWaterBurst);
}

bool SpreadHoney(int x, int y) {
    return SpreadLiquid(x, y, LiquidID::Honey, DustID::Honey, kHoneyBurst);
}

bool SpreadLava(int x, int y) {
    return SpreadLiquid(x, y, LiquidID::Lava, DustID::Lava, kLavaBurst);
}

bool SpreadDry(int x, int y) {
    // A cell that EmptyLiquid reports false for ends the spread, just as a refused pour does in
    // SpreadLiquid.
    if (IsOutOfRange(x, y) || !WorldGen::EmptyLiquid(x, y)) {
        return false;
    }
    Splash(x, y, DustID::Smoke, kDryBurst);
    return true;
}

} // namespace sod::DelegateMethods

namespace sod {

void LightRoundCorners(Vector2 place, Vector3 color) {
    const Point cell = place.ToTileCoordinates();
    DelegateMethods::v3_1 = color;
    DelegateMethods::v2_1 = cell.ToVector2();
    // In tiles: a cell four across and two up is about 4.47 away and gets light, one four across
    // and three up is 5 away and does not. The three slots stay overwritten afterwards, so calling
    // this from inside another walk would change that walk's parameters.
    DelegateMethods::f_1 = 4.5f;
    Utils::PlotTileArea(cell.X, cell.Y, DelegateMethods::SpreadLightOpen_StopForSolids);
}

} // namespace sod
