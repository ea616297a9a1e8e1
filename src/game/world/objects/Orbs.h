#pragma once

namespace sod::WorldGen {

/// Checks a shadow orb, a crimson heart, a life crystal or a mana crystal.
void CheckOrb(int i, int j, int type);

/// Gives every life crystal of a loaded world a whole floor, or removes it.
void FixHearts();
// These two take a crystal's top-left cell.
void FixHeart(int i, int j);
void DestroyHeart(int i, int j);

} // namespace sod::WorldGen
