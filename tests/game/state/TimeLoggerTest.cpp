#include "game/state/TimeLogger.h"

#include <zlib.h>

#include "support/RunningGame.h"

namespace sod {
namespace {

TEST(TimeLogger, AMaximumLapsesAfterAHundredLowerReports) {
    TimeLogger::Initialize();
    TimeLogger::RenderTime(2, 9);
    for (int i = 0; i < 100; i++) {
        TimeLogger::RenderTime(2, 1);
    }
    EXPECT_EQ(TimeLogger::GetRenderMax(2), 9);
    TimeLogger::RenderTime(2, 1);
    EXPECT_EQ(TimeLogger::GetRenderMax(2), 1);
}

TEST(TimeLogger, TheDetailedLogCanBeEndedEarly) {
    const RunningGame game;
    TimeLogger::Initialize();
    TimeLogger::Start();
    TimeLogger::NewDrawFrame();
    TimeLogger::DrawTime(0, 1.5);
    TimeLogger::DrawTime(-1, 4);
    TimeLogger::Start();
    TimeLogger::EndDrawFrame();

    gzFile file = gzopen((game.userData.Path() + "/SodhavenDrawLog.7z").c_str(), "rb");
    ASSERT_NE(file, nullptr);
    std::string text(1000, ' ');
    text.resize(gzread(file, text.data(), 1000));
    gzclose(file);
    EXPECT_EQ(text, "Start of Frame #1\n    Drawing Solid Tiles : 1.5000ms  - New Maximum\nEnd of Frame #1\n\n"
                    "Logging ended early\n");
}

} // namespace
} // namespace sod
