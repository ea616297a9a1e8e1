#include "game/saves/Backups.h"

#include "content/localization/Language.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/NetMode.h"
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
/// What happens in one evening may be seen a week later.
constexpr Minutes kReach = std::chrono::hours(7 * 24);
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

/// Gives each backup from that number on the next one. If there are all up to `last`, that one goes.
void MakeRoom(const std::string& path, int number, int last, bool cloud) {
    int free = number;
    while (free < last && FileUtilities::Exists(PathOf(path, free), cloud)) {
        free++;
    }
    for (; free > number; free--) {
        FileUtilities::Move(PathOf(path, free - 1), PathOf(path, free), cloud);
    }
}

constexpr int kPlenty = 100;

/// How many copies of the file the disk has room for, up to plenty.
int CopiesThatFit(const std::string& path) {
    const std::uintmax_t size = Max<std::uintmax_t>(std::filesystem::file_size(path), 1);
    const std::uintmax_t room = std::filesystem::space(std::filesystem::absolute(path).parent_path()).available / size;
    return ToInt(std::min<std::uintmax_t>(room, kPlenty));
}

/// How many backups up to that number there may be after the next save. On a full disk, it needs their room more than
/// they do.
int CountWithRoom(const std::string& path, int last) {
    const auto exists = [&path](int number) { return FileUtilities::Exists(PathOf(path, number), false); };
    return Max(ToInt(std::ranges::count_if(std::views::iota(1, last + 1), exists)) + CopiesThatFit(path) - 1, 2);
}

/// Of those from that number on, up to `last`, leaves fewer than so many, without those that will be missed least. They
/// reach back to the day before, however often others have the file saved: the older, the farther apart.
void Thin(const std::string& path, int number, int last, int most) {
    std::vector<std::string> backups;
    // That of the file itself comes first.
    std::vector<Minutes> ages{Minutes(0)};
    for (int backup = number; backup <= last; backup++) {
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

/// Adds the file as it is now to the backups from that number on.
void Keep(const std::string& path, bool cloud, int number, int most) {
    if (number > most) {
        return;
    }
    if (!cloud) {
        const int last = Max(most, Main::kMostWorldBackups);
        Thin(path, number, last, Max(Min(most, CountWithRoom(path, last)) + 1 - number, 1));
    }
    MakeRoom(path, number, most, cloud);
    FileUtilities::Copy(path, PathOf(path, number), cloud);
}

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

void Make(const std::string& path, bool cloud, int last, int most) {
    // First, since this frees what a full disk needs.
    if (Main::netMode != Main::kSinglePlayer) {
        Keep(path, cloud, last + 1, most);
    } else if (!cloud && CopiesThatFit(path) == kPlenty) {
        Keep(path, cloud, Main::kMostWorldBackups + 1, kLastNumber);
    }
    MakeRoom(path, 1, last, cloud);
    FileUtilities::Copy(path, PathOf(path, 1), cloud);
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
        Keep(entry.Path, entry.IsCloudSave, kFirstOfCharacter, Main::kMostWorldBackups);
    } catch (const std::exception& failure) {
        Log::Error("The character is not kept as it is now: {}", failure.what());
    }
}

bool KeepName(const std::string& path, bool cloud) {
    return FileUtilities::Exists(PathOf(path, kFirstOfCharacter), cloud);
}

} // namespace sod::Backups
