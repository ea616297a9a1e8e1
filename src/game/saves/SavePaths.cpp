#include "framework/platform/files/SavePaths.h"

#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/services/Backups.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/PlayerFileData.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"

namespace sod::Main {
namespace {

/// The lists leave out an old save while there is a current one of that name, so a new one must not take it.
bool HidesOldSave(const std::string& path) {
    const std::string old = OldSavePath() + path.substr(SavePath().size(), path.rfind('.') - SavePath().size());
    return std::ranges::any_of(std::array{".plr", ".player", ".wld", ".world"},
                               [&old](const char* extension) { return FileUtilities::Exists(old + extension, false); });
}

std::string FreePath(const std::string& folder, std::string name, std::string_view extension, bool cloudSave) {
    constexpr std::string_view kUnsafe = ".*?/\\><:| ";
    std::ranges::replace_if(name, [=](char letter) { return kUnsafe.find(letter) != kUnsafe.npos; }, '_');
    std::ranges::replace(name, '\0', '-');
    std::string path = fmt::format("{}/{}{}", folder, name, extension);
    // A server may be making a world of that name, which has no file yet.
    const auto isTaken = [cloudSave](const std::string& tried) {
        return FileUtilities::Exists(tried, cloudSave) || !Backups::Of(tried, cloudSave).empty() ||
               (!cloudSave && (HidesOldSave(tried) || OpenSaves::IsOpenElsewhere(tried)));
    };
    for (int number = 2; isTaken(path); number++) {
        path = fmt::format("{}/{}{}{}", folder, name, number, extension);
    }
    return path;
}

} // namespace

const std::string& SavePath() {
    std::string& path = _savePath();
    if (path.empty()) {
        path = Deref(FileManager::Instance).fileAPI->GetUserSavePath();
        FileManager::SynchroniseFiles();
    }
    return path;
}

std::string WorldPath() {
    return SavePath() + "/Worlds";
}

std::string PlayerPath() {
    return SavePath() + "/Players";
}

std::string OldSavePath() {
    return SavePath() + "/OldSaves";
}

std::string OldWorldPath() {
    return OldSavePath() + "/Worlds";
}

std::string OldPlayerPath() {
    return OldSavePath() + "/Players";
}

std::string playerPathName() {
    return ActivePlayerFileData()->Path;
}

bool UserFilesReadable() {
    const FileManager& files = Deref(FileManager::Instance);
    return !files.CacheFiles || files.syncStatus >= SyncStatus::GeneralInSync;
}

std::string GetWorldPathFromName(const std::string& worldName, bool cloudSave) {
    std::string name = worldName;
    std::ranges::replace(name, '/', '-');
    return FreePath(cloudSave ? CloudWorldPath : WorldPath(), std::move(name), ".wld", cloudSave);
}

std::string GetPlayerPathFromName(const std::string& playerName, bool cloudSave) {
    return FreePath(cloudSave ? CloudPlayerPath : PlayerPath(), playerName, ".plr", cloudSave);
}

std::string SanitizePathArgument(std::string_view name, std::string_view path) {
    std::string quoted;
    std::size_t backslashes = 0;
    for (const char letter : path) {
        quoted.append(letter == '"' ? backslashes + 1 : 0, '\\');
        quoted += letter;
        backslashes = letter == '\\' ? backslashes + 1 : 0;
    }
    quoted.append(backslashes, '\\');
    return fmt::format(" -{} \"{}\"", name, quoted);
}

} // namespace sod::Main
