// Which of its colours a tile shows on the map, told from its frame and sometimes from what is around it.
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/map/MapHelper.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/Cactus.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Both forms of GetTileBaseOption first settle the types on which they differ and leave the rest
// to PickByFrame. Frames with irregular bounds go through Pick and a table of steps, others
// through plain arithmetic. The option is an in-out value: some branches leave it untouched, so a
// caller must set it before the call. A few types look past the frame, at the cell's position, the
// ground below or the local player's biome.
constexpr int kKeep = -1;

/// From `first` up to the next step, a measure stands for `option`; `kKeep` leaves the caller's.
struct Step {
    // The steps of a table must ascend by this value, because Pick stops at the first one above
    // the measure.
    int first;
    int option;
};

// Measured by frameX: 72 lies between 36 and 108 and gives option 1, while 396 up to 431 gives 4.
constexpr Step kChests[] = {{0, 0},   {36, 1},  {108, 2}, {180, 0}, {216, 3}, {252, 0}, {360, 1}, {396, 4},
                            {432, 0}, {468, 1}, {504, 0}, {540, 1}, {576, 0}, {612, 4}, {648, 0}};
// Measured by frameY. The last step has no end, so 1222 and all above it give 7.
constexpr Step kPots[] = {{0, 0},   {144, 1}, {252, 2}, {360, 3},  {468, 4},  {576, 5}, {684, 6},
                          {792, 8}, {898, 7}, {901, 2}, {1008, 0}, {1114, 3}, {1222, 7}};
constexpr Step kBenches[] = {{0, 0}, {54, 1}, {1134, 0}, {1188, 1}, {1242, 0}, {1296, 1}, {2322, 2}, {2376, 1}};
// The steps at 1655 and 1656 leave a single value between options 1 and 2 that falls back to 0.
constexpr Step kStatues[] = {{0, 0}, {1548, 1}, {1655, 0}, {1656, 2}, {1799, 0}};
constexpr Step kDripstones[] = {{0, 0}, {54, 1}, {106, 2}, {162, 3}, {216, 1}};
constexpr Step kTwoWidePiles[] = {{0, 0},   {108, 1}, {216, 2}, {504, 0},  {594, 1},
                                  {648, 3}, {864, 4}, {972, 0}, {1296, 1}, {1314, kKeep}};
// The measure is a style from OneWidePileStyle, not a frame in pixels.
constexpr Step kOneWidePiles[] = {{0, 0},  {6, 2},  {16, 1}, {19, 0}, {25, 3},    {31, 1},
                                  {33, 0}, {34, 4}, {38, 0}, {59, 1}, {62, kKeep}};
// Here the first step is not 0, and the caller's option is kept in two places: from 1728 to 1781
// and from 1944 on.
constexpr Step kLargePiles[] = {{0, 2},    {378, 0},      {1188, 1}, {1350, 5},
                                {1404, 3}, {1728, kKeep}, {1782, 0}, {1944, kKeep}};
constexpr Step kMoreLargePiles[] = {{0, 0},  {3, 6},  {6, 7},  {9, 4},  {14, 0},  {17, 4}, {18, 8},
                                    {23, 0}, {25, 1}, {29, 0}, {47, 1}, {50, 10}, {52, 2}, {55, kKeep}};
// Measured by PaintingStyle. Styles 36 to 40, 54 to 62 and 93 upward keep the caller's option.
constexpr Step kPaintings[] = {{0, 0},      {12, 1}, {16, 2}, {18, 1}, {36, kKeep}, {41, 3}, {46, 4},    {47, 0},
                               {54, kKeep}, {63, 1}, {72, 0}, {74, 1}, {75, 0},     {76, 1}, {93, kKeep}};

// Takes the last step that does not lie above the measure: with kPots, 300 passes 252 and stops at
// 360, which gives 2. A measure below the first step still gets that step's option. The table must
// not be empty, since its front is read at once.
void Pick(std::span<const Step> steps, int measure, int& option) {
    int picked = steps.front().option;
    for (const Step& step : steps) {
        if (measure < step.first) {
            break;
        }
        picked = step.option;
    }
    if (picked != kKeep) {
        option = picked;
    }
}

bool Within(int value, int first, int last) {
    return value >= first && value <= last;
}

// Styles are 54 pixels wide and high, 36 to a row: frameX 108 with frameY 54 is 36 + 2 = 38.
int PaintingStyle(int frameX, int frameY) {
    return frameY / 54 * 36 + frameX / 54;
}

// Rows count from the second one, as the first holds the two-wide piles: frameX 216 with frameY 18
// is style 6. A frameY below 18 can give a negative style, for which Pick takes the first step.
int OneWidePileStyle(int frameX, int frameY) {
    return (frameY / 18 - 1) * 18 + frameX / 36;
}

// Rows are 36 pixels high with 36 styles each: frameX 594 with frameY 36 is 36 + 11 = 47, which
// kMoreLargePiles turns into 1.
int MoreLargePileStyle(int frameX, int frameY) {
    return frameY / 36 * 36 + frameX / 54;
}

/// The later chests share the colours of the earlier ones.
void PickSecondChest(int style, int& option) {
    // Styles 0 to 11 are their own option, 12 and 13 share option 10 and the others fall to 0. A
    // frameX of 468 is style 13, so it gets 10.
    option = style < 12 ? style : style <= 13 ? 10 : 0;
}

// The option depends on where the local player stands, not on the cell. Outside the three biomes
// it stays as the caller set it, and where biomes overlap the corruption goes first.
void PickSandFlow(int& option) {
    const Player& player = Main::LocalPlayer();
    if (player.ZoneCorrupt()) {
        option = 1;
    } else if (player.ZoneCrimson()) {
        option = 2;
    } else if (player.ZoneHallow()) {
        option = 3;
    }
}

/// What both forms agree on.
void PickByFrame(int y, int type, int frameX, int frameY, int& option) {
    switch (type) {
    case TileID::Torches:
        option = frameX <= 65 ? 1 : 0;
        break;
    case TileID::Chairs:
        // Two bands of frameY, each 40 pixels high, share the second colour.
        option = Within(frameY, 40, 79) || Within(frameY, 800, 839) ? 1 : 0;
        break;
    case TileID::Containers:
    case TileID::FakeContainers:
        Pick(kChests, frameX, option);
        break;
    case TileID::DemonAltar:
        option = frameX >= 54 ? 1 : 0;
        break;
    case TileID::Sunflower:
        option = frameY < 34 ? 1 : 0;
        break;
    case TileID::Pots:
        Pick(kPots, frameY, option);
        break;
    case TileID::ShadowOrbs:
        option = frameX >= 36 ? 1 : 0;
        break;
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
    case TileID::ExposedGems:
        // The cap gives frames past the seventh the last option, so that the sum with the tile's
        // entry does not run on into later colours.
        option = Min(frameX / 18, 6);
        break;
    case TileID::Statues:
        Pick(kStatues, frameX, option);
        break;
    case TileID::AdamantiteForge:
        option = frameX >= 52 ? 1 : 0;
        break;
    case TileID::MythrilAnvil:
        option = frameX >= 28 ? 1 : 0;
        break;
    case TileID::HolidayLights:
        // The row of the cell decides here, not the frame, so lights hung below each other take
        // turns.
        option = y % 3;
        break;
    case TileID::Stalactite:
        Pick(kDripstones, frameX, option);
        break;
    case TileID::SmallPiles:
        // The first row is measured by frameX in pixels, the rows below it by style; the two
        // tables cannot be swapped.
        if (frameY < 18) {
            Pick(kTwoWidePiles, frameX, option);
        } else {
            Pick(kOneWidePiles, OneWidePileStyle(frameX, frameY), option);
        }
        break;
    case TileID::LargePiles:
        Pick(kLargePiles, frameX, option);
        break;
    case TileID::LargePiles2:
        Pick(kMoreLargePiles, MoreLargePileStyle(frameX, frameY), option);
        break;
    case TileID::DyePlants:
        option = frameX / 34;
        break;
    case TileID::Painting6X4:
        option = Within(frameY, 1584, 1799) && frameX <= 105 ? 1 : 0;
        break;
    case TileID::LogicGateLamp:
        option = Min(frameX / 18, 2);
        break;
    case TileID::LogicGate:
        option = Min(frameY / 18, 5);
        break;
    case TileID::LogicSensor:
        option = Min(frameY / 18, 6);
        break;
    case TileID::WeightedPressurePlate:
        option = Min(frameY / 18, 3);
        break;
    case TileID::GemLocks:
        option = Min(frameX / 54, 6);
        break;
    case TileID::SillyBalloonTile:
        option = Min(frameX / 36, 2);
        break;
    case TileID::PartyPresent:
        option = Min(frameX / 36, 4);
        break;
    case TileID::SandDrip:
        PickSandFlow(option);
        break;
    case TileID::GolfCupFlag:
        option = Min(frameX / 18, 5);
        break;
    case TileID::LilyPad:
    case TileID::Cattail:
        option = frameY / 18;
        break;
    case TileID::PottedPlants2:
        option = frameX >= 378 ? 1 : 0;
        break;
    case TileID::GolfTrophies:
        // Past the third style the option returns to 0 instead of staying at the last one.
        option = frameX / 36 <= 2 ? frameX / 36 : 0;
        break;
    case TileID::SoulBottles:
        option = frameY / 36;
        break;
    case TileID::PotsSuspended:
        option = frameX / 36;
        break;
    case TileID::TeleportationPylon:
        option = frameX / 54 <= 8 ? frameX / 54 : 0;
        break;
    default:
        // A type without a case has its option reset to 0, unlike a step of kKeep, which leaves
        // it.
        option = 0;
        break;
    }
}

struct BiomeCounts {
    BiomeCounts(int left, int right, int y) {
        // The same y goes in as top and bottom, so a single row of ground is counted.
        WorldGen::GetBiomeInfluence(left, right, y, y, corrupt, crimson, hallowed);
    }
    bool None() const { return corrupt == 0 && crimson == 0 && hallowed == 0; }
    /// 0 for the hallow, 1 for the crimson, 2 for the corruption.
    int Strongest() const {
        // Ties go to the hallow first and then to the crimson: corrupt 3, crimson 3 and hallowed 2
        // give 1. Three zeros would also give 0, which is why callers ask None first.
        if (hallowed >= Max(corrupt, crimson)) {
            return 0;
        }
        return crimson >= Max(corrupt, hallowed) ? 1 : 2;
    }

    // These initial zeros are set before the constructor's body runs, so the counts hold defined
    // values when they are passed by reference.
    int corrupt = 0;
    int crimson = 0;
    int hallowed = 0;
};

int SeaOatsOption(int x, int y) {
    const BiomeCounts ground(x, x, y + 1);
    if (ground.None()) {
        // On plain ground the distance to either end of the world tells beach from inland; tainted
        // ground takes options 2 to 4 wherever it lies.
        return x < WorldGen::beachDistance || x > Main::maxTilesX - WorldGen::beachDistance ? 1 : 0;
    }
    return 2 + ground.Strongest();
}

int OasisPlantOption(int x, int y, int frameX, int frameY) {
    // Steps back to the plant's left column, so that all its cells ask about the same ground. With
    // frameX 90, 90 % 54 = 36 is the third column and left is x - 2.
    const int left = x - frameX % 54 / 18;
    // This is the row under a plant two cells high: y + 2 from its upper cell, y + 1 from its
    // lower.
    const int below = y - frameY % 36 / 18 + 2;
    const BiomeCounts ground(left, left + 3, below);
    return ground.None() ? 0 : 1 + ground.Strongest();
}

int CactusOption(int x, int y, int frameX, int frameY) {
    bool evil = false;
    bool good = false;
    bool crimson = false;
    WorldGen::GetCactusType(x, y, frameX, frameY, evil, good, crimson);
    // If more than one flag is set, evil wins over good and good over crimson.
    return evil ? 1 : good ? 2 : crimson ? 3 : 0;
}

} // namespace

// CreateMapTile uses this form. It knows the column and the whole tile, so it can read the ground
// around the cell.
void MapHelper::GetTileBaseOption(int x, int y, int tileType, Tile tileCache, int& baseOption) {
    const int frameX = tileCache.frameX();
    const int frameY = tileCache.frameY();
    switch (tileType) {
    case TileID::Platforms:
        baseOption = Within(frameY, 864, 881) ? 1 : 0;
        break;
    case TileID::Cactus:
        baseOption = CactusOption(x, y, frameX, frameY);
        break;
    case TileID::Benches:
        Pick(kBenches, frameX, baseOption);
        break;
    case TileID::Crystals:
        baseOption = frameX >= 324 ? 1 : 0;
        break;
    case TileID::Traps:
        // Rows of 18 pixels: the second to the fifth give 1, the sixth gives 2. The other form
        // only tells the first row from the rest.
        baseOption = Within(frameY / 18, 1, 4) ? 1 : frameY / 18 == 5 ? 2 : 0;
        break;
    case TileID::RainbowBrick:
    case TileID::RainbowMoss:
    case TileID::RainbowMossBrick:
    case TileID::RainbowMossBlock:
        // The sum of the coordinates makes diagonal bands of nine colours.
        baseOption = (x + y) % 9;
        break;
    case TileID::LongMoss:
        // Each moss is 22 pixels wide, so 45 gives 2; from 242 on the caller's option stays.
        baseOption = frameX < 242 ? frameX / 22 : baseOption;
        break;
    case TileID::Painting3X3:
        Pick(kPaintings, PaintingStyle(frameX, frameY), baseOption);
        break;
    case TileID::Containers2:
    case TileID::FakeContainers2:
        PickSecondChest(frameX / 36, baseOption);
        // PickSecondChest has just set 0 for styles 15 and 16, so these two must be put right
        // after it and not before.
        if (frameX / 36 == 15) {
            baseOption = 10;
        } else if (frameX / 36 == 16) {
            baseOption = 3;
        }
        break;
    case TileID::SeaOats:
        baseOption = SeaOatsOption(x, y);
        break;
    case TileID::OasisPlants:
        baseOption = OasisPlantOption(x, y, frameX, frameY);
        break;
    // The echo piles and pots share the tables of the common ones. The other form has no case for
    // them and gives 0.
    case TileID::LargePilesEcho:
        Pick(kLargePiles, frameX, baseOption);
        break;
    case TileID::LargePiles2Echo:
        Pick(kMoreLargePiles, MoreLargePileStyle(frameX, frameY), baseOption);
        break;
    case TileID::SmallPiles2x1Echo:
        Pick(kTwoWidePiles, frameX, baseOption);
        break;
    case TileID::SmallPiles1x1Echo:
        Pick(kOneWidePiles, OneWidePileStyle(frameX, frameY), baseOption);
        break;
    case TileID::PotsEcho:
        Pick(kPots, frameY, baseOption);
        break;
    default:
        PickByFrame(y, tileType, frameX, frameY, baseOption);
        break;
    }
}

// The live export to the map uses this form. Without the column, rainbow bricks go by row alone
// and beach and oasis plants by frame alone, so the same cell can get a different option than from
// the form above.
void MapHelper::GetTileBaseOption(int y, int tileType, int frameX, int frameY, int& baseOption) {
    switch (tileType) {
    case TileID::Traps:
        baseOption = frameY != 0 ? 1 : 0;
        break;
    case TileID::RainbowBrick:
        baseOption = y % 3;
        break;
    case TileID::LongMoss:
        baseOption = frameX < 198 ? frameX / 22 : baseOption;
        break;
    case TileID::Painting3X3:
        // Above style 72 the table is not asked and the caller's option stays.
        if (PaintingStyle(frameX, frameY) <= 72) {
            Pick(kPaintings, PaintingStyle(frameX, frameY), baseOption);
        }
        break;
    case TileID::Containers2:
    case TileID::FakeContainers2:
        PickSecondChest(frameX / 36, baseOption);
        break;
    case TileID::SeaOats:
        baseOption = frameY / 34;
        break;
    case TileID::OasisPlants:
        baseOption = frameY / 36;
        break;
    default:
        PickByFrame(y, tileType, frameX, frameY, baseOption);
        break;
    }
}

} // namespace sod
