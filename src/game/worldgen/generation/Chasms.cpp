/*
 * Digs shafts and side branches lined with Ebonstone. ChasmRunner goes down, sends
 * ChasmRunnerSideways off to both sides once it is 20 rows below the surface, and ends by placing
 * an orb or looking for altar spots. A step hollows out the present position, moves on, and lines
 * a wider area around the next one, so the next cut goes through rock that is already lined. The
 * lining passes have to recognise such cells, or they would fill the cavity again.
 */
#include "game/worldgen/generation/Chasms.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/Walls.h"
#include "game/world/objects/ThreeByTwo.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/TileRunner.h"

namespace sod::WorldGen {

namespace {

bool IsPrecious(Tile tile) {
    return IsAnyOf(tile.type(), {TileID::ShadowOrbs, TileID::Demonite});
}

/// Visits a ragged diamond.
void Cut(Vector2D centre, double radius, int firstColumn, auto visit) {
    Cells::ForBrush(centre, radius, [&](int x, int y) {
        // The jitter is rolled per cell and after the column test, so cells in excluded columns
        // draw nothing.
        if (x >= firstColumn && x < Main::maxTilesX - 1 &&
            Cells::Taxicab(x, y, centre) < radius * (1 + GenDice::Jitter(0.015))) {
            visit(x, y, Main::tile(x, y));
        }
    });
}

void Hollow(Vector2D centre, double width) {
    Cut(centre, width * 0.5, 0, [](int, int, Tile tile) {
        if (!IsPrecious(tile)) {
            tile.active(false);
        }
    });
}

int VaryWidth(int width, int remaining) {
    width += GenDice::Next(3);
    width -= GenDice::Next(3);
    // The last step is at least 10 wide, which leaves room around the orb.
    return Clamp(width, remaining == 1 ? 10 : 7, 20);
}

int CountDown(int remaining, double row) {
    // Below the top of the rock layer the count jumps past 0, which ends the dig early.
    return remaining > 0 && row > Main::rockLayer ? -1 : remaining - 1;
}

void PlaceAltarAbove(Point foot) {
    for (int attempt = 0; attempt < 10000; attempt++) {
        const int x = Clamp(GenDice::Next(foot.X - 25, foot.X + 25), 5, Main::maxTilesX - 5);
        const int y = Clamp(GenDice::Next(foot.Y - 50, foot.Y), 5, Main::maxTilesY - 5);
        // A spot at or above the surface ends the search instead of costing one attempt, so there
        // may be no altar.
        if (y <= Main::worldSurface || TryPlaceAltar(x, y, false)) {
            return;
        }
    }
}

void LineShaft(Vector2D centre, double width, int mouthRow, bool plugged) {
    const auto petrify = [plugged](Tile tile) {
        if (plugged) {
            tile.active(true);
        }
        if (tile.type() != TileID::ShadowOrbs) {
            tile.type(TileID::Ebonstone);
        }
    };
    Cut(centre, width * 1.1, 1, [&](int, int y, Tile tile) {
        // Hollow empties a cell but leaves its type, so rock that was lined and then cut still
        // reads as Ebonstone and is not filled again. Other cells are filled from 3 to 19 rows
        // below the mouth, rolled per cell, which keeps the mouth open with a ragged edge.
        if (tile.type() != TileID::Ebonstone && y > mouthRow + GenDice::Next(3, 20)) {
            tile.active(true);
        }
        petrify(tile);
    });
    Cut(centre, width * 1.1, 1, [&](int, int y, Tile tile) {
        petrify(tile);
        if (y > mouthRow + GenDice::Next(3, 20)) {
            tile.wall(WallID::EbonstoneUnsafe);
        }
    });
}

void LineBranch(Vector2D centre, double width) {
    const auto petrify = [](Tile tile) {
        tile.active(true);
        if (!IsPrecious(tile)) {
            tile.type(TileID::Ebonstone);
        }
    };
    Cut(centre, width * 1.1, 1, [&](int, int, Tile tile) {
        // The wall marks a finished cell. Both passes skip it, so what Hollow opens there stays
        // open.
        if (tile.wall() == WallID::EbonstoneUnsafe) {
            return;
        }
        // Unused, but the worlds of known seeds depend on the draw.
        if (tile.type() != TileID::Ebonstone) {
            GenDice::Next(3, 20);
        }
        petrify(tile);
        if (tile.wall() == WallID::DirtUnsafe) {
            tile.wall(WallID::None);
        }
    });
    Cut(centre, width * 1.1, 1, [&](int x, int y, Tile tile) {
        if (tile.wall() != WallID::EbonstoneUnsafe) {
            petrify(tile);
            PlaceWall(x, y, WallID::EbonstoneUnsafe, true);
        }
    });
}

} // namespace

bool TryPlaceAltar(int x, int y, bool crimsonStyle) {
    if (!IsTileNearby(x, y, TileID::DemonAltar, 3)) {
        Place3x2(x, y, TileID::DemonAltar, ToInt(crimsonStyle));
    }
    // Also true when the cell was part of an altar beforehand.
    return Main::tile(x, y).type() == TileID::DemonAltar;
}

void ChasmRunner(int i, int j, int steps, bool makeOrb) {
    Vector2D position(i, j);
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Next(11) * 0.2 + 0.5};
    int width = GenDice::Next(5) + 7;
    int remaining = steps;
    bool branched = false;
    while (width > 0) {
        const Point cell = position.ToPoint();
        if (remaining > 0) {
            width = VaryWidth(width, remaining);
        } else if (position.Y > Main::worldSurface + 45) {
            width -= GenDice::Next(4);
        }
        remaining = CountDown(remaining, position.Y);
        if (!branched && position.Y > Main::worldSurface + 20) {
            ChasmRunnerSideways(cell.X, cell.Y, -1, GenDice::Next(20, 40));
            ChasmRunnerSideways(cell.X, cell.Y, 1, GenDice::Next(20, 40));
            branched = true;
        }
        if (remaining > 5) {
            Hollow(position, width);
        }
        // Holds the count at 2 until the shaft is 45 rows below the surface, so that it cannot end
        // too high. Then the count runs out: the step that begins at 1 widens the shaft to at
        // least 10 and, on reaching 0, places the orb.
        if (remaining <= 2 && position.Y < Main::worldSurface + 45) {
            remaining = 2;
        } else if (remaining <= 0) {
            // The exchange lets the orb through once. Later steps, while the width shrinks to
            // nothing, each look for an altar spot instead.
            if (std::exchange(makeOrb, false)) {
                AddShadowOrb(cell.X, cell.Y);
            } else {
                PlaceAltarAbove(cell);
            }
        }
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.01), -0.3, 0.3);
        LineShaft(position, width, j, steps <= 5);
    }
}

void ChasmRunnerSideways(int i, int j, int direction, int steps) {
    Vector2D position(i, j);
    Vector2D velocity{GenDice::Next(10, 21) * 0.1 * direction, GenDice::Next(-10, 10) * 0.01};
    int width = GenDice::Next(5) + 7;
    while (width > 0) {
        width = steps > 0 ? VaryWidth(width, steps) : width - GenDice::Next(4);
        steps = CountDown(steps, position.Y);
        Hollow(position, width);
        position += velocity;
        velocity.Y += GenDice::Next(-10, 10) * 0.1;
        // More than 20 rows from its starting row, a branch is pulled back: below that row the
        // sign is negative, which means up.
        if (Abs(position.Y - j) > 20) {
            velocity.Y += SignOf(j - position.Y) * GenDice::Next(20) * 0.01;
        }
        velocity.Y = Clamp(velocity.Y, -0.5, 0.5);
        // Multiplying by the direction twice lets one range serve both sides: going left, -0.4
        // becomes 0.4, is raised to 0.5 and ends as -0.5.
        velocity.X = direction * Clamp(direction * (velocity.X + GenDice::Jitter(0.01)), 0.5, 2);
        LineBranch(position, width);
    }
    if (GenDice::OneIn(3)) {
        const Point end = position.ToPoint();
        Runner{end.X, Cells::Ground(end.X, end.Y, Main::maxTilesY), GenDice::Next(2, 6), GenDice::Next(3, 7),
               TileID::Demonite}
            .Run();
    }
}

void AddShadowOrb(int x, int y) {
    if (x < 10 || y < 10 || x > Main::maxTilesX - 10 || y > Main::maxTilesY - 10) {
        return;
    }
    // The point is the lower right of the orb's four cells. A single orb cell among them is enough
    // to refuse a new orb.
    if (!Cells::Any(x - 1, y - 1, x, y, [](int i, int j) { return Cells::Holds(i, j, TileID::ShadowOrbs); })) {
        Cells::Stamp({x - 1, y - 1}, {2, 2}, TileID::ShadowOrbs, {crimson ? 36 : 0, 0});
    }
}

} // namespace sod::WorldGen
