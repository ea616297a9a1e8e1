/*
 * Fixes the order in which a world is built and how heavy each step is. One table pairs a pass
 * name with the function that runs it and a weight; AddStandardPasses registers the rows from top
 * to bottom, and PassLegacy::GetWeight finds a weight again by name. The order matters because
 * passes leave results for later rows: Slush walks the edges that Generate Ice Biome stored, and
 * Guide settles its NPCs around the cell that Spawn Point chose. A row moved above the one it
 * reads from would work on stale or unset values.
 */
#include "game/worldgen/passes/StandardPasses.h"

#include "game/worldgen/passes/JunglePass.h"
#include "game/worldgen/passes/TerrainPass.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

namespace WorldGen {
namespace {

// One row of the table. The name is both what the pass is registered under and the key to its
// weight, so it has to be unique. A row that gives no weight gets 1, the same value that GetWeight
// returns for a name it does not find.
struct StandardPass {
    std::string_view name;
    // This is a plain function pointer, so a pass written as a class needs RunAs to fit in here.
    PassBody* body;
    float weight = 1;
};

/// Runs a pass that keeps state of its own.
template <class Pass>
void RunAs(GenerationProgress& progress, const GameConfiguration& configuration) {
    // A new object is made for each run, so members filled while building one world do not carry
    // over to the next. The template gives each such class a function of its own, which can stand
    // in the table like the others.
    Pass().Apply(progress, configuration);
}

// A weight is roughly the time that the pass takes.
constexpr StandardPass kPasses[] = {
    {"Reset", ResetPass, 0.9667f},
    {"Terrain", RunAs<TerrainPass>, 449.3722f},
    {"Dunes", DunesPass, 239.7913f},
    {"Ocean Sand", OceanSandPass, 10.4129f},
    {"Sand Patches", SandPatchesPass, 452.6755f},
    {"Tunnels", TunnelsPass, 4.3622f},
    {"Mount Caves", MountCavesPass, 49.9993f},
    {"Dirt Wall Backgrounds", DirtWallBackgroundsPass, 328.7817f},
    {"Rocks In Dirt", RocksInDirtPass, 1537.4661f},
    {"Dirt In Rocks", DirtInRocksPass, 1515.2301f},
    {"Clay", ClayPass, 314.8327f},
    {"Small Holes", SmallHolesPass, 2955.9258f},
    {"Dirt Layer Caves", DirtLayerCavesPass, 238.2545f},
    {"Rock Layer Caves", RockLayerCavesPass, 2708.3958f},
    {"Surface Caves", SurfaceCavesPass, 42.3857f},
    {"Wavy Caves", WavyCavesPass},
    {"Generate Ice Biome", GenerateIceBiomePass, 100.005f},
    {"Grass", GrassPass, 29.7885f},
    {"Jungle", RunAs<JunglePass>, 10154.652f},
    {"Mud Caves To Grass", MudCavesToGrassPass, 3319.761f},
    {"Full Desert", FullDesertPass, 9730.408f},
    {"Floating Islands", FloatingIslandsPass, 1364.3461f},
    {"Mushroom Patches", MushroomPatchesPass, 743.7686f},
    {"Marble", MarblePass, 5358.8843f},
    {"Granite", GranitePass, 2142.6638f},
    {"Dirt To Mud", DirtToMudPass, 351.3519f},
    {"Silt", SiltPass, 211.84f},
    {"Shinies", ShiniesPass, 237.4298f},
    {"Webs", WebsPass, 50.6646f},
    {"Underworld", UnderworldPass, 8936.494f},
    {"Corruption", CorruptionPass, 1094.237f},
    {"Lakes", LakesPass, 12.1766f},
    {"Dungeon", DungeonPass, 477.1963f},
    {"Slush", SlushPass, 55.1857f},
    {"Mountain Caves", MountainCavesPass, 11.4819f},
    {"Beaches", BeachesPass, 7.8287f},
    {"Gems", GemsPass, 895.426f},
    {"Gravitating Sand", GravitatingSandPass, 933.5295f},
    {"Create Ocean Caves", CreateOceanCavesPass},
    {"Shimmer", ShimmerPass},
    {"Clean Up Dirt", CleanUpDirtPass, 697.0276f},
    {"Pyramids", PyramidsPass, 6.6884f},
    {"Dirt Rock Wall Runner", DirtRockWallRunnerPass, 24.7648f},
    {"Living Trees", LivingTreesPass, 4.937f},
    {"Wood Tree Walls", WoodTreeWallsPass, 76.8709f},
    {"Altars", AltarsPass, 72.6607f},
    {"Wet Jungle", WetJunglePass, 23.492f},
    {"Jungle Temple", JungleTemplePass, 595.8422f},
    {"Hives", HivesPass, 371.392f},
    {"Jungle Chests", JungleChestsPass, 0.5896f},
    {"Settle Liquids", SettleLiquidsPass, 9398.525f},
    {"Remove Water From Sand", RemoveWaterFromSandPass, 22.0898f},
    {"Oasis", OasisPass},
    {"Shell Piles", ShellPilesPass},
    {"Smooth World", SmoothWorldPass, 5841.608f},
    {"Waterfalls", WaterfallsPass, 4118.666f},
    {"Ice", IcePass, 163.0777f},
    {"Wall Variety", WallVarietyPass, 5264.0215f},
    {"Life Crystals", LifeCrystalsPass, 2.7582f},
    {"Statues", StatuesPass, 64.5737f},
    {"Buried Chests", BuriedChestsPass, 1102.5532f},
    {"Surface Chests", SurfaceChestsPass, 12.8337f},
    {"Jungle Chests Placement", JungleChestsPlacementPass, 1.3546f},
    {"Water Chests", WaterChestsPass, 12.5981f},
    {"Spider Caves", SpiderCavesPass, 475.4143f},
    {"Gem Caves", GemCavesPass, 36.0143f},
    {"Moss", MossPass, 655.8314f},
    {"Temple", TemplePass, 5.6917f},
    {"Cave Walls", CaveWallsPass},
    {"Jungle Trees", JungleTreesPass, 817.2459f},
    {"Floating Island Houses", FloatingIslandHousesPass, 1.5022f},
    {"Quick Cleanup", QuickCleanupPass, 1374.467f},
    {"Pots", PotsPass, 1638.6091f},
    {"Hellforge", HellforgePass, 2.8645f},
    {"Spreading Grass", SpreadingGrassPass, 127.7581f},
    {"Surface Ore and Stone", SurfaceOreAndStonePass},
    {"Place Fallen Log", PlaceFallenLogPass, 17.3377f},
    {"Traps", TrapsPass, 562.9085f},
    {"Piles", PilesPass, 288.3675f},
    {"Spawn Point", SpawnPointPass, 0.012f},
    {"Grass Wall", GrassWallPass, 604.9992f},
    {"Guide", GuidePass, 0.016f},
    {"Sunflowers", SunflowersPass, 4.1757f},
    {"Planting Trees", PlantingTreesPass, 325.0993f},
    {"Herbs", HerbsPass, 120.1871f},
    {"Dye Plants", DyePlantsPass, 226.6394f},
    {"Webs And Honey", WebsAndHoneyPass, 608.9524f},
    {"Weeds", WeedsPass, 187.9759f},
    {"Glowing Mushrooms and Jungle Plants", GlowingMushroomsAndJunglePlantsPass},
    {"Jungle Plants", JunglePlantsPass, 1295.0378f},
    {"Vines", VinesPass, 1132.5549f},
    {"Flowers", FlowersPass, 16.7723f},
    {"Mushrooms", MushroomsPass, 0.2294f},
    {"Gems In Ice Biome", GemsInIceBiomePass, 10.3092f},
    {"Random Gems", RandomGemsPass, 18.4925f},
    {"Moss Grass", MossGrassPass, 687.742f},
    {"Muds Walls In Jungle", MudsWallsInJunglePass, 89.7739f},
    {"Larva", LarvaPass, 0.2074f},
    {"Settle Liquids Again", SettleLiquidsAgainPass, 7073.647f},
    {"Cactus, Palm Trees, & Coral", CactusPalmTreesCoralPass},
    {"Tile Cleanup", TileCleanupPass, 1896.7603f},
    {"Lihzahrd Altars", LihzahrdAltarsPass, 0.0071f},
    {"Micro Biomes", MicroBiomesPass, 3547.4304f},
    {"Water Plants", WaterPlantsPass},
    {"Stalac", StalacPass, 1180.9058f},
    {"Remove Broken Traps", RemoveBrokenTrapsPass, 1293.4247f},
    {"Final Cleanup", FinalCleanupPass, 2080.294f},
};

} // namespace

void AddStandardPasses() {
    // Registration follows the order of the rows, so a new pass belongs below those whose results
    // it reads and above those that read its own. Only the name and the body are handed over; the
    // weight stays in the table until GetWeight is asked for it.
    for (const StandardPass& pass : kPasses) {
        AddGenerationPass(std::string(pass.name), pass.body);
    }
}

} // namespace WorldGen

// Compares whole names, case included, from the top of the table: "Ice" gives 163.0777 and is not
// confused with "Generate Ice Biome", while "Oasis" gives 1 from the default weight.
float PassLegacy::GetWeight(std::string_view name) {
    const auto* found = std::ranges::find(WorldGen::kPasses, name, &WorldGen::StandardPass::name);
    // A pointer to the end means that no row matched, and it must be tested before it is
    // dereferenced. A pass under a name outside the table therefore weighs 1.
    return found == std::end(WorldGen::kPasses) ? 1 : found->weight;
}

} // namespace sod
