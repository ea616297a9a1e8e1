#include "game/net/PeerWarnings.h"

#include "base/core/SparseWarnings.h"
#include "base/utils/Allowance.h"
#include "game/net/MessageBuffer.h"
#include "game/state/RemoteClient.h"

namespace sod {
namespace {

/// What the log tells of one network.
struct Visits {
    explicit Visits(Utils::Allowance fresh) : lines(fresh) {}

    Utils::Allowance lines;
    int unsaid = 0;
};

} // namespace

void WarnAboutPeer(int slot, std::string_view text) {
    static Array<SparseWarnings, MessageBuffer::kServerLink + 1> warnings;
    warnings[slot].Add(fmt::format("Connection {}: {}", slot, text));
}

void LogVisit(const RemoteClient& client, std::string_view text) {
    static std::map<std::string, Visits> strangers;
    static std::map<std::string, Visits> players;
    const bool isPlayer = client.State == RemoteClient::kPlaying;
    std::map<std::string, Visits>& networks = isPlayer ? players : strangers;
    std::erase_if(networks, [](const auto& entry) { return entry.second.lines.IsUntouched(); });
    const Utils::Allowance fresh = isPlayer ? Utils::Allowance(300, 0.3) : Utils::Allowance(40, 0.1);
    Visits& visits = networks.try_emplace(client.Network, fresh).first->second;
    if (!visits.lines.TryTaking()) {
        visits.unsaid++;
        return;
    }
    const int unsaid = std::exchange(visits.unsaid, 0);
    Log::Message("{}{}", text, unsaid > 0 ? fmt::format(" (after {} more lines like this)", unsaid) : "");
}

} // namespace sod
