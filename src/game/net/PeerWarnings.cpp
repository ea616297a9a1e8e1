#include "game/net/PeerWarnings.h"

#include "base/core/SparseWarnings.h"
#include "game/net/MessageBuffer.h"

namespace sod {

void WarnAboutPeer(int slot, std::string_view text) {
    static Array<SparseWarnings, MessageBuffer::kServerLink + 1> warnings;
    warnings[slot].Add(fmt::format("Connection {}: {}", slot, text));
}

} // namespace sod
