#pragma once

namespace sod::WorldGen {

/// Gives the generation variables the values that a generation starts from. Takes one draw.
void ResetGenVars();
/// Zeroes the counts of the features placed so far.
void ResetGenerator();
void SetupStatueList();

} // namespace sod::WorldGen
