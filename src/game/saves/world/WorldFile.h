// Saving, loading, listing and renaming worlds. The layout of the file is in docs/formats/world.md.
#pragma once

#include "base/core/GameEvent.h"
#include "game/entities/FileMetadata.h"

namespace sod {

class WorldFileData;

namespace WorldFile {

enum class WorldSaveContext { Normal, SaveAndExit };

/// A save is being written.
inline std::atomic<bool> SavingWorld = false;
/// The save of "save and quit" is under way or waiting its turn; autosaves stand back.
inline std::atomic<bool> PendingSaveAndExit = false;
/// The loaded world came from the cloud store.
inline bool _isWorldOnCloud = false;

/// Writes the world to the active entry's file. False when the save was skipped; throws when it failed, and the
/// previous file is then untouched. On a worker, it needs the main thread to serve its queue.
bool SaveWorld(WorldSaveContext context = WorldSaveContext::Normal);
/// `resetTime` stores a quiet morning in place of the present time and events.
bool SaveWorld(bool useCloudSaving, bool resetTime = false, WorldSaveContext context = WorldSaveContext::Normal);
/// Whether the bytes are a complete and consistent world file.
bool ValidateWorld(BinaryReader& reader);
/// Makes a world's file its first backup, and moves the others on.
void DoRollingBackups(const std::string& path, bool cloud);
/// The latest backup that is whole; empty if there is none.
std::string FindBackup(const std::string& path, bool cloudSave);
/// Puts that backup in the file's place, and keeps what it replaces as ".bad". Gives the name that the
/// backup had, or nothing if there is none.
std::string RestoreBackupOf(const std::string& path, bool cloudSave);
/// The same for the active world.
std::string RestoreBackup();

/// Why the last load that threw did so; empty if none has.
inline std::string LastThrownLoadException;
/// Raised on the loading thread once a world is ready for play.
inline GameEvent<> OnWorldLoad;

/// Loads the active entry's file, and reports through `WorldGen::loadSuccess` and `WorldGen::loadFailed`.
void LoadWorld(bool loadFromCloud);

/// A file's entry for the world list: null if it cannot be read, an invalid entry if it is missing.
std::shared_ptr<WorldFileData> GetAllMetadata(const std::string& file, bool cloudSave);
/// The same for a file on the device that may be unreadable. If it is damaged, its backup takes its place; without one,
/// the entry is invalid.
std::shared_ptr<WorldFileData> ListOrRecover(const std::string& file);
/// Whether this release is too old for a world that is sound.
bool IsFromLaterRelease(const std::string& file);
std::shared_ptr<WorldFileData> GetTutorialMetadata();
std::optional<FileMetadata> GetFileMetadata(const std::string& file, bool cloudSave);
bool IsValidWorld(const std::string& file, bool cloudSave);
/// The entry of a world that is about to be generated, with a free path and a random seed.
std::shared_ptr<WorldFileData> CreateMetadata(const std::string& name, bool cloudSave, int gameMode);

/// Rewrites the name inside the active entry's file without loading it. On false the file is as it was.
bool RenameWorld(const std::string& newName, bool useCloudSaving);
/// Starts loading the active entry and saving it under a new name, which brings it to the current format. Returns
/// whether that has succeeded yet, which normally it has not.
bool RenameWorldUsingLoadAndSave(const std::string& newName);

// The time, rain and events pass through holding values on their way to and from the file (WorldTemporaries.h).
/// Fixes the time and events that the next save will store.
void CacheSaveTime();
/// Puts what was loaded into effect.
void SetOngoingToTemps();
void ResetTemps();

} // namespace WorldFile

} // namespace sod
