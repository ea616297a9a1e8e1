// Renaming a world, whose name is in its file twice: in the header and in the footer.
#include "content/ids/MenuID.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/Release.h"
#include "framework/threading/ThreadManager.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/SaveLists.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldWorkers.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/WorldRequests.h"
#include "game/world/tiles/WorldSections.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod {
namespace WorldFile {
namespace {

/// Wider worlds may be too much for a device with little memory.
constexpr int kWidestModestWorld = 6800;

/// Writes the file again around another name. Gives the world's id, or nothing for a file that is not understood.
std::optional<int> Rewrite(std::span<const std::uint8_t> bytes, const std::string& newName, BinaryWriter& writer) {
    BinaryReader reader(bytes);
    if (const int version = reader.ReadInt32(); version <= 0 || version > Main::curRelease) {
        return std::nullopt;
    }
    const std::optional<FormatHeader> header = LoadFileFormatHeader(reader);
    // Every known section needs an entry, since the table is indexed by section below.
    if (!header || header->positions.Count() < Section::Count) {
        return std::nullopt;
    }
    // Everything before the name is copied as it stands. That includes the table of positions,
    // which is put right at the end once the growth is known.
    writer.WriteBytes(bytes.first(reader.Position()));
    reader.ReadString();
    writer.WriteString(newName);
    // The two streams were level before the name, so the difference is how far all that follows
    // has moved. From World to My World it is 3; for a shorter name it is negative.
    const int growth = ToInt(writer.Position() - reader.Position());

    // An entry is the place where its section ends, so this copies the rest of the world up to the
    // footer.
    writer.WriteBytes(reader.ReadSpan(header->positions[Section::CreativePowers] - reader.Position()));
    // The footer's mark and old name are read only to reach the id, and SaveFooter then writes all
    // three anew.
    reader.ReadBoolean();
    reader.ReadString();
    const int worldID = reader.ReadInt32();
    SaveFooter(writer, newName, worldID);

    writer.SetPosition(header->positionsOffset);
    // The format header ends before the name, so its entry stays; each later one moves by the
    // growth. An end at 5000 becomes 5003 when the name grows by 3.
    for (int section = 0; section < header->positions.Count(); ++section) {
        writer.WriteInt32(header->positions[section] + (section == Section::FormatHeader ? 0 : growth));
    }
    return worldID;
}

void renameWorldCallBack(const std::string& newName) {
    const std::shared_ptr<WorldFileData> entry = Main::ActiveWorldFileData;
    std::string path = entry->Path;
    // The guard runs on every way out, after a failed load or save as well, so the menu comes back
    // and the processor boost ends. It holds path by reference and so uses the value set last.
    const ScopeGuard backToList([&] {
        BetweenUpdates([&] {
            // Reading a world of an earlier release has given the entry a path that has no file until it is saved.
            entry->UpdatePath(path);
            WorldGen::ClearEvents();
            WorldGen::noMapUpdate = false;
            Main::menuMode() = MenuID::WorldSelect;
        });
        QelPlatform::Switch::SetCPUBoostMode(false);
    });
    WorldWorkers::HoldTheGame();
    if (!WorldWorkers::LoadActiveWorld()) {
        return;
    }
    // The name is set between loading and saving, because the file that was just loaded still has
    // the old one.
    BetweenUpdates([&] {
        Main::worldName = newName;
        SetOngoingToTemps();
        CacheSaveTime();
    });
    if (SaveLocked(_isWorldOnCloud, false, false, false)) {
        BetweenUpdates([&] {
            // Only a successful save makes the entry's new path the one that the guard restores;
            // otherwise the entry returns to the file it had.
            path = entry->Path;
            entry->Name = newName;
            entry->CurrentSaveFormat = true;
        });
    }
}

void RenameWorldCheck(const std::string& newName) {
    // The name is captured by value, since a warning may call this after RenameWorldCheck has
    // returned.
    const auto start = [newName] {
        // Not before the warnings have passed: one that is declined would leave a status screen with no way out.
        Main::menuMode() = MenuID::Status;
        Main::worldName = newName;
        QelPlatform::Switch::SetCPUBoostMode(true);
        ThreadManager::RunForUserCritical(
            [newName] {
                // The worker needs the player's thread state before it starts on the world.
                Deref(UserManagement::PrimaryPlayer).LoadThreadstate();
                renameWorldCallBack(newName);
            },
            LocalUser::Active);
    };
    // A world exactly 6800 wide starts at once; a wider one starts only through the memory check.
    if (Main::ActiveWorldFileData->WorldSizeX <= kWidestModestWorld) {
        start();
    } else {
        GUIWorldRequests::CheckMemoryForLargeWorld(start);
    }
}

} // namespace

// Changes the name in the file's bytes without loading the world. The new file is built in memory
// first, so a file that Rewrite does not understand is left as it is.
bool RenameWorld(const std::string& newName, bool useCloudSaving) {
    const std::string path = Main::worldPathName();
    try {
        BinaryWriter writer;
        const std::optional<int> worldID = Rewrite(FileUtilities::ReadAllBytes(path, useCloudSaving), newName, writer);
        if (!worldID || !ReplaceWorldFile(path, writer.Bytes(), useCloudSaving, Main::useBackupFiles)) {
            return false;
        }
        // The game's own id and name change only after the file has been replaced, so a failure
        // leaves them matching the old file.
        Main::worldID = *worldID;
        Main::worldName = newName;
        return true;
    } catch (const std::exception& failure) {
        Log::Error("Could not rename {}: {}", path, failure.what());
        return false;
    }
}

bool RenameWorldUsingLoadAndSave(const std::string& newName) {
    WorldGen::loadSuccess = false;
    GUIWorldRequests::CheckDiskSpace([newName] { RenameWorldCheck(newName); });
    return !WorldGen::loadFailed && WorldGen::loadSuccess;
}

} // namespace WorldFile

namespace WorldGen {
namespace {

void RenameWorldCallBack(const std::string& newName, const std::function<void(const std::string&)>& callback) {
    WorldWorkers::HoldTheGame();
    const bool loaded = WorldWorkers::LoadActiveWorld();
    // Map updates are allowed again before the result is looked at, so a failed load does not
    // leave them off.
    noMapUpdate = false;
    if (!loaded) {
        WorldFile::BetweenUpdates([] {
            Main::LoadWorlds();
            Main::GoToWorldSelect();
        });
        return;
    }
    WorldFile::BetweenUpdates([&] {
        Deref(Main::sectionManager()).SetAllSectionsLoaded();
        // The menus keep their own time of day.
        const ScopedValue menuTime(Main::time, Main::time);
        const ScopedValue menuDayTime(Main::dayTime, Main::dayTime);
        WorldFile::SetOngoingToTemps();
        WorldFile::CacheSaveTime();
        // Set after the load and before SaveWorld, so that the file is written with the new name.
        Main::worldName = newName;
    });
    const bool saved = WorldFile::SaveWorld();
    WorldFile::BetweenUpdates(ClearEvents);
    // The callback hears only of success, may be empty, and runs on the worker's thread outside
    // BetweenUpdates.
    if (saved && callback) {
        callback(newName);
    }
}

} // namespace

void RenameWorld(WorldFileData& entry, const std::string& newName, std::function<void(const std::string&)> callback) {
    // The entry has to be active before the worker starts, because the worker is not given it and
    // loads whichever is active.
    entry.SetAsActive();
    ThreadManager::RunForUser(
        [newName, callback = std::move(callback)] {
            Deref(UserManagement::PrimaryPlayer).LoadThreadstate();
            RenameWorldCallBack(newName, callback);
        },
        LocalUser::Active);
}

} // namespace WorldGen
} // namespace sod
