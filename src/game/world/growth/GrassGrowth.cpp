// What a grass tile does when the world update picks it.

#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Grass.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/growth/Trees.h"

namespace sod::WorldGen {
namespace {

// Applied to the picked tile and again to each neighbour, so the lookups around them stay inside
// the world.
constexpr int kMargin = 10;

/// A grass tile and the block of cells around it, ends excluded.
struct Patch {
    int x;
    int y;
    int minX;
    int maxX;
    int minY;
    int maxY;

    Tile Turf() const { return Main::tile(x, y); }
    // Plants are placed in this row, so minY has to be the row directly over the turf.
    Tile Above() const { return Main::tile(x, minY); }

    /// Sows a plant on bare grass, one time in `chance`; true when it tried.
    bool Sprout(int plant, int chance) const {
        // An occupied cell ends the attempt before a random number is drawn. Past this point the
        // answer is true even if the plant finds no hold, and the jungle relies on that to try one
        // thing per visit.
        if (Above().active() || genRand().Next(chance) != 0) {
            return false;
        }
        if (PlaceTile(x, minY, plant, true)) {
            Above().CopyPaintAndCoating(Turf());
            Growth::SendAround(x, minY, 1);
        }
        return true;
    }

    /// Offers each neighbour to `convert`, which tells whether it changed; row by row unless `byColumns`.
    template <class Convert>
    void Spread(Convert convert, bool byColumns = false) const {
        const int width = maxX - minX;
        const int height = maxY - minY;
        bool changed = false;
        // One index serves both orders. In a 3 by 3 block, index 5 is the third column of the
        // second row when going by rows, and the second column of the third row when going by
        // columns.
        for (int index = 0; index < width * height; ++index) {
            const int column = minX + (byColumns ? index / height : index % width);
            const int row = minY + (byColumns ? index % height : index / width);
            if ((column != x || row != y) && InWorld(column, row, kMargin) && Main::tile(column, row).active()) {
                // The call stands before the || so that it runs for every neighbour; the other way
                // round, the first change would stop the rest.
                changed = convert(column, row) || changed;
            }
        }
        // One square around the tile covers all the changes, instead of a message for each.
        if (changed) {
            Growth::SendAround(x, y, 3);
        }
    }

    /// Turns a neighbour of type `soil` into `grass` in this tile's colours; true when it did.
    bool Overgrow(int column, int row, int soil, int grass) const {
        if (Main::tile(column, row).type() != soil) {
            return false;
        }
        // SpreadGrass gives no result and may refuse, for instance when the cell is not exposed,
        // so the type is read again afterwards. Passing false keeps it to this one cell.
        SpreadGrass(column, row, soil, grass, false, Turf().BlockColorAndCoating());
        if (Main::tile(column, row).type() != grass) {
            return false;
        }
        SquareTileFrame(column, row);
        return true;
    }

    void SpreadOnto(int soil, bool byColumns = false) const {
        const int grass = Turf().type();
        Spread([&](int column, int row) { return Overgrow(column, row, soil, grass); }, byColumns);
    }

    /// Counts a type of tile nearby on every second column and row, which meets each 2 by 2 plant once.
    int CountNearby(int type, int radius) const {
        int count = 0;
        // A radius of 100 looks at 100 by 100 cells instead of 200 by 200. The limits keep the
        // search two cells away from the edges of the world.
        for (int column = Max(x - radius, 2); column < Min(x + radius, Main::maxTilesX - 2); column += 2) {
            for (int row = Max(y - radius, 2); row < Min(y + radius, Main::maxTilesY - 2); row += 2) {
                if (Main::tile(column, row).active() && Main::tile(column, row).type() == type) {
                    ++count;
                }
            }
        }
        return count;
    }

    void GrowTreeWithLeaves() const {
        if (GrowTree(x, y) && PlayerLOS(x, y)) {
            // The check starts at the foot of the new trunk, one above the turf. Trees out of the
            // players' sight shed no leaves.
            TreeGrowFXCheck(x, y - 1);
        }
    }
};

/// The two grasses of an evil, and its weed.
struct Evil {
    int onDirt;
    int onMud;
    int plant;
};

// Thorns count as part of their evil, so they spread its grass as well. Other types give nothing.
std::optional<Evil> EvilOf(int type) {
    if (type == TileID::CorruptGrass || type == TileID::CorruptJungleGrass || type == TileID::CorruptThorns) {
        return Evil{TileID::CorruptGrass, TileID::CorruptJungleGrass, TileID::CorruptPlants};
    }
    if (type == TileID::CrimsonGrass || type == TileID::CrimsonJungleGrass || type == TileID::CrimsonThorns) {
        return Evil{TileID::CrimsonGrass, TileID::CrimsonJungleGrass, TileID::CrimsonPlants};
    }
    return std::nullopt;
}

// Mud and dirt always yield, and other grasses do so only with `overGrass`. The grass of the rival
// evil is not on the list, so the two do not overrun each other here.
void SpreadEvil(const Patch& patch, Evil evil, bool overGrass) {
    patch.Spread([&](int x, int y) {
        const int type = Main::tile(x, y).type();
        if (type == TileID::Mud) {
            // The neighbour's own type is passed as the soil, which lets the same path convert
            // bare soil and living grass.
            return patch.Overgrow(x, y, type, evil.onMud);
        }
        const bool yields =
            type == TileID::Dirt ||
            (overGrass &&
             Array{TileID::Grass, TileID::HallowedGrass, TileID::GolfGrass, TileID::GolfGrassHallowed}.Contains(type));
        return yields && patch.Overgrow(x, y, type, evil.onDirt);
    });
}

// Takes dirt at all times and other grasses, evil included, only while infections may spread. Mown
// grass stays mown in its hallowed form; mud is left alone.
void SpreadHallow(const Patch& patch) {
    patch.Spread([&](int x, int y) {
        const int type = Main::tile(x, y).type();
        const bool yields =
            type == TileID::Dirt ||
            (AllowedToSpreadInfections &&
             Array{TileID::Grass, TileID::CorruptGrass, TileID::CrimsonGrass, TileID::GolfGrass}.Contains(type));
        return yields && patch.Overgrow(x, y, type,
                                        type == TileID::GolfGrass ? TileID::GolfGrassHallowed : TileID::HallowedGrass);
    });
}

void GrowPumpkin(const Patch& patch) {
    constexpr int kMaxNearby = 5;
    // Five pumpkins nearby still allow a sixth.
    if (patch.CountNearby(TileID::Pumpkins, 100) > kMaxNearby) {
        return;
    }
    PlacePumpkin(patch.x, patch.minY);
    // Placement is confirmed from the tile. The square sent starts one cell up and to the left, to
    // cover the whole 2 by 2 plant.
    if (Main::NetHost() && patch.Above().type() == TileID::Pumpkins) {
        NetMessage::SendTileSquare(-1, patch.x - 1, patch.minY - 1, 2, 2);
    }
}

void GrowCommonGrass(const Patch& patch, int type) {
    if (Main::halloween && genRand().Next(75) == 0 && (type == TileID::Grass || type == TileID::HallowedGrass)) {
        GrowPumpkin(patch);
    }
    const auto evil = EvilOf(type);
    const bool isThorn = type == TileID::CorruptThorns || type == TileID::CrimsonThorns;
    // Nothing sprouts under liquid, but the grass still spreads below. Golf grass and thorns get
    // no plants in either case.
    if (patch.Above().liquid() == 0) {
        if (type == TileID::Grass) {
            patch.Sprout(TileID::Plants, 12);
        } else if (type == TileID::HallowedGrass) {
            patch.Sprout(TileID::HallowedPlants, 10);
        } else if (evil && !isThorn) {
            patch.Sprout(evil->plant, 10);
        }
    }
    if (evil) {
        // With infections switched off, evil grass still creeps over dirt and mud, while thorns do
        // not spread at all.
        if (!isThorn || AllowedToSpreadInfections) {
            SpreadEvil(patch, *evil, AllowedToSpreadInfections);
        }
    } else if (type == TileID::HallowedGrass || type == TileID::GolfGrassHallowed) {
        SpreadHallow(patch);
    } else {
        // The result is named outright because golf grass also comes this way and spreads as
        // ordinary grass; SpreadOnto would copy its own type.
        patch.Spread([&](int x, int y) { return patch.Overgrow(x, y, TileID::Dirt, TileID::Grass); });
    }
}

/// Tries a wide heap of leaves, then a narrow one.
void GrowDetritus(const Patch& patch) {
    PlaceJunglePlant(patch.x, patch.minY, TileID::PlantDetritus, genRand().Next(8), 0);
    // If the wide heap took, the narrow one must not be tried in the same place.
    if (patch.Above().type() == TileID::PlantDetritus) {
        Growth::SendAround(patch.x, patch.minY, 4);
        return;
    }
    PlaceJunglePlant(patch.x, patch.minY, TileID::PlantDetritus, genRand().Next(12), 1);
    if (patch.Above().type() == TileID::PlantDetritus) {
        Growth::SendAround(patch.x, patch.minY, 3);
    }
}

void GrowSurfaceJungle(const Patch& patch) {
    const Tile above = patch.Above();
    // An attempted sprout, even a failed one, uses up the visit. Otherwise a tree has one chance
    // in 500, over a free cell or small jungle growth, and leaf litter one in 25 when that fails.
    if (!patch.Sprout(TileID::JunglePlants, 7)) {
        if (genRand().Next(500) == 0 &&
            (!above.active() ||
             Array{TileID::JunglePlants, TileID::JunglePlants2, TileID::JungleThorns}.Contains(above.type()))) {
            patch.GrowTreeWithLeaves();
        } else if (genRand().Next(25) == 0 && above.liquid() == 0) {
            GrowDetritus(patch);
        }
    }
    patch.SpreadOnto(TileID::Mud);
}

void GrowBulb(const Patch& patch) {
    // A single bulb within 150 cells is enough to prevent another.
    if (patch.CountNearby(TileID::DezazudiBulb, 150) > 0) {
        return;
    }
    PlaceJunglePlant(patch.x, patch.minY, TileID::DezazudiBulb, 0, 0);
    for (const int dx : {0, 2, -1}) {
        SquareTileFrame(patch.x + dx, patch.minY);
    }
    // Planting may be refused, so the square is sent only when the bulb is really there.
    if (patch.Above().type() == TileID::DezazudiBulb) {
        Growth::SendAround(patch.x, patch.minY, 5);
    }
}

void GrowLifeFruit(const Patch& patch) {
    // Expert worlds need less distance between fruits, so they can hold more of them.
    if (patch.CountNearby(TileID::LifeFruit, Main::expertMode() ? 50 : 60) > 0) {
        return;
    }
    PlaceJunglePlant(patch.x, patch.minY, TileID::LifeFruit, genRand().Next(3), 0);
    SquareTileFrame(patch.x, patch.minY);
    SquareTileFrame(patch.x + 1, patch.minY + 1);
    if (patch.Above().type() == TileID::LifeFruit) {
        Growth::SendAround(patch.x, patch.minY, 4);
    }
}

void GrowCaveJungle(const Patch& patch) {
    // The result is kept because the grass must spread whether or not a plant was tried.
    const bool sprouted = patch.Sprout(TileID::JunglePlants, 10);
    patch.SpreadOnto(TileID::Mud);
    if (sprouted || genRand().Next(25) != 0 || patch.Above().liquid() > 0) {
        return;
    }
    // These odds multiply with the one in 25 above: a bulb is tried in about one of 1500 visits
    // that get this far.
    if (Main::hardMode && NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3 &&
        genRand().Next(60) == 0) {
        GrowBulb(patch);
    }
    // About one in 750 such visits tries a fruit in expert worlds and one in 1000 elsewhere;
    // failing the roll or the boss conditions leads to leaf litter.
    if (Main::hardMode && NPC::downedMechBossAny && genRand().Next(Main::expertMode() ? 30 : 40) == 0) {
        GrowLifeFruit(patch);
    } else {
        GrowDetritus(patch);
    }
}

void GrowAboveSurface(const Patch& patch) {
    switch (const int type = patch.Turf().type()) {
    case TileID::Grass:
    case TileID::CorruptGrass:
    case TileID::CorruptThorns:
    case TileID::HallowedGrass:
    case TileID::CrimsonGrass:
    case TileID::CrimsonThorns:
    case TileID::GolfGrass:
    case TileID::GolfGrassHallowed:
    case TileID::CorruptJungleGrass:
    case TileID::CrimsonJungleGrass:
        GrowCommonGrass(patch, type);
        break;
    case TileID::JungleGrass:
        GrowSurfaceJungle(patch);
        break;
    case TileID::MushroomGrass:
        // An inactive turf bears neither plants nor trees, yet it still spreads over mud.
        if (!patch.Turf().inActive()) {
            patch.Sprout(TileID::MushroomPlants, 10);
            if (genRand().Next(300) == 0) {
                patch.GrowTreeWithLeaves();
            }
        }
        patch.SpreadOnto(TileID::Mud);
        break;
    case TileID::AshGrass:
        patch.Sprout(TileID::AshPlants, 10);
        patch.SpreadOnto(TileID::Ash, true);
        break;
    default:
        break;
    }
}

void GrowBelowSurface(const Patch& patch) {
    switch (const int type = patch.Turf().type()) {
    case TileID::CorruptGrass:
    case TileID::CrimsonGrass:
    case TileID::CorruptJungleGrass:
    case TileID::CrimsonJungleGrass:
        // Below the surface this switch governs evil grass entirely, weeds included; above it,
        // dirt and mud are taken even when it is off. Other grasses are not overrun down here.
        if (AllowedToSpreadInfections) {
            // value() throws on an empty result. EvilOf knows all four types of this case, and a
            // type added here must be added there too.
            const Evil evil = EvilOf(type).value();
            patch.Sprout(evil.plant, 2);
            SpreadEvil(patch, evil, false);
        }
        break;
    case TileID::JungleGrass:
        GrowCaveJungle(patch);
        break;
    case TileID::MushroomGrass:
        patch.Sprout(TileID::MushroomPlants, 10);
        patch.SpreadOnto(TileID::Mud);
        // Cattails are tried only where liquid stands directly on the turf.
        if (Main::tile(patch.x, patch.y - 1).liquid() > 0) {
            PlaceCatTail(patch.x, patch.y - 1);
        }
        if (genRand().Next(250) == 0) {
            patch.GrowTreeWithLeaves();
        }
        break;
    case TileID::AshGrass:
        patch.Sprout(TileID::AshPlants, 2);
        patch.SpreadOnto(TileID::Ash);
        break;
    default:
        break;
    }
}

} // namespace

// The block excludes maxI and maxJ, so a tile with its eight neighbours is i - 1 to i + 2 by j - 1
// to j + 2. The caller decides which set of rules applies; the depth is not checked here.
void UpdateWorld_GrassGrowth(int i, int j, int minI, int maxI, int minJ, int maxJ, bool underground) {
    if (!InWorld(i, j, kMargin)) {
        return;
    }
    const Patch patch{i, j, minI, maxI, minJ, maxJ};
    if (underground) {
        GrowBelowSurface(patch);
    } else {
        GrowAboveSurface(patch);
    }
}

} // namespace sod::WorldGen
