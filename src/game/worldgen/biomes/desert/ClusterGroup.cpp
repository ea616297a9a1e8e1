/*
 * Grows clumps of points in three stages: random cells are switched on inside an ellipse,
 * neighbouring ones are gathered into clumps, and clumps that touch are merged or erased whole.
 * Generate chains these stages and shifts each remaining cell a little off the grid. An owner in
 * the grid is an index into the clump list, so that list must keep its order until the borders are
 * settled.
 */
#include "game/worldgen/biomes/desert/ClusterGroup.h"

#include "game/state/Dice.h"
#include "game/world/tiles/Cells.h"

namespace sod::DesertHive {
namespace {

constexpr int kNoCluster = -1;

using Clump = List<Point>;

Array2D<bool> SprinkleEllipse(Rectangle grid) {
    Array2D<bool> isOn(grid.Width, grid.Height);
    const int halfWidth = grid.Width / 2;
    const Point centre(halfWidth - 1, grid.Height / 2 - 1);
    const double ratio = centre.X / ToDouble(centre.Y);
    for (int y = 0; y <= 2 * centre.Y; y++) {
        const double rise = ratio * (y - centre.Y);
        // Min keeps the row inside the grid. For a width of 80 the middle row would reach 40 from
        // column 39, one cell past the left end, and is held to 39.
        const int reach = Min(centre.X, ToInt(std::sqrt(halfWidth * halfWidth - rise * rise)));
        for (int x = centre.X - reach; x <= centre.X + reach; x++) {
            isOn(x, y) = GenDice::OneIn(2);
        }
    }
    return isOn;
}

void SearchForCluster(Rectangle grid, Array2D<bool>& isOn, Clump& clump, Point cell, int level) {
    clump.Add(cell);
    // Switching the cell off marks it as taken, so neither this search nor a later one adds it
    // again.
    isOn(cell.X, cell.Y) = false;
    if (level == 0) {
        return;
    }
    for (const Point side : Cells::kSides) {
        if (const Point next = cell + side; grid.Contains(next) && isOn(next.X, next.Y)) {
            SearchForCluster(grid, isOn, clump, next, level - 1);
        }
    }
}

List<Clump> GatherClumps(Rectangle grid) {
    Array2D<bool> isOn = SprinkleEllipse(grid);
    List<Clump> clumps;
    Cells::ForArea(grid, [&](int x, int y) {
        if (!isOn(x, y) || !GenDice::OneIn(2)) {
            return;
        }
        Clump clump;
        // Two steps from the start allow at most 13 cells.
        SearchForCluster(grid, isOn, clump, {x, y}, 2);
        if (clump.Count() > 2) {
            clumps.Add(std::move(clump));
        }
    });
    return clumps;
}

void Assign(Array2D<int>& owners, const Clump& clump, int owner) {
    for (const Point cell : clump) {
        owners(cell.X, cell.Y) = owner;
    }
}

/// Another clump at the cell is absorbed whole, or erased whole.
void AttemptClaim(Point cell, Array2D<int>& owners, const List<Clump>& clumps, int claimant) {
    const int other = owners(cell.X, cell.Y);
    if (other != kNoCluster && other != claimant) {
        Assign(owners, clumps[other], GenDice::OneIn(2) ? kNoCluster : claimant);
    }
}

List<Clump> SettleBorders(Rectangle grid, const List<Clump>& clumps) {
    Array2D<int> owners(grid.Width, grid.Height);
    owners.Fill(kNoCluster);
    for (int i = 0; i < clumps.Count(); i++) {
        Assign(owners, clumps[i], i);
    }
    for (const Clump& clump : clumps) {
        for (const Point cell : clump) {
            // Read from the grid, since an earlier clump may have absorbed or erased this one.
            const int owner = owners(cell.X, cell.Y);
            if (owner == kNoCluster) {
                break;
            }
            for (const Point side : Cells::kSides) {
                if (grid.Contains(cell + side)) {
                    AttemptClaim(cell + side, owners, clumps, owner);
                }
            }
        }
    }

    List<Clump> settled(clumps.Count());
    Cells::ForArea(grid, [&](int x, int y) {
        if (owners(x, y) != kNoCluster) {
            settled[owners(x, y)].Add({x, y});
        }
    });
    // Also drops the lists left empty by absorbed and erased clumps.
    settled.RemoveAll([](const Clump& clump) { return clump.Count() <= 3; });
    return settled;
}

} // namespace

ClusterGroup ClusterGroup::Generate(int width, int height) {
    const Rectangle grid(0, 0, width, height);
    // Moves a coordinate by up to 0.25: 4 lands between 3.75 and 4.25.
    const auto jitter = [](int coordinate) { return coordinate + (GenDice::NextDouble() - 0.5) * 0.5; };
    ClusterGroup group{width, height, {}};
    for (const Clump& clump : SettleBorders(grid, GatherClumps(grid))) {
        Cluster& cluster = group.Clusters.Emplace();
        for (const Point cell : clump) {
            cluster.Add(Vector2D{jitter(cell.X), jitter(cell.Y)});
        }
    }
    return group;
}

} // namespace sod::DesertHive
