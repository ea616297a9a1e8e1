#include "framework/services/Backups.h"

#include "base/core/Log.h"
#include "base/core/ScopeGuard.h"
#include "framework/services/FileUtilities.h"
#include "support/RunningGame.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <sys/resource.h>

namespace sod {
namespace {

using std::chrono::minutes;
using Time = std::filesystem::file_time_type;

constexpr minutes kDay = std::chrono::days(1);

class BackupsTest : public testing::Test {
protected:
    void Save(Time now) const {
        Backups::Make(path, false);
        std::filesystem::last_write_time(path, now);
    }
    bool HasSaveOf(Time since, Time until) const {
        return std::ranges::any_of(Backups::Of(path, false), [=](const std::string& backup) {
            const Time time = std::filesystem::last_write_time(backup);
            return time >= since && time <= until;
        });
    }

    void SetUp() override { FileUtilities::WriteAllBytes(path, std::array<std::uint8_t, 1>{}, false); }

    RunningGame game;
    std::string path = game.userData.Path() + "/Home.wld";
};

TEST_F(BackupsTest, WheneverDamageIsFoundThereIsABackupFromNotLongBefore) {
    struct Play {
        minutes between;
        minutes length;
    };
    for (const auto& [between, length] :
         {Play{minutes(1), minutes(200)}, Play{minutes(10), kDay}, Play{std::chrono::hours(3), 50 * kDay}}) {
        for (const std::string& backup : Backups::Of(path, false)) {
            FileUtilities::Delete(backup, false);
        }
        const Time start = Time() + 1000 * kDay;
        for (minutes played{0}; played <= length; played += between) {
            const Time now = start + played;
            const bool isClockWrong = played == length / 2;
            Save(isClockWrong ? now + 900 * kDay : now);
            for (minutes ago = between; ago < 23 * kDay && 4 * ago < played && played > length * 3 / 4; ago *= 2) {
                ASSERT_TRUE(HasSaveOf(now - 3 * ago - between, now - ago))
                    << ago.count() << " minutes after it, at " << played.count();
            }
        }
    }
}

TEST_F(BackupsTest, AFullDiskLeavesWhatIsFromDaysAgo) {
    const Time start = Time() + 1000 * kDay;
    for (int number = 1; number <= 12; number++) {
        FileUtilities::Copy(path, Backups::PathOf(path, number), false);
        std::filesystem::last_write_time(Backups::PathOf(path, number), start - minutes(3 << number));
    }
    // Most of it is a hole, but there is no room for another one.
    std::filesystem::resize_file(path, std::filesystem::space(path).available);
    std::filesystem::last_write_time(path, start);
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit small{1 << 20, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    const ScopeGuard restore([&usual] { setrlimit(RLIMIT_FSIZE, &usual); });
    const Log::Capture quiet;
    for (int save = 0; save < 3; save++) {
        Backups::Make(path, false);
    }
    EXPECT_EQ(Backups::Of(path, false).size(), 4);
    EXPECT_TRUE(HasSaveOf(start - 9 * kDay, start - 8 * kDay));
    EXPECT_TRUE(HasSaveOf(start - 2 * kDay, start - kDay));
}

TEST_F(BackupsTest, ABurstOfSavesPushesOutNothing) {
    // As earlier releases have left them: from games with others, and then from games alone.
    const Time start = Time() + 1000 * kDay;
    const std::array ages{3, 20, 45, 90, 180, 360, 720, 1440, 2400, 10, 30, 100, 300, 1500};
    Save(start);
    for (int number = 1; number <= std::ssize(ages); number++) {
        FileUtilities::Copy(path, Backups::PathOf(path, number), false);
        std::filesystem::last_write_time(Backups::PathOf(path, number), start - minutes(ages[number - 1]));
    }
    for (int save = 1; save <= 100; save++) {
        Save(start + std::chrono::milliseconds(100 * save));
    }
    for (const int age : ages) {
        const Time time = start - minutes(age);
        EXPECT_TRUE(HasSaveOf(time - minutes(age) / 2, time)) << age;
    }
    EXPECT_TRUE(HasSaveOf(start, start));
}

} // namespace
} // namespace sod
