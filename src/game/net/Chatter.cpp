#include "game/net/Chatter.h"

#include "base/utils/Allowance.h"
#include "game/net/PeerWarnings.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {
namespace {

constexpr int kLinesAtOnce = 30;
constexpr double kLinesInSecond = 1;

std::vector<Utils::Allowance> lines(MaxConnections, {kLinesAtOnce, kLinesInSecond});
/// The dead return after ten seconds, and leave a gravestone each time.
std::vector<Utils::Allowance> news(MaxConnections, {30, 0.2});

} // namespace

bool MaySayMore(int client) {
    const bool mayGoOn = lines[client].TryTaking();
    if (!mayGoOn) {
        WarnAboutPeer(client, "says more than anyone can read");
    }
    return mayGoOn;
}

bool MayTellOfVisit(const std::string& network) {
    // All who share an address may come at once.
    static constexpr Utils::Allowance kFresh(60, 0.5);
    static std::map<std::string, Utils::Allowance> visits;
    std::erase_if(visits, [](const auto& entry) { return entry.second.IsUntouched(); });
    return visits.try_emplace(network, kFresh).first->second.TryTaking();
}

bool MayMakeNews(int client) {
    const bool mayGoOn = news[client].TryTaking();
    if (!mayGoOn) {
        WarnAboutPeer(client, "dies or calls for events more often than anyone can");
    }
    return mayGoOn;
}

} // namespace sod::Netplay
