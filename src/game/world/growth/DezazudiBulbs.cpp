/*
 * Makes up to 2500 random tries to plant one bulb on the jungle side of the world, and tells
 * whether one took. A try picks a column and a depth, climbs to the nearest bed above, and
 * attempts the bulb there and in the two columns beside it. The demands loosen as tries run out:
 * the last 499 also accept mud and carve a pocket, and the last 199 accept a bed whose tile is
 * gone but whose type remains.
 */
#include "game/world/growth/DezazudiBulbs.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Containers.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// One of these in the pocket vetoes the carving, whatever the score. Containers and paintings are
// refused by their own tests in CanCarve.
constexpr auto kNeverCarved = TileID::Sets::Factory.CreateBoolSet({TileID::LihzahrdBrick,
                                                                   TileID::LihzahrdAltar,
                                                                   TileID::ClosedDoor,
                                                                   TileID::OpenDoor,
                                                                   TileID::DemonAltar,
                                                                   TileID::Anvils,
                                                                   TileID::Chairs,
                                                                   TileID::Tables,
                                                                   TileID::GrandfatherClocks,
                                                                   TileID::RichMahogany,
                                                                   TileID::Statues,
                                                                   TileID::BoulderStatue,
                                                                   TileID::MushroomStatue,
                                                                   TileID::Boulder,
                                                                   TileID::BouncyBoulder,
                                                                   TileID::LifeCrystalBoulder,
                                                                   TileID::Traps,
                                                                   TileID::GeyserTrap,
                                                                   TileID::Heart,
                                                                   TileID::MinecartTrack});

/// Nearly all jungle, with nothing built in it.
bool CanCarve(Rectangle pocket) {
    int score = 0;
    for (int x = pocket.X; x < pocket.Right(); x++) {
        for (int y = pocket.Y; y < pocket.Bottom(); y++) {
            const Tile tile = Main::tile(x, y);
            if (IsAContainer(tile) || TileID::Sets::Paintings[tile.type()] || kNeverCarved[tile.type()]) {
                return false;
            }
            // Mud and jungle grass add one, other tiles take one away and empty cells count
            // nothing. Of the 16 cells, 14 of mud and 2 of stone score 12 and pass; 13 and 3 score
            // 10 and fail.
            score += IsAnyOf(tile.type(), {TileID::Mud, TileID::JungleGrass}) ? 1 : -ToInt(tile.active());
        }
        // This merely saves work for a 4 by 4 pocket: a score of -1 after the first column could
        // climb no higher than 11.
        if (score < 0) {
            return false;
        }
    }
    return score >= 12;
}

bool AttemptToGenerateDezazudiBulbAt(int i, int j, bool forceBulb) {
    if (forceBulb) {
        const Rectangle pocket(i - 2, j - 2, 4, 4);
        // The whole pocket is judged before a cell is cleared, so a refusal leaves the world as it
        // was.
        if (!CanCarve(pocket)) {
            return false;
        }
        Cells::ForArea(pocket, [=](int x, int y) {
            Main::tile(x, y).ClearTile();
            // The middle cells, columns i - 1 to i and rows j - 1 to j, stay empty for the bulb.
            // The 12 cells around them become jungle grass, which gives it a bed.
            if (!Rectangle(i - 1, j - 1, 2, 2).Contains(x, y)) {
                Cells::Put(x, y, TileID::JungleGrass);
            }
            SquareTileFrame(x, y);
        });
    }
    PlaceJunglePlant(i, j, TileID::DezazudiBulb, 0, 0);
    // Success is read from the tile itself, because natural spots are tried blindly and often
    // refuse the plant.
    if (!Cells::Holds(i, j, TileID::DezazudiBulb)) {
        return false;
    }
    for (const int x : {i, i + 2, i - 1}) {
        SquareTileFrame(x, j);
    }
    // A carved pocket changes more cells than the bulb alone, so a larger square is sent.
    Growth::SendAround(i, j, forceBulb ? 8 : 5);
    return true;
}

// Climbs from the row above y and returns the first bed it meets. It gives up after 500 rows or at
// the surface, whichever comes first.
std::optional<int> FindBedAbove(int x, int y, bool acceptMud, bool acceptEmptied) {
    for (int row = y - 1; row >= Max(ToInt(Main::worldSurface), y - 500); row--) {
        const Tile tile = Main::tile(x, row);
        if ((acceptEmptied || tile.active()) &&
            (tile.type() == TileID::JungleGrass || (acceptMud && tile.type() == TileID::Mud))) {
            return row;
        }
    }
    return std::nullopt;
}

} // namespace

bool GenerateDezazudiBulbOnAllMechsDefeated() {
    // The jungle lies opposite the dungeon.
    const bool jungleOnRight = Main::dungeonX <= Main::maxTilesX * 0.5;
    for (int triesLeft = 2500; triesLeft > 0; triesLeft--) {
        const bool force = triesLeft < 500;
        // In a world 4200 columns wide with the jungle on the right, this draws from about column
        // 2730 to 3570.
        const int x = GenDice::Next(Main::maxTilesX * (jungleOnRight ? 0.65 : 0.15),
                                    Main::maxTilesX * (jungleOnRight ? 0.85 : 0.35));
        const auto bed =
            FindBedAbove(x, GenDice::Next(Main::worldSurface, Main::UnderworldLayer()), force, triesLeft < 200);
        // The test does the planting, and any_of stops at the first success, so no second bulb is
        // planted. The bed was found in column x alone; its neighbours are tried at the same row,
        // one above the bed.
        if (bed && std::ranges::any_of(Array{x, x - 1, x + 1}, [&](int column) {
                return AttemptToGenerateDezazudiBulbAt(column, *bed - 1, force);
            })) {
            return true;
        }
    }
    return false;
}

} // namespace sod::WorldGen
