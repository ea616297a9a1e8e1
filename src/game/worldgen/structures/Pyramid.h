#pragma once

namespace sod::WorldGen {

bool Pyramid(int i, int j);

} // namespace sod::WorldGen
