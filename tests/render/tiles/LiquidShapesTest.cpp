#include "render/tiles/LiquidShapes.h"

#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(LiquidShapes, OnlyHalfBlocksCoveredFromBothSidesAreTheBottomOfAPool) {
    struct Case {
        const char* picture;
        bool isRidge;
    };
    constexpr Case kCases[] = {{"~_~|###", true},    {"~___~|#####", true}, {"~__ |####", false}, {"~_#~|####", false},
                               {"~__-|####", false}, {"~__L|####", false},  {"~_ ~|####", false}, {"~##~|####", false}};
    for (const Case& sketch : kCases) {
        SCOPED_TRACE(sketch.picture);
        const TileSketch ground(sketch.picture);
        EXPECT_EQ(FindRidge(TileSketch::kOrigin + 1, TileSketch::kOrigin).has_value(), sketch.isRidge);
    }
}

} // namespace
} // namespace sod
