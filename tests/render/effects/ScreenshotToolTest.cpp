#include "render/effects/ScreenshotTool.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(ScreenshotTool, ARequestComesDueOnceAfterItsDelay) {
    ScreenshotTool tool;
    tool.InitialDelay = 0.5f;
    tool.TakeScreenShot = true;
    for (const bool due : {false, false, true, false}) {
        EXPECT_EQ(tool.TakeScreenShotThisFrame(0.25f), due);
    }
}

TEST(ScreenshotTool, ASetupKeepsItsTexturesUntilItsSizeChanges) {
    ScreenshotSetup setup;
    setup.Width = setup.Height = 8;
    const engine::TexturePtr target = setup.RenderTexture();
    const engine::TexturePtr saved = setup.SaveTexture();
    EXPECT_EQ(setup.RenderTexture(), target);
    EXPECT_EQ(setup.SaveTexture(), saved);

    setup.Width = 16;
    EXPECT_EQ(setup.RenderTexture()->width(), 16);
    EXPECT_EQ(setup.SaveTexture()->width(), 16);
}

} // namespace
} // namespace sod
