#include "game/saves/Backups.h"

#include "framework/services/FileUtilities.h"
#include "game/entities/PlayerFileData.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"

#include <filesystem>

namespace sod::Backups {
namespace {

/// The first is the save before, which goes with each save.
constexpr int kFirstOfCharacter = 2;
constexpr int kLastOfCharacter = 4;
constexpr int kFirstInCompany = kLastOfCharacter + 1;
constexpr int kLastInCompany = 7;

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

bool IsSoonAfter(const std::string& save, const std::string& earlier, std::chrono::minutes least) {
    if (!FileUtilities::Exists(save, false) || !FileUtilities::Exists(earlier, false)) {
        return false;
    }
    const std::chrono::duration apart =
        std::filesystem::last_write_time(save) - std::filesystem::last_write_time(earlier);
    // However often the player has chosen to save.
    const std::chrono::milliseconds betweenSaves(Main::AutoSaveWorldTime);
    return apart >= apart.zero() && (apart < betweenSaves || apart < least);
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

void Spread(const std::string& path, int last) {
    std::chrono::minutes apart = kApart;
    int free = 1;
    while (free < last && FileUtilities::Exists(PathOf(path, free), false) &&
           !IsSoonAfter(PathOf(path, free), PathOf(path, free + 1), apart)) {
        free++;
        apart *= 3;
    }
    for (; free > 1; free--) {
        FileUtilities::Move(PathOf(path, free - 1), PathOf(path, free), false);
    }
}

void KeepCharacter() {
    const PlayerFileData& entry = Deref(Main::ActivePlayerFileData());
    const std::string& path = entry.Path;
    const bool cloud = entry.IsCloudSave;
    if (path.empty() || !FileUtilities::Exists(path, cloud)) {
        return;
    }
    try {
        const std::string latest = PathOf(path, kFirstOfCharacter);
        if (!IsSoonAfter(latest, PathOf(path, kFirstOfCharacter + 1))) {
            MakeRoom(path, kFirstOfCharacter, kLastOfCharacter, cloud);
        }
        FileUtilities::Copy(path, latest, cloud);
    } catch (const std::exception& failure) {
        Log::Error("The character is not kept as it is now: {}", failure.what());
    }
}

void KeepInCompany(const std::string& path) {
    const std::string latest = PathOf(path, kFirstInCompany);
    if (!IsSoonAfter(path, latest)) {
        MakeRoom(path, kFirstInCompany, kLastInCompany, false);
        FileUtilities::Copy(path, latest, false);
    }
}

bool KeepName(const std::string& path, bool cloud) {
    return FileUtilities::Exists(PathOf(path, kFirstOfCharacter), cloud);
}

} // namespace sod::Backups
