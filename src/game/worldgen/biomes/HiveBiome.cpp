/*
 * Digs a bee hive into jungle ground and gives it honey, honey falls and room for the larva. Place
 * runs all its tests before it changes a cell, then digs chains of tunnels whose end points steer
 * the later steps: a honey fall starts from each end, and the larva's stand goes to the last one.
 * The wall HiveUnsafe carries state between the steps: later tunnels don't fill cells that have
 * it, and the search for a second stand looks for it. Larva positions go out through GenVars.
 */
#include "game/worldgen/biomes/HiveBiome.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

bool TooCloseToImportantLocations(Point origin) {
    for (int x = origin.X - 150; x < origin.X + 150; x += 10) {
        for (int y = origin.Y - 150; y < origin.Y + 150; y += 10) {
            if (x > 0 && y > 0 &&
                (Cells::Holds(x, y, TileID::LihzahrdBrick) ||
                 IsAnyOf(Main::tile(x, y).wall(),
                         {WallID::CrimstoneUnsafe, WallID::EbonstoneUnsafe, WallID::LihzahrdBrickUnsafe}))) {
                return true;
            }
        }
    }
    return false;
}

// Each scanner counts only the cells that passed the modifiers before it, so grass is part of
// jungle and jungle part of solid. With 400 solid cells, 300 must be mud or jungle grass, and at
// least 2 of those grass. Open air alone fails on the grass count.
bool IsInJungle(Point origin) {
    int solid = 0;
    int jungle = 0;
    int grass = 0;
    WorldUtils::Gen(origin, Shapes::Circle(15),
                    Actions::Chain(Modifiers::IsSolid(), Actions::Scanner(solid),
                                   Modifiers::OnlyTiles(TileID::JungleGrass, TileID::Mud), Actions::Scanner(jungle),
                                   Modifiers::OnlyTiles(TileID::JungleGrass), Actions::Scanner(grass)));
    return grass > 1 && jungle >= solid * 0.75;
}

/// The edge of the world, the temple and the open air.
bool StopsTunnel(int x, int y) {
    const auto isTemple = [=](Point side) {
        return Main::tile(x + side.X * 10, y + side.Y * 10).wall() == WallID::LihzahrdBrickUnsafe;
    };
    // InWorld comes first because its margin of 50 keeps the reads 10 cells to the side and 5
    // above within the world.
    return !WorldGen::InWorld(x, y, 50) || std::ranges::any_of(Cells::kSides, isTemple) ||
           (y < Main::worldSurface && Main::tile(x, y - 5).wall() == WallID::None);
}

void FillWithHoney(Tile tile) {
    tile.liquid(255);
    tile.honey(true);
}

// With a size of 16 and the jitter left out, cells nearer than 6.4 become hollow, those from there
// to 12 become hive block, and those nearer than 9.6 also get hive wall. The jitter is drawn anew
// for each test, which roughens the borders.
void CarveTunnelCell(int x, int y, double distance, double size) {
    const Tile tile = Main::tile(x, y);
    const auto isWithin = [=](double share) { return distance < size * share * (1 + GenDice::Jitter(0.005)); };
    if (isWithin(0.4)) {
        if (GenDice::OneIn(3) || WorldGen::drunkWorldGen) {
            tile.liquid(255);
        }
        tile.honey(true);
        tile.wall(WallID::HiveUnsafe);
        tile.active(false);
        Cells::Flatten(x, y);
    } else if (isWithin(0.75)) {
        tile.liquid(0);
        // Hive wall means that an earlier pass has shaped this cell, so it isn't filled again and
        // crossing tunnels stay open. The test must come before the wall is set below, or the
        // inner part of the shell would never get its block.
        if (tile.wall() != WallID::HiveUnsafe) {
            Cells::Put(x, y, TileID::Hive);
            Cells::Flatten(x, y);
        }
    }
    if (isWithin(0.6)) {
        tile.wall(WallID::HiveUnsafe);
        if (WorldGen::drunkWorldGen && GenDice::OneIn(2)) {
            FillWithHoney(tile);
        }
    }
}

/// Returns where the tunnel ended.
Vector2D CreateHiveTunnel(Point start) {
    double size = GenDice::Between(12, 20);
    double steps = GenDice::Between(10, 20);
    if (WorldGen::drunkWorldGen) {
        const double scale = (Cells::WidthScale() + 1) * 0.5;
        size = scale * GenDice::Between(8, 25);
        steps = scale * GenDice::Between(10, 40);
    } else if (WorldGen::remixWorldGen) {
        size += GenDice::Next(3);
    }

    Vector2D position(start.X, start.Y);
    // Braces evaluate the two draws from left to right; parentheses would leave their order, and
    // so the hive that a seed gives, to the compiler.
    Vector2D velocity{GenDice::Jitter(0.2), GenDice::Jitter(0.2)};
    while (steps > 0) {
        const double radius = size * (1 + GenDice::Next(-20, 20) * 0.01);
        // Each pass takes off two, so 10 to 20 steps make 5 to 10 passes. Within 250 rows of the
        // bottom this pass is the last.
        steps = position.Y > Main::maxTilesY - 250 ? 0 : steps - 2;
        Cells::ForBrush(position, radius, [&](int x, int y) {
            if (!WorldGen::InWorld(x, y, 1)) {
                return;
            }
            // Ends the tunnel after this pass; the rest of the brush is still carved, which
            // finishes the shell around the end.
            if (StopsTunnel(x, y)) {
                steps = 0;
            }
            CarveTunnelCell(x, y, Cells::Distance(x, y, position), size);
        });
        position += velocity;
        velocity += Vector2D{GenDice::Jitter(0.05), GenDice::Jitter(0.05)};
    }
    return position;
}

/// Digs bursts of tunnels, each from where the last ended, and returns those ends.
List<Vector2D> DigChambers(Point origin) {
    // There are at least two bursts, so the list of ends is never empty and Place may take its
    // last element.
    int bursts = GenDice::Next(2, 5);
    if (WorldGen::drunkWorldGen) {
        bursts += GenDice::Next(7, 10);
    } else if (WorldGen::remixWorldGen) {
        bursts += GenDice::Next(2, 5);
    }

    List<Vector2D> ends;
    Vector2D position(origin.X, origin.Y);
    for (int burst = 0; burst < bursts; burst++) {
        const Point start = position.ToPoint();
        for (int tunnels = GenDice::Next(2, 5); tunnels > 0; tunnels--) {
            // The tunnels of a burst fan out from one start; only the end of the last one is kept,
            // and the next burst starts there.
            position = CreateHiveTunnel(start);
        }
        ends.Add(position);
    }
    return ends;
}

void FrameOutAllHiveContents(Rectangle area) {
    Cells::ForArea(area, [](int x, int y) {
        if (!WorldGen::InWorld(x, y, 10)) {
            return;
        }
        if (Cells::Holds(x, y, TileID::Hive)) {
            WorldGen::SquareTileFrame(x, y);
        }
        if (Main::tile(x, y).wall() == WallID::HiveUnsafe) {
            WorldGen::SquareWallFrame(x, y);
        }
    });
}

bool BadSpotForHoneyFall(int x, int y) {
    return Cells::Any(x, y, x + 1, y + 1, [](int i, int j) { return !Main::tile(i, j).active(); });
}

// Checks the 4 by 4 cells that CreateBlockedHoneyCube will overwrite. Empty cells and hive pass,
// other blocks and columns near the world's sides don't.
bool SpotActuallyNotInHive(int x, int y) {
    return Cells::Any(x - 1, y - 1, x + 2, y + 2, [](int i, int j) {
        const Tile tile = Main::tile(i, j);
        return i < 10 || i > Main::maxTilesX - 10 || (tile.active() && tile.type() != TileID::Hive);
    });
}

void CreateBlockedHoneyCube(int x, int y) {
    Cells::ForEach(x - 1, y - 1, x + 2, y + 2, [=](int i, int j) {
        if (Rectangle(x, y, 2, 2).Contains(i, j)) {
            Main::tile(i, j).active(false);
            FillWithHoney(Main::tile(i, j));
        } else {
            Cells::Put(i, j, TileID::Hive);
        }
    });
}

/// Half blocks from the honey back to the chamber, over which it is drawn as falling.
void CreateDentForHoneyFall(int x, int y, int dir) {
    for (int i = 0; x > 10 && x < Main::maxTilesX - 10 && (i < 4 || WorldGen::SolidTile(x, y + 1)); i++) {
        x -= dir;
        if (WorldGen::SolidTile(x, y + 1)) {
            WorldGen::PoundTile(x, y + 1);
            if (!Main::tile(x, y + 2).active()) {
                Cells::Put(x, y + 2, TileID::Hive);
            }
        }
    }
}

void CreateHoneyFall(Point chamber) {
    const int dir = GenDice::OneIn(2) ? -1 : 1;
    auto [x, y] = chamber;
    while (WorldGen::InWorld(x, y, 10) && BadSpotForHoneyFall(x, y)) {
        x += dir;
        if (Abs(x - chamber.X) > 50) {
            return;
        }
    }
    // One column deeper, so that the near side of the cube's ring takes the place of the first
    // filled column in the chamber's wall.
    x += dir;
    if (!SpotActuallyNotInHive(x, y)) {
        CreateBlockedHoneyCube(x, y);
        CreateDentForHoneyFall(x, y, dir);
    }
}

void CreateStandForLarva(Vector2D position) {
    const auto [x, y] = position.ToPoint();
    GenVars::larvaX[GenVars::numLarva] = Clamp(x, 5, Main::maxTilesX - 5);
    GenVars::larvaY[GenVars::numLarva] = Clamp(y, 5, Main::maxTilesY - 5);
    // The index stops at the last slot, so it stays valid for the next write; once the list is
    // full, a new larva replaces the last entry.
    GenVars::numLarva = Min(GenVars::numLarva + 1, GenVars::larvaX.Length() - 1);
    if (x < 2 || y < 3) {
        return;
    }
    for (int column = x - 1; column <= x + 1; column++) {
        for (int row = y - 2; row <= y; row++) {
            Main::tile(column, row).active(false);
        }
        Cells::Put(column, y + 1, TileID::Hive);
        Cells::Flatten(column, y + 1);
    }
}

bool TrySecondStand(Vector2D first) {
    const Vector2D offset{GenDice::Between(-50, 50), GenDice::Between(-50, 50)};
    const auto [x, y] = (first + offset).ToPoint();
    if (offset.Length() <= 10 || Main::tile(x, y).active() || Main::tile(x, y).wall() != WallID::HiveUnsafe) {
        return false;
    }
    CreateStandForLarva(first + offset);
    return true;
}

} // namespace

bool HiveBiome::Place(Point origin, StructureMap& structures) {
    const Rectangle area(origin.X - 50, origin.Y - 50, 100, 100);
    if (!IsInJungle(origin) || !structures.CanPlace(area) || TooCloseToImportantLocations(origin)) {
        return false;
    }
    const List<Vector2D> chambers = DigChambers(origin);
    FrameOutAllHiveContents(area);
    for (const Vector2D chamber : chambers) {
        CreateHoneyFall(chamber.ToPoint());
    }

    // The stands come after the honey falls, so that no hive block of a fall can end up in the
    // larva's space.
    CreateStandForLarva(chambers.Last());
    if (WorldGen::drunkWorldGen) {
        GenDice::Retry(1000, [&] { return TrySecondStand(chambers.Last()); });
    }
    structures.AddProtectedStructure(area, 5);
    return true;
}

} // namespace sod
