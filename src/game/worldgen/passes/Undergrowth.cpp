// The plants of the jungle and the mushroom caves, and the vines under every kind of grass.
#include "base/random/UnifiedRandom.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

#include <bitset>

namespace sod::WorldGen {

namespace {

// Grows plants on grass that is already in place: trees and small plants on top of it, vines and
// bee hives below. The plant passes test a grass tile and place into the cell above it. VinesPass
// instead walks each column several times through HangVines, passing a sprout function that
// decides which vine a tile may bear. A sprout function may also change the map, as the jungle one
// does when it hangs a hive in place of a vine.
bool HasLevelUnderside(int x, int y) {
    return Main::tile(x, y).active() && !Main::tile(x, y).bottomSlope();
}

bool CanBearVine(int x, int y) {
    return !Main::tile(x, y).bottomSlope() && GrowMoreVines(x, y);
}

/// Hangs vines down a column. `sprout` is asked at every tile, and names the vine that may start under it.
void HangVines(int x, int top, int bottom, auto sprout) {
    // How many vine tiles are still to hang. Any active tile resets it, so a vine ends at the
    // first obstacle, and vines hung by an earlier call are not overwritten.
    int remaining = 0;
    int vine = 0;
    for (int y = top; y < bottom; y++) {
        if (!Main::tile(x, y).active()) {
            if (remaining > 0) {
                remaining--;
                Cells::Put(x, y, vine);
                if (IsAnyOf(vine, {TileID::Vines, TileID::VineFlowers})) {
                    // Copies from the tile directly above, so the paint of the leaves or grass is
                    // handed down the whole vine.
                    Main::tile(x, y).CopyPaintAndCoating(Main::tile(x, y - 1));
                }
            }
            continue;
        }
        remaining = 0;
        // `sprout` runs before the three in five roll, so whatever it does to the map stands even
        // if no vine follows.
        if (const std::optional<int> kind = sprout(x, y); kind && GenDice::Next(5) < 3) {
            vine = *kind;
            // A length of 1 to 9. With 3 under a tile at row 100, rows 101 to 103 are filled, or
            // fewer if something is in the way.
            remaining = GenDice::Next(1, 10);
        }
    }
}

std::optional<int> SproutForestVine(int x, int y) {
    if (!(Main::tile(x, y).type() == TileID::Grass ||
          (Main::tile(x, y).type() == TileID::LeafBlock && GenDice::OneIn(4))) ||
        !CanBearVine(x, y)) {
        return std::nullopt;
    }
    // The wall behind the grass or behind the first vine tile is enough to make the whole vine
    // flower.
    const bool leafyWall = Cells::Any(x, y, x, y + 1, [](int i, int j) {
        return IsAnyOf(Main::tile(i, j).wall(),
                       {WallID::Flower, WallID::FlowerUnsafe, WallID::Grass, WallID::GrassUnsafe});
    });
    return (remixWorldGen && GenDice::OneIn(5)) || leafyWall ? TileID::VineFlowers : TileID::Vines;
}

// Tries to hang a 2 by 2 hive under (x, y) and (x + 1, y), and returns true only if it did. The
// caller has already made sure that (x, y) is jungle grass. Normally the right neighbour must be
// jungle grass too and a one in forty roll must pass; a cluster skips both.
bool TryHangHive(int x, int y) {
    if (!SolidTileAllowTopSlope(x + 1, y)) {
        return false;
    }
    const bool clustered =
        fedBigOwls && y < Main::maxTilesY - 10 && HasLevelUnderside(x, y - 1) && HasLevelUnderside(x + 1, y - 1) &&
        IsAnyOf(Main::tile(x, y - 1).type(), {TileID::JungleGrass, TileID::BeeHive, TileID::CrispyHoneyBlock});
    if (!clustered && !(Main::tile(x + 1, y).type() == TileID::JungleGrass && GenDice::OneIn(40))) {
        return false;
    }
    // Plants that can be cut do not block, since they are killed before the hive is stamped. Other
    // hives do, as do liquid and house walls.
    const bool blocked = Cells::Any(x, y + 1, x + 1, y + 2, [](int i, int j) {
        return (Main::tile(i, j).active() &&
                (!Main::tileCut[Main::tile(i, j).type()] || Main::tile(i, j).type() == TileID::BeeHive)) ||
               Main::tile(i, j).liquid() > 0 || Main::wallHouse[Main::tile(i, j).wall()];
    });
    // Hives keep 20 tiles apart, but only 3 to 9 in a cluster.
    if (blocked || CountNearBlocksTypes(x, y, clustered ? GenDice::Next(3, 10) : 20, 1, TileID::BeeHive) > 0) {
        return false;
    }
    Cells::ForEach(x, y + 1, x + 1, y + 2, [](int i, int j) { KillTile(i, j); });
    Cells::Stamp({x, y + 1}, {2, 2}, TileID::BeeHive);
    return true;
}

std::optional<int> SproutJungleVine(int x, int y) {
    // TryHangHive must stay last: it changes the map, so it may run only where a vine could grow,
    // and a hung hive rules the vine out.
    return Main::tile(x, y).type() == TileID::JungleGrass && CanBearVine(x, y) && !TryHangHive(x, y)
               ? std::optional(TileID::JungleVines)
               : std::nullopt;
}

} // namespace

void JungleTreesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::MahoganyTrees].Value());
    UnifiedRandom& random = genRand();
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        for (int y = ToInt(Main::worldSurface) - 1; y < Main::maxTilesY - 350; y++) {
            // The number is drawn first, so the drunk world uses up the same draw here although it
            // tries every cell.
            if (random.Next(10) == 0 || drunkWorldGen) {
                GrowUndergroundTree(x, y);
            }
        }
    }
}

void GlowingMushroomsAndJunglePlantsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    Cells::ForEach(0, 1, Main::maxTilesX - 1, Main::maxTilesY - 1, [](int x, int y) {
        if (y >= ToInt(Main::worldSurface) && Cells::Holds(x, y, TileID::MushroomGrass)) {
            // Stops as soon as something stands on the grass. If three attempts bring no tree, a
            // small mushroom takes the place.
            for (int attempt = 0; attempt < 3 && !Main::tile(x, y - 1).active(); attempt++) {
                GrowTree(x, y);
            }
            if (!Main::tile(x, y - 1).active()) {
                PlaceTile(x, y - 1, TileID::MushroomPlants, true);
            }
        }
        if (Cells::Holds(x, y, TileID::JungleGrass) && !Main::tile(x, y - 1).active()) {
            PlaceTile(x, y - 1, TileID::JunglePlants, true);
        }
    });
}

void JunglePlantsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // A number of attempts, many of which hit no jungle grass and are simply dropped.
    for (int i = 0; i < Main::maxTilesX * 100; i++) {
        // Picks the half of the world away from the dungeon. At a width of 4200, x is drawn from
        // 40 to 2059, and 2100 is added when the dungeon is on the left.
        const int x =
            GenDice::Next(40, Main::maxTilesX / 2 - 40) + (GenVars::dungeonSide < 0 ? Main::maxTilesX / 2 : 0);
        const int y = Cells::Ground(x, GenDice::Next(Main::maxTilesY - 300), Main::maxTilesY - 300);
        if (!Cells::Holds(x, y, TileID::JungleGrass)) {
            continue;
        }
        PlaceJunglePlant(x, y - 1, TileID::PlantDetritus, GenDice::Next(8), 0);
        // The second kind of plant is tried only if the first did not fit, which is read back from
        // the map.
        if (Main::tile(x, y - 1).type() != TileID::PlantDetritus) {
            PlaceJunglePlant(x, y - 1, TileID::PlantDetritus, GenDice::Next(12), 1);
        }
    }
}

void VinesPass(GenerationProgress& progress, const GameConfiguration&) {
    struct Kind {
        int grass;
        int vine;
    };

    static constexpr Kind kPlainKinds[] = {{TileID::MushroomGrass, TileID::MushroomVines},
                                           {TileID::CorruptGrass, TileID::CorruptVines},
                                           {TileID::CrimsonGrass, TileID::CrimsonVines},
                                           {TileID::AshGrass, TileID::AshVines}};
    progress.SetMessage(Lang::gen[GenText::Vines].Value());
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        HangVines(x, 0, remixWorldGen ? Main::maxTilesY - 200 : ToInt(Main::worldSurface), SproutForestVine);
        HangVines(x, 5, Main::maxTilesY - 5, SproutJungleVine);
        // Lists the tile types in this column, so that grasses which do not occur cost no further
        // walk. Skipping changes no random draws, because a sprout function rolls only after its
        // grass has matched. The set must be larger than any tile type, or `set` throws.
        std::bitset<TileID::Room> present;
        for (int y = 0; y < Main::maxTilesY; y++) {
            // Inactive cells are counted too; that costs at most a needless walk, as HangVines
            // asks `sprout` only at active tiles.
            present.set(Main::tile(x, y).type());
        }
        for (const Kind kind : kPlainKinds) {
            if (!present[kind.grass]) {
                continue;
            }
            HangVines(x, 0, Main::maxTilesY, [kind](int i, int j) {
                const bool sprouts = Main::tile(i, j).type() == kind.grass &&
                                     (kind.grass != TileID::MushroomGrass || GenDice::OneIn(5)) && CanBearVine(i, j);
                return sprouts ? std::optional(kind.vine) : std::nullopt;
            });
        }
    }
}

} // namespace sod::WorldGen
