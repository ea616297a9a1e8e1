// The world of the tutorial: level ground in a forest, a cabin that lacks all but its walls, and a hill with a mine in
// it. The game's own generator shapes it and the game's own code saves it, so it is made on the main thread.
#include "pch.h"

#include "bake/kit/Family.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/services/Release.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/EntitySource.h"
#include "game/entities/FileMetadata.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PropertyTables.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/TileData.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/StartValues.h"

#include <nlohmann/json.hpp>

namespace sod::bake {
namespace {

// Both random number generators start from this seed, and it also becomes the world's ID and its
// recorded seed.
constexpr int kSeed = 4711;
constexpr Point kSize{1800, 750};
constexpr int kSpawnX = kSize.X / 2;
/// The row of the ground where the player starts.
constexpr int kGround = 250;
// The ground stays at kGround for this many columns on each side of the spawn, here columns 855 to
// 945, so the cabin and the guide can count on a flat floor.
constexpr int kLevelReach = 45;
constexpr int kRockRow = 330;

constexpr int kBeachEnd = 360;
// Row numbers grow downwards, so the sea stands four rows below the level ground.
constexpr int kSeaRow = kGround + 4;

/// The hill that holds the mine, to the right of the level ground.
constexpr int kMineX = kSpawnX + 58;
constexpr int kMineLength = 34;

// Columns 873 to 886 and rows 242 to 250. The last row is kGround itself, so the cabin's floor
// takes the place of the topmost ground.
constexpr Rectangle kCabin{kSpawnX - 27, kGround - 8, 14, 9};

/// A smooth bump of height 1 around `centre`.
double Bump(int x, int centre, double width) {
    const double distance = (x - centre) / width;
    return std::exp(-distance * distance);
}

int GroundRow(int x) {
    const int fromSea = Min(x, kSize.X - 1 - x);
    if (fromSea < kBeachEnd) {
        constexpr int kWaterline = 250;
        constexpr double kSlope = 0.2;
        // Seaward of the waterline the bottom falls by one row in five columns, to 50 rows below
        // kSeaRow at the edge of the map. Between the waterline and the end of the beach a low
        // dune rises instead.
        return kSeaRow +
               ToInt(fromSea < kWaterline ? (kWaterline - fromSea) * kSlope : -2 * Bump(fromSea, kBeachEnd, 60));
    }
    // How many columns lie between x and the level stretch. The waves are 0 there and reach full
    // height only 40 columns away from it and 40 columns inland of the beach, so they begin
    // without a step.
    const double beyond = Max(Abs(x - kSpawnX) - kLevelReach, 0);
    const double fade = Min(beyond / 40, 1) * Min((fromSea - kBeachEnd) / 40.0, 1);
    const double rolling = 4 * std::sin(x / 31.0) + 3 * std::sin(x / 13.0 + 1);
    // Heights are subtracted because a smaller row is higher. The mine's hill peaks at column 975
    // and grows from nothing at the edge of the level stretch. The other hill, at column 790,
    // needs no such factor: 65 columns away its bump is less than a hundredth of a row.
    return kGround - ToInt(rolling * fade + 14 * Bump(x, kMineX + kMineLength / 2, 16) * Min(beyond / 10, 1) +
                           9 * Bump(x, kSpawnX - 110, 22));
}

void StartGenerator() {
    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    TileObjectData::Initialize();
    Main::npc.Reset();
    Main::maxTilesX = kSize.X;
    Main::maxTilesY = kSize.Y;
    TileData::Allocate(kSize.X, kSize.Y);
    WorldGen::setWorldSize();
    // Seeded before the resets and the Randomize calls below. A draw that is added or moved among
    // the later steps shifts all that this generator gives afterwards, and the world with it.
    WorldGen::genRand() = UnifiedRandom(kSeed);
    Main::rand() = UnifiedRandom(kSeed);
    WorldGen::gen = WorldGen::generatingWorld = WorldGen::noTileActions = true;
    WorldGen::ResetGenVars();
    WorldGen::ResetGenerator();
    WorldGen::SavedOreTiers::Copper = GenVars::copper;
    WorldGen::SavedOreTiers::Iron = GenVars::iron;
    WorldGen::SavedOreTiers::Silver = GenVars::silver;
    WorldGen::SavedOreTiers::Gold = GenVars::gold;

    WorldGen::RandomizeTreeStyle();
    WorldGen::RandomizeCaveBackgrounds();
    WorldGen::RandomizeBackgrounds(WorldGen::genRand());
    WorldGen::RandomizeMoonState(WorldGen::genRand(), false);
    WorldGen::TreeTops.CopyExistingWorldInfoForWorldGeneration();
}

// Sets the limits of the layers by hand, since LayGround records none. They have to fit what it
// lays: its rock begins between rows 325 and 335, within the 320 to 340 given here.
void RecordLayers() {
    Main::worldSurface = GenVars::worldSurface = kGround + 30;
    Main::rockLayer = GenVars::rockLayer = kRockRow;
    GenVars::worldSurfaceLow = kGround - 20;
    GenVars::worldSurfaceHigh = kGround + 15;
    GenVars::rockLayerLow = kRockRow - 10;
    GenVars::rockLayerHigh = kRockRow + 10;
    GenVars::leftBeachEnd = kBeachEnd;
    GenVars::rightBeachStart = kSize.X - kBeachEnd;
    GenVars::waterLine = kSize.Y - 250;
    GenVars::lavaLine = kSize.Y - 220;
}

void LayGround() {
    for (int x = 0; x < kSize.X; x++) {
        const int ground = GroundRow(x);
        const bool isBeach = Min(x, kSize.X - 1 - x) < kBeachEnd;
        const int rock = kRockRow + ToInt(5 * std::sin(x / 23.0));
        for (int y = 0; y < kSize.Y; y++) {
            Main::tile(x, y).ReregisterTile();
            if (y >= ground) {
                // Beaches have 12 rows of sand, then dirt and stone as elsewhere. In column 0,
                // water fills rows 255 to 303, sand 304 to 315, dirt 316 to 329, and stone the
                // rest.
                Cells::Put(x, y, isBeach && y < ground + 12 ? TileID::Sand : y < rock ? TileID::Dirt : TileID::Stone);
            } else if (isBeach && y > kSeaRow) {
                Main::tile(x, y).liquid(255);
            }
        }
    }
}

// Runs the passes in the order of the list, each on the tiles that the one before it left. The
// configuration is an empty object, so it holds no settings for them.
void RunPasses(std::initializer_list<WorldGen::PassBody*> passes) {
    const GameConfiguration configuration{nlohmann::ordered_json::object()};
    GenerationProgress progress;
    for (WorldGen::PassBody* pass : passes) {
        pass(progress, configuration);
    }
}

/// Nobody falls into a cave before they have a pickaxe to get out again.
void CloseHoles() {
    // Counted from kGround and not from the surface of each column, so a hill is filled from its
    // top down to the same row 267 as the level ground.
    constexpr int kDepth = 18;
    for (int x = kBeachEnd; x < kSize.X - kBeachEnd; x++) {
        for (int y = GroundRow(x); y < kGround + kDepth; y++) {
            if (!Main::tile(x, y).active()) {
                Cells::Put(x, y, TileID::Dirt);
            }
        }
    }
}

/// An open passage into the hill, with iron all around it.
void DigMine() {
    constexpr int kVeins = 9;
    // The lowest open row: 249 at the mouth, just above the level ground, then one row deeper
    // every four columns, down to 257.
    const auto floorAt = [](int step) { return kGround - 1 + step / 4; };
    for (int step = 0; step < kMineLength; step++) {
        // The loop below includes both ends, so the passage is 6 tiles high, and 7 in every other
        // stretch of six columns.
        const int height = 5 + step / 6 % 2;
        for (int y = floorAt(step) - height; y <= floorAt(step); y++) {
            const Tile tile = Main::tile(kMineX - 8 + step, y);
            tile.active(false);
            if (step > 10) {
                tile.wall(WallID::DirtUnsafe);
            }
        }
    }
    for (int vein = 0; vein < kVeins; vein++) {
        const int step = 8 + vein * 3;
        // Even veins lie 3 rows below the floor and odd ones 9 above it, beyond the ceiling. Vein
        // 1 is at step 11, where the floor is row 251, so it starts from column 961 and row 242.
        const int side = vein % 2 == 0 ? 3 : -9;
        // The braces make the two dice calls run from left to right. Parentheses would leave their
        // order open, and the same seed could then give different veins.
        WorldGen::Runner{kMineX - 8 + step, floorAt(step) + side, GenDice::Next(5, 7), GenDice::Next(4, 7),
                         TileID::Iron}
            .Run();
    }
}

/// A room with everything but a door, furniture and light. Its doorway faces the player.
void BuildCabin() {
    Cells::ForArea(kCabin, [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        tile.ClearTile();
        const bool isEdge = x == kCabin.X || x == kCabin.Right() - 1 || y == kCabin.Y || y == kCabin.Bottom() - 1;
        // On a threshold, so that no furniture is put into it, which nobody has a tool to take back yet.
        const bool isDoorway = x == kCabin.Right() - 1 && IsBetween(y, kGround - 4, kGround - 2);
        if (isEdge && !isDoorway) {
            Cells::Put(x, y, TileID::WoodBlock);
        }
        if (!isEdge) {
            tile.wall(WallID::Wood);
        }
    });
}

void SettleGuide() {
    // Entities are placed in pixels, 16 to a tile, so column 904 becomes 14464. His home below is
    // given in tiles.
    NPC& guide = Main::npc[NPC::NewNPC(EntitySource_WorldGen(), (kSpawnX + 4) * 16, kGround * 16, NPCID::Guide)];
    // Whoever loads the world gives him a name in the player's language.
    guide.GivenName.clear();
    guide.homeTileX = kSpawnX + 4;
    guide.homeTileY = kGround;
    // Still homeless, since the home tile is only the open ground where he stands and not a room.
    guide.homeless = true;
}

void DescribeWorld() {
    const auto entry = std::make_shared<WorldFileData>();
    entry->SetSeed(std::to_string(kSeed));
    entry->WorldGeneratorVersion = Main::WorldGeneratorVersion;
    entry->CreationTime = DateTime(2024, 1, 1);
    Main::ActiveWorldFileData = entry;
    Main::WorldFileMetadata = std::make_shared<FileMetadata>(FileMetadata::FromCurrentSettings(FileType::World));
    Main::worldName = "Tutorial";
    Main::worldID = kSeed;
    Main::SetGameMode(GameModeID::Creative);
    Main::spawnTileX() = kSpawnX;
    Main::spawnTileY() = kGround;
}

std::string MakeWorld() {
    LocalUserGameState user;
    // Declared after user, so that it ends first, while the state it refers to still exists.
    const UserStateScope scope(user);
    StartGenerator();
    DescribeWorld();
    RecordLayers();
    LayGround();
    RunPasses({WorldGen::RocksInDirtPass, WorldGen::DirtInRocksPass, WorldGen::ClayPass, WorldGen::SmallHolesPass,
               WorldGen::DirtLayerCavesPass, WorldGen::RockLayerCavesPass});
    // Has to follow the passes that cut caves and precede DigMine, whose passage it would fill
    // again.
    CloseHoles();
    RunPasses({WorldGen::DirtWallBackgroundsPass, WorldGen::SpreadingGrassPass});
    DigMine();
    BuildCabin();
    SettleGuide();
    // Plants come last, when the cabin and the mine have their final shape. Planted earlier, they
    // could be cut by either.
    RunPasses({WorldGen::PlantingTreesPass, WorldGen::WeedsPass, WorldGen::FlowersPass, WorldGen::MushroomsPass});

    BinaryWriter writer;
    WorldFile::SaveWorld_Version2(writer);
    return {writer.Bytes().begin(), writer.Bytes().end()};
}

void BakeTutorialWorld(Tray& tray) {
    std::string bytes;
    // The lambda writes to a local variable that is moved from on the next line, so this call must
    // not return before the lambda has finished.
    MainThreadExecution::ExecuteOnMainThread([&bytes] { bytes = MakeWorld(); });
    tray.AddFile("Tutorial/World.bytes", std::move(bytes));
}

const FamilyRegistration kTutorialWorld{
    {.name = "tutorial-world",
     .bake = BakeTutorialWorld,
     .inputs = {"src/game/worldgen", "src/game/world/growth", "src/game/saves/world"}}};

} // namespace
} // namespace sod::bake
