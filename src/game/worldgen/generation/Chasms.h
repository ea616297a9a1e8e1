#pragma once

namespace sod::WorldGen {

/// Cuts a shaft lined with ebonstone, with two side branches and an orb or altars at its foot.
void ChasmRunner(int i, int j, int steps, bool makeOrb = false);
void ChasmRunnerSideways(int i, int j, int direction, int steps);
/// Places an orb, or a heart in a crimson world, by its bottom-right cell.
void AddShadowOrb(int x, int y);
/// Tries to place an altar unless one is close by, and says whether the cell is now part of one.
bool TryPlaceAltar(int x, int y, bool crimsonStyle);

} // namespace sod::WorldGen
