#pragma once

#include "base/core/GameEvent.h"
#include "content/ids/WorldInteractionIDs.h"

namespace sod {

/// One end of a connection: where its messages are handled.
class MessageBuffer {
public:
    /// A client's link to its server; the others are the slots of a server's clients.
    static constexpr int kServerLink = 256;

    /// Raised for each rectangle of tiles that arrives: its corner, its longer side, and what changed it.
    static inline GameEvent<int, int, int, TileChangeType> OnTileChangeReceived;

    void Reset();
    /// Handles one message: its id, its payload and two spare bytes. A damaged one is dropped with a warning.
    void ProcessData(std::span<const std::uint8_t> messageData);

    /// The slot receives what the server sends to everybody.
    bool broadcast = false;
    int whoAmI = 0;
    /// Messages sent to the slot since its last reset.
    int spamCount = 0;
};

namespace NetMessage {

inline Array<MessageBuffer, MessageBuffer::kServerLink + 1> buffer;
/// How much has been said to single clients, and in chat and the like to everybody.
inline std::uint32_t bytesAnswered = 0;

} // namespace NetMessage

} // namespace sod
