#include "game/map/WorldMap.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"

#include "game/map/MapHelper.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>
#include <thread>

namespace sod {
namespace {

class WorldMapTest : public testing::Test {
protected:
    WorldMapTest() {
        MapHelper::Initialize();
        map.Allocate(Main::maxTilesX, Main::maxTilesY);
    }

    MapTile At(int x, int y) {
        ChunkHold chunk;
        return map.GetChunkTile(x, y, chunk);
    }

    // Has more chunks than the map keeps open.
    SmallWorld world{2000, 1200};
    WorldMap& map = Main::Map();
};

TEST_F(WorldMapTest, KeepsEveryCellWhileChunksComeAndGo) {
    const auto typeAt = [](int x, int y) { return static_cast<std::uint16_t>(1 + (x * 31 + y * 17) % 1000); };
    for (int y = 5; y < map.MaxHeight; y += 61) {
        for (int x = 3; x < map.MaxWidth; x += 59) {
            map.SetTile(x, y, MapTile::Create(typeAt(x, y), 200, 3));
        }
    }
    for (int y = 5; y < map.MaxHeight; y += 61) {
        for (int x = 3; x < map.MaxWidth; x += 59) {
            ASSERT_EQ(At(x, y).Type, typeAt(x, y)) << x << ", " << y;
        }
    }
    EXPECT_FALSE(map.IsRevealed(4, 5));
}

TEST_F(WorldMapTest, NeverTakesAChunkThatIsBeingUsed) {
    ChunkHold held;
    MapTile& mine = map.GetChunkTile(10, 10, held);
    std::atomic<bool> done = false;
    const auto roam = [&](int seed) {
        LocalUserGameState& user = LocalUserGameState::Current();
        return std::jthread([this, &done, &user, seed] {
            const UserStateScope scope(user);
            UnifiedRandom random(seed);
            while (!done) {
                const int x = random.Next(64, map.MaxWidth);
                const int y = random.Next(map.MaxHeight);
                ChunkHold chunk;
                map.GetChunkTile(x, y, chunk, seed % 2 == 0);
            }
        });
    };
    std::jthread workers[] = {roam(1), roam(2), roam(3)};
    for (int i = 0; i < 20'000; ++i) {
        mine.Type = static_cast<std::uint16_t>(i);
        map.UpdateChunks();
        ASSERT_EQ(mine.Type, i);
    }
    done = true;
}

TEST_F(WorldMapTest, CellsOutsideTheWorldStayDark) {
    map.SetTile(-1, 5, MapTile::Create(7, 255, 0));
    map.SetTile(5, map.MaxHeight, MapTile::Create(7, 255, 0));
    EXPECT_FALSE(map.IsRevealed(-1, 5));
    EXPECT_FALSE(map.IsRevealed(5, map.MaxHeight));
}

TEST_F(WorldMapTest, LightOnlyGrowsAndPaintCounts) {
    const Tile tile = Main::tile(100, 400);
    tile.ResetToType(TileID::Stone);
    EXPECT_FALSE(map.UpdateLighting(100, 400, 0));
    EXPECT_TRUE(map.UpdateLighting(100, 400, 120));
    EXPECT_FALSE(map.UpdateLighting(100, 400, 60));
    EXPECT_EQ(At(100, 400).Light, 120);
    tile.color(PaintID::RedPaint);
    EXPECT_TRUE(map.UpdateType(100, 400));
    EXPECT_FALSE(map.UpdateType(100, 400));
}

TEST_F(WorldMapTest, ClearedEdgesAreUnrevealed) {
    for (const Point cell : {Point(0, 600), Point(39, 600), Point(1999, 600), Point(1000, 39), Point(1000, 1160)}) {
        map.SetTile(cell.X, cell.Y, MapTile::Create(1, 255, 0));
    }
    map.SetTile(40, 40, MapTile::Create(1, 255, 0));
    map.ClearEdges();
    for (const Point cell : {Point(0, 600), Point(39, 600), Point(1999, 600), Point(1000, 39), Point(1000, 1160)}) {
        EXPECT_FALSE(map.IsRevealed(cell.X, cell.Y)) << cell.X << ", " << cell.Y;
    }
    EXPECT_TRUE(map.IsRevealed(40, 40));
}

} // namespace
} // namespace sod
