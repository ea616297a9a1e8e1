#include "framework/services/Backups.h"

#include "base/core/Log.h"
#include "framework/services/FileUtilities.h"

#include <filesystem>
#include <ranges>

namespace sod::Backups {
namespace {

constexpr std::chrono::minutes kFirstGap{1};
/// From a minute to three weeks.
constexpr int kSteps = 16;
constexpr int kBeforeDeath = 31;
/// As many as fit into a minute.
constexpr int kLastDeaths = 5;
static_assert(kLastNumber == kBeforeDeath + kLastDeaths - 1 + kSteps);

/// The earliest of all if it is gone.
std::filesystem::file_time_type TimeOf(const std::string& path) {
    std::error_code isGone;
    return std::filesystem::last_write_time(path, isGone);
}

/// Frees that number. Its backup moves on to the next one, if it is so much newer than the one there. Each step takes
/// twice as much. The steps below 0 take nothing.
void MakeRoom(const std::string& path, bool cloud, int number, int step) {
    const std::string backup = PathOf(path, number);
    const std::string older = PathOf(path, number + 1);
    if (!FileUtilities::Exists(backup, cloud)) {
        return;
    }
    // A cloud does not tell the time. The clock may have gone back.
    const bool isTold = step >= 0 && !cloud && FileUtilities::Exists(older, cloud);
    if (step == kSteps || (isTold && std::chrono::abs(TimeOf(backup) - TimeOf(older)) < kFirstGap * (1 << step))) {
        FileUtilities::Delete(backup, cloud);
        return;
    }
    MakeRoom(path, cloud, number + 1, step + 1);
    FileUtilities::Move(backup, older, cloud);
}

/// Earlier releases gave the numbers from 10 on to the latest ones, from games alone.
void SortEarlierOnes(const std::string& path) {
    if (TimeOf(PathOf(path, 9)) >= TimeOf(PathOf(path, 10))) {
        return;
    }
    std::vector<std::string> backups = Of(path, false, kBeforeDeath - 1);
    for (int number : {kLastNumber + 1, 1}) {
        for (std::string& backup : backups) {
            FileUtilities::Move(backup, PathOf(path, number), false);
            backup = PathOf(path, number++);
        }
    }
}

/// For a copy of the file, and for a save that may be longer.
bool HasRoom(const std::string& path) {
    const std::filesystem::path folder = std::filesystem::absolute(path).parent_path();
    return std::filesystem::space(folder).available >= 3 * std::filesystem::file_size(path);
}

/// What makes way on a full disk: the one that is nearest to the next one for its age, so that the others still reach
/// far back. Whatever strangers fill the disk with, the oldest few stay. Empty if there are no others.
std::string LeastMissed(const std::string& path) {
    constexpr int kSpared = 4;
    std::string least;
    double nearest = 0;
    double ageOfNext = 0;
    int count = 0;
    for (const std::string& backup : std::views::reverse(Of(path, false))) {
        const double age = 1 + std::abs(std::chrono::duration<double>(TimeOf(path) - TimeOf(backup)) / kFirstGap);
        if (const double nearness = age / ageOfNext; ++count > kSpared && nearness > nearest) {
            nearest = nearness;
            least = backup;
        }
        ageOfNext = age;
    }
    return least;
}

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

std::vector<std::string> Of(const std::string& path, bool cloud, int last) {
    std::vector<std::string> backups;
    for (int number = 1; number <= last; number++) {
        if (std::string backup = PathOf(path, number); FileUtilities::Exists(backup, cloud)) {
            backups.push_back(std::move(backup));
        }
    }
    if (!cloud) {
        std::ranges::stable_sort(backups, std::greater(), TimeOf);
    }
    return backups;
}

void Make(const std::string& path, bool cloud, int savesBefore) {
    if (!cloud) {
        SortEarlierOnes(path);
    }
    MakeRoom(path, cloud, 1, 1 - savesBefore);
    while (!cloud && !HasRoom(path)) {
        const std::string least = LeastMissed(path);
        if (least.empty()) {
            Log::Warning("The disk is full, so {} has no new backup", path);
            return;
        }
        Log::Warning("The disk is full, so {} makes way", least);
        FileUtilities::Delete(least, false);
    }
    FileUtilities::Copy(path, PathOf(path, 1), cloud);
}

void KeepBeforeDeath(const std::string& path, bool cloud, std::span<const std::uint8_t> character) {
    // In a fight, one death soon follows another, and much may have been won in between.
    MakeRoom(path, cloud, kBeforeDeath, 1 - kLastDeaths);
    const std::string backup = PathOf(path, kBeforeDeath);
    FileUtilities::WriteAllBytes(backup, character, cloud);
    if (!cloud) {
        // File lists show the minute, and the latest from before that of the death must be this one.
        const auto minute = std::chrono::floor<std::chrono::minutes>(TimeOf(backup));
        std::filesystem::last_write_time(backup, minute - std::chrono::seconds(1));
    }
}

} // namespace sod::Backups
