/*
 * Turns the cells around a point to another biome, walls first and then tiles. Convert takes a
 * snapshot of each cell within reach, and ConvertCell passes it to the function for the wanted
 * biome, which lists rules saying what becomes what. ChangeWall and ChangeTile apply the first
 * rule that would alter something, then reframe the cell and send it over the network. The rules
 * test the snapshot and not the live cell, so a change already made to the cell does not influence
 * the rules that come later.
 */
#include "game/world/hardmode/Conversion.h"

#include "base/utils/AnyOf.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/state/Dice.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/hardmode/Infection.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

namespace Tiles = TileID::Sets::Conversion;
namespace Walls = WallID::Sets::Conversion;

// Whether a change of tile first has to deal with trees above that could not stand on the new
// type.
enum class Trees { Ignore, Check };

// One line of a conversion: if the condition holds, the cell is to get the result. The whole list
// is worked out before the search starts, so each condition and result is evaluated, even behind
// the rule that wins.
struct Rule {
    bool applies;
    int result;
    Trees trees = Trees::Check;
};

/// One cell under conversion, with the type and the wall that it had before.
struct Cell {
    int x;
    int y;
    // Members are initialised in the order they are declared, so x and y are set before the tile
    // is read. Neither type nor wall follows later changes of the cell.
    int type = Main::tile(x, y).type();
    int wall = Main::tile(x, y).wall();

    /// Each applies the first rule that would change something, and says whether there was one.
    bool ChangeWall(std::initializer_list<Rule> rules) const {
        const Rule* rule = FirstChange(rules, wall);
        if (rule != nullptr) {
            Main::tile(x, y).wall(rule->result);
            SquareWallFrame(x, y);
            NetMessage::SendTileSquare(-1, x, y);
        }
        return rule != nullptr;
    }

    bool ChangeTile(std::initializer_list<Rule> rules) const {
        const Rule* rule = FirstChange(rules, type);
        if (rule != nullptr) {
            if (rule->trees == Trees::Check) {
                // Has to come before the new type is written: the trees are judged by the type
                // that is about to come while the old ground still stands.
                TryKillingTreesAboveIfTheyWouldBecomeInvalid(x, y, rule->result);
            }
            Main::tile(x, y).type(rule->result);
            SquareTileFrame(x, y);
            NetMessage::SendTileSquare(-1, x, y);
        }
        return rule != nullptr;
    }

    // Removes the tile here and, if asked to, also sends the edit, so that a client's change
    // doesn't stay on its own side.
    void KillIf(bool isThorn, bool tellServer) const {
        if (isThorn) {
            KillTile(x, y);
            if (tellServer) {
                SendTileEdit(TileEdit::KillTile, x, y);
            }
        }
    }

    // Spares the thorns of the jungle, which the desert, the tundra and the forest leave standing.
    void KillForeignThorn() const { KillIf(Tiles::Thorn[type] && type != TileID::JungleThorns, Main::NetClient()); }

    /// Which of the four kinds of cave wall this is, or -1.
    int CaveWallKind() const {
        return Walls::NewWall1[wall]   ? 0
               : Walls::NewWall2[wall] ? 1
               : Walls::NewWall3[wall] ? 2
               : Walls::NewWall4[wall] ? 3
                                       : -1;
    }

    // Relies on the four cave walls of a biome having consecutive numbers: a wall in NewWall3 is
    // of kind 2 and becomes first + 2. For any other wall the kind is -1, but then the rule
    // doesn't apply and its result is not used.
    Rule CaveWall(int first) const { return {CaveWallKind() >= 0, first + CaveWallKind()}; }
    bool HasRockWall() const { return Walls::Stone[wall] || Walls::Ice[wall] || Walls::Sandstone[wall]; }
    bool HasSoilWall() const { return Walls::HardenedSand[wall] || Walls::Dirt[wall] || Walls::Snow[wall]; }
    bool IsRock() const { return Tiles::Stone[type] || Tiles::Ice[type] || Tiles::Sandstone[type]; }
    // Hardened sand is not included, so each conversion that changes it has to name it separately.
    bool IsSoil() const { return Tiles::Grass[type] || Tiles::Sand[type] || Tiles::Snow[type] || Tiles::Dirt[type]; }

    static const Rule* FirstChange(std::initializer_list<Rule> rules, int old) {
        // A rule whose result is already there is passed over and the search goes on, so a later
        // rule may still change the cell. The pointer that is returned refers into the caller's
        // list and must not be kept beyond the call.
        const Rule* rule = std::ranges::find_if(rules, [old](const Rule& r) { return r.applies && r.result != old; });
        return rule == rules.end() ? nullptr : rule;
    }
};

void Infect(const Cell& cell, const Infection& to) {
    const int wall = cell.wall;
    cell.ChangeWall({{Walls::Grass[wall], to.grassWall},
                     {Walls::Stone[wall], to.stoneWall},
                     {Walls::HardenedSand[wall], to.hardenedSandWall},
                     {Walls::Sandstone[wall], to.sandstoneWall},
                     cell.CaveWall(to.caveWall)});

    const int type = cell.type;
    const bool hallow = to.IsHallow();
    // The order decides where a type belongs to several sets. For golf grass that is already
    // hallowed the golf rule has nothing to change, so the search would go on to the general grass
    // rule and lose the mown look; the exception there prevents this.
    cell.ChangeTile({{Main::tileMoss[type] || Tiles::Stone[type], to.stone},
                     {!hallow && Tiles::JungleGrass[type], to.jungleGrass},
                     {hallow && Tiles::GolfGrass[type], TileID::GolfGrassHallowed},
                     {Tiles::Grass[type] && !(hallow && type == TileID::GolfGrassHallowed), to.grass},
                     {Tiles::Ice[type], to.ice},
                     {Tiles::Sand[type], to.sand},
                     {Tiles::HardenedSand[type], to.hardenedSand, Trees::Ignore},
                     {Tiles::Sandstone[type], to.sandstone, Trees::Ignore},
                     {!hallow && Tiles::Thorn[type], to.thorns, Trees::Ignore}});
    if (hallow) {
        // The thorn rule above is switched off for the hallow, which removes thorns instead of
        // replacing them.
        cell.KillIf(Tiles::Thorn[type], Main::NetClient());
        // Looks at the neighbours as they are now. Grass that the same Convert has already
        // hallowed counts, while a side that it reaches later doesn't count yet.
        const auto isHallowed = [&](Point side) {
            return Main::tile(cell.x + side.X, cell.y + side.Y).type() == to.grass;
        };
        cell.ChangeTile(
            {{type == TileID::Mud && std::ranges::any_of(Cells::kSides, isHallowed), TileID::Dirt, Trees::Ignore}});
    }
}

void MakeMushroom(const Cell& cell) {
    cell.ChangeWall({{WallID::Sets::CanBeConvertedToGlowingMushroom[cell.wall], WallID::MushroomUnsafe}});
    cell.ChangeTile({{cell.type == TileID::JungleGrass, TileID::MushroomGrass}});
    // Thorns of the jungle die here too, unlike in the conversions that use KillForeignThorn.
    cell.KillIf(Tiles::Thorn[cell.type], Main::NetClient());
}

void MakeDesert(const Cell& cell) {
    cell.ChangeWall({{cell.HasRockWall() || cell.CaveWallKind() >= 0, WallID::Sandstone},
                     {cell.HasSoilWall(), WallID::HardenedSand}});
    // Loose sand falls when nothing holds it up, so the tile below decides which kind the soil
    // turns into.
    const int sand = BlockBelowMakesSandConvertIntoHardenedSand(cell.x, cell.y) ? TileID::HardenedSand : TileID::Sand;
    // Sand that is already there is left out of the first rule, so it stays loose even where fresh
    // sand would be hardened.
    cell.ChangeTile({{cell.IsSoil() && cell.type != TileID::Sand, sand},
                     {Tiles::HardenedSand[cell.type], TileID::HardenedSand, Trees::Ignore},
                     {Main::tileMoss[cell.type] || cell.IsRock(), TileID::Sandstone}});
    cell.KillForeignThorn();
}

void MakeTundra(const Cell& cell) {
    cell.ChangeWall({{cell.HasRockWall() || cell.CaveWallKind() >= 0, WallID::IceUnsafe},
                     {cell.HasSoilWall(), WallID::SnowWallUnsafe}});
    // Hardened sand goes with the soil here and becomes snow, whereas sandstone counts as rock and
    // becomes ice.
    cell.ChangeTile({{cell.IsSoil() || Tiles::HardenedSand[cell.type], TileID::SnowBlock},
                     {Main::tileMoss[cell.type] || cell.IsRock(), TileID::IceBlock}});
    cell.KillForeignThorn();
}

void MakeForest(const Cell& cell) {
    cell.ChangeWall({{cell.HasRockWall(), WallID::Stone},
                     {cell.HasSoilWall(), WallID::DirtUnsafe},
                     cell.CaveWall(WallID::DirtUnsafe1)});
    const int type = cell.type;
    // Golf grass of any kind becomes ordinary golf grass, and the rule after it leaves that type
    // alone so it isn't turned into wild grass. Sand and snow become grass where they are exposed
    // to air and dirt where they are buried.
    cell.ChangeTile({{cell.IsRock(), TileID::Stone},
                     {Tiles::GolfGrass[type], TileID::GolfGrass},
                     {Tiles::Grass[type] && type != TileID::GolfGrass, TileID::Grass},
                     {Tiles::Sand[type] || Tiles::HardenedSand[type] || Tiles::Snow[type],
                      TileIsExposedToAir(cell.x, cell.y) ? TileID::Grass : TileID::Dirt}});
    cell.KillForeignThorn();
}

int PureGrassWall(int y) {
    // An infected grass wall doesn't tell what it was before, so the depth decides what it
    // becomes: jungle from the surface line down, and grass with one flower wall in ten above it.
    if (y >= Main::worldSurface) {
        return WallID::JungleUnsafe;
    }
    return GenDice::OneIn(10) ? WallID::FlowerUnsafe : WallID::GrassUnsafe;
}

int PureMushroomWall(int y) {
    // Mud lies near the surface and in the deep, with jungle in between. The lower border is about
    // halfway from rockLayer to the bottom: with 400 and 1200 it is near row 800. The random 0 to
    // 2 rows keep both borders from being straight lines.
    const bool isMuddy = y < Main::worldSurface + 4 + GenDice::Next(3) ||
                         y > (Main::rockLayer + Main::maxTilesY) * 0.5 - 3 + GenDice::Next(3);
    return isMuddy ? WallID::MudUnsafe : WallID::JungleUnsafe;
}

void PurifyWall(const Cell& cell) {
    const int wall = cell.wall;
    if (IsAnyOf(wall, {kCorruption.grassWall, kHallow.grassWall, kCrimson.grassWall})) {
        cell.ChangeWall({{true, PureGrassWall(cell.y)}});
    } else if (Walls::Stone[wall] && !IsAnyOf(wall, {WallID::Cave7Unsafe, WallID::Cave8Unsafe})) {
        // Two cave walls in their Echo form go back to their Unsafe form. Any other wall that gets
        // here becomes plain stone.
        cell.ChangeWall({{wall == WallID::Cave7Echo, WallID::Cave7Unsafe},
                         {wall == WallID::Cave8Echo, WallID::Cave8Unsafe},
                         {true, WallID::Stone}});
    }
    // This tests the snapshot again and not the result of the branch above. If a wall matches in
    // both places, the later change is the one that stays.
    if (wall == WallID::MushroomUnsafe) {
        cell.ChangeWall({{true, PureMushroomWall(cell.y)}});
    } else {
        cell.ChangeWall({cell.CaveWall(WallID::RocksUnsafe1),
                         {Walls::HardenedSand[wall], WallID::HardenedSand},
                         {Walls::Sandstone[wall], WallID::Sandstone}});
    }
}

void Purify(const Cell& cell) {
    PurifyWall(cell);
    const int type = cell.type;
    // Hallowed golf grass has to be caught before the general grass rule, which would make it wild
    // grass. The last rule undoes what MakeMushroom does to jungle grass.
    cell.ChangeTile({{type == TileID::GolfGrassHallowed, TileID::GolfGrass},
                     {Tiles::JungleGrass[type], TileID::JungleGrass},
                     {Tiles::Grass[type] && type != TileID::GolfGrass, TileID::Grass},
                     {Tiles::Stone[type], TileID::Stone},
                     {Tiles::Sand[type], TileID::Sand},
                     {Tiles::HardenedSand[type], TileID::HardenedSand, Trees::Ignore},
                     {Tiles::Sandstone[type], TileID::Sandstone, Trees::Ignore},
                     {Tiles::Ice[type], TileID::IceBlock},
                     {Tiles::MushroomGrass[type], TileID::JungleGrass}});
    // Just the thorns of the corruption and the crimson die; those of the jungle belong to a pure
    // world.
    cell.KillIf(IsAnyOf(type, {TileID::CorruptThorns, TileID::CrimsonThorns}), Main::NetClient());
}

void ConvertCell(const Cell& cell, int conversionType) {
    switch (conversionType) {
    case BiomeConversionID::Corruption:
        return Infect(cell, kCorruption);
    case BiomeConversionID::Hallow:
        return Infect(cell, kHallow);
    case BiomeConversionID::Crimson:
        return Infect(cell, kCrimson);
    case BiomeConversionID::GlowingMushroom:
        return MakeMushroom(cell);
    case BiomeConversionID::Sand:
        return MakeDesert(cell);
    case BiomeConversionID::Snow:
        return MakeTundra(cell);
    case BiomeConversionID::Dirt:
        return MakeForest(cell);
    default:
        // Any number without a case ends up here, so a new kind of conversion would purify until
        // it gets a case of its own.
        return Purify(cell);
    }
}

} // namespace

void Convert(int i, int j, int conversionType, int size) {
    // The square given by size is cut down to a diamond of at most 5 steps, counted across plus
    // down. With a size of 4, the cell 3 across and 3 down is 6 steps away and stays as it is; a
    // size above 5 reaches no further than 5.
    Cells::ForEach(i - size, j - size, i + size, j + size, [=](int x, int y) {
        // The checks of type and wall keep the set lookups in the rules within their tables, so
        // they must pass before ConvertCell is called.
        if (const Cell cell{x, y}; InWorld(x, y, 1) && Abs(x - i) + Abs(y - j) <= 5 && cell.type < TileID::Count &&
                                   cell.wall < WallID::Count) {
            ConvertCell(cell, conversionType);
        }
    });
}

} // namespace sod::WorldGen
