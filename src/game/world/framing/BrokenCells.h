// What breaks for want of support in a game of several machines. A guest holds the world in parts and hears of changes
// one by one, so its host decides, and tells it.
#pragma once

namespace sod::BrokenCells {

/// Set while a guest puts in place and frames what its host has sent: nothing may break by it.
inline bool areLeftToHost = false;

/// Notes on a host that framing has broken a cell, or that framing or a signal has changed it.
void Note(int x, int y);
/// Tells the guests of the noted cells as they are now: all at once, or a part in each tick if they are many, as when a
/// machine changes them all the time.
void Send();

} // namespace sod::BrokenCells
