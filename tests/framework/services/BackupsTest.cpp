#include "framework/services/Backups.h"

#include "framework/services/FileUtilities.h"
#include "support/RunningGame.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace sod {
namespace {

using std::chrono::minutes;

TEST(BackupsTest, AWorldThatOthersPlayInCanGoBackMinutesHoursAndDays) {
    const RunningGame game;
    const std::string path = game.userData.Path() + "/Home.wld";
    FileUtilities::WriteAllBytes(path, std::array<std::uint8_t, 1>{}, false);
    const auto start = std::filesystem::last_write_time(path);
    const auto save = [&](minutes time, bool reachesBack) {
        Backups::Make(path, false, 1, reachesBack);
        std::filesystem::last_write_time(path, start + time);
    };
    minutes now{0};
    for (int evening = 1; evening <= 30; evening++) {
        for (now = std::chrono::days(evening); now < std::chrono::days(evening) + minutes(180); now += minutes(2)) {
            save(now, true);
        }
    }
    const auto hasSaveBetween = [&](minutes least, minutes most) {
        return std::ranges::any_of(Backups::Of(path, false), [&](const std::string& backup) {
            const auto age = start + now - std::filesystem::last_write_time(backup);
            return age >= least && age <= most;
        });
    };
    const auto reachesBack = [&] {
        return hasSaveBetween(minutes(8), minutes(30)) && hasSaveBetween(minutes(45), minutes(180)) &&
               hasSaveBetween(std::chrono::days(1), std::chrono::days(2)) &&
               hasSaveBetween(std::chrono::days(2), std::chrono::days(9));
    };
    EXPECT_TRUE(reachesBack());
    for (int alone = 0; alone < 100; alone++) {
        save(now, false);
    }
    EXPECT_TRUE(reachesBack());
}

} // namespace
} // namespace sod
