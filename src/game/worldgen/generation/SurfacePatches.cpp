/*
 * Finds suitable grass and sinks a lump of ore or stone beneath it. SinkLump moves a centre
 * downwards and shows the nearby cells to a shape, which rolls its own radius for each cell and
 * changes those inside it. OrePatch first draws a thin vein and hangs its lump from the end, while
 * StonePatch starts the lump at the ground itself. The ground is checked before any tile changes,
 * so a refused spot is left as it was.
 */
#include "game/worldgen/generation/SurfacePatches.h"

#include "base/random/Ranges.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen {

namespace {

/// Moves down to the ground, which must be open grass over a body of plain, walled earth.
bool FindMeadow(int x, int& y, bool allowEvil) {
    // The caller's y moves along: on success it is the row of the ground, and on failure it is
    // wherever the search ended.
    while (!SolidTile(x, y)) {
        if (++y > Main::worldSurface) {
            return false;
        }
    }
    const auto& grass = TileID::Sets::Conversion::Grass;
    if (!grass[Main::tile(x, y).type()] || !grass[Main::tile(x - 1, y).type()] || !grass[Main::tile(x + 1, y).type()] ||
        Main::tile(x, y).wall() != WallID::None) {
        return false;
    }
    // For ground in row 200 this covers rows 207 to 230 and 21 columns. A single empty or unwalled
    // cell among them rejects the spot, which keeps patches off caves and thin ledges.
    return !Cells::Any(x - 10, y + 7, x + 10, y + 30, [&](int i, int j) {
        const int type = Main::tile(i, j).type();
        return !Main::tile(i, j).active() || Main::tileDungeon[type] || TileID::Sets::Clouds[type] ||
               TileID::Sets::Conversion::Sand[type] || Main::tile(i, j).wall() == WallID::None ||
               (!allowEvil && IsAnyOf(type, {TileID::CrimsonGrass, TileID::CorruptGrass}));
    });
}

void ReframeInPlay(int x, int y) {
    if (!gen) {
        SquareTileFrame(x, y, true);
    }
}

void SetOre(Point cell, int ore) {
    Cells::Put(cell.X, cell.Y, ore);
    // The ore just placed lies within the area this turns to dirt, but it survives because it is
    // neither stone nor clay.
    OreHelper(cell.X, cell.Y);
    ReframeInPlay(cell.X, cell.Y);
}

/// Sinks a lump from a cell, showing `shape` every nearby cell with its distance from the lump and the lump's size.
void SinkLump(Point start, IntRange sizes, IntRange rounds, int bonus, auto shape) {
    Vector2D centre(start.X, start.Y);
    Vector2D velocity{GenDice::NextDouble() * 0.6 - 0.3, GenDice::NextDouble() * 0.5 + 0.5};
    int size = genRand().Next(sizes);
    int count = genRand().Next(rounds);
    if (GenDice::OneIn(3)) {
        size += GenDice::Next(bonus);
    }
    if (GenDice::OneIn(3)) {
        count += GenDice::Next(bonus);
    }
    for (int round = 0; round < count; round++) {
        // The box stays on the start while the centre sinks, so it must be wide enough for the
        // whole journey. A size of 6 reaches 24 cells each way.
        Cells::ForEach(start.X - 4 * size, start.Y - 4 * size, start.X + 4 * size, start.Y + 4 * size,
                       [&](int x, int y) { shape(x, y, Cells::Distance(x, y, centre), size); });
        centre += velocity;
        velocity.X = Clamp(velocity.X + (GenDice::NextDouble() * 0.2 - 0.1), -0.3, 0.3);
        // The lower limit keeps the lump sinking by at least half a row a round, so ten rounds
        // take it 5 to 10 rows down.
        velocity.Y = Clamp(velocity.Y + (GenDice::NextDouble() * 0.2 - 0.1), 0.5, 1);
    }
}

double RollLumpRadius(int size) {
    // A size of 10 gives a radius from 2.1 to 3.9, and one roll in eight doubles it to at most
    // 7.8. The callers roll for each cell, which frays the edge and strews single cells beyond it.
    const double radius = size * (GenDice::NextDouble() * 0.6 + 0.7) * 0.3;
    return GenDice::OneIn(8) ? radius * 2 : radius;
}

void ScatterRubble(int x, int y) {
    if (!GenDice::OneIn(3)) {
        PlaceTile(x, y, TileID::LargePiles, true, false, -1, GenDice::Next(7, 13));
    }
    if (!GenDice::OneIn(3)) {
        PlaceSmallPile(x, y, GenDice::Next(6), 1);
    }
    PlaceSmallPile(x, y, GenDice::Next(6), 0);
}

} // namespace

void OreHelper(int x, int y) {
    Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [](int i, int j) {
        if (IsAnyOf(Main::tile(i, j).type(), {TileID::Stone, TileID::ClayBlock})) {
            // Only the type changes, so an empty cell stays empty.
            Main::tile(i, j).type(TileID::Dirt);
        }
    });
}

bool OrePatch(int x, int y) {
    // Rolled before the ground is tested, so a refused spot uses up this roll too. Moving it would
    // change what a seed produces.
    const int ore = GenDice::OneIn(3) ? SavedOreTiers::Iron : SavedOreTiers::Copper;
    if (!FindMeadow(x, y, true)) {
        return false;
    }
    y += GenDice::Next(2);
    Point vein(x, y);
    SetOre(vein, ore);
    // The limit is rolled anew on each pass. The vein goes on while it is less than 8 rows down,
    // has ended once it is 12 down, and may stop anywhere between. A pass sinks it by 1 to 3 rows.
    while (vein.Y < y + GenDice::Next(8, 13)) {
        vein.X += GenDice::Next(-1, 2);
        vein.Y += GenDice::Next(1, 3);
        vein.Y += ToInt(GenDice::OneIn(3));
        SetOre(vein, ore);
        if (GenDice::OneIn(4)) {
            SetOre(vein + Point{GenDice::Next(-2, 3), GenDice::Next(2)}, ore);
        }
    }
    SinkLump(vein, {5, 8}, {9, 13}, 2, [ore](int i, int j, double distance, int size) {
        // A size of 6 gives 0.3 to 0.6, so this empties at most the cells right at the centre.
        const double hollow = size * (GenDice::NextDouble() * 0.5 + 0.5) * 0.1;
        const double radius = RollLumpRadius(size);
        if (distance < hollow) {
            Main::tile(i, j).active(false);
        } else if (distance < radius) {
            Main::tile(i, j).type(ore);
            // An empty cell takes the ore's type at once but becomes a block only one time in
            // four. The lump passes over many cells in several rounds, so gaps get more than one
            // chance to fill.
            if (GenDice::OneIn(4)) {
                Main::tile(i, j).active(true);
            }
            OreHelper(i, j);
            ReframeInPlay(i, j);
        }
    });
    return true;
}

bool StonePatch(int x, int y) {
    if (!FindMeadow(x, y, false)) {
        return false;
    }
    SinkLump({x, y}, {13, 17}, {13, 18}, 3, [](int i, int j, double distance, int size) {
        const double radius = RollLumpRadius(size);
        // Rubble reaches twice as far as the stone, but it needs stone below with a solid block on
        // either side, so that a pile has a floor three cells wide.
        if (distance < 2 * radius && !Main::tile(i, j).active() && Cells::Holds(i, j + 1, TileID::Stone) &&
            GenDice::OneIn(7) && SolidTile(i - 1, j + 1) && SolidTile(i + 1, j + 1)) {
            ScatterRubble(i, j);
        }
        if (distance < radius) {
            // Types that are not solid, such as plants, keep their type, and an empty cell stays
            // empty because only the type is set.
            if (Main::tileSolid[Main::tile(i, j).type()]) {
                Main::tile(i, j).type(TileID::Stone);
            }
            ReframeInPlay(i, j);
        }
    });
    return true;
}

} // namespace sod::WorldGen
