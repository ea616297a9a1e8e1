// Counting how much of the world is hallowed or evil.
#pragma once

namespace sod {

namespace WorldGen {

/// Adds a column to the sweep in progress. Column 0 first publishes the sweep before.
void CountTiles(int X);
/// Adds `tileCounts` to the totals, which `clearCounts` empties first.
void AddUpAlignmentCounts(bool clearCounts = false);

} // namespace WorldGen

} // namespace sod
