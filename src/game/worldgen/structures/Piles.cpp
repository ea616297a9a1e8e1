/*
 * Places small piles and painted statues, after checking that the spot is free and has footing.
 */
#include "game/worldgen/structures/Piles.h"

#include "game/state/Dice.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

bool PlaceSmallPile(int i, int j, int X, int Y, int type) {
    const int width = Y == 1 ? 2 : 1;
    // Lava refuses the pile, other liquids do not.
    const bool inLava = Main::tile(i, j).liquid() > 0 && Main::tile(i, j).lava();
    if (inLava || Cells::Any(i, j, i + width - 1, j,
                             [](int x, int y) { return Masonry::IsFilled(x, y) || !SolidTile2(x, y + 1); })) {
        return false;
    }
    // Frames are 18 pixels apart: style 16 of the wide row starts at 16 * 2 * 18 = 576 across and
    // 18 down.
    Cells::Stamp({i, j}, {width, 1}, type, {X * width * 18, Y * 18});
    return true;
}

bool Statue(int x, int y, int paint) {
    // The first two entries of the list are never drawn. X is the tile type and Y the style.
    const Point16 statue = GenVars::statueList[GenDice::Next(2, GenVars::statueList.Count())];
    const int ground = Cells::Ground(x, y, Main::maxTilesY);
    if (ground >= Main::maxTilesY || !PlaceTile(x, ground - 1, statue.X, true, true, -1, statue.Y)) {
        return false;
    }
    Cells::ForEach(x, ground - 3, x + 1, ground - 1, [paint](int i, int j) { Main::tile(i, j).color(paint); });
    return true;
}

} // namespace sod::WorldGen
