#include "game/net/Places.h"

#include "base/core/Clock.h"
#include "game/net/PlayerNames.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {
namespace {

struct KeptName {
    std::string name;
    std::string network;
    std::string copy;
    TimeSpan until;
};

/// In the order in which their players left.
std::vector<KeptName> keptNames;

/// Empty for those who have not said it.
Array<std::string, MaxConnections> copies;

} // namespace

bool HasPlaceFor(const std::string& network) {
    // Fewer are a circle of friends, who may all sit behind one address.
    constexpr int kLargeServer = 32;
    constexpr int kLastPart = 8;
    const int free = Main::maxNetPlayers - CountPlayers();
    const int last = Main::maxNetPlayers >= kLargeServer ? Main::maxNetPlayers / kLastPart : 0;
    if (free <= 0 || free > last) {
        return free > 0;
    }
    return std::ranges::count_if(Clients, [&network](const RemoteClient& client) {
               return client.State == RemoteClient::kPlaying && client.Network == network;
           }) < last;
}

void KeepNameOf(int client) {
    constexpr TimeSpan kPatience = TimeSpan::FromSeconds(300);
    // Nobody can keep many from the others by coming and going.
    constexpr int kMostOfNetwork = 8;
    const std::string& network = Clients[client].Network;
    std::erase_if(keptNames, [client](const KeptName& kept) {
        return kept.until < Clock::Now() || kept.name == Clients[client].Name;
    });
    if (std::ranges::count(keptNames, network, &KeptName::network) >= kMostOfNetwork) {
        keptNames.erase(std::ranges::find(keptNames, network, &KeptName::network));
    }
    keptNames.push_back({Clients[client].Name, network, copies[client], Clock::Now() + kPatience});
}

void NoteCopy(int client, const std::string& copy) {
    copies[client] = copy;
}

bool IsNameKeptFromClient(int client) {
    const RemoteClient& newcomer = Clients[client];
    return std::ranges::any_of(keptNames, [&](const KeptName& kept) {
        const bool isSame = kept.network == newcomer.Network || (!kept.copy.empty() && kept.copy == copies[client]);
        return !isSame && Clock::Now() < kept.until && NetMessage::LookAlike(kept.name, newcomer.Name);
    });
}

void ForgetPlaces() {
    keptNames.clear();
}

} // namespace sod::Netplay
