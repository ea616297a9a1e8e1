#include "render/tiles/FlowingLiquid.h"

#include "game/world/tiles/Tile.h"
#include "render/tiles/LiquidShapes.h"

#include <gtest/gtest.h>

#include <set>

namespace sod {
namespace {

constexpr int kWidth = 13;
constexpr int kHeight = 20;
constexpr int kFloor = kHeight - 1;
constexpr int kArt = FlowingLiquid::kCellWidth;

/// A tank over open ground, with a hole of two cells in its bottom.
class FlowingLiquidTest : public testing::Test {
protected:
    static constexpr int kBottom = 5;
    static constexpr int kHole = 5;

    FlowingLiquidTest() : cells(kWidth * kHeight) {
        for (int x = 0; x < kWidth; x++) {
            for (int y = 0; y < kHeight; y++) {
                const bool isWall = (x == 2 || x == 9) && y <= kBottom;
                const bool isBottom = y == kBottom && x > 2 && x < 9 && x != kHole && x != kHole + 1;
                At(x, y).IsSolid = y == kFloor || isWall || isBottom;
            }
        }
    }

    LiquidGrid::Cell& At(int x, int y) { return cells[x * kHeight + y]; }

    void Fill(int x, int y, float level) {
        LiquidGrid::Cell& cell = At(x, y);
        if (!cell.IsSolid) {
            cell.Type = static_cast<std::uint8_t>(type);
            cell.HasLiquid = level > 0;
            cell.LiquidLevel = level;
        }
    }

    void FillTank(float level) {
        for (int x = 3; x < 9; x++) {
            Fill(x, kBottom - 1, level);
        }
    }

    /// Rows of art pixels: | is a fall, # lies.
    std::vector<std::string> Draw() {
        List<LiquidGrid::Cell> copy = cells;
        flow.Follow({copy.data(), {100, 100, kWidth, kHeight}}, 1);
        std::vector<std::string> picture(kHeight * kArt, std::string(kWidth * kArt, '.'));
        for (int x = 1; x < kWidth - 1; x++) {
            for (int y = 1; y < kHeight - 1; y++) {
                for (const FlowingLiquid::Piece& piece : flow.Outline(x, y)) {
                    for (int row = piece.area.Top() / 2; row < piece.area.Bottom() / 2; row++) {
                        const int width = piece.area.Width / 2;
                        picture[y * kArt + row].replace(x * kArt + piece.area.X / 2, width, width,
                                                        piece.isFall ? '|' : '#');
                    }
                }
            }
        }
        return picture;
    }

    int type = Tile::Liquid_Water;
    FlowingLiquid flow;
    List<LiquidGrid::Cell> cells;
};

TEST_F(FlowingLiquidTest, AFallIsAsWideAsItsHoleHoweverItsLiquidSpreadsAndEndsFromItsTop) {
    const auto drip = [this](int tick, int firstRow) {
        for (int y = kBottom; y < kFloor; y++) {
            for (int x = 1; x < kWidth - 1; x++) {
                const int spread = (y - kBottom) / 3;
                const bool isNear = x >= kHole - spread && x <= kHole + 1 + spread;
                Fill(x, y, isNear && y >= firstRow && (tick + y + x % 2) % 4 == 0 ? 0.3f : 0);
            }
        }
    };
    const std::string fall =
        std::string(kHole * kArt, '.') + std::string(2 * kArt, '|') + std::string((kWidth - kHole - 2) * kArt, '.');
    int tick = 0;
    for (; tick < 100; tick++) {
        FillTank(0.9f);
        drip(tick, kBottom);
        const std::vector<std::string> picture = Draw();
        for (int row = (kBottom + 1) * kArt; row < (kFloor - 2) * kArt && tick > 40; row++) {
            EXPECT_EQ(picture[row], fall) << tick << ' ' << row;
        }
    }

    FillTank(0);
    int top = 0;
    for (; tick < 200; tick++) {
        drip(tick, tick - 100);
        const std::vector<std::string> picture = Draw();
        const auto isEmpty = [](const std::string& row) { return row.find('|') == std::string::npos; };
        const auto first = std::ranges::find_if_not(picture, isEmpty);
        // Its tails grow shorter with it.
        EXPECT_GE(first - picture.begin(), top - 1) << tick;
        top = static_cast<int>(first - picture.begin());
    }
    EXPECT_EQ(top, kHeight * kArt);
}

TEST_F(FlowingLiquidTest, ASurfaceStaysLevelWhereLiquidLeavesIt) {
    for (int tick = 0; tick < 60; tick++) {
        FillTank(0.6f);
        Fill(kHole, kBottom - 1, tick % 3 == 0 ? 0.6f : 0);
        Fill(kHole + 1, kBottom - 1, tick % 2 == 0 ? 0.1f : 0);
        Fill(kHole, kBottom, 0.5f);
        const std::vector<std::string> picture = Draw();
        const int surface = (kBottom - 1) * kArt + 3;
        EXPECT_EQ(picture[surface - 1].find('#'), std::string::npos) << tick;
        EXPECT_EQ(std::ranges::count(picture[surface], '#'), 6 * kArt) << tick;
    }
}

TEST_F(FlowingLiquidTest, ABreachLeavesNoSurfaceWithinAPool) {
    constexpr int kWall = 9;
    for (int tick = 0; tick < 60; tick++) {
        for (const int row : {kBottom - 2, kBottom - 1}) {
            for (int x = 3; x < kWall; x++) {
                Fill(x, row, 1);
            }
        }
        if (tick > 10) {
            At(kWall, kBottom - 1).IsSolid = false;
            Fill(kWall, kBottom - 1, 0.3f);
        }
        Draw();
        for (const FlowingLiquid::Piece& piece : flow.Outline(kWall - 2, kBottom - 1)) {
            EXPECT_EQ(piece.source.Y, kLiquidInnerFrame.Y) << tick;
        }
    }
}

TEST_F(FlowingLiquidTest, AFallIsOfOneLiquidAlsoWherePortionsPassUnseen) {
    type = Tile::Liquid_Lava;
    for (int tick = 0; tick < 100; tick++) {
        FillTank(0.9f);
        for (int y = kBottom; y < kFloor; y += 2) {
            Fill(kHole, y, 0.3f);
        }
        const std::vector<std::string> picture = Draw();
        for (int y = kBottom; y < kFloor - 1; y++) {
            if (picture[y * kArt + 3][kHole * kArt + 3] == '|') {
                EXPECT_EQ(flow.TypeAt(kHole, y), Tile::Liquid_Lava) << tick << ' ' << y;
            }
        }
    }
    EXPECT_EQ(Draw()[(kFloor - 2) * kArt][kHole * kArt + 3], '|');
}

TEST_F(FlowingLiquidTest, LiquidThatFallsIntoAnotherKeepsItsLook) {
    for (int tick = 0; tick < 100; tick++) {
        type = Tile::Liquid_Lava;
        FillTank(0.9f);
        for (int y = kBottom; y < kFloor - 1; y++) {
            Fill(kHole, y, 0.3f);
        }
        type = Tile::Liquid_Water;
        for (int x = 0; x < kWidth; x++) {
            Fill(x, kFloor - 1, 0.5f);
        }
        Draw();
    }
    EXPECT_EQ(flow.TypeAt(kHole, kFloor - 1), Tile::Liquid_Water);
    EXPECT_EQ(flow.FallTypeAt(kHole, kFloor - 1), Tile::Liquid_Lava);
}

TEST_F(FlowingLiquidTest, NoSurfaceRunsAcrossAPitThatLiquidOnlyFallsInto) {
    constexpr int kRow = 13;
    constexpr int kBlock = 6;
    constexpr int kWall = 9;
    At(kBlock, kRow + 1).IsSolid = At(kWall, kRow).IsSolid = At(kWall, kRow + 1).IsSolid = true;
    for (int tick = 0; tick < 60; tick++) {
        Fill(kBlock, kRow, 0.8f);
        for (int x = kBlock + 1; x < kWall; x++) {
            Fill(x, kRow, (tick + x) % 2 == 0 ? 0.4f : 0);
        }
        for (const std::string& row : Draw()) {
            EXPECT_EQ(row[(kWall - 1) * kArt + 3], '.') << tick;
        }
    }
}

TEST_F(FlowingLiquidTest, APoolThatIsPouredIntoIsLevelOnBothSidesOfABlock) {
    constexpr int kBlock = 6;
    At(kBlock, kFloor - 2).IsSolid = true;
    const auto surfaceAt = [](const std::vector<std::string>& picture, int x) {
        return std::ranges::find(picture, '#', [x](const std::string& row) { return row[x * kArt + 3]; }) -
               picture.begin();
    };
    for (int tick = 0; tick < 100; tick++) {
        for (int x = 0; x < kWidth; x++) {
            Fill(x, kFloor - 1, 1);
            Fill(x, kFloor - 2, x > kBlock ? 0.8f : 0);
        }
        for (int y = kFloor - 6; y < kFloor - 2; y++) {
            Fill(kBlock + 2, y, 1);
        }
        const std::vector<std::string> picture = Draw();
        if (tick > 60) {
            EXPECT_NEAR(surfaceAt(picture, kBlock - 1), surfaceAt(picture, kBlock + 1), 2) << tick;
        }
    }
}

TEST_F(FlowingLiquidTest, WhatRunsOutEndsInASlope) {
    constexpr int kLast = 9;
    constexpr int kDepth = 4;
    for (int tick = 0; tick < 60; tick++) {
        for (int x = 0; x <= kLast; x++) {
            for (int y = kFloor - kDepth; y < kFloor; y++) {
                Fill(x, y, 1);
            }
        }
        Fill(kLast + 1, kFloor - 1, tick % 3 == 0 ? 0.3f : 0);
        const std::vector<std::string> picture = Draw();
        const auto heightIn = [&](int x) {
            return std::ranges::count_if(picture, [x](const std::string& row) { return row[x * kArt + 3] != '.'; });
        };
        for (int x = 2; x < kWidth - 1 && tick > 30; x++) {
            EXPECT_GE(heightIn(x), heightIn(x - 1) - kArt - 1) << tick << ' ' << x;
        }
    }
}

TEST_F(FlowingLiquidTest, NothingFallsAnyMoreOntoGroundThatHasRunDry) {
    constexpr int kRow = 13;
    constexpr int kBlock = 4;
    constexpr int kWall = 9;
    for (int x = 0; x < kWidth; x++) {
        // Liquid on the block goes on running into the gap beside it.
        At(x, kRow + 1).IsSolid = x <= kBlock || x >= kWall;
        At(x, kRow).IsSolid = x >= kWall;
        At(x, kRow + 2).IsSolid = x != kBlock + 1;
    }
    for (int tick = 0; tick < 200; tick++) {
        for (int x = 1; x < kWall; x++) {
            const bool isPassed = x == kBlock + 1 && tick % 3 == 0;
            const float left = 2 - ToFloat(tick) / 30;
            Fill(x, kRow, x <= kBlock ? 0.8f : Clamp(left - 1, 0.0f, 0.8f));
            Fill(x, kRow + 1, Clamp(left, isPassed ? 0.3f : 0.0f, 1.0f));
        }
        const std::vector<std::string> picture = Draw();
        EXPECT_TRUE(tick < 100 || picture[(kRow + 1) * kArt + 3][(kWall - 2) * kArt + 3] == '.') << tick;
    }
}

TEST_F(FlowingLiquidTest, AFilmOnHalfBlocksIsOneLineUpToTheFallsOnBothSides) {
    constexpr int kLedge = 12;
    constexpr int kFirst = 4;
    constexpr int kLast = 8;
    for (int x = kFirst; x <= kLast; x++) {
        At(x, kLedge).IsSolid = At(x, kLedge).IsHalfBrick = At(x, kLedge - 1).IsOnLedge = true;
    }
    for (int tick = 0; tick < 60; tick++) {
        for (int x = kFirst - 1; x <= kLast + 1; x++) {
            const bool isOnLedge = x >= kFirst && x <= kLast;
            Fill(x, kLedge - 1, isOnLedge ? 0.25f : 0);
            Fill(x, kLedge, isOnLedge || tick % 3 != 0 ? 0 : 0.3f);
        }
        const std::vector<std::string> picture = Draw();
        for (int column = (kFirst - 1) * kArt + 5; column < (kLast + 2) * kArt - 5 && tick > 30; column++) {
            const auto top = std::ranges::find_if(picture, [=](const std::string& row) { return row[column] != '.'; });
            EXPECT_EQ(top - picture.begin(), kLedge * kArt) << tick << ' ' << column;
        }
    }
}

TEST_F(FlowingLiquidTest, APuddleThinsOutTowardsItsEnd) {
    constexpr int kEnd = 6 * kArt;
    for (const float level : {0.3f, 0.75f, 1.0f}) {
        flow = {};
        for (int x = 1; x < 6; x++) {
            Fill(x, kFloor - 1, level);
        }
        Draw();
        const std::vector<std::string> picture = Draw();
        const auto heightIn = [&](int x) {
            return std::ranges::count_if(picture, [x](const std::string& row) { return row[x] != '.'; });
        };
        for (int x = kEnd - 2 * kArt; x < kEnd; x++) {
            EXPECT_LE(heightIn(x), heightIn(x - 1)) << level << ' ' << x;
            EXPECT_LE(heightIn(x), (kEnd - x) / 2 + 2) << level << ' ' << x;
        }
        EXPECT_GT(heightIn(kEnd - 3), 0) << level;
    }
}

TEST_F(FlowingLiquidTest, WhatRunsDownAHillIsAThinSheet) {
    // Steps of two cells, the second of which is a slope.
    const auto groundAt = [](int x) { return 8 + x / 2; };
    for (int x = 0; x < kWidth; x++) {
        for (int y = 0; y < kFloor; y++) {
            At(x, y).IsSolid = y >= groundAt(x);
            At(x, y).SlopeWay = static_cast<std::int8_t>(y == groundAt(x) && x % 2 == 1 ? 1 : 0);
        }
    }
    std::vector<std::string> picture;
    for (int tick = 0; tick < 30; tick++) {
        for (int x = 0; x < kWidth; x++) {
            Fill(x, groundAt(x) - 1, (tick + x) % 3 == 0 ? 0.7f : 1);
        }
        picture = Draw();
    }
    std::set<std::ptrdiff_t> heights;
    for (int x = 2 * kArt; x < (kWidth - 3) * kArt; x++) {
        const auto height = std::ranges::count_if(picture, [x](const std::string& row) { return row[x] != '.'; });
        EXPECT_GT(height, 2) << x;
        EXPECT_LE(height, kArt / 2) << x;
        heights.insert(height);
    }
    // It runs in swells.
    EXPECT_GT(heights.size(), 1u);
}

TEST_F(FlowingLiquidTest, ASheetStaysThinAndWholeHoweverSteepItsHillIsAndItsPortionsFollowEachOther) {
    for (const int drop : {1, 2}) {
        const auto groundAt = [=](int x) { return 3 + drop * x; };
        for (int x = 0; x < kWidth; x++) {
            for (int y = 0; y < kFloor; y++) {
                At(x, y) = {};
                At(x, y).IsSolid = y >= groundAt(x);
                At(x, y).SlopeWay = static_cast<std::int8_t>(y == groundAt(x) ? 1 : 0);
            }
        }
        flow = {};
        const int end = Min(kWidth, (kFloor - 4) / drop);
        for (int tick = 0; tick < 30; tick++) {
            for (int x = 0; x < end; x++) {
                // What comes down the hill drops from one cell to the next, and can stand on what is there.
                for (int up = 1; up <= 3; up++) {
                    Fill(x, groundAt(x) - up, up == 1 || (tick + x) % 4 < 2 ? 1 : 0);
                }
            }
            const std::vector<std::string> picture = Draw();
            for (int x = 2 * kArt; x < (end - 2) * kArt && tick > 5; x++) {
                const int ground = groundAt(x / kArt) * kArt + x % kArt;
                EXPECT_NE(picture[ground - 2][x], '.') << drop << ' ' << tick << ' ' << x;
                EXPECT_EQ(picture[ground - kArt - 2][x], '.') << drop << ' ' << tick << ' ' << x;
            }
        }
    }
}

TEST_F(FlowingLiquidTest, ASheetStaysThinAndWholeOnStairsOfBlocksAndHalfBlocks) {
    constexpr int kHalf = kArt / 2;
    constexpr int kThickest = 6;
    struct Stair {
        const char* name;
        /// In halves of a cell, from one column to the next.
        int drop;
        int top;
    };
    for (const Stair& stair : {Stair{"gentle", 1, 8}, Stair{"half blocks", 2, 9}, Stair{"blocks", 2, 8}}) {
        const auto groundAt = [&](int x) { return (stair.top + x * stair.drop) * kHalf; };
        for (int x = 0; x < kWidth; x++) {
            for (int y = 0; y < kFloor; y++) {
                At(x, y) = {};
                At(x, y).IsSolid = y >= groundAt(x) / kArt;
                At(x, y).IsHalfBrick = y * kArt == groundAt(x) - kHalf;
                At(x, y).IsOnLedge = stair.drop == 2 && (y + 1) * kArt == groundAt(x) - kHalf;
            }
        }
        flow = {};
        for (int tick = 0; tick < 30; tick++) {
            for (int x = 0; x < kWidth; x++) {
                for (int up = 1; up <= 3; up++) {
                    Fill(x, groundAt(x) / kArt - up, up == 1 || (tick + x) % 4 < 2 ? 1 : 0);
                }
            }
            const std::vector<std::string> picture = Draw();
            for (int x = 2 * kArt; x < (kWidth - 2) * kArt && tick > 5; x++) {
                // It covers the sides of the steps too.
                const int ground = groundAt(x / kArt);
                const int highest = x % kArt == 0 ? groundAt(x / kArt - 1) : ground - 1;
                for (int row = highest; row < ground; row++) {
                    EXPECT_NE(picture[row][x], '.') << stair.name << ' ' << tick << ' ' << x << ' ' << row;
                }
                // From there it slopes down to the ground.
                const int uphill = groundAt((x - kHalf) / kArt);
                EXPECT_EQ(picture[uphill - 1 - kThickest][x], '.') << stair.name << ' ' << tick << ' ' << x;
            }
        }
    }
}

TEST_F(FlowingLiquidTest, ASheetRunsDownTheSideOfASingleStepInASlope) {
    constexpr int kStep = 5;
    for (const bool isLevelAbove : {false, true}) {
        const auto groundAt = [=](int x) { return 4 + x + (x >= kStep && !isLevelAbove ? 1 : 0); };
        for (int x = 0; x < kWidth; x++) {
            for (int y = 0; y < kFloor; y++) {
                At(x, y) = {};
                At(x, y).IsSolid = y >= groundAt(x);
                const bool isSlope = y == groundAt(x) && !(isLevelAbove && x == kStep - 1);
                At(x, y).SlopeWay = static_cast<std::int8_t>(isSlope ? 1 : 0);
            }
        }
        flow = {};
        for (int tick = 0; tick < 30; tick++) {
            for (int x = 0; x < kWidth && groundAt(x) < kFloor; x++) {
                Fill(x, groundAt(x) - 1, (tick + x) % 3 == 0 ? 0.7f : 1);
            }
            const std::vector<std::string> picture = Draw();
            for (int row = (groundAt(kStep) - 1) * kArt; row < groundAt(kStep) * kArt && tick > 0; row++) {
                EXPECT_EQ(picture[row][kStep * kArt], '|') << isLevelAbove << ' ' << tick << ' ' << row;
                EXPECT_EQ(picture[row][kStep * kArt + kArt / 2], '.') << isLevelAbove << ' ' << tick << ' ' << row;
            }
        }
    }
}

TEST_F(FlowingLiquidTest, APoolThatLosesItsGroundFallsAtOnce) {
    FillTank(1);
    for (int tick = 0; tick < 40; tick++) {
        for (int x = 3; x < 9; x++) {
            At(x, kBottom).IsSolid = tick < 3;
        }
        const std::vector<std::string> picture = Draw();
        const bool isThere = picture[kBottom * kArt - 4][4 * kArt + 3] != '.';
        EXPECT_TRUE(tick < 3 ? isThere : tick < 10 || !isThere) << tick;
    }
}

TEST_F(FlowingLiquidTest, ADeepPoolStaysHighWhileItRunsOutBelow) {
    constexpr int kWall = 9;
    At(kWall, kBottom - 1).IsSolid = false;
    for (int tick = 0; tick < 60; tick++) {
        for (int x = 3; x < kWall; x++) {
            Fill(x, kBottom - 1, x < kWall - 3 ? 1 : tick % 3 == 0 ? 0.8f : 0.5f);
            Fill(x, kBottom - 2, 1);
            Fill(x, kBottom - 3, 1);
        }
        Fill(kWall, kBottom - 1, 0.4f);
        const std::vector<std::string> picture = Draw();
        for (int x = 3; x < kWall; x++) {
            EXPECT_EQ(picture[(kBottom - 3) * kArt + 2][x * kArt + 3], '#') << tick << ' ' << x;
        }
    }
}

TEST_F(FlowingLiquidTest, AStreamStaysWholeWhenAFallFromAboveTakesItIn) {
    type = Tile::Liquid_Honey;
    constexpr int kLedge = 12;
    constexpr int kBeyond = kHole + 1;
    for (int x = 2; x < kBeyond; x++) {
        At(x, kLedge).IsSolid = true;
    }
    for (int tick = 0; tick < 200; tick++) {
        for (int x = 2; x < kBeyond; x++) {
            Fill(x, kLedge - 1, 0.5f);
        }
        FillTank(tick > 50 ? 0.9f : 0);
        for (int y = kBottom; y < kFloor; y++) {
            Fill(kBeyond, y, (y >= kLedge - 1 || tick > 50) && (tick + y) % 3 == 0 ? 0.4f : 0);
        }
        const std::vector<std::string> picture = Draw();
        for (int row = kLedge * kArt; row < (kLedge + 2) * kArt && tick > 40; row++) {
            EXPECT_EQ(picture[row][kBeyond * kArt + 3], '|') << tick << ' ' << row;
        }
    }
}

TEST_F(FlowingLiquidTest, NoGapOpensBetweenABlockAndTheFallBesideIt) {
    constexpr int kBlock = 12;
    At(kHole, kBlock).IsSolid = true;
    for (int tick = 0; tick < 100; tick++) {
        FillTank(0.9f);
        for (int y = kBottom; y < kFloor; y++) {
            Fill(kHole, y, y < kBlock ? 0.3f : 0);
            Fill(kHole + 1, y, 0.3f);
        }
        const std::vector<std::string> picture = Draw();
        for (int row = (kBlock - 1) * kArt; row < kBlock * kArt && tick > 60; row++) {
            EXPECT_EQ(picture[row].substr(kHole * kArt + kArt / 2, kArt).find('.'), std::string::npos) << tick;
        }
    }
}

TEST_F(FlowingLiquidTest, AFallReachesUnderTheBlocksBesideItButNotBesideTheirOpenSlopes) {
    for (const bool isSlope : {false, true}) {
        At(kHole - 1, kBottom).OpenWay = isSlope ? 1 : 0;
        At(kHole + 2, kBottom).OpenWay = isSlope ? -1 : 0;
        for (int tick = 0; tick < 100; tick++) {
            FillTank(0.9f);
            for (int y = kBottom; y < kFloor; y++) {
                Fill(kHole, y, 0.3f);
                Fill(kHole + 1, y, 0.3f);
            }
            Draw();
        }
        EXPECT_EQ(std::ranges::any_of(flow.Outline(kHole, kBottom), &FlowingLiquid::Piece::isLeftWalled), !isSlope);
        EXPECT_EQ(std::ranges::any_of(flow.Outline(kHole + 1, kBottom), &FlowingLiquid::Piece::isRightWalled),
                  !isSlope);
    }
}

TEST_F(FlowingLiquidTest, TheEndOfAFallLeavesTheEdgeThatItRanOverLast) {
    constexpr int kLedge = 10;
    constexpr int kBeyond = 6;
    for (int x = 2; x < kBeyond; x++) {
        At(x, kLedge).IsSolid = true;
    }
    int seen = 0;
    for (int tick = 0; tick < 120; tick++) {
        const bool isRunning = tick < 60;
        for (int x = 2; x < kBeyond; x++) {
            Fill(x, kLedge - 1, isRunning ? 0.5f : 0);
        }
        for (int y = kLedge - 1; y < kFloor; y++) {
            Fill(kBeyond, y, isRunning && (tick + y) % 3 == 0 ? 0.4f : 0);
        }
        const std::vector<std::string> picture = Draw();
        const auto top = std::ranges::find_if(
            picture, [](const std::string& row) { return row.find('|', kBeyond * kArt) != std::string::npos; });
        const auto row = top - picture.begin();
        if (!isRunning && row >= kLedge * kArt && row < (kLedge + 1) * kArt) {
            seen++;
            EXPECT_LE(top->find('|', kBeyond * kArt), kBeyond * kArt + 1) << tick;
        }
    }
    EXPECT_GT(seen, 0);
}

TEST_F(FlowingLiquidTest, AFallReachesTheSlopeThatItLandsOn) {
    constexpr int kSlope = 12;
    for (int x = 2; x < kWidth - 2; x++) {
        At(x, kSlope).IsSolid = x <= kHole + 1;
        At(x, kSlope + 1).IsSolid = true;
    }
    At(kHole + 1, kSlope).SlopeWay = 1;
    for (int tick = 0; tick < 100; tick++) {
        FillTank(0.9f);
        for (int y = kBottom; y < kSlope; y++) {
            Fill(kHole, y, 0.4f);
            Fill(kHole + 1, y, 0.4f);
        }
        Fill(kHole + 2, kSlope, 0.3f);
        const std::vector<std::string> picture = Draw();
        for (int x = 0; x < kArt && tick > 60; x++) {
            for (int row = (kSlope - 1) * kArt; row <= kSlope * kArt + x; row++) {
                EXPECT_NE(picture[row][(kHole + 1) * kArt + x], '.') << tick << ' ' << x << ' ' << row;
            }
        }
    }
}

TEST_F(FlowingLiquidTest, AFallIsWholeWhenItComesIntoView) {
    FillTank(1);
    for (int y = kBottom + 2; y < kFloor; y += 4) {
        Fill(kHole, y, 0.5f);
    }
    const std::vector<std::string> picture = Draw();
    for (int row = (kBottom + 1) * kArt; row < (kFloor - 4) * kArt; row++) {
        EXPECT_EQ(picture[row][kHole * kArt + 3], '|') << row;
    }
}

TEST_F(FlowingLiquidTest, WhatRunsOverAnEdgeBendsDownBeforeAnyOfItHasFallen) {
    type = Tile::Liquid_Honey;
    At(9, kBottom - 1).IsSolid = false;
    FillTank(0.4f);
    Draw();
    Fill(9, kBottom - 1, 0.4f);
    Fill(10, kBottom - 1, 0.2f);
    Draw();
    Draw();
    Draw();
    const std::vector<std::string> picture = Draw();
    EXPECT_EQ(picture[kBottom * kArt][10 * kArt + 3], '|');
    EXPECT_EQ(picture[(kBottom + 1) * kArt - 1][10 * kArt + 3], '.');
}

TEST_F(FlowingLiquidTest, ADropInTheAirKeepsItsSize) {
    type = Tile::Liquid_Honey;
    constexpr int kColumn = 11;
    for (int tick = 0; tick < 30; tick++) {
        Fill(kColumn, 8, 1);
        const std::vector<std::string> picture = Draw();
        EXPECT_EQ(std::ranges::count(picture, '|', [](const std::string& row) { return row[kColumn * kArt + 3]; }),
                  kArt)
            << tick;
    }
}

TEST_F(FlowingLiquidTest, WhatLeavesAPoolIsNoFallOfItsOwn) {
    type = Tile::Liquid_Lava;
    constexpr int kLedge = 12;
    constexpr int kBeyond = 9;
    for (int x = 2; x < kBeyond; x++) {
        At(x, kLedge).IsSolid = true;
    }
    for (int tick = 0; tick < 60; tick++) {
        for (int x = 2; x < kBeyond; x++) {
            Fill(x, kLedge - 1, 1);
            Fill(x, kLedge - 2, 0.5f);
        }
        Fill(kBeyond, kLedge - 2, tick > 20 ? 0.6f : 0);
        const std::vector<std::string> picture = Draw();
        for (int row = 0; row < (kLedge - 2) * kArt + kArt / 2; row++) {
            EXPECT_EQ(picture[row].find('|'), std::string::npos) << tick << ' ' << row;
        }
    }
}

TEST_F(FlowingLiquidTest, TheColumnsOfAFallEndTogether) {
    constexpr int kFirst = 4;
    constexpr int kTop = 8;
    for (int x = kFirst; x < kFirst + 3; x++) {
        for (int y = kTop; y < kTop + 5; y++) {
            Fill(x, y, 1);
        }
    }
    Draw();
    for (int y = kTop; y < kTop + 4; y++) {
        Fill(kFirst, y, 0);
        Fill(kFirst + 2, y, 0);
    }
    for (int tick = 0; tick < 20; tick++) {
        Draw();
    }
    EXPECT_EQ(Draw()[(kTop + 2) * kArt].find('|'), std::string::npos);
}

TEST_F(FlowingLiquidTest, AFallingBodyIsHeavyBelowAndNarrowsUpwards) {
    constexpr int kFirst = 3;
    constexpr int kColumns = 6;
    for (int x = kFirst; x < kFirst + kColumns; x++) {
        for (int y = 8; y < 14; y++) {
            Fill(x, y, 1);
        }
    }
    const std::vector<std::string> picture = Draw();
    const auto widthOf = [&](int row) { return std::ranges::count(picture[row], '|'); };
    EXPECT_LT(widthOf(8 * kArt + 4), kColumns * kArt / 2);
    EXPECT_GT(widthOf(8 * kArt + 4), 0);
    EXPECT_EQ(widthOf(12 * kArt), kColumns * kArt);
    EXPECT_LT(widthOf(14 * kArt - 4), kColumns * kArt);
    EXPECT_GT(widthOf(14 * kArt - 4), kColumns * kArt / 2);
    for (int row = 8 * kArt; row < 12 * kArt; row++) {
        EXPECT_LE(widthOf(row), widthOf(row + 1)) << row;
    }
}

TEST_F(FlowingLiquidTest, WhatIsPouredIntoTheAirFallsToTheGround) {
    constexpr int kColumn = 11;
    for (int y = 3; y < kFloor; y++) {
        Fill(kColumn, y - 1, 0);
        Fill(kColumn, y, 1);
        for (int tick = 0; tick < 2; tick++) {
            const std::vector<std::string> picture = Draw();
            int last = kHeight * kArt - 1;
            while (last > 0 && picture[last][kColumn * kArt + 3] == '.') {
                last--;
            }
            EXPECT_NEAR(last, (y + 0.5) * kArt, kArt) << y;
        }
    }
    Fill(kColumn, kFloor - 1, 0);
    for (int tick = 0; tick < 40; tick++) {
        Draw();
    }
    for (const std::string& row : Draw()) {
        EXPECT_EQ(row.find_first_not_of('.'), std::string::npos);
    }
}

} // namespace
} // namespace sod
