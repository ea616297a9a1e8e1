// Blocks of tiles on their way to the clients. What takes long to send goes a little at a time, so that nobody's
// arrival stops the game for the others.
#pragma once

#include "base/math/Rectangle.h"

#include <functional>

namespace sod::NetMessage {

/// Sends a block at once, or queues it if so much is written in it that it has to go in many parts.
void SendBlock(int client, Rectangle area);
void QueueBlock(int client, Rectangle area);
/// Runs the action in a coming tick, when nothing is queued for the client any more.
void AfterQueuedBlocks(int client, std::function<void()> action);
/// Notes that everybody who plays is told of those cells. Whoever is still joining is not.
void NoteMissedCells(Rectangle cells);
/// Queues what has changed while the client was joining.
void QueueMissedCells(int client);
/// Once a tick: sends what there is time for.
void SendQueuedBlocks();

} // namespace sod::NetMessage
