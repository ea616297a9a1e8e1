/*
 * Loads and saves the list of recent servers as a release number followed by maxMP records of one
 * layout. The list lives in parallel arrays, in which one index belongs to one server. OpenRecent
 * has to read the fields in the order and width in which SaveRecent writes them, and uses the
 * release number to tell which fields an older file has.
 */
#include "app/settings/RecentServers.h"

#include "base/utils/PlainText.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/Release.h"
#include "framework/services/UnreadableFiles.h"
#include "game/state/Multiplayer.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod::Main {
namespace {

// The releases that added to the entry.
constexpr int kFavoritesVersion = 208;
constexpr int kHardModeVersion = 209;
constexpr int kGameModesVersion = 220;

std::string RecentPath() {
    return SavePath() + "/dedServers.dat";
}

} // namespace

void OpenRecent() {
    if (!FileManager::Exists(RecentPath())) {
        return;
    }
    try {
        BinaryReader reader(FileManager::ReadAllBytes(RecentPath()));
        const int version = reader.ReadInt32();
        for (int slot = 0; slot < maxMP; slot++) {
            recentWorld[slot] = Utils::ReadName(reader);
            recentIP[slot] = Utils::ReadName(reader);
            recentPort[slot] = reader.ReadInt32();
            // Older files have one byte here, true or false, which becomes mode 1 or 0. Newer ones
            // have two bytes.
            recentGameMode[slot] = version >= kGameModesVersion ? reader.ReadInt16() : reader.ReadBoolean();
            recentCrimson[slot] = reader.ReadBoolean();
            recentSizeX[slot] = reader.ReadInt32();
            // The version is tested first so that nothing is read for a field the file does not
            // have. A byte taken too many would shift everything after it.
            recentFavorite[slot] = version >= kFavoritesVersion && reader.ReadBoolean();
            recentHardMode[slot] = version >= kHardModeVersion && reader.ReadBoolean();
        }
    } catch (const std::exception& failure) {
        Log::Warning("{} cannot be read: {}", RecentPath(), failure.what());
        KeepUnreadableFile(RecentPath());
        // The slots before the failure are filled already, so the list is emptied rather than left
        // half read.
        ForgetRecentServers();
    }
}

void SaveRecent() {
    BinaryWriter writer;
    // OpenRecent chooses the layout by this number, so a field added below needs a version test
    // there.
    writer.WriteInt32(curRelease);
    for (int slot = 0; slot < maxMP; slot++) {
        writer.WriteString(recentWorld[slot]);
        writer.WriteString(recentIP[slot]);
        writer.WriteInt32(recentPort[slot]);
        writer.WriteInt16(recentGameMode[slot]);
        writer.WriteBoolean(recentCrimson[slot]);
        writer.WriteInt32(recentSizeX[slot]);
        writer.WriteBoolean(recentFavorite[slot]);
        writer.WriteBoolean(recentHardMode[slot]);
    }
    try {
        FileManager::WriteAllBytes(RecentPath(), writer.Bytes());
    } catch (const std::exception& failure) {
        Log::Warning("{} could not be saved: {}", RecentPath(), failure.what());
    }
}

void ForgetRecentServers() {
    recentWorld.Fill({});
    recentIP.Fill({});
    recentPort.Fill(0);
}

} // namespace sod::Main

void sod::NetRequests::SaveRecentServers() {
    Main::SaveRecent();
}
