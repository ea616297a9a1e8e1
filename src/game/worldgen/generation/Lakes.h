#pragma once

namespace sod::WorldGen {

/// Carves and fills a bowl whose surface is row j.
void SonOfLakinater(int i, int j, double strengthMultiplier = 1);
bool WillWaterPlacedHereStayPut(int x, int y);
/// How deep the sea is at the `count`th column from the shore, given its depth at the one before.
double TuneOceanDepth(int count, double depth, bool floridaStyle = false);

} // namespace sod::WorldGen
