#include "engine/graphics/Scroll.h"
#include "engine/graphics/FlashWatch.h"

namespace sod::engine {
namespace {

/// By how many columns the cells of the world move in the second second of such a path.
float ColumnsScrolled(const std::function<float(int frame)>& path) {
    Scroll scroll;
    float columns = 0;
    for (int frame = 0; frame < 120; frame++) {
        const float before = scroll.Cells().X;
        scroll.Follow({path(frame), 0});
        if (frame >= 60) {
            // They begin anew after two pictures.
            columns += std::remainder(scroll.Cells().X - before, 2.0f * FlashWatch::kColumns);
        }
    }
    return columns;
}

TEST(ScrollTest, OnlyAViewThatGoesOnScrolls) {
    EXPECT_NEAR(ColumnsScrolled([](int frame) { return 0.01f * frame; }), 48, 1);
    EXPECT_NEAR(ColumnsScrolled([](int frame) { return -0.01f * frame; }), -48, 1);
    const struct {
        const char* what;
        std::function<float(int frame)> path;
    } kThrown[] = {
        {"hops", [](int frame) { return frame / 6 % 2 * 0.04f; }},
        {"to and fro", [](int frame) { return std::abs(frame % 40 - 20) * 0.01f; }},
        {"teleports, each further off", [](int frame) { return frame / 6 * 0.3f; }},
    };
    for (const auto& [what, path] : kThrown) {
        EXPECT_NEAR(ColumnsScrolled(path), 0, 1) << what;
    }
}

} // namespace
} // namespace sod::engine
