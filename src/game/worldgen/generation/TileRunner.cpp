/*
 * Carves and lays terrain by moving a ragged blob through the world while its steps run out.
 * Runner::Run hands a copy of its settings to a Walk, whose steps sweep the cells under the blob,
 * move it on and then bend its course. A swept cell is filled when the runner's type is zero or
 * more and dug out when it is negative. The simpler runners for ore and walls share ForDiamond.
 * Tests and random draws are interleaved throughout, so changing their order changes the world
 * that a seed gives.
 */
#include "game/worldgen/generation/TileRunner.h"

#include "base/random/UnifiedRandom.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/Walls.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"

namespace sod::WorldGen {

namespace {

/// A runner wider than one of these makes one more stride a step.
constexpr double kStrideSizes[] = {50, 100, 150, 200, 250, 300, 400, 500, 600, 700, 800, 900};

/// The ragged edge of a blob, at about `reach` from its centre.
class Edge {
public:
    // Holds no reaches yet. Walk::Run assigns both edges once the strength is settled.
    Edge() = default;
    Edge(double reach, double raggedness) {
        for (int jitter = -kMostJitter; jitter <= kMostJitter; jitter++) {
            // A reach of 10 with a raggedness of 0.015 gives 21 values from 8.5 to 11.5. They are
            // worked out once, so that a cell needs just one draw and one comparison.
            _reaches[kMostJitter + jitter] = reach * (1 + jitter * raggedness);
        }
    }

    /// Every cell takes a sample, even one that is far from the edge.
    bool Encloses(double distance, UnifiedRandom& random) const {
        return distance < _reaches[random.Next(std::ssize(_reaches))];
    }

private:
    static constexpr int kMostJitter = 10;

    double _reaches[2 * kMostJitter + 1];
};

/// One runner on its way.
class Walk {
public:
    // The runner is copied, so that the changes made by Perturb do not reach the caller's
    // settings.
    explicit Walk(const Runner& runner) : _runner(runner), _position(runner.start.X, runner.start.Y) {}

    void Run() {
        // Must come first, since the edges and the number of steps below depend on what it
        // changes.
        Perturb();
        // Rolled even when the runner brings its own speed, so that both cases use the same number
        // of draws.
        const Vector2D drift{GenDice::Jitter(0.1), GenDice::Jitter(0.1)};
        _velocity = _runner.speed == Vector2D::Zero ? drift : _runner.speed;
        _lava = getGoodWorldGen && GenDice::OneIn(4);
        _edge = Edge(_runner.strength * 0.5, 0.015);
        // With a strength of 20 the blocks reach about 10 from the centre and the walls about 6,
        // or 9 for mud walls, so the walls stay within the blocks.
        _wallEdge = Edge(_runner.strength * (GenVars::mudWall ? 0.45 : 0.3), 0.01);
        double size = _runner.strength;
        // A runner left without steps or strength does not enter the loop, so the division by the
        // steps below is never by zero.
        for (_remaining = _runner.steps; _remaining > 0 && size > 0;) {
            if (drunkWorldGen && GenDice::OneIn(30)) {
                // Shifts the blob by up to 5 tiles each way without changing its course.
                _position += Vector2D{GenDice::Next(-100, 101) * 0.05, GenDice::Next(-100, 101) * 0.05};
            }
            if (_position.Y < 0 && IsMud()) {
                // The size becomes 0, so this last sweep covers no cells and the loop ends after
                // it.
                _remaining = 0;
            }
            // Only the swept box shrinks, while the edge keeps its full reach. With strength 20
            // and 10 steps, the first box reaches 10 each way and shows the whole diamond. With 5
            // steps left it reaches 5 and cuts the diamond down to a square.
            size = _runner.strength * _remaining / _runner.steps;
            Sweep(size * 0.5);
            Advance(size);
            Steer(size);
        }
    }

private:
    bool IsMud() const { return _runner.type == TileID::Mud; }

    /// The special worlds make every blob a little larger or smaller.
    void Perturb() {
        if (GenVars::mudWall) {
            return;
        }
        if (drunkWorldGen) {
            // Strength and steps are scaled by separate rolls, each by a factor from 0.2 to 1.8.
            _runner.strength *= 1 + GenDice::Next(-80, 81) * 0.01;
            _runner.steps = ToInt(_runner.steps * (1 + GenDice::Next(-80, 81) * 0.01));
        } else if (remixWorldGen) {
            _runner.strength *= 1 + GenDice::Next(-50, 51) * 0.01;
        } else if (getGoodWorldGen && _runner.type != TileID::Ash) {
            // The factor runs from -0.2 to 2.2. When it leaves no strength above zero, the loop in
            // Run does not start and the runner changes nothing.
            _runner.strength *= 1 + GenDice::Next(-80, 81) * 0.015;
            _runner.steps += GenDice::Next(3);
        }
    }

    void Sweep(double half) {
        // Right and bottom are exclusive, as the loops below stop before them.
        const int right = Min(Main::maxTilesX - 1, ToInt(_position.X + half));
        const int bottom = Min(Main::maxTilesY - 1, ToInt(_position.Y + half));
        const int top =
            Max(drunkWorldGen && _runner.type == TileID::Ash ? Main::maxTilesY - 300 : 1, ToInt(_position.Y - half));
        const int left = Max(1, ToInt(_position.X - half));
        // Those of the underworld fall out of the world long before they end.
        if (top >= bottom && !_lava) {
            return;
        }
        // Each column is on a page of its own, and the processor fetches them all at once if it is told in time.
        for (int x = left; x < right; x++) {
            __builtin_prefetch(TileData::TileLookup + TileData::IndexOf(x, top));
            __builtin_prefetch(TileData::TileLookup + TileData::IndexOf(x, bottom - 1));
        }
        for (int x = left; x < right; x++) {
            if (x < beachDistance + 50 || x >= Main::maxTilesX - 50 - beachDistance) {
                // Stays off for the rest of the walk, even if the runner turns inland again.
                _lava = false;
            }
            SweepColumn(x, top, bottom);
        }
    }

    void SweepColumn(int x, int top, int bottom) {
        // To choose many cells before changing any spares the processor most of its wrong guesses.
        constexpr int kMostAtOnce = 64;
        // Choosing ahead is sound only if a change draws no samples, since otherwise the draws
        // would come in another order. A column of 100 cells is then handled as 64 and 36, while
        // types that draw as they lay go cell by cell.
        const int atOnce = DrawsAsItLays() ? 1 : kMostAtOnce;
        int chosen[kMostAtOnce];
        for (int first = top; first < bottom; first += atOnce) {
            int count = 0;
            for (int y = first; y < Min(first + atOnce, bottom); y++) {
                // An ignored cell is passed over before its sample, so it uses no draw.
                if (_runner.ignoreTileType >= 0 && Cells::Holds(x, y, _runner.ignoreTileType)) {
                    continue;
                }
                // Every candidate is written, but the count moves on only for an enclosed one, so
                // the next candidate overwrites a rejected one. This avoids a branch on a random
                // outcome.
                chosen[count] = y;
                count += ToInt(_edge.Encloses(Cells::Taxicab(x, y, _position), _random));
            }
            for (const int y : std::span(chosen).first(count)) {
                Change(x, y);
            }
        }
    }

    /// Whether a change to one cell may take samples before the next cell's turn.
    bool DrawsAsItLays() const {
        return GenVars::mudWall || IsAnyOf(_runner.type, {TileID::Mud, TileID::Marble, TileID::Granite});
    }

    // The mud wall goes in before the block changes, and it does so whether the runner lays or
    // digs.
    void Change(int x, int y) {
        if (GenVars::mudWall) {
            LayMudWall(x, y);
        }
        if (_runner.type >= 0) {
            Lay(x, y);
        } else {
            Dig(x, y);
        }
    }

    void LayMudWall(int x, int y) {
        // The tests run from left to right and stop at the first that holds, so the two draws
        // happen only for cells that get that far.
        if (y <= Main::worldSurface || Main::tile(x, y - 1).wall() == WallID::DirtUnsafe ||
            y >= Main::maxTilesY - 210 - _random.Next(3) ||
            !_wallEdge.Encloses(Cells::Taxicab(x, y, _position), _random)) {
            return;
        }
        // With the lava line at 800, the deep zone begins somewhere from row 748 to 751, depending
        // on the roll, so the border between the two walls is uneven.
        const bool deep = y > GenVars::lavaLine - 50 - _random.Next(0, 4);
        const int other = deep ? WallID::JungleUnsafe : WallID::MudUnsafe;
        // A wall is not placed beside one of the other kind, which leaves a gap where the two
        // zones meet.
        if (Main::tile(x, y - 1).wall() != other && Main::tile(x, y + 1).wall() != other &&
            Main::tile(x - 1, y).wall() != other && Main::tile(x + 1, y).wall() != other) {
            PlaceWall(x, y, deep ? WallID::MudUnsafe : WallID::JungleUnsafe, true);
        }
    }

    // Judges by the type a cell holds, even when the cell is empty. A type flagged in tileStone
    // may replace nothing but stone, and some old types have rules of their own below.
    bool MayReplace(int x, int y, int old) {
        const int type = _runner.type;
        const bool isProtected =
            (Main::tileStone[type] && old != TileID::Stone) || !TileID::Sets::CanBeClearedDuringGeneration[old];
        switch (old) {
        case TileID::Stone:
            // Mud spares stone above a line that wavers by 50 rows around the surface. The draw
            // comes before the protection test, so mud uses it for stone either way.
            return !(IsMud() && y < Main::worldSurface + _random.Next(-50, 50)) && !isProtected;
        case TileID::GoldBrick:
        case TileID::SnowBlock:
        case TileID::Cloud:
        case TileID::MushroomBlock:
        case TileID::RainCloud:
        case TileID::SnowCloud:
            return false;
        case TileID::Sand:
            if (isProtected || type == TileID::ClayBlock) {
                return false;
            }
            // Mud replaces sand at any depth outside the underground desert. Other types do so
            // only from the surface line down.
            return IsMud() ? !GenVars::UndergroundDesertLocation.Contains(x, y) : y >= Main::worldSurface;
        case TileID::Marble:
        case TileID::Granite:
            return !isProtected && !IsMud();
        case TileID::Sandstone:
        case TileID::HardenedSand:
            // Desert rock gives way to ore alone, whatever the general protection says.
            return TileID::Sets::Ore[type];
        default:
            return !isProtected;
        }
    }

    void Lay(int x, int y) {
        const Tile tile = Main::tile(x, y);
        const int type = _runner.type;
        if (IsAnyOf(type, {TileID::Marble, TileID::Granite}) &&
            _wallEdge.Encloses(Cells::Taxicab(x, y, _position), _random)) {
            PlaceWall(x, y, type == TileID::Marble ? WallID::MarbleUnsafe : WallID::GraniteUnsafe, true);
        }
        // Without overRide only empty cells change type, and they stay empty unless addTile is
        // set.
        if (tile.type() != type && (_runner.overRide || !tile.active()) && MayReplace(x, y, tile.type())) {
            tile.type(type);
        }
        if (_runner.addTile) {
            // Also fills a cell whose change of type was refused, which then comes back as a block
            // of its old type.
            tile.active(true);
        }
        if (_runner.noYChange && !IsMud() && y < Main::worldSurface) {
            tile.wall(WallID::DirtUnsafe);
        }
        // A cell that becomes a block must hold no liquid. Mud also dries the open cells it passes
        // below the water line.
        if (_runner.addTile || (IsMud() && y > GenVars::waterLine && tile.liquid() > 0)) {
            tile.liquid(0);
            tile.lava(false);
        }
    }

    void Dig(int x, int y) const {
        const Tile tile = Main::tile(x, y);
        // Sand is left in place, and an empty cell that still holds the sand type is passed over
        // as well.
        if (tile.type() == TileID::Sand) {
            return;
        }
        // Only a block dug out now is flooded, so caves that were already open keep their state.
        // With the water line at 600 and the lava line at 800, row 500 is flooded, row 700 is dug
        // dry, and row 900 gets lava unless the remix rules below prevent it.
        if (_runner.type == Runner::kDigAndFlood && tile.active() &&
            (y < GenVars::waterLine || y > GenVars::lavaLine)) {
            const bool molten =
                y > GenVars::lavaLine &&
                (!remixWorldGen || ((y < Main::rockLayer - 80 || y > Main::maxTilesY - 350) && !oceanDepths(x, y)));
            tile.liquid(255);
            tile.lava(_lava || molten);
        }
        tile.active(false);
    }

    void Advance(double size) {
        _position += _velocity;
        _remaining--;
        if (drunkWorldGen && GenDice::OneIn(3)) {
            return;
        }
        // A size of 120 passes the thresholds 50 and 100, so the blob moves three times and spends
        // three steps. The course bends between the strides. Wide blobs overlap so much that fewer
        // sweeps still join up.
        for (const double threshold : kStrideSizes) {
            if (size <= threshold) {
                break;
            }
            _position += _velocity;
            // This may take the count below zero, which the loop in Run treats as finished.
            _remaining--;
            _velocity.Y += GenDice::Jitter(0.05);
            _velocity.X += GenDice::Jitter(0.05);
        }
    }

    void Steer(double size) {
        _velocity.X += GenDice::Jitter(0.05);
        if (drunkWorldGen) {
            _velocity.X += GenDice::Jitter(0.25);
        }
        _velocity.X = Clamp(_velocity.X, -1, 1);
        // A runner with a fixed vertical course gets no vertical jitter here. Its vertical speed
        // may exceed 1 until the blob has shrunk below a size of 3, and for mud it is not limited
        // here at all.
        if (_runner.noYChange) {
            if (!IsMud() && size < 3) {
                _velocity.Y = Clamp(_velocity.Y, -1, 1);
            }
            return;
        }
        _velocity.Y = Clamp(_velocity.Y + GenDice::Jitter(0.05), -1, 1);
        if (!IsMud()) {
            return;
        }
        // Mud keeps to the caverns.
        _velocity.Y = Clamp(_velocity.Y, -0.5, 0.5);
        // These two come after the clamp to 0.5, so that mud outside its band is driven back at
        // the full speed of 1.
        if (_position.Y < Main::rockLayer + 100) {
            _velocity.Y = 1;
        }
        if (_position.Y > Main::maxTilesY - 300) {
            _velocity.Y = -1;
        }
    }

    UnifiedRandom& _random = genRand();
    Runner _runner;
    Edge _edge;
    Edge _wallEdge;
    Vector2D _position;
    Vector2D _velocity;
    double _remaining = 0;
    bool _lava = false;
};

/// Visits the ragged diamond of the full strength, within a box that has shrunk to `share` of it.
void ForDiamond(Vector2D position, double strength, double share, auto visit) {
    Cells::ForBrush(position, share * strength * 0.5, [&](int x, int y) {
        if (Cells::Taxicab(x, y, position) < strength * 0.5 * (1 + GenDice::Jitter(0.015))) {
            visit(x, y);
        }
    });
}

void WallRunner(Vector2D position, int strength, int steps, auto visit) {
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Jitter(0.1)};
    // Counted as a double because the share is remaining / steps: between integers it would drop
    // to 0 after the first step.
    for (double remaining = steps; remaining > 0; remaining--) {
        ForDiamond(position, strength, remaining / steps, visit);
        position += velocity;
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), -1, 1);
        velocity.Y = Clamp(velocity.Y + GenDice::Jitter(0.05), -1, 1);
    }
}

// Moss of any kind may turn to ore, crispy honey only in a remix world, and hive blocks only where
// no hive wall stands behind them, so that whole hives are spared.
bool CanBecomeOre(Tile tile) {
    const int type = tile.type();
    return IsAnyOf(type, {TileID::Dirt,
                          TileID::Stone,
                          TileID::CorruptGrass,
                          TileID::Ebonstone,
                          TileID::ClayBlock,
                          TileID::Sand,
                          TileID::Ash,
                          TileID::Mud,
                          TileID::JungleGrass,
                          TileID::MushroomGrass,
                          TileID::HallowedGrass,
                          TileID::Ebonsand,
                          TileID::Pearlsand,
                          TileID::Pearlstone,
                          TileID::SnowBlock,
                          TileID::IceBlock,
                          TileID::CorruptIce,
                          TileID::HallowedIce,
                          TileID::CrimsonGrass,
                          TileID::FleshIce,
                          TileID::Crimstone,
                          TileID::Crimsand,
                          TileID::Sandstone,
                          TileID::HardenedSand,
                          TileID::CorruptHardenedSand,
                          TileID::CrimsonHardenedSand,
                          TileID::CorruptSandstone,
                          TileID::CrimsonSandstone,
                          TileID::HallowHardenedSand,
                          TileID::HallowSandstone}) ||
           Main::tileMoss[type] || (type == TileID::CrispyHoneyBlock && Main::remixWorld) ||
           (type == TileID::Hive && tile.wall() != WallID::Hive);
}

} // namespace

void Runner::Run() const {
    // The walk works on its own copy, so the same runner can be run again with its settings
    // intact.
    Walk(*this).Run();
}

// Changes only blocks that are there and never fills open space, so a vein follows the shape of
// the rock. Each changed cell is framed at once and sent out when this is the network host, which
// also makes the runner usable in a running world.
void OreRunner(int i, int j, double strength, int steps, int type) {
    Vector2D velocity{GenDice::Jitter(0.1), GenDice::Jitter(0.1)};
    Vector2D position(i, j);
    for (double remaining = steps; remaining > 0 && strength > 0; remaining--) {
        if (position.Y < 0 && type == TileID::Mud) {
            // Leaves a share of 0 for this pass, after which the loop ends.
            remaining = 0;
        }
        ForDiamond(position, strength, remaining / steps, [&](int x, int y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.active() || !CanBecomeOre(tile)) {
                return;
            }
            tile.type(type);
            tile.ClearBlockPaintAndCoating();
            SquareTileFrame(x, y, true);
            if (Main::NetHost()) {
                NetMessage::SendTileSquare(-1, x, y);
            }
        });
        position += velocity;
        // Only the sideways speed changes. The small vertical drift rolled at the start lasts for
        // the whole run.
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), -1, 1);
    }
}

void MudWallRunner(int i, int j) {
    // Rolled in a statement of its own, because C++ does not fix the order in which arguments are
    // evaluated and the steps are rolled inside the call.
    const int strength = GenDice::Next(8, 21);
    WallRunner({i, j}, strength, GenDice::Next(8, 33), [](int x, int y) {
        // Clears walls of any kind, but leaves those at or above the surface line.
        if (y > Main::worldSurface) {
            Main::tile(x, y).wall(WallID::None);
        }
    });
}

void DirtyRockRunner(int i, int j) {
    const int strength = GenDice::Next(2, 6);
    WallRunner({i, j}, strength, GenDice::Next(5, 50), [](int x, int y) {
        // Other walls stay as they are, so the patch shows only where dirt walls stood.
        if (Main::tile(x, y).wall() == WallID::DirtUnsafe) {
            Main::tile(x, y).wall(WallID::Cave6Unsafe);
        }
    });
}

} // namespace sod::WorldGen
