/*
 * Hardmode spreads hallow and evil across the world here, then walls the caves they reach.
 * PlaceHardModeStripes sends two GERunner stripes through the world, or in the inverted world
 * converts a band at one side. Each runner builds one StripeTable and stamps it along its path, so
 * a cell costs only two lookups. PlaceHardModeCaveWalls looks for infected floors, so it finds the
 * stripes' caves only if it runs after them. Both report through HardModeProgress: the stripes
 * fill 0 to 80, the walls 80 to 100.
 */
#include "game/world/hardmode/Stripes.h"

#include "content/ids/AllTiles.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/hardmode/HardmodeSlices.h"
#include "game/world/hardmode/Infection.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/OrganicShapes.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::WorldGen {
namespace {

/// The width of the smallest worlds of old, whose stripes rise from the middle of the bottom.
constexpr int kTinyWorldWidth = 1750;

/// What each wall and tile becomes inside a stripe.
class StripeTable {
public:
    // Order matters: the tables start as identity, the general infection rules come next, and the
    // special cases after them overwrite what those rules set.
    explicit StripeTable(const Infection& to) {
        std::iota(_walls.begin(), _walls.end(), 0);
        std::iota(_tiles.begin(), _tiles.end(), 0);
        for (const int wall : {WallID::GrassUnsafe, WallID::FlowerUnsafe, WallID::Grass, WallID::Flower}) {
            _walls[wall] = to.grassWall;
        }
        _walls[WallID::Sandstone] = to.sandstoneWall;
        _walls[WallID::HardenedSand] = to.hardenedSandWall;
        for (int type = 0; type < TileID::Count; type++) {
            if (to.Infect(type) != Infection::kNone) {
                _tiles[type] = to.Infect(type);
            }
        }
        _tiles[TileID::Silt] = to.sand;
        // Both evil jungle grasses take whatever plain jungle grass has become by now, so this
        // must follow the loop over all types.
        _tiles[kCorruption.jungleGrass] = _tiles[kCrimson.jungleGrass] = _tiles[TileID::JungleGrass];

        // Hallow replaces both evils, but an evil stripe replaces only hallow and leaves the other
        // evil as it is.
        if (to.IsHallow()) {
            for (const Infection& evil : {kCorruption, kCrimson}) {
                Displace(evil, to);
                _walls[evil.grassWall] = to.grassWall;
                _walls[evil.stoneWall] = to.stoneWall;
            }
        } else {
            Displace(kHallow, to);
        }
        if (IsHiveWorld()) {
            _tiles[TileID::Hive] = to.stone;
            _tiles[TileID::CrispyHoneyBlock] = to.hardenedSand;
        }
    }

    // Writes only on a real change. Reframing is limited to cells whose tile type changed; a new
    // wall alone does not trigger it.
    void Apply(int x, int y) const {
        const Tile tile = Main::tile(x, y);
        if (const int wall = _walls[tile.wall()]; wall != tile.wall()) {
            tile.wall(wall);
        }
        if (const int type = _tiles[tile.type()]; type != tile.type()) {
            tile.type(type);
            SquareTileFrame(x, y);
        }
    }

private:
    // Translates through the pure block: the form that one infection gives to stone, grass, sand
    // or ice is mapped to the form the other gives to the same block.
    void Displace(const Infection& from, const Infection& to) {
        for (const int pure : {TileID::Stone, TileID::Grass, TileID::Sand, TileID::IceBlock}) {
            _tiles[from.Infect(pure)] = to.Infect(pure);
        }
    }

    // Counts hive blocks row by row over the whole world, giving way to other threads between
    // rows. It runs once for each table built.
    static bool IsHiveWorld() {
        int hives = 0;
        for (int y = 20; y < Main::maxTilesY - 20; y++) {
            WaitForThreadTime();
            hives += Growth::Count(20, y, Main::maxTilesX - 21, y, TileID::Hive);
        }
        return hives > 200000;
    }

    Array<int, WallID::Room> _walls{};
    Array<int, TileID::Room> _tiles{};
};

// Taxicab distance makes the shape a diamond. Each cell rolls its own limit, up to 15 percent
// either way: with a radius of 100, cells nearer than 85 are converted and those at 115 or beyond
// are not. The loops stop at the plain radius, so the tips do not grow outwards.
void StampRaggedDiamond(Vector2D centre, double radius, const StripeTable& table) {
    const int top = Max(0, ToInt(centre.Y - radius));
    const int bottom = Min(Main::maxTilesY - 5, ToInt(centre.Y + radius));
    UnifiedRandom& random = genRand();
    for (int x = Max(0, ToInt(centre.X - radius)); x < Min(Main::maxTilesX, ToInt(centre.X + radius)); x++) {
        WaitForThreadTime();
        for (int y = top; y < bottom; y++) {
            if (Cells::Taxicab(x, y, centre) < radius * (1 + random.Next(-10, 11) * 0.015)) {
                table.Apply(x, y);
            }
        }
    }
}

// Moves a diamond step by step from the start until it has left the world. A speed of zero on both
// axes means a small random drift instead.
void GERunner(int i, int j, double speedX, double speedY, bool good) {
    const StripeTable table(good ? kHallow : crimson ? kCrimson : kCorruption);
    const int size = ToInt(GenDice::Next(200, 250) * Cells::WidthScale());
    const Vector2D drift{GenDice::Jitter(0.1), GenDice::Jitter(0.1)};
    Vector2D velocity = speedX == 0 && speedY == 0 ? drift : Vector2D(speedX, speedY);
    Vector2D position(i, j);
    // The margin is the full size while the stamps reach only half of it, so the stripe runs clear
    // of the edge before the walk ends.
    while (position.X >= -size && position.Y >= -size && position.X <= Main::maxTilesX + size &&
           position.Y <= Main::maxTilesY + size) {
        StampRaggedDiamond(position, size * 0.5, table);
        position += velocity;
        // Only the sideways speed wanders, and it stays within 1 of its starting value: a speed of
        // 3 varies between 2 and 4. The vertical speed is constant, so the stripe keeps crossing
        // the world.
        velocity.X = Clamp(velocity.X + GenDice::Jitter(0.05), speedX - 1, speedX + 1);

        // The share of the way covered on each axis; the larger one counts. Halfway down, the
        // hallow stripe reports 20 and the evil one 60.
        const double across = speedX > 0 ? (position.X - i) / (Main::maxTilesX + size) : (i - position.X) / (i + size);
        const double down = speedY > 0 ? (position.Y - j) / (Main::maxTilesY + size) : (j - position.Y) / (j + size);
        HardModeProgress = ToInt((good ? 0 : 40) + 40 * Max(across, down));
    }
}

/// The inverted world gets a band of hallow on the side away from the dungeon.
void HallowFarSide(bool onRight) {
    // In a world 8400 wide, the outer 1200 columns are converted entirely. In the next 600 only
    // evil cells turn, which blends the band into the land beside it.
    const int outer = Main::maxTilesX / 7;
    const int width = outer + Main::maxTilesX / 14;
    const int left = onRight ? Main::maxTilesX - width : 0;
    for (int x = left; x < left + width; x++) {
        WaitForThreadTime();
        const bool convertsAll = onRight ? x > Main::maxTilesX - outer : x < outer;
        for (int y = ToInt(Main::worldSurface) + GenDice::Between(-1, 1); y < Main::maxTilesY - 10; y++) {
            const int type = Main::tile(x, y).type();
            if (convertsAll || TileID::Sets::Crimson[type] || TileID::Sets::Corrupt[type]) {
                Convert(x, y, BiomeConversionID::Hallow, 1);
            }
        }
    }
}

// Returns the address of a shared constant, or null for a tile that belongs to no infection.
const Infection* InfectionOf(int type) {
    if (TileID::Sets::Crimson[type]) {
        return &kCrimson;
    }
    return TileID::Sets::Corrupt[type] ? &kCorruption : TileID::Sets::Hallow[type] ? &kHallow : nullptr;
}

/// Walls the cave over a floor cell, if it is wild, closed and neither tiny nor huge.
bool WallCave(Point floor, int wall) {
    using namespace WallID;
    const Modifiers::OnlyWalls wildWalls(
        None, CaveUnsafe, Cave2Unsafe, Cave3Unsafe, Cave4Unsafe, Cave5Unsafe, Cave6Unsafe, Cave7Unsafe, Cave8Unsafe,
        RocksUnsafe1, RocksUnsafe2, RocksUnsafe3, RocksUnsafe4, DirtUnsafe, DirtUnsafe1, DirtUnsafe2, DirtUnsafe3,
        DirtUnsafe4, MudUnsafe, SnowWallUnsafe, IceUnsafe, JungleUnsafe, JungleUnsafe1, JungleUnsafe2, JungleUnsafe3,
        JungleUnsafe4, LavaUnsafe1, LavaUnsafe2, LavaUnsafe3, LavaUnsafe4);
    ShapeData cave;
    // The fill starts in the open cell above the floor and merely records the cells it reaches. No
    // wall is placed until the cave has passed every test.
    if (!WorldUtils::Gen(floor - Point(0, 1), ShapeFloodFill(1000),
                         Actions::Chain(Modifiers::IsNotSolid(), wildWalls, Actions::Blank().Output(cave))) ||
        cave.Count() <= 50) {
        return false;
    }
    WorldUtils::Gen(floor, ModShapes::OuterOutline(cave, true, true), Actions::PlaceWall(wall));
    return true;
}

} // namespace

void PlaceHardModeStripes() {
    const int width = Main::maxTilesX;
    const double farShare = GenDice::Next(300, 400) * 0.001;
    const double dungeonShare = GenDice::Next(200, 300) * 0.001;
    const int direction = GenDice::OneIn(2) ? -1 : 1;
    const bool dungeonOnLeft = Main::dungeonX < width / 2;
    // With a width of 4200, the dungeon on the left and shares of 0.25 and 0.35, the stripes start
    // at columns 1050 and 2730.
    const int left = ToInt((dungeonOnLeft ? dungeonShare : farShare) * width);
    const int right = ToInt((1 - (dungeonOnLeft ? farShare : dungeonShare)) * width);

    if (width == kTinyWorldWidth) {
        GERunner(width / 2, Main::maxTilesY, 2 * direction, -5, true);
        GERunner(width / 2, Main::maxTilesY, -2 * direction, -5, false);
    } else if (Main::remixWorld) {
        HallowFarSide(dungeonOnLeft);
    } else {
        // The hallow takes the left start when direction is 1 and the right one otherwise, and
        // both stripes lean towards the middle. The evil one runs second, so it takes over
        // hallowed stone, grass, sand and ice where they cross.
        GERunner(direction > 0 ? left : right, 0, 3 * direction, 5, true);
        GERunner(direction > 0 ? right : left, 0, -3 * direction, 5, false);
    }
}

void PlaceHardModeCaveWalls() {
    const int total = ToInt(Cells::WidthScale() * 25);
    for (int attempt = 1, done = 0; done < total; attempt++) {
        WaitForThreadTime();
        const auto [x, y] = RandomWorldPoint(ToInt(Main::worldSurface) - 100, 1, 190, 1);
        const Infection* infection = InfectionOf(Main::tile(x, y).type());
        // The infection's cave walls are four consecutive ids.
        const int wall = infection != nullptr ? infection->caveWall + GenDice::Next(4) : WallID::None;
        // Long runs of failures count too, so that a world without such caves gets through.
        done += ToInt(attempt % 15000 == 0);
        if (wall != WallID::None && Main::tile(x, y).active() && !Main::tile(x, y - 1).active() &&
            WallCave({x, y}, wall)) {
            done++;
            // A lucky attempt can also be a multiple of 15000 and count twice, taking done past
            // total; the cap keeps progress at 100.
            HardModeProgress = Min(80 + done * 20 / total, 100);
        }
    }
}

} // namespace sod::WorldGen
