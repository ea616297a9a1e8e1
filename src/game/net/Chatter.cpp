#include "game/net/Chatter.h"

#include "base/utils/Allowance.h"
#include "game/net/PeerWarnings.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {
namespace {

constexpr int kLinesAtOnce = 30;
constexpr double kLinesInSecond = 1;

std::vector<Utils::Allowance> lines(MaxConnections, {kLinesAtOnce, kLinesInSecond});

} // namespace

bool MaySayMore(int client) {
    const bool mayGoOn = lines[client].TryTaking();
    if (!mayGoOn) {
        WarnAboutPeer(client, "says more than anyone can read");
    }
    return mayGoOn;
}

} // namespace sod::Netplay
