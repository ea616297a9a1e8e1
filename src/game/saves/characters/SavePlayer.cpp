/*
 * Saves the character in play together with its companions: the statistics, the achievements and
 * the map. A save under a lock takes the character's bytes at a moment between world updates,
 * writes them to disk afterwards, and then removes an erased character for good. The entry points
 * differ in what they save and how they wait: some take the companions along, one saves the
 * character alone, and one gives up at once if another save is running. The free helpers take no
 * lock themselves, so their callers must hold it or, as the capturing constructor does, write
 * nothing.
 */
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/Backups.h"
#include "framework/services/FileUtilities.h"
#include "framework/threading/WaitAMoment.h"
#include "game/achievements/AchievementManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/map/WorldMap.h"
#include "game/saves/Agreement.h"
#include "game/saves/UnsavedFiles.h"
#include "game/saves/characters/CapturedPlayer.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/UserSettings.h"

#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace sod {
namespace {

/// The periodic save and save-and-quit each run on a worker of their own.
std::mutex saveLock;

/// What is saved along with a character must not keep the character itself from being saved.
template <class Action>
void SaveAlongside(std::string_view what, Action save) {
    try {
        save();
    } catch (const std::exception& error) {
        Log::Error("Could not save {}: {}", what, error.what());
    }
}

/// A character of the old mobile edition moves to the current folder on its first save; its old file stays.
void UpdateOldMobilePath(PlayerFileData& playerFile) {
    constexpr std::string_view kOldExtension = ".player";
    const std::string oldFolder = Main::OldPlayerPath();
    // An empty path or one outside the old folder stays as it is. Otherwise what follows the old
    // folder is put behind the current one, so "Hero.player" becomes "Hero.plr" there.
    if (playerFile.Path.empty() || !playerFile.Path.starts_with(oldFolder)) {
        return;
    }
    std::string path = Main::PlayerPath() + playerFile.Path.substr(oldFolder.size());
    if (path.ends_with(kOldExtension)) {
        path.replace(path.size() - kOldExtension.size(), kOldExtension.size(), ".plr");
    }
    playerFile.UpdatePath(std::move(path));
}

void InternalSaveMap(bool isCloudSave, bool forceSave) {
    if (Main::playerPathName().empty()) {
        return;
    }
    Log::Message("Saving the map");
    bool isSaved = false;
    if (Main::mapEnabled()) {
        // The flag is set inside the guarded action, so it stays false if saving throws, and
        // success is not logged.
        SaveAlongside("the map", [&] { isSaved = Main::Map().Save(forceSave); });
    }
    if (!isCloudSave) {
        SaveAlongside("the folder of characters", [] { FileUtilities::CreateDirectory(Main::PlayerPath()); });
    }
    if (isSaved) {
        Log::Message("Map saved!");
    }
}

void SaveCompanions(const PlayerFileData& playerFile, bool withMap, bool forceSave) {
    const Player* player = playerFile.Player().get();
    if (player != nullptr && player->LocalUser != nullptr) {
        SaveAlongside("the statistics", [=] { player->LocalUser->SavePersistantData(); });
    }
    SaveAlongside("the achievements", [] { Main::Achievements().Save(); });
    if (withMap) {
        InternalSaveMap(playerFile.IsCloudSave, forceSave);
    }
}

void WritePlayerFile(const PlayerFileData& playerFile, std::span<const uint8_t> bytes) {
    const std::string& path = playerFile.Path;
    const bool cloud = playerFile.IsCloudSave && SocialAPI::Cloud;
    // The action captures the path and the bytes by reference, so it must have run before this
    // function returns. The backup comes before the write, while the file still has its earlier
    // content.
    UnsavedFiles::Write(path, bytes, cloud, [&] {
        if (Main::useBackupFiles && FileUtilities::Exists(path, cloud)) {
            Backups::Make(path, cloud);
        }
        FileUtilities::WriteAllBytes(path, bytes, cloud);
    });
    Log::Message("Saved the player!");
}

// Bytes that were agreed on take precedence; the character's present state is encoded only when
// there are none.
std::vector<uint8_t> Encode(const PlayerFileData& playerFile) {
    std::optional<std::vector<uint8_t>> agreed = Agreement::CharacterToSave(playerFile);
    return agreed ? *std::move(agreed) : PlayerFormat::Encode(playerFile);
}

void InternalSavePlayerFile(const PlayerFileData& playerFile) {
    Log::Message("Saving the player");
    if (playerFile.Path.empty()) {
        return;
    }
    // An item that is moved meanwhile would be in the file twice, or not at all.
    std::vector<uint8_t> bytes;
    // Only the encoding happens between updates. The slower write works on the finished bytes, so
    // the world need not wait for the disk.
    WorldFile::BetweenUpdates([&] { bytes = Encode(playerFile); });
    WritePlayerFile(playerFile, bytes);
}

/// The main thread may be waiting to save a new character, and still has to serve the others.
std::unique_lock<std::mutex> LockSaving() {
    // The lock is handed to the caller, who keeps it until its own scope ends. The mutex is not
    // recursive, so code that already holds it must call WriteLocked rather than Write.
    std::unique_lock lock(saveLock, std::try_to_lock);
    while (!lock) {
        MainThreadExecution::WaitAMoment();
        lock.try_lock();
    }
    return lock;
}

bool IsKeptByUs(const PlayerFileData& playerFile) {
    return !Main::ServerSideCharacter && !playerFile.IsInOthersHands;
}

void SaveWithCompanions(PlayerFileData& playerFile, bool withMap, bool forceSave) {
    try {
        const Player* player = playerFile.Player().get();
        // This is tested before the guard below exists, so a character that failed to load stops
        // the saving of its companions too.
        if (player != nullptr && player->loadStatus != PlayerLoadStatus::Ok) {
            throw IOException(playerFile.Path + " was not loaded, so it is not overwritten");
        }
        UpdateOldMobilePath(playerFile);
        {
            // The character comes first, to be as it was when its world was saved: the others take their time. They are
            // saved even if it could not be.
            const ScopeGuard thenTheOthers([&] { SaveCompanions(playerFile, withMap, forceSave); });
            // Returning here still runs the guard, so the companions are saved, but it skips the
            // erasure further down.
            if (!IsKeptByUs(playerFile)) {
                Log::Message("Serverside characters enabled, saving disabled.");
                return;
            }
            InternalSavePlayerFile(playerFile);
        }
        // Reached only if saving did not throw, so a failed save leaves an erased character in
        // place for another try.
        if (playerFile.IsErased()) {
            playerFile.EraseForGood();
        }
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        throw;
    }
}

void WriteLocked(const CapturedPlayer& character) {
    // No bytes means that the entry had no path or was not ours to keep when it was captured. An
    // erased one is removed all the same.
    if (!character.bytes.empty()) {
        WritePlayerFile(*character.entry, character.bytes);
    }
    if (character.entry->IsErased()) {
        character.entry->EraseForGood();
    }
}

} // namespace

// The bytes are fixed here, so later changes to the character do not reach the file. Nothing here
// waits for a moment between updates; the caller has to choose one, as SaveCharacterAlone does.
CapturedPlayer::CapturedPlayer(std::shared_ptr<PlayerFileData> playerFile) : entry(std::move(playerFile)) {
    UpdateOldMobilePath(*entry);
    if (!entry->Path.empty() && IsKeptByUs(*entry)) {
        bytes = Encode(*entry);
    }
}

void CapturedPlayer::Write() const {
    const std::unique_lock lock = LockSaving();
    WriteLocked(*this);
}

void CapturedPlayer::SaveCompanions(bool forceSave) const {
    const std::unique_lock lock = LockSaving();
    // The qualified name is needed because the member function of the same name hides the free
    // one.
    sod::SaveCompanions(*entry, true, forceSave);
}

void SaveCharacterInPlay(bool leaving) {
    const std::unique_lock lock = LockSaving();
    std::shared_ptr<PlayerFileData> entry;
    // Only the entry is picked here, and sharing it keeps it alive for the save that follows.
    // Leaving allows a save even when the menu is already showing, and it also forces the map to
    // be saved.
    WorldFile::BetweenUpdates([&] {
        // A death for good may have taken it away.
        if (const auto& active = Main::ActivePlayerFileData(); (leaving || !Main::gameMenu()) && active->Player()) {
            entry = active;
        }
    });
    if (entry) {
        SaveWithCompanions(*entry, true, leaving);
    }
}

void SaveCharacterAlone() {
    // From before the character is captured, so that no later save is overwritten.
    const std::unique_lock lock = LockSaving();
    std::optional<CapturedPlayer> character;
    std::function<void()> writeForKill;
    WorldFile::BetweenUpdates([&] {
        if (const auto& entry = Main::ActivePlayerFileData(); !Main::gameMenu() && entry->Player()) {
            character.emplace(entry);
            // Captured in the same moment as the character, so that both belong to the same state,
            // and written only after the character's file.
            writeForKill = Agreement::CaptureForKill();
        }
    });
    if (character) {
        WriteLocked(*character);
        writeForKill();
    }
}

// False means only that another save holds the lock, so trying again can help. True also covers
// characters that are not to be saved this way.
bool TrySavingCharacterAtOnce() {
    const std::shared_ptr<PlayerFileData> entry = Main::ActivePlayerFileData();
    if (!entry || !entry->Player() || entry->Path.empty() || entry->IsCloudSave || entry->IsErased() ||
        !IsKeptByUs(*entry) || Deref(FileManager::Instance).CacheFiles) {
        return true;
    }
    const std::unique_lock lock(saveLock, std::try_to_lock);
    if (!lock) {
        return false;
    }
    UpdateOldMobilePath(*entry);
    const std::vector<uint8_t> bytes = Encode(*entry);
    std::error_code failure;
    // Links are resolved first, so that the rename replaces the real file and not a link to it.
    // The draft lies in the same folder, which lets the rename swap it in as one step, and the
    // process number keeps two processes from sharing a draft.
    const std::filesystem::path target = std::filesystem::weakly_canonical(entry->Path, failure);
    const std::string draft = fmt::format("{}.{}-now.tmp", target.string(), getpid());
    std::ofstream file(draft, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), std::ssize(bytes));
    // Closing flushes what is buffered and marks the stream as failed if that does not work, so
    // the test below covers opening, writing and flushing.
    file.close();
    // The next save tells of a full disk.
    if (file) {
        std::filesystem::rename(draft, target, failure);
    } else {
        std::filesystem::remove(draft, failure);
    }
    return true;
}

void Player::SavePlayer(PlayerFileData& playerFile, bool skipMapSave, bool forceSave) {
    const std::unique_lock lock = LockSaving();
    SaveWithCompanions(playerFile, !skipMapSave, forceSave);
}

} // namespace sod
