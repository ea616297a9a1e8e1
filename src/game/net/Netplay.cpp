#include "game/state/Netplay.h"

#include <charconv>

#include "base/utils/Strings.h"
#include "content/ids/Limits.h"
#include "engine/Application.h"
#include "engine/net/Addresses.h"
#include "engine/net/Transport.h"
#include "framework/platform/QelPlatform.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/net/HostedGame.h"
#include "game/net/MessageBuffer.h"
#include "game/state/Multiplayer.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/requests/InterfaceRequests.h"

namespace sod::Netplay {
namespace {

/// The columns of the list of recent servers, moved together.
template <class Action>
void ForEachRecentColumn(Action action) {
    action(Main::recentWorld);
    action(Main::recentIP);
    action(Main::recentPort);
    action(Main::recentGameMode);
    action(Main::recentHardMode);
    action(Main::recentCrimson);
    action(Main::recentSizeX);
    action(Main::recentFavorite);
}

struct ServerAddress {
    std::string host;
    int port;
};

/// "HOST:PORT" names a port of its own. An IPv6 address has colons itself, so there it is "[ADDRESS]:PORT".
ServerAddress SplitAddress(std::string_view text, int usualPort) {
    constexpr int kHighestPort = 65535;
    ServerAddress address{std::string(text), usualPort};
    const std::size_t colon = text.rfind(':');
    if (colon != text.npos && (text.find(':') == colon || text.substr(0, colon).ends_with(']'))) {
        int port = 0;
        const auto [end, error] = std::from_chars(text.data() + colon + 1, text.data() + text.size(), port);
        if (error == std::errc() && end == text.data() + text.size() && port >= 1 && port <= kHighestPort) {
            address = {std::string(text.substr(0, colon)), port};
        }
    }
    if (address.host.starts_with('[') && address.host.ends_with(']')) {
        address.host = address.host.substr(1, address.host.size() - 2);
    }
    return address;
}

int FindRecent(const std::string& ip, int port) {
    for (int slot = 0; slot < Main::maxMP; slot++) {
        if (Utils::ToLowerAscii(Main::recentIP[slot]) == Utils::ToLowerAscii(ip) && Main::recentPort[slot] == port) {
            return slot;
        }
    }
    return -1;
}

void RemoveRecent(int slot) {
    ForEachRecentColumn(
        [slot](auto& column) { std::copy(column.begin() + slot + 1, column.end(), column.begin() + slot); });
    // The freed slot must not match any more.
    Main::recentWorld[Main::maxMP - 1].clear();
    Main::recentIP[Main::maxMP - 1].clear();
}

} // namespace

void Initialize() {
    for (int slot = 0; slot < MaxConnections; slot++) {
        Clients[slot].Id = slot;
    }
    for (int slot = 0; slot <= MessageBuffer::kServerLink; slot++) {
        NetMessage::buffer[slot].whoAmI = slot;
    }
}

bool SetRemoteIP(const std::string& remoteAddress) {
    if (!remoteAddress.empty()) {
        ServerIPText = remoteAddress;
    }
    return !remoteAddress.empty();
}

bool ChooseServer(const std::string& address, int usualPort) {
    const auto [host, port] = SplitAddress(address, usualPort);
    Main::getIP = host;
    Main::getPort = std::to_string(port);
    ListenPort = port;
    return SetRemoteIP(host);
}

void DisconnectClientTransport() {
    if (Connection.Client) {
        Connection.Client->Disconnect();
    }
}

void ResetSections() {
    for (RemoteClient& client : Clients) {
        client.ResetSections();
    }
}

int CountPlayers() {
    int count = 0;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        count += ToInt(Main::player[slot].active);
    }
    return count;
}

bool IsFullFor(int slot) {
    return CountPlayers() >= Main::maxNetPlayers && !Clients[slot].IsNeighbour;
}

std::string HostDisplayName() {
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Switch)) {
        return "Switch";
    }
    std::string name = engine::HostName();
    if (name.empty() || name == "localhost") {
        name = engine::Application::DeviceModel();
    }
    return name;
}

void AddCurrentServerToRecentList() {
    if (ServerIPText == "127.0.0.1" || ServerIPText.empty() || Main::LocalModeServer) {
        return;
    }
    bool wasFavorite = false;
    if (const int known = FindRecent(ServerIPText, ListenPort); known != -1) {
        wasFavorite = Main::recentFavorite[known];
        RemoveRecent(known);
    }
    ForEachRecentColumn([](auto& column) { std::copy_backward(column.begin(), column.end() - 1, column.end()); });
    Main::recentWorld[0] = Main::worldName;
    Main::recentIP[0] = ServerIPText;
    Main::recentPort[0] = ListenPort;
    Main::recentGameMode[0] = static_cast<std::int16_t>(Deref(Main::ActiveWorldFileData).GameMode);
    Main::recentHardMode[0] = Main::hardMode;
    Main::recentCrimson[0] = WorldGen::crimson;
    Main::recentSizeX[0] = Main::maxTilesX;
    Main::recentFavorite[0] = wasFavorite;
    NetRequests::SaveRecentServers();
    Main::getIP = Main::defaultIP;
    Main::getPort = std::to_string(Main::HostPort);
}

void NoteHardWorld() {
    const int known = FindRecent(ServerIPText, ListenPort);
    if (known != -1 && !Main::LocalModeServer && !std::exchange(Main::recentHardMode[known], true)) {
        NetRequests::SaveRecentServers();
    }
}

void deleteDedicatedServer(const std::string& ip, int port) {
    if (Main::LocalModeServer) {
        return;
    }
    for (int slot = FindRecent(ip, port); slot != -1; slot = FindRecent(ip, port)) {
        RemoveRecent(slot);
    }
    NetRequests::SaveRecentServers();
}

} // namespace sod::Netplay
