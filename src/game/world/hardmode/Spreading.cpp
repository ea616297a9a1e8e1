/*
 * Runs the hard mode part of one cell's random update. The cell's type decides what it may do:
 * sprout a crystal, seed or extend chlorophyte, or infect cells near it. Chlorophyte and infection
 * work against each other, as chlorophyte turns ground around it to jungle and can stop an evil's
 * creep. The helpers pick random cells close by and change them at once, so later picks see the
 * results of earlier ones.
 */
#include "game/world/hardmode/Spreading.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/entities/NPC.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/hardmode/Infection.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

Point RandomCellNear(int i, int j, int reach, UnifiedRandom& random) {
    // The upper bound is left out of the draw, hence the + 1: a reach of 3 gives offsets from -3
    // to 3. The cell itself can be picked.
    return {i + random.Next(-reach, reach + 1), j + random.Next(-reach, reach + 1)};
}

void GrowCrystalShard(int i, int j) {
    const auto [x, y] =
        Point(i, j) + genRand().NextFromList(std::initializer_list<Point>{{-1, 0}, {1, 0}, {0, 1}, {0, 1}});
    // Crystals are counted around the tile they grow on, not around the cell picked for the new
    // one.
    if (Main::tile(x, y).active() || Growth::CountAround(i, j, 6, TileID::Crystals) > 1) {
        return;
    }
    int style = GenDice::Next(18);
    // One time in 50 the common style, 0 to 17, is replaced by one from 18 to 23.
    if (GenDice::OneIn(50)) {
        // The rare crystals that call the slime queen.
        style = 18 + GenDice::Next(6);
    }
    PlaceTile(x, y, TileID::Crystals, true, false, -1, style);
    Growth::Send(x, y);
}

/// Whether there is little enough chlorophyte around for more.
bool Chlorophyte(int i, int j) {
    // The square is twice the reach on each side, so a reach of 35 looks at 70 by 70 tiles.
    const auto isWithin = [=](int reach, int cap) {
        return Growth::Count(i - reach, j - reach, i + reach - 1, j + reach - 1, TileID::Chlorophyte) <= cap;
    };
    if (Main::remixWorld) {
        return isWithin(31, 45) && isWithin(77, 1950);
    }
    // Both caps must hold: the small square limits a single patch, the large one how many patches
    // lie close together. Above the rock layer the caps are far lower.
    return j < Main::rockLayer ? isWithin(52, 20) && isWithin(127, 65) : isWithin(35, 40) && isWithin(85, 130);
}

/// Whether chlorophyte stops an evil at the cell.
bool nearbyChlorophyte(int i, int j) {
    if (i <= 10 || j <= 10 || !InWorld(i, j, 10)) {
        return false;
    }
    const int count = Growth::Count(i - 5, j - 5, i + 4, j + 4, TileID::Chlorophyte, TileID::ChlorophyteBrick);
    // Three tiles always stop the evil, fewer only by chance. Outside remix worlds the roll is -1
    // to 3, so one tile stops it in two cases of five and two tiles in three of five.
    return count >= 3 || (count > 0 && count > GenDice::Next(-1, Main::remixWorld ? 3 : 4));
}

/// False when the tile is not evil.
bool CleanseEvil(int x, int y) {
    const int type = Main::tile(x, y).type();
    // Plants have no pure form in the tables, so they are destroyed instead of retyped.
    if (IsAnyOf(type, {TileID::CorruptPlants, TileID::CorruptThorns, TileID::CorruptVines, TileID::CrimsonPlants,
                       TileID::CrimsonThorns, TileID::CrimsonVines})) {
        KillTile(x, y);
        Growth::Send(x, y);
        return true;
    }
    // The tables only lead from pure to infected, so each pure type is tried until its infected
    // form matches. Ice is not in the list and stays infected.
    for (const int pure :
         {TileID::Grass, TileID::JungleGrass, TileID::Stone, TileID::Sand, TileID::HardenedSand, TileID::Sandstone}) {
        if (type == kCorruption.Infect(pure) || type == kCrimson.Infect(pure)) {
            // Cleansing serves the jungle, so corrupt or crimson grass comes back as jungle grass,
            // not as plain grass.
            Growth::Retype(x, y, pure == TileID::Grass ? TileID::JungleGrass : pure);
            return true;
        }
    }
    return false;
}

void ChlorophyteDefense(int x, int y) {
    if (Main::remixWorld) {
        CleanseEvil(x, y);
    }
}

/// False when the tile stays as it is.
bool TurnIntoJungle(int x, int y) {
    // The result drives the loop in `GrowChlorophyte`: a pick outside the world or on an empty
    // cell ends it.
    if (!InWorld(x, y, 2) || !Main::tile(x, y).active()) {
        return false;
    }
    if (Cells::Holds(x, y, TileID::Dirt)) {
        Growth::Retype(x, y, TileID::Mud);
    } else if (Cells::Holds(x, y, TileID::Grass, TileID::HallowedGrass, TileID::GolfGrass, TileID::GolfGrassHallowed)) {
        Growth::Retype(x, y, TileID::JungleGrass);
    } else {
        return CleanseEvil(x, y);
    }
    return true;
}

void SeedChlorophyte(int i, int j) {
    const auto [x, y] = RandomCellNear(i, j, 10, genRand());
    // The cap is checked around the picked mud, not around the jungle grass that seeds it. Mud
    // directly under one of the three listed plants is passed over.
    if (InWorld(x, y, 2) && Cells::Holds(x, y, TileID::Mud) &&
        !Cells::Holds(x, y - 1, TileID::Trees, TileID::LifeFruit, TileID::DezazudiBulb) && Chlorophyte(x, y)) {
        Growth::Retype(x, y, TileID::Chlorophyte);
    }
}

void GrowChlorophyte(int i, int j) {
    // Growth into a direct neighbour is tried two times out of three; the conversion to jungle
    // below runs either way.
    if (!GenDice::OneIn(3)) {
        const auto [x, y] =
            Point(i, j) + genRand().NextFromList(std::initializer_list<Point>{{1, 0}, {-1, 0}, {0, 1}, {0, -1}});
        if (InWorld(x, y, 2) && Cells::Holds(x, y, TileID::Mud, TileID::JungleGrass) && Chlorophyte(x, y)) {
            Growth::Retype(x, y, TileID::Chlorophyte);
        }
    }
    // Goes on until a pick changes nothing. Every pick starts from the same centre, so the jungle
    // does not wander more than 6 cells away in one update.
    for (bool spreading = true; spreading;) {
        const auto [x, y] = RandomCellNear(i, j, 6, Main::rand());
        spreading = TurnIntoJungle(x, y);
    }
}

// Returns one of the shared tables, or null for a tile that spreads nothing, which callers must
// test. The hallow's `kNone` entries match no tile, as they are negative.
const Infection* InfectionSpreadBy(int type) {
    const auto isGroundOf = [type](const Infection& of) {
        return IsAnyOf(type,
                       {of.stone, of.grass, of.sand, of.ice, of.sandstone, of.hardenedSand, of.jungleGrass, of.thorns});
    };
    if (isGroundOf(kCorruption) || type == TileID::CorruptVines) {
        return &kCorruption;
    }
    if (isGroundOf(kCrimson) || IsAnyOf(type, {TileID::CrimsonPlants, TileID::CrimsonVines})) {
        return &kCrimson;
    }
    if (isGroundOf(kHallow) || IsAnyOf(type, {TileID::HallowedPlants, TileID::HallowedPlants2, TileID::HallowedVines,
                                              TileID::GolfGrassHallowed})) {
        return &kHallow;
    }
    return nullptr;
}

int InfectedType(const Infection& infection, int type) {
    // Golf grass is not in `Infect`, so for the two evils it falls through to `kNone` and stays.
    if (type == TileID::GolfGrass && infection.IsHallow()) {
        return TileID::GolfGrassHallowed;
    }
    // Moss is looked up as the stone it grows on, so mossy stone turns into the biome's plain
    // stone.
    return type == TileID::JungleThorns ? infection.thorns
                                        : infection.Infect(Main::tileMoss[type] ? TileID::Stone : type);
}

/// Each tile taken gives an even chance of another try.
void Creep(int i, int j, const Infection& infection) {
    for (bool again = true; again;) {
        const auto [x, y] = RandomCellNear(i, j, 3, genRand());
        if (!InWorld(x, y, 10)) {
            return;
        }
        // Only the evils are held back; the hallow creeps past chlorophyte. This comes before the
        // lookup below, so in remix worlds the defence can cleanse a cell that the infection could
        // not have taken.
        if (!infection.IsHallow() && nearbyChlorophyte(x, y)) {
            ChlorophyteDefense(x, y);
            return;
        }
        const int infected = InfectedType(infection, Main::tile(x, y).type());
        if (infected == Infection::kNone || CountNearBlocksTypes(x, y, 2, 1, TileID::Sunflower) > 0) {
            return;
        }
        // Three tiles or more in one update need two lucky rolls, so they come at most one time in
        // four.
        again = GenDice::OneIn(2);
        // The type is written directly, so framing and sending have to follow here, in this order.
        Main::tile(x, y).type(infected);
        SquareTileFrame(x, y);
        NetMessage::SendTileSquare(-1, x, y);
    }
}

} // namespace

void hardUpdateWorld(int i, int j) {
    const Tile tile = Main::tile(i, j);
    if (!Main::hardMode || tile.inActive()) {
        return;
    }
    const int type = tile.type();
    if (TileID::Sets::CanGrowCrystalShards[type] && (j > Main::rockLayer || Main::remixWorld) && GenDice::OneIn(5)) {
        GrowCrystalShard(i, j);
    }
    // The bound lies halfway between surface and rock layer: with those at 300 and 500,
    // chlorophyte is handled below 400.
    if (j > (Main::worldSurface + Main::rockLayer) / 2 || Main::remixWorld) {
        if (type == TileID::JungleGrass && GenDice::OneIn(300)) {
            SeedChlorophyte(i, j);
        } else if (type == TileID::Chlorophyte || type == TileID::ChlorophyteBrick) {
            GrowChlorophyte(i, j);
        }
    }

    // Once the plant boss is down, half of the updates stop here, which halves the creep. Crystals
    // and chlorophyte above are not slowed.
    if ((NPC::downedPlantBoss && !GenDice::OneIn(2)) || !AllowedToSpreadInfections) {
        return;
    }
    if (const Infection* infection = InfectionSpreadBy(type)) {
        Creep(i, j, *infection);
    }
}

// Counts columns that hold the type, not tiles: one sunflower two tiles wide counts as 2 however
// tall it is. Counting stops at the cap, and a cap below 1 means no limit.
int CountNearBlocksTypes(int i, int j, int radius, int cap, int type) {
    int columns = 0;
    for (int x = i - radius; x <= i + radius && (cap < 1 || columns < cap); x++) {
        columns += ToInt(Growth::Count(x, j - radius, x, j + radius, type) > 0);
    }
    return columns;
}

} // namespace sod::WorldGen
