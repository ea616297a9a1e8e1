// Counting how much of the world is hallowed or evil.
#pragma once

namespace sod {

namespace WorldGen {

/// Adds `tileCounts` to the totals, which `clearCounts` empties first.
void AddUpAlignmentCounts(bool clearCounts = false);

} // namespace WorldGen

} // namespace sod
