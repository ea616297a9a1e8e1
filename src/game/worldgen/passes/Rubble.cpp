// The piles of stones, bones and litter that lie about, styled for the floor they lie on.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/texts/Lang.h"
#include "game/world/growth/OceanDepths.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// A free cell just above a floor.
struct Spot {
    int x;
    int y;

    // This reads the cell right below, so the answer fits only while y is the last free row above
    // the ground, as DropToFloor returns it.
    int Floor() const { return Main::tile(x, y + 1).type(); }
    bool On(std::integral auto... types) const { return IsAnyOf(Floor(), {types...}); }
    bool OnIce() const { return On(TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce); }
    bool OnPyramid() const { return On(TileID::SandstoneBrick, TileID::SandStoneSlab); }
    bool OnEvilStone() const { return On(TileID::Ebonstone, TileID::Crimstone); }
    bool InDungeon() const { return HasDungeonWall(x, y); }
    bool Indoors() const { return InDungeon() || On(TileID::WoodBlock, TileID::Platforms); }
    // The bound is the row where the underworld strew starts rolling its cells, so nearly all of
    // those spots are deep; only row maxTilesY - 300 itself is not.
    bool IsDeep() const { return y > Main::maxTilesY - 300; }
};

// The search starts one row below the cell and the result is moved up by one, so a cell that
// already stands on ground maps to itself: with ground at row 101, cell 100 gives 101 - 1 = 100.
Spot DropToFloor(Point cell) {
    return {cell.X, Cells::Ground(cell.X, cell.Y + 1, Main::maxTilesY - 4) - 1};
}

// Columns keep 25 cells away from both edges, which leaves room for the wide offsets that
// ScatterBones adds later.
Point RollCell(double top, double bottom) {
    return {GenDice::Next(25, Main::maxTilesX - 25), GenDice::Next(top, bottom)};
}

// The whole cell is drawn again, not just its column, and there is no limit on tries, so the band
// must contain cells outside the oceans.
Point AvoidOcean(Point cell, double top, double bottom) {
    while (oceanDepths(cell.X, cell.Y)) {
        cell = RollCell(top, bottom);
    }
    return cell;
}

Point RollInlandCell(double top, double bottom) {
    return AvoidOcean(RollCell(top, bottom), top, bottom);
}

/// Styles from `rareFrom` on are drawn once more.
int RollCommonStyle(int count, int rareFrom) {
    // With a count of 22 and rareFrom 16, each style from 16 to 21 comes up 6 times in 484 and
    // each lower one 28 times in 484, because a rare first draw is replaced by a fresh one over
    // the full range.
    const int style = GenDice::Next(count);
    return style >= rareFrom ? GenDice::Next(count) : style;
}

// One to four tries are made, within ten columns to either side and up to four rows above. A try
// that hits a taken cell is lost, not repeated, and each piece drops to its own floor, so it may
// lie lower than the pile it belongs to.
void ScatterBones(Spot around) {
    for (int count = GenDice::Next(1, 5); count > 0; count--) {
        const Point cell{around.x + GenDice::Between(-10, 10), around.y - GenDice::Next(5)};
        if (IsOpen(cell.X, cell.Y)) {
            const Spot spot = DropToFloor(cell);
            PlaceSmallPile(spot.x, spot.y, GenDice::Next(12, 36), 0);
        }
    }
}

// A style number means nothing without its type, since LargePiles and LargePiles2 are numbered
// separately; the two must be replaced together.
struct LargePile {
    int type = TileID::LargePiles;
    int style = 0;

    // The bound is exclusive, so Frozen yields styles 26 to 31 and Skeleton 0 to 6.
    static LargePile Roll(int type, int first, int bound) { return {type, GenDice::Next(first, bound)}; }
    static LargePile Skeleton() { return Roll(TileID::LargePiles, 0, 7); }
    static LargePile Frozen() { return Roll(TileID::LargePiles, 26, 32); }

    // Bones are scattered only once the pile itself stands, so a failed try leaves no litter
    // behind when the caller rolls another cell.
    bool Place(Spot spot, bool scatters) const {
        if (!Furnish(spot.x, spot.y, type, style)) {
            return false;
        }
        if (scatters && type == TileID::LargePiles && style <= 7) {
            ScatterBones(spot);
        }
        return true;
    }
};

// An empty result means that the floor asks for nothing special, and callers then keep the pile
// they had through value_or. Ice is tested before the switch because several tile types share it.
std::optional<LargePile> RollPileOfBiome(Spot spot) {
    if (spot.OnIce()) {
        return LargePile::Frozen();
    }
    switch (spot.Floor()) {
    case TileID::JungleGrass:
        return LargePile::Roll(TileID::LargePiles2, 0, 6);
    case TileID::Ash:
    case TileID::Hellstone:
        // One time in three the floor makes no demand, so the caller's pile survives; for a deep
        // spot that is the skeleton.
        return GenDice::Next(3) <= 1 ? std::optional(LargePile::Roll(TileID::LargePiles2, 6, 9)) : std::nullopt;
    case TileID::LihzahrdBrick:
        return LargePile::Roll(TileID::LargePiles2, 18, 23);
    case TileID::MushroomGrass:
        return LargePile::Roll(TileID::LargePiles, 32, 35);
    case TileID::Sandstone:
    case TileID::HardenedSand:
    case TileID::DesertFossil:
        return LargePile::Roll(TileID::LargePiles2, 29, 35);
    case TileID::Granite:
        return LargePile::Roll(TileID::LargePiles2, 35, 41);
    case TileID::Marble:
        return LargePile::Roll(TileID::LargePiles2, 41, 47);
    default:
        return std::nullopt;
    }
}

// The choices go from general to specific and each may overwrite the one before: common litter,
// stony litter, bones, then the floor's own biome. Moving a step changes which style wins as well
// as the order of the random draws.
bool TryCavePile(Spot spot) {
    LargePile pile{.style = RollCommonStyle(22, 16)};
    // The die is rolled only on a fitting floor. Testing it first would use up draws on other
    // floors and shift everything generated afterwards.
    if ((spot.On(TileID::Dirt, TileID::Stone) || Main::tileMoss[spot.Floor()]) && GenDice::OneIn(5)) {
        pile = LargePile::Roll(TileID::LargePiles2, 23, 29);
    }
    if (spot.IsDeep() || spot.Indoors() || spot.OnEvilStone()) {
        pile = LargePile::Skeleton();
    }
    pile = RollPileOfBiome(spot).value_or(pile);
    // Only the common roll can give LargePiles styles 7 to 15 here, since skeletons end at 6 and
    // the frozen and mushroom piles start at 26 and 32. The sword therefore never replaces bones
    // or a biome's pile.
    if (pile.type == TileID::LargePiles && pile.style >= 7 && pile.style <= 15 && GenDice::OneIn(75)) {
        constexpr int kSwordInStoneStyle = 17;
        pile = {TileID::LargePiles2, kSwordInStoneStyle};
    }
    // In the dungeon two tries in three report success without placing anything. That ends the
    // retries for this pile and so thins out the dungeon's share.
    return (spot.InDungeon() && !GenDice::OneIn(3)) ||
           (!Main::tile(spot.x, spot.y).shimmer() && pile.Place(spot, true));
}

bool TryUnderworldPile(Spot spot) {
    LargePile pile{.style = RollCommonStyle(22, 16)};
    if (spot.IsDeep() || spot.Indoors()) {
        pile = LargePile::Skeleton();
    }
    // Other biome floors are ignored down here and keep the bones. The test also spares the biome
    // draw on floors that would not use it.
    if (spot.OnIce() || spot.On(TileID::Ash, TileID::Hellstone)) {
        pile = RollPileOfBiome(spot).value_or(pile);
    }
    return pile.Place(spot, true);
}

// An empty pile means that nothing may be placed, but it is not final: the ice, sand, grass and
// pyramid tests further down can fill it again, so they have to come after the reset.
bool TrySurfacePile(Spot spot, bool inCave) {
    std::optional pile = LargePile::Roll(TileID::LargePiles, 7, 13);
    if (spot.IsDeep() || spot.Indoors() ||
        (!inCave && (spot.OnEvilStone() || spot.On(TileID::Crimsand, TileID::Ebonsand)))) {
        pile.reset();
    }
    if (inCave && spot.On(TileID::Ebonstone)) {
        pile = LargePile::Skeleton();
    } else if (spot.OnIce()) {
        pile = LargePile::Frozen();
    } else if (!inCave && spot.On(TileID::Sand)) {
        pile = LargePile::Roll(TileID::LargePiles2, 52, 55);
    }
    // This looks at three floor cells, x - 1 to x + 1, where the other tests look only at the one
    // below the spot.
    if (BoxHolds(spot.x - 1, spot.y + 1, spot.x + 1, spot.y + 1, TileID::Grass)) {
        pile = LargePile::Roll(TileID::LargePiles2, 14, 17);
    }
    if (spot.OnPyramid()) {
        pile = LargePile::Skeleton();
    }
    // An empty pile returns false, so the caller tries another cell. Bones are scattered only in
    // caves; a skeleton on a pyramid floor outside lies alone.
    return pile && pile->Place(spot, inCave);
}

// Narrow and wide piles number their styles separately, so each change of style has to look at the
// width first.
struct SmallPile {
    bool wide = false;
    int style = 0;

    void Reroll(Run ofNarrow, Run ofWide) {
        style = wide ? GenDice::Between(ofWide.first, ofWide.last) : GenDice::Between(ofNarrow.first, ofNarrow.last);
    }

    // Styles that are bones already stay put. A wide 3 becomes 9, a wide 20 becomes 10 and a wide
    // 12 is unchanged; a narrow 4 becomes 16 and a narrow 30 is unchanged.
    void TurnToBones() { style += wide ? (style <= 5 ? 6 : style >= 17 ? -10 : 0) : (style <= 11 ? 12 : 0); }

    // On ice a wide 3 and a wide 22 both become 28, and a narrow 4 becomes 40. Wide styles 6 to 19
    // and narrow ones from 12 on are left alone, so bones made by TurnToBones stay bones on ice.
    void SuitFloor(Spot spot) {
        if (spot.OnIce()) {
            style += wide ? (style >= 20 ? 6 : style <= 5 ? 25 : 0) : (style <= 11 ? 36 : 0);
        } else if (spot.OnPyramid()) {
            Reroll({12, 27}, {12, 18});
        }
    }

    bool Place(Spot spot) const { return PlaceSmallPile(spot.x, spot.y, style, ToInt(wide)); }
};

bool TrySmallCavePile(Spot spot) {
    // The width is drawn before the style, and a narrow style is drawn even for a wide pile, which
    // then draws its own. Skipping the spare draw would change the world of a given seed.
    SmallPile pile{!GenDice::OneIn(2), RollCommonStyle(36, 28)};
    if (pile.wide) {
        pile.style = RollCommonStyle(25, 16);
    }
    // These ranges lie outside those that TurnToBones and the ice shift move, so a deep pile
    // passes through both unchanged.
    if (spot.IsDeep()) {
        pile.Reroll({12, 27}, {6, 15});
    }
    if (spot.Indoors() || spot.OnEvilStone() || Main::tile(spot.x, spot.y).wall() == WallID::LihzahrdBrickUnsafe) {
        pile.TurnToBones();
    }
    pile.SuitFloor(spot);
    // Granite and marble come last and overrule bones. Their wide styles start at 47, beyond the
    // range that scatters bones below.
    if (spot.On(TileID::Granite)) {
        pile.Reroll({60, 65}, {47, 52});
    } else if (spot.On(TileID::Marble)) {
        pile.Reroll({66, 71}, {53, 58});
    }

    const bool done =
        (spot.InDungeon() && !GenDice::OneIn(3)) || (!Main::tile(spot.x, spot.y).shimmer() && pile.Place(spot));
    if (done && pile.wide && pile.style >= 6 && pile.style <= 15) {
        ScatterBones(spot);
    }
    return done;
}

bool TrySmallSurfacePile(Spot spot, bool inCave) {
    // Narrow styles run from 0 to 10 and wide ones from 0 to 4, all low enough for the ice shift
    // to apply to each of them.
    SmallPile pile{!GenDice::OneIn(2), GenDice::Next(11)};
    if (pile.wide) {
        pile.style = GenDice::Next(5);
    }
    pile.SuitFloor(spot);
    if (pile.wide && spot.On(TileID::Grass)) {
        pile.style = GenDice::Next(38, 41);
    }

    // Only sand in caves depends on this, since sand outside is refused whether flooded or not.
    const bool underSea = Main::tile(spot.x, spot.y).liquid() == 255 && !HasWall(spot.x, spot.y);
    const bool onBrick = Main::tileCracked[spot.Floor()] ||
                         spot.On(TileID::BlueDungeonBrick, TileID::GreenDungeonBrick, TileID::PinkDungeonBrick,
                                 TileID::GoldBrick, TileID::SilverBrick, TileID::CopperBrick, TileID::TinBrick,
                                 TileID::TungstenBrick, TileID::PlatinumBrick);
    // A refused floor returns false and costs one try, after which the caller rolls a new cell and
    // a new style.
    return !spot.Indoors() && !onBrick && !spot.OnEvilStone() && !(spot.On(TileID::Sand) && (!inCave || underSea)) &&
           pile.Place(spot);
}

/// Makes so many piles for each column of the world.
void Strew(double density, auto rollCell, auto place) {
    // A world 4200 columns wide at density 0.01 gets about 42 piles, each with 2100 tries. A pile
    // that uses up its tries is dropped.
    for (int i = 0; i < Main::maxTilesX * density; i++) {
        GenDice::Retry(Main::maxTilesX / 2, [&] {
            const std::optional<Point> cell = rollCell();
            return cell && IsOpen(cell->X, cell->Y) && place(DropToFloor(*cell));
        });
    }
}

/// The temple gets half as many.
Point RollSmallPileCell() {
    Point cell = RollCell(Main::worldSurface, Main::maxTilesY - 20);
    if (Main::tile(cell.X, cell.Y).wall() == WallID::LihzahrdBrickUnsafe && GenDice::OneIn(2)) {
        cell = RollCell(Main::worldSurface, Main::maxTilesY - 20);
    }
    return AvoidOcean(cell, Main::worldSurface, Main::maxTilesY - 20);
}

// A cell without a wall comes back empty and uses up one of the pile's tries, so there is no
// endless search in a world with few walls.
std::optional<Point> RollWalledSurfaceCell() {
    const Point cell = RollCell(10, Main::worldSurface);
    return HasWall(cell.X, cell.Y) ? std::optional(cell) : std::nullopt;
}

std::optional<Point> RollEarthWalledSurfaceCell() {
    const Point cell = RollCell(15, Main::worldSurface);
    const bool earthen = IsAnyOf(Main::tile(cell.X, cell.Y).wall(), {WallID::DirtUnsafe, WallID::SnowWallUnsafe});
    return earthen ? std::optional(cell) : std::nullopt;
}

} // namespace

void PilesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Rubble].Value());
    // tileSolid is shared by the whole generator, so these types stay non-solid for all the
    // strewing below, until the loop at the end sets its own list.
    for (const int type : {TileID::HoneyBlock, TileID::MushroomBlock, TileID::RainCloud, TileID::Cloud,
                           TileID::Sunplate, TileID::SnowCloud, TileID::RollingCactus}) {
        Main::tileSolid[type] = false;
    }
    if (goFlintWorldGen) {
        Main::tileSolid[TileID::Boulder] = false;
    }

    // The passes draw from one random sequence, so their order is part of what a seed produces.
    // Large piles go first, while the floors are still free of small ones.
    Strew(0.06, [] { return RollInlandCell(Main::worldSurface, Main::maxTilesY - 300); }, TryCavePile);
    Strew(0.01, [] { return RollCell(Main::maxTilesY - 300, Main::maxTilesY - 10); }, TryUnderworldPile);
    Strew(
        0.003, [] { return RollInlandCell(10, Main::worldSurface); },
        [](Spot at) { return TrySurfacePile(at, false); });
    Strew(0.0035, RollWalledSurfaceCell, [](Spot at) { return TrySurfacePile(at, true); });
    Strew(0.6, RollSmallPileCell, TrySmallCavePile);
    Strew(
        0.02, [] { return RollInlandCell(15, Main::worldSurface); },
        [](Spot at) { return TrySmallSurfacePile(at, false); });
    Strew(0.15, RollEarthWalledSurfaceCell, [](Spot at) { return TrySmallSurfacePile(at, true); });

    // This is not the reverse of the first loop: honey blocks and rolling cacti are left
    // non-solid, while leaf blocks and hives become solid without having been cleared here. Saving
    // and restoring the flags would give later passes a different table.
    for (const int type : {TileID::MushroomBlock, TileID::LeafBlock, TileID::RainCloud, TileID::Cloud, TileID::Sunplate,
                           TileID::Hive, TileID::SnowCloud, TileID::Boulder}) {
        Main::tileSolid[type] = true;
    }
}

} // namespace sod::WorldGen
