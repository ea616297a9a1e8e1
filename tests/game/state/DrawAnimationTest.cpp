#include "game/state/DrawAnimation.h"
#include "content/assets/SpriteFrame.h"
#include "framework/graphics/Texture2D.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(SpriteAnimation, StepsThroughAStripAndBack) {
    const Texture2D strip("strip", 40, 60);
    DrawAnimationVertical animation(2, 3, true);
    List<int> updated;
    List<int> overridden;
    for (int frame = 0; frame < 7; frame++) {
        updated.Add(animation.GetFrame(strip).Y / 20);
        overridden.Add(animation.GetFrame(strip, frame * 2).Y / 20);
        animation.Update();
        animation.Update();
    }
    EXPECT_EQ(updated, (List<int>{0, 1, 2, 1, 0, 1, 2}));
    EXPECT_EQ(overridden, (List<int>{0, 1, 2, 1, 0, 0, 1}));
    EXPECT_EQ(animation.GetFrame(strip, 2), Rectangle(0, 20, 40, 18));
    EXPECT_EQ(SpriteFrame(1, 3).With(0, 2).GetSourceRectangle(strip), Rectangle(0, 40, 40, 18));
}

} // namespace
} // namespace sod
