#pragma once

namespace sod::NetMessage {

/// Summons a boss or starts an event for a player: a creature's type, or one of the negative codes that the items
/// which start events send. False if nothing came of it, as when a boss is there already.
bool HandleEventRequest(int player, int typeOrCode);

} // namespace sod::NetMessage
