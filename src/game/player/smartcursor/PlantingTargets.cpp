// Where the smart cursor sows and plants.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileSets.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/smartcursor/SmartCursorSteps.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/CanCutTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Tile.h"

namespace sod::SmartCursorHelper {
namespace {

// Step_AlchemySeeds casts an item's placeStyle to this, so the order is fixed: 0 is Daybloom and 6
// is Shiverthorn.
enum class Herb { Daybloom, Moonglow, Blinkroot, Deathweed, Waterleaf, Fireblossom, Shiverthorn };

// Looks at the 3 by 3 block around the cell, corners included. FindBareSoil passes an active cell,
// so the gap is one of its eight neighbours.
bool IsExposed(int x, int y) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            if (!Main::tile(column, row).active()) {
                return true;
            }
        }
    }
    return false;
}

bool SeedTakesOn(int seed, int soil) {
    switch (seed) {
    case ItemID::CorruptSeeds:
    case ItemID::CrimsonSeeds:
        return soil == TileID::Dirt || soil == TileID::Mud;
    case ItemID::MushroomGrassSeeds:
    case ItemID::JungleGrassSeeds:
        return soil == TileID::Mud;
    case ItemID::AshGrassSeeds:
        return soil == TileID::Ash;
    // Also reached by the two items of Step_StaffOfRegrowth, whose types come in as `seed`.
    default:
        return soil == TileID::Dirt;
    }
}

Focus FindBareSoil(const SmartCursorUsageInfo& info) {
    return FindNearest(info, [&](int x, int y, Tile tile) {
        return tile.nactive() && SeedTakesOn(info.item.type, tile.type()) && IsExposed(x, y);
    });
}

bool IsLawn(int type) {
    return IsAnyOf(type, {TileID::Grass, TileID::GolfGrass, TileID::HallowedGrass, TileID::GolfGrassHallowed});
}

// Checks one column of the plant: (x, y) is the lower of its two cells, and the lawn lies at y +
// 1. Step_PumpkinSeeds asks for x and x + 1, so the chosen cell is the lower left of a 2 by 2
// square.
bool FitsHalfOfPumpkin(int x, int y) {
    const auto isClear = [x](int row) {
        const Tile tile = Main::tile(x, row);
        return !tile.active() ||
               (!Main::tileSolid[tile.type()] && WorldGen::CanCutTile(x, row, TileCuttingContext::TilePlacement));
    };
    const Tile ground = Main::tile(x, y + 1);
    return ground.active() && IsUnshaped(ground) && IsLawn(ground.type()) && isClear(y - 1) && isClear(y);
}

// `cell` is where the herb would stand, `ground` the type beneath it. Clay pots and planter boxes
// satisfy `on` whatever the herb, so on({}) accepts those two alone. The test of the liquid
// applies to them as well.
bool HerbGrows(Herb herb, Tile cell, int ground) {
    const auto on = [ground](std::initializer_list<int> soils) {
        return ground == TileID::ClayPot || ground == TileID::PlanterBox || IsAnyOf(ground, soils);
    };
    const bool dry = cell.liquid() == 0;
    switch (herb) {
    case Herb::Daybloom:
        return dry && (on({}) || IsLawn(ground));
    case Herb::Moonglow:
        return dry && on({TileID::JungleGrass});
    case Herb::Blinkroot:
        return dry && on({TileID::Dirt, TileID::Mud});
    case Herb::Deathweed:
        return dry && on({TileID::Crimstone, TileID::CrimsonGrass, TileID::CorruptGrass, TileID::Ebonstone});
    case Herb::Waterleaf:
        return (dry || !cell.lava()) && on({TileID::Sand, TileID::Pearlsand});
    case Herb::Fireblossom:
        return (dry || cell.lava()) && on({TileID::Ash, TileID::AshGrass});
    case Herb::Shiverthorn:
        return (dry || !cell.lava()) &&
               on({TileID::SnowBlock, TileID::IceBlock, TileID::CorruptIce, TileID::HallowedIce, TileID::FleshIce});
    }
    // Reached for a placeStyle outside the enum, which no rule restricts.
    return true;
}

bool IsAcornSoil(int type) {
    return IsLawn(type) || IsAnyOf(type, {TileID::CorruptGrass, TileID::Sand, TileID::JungleGrass, TileID::Ebonsand,
                                          TileID::Pearlsand, TileID::SnowBlock, TileID::CrimsonGrass, TileID::Crimsand,
                                          TileID::AshGrass, TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass});
}

// Keeps saplings three cells apart from the spot in the same row: for x = 50, one at 47 to 49 or
// 51 to 53 rules it out.
bool HasSaplingBeside(int x, int y) {
    return std::ranges::any_of(std::array{-1, 1, -2, 2, -3, 3}, [&](int dx) {
        const Tile tile = Main::tile(x + dx, y);
        return tile.active() && TileID::Sets::CommonSapling[tile.type()];
    });
}

// Filled by position in Step_Acorns and Step_GemCorns, so the order of the fields matters.
struct TreeNeeds {
    std::function<bool(int)> isSoil;
    int height;
    int sapling;
    bool standsInJungleWater = false;
};

Focus FindSaplingSpot(const SmartCursorUsageInfo& info, const TreeNeeds& tree) {
    // The clearance test below looks `height` rows up. With the acorn's 20 and a first row of 21,
    // the topmost row is 1, still inside the world.
    if (info.reachableStartY <= 20) {
        return {};
    }
    const auto isSoil = [&](int x, int y) { return Main::tile(x, y).active() && tree.isSoil(Main::tile(x, y).type()); };
    return FindNearest(info, [&](int x, int y, Tile tile) {
        const Tile ground = Main::tile(x, y + 1);
        if (!isSoil(x, y + 1) || !WorldGen::SolidTile2(ground) || !IsOpen(tile) || !IsOpen(Main::tile(x, y - 1)) ||
            HasSaplingBeside(x, y)) {
            return false;
        }
        // Liquid in the cell on either side counts too. Only an acorn over jungle grass may be
        // planted wet.
        const bool wet = Main::tile(x - 1, y).liquid() > 0 || tile.liquid() > 0 || Main::tile(x + 1, y).liquid() > 0;
        if (wet && !(tree.standsInJungleWater && ground.type() == TileID::JungleGrass)) {
            return false;
        }
        // A second soil cell must adjoin the one below. The clear area is five columns wide and,
        // for an acorn, runs from y - 20 to y, 21 rows in all.
        return (isSoil(x - 1, y + 1) || isSoil(x + 1, y + 1)) &&
               WorldGen::EmptyTileCheck(x - 2, x + 2, y - tree.height, y, tree.sapling);
    });
}

} // namespace

Focus Step_GrassSeeds(SmartCursorUsageInfo& info) {
    return ItemID::Sets::GrassSeeds[info.item.type] ? FindBareSoil(info) : std::nullopt;
}

Focus Step_StaffOfRegrowth(SmartCursorUsageInfo& info) {
    return IsAnyOf(info.item.type, {ItemID::StaffofRegrowth, ItemID::AcornAxe}) ? FindBareSoil(info) : std::nullopt;
}

Focus Step_PumpkinSeeds(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::Pumpkins) {
        return {};
    }
    return FindNearest(info, [](int x, int y, Tile) {
        return y <= Main::worldSurface - 2 && FitsHalfOfPumpkin(x, y) && FitsHalfOfPumpkin(x + 1, y);
    });
}

Focus Step_AlchemySeeds(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::ImmatureHerbs) {
        return {};
    }
    return FindNearest(info, [&](int x, int y, Tile tile) {
        const Tile ground = Main::tile(x, y + 1);
        // A herb that can be harvested with its seed may be sown over, though IsOpenSparingHerbs
        // refuses it. frameX / 18 is the style: 36 gives 2.
        const bool usable =
            IsOpenSparingHerbs(tile) || WorldGen::IsHarvestableHerbWithSeed(tile.type(), tile.frameX() / 18);
        return usable && IsFirmGround(ground) &&
               HerbGrows(static_cast<Herb>(info.item.placeStyle), tile, ground.type());
    });
}

// Extends a row of boxes sideways, so without a box in reach it finds nothing. Pointing at a box
// also ends the step.
Focus Step_PlanterBox(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::PlanterBox || Holds(info.Pointed(), TileID::PlanterBox)) {
        return {};
    }
    NearestCell nearest(info);
    info.ForEachCell([&](int x, int y, Tile tile) {
        for (const int side : {-1, 1}) {
            if (Holds(tile, TileID::PlanterBox) && IsOpen(Main::tile(x + side, y))) {
                nearest.Offer(x + side, y);
            }
        }
    });
    return nearest.Result();
}

// The cursor must be on a free cell in reach, yet the pot may go to another one: the nearest that
// stands on firm, solid ground.
Focus Step_ClayPots(SmartCursorUsageInfo& info) {
    if (info.item.createTile != TileID::ClayPot || !info.PointsAtFreeCellInReach()) {
        return {};
    }
    return FindNearest(info, [](int x, int y, Tile tile) {
        const Tile ground = Main::tile(x, y + 1);
        return IsOpen(tile) && IsFirmGround(ground) && Main::tileSolid[ground.type()] &&
               Collision::EmptyTile(x, y, true);
    });
}

Focus Step_Acorns(SmartCursorUsageInfo& info) {
    return info.item.type == ItemID::Acorn ? FindSaplingSpot(info, {IsAcornSoil, 20, TileID::Saplings, true})
                                           : std::nullopt;
}

Focus Step_GemCorns(SmartCursorUsageInfo& info) {
    WorldGen::GrowTreeSettings profile;
    // The lookup is also the test of the held item: it fails for one without a tree profile. The
    // fourth field of TreeNeeds stays false below, so these trees need a dry spot.
    if (!WorldGen::GrowTreeSettings::Profiles::TryGetFromItemId(info.item.type, profile)) {
        return {};
    }
    return FindSaplingSpot(info, {profile.GroundTest, profile.TreeHeightMax, profile.SaplingTileType});
}

} // namespace sod::SmartCursorHelper
