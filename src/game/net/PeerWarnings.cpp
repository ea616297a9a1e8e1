#include "game/net/PeerWarnings.h"

#include "base/core/SparseWarnings.h"
#include "base/utils/Allowance.h"
#include "game/net/MessageBuffer.h"
#include "game/state/RemoteClient.h"

namespace sod {
namespace {

struct Knocks {
    Utils::Allowance lines{40, 0.1};
    int unsaid = 0;
};

} // namespace

void WarnAboutPeer(int slot, std::string_view text) {
    static Array<SparseWarnings, MessageBuffer::kServerLink + 1> warnings;
    warnings[slot].Add(fmt::format("Connection {}: {}", slot, text));
}

void LogVisit(const RemoteClient& client, std::string_view text) {
    static std::map<std::string, Knocks> strangers;
    if (client.State == RemoteClient::kPlaying) {
        Log::Message(text);
        return;
    }
    std::erase_if(strangers, [](const auto& entry) { return entry.second.lines.IsUntouched(); });
    Knocks& knocks = strangers[client.Network];
    if (!knocks.lines.TryTaking()) {
        knocks.unsaid++;
        return;
    }
    const int unsaid = std::exchange(knocks.unsaid, 0);
    Log::Message("{}{}", text, unsaid > 0 ? fmt::format(" (after {} more lines like this)", unsaid) : "");
}

} // namespace sod
