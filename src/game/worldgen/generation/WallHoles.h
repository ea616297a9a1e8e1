#pragma once

namespace sod::WorldGen {

void FillWallHolesInArea(Rectangle worldCoordsArea);
/// Returns how many holes were filled.
int FillWallHolesInColumn(int x, int startY, int endY);
/// Fills a small hole with the commonest wall around it. 1 when it did, else 0.
int FillWallHolesInSpot(int originX, int originY, int maxWallsThreshold);

} // namespace sod::WorldGen
