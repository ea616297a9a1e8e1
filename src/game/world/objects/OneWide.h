#pragma once

namespace sod::WorldGen {

// Standing objects one cell wide. The placers take the bottom cell.

void Place1x2(int x, int y, int type, int style);
void Check1x2(int x, int j, int type);
/// Lamps and tied balloons, three cells high, and lamp posts, six.
void Place1xX(int x, int y, int type, int style = 0);
void Check1xX(int x, int j, int type);
void CheckGnome(int x, int j);

} // namespace sod::WorldGen
