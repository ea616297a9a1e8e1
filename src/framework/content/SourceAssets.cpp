/*
 * Decides whether a path names an image that loads on demand. On the first question the plain
 * names and the numbered runs are merged into one set, and after that each call is a prefix test
 * and a lookup. ContentManager::CreateTexture asks only once the atlas and the font pages have
 * been ruled out, and passes the path as it was requested, not its lower-case key. A listed image
 * gets a texture that UnloadSourceTextures can reset; the others are loaded at once.
 */
#include "framework/content/SourceAssets.h"

namespace sod {
namespace {

// The closing slash belongs to the prefix, so that what remains after it begins directly with a
// name as the lists spell it: "Content/Images/Misc/noise" leaves "Misc/noise".
constexpr std::string_view kFolder = "Content/Images/";

// Names are relative to the folder above, with forward slashes and without an extension. They are
// compared exactly, so a wrong case makes an image miss the list. Their order has no effect,
// because they end up in a sorted set.
constexpr std::string_view kNames[] = {"Actuator",
                                       "Black_Tile",
                                       "Bubble",
                                       "Chaos",
                                       "Crimson_Cactus",
                                       "Dest1",
                                       "Dest2",
                                       "Dest3",
                                       "HWDNoise",
                                       "Dust",
                                       "Evil_Cactus",
                                       "Eye_Laser",
                                       "Eye_Laser_Small",
                                       "fade-out",
                                       "Firefly",
                                       "FireflyJar",
                                       "FishingLine",
                                       "Flame",
                                       "FlameRing",
                                       "FlyingCarpet",
                                       "Frozen",
                                       "Ghost",
                                       "GlowSnail",
                                       "GolemLights1",
                                       "GolemLights2",
                                       "GolemLights3",
                                       "Good_Cactus",
                                       "Grid",
                                       "Inventory_Tick_Off",
                                       "Inventory_Tick_On",
                                       "JackHat",
                                       "jellyfishBowl1",
                                       "jellyfishBowl2",
                                       "jellyfishBowl3",
                                       "Light_Disc",
                                       "LightningBug",
                                       "LightningBugJar",
                                       "MagicPixel",
                                       "MapDeath",
                                       "MiniMapFrame",
                                       "MiniMinotaur",
                                       "Moon_Pumpkin",
                                       "Moon_Smiley",
                                       "Moon_Snow",
                                       "Music_Box",
                                       "Ninja",
                                       "OneDropLogo",
                                       "PlayerPulley",
                                       "Probe",
                                       "DurezozuArm",
                                       "DurezozuCloak",
                                       "DurezozuFace",
                                       "Rain",
                                       "Reaper_Eyes",
                                       "RecDown",
                                       "RecLeft",
                                       "RecRight",
                                       "RecUp",
                                       "ref1",
                                       "ref2",
                                       "ref3",
                                       "Reforge",
                                       "Shroom_Tops",
                                       "Silver",
                                       "SmartDig",
                                       "Spike_Base",
                                       "Sun",
                                       "Sun2",
                                       "Sun3",
                                       "SunAltar",
                                       "SunOrb",
                                       "Team",
                                       "Text_Back",
                                       "TileCracks",
                                       "Timer",
                                       "Trash",
                                       "Wall_Outline",
                                       "WallOfFlesh",
                                       "WaterCandle",
                                       "Wires",
                                       "Wires2",
                                       "Wires3",
                                       "Wires4",
                                       "WiresNew",
                                       "Wraith_Eyes",
                                       "MiniMapButton_0",
                                       "Misc/GolfBallOutline",
                                       "Misc/noise",
                                       "Misc/Perlin",
                                       "Misc/Ripples",
                                       "UI/Bestiary/NPCs/Test",
                                       "UI/PS4_Pad",
                                       "UI/MinimapDefault/HideMiniMap",
                                       "UI/MinimapDefault/MinimapFrame",
                                       "UI/MinimapDefault/ShowMiniMap"};

/// Images named by a prefix and a number; the numbers come as first and last of each run.
struct NumberedImages {
    // Ends just where the number begins, so it carries any subfolder and the underscore itself.
    std::string_view prefix;
    // Both ends belong to the run, and a single number is written as a pair of equals, such as {8,
    // 8}. Numbers between two runs are not listed: "Extra_" goes from 12 straight to 19, so
    // "Extra_13" is no source asset. A run whose first number exceeded its last would add nothing.
    std::vector<std::pair<int, int>> runs;
};

// Spells out every name once, so that a lookup needs no parsing of numbers. The transparent
// comparison std::less<> lets IsSourceAsset search with a string_view; with the default one, each
// question would need a std::string built for it.
std::set<std::string, std::less<>> AllNames() {
    // Needed only while the set is being built, so it is local and its vectors are freed on
    // return.
    const NumberedImages numbered[] = {
        {"Coin_", {{0, 3}}},
        {"Extra_", {{0, 12}, {19, 22}, {27, 28}, {30, 38}, {40, 47}, {49, 53}, {55, 57}, {59, 262}, {264, 265}}},
        {"Flame_", {{0, 17}}},
        {"Gem_", {{0, 6}}},
        {"ItemFlame_",
         {{8, 8},       {105, 105},   {148, 148},   {427, 433},   {523, 523},   {713, 713},   {974, 974},
          {1245, 1245}, {1333, 1333}, {1866, 1866}, {2274, 2274}, {3004, 3004}, {3045, 3045}, {3114, 3114},
          {3117, 3117}, {3823, 3823}, {4383, 4388}, {4952, 4952}, {5293, 5293}, {5322, 5322}, {5353, 5353}}},
        {"Liquid_", {{0, 14}}},
        {"LiquidSlope_", {{0, 14}}},
        {"Lock_", {{0, 1}}},
        {"Moon_", {{0, 8}}},
        {"Star_", {{0, 4}}},
        {"Misc/TileOutlines/Tiles_",
         {{10, 11},   {15, 15},   {21, 21},   {29, 29},   {55, 55},   {79, 79},   {85, 85},   {88, 89},   {97, 97},
          {102, 102}, {104, 104}, {125, 125}, {132, 132}, {136, 136}, {139, 139}, {144, 144}, {207, 207}, {209, 209},
          {212, 212}, {215, 216}, {237, 237}, {287, 287}, {335, 335}, {338, 338}, {354, 354}, {356, 356}, {377, 377},
          {386, 389}, {410, 411}, {425, 425}, {441, 441}, {455, 455}, {463, 464}, {467, 468}, {470, 470}, {475, 475},
          {480, 480}, {487, 487}, {494, 494}, {497, 497}, {509, 511}, {621, 621}, {657, 658}, {663, 663}}},
        {"UI/Bestiary/NPCs/NPC_",
         {{7, 7},     {10, 10},   {13, 13},   {39, 39},   {87, 87},   {95, 95},   {98, 98},   {113, 113},
          {115, 115}, {117, 117}, {127, 127}, {134, 134}, {245, 245}, {259, 260}, {395, 395}, {398, 398},
          {402, 402}, {412, 412}, {454, 454}, {491, 491}, {510, 510}, {513, 513}, {594, 594}, {621, 621}}},
        {"UI/Cursor_", {{0, 12}}},
    };
    // The set owns copies of the names. It also drops duplicates, so a name that is both listed
    // plainly and covered by a run does no harm.
    std::set<std::string, std::less<>> names(std::begin(kNames), std::end(kNames));
    for (const NumberedImages& images : numbered) {
        for (const auto& [first, last] : images.runs) {
            // The last number is included. With a plain less-than, a run such as {105, 105} would
            // give nothing instead of one name. The first two runs of "Extra_" give 13 and 4
            // names.
            for (int number = first; number <= last; number++) {
                // The number is written without leading zeros: "Liquid_" and 3 give "Liquid_3".
                names.insert(fmt::format("{}{}", images.prefix, number));
            }
        }
    }
    return names;
}

} // namespace

bool IsSourceAsset(std::string_view path) {
    // Built by the first caller, while other threads that arrive meanwhile wait for it. As it is
    // constant from then on, loading threads can read it without a lock.
    static const auto sourceAssets = AllNames();
    // The prefix test must come first, because substr throws when the path is shorter than the 15
    // characters of the folder. "Content/Images/Moon_3" leaves "Moon_3", which is in the set;
    // "Moon_9" is not, as that run ends at 8.
    return path.starts_with(kFolder) && sourceAssets.contains(path.substr(kFolder.size()));
}

} // namespace sod
