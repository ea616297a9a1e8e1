/*
 * Builds the lists of worlds and characters from the current folders, the folders of older
 * versions and the cloud, and erases entries from them. Each load clears its list, converts old
 * text forms into binary files, adds what it finds and sorts it by name before the menu sorts it
 * again. An old file is passed over if the current folder already has its counterpart. Erasing
 * deletes the files and then loads the whole list again, so indices and references into a list do
 * not outlive an erase.
 */
#include "game/saves/SaveLists.h"

#include <nettle/base64.h>
#include <zlib.h>

#include "base/core/Clock.h"
#include "base/utils/CaseFolding.h"
#include "base/utils/Strings.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/Backups.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Agreement.h"
#include "game/saves/Reunion.h"
#include "game/saves/legacy/OldSaveSynchronise.h"
#include "game/saves/legacy/WorldFile_OldConsole.h"
#include "game/saves/legacy/WorldFile_OldMobile.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "interface/core/GUIInstance.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/GUIWorldSelectMenu.h"

namespace sod::Main {
namespace {

using Bytes = std::vector<std::uint8_t>;

std::vector<std::string> FilesOf(const std::string& folder, const std::string& extension, int limit) {
    FileManager::CreateDirectory(folder);
    std::vector<std::string> files = FileManager::GetFiles(folder, "*" + extension);
    // The clamp lets a caller pass a limit that is negative or larger than the folder: it then
    // gets no files, or all of them, and the list is never padded with empty names.
    files.resize(Clamp(limit, 0, static_cast<int>(files.size())));
    return files;
}

/// The file of that name in another folder, with another extension.
std::string Counterpart(const std::string& path, const std::string& folder, std::string_view extension) {
    // Without a slash rfind gives npos, and adding 1 wraps to 0, the start of the name.
    // "old/Ann.player" with the folder "players" and the extension ".plr" becomes
    // "players/Ann.plr".
    const std::size_t start = path.rfind('/') + 1;
    return fmt::format("{}/{}{}", folder, path.substr(start, path.rfind('.') - start), extension);
}

std::vector<std::string> CloudFiles(std::string_view folder, std::string_view extension) {
    std::vector<std::string> files = SocialAPI::Cloud ? SocialAPI::Cloud->GetFiles() : std::vector<std::string>();
    std::erase_if(files, [=](const std::string& path) {
        // Only the path is lowered, so the folder and extension must be passed in lower case to
        // match. The paths returned keep their own case.
        const std::string lower = Utils::ToLowerAscii(path);
        return !lower.starts_with(folder) || !lower.ends_with(extension);
    });
    return files;
}

Bytes DecodeBase64(const Bytes& text) {
    base64_decode_ctx decoder;
    base64_decode_init(&decoder);
    // The macro gives an upper bound. The decoder then sets the length to what it wrote, and the
    // buffer is cut to that at the end.
    Bytes decoded(BASE64_DECODE_LENGTH(text.size()));
    std::size_t length = decoded.size();
    if (!base64_decode_update(&decoder, &length, decoded.data(), text.size(),
                              reinterpret_cast<const char*>(text.data())) ||
        !base64_decode_final(&decoder)) {
        throw FormatException("it is not Base64");
    }
    decoded.resize(length);
    return decoded;
}

/// A size, and then a zlib stream.
Bytes Decompress(const Bytes& packed) {
    constexpr std::int64_t kBestRatio = 1032;
    BinaryReader reader(packed);
    const int declared = reader.ReadInt32();
    // A zlib stream cannot grow by more than about 1032 times, so a damaged size is refused before
    // memory is set aside for it. With 100 bytes left, at most 103,200 are believed.
    if (declared < 0 || declared > reader.Remaining() * kBestRatio) {
        throw InvalidDataException("its size is impossible");
    }
    Bytes output(declared);
    // In and out: first the room, then the bytes produced. A stream that yields less than declared
    // is accepted and trimmed, while one that yields more makes uncompress fail.
    uLongf length = output.size();
    if (uncompress(output.data(), &length, packed.data() + reader.Position(), reader.Remaining()) != Z_OK) {
        throw InvalidDataException("its compressed data is damaged");
    }
    output.resize(length);
    return output;
}

/// A failure leaves one byte in place of the converted file, so that it is not tried again.
void ConvertTextForm(const std::string& source, const std::string& target, bool compressed) {
    // The target's mere existence settles it, whatever it holds, so repeated loads do not convert
    // the same file twice.
    if (FileManager::Exists(target)) {
        return;
    }
    // This stays as it is if reading, decoding or decompressing throws, since the assignment comes
    // last.
    Bytes converted = {0};
    try {
        const Bytes decoded = DecodeBase64(FileManager::ReadAllBytes(source));
        converted = compressed ? Decompress(decoded) : decoded;
    } catch (const std::exception& failure) {
        Log::Warning("{} cannot be converted: {}", source, failure.what());
    }
    FileManager::WriteAllBytes(target, converted);
}

void AddWorld(std::shared_ptr<WorldFileData> world, const std::string& path, bool cloudSave = false) {
    // A world that cannot be read still gets an entry, made from its path, so that the player can
    // see it. A character that cannot be read is left out instead.
    WorldList.Add(world ? std::move(world) : WorldFileData::FromInvalidWorld(path, cloudSave));
}

void AddPlayer(const std::string& path, bool cloudSave = false) {
    if (std::shared_ptr<PlayerFileData> character = Player::GetFileData(path, cloudSave)) {
        PlayerList().Add(std::move(character));
    }
}

/// As in a dictionary, with the nameless last.
template <class Entry>
void SortByName(List<std::shared_ptr<Entry>>& entries) {
    std::ranges::stable_sort(entries, {}, [](const std::shared_ptr<Entry>& entry) {
        // False sorts before true, which puts named entries first. The sort is stable, so equal
        // names stay in the order in which they were loaded.
        return std::pair(entry->Name.empty(), Utils::AlphabeticKey(entry->Name));
    });
}

void TryDeleting(const std::string& path, bool cloudSave) {
    // Each deletion catches its own failure, so one stubborn file does not keep the rest from
    // being deleted.
    try {
        if (FileUtilities::Exists(path, cloudSave)) {
            FileUtilities::Delete(path, cloudSave);
        }
    } catch (const std::exception& failure) {
        Log::Warning("{} could not be deleted: {}", path, failure.what());
    }
}

/// With its backups, and with the text form from which an old file would only be made again. Not if a server has
/// opened it while the player was being asked.
void TryErasing(const FileData& entry) {
    if (OpenSaves::IsOpenElsewhere(entry.Path)) {
        return;
    }
    TryDeleting(entry.Path, entry.IsCloudSave);
    TryDeleting(Reunion::PathFor(entry.Path), entry.IsCloudSave);
    TryDeleting(Agreement::LoadingsPath(entry.Path), entry.IsCloudSave);
    for (const std::string& backup : Backups::Of(entry.Path, entry.IsCloudSave)) {
        TryDeleting(backup, entry.IsCloudSave);
    }
    // "Ann.player" takes "Ann.cs" with it, and "Ann.world" takes "Ann.csworld". The text form is
    // looked for on the device only, as the cloud is never searched for it.
    for (const auto& [extension, textForm] : {std::pair(".player", ".cs"), std::pair(".world", ".csworld")}) {
        if (entry.Path.ends_with(extension)) {
            TryDeleting(entry.Path.substr(0, entry.Path.rfind('.')) + textForm, false);
        }
    }
}

void WaitForFileCache() {
    constexpr int kLongestWaitMilliseconds = 30'000;
    const FileManager& files = Deref(FileManager::Instance);
    // Waits only while caching is on and the files are not in sync yet. After 30,000 sleeps of a
    // millisecond it gives up, and the characters are listed from what is there.
    for (int waited = 0; files.CacheFiles && files.syncStatus < SyncStatus::InSync && waited < kLongestWaitMilliseconds;
         waited++) {
        Clock::Sleep(1);
    }
}

} // namespace

void LoadWorlds() {
    // Comes before the folders are listed, so that files it brings in are found in this same pass.
    OldSaveSynchronise::CopyOldSaves();
    WorldList.Clear();
    const auto isConverted = [](const std::string& path) {
        return FileManager::Exists(Counterpart(path, WorldPath(), ".wld"));
    };
    // The limit holds for each folder and extension by itself, not for the whole list.
    for (const std::string& path : FilesOf(WorldPath(), ".wld", maxLoadWorld)) {
        AddWorld(WorldFile::ListOrRecover(path), path);
    }
    for (const std::string& path : FilesOf(OldWorldPath(), ".wld", maxLoadWorld)) {
        if (!isConverted(path)) {
            AddWorld(WorldFile_OldConsole::GetAllMetadata(path, false), path);
        }
    }
    // Must precede the next loop, which lists the ".world" files that this one writes.
    for (const std::string& path : FilesOf(OldWorldPath(), ".csworld", maxLoadWorld)) {
        ConvertTextForm(path, Counterpart(path, OldWorldPath(), ".world"), true);
    }
    for (const std::string& path : FilesOf(OldWorldPath(), ".world", maxLoadWorld)) {
        if (!isConverted(path)) {
            AddWorld(WorldFile_OldMobile::GetAllMetadata(path, false), path);
        }
    }
    for (const std::string& path : CloudFiles(CloudWorldPath, ".wld")) {
        AddWorld(WorldFile::GetAllMetadata(path, true), path, true);
    }
    SortByName(WorldList);
    Deref(GUIInstance::Active).GUIWorldSelectMenu->SortWorlds();
}

void LoadPlayers() {
    WaitForFileCache();
    GUIPlayerSelectMenu& menu = *Deref(GUIInstance::Active).GUIPlayerSelectMenu;
    // The index would point into a list that is about to be emptied and filled in another order.
    menu.SelectedItem = -1;
    OldSaveSynchronise::CopyOldSaves();
    PlayerList().Clear();
    for (const std::string& path : FilesOf(PlayerPath(), ".plr", maxLoadPlayer)) {
        AddPlayer(path);
    }
    // Every text form is converted, without a limit; the limit applies when the resulting
    // ".player" files are listed below.
    for (const std::string& path : FilesOf(OldPlayerPath(), ".cs", std::numeric_limits<int>::max())) {
        ConvertTextForm(path, Counterpart(path, OldPlayerPath(), ".player"), false);
    }
    for (const char* extension : {".plr", ".player"}) {
        // The old folder gets only the places that are left, counted anew for each extension. With
        // a limit of 100 and 97 characters listed, at most 3 files are looked at, including those
        // then skipped as already converted.
        for (const std::string& path : FilesOf(OldPlayerPath(), extension, maxLoadPlayer - PlayerList().Count())) {
            if (!FileManager::Exists(Counterpart(path, PlayerPath(), ".plr"))) {
                AddPlayer(path);
            }
        }
    }
    for (const std::string& path : CloudFiles(CloudPlayerPath, ".plr")) {
        AddPlayer(path, true);
    }
    SortByName(PlayerList());
    menu.SortPlayers();
}

void EraseWorld(int index) {
    TryErasing(*WorldList[index]);
    // Loading again, rather than removing the entry, lets a world whose file could not be deleted
    // reappear.
    LoadWorlds();
}

void ErasePlayer(int index) {
    // A reference into the list, which LoadPlayers clears, so everything that needs the path must
    // come before that call.
    const PlayerFileData& character = *PlayerList()[index];
    TryErasing(character);
    for (const std::string& map :
         FileManager::GetFiles(character.Path.substr(0, character.Path.rfind('.')), "*.map*")) {
        TryDeleting(map, false);
    }
    LoadPlayers();
}

} // namespace sod::Main
