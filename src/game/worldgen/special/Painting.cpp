/*
 * Repaints parts of a finished world by setting paint on tiles and walls, without changing what
 * they are. Most of the painters hand PaintWhere a test for tiles and a list of walls, and it
 * walks the world once for them. Trees and mushrooms are instead painted column by column, so that
 * neighbouring columns share a colour and a gap brings the next one. The small tests for dungeon,
 * temple and vines also serve the other special worlds.
 */
#include "game/worldgen/special/Painting.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

namespace {

// The tile test is called for active tiles only, so predicates passed in need not check that
// themselves. Walls are painted whether or not a tile stands in front.
void PaintWhere(int tilePaint, auto takesTilePaint, int wallPaint, auto... walls) {
    Cells::ForWorld(0, [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        if (tile.active() && takesTilePaint(x, y)) {
            tile.color(tilePaint);
        }
        if (IsAnyOf(tile.wall(), {walls...})) {
            tile.wallColor(wallPaint);
        }
    });
}

bool IsPile(int type) {
    return IsAnyOf(type, {TileID::SmallPiles, TileID::LargePiles, TileID::LargePiles2});
}

bool BelongsToLivingTree(int x, int y) {
    if (Main::tile(x, y).wall() == WallID::LivingWoodUnsafe ||
        IsAnyOf(Main::tile(x, y).type(), {TileID::LivingWood, TileID::LeafBlock})) {
        return true;
    }
    if (IsAnyOf(Main::tile(x, y).type(), {TileID::Vines, TileID::VineFlowers})) {
        // The start is passed by value and the result by reference, so x and y can safely serve as
        // both.
        GetVineTop(x, y, x, y);
    } else {
        // Walks down through a pile to whatever it stands on, which the last line then tests for
        // leaves.
        while (Main::tile(x, y).type() == TileID::LargePiles2) {
            y++;
        }
    }
    return Main::tile(x, y).type() == TileID::LeafBlock;
}

bool BelongsToMeadow(int x, int y) {
    // A pile counts when the walk down through piles and plants ends on grass. Plants on their own
    // do not count, since the walk starts only from a pile.
    if (IsPile(Main::tile(x, y).type())) {
        while (y < Main::maxTilesY - 20 && (IsPile(Main::tile(x, y).type()) ||
                                            IsAnyOf(Main::tile(x, y).type(), {TileID::Plants, TileID::Plants2}))) {
            y++;
        }
    }
    return Main::tile(x, y).type() == TileID::Grass;
}

int NextPlainPaint(int paint, int step = 1) {
    // Going past pink returns to red however large the step was, so a step of 2 from pink also
    // gives red.
    return paint + step > PaintID::PinkPaint ? PaintID::RedPaint : paint + step;
}

/// True when the stretch of the column had anything of a mushroom cave in it.
bool PaintMushroomColumn(int x, int top, int bottom, int paint) {
    constexpr int kGlowingCattailFrame = 90;
    bool found = false;
    for (int y = top; y <= bottom; y++) {
        const Tile tile = Main::tile(x, y);
        // A cattail counts only with the glowing frame, so cattails of other kinds neither take
        // the paint nor mark the column as found.
        if (Cells::Holds(x, y, TileID::MushroomGrass, TileID::MushroomBeam, TileID::MushroomBlock,
                         TileID::MushroomPlants, TileID::MushroomVines) ||
            (Cells::Holds(x, y, TileID::Cattail) && tile.frameY() == kGlowingCattailFrame)) {
            tile.color(paint);
            found = true;
        }
        if (IsAnyOf(tile.wall(), {WallID::MushroomUnsafe, WallID::Mushroom})) {
            tile.wallColor(paint);
            found = true;
        }
    }
    return found;
}

} // namespace

bool IsDungeonBrick(int type) {
    return Main::tileDungeon[type] || TileID::Sets::CrackedBricks[type];
}

bool IsTempleBlock(Tile tile) {
    // Traps are told apart by frameY: those from 18 to 89 belong to the temple, while those below
    // 18 do not.
    return tile.active() && (tile.type() == TileID::LihzahrdBrick ||
                             (tile.type() == TileID::Traps && tile.frameY() >= 18 && tile.frameY() < 90));
}

void GetVineTop(int i, int j, int& x, int& y) {
    x = i;
    y = j;
    // Ends on the first cell above the vine, which is what it hangs from, and not on the vine's
    // top piece. A start that is no vine comes back unchanged, and the climb goes no higher than
    // row 20.
    while (y > 20 && Main::tile(x, y).active() && TileID::Sets::IsVine[Main::tile(x, y).type()]) {
        y--;
    }
}

void PaintTheDungeon(int tilePaintColor, int wallPaintColor) {
    Cells::ForWorld(0, [&](int x, int y) {
        const Tile tile = Main::tile(x, y);
        // Platforms are recognised by their frame alone, so these styles are painted even outside
        // the dungeon walls.
        const bool dungeonShelf = tile.type() == TileID::Platforms && tile.frameY() >= 108 && tile.frameY() < 234;
        if (tile.active() && (dungeonShelf || IsDungeonBrick(tile.type()))) {
            tile.color(tilePaintColor);
        }
        if (Main::wallDungeon[tile.wall()]) {
            tile.wallColor(wallPaintColor);
        }
    });
}

void PaintTheLivingTrees(int livingTreePaintColor, int livingTreeWallPaintColor) {
    PaintWhere(livingTreePaintColor, BelongsToLivingTree, livingTreeWallPaintColor, WallID::LivingWoodUnsafe);
}

void PaintTheTemple(int tilePaintColor, int wallPaintColor) {
    PaintWhere(
        tilePaintColor, [](int x, int y) { return IsTempleBlock(Main::tile(x, y)); }, wallPaintColor,
        WallID::LihzahrdBrickUnsafe);
}

void PaintTheClouds(int tilePaintColor, int wallPaintColor) {
    PaintWhere(
        tilePaintColor,
        [](int x, int y) {
            return IsAnyOf(Main::tile(x, y).type(), {TileID::Cloud, TileID::RainCloud, TileID::SnowCloud});
        },
        wallPaintColor, WallID::Cloud);
}

void PaintThePyramids(int tilePaintColor, int wallPaintColor) {
    PaintWhere(
        tilePaintColor, [](int x, int y) { return Main::tile(x, y).type() == TileID::SandstoneBrick; }, wallPaintColor,
        WallID::SandstoneBrick);
}

void PaintThePurityGrass(int tilePaintColor, int wallPaintColor) {
    PaintWhere(tilePaintColor, BelongsToMeadow, wallPaintColor, WallID::Grass, WallID::GrassUnsafe);
}

void PaintTheSand(int tilePaintColor) {
    Cells::ForWorld(20, [&](int x, int y) {
        if (IsAnyOf(Main::tile(x, y).wall(), {WallID::Sandstone, WallID::HardenedSand})) {
            Main::tile(x, y).wallColor(tilePaintColor);
        }
        if (!Cells::Holds(x, y, TileID::Sand, TileID::Sandstone, TileID::HardenedSand)) {
            return;
        }
        Main::tile(x, y).color(tilePaintColor);
        // Since y does not change in the loop, its last condition switches the whole search off
        // for sand at or above the surface. Deeper down, stalactites within two rows either way
        // are painted to match, but piles only when they are above the sand.
        for (int row = y - 2; row <= y + 2 && y > Main::worldSurface; row++) {
            if (Main::tile(x, row).type() == TileID::Stalactite || (row < y && IsPile(Main::tile(x, row).type()))) {
                Main::tile(x, row).color(tilePaintColor);
            }
        }
    });
}

void PaintTheTrees() {
    int paint = GenDice::Between(PaintID::RedPaint, PaintID::PinkPaint);
    bool inTree = false;
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        bool found = false;
        for (int y = (remixWorldGen ? ToInt(Main::worldSurface) : 20); y < Main::maxTilesY - 20; y++) {
            if (Cells::Holds(x, y, TileID::Trees, TileID::PalmTree, TileID::VanityTreeSakura,
                             TileID::VanityTreeYellowWillow)) {
                Main::tile(x, y).color(paint);
                found = true;
            }
        }
        // The colour moves on at the first column without a tree, so trees whose columns touch
        // share one colour and a wide gap still advances it once.
        if (inTree && !found) {
            paint = NextPlainPaint(paint);
        }
        inTree = found;
    }
}

void PaintTheMushrooms() {
    if (remixWorldGen) {
        // The stripes are 5 to 30 columns wide, and half the time a second roll narrows that to 5
        // to 15.
        int stripeWidth = GenDice::Next(5, 31);
        if (GenDice::OneIn(2)) {
            stripeWidth = GenDice::Next(5, 16);
        }
        int stripePaint = PaintID::OrangePaint;
        for (int x = 20; x < Main::maxTilesX - 20; x++) {
            // Stripes start at multiples of the width: with a width of 7, the colour changes at
            // columns 21, 28 and so on.
            if (x % stripeWidth == 0) {
                stripePaint = NextPlainPaint(stripePaint);
            }
            PaintMushroomColumn(x, Main::maxTilesY - 450, Main::maxTilesY - 21, stripePaint);
        }
    }
    int paint = GenDice::Between(PaintID::RedPaint, PaintID::PinkPaint);
    int gapLeft = 0;
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        // In the inverted world the lower limit stays clear of the striped rows, so this pass does
        // not paint over them.
        if (PaintMushroomColumn(x, 20, Main::maxTilesY - (remixWorldGen ? 501 : 21), paint)) {
            gapLeft = 10;
        }
        // A found column sets the count to 10 and uses one at once, so the ninth empty column in a
        // row sees 1 and changes the colour. Smaller gaps stay within one cave, and longer ones do
        // not change it again.
        if (gapLeft-- == 1) {
            paint = NextPlainPaint(paint, GenDice::Next(1, 3));
        }
    }
}

} // namespace sod::WorldGen
