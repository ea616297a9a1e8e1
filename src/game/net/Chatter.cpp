#include "game/net/Chatter.h"

#include "base/utils/Allowance.h"
#include "framework/services/NetMode.h"
#include "game/net/PeerWarnings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/world/wiring/SignalBills.h"

namespace sod::Netplay {
namespace {

constexpr int kLinesAtOnce = 30;
constexpr double kLinesInSecond = 1;

std::vector<Utils::Allowance> lines(MaxConnections, {kLinesAtOnce, kLinesInSecond});
/// The dead return after ten seconds, and leave a gravestone each time.
std::vector<Utils::Allowance> news(MaxConnections, {30, 0.2});

/// Bosses that wake and fall, and whatever an announcement box says.
std::vector<Utils::Allowance> results(MaxConnections, {60, 1});

/// What all who share a network may do between them.
class Visitors {
public:
    explicit Visitors(Utils::Allowance fresh) : _fresh(fresh) {}

    bool TryTaking(const std::string& network) {
        std::erase_if(_left, [](const auto& entry) { return entry.second.IsUntouched(); });
        return _left.try_emplace(network, _fresh).first->second.TryTaking();
    }

private:
    Utils::Allowance _fresh;
    std::map<std::string, Utils::Allowance> _left;
};

} // namespace

bool MaySayMore(int client) {
    // Some play as many at once. A household talks less than that.
    static Visitors talkers({120, 3});
    const bool mayGoOn = lines[client].TryTaking() && talkers.TryTaking(Clients[client].Network);
    if (!mayGoOn) {
        WarnAboutPeer(client, "says more than anyone can read");
    }
    return mayGoOn;
}

bool MayTellOfVisit(const std::string& network) {
    // All who share an address may come at once.
    static Visitors visitors({60, 0.5});
    return visitors.TryTaking(network);
}

bool MayMakeNews(int client) {
    const bool mayGoOn = news[client].TryTaking();
    if (!mayGoOn) {
        WarnAboutPeer(client, "dies or calls for events more often than anyone can");
    }
    return mayGoOn;
}

bool MayTellNews() {
    const int cause = Wiring::payer;
    if (!Main::NetHost() || cause == Wiring::kWorldPays || cause == Main::myPlayer()) {
        return true;
    }
    const bool mayGoOn = results[cause].TryTaking();
    if (!mayGoOn) {
        WarnAboutPeer(cause, "brings about more news than anyone can read");
    }
    return mayGoOn;
}

} // namespace sod::Netplay
