#include "game/world/objects/TileObject.h"
#include "content/ids/AllTiles.h"

#include "game/world/objects/TileMaterials.h"
#include "game/world/objects/TileObjectData.h"
#include "support/ObjectYard.h"

namespace sod {
namespace {

using TileObjectTest = ObjectYard;

const TileObjectData& Data(int type, int style = 0, int alternate = 0) {
    return Deref(TileObjectData::GetTileData(type, style, alternate));
}

TEST(TileObjectDataTest, LookupsFallBackToTheMoreGeneralRecord) {
    int entries = 0;
    for (int type = 0; type <= TileID::RainbowMossBlock; type++) {
        entries += TileObjectData::GetTileData(type, 0) != nullptr ? 1 : 0;
    }
    EXPECT_EQ(entries, 333);
    EXPECT_EQ(&Data(TileID::Chairs, 500, 9), &Data(TileID::Chairs));
    EXPECT_EQ(Data(TileID::Bathtubs, 0, 1).Direction, TileObjectDirection::PlaceRight);
    EXPECT_EQ(Data(TileID::Tables, 25).Height, 1);
    EXPECT_EQ(Data(TileID::BloomingHerbs, 1).AnchorValidTiles, std::vector{TileID::JungleGrass});
    EXPECT_THROW(TileObjectData::GetTileData(TileID::Count, 0), ArgumentOutOfRangeException);
    EXPECT_THROW(TileObjectData::GetTileData(TileID::Chairs, -1), ArgumentOutOfRangeException);
    EXPECT_FALSE(TileObjectData::CustomPlace(-1, 0));
    EXPECT_FALSE(TileObjectData::CustomPlace(TileID::Torches, 0));
}

TEST_F(TileObjectTest, APlacedCellLeadsBackToTheRecordOfItsStyleAndFacing) {
    constexpr int kObsidianChair = 16;
    for (const int style : {0, kObsidianChair}) {
        Clear();
        ASSERT_TRUE(TileObject::Place({kX, kY, TileID::Chairs, style, 1, -1}));
        EXPECT_EQ(Point(At(0, 1).frameX(), At(0, 1).frameY()), Point(18, style * 40 + 18));
        EXPECT_EQ(TileObjectData::GetTileData(At(0, 1)), &Data(TileID::Chairs, style, 1));
        EXPECT_EQ(TileObjectData::CheckLavaDeath(At(0, 1)), style != kObsidianChair);
    }
}

TEST_F(TileObjectTest, LiquidRulesDependOnKindAndAmount) {
    constexpr int kKelp = 5;
    const Tile cell = At(0, 0);
    cell.liquid(128);
    EXPECT_FALSE(TileObjectData::CheckLiquidPlacement(TileID::DyePlants, kKelp, cell));
    EXPECT_FALSE(TileObjectData::CheckLiquidPlacement(TileID::Campfire, 0, cell));
    EXPECT_TRUE(TileObjectData::CheckLiquidPlacement(TileID::Campfire, 1, cell));
    cell.liquid(255);
    EXPECT_TRUE(TileObjectData::CheckLiquidPlacement(TileID::DyePlants, kKelp, cell));
    cell.lava(true);
    EXPECT_FALSE(TileObjectData::CheckLiquidPlacement(TileID::Campfire, 1, cell));
}

TEST_F(TileObjectTest, ThePreviewShowsWhichAnchorIsMissing) {
    Put(0, 1);
    TileObject object;
    EXPECT_FALSE(TileObject::CanPlace(kX, kY, TileID::WorkBenches, 0, 1, object, true));
    const TileObjectPreviewData& preview = TileObject::objectPreview();
    ASSERT_TRUE(preview.Active);
    EXPECT_EQ(preview.Size(), Point16(2, 2));
    EXPECT_EQ(preview.Coordinates, Point16(kX, kY));
    EXPECT_EQ(preview(1, 0), TileObjectPreviewData::ValidSpot);
    EXPECT_EQ(preview(0, 1), TileObjectPreviewData::ValidSpot);
    EXPECT_EQ(preview(1, 1), TileObjectPreviewData::InvalidSpot);
    EXPECT_THROW(preview(2, 0), IndexOutOfRangeException);
}

TEST_F(TileObjectTest, ThePreviewedVariantIsTheOnePlaced) {
    Floor();
    TileObject object;
    TileObject::CanPlace(kX, kY, TileID::Presents, 0, 1, object, true);
    for (int attempt = 0; attempt < 10; attempt++) {
        ASSERT_TRUE(TileObject::CanPlace(kX, kY, TileID::Presents, 0, 1, object));
        EXPECT_EQ(object.random, TileObject::objectPreview().Random);
    }
    TileObject::CanPlace(kX, kY, TileID::Presents, 0, 1, object, false, -1);
    EXPECT_EQ(object.random, 6);
}

TEST_F(TileObjectTest, ASwitchNeedsATrunkThatGoesOnAndFlattensItsBlock) {
    TileObject object;
    Put(-1, 0, TileID::Trees);
    Put(-1, 1, TileID::Trees);
    EXPECT_FALSE(TileObject::CanPlace(kX, kY, TileID::Switches, 0, 1, object, true));
    Put(-1, -1, TileID::Trees);
    EXPECT_TRUE(TileObject::CanPlace(kX, kY, TileID::Switches, 0, 1, object, true));

    Clear();
    Put(0, 1);
    At(0, 1).halfBrick(true);
    EXPECT_FALSE(TileObject::CanPlace(kX, kY, TileID::Timers, 0, 1, object));
    ASSERT_TRUE(TileObject::CanPlace(kX, kY, TileID::Switches, 0, 1, object));
    TileObject::Place(object);
    EXPECT_FALSE(At(0, 1).halfBrick());
}

TEST(TileMaterialsTest, UnlistedTilesShareTheDefault) {
    EXPECT_EQ(&TileMaterials::GetByTileId(TileID::Stone), &TileMaterials::GetByTileId(TileID::GrayBrick));
    EXPECT_LT(TileMaterials::GetByTileId(TileID::Sand).GolfPhysics.SideImpactDampening,
              TileMaterials::GetByTileId(TileID::IceBlock).GolfPhysics.SideImpactDampening);
    for (int type = 0; type < TileID::Count; type++) {
        EXPECT_GT(TileMaterials::GetByTileId(type).GolfPhysics.PassThroughDampening, 0) << type;
    }
}

} // namespace
} // namespace sod
