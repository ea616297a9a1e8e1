#pragma once

namespace sod::WorldGen {

void AddHellHouses();

} // namespace sod::WorldGen
