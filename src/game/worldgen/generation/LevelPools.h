// Liquid at rest lies no higher on one side of a rock than on the other.
#pragma once

namespace sod::WorldGen {

/// Levels the surfaces of each body of liquid, which settles by falling and spreading alone and so never rises, and
/// fills the pockets beside its half blocks.
void LevelPools();

} // namespace sod::WorldGen
