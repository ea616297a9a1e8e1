/*
 * Shapes caves, tunnels and hills by moving a brush along a wandering path. Apart from
 * WavyCaverer, which works column by column along a sine wave, the loops that move a brush share a
 * pattern: stamp a shape, nudge the course at random within limits, and move on. Caverer strings
 * digTunnel legs together, each starting where the last one ended. The rolls come from the world's
 * shared generator, so adding, dropping or reordering a draw changes what is dug afterwards for
 * the same seed.
 */
#include "game/worldgen/generation/CaveDiggers.h"

#include "base/random/Ranges.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/TileRunner.h"

namespace sod::WorldGen {

namespace {

// The two parts add up to 1 in size, such as 0.3 across and 0.7 up or down, so no direction is
// faster than another in taxicab terms.
Vector2D RollDirection() {
    const double across = GenDice::Next(100) * 0.01;
    return {GenDice::OneIn(2) ? -across : across, GenDice::OneIn(2) ? -(1 - across) : 1 - across};
}

Vector2D DigLeg(Vector2D from, Vector2D direction, IntRange lengths, IntRange sizes, bool wet) {
    // Drawn in a statement of its own, which fixes its place before the size. Two draws among the
    // arguments of one call would have no fixed order.
    const int steps = genRand().Next(lengths);
    return digTunnel(from.X, from.Y, direction.X, direction.Y, steps, genRand().Next(sizes), wet);
}

void ForDisc(Vector2D centre, int size, auto visit) {
    // Rolled once per disc: size 10 with a roll of 100 gives a radius of 4. The radius stays under
    // 0.5 of the size, so the brush holds the whole disc.
    const double radius = size * GenDice::Next(80, 120) * 0.01 * 0.4;
    Cells::ForBrush(centre, size * 0.5, [&](int x, int y) {
        if (Cells::Distance(x, y, centre) < radius) {
            visit(Main::tile(x, y));
        }
    });
}

void CarveShroomCell(int x, int y, Vector2D centre, double radius, bool firstStep, UnifiedRandom& random) {
    // Height counts 2.3 times, which flattens the cave: a radius of 100 gives a reach of 80, and
    // rows more than about 34 from the centre are left alone.
    const double height = (y - centre.Y) * 2.3;
    const double reach = radius * 0.8;
    if (Abs(height) > reach) {
        // Every cell takes a sample, even one that is too far away.
        random.Next();
        return;
    }
    const Tile tile = Main::tile(x, y);
    const double distance = Vector2D(x - centre.X, height).Length();
    if (distance < reach && tile.lava()) {
        tile.liquid(0);
    }
    if (y < centre.Y && distance < radius * 0.2) {
        tile.active(false);
    } else if (distance < radius * 0.4 * (0.95 + random.NextDouble() * 0.1)) {
        // With a radius of 100, cells above the centre and within 20 are opened, and the others
        // within about 40 become mud. The type is set on empty cells too, and SeedMudBelow accepts
        // those. The first step alone also makes the mud below the centre solid, which lays the
        // floor.
        tile.type(TileID::Mud);
        if (firstStep && y > centre.Y) {
            tile.active(true);
        }
    } else {
        return;
    }
    if (tile.wall() != WallID::None) {
        tile.wall(WallID::MushroomUnsafe);
    }
}

// Starts a downward runner of mud from the first solid or muddy cell that it hits in the box below
// the centre. If every attempt misses, nothing is placed.
void SeedMudBelow(Point centre) {
    for (int attempt = 0; attempt < 10000; attempt++) {
        const auto [x, y] = centre + Point{GenDice::Next(-20, 20), GenDice::Next(0, 20)};
        if (Main::tile(x, y).active() || Main::tile(x, y).type() == TileID::Mud) {
            Runner{x, y, GenDice::Next(10, 20), GenDice::Next(10, 20), TileID::Mud}.Heading({0, 2}).Steady().Run();
            return;
        }
    }
}

} // namespace

Vector2D digTunnel(double x, double y, double xDir, double yDir, int steps, int size, bool wet) {
    double radius = size;
    Vector2D drift;
    // The start is pulled inward so that the first cut fits in the world: x 0 with size 5 becomes
    // 6.
    Vector2D position(Clamp(x, radius + 1, Main::maxTilesX - radius - 1),
                      Clamp(y, radius + 1, Main::maxTilesY - radius - 1));
    for (int step = 0; step < steps; step++) {
        for (int i = ToInt(position.X - radius); i <= position.X + radius; i++) {
            for (int j = ToInt(position.Y - radius); j <= position.Y + radius; j++) {
                if (Cells::Taxicab(i, j, position) < radius * (1 + GenDice::Jitter(0.005))) {
                    Main::tile(i, j).active(false);
                    if (wet) {
                        Main::tile(i, j).liquid(255);
                    }
                }
            }
        }
        radius = Clamp(radius + GenDice::Between(-50, 50) * 0.03, size * 0.6, size * 2);
        // Drift builds up from step to step but is held to 1 on each axis, while the heading is
        // added afresh. Without drift, a heading of 1 across moves 0.6 cells a step.
        drift = Vector2D::Clamp(drift + Vector2D{GenDice::Between(-20, 20) * 0.01, GenDice::Between(-20, 20) * 0.01},
                                -Vector2D::One, Vector2D::One);
        position += (drift + Vector2D(xDir, yDir)) * 0.6;
    }
    return position;
}

void Caverer(int x, int y) {
    const bool wet = !GenDice::OneIn(2);
    const int legs = wet ? GenDice::Between(15, 29) : GenDice::Between(7, 8);
    Vector2D direction = RollDirection();
    Vector2D position(x, y);
    for (int leg = 0; leg < legs; leg++) {
        position = wet ? DigLeg(position, direction, {5, 14}, {2, 5}, true)
                       : DigLeg(position, direction, {6, 19}, {4, 8}, false);
        direction =
            Vector2D::Clamp(direction + Vector2D{GenDice::Between(-20, 20) * 0.1, GenDice::Between(-20, 20) * 0.1},
                            Vector2D(-1.5), Vector2D(1.5));
        if (!wet) {
            // The side branch leaves `position` alone, so the main tunnel goes on from its own
            // end.
            const Point end = DigLeg(position, RollDirection(), {30, 49}, {3, 5}, false).ToPoint();
            Runner{end.X, end.Y, GenDice::Between(10, 19), GenDice::Between(5, 9), Runner::kDig}.Run();
        }
    }
}

void WavyCaverer(int startX, int startY, double waveStrengthScalar, double wavePercentScalar, int steps, int type) {
    const int minHeight = GenDice::Next(2) + 2;
    const int maxHeight = GenDice::Next(11) + 15;
    const int heightStep = GenDice::Next(2) + 1;
    const int slant = ToInt(GenDice::NextDouble() * 3 - 1);
    // Rounds up, so that the height can reach its limit within the ramp: 21 rows at 2 a step take
    // 11 steps.
    const int ramp = (maxHeight + heightStep - 1) / heightStep;
    const int direction = startX > Main::maxTilesX / 2 ? -1 : 1;
    double amplitude = 1;
    double frequency = 1;
    int phase = 0;
    int height = minHeight;
    for (int step = 0; step < steps; step++) {
        const int x = startX + direction * (step + 1);
        const int previousHeight = height;
        if (step < ramp) {
            height = Min(maxHeight, height + heightStep);
        } else if (step >= steps - ramp) {
            height = Max(minHeight, height - heightStep);
        } else {
            // The phase moves in the middle stretch alone. It is 0 while the tunnel opens, which
            // keeps the mouth level with startY, and it stands still while the tunnel closes. With
            // no more steps than two ramps there is no wave at all.
            phase++;
            amplitude = Clamp(amplitude + (GenDice::NextDouble() - 0.5) * 0.25, 0.5, 2);
            frequency = Clamp(frequency + (GenDice::NextDouble() - 0.5) * 0.02, 0.9, 1.1);
        }
        const double middle = amplitude * std::sin(frequency * phase * 0.1 * wavePercentScalar) * waveStrengthScalar +
                              startY + phase * slant;
        // A quarter of both heights together is half their average: 10 and 12 put the top 5 rows
        // above the middle.
        const int top = ToInt(middle - (previousHeight + height) / 4);
        for (int y = top; y < top + height; y++) {
            if (!InWorld(x, y, 20)) {
                continue;
            }
            if (type < 0) {
                KillTile(x, y);
            } else {
                PlaceTile(x, y, type, true, true);
            }
        }
    }
}

// The vertical speed is held at 0 or more, so the path does not climb. Each leg rolls its own
// side, size and length and starts where the last one ended. With `steps` at 0, one leg is still
// dug.
void Cavinator(int i, int j, int steps) {
    const int size = GenDice::Next(7, 15);
    const int direction = GenDice::OneIn(2) ? -1 : 1;
    const int length = GenDice::Next(20, 40);
    Vector2D position(i, j);
    Vector2D velocity(direction, GenDice::Next(10, 20) * 0.01);
    for (int step = 0; step < length; step++) {
        ForDisc(position, size, [](Tile tile) {
            if (TileID::Sets::CanBeClearedDuringGeneration[tile.type()] && tile.type() != TileID::Sand) {
                tile.active(false);
            }
        });
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), direction - 0.5, direction + 0.5);
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), 0, 2);
    }
    if (steps > 0 && ToInt(position.Y) < Main::rockLayer + 50) {
        Cavinator(ToInt(position.X), ToInt(position.Y), steps - 1);
    }
}

void CaveOpenater(int i, int j) {
    const int size = GenDice::Next(7, 12);
    int direction = GenDice::OneIn(2) ? -1 : 1;
    if (!GenDice::OneIn(10)) {
        direction = i < Main::maxTilesX / 2 ? 1 : -1;
    }
    Vector2D position(i, j);
    Vector2D velocity(direction, 0);
    for (int remaining = 100; remaining > 0; remaining--) {
        const Tile here = Main::tile(ToInt(position.X), ToInt(position.Y));
        if (here.wall() == WallID::None ||
            (here.active() && !TileID::Sets::CanBeClearedDuringGeneration[here.type()])) {
            // The disc below is still cut in this last round, so the tunnel breaks through before
            // the loop ends.
            remaining = 0;
        }
        ForDisc(position, size, [](Tile tile) {
            if (TileID::Sets::CanBeClearedDuringGeneration[tile.type()]) {
                tile.active(false);
            }
        });
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), direction - 0.5, direction + 0.5);
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), -0.5, 0);
    }
}

// Starts half its steps below j and climbs while the discs lose 0 to 3 in size each step, which
// forms a peak. Only empty cells are filled, so the ground already there keeps its tiles.
void Mountinater(int i, int j) {
    int size = GenDice::Between(80, 119);
    double steps = GenDice::Between(40, 54) * (remixWorldGen ? 1.5 : 1);
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Between(-20, -11) * 0.1};
    Vector2D position(i, j + steps * 0.5);
    for (; steps > 0 && size > 0; steps--) {
        size -= GenDice::Next(4);
        ForDisc(position, size, [](Tile tile) {
            if (!tile.active()) {
                tile.type(TileID::Dirt);
                tile.active(true);
            }
        });
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), -0.5, 0.5);
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), -1.5, -0.5);
    }
}

void ShroomPatch(int i, int j) {
    const double scale = Cells::WidthScale() * (getGoodWorldGen && !Main::remixWorld ? 1.5 : 1);
    double size = scale * GenDice::Between(80, 99);
    const double steps = scale * GenDice::Between(20, 25);
    Vector2D velocity{GenDice::Between(-100, 100) * 0.005, GenDice::Between(-200, -101) * 0.005};
    Vector2D position(i, j - steps * 0.3);
    UnifiedRandom& random = genRand();
    for (int step = 0; step < steps && size > 0; step++) {
        size -= GenDice::Next(3);
        const double radius = size * GenDice::Between(80, 119) * 0.01;
        Cells::ForBrush(position, size * 0.5,
                        [&](int x, int y) { CarveShroomCell(x, y, position, radius, step == 0, random); });
        position += Vector2D(2 * velocity.X, velocity.Y);
        velocity.X = velocity.X + GenDice::Between(-100, 109) * 0.005 < 0 ? -0.5 : 0.5;
        // Starts below -0.5 and is only ever lowered, so the clamp holds it at -0.5 from the first
        // step on, and the cave then rises half a row per step.
        velocity.Y = Clamp(velocity.Y - GenDice::Between(0, 109) * 0.005, -0.5, 0.5);
        SeedMudBelow(position.ToPoint());
        SeedMudBelow(position.ToPoint());
    }
}

} // namespace sod::WorldGen
