#include "game/net/PeerWarnings.h"

#include "base/core/Clock.h"
#include "game/net/MessageBuffer.h"

namespace sod {
namespace {

constexpr TimeSpan kPause = TimeSpan::FromSeconds(5);

struct Record {
    TimeSpan quietUntil{};
    int unsaid = 0;
};

Array<Record, MessageBuffer::kServerLink + 1> records;

} // namespace

void WarnAboutPeer(int slot, std::string_view text) {
    Record& record = records[slot];
    if (Clock::Now() < record.quietUntil) {
        record.unsaid++;
        return;
    }
    record.quietUntil = Clock::Now() + kPause;
    const int unsaid = std::exchange(record.unsaid, 0);
    const std::string more = unsaid > 0 ? fmt::format(" (and {} more warnings since the last)", unsaid) : "";
    Log::Warning("Connection {}: {}{}", slot, text, more);
}

} // namespace sod
