// The wandering brushes that lay and dig most of the terrain.
#pragma once

namespace sod::WorldGen {

/// A blob that drifts from a cell and fills or digs what it covers, shrinking as it goes. Write it with braces, so
/// that draws among its arguments come in order: `Runner{x, y, GenDice::Next(5, 8), 20, TileID::Dirt}.Adding().Run()`.
struct Runner {
    // What a runner does in place of laying a tile. Neither touches sand.
    static constexpr int kDig = -1;
    static constexpr int kDigAndFlood = -2;

    Runner(int x, int y, Number auto size, int stepCount, int tileType)
        : start(x, y), strength(ToDouble(size)), steps(stepCount), type(tileType) {}

    /// Fills empty cells too, where a plain runner only changes their type.
    Runner& Adding() {
        addTile = true;
        return *this;
    }
    /// Without a heading it sets off at random.
    Runner& Heading(Vector2D velocity) {
        speed = velocity;
        return *this;
    }
    /// Keeps its vertical speed.
    Runner& Steady() {
        noYChange = true;
        return *this;
    }
    /// Leaves the tiles that are there.
    Runner& Yielding() {
        overRide = false;
        return *this;
    }
    Runner& Sparing(int tileType) {
        ignoreTileType = tileType;
        return *this;
    }
    void Run() const;

    Point start;
    double strength;
    int steps;
    int type;
    bool addTile = false;
    Vector2D speed;
    bool noYChange = false;
    bool overRide = true;
    int ignoreTileType = -1;
};

/// Turns natural blocks into an ore and tells the other players.
void OreRunner(int i, int j, double strength, int steps, int type);
/// Opens a hole in the walls below the surface.
void MudWallRunner(int i, int j);
/// Streaks dirt walls with rock.
void DirtyRockRunner(int i, int j);

} // namespace sod::WorldGen
