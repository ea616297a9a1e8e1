#include "engine/graphics/Scroll.h"

namespace sod::engine {
namespace {

/// Between how many columns the cells of the world have been in the third second of such a path.
float ColumnsScrolled(const std::function<float(int frame)>& path) {
    Scroll scroll;
    float least = 1000;
    float most = 0;
    for (int frame = 0; frame < 180; frame++) {
        scroll.Follow({path(frame), 0});
        if (frame >= 120) {
            least = std::min(least, scroll.Cells().X);
            most = std::max(most, scroll.Cells().X);
        }
    }
    return most - least;
}

TEST(ScrollTest, OnlyAViewThatGoesOnScrolls) {
    EXPECT_NEAR(ColumnsScrolled([](int frame) { return 0.01f * frame; }), 47, 1);
    const struct {
        const char* what;
        std::function<float(int frame)> path;
    } kThrown[] = {
        {"hops", [](int frame) { return frame / 6 % 2 * 0.04f; }},
        {"to and fro", [](int frame) { return std::abs(frame % 40 - 20) * 0.01f; }},
        {"teleports, each further off", [](int frame) { return frame / 6 * 0.3f; }},
    };
    for (const auto& [what, path] : kThrown) {
        EXPECT_LT(ColumnsScrolled(path), 1) << what;
    }
}

} // namespace
} // namespace sod::engine
