// The strips of corruption or crimson, and the altars buried all over the world.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/growth/Grass.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Chasms.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/structures/Crimson.h"

namespace sod::WorldGen {

namespace {

/// What the plain blocks and walls become in one of the two evils.
struct Evil {
    int sand;
    int grass;
    int jungleGrass;
    int stone;
    int ice;
    int sandstone;
    int hardenedSand;
    int hardenedSandWall;
    int sandstoneWall;
};

// The values are matched to the fields of Evil by position, so a change in the order of the fields
// must be made in both tables.
constexpr Evil kCorruption{
    TileID::Ebonsand,        TileID::CorruptGrass,     TileID::CorruptJungleGrass,  TileID::Ebonstone,
    TileID::CorruptIce,      TileID::CorruptSandstone, TileID::CorruptHardenedSand, WallID::CorruptHardenedSand,
    WallID::CorruptSandstone};
constexpr Evil kCrimson{
    TileID::Crimsand,        TileID::CrimsonGrass,     TileID::CrimsonJungleGrass,  TileID::Crimstone,
    TileID::FleshIce,        TileID::CrimsonSandstone, TileID::CrimsonHardenedSand, WallID::CrimsonHardenedSand,
    WallID::CrimsonSandstone};

// Columns of one evil strip. The loops below run from left up to but not including right, while
// centre marks where the crimson starts or the main chasm is dug.
struct Strip {
    int centre;
    int left;
    int right;

    // Looks at the three marks and not at the whole width: with marks 1000, 1200 and 1400, a range
    // of 1210 to 1390 gives false. The bounds themselves do not count as inside.
    bool HasMarkBetween(int from, int to) const {
        return std::ranges::any_of(std::array{centre, left, right}, [&](int x) { return x > from && x < to; });
    }

    /// A ragged test that keeps a few columns in from the edges.
    bool Covers(int x, int rightInset = 0) const {
        // The dice are rolled anew on each call, so two cells of one column can get different
        // answers near an edge. The column at left passes only on a roll of 0.
        return x >= left + GenDice::Next(5) && x <= right - rightInset - GenDice::Next(5);
    }
};

/// Columns that a strip must keep out of. They give way a little each time, so that a search always ends.
struct Exclusion {
    int from;
    int to;

    // Tells whether the strip overlaps the band, and if so narrows the band by a column on both
    // sides. A band of 100 to 120 turns a strip of 50 to 300 away 70 times; by then its end has
    // come down to 50 and the strip passes.
    bool Repels(const Strip& strip) {
        if (strip.right <= from || strip.left >= to) {
            // Edges that merely touch do not count as an overlap.
            return false;
        }
        from++;
        to--;
        return true;
    }
};

Exclusion FindSurfaceBand(auto... types) {
    // Starts inside out so that the first match sets both ends. If nothing matches, the band stays
    // inside out, and only a strip reaching across nearly the whole world would still be repelled.
    Exclusion band{Main::maxTilesX, 0};
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = 0; y < Main::worldSurface; y++) {
            if (Cells::Holds(x, y, types...)) {
                band = {Min(band.from, x), Max(band.to, x)};
            }
        }
    }
    // Spans everything from the first to the last matching column, gaps included, with ten columns
    // to spare on both sides.
    return {band.from - 10, band.to + 10};
}

// Rolls one candidate without asking whether it suits the world; ChooseStrip does the judging.
Strip RollStrip(bool isCrimson) {
    const int margin = tenthAnniversaryWorldGen && !remixWorldGen ? 1000 : 500;
    // True for the crimson when it belongs on the left, and for the corruption when the crimson
    // does not. It matters only in a drunk world, where each evil keeps to its own half.
    const bool onLeft = GenVars::crimsonLeft == isCrimson;
    int x = GenDice::Next(drunkWorldGen && !onLeft ? Main::maxTilesX / 2 : margin,
                          drunkWorldGen && onLeft ? Main::maxTilesX / 2 : Main::maxTilesX - margin);
    // The edges are rolled apart, so the centre is seldom in the middle: x = 2000 with rolls of 50
    // and 150 gives 1850 to 2250, before the limits near the beaches apply.
    int left = Max(x - GenDice::Next(200) - 100, GenVars::evilBiomeBeachAvoidance);
    const int right = Min(x + GenDice::Next(200) + 100, Main::maxTilesX - GenVars::evilBiomeBeachAvoidance);
    // Keeps the centre away from both edges after these were cut off at the beaches. The
    // right-hand limit is applied last, so it wins if the strip is too narrow for both.
    x = Min(Max(x, left + GenVars::evilBiomeAvoidanceMidFixer), right - GenVars::evilBiomeAvoidanceMidFixer);
    if (isCrimson) {
        // Moves the left edge alone; centre and right stay as they were worked out above.
        left = GenVars::dungeonSide < 0 ? Max(left, 400) : Min(left, Main::maxTilesX - 400);
    }
    return {x, left, right};
}

// Rolls strips until one suits the dungeon, the spawn, the desert, the jungle and the snow. The
// two bands are taken by value, so what one search wears off them does not carry over to the next
// strip.
Strip ChooseStrip(bool isCrimson, Exclusion jungle, Exclusion snow) {
    const int dungeonGap = tenthAnniversaryWorldGen && !remixWorldGen ? 200 : 100;
    const int spawnGap = drunkWorldGen && isCrimson ? 100 : 200;
    const Rectangle desert = GenVars::UndergroundDesertLocation;
    for (int attempt = 0;; attempt++) {
        const Strip strip = RollStrip(isCrimson);
        // The dungeon must lie wholly to one side of the strip with the gap between them. This
        // rule holds in a remix world too and does not loosen with the attempts.
        bool fits =
            strip.left >= GenVars::dungeonLocation + dungeonGap || strip.right <= GenVars::dungeonLocation - dungeonGap;
        if (!remixWorldGen) {
            fits &= tenthAnniversaryWorldGen ||
                    !strip.HasMarkBetween(Main::maxTilesX / 2 - spawnGap, Main::maxTilesX / 2 + spawnGap);
            fits &= !strip.HasMarkBetween(desert.X, desert.Right());
            // The &= operator does not short-circuit, so both bands are tested and worn down even
            // when an earlier rule has already failed. With && they would give way more slowly.
            fits &= !jungle.Repels(strip);
            fits &= !snow.Repels(strip);
        }
        // When the attempts run out, the last strip is taken even though it does not fit, so
        // callers get a strip in any case.
        if (fits || attempt >= GenDice::kManyTries) {
            return strip;
        }
    }
}

// Changes jungle grass in the top 10 to 13 rows of a column, counted from the first ground. Ground
// at row 300 and a roll of 12 cover rows 300 to 311.
void TaintJungleRim(int x, const Strip& strip, const Evil& evil) {
    const int ground = Cells::Ground(x, ToInt(GenVars::worldSurfaceLow), Main::worldSurface - 1);
    // The search ran down to its limit, so there is no ground to work on.
    if (ground >= Main::worldSurface - 1) {
        return;
    }
    const int depth = GenDice::Next(10, 14);
    for (int y = ground; y < ground + depth; y++) {
        if (Main::tile(x, y).type() == TileID::JungleGrass && strip.Covers(x, 1)) {
            Main::tile(x, y).type(evil.jungleGrass);
        }
    }
}

// Expects an active cell. The tile is a view of the world, so each step sees what the steps before
// it wrote: sand that has just turned is left alone by the switch. Sand and stone pass the ragged
// edge test, while the other blocks and the walls change over the full width.
void TaintCell(int x, int y, bool topmost, const Strip& strip, const Evil& evil) {
    const Tile tile = Main::tile(x, y);
    if (tile.type() == TileID::Sand && strip.Covers(x)) {
        tile.type(evil.sand);
    }
    if (topmost && y < Main::worldSurface - 1 && IsAnyOf(tile.type(), {TileID::Dirt, TileID::Mud})) {
        // The counter is shared by all spreads, so it is cleared to let this one start afresh.
        grassSpread = 0;
        SpreadGrass(x, y, tile.type(), tile.type() == TileID::Dirt ? evil.grass : evil.jungleGrass, true);
    }
    if (IsAnyOf(tile.wall(), {WallID::HardenedSand, WallID::Sandstone})) {
        tile.wall(tile.wall() == WallID::HardenedSand ? evil.hardenedSandWall : evil.sandstoneWall);
    }
    switch (tile.type()) {
    case TileID::Stone:
        tile.type(strip.Covers(x) ? evil.stone : TileID::Stone);
        break;
    case TileID::Grass:
        tile.type(evil.grass);
        break;
    case TileID::JungleGrass:
        tile.type(evil.jungleGrass);
        break;
    case TileID::IceBlock:
        tile.type(evil.ice);
        break;
    case TileID::Sandstone:
        tile.type(evil.sandstone);
        break;
    case TileID::HardenedSand:
        tile.type(evil.hardenedSand);
        break;
    default:
        break;
    }
}

void TaintSurface(const Strip& strip, const Evil& evil) {
    // The lower limit wanders by up to two rows per column. With the surface at 400 it starts at
    // 440 and stays within 430 and 450, which gives the evil an uneven floor.
    double depth = Main::worldSurface + 40;
    for (int x = strip.left; x < strip.right; x++) {
        depth = Clamp(depth + GenDice::Next(-2, 3), Main::worldSurface + 30, Main::worldSurface + 50);
        bool topmost = true;
        for (int y = ToInt(GenVars::worldSurfaceLow); y < depth; y++) {
            if (Main::tile(x, y).active()) {
                // The exchange hands over true for the first active cell of the column and false
                // for those below, so just that cell can start grass.
                TaintCell(x, y, std::exchange(topmost, false), strip, evil);
            }
        }
    }
}

// Tries sites in and around the strip and widens the search as it goes. It may give up without an
// altar after 10201 attempts, when spread reaches 101.
void PlaceCrimsonAltar(const Strip& strip) {
    for (int attempt = 1, spread = 0; spread <= 100; attempt++) {
        Point site;
        do {
            site = {GenDice::Next(strip.left - spread, strip.right + spread),
                    GenDice::Next(Main::worldSurface - spread / 2, Main::worldSurface + 100 + spread)};
        } while (oceanDepths(site.X, site.Y));
        // Attempts 1 to 100 leave the spread at 0, attempt 101 makes it 1 and attempt 202 makes it
        // 2. The new value widens the next roll.
        spread = attempt / 101;
        auto [x, y] = site;
        if (!Main::tile(x, y).active()) {
            // An open site drops to the cell just above the ground, and a buried one climbs in the
            // loop below until it is open or reaches the surface level.
            y = Cells::Ground(x, y, Main::maxTilesY) - 1;
        }
        while (Main::tile(x, y).active() && y > Main::worldSurface) {
            y--;
        }
        // From attempt 1111 on the spread is above 10, and the altar may then stand on something
        // other than crimstone.
        if ((spread > 10 || Cells::Holds(x, y + 1, TileID::Crimstone)) && TryPlaceAltar(x, y, true)) {
            return;
        }
    }
}

// The altars come last because they look for crimstone, which the tainting makes out of stone.
void MakeCrimson(const Strip& strip) {
    CrimStart(strip.centre, ToInt(GenVars::worldSurfaceLow) - 10);
    for (int x = strip.left; x < strip.right; x++) {
        TaintJungleRim(x, strip, kCrimson);
    }
    TaintSurface(strip, kCrimson);
    const int altars = GenDice::Next(10, 15);
    for (int i = 0; i < altars; i++) {
        PlaceCrimsonAltar(strip);
    }
}

/// Leaves the orb in a small hollow inside a rough ball of ebonstone.
void EncaseOrb(int x, int y) {
    Cells::ForEach(Max(x - 13, 11), y - 13, Min(x + 12, Main::maxTilesX - 11), y + 12, [&](int i, int j) {
        const int dx = Abs(i - x);
        const int dy = Abs(j - y);
        const Tile tile = Main::tile(i, j);
        // The reach varies from cell to cell and a third of the cells are skipped, which roughens
        // the ball. Cells of the orb itself are left out so that it survives.
        if (dx + dy < GenDice::Next(11) + 9 && !GenDice::OneIn(3) && tile.type() != TileID::ShadowOrbs) {
            tile.type(TileID::Ebonstone);
            tile.active(dx > 1 || dy > 1);
        }
        // Has to follow the filling step, which would otherwise close the hollow again. Cells up
        // to two away on both axes are opened for certain, and none beyond four.
        if (tile.type() != TileID::ShadowOrbs && dx <= GenDice::Next(3) + 2 && dy <= GenDice::Next(3) + 2) {
            tile.active(false);
        }
    });
}

// Digs chasms from left to right, taints the strip, and then wraps the orbs, so that their shells
// are cut into the finished ground.
void MakeCorruption(const Strip& strip) {
    int cooldown = 0;
    for (int x = strip.left; x < strip.right; x++) {
        cooldown = Max(cooldown - 1, 0);
        int y = ToInt(GenVars::worldSurfaceLow);
        // A wall stops the descent as well as a block. A column that reaches the limit gets no
        // chasm, not even at the centre.
        while (y < Main::worldSurface - 1 && !Main::tile(x, y).active() && Main::tile(x, y).wall() == WallID::None) {
            y++;
        }
        if (y < Main::worldSurface - 1 && x == strip.centre) {
            ChasmRunner(x, y, GenDice::Next(150) + 150, true);
            // The count drops by one per column, so the next random chasm starts 20 columns on at
            // the earliest, or 30 after a smaller one. The centre chasm ignores the count.
            cooldown = 20;
        } else if (y < Main::worldSurface - 1 && cooldown == 0 && GenDice::OneIn(35)) {
            ChasmRunner(x, y, GenDice::Next(50) + 50, true);
            cooldown = 30;
        }
        TaintJungleRim(x, strip, kCorruption);
    }
    TaintSurface(strip, kCorruption);
    // Goes far below the surface, since chasms can run deep. EncaseOrb runs for each cell that
    // holds an orb, so the balls around one orb overlap.
    Cells::ForEach(strip.left, 0, strip.right - 1, Main::maxTilesY - 51, [](int x, int y) {
        if (Cells::Holds(x, y, TileID::ShadowOrbs)) {
            EncaseOrb(x, y);
        }
    });
}

// Rolls a place away from the world's sides and middle, and starts over with new dice if it lies
// in the ocean or near the shimmer.
Point RollAltarSite() {
    while (true) {
        int x = 0;
        do {
            x = GenDice::Next(281, Main::maxTilesX - 283);
        } while (Cells::InBand(x, 0.45, 0.55));
        // With the surface at 400, the rock layer at 600 and a height of 1200, the rows run from
        // about 466 to 766.
        int y = GenDice::Next(ToInt(Main::worldSurface * 2 + Main::rockLayer) / 3,
                              ToInt(Main::rockLayer + (Main::maxTilesY * 2 - 700)) / 3);
        if (remixWorldGen) {
            y = GenDice::Next(100, Main::maxTilesY * 0.9);
        }
        if (!oceanDepths(x, y) && !IsNearShimmer(x, y)) {
            return {x, y};
        }
    }
}

} // namespace

void CorruptionPass(GenerationProgress& progress, const GameConfiguration&) {
    // Both bands are measured before any strip is made, because tainting turns jungle grass and
    // ice into other types and would shrink what is found.
    const Exclusion jungle = FindSurfaceBand(TileID::JungleGrass);
    const Exclusion snow = FindSurfaceBand(TileID::SnowBlock, TileID::IceBlock);
    // The loops round this up: a width of 4200 gives 1.89 and so two strips, while a drunk world
    // gets 0.945 and so one strip of each evil.
    const double count = Main::maxTilesX * 0.00045 * (remixWorldGen ? 2 : 1) / (drunkWorldGen ? 2 : 1);
    if (crimson || drunkWorldGen) {
        progress.SetMessage(Lang::gen[GenText::Crimson].Value());
        for (int i = 0; i < count; i++) {
            progress.SetFraction(i, count);
            MakeCrimson(ChooseStrip(true, jungle, snow));
        }
        CrimPlaceHearts();
    }
    if (!crimson || drunkWorldGen) {
        progress.SetMessage(Lang::gen[GenText::Corruption].Value());
        for (int i = 0; i < count; i++) {
            progress.SetFraction(i, count);
            MakeCorruption(ChooseStrip(false, jungle, snow));
        }
    }
}

void AltarsPass(GenerationProgress& progress, const GameConfiguration&) {
    Main::tileSolid[TileID::RollingCactus] = false;
    progress.SetMessage(Lang::gen[GenText::Altars].Value());
    // Made whole before it is tripled, so a remix world gets exactly three times the usual number.
    const int count = ToInt(Cells::WorldArea() * 3.3e-6) * (remixWorldGen ? 3 : 1);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        GenDice::Retry(10000, [] {
            const auto [x, y] = RollAltarSite();
            // In a drunk world the altar takes the evil of the half it stands in, the same split
            // that RollStrip uses.
            return TryPlaceAltar(x, y, drunkWorldGen ? GenVars::crimsonLeft == (x < Main::maxTilesX / 2) : crimson);
        });
    }
}

} // namespace sod::WorldGen
