/*
 * Grows the jungle from three overlapping mud lobes and one large mass at their average position,
 * the heart, then hollows and decorates it. ApplyPass sets _worldScale first, because Scaled and
 * the loop counts of the helpers depend on it. The tunnel climbs from the heart and leaves its
 * last column in GenVars::JungleX. GenVars::mudWall is a global switch held on while the lobes,
 * the mass and the tunnel are made. The holes come after that, since they start from jungle or mud
 * walls, and the finishing touches search for mud already laid.
 */
#include "game/worldgen/passes/JunglePass.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

using WorldGen::Runner;

namespace {

// Caps each random search, so a world with little mud or wall can't stall the pass.
constexpr int kSearchLimit = 100000;

// Daylight means that the cell and the five above it hold neither tile nor wall. With
// drunkWorldGen, rising above worldSurface is enough. A negative row also counts, which ends a
// tunnel that has left the top of the world.
bool HasReachedDaylight(Vector2D position) {
    if (position.Y >= Main::worldSurface) {
        return false;
    }
    const int x = Clamp(ToInt(position.X), 10, Main::maxTilesX - 10);
    const int y = Clamp(ToInt(position.Y), 10, Main::maxTilesY - 10);
    return WorldGen::drunkWorldGen || position.Y < 0 ||
           !Cells::Any(
               x, y - 5, x, y,
               [](int i, int j) { return Main::tile(i, j).active() || Main::tile(i, j).wall() != WallID::None; });
}

void CarveTunnel(Vector2D position, double half) {
    Cells::ForEach(Clamp(ToInt(position.X - half), 10, Main::maxTilesX - 10),
                   Clamp(ToInt(position.Y - half), 10, Main::maxTilesY - 10),
                   Clamp(ToInt(position.X + half), 10, Main::maxTilesX - 10) - 1,
                   Clamp(ToInt(position.Y + half), 10, Main::maxTilesY - 10) - 1, [&](int x, int y) {
                       // Taxicab distance makes the cut a diamond, and a fresh jitter for each
                       // cell roughens its edge.
                       if (Cells::Taxicab(x, y, position) < half * (1 + GenDice::Jitter(0.015))) {
                           WorldGen::KillTile(x, y);
                       }
                   });
}

void GenerateTunnelToSurface(Point start) {
    double width = GenDice::Next(5, 11);
    Vector2D position(start.X, start.Y);
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Next(10, 20) * 0.1};
    int sinceSideCave = 0;
    for (bool done = false; !done;) {
        // Tested before carving but acted on afterwards, so the last position is still dug out and
        // stored in JungleX.
        done = HasReachedDaylight(position);
        GenVars::JungleX = ToInt(position.X);
        width = Clamp(width + GenDice::Next(-20, 21) * 0.1, 5, 10);
        CarveTunnel(position, width * 0.5);
        // No side cave starts within ten steps of the last. At step 11 the chance is 11 in 50, and
        // it grows by 1 in 50 per step until it is certain.
        if (++sinceSideCave > 10 && GenDice::Next(50) < sinceSideCave) {
            const int side = GenDice::OneIn(2) ? 2 : -2;
            Runner{ToInt(position.X), ToInt(position.Y), GenDice::Next(3, 20), GenDice::Next(10, 100), Runner::kDig}
                .Heading({side, 0})
                .Run();
            sinceSideCave = 0;
        }
        position += velocity;
        // The first step goes down by 1 to 1.9 rows. From then on the speed is held between -2 and
        // 0, so the tunnel climbs or runs level.
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.01), -2, 0);
        velocity.X += GenDice::Jitter(0.1);
        // More than 200 columns from the start, a pull of 0.5 to 2 sends the tunnel back. The
        // clamp comes after it, so sideways speed stays within 1.5.
        if (Abs(position.X - start.X) > 200) {
            velocity.X += SignOf(start.X - position.X) * GenDice::Next(5, 21) * 0.1;
        }
        velocity.X = Clamp(velocity.X, -1.5, 1.5);
    }
}

// A width of 4200 gives 1050 holes. Each one rolls its own cells, and a hole that finds no
// suitable wall is skipped.
void GenerateHolesInMudWalls() {
    for (int hole = 0; hole < Main::maxTilesX / 4; hole++) {
        for (int attempt = 0; attempt < kSearchLimit; attempt++) {
            const int x = GenDice::Next(20, Main::maxTilesX - 20);
            const int y = GenDice::Next(ToInt(GenVars::worldSurface) + 10, Main::UnderworldLayer());
            if (IsAnyOf(Main::tile(x, y).wall(), {WallID::JungleUnsafe, WallID::MudUnsafe})) {
                WorldGen::MudWallRunner(x, y);
                break;
            }
        }
    }
}

} // namespace

// Moves the caller's point, so successive calls add up. The row is kept between the rock layer and
// the bottom of the world; the column is not limited here.
void JunglePass::ApplyRandomMovement(Point& point, int xRange, int yRange) const {
    point.X += GenDice::Between(-Scaled(xRange), Scaled(xRange));
    point.Y =
        Clamp(point.Y + GenDice::Between(-Scaled(yRange), Scaled(yRange)), ToInt(Main::rockLayer), Main::maxTilesY);
}

void JunglePass::PlaceFirstPassMud(Point point, int xSpeedScale) const {
    // The switch returns to its former value when the method ends.
    const ScopedValue walls(GenVars::mudWall, true);
    // The lobe's speed is multiplied by the dungeon's side: 3 drifts towards the dungeon, -3 away
    // from it, and 0 stays put.
    Runner{point.X, point.Y, GenDice::Next(Scaled(250), Scaled(500)), GenDice::Next(50, 150), TileID::Mud}
        .Heading({xSpeedScale * GenVars::dungeonSide, 0})
        .Run();
}

void JunglePass::PlaceGemsAt(Point point, int baseGem, int gemVariants) const {
    const int reach = Scaled(125);
    // A scale of 1.5 gives nine veins. The upper bound of the gem roll is excluded, so two
    // variants mean baseGem and the id after it.
    for (int i = 0; i < _worldScale * 6; i++) {
        Runner{point.X + GenDice::Next(-reach, reach), point.Y + GenDice::Next(-reach, reach), GenDice::Next(3, 7),
               GenDice::Next(3, 8), GenDice::Next(baseGem, baseGem + gemVariants)}
            .Run();
    }
}

// Falls back to the starting point when no mud turns up, so callers always get a point but can't
// rely on it being mud.
Point JunglePass::FindMud(Point around) const {
    for (int attempt = 0; attempt < kSearchLimit; attempt++) {
        const Point cell =
            around + Point{GenDice::Next(-Scaled(600), Scaled(600)), GenDice::Next(-Scaled(200), Scaled(200))};
        // InWorld must come first, since the offset can point outside the tile map.
        if (WorldGen::InWorld(cell.X, cell.Y, 1) && Main::tile(cell.X, cell.Y).type() == TileID::Mud) {
            return cell;
        }
    }
    return around;
}

void JunglePass::GenerateFinishingTouches(GenerationProgress& progress, Point around) const {
    Point blob = around;
    for (int i = 0; i <= _worldScale * 20; i++) {
        progress.Set((i / _worldScale + 60) * 0.01);
        // Each blob starts from the last one, so the mud wanders away from the centre. At scale
        // 1.5 the loop lays 31 blobs, and progress runs from 60 to 80 percent.
        blob = blob + Point{GenDice::Next(Scaled(-5), Scaled(6)), GenDice::Next(Scaled(-5), Scaled(6))};
        Runner{blob.X, blob.Y, GenDice::Next(40, 100), GenDice::Next(300, 500), TileID::Mud}.Run();
    }
    for (int i = 0; i <= _worldScale * 10; i++) {
        progress.Set((i / _worldScale * 2 + 80) * 0.01);
        Point cave = FindMud(around);
        // A cave is a chain of short digs, each up to 30 cells from the last on either axis. About
        // one in seven also floods.
        for (int leg = 0; leg < _worldScale * 8; leg++) {
            cave = cave + Point{GenDice::Next(-30, 31), GenDice::Next(-30, 31)};
            const int type = GenDice::OneIn(7) ? Runner::kDigAndFlood : Runner::kDig;
            Runner{cave.X, cave.Y, GenDice::Next(10, 20), GenDice::Next(30, 70), type}.Run();
        }
    }
    for (int i = 0; i <= _worldScale * 300; i++) {
        const auto [x, y] = FindMud(around);
        Runner{x, y, GenDice::Next(4, 10), GenDice::Next(5, 30), TileID::Stone}.Run();
        if (GenDice::OneIn(4)) {
            const int gem = GenDice::Between(TileID::Sapphire, TileID::Diamond);
            Runner{x + GenDice::Next(-1, 2), y + GenDice::Next(-1, 2), GenDice::Next(3, 7), GenDice::Next(4, 8), gem}
                .Run();
        }
    }
}

void JunglePass::ApplyPass(GenerationProgress& progress, const GameConfiguration&) {
    // One mud lobe: how far to move before placing it, unscaled, its sideways speed relative to
    // the dungeon, and the first of its two gem ids.
    struct Lobe {
        Point range;
        int speed;
        int firstGem;
    };

    static constexpr Lobe kLobes[] = {
        {{100, 100}, 3, TileID::Sapphire}, {{250, 150}, 0, TileID::Emerald}, {{400, 150}, -3, TileID::Amethyst}};
    progress.SetMessage(Lang::gen[GenText::Jungle].Value());
    _worldScale = Cells::WidthScale() * 1.5;
    Point point(GenVars::jungleOriginX, ToInt(Main::rockLayer + Main::maxTilesY) / 2);
    List<Point> centres;
    for (const Lobe& lobe : kLobes) {
        ApplyRandomMovement(point, lobe.range.X, lobe.range.Y);
        PlaceFirstPassMud(point, lobe.speed);
        PlaceGemsAt(point, lobe.firstGem, 2);
        centres.Add(point);
        progress.Set(centres.Count() * 0.15);
    }

    const Point sum = centres[0] + centres[1] + centres[2];
    const int strength = GenDice::Next(Scaled(400), Scaled(600));
    // Keeps half the mass's strength and a little more clear of the beaches. At scale 1.5 a
    // strength of 700 gives 37 + 350 = 387 columns.
    const int margin = Scaled(25) + strength / 2;
    const Point heart(Clamp(sum.X / 3, GenVars::leftBeachEnd + margin, GenVars::rightBeachStart - margin), sum.Y / 3);
    GenVars::mudWall = true;
    Runner{heart.X, heart.Y, strength, 10000, TileID::Mud}.Heading({0, -20}).Steady().Run();
    GenerateTunnelToSurface(heart);
    GenVars::mudWall = false;

    progress.Set(0.6);
    GenerateHolesInMudWalls();
    GenerateFinishingTouches(progress, centres[1]);
}

} // namespace sod
