/*
 * Builds islands and lakes that float in the sky from clouds or plain earth. A drifting, shrinking
 * brush lays the large shapes turn by turn, keeping to the part below a ragged top edge. A cloud
 * records the columns and rows that this body covered, and the later steps (filling, pockets,
 * walls, puddles and small clouds above) find their places from those bounds. These steps read the
 * blocks that earlier ones left, so their order matters. The island of plain earth uses the same
 * brush but moves it in its own way.
 */
#include "game/worldgen/structures/SkyIslands.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/generation/Lakes.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// The lower half of a flat, shrinking brush that drifts sideways.
struct Body {
    Body(Point start, Run strengths, Run stepCounts)
        : position(start.X, start.Y), strength(GenDice::Between(strengths.first, strengths.last)),
          steps(GenDice::Between(stepCounts.first, stepCounts.last)) {
        // Rolls again until the first move is at least two columns to one side. That speed serves
        // for one move, as later ones are held to one column.
        do {
            velocity.X = GenDice::Between(-20, 20) * 0.2;
        } while (Abs(velocity.X) < 2);
        velocity.Y = GenDice::Next(-20, -10) * 0.02;
    }

    /// Shrinks the body for its next turn. False when it is spent.
    bool BeginTurn() {
        if (steps <= 0 || strength <= 0) {
            return false;
        }
        // The turn is counted and the brush shrunk before anything is drawn, so the first turn is
        // already smaller than the strength rolled.
        steps--;
        strength -= GenDice::Next(4);
        return true;
    }

    // A strength of 100 gives a radius of 32 to 48, which stays inside the 50 cells that Sweep()
    // looks at on each side.
    double RollRadius() const { return strength * GenDice::Next(80, 120) * 0.01 * 0.4; }

    // The stretch flattens the brush: at 3, a radius of 39 reaches 39 columns sideways but 13 rows
    // down.
    bool Covers(int x, int y, double radius) const {
        return Length(x - position.X, stretch * (y - position.Y)) < radius;
    }

    /// Visits the covered cells, with how far each lies below the ragged top edge.
    void Sweep(auto visit) const {
        const Rectangle area = AreaAround(position, strength * 0.5, strength * 0.5);
        const double radius = RollRadius();
        // The edge wanders from column to column within two rows of the brush's middle. Cells
        // above it are visited as well, with a negative depth, and the visitor decides what to do
        // with them.
        double edge = position.Y + 1;
        for (int x = area.X; x < area.Right(); x++) {
            if (GenDice::OneIn(2)) {
                edge = Clamp(edge + GenDice::Between(-1, 1), position.Y, position.Y + 2);
            }
            for (int y = firstRow.value_or(area.Y); y < area.Bottom(); y++) {
                if (Covers(x, y, radius)) {
                    visit(x, y, y - edge);
                }
            }
        }
    }

    /// Moves on, swerving at random, and rises from then on.
    void Drift(double rise) {
        position += velocity;
        // The upward speed rolled at the start counts for the first move alone. With a rise of 0
        // the brush stays level from then on.
        velocity = {Clamp(velocity.X + GenDice::Between(-20, 20) * 0.05, -1.0, 1.0), -rise};
    }

    Vector2D position;
    double strength;
    int steps;
    Vector2D velocity;
    double stretch = 3;
    // Replaces the top row of the visited area when set.
    std::optional<int> firstRow;
};

double BlobDistance(int x, int y, Point centre) {
    return Length(x - centre.X, 2 * (y - centre.Y));
}

// Visits the whole square, so the visitor has to test BlobDistance() itself. That distance counts
// rows twice, which makes a blob half as high as it is wide.
void ForBlob(Point centre, int radius, auto visit) {
    Cells::ForEach(centre.X - radius, centre.Y - radius, centre.X + radius, centre.Y + radius, visit);
}

void PutFramed(int x, int y, int type) {
    Cells::Put(x, y, type);
    SquareTileFrame(x, y);
}

void ReplaceWithWater(int x, int y) {
    // Tested before digging, so that a cell which couldn't hold water keeps its block.
    if (WillWaterPlacedHereStayPut(x, y)) {
        Dig(x, y);
        Main::tile(x, y).liquid(255);
        Main::tile(x, y).lava(false);
        SquareTileFrame(x, y);
    }
}

/// A large cloud. Making one lays its body and the blobs that hang from it.
class Cloud {
public:
    // The bounds start at one cell and grow with each cell of the body. The blobs are hung last
    // because they need the final bounds, and they don't widen them.
    Cloud(Point start, int darkCloud)
        : _startColumn(start.X), _darkCloud(darkCloud), _columns{start.X, start.X}, _rows{start.Y, start.Y} {
        for (Body body(start, {100, 149}, {20, 29}); body.BeginTurn(); body.Drift(kRise)) {
            body.Sweep([this](int x, int y, double depth) {
                if (depth > 0) {
                    PutFramed(x, y, TileID::Cloud);
                    _columns = {Min(_columns.first, x), Max(_columns.last, x)};
                    _rows = {Min(_rows.first, y), Max(_rows.last, y)};
                }
            });
        }
        HangBlobs();
    }

    void FillWith(int type) const {
        for (Body body = InnerBody(); body.BeginTurn(); body.Drift(kRise)) {
            body.Sweep([type](int x, int y, double depth) {
                // The inner body rolls a drift of its own and may leave the cloud. This test keeps
                // the filling within it, and also spares the dark blobs.
                if (depth > 0 && Main::tile(x, y).type() == TileID::Cloud) {
                    Main::tile(x, y).type(type);
                    SquareTileFrame(x, y);
                }
            });
        }
    }

    void HollowLake() const {
        for (Body body = InnerBody(); body.BeginTurn(); body.Drift(0)) {
            body.Sweep([](int x, int y, double depth) {
                const Tile tile = Main::tile(x, y);
                // Opens the cloud from just above the ragged edge, but lets water in only more
                // than one row below it, so the lake lies a little under its rim.
                if (depth <= -2 || tile.type() != TileID::Cloud) {
                    return;
                }
                tile.active(false);
                if (depth > 1) {
                    if (WillWaterPlacedHereStayPut(x, y)) {
                        tile.liquid(255);
                    }
                    tile.liquidType(Tile::Liquid_Water);
                }
            });
        }
    }

    /// Lets the cloud billow into the underside of its filling.
    void AddPockets(int filling) const {
        for (int x = _columns.first + GenDice::Next(5); x < _columns.last;) {
            // Looks from the bottom row up for the underside of the filling. Ending above the top
            // row means that this column has none.
            const int y = Seek({x, _rows.last}, {0, -1}, [=](int i, int j) { return Cells::Holds(i, j, filling); }).Y;
            if (y < _rows.first) {
                x += GenDice::Next(1, 4);
                continue;
            }
            const Point centre(x, y + GenDice::Next(4));
            const int radius = GenDice::Next(2, 5);
            ForBlob(centre, radius, [&](int i, int j) {
                // Only the type changes, so empty cells within the blob stay empty. The top row is
                // left out to keep the surface as it was filled.
                if (j > _rows.first && BlobDistance(i, j, centre) < radius) {
                    Main::tile(i, j).type(TileID::Cloud);
                    SquareTileFrame(i, j);
                }
            });
            // The next pocket starts one to one and a half radii further on, so neighbours run
            // into each other.
            x += GenDice::Next(radius, radius * 1.5);
        }
    }

    void AddWalls(bool reframe) const {
        // The margin of 20 takes in the blobs, which hang out of the recorded bounds. Exposed
        // cells get no wall, so none shows around the outline.
        Cells::ForEach(_columns.first - 20, _rows.first - 20, _columns.last + 20, _rows.last + 20, [=](int x, int y) {
            if (!Cells::IsExposed(x, y)) {
                Main::tile(x, y).wall(WallID::Cloud);
                if (reframe) {
                    SquareWallFrame(x, y);
                }
            }
        });
    }

    void AddPuddles() const {
        for (int x = _columns.first; x <= _columns.last; x++) {
            // A column without ground yields the row after the last, which the next test catches.
            // Columns topped with filling are passed over too, so puddles lie on bare cloud.
            const int top = Cells::Ground(x, _rows.first - 9, _rows.last + 1);
            if (top > _rows.last || !Cells::Holds(x, top, TileID::Cloud)) {
                continue;
            }
            if (GenDice::OneIn(10)) {
                SinkPuddle(x, top);
            }
            if (GenDice::OneIn(5) && WillWaterPlacedHereStayPut(x, top - 1)) {
                Main::tile(x, top - 1).liquid(255);
            }
            Main::tile(x, top - 1).lava(false);
            SquareTileFrame(x, top - 1);
        }
    }

    void AddSmallClouds(int count, auto rollIsDark) const {
        for (int i = 0; i < count; i++) {
            const Point centre{GenDice::Next(_columns.first - 5, _columns.last + 5),
                               _rows.first - GenDice::Next(20, 40)};
            const int radius = GenDice::Next(4, 8);
            const int type = rollIsDark() ? _darkCloud : TileID::Cloud;
            ForBlob(centre, radius, [&](int x, int y) {
                // The limit is rolled for each cell, which frays the outline by a cell either way.
                if (BlobDistance(x, y, centre) < radius + GenDice::Between(-1, 1)) {
                    PutFramed(x, y, type);
                }
            });
            // Turns the top block of the inner columns into water where it would stay, and leaves
            // two columns at each end as a rim.
            for (int x = centre.X - radius + 2; x <= centre.X + radius - 2; x++) {
                if (const int top = Cells::Ground(x, centre.Y - radius, Main::maxTilesY); top < Main::maxTilesY) {
                    ReplaceWithWater(x, top);
                }
            }
        }
    }

private:
    static constexpr double kRise = 0.2;

    Body InnerBody() const {
        Body body({_startColumn, _rows.first}, {80, 94}, {10, 14});
        // Lets the inner body reach one row above the cloud's top but no higher, and not out of
        // the world.
        body.firstRow = Max(0, _rows.first - 1);
        return body;
    }

    void HangBlobs() const {
        for (int x = _columns.first + GenDice::Next(5); x < _columns.last;) {
            const int underside = Seek({x, _rows.last}, {0, -1}, IsFilled).Y;
            if (underside < 0) {
                x++;
                continue;
            }
            const Point centre(x, underside + GenDice::Between(-3, 3));
            const int radius = GenDice::Next(4, 8);
            const int type = GenDice::OneIn(4) ? _darkCloud : TileID::Cloud;
            ForBlob(centre, radius, [&](int i, int j) {
                // Sparing the top row and those above it keeps blobs near the ends from swelling
                // over the surface.
                if (j > _rows.first && BlobDistance(i, j, centre) < radius + GenDice::Next(2)) {
                    PutFramed(i, j, type);
                }
            });
            x += GenDice::Next(radius, radius * 1.5);
        }
    }

    static void SinkPuddle(int middle, int top) {
        const int reach = GenDice::Next(1, 3);
        for (int x = middle - reach; x <= middle + reach; x++) {
            // With a reach of 2 around column 50, columns 49 to 51 go one row deeper than 48 and
            // 52, which gives the puddle a rounded bed.
            const int bottom = top + ToInt(x > middle - reach && x < middle + 2);
            for (int y = top - 1; y <= bottom; y++) {
                if (Main::tile(x, y).type() == TileID::Cloud) {
                    ReplaceWithWater(x, y);
                }
            }
        }
    }

    int _startColumn;
    int _darkCloud;
    Run _columns;
    Run _rows;
};

// The pockets search for the filling, so it has to be there first. The small clouds come after the
// walls, whose box reaches 20 rows up and could otherwise put walls into the lowest of them.
void BuildIsland(Point start, int darkCloud, int filling) {
    const Cloud cloud(start, darkCloud);
    cloud.FillWith(filling);
    cloud.AddPockets(filling);
    cloud.AddWalls(true);
    cloud.AddPuddles();
    cloud.AddSmallClouds(GenDice::Next(4) + 1, [] { return GenDice::OneIn(2); });
}

} // namespace

void CloudIsland(int x, int y) {
    BuildIsland({x, y}, TileID::RainCloud, TileID::Dirt);
}

void DesertCloudIsland(int x, int y) {
    BuildIsland({x, y}, TileID::RainCloud, TileID::Sand);
}

void SnowCloudIsland(int x, int y) {
    BuildIsland({x, y}, TileID::SnowCloud, TileID::SnowBlock);
}

void CloudLake(int x, int y) {
    const Cloud cloud({x, y}, TileID::RainCloud);
    cloud.HollowLake();
    cloud.AddWalls(false);
    cloud.AddPuddles();
    // Three in four of the small clouds are dark here, against half of them over an island.
    cloud.AddSmallClouds(GenDice::Next(1, 4) + 1, [] { return !GenDice::OneIn(4); });
}

void FloatingIsland(int x, int y) {
    Body body({x, y}, {80, 119}, {20, 24});
    body.stretch = 2;
    while (body.BeginTurn()) {
        body.Sweep([](int i, int j, double depth) {
            if (depth > 0) {
                const int type = Main::tile(i, j).type();
                // Fills the cell with the type it already carries, except that mud becomes dirt.
                Cells::Put(i, j, type == TileID::Mud ? TileID::Dirt : type);
            }
        });
        const double wallRadius = body.RollRadius();
        Cells::ForBrush(body.position, body.strength * 0.4, [&](int i, int j) {
            // The ragged top edge lies at most two rows below the brush's middle, so a wall that
            // starts under that doesn't stick out above the ground.
            if (j > body.position.Y + 2 && body.Covers(i, j, wallRadius)) {
                Main::tile(i, j).wall(WallID::DirtUnsafe);
            }
        });
        body.position += body.velocity;
        const double sinking = body.velocity.Y + GenDice::Jitter(0.05);
        // Sideways the brush settles at one column a turn in its first direction. Its vertical
        // speed wanders by up to 0.05, and goes back to a rise of 0.2 when it leaves that range on
        // either side.
        body.velocity = {Clamp(body.velocity.X, -1.0, 1.0), Abs(sinking) > 0.2 ? -0.2 : sinking};
    }
}

} // namespace sod::WorldGen
