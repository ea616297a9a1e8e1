/*
 * Decides which files under the save folder may be exchanged, and reads and writes them there.
 * Every decision starts from the path's shape: IsSavePath compares it with a fixed set of folders
 * and extensions, and both IsOffered and Store rely on it. A sender asks about one listed path,
 * widens it with WithCompanions and reads the files one by one. Store goes from name to content to
 * a possible lock by a server, and touches the disk only after those tests, so a refusal by one of
 * them changes nothing.
 */
#include "game/transfer/TransferFiles.h"

#include "base/core/BinaryReader.h"
#include "base/core/Exceptions.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/transfer/SaveSummaries.h"

namespace sod {
namespace {

using SaveSummaries::RelativePath;

constexpr const char* kOldAchievements = "/OldSaves/achievements.dat";
constexpr const char* kOldUserData = "/OldSaves/PersistentUserData.dat";

constexpr std::string_view kPlayers = "/Players/";
constexpr std::string_view kCharacter = ".plr";
constexpr std::string_view kWorld = ".wld";
constexpr std::string_view kMap = ".map";

/// A name that cannot lead out of its folder on any system.
bool IsPlainName(std::string_view name) {
    // Counted in bytes, so a UTF-8 name in a script of several bytes a letter reaches it sooner.
    constexpr std::size_t kLongest = 120;
    constexpr std::string_view kForbidden = "/\\:*?\"<>|";
    // Refusing a leading dot rules out "." and ".." along with hidden names. Both slashes and the
    // colon are forbidden whichever system runs this, because the other device may follow
    // different rules.
    return !name.empty() && name.size() <= kLongest && !name.starts_with('.') &&
           std::ranges::none_of(name, [&](char letter) {
               // Where char is signed, bytes from 0x80 up are negative and would count as control
               // characters without the cast, so every accented name would be refused.
               return static_cast<unsigned char>(letter) < ' ' || kForbidden.find(letter) != kForbidden.npos;
           });
}

bool IsNameWith(std::string_view name, std::string_view extension) {
    return name.size() > extension.size() && name.ends_with(extension) && IsPlainName(name);
}

/// What follows the folder, if the path lies in it.
std::optional<std::string_view> Within(std::string_view path, std::string_view folder) {
    // The folders passed in end with a slash, so "/PlayersOld/a.plr" does not lie in "/Players/".
    return path.starts_with(folder) ? std::optional(path.substr(folder.size())) : std::nullopt;
}

bool IsMapPath(std::string_view path) {
    // "/Players/Hero/7.map" leaves "Hero/7.map", which splits into "Hero" and "7.map". A deeper
    // path keeps a slash in its second part, and IsPlainName refuses that.
    const auto rest = Within(path, kPlayers);
    const std::size_t slash = rest ? rest->find('/') : std::string_view::npos;
    return slash != std::string_view::npos && IsPlainName(rest->substr(0, slash)) &&
           IsNameWith(rest->substr(slash + 1), kMap);
}

std::string FullPath(const std::string& path) {
    return Main::SavePath() + path;
}

/// The folder of a character's maps.
std::string MapFolder(const std::string& character) {
    // "/Players/Hero.plr" gives "/Players/Hero". The caller must have checked the extension, or
    // the subtraction could cut off the wrong letters or wrap around.
    return character.substr(0, character.size() - kCharacter.size());
}

void CheckLoads(const std::string& path, std::span<const std::uint8_t> bytes) {
    if (path.ends_with(kCharacter)) {
        // Decoded into objects that are dropped again; only the outcome matters. The status has to
        // be looked at as well, since Decode can return normally and still report a character that
        // is not Ok.
        PlayerFileData entry;
        Player player;
        PlayerFormat::Decode(bytes, PlayerFormat::ENCRYPTION_KEY(), entry, player);
        if (player.loadStatus != PlayerLoadStatus::Ok) {
            throw FileFormatException("a character of another release");
        }
        return;
    }
    BinaryReader reader(bytes);
    if (path.ends_with(kWorld)) {
        if (!WorldFile::ValidateWorld(reader)) {
            throw FileFormatException("a damaged world");
        }
    } else if (path.ends_with(kMap)) {
        // Moves past the leading number so that the metadata is read from its own start.
        reader.ReadInt32();
        FileMetadata::Read(reader, FileType::Map);
    }
}

} // namespace

bool TransferFiles::IsSavePath(const std::string& path) {
    const auto isFileIn = [&](std::string_view folder, std::string_view extension) {
        const auto name = Within(path, folder);
        return name && IsNameWith(*name, extension);
    };
    return isFileIn(kPlayers, kCharacter) || isFileIn("/Worlds/", kWorld) || IsMapPath(path) ||
           isFileIn("/OldSaves/Players/", kCharacter) || isFileIn("/OldSaves/Worlds/", kWorld) ||
           path == kOldAchievements || path == kOldUserData;
}

bool TransferFiles::IsOffered(const std::string& path) {
    const auto isListed = [&](const auto& saves) {
        return std::ranges::any_of(
            saves, [&](const auto& save) { return !save->IsCloudSave && RelativePath(save->Path) == path; });
    };
    // The shape is tested first, and then the device must really list the file as a local save.
    // The old user data passes the first test but has no clause here, because it travels as a
    // companion of the old achievements.
    return IsSavePath(path) && (isListed(Main::PlayerList()) || isListed(Main::WorldList) ||
                                (path == kOldAchievements && FileUtilities::Exists(FullPath(path), false)));
}

std::vector<std::string> TransferFiles::WithCompanions(const std::string& path) {
    std::vector<std::string> files{path};
    if (path == kOldAchievements && FileUtilities::Exists(FullPath(kOldUserData), false)) {
        files.emplace_back(kOldUserData);
    } else if (path.starts_with(kPlayers) && path.ends_with(kCharacter)) {
        // Old characters begin with "/OldSaves" and so get no maps. The paths found are made
        // relative again, the form that IsSavePath expects.
        for (const std::string& map : FileUtilities::GetFiles(FullPath(MapFolder(path)), "*.map")) {
            files.push_back(RelativePath(map));
        }
    }
    return files;
}

std::vector<std::uint8_t> TransferFiles::Read(const std::string& path) {
    return FileUtilities::ReadAllBytes(FullPath(path), false);
}

void TransferFiles::Store(const std::string& path, std::span<const std::uint8_t> bytes) {
    if (!IsSavePath(path)) {
        throw FileFormatException("not the name of a save");
    }
    if (!path.starts_with("/OldSaves")) {
        CheckLoads(path, bytes);
    }
    const std::string target = FullPath(path);
    if (OpenSaves::IsOpenElsewhere(target)) {
        throw IOException(target + " is open in a server");
    }
    // The copy has to come before the write, which replaces the old bytes. A file that is new here
    // has nothing to back up.
    if (FileUtilities::Exists(target, false)) {
        FileUtilities::Copy(target, target + ".bak", false);
    }
    FileUtilities::WriteAllBytes(target, bytes, false);
}

} // namespace sod
