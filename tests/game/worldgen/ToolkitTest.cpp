#include "content/ids/TileID.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenShape.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/OrganicShapes.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"
#include "support/SmallWorld.h"
#include "unwired/game/worldgen/toolkit/SimpleStructure.h"
#include "unwired/game/worldgen/toolkit/TileFont.h"

namespace sod {

namespace {

constexpr Point kOrigin{50, 50};

int CountCells(const GenShape& shape) {
    int count = 0;
    WorldUtils::Gen(kOrigin, shape, Actions::Count(count));
    return count;
}

TEST(Toolkit, ShapesCoverTheirCells) {
    SmallWorld world;
    ShapeData square;
    WorldUtils::Gen(kOrigin, Shapes::Rectangle(3, 3).Output(square), Actions::Blank());
    EXPECT_EQ(CountCells(Shapes::Circle(1)), 9);
    EXPECT_EQ(CountCells(Shapes::HalfCircle(1)), 6);
    EXPECT_EQ(CountCells(Shapes::Mound(3, 4)), 16);
    EXPECT_EQ(CountCells(Shapes::Rectangle(0, 4)), 0);
    EXPECT_EQ(CountCells(ModShapes::InnerOutline(square)), 8);
    EXPECT_EQ(CountCells(ModShapes::OuterOutline(square, false)), 12);
}

TEST(Toolkit, ARejectedCellStopsOnlyAShapeThatQuitsOnFailure) {
    SmallWorld world;
    world.Fill(51, 50, 1, 1, TileID::Stone);
    const auto row = Shapes::Rectangle(3, 1).QuitOnFail();
    EXPECT_FALSE(WorldUtils::Gen(kOrigin, row, Actions::Chain(Modifiers::IsEmpty(), Actions::SetTile(TileID::Mud))));
    EXPECT_TRUE(Cells::Holds(50, 50, TileID::Mud));
    EXPECT_FALSE(Main::tile(52, 50).active());
    EXPECT_TRUE(WorldUtils::Gen(kOrigin, row,
                                Actions::Chain(Modifiers::IsEmpty().IgnoreFailures(), Actions::SetTile(TileID::Mud))));
    EXPECT_TRUE(Cells::Holds(51, 50, TileID::Stone));
    EXPECT_TRUE(Cells::Holds(52, 50, TileID::Mud));
}

TEST(Toolkit, LinksOfAChainReportToTheCaller) {
    SmallWorld world;
    world.Fill(50, 50, 2, 2, TileID::Stone);
    Actions::TileScanner scanner(TileID::Stone, TileID::Mud);
    ShapeData passed;
    WorldUtils::Gen(kOrigin, Shapes::Rectangle(1, 1),
                    Actions::Chain(Modifiers::Expand(1), scanner, Modifiers::OnlyTiles(TileID::Stone),
                                   Modifiers::Offset(0, 5).Output(passed)));
    EXPECT_EQ(scanner.GetCount(TileID::Stone), 4);
    EXPECT_EQ(scanner.GetCount(TileID::Mud), 0);
    EXPECT_EQ(scanner.GetCount(TileID::Dirt), -1);
    EXPECT_EQ(ShapeData::GetBounds(kOrigin, {passed}), Rectangle(50, 55, 1, 1));
}

TEST(Toolkit, ANewPointTakesThePlaceFreedLast) {
    ShapeData data;
    for (const int i : {1, 2, 3}) {
        data.Add(i, i);
    }
    data.Remove(2, 2);
    data.Add(9, 9);
    EXPECT_EQ(data.GetData(), (List<Point>{{1, 1}, {9, 9}, {3, 3}}));
}

TEST(Toolkit, SearchesFindTheFirstAreaThatFits) {
    SmallWorld world;
    world.Fill(50, 55, 1, 1, TileID::Stone);
    world.Fill(50, 60, 3, 1, TileID::Stone);
    Point found;
    EXPECT_TRUE(
        WorldUtils::Find(kOrigin, Searches::Chain(Searches::Down(20), Conditions::IsSolid().AreaAnd(3, 1)), found));
    EXPECT_EQ(found, Point(50, 60));
    EXPECT_FALSE(WorldUtils::Find(
        kOrigin, Searches::Chain(Searches::Up(20), Conditions::IsTile(TileID::Stone).AreaOr(3, 1)), found));
    EXPECT_EQ(found, GenSearch::NOT_FOUND);
}

TEST(Toolkit, AFloodFillSaysWhetherItWasEnclosed) {
    SmallWorld world;
    const auto box = Modifiers::RectangleMask(-2, 2, -2, 2);
    EXPECT_TRUE(WorldUtils::Gen(kOrigin, ShapeFloodFill(30), box));
    EXPECT_FALSE(WorldUtils::Gen(kOrigin, ShapeFloodFill(20), box));
}

TEST(Toolkit, OnlyProtectedAreasKeepStructuresAway) {
    SmallWorld world;
    StructureMap map;
    map.AddStructure({50, 50, 5, 5});
    SimpleStructure arch("000\n0 0");
    arch.SetActions(Actions::SetTile(TileID::Stone));
    EXPECT_TRUE(arch.Place(kOrigin, map));
    EXPECT_TRUE(Main::tile(52, 51).active());
    EXPECT_FALSE(Main::tile(51, 51).active());
    EXPECT_TRUE(map.CanPlace({53, 50, 2, 2}));
    EXPECT_FALSE(map.CanPlace({53, 50, 2, 2}, 1));
}

TEST(Toolkit, TheTileFontMeasuresWhatItDraws) {
    SmallWorld world;
    TileFont::DrawString(kOrigin, "A.\nL", TileFont::DrawMode(TileID::Stone));
    EXPECT_EQ(TileFont::MeasureString("A.\nL"), Point(5, 11));
    EXPECT_TRUE(Main::tile(54, 60).active());
    EXPECT_FALSE(Main::tile(54, 59).active());
}

} // namespace

} // namespace sod
