#include "game/saves/Backups.h"

#include "content/localization/Language.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/PlayerFileData.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"

#include <filesystem>
#include <ranges>

namespace sod::Backups {
namespace {

/// The one before is the last save, which goes with each save.
constexpr int kFirstOfCharacter = 2;

using Minutes = std::chrono::duration<double, std::ratio<60>>;
/// What happens in one evening may be seen late in the next.
constexpr Minutes kReach = std::chrono::hours(36);
/// The gaps between backups grow with their age, from some minutes.
constexpr Minutes kYoung{15};

/// Of backups of these ages. What they are backups of comes first.
int LeastMissed(const std::vector<Minutes>& ages) {
    const int oldest = ToInt(std::ssize(ages)) - 1;
    if (const auto disorder = std::ranges::is_sorted_until(ages); disorder != ages.end()) {
        // The clock has gone back. What was there before stays.
        return Max(ToInt(disorder - ages.begin()) - 1, 1);
    }
    if (oldest == 1 || ages[oldest - 1] >= kReach) {
        return oldest;
    }
    const auto gapWithout = [&ages](int index) {
        return (ages[index + 1] - ages[index - 1]) / (ages[index + 1] + kYoung);
    };
    return std::ranges::min(std::views::iota(1, oldest), {}, gapWithout);
}

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

void MakeRoom(const std::string& path, int number, int last, bool cloud) {
    int free = number;
    while (free < last && FileUtilities::Exists(PathOf(path, free), cloud)) {
        free++;
    }
    for (; free > number; free--) {
        FileUtilities::Move(PathOf(path, free - 1), PathOf(path, free), cloud);
    }
}

void Thin(const std::string& path, int number, int most) {
    std::vector<std::string> backups;
    // That of the file itself comes first.
    std::vector<Minutes> ages{Minutes(0)};
    for (int backup = number; backup <= Main::kMostWorldBackups; backup++) {
        if (FileUtilities::Exists(PathOf(path, backup), false)) {
            backups.push_back(PathOf(path, backup));
            ages.push_back(std::filesystem::last_write_time(path) - std::filesystem::last_write_time(backups.back()));
        }
    }
    while (std::ssize(backups) >= most) {
        const int least = LeastMissed(ages);
        FileUtilities::Delete(backups[least - 1], false);
        backups.erase(backups.begin() + least - 1);
        ages.erase(ages.begin() + least);
    }
}

void TellWhere() {
    Main::NewText(Language::GetTextValue("Game.EarlierSaves", Main::SavePath()), 255, 240, 20);
}

void KeepCharacter() {
    const PlayerFileData& entry = Deref(Main::ActivePlayerFileData());
    if (entry.Path.empty() || !FileUtilities::Exists(entry.Path, entry.IsCloudSave)) {
        return;
    }
    try {
        KeepCharacter(entry.Path, entry.IsCloudSave);
    } catch (const std::exception& failure) {
        Log::Error("The character is not kept as it is now: {}", failure.what());
    }
}

void KeepCharacter(const std::string& path, bool cloud) {
    if (!cloud) {
        Thin(path, kFirstOfCharacter, Main::kMostWorldBackups + 1 - kFirstOfCharacter);
    }
    MakeRoom(path, kFirstOfCharacter, Main::kMostWorldBackups, cloud);
    FileUtilities::Copy(path, PathOf(path, kFirstOfCharacter), cloud);
}

bool KeepName(const std::string& path, bool cloud) {
    return FileUtilities::Exists(PathOf(path, kFirstOfCharacter), cloud);
}

} // namespace sod::Backups
