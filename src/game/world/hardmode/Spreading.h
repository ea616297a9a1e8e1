#pragma once

namespace sod::WorldGen {

/// What hard mode adds to a picked cell's update: crystals, chlorophyte and the creep of the three infections.
void hardUpdateWorld(int i, int j);

} // namespace sod::WorldGen
