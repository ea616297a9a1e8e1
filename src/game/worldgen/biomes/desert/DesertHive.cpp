// The pockets under the desert. Each tile becomes hollow, sandstone or sand by how near it is to the clusters.
#include "base/random/FastRandom.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "engine/Parts.h"
#include "game/entities/WorldFileData.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/biomes/desert/ClusterGroup.h"
#include "game/worldgen/biomes/desert/DesertDescription.h"
#include "game/worldgen/generation/Scans.h"

namespace sod::DesertHive {
namespace {

// The shaping pass and the decorating pass both cover the hive grown by this much, so they visit
// the same tiles.
constexpr int kMargin = 20;
constexpr int kCores = 4;
// Pulls are worked out one strip at a time, so only one strip of them is held at once. An area 100
// columns wide takes strips of 64 and 36.
constexpr int kColumnsAtOnce = 64;
/// How far a cluster is felt, in cells of the grid from its first point.
constexpr double kClusterReach = 10;

/// The pull of the two strongest clusters on a tile.
struct Pull {
    double best = 0;
    double second = 0;
    int bestIndex = -1;

    // A tie goes to the second place, so the earlier cluster keeps the tile. Strengths of 1, 3 and
    // 2 leave best at 3 and second at 2.
    void Add(double strength, int index) {
        if (strength > best) {
            second = best;
            best = strength;
            bestIndex = index;
        } else {
            second = Max(second, strength);
        }
    }
};

enum class PostPlacementEffect { None, Smooth };

/// The inverted world keeps its own walls in the caverns.
bool IsInRemixDepths(int y) {
    // The roll makes the border ragged, so two calls for the same row close to it may disagree.
    // Outside the inverted world nothing is rolled.
    return WorldGen::remixWorldGen && Main::rockLayer + GenDice::Between(-1, 1) < y;
}

/// The tile's place in the hive, from 0 to 1 on both axes.
Vector2D ShareOfHive(const DesertDescription& description, int x, int y) {
    const Rectangle hive = description.Hive;
    // Half a block is taken off first. With a hive 400 wide and blocks 4 wide, the tile 100
    // columns in gets (100 - 2) / 400 = 0.245. Tiles in the margin can fall below 0 or above 1.
    return (Vector2D(x - hive.X, y - hive.Y) - description.BlockScale / 2) / Vector2D(hive.Width, hive.Height);
}

/// The pulls on one column of the area. Each cluster visits only the rows that it can reach.
List<Pull> PullsOnColumn(const DesertDescription& description, const ClusterGroup& group, Rectangle area, int x) {
    const double gridX = ShareOfHive(description, x, 0).X * group.Width;
    List<double> gridRows;
    for (int y = area.Y; y < area.Bottom(); y++) {
        gridRows.Add(ShareOfHive(description, x, y).Y * group.Height);
    }

    List<Pull> pulls(area.Height);
    for (int index = 0; index < group.Clusters.Count(); index++) {
        const ClusterGroup::Cluster& cluster = group.Clusters[index];
        const Vector2D first = cluster.First();
        if (Abs(first.X - gridX) > kClusterReach) {
            continue;
        }
        // The rows rise with y, which the binary search needs. It jumps to the first row within
        // reach, and the loop stops at the first one past it.
        int row = ToInt(std::ranges::lower_bound(gridRows, first.Y - kClusterReach) - gridRows.begin());
        for (; row < area.Height && gridRows[row] <= first.Y + kClusterReach; row++) {
            const Vector2D place(gridX, gridRows[row]);
            double strength = 0;
            for (const Vector2D point : cluster) {
                // Near points count far more than distant ones: distances of 1 and 2 add 1 + 0.25.
                // Reach is judged by the first point alone, but then all the cluster's points
                // count.
                strength += 1 / Vector2D::DistanceSquared(point, place);
            }
            pulls[row].Add(strength, index);
        }
    }
    return pulls;
}

/// The pulls on an area, column by column.
List<List<Pull>> PullsOn(const DesertDescription& description, const ClusterGroup& group, Rectangle area) {
    List<List<Pull>> columns(area.Width);
    // Part 1 takes columns 1, 5, 9 and so on. Each part writes only its own slots of a list that
    // already has its full size, and nothing random is drawn, so no lock is needed and the timing
    // can't change the result.
    engine::OnSeveralCores(kCores, [&](std::size_t part) {
        for (int column = ToInt(part); column < area.Width; column += kCores) {
            columns[column] = PullsOnColumn(description, group, area, area.X + column);
        }
    });
    return columns;
}

PostPlacementEffect FillIf(bool wanted, Tile tile, int type) {
    if (!wanted) {
        return PostPlacementEffect::None;
    }
    tile.ResetToType(type);
    return PostPlacementEffect::Smooth;
}

void HollowOut(Tile tile, int y, int cluster) {
    tile.ClearEverything();
    if (!IsInRemixDepths(y)) {
        tile.wall(WallID::Sandstone);
        // Clusters 2, 17, 32 and so on are filled with fossil instead of being left hollow.
        if (cluster % 15 == 2) {
            tile.ResetToType(TileID::DesertFossil);
        }
    }
}

/// No water survives near a pocket.
void Parch(Tile tile, int y) {
    if (!IsInRemixDepths(y)) {
        tile.wall(WallID::Sandstone);
    }
    // Above the surface line the liquid is emptied. Below it the liquid keeps its amount but
    // becomes lava, except in the inverted world, where it is left as it is.
    if (y < Main::worldSurface) {
        tile.liquid(0);
    } else if (!WorldGen::remixWorldGen) {
        tile.lava(true);
    }
}

PostPlacementEffect ShapeTile(const DesertDescription& description, int x, int y, Pull pull, FastRandom& random) {
    const Tile tile = Main::tile(x, y);
    // Drawn before any exit, so this draw happens once for each tile, whatever the tile turns
    // into. One rim tile in three is hardened.
    const int rimType = random.Next(3) == 0 ? TileID::HardenedSand : TileID::Sand;
    // An ellipse around the centre of the hive. A share of (0.75, 0.5) becomes (0.5, 0), which is
    // inside; a corner becomes (1, 1), with a length of about 1.41, which is outside.
    const bool isDeepInside = (ShareOfHive(description, x, y) * 2 - Vector2D(1)).Length() < 0.8;
    const double total = pull.best + pull.second;
    if (total <= 0.25 && !isDeepInside) {
        return PostPlacementEffect::None;
    }
    // Called before the dither below, so it also hears of tiles that the dither then leaves alone.
    WorldGen::UpdateDesertHiveBounds(x, y);

    if (total > 3.5) {
        HollowOut(tile, y, pull.bestIndex);
        return PostPlacementEffect::Smooth;
    }
    if (total > 1.8) {
        Parch(tile, y);
        // Outside the ellipse only tiles that are already there are replaced, so open air stays
        // open. Inside it gaps are filled too.
        return FillIf(isDeepInside || tile.active(), tile, TileID::Sandstone);
    }
    if (total > 0.7 || isDeepInside) {
        if (!IsInRemixDepths(y)) {
            tile.wall(WallID::HardenedSand);
            tile.liquid(0);
        }
        return FillIf(isDeepInside || tile.active(), tile, rimType);
    }
    FastRandom dither = random.WithModifier(x - description.Hive.X, y - description.Hive.Y);
    // The chance climbs from 0 at a total of 0.25, through a half at 0.475, to 1 at 0.7, where the
    // solid rim above takes over. The edge therefore thins out without a seam.
    if (dither.NextDouble() >= (total - 0.25) / 0.45) {
        return PostPlacementEffect::None;
    }
    Parch(tile, y);
    return FillIf(tile.active(), tile, rimType);
}

void PlaceClusters(const DesertDescription& description, const ClusterGroup& group) {
    const Rectangle area = Survey::Grown(description.Hive, kMargin);
    // Seeded from the world, so the rim and the dither take nothing from the shared dice.
    FastRandom random = FastRandom(Deref(Main::ActiveWorldFileData).Seed).WithModifier(0xDEAD);
    List<List<Pull>> pulls;
    List<Point> toSmooth;
    for (int x = area.X; x < area.Right(); x++) {
        const int column = (x - area.X) % kColumnsAtOnce;
        if (column == 0) {
            pulls = PullsOn(description, group, {x, area.Y, Min(kColumnsAtOnce, area.Right() - x), area.Height});
        }
        for (int y = area.Y; y < area.Bottom(); y++) {
            if (!WorldGen::InWorld(x, y, 1)) {
                continue;
            }
            // Shaping can empty a tile. The inverted world gets the old amount of liquid back
            // afterwards.
            const int liquid = Main::tile(x, y).liquid();
            if (ShapeTile(description, x, y, pulls[column][y - area.Y], random) == PostPlacementEffect::Smooth) {
                toSmooth.Add({x, y});
            }
            if (WorldGen::remixWorldGen) {
                Main::tile(x, y).liquid(liquid);
            }
        }
    }
    // Slopes depend on neighbouring tiles, so smoothing waits until every column has been shaped.
    for (const Point cell : toSmooth) {
        Tile::SmoothSlope(cell.X, cell.Y, false);
    }
}

// Sand stays loose only when both tiles beneath it are solid; otherwise it could fall once the
// world is running.
void HardenLooseSand(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (WorldGen::InWorld(x, y, 1) && tile.type() == TileID::Sand &&
        !(WorldGen::SolidTile(x, y + 1) && WorldGen::SolidTile(x, y + 2))) {
        tile.type(TileID::HardenedSand);
    }
}

void DecorateSandstone(int x, int y) {
    if (!WorldGen::InWorld(x, y, 1) || !Cells::Holds(x, y, TileID::Sandstone) || IsInRemixDepths(y)) {
        return;
    }
    // Three free tiles are wanted on a side: the search gives back its limit when it meets no
    // ground before it.
    const bool openAbove = Cells::Ground(x, y - 3, y) == y;
    const bool openBelow = Cells::Ground(x, y + 1, y + 4) == y + 4;
    const auto place = [x](int row, int type, int style) { WorldGen::PlaceTile(x, row, type, true, true, -1, style); };
    // Each roll is made only if the ones before it failed. With room above, a larva has a chance
    // of 5%, and a cactus 19/20 of 20%, which is 19%.
    if (openAbove && GenDice::OneIn(20)) {
        place(y - 1, TileID::AntlionLarva, GenDice::Next(4));
    } else if (openAbove && GenDice::OneIn(5)) {
        // Exactly one side must be open. The piece then stands on the tile or hangs from it.
        place(y - 1, TileID::RollingCactus, 0);
    } else if (openAbove != openBelow && GenDice::OneIn(5)) {
        place(openAbove ? y - 1 : y + 1, TileID::Stalactite, 0);
    } else if (openAbove && GenDice::OneIn(5)) {
        place(y - 1, TileID::LargePiles2, 29 + GenDice::Next(6));
    }
}

void AddTileVariance(const DesertDescription& description) {
    const Rectangle area = Survey::Grown(description.Hive, kMargin);
    Cells::ForArea(area, HardenLooseSand);
    Cells::ForArea(area, DecorateSandstone);
}

} // namespace

void Place(const DesertDescription& description) {
    // The variance pass looks at the tiles beneath and around each cell, so the clusters must be
    // finished first.
    PlaceClusters(description, ClusterGroup::Generate(description.BlockColumnCount, description.BlockRowCount));
    AddTileVariance(description);
}

} // namespace sod::DesertHive
