#include "game/world/tiles/WorldSections.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(WorldSectionsTest, TheMapWalkStartsAtThePlayerAndVisitsEverySectionOnce) {
    for (const Vector2 player : {Vector2(0, 0), Vector2(33600, 4000), Vector2(67000, 19000)}) {
        WorldSections sections(21, 8);
        std::set<std::pair<int, int>> visited;
        for (int x = 0, y = 0; sections.GetNextMapDraw(player, x, y);) {
            if (visited.empty()) {
                EXPECT_EQ(Point(x, y), Point(ToInt(player.X / 3200), ToInt(player.Y / 2400)));
            }
            ASSERT_TRUE(visited.emplace(x, y).second);
        }
        EXPECT_EQ(visited.size(), 21u * 8);
    }
}

TEST(WorldSectionsTest, ASectionLoadedAgainIsFramedAgain) {
    WorldSections sections(3, 3);
    sections.SetTilesLoaded(199, 0, 200, 0);
    sections.SetSectionLoaded(0, 0);
    EXPECT_EQ(sections.frameSectionsLeft, 2);
    sections.SetSectionFramed(0, 0);
    sections.SetSectionLoaded(0, 0);
    EXPECT_FALSE(sections.SectionFramed(0, 0));
    EXPECT_EQ(sections.frameSectionsLeft, 2);
}

} // namespace
} // namespace sod
