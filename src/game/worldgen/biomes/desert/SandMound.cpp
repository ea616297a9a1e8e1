/*
 * Raises a rounded heap of sand over the desert, working column by column from five columns left
 * of it to five right. In each column the old ground is shaved off first, and then sand is laid
 * from the crest down to the desert's bottom. Two random walks roughen the result: one moves the
 * crest every third column, the other moves the shaving depth in every column.
 */
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/desert/DesertDescription.h"

namespace sod {
namespace {

int Wander(int drift) {
    return Clamp(drift + GenDice::Between(-1, 1), -10, 10);
}

void ShaveGround(int x, int from, int to) {
    for (int y = from; y <= to; y++) {
        Main::tile(x, y - 1).active(false);
        Main::tile(x, y - 1).wall(WallID::None);
    }
}

void HeapSand(int x, int top, int bottom) {
    for (int y = bottom - 1; y >= top; y--) {
        if (!WorldGen::remixWorldGen) {
            Main::tile(x, y).liquid(0);
        }
        Cells::Put(x, y, TileID::Sand);
        Cells::Flatten(x, y);
        WorldGen::SquareWallFrame(x, y);
    }
}

} // namespace

void SandMound::Place(const DesertDescription& description) {
    const Rectangle desert = description.Desert;
    const int domeHeight = Min(desert.Height, description.Hive.Height / 2);
    int lift = 0;
    int dip = 0;
    for (int column = -5; column < desert.Width + 5; column++) {
        const int x = desert.X + column;
        const double offCentre = Abs((column + 5.0) / (desert.Width + 10) * 2 - 1);
        if (column % 3 == 0) {
            lift = Wander(lift);
        }
        dip = Wander(dip);

        const double dome = std::sqrt(1 - std::pow(offCentre, 4));
        const int crest = desert.Y + domeHeight - ToInt(dome * domeHeight) + lift;
        if (offCentre < 1) {
            // The cube lowers the cut towards the middle and raises it at the sides: 0 rows at 0.5
            // off centre, 20 rows higher at 0.8. The crest caps it, so shaving stops just above
            // the new sand.
            const double flank = (offCentre - 0.5) / 0.3;
            ShaveGround(x, description.Surface[x], Min(dip + ToInt(desert.Y - flank * flank * flank * 20) + 10, crest));
        }
        HeapSand(x, crest, desert.Bottom());
    }
}

} // namespace sod
