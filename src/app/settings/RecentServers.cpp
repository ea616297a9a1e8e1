#include "app/settings/RecentServers.h"

#include "base/utils/PlainText.h"
#include "base/utils/Strings.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/OpenSaves.h"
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

struct Server {
    std::string world;
    std::string ip;
    int port = 0;
    int gameMode = 0;
    bool crimson = false;
    int sizeX = 0;
    bool favorite = false;
    bool hardMode = false;

    bool operator==(const Server&) const = default;
};

using Servers = Array<Server, maxMP>;

/// As they were when the file was last read or written.
Servers stored;

std::string RecentPath() {
    return SavePath() + "/dedServers.dat";
}

Servers Listed() {
    Servers servers;
    for (int slot = 0; slot < maxMP; slot++) {
        servers[slot] = {.world = recentWorld[slot],
                         .ip = recentIP[slot],
                         .port = recentPort[slot],
                         .gameMode = recentGameMode[slot],
                         .crimson = recentCrimson[slot],
                         .sizeX = recentSizeX[slot],
                         .favorite = recentFavorite[slot],
                         .hardMode = recentHardMode[slot]};
    }
    return servers;
}

void List(const Servers& servers) {
    for (int slot = 0; slot < maxMP; slot++) {
        const Server& server = servers[slot];
        recentWorld[slot] = server.world;
        recentIP[slot] = server.ip;
        recentPort[slot] = server.port;
        recentGameMode[slot] = ToShort(server.gameMode);
        recentCrimson[slot] = server.crimson;
        recentSizeX[slot] = server.sizeX;
        recentFavorite[slot] = server.favorite;
        recentHardMode[slot] = server.hardMode;
    }
}

Servers Read() {
    Servers servers;
    BinaryReader reader(FileManager::ReadAllBytes(RecentPath()));
    const int version = reader.ReadInt32();
    for (Server& server : servers) {
        server.world = Utils::ReadName(reader);
        server.ip = Utils::ReadName(reader);
        server.port = reader.ReadInt32();
        server.gameMode = version >= kGameModesVersion ? reader.ReadInt16() : reader.ReadBoolean();
        server.crimson = reader.ReadBoolean();
        server.sizeX = reader.ReadInt32();
        server.favorite = version >= kFavoritesVersion && reader.ReadBoolean();
        server.hardMode = version >= kHardModeVersion && reader.ReadBoolean();
    }
    return servers;
}

const Server* Find(const Servers& servers, const Server& wanted) {
    const auto* found = std::ranges::find_if(servers, [&](const Server& server) {
        return !server.world.empty() && server.port == wanted.port &&
               Utils::ToLowerAscii(server.ip) == Utils::ToLowerAscii(wanted.ip);
    });
    return found != servers.end() ? found : nullptr;
}

/// Another game on the folder has changed the file since: both changes count.
void TakeOverFrom(const Servers& file) {
    const Servers ours = Listed();
    std::vector<Server> merged;
    for (const Server& server : ours) {
        const Server* before = Find(stored, server);
        const Server* there = Find(file, server);
        if (before == nullptr || *before != server) {
            merged.push_back(server);
        } else if (there != nullptr) {
            merged.push_back(*there);
        }
    }
    std::erase_if(merged, [](const Server& server) { return server.world.empty(); });
    // The first is the one that is being joined here.
    auto place = merged.begin() + (merged.empty() ? 0 : 1);
    for (const Server& server : file) {
        if (!server.world.empty() && Find(stored, server) == nullptr && Find(ours, server) == nullptr) {
            place = merged.insert(place, server) + 1;
        }
    }
    merged.resize(maxMP);
    Servers servers;
    std::ranges::copy(merged, servers.begin());
    List(servers);
}

void MergeWithFile() {
    try {
        if (FileManager::Exists(RecentPath())) {
            if (const Servers file = Read(); !std::ranges::equal(file, stored)) {
                TakeOverFrom(file);
            }
        }
    } catch (const std::exception& failure) {
        Log::Warning("{} is replaced, as it cannot be read: {}", RecentPath(), failure.what());
    }
}

} // namespace

void OpenRecent() {
    if (!FileManager::Exists(RecentPath())) {
        return;
    }
    try {
        stored = Read();
        List(stored);
    } catch (const std::exception& failure) {
        Log::Warning("{} cannot be read: {}", RecentPath(), failure.what());
        KeepUnreadableFile(RecentPath());
        ForgetRecentServers();
    }
}

void SaveRecent() {
    const SharedFilesScope alone;
    MergeWithFile();
    const Servers servers = Listed();
    BinaryWriter writer;
    writer.WriteInt32(curRelease);
    for (const Server& server : servers) {
        writer.WriteString(server.world);
        writer.WriteString(server.ip);
        writer.WriteInt32(server.port);
        writer.WriteInt16(server.gameMode);
        writer.WriteBoolean(server.crimson);
        writer.WriteInt32(server.sizeX);
        writer.WriteBoolean(server.favorite);
        writer.WriteBoolean(server.hardMode);
    }
    try {
        FileManager::WriteAllBytes(RecentPath(), writer.Bytes());
        stored = servers;
    } catch (const std::exception& failure) {
        Log::Warning("{} could not be saved: {}", RecentPath(), failure.what());
    }
}

void ForgetRecentServers() {
    List({});
}

} // namespace sod::Main

void sod::NetRequests::SaveRecentServers() {
    Main::SaveRecent();
}
