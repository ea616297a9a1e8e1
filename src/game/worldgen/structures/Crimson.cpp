/*
 * Carves a flesh-lined cave system and, in a separate step, the hearts at the ends of its veins.
 * CrimStart digs a chasm down from the surface, a cavity at its foot and veins out from there,
 * then builds a domed cap over the mouth and cuts an exit through it. The crimstone wall marks
 * what is already dug, so overlapping strokes join up instead of closing one another. Veins append
 * their ends to heartPos and heartCount, which CrimPlaceHearts reads, so it has to run after the
 * digging.
 */
#include "game/worldgen/structures/Crimson.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/generation/Chasms.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// How far from the middle of a stroke it is hollow, is flesh, and has a wall behind the flesh.
struct Radii {
    // The radii grow in the order hollow, wall, flesh. A chasm stroke of size 20 gives 6, 12 and
    // 16.
    double hollow;
    double flesh;
    double wall;
};

bool HasFleshWall(int x, int y) {
    return Main::tile(x, y).wall() == WallID::CrimstoneUnsafe;
}

/// What has the wall is never filled again, so earlier hollows outlast later strokes.
void CarveFlesh(int x, int y, double distance, Radii radii) {
    // Tested without regard to the wall, so a later stroke can still hollow out flesh that an
    // earlier one laid.
    if (distance < radii.hollow) {
        Hollow(x, y, WallID::CrimstoneUnsafe);
    } else if (distance < radii.flesh && !HasFleshWall(x, y)) {
        Cells::Put(x, y, TileID::Crimstone);
        if (distance < radii.wall) {
            Main::tile(x, y).wall(WallID::CrimstoneUnsafe);
        }
    }
}

// Visits a square and leaves the round shape to the visitor. A centre at 100 with size 20 passes
// the bounds 90 and 109, and a radius larger than half the size is cut off there.
void ForStroke(Vector2D centre, double size, auto visit) {
    const double half = size * 0.5;
    Cells::ForEach(ToInt(centre.X - half), ToInt(centre.Y - half), ToInt(std::ceil(centre.X + half)) - 1,
                   ToInt(std::ceil(centre.Y + half)) - 1, visit);
}

// Stretches or shrinks the two axes separately for a ragged edge: a jitter of 0.01 gives up to 20%
// either way. The X throw has its own statement because C++ leaves the order of arguments open,
// and the throws could otherwise swap.
double JitteredDistance(int x, int y, Vector2D centre, double jitter) {
    const double across = (1 + GenDice::Between(-20, 20) * jitter) * Abs(x - centre.X);
    return Length(across, (1 + GenDice::Between(-20, 20) * jitter) * Abs(y - centre.Y));
}

Vector2D CellNear(Vector2D position, int reach) {
    return {ToInt(position.X) + GenDice::Between(-reach, reach), ToInt(position.Y) + GenDice::Between(-reach, reach)};
}

/// Returns where the chasm ends.
Vector2D DigChasm(Point mouth, Vector2D velocity) {
    Vector2D position(mouth.X, mouth.Y);
    double size = GenDice::Between(15, 25);
    int pull = 0;
    do {
        size = Clamp(size + GenDice::Between(-50, 50) * 0.01, 15.0, 25.0);
        ForStroke(position, size, [&](int x, int y) {
            const double distance = Cells::Taxicab(x, y, position);
            // At the mouth's row and above, no flesh is laid and just the filled cells are
            // hollowed, so open air gets no wall.
            if (y > mouth.Y) {
                CarveFlesh(x, y, distance, {0.3 * size, 0.8 * size, 0.6 * size});
            } else if (distance < 0.3 * size && IsFilled(x, y)) {
                Hollow(x, y, WallID::CrimstoneUnsafe);
            }
        });
        // Beyond 50 columns from the mouth, the chasm is steered back by 0.2 to 0.5 a turn. The
        // pull stays on after that, and turns round only if the chasm strays as far to the other
        // side.
        if (Abs(position.X - mouth.X) > 50) {
            pull = position.X < mouth.X ? 1 : -1;
        }
        velocity.X += (pull != 0 ? pull * GenDice::Between(20, 50) : GenDice::Between(-50, 50)) * 0.01;
        velocity.Y += GenDice::Between(-50, 50) * 0.01;
        // Y is held at 0.25 or more, so the chasm goes down on each turn and the loop is sure to
        // end.
        velocity = Vector2D::Clamp(velocity, {-2.0, 0.25}, {2.0, 2.0});
        position += velocity;
    } while (position.Y <= Main::worldSurface + 100);
    return position;
}

void DigCavity(Vector2D position) {
    const int size = GenDice::Next(40, 55);
    for (int i = 0; i < 50; i++) {
        const Vector2D centre = CellNear(position, 20);
        ForStroke(centre, size, [&](int x, int y) {
            CarveFlesh(x, y, JitteredDistance(x, y, centre, 0.01), {0.25 * size, 0.4 * size, 0.35 * size});
        });
    }
}

/// Digs a vein, and marks its end for a heart.
void CrimVein(Vector2D start, Vector2D heading) {
    const Vector2D leeway(0.75);
    double size = GenDice::Between(15, 25);
    const int length = GenDice::Next(100, 150) - (heading.Y < 0 ? 25 : 0);
    Vector2D position = start;
    Vector2D velocity = heading;
    do {
        size = Clamp(size + GenDice::Between(-50, 50) * 0.02, 15.0, 25.0);
        ForStroke(position, size, [&](int x, int y) {
            CarveFlesh(x, y, Cells::Distance(x, y, position), {0.2 * size, 0.5 * size, 0.4 * size});
        });
        velocity += Vector2D{GenDice::Between(-50, 50), GenDice::Between(-50, 50)} * 0.05;
        // Keeps the vein near its heading: with (1.5, 0), X stays between 0.75 and 2.25, so the
        // vein cannot double back.
        velocity = Vector2D::Clamp(velocity, heading - leeway, heading + leeway);
        position += velocity;
    } while (Abs(position.X - start.X) + Abs(position.Y - start.Y) <= length);
    // When the list is full, the vein is dug all the same but gets no heart.
    if (heartCount < heartPos.Length()) {
        heartPos[heartCount++] = position.ToPoint();
    }
}

/// A brisk heading that is unlike the others, if there is one to be found.
Vector2D RollVeinHeading(const List<Vector2D>& others) {
    const auto roll = [] { return Vector2D{GenDice::Between(-20, 20), GenDice::Between(0, 20)} * 0.15; };
    Vector2D heading = roll();
    GenDice::Retry(10001, [&] {
        do {
            heading = roll();
        } while (Abs(heading.X) + Abs(heading.Y) < 1.5);
        // Headings clash only when both axes are within 0.75. (1.5, 0.6) passes beside (1.2, 2.1),
        // since Y differs by 1.5.
        return std::ranges::none_of(
            others, [&](Vector2D other) { return Abs(other.X - heading.X) < 0.75 && Abs(other.Y - heading.Y) < 0.75; });
    });
    return heading;
}

void DigVeins(Point start) {
    List<Vector2D> headings;
    for (int veins = GenDice::Next(5, 9); veins > 0; veins--) {
        headings.Add(RollVeinHeading(headings));
        CrimVein({start.X, start.Y}, headings[headings.Count() - 1]);
    }
}

/// Fills the gap between a column of the cap and the ground.
void PropCap(int x, int from) {
    const auto isCap = [](int i, int j) { return Cells::Holds(i, j, TileID::Crimstone) || HasFleshWall(i, j); };
    // Goes down from the mouth's row to the first cell that is not cap. Counting the wall as cap
    // carries the search through the hollow parts too.
    int y = Seek({x, from}, {0, 1}, std::not_fn(isCap)).Y;
    // The limit on rows keeps a prop over a deep drop from running all the way down.
    for (int rows = GenDice::Next(15, 20); rows > 0 && IsOpen(x, y) && !HasFleshWall(x, y); rows--) {
        Cells::Put(x, y++, TileID::Crimstone);
    }
}

/// Returns the middle of the hollow dome.
Vector2D BuildCap(Point mouth) {
    Vector2D position(mouth.X, mouth.Y);
    const int size = GenDice::Next(25, 35);
    double riseLeft = GenDice::Next(6);
    // Starts inside out, so the first flesh cell sets both ends, and with no flesh the propping
    // loop below does not run.
    Run columns{Main::maxTilesX, 0};
    for (int i = 0; i < 50; i++) {
        if (riseLeft > 0) {
            const double rise = GenDice::Next(10, 30) * 0.01;
            position.Y -= rise;
            riseLeft -= rise;
        }
        const Vector2D centre = CellNear(position, 2);
        ForStroke(centre, size, [&](int x, int y) {
            const double distance = JitteredDistance(x, y, centre, 0.005);
            // The hollow's radius is thrown afresh for each cell, from 0.18 to 0.22 of the size,
            // which roughens the inside of the dome.
            const Radii radii{0.2 * size * (GenDice::Between(90, 110) * 0.01), 0.45 * size, 0.35 * size};
            if (distance >= radii.hollow && distance < radii.flesh) {
                columns = {Min(columns.first, x), Max(columns.last, x)};
            }
            CarveFlesh(x, y, distance, radii);
        });
    }
    for (int x = columns.first; x <= columns.last; x++) {
        PropCap(x, mouth.Y);
    }
    return position;
}

/// Cuts a way out of the cap, on the side that the chasm turns away from.
void CrimEnt(Vector2D position, int crimDir) {
    double size = GenDice::Between(6, 10);
    const Vector2D velocity(-2 * crimDir, GenDice::Next(-20, 0) * 0.01);
    for (int turnsInTheOpen = 0; turnsInTheOpen < 20; position += velocity) {
        // Counted before the stroke, which sets it back to 0 when it digs crimstone. The cut thus
        // ends after 20 turns in a row that found none.
        turnsInTheOpen++;
        size = Clamp(size + GenDice::Jitter(0.02), 6.0, 10.0);
        ForStroke(position, size, [&](int x, int y) {
            if (Cells::Distance(x, y, position) < size * 0.5 && Cells::Holds(x, y, TileID::Crimstone)) {
                Dig(x, y);
                turnsInTheOpen = 0;
            }
        });
    }
}

/// Visits a ball around every heart, whose radius is a share of a random size.
void ForHeartBalls(int smallest, int largest, double share, auto visit) {
    for (const Point site : std::span(heartPos.begin(), heartCount)) {
        const int size = GenDice::Between(smallest, largest);
        const int half = size / 2;
        ForArea({site.X - half, site.Y - half, 2 * half, 2 * half}, [&](int x, int y) {
            if (Length(x - site.X, y - site.Y) < share * size) {
                visit(x, y);
                Main::tile(x, y).wall(WallID::CrimstoneUnsafe);
            }
        });
    }
}

} // namespace

void CrimStart(int i, int j) {
    const Point mouth =
        Seek({i, Min(j, ToInt(Main::worldSurface))}, {0, 1}, [](int x, int y) { return SolidTile(x, y); });
    const Vector2D velocity{GenDice::Between(-20, 20) * 0.1, GenDice::Between(20, 200) * 0.01};
    const Vector2D foot = DigChasm(mouth, velocity);
    DigCavity(foot);
    DigVeins(foot.ToPoint());
    // Goes by the chasm's first velocity, since DigChasm changes its own copy.
    CrimEnt(BuildCap(mouth), velocity.X < 0 ? -1 : 1);
}

void CrimPlaceHearts() {
    // Flesh reaches 6.4 to 8 cells and the hollow 3 to 3.9, which leaves a shell. The flesh of all
    // hearts is laid before the first hollow, so close hearts do not fill each other's.
    ForHeartBalls(16, 20, 0.4, [](int x, int y) { Cells::Put(x, y, TileID::Crimstone); });
    ForHeartBalls(10, 13, 0.3, Dig);
    for (int i = 0; i < heartCount; i++) {
        AddShadowOrb(heartPos[i].X, heartPos[i].Y);
    }
}

} // namespace sod::WorldGen
