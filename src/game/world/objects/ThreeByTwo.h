#pragma once

namespace sod::WorldGen {

/// Places by the bottom-middle cell. A dresser gets its chest record too.
void Place3x2(int x, int y, int type, int style = 0);
void Check3x2(int i, int j, int type);

} // namespace sod::WorldGen
