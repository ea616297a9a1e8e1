#pragma once

#include "game/net/messages/Message.h"

namespace sod::NetMessage {

/// Null for a message that nobody writes or reads.
const MessageKind* FindMessageKind(int id);

} // namespace sod::NetMessage
