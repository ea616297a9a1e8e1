/*
 * Picks numbered looks for the world's areas and puts the texture numbers that belong to them into
 * the globals of Main. setBG is where a style turns into textures: it looks the style up in a
 * table and records its number through kStyleOf, where GetBG finds it again. The backdrop
 * randomizers roll a style and hand it to setBG, while those for trees, caves, moon and weather
 * write their globals directly. The edges that RandomizeTreeStyle rolls into treeX also decide
 * which forest zone a column belongs to, so the choice of a forest by player position depends on
 * them.
 */
#include "game/world/growth/WorldStyles.h"

#include "base/random/UnifiedRandom.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/Player.h"
#include "game/sky/BackgroundChangeFlashInfo.h"
#include "game/sky/Cloud.h"
#include "game/state/Backgrounds.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// The textures of a backdrop, far to near; -1 leaves a layer out.
using Layers = Array<int, 3>;

/// A style with mountains behind its layers.
struct Scenery {
    // Rows are found by this number and not by their position, because variants such as 31 or 72
    // leave gaps in the numbering.
    int style;
    Array<int, 2> mountains;
    Layers layers;
};

// In every table the first row also stands for any style that is not listed.
constexpr Layers kCorruption[] = {{12, 13, 14}, {56, 57, 58}, {211, 212, 213}, {225, 226, 227}, {240, 241, 242}};
constexpr Layers kJungle[] = {{15, 16, 17},    {59, 60, 61},    {222, 223, 224},
                              {237, 238, 239}, {284, 285, 286}, {271, 272, 273}};
constexpr Layers kHallow[] = {{29, 30, 31}, {102, 103, 104}, {219, 220, 221}, {243, 244, 245}, {-1, 261, 262}};
constexpr Layers kCrimson[] = {{43, 44, 45},    {105, 106, 107}, {174, -1, 175},
                               {214, 215, 216}, {-1, 229, 230},  {255, 256, 257}};
constexpr Layers kDesert[] = {{21, 20, -1}, {108, 109, -1}, {207, 208, -1}, {217, 218, -1}, {248, 249, 250}};
constexpr Layers kMushroom[] = {{46, 47, 48}, {231, 232, 233}, {234, 235, 236}, {287, 288, 289}};
constexpr int kOcean[] = {28, 110, 111, 209, 210, 283};
constexpr Array<int, 5> kUnderworld[] = {{0, 1, 2, 3, 4}, {5, 6, 7, 8, 9}, {10, 11, 12, 13, 9}};

// Styles 2 to 4 have mountains only. Their variants add layers and are numbered by tens: 21 is
// style 2 with the first foreground, 42 is style 4 with the second.
constexpr Scenery kSnow[] = {
    {0, {35, 36}, {37, 38, 39}},    {1, {35, 36}, {97, 96, 95}},      {2, {98, 99}, {-1, -1, -1}},
    {3, {98, 100}, {-1, -1, -1}},   {4, {98, 101}, {-1, -1, -1}},     {5, {-1, -1}, {258, 259, 260}},
    {6, {-1, -1}, {263, 264, 265}}, {7, {269, 270}, {267, 266, 268}}, {21, {98, 99}, {95, 96, 97}},
    {22, {98, 99}, {37, 38, 39}},   {31, {98, 100}, {95, 96, 97}},    {32, {98, 100}, {37, 38, 39}},
    {41, {98, 101}, {95, 96, 97}},  {42, {98, 101}, {37, 38, 39}},
};

// 31, 51 and 71 to 73 are variants of styles 3, 5 and 7. The mountains stay the same and just the
// nearest layer differs, as with 92 in style 3 against 11 in style 31.
constexpr Scenery kForest[] = {
    {0, {7, 8}, {9, 10, 11}},        {1, {7, 8}, {50, 51, 52}},       {2, {7, 8}, {53, 54, 55}},
    {3, {7, 90}, {91, -1, 92}},      {4, {93, 94}, {-1, -1, -1}},     {5, {93, 94}, {-1, -1, 55}},
    {6, {171, 172}, {173, -1, -1}},  {7, {176, 177}, {178, -1, -1}},  {8, {179, 180}, {184, -1, -1}},
    {9, {277, 278}, {279, -1, -1}},  {10, {280, 281}, {282, -1, -1}}, {31, {7, 90}, {91, -1, 11}},
    {51, {93, 94}, {-1, -1, 11}},    {71, {176, 177}, {178, -1, 11}}, {72, {176, 177}, {178, -1, 52}},
    {73, {176, 177}, {178, -1, 55}},
};

/// By area: where its style is kept.
constexpr Array<int*, BackdropArea::Count> kStyleOf{&treeBG1,   &corruptBG, &jungleBG, &snowBG,     &hallowBG,
                                                    &crimsonBG, &desertBG,  &oceanBG,  &mushroomBG, &underworldBG,
                                                    &treeBG2,   &treeBG3,   &treeBG4};
/// By area: how many styles a roll chooses among, before variants.
constexpr Array<int, BackdropArea::Count> kStyleCount{11, 5, 6, 8, 5, 6, 5, 6, 4, 3, 11, 11, 11};
// The forests are not numbered in a row: Forest1 is 0 and the others are 10 to 12. This turns a
// zone from ForestZoneAt into its area.
constexpr Array<int, 4> kForestAreas{BackdropArea::Forest1, BackdropArea::Forest2, BackdropArea::Forest3,
                                     BackdropArea::Forest4};

template <class Row, size_t Count>
const Row& RowOf(const Row (&table)[Count], int style) {
    // Negative and too large styles end up at row 0, so the table is never read out of bounds.
    // With the five rows of kDesert, style 4 gives the last row and style 5 the first.
    return table[style > 0 && style < ToInt(Count) ? style : 0];
}

void SetScenery(std::span<const Scenery> table, int style, Array<int, 2>& mountains, Layers& layers) {
    const auto found = std::ranges::find(table, style, &Scenery::style);
    const Scenery& scenery = found != table.end() ? *found : table.front();
    mountains = scenery.mountains;
    layers = scenery.layers;
}

/// Any area but a forest.
int RollStyle(UnifiedRandom& random, int area) {
    const int style = random.Next(kStyleCount[area]);
    // The bare snowy mountains get one of two foregrounds half of the time.
    if (area == BackdropArea::Snow && style >= 2 && style <= 4 && random.Next(2) == 0) {
        // Style 3 becomes 31 or 32, each in a quarter of the cases. Both numbers must have a row
        // in kSnow, or the lookup would fall back to style 0.
        return style * 10 + (random.Next(2) != 0 ? 2 : 1);
    }
    return style;
}

int AreaAround(Player& player) {
    // The first match wins when a player is in several zones at once, so the order matters: a
    // desert that is also hallowed counts as desert. Outside all of these zones the tile column of
    // the player's centre picks one of the forests.
    const std::pair<bool, int> zones[] = {
        {player.ZoneGlowshroom(), BackdropArea::Mushroom}, {player.ZoneUnderworldHeight(), BackdropArea::Underworld},
        {player.ZoneDesert(), BackdropArea::Desert},       {player.ZoneHallow(), BackdropArea::Hallow},
        {player.ZoneCorrupt(), BackdropArea::Corruption},  {player.ZoneCrimson(), BackdropArea::Crimson},
        {player.ZoneJungle(), BackdropArea::Jungle},       {player.ZoneSnow(), BackdropArea::Snow},
        {player.ZoneBeach(), BackdropArea::Ocean},
    };
    for (const auto& [inside, area] : zones) {
        if (inside) {
            return area;
        }
    }
    return kForestAreas[ForestZoneAt(ToInt(player.Center().X / kTileSize))];
}

/// Cuts the world into two to four bands, each with a style of its own. Returns how many.
int RollBands(Array<int, 4>& edges, Array<int, 4>& styles, int styleCount) {
    UnifiedRandom& random = genRand();
    const double width = Main::maxTilesX;
    // Rolls an edge near a share of the width. A middle of 0.5 with a spread of 0.25 gives a
    // column between one quarter and three quarters of the world.
    const auto around = [&](double middle, double spread) {
        return random.Next(ToInt(width * middle - width * spread), ToInt(width * middle + width * spread));
    };
    int bands = 4;
    if (Main::maxTilesX == WorldSizeSmallX) {
        bands = 2;
        edges[0] = around(0.5, 0.25);
        // Spare edges lie at the right border, which no column reaches, so ForestZoneAt stops at
        // zone 1 in a small world.
        edges[1] = Main::maxTilesX;
        edges[2] = Main::maxTilesX;
    } else if (Main::maxTilesX == WorldSizeMediumX) {
        bands = 3;
        edges[0] = around(0.334, 0.2);
        edges[1] = around(0.667, 0.2);
        edges[2] = Main::maxTilesX;
    } else {
        // Four bands need just three edges, so edges[3] is not written for a world of any width.
        edges[0] = around(0.25, 0.15);
        edges[1] = around(0.5, 0.15);
        edges[2] = around(0.75, 0.15);
    }

    for (int band = 0; band < bands; ++band) {
        styles[band] = random.Next(styleCount);
    }
    for (int band = 1; band < bands; ++band) {
        // Rolls again until the style differs from those of the bands before it. This can only end
        // if there are at least as many styles as bands; the callers pass 6 and 8 for at most 4
        // bands.
        while (std::count(styles.data(), styles.data() + band, styles[band]) > 0) {
            styles[band] = random.Next(styleCount);
        }
    }
    return bands;
}

} // namespace

// Mountains and trees come from the same row, so they fit together. The style number itself is not
// recorded here; setBG does that.
void SetForestBGSet(int style, Array<int, 2>& mountainSet, Array<int, 3>& treeSet) {
    SetScenery(kForest, style, mountainSet, treeSet);
}

void setBG(int bg, int style) {
    switch (bg) {
    case BackdropArea::Forest1:
        SetForestBGSet(style, Main::treeMntBGSet1, Main::treeBGSet1);
        break;
    case BackdropArea::Forest2:
        SetForestBGSet(style, Main::treeMntBGSet2, Main::treeBGSet2);
        break;
    case BackdropArea::Forest3:
        SetForestBGSet(style, Main::treeMntBGSet3, Main::treeBGSet3);
        break;
    case BackdropArea::Forest4:
        SetForestBGSet(style, Main::treeMntBGSet4, Main::treeBGSet4);
        break;
    case BackdropArea::Snow:
        SetScenery(kSnow, style, Main::snowMntBG, Main::snowBG);
        break;
    case BackdropArea::Corruption:
        Main::corruptBG = RowOf(kCorruption, style);
        break;
    case BackdropArea::Jungle:
        Main::jungleBG = RowOf(kJungle, style);
        break;
    case BackdropArea::Hallow:
        Main::hallowBG = RowOf(kHallow, style);
        break;
    case BackdropArea::Crimson:
        Main::crimsonBG = RowOf(kCrimson, style);
        break;
    case BackdropArea::Desert:
        Main::desertBG = RowOf(kDesert, style);
        break;
    case BackdropArea::Ocean:
        Main::oceanBG = RowOf(kOcean, style);
        break;
    case BackdropArea::Mushroom:
        Main::mushroomBG = RowOf(kMushroom, style);
        break;
    case BackdropArea::Underworld:
        Main::underworldBG = RowOf(kUnderworld, style);
        break;
    default:
        // Leaving here keeps an unknown area from being used as an index into kStyleOf below. For
        // a known area the style is recorded as it was given, even if the table had no such row
        // and its first one was used.
        return;
    }
    *kStyleOf[bg] = style;
}

// The index is not checked, so bg must be a real area, from 0 to below BackdropArea::Count.
int GetBG(int bg) {
    return *kStyleOf[bg];
}

int ForestZoneAt(int x) {
    int zone = 0;
    // Stops at the first edge that lies right of x. With edges at 1000, 2000 and 3000, column 999
    // is in zone 0, column 1000 in zone 1 and column 5000 in zone 3.
    while (zone < 3 && x >= Main::treeX[zone]) {
        ++zone;
    }
    return zone;
}

int RollRandomForestBGStyle(UnifiedRandom& random) {
    const int styles = kStyleCount[BackdropArea::Forest1];
    int style = random.Next(styles);
    // The plainest looks are made rarer by a second roll.
    if ((style == 1 || style == 2) && random.Next(2) == 0) {
        style = random.Next(styles);
    }
    // This comes after the second roll above, so a 0 from that one is rolled again too. The new
    // roll may still give 0, which leaves it at about one result in 110.
    if (style == 0) {
        style = random.Next(styles);
    }
    switch (style) {
    case 3:
        return random.Next(3) == 0 ? 31 : style;
    case 5:
        return random.Next(2) == 0 ? 51 : style;
    case 7:
        // The upper bound is excluded, so this gives 71, 72 or 73, each in one of twelve cases.
        return random.Next(4) == 0 ? random.Next(71, 74) : style;
    default:
        return style;
    }
}

bool IsBackgroundConsideredTheSame(int oldBG, int newBG) {
    // Cuts off the digit of the variant: 31 becomes 3 and 72 becomes 7. Style 10 is a look of its
    // own and must not be divided.
    const auto look = [](int style) {
        return style == 31 || style == 51 || (style >= 71 && style <= 73) ? style / 10 : style;
    };
    return look(oldBG) == look(newBG);
}

void RandomizeBackgrounds(UnifiedRandom& random) {
    List<int> taken;
    for (const int area : kForestAreas) {
        int style = RollRandomForestBGStyle(random);
        // Numbers are compared exactly, so styles 3 and 31 may both occur in one world. Four zones
        // draw from more than four styles, so a free one can be found.
        while (taken.Contains(style)) {
            style = RollRandomForestBGStyle(random);
        }
        taken.Add(style);
        setBG(area, style);
    }
    // Covers the areas numbered 1 to 9, which lie between Forest1 and Forest2. A new area gets a
    // style here only if its number falls into that range.
    for (int area = BackdropArea::Corruption; area <= BackdropArea::Underworld; ++area) {
        setBG(area, RollStyle(random, area));
    }
}

void RandomizeBackgroundBasedOnPlayer(UnifiedRandom& random, Player& player) {
    const int area = AreaAround(player);
    const bool isForest = kForestAreas.Contains(area);
    const int oldStyle = GetBG(area);
    // Starting with the old style makes the loop below roll at least once.
    int style = oldStyle;
    // A forest must change to another look, so going from 3 to 31 is not enough. Elsewhere a
    // different number will do, and snow may go from 2 to 21.
    while (isForest ? IsBackgroundConsideredTheSame(oldStyle, style) : style == oldStyle) {
        style = isForest ? RollRandomForestBGStyle(random) : RollStyle(random, area);
    }
    setBG(area, style);
    BackgroundsCache.UpdateCache();
}

void RandomizeTreeStyle() {
    const int bands = RollBands(Main::treeX, Main::treeStyle, 6);
    for (int band = 0; band < bands; ++band) {
        // Two out of three bands with style 0 get style 4 instead. This happens after the styles
        // were made distinct, so 4 can turn up in two bands.
        if (Main::treeStyle[band] == 0 && genRand().Next(3) != 0) {
            Main::treeStyle[band] = 4;
        }
    }
}

void RandomizeCaveBackgrounds() {
    // The bands of the caves have edges of their own and need not line up with those of the trees.
    RollBands(Main::caveBackX, Main::caveBackStyle, 8);
    Main::iceBackStyle = genRand().Next(4);
    Main::hellBackStyle = genRand().Next(3);
    Main::jungleBackStyle = genRand().Next(2);
}

void RandomizeWeather() {
    // The title may be drawing the clouds.
    MainThreadExecution::ExecuteOnMainThread([&random = genRand()] {
        Main::numClouds = random.Next(10, 200);
        do {
            // Gives -0.4 to 0.4 in steps of 0.001. The one roll in 801 that means no wind is
            // repeated.
            Main::windSpeedCurrent = ToFloat(random.Next(-400, 401)) * 0.001f;
        } while (Main::windSpeedCurrent == 0);
        Main::windSpeedTarget = Main::windSpeedCurrent;
        Cloud::resetClouds();
    });
}

void RandomizeMoonState(UnifiedRandom& random, bool garenteeNewStyle) {
    const int oldType = Main::moonType;
    // Without garenteeNewStyle a single roll is taken as it comes, and it may give the old type
    // again.
    do {
        Main::moonType = random.Next(9);
    } while (garenteeNewStyle && Main::moonType == oldType);
}

void ResetTreeShakes() {
    numTreeShakes = 0;
}

} // namespace sod::WorldGen
