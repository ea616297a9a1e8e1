// The kinds of tree, and the ground, walls and room that they need.

#include "content/ids/AllWalls.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Trees.h"

namespace sod::WorldGen {
namespace {

// Gem, vanity and ash trees share these measurements and differ only in tile type, sapling, ground
// and walls. A change to a number here changes all of them.
constexpr GrowTreeSettings Ornamental(int tree, int sapling, GrowTreeSettings::IsTileFitForTreeGroundTest groundTest,
                                      GrowTreeSettings::IsWallTypeFitForTreeBack wallTest = DefaultTreeWallTest) {
    return {.TreeTileType = tree,
            .TreeHeightMin = 7,
            .TreeHeightMax = 12,
            .TreeTopPaddingNeeded = 4,
            .GroundTest = groundTest,
            .WallTest = wallTest,
            .SaplingTileType = sapling};
}

constexpr GrowTreeSettings GemTree(int tree) {
    return Ornamental(tree, TileID::GemSaplings, GemTreeGroundTest, GemTreeWallTest);
}

using Profiles = GrowTreeSettings::Profiles;

struct PlantedTree {
    // An address rather than a copy: the profiles are defined further down, and their addresses
    // are constants that this constexpr table can hold before that.
    const GrowTreeSettings* profile;
    // Empty for a tree that no seed item in this table plants.
    std::optional<int> seed;
};

constexpr PlantedTree kPlantedTrees[] = {
    {&Profiles::GemTree_Ruby, ItemID::GemTreeRubySeed},
    {&Profiles::GemTree_Diamond, ItemID::GemTreeDiamondSeed},
    {&Profiles::GemTree_Topaz, ItemID::GemTreeTopazSeed},
    {&Profiles::GemTree_Amethyst, ItemID::GemTreeAmethystSeed},
    {&Profiles::GemTree_Sappphire, ItemID::GemTreeSapphireSeed},
    {&Profiles::GemTree_Emerald, ItemID::GemTreeEmeraldSeed},
    {&Profiles::GemTree_Amber, ItemID::GemTreeAmberSeed},
    {&Profiles::VanityTree_Sakura, ItemID::VanityTreeSakuraSeed},
    {&Profiles::VanityTree_Willow, ItemID::VanityTreeYellowWillowSeed},
    {&Profiles::Tree_Ash, std::nullopt},
};

// The first matching row wins. On a miss the profile is overwritten with default settings, so
// nothing the caller had in it survives either outcome.
template <class Matches>
bool FindProfile(GrowTreeSettings& profile, Matches matches) {
    const auto found = std::ranges::find_if(kPlantedTrees, matches);
    profile = found != std::end(kPlantedTrees) ? *found->profile : GrowTreeSettings{};
    return found != std::end(kPlantedTrees);
}

} // namespace

const GrowTreeSettings Profiles::GemTree_Ruby = GemTree(TileID::TreeRuby);
const GrowTreeSettings Profiles::GemTree_Diamond = GemTree(TileID::TreeDiamond);
const GrowTreeSettings Profiles::GemTree_Topaz = GemTree(TileID::TreeTopaz);
const GrowTreeSettings Profiles::GemTree_Amethyst = GemTree(TileID::TreeAmethyst);
const GrowTreeSettings Profiles::GemTree_Sappphire = GemTree(TileID::TreeSapphire);
const GrowTreeSettings Profiles::GemTree_Emerald = GemTree(TileID::TreeEmerald);
const GrowTreeSettings Profiles::GemTree_Amber = GemTree(TileID::TreeAmber);
const GrowTreeSettings Profiles::VanityTree_Sakura =
    Ornamental(TileID::VanityTreeSakura, TileID::VanityTreeSakuraSaplings, VanityTreeGroundTest);
const GrowTreeSettings Profiles::VanityTree_Willow =
    Ornamental(TileID::VanityTreeYellowWillow, TileID::VanityTreeWillowSaplings, VanityTreeGroundTest);
const GrowTreeSettings Profiles::Tree_Ash = Ornamental(TileID::TreeAsh, TileID::Saplings, AshTreeGroundTest);

bool Profiles::TryGetFromItemId(int itemType, GrowTreeSettings& profile) {
    // An empty optional never equals a number, so no item type, not even 0, can find the ash tree
    // here.
    return FindProfile(profile, [&](const PlantedTree& tree) { return tree.seed == itemType; });
}

bool Profiles::TryGetFromTreeId(int tileType, GrowTreeSettings& profile) {
    return FindProfile(profile, [&](const PlantedTree& tree) { return tree.profile->TreeTileType == tileType; });
}

bool IsTileTypeFitForTree(int type) {
    // Ash grass is listed as well, so a caller that wants only common trees has to exclude it, as
    // GetCommonTreeFoliageData does.
    static constexpr Array kGrounds{TileID::Grass,         TileID::CorruptGrass,       TileID::JungleGrass,
                                    TileID::MushroomGrass, TileID::HallowedGrass,      TileID::SnowBlock,
                                    TileID::CrimsonGrass,  TileID::GolfGrass,          TileID::GolfGrassHallowed,
                                    TileID::AshGrass,      TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass};
    return kGrounds.Contains(type);
}

bool DefaultTreeWallTest(int wallType) {
    // The range is tested before the set is indexed, so an unknown wall type is refused instead of
    // being read outside the set.
    return wallType >= 0 && wallType < WallID::Count && WallID::Sets::AllowsPlantsToGrow[wallType];
}

bool GemTreeWallTest(int wallType) {
    static constexpr Array kCaveWalls{
        WallID::DirtUnsafe,  WallID::CaveUnsafe,  WallID::Cave2Unsafe,  WallID::Cave3Unsafe,  WallID::Cave4Unsafe,
        WallID::Cave5Unsafe, WallID::Cave6Unsafe, WallID::Cave7Unsafe,  WallID::Cave8Unsafe,  WallID::DirtUnsafe1,
        WallID::DirtUnsafe2, WallID::DirtUnsafe3, WallID::DirtUnsafe4,  WallID::LavaUnsafe1,  WallID::LavaUnsafe2,
        WallID::LavaUnsafe3, WallID::LavaUnsafe4, WallID::RocksUnsafe1, WallID::RocksUnsafe2, WallID::RocksUnsafe3,
        WallID::RocksUnsafe4};
    // The cave walls only add to the default test; whatever lets an ordinary plant grow suits a
    // gem tree too.
    return DefaultTreeWallTest(wallType) || kCaveWalls.Contains(wallType);
}

bool GemTreeGroundTest(int tileType) {
    // The tree checks pass -1 when there is no tile below, and that must be refused before either
    // set is indexed. There is no upper bound, so anything else has to be a real tile type.
    return tileType >= 0 && (TileID::Sets::Conversion::Stone[tileType] || TileID::Sets::Conversion::Moss[tileType]);
}

bool VanityTreeGroundTest(int tileType) {
    // Guards against -1 in the same way as the gem test, then accepts whatever the conversion set
    // counts as grass.
    return tileType >= 0 && TileID::Sets::Conversion::Grass[tileType];
}

bool AshTreeGroundTest(int tileType) {
    return tileType == TileID::AshGrass;
}

bool IsPalmOasisTree(int x) {
    // Both ends are included. If beachDistance were 380 in a world 4200 wide, columns 380 to 3820
    // would count as oasis and the rest as beach, which decides whether a shaken palm can give
    // seagulls, bananas or coconuts.
    return x >= beachDistance && x <= Main::maxTilesX - beachDistance;
}

bool EmptyTileCheck(int startX, int endX, int startY, int endY, int ignoreID) {
    static constexpr auto kUndergrowth = TileID::Sets::Factory.CreateBoolSet(
        {TileID::Plants,         TileID::CorruptPlants,   TileID::CorruptThorns,  TileID::JunglePlants,
         TileID::JungleVines,    TileID::JungleThorns,    TileID::MushroomPlants, TileID::Plants2,
         TileID::JunglePlants2,  TileID::ImmatureHerbs,   TileID::MatureHerbs,    TileID::BloomingHerbs,
         TileID::HallowedPlants, TileID::HallowedPlants2, TileID::LongMoss,       TileID::CrimsonPlants,
         TileID::PlantDetritus,  TileID::CrimsonThorns,   TileID::AntlionLarva,   TileID::SeaOats,
         TileID::OasisPlants,    TileID::AshPlants,       TileID::DezazudiThorns});
    // Both corners are part of the area, so an area that touches the last row or column still
    // fits, and one that sticks out by a single cell is refused.
    if (startX < 0 || startY < 0 || endX >= Main::maxTilesX || endY >= Main::maxTilesY) {
        return false;
    }
    // In strict mode every active cell must be of type ignoreID. With -1 no type matches, so the
    // area has to be completely empty.
    const bool strict = ignoreID == -1 || ignoreID == TileID::MushroomPlants || ignoreID == TileID::OpenDoor;
    // Strict is tested first because -1 must not index the set. For an ignoreID that is neither
    // strict nor a sapling, the answer depends on the bounds alone.
    if (!strict && !TileID::Sets::CommonSapling[ignoreID]) {
        return true;
    }
    for (int x = startX; x <= endX; ++x) {
        for (int y = startY; y <= endY; ++y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.active()) {
                continue;
            }
            if (!strict && TileID::Sets::CommonSapling[tile.type()]) {
                // Leaves only this column: cells under a sapling are not examined, so the ground
                // it stands on does not count as an obstacle.
                break;
            }
            // When growing from a sapling, plants, vines and thorns give way to the tree and any
            // other active tile blocks it.
            if (strict ? tile.type() != ignoreID : !kUndergrowth[tile.type()]) {
                return false;
            }
        }
    }
    return true;
}

} // namespace sod::WorldGen
